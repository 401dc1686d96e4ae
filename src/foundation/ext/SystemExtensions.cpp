/*
 * Turns numbers, colours and bytes into text and back, and cuts and searches texts, without
 * keeping any state. Lines and Number do the shared work: the first splits a text without losing a
 * byte, the second joins bytes into a number in either order. Input that can't be read gives a
 * default in some methods and an exception in others.
 */
#include "foundation/ext/SystemExtensions.h"

#include <algorithm>
#include <charconv>
#include <sstream>

#include "engine/base/Encoding.h"
#include "engine/base/TextFormat.h"
#include "foundation/log/ULogger.h"

namespace Nuvor::Framework {
namespace {

using FirmWare::ULogger;

constexpr std::string_view blanks = " \t\r\n";

// Each with its line feed.
std::vector<std::string_view> Lines(std::string_view text) {
  std::vector<std::string_view> lines;
  while (!text.empty()) {
    // The last line may lack a line feed: find then gives npos, and min takes the whole rest. The
    // length is at least 1, so the loop ends.
    const size_t length = std::min(text.find('\n'), text.size() - 1) + 1;
    lines.push_back(text.substr(0, length));
    text.remove_prefix(length);
  }
  return lines;
}

int32_t Number(std::string_view bytes, size_t count, bool highFirst) {
  uint32_t number = 0;
  for (size_t i = 0; i < count; ++i) {
    // With 01 02, highFirst gives 258; otherwise the walk from the back gives 513. Too few bytes
    // make at throw std::out_of_range.
    const auto byte = static_cast<uint8_t>(bytes.at(highFirst ? i : count - 1 - i));
    number = number << 8 | byte;
  }
  return static_cast<int32_t>(number);
}

}  // namespace

// --- Numbers

std::string SystemExtensions::ToDisplayString(int32_t num) { return Engine::Format("{0:N0}", num); }

std::string SystemExtensions::ToDisplayString(uint32_t num) {
  if (num < 10000) return std::to_string(num);
  // Rounds to tenths of a thousand: 1234567 becomes 12346, shown as 1234.6K. In 64 bits, since
  // adding 50 could overflow 32.
  const uint64_t tenths = (uint64_t{num} + 50) / 100;
  return Engine::Format("{0}.{1}K", tenths / 10, tenths % 10);
}

std::string SystemExtensions::ToSizeString(uint64_t size) {
  if (size < 1024) return std::to_string(size) + "B";
  double count = static_cast<double>(size) / 1024;
  const char* unit = "KB";
  for (const char* const larger : {"MB", "GB", "TB"}) {
    if (count < 1024) break;
    count /= 1024;
    unit = larger;
  }
  return Engine::Format("{0:F2}{1}", count, unit);
}

int32_t SystemExtensions::ToInt32(std::string_view intStr) {
  std::string text(intStr);
  std::erase(text, ',');
  // Of blanks alone nothing is left: npos erases everything here, and npos + 1 is 0 in the next
  // line.
  text.erase(0, text.find_first_not_of(blanks));
  text.erase(text.find_last_not_of(blanks) + 1);
  if (text.starts_with('+')) text.erase(0, 1);
  int32_t number = 0;
  const char* const end = text.data() + text.size();
  const auto [last, error] = std::from_chars(text.data(), end, number);
  // The whole text must have been read, so 12a gives 0, as does a number too large for 32 bits.
  return error == std::errc() && last == end ? number : 0;
}

int64_t SystemExtensions::ExtractInt(std::string_view str) {
  std::string digits(str);
  // Signs and points go too: "-1.5" gives 15.
  std::erase_if(digits, [](char letter) { return letter < '0' || letter > '9'; });
  return std::stoll(digits);
}

// --- Texts

int32_t SystemExtensions::LineCount(std::string_view content) {
  // Unlike Lines, this counts the empty line behind a last line feed, and gives 1 for an empty
  // text.
  return static_cast<int32_t>(std::ranges::count(content, '\n')) + 1;
}

std::string SystemExtensions::RemoveLineBreaks(std::string_view content, const std::vector<int32_t>& line) {
  std::string kept;
  int32_t number = 0;
  for (const std::string_view one : Lines(content)) {
    // The number rises for dropped lines too, so the numbers refer to the text as it came.
    if (std::ranges::find(line, number++) == line.end()) kept += one;
  }
  return kept;
}

std::string SystemExtensions::RemoveComment(std::string input) {
  // Blocks go before lines, so that a line left blank by a block is dropped below. The search goes
  // on where the block stood; a block without an end stops it and stays in the text.
  for (size_t start = 0; (start = input.find("/*", start)) != std::string::npos;) {
    const size_t end = input.find("*/", start + 2);
    if (end == std::string::npos) break;
    input.erase(start, end + 2 - start);
  }
  std::string kept;
  for (const std::string_view line : Lines(input)) {
    const size_t first = line.find_first_not_of(blanks);
    if (first != std::string_view::npos && !line.substr(first).starts_with("//")) kept += line;
  }
  return kept;
}

bool SystemExtensions::IsMobilePhoneNumber(std::string_view numberStr) {
  const auto digits = [](std::string_view text) {
    return std::min(text.find_first_not_of("0123456789"), text.size());
  };
  size_t at = std::min(numberStr.find_first_not_of('1'), numberStr.size());
  if (at == 0) return false;
  while (at < numberStr.size() && std::string_view("3,9").find(numberStr[at]) != std::string_view::npos) {
    if (digits(numberStr.substr(++at)) >= 9) return true;
  }
  return false;
}

std::optional<std::string> SystemExtensions::Find(std::string_view source, std::string_view startStr,
                                                  std::string_view endStr) {
  if (const size_t before = source.find(startStr); before != std::string_view::npos) {
    const size_t start = before + startStr.size(), end = source.find(endStr, start);
    // Nothing between the two counts as not found, like a missing end.
    if (end != std::string_view::npos && end > start) return std::string(source.substr(start, end - start));
  }
  ULogger::Error(0, "查找字符串中的指定字符错误,索引错误.");
  return std::nullopt;
}

std::string SystemExtensions::RelpacePlaceholder(std::string s, const std::vector<int32_t>& index,
                                                 const std::vector<float>& v) {
  for (size_t i = 0; i < index.size(); ++i) {
    // With index {2, 0} and v {5, 6, 7}, {0} becomes 7 and {1} becomes 5; an index outside v
    // throws std::out_of_range.
    const std::string place = "{" + std::to_string(i) + "}", text = Engine::Format("{0}", v.at(index[i]));
    for (size_t at = 0; (at = s.find(place, at)) != std::string::npos; at += text.size()) {
      s.replace(at, place.size(), text);
    }
  }
  return s;
}

Engine::Vector2 SystemExtensions::ToVector2(std::string_view s) {
  std::string text(s);
  std::ranges::replace_if(
      text, [](char letter) { return letter == '(' || letter == ',' || letter == ')'; }, ' ');
  Engine::Vector2 vector(0);
  std::istringstream(text) >> vector.x >> vector.y;
  return vector;
}

std::string SystemExtensions::String2Unicode(std::string_view source) {
  std::string text;
  const std::string bytes = Engine::ToUtf16(source);
  for (size_t i = 0; i < bytes.size(); i += 2) {
    char code[7];
    // Two bytes, the low one first, make one code, so a character beyond FFFF gives two. Seven
    // chars hold the backslash, the u, four digits and the final zero.
    std::snprintf(code, sizeof code, "\\u%04x", Number(std::string_view(bytes).substr(i), 2, false));
    text += code;
  }
  return text;
}

std::string SystemExtensions::Unicode2String(std::string_view source) {
  std::string bytes;
  while (!source.empty()) {
    uint16_t code = 0;
    const bool isCode =
        source.starts_with("\\u") && source.size() >= 6 &&
        std::from_chars(source.data() + 2, source.data() + 6, code, 16).ptr == source.data() + 6;
    if (isCode) {
      bytes += {static_cast<char>(code), static_cast<char>(code >> 8)};
      source.remove_prefix(6);
    } else {
      const std::string_view rest = source;
      Engine::TakeCharacter(source);
      bytes += Engine::ToUtf16(rest.substr(0, rest.size() - source.size()));
    }
  }
  // Decoded in one go, so that two codes that make one character together meet.
  return Engine::FromUtf16(bytes);
}

std::string SystemExtensions::ToArrayString(const std::vector<std::string>& list, std::string_view separator,
                                            int32_t limitCount) {
  std::string text;
  for (size_t i = 0; i < list.size(); ++i) {
    text += list[i];
    if (i + 1 < list.size()) text += separator;
    // For a, b, c with a comma and limit 1 the result is "a,b,...", with the separator before the
    // dots.
    if (limitCount != 0 && std::cmp_equal(i, limitCount)) return text + "...";
  }
  return text;
}

// --- Bytes and colours

std::string SystemExtensions::ToHex(uint8_t b) { return Engine::Format("{0:X2}", b); }

std::string SystemExtensions::ToHex(std::string_view bytes) {
  std::string text;
  for (const char byte : bytes) text += ToHex(static_cast<uint8_t>(byte)) + " ";
  return text;
}

std::string SystemExtensions::ToHex(std::string_view bytes, std::string_view format) {
  const std::string pattern = "{0:" + std::string(format) + "}";
  std::string text;
  for (const char byte : bytes) text += Engine::Format(pattern, static_cast<uint8_t>(byte));
  return text;
}

std::string SystemExtensions::ToHex(std::string_view bytes, int32_t offset, int32_t count) {
  std::string text;
  // An index outside the bytes, a negative one too, throws std::out_of_range.
  for (int32_t i = offset; i < offset + count; ++i) text += ToHex(static_cast<uint8_t>(bytes.at(i)));
  return text;
}

int32_t SystemExtensions::ToDefaultInt(std::string_view intbytes, bool isJava) {
  // Four bytes reach the sign: FF FF FF FF is -1, while ToChar stays from 0 to 65535.
  return Number(intbytes, 4, isJava);
}
int32_t SystemExtensions::ToChar(std::string_view intbytes, bool isJava) {
  return Number(intbytes, 2, isJava);
}

std::string SystemExtensions::ColorToHex(const Engine::Color& color) { return ULogger::ColorToHex(color); }

Engine::Color SystemExtensions::HexToColor(std::string_view hex) {
  const auto color = Engine::Color::Parse((hex.starts_with('#') ? "" : "#") + std::string(hex));
  if (!color) ULogger::Error(0, "{0} HexToColor Faild,Exception:{1}", hex, "no colour");
  return color.value_or(Engine::Color{});
}

}  // namespace Nuvor::Framework
