/*
 * Runs the main screen and the checks that go on behind it. OnRegisterPersistentEvent connects the
 * parts to their events, Init hands them a newly made view, and DisplayHost has them fill it.
 * OnStartup prepares the models, hooks OnUpdate into the loop and opens the screen; OnExited
 * closes the screen but leaves the hook. OnUpdate serves some parts every frame and looks for a
 * new day, gifts, sharing, goals and offers about once a second.
 */
#include "mainscreen/HostController.h"

#include "assets/loadingscreen/SystemTips.h"
#include "building/FloorData.h"
#include "building/offline/OfflineIncome.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/ClockEvents.h"
#include "core/events/HostEvents.h"
#include "core/events/ShopEvents.h"
#include "core/save/BaseData.h"
#include "core/save/PlayerClock.h"
#include "core/wallet/BagController.h"
#include "engine/base/Clock.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/loop/GlobalAdaptor.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/settings/PackageSetting.h"
#include "foundation/systems/ControllerManager.h"
#include "lessons/GuideStage.h"
#include "mainscreen/tasks/ActivityModel.h"
#include "mainscreen/tasks/TaskData.h"
#include "mainscreen/tasks/TaskModel.h"
#include "people/visitors/NpcEventMgr.h"
#include "phone/ChatEventManager.h"
#include "phone/PhoneModel.h"
#include "shop/Business.h"
#include "story/DialogModel.h"

namespace Nuvor::Game {

using namespace Framework;

// No view is handed over here, so the handlers of these parts have to cope with events that come
// before Init.
void HostController::OnRegisterPersistentEvent() {
  bar.Register();
  incomeTip.Register();
  rentCoins.Register();
  roomPayment.Register();
  flyIcons.Register();
  features.Register();
  badges.Register();
  eventArea.Register();
  focus.Register();
  returnButton.Register();
  stairs.Register();
  houseFloors.Register();
  magic.Register();
  waiting.Register();
  // The callback opens the Host system again, which is a new try at the screen.
  screen.OnFailed([] { SystemTips::TellDamaged([] { ControllerManager::OpenSystem(SystemEntry::Host); }); });
  wheel.Register();
  offers.Register();
}

void HostController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  The<TaskModel>().InitTaskList();
  The<DialogModel>().Init();
  if (The<PhoneModel>().GetRankList().empty()) The<PhoneModel>().NofitySorting();
  ChatEventManager::InitChatMgr();
  ChatEventManager::ConditionToStart(ChatEventManager::BuildingEntered, The<FloorData>().BuildingId);
  // Goes on when the screen is closed, and must not run twice when it opens again.
  const auto update = LoopAdaptor::List::Handler::Make<&HostController::OnUpdate>(this);
  // However often the screen opens, one handler stays. With two, sinceCheck would grow twice a
  // frame and the checks would come after half a second.
  GlobalAdaptor::loopAdaptor().update.RemoveAll(update);
  GlobalAdaptor::loopAdaptor().update.Add(update);
  screen.Open([this](UIHostView& view) { DisplayHost(view); });
}

void HostController::OnExited() {
  Controller::OnExited();
  screen.Close();
}

void HostController::Init(UIHostView& view) {
  bar.Init(view);
  goal.Init(view);
  incomeTip.Init(view);
  rentCoins.Init(view);
  roomPayment.Init(view);
  features.Init(view);
  badges.Init(view);
  eventArea.Init(view);
  focus.Init(view);
  returnButton.Init(view);
  stairs.Init(view);
  houseFloors.Init(view);
  magic.Init(view);
  waiting.Init(view);
  recorder.Init(view);
  offers.Init(view);
  BagController::StartVitTick();
  NpcEventMgr::StartMeetingTimer();
}

// Comes a moment later, when the house can be seen.
void HostController::DisplayHost(UIHostView& view) {
  IsDisplayHostView = true;
  // A Ref of its own goes into the timer, not the view: the screen may be closed within the 0.3
  // seconds, and the test below then skips the group.
  const Engine::Ref<Engine::Group> group = view.group;
  TimerMgr::StartTimeTick(0.3, [group](TickInfoBase&) {
    if (group) group->alpha = 1;
  });
  bar.Show();
  goal.Show();
  features.Show();
  EventEmitter::Emit(GetNumHostEvent());
  // EventArea draws on this event, so whoever came before the view was there appears now.
  EventEmitter::Emit(ShowAreaEvent());
  stairs.Show();
  wheel.Begin();
  offers.Show();
  EventEmitter::Emit(ShopCheckOrderEvent());
}

void HostController::OnUpdate(LoopAdaptor&) {
  bar.ShowTime();
  rent.Update(Engine::Clock::gameTime);
  recorder.Update(Engine::Clock::gameTime);
  badges.Update(Engine::Clock::gameTime);
  waiting.Update(Engine::Clock::gameTime);
  sinceCheck += Engine::Clock::gameTime;
  if (sinceCheck < 1) return;
  // What is over a second is dropped. With frames of 0.3 the sum reaches 1.2 at the fourth, the
  // checks run, and counting starts again from 0, so they never catch up in a burst after a long
  // frame.
  sinceCheck = 0;
  CheckDay();
  BeginActivityDay();
  CheckSharing();
  goal.Show();
  offers.Watch();
}

// The building notices at once that the player is back, or that a new day has begun.
void HostController::CheckDay() {
  const FloorData& floor = The<FloorData>();
  // Either reason is enough. The event is sent again at each check for as long as one of them
  // holds.
  if (PlayerClock::IsNewDay(floor.OfflineTime) || floor.SecondsAway() > OfflineIncome::shortestAbsence) {
    EventEmitter::Emit(UpdateTimeEvent());
  }
}

// What lay in the boxes of the day before is shown in a quiet moment.
void HostController::BeginActivityDay() {
  ActivityModel& activity = The<ActivityModel>();
  // Called at every check, not just at midnight, so it has to find out for itself whether the day
  // has changed.
  activity.BeginNewDay();
  // Gifts wait in the model through lessons and open screens. The exchange empties the list as
  // they are handed over, so the next check doesn't show them again.
  if (!activity.lateGifts.empty() && GuideStage::MayAsk() && !GuideStage::IsScreenOpen())
    Business::Show(std::exchange(activity.lateGifts, {}));
}

// Each day the player may share anew.
void HostController::CheckSharing() {
  if (Base::PackageSetting::Instance().Channel != Base::Channel::ChatApp) return;
  // The day is judged by shareLastTime, so sharing is renewed once a day only if BeginShareDay
  // moves that time on.
  if (!PlayerClock::IsNewDay(The<TaskData>().shareLastTime)) return;
  The<TaskData>().BeginShareDay();
  The<BaseData>().SetShareCount(true);
}

// Makes the template's code in this source file, where HostController is fully known, for others
// to link to.
template std::shared_ptr<Controller> Features::NewController<HostController>();

}  // namespace Nuvor::Game
