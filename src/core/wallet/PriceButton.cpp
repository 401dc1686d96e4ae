/*
 * Runs a button with a price, from its look to the purchase. Show stores price, goods and
 * obstacle, and Refresh derives the look from them, again at every BagItemNumChangeEvent. Tap
 * checks the obstacle first, then the purse, and only then begins a pause and calls `buy`. Init
 * has to supply button and label before anything can be drawn.
 */
#include "core/wallet/PriceButton.h"

#include <algorithm>

#include "core/ShopShelf.h"
#include "core/events/WalletEvents.h"
#include "core/tips/Tips.h"
#include "core/wallet/BagController.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/audio/AudioT.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter;
using Framework::LanguageUtility, Framework::TapPause;

const TextId cashMissingText{910}, diamondsMissingText{1842}, goText{26};
const ShelfId diamondPacksShelf{1006};

// Cash comes back by itself: whoever taps on and on buys on and on.
TapPause::Length PauseAfter(PriceButton::Price paid) {
  return paid.item == BagController::id_SOURCE_CASH ? TapPause::expected : TapPause::unread;
}

// Nobody needs to read what the purse hardly notices.
bool IsTrifle(PriceButton::Price price) {
  constexpr uint32_t share = 20;
  // A twentieth of the cash: with 10,000 held, prices up to 500 are trifles.
  return price.item == BagController::id_SOURCE_CASH && price.count <= BagController::GetCashNum() / share;
}

}  // namespace

PriceButton::PriceButton() {
  all.push_back(this);
  EventEmitter::Register<&PriceButton::OnMoney>(this);
  EventEmitter::Register<&PriceButton::OnScreen>(this);
}
PriceButton::~PriceButton() {
  // `all` and the emitter hold plain pointers to this button, so all three entries have to go with
  // it.
  std::erase(all, this);
  EventEmitter::Unregister<&PriceButton::OnMoney>(this);
  EventEmitter::Unregister<&PriceButton::OnScreen>(this);
}

void PriceButton::Init(Engine::Ref<FirmWare::EventAdaptor> newButton, Engine::Ref<Engine::Label> newLabel,
                       Engine::Delegate<void()> newBuy) {
  // Only a new label is asked for its look. The same one may be wearing the red of a shortage,
  // which would then be kept as its normal look.
  if (newLabel && newLabel != label) ownLook = newLabel->look;
  button = newButton;
  label = newLabel;
  buy = std::move(newBuy);
  Framework::UIHelper::OnButton(button, [this] { Tap(); });
  pause = TapPause::Of(button);
}

void PriceButton::Show(Price newPrice, std::string newObstacle, uint32_t newGoods) {
  const bool isAnother = newGoods != goods;
  // Has to come before the fields below are overwritten, as it compares old with new. It matters
  // only while a finger is on the button.
  if ((isAnother || newPrice != price) && pause && pause->HasFinger()) {
    // Alike means up to about double: from 100, a price of 200 passes (200 / 2 = 100), while 202
    // doesn't. Halving the new price can't overflow as doubling the old one could.
    const bool isAlike = !isAnother && newPrice.count / 2 <= price.count;
    const bool isExpected = newPrice.item == price.item && (isAlike || IsTrifle(newPrice));
    pause->Begin(isExpected ? PauseAfter(price) : isAnother ? TapPause::another : TapPause::unread);
  }
  price = newPrice;
  goods = newGoods;
  obstacle = std::move(newObstacle);
  Refresh();
}

Engine::Ref<PriceButton> PriceButton::On(const Engine::Object& element) {
  // Buttons that haven't been through Init have no element yet and are skipped.
  const auto found = std::ranges::find_if(
      all, [&](const PriceButton* each) { return each->button && &each->button->Owner() == &element; });
  return found == all.end() ? nullptr : *found;
}

void PriceButton::SetCovered(bool newIsCovered) {
  isCovered = newIsCovered;
  Refresh();
}

void PriceButton::Refresh() {
  if (!button || !label) return;
  // isCovered changes only the look; Tap still asks the purse itself.
  const bool isFree = price.item == 0,
             isAffordable = isFree || isCovered || BagController::IsEnough(price.item, price.count);
  if (!isFree) label->SetText(BagController::SeparateNumberWithComma(price.count));
  // Puts the normal look back first, so that the red goes away once the price can be paid. An
  // obstacle makes the button grey but not the number red.
  label->look = ownLook;
  Framework::UIHelper::SetGrey(button, !isAffordable || !obstacle.empty() || !button->IsEnabled());
  if (!isAffordable) label->look = LookOfShortage();
}

void PriceButton::Tap() {
  if (!obstacle.empty()) return Tips::ShowTips(obstacle);
  // A free price of item 0 and count 0 passes, since any count is at least 0.
  if (!BagController::IsEnough(price.item, price.count)) return TellShortage(price);
  // Begun before `buy`, which may call Show with the next price; a pause that Show begins then
  // comes after this one.
  if (pause) pause->Begin(PauseAfter(price));
  hasSold = true;
  buy();
}

// The reward is gone, and the price is back where the finger tapped it away.
void PriceButton::OnScreen(Framework::SomeViewStatusChange& event) {
  using Status = Framework::SomeViewStatusChange::Status;
  if (event.ViewId != eVIEW_ID::REWARDSHOW_VIEW || event.status != Status::Hided) return;
  // Clears the flag even without a pause, so one purchase causes at most one pause here.
  if (std::exchange(hasSold, false) && pause) pause->Begin(TapPause::unread);
}

Engine::Look PriceButton::LookOfShortage() {
  const auto look = Engine::Assets::Load<Engine::Look>("UI/Font/font_entry RedOutline Material.mat");
  return look ? *look : Engine::Look();
}

void PriceButton::TellShortage(Price price) {
  // Capped so that the unsigned difference can't wrap: 100 with 30 held lacks 70, and with 150
  // held lacks 0.
  const uint32_t missing = price.count - std::min(price.count, BagController::GetItemCount(price.item));
  if (price.item != BagController::id_SOURCE_DIAMOND)
    return Tips::ShowTips(LanguageUtility::ToWords(cashMissingText, missing));
  Tips::ShowBtnTips(
      LanguageUtility::ToWords(diamondsMissingText, missing), [] { GoToShelf(diamondPacksShelf); },
      LanguageUtility::ToWords(goText));
}

}  // namespace Nuvor::Game
