#pragma once

#include <cstdint>

#include "mall/MallData.h"

namespace Nuvor::Game {

// The dishes that the player knows, and those that his stores cook. They go by tMenu id.
class Dishes {
 public:
  MenuData* GetMenuData(uint32_t menuId) const;
  void UnLockMenu(uint32_t menuId);
  // The store cooks it from now on.
  void SetMenuHad(uint32_t storeId, uint32_t menuId);
  void UnLockMenuByStore(uint32_t storeId, uint32_t menuId);  // both
  void SetMenuNewState(uint32_t menuId, bool state);
  bool MenuIsUnLocked(uint32_t menuId) const;  // a store cooks it
  int32_t MenuUnLockedCount() const;
  int32_t MenuHadCount() const;
  bool HasAllMenus() const;  // stores cook all that there are
  // Its store has the level for it.
  bool CanGetMenuByCompose(uint32_t menuId) const;
  static uint32_t GetMenuStyleName(int32_t menuType);  // text id; 0 for an unknown style
  static uint32_t GetStoreIdByMenu(uint32_t menuId);   // 0 for none

 protected:
  void InitDishes();

 private:
  int32_t hadMenuCount = 0;  // that stores cook; from the first one on, orders come
};

}  // namespace Nuvor::Game
