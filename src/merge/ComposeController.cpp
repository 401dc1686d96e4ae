/*
 * Runs the merge board's screen and joins its parts. Each frame Step reads the input, BoardHand
 * changes the model and answers with a Result, and Follow has tiles, details and hint show it.
 * Suppliers and the chest button change the model by themselves and then draw the same way. Events
 * from elsewhere come in whether or not the screen is open; finished things that nobody could see
 * wait in `arrived` until ShowView. In all of this the model changes first and the drawing
 * follows.
 */
#include "merge/ComposeController.h"

#include <algorithm>
#include <utility>

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/ShopShelf.h"
#include "core/tables/MergeTables.h"
#include "core/tables/Table.h"
#include "core/tips/Tips.h"
#include "core/wallet/BagController.h"
#include "engine/app/Input.h"
#include "engine/base/Clock.h"
#include "engine/base/Contains.h"
#include "engine/ui/Canvas.h"
#include "extras/SettingModel.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/native/GameAnalytics.h"
#include "foundation/systems/ControllerManager.h"
#include "mall/MallModel.h"
#include "mall/kitchen/DevMenuModel.h"
#include "presentation/audio/AudioT.h"
#include "presentation/badges/BadgeEvents.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Engine::Input;
using Framework::AudioChannel, Framework::AudioManager, Framework::EventEmitter, Framework::UIHelper;

namespace {

const TextId fullText{1786}, restingText{1787}, noStaminaText{1788}, askText{19525}, openChestText{19528},
    oneIsThereText{19546}, putAwayText{19547};
const ShelfId diamondsShelf{1007};
const SoundId finishSound{27}, supplySound{30};
const SoundId mergeSounds[]{SoundId{26}, SoundId{32}, SoundId{33}};  // for levels 2, 3, and higher ones

// Takes the thing that came out of the merge: level 2 gives place 0, level 3 gives 1, and level 6
// gives 4, which is cut to 2. An unknown id gets the first sound.
uint32_t MergeSound(uint32_t ingredient) {
  const auto* const item = Table<Tables::tIngredient>::FindItemByID(ingredient);
  const int32_t place = item ? item->level - 2 : 0;
  return mergeSounds[std::clamp<int32_t>(place, 0, std::size(mergeSounds) - 1)];
}

}  // namespace

// The handlers also run while the screen is closed, so each of them looks at `screen` before it
// draws.
void ComposeController::OnRegisterPersistentEvent() {
  EventEmitter::Register<&ComposeController::OnFinished>(this);
  EventEmitter::Register<&ComposeController::OnChanged>(this);
  EventEmitter::Register<&ComposeController::OnItems>(this);
}

void ComposeController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  AudioManager::SetChannelActivate(AudioChannel::SceneEffect, false);
  screen.Open([this](UIComposeView& view) { ShowView(view); });
}

void ComposeController::OnExited() {
  Controller::OnExited();
  // A thing still held would otherwise be held when the board opens again, and the first Step
  // there would release it.
  hand.LetGo();
  screen.Close();
  // Goes back to the player's own setting, not simply to on, since OnStartup silenced the channel
  // whatever that was.
  AudioManager::SetChannelActivate(AudioChannel::SceneEffect, The<SettingModel>().IsSoundOn());
  EventEmitter::Emit(ComposeRedPointEvent{.count = The<ComposeModel>().IsWorthAVisit() ? 1 : 0});
}

// Hands the view to every part and ties the buttons to their actions. It fills in nothing:
// ShowView does that, and needs the parts to have their view by then.
void ComposeController::Init(UIComposeView& view) {
  purse.Init(view);
  details.Init(view);
  tiles.Init(view);
  locks.Init(view);
  suppliers.Init(view, [this](uint32_t pointId) { Supply(pointId); });
  goods.Init(view, [this](uint32_t ingredient) { details.ShowItem(ingredient); });
  UIHelper::OnBack(view.CloseBtn, [] { ControllerManager::ExitSystem(SystemEntry::ComposeController); });
  UIHelper::OnButton(view.ToDevBtn, [] {
    constexpr int32_t fromBoard = 1;
    ControllerManager::ExitSystem(SystemEntry::ComposeController);
    ControllerManager::OpenIfClosed(SystemEntry::DevMenuController, fromBoard);
  });
  UIHelper::OnButton(view.DiamondBtn, [] { GoToShelf(diamondsShelf); });
  UIHelper::OnButton(view.VitBtn, [] { ControllerManager::OpenSystem(SystemEntry::StaminaShopController); });
  UIHelper::OnButton(view.ChestBtn, [this] { PlaceChest(); });
  UIHelper::OnClose(view.boxTipsRoot, [this] { screen->boxTipsRoot->Owner().SetActive(false); });
  view.LoopAdaptor->update.Add([this] { Step(); });
  // Only what changes with time is renewed here: rent and stamina, the details' countdown and the
  // resting suppliers.
  screen.EachSecond([this](UIComposeView&) {
    purse.ShowTimes();
    details.ShowTime();
    suppliers.Show();
  });
}

void ComposeController::ShowView(UIComposeView& view) {
  view.boxTipsRoot->Owner().SetActive(false);
  view.TipsRoot->Owner().SetActive(false);
  view.SelectRect->SetActive(false);
  view.ToDevBtn->Owner().SetActive(ControllerManager::IsRegistered(SystemEntry::DevMenuController));
  purse.Show();
  details.ShowNothing();
  tiles.Show();
  locks.Show();
  hint.Restart(view);
  ShowCounts();
  // Comes after tiles.Show, which puts every tile at rest and would end these flights.
  ShowArrived();
}

// What was sent while nobody looked falls into its cells now.
void ComposeController::ShowArrived() {
  constexpr float seconds = 0.5f;
  std::vector<int32_t> cells;
  // Takes the list away as it reads it, so nothing falls in a second time at the next opening.
  for (const ComposeFinishEvent& one : std::exchange(arrived, {})) {
    for (int32_t cell = 0; cell < ComposeModel::TotalCeils; ++cell) {
      // Cells already used are passed over, so that equal things get a cell each: with item 5 in
      // cells 3 and 8, the first event takes 3 and the second 8. An event whose item is no longer
      // on the board shows nothing.
      if (The<ComposeModel>().TryGetPosToItem(cell) != one.sourceId || Engine::Contains(cells, cell))
        continue;
      tiles.ShowFrom(cell, Engine::Vector2(one.startPos), seconds);
      cells.push_back(cell);
      break;
    }
  }
}

void ComposeController::ShowCounts() {
  const uint32_t chests = The<ComposeModel>().GetTreasureChestCount();
  screen->ChestNumText->SetText(chests > 0 ? Framework::LanguageUtility::Number(chests) : "?");
  screen->chestAtRest->SetActive(chests == 0);
  screen->chestRocking->SetActive(chests > 0);
  screen->advice->SetText(Framework::LanguageUtility::ToWords(chests > 0 ? openChestText : askText));
  goods.Show();
  suppliers.Show();
  screen->canCook->SetActive(!The<MallModel>().HasAllMenus() && The<DevMenuModel>().CanCook());
}

// --- The board

void ComposeController::Step() {
  if (!screen) return;
  const Engine::Vector2 pixel = Input::Position();
  BoardHand::Pointer pointer{
      .wentDown = Input::WentDown(), .isDown = Input::IsDown(), .wentUp = Input::WentUp()};
  pointer.pixel = pixel;
  pointer.stamina = Engine::Canvas::ToPixel(*screen->Vit);
  if (const auto place = Engine::Canvas::FromPixel(*screen->ItemContainer, pixel)) pointer.position = *place;
  if (pointer.wentDown) {
    // Looked up only on the press, because the hand reads `pressed` only when it takes hold of
    // something.
    pointer.pressed = tiles.At(pixel);
    const bool isLocked = BoardHand::CellAt(pointer.position) >= The<ComposeModel>().UnlockCeils();
    // A press on a locked cell leaves the price to BoardLocks::Tap. If it were hidden here, that
    // tap would find it closed and open it again. A press on the price itself has to leave it up
    // for the purchase.
    if (!isLocked && !Engine::Canvas::Covers(screen->UnlockRoot->Owner(), pixel)) locks.HidePrice();
  }
  const float seconds = static_cast<float>(Engine::Clock::frameTime);
  // The hand goes before the hint, so a deed of this frame sets the quiet time to 0 before it is
  // counted on.
  Follow(hand.Step(pointer, seconds, tiles.IsAnyFlying()));
  hint.Step(*screen, seconds);
}

void ComposeController::Follow(const BoardHand::Result& result) {
  using enum BoardHand::Deed;
  switch (result.deed) {
    case Nothing:
      return;
    case Taken:
      // Taking hold changes nothing on the board, so only the description follows. Neither this
      // nor dragging restarts the hint; the deed at the release does.
      return details.ShowItem(The<ComposeModel>().TryGetPosToItem(result.from));
    case Dragged:
      screen->SelectRect->SetActive(false);
      return tiles.Drag(result.from, *Engine::Canvas::FromPixel(*screen->ItemContainer, Input::Position()));
    default:
      // Before ShowDeed, because it stops the tweens on the hinted icons and would cut off a punch
      // that had just begun there.
      hint.Restart(*screen);
      ShowDeed(result);
      ShowSelection();
  }
}

void ComposeController::ShowDeed(const BoardHand::Result& result) {
  using enum BoardHand::Deed;
  constexpr float home = 0.1f, far = 0.2f;
  const int32_t from = result.from, to = result.to;
  // Read before anything is drawn: this is where the player let go, and ShowFrom puts the tile
  // elsewhere.
  const Engine::Vector2 place = tiles.Now(from);
  switch (result.deed) {
    case PutBack:
      return tiles.ShowFrom(from, place, far);
    case Selected:
      return tiles.ShowFrom(from, place, home);
    case Moved:
      // The model has the thing in `to` already. The old tile finds its cell empty and hides,
      // while the new one starts from where the drag ended.
      tiles.Show(from);
      return tiles.ShowFrom(to, place, home);
    case Swapped:
      // The tile of `from` now shows the other thing and comes from that one's cell; the tile of
      // `to` shows the dragged thing and comes from the pointer.
      tiles.ShowFrom(from, BoardTiles::PlaceOf(to), far);
      return tiles.ShowFrom(to, place, far);
    case Opened:
      tiles.Show(from);
      // Nothing is left in the chest, so it goes with an effect and its description is taken down.
      if (The<ComposeModel>().GetTresureChestLeftCount(from) == 0) {
        tiles.Play("chestwork", from);
        details.ShowNothing();
      }
      // A chest can be used and yield nothing, in which case there is no cell to drop into.
      if (to != BoardHand::none) tiles.Drop(to, BoardTiles::PlaceOf(from));
      return;
    case PutAway:
      tiles.Show(from);
      details.ShowNothing();
      ShowCounts();
      return Tips::ShowTips(putAwayText);
    case Full:
      return Tips::ShowTips(fullText);
    case Collected:
      return tiles.Show(from);
    // Only Merged and Finished are left: Follow has dealt with Nothing, Taken and Dragged.
    default:
      ShowMerge(result);
  }
}

// What is finished leaves the board.
void ComposeController::ShowMerge(const BoardHand::Result& result) {
  const bool isFinished = result.deed == BoardHand::Deed::Finished;
  AudioT::PlayGeneralAudio(isFinished ? finishSound : MergeSound(result.item));
  tiles.Show(result.from);
  tiles.Show(result.to);
  tiles.Play("mixture", result.to);
  if (!isFinished) {
    // After Show, which stops the icon's tweens and would end the punch.
    tiles.Punch(result.to);
    return details.ShowItem(result.item);
  }
  const Engine::Vector2 place = BoardTiles::MiddleOf(result.to);
  // Comes back to OnFinished, which lets the thing fly to the goods. Its start is given in the
  // board's coordinates, the same that ShowArrived uses for a thing that falls in.
  EventEmitter::Emit(ComposeFinishEvent{.sourceId = result.item, .startPos = {place.x, place.y, 0}});
  ShowCounts();
}

void ComposeController::ShowSelection() {
  const int32_t cell = hand.Selected();
  screen->SelectRect->SetActive(cell != BoardHand::none);
  if (cell != BoardHand::none) screen->SelectRect->GetBox()->SetPosition(BoardTiles::PlaceOf(cell));
}

// --- Where things come from

void ComposeController::Supply(uint32_t pointId) {
  using enum ComposeModel::CreatIngredientStatus;
  // The model tries first, so the details opened next already show a supplier that has just gone
  // to rest.
  const ComposeModel::Created made = The<ComposeModel>().TryCreatIngredient(pointId);
  details.ShowSupplier(pointId);
  switch (made.status) {
    case suc:
      AudioT::PlayGeneralAudio(supplySound);
      tiles.Show(made.spaceIndex);
      tiles.Punch(made.spaceIndex);
      hint.Restart(*screen);
      suppliers.Show();
      // A wait right after a success means that this item was the last before the rest, so
      // emptying a supplier is reported once and not at each tap during the wait.
      if (The<ComposeModel>().SecondsLeft(pointId) > 0) ReportEmpty(pointId);
      break;
    case nospace:
      Tips::ShowTips(fullText);
      break;
    case cd:
      Tips::ShowTips(restingText);
      break;
    case noComposeHp:
      Tips::ShowTips(noStaminaText);
      break;
    case none:
      Tips::ShowTips("没有可用材料");
      break;
  }
}

void ComposeController::ReportEmpty(uint32_t pointId) {
  GameAnalytics::NewBusinessEvent("ingredientget",
                                  {{"ID", pointId},
                                   {"star", std::to_string(BagController::GetStarNum())},
                                   {"cash", BagController::GetCashNum()},
                                   {"menu_unlock", std::to_string(The<MallModel>().MenuUnLockedCount())},
                                   {"menu_have", The<MallModel>().MenuHadCount()}});
}

void ComposeController::PlaceChest() {
  ComposeModel& model = The<ComposeModel>();
  // The order decides which answer the player gets: no chest to place, then one already on the
  // board, then no room. Only past all three does the model change.
  if (model.GetTreasureChestCount() == 0) return screen->boxTipsRoot->Owner().SetActive(true);
  if (model.CellOfChest() >= 0) {
    // Clears a pair that may be shown, so the hand on the chest is the only hint left.
    hint.Restart(*screen);
    hint.ShowChest(*screen);
    return Tips::ShowTips(oneIsThereText);
  }
  if (!model.HasSpace()) return Tips::ShowTips(fullText);
  // The model answers with the cell it chose, and the chest glides there from the board's upper
  // left corner.
  tiles.ShowFrom(model.PlaceChest(), {0, 0}, 0.5f);
  hint.Restart(*screen);
  ShowCounts();
}

// --- What others do

void ComposeController::OnFinished(ComposeFinishEvent& event) {
  // With the screen open the thing flies to the goods at once; otherwise the event is kept for
  // ShowArrived.
  screen.IsOpen() && screen ? goods.Fly(event.sourceId, event.startPos) : arrived.push_back(event);
}

void ComposeController::OnChanged(Dev2ComposeEvent&) {
  if (!screen) return;
  ShowCounts();
  details.ShowTime();
}

void ComposeController::OnItems(BagItemNumChangeEvent& event) {
  // Nothing is lost while the screen is closed, since purse.Show reads the whole wallet at the
  // next opening.
  if (screen) purse.OnItems(event);
}

// Makes the factory for this controller here, where its whole class is known, so that other units
// need only link to it.
template std::shared_ptr<Controller> Features::NewController<ComposeController>();

}  // namespace Nuvor::Game
