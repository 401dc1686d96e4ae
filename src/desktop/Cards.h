#pragma once

#include <functional>
#include <string>
#include <vector>

#include "core/RewardItem.h"

namespace Nuvor::Desktop {

// Cards that lie over the whole game, where a phone shows screens of its own.
class Cards {
 public:
  struct Payment {
    std::string product, price;
    std::vector<Game::RewardItem> goods;  // that it brings
    std::string purse;                    // what there is to spend
    bool isAffordable = true;             // else it can only be refused
  };
  // Asks the player whether to buy, and says that it costs no real money. Answers once.
  static void AskForPayment(const Payment& payment, std::function<void(bool buys)> answer);

  // A tenant's advert, which the player may close at any time. `onWatched` is called when its countdown ends:
  // what it earns is safe before the card says so. The game then stands still, so that nothing arrives unseen
  // behind the card.
  static void ShowAdvert(std::function<void()> onWatched, std::function<void()> onClosed);
};

}  // namespace Nuvor::Desktop
