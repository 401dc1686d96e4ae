#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <unordered_map>

#include "foundation/loop/LocalCode.h"
#include "presentation/text/LanguageTable.h"

namespace Nuvor::Framework {

// The texts of the chosen language. Loaded once, when the game starts; then they never change, so rows may be
// pointed at for the rest of the run.
class LanguageData {
 public:
  static void Init(std::function<void(LocalCode)> callback);

  // By id; null while there are none. Asking for them too early starts to load them.
  static const std::unordered_map<uint32_t, tLanguage>* LanTable();

  // Null when there is no such text.
  static const tLanguage* FindItemByID(uint32_t itemId);

  // A name with the language behind it: files of which each language has its own.
  static std::string ToLanguageName(const std::string& name);

  // At the end of the program.
  static void Clear();
};

}  // namespace Nuvor::Framework
