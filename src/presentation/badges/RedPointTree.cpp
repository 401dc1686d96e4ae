/*
 * Keeps the badges as nodes that point to their parents, and works out which are lit. A report
 * goes to one matcher, then Refresh carries the outcome upwards. litChildren counts the lit badges
 * right below, which saves a search through them. Public methods take the lock and private ones
 * rely on it; the mutex isn't recursive, so a public method must not call another.
 */
#include "presentation/badges/RedPointTree.h"

#include <algorithm>
#include <stdexcept>

#include "foundation/log/ULogger.h"

namespace Nuvor::Framework {

using FirmWare::ULogger;

void RedPointTree::Add(const std::string& id, const std::string& parentId,
                       const std::vector<std::string>& childIds) {
  const std::lock_guard lock(guard);
  if (id.empty()) throw std::invalid_argument("添加红点至路径，红点ID为空");
  // Both checks come before the node is made, so a refused id leaves the tree as it was.
  if (Find(id)) throw std::invalid_argument("create redpoint has Exception，" + id + "is already registered");
  Node& node = *(nodes[id] = std::make_unique<Node>());
  node.id = id;
  SetParent(node, Find(parentId));
  // Children that don't exist yet are passed over; a known one leaves its former parent.
  for (const std::string& childId : childIds) {
    if (Node* const child = Find(childId)) SetParent(*child, &node);
  }
}

void RedPointTree::SetMatchers(const std::string& id, std::vector<Matcher> matchers) {
  const std::lock_guard lock(guard);
  // Whether the badge is lit isn't worked out here, but at its next report or Reset.
  if (Node* const node = Find(id)) node->matchers = std::move(matchers);
}

void RedPointTree::Reset(const std::string& id) {
  const std::lock_guard lock(guard);
  Node* const node = Find(id);
  if (!node) return;
  for (Matcher& matcher : node->matchers) matcher.Reset();
  // A lit child keeps it lit even without reports.
  Refresh(node);
}

bool RedPointTree::Has(const std::string& id) const {
  const std::lock_guard lock(guard);
  return Find(id);
}

std::optional<RedPointTree::Point> RedPointTree::GetPoint(const std::string& id) const {
  const std::lock_guard lock(guard);
  if (const Node* const node = Find(id))
    return Point{node->parent ? node->parent->id : "", node->litChildren, node->isLit};
  ULogger::Error(0, "get redpoint object has exception，can't find the id:{0} redpoint object", id);
  return {};
}

RedPointTree::Statuses RedPointTree::Apply(const std::vector<RedPointReport>& reports) {
  const std::lock_guard lock(guard);
  for (const RedPointReport& report : reports) {
    for (const RedPointReport::Target& target : report.targets) Apply(target, report.current);
  }
  Statuses statuses;
  // A badge told 1 and then 0 in one batch is listed too, with its last state, false. Find can't
  // give null here, as nodes are never removed.
  for (const std::string& id : std::exchange(changed, {})) statuses[id] = Find(id)->isLit;
  return statuses;
}

void RedPointTree::Apply(const RedPointReport::Target& target, int64_t current) {
  Node* const node = Find(target.id);
  if (!node || target.matcher >= node->matchers.size())
    return ULogger::Error(0, "刷新红点 {0} 状态异常，指定匹配条件索引错误", target.id);
  node->matchers[target.matcher].Report(current, target.pair);
  Refresh(node);
}

RedPointTree::Node* RedPointTree::Find(const std::string& id) const {
  const auto found = nodes.find(id);
  return found == nodes.end() ? nullptr : found->second.get();
}

void RedPointTree::SetParent(Node& node, Node* parent) {
  if (node.isLit && node.parent) --node.parent->litChildren;
  node.parent = parent;
  if (node.isLit && parent) ++parent->litChildren;
}

// Upwards as long as something changes.
void RedPointTree::Refresh(Node* node) {
  for (; node; node = node->parent) {
    const bool isLit = node->litChildren > 0 || std::ranges::any_of(node->matchers, &Matcher::Status);
    // Nothing above can change when this node didn't. If ActivityRedPoint lights, MenuRedPoint's
    // litChildren goes from 0 to 1 and it lights too; if TreeHoleRedPoint follows, the count
    // becomes 2 and the walk ends at the menu.
    if (isLit == node->isLit) return;
    node->isLit = isLit;
    changed.insert(node->id);
    if (node->parent) node->parent->litChildren += isLit ? 1 : -1;
  }
}

}  // namespace Nuvor::Framework
