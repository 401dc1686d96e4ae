#include <gtest/gtest.h>

#include "rooms/OfferCard.h"

namespace Nuvor::Game {
namespace {

using Level = RoomUpgrade::Level;
using Offer = RoomUpgrade::Offer;

TEST(OfferCardTest, TellsPowerAndItsChange) {
  const struct {
    int32_t now, next;
    const char* text;
  } cases[] = {{-3, -3, "3"}, {-3, -5, "3<color=#CD2222>+2</color>"}, {4, 6, "+4<color=#478603>+2</color>"}};
  for (const auto& each : cases) {
    EXPECT_EQ(OfferCard::PowerText({.present = {.power = each.now}, .next = {.power = each.next}}),
              each.text);
  }
}

TEST(OfferCardTest, TellsTheOneThingThatALevelIsGoodFor) {
  const struct {
    bool isFurniture;
    Level now, next;
    const char *icon, *text;
  } cases[] = {{true,
                {.rent = 1005},
                {.rent = 1008, .experience = 2},
                "icon_shop_cash",
                "1,005+<color=#1CCAFF>3</color>"},
               {true, {.experience = 2}, {.experience = 2}, "icon_shop_exp", "2"},
               {true, {.time = 12}, {.time = 12}, "OfflineLimit", "12"},
               {true, {}, {}, "", ""}};
  for (const auto& each : cases) {
    const Offer offer{.place = {.isFurniture = each.isFurniture}, .present = each.now, .next = each.next};
    EXPECT_EQ(OfferCard::BenefitOf(offer).icon, each.icon);
    EXPECT_EQ(OfferCard::BenefitOf(offer).text, each.text);
  }
}

TEST(OfferCardTest, TellsHowMuchTimeALevelSaves) {
  const struct {
    int32_t owned;
    float now, next, saved;
  } cases[] = {{0, 12, 12, -12}, {1, 11, 10.5f, 0.5f}, {0, -0.5f, -0.5f, 0.5f}, {1, -0.5f, -1, 0.5f}};
  for (const auto& [owned, now, next, saved] : cases)
    EXPECT_EQ(OfferCard::SecondsSaved({.owned = owned, .present = {.time = now}, .next = {.time = next}}),
              saved);
}

}  // namespace
}  // namespace Nuvor::Game
