/*
 * Translates between text and a component paired with one of its operations. Read finds the
 * components at the path and takes the first whose class, or a base of it, offers the operation.
 * Where nothing fits, it returns false and leaves the value as it was.
 */
#include "engine/scene/BoundOperation.h"

#include "engine/scene/Object.h"

namespace Engine {

bool AttributeValue<BoundOperation>::Read(std::string_view text, BoundOperation& value,
                                          const AttributeContext* context) {
  // The last colon separates, so the path may contain colons itself.
  const size_t colon = text.rfind(':');
  if (colon == std::string_view::npos) return false;
  const auto* const references = static_cast<const ReferenceContext*>(context);
  for (const auto& component : references->ComponentsAt(text.substr(0, colon))) {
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

void AttributeValue<BoundOperation>::Follow(BoundOperation& value, const AttributeContext* context) {
  // The operation stays, since it belongs to the class and not to the single component.
  value.component = static_cast<const ReferenceContext*>(context)->Counterpart(value.component);
}

}  // namespace Engine
