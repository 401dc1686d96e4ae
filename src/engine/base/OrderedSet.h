#pragma once

#include <algorithm>
#include <initializer_list>
#include <unordered_set>
#include <vector>

#include "engine/base/OrderedMap.h"

namespace Engine {

// A set that is walked in the order in which its values were added. While it is being walked nothing may be
// added or removed.
template <class Value>
class OrderedSet {
 public:
  using value_type = Value;  // for the standard library
  using const_iterator = typename std::vector<Value>::const_iterator;

  OrderedSet() = default;
  OrderedSet(std::initializer_list<Value> list) {
    for (const Value& value : list) Add(value);
  }

  size_t Count() const { return order.size(); }
  bool Empty() const { return order.empty(); }
  template <class Search>
  bool Contains(const Search& value) const {
    return known.contains(value);
  }

  // False when it was there already.
  bool Add(const Value& value) {
    const bool added = known.insert(value).second;
    if (added) order.push_back(value);
    return added;
  }

  // False when there was nothing to remove.
  bool Remove(const Value& value) {
    const bool removed = known.erase(value) > 0;
    if (removed) order.erase(std::ranges::find(order, value));
    return removed;
  }

  void Clear() { *this = {}; }

  const_iterator begin() const { return order.begin(); }
  const_iterator end() const { return order.end(); }

  // Same values in the same order.
  bool operator==(const OrderedSet& other) const { return order == other.order; }

 private:
  std::vector<Value> order;
  std::unordered_set<Value, HashOf<Value>, EqualOf<Value>> known;
};

}  // namespace Engine
