/*
 * Holds a component together with an entry from its class's operations, so that calling it needs
 * no lookup by name. While either half is missing, a call does nothing.
 */
#pragma once

#include "engine/scene/Classes.h"

namespace Engine {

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
  // Not owned: it points into the operations of a ComponentClass, so that list must not be
  // replaced while this is in use.
  const Operation* operation = nullptr;
};

template <>
struct AttributeValue<BoundOperation> {
  static constexpr bool refers = true;
  static bool Read(std::string_view text, BoundOperation& value, const AttributeContext* context);
  static std::string Write(const BoundOperation& value);
  static void Follow(BoundOperation& value, const AttributeContext* context);
};

}  // namespace Engine
