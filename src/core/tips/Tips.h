#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Delegate.h"

namespace Nuvor::Game {

struct BtnTipsParam;

// Short messages to the player.
class Tips {
 public:
  static void ShowTips(const std::string& content);
  static void ShowTips(uint32_t langId);

  // A message with one button, which closes it and then acts. Until then nothing else can be tapped.
  // `isLoss`: the player gives something up, so the button is red.
  static void ShowBtnTips(const std::string& content, Engine::Delegate<void()> action,
                          const std::string& btnTxt, bool isLoss = false);
  static void ShowBtnTips(BtnTipsParam question);
};

}  // namespace Nuvor::Game
