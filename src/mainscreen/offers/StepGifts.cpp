#include "mainscreen/offers/StepGifts.h"

#include "core/GamePlayer.h"
#include "core/events/HostEvents.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/log/ULogger.h"
#include "mainscreen/offers/CashLadder.h"
#include "presentation/ui/UIHelper.h"
#include "shop/Business.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {
namespace {

constexpr RewardPolicy asPurchase{.way = EAddWay::Shop};

// None, with an error in the log, when the pack has no gift.
const Tables::tDropGroup* GiftOf(int32_t step) {
  const std::vector<uint32_t> packs = CashLadder::Packs();
  if (step < 1 || static_cast<size_t>(step) > packs.size()) return nullptr;
  const uint32_t id = packs[static_cast<size_t>(step) - 1];
  const auto* const pack = Table<Tables::tShopItem>::FindItemByID(id);
  if (pack && !pack->param2.empty())
    return Table<Tables::tDropGroup>::FindItemByID(static_cast<uint32_t>(pack->param2[0]));
  Engine::Log::Error("shop item {0} has no gift in its param2", id);
  return nullptr;
}

bool IsLucky(int32_t step) {
  const int32_t percent = tGlobal::NumberOf(Setting::ExtraGiftChances, static_cast<size_t>(step) - 1);
  return Engine::Random::Play().Below(0, 100) < percent;
}

}  // namespace

bool StepGifts::Take(int32_t step) {
  ShopModel& shop = The<ShopModel>();
  const Tables::tDropGroup* const gift = GiftOf(step);
  if (!gift || shop.GetCashPackageLevel() < step || shop.IsCashGiftGet(step)) return false;
  shop.AddCashGift(step);
  std::vector<uint32_t> items = gift->itemIdGroups;
  std::vector<float> counts = gift->itemsCount;
  const auto* const extra = Table<Tables::tDropGroup>::FindItemByID(tGlobal::NumberOf(Setting::ExtraGift));
  if (extra && !extra->itemIdGroups.empty() && IsLucky(step)) {
    items.push_back(extra->itemIdGroups.front());
    counts.push_back(1);
  }
  Business::Show(Business::GetReward(items, counts, asPurchase));
  FirmWare::ULogger::Log(0, "GetCashPackageGift");
  Framework::EventEmitter::Emit(RefreshActivityEvent());
  return true;
}

void StepGifts::Init(UICashPackageView& newView) {
  view = newView;
  gifts = {};
  gifts.SetPattern(newView.giftPattern);
  size_t count = 0;
  while (GiftOf(static_cast<int32_t>(count) + 1)) {
    if (++count == CashLadder::Packs().size()) break;
  }
  gifts.Resize(count, [this](size_t index, Gift& gift) { Place(index, gift); });
}

void StepGifts::Place(size_t index, Gift& gift) {
  const auto step = static_cast<int32_t>(index) + 1;
  const float width = view->sldProg->Owner().GetBox()->Size().x;
  const float share = static_cast<float>(step) / static_cast<float>(CashLadder::stepsOfBar);
  gifts.ObjectOf(index)->SetPosition({width * share - width / 2, 0, 0});
  gift.num->SetText(std::to_string(step));
  Framework::UIHelper::OnClick(gift.button, [this, step] {
    if (Take(step)) Show();
  });
}

void StepGifts::Show() {
  for (size_t i = 0; i < gifts.Count(); ++i) ShowOne(static_cast<int32_t>(i) + 1, gifts[i]);
}

void StepGifts::ShowOne(int32_t step, Gift& gift) const {
  const bool isReached = The<ShopModel>().GetCashPackageLevel() >= step;
  const bool isTaken = The<ShopModel>().IsCashGiftGet(step), waits = isReached && !isTaken;
  gift.locked->SetActive(!isReached);
  gift.unlock->SetActive(isReached);
  gift.bubble->SetActive(waits);
  gift.button->SetEnabled(!isTaken);
  gift.icon->sprite =
      view->GetSprite(Engine::Format(isTaken ? "icon_cashGift_00{0}_1" : "icon_cashGift_00{0}", step));
  gift.player->Play(waits ? "wait" : "rest");
}

}  // namespace Nuvor::Game
