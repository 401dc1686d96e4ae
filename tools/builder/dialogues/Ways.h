#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Json.h"

namespace Builder {

// One line of a dialogue's text: what happens, and with what on each of the ways that run side by side.
struct DialogueRow {
  int line = 0;
  std::string word;
  std::vector<std::string> ways;

  // For messages to its author.
  std::string PlaceIn(const std::string& file) const { return file + ", line " + std::to_string(line); }
};

// "them 12 | 13" is two ways. Everything behind a # is for readers.
std::vector<DialogueRow> ReadRows(std::string_view text);

// Links the steps of a dialogue. It parts into ways, which go on side by side and meet again.
class DialogueWays {
 public:
  size_t Count() const { return open.size(); }

  // Adds a step at the end of a way.
  void Add(size_t way, Engine::Json node);
  // The step added last leads on to so many ways.
  void Part(size_t ways);
  void Meet();

  Engine::Json Graph() const;

 private:
  struct Connection {
    size_t node, number;
  };
  std::vector<Engine::Json> nodes;
  std::vector<std::vector<int64_t>> next;         // by node
  std::vector<std::vector<Connection>> open{{}};  // ends of each way, which the next step takes up
};

}  // namespace Builder
