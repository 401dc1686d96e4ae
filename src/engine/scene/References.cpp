#include "engine/scene/References.h"

namespace Engine {

Ref<Object> ReferenceContext::Resolve(std::string_view path) const {
  Ref<Object> object = self;
  if (path.starts_with('/')) {
    object = root;
    path.remove_prefix(1);
  }
  while (!path.empty() && object) {
    const std::string_view step = TakePart(path, '/');
    if (step == ".") continue;
    object = step == ".." ? object->Parent() : object->Find(step);
  }
  return object;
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

bool AttributeValue<BoundOperation>::Read(std::string_view text, BoundOperation& value,
                                          const AttributeContext* context) {
  const size_t colon = text.rfind(':');
  if (colon == std::string_view::npos) return false;
  const Ref<Object> object = static_cast<const ReferenceContext*>(context)->Resolve(text.substr(0, colon));
  if (!object) return false;
  for (const auto& component : object->Components()) {
    if (const Operation* const operation = component->Class().FindOperation(text.substr(colon + 1))) {
      value = BoundOperation(component.get(), operation);
      return true;
    }
  }
  return false;
}

std::string AttributeValue<BoundOperation>::Write(const BoundOperation& value) {
  return value ? value.component->Owner().Path() + ":" + std::string(value.operation->name) : "";
}

}  // namespace Engine
