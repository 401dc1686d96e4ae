/*
 * Decides whether an employee says something, about what and in which words. Visits to facilities
 * and turns at the desk both end in CheckPopTalking, which filters by circumstances, chance and
 * pause before it shows a bubble. Turns are shared out by PersonManager for each company:
 * AskForTurn queues him, TakeTurn accepts, and PassTurnOn gives the turn back. silentFrom and
 * lastLine are also read from the other employees, to keep words from overlapping or repeating.
 */
#include "people/minds/EmployeeTalk.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "building/FloorModel.h"
#include "building/GameTimeManager.h"
#include "building/RoomController.h"
#include "building/RoomModel.h"
#include "building/RoomSigns.h"
#include "core/GamePlayer.h"
#include "core/tables/Table.h"
#include "engine/base/Random.h"
#include "engine/base/TextFormat.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/loop/TimerMgr.h"
#include "lessons/GuideStage.h"
#include "people/PersonManager.h"
#include "people/figures/EntityEmployee.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {
namespace {

using Framework::LanguageUtility;
using Tables::tEmployeeBubble, Tables::tFurniture, Tables::tFurnitureType;

int32_t Draw(int32_t from, int32_t end) { return Engine::Random::Play().Below(from, end); }

std::string NameOf(const tFurniture& row) {
  return LanguageUtility::ToWords(static_cast<uint32_t>(row.name));
}

// Nobody longs for an old one: of the first level any will do.
std::string NameOfWish(const tFurniture& row) {
  const auto* const kind = Table<tFurnitureType>::FindItemByID(static_cast<uint32_t>(row.furniture_id));
  return kind && row.level == 1 ? LanguageUtility::ToWords(kind->name) : NameOf(row);
}

}  // namespace

// Facility furniture has two lines for each of its levels.
uint32_t EmployeeTalk::DrawLine(const tEmployeeBubble& bubble, const tFurniture* used) const {
  // Needs at least one line in the bubble, which CheckPopTalking makes sure of. 0 comes back when
  // each candidate is his last one or is on show with somebody else.
  const double now = Framework::TimerMgr::RealtimeSinceStartup();
  const auto isTaken = [&](uint32_t line) {
    return lastLine == line || std::ranges::any_of(PersonManager::Persons(), [&](const auto& other) {
             const auto* const employee = dynamic_cast<const EntityEmployee*>(other.get());
             return employee && employee->talk.silentFrom > now && employee->talk.lastLine == line;
           });
  };
  const auto total = static_cast<int32_t>(bubble.npc_dialog.size());
  const int32_t first = used ? std::clamp(2 * used->level - 2, 0, total - 1) : 0;
  const int32_t count = used ? std::min(2, total - first) : total;
  const int32_t drawn = Draw(0, count);
  for (int32_t i = 0; i < count; ++i) {
    // Begins at the drawn line and goes round, so each candidate is tried once: with three lines
    // and 2 drawn, the order is 2, 0, 1.
    const uint32_t line = bubble.npc_dialog[static_cast<size_t>(first + (drawn + i) % count)];
    if (!isTaken(line)) return line;
  }
  return 0;
}

void EmployeeTalk::CheckPopTalking(Topic topic) {
  const tEmployeeBubble* const bubble = Table<tEmployeeBubble>::FindItemByID(topic);
  std::string subject;
  if (!bubble || bubble->npc_dialog.empty() || person.story.IsWaiting() ||
      person.HasFlag(EntityFlag::offDuty))
    return;
  // Nobody chats over what is being explained or celebrated.
  if (!GuideStage::MayAsk()) return;
  // A dialog_probility of 30 lets the draws 0 to 29 through; 0 lets none through and 100 all.
  if (!FindSubject(topic, subject) || Draw(0, 100) >= bubble->dialog_probility) return;
  if (IsUnderSign() || IsSomebodyTalkingNearby()) return;
  const int64_t now = Framework::DateTimeExtensions::NowSeconds();
  // A reference into his data: the pause belongs to this employee and topic, and the assignment
  // further down writes it back.
  int64_t& silentUntil = person.EmployeeData->dialogCD[topic];
  if (bubble->dialog_cooltime > 0 && silentUntil >= now) return;
  const tFurniture* const used =
      topic == UsedFurniture ? Table<tFurniture>::FindItemByID(usedFurniture) : nullptr;
  const uint32_t line = DrawLine(*bubble, used);
  if (line == 0) return;
  // Set only once a line is found, so a failed attempt costs no pause.
  silentUntil = now + bubble->dialog_cooltime;

  if (!bubble->work_action.empty() && person.HasFlag(EntityFlag::work)) person.PlayAni(bubble->work_action);
  // Without a bubble the pause and the gesture still count, but silentFrom stays, so he keeps
  // nobody else quiet.
  if (!person.bubbleMsg) return;
  // Runs on the clock of this run, unlike the pause, which is in calendar seconds.
  silentFrom = Framework::TimerMgr::RealtimeSinceStartup() + bubble->dialog_time;
  lastLine = line;
  person.bubbleMsg->ShowPersonTalkingPop(Engine::Format(LanguageUtility::ToWords(line), subject),
                                         person.MoodState(), static_cast<float>(bubble->dialog_time));
}

// It waits for the player in the middle of the room, where it would cover his words.
bool EmployeeTalk::IsUnderSign() const {
  const RoomData* const room = The<RoomModel>().GetRoomData(person.RoomName);
  if (!room || !person.HasFlag(EntityFlag::work)) return false;
  const RoomSigns signs = RoomSigns::Of(*room);
  return signs.hasLevelUp || signs.isContractOver;
}

// Their words would lie over each other.
bool EmployeeTalk::IsSomebodyTalkingNearby() const {
  constexpr float width = 3, height = 1.5f;  // of what is said
  const double now = Framework::TimerMgr::RealtimeSinceStartup();
  // Both distances must be small: 2 aside and 1 up is too near, 2 aside and 1.5 up is not. Nothing
  // leaves him out himself, so his own words, while they show, hold him back as well.
  return std::ranges::any_of(PersonManager::Persons(), [&](const auto& other) {
    const auto* const employee = dynamic_cast<const EntityEmployee*>(other.get());
    if (!employee || employee->talk.silentFrom <= now) return false;
    const Engine::Vector3 apart = employee->Root->WorldPosition() - person.Root->WorldPosition();
    return std::abs(apart.x) < width && std::abs(apart.y) < height;
  });
}

bool EmployeeTalk::FindSubject(Topic topic, std::string& subject) const {
  switch (topic) {
    case HighMood:
    case Contentment:
    case LastHour:
    case Evening:
    case Meeting:
    case LightsOut:
      return true;
    case MissingFurniture: {
      const std::vector<uint32_t>& missing = person.MissingFurniture();
      if (missing.empty()) return false;
      subject = NameOfWish(*Table<tFurniture>::FindItemByID(
          missing[static_cast<size_t>(Draw(0, static_cast<int32_t>(missing.size())))]));
      return true;
    }
    case MissingRoom:
      subject = FindMissingRoom();
      return !subject.empty();
    case UsedFurniture:
      if (const tFurniture* const used = Table<tFurniture>::FindItemByID(usedFurniture))
        subject = NameOf(*used);
      // Relies on `subject` coming in empty: if the furniture has no row, it stays so and the
      // topic is dropped.
      return !subject.empty();
    case Queue:
      subject = person.NameOfPlace();
      return !subject.empty();
  }
  return false;
}

// The one that he would like best.
std::string EmployeeTalk::FindMissingRoom() const {
  const std::vector<RoomData*>& rooms = The<FloorModel>().Rooms();
  // The order of room_index is the order of preference; the first wish with an unbuilt room wins,
  // and rooms already built are passed over.
  for (const int32_t wish : Table<tEmployeeBubble>::FindItemByID(MissingRoom)->room_index) {
    const auto found = std::ranges::find_if(rooms, [&](const RoomData* room) {
      return room->RoomConfig->room_index == wish && room->RoomState == RoomState::NotBuilt;
    });
    if (found != rooms.end())
      return LanguageUtility::ToWords(static_cast<uint32_t>((*found)->RoomConfig->name));
  }
  return "";
}

void EmployeeTalk::RememberVisit(uint32_t furId) {
  usedFurniture = furId;
  CheckPopTalking(UsedFurniture);
  // 4 to 7 seconds from now. Another visit in the meantime starts the count anew.
  untilWish = Draw(4, 8);
}

void EmployeeTalk::PassSecond() {
  // Speaks when the count reaches 0 and then rests there, so each visit leads to one wish at most.
  if (untilWish > 0 && --untilWish == 0) CheckPopTalking(MissingRoom);
}

// --- Turns

void EmployeeTalk::BeginWork() {
  untilTurn = betweenTurns;
  // News of food doesn't wait for the first interval; he queues at once.
  if (person.food.HasPopFood()) AskForTurn();
}

void EmployeeTalk::Work(float seconds) {
  // 0 stands for "queued or not working". TakeTurn sets the time again, so he can't ask every
  // frame.
  if (untilTurn <= 0) return;  // waits for his
  untilTurn -= seconds;
  if (untilTurn <= 0) AskForTurn();
}

void EmployeeTalk::AskForTurn() {
  untilTurn = 0;
  // The old turn goes back before he asks for a new one; with hasTurn still set, TakeTurn would
  // refuse it.
  PassTurnOn();
  PersonManager::EnqueueEmployeeWorkStatePop(person.CompanyId, person.UId);
}

// He may have asked twice, and left his desk since.
void EmployeeTalk::TakeTurn() {
  // A turn he can't use is handed on at once, or the others of his company would wait for him.
  if (hasTurn || !person.HasFlag(EntityFlag::work))
    return PersonManager::RefreshEnqueueEmployeeWorkStatePop(person.CompanyId);
  hasTurn = true;
  untilTurn = betweenTurns;
  // Food comes before chat. The turn is kept even if he says nothing, until the next request some
  // 4 seconds later or EndWork.
  if (!person.food.PopFoodState()) CheckPopTalking(TopicOfHour());
}

// The first match wins: a broken room comes before missing furniture, that before the last hour,
// and the time of day is what remains.
EmployeeTalk::Topic EmployeeTalk::TopicOfHour() const {
  const RoomData* const room = The<RoomModel>().GetRoomData(person.RoomName);
  if (room && RoomController::IsRoomBroken(*room)) return LightsOut;
  if (!person.GetRequireFurState()) return MissingFurniture;
  const auto* const company = Table<Tables::tCompany>::FindItemByID(person.CompanyId);
  if (company && company->endWork.size() >= 2) {
    const int64_t end = company->endWork[0] * 60 + company->endWork[1];
    // In minutes of the day: an end at 18:30 is 1110, so 17:30 (1050) is the first minute of the
    // last hour and 17:29 is not. Past the end the difference is negative, which counts too.
    if (end - GameTimeManager::GetCurrGameTime().MinuteOfDay() <= 60) return LastHour;
  }
  return GameTimeManager::IsDay() ? Contentment : Evening;
}

void EmployeeTalk::EndWork() {
  // Stops the count in Work. A request still queued is turned down in TakeTurn by the missing work
  // flag.
  untilTurn = 0;
  PassTurnOn();
}

void EmployeeTalk::PassTurnOn() {
  // Does nothing unless he holds a turn, so callers needn't check.
  if (std::exchange(hasTurn, false)) PersonManager::RefreshEnqueueEmployeeWorkStatePop(person.CompanyId);
}

}  // namespace Nuvor::Game
