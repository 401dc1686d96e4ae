/*
 * Lets a coin with its rent appear at each let room in the camera's sight, up to six, with one
 * sound for their number. OnEarned chooses the rooms and starts a timer for each; Hop runs when
 * the timer is due and creates the effect.
 */
#include "mainscreen/RentCoins.h"

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/scene/RoomEntity.h"
#include "core/GamePlayer.h"
#include "engine/render/Camera.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/loop/TimerMgr.h"
#include "presentation/audio/AudioT.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/LayerDefine.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {
namespace {

using Framework::Effect, Framework::EffectManager;

const SoundId oneCoin{43}, twoCoins{44}, threeCoins{45}, fourCoins{46}, fiveCoins{47}, sixCoins{48};
// Ordered by the number of coins, from one up. The length of this list is also the limit for the
// coins in OnEarned.
const SoundId sounds[]{oneCoin, twoCoins, threeCoins, fourCoins, fiveCoins, sixCoins};

void Hop(Engine::Vector3 place, int64_t rent) {
  EffectManager::CreateEffect("Effect/Prefabs/rent_coin.prefab", Framework::LayerDefine::Default,
                              Framework::LoaderMgr::Priority::EFFECT, true, true, false, true,
                              [place, rent](Engine::Ref<Effect> effect) {
                                // Place and amount are set in the callback, because the effect is
                                // there only then.
                                effect->Owner().SetWorldPosition(place);
                                effect->Owner().Find("Amount")->Get<Engine::Label>()->SetText(
                                    "+" + Framework::LanguageUtility::Number(rent));
                              });
}

}  // namespace

void RentCoins::Register() { Framework::EventEmitter::Register<&RentCoins::OnEarned>(this); }

// Nothing hops behind a window.
void RentCoins::OnEarned(DisplayEarnEvent&) {
  constexpr double betweenRooms = 0.08;
  constexpr Engine::Vector3 belowCounters{0, 2, 0};
  const Engine::Ref<Engine::Camera> camera = Engine::Camera::Main();
  if (!view || !camera || !Framework::UIHelper::IsInReach(view->BtnTask)) return;
  const FloorModel& house = The<FloorModel>();
  size_t coins = 0;
  for (const RoomData* const room : house.Rooms()) {
    const RoomEntity* const entity = RoomController::GetRoomEntity(room->RoomName);
    if (room->CompanyId == 0 || !entity || !entity->marks.room) continue;
    const Engine::Vector3 place = entity->marks.room->Owner().WorldPosition();
    // The offset moves only the point that is tested, by 2 in y; the coin itself appears at the
    // mark.
    if (!camera->Sees(place + belowCounters)) continue;
    // The delay grows with the coins, not with the rooms passed over: the first waits 0 seconds,
    // the third 0.16, the sixth 0.4. The rent is taken now, so a change before the hop does not
    // alter it.
    Framework::TimerMgr::StartTimeTick(betweenRooms * static_cast<double>(coins),
                                       [place, rent = house.RentOf(*room)] { Hop(place, rent); });
    // Leaving at the sixth coin keeps the index of the sound within the list.
    if (++coins == std::size(sounds)) break;
  }
  if (coins > 0) AudioT::PlayGeneralAudio(sounds[coins - 1]);
}

}  // namespace Nuvor::Game
