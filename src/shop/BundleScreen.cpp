/*
 * Runs the screen that sells bundles, one to a page, with arrows to turn between them. Register
 * connects the events and prepares what the cards need; Open checks whether there is anything to
 * sell, then fills the view. Show rebuilds `bundles`, and the scroll list reads its count and rows
 * from that vector through the callbacks set in Init. ShowBundle draws a page from its cards, the
 * trial button and the common offer, and Redraw repeats this for an open screen.
 */
#include "shop/BundleScreen.h"

#include <algorithm>
#include <cmath>

#include "core/DisaplyString.h"
#include "core/GamePlayer.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/native/NativeMgr.h"
#include "lessons/GuideData.h"
#include "presentation/atlas/AtlasMgr.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/GameExtension.h"
#include "presentation/ui/UIHelper.h"
#include "shop/PackPrice.h"
#include "shop/PaidGoods.h"
#include "shop/ShopModel.h"
#include "shop/adverts/NativeExtension.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;
using Tables::tShopItem;

const TextId ownedText{42}, betterText{4072}, extraText{4073};
const ShopItemId quiet{1011};
constexpr uint32_t nextPage = 51;  // in the reports

// Returns null for an unknown id, which callers have to check.
const tShopItem* ItemOf(uint32_t id) { return Table<tShopItem>::FindItemByID(id); }

// The paper around the cards, in a stronger tone than theirs.
Engine::Color PaperOf(const tShopItem& bundle) {
  // The fourth power darkens pale tones and spreads them apart: a part of 1 becomes 0.85, and 0.9
  // about 0.56.
  const Engine::Color pale = Engine::Color::FromText(bundle.color);
  const auto strong = [](float part) { return 0.85f * std::pow(part, 4.0f); };
  return {strong(pale.r), strong(pale.g), strong(pale.b)};
}

// What comes on top when everything is bought together, with the worth of what the player has already.
std::vector<RewardItem> ExtrasOf(const tShopItem& bundle) {
  std::vector<RewardItem> extras = PaidGoods::WithoutMembers(bundle);
  for (const uint32_t id : bundle.item_content) {
    const tShopItem* const member = ItemOf(id);
    // Members that are still of use are skipped, as they are part of the offer itself.
    if (!member || The<ShopModel>().IsOfUse(*member)) continue;
    for (const RewardItem& good : PaidGoods::Preview(*member)) {
      // Only raises counts of goods that are extras already: 500 of a thing and 200 of it in an
      // owned member make 700. Goods with no match are left out, so the list never grows here.
      const auto same = std::ranges::find(extras, good.id, &RewardItem::id);
      if (same != extras.end()) same->count += good.count;
    }
  }
  return extras;
}

// One thing with words, and maybe another.
void ShowExtra(UIGroupPackageView::Page& page, const tShopItem& bundle) {
  using EnumDefine::ValueProperty;
  const std::vector<RewardItem> goods = ExtrasOf(bundle);
  if (goods.empty()) return;
  const auto [kind, bonus] = ShopItemValueCollect::BonusOf(goods[0].id);
  // A good without a bonus kind is shown by its amount, any other by the value of its bonus. The
  // same string goes into both texts.
  const bool isMoney = kind == ValueProperty::None;
  const std::string extra =
      isMoney ? LanguageUtility::Number(goods[0].count) : DisaplyString::ToDisaplyString(bonus, kind);
  page.item->sprite = Framework::AtlasMgr::GetSprite(goods[0].icon);
  page.iconDesc->SetText(extra);
  page.itemTips->SetText(LanguageUtility::ToWords(isMoney ? extraText : betterText, extra));

  constexpr float besideIt = 300, alone = 420;
  const bool hasMore = goods.size() > 1;
  // The text is narrower when a second picture has to fit beside it.
  page.itemTips->Owner().GetBox()->SetWidth(hasMore ? besideIt : alone);
  page.more->SetActive(hasMore);
  if (hasMore) page.secondItem->sprite = Framework::AtlasMgr::GetSprite(goods[1].icon);
}

void ShowTogether(UIGroupPackageView::Page& page, const tShopItem& bundle) {
  const ShopModel& shop = The<ShopModel>();
  const bool isDone = shop.IsPackDone(bundle.id);
  const std::vector<uint32_t>& members = bundle.item_content;
  ShowExtra(page, bundle);
  page.TxtBuy->SetText(isDone ? LanguageUtility::ToWords(ownedText) : shop.GetIapPriceString(bundle.id));
  // The price of buying separately makes sense only while the bundle can be bought and has at
  // least two members; it is put together from the first two.
  page.common->Owner().SetActive(!isDone && members.size() > 1);
  if (members.size() > 1) {
    page.common->SetText(
        PackPrice::GetPackPrice(shop.GetIapPriceString(members[0]), shop.GetIapPriceString(members[1])));
  }
  UIHelper::SetUsable(page.btnBuy, !isDone);
  // The id is copied into the lambda, so the click doesn't rely on the reference to the bundle.
  UIHelper::OnButton(page.btnBuy, [id = bundle.id] { The<ShopModel>().BuyShopItem(id, true); });
}

}  // namespace

void BundleScreen::Register() {
  EventEmitter::Register<&BundleScreen::Open>(this);
  EventEmitter::Register<&BundleScreen::OnLesson>(this);
  EventEmitter::Register<&BundleScreen::OnPurchase>(this);
  EventEmitter::Register<&BundleScreen::OnMonthCard>(this);
  // ShowBundle passes this to each card, so it has to be set before a page is drawn. The callback
  // looks up `screen` when it is called, not now.
  place = {.explainQuiet = [this] { screen->adRoot->SetActive(true); },
           .quietPage = 19,
           .monthCardPage = 21,
           .fundPage = 22,
           .packPages = {{1008, 20}}};
}

void BundleScreen::Open(OpenGroupPackEvent& event) {
  if (!NativeMgr::Current().showIap || The<ShopModel>().IsGroupAllDone()) return;
  screen.Open([this, home = event.home](UIGroupPackageView& view) {
    view.home = home;
    GameExtension::BgRawImageUpdate(*view.ground, 0);
    view.adRoot->SetActive(false);
    // Comes before the jump to the first page, because the list takes its number of pages from
    // `bundles`, which is filled here.
    Show(view);
    view.pages->SetSnapIndex(0);
  });
}

void BundleScreen::OnLesson(GuideGroupFinishEvent& event) {
  if (event.guideId != GuideData::lastOfFirst || !NativeMgr::Current().showIap) return;
  // A start time that is already set stays, so finishing the lesson again doesn't begin the period
  // anew.
  if (The<ShopModel>().GetGroupPackageTime() != 0) return;
  The<ShopModel>().SetGroupPackageTime(Framework::DateTimeExtensions::NowSeconds());
}

void BundleScreen::Init(UIGroupPackageView& view) {
  UIHelper::OnClose(view.btn_quit, [this] { screen.Close(); });
  UIHelper::OnClose(view.btn_adClose, [this] { screen->adRoot->SetActive(false); });
  UIHelper::OnButton(view.btn_left, [this] { Turn(-1); });
  UIHelper::OnButton(view.btn_right, [this] { Turn(1); });
  // Asked anew on each update, so changes to `bundles` need a call to UpdateData before the rows
  // agree with it.
  view.pages->itemCountFunc = [this] { return static_cast<int>(bundles.size()); };
  view.pages->FillRows<UIGroupPackageView::Page>("item", [this](int index, UIGroupPackageView::Page& page) {
    ShowBundle(*bundles[static_cast<size_t>(index)], page);
  });
  view.pages->snapIndexUpdate = [this](int page, int) {
    // The list may report a page while no screen is open, and ShowPage needs one.
    if (screen) ShowPage(*screen, page);
  };
}

void BundleScreen::ShowBundle(const tShopItem& bundle, UIGroupPackageView::Page& page) {
  page.panel->color = PaperOf(bundle);
  const PackCard* quietCard = nullptr;
  for (size_t i = 0; i < page.cards.size(); ++i) {
    // A card beyond the members, or whose member has no table row, gets null and is hidden.
    const tShopItem* const member = i < bundle.item_content.size() ? ItemOf(bundle.item_content[i]) : nullptr;
    page.cards[i].card->Owner().SetActive(member != nullptr);
    if (member) page.cards[i].Show(*member, place);
    // Points into the page's own cards and is used just for the call to ShowTrial below.
    if (member && member->id == quiet) quietCard = &page.cards[i];
  }
  ShowTrial(page, quietCard);
  ShowTogether(page, bundle);
}

// Below the card that ends all adverts one can try how that is.
void BundleScreen::ShowTrial(UIGroupPackageView::Page& page, const PackCard* quietCard) {
  Engine::Object& trial = page.BtnTrial->Owner();
  trial.SetActive(quietCard && Framework::UIManager::IsRegistered(eVIEW_ID::TRIALCARD_VIEW));
  if (quietCard) {
    constexpr float below = 208;
    // Measured from the card's parent: with that at -100 the button goes to -308. Its horizontal
    // position is kept.
    const float top = quietCard->card->Owner().Parent()->GetBox()->Position().y;
    trial.GetBox()->SetPosition({trial.GetBox()->Position().x, top - below});
  }
  UIHelper::OnButton(page.BtnTrial, [] { EventEmitter::Emit(OpenTrialCardEvent()); });
}

void BundleScreen::Show(UIGroupPackageView& view) {
  // Keeps the order of the setting and drops unknown bundles and those already done. The vector
  // holds pointers to table rows, not copies.
  bundles.clear();
  for (const int32_t id : tGlobal::ListOf(Setting::Bundles)) {
    const tShopItem* const bundle = ItemOf(static_cast<uint32_t>(id));
    if (bundle && !The<ShopModel>().IsPackDone(bundle->id)) bundles.push_back(bundle);
  }
  view.pages->UpdateData();
  // Called directly, since the arrows depend on the number of bundles too, and that can change
  // while the page stays the same.
  ShowPage(view, view.pages->SnapIndex());
}

void BundleScreen::ShowPage(UIGroupPackageView& view, int page) {
  view.btn_left->Owner().SetActive(page > 0);
  // With three bundles the right arrow is gone on page 2, as 3 isn't below 3. With none, both are
  // gone on page 0.
  view.btn_right->Owner().SetActive(page + 1 < static_cast<int>(bundles.size()));
}

// Doesn't check the range itself; the arrows that call it are hidden at either end. Just turning
// forward is reported.
void BundleScreen::Turn(int way) {
  screen->pages->SetSnapIndex(screen->pages->SnapIndex() + way);
  if (way > 0) NativeExtension::PageOpenDot(nextPage);
}

void BundleScreen::Redraw() {
  if (!screen) return;
  Show(*screen);
  // Checked after Show, which has just left out the finished bundles; with nothing more to sell
  // the screen closes.
  if (bundles.empty()) screen.Close();
}

}  // namespace Nuvor::Game
