/*
 * Fills the head of the main screen with stars, money, power and the time. Show draws everything
 * once after Init; from then on each event redraws only what it concerns, while ShowTime looks at
 * the clock itself. Cash, rent and diamonds are left to the purse, to which the events are passed
 * on.
 */
#include "mainscreen/TopBar.h"

#include <algorithm>

#include "building/FloorModel.h"
#include "building/GameTimeManager.h"
#include "building/RoomController.h"
#include "core/GamePlayer.h"
#include "core/events/WalletEvents.h"
#include "core/wallet/BagController.h"
#include "core/wallet/FullPurse.h"
#include "engine/base/TextFormat.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {
namespace {

using Engine::Format;
using FirmWare::EventAdaptor;
using Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;

const TextId powerLeftText{8120};

void GoToPowerRoom() {
  // The room's window is closed before the jump, so that it is not still open on arrival.
  if (ControllerManager::SystemIsOpened(SystemEntry::RoomInfo)) {
    ControllerManager::ExitSystem(SystemEntry::RoomInfo);
  }
  RoomController::JumpTo(RoomModel::powerRoom);
}

}  // namespace

void TopBar::Register() {
  EventEmitter::Register<&TopBar::OnItems>(this);
  EventEmitter::Register<&TopBar::OnRent>(this);
  EventEmitter::Register<&TopBar::OnMoved>(this);
  EventEmitter::Register<&TopBar::OnPower>(this);
}

void TopBar::Init(UIHostView& newView) {
  view = newView;
  purse.Begin({.cash = view->LblCash,
               .rent = view->LblIncome,
               .diamonds = view->LblDiamond,
               .full = view->ObjCashMax,
               .cashIcon = view->cashIcon,
               .diamondIcon = view->diamondIcon});
  UIHelper::ShowWhilePressed(view->BtnStar, view->helpInfo_reputation);
  UIHelper::OnButton(view->BtnPower, [] { GoToPowerRoom(); });
  UIHelper::OnButton(view->BtnBank, [] { FullPurse::GoToBank(); });
}

// Init must have run, as the view is used here without a check.
void TopBar::Show() {
  view->LblStar->SetText(LanguageUtility::Number(BagController::GetStarNum()));
  purse.Show();
  ShowPower();
  // No minute of the day is -1, so ShowTime writes the time even if the minute is the one shown
  // last. A new screen needs that.
  shownMinute = -1;
  ShowTime();
}

void TopBar::ShowPower() {
  if (!view) return;
  const FloorModel& house = The<FloorModel>();
  view->LblPower->SetText(LanguageUtility::ToWords(powerLeftText, house.PowerLeft()));
  view->SliderPower->SetValue(house.FreeShare());
  // Colour and alarm hang on the same test and so change together.
  view->FillPower->sprite = Engine::Sprite(house.IsPowerScarce() ? "common/bar-red" : "common/bar-yellow");
  view->PowerAlarm->SetActive(house.IsPowerScarce());
}

void TopBar::ShowTime() {
  const GameTime time = GameTimeManager::GetCurrGameTime();
  const int64_t minute = time.MinuteOfDay();
  // Most frames end here, since text and pictures are touched only in a new minute. The change
  // between day and night therefore shows with the next minute too.
  if (!view || minute == shownMinute) return;
  shownMinute = minute;
  view->TimeTxt->SetText(Format("{0:00}:{1:00}", time.hour, time.minute));
  view->ImgDay->SetActive(!GameTimeManager::isDeepNight);
  view->ImgNight->SetActive(GameTimeManager::isDeepNight);
}

// Before Init neither call does anything: the purse has no rent label yet, and ShowPower finds no
// view.
void TopBar::OnMoved(RefreshFloorEvent&) {
  purse.ShowRent();
  ShowPower();
}

void TopBar::OnItems(BagItemNumChangeEvent& event) {
  if (!view) return;
  purse.OnItems(event);
  // The purse has dealt with cash and diamonds by now. Stars are written at once, without rolling.
  if (event.id != BagController::id_SOURCE_STAR) return;
  view->LblStar->SetText(LanguageUtility::Number(BagController::GetStarNum()));
  // A punch that still runs is ended first, so that stars gained in quick succession do not start
  // from a scale already changed.
  Engine::Tweens::StopAll(view->TransStar, true);
  Engine::PunchScale(view->TransStar, Engine::Vector3(0.4f), 1, 0.3f);
}

}  // namespace Nuvor::Game
