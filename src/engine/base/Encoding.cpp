/*
 * Converts bytes to and from Base64, and UTF-8 to and from UTF-16 and capitals. The text
 * conversions go character by character: `TakeCharacter` decodes one from UTF-8 and
 * `AppendCharacter` encodes one. Broken input yields replacement characters there, whereas broken
 * Base64 yields no result at all.
 */
#include "engine/base/Encoding.h"

#include <locale.h>
#include <wctype.h>

#include <algorithm>
#include <array>
#include <cstdint>

namespace Engine {
namespace {

constexpr char32_t replacement = 0xFFFD;
constexpr std::string_view alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

// The reverse of `alphabet`, built at compile time: the value of each letter, or -1 for bytes that
// aren't in it.
constexpr auto values = [] {
  std::array<int8_t, 256> all{};
  all.fill(-1);
  for (size_t i = 0; i < alphabet.size(); ++i) {
    all[static_cast<unsigned char>(alphabet[i])] = static_cast<int8_t>(i);
  }
  return all;
}();

// Zero beyond the end, so callers can look ahead without checking the size.
uint8_t Byte(std::string_view bytes, size_t i) {
  return i < bytes.size() ? static_cast<uint8_t>(bytes[i]) : 0;
}

}  // namespace

std::string ToBase64(std::string_view bytes) {
  std::string text;
  text.reserve((bytes.size() + 2) / 3 * 4);
  for (size_t i = 0; i < bytes.size(); i += 3) {
    const uint32_t group = Byte(bytes, i) << 16 | Byte(bytes, i + 1) << 8 | Byte(bytes, i + 2);
    for (const int shift : {18, 12, 6, 0}) text += alphabet[group >> shift & 63];
  }
  const size_t padding = (3 - bytes.size() % 3) % 3;
  // Missing bytes were encoded as zeros; their letters are now overwritten. "A" first gives
  // "QQAA", then "QQ==".
  std::fill_n(text.rbegin(), padding, '=');
  return text;
}

std::optional<std::string> FromBase64(std::string_view text) {
  if (text.size() % 4 != 0) return {};
  const size_t padding = text.ends_with("==") ? 2 : text.ends_with('=') ? 1 : 0;
  text.remove_suffix(padding);
  std::string bytes;
  bytes.reserve(text.size() * 3 / 4);
  uint32_t bits = 0;
  int count = 0;
  for (const char letter : text) {
    const int8_t value = values[static_cast<unsigned char>(letter)];
    // This also refuses '=' anywhere but in the padding.
    if (value < 0) return {};
    bits = bits << 6 | static_cast<uint32_t>(value);
    count += 6;
    if (count < 8) continue;
    count -= 8;
    // The cast keeps the low eight bits, so older bits above them do no harm. "QQ" brings 12 bits:
    // the upper 8 are "A", the other 4 are dropped.
    bytes += static_cast<char>(bits >> count);
  }
  return bytes;
}

char32_t TakeCharacter(std::string_view& utf8) {
  const uint8_t first = Byte(utf8, 0);
  // The first byte tells the length; 0 marks bytes that can't begin a character.
  const size_t length = first < 0x80   ? 1
                        : first < 0xC2 ? 0
                        : first < 0xE0 ? 2
                        : first < 0xF0 ? 3
                        : first < 0xF5 ? 4
                                       : 0;
  // The shift comes before the mask, which leaves 5, 4 or 3 payload bits for lengths 2, 3 and 4.
  // C3 A9 gives 3, then 3 << 6 | 0x29 = 0xE9.
  char32_t character = length == 1 ? first : first & 0x7F >> length;
  size_t taken = 1;
  // Stops before a byte that doesn't continue the character, so the next call starts there.
  while (taken < length && (Byte(utf8, taken) & 0xC0) == 0x80) {
    character = character << 6 | (Byte(utf8, taken++) & 0x3F);
  }
  // At least one byte goes unless the text is empty, so loops until empty come to an end.
  utf8.remove_prefix(std::min(taken, utf8.size()));
  static constexpr char32_t smallest[] = {0, 0, 0x80, 0x800, 0x10000};
  // Refuses forms longer than needed, such as E0 80 80, surrogates and values beyond Unicode.
  const bool valid = length > 0 && taken == length && character >= smallest[length] &&
                     character <= 0x10FFFF && (character < 0xD800 || character > 0xDFFF);
  return valid ? character : replacement;
}

// Doesn't check the character: the caller must pass a valid one.
void AppendCharacter(std::string& utf8, char32_t character) {
  const auto add = [&](char32_t byte) { utf8 += static_cast<char>(byte); };
  if (character < 0x80) {
    add(character);
  } else if (character < 0x800) {
    add(0xC0 | character >> 6);
    add(0x80 | (character & 0x3F));
  } else if (character < 0x10000) {
    add(0xE0 | character >> 12);
    add(0x80 | (character >> 6 & 0x3F));
    add(0x80 | (character & 0x3F));
  } else {
    add(0xF0 | character >> 18);
    add(0x80 | (character >> 12 & 0x3F));
    add(0x80 | (character >> 6 & 0x3F));
    add(0x80 | (character & 0x3F));
  }
}

std::string ToCapitals(std::string_view utf8) {
  static const locale_t letters = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
  std::string capitals;
  while (!utf8.empty()) {
    const char32_t letter = TakeCharacter(utf8);
    // Without the locale the letters stay as they are. One character gives one, so ß, whose
    // capitals are two letters, stays too.
    AppendCharacter(capitals, letters ? towupper_l(letter, letters) : letter);
  }
  return capitals;
}

std::string ToUtf16(std::string_view utf8) {
  std::string bytes;
  const auto add = [&](char32_t unit) {
    bytes += static_cast<char>(unit);
    bytes += static_cast<char>(unit >> 8);
  };
  while (!utf8.empty()) {
    const char32_t character = TakeCharacter(utf8);
    if (character < 0x10000) {
      add(character);
    } else {
      // Beyond 16 bits a pair is needed, ten bits in each half: 0x1F600 leaves 0xF600, which gives
      // D83D DE00.
      add(0xD800 | (character - 0x10000) >> 10);
      add(0xDC00 | ((character - 0x10000) & 0x3FF));
    }
  }
  return bytes;
}

std::string FromUtf16(std::string_view bytes) {
  std::string utf8;
  const auto unit = [&](size_t i) { return static_cast<char32_t>(Byte(bytes, i) | Byte(bytes, i + 1) << 8); };
  for (size_t i = 0; i < bytes.size(); i += 2) {
    const char32_t first = unit(i), second = unit(i + 2);
    if (first < 0xD800 || first > 0xDFFF) {
      // A single byte left at the end is no unit.
      AppendCharacter(utf8, i + 1 < bytes.size() ? first : replacement);
    } else if (first < 0xDC00 && second >= 0xDC00 && second <= 0xDFFF) {
      AppendCharacter(utf8, 0x10000 + ((first & 0x3FF) << 10 | (second & 0x3FF)));
      i += 2;
    } else {
      // A surrogate without its partner; the unit after it is still read on its own.
      AppendCharacter(utf8, replacement);
    }
  }
  return utf8;
}

}  // namespace Engine
