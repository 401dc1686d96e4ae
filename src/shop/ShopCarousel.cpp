/*
 * Pages through the offers of one shelf, with a dot for each and a timed turn. Show refills the
 * list and picks the page; page changes come back through snapIndexUpdate to ShowPage, which
 * restarts the count that Tick uses.
 */
#include "shop/ShopCarousel.h"

#include "core/GamePlayer.h"
#include "core/tables/Table.h"
#include "presentation/atlas/AtlasMgr.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {

void ShopCarousel::Init(const OfferPlace& place) {
  dots.SetPattern(dot);
  sale->itemCountFunc = [this] { return static_cast<int>(offers.size()); };
  sale->FillRows<PackCard>("ShopGroupItem", [this, &place](int index, PackCard& card) {
    const auto* const offer = Table<Tables::tShopItem>::FindItemByID(offers[static_cast<size_t>(index)]);
    if (offer) card.Show(*offer, place);
  });
  sale->snapIndexUpdate = [this](int page, int) { ShowPage(page); };
}

void ShopCarousel::Show(const Tables::tShopFrame& shelf, const Tables::tShopTag& tab,
                        const OfferPlace& place) {
  const ShopModel& shop = The<ShopModel>();
  // The count function doubles as the mark that Init has run. Init's handlers keep a reference to
  // the first place given, which must outlive them.
  if (!sale->itemCountFunc) Init(place);
  offers = shelf.content;
  if (!shop.CanBuyTopPackage(shelf)) offers = {static_cast<uint32_t>(tab.reserve)};
  dots.Resize(offers.size());
  turns = tab.Carousel == 1;
  sale->UpdateData();
  // What the player looks at stays, unless it was just bought.
  const auto page = static_cast<size_t>(std::max(sale->SnapIndex(), 0));
  // The exchange stands first so that the shelf is remembered even if a later test fails.
  const bool stays = std::exchange(shown, &shelf) == &shelf && page < offers.size() &&
                     shop.CheckShopItemEnable(offers[page]);
  sale->SetSnapIndex(stays ? static_cast<int>(page) : shop.NewestPackage(shelf));
}

void ShopCarousel::ShowPage(int page) {
  seconds = 0;
  for (size_t i = 0; i < dots.Count(); ++i) {
    dots[i].image->sprite =
        Framework::AtlasMgr::GetSprite(static_cast<int>(i) == page ? "icon_shopDot_1" : "icon_shopDot");
  }
}

void ShopCarousel::Tick() {
  constexpr int pause = 6;
  // The count stands still during a drag; the sixth counted tick turns the page.
  if (!turns || sale->IsDragging() || ++seconds < pause) return;
  const auto count = static_cast<int>(offers.size());
  // From page 2 of 0 to 2 the next is 0, or 1 if offer 0 was bought before.
  int next = (sale->SnapIndex() + 1) % count;
  if (The<ShopModel>().BoughtBefore(offers[static_cast<size_t>(next)])) next = (next + 1) % count;
  sale->SetSnapIndex(next);
}

}  // namespace Nuvor::Game
