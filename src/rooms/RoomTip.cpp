/*
 * Chooses one hint for the room panel's bubble and remembers which place it is about. Show tries
 * the cases in order: a selected purchase that lowers the rent, then the tenant's wish at the
 * advised place, then the plain next purchase. Say stores the place for the tap, and with nothing
 * to say the bubble is hidden.
 */
#include "rooms/RoomTip.h"

#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "core/tables/BuildingTables.h"
#include "core/tables/Table.h"
#include "foundation/KnownIds.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "rooms/RoomAdvice.h"

namespace Nuvor::Game {
namespace {

using Framework::LanguageUtility;

const TextId wishText{8240}, makesUpText{8245}, emptyPlacesText{8252}, nextText{8251};

std::string RentWithWishes(const RoomData& room) {
  return LanguageUtility::Number(The<FloorModel>().RentOf(RoomAdvice::WithWishes(room)));
}

}  // namespace

// The handler reads slot when it is tapped, not now, so one call serves all later tips.
void RoomTip::Init(std::function<void(size_t slot)> lead) {
  Framework::UIHelper::OnButton(button, [this, lead = std::move(lead)] { lead(slot); });
}

// Both numbers index PlacesOf and must lie within it, as nothing checks them here.
void RoomTip::Show(RoomData& room, size_t selected, std::optional<size_t> next) {
  const auto offerAt = [&](size_t place) {
    return RoomUpgrade::OfferFor(room, RoomUpgrade::PlacesOf(room)[place]);
  };
  // Whoever looks at a desk that costs rent learns what makes up for it.
  if (RoomUpgrade::RentGain(room, offerAt(selected)) < 0) {
    // The wished level and the rent come from the room as it would be after the purchase, since it
    // is the purchase that leaves the tenant wanting more.
    RoomData then = RoomUpgrade::With(room, offerAt(selected));
    return Say(selected, LanguageUtility::ToWords(makesUpText, RoomAdvice::WishedLevel(then, selected),
                                                  RentWithWishes(then)));
  }
  if (!next) return Hide();
  // A wish comes before the check for the selected place, so it is told even when the player looks
  // there.
  if (RoomAdvice::WishedLevel(room, *next) > 0) return SayWish(*next, room);
  if (*next == selected) return Hide();
  const RoomUpgrade::Offer offer = offerAt(*next);
  Say(*next, offer.owned == 0
                 ? LanguageUtility::ToWords(emptyPlacesText, RoomAdvice::EmptyPlaces(room))
                 : LanguageUtility::ToWords(nextText, LanguageUtility::ToWords(offer.next.name)));
}

void RoomTip::SayWish(size_t place, RoomData& room) {
  const auto* const kind =
      Table<Tables::tFurnitureType>::FindItemByID(RoomUpgrade::PlacesOf(room)[place].kind);
  Say(place, LanguageUtility::ToWords(wishText, kind ? LanguageUtility::ToWords(kind->name) : "",
                                      RoomAdvice::WishedLevel(room, place), RentWithWishes(room)));
}

void RoomTip::Say(size_t place, const std::string& words) {
  slot = place;
  button->Owner().SetActive(true);
  text->SetText(words);
}

}  // namespace Nuvor::Game
