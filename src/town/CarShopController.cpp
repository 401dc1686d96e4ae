/*
 * Runs a visit to a car shop from arrival to the drive home. Startup begins the visit and shows
 * the cars, whose cards then get their prices and buttons. A purchase passes through callbacks:
 * the car drives off, the visit celebrates, and the gain in net worth is announced. The car bought
 * is remembered across these steps, and the update handler keeps the view on it while it drives.
 */
#include "town/CarShopController.h"

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/save/BaseData.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/TextFormat.h"
#include "engine/motion/Tween.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/loop/GlobalAdaptor.h"
#include "foundation/loop/TimerMgr.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "story/DialogController.h"
#include "town/PropertyData.h"
#include "town/PropertyModel.h"
#include "town/PropertyTrade.h"

namespace Nuvor::Game {
namespace {

using Engine::Object, Engine::Ref;
using Framework::EventEmitter, Framework::GlobalAdaptor, Framework::LoopAdaptor, Framework::UIHelper;
using Framework::LanguageUtility;

const TextId garageFullText{8726}, noGarageText{8727};

constexpr float forwardTime = 0.6f, backTime = 1;  // seconds
constexpr double cheersAfter = 5;                  // seconds of the scene

}  // namespace

CarShopController::CarShopController() : cars(&Tables::tCar::pfbDirection) {
  cars.onChosen = [this](int before, int now) { OnChosen(before, now); };
}

void CarShopController::OnRegisterPersistentEvent() {
  EventEmitter::Register<&CarShopController::OnSignal>(this);
}

// The id has to be in the car shop table, since the list of cars for sale is read from that row.
void CarShopController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  const auto id = static_cast<uint32_t>(startupParam);
  const auto* const shop = Table<Tables::tCarShop>::FindItemByID(id);
  // Shop 5 with BossId 1 asks for "BuyCarCg_5_2".
  visit.Begin(id, Engine::Format("BuyCarCg_{0}_{1}", id, The<BaseData>().BossId + 1),
              [this] { visit.LookAt(visit.Person("Boss")); });
  cars.Show(visit.Place(), {shop->sellCar.begin(), shop->sellCar.end()}, [this] { ShowCards(); });
  visit.Welcome("talk_enter_carshop");
  GlobalAdaptor::loopAdaptor().update.Add(
      LoopAdaptor::List::Handler::Make<&CarShopController::OnUpdate>(this));
}

void CarShopController::OnExited() {
  Controller::OnExited();
  // Built from the same method and object as in OnStartup, so that it matches the handler added
  // there; otherwise updates would go on after the visit.
  GlobalAdaptor::loopAdaptor().update.RemoveAll(
      LoopAdaptor::List::Handler::Make<&CarShopController::OnUpdate>(this));
  prices.clear();
  cars.Clear();
  bought = nullptr;
  visit.End();
}

// Adds one price per place, free ones included, so that prices and cards share their indices. The
// deque keeps earlier buttons where they are while it grows.
void CarShopController::ShowCards() {
  const bool hasRoom = The<PropertyModel>().GarageAvailable();
  // Having no garage at all and having only full ones are told in different words.
  const std::string obstacle =
      hasRoom
          ? ""
          : LanguageUtility::ToWords(The<PropertyData>().garageDict.Empty() ? noGarageText : garageFullText);
  for (int place = 0; place < static_cast<int>(cars.cards.size()); ++place) {
    CarEntity& card = cars.cards[place];
    const Tables::tCar* const car = card.Config();
    PriceButton& price = prices.emplace_back();
    if (!car) continue;
    card.IsCarShop(true);
    card.root->Owner().SetActive(The<PropertyModel>().IsCarEnought(car->id));
    price.Init(card.buyBtn, card.priceTxt, [this, place] { Buy(place); });
    price.Show({BagController::id_SOURCE_CASH, static_cast<uint32_t>(car->price)}, obstacle);
    // Without room the description gives way to the obstacle in red, and the buy button leads to a
    // dialog. This has to follow price.Init, which was given the same button.
    if (hasRoom) continue;
    card.carDesc->SetText(obstacle);
    card.carDesc->color = Engine::Color::FromText("#d35666");
    UIHelper::OnButton(card.buyBtn, [] { DialogController::DisplayDialog("talk_car_lackPlace", {}); });
  }
}

// Each comes to where its place says, and goes back when it is no longer looked at.
void CarShopController::OnChosen(int before, int now) {
  // With no target, or one that is not found beside the car, it moves to the zero position.
  // Running motions are stopped first, or two would pull at one car when the choice changes
  // quickly.
  const auto move = [this](int place, const char* where, float seconds) {
    const Ref<Object> car = cars.cards[place].root->Owner();
    const Ref<Object> to = where ? car->Parent()->Find(where) : nullptr;
    Engine::Tweens::StopAll(car);
    return Engine::MoveTo(car, to ? to->Position() : Engine::Vector3(0), seconds);
  };
  if (before != PropertyCars::none) move(before, nullptr, backTime);
  if (now == PropertyCars::none) return;
  // The view turns to the car's name only when the car has arrived.
  move(now, "forwardPos", forwardTime).OnEnd([this, now] { visit.LookAt(cars.cards[now].carName->Owner()); });
}

// --- The purchase

void CarShopController::Buy(int place) {
  const Tables::tCar* const car = cars.cards[place].Config();
  // While a car drives off no second one can be bought.
  if (cars.Driving() || !The<PropertyModel>().IsCarEnought(car->id)) return;
  if (!PropertyTrade::BuyCar(*car)) return;
  bought = car;
  cars.cards[place].carUI->SetActive(false);
  visit.HideScreens();
  cars.DriveOff(place, [this] { Celebrate(); });
}

void CarShopController::Celebrate() {
  // The timer can outlast the visit, so it asks the token before anyone cheers.
  Framework::TimerMgr::StartTimeTick(cheersAfter, [token = visit.Token()] {
    if (token.Lasts()) PropertyVisit::Cheer();
  });
  visit.Celebrate([this] { Congratulate(); });
}

void CarShopController::Congratulate() {
  cars.Rest();
  EventEmitter::Emit(NetWorthEvent{.buildingId = visit.Building().id, .num = bought->wealthBuff});
}

// Follows the car on each update, as it moves on; when none is driving the view is left alone.
void CarShopController::OnUpdate(LoopAdaptor&) {
  if (const Ref<Object> car = cars.Driving()) visit.LookAt(car);
}

template std::shared_ptr<Controller> Features::NewController<CarShopController>();

}  // namespace Nuvor::Game
