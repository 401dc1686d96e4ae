#pragma once

#include <string>

namespace Nuvor::Framework {

// What may have to be said before the game's own texts can be read, or when they are damaged. Each becomes
// the text in the player's language.
class StartText {
 public:
  constexpr StartText(const char* cn, const char* en, const char* tc, const char* jp, const char* kr,
                      const char* tai, const char* vn, const char* id)
      : cn(cn), en(en), tc(tc), jp(jp), kr(kr), tai(tai), vn(vn), id(id) {}

  operator std::string() const;

 private:
  const char *cn, *en, *tc, *jp, *kr, *tai, *vn, *id;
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
