/*
 * Carries an employee through a trip to a facility and back. PassSecond lets his wishes grow and
 * may make him set out; from then on each walk or stay names the next method as its continuation:
 * door, yard if the place is on another floor, queue, seat, and the way back. The seat isn't
 * chosen here but comes with an event from outside. While `place` is set the trip is on, and End
 * alone clears it, together with the seat, the spot in the queue, the meeting and his share of
 * BehaviorCount.
 */
#include "people/states/FacilityVisit.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "building/FloorModel.h"
#include "building/GameTimeManager.h"
#include "building/RoomModel.h"
#include "building/paths/FloorPathManager.h"
#include "core/GamePlayer.h"
#include "core/tables/GlobalTable.h"
#include "core/wallet/BagController.h"
#include "engine/base/Random.h"
#include "foundation/events/EventEmitter.h"
#include "people/figures/EntityEmployee.h"
#include "people/places/PlaceManager.h"
#include "presentation/text/LanguageUtility.h"
#include "rooms/CompanyModel.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter;

// A sign over the head, as the bubble's template names it.
const char* SignOf(EPlaceType type) {
  switch (type) {
    case EPlaceType::Toilet:
      return "WCBumble";
    case EPlaceType::Meeting:
      return "ConferenceBumble";
    case EPlaceType::RestRoom:
      return "RestBumble";
    case EPlaceType::Gym:
      return "GymBumble";
    default:
      return "GameBumble";
  }
}

// In the largest building only a part of an office meets at once.
int32_t MostAtOnce(int32_t employees) {
  if (!The<FloorModel>().IsBuildingByIndex(EBuildId::S5)) return employees;
  const double share = static_cast<double>(tGlobal::NumberOf(Setting::MeetingShare)) / 100;
  // Rounded up: with a share of 30, 11 employees give 3.3, so 4 may meet.
  return static_cast<int32_t>(std::ceil(share * employees));
}

}  // namespace

void FacilityVisit::Begin() {
  for (const auto& known : PlaceManager::listEntityPlace()) {
    // The wish is kept by type, not by place: where several places have the same type, the last
    // draw stands. After a visit StandUp draws from `behaviour_reset` instead.
    DrawWish(known->Config().behaviour_init, known->ePlaceType);
  }
  EventEmitter::Register<&FacilityVisit::ToPlaceFurPos>(this);
  EventEmitter::Register<&FacilityVisit::RefresPlaceQueue>(this);
}

void FacilityVisit::Release() {
  // Comes first, while he can still give back what he holds; after the two lines below no seat or
  // queue event reaches him.
  End();
  EventEmitter::Unregister<&FacilityVisit::ToPlaceFurPos>(this);
  EventEmitter::Unregister<&FacilityVisit::RefresPlaceQueue>(this);
}

void FacilityVisit::End() {
  // All that is given back goes through `place`, so it is cleared only afterwards. A seat already
  // left in StandUp and a meeting finished in Meet are no longer marked here, and so aren't given
  // back twice.
  if (seat && place) place->SetSingleFurPosEmpty(seat->index);
  if (place) place->LeaveQueue(person.UId);
  if (isMeeting && place) place->meeting.Finish();
  if (isCounted) The<FloorModel>().BehaviorCount = std::max(The<FloorModel>().BehaviorCount - 1, 0);
  place = nullptr;
  seat = nullptr;
  isCounted = isMeeting = isQueueing = false;
  person.ShowActivity("");
}

std::string FacilityVisit::NameOfPlace() const {
  return place ? Framework::LanguageUtility::ToWords(static_cast<uint32_t>(place->Config().name)) : "";
}

// --- Wishes

void FacilityVisit::DrawWish(const std::vector<int32_t>& range, EPlaceType type) {
  // A range without two numbers counts as 0 to 0, so the wish starts from nothing.
  const auto from = static_cast<float>(range.size() < 2 ? 0 : range[0]);
  const auto to = static_cast<float>(range.size() < 2 ? 0 : range[1]);
  // Whole numbers matter: WantsToGo adds halves and waits for an exact multiple of ten. A draw of
  // 37.8 becomes 37 and meets 40 after six steps; with the fraction it would never meet one.
  person.EmployeeData->trigger[static_cast<int32_t>(type)] =
      std::trunc(Engine::Random::Play().Real(from, to));
}

// Toilets and meeting rooms are visited only in the same house.
void FacilityVisit::PassSecond() {
  // Only someone in the queue is fetched out of the trip here. Those on their way or in a seat
  // find out in LeaveRoom or LeavePlace.
  if (isQueueing && person.IsGoingHome()) {
    // Copied before End, which clears `place`.
    const std::string from = place->RoomName;
    End();
    return person.WalkHomeFrom(from);
  }
  if (person.IsGoingHome() || person.IsHighMoodBuff()) return;
  for (const EPlaceType type : {EPlaceType::Toilet, EPlaceType::Meeting, EPlaceType::RestRoom,
                                EPlaceType::Gym, EPlaceType::Entertainment}) {
    // Relies on the order of EPlaceType: the types that may be sought in another house must come
    // after Meeting.
    const auto wanted =
        PlaceManager::GetCloestEntityPlace(type, person.FloorBelong, type > EPlaceType::Meeting);
    if (!wanted) continue;
    // Goes before Pull, so that the mood follows the wish as it is after this second.
    Wish(type, *wanted);
    Pull(type, *wanted);
  }
}

void FacilityVisit::Wish(EPlaceType type, EntityPlace& wanted) {
  // These checks come before the wish grows: away from the desk, or while all seats are taken, it
  // stands still.
  if (!person.HasFlag(EntityFlag::work) || person.IsBusy() || !wanted.HasEmptyFurPos()) return;
  if (type == EPlaceType::Meeting ? !WantsToMeet(wanted) : !WantsToGo(type, wanted)) return;
  SetOut(wanted);
}

bool FacilityVisit::WantsToMeet(EntityPlace& wanted) {
  if (!person.CheckDailyMeetingValid()) return false;
  const GameTime now = GameTimeManager::GetCurrGameTime();
  // The first to ask after the opening hour takes the empty room for his whole office. Colleagues
  // then find their own room's name there and join as long as CanGoMeeting lets them.
  if (wanted.meeting.MeetingByRoom().empty() && now.hour >= tGlobal::NumberOf(Setting::FirstMeetingHour)) {
    const auto& colleagues = The<CompanyModel>().GetCompanyData(person.CompanyId).ListComployee;
    const auto count = static_cast<int32_t>(colleagues.size());
    wanted.meeting.Begin(person.RoomName, now.day, count, MostAtOnce(count));
  }
  // Once this is true, a Finish is owed to the meeting, by Meet or by End.
  isMeeting = wanted.meeting.MeetingByRoom() == person.RoomName && wanted.meeting.CanGoMeeting();
  return isMeeting;
}

// Looked at once in 20 s.
bool FacilityVisit::WantsToGo(EPlaceType type, EntityPlace& wanted) {
  const Tables::tRoomType& row = wanted.Config();
  float& wish = person.EmployeeData->trigger[static_cast<int32_t>(type)];
  wish += 0.5f;
  // The wish grows by 0.5 a call, so a multiple of ten comes up every 20 calls.
  if (std::fmod(wish, 10.0f) != 0 || wish < static_cast<float>(row.threshold)) return false;
  // With a wish of 80 and a `formula` of 50 the chance is 30: he goes if the draw is below 30. The
  // longer he waits, the likelier he goes.
  const float chance = wish - static_cast<float>(row.formula);
  if (chance <= static_cast<float>(Engine::Random::Play().Below(0, 100))) return false;
  // Tested last, since the count goes up right after it. `isCounted` remembers that End has to
  // take it down again; meetings don't count.
  if (The<FloorModel>().BehaviorCount >= The<FloorModel>().BehaviorCountTotalCount) return false;
  ++The<FloorModel>().BehaviorCount;
  isCounted = true;
  return true;
}

// Who can't go for long gets cross.
void FacilityVisit::Pull(EPlaceType type, const EntityPlace& wanted) {
  const MoodSource source{MoodSource::Wish, static_cast<uint32_t>(type)};
  const std::vector<std::vector<int32_t>>& rows = wanted.Config().person_mood;
  const float wish = person.EmployeeData->trigger[static_cast<int32_t>(type)];
  const auto isReached = [&](const std::vector<int32_t>& row) { return static_cast<float>(row[0]) <= wish; };
  // The first number of a row is the wish from which it holds, the second the mood aimed at. With
  // {0, 0}, {50, 40}, {80, 20} a wish of 60 aims at 40 and one of 85 at 20, while 49.5 is below
  // the second row and lifts the pull. As the second row is reached, the search from the back
  // finds one.
  if (rows.size() < 2 || !isReached(rows[1])) return person.mood.Remove(source);
  const auto last = std::find_if(rows.rbegin(), rows.rend(), isReached);
  person.mood.SetTarget(source, The<FloorModel>().GetMoodImprove(), static_cast<float>((*last)[1]));
}

// --- There

void FacilityVisit::SetOut(EntityPlace& wanted) {
  place = wanted;
  // On his own floor the path leads from his room to the place. On another it leads from the place
  // to the yard, so there it is the way out that runs forwards.
  path = Commuter::PathOf(wanted.FloorBelong == person.FloorBelong ? person.RoomName + "To" + wanted.RoomName
                                                                   : wanted.RoomName + "ToTranslate");
  person.ShowActivity(SignOf(wanted.ePlaceType));
  person.WalkToDoor(true, Then<&FacilityVisit::LeaveRoom>(this));
}

void FacilityVisit::LeaveRoom() {
  // The day may have ended while he walked to the door.
  if (person.IsGoingHome()) {
    End();
    person.ReturnToDoor();
  } else if (place->FloorBelong == person.FloorBelong) {
    person.Walk({.path = path, .isRun = true, .face = place->GetLocationFace()},
                Then<&FacilityVisit::ReachPlace>(this));
  } else {
    person.WalkToYard(Then<&FacilityVisit::CrossYard>(this));
  }
}

void FacilityVisit::CrossYard() {
  person.FloorNum = place->FloorBelong;
  // The path starts at the place, so going there he takes it backwards.
  person.Walk({.path = path, .isBack = true, .isRun = true, .face = place->GetLocationFace()},
              Then<&FacilityVisit::ReachPlace>(this));
}

void FacilityVisit::ReachPlace() {
  // From here until a seat is given he counts as waiting, and PassSecond may send him home.
  isQueueing = true;
  if (const auto where = place->IsCanDirectToFurPos(person.UId)) {
    person.Walk({.place = *where, .face = place->GetLocationFace()}, Then<&FacilityVisit::Queue>(this));
  }
}

void FacilityVisit::Queue() {
  person.idleAni = "queue";
  person.SetState(StateType::Idle);
}

void FacilityVisit::RefresPlaceQueue(RefresPlaceQueueEvent& event) {
  // The event reaches the visits of all employees who listen; each picks out his own.
  if (event.entityUID != person.UId) return;
  person.Walk({.place = event.pos, .face = event.face}, Then<&FacilityVisit::Queue>(this));
}

void FacilityVisit::ToPlaceFurPos(EmployeeToPlaceFurPosEvent& event) {
  if (event.entityUID != person.UId) return;
  // Ends the waiting, so that PassSecond doesn't call him away from the seat.
  isQueueing = false;
  seat = event.singleFurPos;
  // The seat's path leads from the seat to the door, hence backwards now and forwards in StandUp.
  // It is looked up from `seat`, which must be set before.
  person.Walk({.path = SeatPath(), .isBack = true}, Then<&FacilityVisit::TakeSeat>(this));
}

int32_t FacilityVisit::SeatPath() const {
  return FloorPathManager::GetWorkPosToDoorPathIndex(FloorPathByName(place->RoomName), seat->pos);
}

// --- Using it

void FacilityVisit::TakeSeat() {
  person.SetSpriteLayer(seat->orderLayer);
  person.LookAt(seat->face);
  // Some seats put the figure elsewhere than where the path ends; StandUp moves it back to `pos`
  // before he walks.
  if (seat->forcePos) person.Root->SetPosition(*seat->forcePos);
  const RoomController::PlaceFurBuff gain = place->GetPlaceBuf(seat->index);
  if (gain.pleasure >= 1) {
    constexpr float delight = 500;
    person.mood.SetTarget({MoodSource::Entertainment}, delight, static_cast<float>(gain.pleasure));
  }
  person.Stay(seat->aniName, TimeOf(gain), Then<&FacilityVisit::StandUp>(this));
}

float FacilityVisit::TimeOf(const RoomController::PlaceFurBuff& gain) const {
  const std::vector<int32_t>& longer = place->Config().time_range;
  const int32_t extra = longer.size() < 2 ? 0 : Engine::Random::Play().Below(longer[0], longer[1]);
  // The extra is in thousandths: 20 s and an extra of 1500 make 21.5 s. He stays at least one
  // second.
  return std::max(gain.time + static_cast<float>(extra) / 1000, 1.0f);
}

void FacilityVisit::StandUp() {
  // Looked up now, because `seat` is let go before the walk begins.
  const int32_t way = SeatPath();
  if (seat->forcePos) person.Root->SetPosition(seat->pos);
  // The wish starts over only once he has used the place; a trip broken off leaves it as it was.
  DrawWish(place->Config().behaviour_reset, place->ePlaceType);
  place->AddUse();
  if (place->ePlaceType == EPlaceType::Meeting) {
    Meet(place->GetPlaceBuf(seat->index).addexp);
    person.talk.CheckPopTalking(EmployeeTalk::Meeting);
  } else {
    person.talk.RememberVisit(seat->furId);
  }
  // Free as soon as he stands up, not when he has left the place.
  place->SetSingleFurPosEmpty(seat->index);
  seat = nullptr;
  person.mood.Remove({MoodSource::Entertainment});
  person.ShowActivity("");
  person.Walk({.path = way}, Then<&FacilityVisit::LeavePlace>(this));
}

// Tenants learn from meetings.
void FacilityVisit::Meet(int32_t exp) {
  // Cleared so that End doesn't finish the same meeting again.
  isMeeting = false;
  place->meeting.Finish();
  person.AddDailyMeetingNumber();
  const RoomData* const office = The<RoomModel>().GetRoomData(person.RoomName);
  // The visit still counts as today's meeting when there is nothing to gain or the office has no
  // tenant.
  if (exp <= 0 || !office || office->CompanyId == 0) return;
  auto& companies = The<CompanyModel>();
  companies.AddCompanyExp(companies.GetCompanyData(office->CompanyId), exp, EAddWay::DaliyMeeting);
  if (person.bubbleMsg)
    person.bubbleMsg->ShowExpBubble(BagController::SeparateNumberWithComma(static_cast<uint32_t>(exp)), 1.5f);
}

// --- Back

void FacilityVisit::LeavePlace() {
  // He goes home straight from the place, without returning to his desk.
  if (person.IsGoingHome()) {
    const std::string from = place->RoomName;
    End();
    person.WalkHomeFrom(from);
  } else if (place->FloorBelong == person.FloorBelong) {
    person.Walk({.path = path, .isBack = true}, Then<&EntityEmployee::ReturnToDoor>(&person));
  } else {
    person.Walk({.path = path}, Then<&EntityEmployee::ReturnToYard>(&person));
  }
}

}  // namespace Nuvor::Game
