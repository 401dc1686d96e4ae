/*
 * Adds steps to the Driver with which a script can set up the merge board or have it played for
 * days. Single steps change ComposeModel directly, while the long one sends presses through
 * BoardHand, as a player's fingers would. Its Merger repeats one small action after another until
 * nothing more can be done, then the clock moves on to the next visit.
 */
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/tables/MergeTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/app/Driver.h"
#include "engine/base/Clock.h"
#include "merge/BoardHand.h"
#include "merge/BoardHint.h"
#include "merge/ComposeModel.h"

namespace Nuvor::Game {
namespace {

using Engine::Driver;

// Takes its number off the front of the arguments, so calls must follow the order in which they
// are written. Cells run from 0 to 47; 48 fails the step.
int32_t TakeCell(std::string_view& arguments) {
  const uint32_t cell = Driver::TakeNumber(arguments);
  if (cell >= ComposeModel::TotalCeils)
    throw Engine::StepFailed("the board has no cell " + std::to_string(cell));
  return static_cast<int32_t>(cell);
}

void Put(std::string_view arguments) {
  const int32_t cell = TakeCell(arguments);
  const uint32_t ingredient = Driver::TakeNumber(arguments);
  if (ingredient == 0) return The<ComposeModel>().UseChestItem(cell);
  The<ComposeModel>().AddItemByChest(cell, ingredient);
}

void Merge(std::string_view arguments) {
  const int32_t from = TakeCell(arguments);
  // FROM is read in a statement of its own, because it comes first in the text but second in the
  // call. With "3 7", cell 3 is emptied and the better piece lies in 7.
  The<ComposeModel>().ComposeItem(TakeCell(arguments), from);
}

// Somebody who merges whatever fits, with the fingers that every player has.
class Merger {
 public:
  // Until nothing can be done for now. Fails when nothing ever could, because the board is full of odd
  // pieces.
  void Visit() {
    // The first action that succeeds starts the round again, so merging frees cells before
    // anything new is brought in.
    while (Merge() || Use() || Fetch() || Board().PlaceChest() >= 0) {
    }
    if (!Board().HasSpace()) throw Engine::StepFailed("the board is full, and nothing on it fits");
  }

 private:
  static ComposeModel& Board() { return The<ComposeModel>(); }

  bool Merge() {
    const auto pair = BoardHint::BestPair();
    if (pair) Drag(pair->first, pair->second);
    return pair.has_value();
  }

  // Coins are taken, and chests opened.
  bool Use() {
    for (int32_t cell = 0; cell < Board().UnlockCeils(); ++cell) {
      const auto* const item = Table<Tables::tIngredient>::FindItemByID(Board().TryGetPosToItem(cell));
      // A chest is opened only while there is room for what falls out.
      const bool isOfUse = item && (item->mainTypes == ComposeModel::Currency ||
                                    (item->mainTypes == ComposeModel::Chest && Board().HasSpace()));
      if (!isOfUse) continue;
      Drag(cell, cell);
      return true;
    }
    return false;
  }

  // Stops at the first generator that delivers, so one piece arrives at a time and can be merged
  // before the next.
  static bool Fetch() {
    using enum ComposeModel::CreatIngredientStatus;
    const auto& suppliers = Table<Tables::tIngredientpoint>::TableValues();
    return std::ranges::any_of(
        suppliers, [](const auto& row) { return Board().TryCreatIngredient(row.id).status == suc; });
  }

  // Presses, moves and lets go as separate steps; with equal cells the move is left out and it
  // becomes a tap.
  void Drag(int32_t from, int32_t to) {
    constexpr float enough = 0.2f;
    const Engine::Vector2 target = BoardTiles::MiddleOf(to);
    hand.Step({.wentDown = true, .isDown = true, .position = BoardTiles::MiddleOf(from), .pressed = from}, 0,
              false);
    if (from != to) hand.Step({.isDown = true, .position = target}, enough, false);
    hand.Step({.wentUp = true, .position = target}, 0, false);
  }

  BoardHand hand;
};

// Six visits a day, each with a full battery.
void Play(std::string_view arguments) {
  constexpr int visits = 6, hours = 24 / visits;
  Merger player;
  // Two days make 12 visits, 4 hours apart.
  for (uint32_t visit = Driver::TakeNumber(arguments) * visits; visit > 0; --visit) {
    BagController::AddItem(EAddWay::VitInCome, BagController::id_SOURCE_VIT, BagController::GetVitLimit());
    player.Visit();
    Engine::ClockControl::ShiftWall(hours * 3'600'000);
    Driver::Pass(1);
  }
}

}  // namespace

class ComposeSteps {
 public:
  // The argument names stand in the order in which each function reads them.
  static void Add() {
    Driver::Add({"cell", "CELL INGREDIENT", "something lies on the merge board; 0: nothing", Put});
    Driver::Add({"merge", "FROM TO", "two equal things on the board become a better one", Merge});
    Driver::Add({"merging", "DAYS", "somebody merges whatever fits for so long, and never gets stuck", Play});
  }
};

template void Features::AddStepsOf<ComposeSteps>();

}  // namespace Nuvor::Game
