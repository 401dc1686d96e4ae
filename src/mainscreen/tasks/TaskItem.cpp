/*
 * Draws one task card and plays the change from a finished task to the next. Show() writes the
 * content but redraws the button only when the task, the button or its needs have changed, and
 * Init() drops taps that come too soon or while the button is NotYet. Stamp() copies the card,
 * hides the real one and animates the copy away; the hidden card can be filled meanwhile, and
 * LetNextIn() then slides it in.
 */
#include "mainscreen/tasks/TaskItem.h"

#include "core/wallet/BagController.h"
#include "engine/base/Clock.h"
#include "engine/motion/Sequence.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "foundation/KnownIds.h"
#include "presentation/atlas/AtlasMgr.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/ButtonColor.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Engine::Object, Engine::Ref;
using Framework::AtlasMgr, Framework::LanguageUtility;

namespace {

const TextId claimText{12}, goText{26};
const SoundId stampSound{70};

constexpr double breath = 0.35;  // seconds until the next tap counts

// It comes down on the card, which then leaves.
Engine::Sequence ShowStamp(const Ref<Object>& card) {
  // Fall and look add up to stamping: 0.12 + 0.23 = 0.35 seconds, after which the card takes 0.3
  // more to leave.
  constexpr float height = 120, fall = 0.12f, look = TaskItem::stamping - fall, leave = 0.3f, aside = 720,
                  tilt = -7;
  const Ref<Object> seal = card->Find("Seal"), stamp = card->Find("Stamp");
  // The scene has the stamp where it shall land, so that spot is kept before the stamp is lifted
  // by 120.
  const Engine::Vector2 paperPlace = stamp->GetBox()->Position();
  stamp->GetBox()->SetPosition(paperPlace + Engine::Vector2(0, height));
  stamp->SetActive(true);
  return Engine::Sequence(card)
      .Append([=] { return Engine::MoveAnchoredTo(stamp, paperPlace, fall).With(Engine::Ease::InQuad); })
      .Call([=] {
        seal->SetActive(true);
        seal->SetScale(Engine::Vector3(1.3f));
        Engine::ScaleTo(seal, Engine::Vector3(1), fall);
        Engine::PunchScale(card, {0.01f, -0.04f, 0}, 1, look);
        Engine::MoveAnchoredTo(stamp, paperPlace + Engine::Vector2(height / 2, 2 * height), leave);
      })
      .Pause(look)
      .Append([=] {
        Engine::TurnTo(card, tilt, leave);
        return Engine::MoveAnchoredTo(card, {aside, 0}, leave).With(Engine::Ease::InBack);
      });
}

}  // namespace

void TaskItem::Init(std::function<void()> onTap) {
  Framework::UIHelper::OnButton(btn_reward, [this, onTap = std::move(onTap)] {
    if (shownButton != Button::NotYet && Engine::Clock::runTime - changedAt > breath) onTap();
  });
}

void TaskItem::Show(const Content& content) {
  constexpr float whole = 120, piece = 74;
  go_allDone->SetActive(false);
  img_kind->sprite = content.icon;
  img_kind->Owner().GetBox()->SetSize(Engine::Vector2(content.isWholePicture ? whole : piece));
  tx_desc->SetText(content.name);
  tx_task->SetText(content.process);
  sld_main->SetValue(content.processValue);
  tx_reward->SetText(LanguageUtility::Number(content.reward));
  img_reward->sprite = AtlasMgr::GetSprite(
      content.currency == BagController::id_SOURCE_CASH ? "icon_cash_001" : "icon_diamond_001");
  // The panel calls this every second; going on would restart the swelling of the button each
  // time.
  if (content.id == shownId && content.button == shownButton && content.firstNeeds == shownNeeds) return;
  // Only a new task starts the wait again. When the same task turns from Go to Claim, the wait
  // isn't renewed.
  if (content.id != shownId) changedAt = Engine::Clock::runTime;
  shownId = content.id;
  ShowButton(content.button, content.firstNeeds);
}

void TaskItem::ShowAllDone() {
  // NotYet makes the handler from Init() drop taps while there is no task.
  ShowButton(Button::NotYet);
  go_allDone->SetActive(true);
}

// --- The stamp. It holds nobody up: a tap on it brings the next card at once.

void TaskItem::Stamp() {
  // Ends an earlier stamp first, so that no more than one copy is around.
  LetNextIn();
  sounds.Play(stampSound);
  const Ref<Object> next = paper->Owner();
  // Taken while the card still shows the finished task; new content may be filled in only after
  // this.
  leaving = Engine::CopyObject(*next, root);
  next->SetActive(false);
  // Runs when the animation ends or at a tap on the copy. The reference is checked because the
  // item may be gone by then.
  const auto end = [self = Ref(this)] {
    if (self) self->LetNextIn();
  };
  leaving->Find("btn_reward")->Get<FirmWare::EventAdaptor>()->onPointerClick.Add([self = Ref(this), end] {
    if (self) self->sounds.Stop();
    end();
  });
  ShowStamp(leaving).Call(end);
}

void TaskItem::LetNextIn() {
  constexpr float aside = 720, seconds = 0.35f;
  // Lets both ends of Stamp() call this: the second finds no copy and does nothing.
  if (!leaving) return;
  leaving->Destroy();
  leaving = nullptr;
  // The wait starts again, so that a second tap meant for the stamped card doesn't hit the new
  // one.
  changedAt = Engine::Clock::runTime;
  const Ref<Object> next = paper->Owner();
  next->SetActive(true);
  next->GetBox()->SetPosition({aside, 0});
  Engine::MoveAnchoredTo(next, {0, 0}, seconds).With(Engine::Ease::OutBack);
}

void TaskItem::ShowButton(Button button, const std::string& firstNeeds) {
  shownButton = button;
  shownNeeds = firstNeeds;
  const bool isShare = button == Button::Share, isClaim = button == Button::Claim;
  const bool leadsOn = isShare || button == Button::Go;
  Framework::ButtonColor::Set(*face, *tx_btn, isClaim ? "green" : leadsOn ? "blue" : "grey");
  tx_btn->SetText(firstNeeds.empty() ? LanguageUtility::ToWords(button == Button::Go ? goText : claimText)
                                     : firstNeeds);
  tx_btn->Owner().SetActive(!isShare);
  tx_share->Owner().SetActive(isShare);
  icon_share->SetActive(isShare);
  paper->sprite = AtlasMgr::GetSprite(isClaim ? "slot-on" : "card");

  const Engine::Ref<Engine::Object> swelling = btn_reward->Owner();
  // Stops the endless swelling of an earlier Claim before the scale is reset, else it would go on
  // changing it.
  Engine::Tweens::StopAll(swelling);
  swelling->SetScale({1, 1, 1});
  if (!isClaim) return;
  Engine::ScaleTo(swelling, Engine::Vector3(1.06f), 0.4f)
      .With(Engine::Ease::InOutQuad)
      .Times(Engine::Tween::endless, Engine::Tween::Repeat::ThereAndBack);
}

Engine::Vector2 TaskItem::RewardPixel() const { return Engine::Canvas::ToPixel(img_reward->Owner()); }

}  // namespace Nuvor::Game
