/*
 * Decides, call by call, whether an employee starts, keeps or ends a spell of high spirits, and
 * borrows a glow from PersonManager for it. Pass drives everything: leaving duty ends a spell at
 * once, while being away from work only puts off the checks. Begin draws the chance and sets both
 * times, measured in real time since startup.
 */
#include "people/minds/HighSpirits.h"

#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "core/tables/GlobalTable.h"
#include "engine/base/Random.h"
#include "foundation/loop/TimerMgr.h"
#include "people/PersonManager.h"
#include "people/figures/EntityEmployee.h"

namespace Nuvor::Game {
namespace {

int32_t Percent() { return Engine::Random::Play().Below(0, 100); }

// In the largest building not everybody's glow is shown.
int32_t ShownShare() {
  const FloorModel& house = The<FloorModel>();
  return house.IsBuildingByIndex(EBuildId::S5)
             ? static_cast<int32_t>(tGlobal::NumberOf(Setting::HighSpiritsShown))
             : 100;
}

}  // namespace

bool HighSpirits::Pass() {
  if (!person.HasFlag(EntityFlag::onDuty) || person.HasFlag(EntityFlag::dismiss)) {
    End();
    return false;
  }
  if (!person.HasFlag(EntityFlag::work)) return false;
  const double now = Framework::TimerMgr::RealtimeSinceStartup();
  if (!AreHigh()) return Begin(now);
  if (end < now) End();
  return false;
}

bool HighSpirits::Begin(double now) {
  const float mood = person.GetMood();
  if (mood < static_cast<float>(tGlobal::NumberOf(Setting::HighSpiritsMood)) || rest >= now) return false;
  // The chance in percent is how far the mood lies above HighSpiritsBelow: mood 90 and a setting
  // of 60 let the draws 0 to 29 through, so 30 in 100. A failed draw leaves rest as it is, and the
  // next pass draws again.
  if (mood - static_cast<float>(tGlobal::NumberOf(Setting::HighSpiritsBelow)) <=
      static_cast<float>(Percent()))
    return false;
  end = now + tGlobal::NumberOf(Setting::HighSpiritsSeconds);
  // Counted from the start like end, so the pause includes the spell itself.
  rest = now + tGlobal::NumberOf(Setting::HighSpiritsPause);
  // The spell has begun even if its glow is withheld, so false doesn't mean that nothing started.
  if (Percent() > ShownShare()) return false;
  glow = PersonManager::GetHighEft();
  if (glow) {
    glow->SetParent(person.Root->Find("VFX_highmood"));
    glow->SetPosition(Engine::Vector3(0));
    glow->SetActive(true);
  }
  return true;
}

void HighSpirits::End() {
  end = 0;
  PersonManager::RecycleHighEft(glow);
  glow = nullptr;
}

}  // namespace Nuvor::Game
