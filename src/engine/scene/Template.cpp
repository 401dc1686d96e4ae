/*
 * Builds trees of objects from the elements of a template. Build makes the objects with their
 * components and plain values, SetReferences walks the finished tree again for values that refer
 * to something, and Instantiation::Finish takes the tree over with its parent. References come
 * second because they may lead to objects that are built later. The second walk pairs elements and
 * objects by index, so parts and children must be added in the order of the element.
 */
#include "engine/scene/Template.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/scene/Instantiation.h"
#include "engine/scene/References.h"

namespace Engine {

const Template::Element* Template::Element::Find(std::string_view path) const {
  const Element* element = this;
  while (element && !path.empty()) {
    const std::string_view step = TakePart(path, '/');
    // The first child of that name is taken and no other tried: "a/b" finds nothing when only a
    // second "a" has a "b".
    const auto found = std::ranges::find(element->children, step, &Element::name);
    element = found == element->children.end() ? nullptr : &*found;
  }
  return element;
}

namespace {

void SetPlacement(Object& object, const Template::Element& element) {
  // With a `place` the object gets a box and `at` is ignored; turn and scale count either way.
  if (element.place) {
    Box& box = object.AddBox();
    box.SetAnchors(element.place->anchorLow, element.place->anchorHigh);
    box.SetPivot(element.place->pivot);
    box.SetExtraSize(element.place->size);
    box.SetPosition(element.place->position);
  } else {
    object.SetPosition(element.at);
  }
  object.SetAngles(element.turn);
  object.SetScale(element.scale);
}

bool SetMember(void* record, const Member& member, const Member* inner, const std::string& text,
               const ReferenceContext* context) {
  if (!inner) return member.Read(record, text, context);
  // The text belongs to a value inside the member, so `change` hands that value to the callback to
  // be read.
  return member.change(record, [&](void* value) { return inner->Read(value, text, context); });
}

// Values that refer to something wait until the whole tree stands.
void SetMembers(Object& object, const Template::Element& element, bool referring,
                const ReferenceContext* context) {
  for (size_t i = 0; i < element.parts.size(); ++i) {
    const Template::Part& part = element.parts[i];
    // Part i describes component i, because Build adds one for each part in this order.
    void* const record = part.values.empty() ? nullptr : part.componentClass->record(*object.Components()[i]);
    for (const auto& [member, inner, text] : part.values) {
      const Member& written = inner ? *inner : *member;
      // Each value is written in just one of the two passes. Those of the other pass are skipped
      // silently, and only a failed read gets to the log.
      if (written.type->refers != referring || SetMember(record, *member, inner, text, context)) continue;
      Log::Error("{0}: {1} can't be \"{2}\"", object.Path(), member->name, text);
    }
  }
}

std::unique_ptr<Object> Build(const Template::Element& element) {
  std::unique_ptr<Object> object = Instantiation::NewObject(element.name);
  object->SetTag(element.tag);
  object->SetLayer(element.layer);
  object->SetActive(element.on);
  SetPlacement(*object, element);
  for (const Template::Part& part : element.parts) Instantiation::AddComponent(*object, *part.componentClass);
  SetMembers(*object, element, false, nullptr);
  for (const Template::Element& child : element.children) Instantiation::AddChild(*object, Build(child));
  return object;
}

void SetReferences(Object& object, const Template::Element& element, Ref<Object> root) {
  const ReferenceContext context(object, root);
  SetMembers(object, element, true, &context);
  for (size_t i = 0; i < element.children.size(); ++i)
    SetReferences(*object.ChildList()[i], element.children[i], root);
}

Ref<Object> MakeElement(const Template::Element& element, Ref<Object> parent) {
  std::unique_ptr<Object> object = Build(element);
  // The tree still stands alone here, so ".." from its top object finds nothing, and "/" starts at
  // that object.
  SetReferences(*object, element, object.get());
  return Instantiation::Finish(std::move(object), parent);
}

}  // namespace

Ref<Object> Template::Make(Ref<Object> parent) const {
  return elements.empty() ? nullptr : MakeElement(elements.front(), parent);
}

std::vector<Ref<Object>> Template::MakeAll(Ref<Object> parent) const {
  std::vector<Ref<Object>> made;
  // Each element becomes a tree of its own with its own root, so references can't lead from one to
  // another.
  for (const Element& element : elements) made.push_back(MakeElement(element, parent));
  return made;
}

}  // namespace Engine
