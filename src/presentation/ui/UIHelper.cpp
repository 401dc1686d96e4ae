/*
 * Gives buttons their action, sound, growth under the finger and grey look, and lets keys tap
 * them. What must outlast a call lies in a ButtonMemory on the button's own object, so preparing a
 * button again replaces its action. A click goes to ButtonMemory::Click, which may lose it to a
 * TapPause, and then through the sound to the action. Escape and Enter pick a button from lists
 * shared by all screens and emit the same click, so they take the same way.
 */
#include "presentation/ui/UIHelper.h"

#include <algorithm>
#include <functional>
#include <utility>
#include <vector>

#include "engine/app/Input.h"
#include "engine/base/Clock.h"
#include "engine/motion/Tween.h"
#include "engine/text/Label.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/HitTest.h"
#include "engine/ui/PointerDispatcher.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/audio/AudioT.h"
#include "presentation/ui/SomeViewStatusChange.h"
#include "presentation/ui/TapPause.h"

namespace Nuvor::Framework {

using Engine::PointerRecord, Engine::Ref, FirmWare::EventAdaptor;

namespace {

// What a button remembers, however often and in what state it is prepared again.
class ButtonMemory final : public Engine::Component {
 public:
  Engine::Delegate<void()> action;
  double shownAt = 0;

  // Each growth is reckoned from this size, so presses in quick succession don't add up. The
  // object must have its resting scale when the memory is added.
  void OnCreated() override { size = Owner().Scale(); }
  // TapLast sorts by this. SetUsable switches the memory too, so a button that becomes usable
  // again counts as having just come up.
  void OnEnabled() override { shownAt = Engine::Clock::runTime; }
  // Nobody hears of the release of a button that has vanished or can't be used any more.
  void OnDisabled() override {
    // Still active, the button was only made unusable and shrinks visibly. A hidden one gets its
    // size at once, or it would come back enlarged.
    if (Owner().IsActive()) return GrowTo(1);
    Engine::Tweens::StopAll(Owner());
    Owner().SetScale(size);
  }

  void Press() { GrowTo(1.2f); }
  void Release() { GrowTo(1); }
  void Click() {
    // Looked up at each click, as a pause may be added long after the action was set.
    const Ref<TapPause> pause = Owner().Get<TapPause>();
    if (!pause || !pause->Swallows()) action();
  }

 private:
  void GrowTo(float factor) {
    // Without this a quick release would leave two movements pulling at the same scale.
    Engine::Tweens::StopAll(Owner());
    Engine::ScaleTo(Owner(), size * factor, 0.1f).InRunTime();
  }

  Engine::Vector3 size{1, 1, 1};
};

// Stays until it can have been read, or the player taps on.
class Explanation final : public Engine::Component {
 public:
  void Begin() {
    isPressed = true;
    beganAt = Engine::Clock::runTime;
    Owner().SetActive(true);
    constexpr double atLeast = 2, atMost = 8, bytesASecond = 15;  // Chinese characters take longer, and more
    size_t bytes = 0;
    Owner().EachBelow<Engine::Label>([&bytes](const Engine::Label& text) { bytes += text.Text().size(); });
    // 60 bytes give 4 seconds; 15 are raised to 2, and 300 are cut to 8.
    toReadIt = std::clamp(static_cast<double>(bytes) / bytesASecond, atLeast, atMost);
  }
  void End() { isPressed = false; }
  // Nobody hears of a release once the screen has closed.
  void OnDisabled() override {
    isPressed = false;
    toReadIt = 0;
  }
  void OnFrame() override {
    if (isPressed || Engine::Clock::runTime <= beganAt) return;  // a quick tap is over within one frame
    // The time runs from the press, so an explanation held for longer than toReadIt goes as soon
    // as the finger is lifted.
    if (Engine::Input::WentDown() || Engine::Clock::runTime - beganAt >= toReadIt) Owner().SetActive(false);
  }

 private:
  bool isPressed = false;
  double beganAt = 0, toReadIt = 0;  // seconds
};

class FoldingList final : public Engine::Component {
 public:
  Ref<EventAdaptor> button;
  Engine::Delegate<void()> fold;

  // A folded list may stay active with no height, so both are asked.
  bool IsUnfolded() const { return IsActive() && Owner().GetBox()->Size().y > 0; }
  // When the finger is lifted: what it lies on may hang from the list, and must not move away before.
  void OnFrame() override {
    if (!Engine::Input::WentUp() || !IsUnfolded()) return;
    const Engine::Vector2 pixel = Engine::Input::Position();
    const Engine::Object* const hit = Engine::HitTest::First(pixel);
    // The button answers its own tap; folding here as well would make one tap act twice.
    const bool isOnButton = hit && hit->IsBelow(button->Owner());
    if (!isOnButton && !Engine::Canvas::Covers(Owner(), pixel)) fold();
  }
};

template <auto Handle>
void AddOnce(EventAdaptor::PointerList& list, const Ref<ButtonMemory>& memory) {
  const auto handler = EventAdaptor::PointerList::Handler::Make<Handle>(memory);
  // Handlers of the same method and memory are equal, so preparing a button twice still leaves
  // one.
  list.RemoveAll(handler);
  list.Add(handler);
}

using Buttons = std::vector<Ref<ButtonMemory>>;

Buttons& WaysBack() {
  // Never deleted, so the list can still be used while other statics are destroyed at exit.
  static auto& ways = *new Buttons;
  return ways;
}
Buttons& MainButtons() {
  static auto& buttons = *new Buttons;
  return buttons;
}

void AddTo(Buttons& buttons, const Ref<EventAdaptor>& button) {
  if (!button) return;
  const Ref<ButtonMemory> memory = button->Owner().GetOrAdd<ButtonMemory>();
  if (std::ranges::count(buttons, memory) == 0) buttons.push_back(memory);
}

// The one that came up last, of those that the player could tap.
void TapLast(Buttons& buttons) {
  std::erase(buttons, nullptr);
  Buttons latest = buttons;
  // Sorts a copy, which leaves the list in the order of registration. Among buttons that came up
  // at the same time, the one registered first is tried first.
  std::ranges::stable_sort(latest, std::greater(), [](const auto& way) { return way->shownAt; });
  for (const Ref<ButtonMemory>& memory : latest) {
    const Ref<EventAdaptor> button = memory->Owner().Get<EventAdaptor>();
    if (UIHelper::IsInReach(button)) return button->EmitterPointerClickEvent();
  }
}

std::vector<Ref<FoldingList>>& FoldingLists() {
  static auto& lists = *new std::vector<Ref<FoldingList>>;
  std::erase(lists, nullptr);
  return lists;
}

}  // namespace

void UIHelper::OnClick(const Ref<EventAdaptor>& button, Engine::Delegate<void()> action) {
  if (!button) return;
  // Must come first: it adds the memory that the next line gets.
  AddScaleAnimationToUIEventAdaptor(button);
  const Ref<ButtonMemory> memory = button->Owner().Get<ButtonMemory>();
  memory->action = std::move(action);
  AddOnce<&ButtonMemory::Click>(button->onPointerClick, memory);
}

static const Game::SoundId buttonSound{3}, closingSound{18};

static void OnClickWith(uint32_t sound, const Ref<EventAdaptor>& button, Engine::Delegate<void()> action) {
  // Click asks the pause before it calls this, so a swallowed tap makes no sound.
  UIHelper::OnClick(button, [sound, action = std::move(action)] {
    Game::AudioT::PlayGeneralAudio(sound);
    action();
  });
}

void UIHelper::PlayTap() { Game::AudioT::PlayGeneralAudio(buttonSound); }

void UIHelper::OnButton(const Ref<EventAdaptor>& button, Engine::Delegate<void()> action) {
  OnClickWith(buttonSound, button, std::move(action));
}

void UIHelper::OnSwitch(const Ref<EventAdaptor>& button, Engine::Delegate<void()> action) {
  OnClick(button, [action = std::move(action)] {
    // Otherwise a double tap would switch there and back again. It leaves before the sound, so the
    // second tap is silent.
    if (Engine::PointerDispatcher::IsSecondTap()) return;
    PlayTap();
    action();
  });
}

void UIHelper::OnClose(const Ref<EventAdaptor>& button, Engine::Delegate<void()> action) {
  OnClickWith(closingSound, button, std::move(action));
  AnswerEscape(button);
}

void UIHelper::OnBack(const Ref<EventAdaptor>& button, Engine::Delegate<void()> action) {
  OnButton(button, std::move(action));
  AnswerEscape(button);
}

void UIHelper::AnswerEscape(const Ref<EventAdaptor>& button) { AddTo(WaysBack(), button); }
void UIHelper::AnswerEnter(const Ref<EventAdaptor>& button) { AddTo(MainButtons(), button); }
void UIHelper::Enter() { TapLast(MainButtons()); }

void UIHelper::FoldByItself(const Ref<Engine::Object>& list, const Ref<EventAdaptor>& button,
                            Engine::Delegate<void()> fold) {
  // Adds a new watcher at each call, so call it once for a list, which must not be null.
  const Ref<FoldingList> folding = list->Add<FoldingList>();
  folding->button = button;
  folding->fold = std::move(fold);
  FoldingLists().push_back(folding);
}

void UIHelper::Escape() {
  if (Engine::DropDown::CloseList()) return;
  for (const Ref<FoldingList>& list : FoldingLists()) {
    // One press of Escape does one thing: a drop-down goes first, then an unfolded list, then a
    // way back. A list whose button is out of reach is passed over.
    if (list->IsUnfolded() && IsInReach(list->button)) return list->fold();
  }
  TapLast(WaysBack());
}

bool UIHelper::IsInReach(const Ref<EventAdaptor>& button) {
  return button && button->IsActive() && Engine::HitTest::Reaches(button->Owner());
}

void UIHelper::SetGrey(const Ref<EventAdaptor>& button, bool isGrey) {
  // The first child has to be the grey cover. A button without children keeps its look, texts
  // included.
  const Ref<Engine::Object> cover = button ? button->Owner().Child(0) : nullptr;
  if (!cover) return;
  // The pause notes the caller's reason and may overrule it: a sleeping button stays grey even
  // when false is passed.
  if (const Ref<TapPause> pause = button->Owner().Get<TapPause>()) isGrey = pause->Greys(isGrey);
  cover->SetActive(isGrey);
  GreyTexts(button->Owner(), isGrey);
}

void UIHelper::GreyTexts(const Engine::Object& button, bool isGrey) {
  const auto mode = isGrey ? Engine::LookMode::Grey : Engine::LookMode::Normal;
  button.EachBelow<Engine::Label>([mode](Engine::Label& text) { text.look.mode = mode; });
}

void UIHelper::SetUsable(const Ref<EventAdaptor>& button, bool usable) {
  if (!button) return;
  SetGrey(button, !usable);
  button->SetEnabled(usable);
  // Disabling the memory lets a button shrink that is held down just now. A sleeping button, by
  // contrast, only looks grey and stays enabled, so that it can swallow taps.
  if (const Ref<ButtonMemory> memory = button->Owner().Get<ButtonMemory>()) memory->SetEnabled(usable);
}

void UIHelper::ShowWhilePressed(const Ref<EventAdaptor>& button, const Ref<Engine::Object>& explanation) {
  if (!button || !explanation) return;
  explanation->SetActive(false);
  const Ref<Explanation> shown = explanation->Add<Explanation>();
  // The explanation may be destroyed before the button, hence the check at each event. These
  // handlers add up, so call this once for a pair.
  button->onPointerDown.Add([shown] {
    if (shown) shown->Begin();
  });
  button->onPointerUp.Add([shown] {
    if (shown) shown->End();
  });
}

void UIHelper::TellShown(Game::eVIEW_ID view, const Ref<Engine::Object>& part) {
  EventEmitter::Emit(
      Game::GuiLogicUINodeStatusChangeEvent{.viewId = view, .changedUINode = part, .status = true});
}

void UIHelper::TellHidden(Game::eVIEW_ID view, const Ref<Engine::Object>& part) {
  EventEmitter::Emit(
      Game::GuiLogicUINodeStatusChangeEvent{.viewId = view, .changedUINode = part, .status = false});
}

void UIHelper::AddScaleAnimationToUIEventAdaptor(const Ref<EventAdaptor>& eventAdaptor) {
  // Unlike OnClick, this needs a button that isn't null.
  const Ref<ButtonMemory> memory = eventAdaptor->Owner().GetOrAdd<ButtonMemory>();
  AddOnce<&ButtonMemory::Press>(eventAdaptor->onPointerDown, memory);
  AddOnce<&ButtonMemory::Release>(eventAdaptor->onPointerUp, memory);
}

}  // namespace Nuvor::Framework
