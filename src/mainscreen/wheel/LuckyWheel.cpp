#include "mainscreen/wheel/LuckyWheel.h"

#include <algorithm>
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

int32_t Lamps() { return static_cast<int32_t>(tGlobal::NumberOf(Setting::WheelLamps)); }

}  // namespace

void LuckyWheel::Register() {
  EventEmitter::Register<&LuckyWheel::OnOpen>(this);
  EventEmitter::Register<&LuckyWheel::OnScreen>(this);
}

void LuckyWheel::Begin() {
  if (!screen && The<BaseData>().WheelPrize != 0) PayOut();
}

// --- The screen

void LuckyWheel::OnOpen(OpenWheelEvent&) {
  Begin();
  hasSeenAdvert = false;
  screen.Open([this](UIWheelView& view) {
    view.BtnShare->Owner().SetActive(false);
    Show(view);
    if (The<BaseData>().ADWheelDateTime <= 0) advert.ReportShown();
  });
}

void LuckyWheel::Init(UIWheelView& view) {
  isTurning = isPrizeShown = false;  // a wheel that the game threw away stands still
  OnButton(view.BtnClose, &LuckyWheel::Close);
  UIHelper::AnswerEscape(view.BtnClose);
  OnButton(view.BtnFree, &LuckyWheel::TurnForFree);
  advert.Init(view.BtnAd, view.BtnShare);
  price.Init(view.BtnCost, view.LblCost, [this] { TurnForDiamonds(); });
  UIHelper::ShowWhilePressed(view.BtnHelp, view.ObjHelp);
  UIHelper::OnClick(view.ObjPet, [card = view.ObjPet] { card->Owner().SetActive(false); });
  for (int i = 0; i < view.TransArea->ChildCount(); ++i) {
    UIHelper::OnClick(view.TransArea->Child(i)->GetBelow<FirmWare::EventAdaptor>(),
                      [this, i] { ShowPet(static_cast<size_t>(i)); });
  }
  view.LoopAdaptor->update.Add([this, &view] { Animate(view); });
  lights.Build(view.light, Lamps());
  screen.EachSecond([this](UIWheelView& shown) { ShowTime(shown); });
}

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
  if (!isTurning) {
    const int32_t turns = The<BaseData>().WheelBurstCount;
    lights.Count(turns);
    if (turns >= Lamps()) BeginBonus();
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
  const BaseData& base = The<BaseData>();
  const uint32_t tickets = BagController::GetFreeTurnWhellNum();
  const bool isFree = !base.IsFreeWheelUsed || tickets > 0;
  view.BtnFree->Owner().SetActive(isFree);
  view.BtnCost->Owner().SetActive(!isFree);
  const bool isCounted = base.IsFreeWheelUsed && isFree;
  view.LblFreeCount->SetText(isCounted ? LanguageUtility::ToWords(freeTurnsText, tickets) : "");
  constexpr float middle = 3, aboveCount = 16;
  view.turnText->GetBox()->SetPosition({0, isCounted ? aboveCount : middle});
  price.Show({BagController::id_SOURCE_DIAMOND, tGlobal::NumberOf(Setting::WheelPrice)});
  view.BtnCost->SetEnabled(!isTurning);

  const bool hasAdvert = base.ADWheelDateTime <= 0;
  UIHelper::SetUsable(view.BtnAd, hasAdvert);
  view.advertOffer->SetActive(hasAdvert);
  view.LblTime->Owner().SetActive(!hasAdvert);
}

void LuckyWheel::ShowTime(UIWheelView& view) {
  BaseData& base = The<BaseData>();
  if (base.ADWheelDateTime <= 0) return;
  const int64_t left = base.ADWheelDateTime - DateTimeExtensions::NowSeconds();
  if (left > 0) return view.LblTime->SetText(DateTimeExtensions::FormatNum(left));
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

// --- What a turn costs

void LuckyWheel::TurnForFree() {
  BaseData& base = The<BaseData>();
  if (!base.IsFreeWheelUsed) {
    base.SetFreeWheelState();
  } else if (!BagController::TryPurchase(EPurchaseWay::Wheel, BagController::id_SOURCE_FREEWHEEL, 1)) {
    return;
  }
  Turn(false);
}

void LuckyWheel::TurnForDiamonds() {
  if (isTurning || pause.Swallows()) return;
  if (BagController::TryPurchase(EPurchaseWay::Wheel, BagController::id_SOURCE_DIAMOND,
                                 tGlobal::NumberOf(Setting::WheelPrice)))
    Turn(false);
}

AdvertButtons::Reward LuckyWheel::PromiseTurn() {
  if (isTurning) return {};
  return [self = Ref(this)] {
    if (self) self->TurnForAdvert();
  };
}

// Its end may be told late: then the turn waits in the purse. One pause, one turn.
void LuckyWheel::TurnForAdvert() {
  BaseData& base = The<BaseData>();
  if (base.ADWheelDateTime > 0) return;
  hasSeenAdvert = true;
  base.SetAdWheelDateTime(DateTimeExtensions::NowSeconds() +
                          int64_t{tGlobal::NumberOf(Setting::WheelAdvertPause)} * 3600);
  if (screen && !isTurning) return Turn(false);
  BagController::AddItem(EAddWay::AD, BagController::id_SOURCE_FREEWHEEL, 1);
  if (screen) ShowButtons(*screen);
}

// --- Turning

void LuckyWheel::Turn(bool isBonus) {
  isTurning = true;
  BaseData& base = The<BaseData>();
  base.SetWheelBurstCount(std::min(base.WheelBurstCount + 1, Lamps()));
  base.SetWheelTotalNum();
  const size_t goal = WheelSlot::Draw(slots, isBonus);
  base.SetWheelPrize(slots[goal].group);
  ShowButtons(*screen);
  lights.Blink();
  AudioT::PlayGeneralAudio(wheelSound);

  constexpr float seconds = 3, fullTurns = 8 * 360;
  const Ref<Object> wheel = screen->TransArea;
  wheel->SetAngle(std::fmod(wheel->Angles().z, 360.0f));
  const float angle = static_cast<float>(Table<Tables::tTurntable>::TableValues()[goal].angle);
  Engine::TurnTo(wheel, fullTurns + angle, seconds).With(Engine::Ease::OutSine).OnEnd([this] {
    constexpr float nod = 0.6f;  // time to see what it is
    Engine::PunchScale(screen->goose, {0.04f, -0.08f, 0}, 2, nod).OnEnd([this] { PayOut(); });
  });
}

// The chipmunk's wheel drives the large one, and each prize that passes flicks the goose's beak.
void LuckyWheel::Animate(const UIWheelView& view) {
  constexpr float gear = -3, flick = -8, back = 0.12f;
  const float angle = view.TransArea->Angles().z;
  view.spokes->SetAngle(angle * gear);
  const int passed = static_cast<int>(angle / 360 * static_cast<float>(view.TransArea->ChildCount()) + 0.5f);
  if (std::exchange(passedSlots, passed) == passed) return;
  Engine::Tweens::StopAll(view.goose);
  view.goose->SetAngle(flick);
  Engine::TurnTo(view.goose, 0, back);
}

// The save forgets the prize as it gets what was won: never one without the other.
void LuckyWheel::PayOut() {
  isTurning = true;
  BaseData& base = The<BaseData>();
  std::vector<RewardItem> won = Business::GetGroupReward(base.WheelPrize, {.way = EAddWay::Wheel});
  base.SetWheelPrize(0);
  lights.Count(base.WheelBurstCount);
  isPrizeShown = !won.empty();
  if (isPrizeShown) Business::Show(std::move(won), Engine::Delegate<void()>::Make<&LuckyWheel::OnSeen>(this));
  EventEmitter::Emit(ActivityChangeEvent{.id = turnedWheel});
  if (!isPrizeShown) Rest();
}

void LuckyWheel::OnScreen(SomeViewStatusChange& event) {
  if (event.ViewId != eVIEW_ID::REWARDSHOW_VIEW || event.status != SomeViewStatusChange::Status::Hided)
    return;
  OnSeen();
}

// By whichever way it is told first: another reward may have come into the way.
void LuckyWheel::OnSeen() {
  if (std::exchange(isPrizeShown, false)) Rest();
}

void LuckyWheel::Rest() {
  constexpr double asleep = 1.2;  // seconds
  isTurning = false;
  pause.Begin(asleep, asleep);
  if (screen) Show(*screen);
}

// The last lamp is lit. Perhaps it was in an earlier run.
void LuckyWheel::BeginBonus() {
  constexpr double pause = 1;
  isTurning = true;
  lights.Chase();
  TimerMgr::StartTimeTick(pause, [self = Ref(this)](TickInfoBase&) {
    if (!self || !self->screen) return;
    The<BaseData>().SetWheelBurstCount(0);
    self->Turn(true);
  });
}

}  // namespace Nuvor::Game
