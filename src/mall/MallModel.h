#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "core/EnumDefine.h"
#include "core/Model.h"
#include "mall/MallData.h"
#include "mall/orders/MallOrders.h"

namespace Nuvor::Game {

// The stores on the ground floor: what they cook, who works and lives there, what they earn. Whoever calls
// has taken the money. Stores go by tStoretype id, dishes by tMenu id, workers by tShopworker id; unknown
// ones are passed over. Whatever is kept is saved at once.
class MallModel : public Model {
 public:
  explicit MallModel(GamePlayer& player);
  void RegisterProcessors() override;

  // --- Stores

  // Null before the building has had it.
  StoreData* GetStoreData(uint32_t storeId) const;
  // At each start of the building's scene, for those that stand there: they get what the tables have added.
  void AddStore(uint32_t storeId);
  void ChangeStoreState(uint32_t storeId, StoreState state, int64_t time);
  // With its first worker, its first dishes and its first level.
  void OpenStore(uint32_t storeId);
  bool NotifyStoreLvlUp(uint32_t storeId);
  int32_t StoreCount() const;  // ever opened
  bool HasStoreBuilt() const;
  // Whether the hours of all stores have begun, by the game's own clock. On the first day they never end.
  bool CheckStoreWorkState() const;
  void SetGuideOrderFinish();  // the very first order is done
  // What stores are worth to the player.
  uint32_t GetMallNetWorth() const;
  static std::string GetStoreName(uint32_t storeId);  // in the player's language; empty for none
  // First levels of the special ingredients that open stores need.
  std::vector<uint32_t> GetSPingredientByStore() const;
  // Whether a special ingredient is of use: one of these leads to it, or it fits all stores.
  bool IsWanted(uint32_t ingredient) const;

  // --- Money that waits in a store

  // Factor of all prices. Renewed when workers, pets or the level change, and by who feeds a pet there.
  float GetStoreIncomeBuf(uint32_t storeId) const;
  void RefreshStoreIncomeBuf(uint32_t storeId);
  void AddOrderIncome(uint32_t storeId, uint32_t incomeVal, uint32_t maxVal);
  void TakeOrderTotalIncome(uint32_t storeId);

  // --- Dishes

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

  // --- Workers. Their posts count from 0.

  void AddWorker(uint32_t workerId);
  bool BoughtWorkerBefor(uint32_t workerId) const;
  StoreWorkerData* GetStoreWorkerData(uint32_t workerId) const;
  void SettleWorker(uint32_t storeId, uint32_t workerId, uint32_t posId);
  void RemoveSettleWorker(uint32_t storeId, uint32_t workerId, uint32_t posId);
  int32_t GetStoreWorkerNum(uint32_t storeId) const;
  // Opens the posts for which the player has the stars.
  void UnLockDutyPos(uint32_t storeId);
  int32_t HasEmptyDutyPos(uint32_t storeId) const;  // -1: none
  // Percent by which the store cooks faster.
  float HasProductBufByStoreWorker(uint32_t storeId) const;
  // "Store income +15%"; empty for those who only cook.
  static std::string GetWorkerBufDisplayString(const Tables::tShopworker& worker);

  // --- Pets. Their places count from 0.

  // One that the player has got moves into the first free place.
  void BuyPet(uint32_t petId);
  void SettlePet(uint32_t storeId, uint32_t posId, uint32_t petId);
  void RemoveSettlePet(uint32_t storeId, uint32_t posId, uint32_t petId);
  std::optional<uint32_t> HasEmptyPetPosInStore(uint32_t storeId) const;  // of an open store
  // What all who live there add to it, in percent.
  int32_t PetBonus(uint32_t storeId, EnumDefine::ValueProperty kind) const;

  MallOrders orders{*this};

  // --- Services for a time

  // Orders are taken by themselves for so many seconds more.
  void SetAutoReciveByShop(int64_t sec);
  // The same for a while for free, and cooks who are faster for a while. Nothing happens while either is on;
  // orders need a rest afterwards, too.
  void RequestAutoRecive();
  void RequestProductFast();
  int64_t GetAutoReciveTimer() const;  // when that ends; 0: it isn't on
  bool IsAutoRecive() const;
  bool IsProductFast() const;
  // Every second: ends them.
  void UpdateAutoReciveTime();

 private:
  MallData& Data() const;
  void OnSceneRelease(struct SceneReleaseEvent&);
  void InitMenus();
  void SetUp(StoreData& store);
  void TellWorkers(uint32_t storeId);
  void TellPets(uint32_t storeId);

  int32_t hadMenuCount = 0;   // dishes that stores cook; from the first one on, orders come
  int64_t guideOrderDay = 1;  // on the day of the first order stores never close
  Engine::OrderedMap<uint32_t, float> incomeBuf;
};

}  // namespace Nuvor::Game
