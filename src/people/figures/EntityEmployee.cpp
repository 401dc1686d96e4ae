/*
 * Joins an employee's moods, talks, meals and visits to the commuting he inherits. OnInit starts
 * visit and story, taking his seat ends open trips and starts the talk, and OnRelease closes
 * visit, story, talk and spirits before the Commuter part goes. In the scene, each frame at work
 * serves food and talk, while PassSecond runs at most once a second: it moves the mood, copies it
 * into the shared EmployeeData and then lets the other parts react. The mood is steered towards a
 * standard made of his furniture and of what the house gives.
 */
#include "people/figures/EntityEmployee.h"

#include <algorithm>

#include "building/FloorModel.h"
#include "building/GameTimeManager.h"
#include "building/RoomController.h"
#include "building/RoomModel.h"
#include "core/GamePlayer.h"
#include "core/tables/Table.h"
#include "developer/GMController.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/loop/TimerMgr.h"
#include "people/states/Staying.h"
#include "rooms/CompanyModel.h"
#include "town/GreatBuildingController.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter;
using Tables::tFurniture;

// Some furniture is for the one who sits there, other pieces are for all.
enum MoodOf { Own = 1, Room };

// A piece meets the wish when its category is the wanted one, its level is high enough, and it
// serves the whole room or stands at his own desk. With level 2 wanted, a piece of level 3 will
// do. An Own piece with Index 4 counts for desk 4 and not for desk 5.
bool Helps(const Furniture& piece, const tFurniture& wanted, uint32_t desk) {
  const auto* const type = Table<Tables::tFurnitureType>::FindItemByID(piece.Category);
  if (!type || piece.Category != static_cast<uint32_t>(wanted.furniture_id)) return false;
  const bool isHis =
      type->fixedmood_facility == Room || (type->fixedmood_facility == Own && piece.Index == desk);
  return isHis && piece.Lvl >= static_cast<uint32_t>(wanted.level);
}

}  // namespace

// The base reads data before it is moved into EmployeeData. After that data is empty, so mood
// starts from the member, which is declared before mood and therefore set first. Keep that order
// in the class.
EntityEmployee::EntityEmployee(std::string roomName, uint32_t companyId,
                               std::shared_ptr<Game::EmployeeData> data)
    : Commuter(Game::EntityType::Employee, std::move(roomName), {data->Category, data->FurIndex}),
      CompanyId(companyId),
      EmployeeData(std::move(data)),
      mood(EmployeeData->mood) {}

void EntityEmployee::OnInit() {
  Commuter::OnInit();
  AddState(std::make_unique<Staying>(*this, StateType::TakeFood));
  Root->SetName(Engine::Format("{0}_{1}", Root->Name(), UId));  // many look alike
  UpdateFurnitureMood();
  visit.Begin();
  story.Begin();
  EventEmitter::Register<&EntityEmployee::OnTurn>(this);
}

void EntityEmployee::OnRelease() {
  EventEmitter::Unregister<&EntityEmployee::OnTurn>(this);
  visit.Release();
  story.Release();
  talk.EndWork();
  spirits.End();
  Commuter::OnRelease();
}

// --- Work

void EntityEmployee::NotifyDutyState(bool isOnDuty) {
  // Food is cleared before the base changes his duty, whether he comes on or goes off.
  food.Clear();
  Commuter::NotifyDutyState(isOnDuty);
}

void EntityEmployee::Dismiss() {
  story.RemoveTreeHold();
  Commuter::Dismiss();
}

// Not before he is really there: until then others may not go.
void EntityEmployee::OnSeated() {
  EndTrips();
  talk.BeginWork();
  story.ShowButton(true);
}

void EntityEmployee::OnLeftSeat() {
  talk.EndWork();
  story.ShowButton(false);
}

void EntityEmployee::EndTrips() {
  visit.End();
  food.EndTrip();
}

// The event reaches each registered employee, so he compares the uid before he takes his turn.
void EntityEmployee::OnTurn(EmployeeWorkStatePopEvent& event) {
  if (event.uid == UId) talk.TakeTurn();
}

void EntityEmployee::OnUpdate(float seconds) {
  // Out of the scene lastSecond stands still too. When he comes back, a long absence counts as a
  // single second.
  if (HasFlag(EntityFlag::outScene)) return;
  if (HasFlag(EntityFlag::work)) {
    food.LookForFood();
    talk.Work(seconds);
  }
  const double now = Framework::TimerMgr::RealtimeSinceStartup();
  // Real time, one step at a time: after a frame of 3 seconds PassSecond runs once, not three
  // times, and the rest is dropped.
  if (now - lastSecond < 1) return;
  lastSecond = now;
  PassSecond();
}

// The order matters: the mood moves first, so that the saved value, the signs and the talk below
// all see the mood of this second.
void EntityEmployee::PassSecond() {
  mood.Pass(FloorModel::GetMoodImprove());
  SetStandardMood();
  EmployeeData->mood = mood.Value();
  ShowMood();
  visit.PassSecond();
  talk.PassSecond();
  if (visit.IsWaiting() && mood.Change() < 0) talk.CheckPopTalking(EmployeeTalk::Queue);
  if (spirits.Pass()) talk.CheckPopTalking(EmployeeTalk::HighMood);
  if (HasFlag(EntityFlag::onDuty)) food.PassSecond();
  ShowHistory();
}

void EntityEmployee::ShowHistory() {
  // After the switch is turned off this passes once more, with showsHistory still true from
  // before, so that the label can be emptied.
  if (!GMController::IsOpenEmployeeHistory && !showsHistory) return;
  showsHistory = GMController::IsOpenEmployeeHistory;
  const auto label = Root->Find("Person_Node/Canvas/LblHistory");
  if (!label || !CurState()) return;
  const std::string place = NameOfPlace();
  const std::string text = Engine::Format("{0}\n{1}\n心情={2:0}", CurState()->StateType,
                                          place.empty() ? "Null" : place, GetMood());
  label->Get<Engine::Label>()->SetText(showsHistory ? text : "");
}

// --- Mood

void EntityEmployee::UpdateFurnitureMood() {
  // Without room data the old list and points stay. Otherwise both are built anew, so that
  // repeated calls don't add up.
  const RoomData* const room = The<RoomModel>().GetRoomData(RoomName);
  if (!room) return;
  missing.clear();
  furnitureMood = 0;
  const auto* const company = The<CompanyModel>().GetCompanyData(CompanyId).Config();
  for (const int32_t id : company ? company->facility_requirement : std::vector<int32_t>()) {
    const tFurniture* const wanted = Table<tFurniture>::FindItemByID(static_cast<uint32_t>(id));
    if (!wanted) continue;
    // One fitting piece is enough, and more of them bring nothing extra. If wishes with bonuses of
    // 5 and 3 are met and a third is not, furnitureMood is 8 and the third id goes to missing.
    const bool isThere = std::ranges::any_of(
        room->ListFurData, [&](const Furniture& piece) { return Helps(piece, *wanted, FurIndex.second); });
    if (isThere) {
      furnitureMood += static_cast<float>(wanted->mood_bonus);
    } else {
      missing.push_back(wanted->id);
    }
  }
  SetStandardMood();
}

// With what the whole house gives, which changes with helpers, pets and great projects.
float EntityEmployee::StandardMood() const {
  return furnitureMood + FloorModel::GetMoodImprove() +
         static_cast<float>(GreatBuildingController::GetBuildingMood());
}

void EntityEmployee::SetStandardMood() { mood.SetTarget({MoodSource::Standard}, StandardMood()); }

// Compares the states of the standard, not of the mood he has right now, which may still be on its
// way there.
bool EntityEmployee::WouldSmileMore(float points) const {
  return Mood::StateOf(StandardMood() + points) > Mood::StateOf(StandardMood());
}

void EntityEmployee::ShowMood() {
  static constexpr const char* signs[] = {"", "NervousBumble", "NormalBumble", "HappyBumble", "JoyfulBumble"};
  // State 0 means that nothing was shown yet, so the first call gives no sign. The state is
  // remembered even without a bubble, so a bubble that comes later doesn't announce an old change.
  const int32_t state = MoodState(), before = std::exchange(shownMood, state);
  if (!bubbleMsg) return;
  bubbleMsg->ShowMoodTransfer(mood.Change());
  if (before != 0 && before != state) bubbleMsg->ShowPersonMoodState(signs[state], 1.2f);
}

// The old sign is switched off before the new one comes on. Only the pointer is kept, so sign must
// outlive its display, as a string literal does.
void EntityEmployee::ShowActivity(const char* sign) {
  if (bubbleMsg && *shownActivity) bubbleMsg->ShowPersonActionHint(shownActivity, false, mood.Change());
  if (bubbleMsg && *sign) bubbleMsg->ShowPersonActionHint(sign, true, mood.Change());
  shownActivity = sign;
}

// --- Meetings

bool EntityEmployee::CheckDailyMeetingValid() const {
  const Game::EmployeeData& today = MeetingsOfToday();
  return today.MeetingNum < today.MeetingMax;
}

// Every meeting count goes through here, so the first question or change on a new day resets it.
// After 2 of 2 meetings on day 3, day 4 begins with 0 of 1. The raised limit is lost with the day.
Game::EmployeeData& EntityEmployee::MeetingsOfToday() const {
  const int64_t today = GameTimeManager::GetCurrGameTime().day;
  if (std::exchange(EmployeeData->MeetingDay, today) != today) {
    EmployeeData->MeetingNum = 0;
    EmployeeData->MeetingMax = 1;
  }
  // A stored limit of 0 with today's date would forbid all meetings, so it is lifted to 1.
  EmployeeData->MeetingMax = std::max(EmployeeData->MeetingMax, 1);
  return *EmployeeData;
}

}  // namespace Nuvor::Game
