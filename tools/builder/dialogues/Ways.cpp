/*
 * Reads a dialogue's text into rows and links nodes into a graph. Nodes know their followers by
 * index: open remembers the exits that still lead nowhere, and the next Add on that way fills them
 * in.
 */
#include "builder/dialogues/Ways.h"

#include "engine/base/AttributeValue.h"

namespace Builder {

using Engine::Json, Engine::TakePart, Engine::Trim;

std::vector<DialogueRow> ReadRows(std::string_view text) {
  std::vector<DialogueRow> rows;
  for (int line = 1; !text.empty(); ++line) {
    std::string_view rest = TakePart(text, '\n');
    rest = Trim(TakePart(rest, '#'));
    if (rest.empty()) continue;
    DialogueRow& row = rows.emplace_back(DialogueRow{line, std::string(TakePart(rest, ' ')), {}});
    // Runs at least once, so a row has one way even if nothing follows its word.
    do {
      row.ways.emplace_back(Trim(TakePart(rest, '|')));
    } while (!rest.empty());
  }
  return rows;
}

void DialogueWays::Add(size_t way, Json node) {
  const auto number = static_cast<int64_t>(nodes.size());
  for (const Connection& end : open[way]) next[end.node][end.number] = number;
  nodes.push_back(std::move(node));
  // One exit, at 0 until a later Add sets it; Graph leaves out "next" while it is open.
  next.push_back({0});
  open[way] = {{nodes.size() - 1, 0}};
}

void DialogueWays::Part(size_t ways) {
  // Applies to the newest node, so it must directly follow that node's Add.
  next.back().resize(ways);
  open.resize(ways);
  for (size_t way = 0; way < ways; ++way) open[way] = {{nodes.size() - 1, way}};
}

void DialogueWays::Meet() {
  // The next Add then leads all these ends to one node.
  for (size_t way = 1; way < open.size(); ++way)
    open[0].insert(open[0].end(), open[way].begin(), open[way].end());
  open.resize(1);
}

Json DialogueWays::Graph() const {
  Json::List list;
  for (size_t i = 0; i < nodes.size(); ++i) {
    Json node = nodes[i];
    // What nobody took up leads nowhere: there the dialogue is over.
    const bool isLast = std::ranges::any_of(open, [&](const auto& ends) {
      return std::ranges::any_of(ends, [&](const Connection& end) { return end.node == i; });
    });
    if (!isLast) node.Set("next", Json::List(next[i].begin(), next[i].end()));
    list.push_back(std::move(node));
  }
  Json graph;
  graph.Set("nodes", std::move(list));
  return graph;
}

}  // namespace Builder
