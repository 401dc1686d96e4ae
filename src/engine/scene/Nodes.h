#pragma once

#include <array>
#include <concepts>
#include <functional>
#include <string>
#include <vector>

#include "engine/base/FunctionRef.h"
#include "engine/base/TypeName.h"
#include "engine/scene/Object.h"

namespace Engine {

// What code needs of a template, listed once where it is used:
//
//   struct UIShopView {
//     Ref<Label> title;
//     std::array<Ref<Image>, 7> days;
//     static NodeList<UIShopView> Nodes() {
//       return {{"Content/TxtTitle", &UIShopView::title}, {"Content/Days/Day{i}", &UIShopView::days}};
//     }
//   };
//
// A member is a Ref to an object or a component, a class with nodes of its own, or an array of these. Bind
// fills them.
template <class Owner>
class Node;
template <class Owner>
using NodeList = std::vector<Node<Owner>>;

template <class T>
concept HasNodes = requires {
  T::Nodes();
};

// An entry without a member: objects at the path are copied later, and each copy is bound as a Row.
template <class Row>
struct CopiesOf {};

// Hears of each node that isn't there, or lacks the component.
using ReportMissing = FunctionRef<void(const std::string& path, std::string_view wanted)>;

// Fills the members of `owner` from the objects below `root`. What is missing stays empty; unless told
// otherwise it gives one line each in the log.
template <HasNodes Owner>
void Bind(Owner& owner, const Object& root, ReportMissing report);
template <HasNodes Owner>
void Bind(Owner& owner, const Object& root);

namespace NodeDetail {

// Each gives what the object at the path can't, or nothing.
inline std::string_view Fill(Ref<Object>& member, Object& found, const std::string&, ReportMissing) {
  member = found;
  return {};
}

template <std::derived_from<Component> T>
std::string_view Fill(Ref<T>& member, Object& found, const std::string&, ReportMissing) {
  member = found.Get<T>();
  return member ? std::string_view() : ShortName<T>();
}

template <HasNodes T>
std::string_view Fill(T& member, Object& found, const std::string& path, ReportMissing report) {
  const auto below = [&](const std::string& inner, std::string_view wanted) {
    report(path.empty() ? inner : path + "/" + inner, wanted);
  };
  Bind(member, found, below);
  return {};
}

template <class T>
void FillAt(T& member, const Object& root, const std::string& path, ReportMissing report) {
  const Ref<Object> found = root.Find(path);
  const std::string_view lack = found ? Fill(member, *found, path, report) : "object";
  if (!lack.empty()) report(path, lack);
}

// The path with a number in place of "{i}".
std::string Numbered(std::string_view path, int number);

void LogMissing(const Object& root, const std::string& path, std::string_view wanted);

}  // namespace NodeDetail

template <class Owner>
class Node {
 public:
  template <class Member, class Base>
  Node(std::string path, Member Base::*member)
      : fill([path = std::move(path), member](Owner& owner, const Object& root, ReportMissing report) {
          NodeDetail::FillAt(owner.*member, root, path, report);
        }) {}

  // "{i}" in the path counts from `from`.
  template <class Member, class Base, size_t count>
  Node(std::string path, std::array<Member, count> Base::*member, int from = 1)
      : fill([path = std::move(path), member, from](Owner& owner, const Object& root, ReportMissing report) {
          int number = from;
          for (Member& each : owner.*member)
            NodeDetail::FillAt(each, root, NodeDetail::Numbered(path, number++), report);
        }) {}

  template <HasNodes Row>
  Node(std::string path, CopiesOf<Row>)
      : fill([path = std::move(path)](Owner&, const Object& root, ReportMissing report) {
          Row row;
          NodeDetail::FillAt(row, root, path, report);
        }) {}

 private:
  template <HasNodes T>
  friend void Bind(T& owner, const Object& root, ReportMissing report);

  std::function<void(Owner&, const Object&, ReportMissing)> fill;
};

template <HasNodes Owner>
void Bind(Owner& owner, const Object& root, ReportMissing report) {
  static const auto& nodes = *new NodeList<Owner>(Owner::Nodes());
  for (const Node<Owner>& node : nodes) node.fill(owner, root, report);
}

template <HasNodes Owner>
void Bind(Owner& owner, const Object& root) {
  const auto log = [&](const std::string& path, std::string_view wanted) {
    NodeDetail::LogMissing(root, path, wanted);
  };
  Bind(owner, root, log);
}

// All templates of whose nodes the program has lists.
class TemplateUses {
 public:
  struct Use {
    std::string path;
    // Binds a fresh owner to a copy of the template, and forgets it.
    void (*check)(const Object& root, ReportMissing report);
  };

  template <HasNodes Owner>
  static void Add(std::string path) {
    const auto check = [](const Object& root, ReportMissing report) {
      Owner owner;
      Bind(owner, root, report);
    };
    Uses().push_back({std::move(path), check});
  }
  static const std::vector<Use>& All() { return Uses(); }

 private:
  static std::vector<Use>& Uses();
};

}  // namespace Engine
