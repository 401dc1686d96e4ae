#include "core/wallet/PriceButton.h"

#include "core/ShopShelf.h"
#include "core/events/WalletEvents.h"
#include "core/tips/Tips.h"
#include "core/wallet/BagController.h"
#include "engine/base/TextFormat.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/audio/AudioT.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter;
using Framework::LanguageUtility;

const TextId tooLittleText{910}, diamondsMissingText{1842}, goText{26};
const ShelfId diamondPacksShelf{1006};

// Of prices that the player can't pay.
Engine::Look RedLook() {
  const auto look = Engine::Assets::Load<Engine::Look>("UI/Font/font_entry RedOutline Material.mat");
  return look ? *look : Engine::Look();
}

}  // namespace

PriceButton::PriceButton() { EventEmitter::Register<&PriceButton::OnMoney>(this); }
PriceButton::~PriceButton() { EventEmitter::Unregister<&PriceButton::OnMoney>(this); }

void PriceButton::Init(Engine::Ref<FirmWare::EventAdaptor> newButton, Engine::Ref<Engine::Label> newLabel,
                       Engine::Delegate<void()> newBuy) {
  if (newLabel && newLabel != label) ownLook = newLabel->look;
  button = newButton;
  label = newLabel;
  buy = std::move(newBuy);
  Framework::UIHelper::OnButton(button, [this] { Tap(); });
}

void PriceButton::Show(Price newPrice, std::string newObstacle) {
  price = newPrice;
  obstacle = std::move(newObstacle);
  Refresh();
}

void PriceButton::Refresh() {
  if (!button || !label) return;
  const bool isAffordable = BagController::IsEnough(price.item, price.count);
  label->SetText(BagController::SeparateNumberWithComma(price.count));
  label->look = ownLook;
  Framework::UIHelper::SetGrey(button, !isAffordable || !obstacle.empty());
  if (!isAffordable) label->look = RedLook();
}

void PriceButton::Tap() {
  if (!obstacle.empty()) return Tips::ShowTips(obstacle);
  if (!BagController::IsEnough(price.item, price.count)) return TellShortage(price);
  buy();
}

void PriceButton::TellShortage(Price price) {
  if (price.item != BagController::id_SOURCE_DIAMOND) return Tips::ShowTips(tooLittleText);
  const uint32_t missing = price.count - std::min(price.count, BagController::GetDiamondNum());
  Tips::ShowBtnTips(
      Engine::Format(LanguageUtility::ToWords(diamondsMissingText), missing),
      [] { GoToShelf(diamondPacksShelf); }, LanguageUtility::ToWords(goText));
}

}  // namespace Nuvor::Game
