#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "engine/app/Driver.h"
#include "mall/MallModel.h"

namespace Nuvor::Game {
namespace {

using Engine::Driver;

void Open(std::string_view arguments) {
  const uint32_t store = Driver::TakeNumber(arguments), level = Driver::TakeNumber(arguments);
  The<MallModel>().AddStore(store);
  The<MallModel>().OpenStore(store);
  while (The<MallModel>().GetStoreData(store)->Lvl < level) The<MallModel>().NotifyStoreLvlUp(store);
}

void Learn(std::string_view arguments) {
  const uint32_t dish = Driver::TakeNumber(arguments);
  The<MallModel>().UnLockMenuByStore(MallModel::GetStoreIdByMenu(dish), dish);
}

void Hire(std::string_view arguments) { The<MallModel>().AddWorker(Driver::TakeNumber(arguments)); }

void Earn(std::string_view arguments) {
  const uint32_t store = Driver::TakeNumber(arguments);
  The<MallModel>().AddOrderIncome(store, Driver::TakeNumber(arguments), UINT32_MAX);
}

}  // namespace

class MallSteps {
 public:
  static void Add() {
    Driver::Add({"store", "STORE LEVEL", "a store is open, by its tStoretype id", Open});
    Driver::Add({"dish", "DISH", "its store cooks a dish, by its tMenu id", Learn});
    Driver::Add({"worker", "WORKER", "somebody works for the stores, by the tShopworker id", Hire});
    Driver::Add({"income", "STORE CASH", "so much more waits in a store", Earn});
  }
};

template void Features::AddStepsOf<MallSteps>();

}  // namespace Nuvor::Game
