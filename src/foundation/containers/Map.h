#pragma once

#include <mutex>
#include <optional>
#include <tuple>
#include <utility>

#include "engine/base/OrderedMap.h"

namespace Nuvor::Framework {

// Finds several values by one key, for several threads: Map<int, Badge, int64_t>.
template <class K, class... Values>
class Map {
 public:
  using Entry = std::tuple<Values...>;

  Map() = default;
  Map(const Map& other) : entries(other.Entries()) {}

  // False when the key is there already: it keeps its values.
  bool TryAdd(const K& key, Values... values) {
    const std::lock_guard guard(lock);
    if (entries.Contains(key)) return false;
    entries.Set(key, Entry(std::move(values)...));
    return true;
  }
  bool Add(const K& key, Values... values) { return TryAdd(key, std::move(values)...); }

  std::optional<Entry> TryGetValue(const K& key) const {
    const std::lock_guard guard(lock);
    const Entry* const found = entries.Find(key);
    return found ? std::optional(*found) : std::nullopt;
  }
  bool ContainsKey(const K& key) const { return TryGetValue(key).has_value(); }

  // False when there was nothing to remove.
  bool TryRemove(const K& key) {
    const std::lock_guard guard(lock);
    return entries.Remove(key);
  }
  void Clear() {
    const std::lock_guard guard(lock);
    entries.Clear();
  }

  // A copy, to be walked in peace.
  Engine::OrderedMap<K, Entry> Entries() const {
    const std::lock_guard guard(lock);
    return entries;
  }

 private:
  mutable std::mutex lock;
  Engine::OrderedMap<K, Entry> entries;
};

}  // namespace Nuvor::Framework
