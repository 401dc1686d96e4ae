/*
 * Runs one bubble: its parts are child objects that the Show methods switch on. OnCreated finds
 * them once; Init and FreeBubble then enclose each use by a figure. OnFrame counts down the timed
 * parts and fades by isHushed, which BubbleCrowd sets from what Place tells it. OnAfterFrame moves
 * the whole bubble away from buttons. IsNeedUpdatePos parts the two kinds: one on the screen that
 * follows its target, and one that stays at the middle of a figure's canvas.
 */
#include "presentation/bubbles/BubbleMsg.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>

#include "engine/base/Clock.h"
#include "engine/base/TextFormat.h"
#include "engine/render/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/FitContent.h"
#include "foundation/boot/UINode.h"
#include "presentation/atlas/AtlasMgr.h"
#include "presentation/scene/FreeView.h"

namespace Nuvor::Framework {

using Engine::Object, Engine::Ref, Engine::Vector2, Engine::Vector3;

namespace {

constexpr float aside = 40;  // from its place over a head, so that everybody sees whose it is

// The one of that name, or none.
void ShowOnly(const Object& parent, const std::string& name) {
  for (const auto& child : parent.ChildList()) child->SetActive(child->Name() == name);
}

// Its place in its canvas, without regard to buttons: over its target on the screen, or in the middle.
Vector2 HomeOf(const BubbleMsg& bubble, const Ref<Object>& target) {
  const Ref<Engine::Camera> camera = Engine::Camera::Main();
  if (!bubble.IsNeedUpdatePos || !camera || !target) return {0, 0};
  const Vector2 pixel = camera->ToPixel(target->WorldPosition());
  const auto place = Engine::Canvas::FromPixel(*UINode::UiRoot(), pixel);
  const float taller = Engine::Canvas::ScreenPixels().y - 1280;
  // offset divides, so it must not be 0. With offset 100, a screen 1480 high and halfHeight 5 it
  // is 100 + 2 + 30 - 25 = 107; with halfHeight 10, when more of the world is seen, it falls to
  // 82.
  const float lift = bubble.offset + taller / bubble.offset + 30 - 5 * camera->halfHeight;
  return place.value_or(Vector2(0, 0)) + Vector2(0, lift);
}

// For a part of a bubble that stands at home.
Vector2 WayIntoView(const BubbleMsg& bubble, Vector2 home, const Engine::Rectangle& part) {
  const Engine::Rectangle free = bubble.IsNeedUpdatePos ? FreeView::OnScreen() : FreeView::InWorld();
  const Ref<Object> canvas = bubble.Owner().Parent();
  if (!canvas) return {0, 0};
  // home and part are given as the parent sees them, so the corners of the free area are brought
  // there first.
  return FreeView::WayInto({canvas->ToLocal(Vector3(free.low, 0)), canvas->ToLocal(Vector3(free.high, 0))},
                           {home + part.low, home + part.high});
}

// As its parent sees it.
Engine::Rectangle Around(const Object& part) {
  // Adds the place alone, which fits as long as the part is neither scaled nor turned within its
  // parent.
  const Engine::Rectangle local = part.GetBox()->Local();
  const Vector2 place(part.Position());
  return {place + local.low, place + local.high};
}

}  // namespace

// The paths by which Bind fills the members. They must match the names in the prefab.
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
  // May be missing, hence the checks elsewhere. The prefab's width is kept, since SpeakInOneLine
  // overwrites it and Init puts it back.
  dialogSize = dialogText->Owner().Get<Engine::FitContent>();
  if (dialogSize) widestLine = dialogSize->widest;
  // The dialog must stay first, as Talk takes the front group for it. Parts that aren't listed,
  // such as exp and the buttons, don't fade when the bubble is hushed.
  std::ranges::transform(std::array{dialog.part, mood.part, action, increase, decrease}, fading.begin(),
                         [](const Ref<Object>& part) { return part->GetOrAdd<Engine::Group>(); });
}

void BubbleMsg::Init(Ref<Object> newTarget) {
  IsNeedUpdatePos = true;
  target = newTarget;
  // Fits the indicators, which ResetAll switches off: ShowMoodTransfer skips a value equal to this
  // one.
  moodTransfer = 0;
  isHushed = false;
  if (dialogSize) dialogSize->widest = widestLine;
  npcIcon->sprite = Engine::Sprite("Icon/speech-balloon");
  moodImage->Owner().SetActive(true);
  ResetAll();
  // ResetAll reaches only the direct children. Icons within action would keep their switches and
  // come back with the next hint.
  ShowOnly(*action, "");
}

void BubbleMsg::FreeBubble() {
  target = nullptr;
  ResetAll();
  RemoveClickEvent();
}

void BubbleMsg::ResetAll() { ShowOnly(Owner(), ""); }

// With a time of 0 or less the part stays until something else switches it off, because Pass
// counts down only what is above 0.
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
  // Asked before Pass and FollowView, either of which may end the words; only so is the last frame
  // of talking noticed below, and the bubble put back behind the others.
  const bool wasTalking = dialog.part->IsSwitchedOn();
  for (Timed* const timed : {&exp, &dialog, &mood}) timed->Pass();
  if (wasTalking) FollowView();
  Fade();
  if (wasTalking && !dialog.part->IsSwitchedOn() && IsNeedUpdatePos) Owner().MoveToFront();
}

// Words come before signs, and the signs of action before those of mood. Only the first one found
// counts. A bubble with nothing but exp or a button claims no room.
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
  // A gameTime of 0.05 makes a step of 0.25, so a part appears or vanishes in four frames. Only
  // alpha changes, not the switch: Place goes on reporting a hushed bubble, and BubbleCrowd can
  // let it back.
  const float step = static_cast<float>(Engine::Clock::gameTime) * (isHushed ? -5.0f : 5.0f);
  for (const Ref<Engine::Group>& part : fading) part->alpha = std::clamp(part->alpha + step, 0.0f, 1.0f);
}

// --- In the view

void BubbleMsg::OnAfterFrame() {
  constexpr float further = 70;  // what can be tapped
  if (IsNeedUpdatePos && !target) return;
  const bool waitsForTap = btnTreeHold->Owner().IsSwitchedOn() || npcBubble->IsSwitchedOn();
  // In a figure's canvas, a bubble that shows nothing needn't be placed.
  if (!IsNeedUpdatePos && !waitsForTap && !Place()) return;
  const float reach = waitsForTap ? further : aside;
  const Vector2 home = HomeOf(*this, target);
  const Vector2 way =
      WayIntoView(*this, home, IsTalking() ? Around(*dialog.part) : Owner().GetBox()->Local());
  // Moves no further than reach on either axis, so that the bubble stays near its figure. A way of
  // (100, -20) becomes (40, -20), or (70, -20) while a button waits for a tap.
  const Vector2 place = home + glm::clamp(way, Vector2(-reach), Vector2(reach));
  if (Owner().GetBox()->Position() != place) Owner().GetBox()->SetPosition(place);
}

// It may have moved on since the words began.
void BubbleMsg::FollowView() {
  // Turned first, since that changes the box which HasRoomToTalk measures.
  TurnDialog();
  if (!HasRoomToTalk()) dialog.part->SetActive(false);
}

// Towards the middle of the screen.
void BubbleMsg::TurnDialog() {
  const Ref<Engine::Camera> camera = Engine::Camera::Main();
  if (!camera || !target) return;
  const bool isRight = target->WorldPosition().x > camera->Owner().WorldPosition().x;
  constexpr float tail = 32;
  Engine::Box& box = *dialog.part->GetBox();
  // A figure on the right gets 1, so that its words extend to the left of the tail; one on the
  // left gets 0.
  const Vector2 pivot{isRight ? 1 : 0, 0};
  // The pivot also remembers the side: while it fits, place and sprite do too.
  if (box.Pivot() == pivot) return;
  box.SetPivot(pivot);
  box.SetPosition({isRight ? tail : -tail, box.Position().y});
  dialog.part->Get<Engine::Image>()->sprite = AtlasMgr::GetSprite(isRight ? "bubble-right" : "bubble");
}

// Near the head of who speaks.
bool BubbleMsg::HasRoomToTalk() const {
  // Before the first words there is no box to measure, so a default rectangle at home stands in
  // for it.
  const Engine::Rectangle words = IsTalking() ? Around(*dialog.part) : Engine::Rectangle();
  const Vector2 way = glm::abs(WayIntoView(*this, HomeOf(*this, target), words));
  // The same limit as in OnAfterFrame, so words that pass can be moved wholly into view. A way of
  // (30, 10) passes, (30, 55) doesn't.
  return std::max(way.x, way.y) <= aside;
}

void BubbleMsg::Talk(const std::string& content, float hideTime) {
  // Without room the call is dropped, and words that are already there keep their text and time.
  if (!HasRoomToTalk()) return;
  Owner().MoveToEnd();
  TurnDialog();
  // New words fade in from nothing; those that replace others keep the alpha they have.
  if (!dialog.part->IsSwitchedOn()) fading.front()->alpha = 0;
  dialog.Show(hideTime);
  dialogText->SetText(content);
}

void BubbleMsg::SetMood(int32_t moodState, int32_t foodState) {
  moodImage->sprite = AtlasMgr::GetSprite("BubbleManager", "icon_mood_" + std::to_string(moodState));
  const auto& signs = moodImage->Owner().ChildList();
  // foodState is the index of the child to show: 1 gives the second, and -1 matches none.
  for (size_t i = 0; i < signs.size(); ++i) signs[i]->SetActive(static_cast<int32_t>(i) == foodState);
}

void BubbleMsg::SpeakInOneLine() {
  // Lasts until the next Init.
  if (dialogSize) dialogSize->widest = 0;
}

void BubbleMsg::ShowPersonTalkingPop(const std::string& content, int32_t moodState, float hideTime) {
  Talk(content, hideTime);
  // ShowPersonTalkingPopWithOutMood may have switched it off before.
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
  // An unknown name changes no icon, yet the mood change is still shown. Other icons keep their
  // state, so several can be on at once.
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
    // Strictly more than its number: 2.5 lights two arrows, and exactly 1 lights none, though the
    // indicator itself is on.
    for (size_t i = 0; i < arrows.size(); ++i)
      arrows[i]->SetActive(std::abs(moodTransfer) > static_cast<float>(i + 1));
  }
}

void BubbleMsg::RefreshRepairFloat(float timer, float totalTime) {
  // timer is what is left: 3 of 12 fills 0.75. totalTime must not be 0.
  if (repair->IsSwitchedOn()) repairImage->SetFillAmount((totalTime - timer) / totalTime);
}

void BubbleMsg::ShowBtnTreeHold(bool value, std::function<void()> action) {
  // The button takes the place of the words.
  if (value) dialog.part->SetActive(false);
  btnTreeHold->Owner().SetActive(value);
  // Cleared at each call, so that repeated ones leave a single handler, and one without an action
  // leaves none.
  btnTreeHold->onPointerClick.Clear();
  if (action) btnTreeHold->onPointerClick.Add(std::move(action));
}

void BubbleMsg::ShowNpcBubble(std::string_view icon) {
  Owner().MoveToEnd();
  npcIcon->sprite = Engine::Sprite(Engine::Format("Icon/{0}", icon));
  npcBubble->SetActive(true);
}

void BubbleMsg::SetClickEvent(std::function<void()> action) {
  // Adds to what is there, unlike ShowBtnTreeHold: two calls leave two handlers.
  npcBubbleBtn->onPointerClick.Add(std::move(action));
}

}  // namespace Nuvor::Framework
