/*
 * Lets a store worker prepare one dish after another while he is in the Product state. Each update
 * asks the store for a dish if he has none, then either goes on with it or counts the idle time
 * until he speaks up. MenuId decides between the two, with 0 for no dish.
 */
#include "people/states/Cooking.h"

#include <algorithm>
#include <utility>

#include "core/GamePlayer.h"
#include "core/tables/GlobalTable.h"
#include "mall/MallModel.h"
#include "mall/orders/CookingTime.h"
#include "mall/stores/StoreManager.h"

namespace Nuvor::Game {
namespace {

constexpr Engine::Color usual{1, 1, 1, 1}, slowed{1, 0, 0, 1};

}  // namespace

Cooking::Cooking(EntityStoreWorker& person)
    : StateBase(Game::StateType::Product),
      person(person),
      mark(person.Root->Find("StoreWorker_Node/Canvas/Product")) {
  // Without the mark, filling stays unset and the cooking goes on unseen.
  if (mark) filling = mark->Find("ImgFill")->Get<Engine::Image>();
}

void Cooking::OnEnter() {
  person.AddFlag(EntityFlag::work);
  person.SetSpriteFlip(person.LooksRight());
  person.PlayAni("idle");
  waited = 0;
}

void Cooking::OnExit() {
  person.RemoveFlag(EntityFlag::work);
  person.PutDown();
  if (mark) mark->SetActive(false);
}

void Cooking::OnUpdate(float seconds) {
  const Engine::Ref<StoreEntity> store = person.Store();
  if (!store) return;
  if (person.MenuId == 0) {
    person.MenuId = store->GetProductId();
    if (person.MenuId != 0) Begin(*store);
  }
  if (mark) mark->SetActive(person.MenuId != 0);
  person.MenuId != 0 ? GoOn(*store, seconds) : Wait(seconds);
}

void Cooking::Begin(const StoreEntity& store) {
  const MallOrder* const order = The<MallModel>().orders.GetOrderInfo(store.CurOrderId);
  // If the order can't be found, the total is 0 and GoOn finishes the dish within the same update.
  total = order ? CookingTime::OfDish(*order, person.MenuId) : 0;
  left = total;
  waited = 0;
}

void Cooking::GoOn(StoreEntity& store, float seconds) {
  const MallOrder* const order = The<MallModel>().orders.GetOrderInfo(store.CurOrderId);
  // The speed is asked for at each update, so a change counts in the middle of a dish: 10 seconds
  // of work at speed 2 take 5.
  left -= (order ? CookingTime::Speed(*order, person.WorkerId) : 1) * seconds;
  // A total of 10 with 4 left gives 0.6. The test for 0 avoids a division by zero.
  person.MenuDone = total > 0 ? std::clamp((total - left) / total, 0.0f, 1.0f) : 1;
  if (filling) {
    filling->color = StoreManager::GetProductDeBufVal(store.StoreId) > 0 ? slowed : usual;
    filling->SetFillAmount(person.MenuDone);
  }
  // MenuId is cleared before the store is told, so he already counts as free during that call.
  if (left <= 0) store.NotifyFinishSingleProduct(std::exchange(person.MenuId, 0));
}

void Cooking::Wait(float seconds) {
  waited += seconds;
  if (waited < static_cast<float>(tGlobal::NumberOf(Setting::TalkPause))) return;
  // Starts over, so he speaks again after each further pause without a dish.
  waited = 0;
  person.NotifyEmptyTalkPop();
}

}  // namespace Nuvor::Game
