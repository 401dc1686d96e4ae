/*
 * Gives the driver commands that bring the mall into a wanted state, play it for a while or check
 * it. A command takes its numbers from the front of its text, one after the other, and works on
 * the same models and managers as the game. Those that wait let the driver pass time, and what
 * doesn't come true is thrown as StepFailed. The longest, Serve, runs a Shift, which plays, keeps
 * the books and looks for orders that are stuck.
 */
#include <algorithm>
#include <map>
#include <set>

#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/MallEvents.h"
#include "engine/app/Driver.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/base/TextFormat.h"
#include "foundation/events/EventEmitter.h"
#include "mall/MallModel.h"
#include "mall/guests/MallNpcEventManager.h"
#include "mall/stores/StoreManager.h"
#include "people/PersonManager.h"
#include "people/figures/EntityDelivery.h"

namespace Nuvor::Game {
namespace {

using Engine::Driver;

void Open(std::string_view arguments) {
  // Declarations run from left to right, so the store is taken off the text before the level.
  const uint32_t store = Driver::TakeNumber(arguments), level = Driver::TakeNumber(arguments);
  // The entry must exist before it can open. OpenStore ends at level 1, so a wanted level of 3
  // takes two more rises; a store that is higher already keeps its level.
  The<MallModel>().AddStore(store);
  The<MallModel>().OpenStore(store);
  The<MallModel>().CutRibbon(store);
  while (The<MallModel>().GetStoreData(store)->Lvl < level) The<MallModel>().NotifyStoreLvlUp(store);
  StoreManager::RefreshEntityUI();
  // MallController hears this and refreshes the order totals, as after real building.
  Framework::EventEmitter::Emit(StoreBuildEndEvent());
}

void Learn(std::string_view arguments) {
  const uint32_t dish = Driver::TakeNumber(arguments);
  The<MallModel>().UnLockMenuByStore(MallModel::GetStoreIdByMenu(dish), dish);
}

void Hire(std::string_view arguments) { The<MallModel>().AddWorker(Driver::TakeNumber(arguments)); }

void Earn(std::string_view arguments) {
  // Taken in a statement of its own: two calls within one argument list could run in either order
  // and swap store and cash.
  const uint32_t store = Driver::TakeNumber(arguments);
  The<MallModel>().AddOrderIncome(store, Driver::TakeNumber(arguments), UINT32_MAX);
  StoreManager::RefreshEntityUI();
}

// The text comes by reference, so the caller goes on behind the id. An entry in the model isn't
// enough here: the figure has to stand in the scene, and the wait for it ends in a failure.
StoreEntity& TakeStore(std::string_view& arguments) {
  const uint32_t id = Driver::TakeNumber(arguments);
  Driver::PassUntil([&] { return StoreManager::GetStoreEntity(id).Alive(); }, 20, "the store to stand");
  return *StoreManager::GetStoreEntity(id);
}

// Whoever is asked may not be hungry.
void Order(std::string_view arguments) {
  StoreEntity& store = TakeStore(arguments);
  MallOrders& orders = The<MallModel>().orders;
  // A round either asks somebody to order or tries to accept the new order that waits. What one
  // round brings about, the next one finds. An order that can't be accepted is tried again, and
  // 100 rounds keep this from going on forever.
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

// One digit for each order, in the order of the list, so 3210 stands for four orders. Without
// orders the text is empty.
void ExpectOrders(std::string_view wanted) {
  const auto states = [] {
    std::string text;
    for (const MallOrder& order : The<MallModel>().orders.ListOrders)
      text += std::to_string(static_cast<int>(order.orderState));
    return text;
  };
  if (states() != wanted) throw Engine::StepFailed("the orders are " + states());
}

// The order for which somebody stands in a queue although nobody will ever cook it; 0: none.
uint32_t WaitsInVainFor(const EntityPerson& person) {
  const auto* const courier = dynamic_cast<const EntityDelivery*>(&person);
  if (!courier || !courier->HasFlag(EntityFlag::storeQueue)) return 0;
  const MallOrder* const order = The<MallModel>().orders.GetOrderInfo(courier->OrderId);
  // An order that is gone from the list is as hopeless as one whose time is over.
  return !order || order->orderState == OrderState::TimeOver ? courier->OrderId : 0;
}

// The mall under the eyes of a player who takes orders now and then, and not all, and fetches the money.
class Shift {
 public:
  void Work(double days) {
    // Measured on the run time of the engine: a day takes about 432 rounds of 5.
    constexpr double dayLength = 2160, pause = 5;
    const double end = Engine::Clock::runTime + days * dayLength;
    // Clears away what was finished or earned before the shift. The ids stay in `finished`, so old
    // orders aren't counted as income when the sums start at 0.
    NoteFinished();
    Fetch();
    income = fetched = 0;
    while (Engine::Clock::runTime < end) {
      Driver::Pass(pause);
      // Only the part of the rent that falls into this pause, as a yardstick for the orders.
      rent += The<FloorModel>().GetTotalRent() * pause / FloorModel::rentPeriod;
      Watch();
      // Finished orders are noted before the money is fetched. The other way round, money could
      // arrive before its order is in the books, and the check below would fail for an order paid
      // once.
      NoteFinished();
      Fetch();
      if (fetched > income) throw Engine::StepFailed("an order was paid twice");
      for (const MallOrder& order : The<MallModel>().orders.ListOrders) {
        if (Engine::Random::Play().Below(0, 4) == 0) The<MallModel>().orders.ReciveOrder(order.orderUId);
      }
    }
  }
  // Needs a shift that has worked, since rent is 0 until then.
  double ShareOfRent() const { return income / rent; }

 private:
  void Watch() {
    for (const auto& [id, store] : StoreManager::DicStore) {
      // The time runs by order, not by store: a store that goes from one order to the next starts
      // afresh, and only one that stays with the same order for over 300 fails.
      if (store->CurOrderId != 0) Expect(cookedSince[store->CurOrderId], "a store stands still");
    }
    for (const auto& person : PersonManager::Persons()) {
      if (const uint32_t order = WaitsInVainFor(*person))
        Expect(waitsSince[order], "a courier waits in vain");
    }
  }
  static void Expect(double& since, const std::string& what) {
    constexpr double patience = 300;
    // 0 is a new entry of the map, so the first look only starts the time.
    if (since == 0) since = Engine::Clock::runTime;
    if (Engine::Clock::runTime - since > patience) throw Engine::StepFailed(what);
  }

  void NoteFinished() {
    for (const MallOrder& order : The<MallModel>().orders.ListOrders) {
      // A finished order is seen again in later rounds; insert succeeds just the first time, so
      // its income counts once.
      if (order.orderState == OrderState::Finished && finished.insert(order.orderUId).second)
        income += The<MallModel>().orders.IncomeOf(order);
    }
  }
  void Fetch() {
    double waiting = 0;
    // Added up before the stores are emptied, or there would be nothing left to count.
    for (const auto& [id, store] : The<MallData>().DicStore) waiting += store.OrderCanTakeTotalIncome;
    for (const uint32_t id : StoreManager::DicStore.Keys()) The<MallModel>().TakeOrderTotalIncome(id);
    fetched += waiting;
  }

  std::map<uint32_t, double> cookedSince, waitsSince;  // by order
  std::set<uint32_t> finished;
  double income = 0, fetched = 0, rent = 0;
};

void Serve(std::string_view arguments) {
  Shift shift;
  shift.Work(Driver::TakeNumber(arguments));
  if (arguments.empty()) return;
  // The second number is the wanted share of the rent in percent, with a fifth of room on both
  // sides: 50 accepts 0.4 to 0.6.
  const double wanted = Driver::TakeNumber(arguments) / 100.0, share = shift.ShareOfRent();
  if (share < wanted * 0.8 || share > wanted * 1.2)
    throw Engine::StepFailed(Engine::Format("orders brought {0:0.00} of the rent", share));
}

void Call(std::string_view guest) {
  if (guest == "helper") return MallNpcEventManager::NotifyPositiveNpc();
  // Whatever is neither of the two words is read as the id of a store.
  if (guest != "frog") return MallNpcEventManager::NotifyNegativeNpc(TakeStore(guest).StoreId);
  The<MallData>().SetOpenWaEvent(true);
  // The first second of 1970 is long past, so the pause of the frog is over; 0 would stand for no
  // time.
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
    Driver::Add({"serve", "DAYS",
                 "for so many days of the house somebody takes orders now and then; all stores go on",
                 Serve});
    Driver::Add({"income", "STORE CASH", "so much more waits in a store", Earn});
  }
};

template void Features::AddStepsOf<MallSteps>();

}  // namespace Nuvor::Game
