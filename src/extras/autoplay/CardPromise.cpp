/*
 * Reads the figures off the purchase card on screen and later holds the house's real gain against
 * them. The constructor takes the card's text together with a snapshot of rent, stars and power,
 * so it has to run while the card shows and before the tap that buys. ExpectKept takes a second
 * snapshot and throws when the differences don't fit.
 */
#include "extras/autoplay/CardPromise.h"

#include <cctype>
#include <cstdlib>
#include <string>

#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "core/wallet/BagController.h"
#include "engine/app/Driver.h"
#include "engine/app/DriverTarget.h"
#include "engine/base/TextFormat.h"
#include "engine/ui/Image.h"

namespace Nuvor::Game {
namespace {

using Engine::Format;

constexpr const char* card = "UIRoomInfoView/Content/FurDisplay/";

// "+1,005" is 1005. Shares like "+7%" and what doesn't show are nothing.
int64_t NumberAt(const char* label) {
  const std::string path = std::string(card) + label;
  // A hidden price label gives 0 as well, which CostsAtMost refuses.
  if (!Engine::IsThere(path)) return 0;
  std::string text = Engine::ShownText(*Engine::FindTarget(path));
  if (text.ends_with('%')) return 0;
  // atoll stops at the first comma and would make 1 of "+1,005"; the plus sign it accepts.
  std::erase(text, ',');
  return std::atoll(text.c_str());
}

bool BringsRent() {
  const auto icon = Engine::FindTarget(std::string(card) + "Incomes/ImgIncome");
  return icon && icon->Get<Engine::Image>()->sprite.Name().find("cash") != std::string::npos;
}

}  // namespace

CardPromise::CardPromise()
    : before(Now()),
      promised{.rent = BringsRent() ? NumberAt("Incomes/LblIncome") : 0,
               .stars = NumberAt("Star/LblStar"),
               .power = NumberAt("Power/LblPower")},
      price(NumberAt("BtnBuy/LblBuy")) {}

CardPromise::Figures CardPromise::Now() {
  const FloorModel& house = The<FloorModel>();
  return {house.GetTotalRent(), BagController::GetStarNum(), house.PowerLeft()};
}

// The house rounds its rent as a whole.
void CardPromise::ExpectKept() const {
  const Figures now = Now();
  const int64_t rent = now.rent - before.rent, stars = now.stars - before.stars,
                power = now.power - before.power;
  // With 12 rent promised, a rise of 11 to 13 passes; stars and power must match exactly.
  if (std::abs(rent - promised.rent) <= 1 && stars == promised.stars && power == promised.power) return;
  throw Engine::StepFailed(
      Format("the card promised {0} rent, {1} stars, {2} power, and brought {3}, {4}, {5}", promised.rent,
             promised.stars, promised.power, rent, stars, power));
}

}  // namespace Nuvor::Game
