/*
 * Fills one shelf of the shop: title, a line on what the player already has, an optional free
 * gift, and the cards of the items on sale. ItemsOf decides which items appear, and both HeightOf
 * and Show use it, so the height fits the cards that are laid out. The free gift comes from the
 * table freeSlots, found by the shelf's frame name; its functions give the amount, the wait and a
 * reason not to take it now. A tap claims the gift through ShopGifts and then asks the caller to
 * redraw.
 */
#include "shop/ShopShelf.h"

#include <algorithm>

#include "core/DisaplyString.h"
#include "core/GamePlayer.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"
#include "core/tips/Tips.h"
#include "core/wallet/BagController.h"
#include "core/wallet/KnownItems.h"
#include "engine/base/TextFormat.h"
#include "engine/ui/Canvas.h"
#include "foundation/KnownIds.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "mall/MallModel.h"
#include "pets/PetData.h"
#include "pets/PetModel.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "shop/ShopEmployeeModel.h"
#include "shop/ShopGifts.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {
namespace {

using EnumDefine::ValueProperty, Framework::LanguageUtility, Framework::UIHelper;
using Tables::tShopFrame, Tables::tShopItem;

const TextId forNothing{11}, staminaText{1818}, ordersText{1817}, foreverText{1832};
constexpr uint32_t staminaShelf = 1014;  // tShopFrame

int64_t Now() { return Framework::DateTimeExtensions::NowSeconds(); }

// Keeps the order of the shelf's content and leaves out ids without a table row and items not sold
// here.
std::vector<const tShopItem*> ItemsOf(const tShopFrame& shelf) {
  std::vector<const tShopItem*> items;
  for (const uint32_t id : shelf.content) {
    const tShopItem* const item = Table<tShopItem>::FindItemByID(id);
    if (item && ShopModel::IsSoldHere(*item)) items.push_back(item);
  }
  return items;
}

// --- What is free from time to time

struct FreeSlot {
  const char* kind;  // of the shelf
  ShopGifts::Gift gift;
  std::string (*amount)();
  // Zero or less means ready: the snack's time minus now turns negative once it has passed.
  int64_t (*wait)();                         // seconds
  uint32_t (*whyNot)() = [] { return 0u; };  // the text that says why it would be lost; 0: it wouldn't
};

const FreeSlot freeSlots[] = {
    {"frame2", ShopGifts::Gift::Diamonds,
     [] { return LanguageUtility::Number(The<ShopModel>().GetFreeDiamondNum()); },
     [] {
       const ShopModel& shop = The<ShopModel>();
       return shop.CanClaimFreeDiamond() ? 0 : shop.GetFreeDiamondCDLeft();
     }},
    {"frame4", ShopGifts::Gift::Snack,
     [] { return LanguageUtility::Number(tGlobal::NumberOf(Setting::FreeSnack, 1)); },
     [] { return The<PetData>().FreeSnackTime - Now(); }},
    {"frame8", ShopGifts::Gift::Orders,
     [] { return LanguageUtility::Duration(int64_t{60} * The<ShopModel>().GetFreeOrderNum()); },
     [] { return The<ShopModel>().GetFreeOrderCDLeft(); }, ShopModel::WhyNoOrders}};

const FreeSlot* FreeSlotOn(const std::string& kind) {
  // kind is a std::string, so the search compares characters, not the addresses of the names.
  const auto* const slot = std::ranges::find(freeSlots, kind, &FreeSlot::kind);
  return slot == std::end(freeSlots) ? nullptr : slot;
}

// --- The line below the title: what the player has of it already

std::string Sum(ValueProperty kind, EPetBounsType pets) {
  const float sum = The<ShopEmployeeModel>().ShopEmployeePropertys(kind) + PetModel::GetImproveByPet(pets);
  return sum > 0 ? " " + DisaplyString::ToDisaplyString(sum, kind) : "";
}

std::string OrdersLeft() {
  // A time already past shows as zero, not as a negative span.
  return LanguageUtility::ToWords(ordersText, LanguageUtility::Duration(std::max<int64_t>(
                                                  The<MallModel>().GetAutoReciveTimer() - Now(), 0)));
}

std::string SubtitleOf(const tShopFrame& shelf) {
  const std::string words = shelf.desc == 0 ? std::string() : LanguageUtility::ToWords(shelf.desc);
  if (shelf.frame == "frame3") return words + Sum(ValueProperty::MoneyEnhance, EPetBounsType::Cash);
  if (shelf.frame == "frame6") return words + Sum(ValueProperty::OfflineLimit, EPetBounsType::OffLimit);
  if (shelf.frame == "frame9") return words + Sum(ValueProperty::MoodImprove, EPetBounsType::Mood);
  if (shelf.id == staminaShelf) return LanguageUtility::ToWords(staminaText, BagController::GetVitNum());
  if (shelf.frame == "frame7") return OrdersLeft();
  if (shelf.frame != "frame8") return words;
  return BagController::IsEnough(KnownItems::permanentOrders, 1) ? LanguageUtility::ToWords(foreverText)
                                                                 : OrdersLeft();
}

}  // namespace

float ShopShelf::HeightOf(const tShopFrame& shelf) {
  constexpr size_t abreast = 3;
  constexpr float cardHeight = 320, below = 12;
  const size_t count = ItemsOf(shelf).size() + (FreeSlotOn(shelf.frame) ? 1 : 0);
  // Rounds up to full rows: seven items and a free gift make 8, (8 + 2) / 3 is 3 rows, so 3 * 320
  // + 12 = 972. A shelf with nothing on it still takes 12.
  return static_cast<float>((count + abreast - 1) / abreast) * cardHeight + below;
}

void ShopShelf::Show(const tShopFrame& shelf, int64_t version, const Calls& calls) {
  // The wait is shown as of this call, so the countdown moves only when the caller passes a new
  // version.
  if (shown == &shelf && shownVersion == version) return;
  shown = &shelf;
  shownVersion = version;
  title->SetText(shelf.title == 0 ? std::string() : LanguageUtility::ToWords(shelf.title));
  subtitle->SetText(SubtitleOf(shelf));
  ShowFree(shelf.frame, calls);
  if (cards.Count() == 0) cards.SetPattern(temp);
  const std::vector<const tShopItem*> items = ItemsOf(shelf);
  cards.Resize(items.size());
  for (size_t i = 0; i < items.size(); ++i) cards[i].Show(shelf, *items[i], calls.explain, calls.showFirst);
}

void ShopShelf::ShowFree(const std::string& kind, const Calls& calls) {
  const FreeSlot* const slot = FreeSlotOn(kind);
  if (!slot) return;
  const int64_t wait = slot->wait();
  // The reason is asked for only once the wait is over; a wait of 90 shows its duration on a
  // closed button without a dot.
  const uint32_t obstacle = wait > 0 ? 0 : slot->whyNot();
  freeNum->SetText(slot->amount());
  freeText->SetText(wait > 0 ? LanguageUtility::Duration(wait) : LanguageUtility::ToWords(forNothing));
  freeDot->SetEnabled(wait <= 0 && obstacle == 0);
  UIHelper::SetUsable(FreeBtn, wait <= 0);
  // Grey but still open to taps, because SetUsable allowed them above, and a tap then tells the
  // reason.
  if (obstacle != 0) UIHelper::SetGrey(FreeBtn, true);
  // Holds calls by reference, so the caller's Calls must live as long as this handler can run. A
  // claim that returns false asks for no redraw.
  UIHelper::OnButton(FreeBtn, [slot, obstacle, button = FreeBtn, &calls] {
    if (obstacle != 0) return Tips::ShowTips(obstacle);
    if (ShopGifts::Claim(slot->gift, Engine::Canvas::ToPixel(button->Owner()))) calls.redraw();
  });
}

}  // namespace Nuvor::Game
