/*
 * Turns a granted reward into the line that shows it. Of finds the item, LineOf fills the line by
 * the item's type, and the item's own name is put on it last.
 */
#include "core/wallet/RewardLine.h"

#include "core/DisaplyString.h"
#include "core/tables/MallTables.h"
#include "core/tables/PetTables.h"
#include "core/tables/SharedTables.h"
#include "core/tables/ShopTables.h"
#include "core/tables/Table.h"
#include "core/wallet/KnownItems.h"
#include "foundation/log/ULogger.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {
namespace {

using EnumDefine::ItemType, Framework::LanguageUtility;

// The member pointer picks the column with the text, so one function serves tables that call it
// differently. An unknown row gives an empty text.
template <class Row, class TextId>
std::string NameOf(uint32_t id, TextId Row::*name) {
  const Row* const row = Table<Row>::FindItemByID(id);
  return row ? LanguageUtility::ToWords(row->*name) : "";
}

// An employee is shown by what they improve: the property's name stands where other lines have an
// icon, and its formatted value where they have a count.
RewardLine BonusOf(uint32_t employee) {
  const auto* const row = Table<Tables::tShopEmployee>::FindItemByID(employee);
  if (!row) return {};
  return {std::string(Engine::NameOf(row->propertyType)),
          DisaplyString::ToDisaplyString(row->propertyNum, row->propertyType)};
}

RewardLine LineOf(const Tables::tItem& item, const RewardItem& reward) {
  const std::string count = LanguageUtility::Number(reward.count);
  // For employees, pets and workers the item's id is also the id of the row in their own table.
  switch (item.itemType) {
    case ItemType::Currency:
    case ItemType::CompanyExp:
      return {item.icon, count};
    case ItemType::Prop:
      // These two props go without an icon but keep their count.
      return {item.id == KnownItems::adFreePass || item.id == KnownItems::growthFund ? "" : item.icon, count};
    case ItemType::ShopEmployee:
      return BonusOf(item.id);
    case ItemType::Pet:
      return {"", NameOf(item.id, &Tables::tPets::name)};
    case ItemType::MonthCard:
      return {"", count};
    case ItemType::StoreWorker:
      return {"", NameOf(item.id, &Tables::tShopworker::Name)};
  }
  // Reached by types that no case handles. The line stays empty here, though Of may still name it.
  FirmWare::ULogger::Log(2, "该资源类型还没添加支持{0}", item.itemType);
  return {};
}

}  // namespace

RewardLine RewardLine::Of(const RewardItem& reward) {
  const auto* const item = Table<Tables::tItem>::FindItemByID(reward.id);
  if (!item) return {};
  RewardLine line = LineOf(*item, reward);
  // A name of 0 means that the item has no text to look up.
  if (item->name != 0) line.name = LanguageUtility::ToWords(item->name);
  return line;
}

}  // namespace Nuvor::Game
