#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Record.h"

namespace Nuvor::Framework {

struct tLanguage {
  uint32_t id = 0;
  std::string words;   // may hold places {0}, {1} that callers fill
  int32_t areaID = 0;  // not read

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"id", 1, &tLanguage::id},
                             Engine::Field{"words", 2, &tLanguage::words},
                             Engine::Field{"areaID", 3, &tLanguage::areaID});
  }
};

// All texts of one language, as the package holds them at "Data/tLanguage_{code}_bson.asset".
struct LanguageDataSc {
  std::vector<tLanguage> datas;

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"datas", 1, &LanguageDataSc::datas});
  }
};

}  // namespace Nuvor::Framework
