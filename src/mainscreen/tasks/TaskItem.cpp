#include "mainscreen/tasks/TaskItem.h"

#include "core/KnownIds.h"
#include "core/wallet/BagController.h"
#include "engine/base/Clock.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Canvas.h"
#include "presentation/atlas/AtlasMgr.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/ButtonColor.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Framework::AtlasMgr, Framework::LanguageUtility;

namespace {

const TextId claimText{12}, goText{26};

constexpr double breath = 0.35;  // seconds until the next tap counts

}  // namespace

void TaskItem::Init(std::function<void()> onTap) {
  Framework::UIHelper::OnButton(btn_reward, [this, onTap = std::move(onTap)] {
    if (shownButton != Button::NotYet && Engine::Clock::runTime - changedAt > breath) onTap();
  });
}

void TaskItem::Show(const Content& content) {
  go_allDone->SetActive(false);
  img_kind->sprite = content.icon;
  tx_desc->SetText(content.name);
  tx_task->SetText(content.process);
  sld_main->SetValue(content.processValue);
  tx_reward->SetText(LanguageUtility::Number(content.reward));
  img_reward->sprite = AtlasMgr::GetSprite(
      content.currency == BagController::id_SOURCE_CASH ? "icon_cash_001" : "icon_diamond_001");
  if (content.id == shownId && content.button == shownButton) return;
  const bool isNext = shownId != 0 && content.id != shownId;
  shownId = content.id;
  ShowButton(content.button);
  if (!isNext) return;
  changedAt = Engine::Clock::runTime;
  Engine::Tweens::StopAll(root, true);
  Engine::PunchScale(root, Engine::Vector3(0.04f), 1, 0.3f);
}

void TaskItem::ShowAllDone() {
  ShowButton(Button::NotYet);
  go_allDone->SetActive(true);
}

void TaskItem::ShowButton(Button button) {
  shownButton = button;
  const bool isShare = button == Button::Share, isClaim = button == Button::Claim;
  const bool leadsOn = isShare || button == Button::Go;
  Framework::ButtonColor::Set(*face, *tx_btn, isClaim ? "green" : leadsOn ? "blue" : "grey");
  tx_btn->SetText(LanguageUtility::ToWords(button == Button::Go ? goText : claimText));
  tx_btn->Owner().SetActive(!isShare);
  tx_share->Owner().SetActive(isShare);
  icon_share->SetActive(isShare);
  paper->sprite = AtlasMgr::GetSprite(isClaim ? "slot-on" : "card");

  const Engine::Ref<Engine::Object> swelling = btn_reward->Owner();
  Engine::Tweens::StopAll(swelling);
  swelling->SetScale({1, 1, 1});
  if (!isClaim) return;
  Engine::ScaleTo(swelling, Engine::Vector3(1.06f), 0.4f)
      .With(Engine::Ease::InOutQuad)
      .Times(Engine::Tween::endless, Engine::Tween::Repeat::ThereAndBack);
}

Engine::Vector2 TaskItem::RewardPixel() const { return Engine::Canvas::ToPixel(img_reward->Owner()); }

}  // namespace Nuvor::Game
