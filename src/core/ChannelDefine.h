#pragma once

#include <string>

#include "foundation/settings/PackageSetting.h"

namespace Nuvor::Game {

// Which of two versions of the game this install tries. Chosen once and kept.
class ChannelDefine {
 public:
  static void InitChannel();
  static Base::ABTestChannel GetChannel() { return localChannel; }
  // As analytics call it.
  static std::string GetABChannelName();

 private:
  static Base::ABTestChannel localChannel;
};

}  // namespace Nuvor::Game
