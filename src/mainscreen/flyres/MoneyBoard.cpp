#include "mainscreen/flyres/MoneyBoard.h"

#include "engine/motion/Sequence.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {

void MoneyBoard::Drop(const Engine::Sprite& money, uint32_t owned) {
  Engine::Object& board = motion->Owner();
  Engine::Tweens::StopAll(board);
  icon->sprite = money;
  Count(owned);
  if (board.IsSwitchedOn()) return;
  board.SetActive(true);
  motion->Play("drop");
}

void MoneyBoard::Count(uint32_t owned) { count->SetText(Framework::LanguageUtility::Number(owned)); }

void MoneyBoard::Rise() {
  constexpr float admired = 0.6f, rise = 0.25f;  // seconds
  Engine::Object& board = motion->Owner();
  if (!board.IsSwitchedOn()) return;
  Engine::Tweens::StopAll(board);
  Engine::Sequence(board)
      .Pause(admired)
      .Call([motion = motion] { motion->Play("rise"); })
      .Pause(rise)
      .Call([motion = motion] { motion->Owner().SetActive(false); });
}

}  // namespace Nuvor::Game
