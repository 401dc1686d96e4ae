/*
 * Lists what a shop pack contains, one row for each good. An event carrying the pack opens the
 * screen, Show asks OfferState for the contents and sizes the panel to them, and Fill writes a row
 * either as a name with a number or as the pack's own words. The controller keeps no state: pack
 * and flag travel from the event into the callback that fills the view.
 */
#include "shop/GroupInfoController.h"

#include "core/DisaplyString.h"
#include "core/MakeFeature.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "core/wallet/KnownItems.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/atlas/AtlasMgr.h"
#include "presentation/text/LanguageUtility.h"
#include "shop/OfferState.h"
#include "shop/ShopCard.h"
#include "shop/ShopItemValueCollect.h"

namespace Nuvor::Game {
namespace {

using EnumDefine::ItemType, EnumDefine::ValueProperty, Framework::LanguageUtility;
using Tables::tItem, Tables::tShopItem;

const TextId diamondsText{18002}, cashText{18104}, experienceText{18108}, ordersText{18112},
    piecesText{18407};

// What can't be told by a number gets the pack's own words.
bool NeedsWords(const tItem& item, bool isByPackage) {
  if (item.id == KnownItems::adFreePass || item.id == KnownItems::monthCard ||
      item.id == KnownItems::growthFund)
    return true;
  if (item.itemType == ItemType::MonthCard) return true;
  // Employees and pets are told in words, unless the event says isByPackage; then they get a name
  // and a number like other goods.
  return !isByPackage && (item.itemType == ItemType::ShopEmployee || item.itemType == ItemType::Pet);
}

// The first match wins, so a bonus hides the item's own name, and the fixed texts for diamonds,
// cash, orders and experience go before the name in the table. An item whose name is 0 is called
// by the general text for pieces.
uint32_t NameOf(const tItem& item, ValueProperty bonus) {
  if (bonus != ValueProperty::None) return ShopCard::NameOf(bonus);
  if (item.id == BagController::id_SOURCE_DIAMOND) return diamondsText;
  if (item.id == BagController::id_SOURCE_CASH) return cashText;
  if (item.id == KnownItems::permanentOrders) return ordersText;
  if (item.itemType == ItemType::CompanyExp) return experienceText;
  return item.name != 0 ? item.name : piecesText;
}

void Fill(UIGroupInfoView::Row& row, const tShopItem& pack, const tItem& item, int32_t count, bool hasWords) {
  row.icon->sprite = Framework::AtlasMgr::GetSprite(item.spicon);
  // Number and description exclude each other, and both are switched whichever way it goes, so a
  // row used before doesn't keep the wrong one.
  row.num->Owner().SetActive(!hasWords);
  row.desc->Owner().SetActive(hasWords);
  if (hasWords) {
    // The description starts with the pack's name, so the name field is emptied to avoid saying it
    // twice.
    row.name->SetText("");
    return row.desc->SetText(LanguageUtility::ToWords(pack.name) + "\n" +
                             LanguageUtility::ToWords(pack.desc));
  }
  const auto [kind, bonus] = ShopItemValueCollect::BonusOf(item.id);
  row.name->SetText(LanguageUtility::ToWords(NameOf(item, kind)));
  // An item with a bonus shows the size of the bonus in the format of its kind, not how many
  // pieces the pack holds.
  row.num->SetText(kind == ValueProperty::None ? LanguageUtility::Number(count)
                                               : DisaplyString::ToDisaplyString(bonus, kind));
}

}  // namespace

void GroupInfoController::OnRegisterPersistentEvent() {
  Framework::EventEmitter::Register<&GroupInfoController::Open>(this);
}

void GroupInfoController::Open(ShopGroupInfoEvent& event) {
  if (!event.tShopItem) return;
  // Pointer and flag are copied out of the event, so the callback doesn't depend on the event
  // still being there. The pack itself is not copied and has to stay alive until the view is
  // filled.
  screen.Open([pack = event.tShopItem, isByPackage = event.isByPackage](UIGroupInfoView& view) {
    Show(view, *pack, isByPackage);
  });
}

void GroupInfoController::Show(UIGroupInfoView& view, const tShopItem& pack, bool isByPackage) {
  static constexpr const char* colors[] = {"#FDF2CF", "#DAEDF4", "#FCF0E4", "#E4E3F2"};
  const std::vector<RewardItem> goods = OfferState::ContentsOf(pack);
  view.title->SetText(LanguageUtility::ToWords(pack.name));
  // The rows must exist before the loop indexes them.
  view.rows.Resize(goods.size());
  size_t place = 0;
  for (const RewardItem& good : goods) {
    UIGroupInfoView::Row& row = view.rows[place];
    // The four colors repeat: the fifth row, at place 4, has the first one again. The increment
    // comes after the row was picked, and at the end place is the number of goods.
    row.ground->color = Engine::Color::FromText(colors[place++ % std::size(colors)]);
    const tItem* const item = Table<tItem>::FindItemByID(good.id);
    if (item) Fill(row, pack, *item, good.count, NeedsWords(*item, isByPackage));
  }
  constexpr float frame = 182, line = 122;
  // The panel grows with its rows: three goods make 182 + 122 * 3 = 548.
  view.info->GetBox()->SetHeight(frame + line * static_cast<float>(place));
}

template std::shared_ptr<Controller> Features::NewController<GroupInfoController>();

}  // namespace Nuvor::Game
