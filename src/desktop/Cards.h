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

  // A tenant's advert, which the player may close at any time. `onWatched` is called when its countdown ends:
  // what it earns is safe before the card says so. The game then stands still, so that nothing arrives unseen
  // behind the card.
  static void ShowAdvert(std::function<void()> onWatched, std::function<void()> onClosed);
};

}  // namespace Nuvor::Desktop
