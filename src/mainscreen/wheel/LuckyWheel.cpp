/*
 * Runs the wheel's screen from a tap to the prize. Turn lets WheelTurn pay, draw and save, then
 * spins the wheel to the goal; when the goose has nodded, PayOut claims the prize, and OnSeen
 * leads to Rest, which draws the screen anew. isTurning is the lock for all of this: it is set
 * before anything moves and cleared in Rest, and buttons, adverts and refreshes ask it first. From
 * Rest, Show may start a bonus turn by itself, so one turn can lead straight into the next.
 */
#include "mainscreen/wheel/LuckyWheel.h"

#include <cmath>

#include "core/GamePlayer.h"
#include "core/save/BaseData.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"
#include "core/tables/TaskTables.h"
#include "core/wallet/BagController.h"
#include "engine/motion/Tween.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/loop/TimerMgr.h"
#include "mainscreen/wheel/PetCard.h"
#include "presentation/audio/AudioT.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "shop/Business.h"

namespace Nuvor::Game {

using namespace Framework;
using Engine::Object, Engine::Ref;

namespace {

const TextId freeTurnsText{1776};
const SoundId wheelSound{23};
const ActivityId turnedWheel{1007};

}  // namespace

void LuckyWheel::Register() {
  EventEmitter::Register<&LuckyWheel::OnOpen>(this);
  EventEmitter::Register<&LuckyWheel::OnScreen>(this);
}

void LuckyWheel::Begin() {
  // With the screen open, the turn under way pays at its own end; claiming here would give its
  // prize too early.
  if (!screen && WheelTurn::MayClaim()) PayOut();
}

// --- The screen

void LuckyWheel::OnOpen(OpenWheelEvent&) {
  // Comes before the wheel opens, because WheelTurn::MayBegin refuses every way while a prize is
  // unclaimed.
  Begin();
  hasSeenAdvert = false;
  screen.Open([this](UIWheelView& view) {
    view.BtnShare->Owner().SetActive(false);
    Show(view);
    if (!WheelTurn::HasPause()) advert.ReportShown();
  });
}

void LuckyWheel::Init(UIWheelView& view) {
  isTurning = isPrizeShown = false;  // a wheel that the game threw away stands still
  OnButton(view.BtnClose, &LuckyWheel::Close);
  UIHelper::AnswerEscape(view.BtnClose);
  OnButton(view.BtnFree, &LuckyWheel::TurnForFree);
  advert.Init(view.BtnAd, view.BtnShare);
  // This button doesn't go through OnButton, so it has to ask isTurning itself.
  price.Init(view.BtnCost, view.LblCost, [this] {
    if (!isTurning) Turn(WheelTurn::Way::Diamonds);
  });
  UIHelper::ShowWhilePressed(view.BtnHelp, view.ObjHelp);
  UIHelper::OnClick(view.ObjPet, [card = view.ObjPet] { card->Owner().SetActive(false); });
  // The child's index doubles as the index into slots, so the children must stand in the order of
  // the table.
  for (int i = 0; i < view.TransArea->ChildCount(); ++i) {
    UIHelper::OnClick(view.TransArea->Child(i)->GetBelow<FirmWare::EventAdaptor>(),
                      [this, i] { ShowPet(static_cast<size_t>(i)); });
  }
  view.LoopAdaptor->update.Add([this, &view] { Animate(view); });
  lights.Build(view.light, WheelTurn::Lamps());
  screen.EachSecond([this](UIWheelView& shown) { ShowTime(shown); });
}

// The lock is asked at each tap and not when the button is bound. A tap during a turn does nothing
// and makes no sound.
void LuckyWheel::OnButton(const UIWheelView::Button& button, void (LuckyWheel::*action)()) {
  UIHelper::OnClick(button, [this, action] {
    if (isTurning) return;
    Framework::UIHelper::PlayTap();
    (this->*action)();
  });
}

void LuckyWheel::Show(UIWheelView& view) {
  view.ObjHelp->SetActive(false);
  view.ObjPet->Owner().SetActive(false);
  ShowSlots(view);
  // During a turn the lights keep their game and no bonus starts. BeginBonus sets isTurning, so it
  // has to come before ShowButtons, which then disables the price button.
  if (!isTurning) {
    lights.Count(The<BaseData>().WheelBurstCount);
    if (WheelTurn::MayBegin(WheelTurn::Way::Bonus)) BeginBonus();
  }
  ShowButtons(view);
}

void LuckyWheel::ShowSlots(UIWheelView& view) {
  slots = WheelSlot::Now();
  for (size_t i = 0; i < slots.size(); ++i) {
    const Ref<Object> place = view.TransArea->Child(static_cast<int>(i));
    if (!place) break;
    const Ref<Engine::Image> icon = place->GetBelow<Engine::Image>();
    icon->sprite = view.GetSprite(slots[i].icon);
    icon->Owner().Get<FirmWare::EventAdaptor>()->SetEnabled(slots[i].pet != 0);
    place->GetBelow<Engine::Label>()->SetText(slots[i].text);
  }
}

void LuckyWheel::ShowButtons(UIWheelView& view) {
  const bool isFree = WheelTurn::IsFree();
  view.BtnFree->Owner().SetActive(isFree);
  view.BtnCost->Owner().SetActive(!isFree);
  // Tickets are counted only once the first free turn is used. The button's text then moves up
  // from 3 to 16 to make room for the number.
  const bool isCounted = The<BaseData>().IsFreeWheelUsed && isFree;
  view.LblFreeCount->SetText(
      isCounted ? LanguageUtility::ToWords(freeTurnsText, BagController::GetFreeTurnWhellNum()) : "");
  constexpr float middle = 3, aboveCount = 16;
  view.turnText->GetBox()->SetPosition({0, isCounted ? aboveCount : middle});
  view.BtnCost->SetEnabled(!isTurning);
  price.Show({BagController::id_SOURCE_DIAMOND, tGlobal::NumberOf(Setting::WheelPrice)});

  const bool hasAdvert = !WheelTurn::HasPause();
  UIHelper::SetUsable(view.BtnAd, hasAdvert);
  view.advertOffer->SetActive(hasAdvert);
  view.LblTime->Owner().SetActive(!hasAdvert);
}

void LuckyWheel::ShowTime(UIWheelView& view) {
  BaseData& base = The<BaseData>();
  if (base.ADWheelDateTime <= 0) return;
  const int64_t left = base.ADWheelDateTime - DateTimeExtensions::NowSeconds();
  if (left > 0) return view.LblTime->SetText(DateTimeExtensions::FormatNum(left));
  // The time is cleared first, because ShowButtons asks HasPause whether the advert may be offered
  // again.
  base.SetAdWheelDateTime(0);
  ShowButtons(view);
  advert.ReportShown();
}

void LuckyWheel::ShowPet(size_t slot) {
  if (!isTurning) PetCard::Show(*screen, slots[slot].pet);
}

void LuckyWheel::Close() {
  screen.Close();
  lights.Stop();
  if (hasSeenAdvert) EventEmitter::Emit(OpenTrialCardEvent());
}

// --- Turning

AdvertButtons::Reward LuckyWheel::PromiseTurn() {
  if (isTurning) return {};
  return [self = Ref(this)] {
    if (self) self->TurnForAdvert();
  };
}

// Its end may be told late: then the turn waits in the purse. One pause, one turn.
void LuckyWheel::TurnForAdvert() {
  if (WheelTurn::HasPause()) return;
  hasSeenAdvert = true;
  if (screen && !isTurning) return Turn(WheelTurn::Way::Advert);
  WheelTurn::KeepForLater();
  if (screen) ShowButtons(*screen);
}

void LuckyWheel::Turn(WheelTurn::Way way) {
  // Paid, drawn and saved before anything moves, so the animation only shows a result that is
  // already settled. Without a goal nothing was paid, and the wheel stays still.
  const std::optional<size_t> goal = WheelTurn::Begin(way, slots);
  if (!goal) return;
  isTurning = true;
  ShowButtons(*screen);
  lights.Blink();
  AudioT::PlayGeneralAudio(wheelSound);

  constexpr float seconds = 3, fullTurns = 8 * 360;
  const Ref<Object> wheel = screen->TransArea;
  // Drops whole turns left from last time. A wheel resting at 2970 starts from 90; without this, a
  // second goal of 2880 + 90 would be where it already stands, and it wouldn't move.
  wheel->SetAngle(std::fmod(wheel->Angles().z, 360.0f));
  const float angle = static_cast<float>(Table<Tables::tTurntable>::TableValues()[*goal].angle);
  Engine::TurnTo(wheel, fullTurns + angle, seconds).With(Engine::Ease::OutSine).OnEnd([this] {
    constexpr float nod = 0.6f;  // time to see what it is
    Engine::PunchScale(screen->goose, {0.04f, -0.08f, 0}, 2, nod).OnEnd([this] { PayOut(); });
  });
}

// The chipmunk's wheel drives the large one, and each prize that passes flicks the goose's beak.
void LuckyWheel::Animate(const UIWheelView& view) {
  constexpr float gear = -3, flick = -8, back = 0.12f;
  const float angle = view.TransArea->Angles().z;
  // The spokes run three times as fast and the other way: 10 degrees of the wheel are -30 of
  // theirs.
  view.spokes->SetAngle(angle * gear);
  // Rounds to the nearest prize. With 8 prizes of 45 degrees each, the number changes at 22.5,
  // 67.5 and so on, midway between two of them; 100 degrees give 2.
  const int passed = static_cast<int>(angle / 360 * static_cast<float>(view.TransArea->ChildCount()) + 0.5f);
  // Stores the new number and compares the old one in one go, so the beak is flicked once for each
  // change and not in every frame.
  if (std::exchange(passedSlots, passed) == passed) return;
  flicked.Stop();  // and not her nod: the prize comes at its end
  view.goose->SetAngle(flick);
  flicked = Engine::TurnTo(view.goose, 0, back);
}

void LuckyWheel::PayOut() {
  // Begin comes here without a turn, so the lock has to be set here too; it holds until the prize
  // has been seen.
  isTurning = true;
  std::vector<RewardItem> won = WheelTurn::Claim();
  lights.Count(The<BaseData>().WheelBurstCount);
  // Set before the reward is shown, so that OnSeen finds it whichever way the end is told.
  isPrizeShown = !won.empty();
  if (isPrizeShown) Business::Show(std::move(won), Engine::Delegate<void()>::Make<&LuckyWheel::OnSeen>(this));
  EventEmitter::Emit(ActivityChangeEvent{.id = turnedWheel});
  // With nothing to show, nobody would call OnSeen, and the wheel would stay locked.
  if (!isPrizeShown) Rest();
}

void LuckyWheel::OnScreen(SomeViewStatusChange& event) {
  if (event.ViewId != eVIEW_ID::REWARDSHOW_VIEW || event.status != SomeViewStatusChange::Status::Hided)
    return;
  OnSeen();
}

// By whichever way it is told first: another reward may have come into the way.
void LuckyWheel::OnSeen() {
  // Clearing the flag as it is read makes the second message do nothing.
  if (std::exchange(isPrizeShown, false)) Rest();
}

void LuckyWheel::Rest() {
  // Has to come before Show, which counts the lamps and looks for a bonus only at rest.
  isTurning = false;
  if (screen) Show(*screen);
}

// The last lamp is lit. Perhaps it was in an earlier run.
void LuckyWheel::BeginBonus() {
  constexpr double pause = 1;
  // Locks the wheel for the second of waiting, so that no tap can start another turn in between.
  isTurning = true;
  lights.Chase();
  TimerMgr::StartTimeTick(pause, [self = Ref(this)](TickInfoBase&) {
    if (self && self->screen) self->Turn(WheelTurn::Way::Bonus);
  });
}

}  // namespace Nuvor::Game
