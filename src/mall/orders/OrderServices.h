#pragma once

#include <cstdint>

namespace Nuvor::Game {

// Help for a time: orders are taken by themselves, and cooks are faster. Only time in the game counts, since
// nobody orders while it is closed or the computer sleeps.
class OrderServices {
 public:
  // Orders are taken by themselves for so many seconds more.
  void SetAutoReciveByShop(int64_t sec);
  // The same for a while for free, and cooks who are faster for a while: for whoever wants to offer that, no
  // screen does. Nothing happens while either is on; orders need a rest afterwards, too.
  void RequestAutoRecive();
  void RequestProductFast();
  int64_t GetAutoReciveTimer() const;  // when that ends; 0: it isn't on
  bool IsAutoRecive() const;
  bool IsProductFast() const;
  // Every second: ends them. After an absence, what was being cooked meanwhile is paid, as at a new start.
  void UpdateAutoReciveTime();

 private:
  void NoticeAbsence();
};

}  // namespace Nuvor::Game
