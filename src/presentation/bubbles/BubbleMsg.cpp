#include "presentation/bubbles/BubbleMsg.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Clock.h"
#include "engine/base/TextFormat.h"
#include "engine/render/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/FitContent.h"
#include "foundation/boot/UINode.h"
#include "presentation/atlas/AtlasMgr.h"

namespace Nuvor::Framework {

using Engine::Object, Engine::Ref, Engine::Vector2;

namespace {

// The one of that name, or none.
void ShowOnly(const Object& parent, const std::string& name) {
  for (const auto& child : parent.ChildList()) child->SetActive(child->Name() == name);
}

}  // namespace

Engine::NodeList<BubbleMsg> BubbleMsg::Nodes() {
  return {{"Exp", &BubbleMsg::exp},
          {"Exp/LblExp", &BubbleMsg::expText},
          {"Dialog", &BubbleMsg::dialog},
          {"Dialog/LblDialog", &BubbleMsg::dialogText},
          {"Dialog/ImgMood", &BubbleMsg::moodImage},
          {"Mood", &BubbleMsg::mood},
          {"Action", &BubbleMsg::action},
          {"Repair", &BubbleMsg::repair},
          {"Repair/ImgRep", &BubbleMsg::repairImage},
          {"MoodIncrease_Indicator", &BubbleMsg::increase},
          {"MoodDecrease_Indicator", &BubbleMsg::decrease},
          {"TreeHold", &BubbleMsg::treeHold},
          {"BtnTreeHold", &BubbleMsg::btnTreeHold},
          {"bubble3", &BubbleMsg::npcBubble},
          {"bubble3/bg", &BubbleMsg::npcBubbleBtn},
          {"bubble3/bg/Icon", &BubbleMsg::npcIcon}};
}

void BubbleMsg::OnCreated() {
  Engine::Bind(*this, Owner());
  dialogSize = dialogText->Owner().Get<Engine::FitContent>();
  if (dialogSize) widestLine = dialogSize->widest;
  std::ranges::transform(std::array{dialog.part, mood.part, action, increase, decrease}, fading.begin(),
                         [](const Ref<Object>& part) { return part->GetOrAdd<Engine::Group>(); });
}

void BubbleMsg::Init(Ref<Object> newTarget) {
  IsNeedUpdatePos = true;
  target = newTarget;
  moodTransfer = 0;
  isHushed = false;
  if (dialogSize) dialogSize->widest = widestLine;
  npcIcon->sprite = Engine::Sprite("Icon/speech-balloon");
  moodImage->Owner().SetActive(true);
  ResetAll();
  ShowOnly(*action, "");
}

void BubbleMsg::FreeBubble() {
  target = nullptr;
  ResetAll();
  RemoveClickEvent();
}

void BubbleMsg::ResetAll() { ShowOnly(Owner(), ""); }

void BubbleMsg::Timed::Show(float hideTime) {
  timer = hideTime;
  part->SetActive(true);
}

void BubbleMsg::Timed::Pass() {
  if (timer <= 0 || !part->IsSwitchedOn()) return;
  timer -= static_cast<float>(Engine::Clock::gameTime);
  if (timer <= 0) part->SetActive(false);
}

// Words lie over the signs of others, as long as they last.
void BubbleMsg::OnFrame() {
  const bool wasTalking = dialog.part->IsSwitchedOn();
  for (Timed* const timed : {&exp, &dialog, &mood}) timed->Pass();
  if (wasTalking) FollowView();
  Fade();
  if (wasTalking && !dialog.part->IsSwitchedOn() && IsNeedUpdatePos) Owner().MoveToFront();
}

std::optional<Engine::Rectangle> BubbleMsg::Place() const {
  const auto placeOf = [](const Object& part) {
    const Engine::Rectangle local = part.GetBox()->Local();
    return Engine::Rectangle{part.ToWorld(Engine::Vector3(local.low, 0)),
                             part.ToWorld(Engine::Vector3(local.high, 0))};
  };
  if (IsTalking()) return placeOf(*dialog.part);
  for (const Ref<Object>& signs : {action, mood.part}) {
    for (const auto& sign : signs->ChildList()) {
      if (sign->IsActive()) return placeOf(*sign);
    }
  }
  return std::nullopt;
}

void BubbleMsg::Fade() {
  const float step = static_cast<float>(Engine::Clock::gameTime) * (isHushed ? -5.0f : 5.0f);
  for (const Ref<Engine::Group>& part : fading) part->alpha = std::clamp(part->alpha + step, 0.0f, 1.0f);
}

void BubbleMsg::OnAfterFrame() {
  if (!IsNeedUpdatePos || !target) return;
  const Ref<Engine::Camera> camera = Engine::Camera::Main();
  if (!camera) return;
  const Vector2 pixel = camera->ToPixel(target->WorldPosition());
  const auto place = Engine::Canvas::FromPixel(*UINode::UiRoot(), pixel);
  if (!place) return;
  const float taller = Engine::Canvas::ScreenPixels().y - 1280;
  const float lift = offset + taller / offset + 30 - 5 * camera->halfHeight;
  Owner().GetBox()->SetPosition(*place + Vector2(0, lift));
}

// It may have moved on since the words began.
void BubbleMsg::FollowView() {
  TurnDialog();
  if (!HasRoomToTalk()) dialog.part->SetActive(false);
}

// What is said on the right of the screen would end beyond it.
void BubbleMsg::TurnDialog() {
  const Ref<Engine::Camera> camera = Engine::Camera::Main();
  if (!camera || !target) return;
  const float way = target->WorldPosition().x - camera->Owner().WorldPosition().x;
  const bool isRight = way > camera->halfHeight / 8;
  constexpr float tail = 32;
  Engine::Box& box = *dialog.part->GetBox();
  const Vector2 pivot{isRight ? 1 : 0, 0};
  if (box.Pivot() == pivot) return;
  box.SetPivot(pivot);
  box.SetPosition({isRight ? tail : -tail, box.Position().y});
  dialog.part->Get<Engine::Image>()->sprite = AtlasMgr::GetSprite(isRight ? "bubble-right" : "bubble");
}

// What is said at the top of the screen would end behind the counters, and at its sides behind the buttons.
bool BubbleMsg::HasRoomToTalk() const {
  const Ref<Engine::Camera> camera = Engine::Camera::Main();
  if (!camera || !target) return true;
  const Engine::Vector3 place = target->WorldPosition();
  constexpr float buttons = 0.12f;  // part of the width
  const float across = camera->ToViewport(place).x;
  return across > buttons && across < 1 - buttons &&
         place.y - camera->Owner().WorldPosition().y < camera->halfHeight * 0.45f;
}

void BubbleMsg::Talk(const std::string& content, float hideTime) {
  if (!HasRoomToTalk()) return;
  Owner().MoveToEnd();
  TurnDialog();
  if (!dialog.part->IsSwitchedOn()) fading.front()->alpha = 0;
  dialog.Show(hideTime);
  dialogText->SetText(content);
}

void BubbleMsg::SetMood(int32_t moodState, int32_t foodState) {
  moodImage->sprite = AtlasMgr::GetSprite("BubbleManager", "icon_mood_" + std::to_string(moodState));
  const auto& signs = moodImage->Owner().ChildList();
  for (size_t i = 0; i < signs.size(); ++i) signs[i]->SetActive(static_cast<int32_t>(i) == foodState);
}

void BubbleMsg::SpeakInOneLine() {
  if (dialogSize) dialogSize->widest = 0;
}

void BubbleMsg::ShowPersonTalkingPop(const std::string& content, int32_t moodState, float hideTime) {
  Talk(content, hideTime);
  moodImage->Owner().SetActive(true);
  SetMood(moodState, -1);
}

void BubbleMsg::ShowPersonMenuTalkingPop(const std::string& content, int32_t moodState, int32_t foodState,
                                         float hideTime) {
  Talk(content, hideTime);
  SetMood(moodState, foodState);
}

void BubbleMsg::ShowPersonTalkingPopWithOutMood(const std::string& content, float hideTime) {
  Talk(content, hideTime);
  moodImage->Owner().SetActive(false);
}

void BubbleMsg::ShowExpBubble(const std::string& value, float hideTime) {
  expText->SetText(value);
  exp.Show(hideTime);
}

void BubbleMsg::ShowPersonMoodState(const std::string& hint, float hideTime) {
  ShowOnly(*mood.part, hint);
  mood.Show(hideTime);
}

void BubbleMsg::HideMoodChild() { ShowOnly(*mood.part, ""); }

void BubbleMsg::ShowPersonActionHint(const std::string& bubbleName, bool isActive, float moodTransferVlaue) {
  if (const Ref<Object> icon = action->Find(bubbleName)) {
    action->SetActive(true);
    icon->SetActive(isActive);
  }
  ShowMoodTransfer(moodTransferVlaue);
}

void BubbleMsg::ShowMoodTransfer(float moodTransferVlaue) {
  if (moodTransferVlaue == moodTransfer) return;
  moodTransfer = moodTransferVlaue;
  increase->SetActive(moodTransfer > 0);
  decrease->SetActive(moodTransfer < 0);
  for (const Ref<Object>& indicator : {increase, decrease}) {
    const auto& arrows = indicator->ChildList();
    for (size_t i = 0; i < arrows.size(); ++i)
      arrows[i]->SetActive(std::abs(moodTransfer) > static_cast<float>(i + 1));
  }
}

void BubbleMsg::RefreshRepairFloat(float timer, float totalTime) {
  if (repair->IsSwitchedOn()) repairImage->SetFillAmount((totalTime - timer) / totalTime);
}

void BubbleMsg::ShowBtnTreeHold(bool value, std::function<void()> action) {
  if (value) dialog.part->SetActive(false);
  btnTreeHold->Owner().SetActive(value);
  btnTreeHold->onPointerClick.Clear();
  if (action) btnTreeHold->onPointerClick.Add(std::move(action));
}

void BubbleMsg::ShowNpcBubble(std::string_view icon) {
  Owner().MoveToEnd();
  npcIcon->sprite = Engine::Sprite(Engine::Format("Icon/{0}", icon));
  npcBubble->SetActive(true);
}

void BubbleMsg::SetClickEvent(std::function<void()> action) {
  npcBubbleBtn->onPointerClick.Add(std::move(action));
}

}  // namespace Nuvor::Framework
