#pragma once

#include <cstdint>
#include <optional>
#include <vector>

namespace Nuvor::Game {

struct RoomData;

// From time to time the employees of some tenant order something from an open store.
class OrderTimer {
 public:
  explicit OrderTimer(uint32_t storeId) : storeId(storeId) {}

  // Draws the seconds between two orders: the more stars, the fewer. Nothing happens for a store that isn't
  // open.
  void OnRefreshOrderTotal();
  // The first order needn't wait so long.
  void BeginSoon();
  // Every frame of its hours.
  void OnUpdate();
  // Somebody orders, if anybody wants to now. The very first order doesn't wait for a company's hours.
  void NotifyStoreOrder(bool isGuideDirect);
  // The minute of the game's day from which tenants order again; none while some of them may do so now.
  static std::optional<int64_t> NextHours();

 private:
  struct Wish;
  std::vector<Wish> DrawWishes(const RoomData& room) const;

  const uint32_t storeId;
  float total = 0, timer = 0;  // seconds; 0: not drawn
};

}  // namespace Nuvor::Game
