/*
 * Defines the messages about stores, orders, workers, pets and visitors of the mall. They are
 * plain data without behaviour: a sender fills in the ids, and a receiver looks up the rest. Ids
 * start at 0 and flags at false, so a field that is left out reads as no id or as switched off.
 */
#pragma once

#include <cstdint>

#include "foundation/events/Event.h"

// Stores, their orders and their workers.
namespace Nuvor::Game {

struct OpenStoreBuildEvent : Framework::Event {
  uint32_t storeId = 0;
};
struct OpenStoreFastBuildEvent : Framework::Event {
  uint32_t storeId = 0;
};
struct OpenStoreCanUpEvent : Framework::Event {
  uint32_t storeId = 0;
};
struct OpenStoreEvent : Framework::Event {
  uint32_t storeId = 0;
};
struct StoreBuildEndEvent : Framework::Event {};
struct StoreCanUnlockEvent : Framework::Event {
  uint32_t storeId = 0;
};
struct HostBtnOrderEvent : Framework::Event {
  uint32_t storeId = 0;
  bool isActive = false;
};
struct HostBtnStoreEvent : Framework::Event {
  uint32_t storeId = 0;
  bool isActive = false;  // it can be built
};
struct CreatOrderEvent : Framework::Event {
  uint32_t storeId = 0;
  uint32_t orderId = 0;
};
// Names no store, so a receiver that needs one has to find it through orderId. The counts are
// signed: with curNum 3 and totalNum 5, the difference of 2 can be taken directly.
struct RefreshProductProgressEvent : Framework::Event {
  uint32_t orderId = 0;
  uint32_t menuId = 0;
  int32_t curNum = 0;
  int32_t totalNum = 0;
};
struct OrderFinishEvent : Framework::Event {
  uint32_t storeId = 0;
  uint32_t orderId = 0;
};
struct OrderNextEvent : Framework::Event {
  uint32_t storeId = 0;
  uint32_t orderId = 0;
};
struct OrderTimeOverEvent : Framework::Event {
  uint32_t storeId = 0;
  uint32_t orderId = 0;
};
struct OrderClearAllEvent : Framework::Event {};  // the mall closes
struct RefreshStorePetEvent : Framework::Event {
  uint32_t storeId = 0;
};
struct RefreshStoreWorkerEvent : Framework::Event {
  uint32_t storeId = 0;
};
// Needs both ids, as posId picks the place and storeId the store.
struct OpenWorkerSettleEvent : Framework::Event {
  uint32_t storeId = 0;
  uint32_t posId = 0;
};
struct OpenStoreWorkerTipEvent : Framework::Event {
  // Must be set together with id; left alone, it says that the id is not a pet's.
  bool isPet = false;
  uint32_t id = 0;
};
struct RefreshLblStoreIncomeEvent : Framework::Event {};
struct MallNpcOutEvent : Framework::Event {};  // all visitors leave
struct OpenMallPositiveNpcEvent : Framework::Event {
  uint32_t entityUID = 0;
  uint32_t count = 0;
};
struct MallPositiveNpcLeaveEvent : Framework::Event {
  uint32_t entityUID = 0;
};
struct HostMallPositiveBtnEvent : Framework::Event {
  bool isActive = false;
};
struct HostMallNegativeBtnEvent : Framework::Event {
  bool isActive = false;
};
struct CallGuardEvent : Framework::Event {};  // somebody keeps the cooks from their work
// An event like the others, although its name lacks the ending.
struct OpenFrogView : Framework::Event {};
struct RefreshHostBtnFrogEvent : Framework::Event {
  bool isShow = false;
};
struct DeliveryCameraFollowRemoveEvent : Framework::Event {};  // the view no longer follows a courier

}  // namespace Nuvor::Game
