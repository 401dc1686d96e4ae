/*
 * Switches and fills the signs that hang in a room, from the room's data. Nodes tells which object
 * each member is bound to; Show derives all signs afresh through RoomSigns and sets them on or
 * off, then has the helpers fill in what is visible. ShowSleep, ShowName, ShowBought and Celebrate
 * stand apart from Show and have to be called by themselves. The helpers skip marks that weren't
 * bound.
 */
#include "building/scene/RoomMarks.h"

#include <algorithm>

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/newroom/BuildTimer.h"
#include "core/tables/CompanyTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/TextFormat.h"
#include "engine/motion/ClipPlayer.h"
#include "foundation/KnownIds.h"
#include "foundation/loop/TimerMgr.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {
namespace {

using Engine::Object;
using Framework::LanguageUtility;

constexpr double celebration = 2;  // seconds

// A mark that the template lacks was told of when it was bound.
void Switch(const Engine::Ref<Object>& mark, bool on) {
  if (mark) mark->SetActive(on);
}
template <class T>
void Switch(const Engine::Ref<T>& mark, bool on) {
  // For a component, the object that carries it is switched.
  if (mark) mark->Owner().SetActive(on);
}

void SetText(const Engine::Ref<Engine::Label>& label, const std::string& text) {
  if (label) label->SetText(text);
}

}  // namespace

// Paths start at the object that the marks are bound to, and a renamed node in the template has to
// be renamed here too. "Building/BtnFast" is listed twice because two members are bound to the
// same object.
Engine::NodeList<RoomMarks> RoomMarks::Nodes() {
  return {{"roombox", &RoomMarks::room},
          {"darkstate", &RoomMarks::cover},
          {"shutter", &RoomMarks::shutter},
          {"site", &RoomMarks::site},
          {"lock", &RoomMarks::lock},
          {"lock/text", &RoomMarks::roomName},
          {"lock/model", &RoomMarks::padlock},
          {"leftend", &RoomMarks::leftEnd},
          {"leftend/Dust", &RoomMarks::dust},
          {"offduty", &RoomMarks::offDuty},
          {"roomup", &RoomMarks::celebrated},
          {"Canvas/tobuild", &RoomMarks::toBuild},
          {"Canvas/tobuild/LblName", &RoomMarks::nameToBuild},
          {"Canvas/tobuild/Button", &RoomMarks::price},
          {"Canvas/bare", &RoomMarks::bare},
          {"Canvas/contractfull", &RoomMarks::contractOver},
          {"Canvas/fix", &RoomMarks::repair},
          {"Canvas/fix/OverheatUI/Waiting", &RoomMarks::repairWaits},
          {"Canvas/fix/OverheatUI/Waiting/Broken", &RoomMarks::broken},
          {"Canvas/fix/OverheatUI/Waiting/PowerCut", &RoomMarks::powerCut},
          {"Canvas/fix/OverheatUI/Repairing", &RoomMarks::repairing},
          {"Canvas/companyup", &RoomMarks::levelUp},
          {"LogoCanvas/Nail/ToLet", &RoomMarks::toLet},
          {"LogoCanvas/Nail/NoDesks", &RoomMarks::noDesks},
          {"LogoCanvas/Nail/NoDesks/Count", &RoomMarks::deskCount},
          {"LogoCanvas/Logo", &RoomMarks::logo},
          {"LogoCanvas/Logo/OverheatUI/SceneObject", &RoomMarks::logoPicture},
          {"Canvas/RoomStar", &RoomMarks::starsNeeded},
          {"Canvas/RoomStar/Progress", &RoomMarks::starsBar},
          {"Canvas/RoomStar/LblFill", &RoomMarks::starsText},
          {"Canvas/RoomStar/LblVal", &RoomMarks::stars},
          {"Building", &RoomMarks::building},
          {"Building/progress", &RoomMarks::buildingBar},
          {"Building/LblTime", &RoomMarks::timeLeft},
          {"Building/BtnFast", &RoomMarks::finishNow},
          {"Building/BtnFast", &RoomMarks::finishPrice}};
}

void RoomMarks::Show(const RoomData& data) {
  const RoomSigns signs = RoomSigns::Of(data);
  // Each mark is set in both directions, so Show needs no knowledge of what was visible before.
  Switch(cover, signs.isDark);
  // The shutter stays down while the room is locked and also once it can be built; it goes when
  // building begins.
  Switch(shutter, signs.isLocked || signs.canBeBuilt);
  Switch(site, signs.isBeingBuilt);
  Switch(lock, signs.isLocked);
  Switch(padlock, !signs.lacksStars);
  Switch(starsNeeded, signs.lacksStars);
  Switch(toBuild, signs.canBeBuilt);
  Switch(building, signs.isBeingBuilt);
  Switch(repair, signs.isBroken);
  Switch(toLet, signs.isToLet);
  ShowDesks(data, signs.lacksDesks);
  Switch(bare, signs.isBare);
  Switch(contractOver, signs.isContractOver);
  Switch(levelUp, signs.hasLevelUp);
  if (signs.isBroken) ShowRepair(data);
  ShowLogo(data);
  // Has to come after the switching above, because it decides by which marks are on.
  ShowProgress(data);
}

void RoomMarks::ShowSleep(bool isAsleep) { Switch(offDuty, isAsleep); }

void RoomMarks::ShowRepair(const RoomData& data) {
  // True while the repair is under way, not when it is done.
  const bool isRepaired = data.FixingBroken == Fixing::Repairing;
  Switch(repairWaits, !isRepaired);
  Switch(repairing, isRepaired);
  // Exactly one of these two is on. Both lie below "Waiting", so they are seen only before the
  // repair starts.
  Switch(broken, !FloorModel::IsPowerCut(data));
  Switch(powerCut, FloorModel::IsPowerCut(data));
}

void RoomMarks::ShowProgress(const RoomData& data) {
  // Asks the mark and not the data, so that a call between two calls of Show fills only what is
  // visible.
  if (starsNeeded && starsNeeded->IsSwitchedOn()) {
    const int32_t needed = data.RoomConfig->star;
    const uint32_t held = BagController::GetStarNum();
    // 3 stars held of 12 needed give 0.25. The lower limit of 1 avoids a division by zero for a
    // room that needs none.
    if (starsBar) starsBar->SetValue(static_cast<float>(held) / static_cast<float>(std::max(needed, 1)));
    SetText(starsText, LanguageUtility::Number(held) + "/" + LanguageUtility::Number(needed));
    SetText(stars, LanguageUtility::Number(needed));
  }
  if (building && building->IsSwitchedOn()) {
    if (buildingBar)
      buildingBar->SetValue(BuildTimer::Progress(data.BuildTime, data.RoomConfig->unlock_times));
    SetText(timeLeft, LanguageUtility::Duration(BuildTimer::SecondsLeft(data.BuildTime)));
    finishPrice.Show({BagController::id_SOURCE_DIAMOND, BuildTimer::FinishCost(data.BuildTime)});
  }
}

// The dust goes with the first one.
void RoomMarks::ShowDesks(const RoomData& data, bool areMissing) {
  const int32_t desks = RoomController::GetFurnitureNum(data.RoomName, FloorModel::_officeDeskId, 1);
  Switch(noDesks, areMissing);
  // An office that needs 6 desks is dusty at 0; with 1 the dust goes, but the sign stays and reads
  // "1/6".
  Switch(dust, areMissing && desks == 0);
  if (areMissing) SetText(deskCount, Engine::Format("{0}/{1}", desks, data.RoomConfig->deskNeed));
}

void RoomMarks::ShowLogo(const RoomData& data) {
  const auto* const company = Table<Tables::tCompany>::FindItemByID(data.CompanyId);
  // A room whose company isn't in the table, or has no logo named there, shows none. The old
  // sprite may stay set, as the mark is off.
  const bool hasLogo = company && !company->company_logo.empty();
  if (hasLogo && logoPicture) logoPicture->sprite = Engine::Sprite("Scene_logo/" + company->company_logo);
  Switch(logo, hasLogo);
}

// Name and price come from the room's configuration and not from its state, so Show doesn't repeat
// them.
void RoomMarks::ShowName(const RoomData& data) {
  const std::string& name = LanguageUtility::ToWords(data.RoomConfig->name);
  SetText(roomName, name);
  SetText(nameToBuild, name);
  price.Show({BagController::id_SOURCE_CASH, static_cast<uint32_t>(data.RoomConfig->unlock_require)});
}

void RoomMarks::ShowBought() {
  // Plays on the "tobuild" mark itself, so it can be seen only while that mark is still switched
  // on.
  if (const auto player = toBuild ? toBuild->Get<Engine::ClipPlayer>() : nullptr) player->Play("bought");
}

void RoomMarks::Celebrate() {
  // A second call during a celebration is ignored; its mark would otherwise be switched off early
  // by the first timer.
  if (!celebrated || celebrated->IsSwitchedOn()) return;
  celebrated->SetActive(true);
  // The timer holds the mark and not `this`, so it doesn't depend on these RoomMarks still being
  // there 2 seconds later.
  Framework::TimerMgr::StartTimeTick(celebration,
                                     [mark = celebrated](Framework::TickInfoBase&) { Switch(mark, false); });
}

}  // namespace Nuvor::Game
