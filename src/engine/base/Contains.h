#pragma once

#include <algorithm>
#include <functional>
#include <ranges>

namespace Engine {

// Whether a list holds the value, or an element with this member: Contains(orders, id, &Order::id).
template <std::ranges::input_range List, class Value, class Member = std::identity>
bool Contains(const List& list, const Value& value, Member member = {}) {
  return std::ranges::find(list, value, member) != std::ranges::end(list);
}

}  // namespace Engine
