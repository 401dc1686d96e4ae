#pragma once

#include <optional>
#include <utility>

#include "merge/BoardTiles.h"
#include "merge/UIComposeView.h"

namespace Nuvor::Game {

// Who hasn't done anything for a while is shown two things that fit: beginners soon, and when there are none
// where to get some, first of all out of Wonder Boxes.
class BoardHint {
 public:
  BoardHint(BoardTiles& tiles) : tiles(tiles) {}

  // The two of the highest level.
  static std::optional<std::pair<int32_t, int32_t>> BestPair();

  // The player did something, and needs no help for now.
  void Restart(UIComposeView& view);
  // The hand on the box that is to be opened: on the board, else the player's next one. False: there is none.
  bool ShowChest(UIComposeView& view);
  // Every frame.
  void Step(UIComposeView& view, float seconds);

 private:
  void Show(UIComposeView& view);
  static void Point(UIComposeView& view, const Engine::Ref<Engine::Object>& place);
  static void Draw(UIComposeView& view, Engine::Vector2 from, Engine::Vector2 to);

  BoardTiles& tiles;
  std::optional<std::pair<int32_t, int32_t>> pair;
  float quiet = 0;
  bool isShown = false;
};

}  // namespace Nuvor::Game
