/*
 * Copies an object with everything below it in two passes. CopyTree builds the new tree and notes
 * in a map which copy belongs to which original; CopyMembers then writes the component members
 * with the finished map as context for references. Only after that does CopyObject hand the tree
 * to Finish, so no handler sees half-filled members.
 */
#include <algorithm>
#include <unordered_map>

#include "engine/scene/Instantiation.h"
#include "engine/scene/References.h"
#include "engine/scene/Template.h"

namespace Engine {
namespace {

using Copies = std::unordered_map<const Object*, Object*>;

std::unique_ptr<Object> CopyTree(const Object& original, Copies& copies) {
  std::unique_ptr<Object> copy = Instantiation::NewObject(original.Name());
  copies[&original] = copy.get();
  copy->SetTag(original.Tag());
  copy->SetLayer(original.Layer());
  copy->SetActive(original.IsSwitchedOn());
  copy->SetPosition(original.Position());
  // Places on a screen count from the parent, which the copy doesn't have yet.
  if (const Box* const box = original.GetBox()) copy->AddBox().CopyFrom(*box);
  copy->SetAngles(original.Angles());
  copy->SetScale(original.Scale());
  for (const auto& component : original.Components()) {
    // The component isn't created yet, so SetEnabled only sets the switch and notifies nobody.
    Instantiation::AddComponent(*copy, component->Class()).SetEnabled(component->IsEnabled());
  }
  for (const auto& child : original.ChildList()) Instantiation::AddChild(*copy, CopyTree(*child, copies));
  return copy;
}

// Down the tree, so that setters run in the same order each time.
void CopyMembers(const Object& original, const Copies& copies, const ReferenceContext& context) {
  Object& copy = *copies.at(&original);
  for (size_t i = 0; i < original.Components().size(); ++i) {
    Component& from = *original.Components()[i];
    const ComponentClass& known = from.Class();
    for (const Member& member : known.members) {
      // Index i pairs the components because CopyTree added them in the original's order.
      member.Copy(known.record(from), known.record(*copy.Components()[i]), &context);
    }
  }
  for (const auto& child : original.ChildList()) CopyMembers(*child, copies, context);
}

std::string FreeName(const Object& parent, const std::string& name) {
  const auto taken = [&](const std::string& wanted) {
    return std::ranges::any_of(parent.ChildList(),
                               [&](const auto& child) { return child->Name() == wanted; });
  };
  std::string free = name;
  // With "Coin" and "Coin#1" taken, a copy of "Coin" becomes "Coin#2"; a copy of "Coin#1" becomes
  // "Coin#1#1".
  for (int number = 1; taken(free); ++number) free = name + "#" + std::to_string(number);
  return free;
}

}  // namespace

Ref<Object> CopyObject(const Object& original, Ref<Object> parent) {
  Copies copies;
  std::unique_ptr<Object> copy = CopyTree(original, copies);
  CopyMembers(original, copies, ReferenceContext(copies));
  // Done before the copy hangs there, or it would find its own name taken.
  if (parent) copy->SetName(FreeName(*parent, original.Name()));
  return Instantiation::Finish(std::move(copy), parent);
}

}  // namespace Engine
