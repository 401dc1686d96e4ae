/*
 * Turns the paths of references into objects and components, and leads references in a copied tree
 * to the copies. A context serves one of two uses: made from an object and a root it can Resolve,
 * made from a map of copies it can find a Counterpart. Read and Follow cast their context without
 * a check, so callers must pass the fitting kind.
 */
#include "engine/scene/References.h"

#include "engine/scene/Object.h"

namespace Engine {

Ref<Object> ReferenceContext::Resolve(std::string_view path) const {
  Ref<Object> object = self;
  if (path.starts_with('/')) {
    object = root;
    path.remove_prefix(1);
  }
  // Goes step by step: "../Bar" leads to the parent, then to its child Bar. A step that finds
  // nothing ends the walk with null.
  while (!path.empty() && object) {
    const std::string_view step = TakePart(path, '/');
    if (step == ".") continue;
    object = step == ".." ? object->Parent() : object->Find(step);
  }
  return object;
}

const std::vector<std::unique_ptr<Component>>& ReferenceContext::ComponentsAt(std::string_view path) const {
  static const std::vector<std::unique_ptr<Component>> none;
  const Ref<Object> object = Resolve(path);
  return object ? object->Components() : none;
}

Ref<Object> ReferenceContext::Counterpart(Ref<Object> original) const {
  const auto found = copies->find(original.Get());
  return found == copies->end() ? original : found->second;
}

Ref<Component> ReferenceContext::Counterpart(Ref<Component> original) const {
  if (!original) return nullptr;
  const Object& owner = original->Owner();
  const auto found = copies->find(&owner);
  if (found == copies->end()) return original;
  // The map knows only objects, so components are matched by position: the third leads to the
  // third of the copy. Both must hold the same components in the same order.
  for (size_t i = 0; i < owner.Components().size(); ++i) {
    if (owner.Components()[i].get() == original.Get()) return found->second->Components().at(i).get();
  }
  return nullptr;
}

bool AttributeValue<Ref<Object>>::Read(std::string_view text, Ref<Object>& value,
                                       const AttributeContext* context) {
  const Ref<Object> found = static_cast<const ReferenceContext*>(context)->Resolve(text);
  if (!found) return false;
  value = found;
  return true;
}

std::string AttributeValue<Ref<Object>>::Write(const Ref<Object>& value) {
  return value ? value->Path() : "";
}

void AttributeValue<Ref<Object>>::Follow(Ref<Object>& value, const AttributeContext* context) {
  value = static_cast<const ReferenceContext*>(context)->Counterpart(value);
}

}  // namespace Engine
