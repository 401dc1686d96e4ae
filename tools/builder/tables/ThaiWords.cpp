/*
 * Decodes the text into wide characters, has libthai find the word starts, and encodes it again
 * with a zero width space (U+200B) before the Thai words that need one.
 */
#include "builder/tables/ThaiWords.h"

#include <thai/thwbrk.h>

#include <algorithm>
#include <memory>
#include <vector>

#include "builder/Build.h"
#include "engine/base/Encoding.h"

namespace Builder {

std::string PartThaiWords(const std::string& text) {
  // Finding its dictionary takes a while, and texts are made one after the other.
  static const std::unique_ptr<ThBrk, decltype(&th_brk_delete)> breaker(th_brk_new(nullptr), th_brk_delete);
  if (!breaker) throw BuildError("the Thai dictionary is missing: install the package libthai-data");

  std::wstring letters;
  for (std::string_view rest = text; !rest.empty();)
    letters += static_cast<wchar_t>(Engine::TakeCharacter(rest));
  std::vector<int> starts(letters.size());
  // The call returns how many positions it filled in, and the resize cuts off the unused rest,
  // whose zeros would break the ascending order that the binary search below needs.
  starts.resize(th_brk_wc_find_breaks(breaker.get(), letters.c_str(), starts.data(), starts.size()));

  std::string parted;
  for (size_t i = 0; i < letters.size(); ++i) {
    const bool isThai = letters[i] >= 0xe00 && letters[i] < 0xe80;
    if (isThai && i > 0 && letters[i - 1] != ' ' && std::ranges::binary_search(starts, static_cast<int>(i)))
      Engine::AppendCharacter(parted, 0x200b);
    Engine::AppendCharacter(parted, static_cast<char32_t>(letters[i]));
  }
  return parted;
}

}  // namespace Builder
