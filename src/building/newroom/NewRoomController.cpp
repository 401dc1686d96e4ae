/*
 * Runs two windows over one room: one sells it, the other buys off the time it still needs.
 * OnStartup notes the name of the selected room and opens the window that the parameter asks for;
 * the buttons then go to NewRoom, which checks and pays. A purchase, a finished room or a closed
 * window ends in Leave, which exits the system and sends the camera back. The room is looked up by
 * name at each use, so each step must bear that it is gone.
 */
#include "building/newroom/NewRoomController.h"

#include "building/FloorModel.h"
#include "building/RoomModel.h"
#include "building/newroom/BuildTimer.h"
#include "building/newroom/NewRoom.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/FloorEvents.h"
#include "core/events/RoomEvents.h"
#include "core/wallet/BagController.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/log/ULogger.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/audio/AudioT.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using namespace Framework;

namespace {

const TextId powerText{8106};
const SoundId openingSound{10};

void Exit() { ControllerManager::ExitSystem(SystemEntry::NewRoom); }

}  // namespace

NewRoomController::NewRoomController() {
  // Stands in for a fill function: OnStartup opens this window without one.
  fastBuildView.EachSecond([this](UIFastBuildView& view) { ShowProgress(view); });
}

void NewRoomController::OnRegisterPersistentEvent() {
  EventEmitter::Register<&NewRoomController::OnBuilt>(this);
}

RoomData* NewRoomController::Room() const { return The<RoomModel>().GetRoomData(roomName); }

void NewRoomController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  // A copy, so that a later selection doesn't swap the room on sale.
  roomName = The<FloorModel>().CurSelectRoomName;
  if (!Room()) {
    FirmWare::ULogger::Error(0, "Need set CurSelectRoomName");
    return Exit();
  }
  AudioT::PlayGeneralAudio(openingSound);
  if (startupParam != fastBuild) return buildView.Open([this](UINewRoomView& view) { ShowRoom(view); });
  fastBuildView.Open();
}

void NewRoomController::Leave(bool hasBought) {
  Exit();
  EventEmitter::Emit(MoveCameraResumeEvent{.isSomethingToSee = hasBought});
}

void NewRoomController::OnExited() {
  Controller::OnExited();
  buildView.Close();
  fastBuildView.Close();
}

// --- A new room

void NewRoomController::InitBuild(UINewRoomView& view) {
  buildPrice.Init(view.BtnBuild, view.LblCost, [this] {
    RoomData* const room = Room();
    // A refused purchase leaves the window open.
    if (room && NewRoom::Build(*room)) Leave(true);
  });
  for (const auto& way : {view.BtnMask, view.BtnClose}) UIHelper::OnClose(way, [] { Leave(false); });
}

void NewRoomController::ShowRoom(UINewRoomView& view) {
  const RoomData* const room = Room();
  if (!room) return Exit();
  const Tables::tRoomType& row = *room->RoomConfig;
  if (!row.room_icon.empty()) view.ImgIcon->sprite = view.GetSprite(row.room_icon);
  view.LblName->SetText(LanguageUtility::ToWords(row.name));
  view.LblDes->SetText(LanguageUtility::ToWords(row.room_des));
  // A need of 35 is shown as -35.
  view.LblPower->SetText(LanguageUtility::Number(-NewRoom::PowerNeed(*room)));
  view.LblTime->SetText(LanguageUtility::Duration(row.unlock_times));
  // MayBuild names the first thing missing, so power is mentioned only when the room before and
  // the stars are there.
  const bool lacksPower = NewRoom::MayBuild(*room) == NewRoom::Answer::Power;
  buildPrice.Show({BagController::id_SOURCE_CASH, static_cast<uint32_t>(row.unlock_require)},
                  lacksPower ? LanguageUtility::ToWords(powerText) : "");
  if (lacksPower) EventEmitter::Emit(NotEnoughPowerEvent());
}

// --- A room that is being built

void NewRoomController::InitFastBuild(UIFastBuildView& view) {
  finishPrice.Init(view.BtnSure, view.LblCost, [this] {
    // Doesn't leave by itself: the window goes when OnBuilt hears of this room's end.
    if (RoomData* const room = Room()) NewRoom::Finish(*room);
  });
  for (const auto& way : {view.BtnMask, view.BtnClose}) UIHelper::OnClose(way, [] { Leave(false); });
}

void NewRoomController::ShowProgress(UIFastBuildView& view) {
  const RoomData* const room = Room();
  if (!room) return;
  const int64_t left = BuildTimer::SecondsLeft(room->BuildTime);
  if (left == 0) return Leave(true);  // the building notices it, too, and ends the work
  view.LblTime->SetText(LanguageUtility::Duration(left));
  // The price falls as minutes run out, so it is shown afresh with the time.
  finishPrice.Show({BagController::id_SOURCE_DIAMOND, BuildTimer::FinishCost(room->BuildTime)});
  view.Slider->SetValue(BuildTimer::Progress(room->BuildTime, room->RoomConfig->unlock_times));
}

void NewRoomController::OnBuilt(BuildRoomEndEvent& event) {
  // The event may tell of another room, or come while no window is open.
  if (IsOpen && event.roomName == roomName) Leave(true);
}

// Instantiates the factory here, so that code elsewhere can link to it without this class's
// header.
template std::shared_ptr<Controller> Features::NewController<NewRoomController>();

}  // namespace Nuvor::Game
