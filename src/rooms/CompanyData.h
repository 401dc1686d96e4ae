#pragma once

#include <memory>
#include <vector>

#include "core/save/DataTableBase.h"
#include "core/tables/CompanyTables.h"
#include "engine/base/OrderedMap.h"

namespace Nuvor::Game {

// Somebody who works for a tenant, at a desk of their own.
struct EmployeeData {
  uint32_t Category = 0, FurIndex = 0;             // of the desk
  uint32_t PrefabId = 0;                           // tEmployeePrefab id; 0 until first seen
  uint32_t NameId = 0;                             // tEmployeeName id
  float mood = 0;                                  // 0: not known yet
  Engine::OrderedMap<int32_t, float> trigger;      // wish for each kind of facility
  int64_t MeetingDay = 0;                          // in the game's calendar
  int32_t MeetingNum = 0, MeetingMax = 0;          // on that day
  Engine::OrderedMap<uint32_t, int64_t> dialogCD;  // tEmployeeBubble id to when it may come again

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(
        Field{"Category", 1, &EmployeeData::Category}, Field{"FurIndex", 2, &EmployeeData::FurIndex},
        Field{"PrefabId", 3, &EmployeeData::PrefabId}, Field{"NameId", 4, &EmployeeData::NameId},
        Field{"mood", 5, &EmployeeData::mood}, Field{"trigger", 6, &EmployeeData::trigger},
        Field{"MeetingDay", 7, &EmployeeData::MeetingDay}, Field{"MeetingNum", 8, &EmployeeData::MeetingNum},
        Field{"MeetingMax", 9, &EmployeeData::MeetingMax}, Field{"dialogCD", 10, &EmployeeData::dialogCD});
  }
};

// A company. Level and experience stay when it leaves.
struct EnterpriseData {
  uint32_t Id = 0;  // tCompany id
  int32_t Lvl = 0;
  bool IsSatisfy = false;             // its room has what it wants
  int32_t Exp = 0;                    // over all levels
  std::vector<int32_t> ListAwardLvl;  // levels earned but not claimed yet, a 1 for each
  int64_t ContractTime = 0;           // when the contract ends, seconds since 1970
  std::vector<std::shared_ptr<EmployeeData>> ListComployee;

  // None when the tables don't know the company any more.
  const Tables::tCompany* Config() const;
  bool IsMaxLvl() const;
  bool IsLearning() const;    // it has levels left to reach, beside those that wait to be claimed
  int32_t ExpToNext() const;  // that it lacks for the first of them; 0 when it has none left
  // For 30 s at a level, without furniture. Levels beyond the table's pay like the nearest one; 0 like 1.
  int32_t BaseRent(int32_t lvl) const;
  // The next one that pays more than the present one; 0 when none does.
  int32_t NextRentLevel() const;

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"Id", 1, &EnterpriseData::Id}, Field{"Lvl", 2, &EnterpriseData::Lvl},
                             Field{"IsSatisfy", 3, &EnterpriseData::IsSatisfy},
                             Field{"Exp", 4, &EnterpriseData::Exp},
                             Field{"ListAwardLvl", 5, &EnterpriseData::ListAwardLvl},
                             Field{"ContractTime", 6, &EnterpriseData::ContractTime},
                             Field{"ListComployee", 7, &EnterpriseData::ListComployee});
  }
};

struct CompanyData : SaveTable<CompanyData> {
  static constexpr std::string_view name = "CompanyData";

  Engine::OrderedMap<uint32_t, EnterpriseData> DicCompanyData;  // all that were ever looked at
  std::vector<uint32_t> ListUnLockCompany;                      // in the album
  int32_t CompanyCount = 0;                                     // contracts ever signed
  std::vector<int32_t> ListCompanyRefresh;                      // candidates to choose from now

  void LimitTimes(TimeLimit& limit) override;

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"DicCompanyData", 1, &CompanyData::DicCompanyData},
                             Field{"ListUnLockCompany", 2, &CompanyData::ListUnLockCompany},
                             Field{"CompanyCount", 3, &CompanyData::CompanyCount},
                             Field{"ListCompanyRefresh", 4, &CompanyData::ListCompanyRefresh});
  }
};

}  // namespace Nuvor::Game
