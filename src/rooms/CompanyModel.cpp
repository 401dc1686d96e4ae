/*
 * Runs the tenancy of companies: contracts, experience, claimed levels, working hours and the
 * employees at their desks. Rooms say which company lives where, while CompanyData keeps what the
 * company itself has reached, and ForEachTenant joins the two. Once a second Loop_UpdateLogic
 * checks contract and hours, then feeds experience into AddCompanyExp, which parks a finished
 * level in ListAwardLvl until ClaimLevel turns it into Lvl. Changes are written to the data first
 * and told by events afterwards, so that listeners read the new state.
 */
#include "rooms/CompanyModel.h"

#include <algorithm>
#include <cmath>

#include "building/FloorData.h"
#include "building/FloorModel.h"
#include "building/GameTimeManager.h"
#include "building/RoomController.h"
#include "building/RoomModel.h"
#include "building/scene/RoomEntity.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/CompanyEvents.h"
#include "core/events/HostEvents.h"
#include "core/events/RoomEvents.h"
#include "core/events/StoryEvents.h"
#include "core/events/WalletEvents.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/Random.h"
#include "engine/base/TextFormat.h"
#include "engine/base/ToInt.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/native/GameAnalytics.h"
#include "people/PersonManager.h"
#include "people/figures/EntityEmployee.h"
#include "phone/ChatEventManager.h"
#include "presentation/text/LanguageUtility.h"
#include "story/DialogModel.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter;
using Tables::tCompany;

const ActivityId companyLevelClaimed{1002}, topLevelReached{1004};

int64_t Now() { return Framework::DateTimeExtensions::NowSeconds(); }

// 1 is normal.
float RateOfMood(float mood) {
  const std::vector<int32_t>&limits = tGlobal::ListOf(Setting::MoodLimits),
        &rates = tGlobal::ListOf(Setting::MoodRates);
  if (rates.empty()) return 1;
  const auto band =
      std::ranges::find_if(limits, [&](int32_t limit) { return mood <= static_cast<float>(limit); });
  const auto place = static_cast<size_t>(band - limits.begin());
  return static_cast<float>(rates[place < rates.size() ? place : 0]) / 1000;
}

// An empty result means that the gain isn't reported: AddCompanyExp then skips its analytics
// event. That keeps the gain of each second, which comes with EAddWay::None, out of the
// statistics.
std::string PositionOf(EAddWay addWay, uint32_t companyId) {
  switch (addWay) {
    case EAddWay::GM:
      return "GM";
    case EAddWay::Shop:
      return "商城经验";
    case EAddWay::ADMeeting:
      return "临时会议";
    case EAddWay::DaliyMeeting:
      return Engine::Format("公司id_{0} 日常会议", companyId);
    case EAddWay::Wheel:
      return "转盘";
    default:
      return "";
  }
}

void ReportLevel(const EnterpriseData& company) {
  const tCompany* const row = company.Config();
  if (!row) return;
  GameAnalytics::NewBusinessEvent(
      "com_levelup", {{"com_id", row->id},
                      {"com_name", Framework::LanguageUtility::ToWords(row->company_name)},
                      {"com_grade", std::string(CompanyModel::GetCompanyGradeName(row->company_quality))},
                      {"com_level", company.Lvl}});
}

void TellRoom(const std::string& roomName) {
  EventEmitter::Emit(RoomStateRefresh{.fromBroken = false, .roomName = roomName});
}

}  // namespace

CompanyData& CompanyModel::Data() const { return *player.PlayerData->CompanyData; }
const std::vector<RoomData*>& CompanyModel::Rooms() const { return The<FloorModel>().Rooms(); }

// The visitor gets the saved entry itself, so it may change the company. Rooms with CompanyId 0
// are vacant and left out.
template <class Visit>
void CompanyModel::ForEachTenant(Visit&& visit) {
  for (RoomData* const room : Rooms()) {
    if (room->CompanyId != 0) visit(*room, GetCompanyData(room->CompanyId));
  }
}

EnterpriseData& CompanyModel::GetCompanyData(uint32_t companyId) {
  EnterpriseData& company = Data().DicCompanyData[companyId];
  // A fresh entry has Id 0, with which Config() couldn't find its row.
  company.Id = companyId;
  return company;
}

std::string_view CompanyModel::GetCompanyGradeName(int32_t quality) {
  static constexpr std::string_view names[] = {"", "D级", "C级", "B级", "A级", "S级", "SS级", "SSS级"};
  // Quality 1 is the first real grade, "D级", and 7 the last; anything outside gives an empty name.
  return quality > 0 && quality < std::ssize(names) ? names[quality] : "";
}

// --- Contracts

void CompanyModel::BeginContract(uint32_t companyId) {
  EnterpriseData& company = GetCompanyData(companyId);
  // The term counts from now, so time left from an earlier contract is replaced, not added.
  // Without a table row the contract ends at once.
  company.ContractTime = Now() + (company.Config() ? company.Config()->stayTime : 0);
  Data().SaveData();
  // Forgets that the end was told; otherwise CheckCompanyState would keep silent when this new
  // contract runs out.
  std::erase(contractsFull, companyId);
}

// The company leaves its former rooms before it moves in, so that no two rooms name it. The count
// and the album entry change before BeginContract, whose save then covers them. CheckCompanyState
// has to come after BeginContract, or it would still see the old contract time and report the
// contract as ended.
void CompanyModel::NotifyCompanySettle(const std::string& roomName, uint32_t companyId) {
  RoomData* const room = The<RoomModel>().GetRoomData(roomName);
  if (!room) return;
  FloorData& floor = *player.PlayerData->FloorData;
  // It may still be noted in a room that only another building has.
  for (auto& [name, other] : floor.DicRoomData) {
    if (other.CompanyId == companyId) floor.CompanyQuit(other);
  }
  floor.CompanySettle(*room, companyId);
  ++Data().CompanyCount;
  SetCompanyUnLock(companyId);
  BeginContract(companyId);
  CheckCompanyState(*room, GetCompanyData(companyId));
  ChatEventManager::ConditionToStart(ChatEventManager::CompanySettled, companyId);

  EventEmitter::Emit(CompanySettleEvent{
      .roomId = static_cast<int32_t>(room->RoomConfig->id), .roomName = roomName, .companyId = companyId});
  EventEmitter::Emit(RefreshCashEarn());
}

void CompanyModel::NotifyCompanyReContract(const std::string& roomName, uint32_t companyId) {
  BeginContract(companyId);
  TellRoom(roomName);
}

void CompanyModel::NotifyCompanyQuit(const std::string& roomName, uint32_t companyId) {
  RoomData* const room = The<RoomModel>().GetRoomData(roomName);
  if (!room) return;
  // Each round removes one waiting level, so this ends. It must run while the room still names the
  // company, because ClaimLevel looks up the room's name for its messages.
  while (ClaimLevel(companyId)) {
  }
  player.PlayerData->FloorData->CompanyQuit(*room);
  EnterpriseData& company = GetCompanyData(companyId);
  // A time of 0 lies in the past, so the company is no longer in contract. Its employees are
  // forgotten, and the desks get new people if it returns; Lvl and Exp are left alone.
  company.ContractTime = 0;
  company.ListComployee.clear();
  Data().SaveData();
  EventEmitter::Emit(CompanyQuitEvent{.roomName = roomName});
  EventEmitter::Emit(RefreshCashEarn());
}

bool CompanyModel::IsCompanyInContract(uint32_t companyId) {
  // The second in which the contract ends still counts as within it.
  return GetCompanyData(companyId).ContractTime >= Now();
}

bool CompanyModel::HasTenant() const {
  return std::ranges::any_of(Rooms(), [](const RoomData* room) { return room->CompanyId != 0; });
}

std::string CompanyModel::GetRoomNameByCompanyId(uint32_t companyId) const {
  const auto found = std::ranges::find(Rooms(), companyId, &RoomData::CompanyId);
  // Id 0 needs its own check, since the search would find the first vacant room for it.
  return companyId == 0 || found == Rooms().end() ? "" : (*found)->RoomName;
}

// --- Album and candidates

bool CompanyModel::IsCompanyUnlock(uint32_t companyId) const {
  const std::vector<uint32_t>& known = Data().ListUnLockCompany;
  // An id that is still in the saved list but has no table row any more counts as locked.
  return Table<tCompany>::ContainsID(companyId) && std::ranges::find(known, companyId) != known.end();
}

// Keeps the list free of duplicates and unknown ids. It doesn't save, which is left to the caller.
void CompanyModel::SetCompanyUnLock(uint32_t companyId) {
  if (Table<tCompany>::ContainsID(companyId) && !IsCompanyUnlock(companyId))
    Data().ListUnLockCompany.push_back(companyId);
}

const std::vector<int32_t>& CompanyModel::GetRefreshCompanyIds() const { return Data().ListCompanyRefresh; }

void CompanyModel::AddRefreshCompanyIds(std::vector<int32_t> ids) {
  Data().ListCompanyRefresh = std::move(ids);
  Data().SaveData();
}

// --- Experience

float CompanyModel::GetCompanyExpProgress(const EnterpriseData& company) const {
  if (!company.Config() || company.Config()->expMax.empty()) return 0;
  const std::vector<int32_t>& levels = company.Config()->expMax;
  const auto level =
      static_cast<size_t>(std::clamp<int32_t>(company.Lvl, 0, static_cast<int32_t>(levels.size()) - 1));
  return std::clamp(static_cast<float>(company.Exp) / static_cast<float>(levels[level]), 0.0f, 1.0f);
}

// With a normal gain of 10, one employee at rate 1, one with the high mood buff and expBasic 5,
// exp is 10 + 20 + 5 = 35 and rate is 30 / 20 = 1.5. The buff replaces the rate of the mood rather
// than multiplying it. Without a room entity only expBasic is left. Fractions are cut once, from
// the sum.
CompanyModel::ExpRate CompanyModel::RoomExpAdd(const RoomData& room) {
  if (room.CompanyId == 0) return {};
  const auto normal = static_cast<float>(tGlobal::NumberOf(Setting::EmployeeExperience));
  float gained = 0, employees = 0;
  if (const RoomEntity* const entity = RoomController::GetRoomEntity(room.RoomName)) {
    for (const auto& person : entity->ListEntityPreson) {
      const auto employee = person.As<EntityEmployee>();
      if (!employee) continue;
      ++employees;
      gained += normal * (employee->IsHighMoodBuff() ? 2 : RateOfMood(employee->GetMood()));
    }
  }
  const tCompany* const company = GetCompanyData(room.CompanyId).Config();
  const float exp = gained + static_cast<float>(company ? company->expBasic : 0);
  return {Engine::ToInt<int32_t>(std::floor(exp)), gained / (employees * normal)};
}

int32_t CompanyModel::GetTotalRoomExpAdd() {
  int32_t sum = 0;
  ForEachTenant([&](const RoomData& room, EnterpriseData&) { sum += RoomExpAdd(room).exp; });
  return sum;
}

// The order decides which reason is given when several apply: a company off duty in a broken room
// reports OffDuty. IsMaxLvl looks at claimed levels only, so a tenant whose last level still waits
// can be Gaining here, while AddCompanyExp gives it nothing.
CompanyModel::ExpState CompanyModel::CheckCompanyExpState(const RoomData& room) {
  if (room.CompanyId == 0) return ExpState::NoCompany;
  if (GetCompanyData(room.CompanyId).IsMaxLvl()) return ExpState::MaxLvl;
  if (!CheckCompanyWorkState(room.CompanyId)) return ExpState::OffDuty;
  if (RoomController::IsRoomBroken(room)) return ExpState::Broken;
  return IsCompanyInContract(room.CompanyId) ? ExpState::Gaining : ExpState::ContractFull;
}

// One call finishes at most one level, and what goes beyond it is lost: with 40 missing, a gain of
// 100 adds 40 and leaves one level waiting. The next call then counts towards the level after
// that. The report carries the amount offered, not the amount taken.
void CompanyModel::AddCompanyExp(EnterpriseData& company, int64_t exp, EAddWay addWay) {
  const std::string position = PositionOf(addWay, company.Id);
  if (!position.empty()) {
    GameAnalytics::NewBusinessEvent(
        "virtual_currency", {{"currency_type", 4}, {"pos", position}, {"behaviour", 1}, {"num", exp}});
  }
  if (!company.IsLearning()) return;
  const int32_t missing = company.ExpToNext();
  company.Exp += static_cast<int32_t>(std::min<int64_t>(exp, missing));
  if (exp < missing) return;

  // Noted before the room is looked up, so the level is kept even if there is no room to tell
  // about it.
  company.ListAwardLvl.push_back(1);
  const RoomData* const room = The<RoomModel>().GetRoomData(GetRoomNameByCompanyId(company.Id));
  if (!room) return;
  EventEmitter::Emit(
      CompanyLvlUpEvent{.companyId = company.Id, .roomId = room->RoomConfig->id, .roomName = room->RoomName});
}

// The company must have a table row and level must lie between 1 and the size of expMax, as
// neither is checked here. With 180 missing and 9 gained a second, the result is 20. A gain of 0
// is taken as 1, which avoids a division by zero.
double CompanyModel::SecondsTo(size_t level, const RoomData& room) {
  const EnterpriseData& company = GetCompanyData(room.CompanyId);
  const double missing = company.Config()->expMax[level - 1] - company.Exp;
  return std::max(missing, 0.0) / std::max(RoomExpAdd(room).exp, 1);
}

double CompanyModel::SecondsToLearn() {
  double longest = 0;
  ForEachTenant([&](const RoomData& room, const EnterpriseData& company) {
    if (!company.IsLearning()) return;
    const size_t reached = static_cast<size_t>(company.Lvl) + company.ListAwardLvl.size();
    // SecondsTo counts levels from 1, hence the + 1: with Lvl 1 and one waiting, the next is level
    // 3.
    longest = std::max(longest, SecondsTo(reached + 1, room));
  });
  return longest;
}

// Mirrors the cap in AddCompanyExp, so it must change together with it. At 35 a second, 600
// seconds make 21000, but a tenant that lacks 5000 adds just 5000 to the sum. One with nothing
// left to learn adds 0. The product is taken in 64 bits, since long times could overflow 32.
int64_t CompanyModel::WouldLearn(int32_t seconds) {
  int64_t sum = 0;
  ForEachTenant([&](const RoomData& room, const EnterpriseData& company) {
    sum += std::min<int64_t>(int64_t{seconds} * RoomExpAdd(room).exp, company.ExpToNext());
  });
  return sum;
}

int64_t CompanyModel::WouldLearnByNum(int32_t num) {
  int64_t sum = 0;
  ForEachTenant(
      [&](const RoomData&, const EnterpriseData& company) { sum += std::min(num, company.ExpToNext()); });
  return sum;
}

// Unlike the loop, this asks neither for working hours nor for the contract or the state of the
// room: every tenant gains. Saving once at the end covers them all.
void CompanyModel::AddExp(int32_t second, EAddWay addWay) {
  ForEachTenant([&](const RoomData& room, EnterpriseData& company) {
    AddCompanyExp(company, int64_t{second} * RoomExpAdd(room).exp, addWay);
  });
  Data().SaveData();
}

void CompanyModel::AddExpByNum(int32_t num, EAddWay addWay) {
  ForEachTenant([&](const RoomData&, EnterpriseData& company) { AddCompanyExp(company, num, addWay); });
  Data().SaveData();
}

bool CompanyModel::WouldSmileMore(float points) {
  bool isAnybodyHere = false, smiles = false;
  ForEachTenant([&](const RoomData& room, const EnterpriseData&) {
    const RoomEntity* const entity = RoomController::GetRoomEntity(room.RoomName);
    if (!entity) return;
    for (const auto& person : entity->ListEntityPreson) {
      const auto employee = person.As<EntityEmployee>();
      isAnybodyHere |= employee.Alive();
      smiles |= employee && employee->WouldSmileMore(points);
    }
  });
  // With no employee found in any room the answer is yes, since there was nobody to say no.
  return smiles || !isAnybodyHere;
}

// CompanyUpEvent belongs to a claim made here; the levels that NotifyCompanyQuit claims go without
// it.
void CompanyModel::GetCompanyLvlAward(uint32_t companyId) {
  if (ClaimLevel(companyId)) EventEmitter::Emit(CompanyUpEvent{.id = companyId});
}

bool CompanyModel::ClaimLevel(uint32_t companyId) {
  EnterpriseData& company = GetCompanyData(companyId);
  if (company.ListAwardLvl.empty()) return false;
  // Taking one entry out and raising Lvl belong together: their sum stays the same, and with it
  // the threshold that IsLearning and ExpToNext work with.
  company.ListAwardLvl.erase(company.ListAwardLvl.begin());
  ++company.Lvl;
  Data().SaveData();
  const std::string room = GetRoomNameByCompanyId(companyId);
  TellRoom(room);
  BagController::AddItem(EAddWay::CompanyLvlUp, BagController::id_SOURCE_STAR, 1);
  EventEmitter::Emit(RefreshCashEarn());
  EventEmitter::Emit(ActivityChangeEvent{.id = companyLevelClaimed});
  EventEmitter::Emit(ActiveTreeHoleEvent{.eTreeHoldType = ETreeHoldType::CompanyUp, .objectId = companyId});
  // Asked after Lvl went up, so that the claim of the last level is the one that sets off the
  // messages.
  if (company.IsMaxLvl()) {
    ChatEventManager::ConditionToStart(ChatEventManager::TopLevelReached, companyId);
    The<DialogModel>().SecretaryReceiveMessage(DialogModel::max, true, companyId, room);
    EventEmitter::Emit(ActivityChangeEvent{.id = topLevelReached});
  }
  ReportLevel(company);
  return true;
}

// --- Work

bool CompanyModel::CheckCompanyWorkState(uint32_t companyId) {
  const tCompany* const company = GetCompanyData(companyId).Config();
  if (!company || company->starWork.size() < 2 || company->endWork.size() < 2) return false;
  const int64_t now = GameTimeManager::GetCurrGameTime().MinuteOfDay();
  return company->starWork[0] * 60 + company->starWork[1] <= now &&
         now <= company->endWork[0] * 60 + company->endWork[1];
}

// A call stands for one second of work, so the gain of RoomExpAdd is added as it is. Experience
// goes to built offices only, but each room passes through CheckManagerRoomOnWork, with a tenant
// or without. Everything is saved once, after the last room.
void CompanyModel::Loop_UpdateLogic() {
  for (RoomData* const room : Rooms()) {
    if (room->CompanyId != 0) {
      EnterpriseData& company = GetCompanyData(room->CompanyId);
      CheckCompanyState(*room, company);
      if (RoomController::IsOffice(*room) && room->RoomState == RoomState::Built &&
          CheckCompanyExpState(*room) == ExpState::Gaining) {
        AddCompanyExp(company, RoomExpAdd(*room).exp, EAddWay::None);
      }
    }
    CheckManagerRoomOnWork(*room);
  }
  Data().SaveData();
}

void CompanyModel::CheckCompanyState(RoomData& room, EnterpriseData& company) {
  // This list is what makes the end of a contract be told once and not every second. It isn't part
  // of the saved data, so a contract that is still over is told again after a restart.
  const bool isTold = std::ranges::find(contractsFull, company.Id) != contractsFull.end();
  if (!isTold && !IsCompanyInContract(company.Id)) {
    contractsFull.push_back(company.Id);
    TellRoom(room.RoomName);
  }
  // The pops are cleared only when the state has really changed, not at each check.
  if (SetWorkState(room, CheckCompanyWorkState(company.Id)))
    PersonManager::ClearEmployeeWorkStatePop(company.Id);
}

bool CompanyModel::SetWorkState(RoomData& room, bool isOnDuty) {
  const WorkState state = isOnDuty ? WorkState::OnDuty : WorkState::OffDuty;
  // Called every second, so an unchanged state must not send the event again.
  if (room.WorkState == state) return false;
  room.WorkState = state;
  EventEmitter::Emit(ChangeWorkStateEvent{
      .roomName = room.RoomName, .companyId = room.CompanyId, .workState = static_cast<int32_t>(state)});
  return true;
}

// While the boss shows how to repair, he doesn't go home.
void CompanyModel::CheckManagerRoomOnWork(RoomData& room) {
  const bool isManagerRoom = RoomController::IsManagerRoom(room);
  if ((!isManagerRoom && !RoomController::IsPropertyRoom(room)) || room.RoomState != RoomState::Built) return;
  const std::vector<int32_t>& hours = tGlobal::ListOf(Setting::ManagersHours);
  if (hours.size() < 2) return;
  const int64_t hour = GameTimeManager::GetCurrGameTime().hour;
  // Only the full hour is compared: with hours {9, 18} the room stays on duty until 18:59.
  const bool isOnDuty = hours[0] <= hour && hour <= hours[1];
  // The lesson holds back just the end of duty in the manager's room. Beginning work, and property
  // rooms in general, are not affected.
  if (isOnDuty || !isManagerRoom || !FloorModel::IsLessonRunning()) SetWorkState(room, isOnDuty);
}

// --- Employees

static auto FindEmployee(const EnterpriseData& company, uint32_t category, uint32_t furIndex) {
  const auto found = std::ranges::find_if(company.ListComployee, [&](const auto& employee) {
    return employee->Category == category && employee->FurIndex == furIndex;
  });
  return found == company.ListComployee.end() ? nullptr : *found;
}

// One that no colleague has, as long as there is any.
static uint32_t DrawNew(const std::vector<uint32_t>& choice, const EnterpriseData& company,
                        uint32_t EmployeeData::*trait) {
  std::vector<uint32_t> rest;
  std::ranges::copy_if(choice, std::back_inserter(rest), [&](uint32_t id) {
    return std::ranges::none_of(company.ListComployee,
                                [&](const auto& other) { return (*other).*trait == id; });
  });
  if (choice.empty()) return 0;
  // With choice {1, 2, 3} and colleagues who have 1 and 3, only 2 is left to draw. Once all are
  // taken, the draw is from the whole choice and repeats are accepted. An empty choice has given 0
  // above.
  return Engine::Random::Play().AnyOf(rest.empty() ? choice : rest);
}

std::shared_ptr<EmployeeData> CompanyModel::GetEmployeeByFurInfo(uint32_t companyId, uint32_t category,
                                                                 uint32_t furIndex) {
  EnterpriseData& company = GetCompanyData(companyId);
  if (auto known = FindEmployee(company, category, furIndex)) return known;
  auto employee = std::make_shared<EmployeeData>();
  employee->Category = category;
  employee->FurIndex = furIndex;
  // Drawn before the employee joins the list, so that it is compared with its colleagues only.
  // PrefabId stays 0 until GetComployeeSkin asks for it.
  employee->NameId = DrawNew(Table<Tables::tEmployeeName>::TableKeys(), company, &EmployeeData::NameId);
  company.ListComployee.push_back(employee);
  Data().SaveData();
  return employee;
}

std::string CompanyModel::GetComployeeSkin(uint32_t companyId, uint32_t category, uint32_t furIndex) {
  const auto employee = GetEmployeeByFurInfo(companyId, category, furIndex);
  const EnterpriseData& company = GetCompanyData(companyId);
  // The look is drawn once and then kept in the shared record, so the employee looks the same next
  // time. If the company has no looks to choose from, the id stays 0, the result is empty, and the
  // next call tries again.
  if (employee->PrefabId == 0 && company.Config()) {
    const std::vector<int32_t>& looks = company.Config()->employee_appearance;
    employee->PrefabId = DrawNew({looks.begin(), looks.end()}, company, &EmployeeData::PrefabId);
  }
  const auto* const look = Table<Tables::tEmployeePrefab>::FindItemByID(employee->PrefabId);
  return look ? look->character_prefab : "";
}

// Asks without creating anybody. It has to be called before GetEmployeeByFurInfo or
// GetComployeeSkin, after which the desk has its employee in any case.
bool CompanyModel::IsOldEmployee(uint32_t companyId, uint32_t category, uint32_t furIndex) {
  return FindEmployee(GetCompanyData(companyId), category, furIndex) != nullptr;
}

template std::unique_ptr<Model> Features::NewModel<CompanyModel>(GamePlayer&);

}  // namespace Nuvor::Game
