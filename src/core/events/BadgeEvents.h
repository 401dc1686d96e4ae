/*
 * Gives each red-dot badge its own event type, so that senders set a number and needn't know the
 * badge's name. The base turns name and count into the matcher pairs of the red-point framework;
 * the derived types differ only in the name they hand to it.
 */
#pragma once

#include "presentation/RedPointEvent.h"

// How much waits for the player behind a badge. WheelRedPointEvent is the other way round: 0 lights it.
namespace Nuvor::Game {

struct CountRedPointEvent : Framework::RedPointEvent {
  int64_t count = 0;

  explicit CountRedPointEvent(const char* badge) : badge(badge) {}
  // Replaces the pairs with a single one, so count must have its value before this runs.
  // ShopRedPointEvent with count 3 gives the pair ShopRedPoint and 3.
  void InitRedPointData() override { CurrentMatcherPairs = {{{{badge}}, count}}; }

 private:
  // Only the pointer is kept, so the text must outlive the event, as the literals below do.
  const char* badge;
};

struct HostTaskRedPointEvent : CountRedPointEvent {
  HostTaskRedPointEvent() : CountRedPointEvent("HostTaskRedPoint") {}
};
struct ActivityRedPointEvent : CountRedPointEvent {
  ActivityRedPointEvent() : CountRedPointEvent("ActivityRedPoint") {}
};
struct ShopRedPointEvent : CountRedPointEvent {
  ShopRedPointEvent() : CountRedPointEvent("ShopRedPoint") {}
};
struct FundRedPointEvent : CountRedPointEvent {
  FundRedPointEvent() : CountRedPointEvent("FundRedPoint") {}
};
struct MapRedPointEvent : CountRedPointEvent {
  MapRedPointEvent() : CountRedPointEvent("MapRedPoint") {}
};
struct WheelRedPointEvent : CountRedPointEvent {
  WheelRedPointEvent() : CountRedPointEvent("WheelRedPoint") {}
};
struct GiftCenterRedPointEvent : CountRedPointEvent {
  GiftCenterRedPointEvent() : CountRedPointEvent("GiftCenterRedPoint") {}
};
struct TreeHoleRedPointEvent : CountRedPointEvent {
  TreeHoleRedPointEvent() : CountRedPointEvent("TreeHoleRedPoint") {}
};
struct ComposeRedPointEvent : CountRedPointEvent {
  ComposeRedPointEvent() : CountRedPointEvent("ComposeRedPoint") {}
};
struct DevMenuShopRedPointEvent : CountRedPointEvent {
  DevMenuShopRedPointEvent() : CountRedPointEvent("DevMenuShopRedPoint") {}
};

}  // namespace Nuvor::Game
