/*
 * Runs one system with two views for the selected room: an offer to build it, or the progress of
 * the work with a way to finish at once. The start parameter picks the view. The room isn't kept
 * but looked up again by each step that needs it, so CurSelectRoomName must be set before the
 * system opens. The end of the work comes back as a BuildRoomEndEvent, which closes the system.
 */
#include "building/NewRoomController.h"

#include "building/FloorModel.h"
#include "building/NewRoom.h"
#include "building/RoomModel.h"
#include "core/ControllerManager.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/FloorEvents.h"
#include "core/events/RoomEvents.h"
#include "core/events/WalletEvents.h"
#include "core/native/NativeMgr.h"
#include "engine/base/Clock.h"
#include "foundation/DateTimeExtensions.h"
#include "foundation/EventEmitter.h"
#include "foundation/ULogger.h"
#include "presentation/LanguageUtility.h"
#include "presentation/UIHelper.h"

namespace Nuvor::Game {

using namespace Framework;

namespace {

void Exit() { ControllerManager::ExitSystem(SystemEntry::NewRoom); }

}  // namespace

// These events may also come while nothing is open, so both handlers check for that themselves.
void NewRoomController::OnRegisterPersistentEvent() {
  EventEmitter::Register<&NewRoomController::OnBuilt>(this);
  EventEmitter::Register<&NewRoomController::OnMoney>(this);
}

RoomData* NewRoomController::SelectedRoom() {
  const GamePlayer& player = *GamePlayer::MainPlayer();
  return player.GetModel<RoomModel>()->GetRoomData(player.GetModel<FloorModel>()->CurSelectRoomName);
}

void NewRoomController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  // Tested before the banner and the views, which are of no use without a room.
  if (!SelectedRoom()) {
    FirmWare::ULogger::Error(0, "Need set CurSelectRoomName");
    return Exit();
  }
  NativeMgr::PlayBannerAd(true);
  if (startupParam != fastBuild) return buildView.Open(ShowRoom);
  fastBuildView.Open([this](UIFastBuildView& view) {
    const RoomData* const room = SelectedRoom();
    UIHelper::SetUsable(view.BtnSure, room && NewRoom::MayFinish(*room));
    ShowProgress();
  });
}

void NewRoomController::OnExited() {
  Controller::OnExited();
  // Which of the two was opened isn't remembered, so both are closed.
  buildView.Close();
  fastBuildView.Close();
  NativeMgr::PlayBannerAd(false);
}

// --- A new room

void NewRoomController::InitBuild(UINewRoomView& view) {
  UIHelper::OnButton(view.BtnBuild, [] {
    RoomData* const room = SelectedRoom();
    // A refused build leaves the view open.
    if (room && NewRoom::Build(*room)) CloseBuild();
  });
  UIHelper::OnClose(view.BtnClose, [] { CloseBuild(); });
}

void NewRoomController::ShowRoom(UINewRoomView& view) {
  const RoomData* const room = SelectedRoom();
  if (!room) return Exit();
  const Tables::tRoomType& row = *room->RoomConfig;
  if (!row.room_icon.empty()) view.ImgIcon->sprite = view.GetSprite(row.room_icon);
  view.LblName->SetText(LanguageUtility::ToWords(row.name));
  view.LblDes->SetText(LanguageUtility::ToWords(row.room_des));
  view.LblPower->SetText(std::to_string(-NewRoom::PowerNeed(*room)));
  view.LblTime->SetText(DateTimeExtensions::FormatNum(row.unlock_times));
  view.LblCost->SetText(std::to_string(row.unlock_require));
  // The answer also tells what is missing. Lack of power is announced by an event; other refusals
  // show just in the button.
  const NewRoom::Answer answer = NewRoom::MayBuild(*room);
  UIHelper::SetUsable(view.BtnBuild, answer == NewRoom::Answer::Yes);
  if (answer == NewRoom::Answer::Power) EventEmitter::Emit(NotEnoughPowerEvent());
}

// Rent may have come that was missing.
void NewRoomController::OnMoney(BagItemNumChangeEvent&) {
  const RoomData* const room = SelectedRoom();
  // Renews the button alone. ShowRoom would announce missing power again at each change of money.
  if (buildView && room)
    UIHelper::SetUsable(buildView->BtnBuild, NewRoom::MayBuild(*room) == NewRoom::Answer::Yes);
}

// The camera goes back to where it was before it came to the room.
void NewRoomController::CloseBuild() {
  Exit();
  EventEmitter::Emit(MoveCameraResumeEvent());
}

// --- A room that is being built

void NewRoomController::InitFastBuild(UIFastBuildView& view) {
  UIHelper::OnButton(view.BtnSure, [] {
    // No Exit here: OnBuilt closes the system once the end of the work is announced.
    if (RoomData* const room = SelectedRoom()) NewRoom::Finish(*room);
  });
  UIHelper::OnClose(view.BtnClose, [] { Exit(); });
  view.LoopAdaptor->update.Add([this] {
    // The loop runs far more often than the text changes, so ShowProgress notes its time and is
    // called again after a second.
    if (Engine::Clock::runTime - shownAt >= 1) ShowProgress();
  });
}

void NewRoomController::ShowProgress() {
  const RoomData* const room = SelectedRoom();
  if (!room || !fastBuildView) return;
  shownAt = Engine::Clock::runTime;
  const int64_t left = NewRoom::SecondsLeft(*room);
  if (left == 0) return Exit();  // the building notices it, too, and ends the work
  const auto total = static_cast<float>(room->RoomConfig->unlock_times);
  fastBuildView->LblTime->SetText(DateTimeExtensions::FormatNum(left));
  fastBuildView->LblCost->SetText(std::to_string(NewRoom::FinishCost(*room)));
  // With 60 seconds in total and 45 left, the slider stands at 15 / 60 = 0.25.
  fastBuildView->Slider->SetValue((total - static_cast<float>(left)) / total);
}

void NewRoomController::OnBuilt(BuildRoomEndEvent& event) {
  const FloorModel& floor = The<FloorModel>();
  // Other rooms may be finished meanwhile, and their end mustn't close the view of this one.
  if (IsOpen && event.roomName == floor.CurSelectRoomName) Exit();
}

// Creates the code of this template here, where the class is fully known, so that other files can
// link to it.
template std::shared_ptr<Controller> Features::NewController<NewRoomController>();

}  // namespace Nuvor::Game
