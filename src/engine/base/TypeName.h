#pragma once

#include <string>
#include <string_view>
#include <typeindex>

namespace Engine {

// Name of a class with its namespaces, for logs.
std::string FullName(std::type_index type);

// Name of a class without its namespaces, for logs.
template <class T>
constexpr std::string_view ShortName() {
  std::string_view name = __PRETTY_FUNCTION__;  // "... [with T = Game::Room; std::string_view = ...]"
  name = name.substr(name.find("T = ") + 4);
  name = name.substr(0, name.find_first_of(";]"));
  return name.substr(name.rfind(':') + 1);
}

}  // namespace Engine
