/*
 * Brings a cook to his post in a store and away again, and hands back the dish he leaves
 * unfinished. RefreshSettleInfo works out where the post lies; NotifyDuty sets or clears the
 * onDuty flag and sends him along the store's path, and Reach compares that flag with the
 * direction he came in. SetWorkPosNow skips the ride and puts him straight into his place. The
 * flag says what is wanted, isGoingHome what the present ride does, and the two may differ while
 * he is under way.
 */
#include "people/figures/EntityStoreWorker.h"

#include <utility>

#include "core/GamePlayer.h"
#include "core/tables/MallTables.h"
#include "core/tables/Table.h"
#include "foundation/KnownIds.h"
#include "mall/MallModel.h"
#include "mall/stores/StoreManager.h"
#include "people/PersonManager.h"
#include "people/minds/SmallTalk.h"
#include "people/states/Cooking.h"
#include "people/states/Idling.h"
#include "people/states/Riding.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {

using Engine::Object, Engine::Ref;
using Framework::LanguageUtility;

static const TextId orderText{31734};

void EntityStoreWorker::OnInit() {
  EntityPerson::OnInit();
  AddState(std::make_unique<Idling>(*this));
  AddState(std::make_unique<Riding>(*this));
  AddState(std::make_unique<Cooking>(*this));
  TakeBubble("StoreWorker_Node/Canvas");
  if (bubbleMsg) bubbleMsg->SpeakInOneLine();  // a second one would hide the store's name
}

Ref<StoreEntity> EntityStoreWorker::Store() const { return StoreManager::GetStoreEntity(StoreId); }

// --- His post

void EntityStoreWorker::RefreshSettleInfo(uint32_t storeId, uint32_t posId) {
  // Must come before StoreId changes: PutDown finds the store by StoreId and would otherwise give
  // the dish to the new one.
  PutDown();
  StoreId = storeId;
  PosId = posId;
  const Ref<StoreEntity> store = Store();
  const Ref<Object> posts = store && store->Root ? store->Root->Find("DutyPos") : nullptr;
  if (!posts || posts->ChildCount() == 0) return;
  const auto number = static_cast<int32_t>(posId);
  // A number beyond the posts falls back to the first: with three posts, posId 3 gives child 0.
  const Ref<Object> post = posts->Child(number < posts->ChildCount() ? number : 0), face = post->Find("face");
  Root->SetParent(PersonManager::DeliveryTrans);
  // Converted into the space of his new parent, because SetWorkPosNow later sets it as Root's
  // position under it.
  StoreWorkPos = PersonManager::DeliveryTrans->ToLocal(post->WorldPosition());
  StoreWorkFace = face ? face->Position() : Engine::Vector3(0);
}

// He has lost his post.
void EntityStoreWorker::OnUpdate(float) {
  const StoreWorkerData* const data = The<MallModel>().GetStoreWorkerData(WorkerId);
  if (StoreId == 0 || !data || data->GetSettleState().first != 0) return;
  // Again before StoreId is cleared, while the store can still be found.
  PutDown();
  StoreId = 0;
  SetWorkPosNow(false);
}

void EntityStoreWorker::SetWorkPosNow(bool onduty) {
  SetLightIgnore(onduty);
  if (!onduty) {
    RemoveFlag(EntityFlag::onDuty);
    return SetPosOutScreen();
  }
  AddFlag(EntityFlag::onDuty);
  RemoveFlag(EntityFlag::outScene);
  SetState(StateType::Product);
  Root->SetPosition(StoreWorkPos);
}

// Who is on his way goes on, and turns at its end.
void EntityStoreWorker::NotifyDuty(bool onduty) {
  onduty ? AddFlag(EntityFlag::onDuty) : RemoveFlag(EntityFlag::onDuty);
  // A ride isn't broken off; Reach reads the changed flag when it ends.
  if (!IsIn(StateType::Path)) SetOut();
}

void EntityStoreWorker::SetOut() {
  const auto* const row = Table<Tables::tStoretype>::FindItemByID(StoreId);
  isGoingHome = !HasFlag(EntityFlag::onDuty);
  SetLightIgnore(false);
  Ride({.path = row ? row->storeWorkerPath : -1, .isBack = isGoingHome, .ani = "run"},
       Then<&EntityStoreWorker::Reach>(this));
}

void EntityStoreWorker::Reach() {
  const bool isOnDuty = HasFlag(EntityFlag::onDuty);
  // Equal means that the wish changed on the way. Riding home (true) and called to duty meanwhile
  // (true), he sets out again; still off duty (false), he is put away.
  isOnDuty == isGoingHome ? SetOut() : SetWorkPosNow(isOnDuty);
}

// --- Work

void EntityStoreWorker::PutDown() {
  // Clears MenuId as it reads it, so a second call gives nothing back.
  const uint32_t dish = std::exchange(MenuId, 0);
  if (const Ref<StoreEntity> store = Store(); store && dish != 0) store->GiveBackProduct(dish);
}

void EntityStoreWorker::NotifyEmptyTalkPop() {
  Say(*this, The<MallModel>().orders.HasNewOrder(StoreId) ? LanguageUtility::ToWords(orderText)
                                                          : DrawLine(Setting::CookTexts));
}

}  // namespace Nuvor::Game
