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
#include "shop/ShopModel.h"

namespace Nuvor::Game {
namespace {

using EnumDefine::ValueProperty, Framework::LanguageUtility, Framework::UIHelper;
using Tables::tShopFrame, Tables::tShopItem;

const TextId forNothing{11}, staminaText{1818}, ordersText{1817}, foreverText{1832};
constexpr uint32_t staminaShelf = 1014;  // tShopFrame

int64_t Now() { return Framework::DateTimeExtensions::NowSeconds(); }

std::vector<const tShopItem*> ItemsOf(const tShopFrame& shelf) {
  std::vector<const tShopItem*> items;
  for (const uint32_t id : shelf.content) {
    const tShopItem* const item = Table<tShopItem>::FindItemByID(id);
    if (item && ShopModel::IsSoldHere(*item)) items.push_back(item);
  }
  return items;
}

// --- What is free from time to time

struct Gift {
  const char* kind;  // of the shelf
  std::string (*amount)();
  int64_t (*wait)();  // seconds
  void (*take)(Engine::Vector2 from);
  uint32_t (*whyNot)() = [] { return 0u; };  // the text that says why it would be lost; 0: it wouldn't
};

void TakeDiamonds(Engine::Vector2 from) {
  ShopModel& shop = The<ShopModel>();
  if (!shop.ClaimFreeDiamond()) return;
  BagController::AddItem(EAddWay::None, BagController::id_SOURCE_DIAMOND,
                         static_cast<uint32_t>(shop.GetFreeDiamondNum()), from);
}

void TakeSnack(Engine::Vector2 from) {
  if (The<PetModel>().CheckSnackRedPointState() == 0) return;
  The<PetModel>().SetFreeSnackTime(Now() + tGlobal::NumberOf(Setting::FreeSnack, 2));
  BagController::AddItem(EAddWay::FreeSnack, static_cast<uint32_t>(tGlobal::NumberOf(Setting::FreeSnack, 0)),
                         static_cast<uint32_t>(tGlobal::NumberOf(Setting::FreeSnack, 1)), from);
}

void TakeOrders(Engine::Vector2) {
  ShopModel& shop = The<ShopModel>();
  if (shop.ClaimFreeOrder()) The<MallModel>().SetAutoReciveByShop(int64_t{shop.GetFreeOrderNum()} * 60);
}

const Gift gifts[] = {
    {"frame2", [] { return LanguageUtility::Number(The<ShopModel>().GetFreeDiamondNum()); },
     [] {
       const ShopModel& shop = The<ShopModel>();
       return shop.CanClaimFreeDiamond() ? 0 : shop.GetFreeDiamondCDLeft();
     },
     TakeDiamonds},
    {"frame4", [] { return LanguageUtility::Number(tGlobal::NumberOf(Setting::FreeSnack, 1)); },
     [] { return The<PetData>().FreeSnackTime - Now(); }, TakeSnack},
    {"frame8", [] { return LanguageUtility::Duration(int64_t{60} * The<ShopModel>().GetFreeOrderNum()); },
     [] { return The<ShopModel>().GetFreeOrderCDLeft(); }, TakeOrders, ShopModel::WhyNoOrders}};

const Gift* GiftOn(const std::string& kind) {
  const auto* const gift = std::ranges::find_if(gifts, [&](const Gift& each) { return kind == each.kind; });
  return gift == std::end(gifts) ? nullptr : gift;
}

// --- The line below the title: what the player has of it already

std::string Sum(ValueProperty kind, EPetBounsType pets) {
  const float sum = The<ShopEmployeeModel>().ShopEmployeePropertys(kind) + PetModel::GetImproveByPet(pets);
  return sum > 0 ? " " + DisaplyString::ToDisaplyString(sum, kind) : "";
}

std::string OrdersLeft() {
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
  const size_t count = ItemsOf(shelf).size() + (GiftOn(shelf.frame) ? 1 : 0);
  return static_cast<float>((count + abreast - 1) / abreast) * cardHeight + below;
}

void ShopShelf::Show(const tShopFrame& shelf, int64_t version, const Calls& calls) {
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
  const Gift* const gift = GiftOn(kind);
  if (!gift) return;
  const int64_t wait = gift->wait();
  const uint32_t obstacle = wait > 0 ? 0 : gift->whyNot();
  freeNum->SetText(gift->amount());
  freeText->SetText(wait > 0 ? LanguageUtility::Duration(wait) : LanguageUtility::ToWords(forNothing));
  freeDot->SetEnabled(wait <= 0 && obstacle == 0);
  UIHelper::SetUsable(FreeBtn, wait <= 0);
  if (obstacle != 0) UIHelper::SetGrey(FreeBtn, true);
  UIHelper::OnButton(FreeBtn, [gift, obstacle, button = FreeBtn, &calls] {
    if (obstacle != 0) return Tips::ShowTips(obstacle);
    gift->take(Engine::Canvas::ToPixel(button->Owner()));
    calls.redraw();
  });
}

}  // namespace Nuvor::Game
