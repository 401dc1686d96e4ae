#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/Model.h"
#include "mall/Dishes.h"
#include "mall/MallData.h"
#include "mall/StoreIncome.h"
#include "mall/StorePets.h"
#include "mall/StoreWorkers.h"
#include "mall/orders/MallOrders.h"
#include "mall/orders/OrderServices.h"

namespace Nuvor::Game {

// The stores on the ground floor: which there are, what they cook and earn, who works and lives there.
// Whoever calls has taken the money. Stores go by tStoretype id; unknown ones are passed over. Whatever is
// kept is saved at once.
class MallModel : public Model,
                  public StoreIncome,
                  public Dishes,
                  public StoreWorkers,
                  public StorePets,
                  public OrderServices {
 public:
  using Model::Model;
  void RegisterProcessors() override;

  MallOrders orders{*this};

  // Null before the building has had it.
  StoreData* GetStoreData(uint32_t storeId) const;
  // At each start of the building's scene, for those that stand there: they get what the tables have added.
  void AddStore(uint32_t storeId);
  void ChangeStoreState(uint32_t storeId, StoreState state, int64_t time);
  // With its first worker, its first dishes and its first level.
  void OpenStore(uint32_t storeId);
  bool NotifyStoreLvlUp(uint32_t storeId);
  // It waits for the player, also when the game ends meanwhile.
  void CutRibbon(uint32_t storeId);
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

 private:
  void OnSceneRelease(struct SceneReleaseEvent&);
  void SetUp(StoreData& store);

  int64_t guideOrderDay = 1;  // on the day of the first order stores never close
};

}  // namespace Nuvor::Game
