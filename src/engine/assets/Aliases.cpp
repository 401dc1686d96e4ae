/*
 * Turns a path into the target of the first alias that fits. The constructor makes a lowered
 * pattern and a target from each element; Find matches the lowered path against the patterns in
 * their order, gathers one piece for each star and fills the pieces into a copy of the target.
 */
#include "engine/assets/Aliases.h"

#include <pugixml.hpp>

#include "engine/assets/Package.h"

namespace Engine {
namespace {

// Each star takes as little as it can and never crosses a "/".
bool Matches(std::string_view pattern, std::string_view text, std::vector<std::string>& stars) {
  if (pattern.empty()) return text.empty();
  if (pattern[0] != '*') {
    return !text.empty() && text[0] == pattern[0] && Matches(pattern.substr(1), text.substr(1), stars);
  }
  // A longer piece is tried when the rest doesn't fit: for "a_*_std" and "a_b_c_std" the pieces
  // "b" and "b_" fail, then "b_c" fits. A star never stands for nothing.
  for (size_t length = 1; length <= text.size() && text[length - 1] != '/'; ++length) {
    stars.emplace_back(text.substr(0, length));
    if (Matches(pattern.substr(1), text.substr(length), stars)) return true;
    stars.pop_back();
  }
  return false;
}

std::string FillStars(std::string text, const std::vector<std::string>& stars) {
  for (size_t i = 0; i < stars.size(); ++i) {
    const std::string place = "{" + std::to_string(i + 1) + "}";
    // Goes on behind the piece just put in, so a piece that contains the same placeholder can't
    // keep this loop running.
    for (size_t at = text.find(place); at != std::string::npos; at = text.find(place, at + stars[i].size())) {
      text.replace(at, place.size(), stars[i]);
    }
  }
  return text;
}

}  // namespace

Aliases::Aliases(std::string_view xml) {
  pugi::xml_document document;
  document.load_buffer(xml.data(), xml.size());
  for (const pugi::xml_node node : document.child("Aliases").children("Alias")) {
    Alias alias{Package::Lower(node.attribute("path").value()), {node.attribute("use").value(), {}}};
    for (const pugi::xml_attribute& attribute : node.attributes()) {
      const std::string_view name = attribute.name();
      if (name != "path" && name != "use") alias.target.parameters[attribute.name()] = attribute.value();
    }
    aliases.push_back(std::move(alias));
  }
}

std::optional<Aliases::Target> Aliases::Find(std::string_view path) const {
  const std::string key = Package::Lower(path);
  std::vector<std::string> stars;
  for (const Alias& alias : aliases) {
    stars.clear();
    // The pieces come from the lowered path: "103104_Red_std" gives "red" for {1}.
    if (!Matches(alias.pattern, key, stars)) continue;
    Target target = alias.target;
    target.path = FillStars(std::move(target.path), stars);
    for (auto& [name, value] : target.parameters) value = FillStars(std::move(value), stars);
    return target;
  }
  return std::nullopt;
}

}  // namespace Engine
