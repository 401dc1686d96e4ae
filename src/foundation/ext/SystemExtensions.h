#pragma once

#include <algorithm>
#include <array>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/TextFormat.h"
#include "engine/base/Vector.h"
#include "foundation/containers/Enumerator.h"
#include "foundation/ext/SRandom.h"

namespace Nuvor::Framework {

// Numbers as players read them, and small things with texts and collections.
class SystemExtensions {
 public:
  // --- Numbers

  static std::string ToDisplayString(int32_t num);   // 1,234,567
  static std::string ToDisplayString(uint32_t num);  // 9999, but 10.0K and 1234.6K
  static std::string ToSizeString(uint64_t size);    // 1023B, 1.50KB
  static std::string FormatDot(int32_t value) { return ToDisplayString(value); }
  // Commas don't matter; 0 for what is no number.
  static int32_t ToInt32(std::string_view intStr);
  // From its digits alone: 122 for "a1b22". Throws std::logic_error when there are none or too many.
  static int64_t ExtractInt(std::string_view str);

  // --- Chance, drawn from SRandom. An empty list throws std::out_of_range.

  template <class T>
  static const T& GetRandomElement(const std::vector<T>& list) {
    return list.at(SRandom::Range(0, static_cast<int32_t>(list.size())));
  }
  // From the first number up to, not including, the second.
  template <class T>
  static T GetRandomValue(const std::vector<T>& arr) {
    return SRandom::Range(arr.at(0), arr.at(1));
  }

  // --- Collections

  // Keys that are there already get the new values.
  template <class K, class V>
  static void BatchAdd(Engine::OrderedMap<K, V>& self, const std::vector<K>& keys,
                       const std::vector<V>& values) {
    for (size_t i = 0; i < keys.size(); ++i) self.Set(keys[i], values.at(i));
  }
  // Throws std::invalid_argument at the first key that is there already.
  template <class K, class V, class Pairs>
  static void BatchAdd(Engine::OrderedMap<K, V>& self, const Pairs& other) {
    for (const auto& [key, value] : other) {
      if (self.Contains(key)) throw std::invalid_argument("duplicate key");
      self.Set(key, value);
    }
  }
  template <class P>
  static void BatchAdd(Engine::OrderedSet<P>& self, const std::vector<P>& sources) {
    for (const P& source : sources) self.Add(source);
  }
  // Adds the values of those keys that are there; to a map with their keys, like BatchAdd.
  template <class K, class V, class Keys>
  static void IntersectValues(const Engine::OrderedMap<K, V>& self, const Keys& keys, std::vector<V>& res) {
    for (const K& key : keys) {
      if (const V* const value = self.Find(key)) res.push_back(*value);
    }
  }
  template <class K, class V, class Keys>
  static void IntersectValues(const Engine::OrderedMap<K, V>& self, const Keys& keys,
                              Engine::OrderedMap<K, V>& res) {
    for (const K& key : keys) {
      if (const V* const value = self.Find(key)) BatchAdd(res, std::array{std::pair(key, *value)});
    }
  }
  // Takes the first equal entry away for each one of the second list. Answers how many there were.
  template <class T>
  static int32_t RemoveAll(std::vector<T>& source, const std::vector<T>& beRemoveList) {
    int32_t removed = 0;
    for (const T& entry : beRemoveList) {
      const auto found = std::ranges::find(source, entry);
      if (found == source.end()) continue;
      source.erase(found);
      ++removed;
    }
    return removed;
  }
  template <class Collection>
  static Enumerator<Collection> GetEmuratorObject(const Collection& self) {
    return Enumerator<Collection>(self);
  }

  // --- Texts

  static int32_t LineCount(std::string_view content);
  // `line`: numbers of the lines to leave out, from 0.
  static std::string RemoveLineBreaks(std::string_view content, const std::vector<int32_t>& line);
  // Takes out what stands between /* and */, lines that begin with //, and empty lines.
  static std::string RemoveComment(std::string input);
  // Some 1, some 3 or 9, and nine digits; anything may follow.
  static bool IsMobilePhoneNumber(std::string_view numberStr);
  // What stands between the two texts. None, with an error in the log, when there is nothing.
  static std::optional<std::string> Find(std::string_view source, std::string_view startStr,
                                         std::string_view endStr);
  // Puts v[index[i]] in the place of {i}.
  static std::string RelpacePlaceholder(std::string s, const std::vector<int32_t>& index,
                                        const std::vector<float>& v);
  static Engine::Vector2 ToVector2(std::string_view s);  // "(1.5, 2)"
  // Every character as \u4e00, and back.
  static std::string String2Unicode(std::string_view source);
  static std::string Unicode2String(std::string_view source);
  // With a limit, "..." stands for what follows the entry of that number.
  static std::string ToArrayString(const std::vector<std::string>& list, std::string_view separator,
                                   int32_t limitCount = 0);
  template <class T>
  static std::string ToArrayString(const std::vector<T>& list, std::string_view separator,
                                   int32_t limitCount = 0) {
    std::vector<std::string> texts;
    for (const T& entry : list) texts.push_back(Engine::Format("{0}", entry));
    return ToArrayString(texts, separator, limitCount);
  }

  // --- Bytes and colours

  static std::string ToHex(uint8_t b);                                        // 0F
  static std::string ToHex(std::string_view bytes);                           // "0F 10 "
  static std::string ToHex(std::string_view bytes, std::string_view format);  // "x2": 0f10
  // So many of them, without blanks.
  static std::string ToHex(std::string_view bytes, int32_t offset, int32_t count);
  // The first bytes as a number, the low one first, or the high one with isJava.
  static int32_t ToDefaultInt(std::string_view intbytes, bool isJava = false);
  static int32_t ToChar(std::string_view intbytes, bool isJava = false);
  // #RRGGBBAA; reading takes it without # or AA, too, and white for anything else.
  static std::string ColorToHex(const Engine::Color& color);
  static Engine::Color HexToColor(std::string_view hex);
};

}  // namespace Nuvor::Framework
