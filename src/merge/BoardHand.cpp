/*
 * Turns each frame's pointer into a deed on the merge board. Step takes hold of a thing, then
 * drags it or passes on to Release, which ends in Select, Tap or Drop. These change ComposeModel
 * before they answer, so whoever draws a Result finds the model as it is afterwards. What is held
 * and selected is kept here from frame to frame.
 */
#include "merge/BoardHand.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "core/GamePlayer.h"
#include "core/tables/MergeTables.h"
#include "core/tables/Table.h"
#include "merge/BoardMoney.h"
#include "merge/ComposeModel.h"

namespace Nuvor::Game {
namespace {

const Tables::tIngredient* ItemIn(int32_t cell) {
  return Table<Tables::tIngredient>::FindItemByID(The<ComposeModel>().TryGetPosToItem(cell));
}

}  // namespace

// Taking off half a cell before rounding picks the cell whose middle is nearest: x = 100 gives
// 0.68, so column 1, and y = -200 gives 1.85, so row 2.
int32_t BoardHand::CellAt(Engine::Vector2 position) {
  const auto column = static_cast<int32_t>(std::nearbyint(position.x / cellSize - 0.5f));
  const auto row = static_cast<int32_t>(std::nearbyint(-position.y / cellSize - 0.5f));
  const bool isInside = column >= 0 && column < ComposeModel::columns && row >= 0 && row < ComposeModel::rows;
  return isInside ? row * ComposeModel::columns + column : none;
}

int32_t BoardHand::LetGo() {
  selected = none;
  return std::exchange(held, none);
}

BoardHand::Result BoardHand::Step(const Pointer& pointer, float seconds, bool isFlying) {
  constexpr float tapSeconds = 0.1f;
  if (held == none) {
    if (!pointer.wentDown || pointer.pressed == none) return {};
    held = pointer.pressed;
    heldFor = 0;
    isDragging = hasLeft = false;
    return {Deed::Taken, held};
  }
  // A pointer that is no longer down lets go too, so a missed wentUp can't leave the thing held.
  if (pointer.wentUp || !pointer.isDown) return Release(pointer, isFlying);
  heldFor += seconds;
  if (heldFor < tapSeconds || isFlying) return {};
  isDragging = true;
  hasLeft |= CellAt(pointer.position) != held;
  selected = none;
  return {Deed::Dragged, held};
}

BoardHand::Result BoardHand::Release(const Pointer& pointer, bool isFlying) {
  const int32_t from = std::exchange(held, none);
  const int32_t under = CellAt(pointer.position), to = isDragging ? under : from;
  // Without a drag `to` is still the first cell. A flick too short for a drag that ended
  // elsewhere, or a drag that left and came back, only selects; a long press that stayed inside is
  // still a tap.
  if (to == from) return hasLeft || under != from ? Select(from) : Tap(from, pointer);
  if (to == none || to >= The<ComposeModel>().UnlockCeils() || isFlying) return {Deed::PutBack, from};
  return Drop(from, to);
}

BoardHand::Result BoardHand::Drop(int32_t from, int32_t to) {
  ComposeModel& model = The<ComposeModel>();
  const Tables::tIngredient* const item = ItemIn(from);
  if (!item) return {};
  if (model.TryGetPosToItem(to) == 0) {
    model.SwitchIngredientPos(from, to);
    selected = to;
    return {Deed::Moved, from, to};
  }
  // Only a drag gets here, and it has cleared selected, so a swap or a finished merge leaves
  // nothing selected.
  if (item->mainTypes == ComposeModel::Chest || item->nextLevel == 0 ||
      model.TryGetPosToItem(to) != item->id) {
    model.Replace(from, to);
    return {Deed::Swapped, from, to};
  }
  if (model.ComposeItem(to, from)) return {Deed::Finished, from, to, item->nextLevel};
  selected = to;
  return {Deed::Merged, from, to, item->nextLevel};
}

BoardHand::Result BoardHand::Tap(int32_t cell, const Pointer& pointer) {
  const Tables::tIngredient* const item = ItemIn(cell);
  if (item && item->mainTypes == ComposeModel::Chest) return Open(cell);
  // The row was looked up before Claim empties the cell. Claim succeeds only if that row exists,
  // so item can be read below.
  if (!BoardMoney::Claim(cell, pointer.pixel, pointer.stamina)) return Select(cell);
  selected = none;
  return {Deed::Collected, cell, cell, item->id};
}

BoardHand::Result BoardHand::Select(int32_t cell) {
  if (!ItemIn(cell)) return {};
  selected = cell;
  return {Deed::Selected, cell, cell};
}

BoardHand::Result BoardHand::Open(int32_t cell) {
  ComposeModel& model = The<ComposeModel>();
  selected = cell;
  if (!model.HasSpace()) {
    if (!model.PutChestBack(cell)) return {Deed::Full, cell, cell};
    selected = none;
    return {Deed::PutAway, cell, cell};
  }
  model.UseTresureChest(cell);
  if (model.TryGetPosToItem(cell) == 0) selected = none;
  const uint32_t item = ComposeModel::DrawFromChest();
  if (item == 0) return {Deed::Opened, cell};
  // Looked for only after the chest was used; HasSpace above has made sure that there is a free
  // cell.
  const int32_t to = model.GetEmptySpace();
  model.AddItemByChest(to, item);
  return {Deed::Opened, cell, to, item};
}

}  // namespace Nuvor::Game
