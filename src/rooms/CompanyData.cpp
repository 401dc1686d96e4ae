/*
 * Works out what a company's level, experience and rent amount to, by looking up its table row
 * through Config() and combining it with the saved fields. Levels that wait to be claimed count
 * for learning, but neither for the rent nor for the top level. LimitTimes walks through the
 * contract ends and dialog times and hands each to the limit, together with the duration that the
 * tables give for it.
 */
#include "rooms/CompanyData.h"

#include <algorithm>

#include "core/save/KeepTable.h"
#include "core/save/TimeLimit.h"
#include "core/tables/Table.h"

namespace Nuvor::Game {

const Tables::tCompany* EnterpriseData::Config() const { return Table<Tables::tCompany>::FindItemByID(Id); }

bool EnterpriseData::IsMaxLvl() const { return !Config() || Lvl >= std::ssize(Config()->expMax); }

bool EnterpriseData::IsLearning() const {
  return Config() && static_cast<size_t>(Lvl) + ListAwardLvl.size() < Config()->expMax.size();
}

// With expMax {100, 300, 600}, Lvl 1, one level waiting and Exp 320, the index is 2 and 280 are
// missing.
int32_t EnterpriseData::ExpToNext() const {
  if (!IsLearning()) return 0;
  return std::max(Config()->expMax[static_cast<size_t>(Lvl) + ListAwardLvl.size()] - Exp, 0);
}

int32_t EnterpriseData::BaseRent(int32_t lvl) const {
  const Tables::tCompany* const company = Config();
  if (!company || company->base_rent.empty()) return 0;
  // Level 1 is the first entry; level 3 of a list of two clamps to index 1.
  const int32_t last = static_cast<int32_t>(company->base_rent.size()) - 1;
  return company->base_rent[static_cast<size_t>(std::clamp(lvl - 1, 0, last))];
}

int32_t EnterpriseData::NextRentLevel() const {
  const auto top = static_cast<int32_t>(Config() ? std::ssize(Config()->expMax) : 0);
  for (int32_t level = Lvl + 1; level <= top; ++level) {
    if (BaseRent(level) > BaseRent(Lvl)) return level;
  }
  return 0;
}

void CompanyData::LimitTimes(TimeLimit& limit) {
  for (auto& [id, company] : DicCompanyData) {
    limit.Future(company.ContractTime,
                 [&company = company] { return company.Config() ? int64_t{company.Config()->stayTime} : 0; });
    for (const auto& employee : company.ListComployee) {
      for (auto& [topic, silentUntil] : employee->dialogCD) {
        limit.Future(silentUntil, [topic = topic] {
          const auto* const bubble = Table<Tables::tEmployeeBubble>::FindItemByID(topic);
          return bubble ? int64_t{bubble->dialog_cooltime} : 0;
        });
      }
    }
  }
}

template SavedTable SavedTable::Of<CompanyData>(int);

}  // namespace Nuvor::Game
