#pragma once

#include <string>

namespace Nuvor::Desktop {

// Stands in for the SDK of a phone, which signs players in, sells, shows adverts, keeps a save in the cloud
// and redeems gift codes. Here nothing leaves the computer, and payments take only pocket money that the game
// gives: all is kept in the data folder, and what the game reports goes into analytics.log there.
class Services {
 public:
  // In the opened application, before the game calls the SDK.
  static void Start();

  // What players have left of their pocket money, in the currency of their language: $3.30. Empty when
  // payments take none.
  static std::string PocketMoneyLeft();

  // From now on payments cost not even pocket money. For developers.
  static void TakeNoMoney();
};

}  // namespace Nuvor::Desktop
