#pragma once

#include <algorithm>
#include <cstddef>
#include <functional>
#include <initializer_list>
#include <iterator>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <utility>
#include <vector>

namespace Engine {

// Lets text keys be looked up without making a std::string of each.
struct TextHash {
  using is_transparent = void;
  size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};
template <class Key>
using HashOf = std::conditional_t<std::is_same_v<Key, std::string>, TextHash, std::hash<Key>>;
template <class Key>
using EqualOf = std::equal_to<std::conditional_t<std::is_same_v<Key, std::string>, void, Key>>;

// A map that is walked in the order in which its keys were added. Values keep their address until they are
// removed. While a map is being walked nothing may be added or removed.
//
// With `refill` (see SlotMap) a new key takes the place that was freed last.
template <class Key, class Value, bool refill = false>
class OrderedMap {
 public:
  using Entry = std::pair<const Key, Value>;

  template <class Target>
  class Iterator;
  using value_type = Entry;  // for the standard library
  using const_iterator = Iterator<const Entry>;

  OrderedMap() = default;
  OrderedMap(std::initializer_list<Entry> list) {
    for (const auto& [key, value] : list) Set(key, value);
  }
  OrderedMap(const OrderedMap& other) {
    for (const auto& [key, value] : other) Set(key, value);
  }
  OrderedMap(OrderedMap&& other) noexcept { Swap(other); }
  OrderedMap& operator=(OrderedMap other) noexcept {
    Swap(other);
    return *this;
  }

  size_t Count() const { return values.size(); }
  bool Empty() const { return values.empty(); }
  template <class Search>
  bool Contains(const Search& key) const {
    return values.contains(key);
  }

  // None when the key is missing.
  template <class Search>
  Value* Find(const Search& key) {
    const auto found = values.find(key);
    return found == values.end() ? nullptr : &found->second;
  }
  template <class Search>
  const Value* Find(const Search& key) const {
    return const_cast<OrderedMap&>(*this).Find(key);
  }

  // The value of a key, a fresh one when it is missing.
  Value& operator[](const Key& key) { return Take(key)->second; }

  // Adds the key or replaces its value; it keeps its place.
  void Set(const Key& key, Value value) { Take(key)->second = std::move(value); }

  // False when there was nothing to remove.
  template <class Search>
  bool Remove(const Search& key) {
    const auto found = values.find(key);
    if (found == values.end()) return false;
    const auto place = std::find(order.begin(), order.end(), &*found);
    if constexpr (refill) {
      freed.push_back(static_cast<size_t>(place - order.begin()));
      *place = nullptr;
    } else {
      order.erase(place);
    }
    values.erase(found);
    return true;
  }

  void Clear() { *this = {}; }

  std::vector<Key> Keys() const {
    std::vector<Key> keys;
    for (const auto& entry : *this) keys.push_back(entry.first);
    return keys;
  }

  // Same keys with equal values in the same order.
  bool operator==(const OrderedMap& other) const {
    return Count() == other.Count() && std::equal(begin(), end(), other.begin());
  }

  template <class Target>
  class Iterator {
   public:
    using iterator_category = std::forward_iterator_tag;
    using value_type = Entry;
    using difference_type = std::ptrdiff_t;
    using pointer = Target*;
    using reference = Target&;

    Iterator() = default;
    Iterator(Entry* const* place, Entry* const* end) : place(place), end(end) { SkipGaps(); }
    Target& operator*() const { return **place; }
    Target* operator->() const { return *place; }
    Iterator& operator++() {
      ++place;
      SkipGaps();
      return *this;
    }
    Iterator operator++(int) {
      const Iterator before = *this;
      ++*this;
      return before;
    }
    bool operator==(const Iterator& other) const { return place == other.place; }

   private:
    void SkipGaps() {
      while (refill && place != end && !*place) ++place;
    }
    Entry* const* place = nullptr;
    Entry* const* end = nullptr;
  };

  Iterator<Entry> begin() { return {order.data(), order.data() + order.size()}; }
  Iterator<Entry> end() { return {order.data() + order.size(), order.data() + order.size()}; }
  Iterator<const Entry> begin() const { return {order.data(), order.data() + order.size()}; }
  Iterator<const Entry> end() const { return {order.data() + order.size(), order.data() + order.size()}; }

 private:
  void Swap(OrderedMap& other) noexcept {
    values.swap(other.values);
    order.swap(other.order);
    freed.swap(other.freed);
  }

  Entry* Take(const Key& key) {
    const auto [found, added] = values.try_emplace(key);
    if (!added) return &*found;
    if (freed.empty()) {
      order.push_back(&*found);
    } else {
      order[freed.back()] = &*found;
      freed.pop_back();
    }
    return &*found;
  }

  std::unordered_map<Key, Value, HashOf<Key>, EqualOf<Key>> values;
  std::vector<Entry*> order;
  std::vector<size_t> freed;  // gaps in `order`, the latest last
};

// For the merge board: a new key is walked where the key removed last stood.
template <class Key, class Value>
using SlotMap = OrderedMap<Key, Value, true>;

}  // namespace Engine
