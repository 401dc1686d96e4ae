#pragma once

#include <optional>
#include <utility>

#include "merge/BoardTiles.h"
#include "merge/UIComposeView.h"

namespace Nuvor::Game {

// Who hasn't done anything for a while is shown two things that fit: beginners soon, and when there are none
// where to get some.
class BoardHint {
 public:
  BoardHint(BoardTiles& tiles) : tiles(tiles) {}

  // The two of the highest level.
  static std::optional<std::pair<int32_t, int32_t>> BestPair();

  // The player did something, and needs no help for now.
  void Restart(UIComposeView& view);
  // Every frame.
  void Step(UIComposeView& view, float seconds);

 private:
  void Show(UIComposeView& view);
  static void Draw(UIComposeView& view, Engine::Vector2 from, Engine::Vector2 to);

  BoardTiles& tiles;
  std::optional<std::pair<int32_t, int32_t>> pair;
  float quiet = 0;
  bool isShown = false;
};

}  // namespace Nuvor::Game
