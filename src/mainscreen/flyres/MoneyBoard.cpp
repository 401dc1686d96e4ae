/*
 * Shows one kind of money on a board that drops in, keeps its count up to date and later goes.
 * Drop can come again while the board hangs: it then changes what is shown without dropping anew.
 * Rise starts a timed sequence on the board, which a later Drop or Rise stops.
 */
#include "mainscreen/flyres/MoneyBoard.h"

#include "core/wallet/BagController.h"
#include "engine/motion/Sequence.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {

void MoneyBoard::Drop(uint32_t money, const Engine::Sprite& look) {
  Engine::Object& board = motion->Owner();
  Engine::Tweens::StopAll(board);
  icon->sprite = look;
  // Set before Hear, which ignores other items.
  item = money;
  Hear(item);
  if (board.IsSwitchedOn()) return;
  board.SetActive(true);
  motion->Play("drop");
}

void MoneyBoard::Hear(uint32_t landed) {
  if (landed == item) count->SetText(Framework::LanguageUtility::Number(BagController::GetItemCount(item)));
}

void MoneyBoard::Rise() {
  constexpr float admired = 0.6f, rise = 0.25f;  // seconds
  Engine::Object& board = motion->Owner();
  if (!board.IsSwitchedOn()) return;
  Engine::Tweens::StopAll(board);
  // Hangs for 0.6 seconds, rises for 0.25 and is then switched off, which lets the next Drop play
  // its clip.
  Engine::Sequence(board)
      .Pause(admired)
      .Call([motion = motion] { motion->Play("rise"); })
      .Pause(rise)
      .Call([motion = motion] { motion->Owner().SetActive(false); });
}

}  // namespace Nuvor::Game
