#include <algorithm>

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "engine/app/Driver.h"
#include "mall/MallModel.h"
#include "mall/MallNpcEventManager.h"
#include "mall/StoreManager.h"

namespace Nuvor::Game {
namespace {

using Engine::Driver;

void Open(std::string_view arguments) {
  const uint32_t store = Driver::TakeNumber(arguments), level = Driver::TakeNumber(arguments);
  The<MallModel>().AddStore(store);
  The<MallModel>().OpenStore(store);
  while (The<MallModel>().GetStoreData(store)->Lvl < level) The<MallModel>().NotifyStoreLvlUp(store);
  StoreManager::RefreshEntityUI();
}

void Learn(std::string_view arguments) {
  const uint32_t dish = Driver::TakeNumber(arguments);
  The<MallModel>().UnLockMenuByStore(MallModel::GetStoreIdByMenu(dish), dish);
}

void Hire(std::string_view arguments) { The<MallModel>().AddWorker(Driver::TakeNumber(arguments)); }

void Earn(std::string_view arguments) {
  const uint32_t store = Driver::TakeNumber(arguments);
  The<MallModel>().AddOrderIncome(store, Driver::TakeNumber(arguments), UINT32_MAX);
  StoreManager::RefreshEntityUI();
}

StoreEntity& TakeStore(std::string_view& arguments) {
  const uint32_t id = Driver::TakeNumber(arguments);
  Driver::PassUntil([&] { return StoreManager::GetStoreEntity(id).Alive(); }, 20, "the store to stand");
  return *StoreManager::GetStoreEntity(id);
}

// Whoever is asked may not be hungry.
void Order(std::string_view arguments) {
  StoreEntity& store = TakeStore(arguments);
  MallOrders& orders = The<MallModel>().orders;
  for (int i = 0; i < 100; ++i) {
    const auto waits = std::ranges::find_if(orders.ListOrders, [&](const MallOrder& order) {
      return order.storeId == store.StoreId && order.orderState == OrderState::New;
    });
    if (waits == orders.ListOrders.end()) {
      store.orders.NotifyStoreOrder(true);
    } else if (orders.ReciveOrder(waits->orderUId)) {
      return;
    }
  }
  throw Engine::StepFailed("nobody orders anything");
}

void ExpectOrders(std::string_view wanted) {
  const auto states = [] {
    std::string text;
    for (const MallOrder& order : The<MallModel>().orders.ListOrders)
      text += std::to_string(static_cast<int>(order.orderState));
    return text;
  };
  if (states() != wanted) throw Engine::StepFailed("the orders are " + states());
}

void Call(std::string_view guest) {
  if (guest == "helper") return MallNpcEventManager::NotifyPositiveNpc();
  if (guest != "frog") return MallNpcEventManager::NotifyNegativeNpc(TakeStore(guest).StoreId);
  The<MallData>().SetOpenWaEvent(true);
  The<MallData>().SetWaColdTime(1);
}

}  // namespace

class MallSteps {
 public:
  static void Add() {
    Driver::Add({"store", "STORE LEVEL", "a store is open, by its tStoretype id", Open});
    Driver::Add({"dish", "DISH", "its store cooks a dish, by its tMenu id", Learn});
    Driver::Add({"worker", "WORKER", "somebody works for the stores, by the tShopworker id", Hire});
    Driver::Add({"order", "STORE", "somebody orders there, and the player takes it", Order});
    Driver::Add({"orders", "STATES", "the states of all orders so far, like 3210", ExpectOrders});
    Driver::Add(
        {"guest", "helper|frog|STORE", "a visitor comes to the mall, or a troublemaker to a store", Call});
    Driver::Add({"income", "STORE CASH", "so much more waits in a store", Earn});
  }
};

template void Features::AddStepsOf<MallSteps>();

}  // namespace Nuvor::Game
