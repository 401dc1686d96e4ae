#pragma once

#include <concepts>
#include <string>
#include <string_view>
#include <unordered_map>

#include "engine/base/AttributeValue.h"
#include "engine/scene/Object.h"

namespace Engine {

// Where the references in a template or copy lead.
class ReferenceContext final : public AttributeContext {
 public:
  ReferenceContext(Ref<Object> self, Ref<Object> root) : self(self), root(root) {}
  explicit ReferenceContext(const std::unordered_map<const Object*, Object*>& copies) : copies(&copies) {}

  // From the object that bears the reference: "Viewport/Content", "../Bar", "." or nothing for itself; a
  // leading
  // "/" starts at the root of the file.
  Ref<Object> Resolve(std::string_view path) const;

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
  static std::string Write(const Ref<Object>& value) { return value ? value->Path() : ""; }
  static void Follow(Ref<Object>& value, const AttributeContext* context) {
    value = static_cast<const ReferenceContext*>(context)->Counterpart(value);
  }
};

// The first component of the class on the object at the path.
template <std::derived_from<Component> T>
struct AttributeValue<Ref<T>> {
  static constexpr bool refers = true;
  static bool Read(std::string_view text, Ref<T>& value, const AttributeContext* context) {
    Ref<Object> object;
    if (!AttributeValue<Ref<Object>>::Read(text, object, context)) return false;
    const Ref<T> found = object->template Get<T>();
    if (!found) return false;
    value = found;
    return true;
  }
  static std::string Write(const Ref<T>& value) { return value ? value->Owner().Path() : ""; }
  static void Follow(Ref<T>& value, const AttributeContext* context) {
    const Ref<Component> original = value;
    value = static_cast<const ReferenceContext*>(context)->Counterpart(original).template As<T>();
  }
};

// An operation of some component that a template names: "path:Operation".
class BoundOperation {
 public:
  BoundOperation() = default;
  BoundOperation(Ref<Component> component, const Operation* operation)
      : component(component), operation(operation) {}

  explicit operator bool() const { return operation && component; }
  void operator()(const Cue& cue = {}) const {
    if (*this) operation->call(*component, cue);
  }

 private:
  friend struct AttributeValue<BoundOperation>;
  Ref<Component> component;
  const Operation* operation = nullptr;
};

template <>
struct AttributeValue<BoundOperation> {
  static constexpr bool refers = true;
  static bool Read(std::string_view text, BoundOperation& value, const AttributeContext* context);
  static std::string Write(const BoundOperation& value);
  static void Follow(BoundOperation& value, const AttributeContext* context) {
    value.component = static_cast<const ReferenceContext*>(context)->Counterpart(value.component);
  }
};

}  // namespace Engine
