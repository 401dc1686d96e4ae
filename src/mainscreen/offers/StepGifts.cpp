/*
 * Puts a mark for each gift on the ladder's bar and shows how far the player has come. Init keeps
 * the view and makes the marks from its pattern. Show reads the state from ShopModel and
 * LadderGifts, so it has to follow Init and be called again after a change. Steps count from 1,
 * the marks in the list from 0.
 */
#include "mainscreen/offers/StepGifts.h"

#include "core/GamePlayer.h"
#include "engine/base/TextFormat.h"
#include "mainscreen/offers/CashLadder.h"
#include "presentation/ui/UIHelper.h"
#include "shop/LadderGifts.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {

void StepGifts::Init(UICashPackageView& newView, std::function<void()> onTaken) {
  view = newView;
  taken = std::move(onTaken);
  gifts = {};
  gifts.SetPattern(newView.giftPattern);
  gifts.Resize(static_cast<size_t>(LadderGifts::Count()),
               [this](size_t index, Gift& gift) { Place(index, gift); });
}

void StepGifts::Place(size_t index, Gift& gift) {
  const auto step = static_cast<int32_t>(index) + 1;
  const float width = view->sldProg->Owner().GetBox()->Size().x;
  const float share = static_cast<float>(step) / static_cast<float>(CashLadder::stepsOfBar);
  // x counts from the bar's middle. On a bar 600 wide, a step at a third of it stands at 600 / 3 -
  // 300 = -100.
  gifts.ObjectOf(index)->SetPosition({width * share - width / 2, 0, 0});
  gift.num->SetText(std::to_string(step));
  Framework::UIHelper::OnClick(gift.button, [this, step] {
    if (LadderGifts::Take(step)) taken();
  });
}

void StepGifts::Show() {
  for (size_t i = 0; i < gifts.Count(); ++i) ShowOne(static_cast<int32_t>(i) + 1, gifts[i]);
}

void StepGifts::ShowOne(int32_t step, Gift& gift) const {
  const bool isReached = The<ShopModel>().GetCashPackageLevel() >= step;
  const bool isTaken = The<ShopModel>().IsCashGiftGet(step), waits = LadderGifts::Waits(step);
  gift.locked->SetActive(!isReached);
  gift.unlock->SetActive(isReached);
  gift.bubble->SetActive(waits);
  gift.button->SetEnabled(!isTaken);
  // Step 3 shows icon_cashGift_003, and icon_cashGift_003_1 once it is taken.
  gift.icon->sprite =
      view->GetSprite(Engine::Format(isTaken ? "icon_cashGift_00{0}_1" : "icon_cashGift_00{0}", step));
  gift.player->Play(waits ? "wait" : "rest");
}

}  // namespace Nuvor::Game
