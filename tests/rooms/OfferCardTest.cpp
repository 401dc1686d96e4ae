/*
 * Checks how an upgrade offer is put into words for a card: the change in power and the single
 * benefit shown with icon and text. The offers are built by hand, so no player, room or table is
 * needed. Both tests walk through a table of cases and compare what the static functions of
 * OfferCard return. The rent gain is handed in beside the offer, since it isn't part of it.
 */
#include <gtest/gtest.h>

#include "rooms/OfferCard.h"

namespace Nuvor::Game {
namespace {

using Level = RoomUpgrade::Level;
using Offer = RoomUpgrade::Offer;

// With nothing owned the whole power of the next level counts, so -3 stays -3 although the present
// level also says -3. With something owned it is the difference: -5 - (-3) = -2.
TEST(OfferCardTest, TellsByHowMuchThePowerChanges) {
  const struct {
    int32_t owned, now, next, change;
  } cases[] = {{0, -3, -3, -3}, {1, -3, -5, -2}, {1, 4, 6, 2}};
  for (const auto& each : cases) {
    const Offer offer{.owned = each.owned, .present = {.power = each.now}, .next = {.power = each.next}};
    EXPECT_EQ(OfferCard::PowerChange(offer), each.change);
  }
}

// The rows fix what wins when several values change. A rent gain other than 0 comes before
// experience, even when it is a loss. The level's own rent is never shown: it rises from 5 to 8 in
// the fourth row, yet the card names the one point of experience. Shorter time shows its icon
// without a number, and a top level or an offer without any change leaves both strings empty.
TEST(OfferCardTest, TellsTheOneThingThatIsGained) {
  const struct {
    int32_t owned;
    bool isTop;
    Level now, next;
    const char *icon, *text;
    int32_t rentGain = 0;
  } cases[] = {{1, false, {}, {.experience = 2}, "icon_shop_cash", "+1,005", 1005},
               {0, false, {}, {}, "icon_shop_cash", "-76", -76},
               {8, true, {.experience = 2}, {.experience = 2}, "", ""},
               {2, false, {.rent = 5, .experience = 2}, {.rent = 8, .experience = 3}, "icon_shop_exp", "+1"},
               {2, false, {.pleasure = 5, .time = 25}, {.pleasure = 6, .time = 25}, "icon_mood_3", "+1"},
               {1, false, {.time = -0.5f}, {.time = -1}, "icon_time", ""},
               {2, false, {}, {}, "", ""}};
  for (const auto& each : cases) {
    const Offer offer{.owned = each.owned, .present = each.now, .next = each.next, .isTop = each.isTop};
    const OfferCard::Benefit benefit = OfferCard::BenefitOf(offer, each.rentGain);
    EXPECT_EQ(benefit.icon, each.icon);
    EXPECT_EQ(benefit.text, each.text);
  }
}

}  // namespace
}  // namespace Nuvor::Game
