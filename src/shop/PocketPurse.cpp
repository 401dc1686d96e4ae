/*
 * Shows the pocket money left, and hides the whole pill when that text is empty.
 */
#include "shop/PocketPurse.h"

#include "desktop/Services.h"

namespace Nuvor::Game {

void PocketPurse::Show() const {
  const std::string left = Desktop::Services::PocketMoneyLeft();
  pill->SetActive(!left.empty());
  num->SetText(left);
}

}  // namespace Nuvor::Game
