#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/base/OrderedSet.h"

namespace Nuvor::Framework {

// Walks a map or set one step at a time, where a loop over it won't do:
//
//   for (auto prices = SystemExtensions::GetEmuratorObject(map); prices.MoveNext();) Use(prices.Key());
//
// The collection must outlive it and stay as it is meanwhile.
template <class Collection>
class Enumerator {
 public:
  explicit Enumerator(const Collection& collection) : next(collection.begin()), end(collection.end()) {}

  // False behind the last entry. To be called before the first one is read.
  bool MoveNext() {
    if (next == end) return false;
    current = next++;
    return true;
  }

  const auto& Current() const { return *current; }
  const auto& Key() const { return current->first; }
  const auto& Value() const { return current->second; }

 private:
  typename Collection::const_iterator current, next, end;
};

template <class K, class V>
using DictionaryEmuratorClass = Enumerator<Engine::OrderedMap<K, V>>;
template <class V>
using HashsetEmuratorClass = Enumerator<Engine::OrderedSet<V>>;

}  // namespace Nuvor::Framework
