/*
 * Shows the pack at the player's level on a button and on a screen, and follows the level after a
 * purchase. Purchases, the refresh event and changes in the gifts lead to Refresh, which redraws
 * the button and, if there is one, the screen. The level is read afresh from ShopModel each time;
 * what is kept here is the pack on show, which the buy button uses. Offers are reported to
 * OfferPlan, which decides whether Come is called.
 */
#include "mainscreen/offers/CashLadder.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "engine/motion/Tween.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/native/NativeMgr.h"
#include "mainscreen/offers/OfferPlan.h"
#include "presentation/atlas/AtlasMgr.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "shop/LadderGifts.h"
#include "shop/ShopModel.h"
#include "shop/adverts/NativeExtension.h"

namespace Nuvor::Game {

using Framework::DateTimeExtensions, Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;

namespace {

const TextId ownedText{42}, startsOverText{885}, daysText{916};

constexpr int64_t day = 86400;
constexpr uint32_t pageOfGreeting = 34, pageOfButton = 47;

int32_t Level() { return The<ShopModel>().GetCashPackageLevel(); }
// The level is also the index of the next pack: with three packs, levels 0 to 2 have one to sell,
// and 3 means that none is left.
bool IsAllBought() { return static_cast<size_t>(Level()) >= LadderGifts::Packs().size(); }
// Each level has its own page number: the button at level 2 reports 47 + 2 = 49.
void Report(uint32_t page) { NativeExtension::PageOpenDot(page + static_cast<uint32_t>(Level())); }

}  // namespace

void CashLadder::Register() {
  EventEmitter::Register<&CashLadder::OnOffer>(this);
  EventEmitter::Register<&CashLadder::OnNewDay>(this);
  EventEmitter::Register<&CashLadder::OnPurchase>(this);
}

// --- Its button

void CashLadder::Init(UIHostView& newHost) {
  host = newHost;
  UIHelper::OnButton(host->BtnCash, [this] {
    Open();
    Report(pageOfButton);
  });
}

void CashLadder::ShowButton() {
  if (!host) return;
  Engine::Object& button = host->BtnCash->Owner();
  button.SetActive(NativeMgr::Current().showIap);
  button.Find("RedPoint")->Get<Engine::Image>()->SetEnabled(LadderGifts::IsAnyWaiting());
  const std::string& picture = tGlobal::TextOf(Setting::LadderSprite);
  if (picture.empty()) return;
  // Levels 0 and 1 have a picture each, and all from 2 up share the one that ends in 2.
  const std::string name = picture + std::to_string(std::min(Level(), 2));
  button.Find("Icon")->Get<Engine::Image>()->sprite = Framework::AtlasMgr::GetSprite(name);
}

// --- Its screen

void CashLadder::Open() {
  screen.Open([this](UICashPackageView& view) {
    if (host) view.home = host->BtnCash->Owner();
    Fill(view);
  });
}

void CashLadder::Init(UICashPackageView& view) {
  contents = {};
  contents.SetPattern(view.go_Items->Child(0));
  gifts.Init(view, [this] {
    Refresh();
    CloseWhenDone();
  });
  UIHelper::OnClose(view.btn_quit, [this] { screen.Close(); });
  UIHelper::OnButton(view.btn_get, [this] {
    // Reads pack at the tap, so it buys what Fill put on show last.
    if (!IsAllBought()) The<ShopModel>().BuyShopItem(pack, true);
  });
  screen.EachSecond(&CashLadder::ShowTime);
}

// When all are bought the last one stays on show.
void CashLadder::Fill(UICashPackageView& view) {
  const std::vector<uint32_t> packs = LadderGifts::Packs();
  if (packs.empty()) return;
  // Clamped at both ends: with three packs, level 3 gives min(3, 2) = 2, the last pack, and a
  // negative level gives the first. An empty list has to be turned away before this, or size() - 1
  // would wrap round.
  const size_t place = std::min(static_cast<size_t>(std::max(Level(), 0)), packs.size() - 1);
  pack = packs[place];
  const auto* const row = Table<Tables::tShopItem>::FindItemByID(pack);
  if (!row) return;
  view.tx_name->SetText(LanguageUtility::ToWords(row->name));
  view.tx_btnTxt->SetText(IsAllBought() ? LanguageUtility::ToWords(ownedText)
                                        : The<ShopModel>().GetIapPriceString(pack));
  UIHelper::SetUsable(view.btn_get, !IsAllBought());
  view.icon->sprite = view.GetSprite(row->icon + "-big");
  view.Paint(*view.bgColor, *view.light, *view.tx_name, row->screenColors);
  ShowContents(view, *row);
  gifts.Show();
  ShowTime(view);

  const Engine::Ref<Engine::Slider> bar = view.sldProg;
  // The screen can be filled again while the bar still moves, and the old tween would pull against
  // the new one.
  Engine::Tweens::StopAll(bar);
  Engine::TweenTo<float>(
      bar, [bar] { return bar->Value(); }, [bar](float value) { bar->SetValue(value); },
      std::min(static_cast<float>(Level()) / static_cast<float>(stepsOfBar), 1.0f), 0.5f);
}

void CashLadder::ShowContents(const UICashPackageView& view, const Tables::tShopItem& row) {
  const ShopItemValueCollect value = The<ShopModel>().GetShopItemValue(row.id);
  contents.Resize(value.itemNums.Count());
  size_t place = 0;
  for (const auto& [id, count] : value.itemNums) {
    const auto* const item = Table<Tables::tItem>::FindItemByID(id);
    Content& line = contents[place++];
    // An unknown item still takes its row and shows its count; only the icon is left as it was.
    if (item) line.icon->sprite = view.GetSprite(item->icon);
    line.num->SetText(LanguageUtility::Number(count));
  }
}

void CashLadder::ShowTime(UICashPackageView& view) {
  const int64_t now = DateTimeExtensions::NowSeconds();
  const int64_t days = The<ShopModel>().CashPackageDaysLeft();
  // Kept from falling below 0. With 90000 seconds left, 90000 / 86400 gives 1 day and the
  // remainder of 3600 goes into the time; below 86400 the days are left out.
  const int64_t left = std::max<int64_t>(DateTimeExtensions::SecondsOfDate(now) + days * day - now, 0);
  const std::string time = DateTimeExtensions::FormatNum(left % day);
  view.tx_time->SetText(LanguageUtility::ToWords(
      startsOverText,
      left < day ? time : std::to_string(left / day) + LanguageUtility::ToWords(daysText) + time));
}

// --- What happens to it

void CashLadder::OnOffer(OpenCashPackageEvent& event) {
  OfferPlan::Report(event.isByMap ? Occasion::BackFromTown : Occasion::HalfHourPlayed);
}

bool CashLadder::MayCome(Occasion) const { return !IsAllBought(); }

void CashLadder::Come(Occasion occasion) {
  Open();
  if (occasion == Occasion::BackFromTown) Report(pageOfGreeting);
}

void CashLadder::OnNewDay(RefreshCashPackEvent&) { Refresh(); }

void CashLadder::OnPurchase(ShopPurchaseResultEvent& event) {
  // The result is tested first, so a failed purchase never climbs.
  if (event.result != 0 || !LadderGifts::Climb(event.itemId)) return;
  Refresh();
  CloseWhenDone();
}

void CashLadder::Refresh() {
  ShowButton();
  if (screen) Fill(*screen);
}

void CashLadder::CloseWhenDone() {
  // Gifts that still wait keep the screen open even after the last pack is bought.
  if (IsAllBought() && !LadderGifts::IsAnyWaiting()) screen.Close();
}

}  // namespace Nuvor::Game
