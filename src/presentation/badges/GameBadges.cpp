/*
 * Holds the table of badges, and for those with an event the function that listens to it. An
 * event's count becomes a report to the badge's first comparison.
 */
#include "presentation/badges/GameBadges.h"

#include "foundation/events/EventEmitter.h"
#include "presentation/badges/BadgeEvents.h"
#include "presentation/badges/RedPointMgr.h"

namespace Nuvor::Framework {

using namespace Game;  // the events

// One function for each event type, so that a plain pointer to it fits into the constexpr table.
template <class T>
static void ToldBy(const char* name) {
  EventEmitter::Register(typeid(T), [name](Event& event) {
    // The listener keeps only the pointer, so name must outlive it, as the table's literals do.
    // matcher and pair stay 0: the one comparison that RedPointManager::Initial sets.
    RedPointMgr::AddRedpointEventData({{{{name}}, static_cast<T&>(event).count}});
  });
}

std::span<const GameBadge> GameBadges() {
  static constexpr GameBadge badges[] = {
      {"MenuRedPoint"},
      {"HostTaskRedPoint", ToldBy<HostTaskRedPointEvent>},
      {"ActivityRedPoint", ToldBy<ActivityRedPointEvent>, "MenuRedPoint"},
      {"ShopRedPoint", ToldBy<ShopRedPointEvent>},
      {"FundRedPoint", ToldBy<FundRedPointEvent>},  // shown nowhere: the gift center counts it in
      {"TreeHoleRedPoint", ToldBy<TreeHoleRedPointEvent>, "MenuRedPoint"},
      {"MapRedPoint", ToldBy<MapRedPointEvent>},
      {"WheelRedPoint", ToldBy<WheelRedPointEvent>, "MenuRedPoint", OpType::Equal},
      {"GiftCenterRedPoint", ToldBy<GiftCenterRedPointEvent>},
      {"ComposeRedPoint", ToldBy<ComposeRedPointEvent>},
      {"PhoneRedPoint", ToldBy<PhoneRedPointEvent>},
      {"PetRedPoint", ToldBy<PetRedPointEvent>},
      {"DevMenuShopRedPoint", ToldBy<DevMenuShopRedPointEvent>},
  };
  return badges;
}

}  // namespace Nuvor::Framework
