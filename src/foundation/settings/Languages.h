#pragma once

#include <algorithm>
#include <array>
#include <string_view>

#include "foundation/settings/DebugSetting.h"

namespace Nuvor::Base {

// A language that the game speaks.
struct Language {
  std::string_view code;     // of its column in content/texts
  std::string_view devices;  // how the device's own name for it may begin, divided by blanks
  bool hasWideLetters = false;
};

// All of them, and the one list: texts that stand in code are written in this order.
inline constexpr std::array languages{
    Language{"cn", "zh", true}, Language{"en", "en"},       Language{"tc", "zh_TW zh_HK zh_MO", true},
    Language{"jp", "ja", true}, Language{"kr", "ko", true}, Language{"tai", "th"},
    Language{"vn", "vi"},       Language{"id", "id"}};

// The settings count them in an order of their own.
static_assert(NamesOf(DebugSetting::Language{}).size() == languages.size() &&
              std::ranges::all_of(NamesOf(DebugSetting::Language{}), [](const auto& named) {
                return std::ranges::count(languages, named.name, &Language::code) == 1;
              }));

}  // namespace Nuvor::Base
