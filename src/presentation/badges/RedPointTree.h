#pragma once

#include <map>
#include <memory>
#include <mutex>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "presentation/badges/Matcher.h"
#include "presentation/badges/RedPointReport.h"

namespace Nuvor::Framework {

// All badges and what lights them: one of their own matchers, or a badge below. Safe from any thread.
class RedPointTree {
 public:
  using Statuses = std::map<std::string, bool>;

  // An unknown parent is none, also when it comes later. Throws std::invalid_argument for an id that is empty
  // or taken.
  void Add(const std::string& id, const std::string& parentId, const std::vector<std::string>& childIds);
  void SetMatchers(const std::string& id, std::vector<Matcher> matchers);
  // Forgets all that was reported to it.
  void Reset(const std::string& id);

  bool Has(const std::string& id) const;
  // What is known of a badge now; none, and an error in the log, for an unknown one.
  struct Point {
    std::string parentId;  // empty: none
    int32_t litChildren = 0;
    bool isLit = false;
  };
  std::optional<Point> GetPoint(const std::string& id) const;

  // Works in the reports, and gives the badges that have changed since the last time. What an unknown badge
  // is told is logged.
  Statuses Apply(const std::vector<RedPointReport>& reports);

 private:
  struct Node {
    std::string id;
    Node* parent = nullptr;
    std::vector<Matcher> matchers;
    int32_t litChildren = 0;
    bool isLit = false;
  };

  Node* Find(const std::string& id) const;
  void SetParent(Node& node, Node* parent);
  void Apply(const RedPointReport::Target& target, int64_t current);
  void Refresh(Node* node);

  mutable std::mutex guard;
  std::map<std::string, std::unique_ptr<Node>> nodes;
  std::set<std::string> changed;
};

}  // namespace Nuvor::Framework
