#pragma once

#include <functional>
#include <string>

namespace Nuvor::Desktop {

// Cards that lie over the whole game, where a phone shows screens of its own.
class Cards {
 public:
  // Asks the player whether to buy, and says that it costs nothing. Answers once.
  static void AskForPayment(const std::string& product, const std::string& price,
                            std::function<void(bool buys)> answer);

  // A tenant's advert. It is watched when the countdown ends; the player may close it at any time.
  static void ShowAdvert(std::function<void()> onWatched, std::function<void()> onClosed);
};

}  // namespace Nuvor::Desktop
