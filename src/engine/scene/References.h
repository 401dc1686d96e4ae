#pragma once

#include <concepts>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/base/AttributeValue.h"
#include "engine/scene/Component.h"

namespace Engine {

// Where the references in a template or copy lead.
class ReferenceContext final : public AttributeContext {
 public:
  ReferenceContext(Ref<Object> self, Ref<Object> root) : self(self), root(root) {}
  explicit ReferenceContext(const std::unordered_map<const Object*, Object*>& copies) : copies(&copies) {}

  // From the object that bears the reference: "Viewport/Content", "../Bar", "." or nothing for itself. A path
  // like "/Bar" starts at the root of the file.
  Ref<Object> Resolve(std::string_view path) const;
  const std::vector<std::unique_ptr<Component>>& ComponentsAt(std::string_view path) const;

  // The copy of an object, or the object itself when it lies outside what is copied.
  Ref<Object> Counterpart(Ref<Object> original) const;
  Ref<Component> Counterpart(Ref<Component> original) const;

 private:
  Ref<Object> self, root;
  const std::unordered_map<const Object*, Object*>* copies = nullptr;
};

template <>
struct AttributeValue<Ref<Object>> {
  static constexpr bool refers = true;
  static bool Read(std::string_view text, Ref<Object>& value, const AttributeContext* context);
  static std::string Write(const Ref<Object>& value);
  static void Follow(Ref<Object>& value, const AttributeContext* context);
};

// The first component of the class on the object at the path.
template <std::derived_from<Component> T>
struct AttributeValue<Ref<T>> {
  static constexpr bool refers = true;
  static bool Read(std::string_view text, Ref<T>& value, const AttributeContext* context) {
    for (const auto& component : static_cast<const ReferenceContext*>(context)->ComponentsAt(text)) {
      T* const match = dynamic_cast<T*>(component.get());
      if (!match) continue;
      value = match;
      return true;
    }
    return false;
  }
  static std::string Write(const Ref<T>& value) { return value ? value->Describe() : ""; }
  static void Follow(Ref<T>& value, const AttributeContext* context) {
    const Ref<Component> original = value;
    value = static_cast<const ReferenceContext*>(context)->Counterpart(original).template As<T>();
  }
};

}  // namespace Engine
