/*
 * Keeps the player's dishes in MallData and answers questions about them. A dish has two separate
 * marks: UnLockMenu sets State, time and IsNew, while SetMenuHad sets IsHad and adds the dish to a
 * store. UnLockMenuByStore does both. InitDishes has to run first, since the other methods look
 * entries up and pass over a dish that has none.
 */
#include "mall/Dishes.h"

#include <algorithm>
#include <utility>

#include "core/GamePlayer.h"
#include "core/tables/Table.h"
#include "engine/base/Contains.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "mall/MallModel.h"
#include "mall/stores/StoreManager.h"

namespace Nuvor::Game {

using Engine::Contains;
using Tables::tMenu, Tables::tStoretype;

void Dishes::InitDishes() {
  // Gives each dish of the table an entry; one that is already there keeps its marks.
  for (const tMenu& row : Table<tMenu>::TableValues()) The<MallData>().DicMenu[row.id].Id = row.id;
  // Counted after the entries are in place, so that SetMenuHad can tell the player's first dish.
  hadMenuCount = MenuHadCount();
}

MenuData* Dishes::GetMenuData(uint32_t menuId) const { return The<MallData>().DicMenu.Find(menuId); }

void Dishes::UnLockMenu(uint32_t menuId) {
  MenuData* const dish = GetMenuData(menuId);
  if (!dish) return;
  dish->GetTime = Framework::DateTimeExtensions::NowSeconds();
  dish->State = MenuData::unlocked;
  dish->IsNew = true;
  The<MallData>().SaveData();
}

void Dishes::SetMenuHad(uint32_t storeId, uint32_t menuId) {
  MenuData* const dish = GetMenuData(menuId);
  if (!dish) return;
  // Without the store the dish isn't marked as had, but the steps below still run.
  if (StoreData* const store = The<MallModel>().GetStoreData(storeId)) {
    // A dish given twice stands in the store's list once.
    if (!Contains(store->ListMenu, menuId)) store->ListMenu.push_back(menuId);
    dish->IsHad = true;
    // Only the step from 0 to 1 tells the store manager.
    if (hadMenuCount++ == 0) StoreManager::NotifyStoreOrderByGuide();
  }
  MallData& data = The<MallData>();
  const tMenu* const row = dish->Config();
  // The two types may differ in sign, so cmp_equal compares their values without converting one to
  // the other.
  if (data.WaStayTime != 0 && row && std::cmp_equal(row->menuStyle, data.WaMenuType))
    data.AddWaMenuIdRecord(menuId);
  data.SaveData();
}

void Dishes::UnLockMenuByStore(uint32_t storeId, uint32_t menuId) {
  SetMenuHad(storeId, menuId);
  UnLockMenu(menuId);
}

void Dishes::SetMenuNewState(uint32_t menuId, bool state) {
  MenuData* const dish = GetMenuData(menuId);
  if (!dish) return;
  dish->IsNew = state;
  The<MallData>().SaveData();
}

bool Dishes::MenuIsUnLocked(uint32_t menuId) const {
  const MenuData* const dish = GetMenuData(menuId);
  // Asks IsHad and not State, so a dish that only went through UnLockMenu gives false here, though
  // MenuUnLockedCount counts it.
  return dish && dish->IsHad;
}

int32_t Dishes::MenuUnLockedCount() const {
  return static_cast<int32_t>(std::ranges::count_if(
      The<MallData>().DicMenu, [](const auto& entry) { return entry.second.State != 0; }));
}

int32_t Dishes::MenuHadCount() const {
  return static_cast<int32_t>(
      std::ranges::count_if(The<MallData>().DicMenu, [](const auto& entry) { return entry.second.IsHad; }));
}

bool Dishes::HasAllMenus() const {
  // An empty table would otherwise count as complete, since 0 >= 0.
  return std::cmp_greater_equal(MenuHadCount(), Table<tMenu>::Count()) && Table<tMenu>::Count() > 0;
}

bool Dishes::CanGetMenuByCompose(uint32_t menuId) const {
  const MenuData* const dish = GetMenuData(menuId);
  const tMenu* const row = dish ? dish->Config() : nullptr;
  // unlockLevel holds a store's id and the level it needs: {3, 5} asks for store 3 at level 5. A
  // store the player lacks counts as level 0.
  if (!row || row->unlockLevel.size() < 2) return false;
  const StoreData* const store = The<MallModel>().GetStoreData(static_cast<uint32_t>(row->unlockLevel[0]));
  return std::cmp_greater_equal(store ? store->Lvl : 0, row->unlockLevel[1]);
}

uint32_t Dishes::GetMenuStyleName(int32_t menuType) {
  const auto rows = Table<tMenu>::TableValues();
  // The first dish of the style speaks for all of them; 0 means there is none.
  const auto dish = std::ranges::find(rows, menuType, &tMenu::menuStyle);
  return dish == rows.end() ? 0 : dish->menuStylename;
}

uint32_t Dishes::GetStoreIdByMenu(uint32_t menuId) {
  const auto rows = Table<tStoretype>::TableValues();
  // Searches the table and not the player's stores, so it also finds a store that isn't open yet.
  // If several list the dish, the first one counts.
  const auto store =
      std::ranges::find_if(rows, [&](const tStoretype& row) { return Contains(row.Menu, menuId); });
  return store == rows.end() ? 0 : store->id;
}

}  // namespace Nuvor::Game
