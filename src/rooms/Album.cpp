/*
 * Lists companies, helpers and cooks from their tables, mostly with those the player has in front,
 * and counts how many he has. The overloads of IsThere ask the model that fits the type of a row,
 * and the templates for sorting and counting build on them. The lists hold pointers to rows, not
 * copies.
 */
#include "rooms/Album.h"

#include <algorithm>
#include <utility>

#include "core/GamePlayer.h"
#include "core/tables/Table.h"
#include "mall/MallModel.h"
#include "rooms/CompanyModel.h"
#include "shop/ShopEmployeeModel.h"

namespace Nuvor::Game {
namespace {

using Tables::tCompany, Tables::tShopEmployee, Tables::tShopworker;

bool IsThere(const tCompany& company) { return The<CompanyModel>().IsCompanyUnlock(company.id); }
bool IsThere(const tShopEmployee& helper) { return The<ShopEmployeeModel>().IsHired(helper.id); }
bool IsThere(const tShopworker& cook) { return The<MallModel>().BoughtWorkerBefor(cook.id); }

// Equal ones stay in the order of the table.
template <class Row, class Key>
std::vector<const Row*> Sorted(Key&& key) {
  std::vector<const Row*> rows;
  for (const Row& row : Table<Row>::TableValues()) rows.push_back(&row);
  // The key is asked anew at each comparison, so its answer must not change during the sort.
  std::ranges::stable_sort(rows, {}, [&](const Row* row) { return key(*row); });
  return rows;
}

template <class Row>
int32_t CountThere(const std::vector<const Row*>& rows) {
  return static_cast<int32_t>(std::ranges::count_if(rows, [](const Row* row) { return IsThere(*row); }));
}

}  // namespace

// Before the first tenant there is nobody to put first.
std::vector<const tCompany*> Album::Companies(Order order) {
  // By quality alone, whether they are there or not.
  if (order == Order::Grade)
    return Sorted<tCompany>([](const tCompany& company) { return company.company_quality; });
  // The same key for all leaves the order of the table.
  auto companies = Sorted<tCompany>([](const tCompany&) { return 0; });
  if (Count(companies) == 0) return companies;
  // False sorts before true, so those that are there lead, each part by rising quality: (false, 3)
  // comes before (true, 1).
  return Sorted<tCompany>(
      [](const tCompany& company) { return std::pair(!IsThere(company), company.company_quality); });
}

std::vector<const tShopEmployee*> Album::Helpers() {
  return Sorted<tShopEmployee>([](const tShopEmployee& helper) {
    const bool isThere = IsThere(helper);
    // Those not there all get 0 and so keep the order of the table; the others go by propertyType.
    return std::pair(!isThere, isThere ? static_cast<int32_t>(helper.propertyType) : 0);
  });
}

std::vector<const tShopworker*> Album::Cooks() {
  auto cooks =
      Sorted<tShopworker>([](const tShopworker& cook) { return std::pair(!IsThere(cook), cook.order); });
  // Removing keeps the order of the rest.
  std::erase_if(cooks, [](const tShopworker* cook) { return cook->book == 0; });
  return cooks;
}

int32_t Album::Count(const std::vector<const tCompany*>& companies) { return CountThere(companies); }
int32_t Album::Count(const std::vector<const tShopEmployee*>& helpers) { return CountThere(helpers); }
int32_t Album::Count(const std::vector<const tShopworker*>& cooks) {
  // Stricter than the list above, which drops just 0: a cook counts with `book` at 1.
  return static_cast<int32_t>(std::ranges::count_if(
      cooks, [](const tShopworker* cook) { return cook->book == 1 && IsThere(*cook); }));
}

}  // namespace Nuvor::Game
