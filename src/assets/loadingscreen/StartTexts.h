#pragma once

#include <array>
#include <string>

#include "foundation/settings/Languages.h"

namespace Nuvor::Framework {

// What may have to be said before the game's own texts can be read, or when they are damaged. Each becomes
// the text in the player's language.
class StartText {
 public:
  // In each language, in the order of their list.
  template <class... Words>
  requires(sizeof...(Words) == Base::languages.size()) constexpr StartText(Words... words)
      : words{words...} {}

  operator std::string() const;
  std::string In(std::string_view language) const;  // in English, when there is no such language

 private:
  std::array<const char*, Base::languages.size()> words;
};

struct StartTexts {
  static const StartText notice, tryAgain, restart, quit, playOn;
  static const StartText noNetwork, connectAgain;
  static const StartText notReady, damaged;

  // Of updates; {0} is their size.
  static const StartText update, offered, forced, installed, failed, lacksRoom;
  static const StartText tooOld, getNew;
};

}  // namespace Nuvor::Framework
