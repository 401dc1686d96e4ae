#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "builder/Build.h"
#include "engine/base/TextFormat.h"

namespace Builder {

// What is wrong with the content, one line each, in words for the people who write it.
class Problems {
 public:
  // `place` says where, for example "tables/tItem.csv, row 5, icon".
  template <class... Values>
  void Add(const std::string& place, std::string_view pattern, const Values&... values) {
    lines.push_back(place + ": " + Engine::Format(pattern, values...));
  }

  // Ends a build job when there are any.
  void Throw() const {
    std::string all;
    for (const std::string& line : lines) all += "\n  " + line;
    if (!lines.empty()) throw BuildError(all);
  }

  bool Empty() const { return lines.empty(); }
  const std::vector<std::string>& Lines() const { return lines; }

 private:
  std::vector<std::string> lines;
};

}  // namespace Builder
