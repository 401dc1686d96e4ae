/*
 * Chooses which companies offer to move in and when that choice is replaced. The chosen ids are
 * kept by CompanyModel, and Get draws only when none of them is still without a room. Draw
 * collects the interested companies, shuffles them, puts an introduced one in front, cuts the list
 * to five and may then swap the last for one that the album lacks. Refreshing only clears the ids,
 * so the next Get does the drawing.
 */
#include "rooms/CompanyCandidates.h"

#include <algorithm>

#include "building/FloorData.h"
#include "core/GamePlayer.h"
#include "core/save/BaseData.h"
#include "core/tables/CityTables.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"
#include "engine/base/Random.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "phone/ChatEventManager.h"
#include "rooms/CompanyModel.h"
#include "rooms/RoomInfoModel.h"

namespace Nuvor::Game {
namespace {

using Tables::tCompany;

// Somebody spoke of it to the boss, and it has never lived here. It comes to any house.
bool IsIntroduced(const tCompany& company) {
  // With lockstate 0 a company needs no introduction, so it doesn't count as introduced. No level,
  // experience or contract time is the sign that it has never been a tenant.
  if (company.lockstate == 0 || !The<CompanyModel>().IsCompanyUnlock(company.id)) return false;
  const EnterpriseData& known = The<CompanyModel>().GetCompanyData(company.id);
  return known.Lvl == 0 && known.Exp == 0 && known.ContractTime == 0;
}

// Those that come to a house like this one.
std::vector<int32_t> Interested() {
  std::vector<int32_t> ids;
  const auto* const building = Table<Tables::tProperty>::FindItemByID(The<FloorData>().BuildingId);
  // Without a lowest and a highest grade nobody is interested, not even an introduced company.
  if (!building || building->company_qualities.size() < 2) return ids;
  const int32_t lowest = building->company_qualities[0], highest = building->company_qualities[1];
  for (const tCompany& company : Table<tCompany>::TableValues()) {
    const bool fits = company.company_quality >= lowest && company.company_quality <= highest;
    const bool isKnown = company.lockstate == 0 || The<CompanyModel>().IsCompanyUnlock(company.id);
    // With a range of 2 to 4, a known company of grade 3 comes and one of grade 5 doesn't, unless
    // it was introduced.
    if ((fits && isKnown) || IsIntroduced(company)) ids.push_back(static_cast<int32_t>(company.id));
  }
  return ids;
}

bool IsInLastHouse() {
  const auto& houses = Table<Tables::tRoomList>::TableValues();
  return !houses.empty() && houses.back().id == The<FloorData>().BuildingId;
}

// It will speak of somebody whom the album lacks once it has its top level.
bool WillIntroduceSomebody(const tCompany& company) {
  return !The<CompanyModel>().GetCompanyData(company.id).IsMaxLvl() &&
         ChatEventManager::IsAwaited(ChatEventManager::TopLevelReached, company.id);
}

// Small companies don't come to the last house, and nobody moves back to where they are. So now and then one
// that the album lacks makes an exception, or one who leads to it.
void InviteUnknown(std::vector<int32_t>& ids) {
  constexpr int32_t listsForOne = 3;
  // Below gives 0, 1 or 2, so about one list in three goes on. The emptiness check also matters
  // for the next step: ids exist only if the building's row and its grade range were found.
  if (ids.empty() || !IsInLastHouse() || Engine::Random::Play().Below(0, listsForOne) != 0) return;
  const int32_t lowest =
      Table<Tables::tProperty>::FindItemByID(The<FloorData>().BuildingId)->company_qualities[0];
  std::vector<int32_t> unknown;
  for (const tCompany& company : Table<tCompany>::TableValues()) {
    if (company.company_quality >= lowest || !The<CompanyModel>().GetRoomNameByCompanyId(company.id).empty())
      continue;
    const bool isUnknown = company.lockstate == 0 && !The<CompanyModel>().IsCompanyUnlock(company.id);
    if (isUnknown || WillIntroduceSomebody(company)) unknown.push_back(static_cast<int32_t>(company.id));
  }
  // Takes the last place, so in a list of two or more the company that PutNewestFirst moved to the
  // front stays.
  if (!unknown.empty()) ids.back() = Engine::Random::Play().AnyOf(unknown);
}

void PutNewestFirst(std::vector<int32_t>& ids) {
  const std::vector<uint32_t>& known = The<CompanyData>().ListUnLockCompany;
  // Searches from the end of the unlocked companies, so the one added last is found first.
  const auto newest = std::find_if(known.rbegin(), known.rend(), [](uint32_t id) {
    const tCompany* const company = Table<tCompany>::FindItemByID(id);
    return company && IsIntroduced(*company);
  });
  if (newest != known.rend())
    std::iter_swap(ids.begin(), std::ranges::find(ids, static_cast<int32_t>(*newest)));
}

std::vector<int32_t> Draw() {
  std::vector<int32_t> ids = Interested();
  const auto last = static_cast<int32_t>(ids.size());
  // Swaps every place with a random one. An empty list skips the loop and asks for no random
  // number.
  for (int32_t& id : ids) std::swap(id, ids[static_cast<size_t>(Engine::Random::Play().Below(0, last))]);
  // Comes before the cut, or an introduced company could be dropped: of 12 ids only the first five
  // stay. InviteUnknown comes after it, so that its guest is among those five.
  PutNewestFirst(ids);
  ids.resize(std::min(ids.size(), CompanyCandidates::count));
  InviteUnknown(ids);
  return ids;
}

std::vector<int32_t> OfLesson(int32_t list) {
  if (list != 1 && list != 2) return {};
  return tGlobal::ListOf(list == 1 ? Setting::FirstCandidates : Setting::SecondCandidates);
}

std::vector<const tCompany*> RowsOf(const std::vector<int32_t>& ids) {
  std::vector<const tCompany*> rows;
  for (const int32_t id : ids) {
    // Ids without a row in the table are skipped and don't use up one of the five places.
    const tCompany* const row = Table<tCompany>::FindItemByID(static_cast<uint32_t>(id));
    if (row && rows.size() < CompanyCandidates::count) rows.push_back(row);
  }
  return rows;
}

}  // namespace

// One company still without a room is enough. An empty list, or one where all have moved in, gives
// false.
bool CompanyCandidates::AreDrawn() {
  const CompanyModel& companies = The<CompanyModel>();
  return std::ranges::any_of(RowsOf(companies.GetRefreshCompanyIds()), [&](const tCompany* company) {
    return companies.GetRoomNameByCompanyId(company->id).empty();
  });
}

std::vector<const tCompany*> CompanyCandidates::Get() {
  // Reading it also resets it to -1, so a lesson's list is handed over once and later looks draw
  // by chance.
  const int32_t lesson = std::exchange(RoomInfoModel::SpecialCompanys, -1);
  if (lesson != -1) The<CompanyModel>().AddRefreshCompanyIds(OfLesson(lesson));
  constexpr int patience = 9;  // in a house where nearly all of them live
  // A draw can consist of companies that already have rooms, so it is repeated up to nine times.
  // After that the list is taken as it is.
  for (int i = 0; i < patience && !AreDrawn(); ++i) The<CompanyModel>().AddRefreshCompanyIds(Draw());
  return RowsOf(The<CompanyModel>().GetRefreshCompanyIds());
}

int64_t CompanyCandidates::SecondsToFreeRefresh() {
  const int64_t left = The<BaseData>().FreeRefreshCompanysTime - Framework::DateTimeExtensions::NowSeconds();
  return std::max<int64_t>(left, 0);
}

bool CompanyCandidates::RefreshForFree() {
  if (SecondsToFreeRefresh() > 0) return false;
  // The pause counts from now, not from when the refresh fell due, so waiting longer saves up no
  // extra ones.
  The<BaseData>().SetFreeRefreshCompanysTime(Framework::DateTimeExtensions::NowSeconds() +
                                             tGlobal::NumberOf(Setting::CandidatesPause));
  Refresh();
  return true;
}

void CompanyCandidates::Refresh() { The<CompanyModel>().ClearRefreshConpanyIds(); }

}  // namespace Nuvor::Game
