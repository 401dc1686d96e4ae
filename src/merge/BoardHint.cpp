/*
 * Counts the time since the player's last deed and then shows one hint: a line with a moving hand
 * between two things that merge or, for beginners, a hand on a chest or a supplier. Step starts it
 * once, and only Restart takes it away and lets the next one come. The pair shown is remembered,
 * because its two tiles must be told to stop pulsing.
 */
#include "merge/BoardHint.h"

#include <cmath>
#include <map>
#include <numbers>

#include "core/GamePlayer.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/MergeTables.h"
#include "core/tables/Table.h"
#include "engine/motion/Tween.h"
#include "merge/ComposeData.h"
#include "merge/ComposeModel.h"

namespace Nuvor::Game {

static bool IsBeginner() {
  return std::cmp_less(The<ComposeData>().composeTimes, tGlobal::NumberOf(Setting::BeginnersMerges));
}

// A pair is found when an item turns up again. With A of level 2 in cells 1 and 6 and B of level 3
// in 4 and 9, cell 6 gives {1, 6} and cell 9 replaces it with {4, 9}. Among equal levels the first
// pair found stays.
std::optional<std::pair<int32_t, int32_t>> BoardHint::BestPair() {
  std::optional<std::pair<int32_t, int32_t>> best;
  int32_t bestLevel = 0;
  std::map<uint32_t, int32_t> seen;  // item to the first cell that holds it
  const auto& items = The<ComposeData>().posToItem;
  for (const int32_t cell : items.Keys()) {
    const auto* const item = Table<Tables::tIngredient>::FindItemByID(*items.Find(cell));
    if (!item || item->mainTypes == ComposeModel::Chest || item->nextLevel == 0) continue;
    const auto [first, isNew] = seen.emplace(item->id, cell);
    if (isNew || item->level <= bestLevel) continue;
    best = {first->second, cell};
    bestLevel = item->level;
  }
  return best;
}

void BoardHint::Restart(UIComposeView& view) {
  quiet = 0;
  isShown = false;
  // Must come before the reset, which forgets whose icons are pulsing.
  if (pair) {
    tiles.Pulse(pair->first, false);
    tiles.Pulse(pair->second, false);
  }
  pair.reset();
  view.MatLine->Owner().SetActive(false);
  Engine::Tweens::StopAll(view.lineHand);
  view.ItemHand->SetActive(false);
}

void BoardHint::Step(UIComposeView& view, float seconds) {
  quiet += seconds;
  // isShown is set even if Show finds nothing to point at, so the search isn't repeated every
  // frame.
  if (!isShown && quiet >= (IsBeginner() ? 1.0f : 5.0f)) Show(view);
}

void BoardHint::Show(UIComposeView& view) {
  isShown = true;
  pair = BestPair();
  if (pair) {
    tiles.Pulse(pair->first, true);
    tiles.Pulse(pair->second, true);
    return Draw(view, BoardTiles::MiddleOf(pair->first), BoardTiles::MiddleOf(pair->second));
  }
  if (!IsBeginner() || ShowChest(view)) return;
  const auto& rows = Table<Tables::tIngredientpoint>::TableValues();
  // Generator i belongs to row i of the table, and the shorter of the two lists ends the loop. The
  // first supplier that isn't resting gets the hand.
  for (size_t i = 0; i < rows.size() && i < view.generators.Count(); ++i) {
    if (The<ComposeModel>().SecondsLeft(rows[i].id) > 0) continue;
    return Point(view, view.generators.ObjectOf(i));
  }
}

bool BoardHint::ShowChest(UIComposeView& view) {
  const int32_t cell = The<ComposeModel>().CellOfChest();
  if (cell < 0 && The<ComposeModel>().GetTreasureChestCount() == 0) return false;
  Point(view, cell < 0 ? view.ChestBtn->Owner() : view.tiles.ObjectOf(static_cast<size_t>(cell)));
  return true;
}

void BoardHint::Point(UIComposeView& view, const Engine::Ref<Engine::Object>& place) {
  constexpr Engine::Vector2 below{0, -10};
  view.ItemHand->SetActive(true);
  // Goes through world coordinates, so the place may have any parent.
  view.ItemHand->SetWorldPosition(place->ToWorld({place->GetBox()->Local().Middle() + below, 0}));
}

void BoardHint::Draw(UIComposeView& view, Engine::Vector2 from, Engine::Vector2 to) {
  constexpr float beadWidth = 16, seconds = 2;
  const float length = std::hypot(to.x - from.x, to.y - from.y);
  const float angle = std::atan2(to.y - from.y, to.x - from.x) * 180 / std::numbers::pi_v<float>;
  Engine::Object& line = view.MatLine->Owner();
  line.SetActive(true);
  line.GetBox()->SetPosition(from);
  line.GetBox()->SetWidth(length);
  line.SetAngle(angle);
  // One bead for every 16 units: a line of 170, two cells long, carries 10.6 of them.
  view.MatLine->part.z = length / beadWidth;
  // Turns the hand back by the line's angle to keep it upright; it then travels along the line's
  // own axis, from 0 to length.
  view.lineHand->SetAngle(-angle);
  view.lineHand->GetBox()->SetPosition({0, 0});
  Engine::MoveAnchoredTo(view.lineHand, {length, 0}, seconds).Times(Engine::Tween::endless);
}

}  // namespace Nuvor::Game
