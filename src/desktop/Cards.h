#pragma once

#include <functional>
#include <string>

namespace Nuvor::Desktop {

// Cards that lie over the whole game, where a phone shows screens of its own.
class Cards {
 public:
  // Asks the player whether to buy, and says that it costs no real money. `purse` tells what there is to
  // spend. What isn't affordable can only be refused. Answers once.
  static void AskForPayment(const std::string& product, const std::string& price, const std::string& purse,
                            bool isAffordable, std::function<void(bool buys)> answer);

  // A tenant's advert. It is watched when the countdown ends; the player may close it at any time, and only
  // then it answers: nothing that it earns may arrive behind it.
  static void ShowAdvert(std::function<void(bool wasWatched)> onClosed);
};

}  // namespace Nuvor::Desktop
