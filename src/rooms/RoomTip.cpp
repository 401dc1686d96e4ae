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

const TextId wishText{8240}, emptyPlacesText{8252}, nextText{8251};

std::string WishOf(const RoomData& room) {
  const Tables::tFurniture& wish = *FloorModel::MissingWish(room);
  const auto* const kind =
      Table<Tables::tFurnitureType>::FindItemByID(static_cast<uint32_t>(wish.furniture_id));
  const std::string& name = LanguageUtility::ToWords(kind ? kind->name : wish.name);
  const int32_t rent = The<FloorModel>().RentOf(RoomAdvice::WithWishes(room));
  return LanguageUtility::ToWords(wishText, name, wish.level, LanguageUtility::Number(rent));
}

}  // namespace

void RoomTip::Init(std::function<void(size_t slot)> lead) {
  Framework::UIHelper::OnButton(button, [this, lead = std::move(lead)] { lead(slot); });
}

void RoomTip::Show(RoomData& room, size_t selected) {
  if (const auto wished = RoomAdvice::Wished(room)) return Say(*wished, WishOf(room));
  const auto next = RoomAdvice::Next(room);
  if (!next || *next == selected) return Hide();
  const RoomUpgrade::Offer offer = RoomUpgrade::OfferFor(room, RoomUpgrade::PlacesOf(room)[*next]);
  const std::string& name = LanguageUtility::ToWords(offer.next.name);
  Say(*next, offer.owned == 0 ? LanguageUtility::ToWords(emptyPlacesText, RoomAdvice::EmptyPlaces(room))
                              : LanguageUtility::ToWords(nextText, name));
}

void RoomTip::Say(size_t place, const std::string& words) {
  slot = place;
  button->Owner().SetActive(true);
  text->SetText(words);
}

}  // namespace Nuvor::Game
