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
               {true, {.time = 11}, {.time = 10.5f}, "OfflineLimit", "11<color=#1CCAFF>-0.5</color>"},
               {false, {.time = 30}, {.time = 28}, "icon_time", "30<color=#1CCAFF>-2</color>"},
               {true, {}, {}, "", ""}};
  for (const auto& each : cases) {
    const Offer offer{.place = {.isFurniture = each.isFurniture}, .present = each.now, .next = each.next};
    EXPECT_EQ(OfferCard::BenefitOf(offer).icon, each.icon);
    EXPECT_EQ(OfferCard::BenefitOf(offer).text, each.text);
  }
}

}  // namespace
}  // namespace Nuvor::Game
