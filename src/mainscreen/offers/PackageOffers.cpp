/*
 * Offers packs through one shared screen and three buttons on the main screen. A button opens the
 * packs of its kind that can be had now, to leaf through. An event opens one pack directly or
 * reports an occasion to OfferPlan, and Come then brings the pack. These ways meet in Open, which
 * sets `kind`, `packs` and `page` for Fill, Turn and the buy button to read. Stars, lessons and
 * purchases redraw the main screen's buttons.
 */
#include "mainscreen/offers/PackageOffers.h"

#include <algorithm>
#include <utility>

#include "building/FloorData.h"
#include "core/DisaplyString.h"
#include "core/GamePlayer.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/Contains.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/systems/ControllerManager.h"
#include "lessons/GuideData.h"
#include "mainscreen/offers/OfferPlan.h"
#include "presentation/atlas/AtlasMgr.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "shop/PaidGoods.h"
#include "shop/ShopModel.h"
#include "shop/adverts/NativeExtension.h"

namespace Nuvor::Game {

using EnumDefine::ItemType, EnumDefine::ValueProperty, Tables::tShopItem;
using Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;

namespace {

const ShopItemId newPlayerPack{1001};

// Numbers in the reports
constexpr uint32_t starPage = 25, movingPage = 31, newPlayerPage = 43;
// The page to report when a button opens the pack. A pack that isn't listed still opens, without a
// report.
constexpr struct {
  uint32_t pack, page;
} buttonPages[] = {{1002, 38}, {1004, 39}, {1006, 40}, {1008, 41},
                   {1009, 42}, {1003, 44}, {1005, 45}, {1010, 46}};

// What a slot shows of an item: one of its lines, and a number.
struct Line {
  const char* name = nullptr;
  std::string number;
};

// Without a name the slot shows no line: so it is for an unknown item and for a bonus that has
// none. `bonuses` is indexed by ValueProperty, so its order has to follow that enum.
Line LineOf(uint32_t id, int32_t count) {
  constexpr const char* bonuses[] = {"income", "offline", "mood", "order", "gift", "menu", nullptr, "cook"};
  const auto* const item = Table<Tables::tItem>::FindItemByID(id);
  if (!item) return {};
  if (id == BagController::id_SOURCE_CASH) return {"cash", LanguageUtility::Number(count)};
  if (id == BagController::id_SOURCE_DIAMOND) return {"diamond", LanguageUtility::Number(count)};
  if (item->itemType == ItemType::CompanyExp) return {"exp", LanguageUtility::Number(count)};
  const auto [kind, value] = ShopItemValueCollect::BonusOf(id);
  if (kind == ValueProperty::None) return {};
  return {bonuses[static_cast<size_t>(kind)], DisaplyString::ToDisaplyString(value, kind)};
}

}  // namespace

PackageOffers::Kind PackageOffers::KindFor(Occasion occasion) {
  return occasion == Occasion::Moved ? Kind::Moving : Kind::Stars;
}

// The shop's list turned round, so front() is the pack that the button shows, that opens first and
// that comes by itself.
std::vector<uint32_t> PackageOffers::PacksOf(Kind wanted) {
  const ShopModel& shop = The<ShopModel>();
  std::vector<uint32_t> packs = wanted == Kind::Stars
                                    ? shop.GetStarPackageEnableArr()
                                    : shop.GetMovingPackageEnableArr(The<FloorData>().BuildingId);
  std::ranges::reverse(packs);
  return packs;
}

// Counts from 0. A pack that isn't in the setting gets the length of the list, one past the last
// place.
size_t PackageOffers::PlaceOf(Kind wanted, uint32_t pack) {
  const std::vector<int32_t>& all =
      tGlobal::ListOf(wanted == Kind::Stars ? Setting::StarPacks : Setting::MovingPacks);
  return static_cast<size_t>(std::ranges::find(all, static_cast<int32_t>(pack)) - all.begin());
}

void PackageOffers::Register() {
  EventEmitter::Register<&PackageOffers::OnOffer>(this);
  EventEmitter::Register<&PackageOffers::OnStars>(this);
  EventEmitter::Register<&PackageOffers::OnLesson>(this);
  EventEmitter::Register<&PackageOffers::OnPurchase>(this);
}

// --- The buttons

void PackageOffers::Init(UIHostView& newHost) {
  host = newHost;
  UIHelper::OnButton(host->BtnGlowUp, [this] { OpenFromButton(Kind::Stars); });
  UIHelper::OnButton(host->BtnMoving, [this] { OpenFromButton(Kind::Moving); });
  host->BtnNewRedDot->SetEnabled(true);  // until the player has looked, in this run
  UIHelper::OnButton(host->BtnNew, [this] {
    host->BtnNewRedDot->SetEnabled(false);
    EventEmitter::Emit(OpenShopPakeageEvent{.packageType = static_cast<int32_t>(Kind::NewPlayer)});
    NativeExtension::PageOpenDot(newPlayerPage);
  });
}

void PackageOffers::ShowButtons() {
  if (!host) return;
  const bool isForSale = NativeMgr::Current().showIap;
  // Sprites of packs for moves count from 0.
  const auto show = [&](const UIHostView::Button& button, const Engine::Ref<Engine::Label>& name, Kind wanted,
                        Setting sprite, size_t first) {
    const std::vector<uint32_t> all = PacksOf(wanted);
    button->Owner().SetActive(isForSale && !all.empty());
    if (all.empty()) return;
    // The third star pack in the setting has place 2: the button reads 3 in Roman numerals, and
    // the sprite's number is 2 + 1 = 3. The third pack for moves reads 3 as well, but its sprite's
    // number is 2.
    const auto place = static_cast<int32_t>(PlaceOf(wanted, all.front()));
    name->Owner().SetActive(true);
    name->SetText(DisaplyString::ConvertToRoman(place + 1));
    button->Owner().Find("Icon")->Get<Engine::Image>()->sprite =
        Framework::AtlasMgr::GetSprite(tGlobal::TextOf(sprite) + std::to_string(place + first));
  };
  show(host->BtnGlowUp, host->LblGlowUp, Kind::Stars, Setting::StarSprite, 1);
  show(host->BtnMoving, host->LblMoving, Kind::Moving, Setting::MovingSprite, 0);
  host->BtnNew->Owner().SetActive(isForSale && The<ShopModel>().CheckShopItemEnable(newPlayerPack) &&
                                  The<GuideData>().HasLearntFirst());
}

UIHostView::Button PackageOffers::ButtonOf(Kind wanted) const {
  if (!host) return {};
  if (wanted == Kind::Stars) return host->BtnGlowUp;
  return wanted == Kind::NewPlayer ? host->BtnNew : host->BtnMoving;
}

void PackageOffers::OpenFromButton(Kind wanted) {
  std::vector<uint32_t> all = PacksOf(wanted);
  // The last pack may have gone since the button was drawn. Then the buttons are just brought up
  // to date, as Open needs at least one pack.
  if (all.empty()) return ShowButtons();
  for (const auto& [pack, number] : buttonPages) {
    if (pack == all.front()) NativeExtension::PageOpenDot(number);
  }
  Open(wanted, std::move(all));
}

// --- The screen

void PackageOffers::Init(UIMovingPackageView& view) {
  UIHelper::OnBack(view.btn_quit, [this] {
    // Has to be set before Close, while the screen is there to take it. Without a main screen
    // ButtonOf gives an empty button, and `home` stays as it was.
    if (const UIHostView::Button button = ButtonOf(kind)) screen->home = button->Owner();
    screen.Close();
    ShowButtons();
  });
  UIHelper::OnButton(view.btn_get, [this] { The<ShopModel>().BuyShopItem(packs[page], true); });
  UIHelper::OnButton(view.btn_left, [this] { Turn(-1); });
  UIHelper::OnButton(view.btn_right, [this] { Turn(1); });
}

// `newPacks` must not be empty, because Fill reads packs[page]. For the same reason the three
// fields are set before the screen opens.
void PackageOffers::Open(Kind newKind, std::vector<uint32_t> newPacks) {
  kind = newKind;
  packs = std::move(newPacks);
  page = 0;
  screen.Open([this](UIMovingPackageView& view) { Fill(view); });
}

void PackageOffers::Turn(int way) {
  // Reckoned in int, since `page` is unsigned and 0 - 1 would wrap round to a huge number. Of
  // three packs, one step right from page 2 gives 3, which is held at 2.
  page = static_cast<size_t>(std::clamp(static_cast<int>(page) + way, 0, static_cast<int>(packs.size()) - 1));
  Fill(*screen);
}

void PackageOffers::Fill(UIMovingPackageView& view) {
  const auto* const pack = Table<tShopItem>::FindItemByID(packs[page]);
  if (!pack) return;
  view.btn_left->Owner().SetActive(page > 0);
  view.btn_right->Owner().SetActive(page + 1 < packs.size());
  view.icon->sprite = view.GetSprite(pack->icon + "-big");
  view.tx_name->SetText(LanguageUtility::ToWords(pack->name));
  view.tx_btnTxt->SetText(The<ShopModel>().GetIapPriceString(pack->id));
  view.btn_get->Owner().SetActive(!The<ShopModel>().BoughtBefore(pack->id));
  view.icon->SetNativeSize();
  view.Paint(*view.bg, *view.light, *view.tx_name, pack->screenColors);
  ShowContents(view, *pack);
}

// Walks the slots and the goods side by side. Slots left over are hidden, and goods beyond the
// last slot aren't shown. In a used slot just the child named like the line is on, and its "num"
// takes the number.
void PackageOffers::ShowContents(const UIMovingPackageView& view, const tShopItem& pack) {
  const std::vector<RewardItem> goods = PaidGoods::Preview(pack);
  auto good = goods.begin();
  for (const Engine::Ref<Engine::Object>& slot : view.buff->Children()) {
    const bool isUsed = good != goods.end();
    slot->SetActive(isUsed);
    if (!isUsed) continue;
    const Line line = LineOf(good->id, good->count);
    for (const Engine::Ref<Engine::Object>& child : slot->Children())
      child->SetActive(line.name && child->Name() == line.name);
    const Engine::Ref<Engine::Object> shown = line.name ? slot->Find(line.name) : nullptr;
    if (shown) shown->Find("num")->Get<Engine::Label>()->SetText(line.number);
    ++good;
  }
}

// --- When it comes by itself

void PackageOffers::OnOffer(OpenShopPakeageEvent& event) {
  // A given pack and the new player's pack open right away. Stars and moves go through the plan,
  // and then only if the number reached is itself in the setting: with steps 10 and 20, the tenth
  // star is reported and the eleventh isn't.
  const auto wanted = static_cast<Kind>(event.packageType);
  if (!NativeMgr::Current().showIap) return;
  if (event.pack != 0) return Open(wanted, {event.pack});
  if (wanted == Kind::NewPlayer) return Open(wanted, {newPlayerPack});
  const bool isForStars = wanted == Kind::Stars;
  const uint32_t reached = isForStars ? BagController::GetStarNum() : event.buildingId;
  if (Engine::Contains(tGlobal::ListOf(isForStars ? Setting::StarSteps : Setting::MovingBuildings),
                       static_cast<int32_t>(reached)))
    OfferPlan::Report(isForStars ? Occasion::StarsReached : Occasion::Moved);
}

// Relies on MayCome having said yes, since front() needs a list that isn't empty. The page follows
// from the place: the third star pack reports 25 + 2 = 27, the third for moves 31 + 2 = 33.
void PackageOffers::Come(Occasion occasion) {
  const Kind wanted = KindFor(occasion);
  const uint32_t pack = PacksOf(wanted).front();
  Open(wanted, {pack});
  NativeExtension::PageOpenDot((wanted == Kind::Stars ? starPage : movingPage) +
                               static_cast<uint32_t>(PlaceOf(wanted, pack)));
}

// Its counter has changed: the player sees the star.
void PackageOffers::OnStars(BagItemNumChangeEvent& event) {
  if (event.id != BagController::id_SOURCE_STAR || !ControllerManager::SystemIsOpened(SystemEntry::Host))
    return;
  ShowButtons();
  EventEmitter::Emit(OpenShopPakeageEvent{.packageType = static_cast<int32_t>(Kind::Stars)});
}

// The new player's button waits for the first lesson, so a finished one may bring it out.
void PackageOffers::OnLesson(GuideGroupFinishEvent&) { ShowButtons(); }

void PackageOffers::OnPurchase(ShopPurchaseResultEvent& event) {
  if (event.result != 0) return;
  ShowButtons();
  // `packs` is empty until the first Open, so the screen is asked first. If another pack than the
  // one in view was bought, the screen stays.
  if (screen && packs[page] == event.itemId) screen.Close();
}

}  // namespace Nuvor::Game
