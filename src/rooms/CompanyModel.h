#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "building/RoomData.h"
#include "core/Model.h"
#include "core/wallet/Ways.h"
#include "rooms/CompanyData.h"

namespace Nuvor::Game {

// The companies of the town: which rent a room here, how they grow, and who works for them.
class CompanyModel : public Model {
 public:
  using Model::Model;

  // Never fails: an unknown one begins empty.
  EnterpriseData& GetCompanyData(uint32_t companyId);

  static std::string_view GetCompanyGradeName(int32_t quality);  // "SSS级"

  // --- Contracts. Whoever calls has taken the money.

  void NotifyCompanySettle(const std::string& roomName, uint32_t companyId);
  void NotifyCompanyReContract(const std::string& roomName, uint32_t companyId);
  // Whatever the reason is: its levels that wait are claimed first, since it may never come back.
  void NotifyCompanyQuit(const std::string& roomName, uint32_t companyId);
  bool IsCompanyInContract(uint32_t companyId);

  bool HasTenant() const;  // at least one

  // Where it has its room; empty when it has none.
  std::string GetRoomNameByCompanyId(uint32_t companyId) const;

  // --- The album, and candidates for a room

  bool IsCompanyUnlock(uint32_t companyId) const;
  void SetCompanyUnLock(uint32_t companyId);
  const std::vector<int32_t>& GetRefreshCompanyIds() const;
  void ClearRefreshConpanyIds() { AddRefreshCompanyIds({}); }
  void AddRefreshCompanyIds(std::vector<int32_t> ids);  // in place of those before

  // --- Experience and levels

  // 0 to 1, towards the next level.
  float GetCompanyExpProgress(const EnterpriseData& company) const;
  // What a room's tenant gains in a second of work, and the average rate that mood gives it (1 is normal;
  // not a number without employees).
  struct ExpRate {
    int32_t exp = 0;
    float rate = 0;
  };
  ExpRate RoomExpAdd(const RoomData& room);
  int32_t GetTotalRoomExpAdd();

  // Whether the tenant gains experience now; the codes of the reasons are known to the room panel.
  enum class ExpState { NoCompany, OffDuty, Broken, MaxLvl, ContractFull, Gaining = 99 };
  ExpState CheckCompanyExpState(const RoomData& room);

  // At most up to the next level, which then waits to be claimed.
  void AddCompanyExp(EnterpriseData& company, int64_t exp, EAddWay addWay);
  // Seconds of work until the last tenant has its next level: more experience would be lost. 0 when nobody
  // has one left to reach.
  double SecondsToLearn();
  // The same for the tenant of a room and a level, from 1; 0 when it has that already.
  double SecondsTo(size_t level, const RoomData& room);
  // What all tenants together would learn of so many seconds of work, or of so many points each. Whoever
  // promises experience names this: nobody learns beyond the next level.
  int64_t WouldLearn(int32_t seconds);
  int64_t WouldLearnByNum(int32_t num);
  // To every tenant: so many seconds of work, or so many points.
  void AddExp(int32_t second, EAddWay addWay);
  void AddExpByNum(int32_t num, EAddWay addWay = EAddWay::ADMeeting);
  void GMAddExp() { AddExpByNum(10000, EAddWay::GM); }  // for the developer panel
  // Whether anybody at work here would be in a better mood with so many points more. While nobody can be
  // asked, somebody might.
  bool WouldSmileMore(float points);
  // Claims the oldest level that waits: the player gets a star, and everybody hears of it.
  void GetCompanyLvlAward(uint32_t companyId);

  // --- Work

  bool CheckCompanyWorkState(uint32_t companyId);  // within its hours
  // Once a second of play.
  void Loop_UpdateLogic();
  // Its contract may have run out, its hours may have begun or ended.
  void CheckCompanyState(RoomData& room, EnterpriseData& company);

  // --- Employees, by desk. New ones get a name and, once they are seen, a look.

  std::shared_ptr<EmployeeData> GetEmployeeByFurInfo(uint32_t companyId, uint32_t category,
                                                     uint32_t furIndex);
  std::string GetComployeeSkin(uint32_t companyId, uint32_t category, uint32_t furIndex);
  bool IsOldEmployee(uint32_t companyId, uint32_t category, uint32_t furIndex);

 private:
  CompanyData& Data() const;
  const std::vector<RoomData*>& Rooms() const;
  // Calls `visit(room, company)` for all rooms with a tenant.
  template <class Visit>
  void ForEachTenant(Visit&& visit);
  void BeginContract(uint32_t companyId);
  bool ClaimLevel(uint32_t companyId);               // false when none waits
  bool SetWorkState(RoomData& room, bool isOnDuty);  // false when it is so already
  void CheckManagerRoomOnWork(RoomData& room);

  std::vector<uint32_t> contractsFull;  // already told
};

}  // namespace Nuvor::Game
