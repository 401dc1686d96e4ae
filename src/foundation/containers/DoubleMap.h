#pragma once

#include <concepts>
#include <stdexcept>

#include "foundation/containers/Enumerator.h"

namespace Nuvor::Framework {

// Pairs that are found from either side. No key and no value occurs twice; their types must differ.
template <class TK, class TV>
class DoubleMap {
 public:
  size_t Count() const { return kv.Count(); }
  std::vector<TK> Keys() const { return kv.Keys(); }
  std::vector<TV> Values() const { return vk.Keys(); }

  // Throws std::invalid_argument when key or value is there already.
  void Add(const TK& key, const TV& value) {
    if (ContainsKey(key) || ContainsValue(value)) throw std::invalid_argument("duplicate key or value");
    kv.Set(key, value);
    vk.Set(value, key);
  }
  // Takes the place of the pairs that held the key or the value.
  void Set(const TK& key, const TV& value) {
    RemoveByKey(key);
    RemoveByValue(value);
    Add(key, value);
  }

  // Null when it is missing.
  const TV* TryGetValue(const TK& key) const { return kv.Find(key); }
  const TK* TryGetKey(const TV& value) const { return vk.Find(value); }
  // Throws std::out_of_range when it is missing.
  const TV& operator[](const TK& key) const { return Present(TryGetValue(key)); }
  const TK& operator[](const TV& value) const { return Present(TryGetKey(value)); }

  // False when there was nothing to remove.
  bool RemoveByKey(TK key) {
    if (const TV* const value = TryGetValue(key)) vk.Remove(*value);
    return kv.Remove(key);
  }
  bool RemoveByValue(TV value) {
    if (const TK* const key = TryGetKey(value)) kv.Remove(*key);
    return vk.Remove(value);
  }
  void Clear() { *this = {}; }

  bool ContainsKey(const TK& key) const { return kv.Contains(key); }
  bool ContainsValue(const TV& value) const { return vk.Contains(value); }
  // Whether both are there, be it in two pairs.
  bool Contains(const TK& key, const TV& value) const { return ContainsKey(key) && ContainsValue(value); }

  // Whether any key matches, or any value: what the condition takes decides.
  template <std::predicate<const TK&> Match>
  bool ContainsKey(Match match) const {
    return std::ranges::any_of(kv, match, [](const auto& entry) -> const TK& { return entry.first; });
  }
  template <std::predicate<const TV&> Match>
  bool ContainsKey(Match match) const {
    return std::ranges::any_of(vk, match, [](const auto& entry) -> const TV& { return entry.first; });
  }

  // The first one that matches, or a fresh one.
  template <class Match>
  TK FindKey(Match match) const {
    return FirstOf(kv, match);
  }
  template <class Match>
  TV FindValue(Match match) const {
    return FirstOf(vk, match);
  }

  DictionaryEmuratorClass<TK, TV> GetEnumer() const { return DictionaryEmuratorClass<TK, TV>(kv); }
  auto begin() const { return kv.begin(); }
  auto end() const { return kv.end(); }

 private:
  template <class T>
  static const T& Present(const T* found) {
    if (!found) throw std::out_of_range("no such key or value");
    return *found;
  }
  template <class Key, class Value, class Match>
  static Key FirstOf(const Engine::OrderedMap<Key, Value>& map, Match match) {
    for (const auto& entry : map) {
      if (match(entry.first)) return entry.first;
    }
    return {};
  }

  Engine::OrderedMap<TK, TV> kv;
  Engine::OrderedMap<TV, TK> vk;
};

}  // namespace Nuvor::Framework
