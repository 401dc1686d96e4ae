/*
 * Hires helpers and keeps the totals of what they add. The save holds only their ids; totals and
 * incomes are derived from these and the table, at registration and after each new hire, and the
 * getters just read them.
 */
#include "shop/ShopEmployeeModel.h"

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/CompanyEvents.h"
#include "core/save/KeepTable.h"
#include "core/tables/SharedTables.h"
#include "core/tables/ShopTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/log/ULogger.h"
#include "shop/ShopEmployeeData.h"

namespace Nuvor::Game {

using EnumDefine::ValueProperty;

bool ShopEmployeeModel::IsHired(uint32_t id) const {
  return player.PlayerData->ShopEmployeeData->employees.Contains(id);
}

bool ShopEmployeeModel::GetNewShopEmployee(uint32_t id) {
  if (IsHired(id)) {
    FirmWare::ULogger::Log(0, "已拥有该雇员，转换成其等价钻石");
    const auto* const item = Table<Tables::tItem>::FindItemByID(id);
    // The hired set stays as it is here, and an id without an item row is worth 0 diamonds.
    BagController::AddItem(EAddWay::Shop, BagController::id_SOURCE_DIAMOND, item ? item->diamondValue : 0);
    return false;
  }
  player.PlayerData->ShopEmployeeData->AddEmployees(id);
  // Done before the event, so that listeners already read the new totals.
  ReCaculateShopEmployeeProperty();
  Framework::EventEmitter::Emit(NewShopEmployeeEvent{.id = id});
  return true;
}

float ShopEmployeeModel::ShopEmployeePropertys(ValueProperty kind) const {
  return sums.at(static_cast<size_t>(kind));
}

void ShopEmployeeModel::ReCaculateShopEmployeeProperty() {
  // Emptied first, or every run would count the earlier helpers again.
  sums = {};
  incomes.Clear();
  for (const uint32_t id : player.PlayerData->ShopEmployeeData->employees) {
    const auto* const row = Table<Tables::tShopEmployee>::FindItemByID(id);
    // An id without a table row adds nothing but stays in the save.
    if (!row) continue;
    sums.at(static_cast<size_t>(row->propertyType)) += row->propertyNum;
    // Two helpers with 0.1 and 0.2 give a total of 0.3 and two entries here.
    if (row->propertyType == ValueProperty::MoneyEnhance) incomes.Set(id, row->propertyNum);
  }
}

template std::unique_ptr<Model> Features::NewModel<ShopEmployeeModel>(GamePlayer&);
template SavedTable SavedTable::Of<ShopEmployeeData>(int);

}  // namespace Nuvor::Game
