#pragma once

#include <concepts>
#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/base/Member.h"
#include "engine/base/TypeName.h"
#include "engine/scene/Component.h"
#include "engine/scene/References.h"

namespace Engine {

// What a clip, cut-scene or message hands to the operation that it calls by name.
struct Cue {
  std::string text;
  int32_t integer = 0;
  float number = 0;
  Ref<Object> object;
  float time = 0;
};

// An operation that data can call by name.
struct Operation {
  std::string_view name;
  void (*call)(Component&, const Cue&);
};

namespace Detail {

template <class Argument>
std::remove_cvref_t<Argument> ArgumentOf(const Cue& cue) {
  using Value = std::remove_cvref_t<Argument>;
  if constexpr (std::same_as<Value, Cue>) {
    return cue;
  } else if constexpr (std::is_integral_v<Value>) {
    return static_cast<Value>(cue.integer);
  } else if constexpr (std::is_floating_point_v<Value>) {
    return cue.number;
  } else {
    return cue.text;
  }
}

// Operations may also come from a class that stands beside Component.
template <class Owner>
Owner& CastTo(Component& component) {
  if constexpr (std::derived_from<Owner, Component>) {
    return static_cast<Owner&>(component);
  } else {
    return dynamic_cast<Owner&>(component);
  }
}

template <class Owner, class Result>
void Invoke(Result (Owner::*method)(), Component& component, const Cue&) {
  (CastTo<Owner>(component).*method)();
}
template <class Owner, class Result, class Argument>
void Invoke(Result (Owner::*method)(Argument), Component& component, const Cue& cue) {
  (CastTo<Owner>(component).*method)(ArgumentOf<Argument>(cue));
}

}  // namespace Detail

// Op<&Door::Open>("Open"): the method takes nothing, one integer, one number, one text or the whole cue.
template <auto Method>
constexpr Operation Op(const char* name) {
  return {name, [](Component& component, const Cue& cue) { Detail::Invoke(Method, component, cue); }};
}

// What is known of a component class. One for each class that is used, whether data can name it or not.
struct ComponentClass {
  std::string name;  // as templates write it
  const ComponentClass* base = nullptr;
  std::unique_ptr<Component> (*create)() = nullptr;
  std::vector<Operation> operations;
  std::span<const Member> members;        // what data can set, inherited ones included
  void* (*record)(Component&) = nullptr;  // the component as its members want it
  bool onFixedStep = false, onFrame = false, onAfterFrame = false, onPaused = false, onFocused = false;

  // Also finds what the base classes offer; null when there is none.
  const Operation* FindOperation(std::string_view operation) const;

  template <class T>
  static ComponentClass& Of() {
    static ComponentClass& known = *new ComponentClass(Describe<T>());
    return known;
  }

 private:
  template <class T>
  static std::unique_ptr<Component> Create() {
    auto component = std::make_unique<T>();
    static_cast<Component&>(*component).componentClass = &Of<T>();
    return component;
  }

  // An inherited member has the type of the class that defines it.
  template <auto Method, auto Original>
  static constexpr bool overrides = !std::same_as<decltype(Method), decltype(Original)>;

  template <class T>
  static ComponentClass Describe() {
    ComponentClass description;
    description.name = FullName(typeid(T));
    if constexpr (!std::is_abstract_v<T>) description.create = &Create<T>;
    if constexpr (Record<T>) {
      description.members = MembersOf<T>();
      description.record = [](Component& component) -> void* { return static_cast<T*>(&component); };
    }
    description.onFixedStep = overrides<&T::OnFixedStep, &Component::OnFixedStep>;
    description.onFrame = overrides<&T::OnFrame, &Component::OnFrame>;
    description.onAfterFrame = overrides<&T::OnAfterFrame, &Component::OnAfterFrame>;
    description.onPaused = overrides<&T::OnPaused, &Component::OnPaused>;
    description.onFocused = overrides<&T::OnFocused, &Component::OnFocused>;
    return description;
  }
};

// The component classes that data can name. Each folder registers its own, once, when the program starts.
class Classes {
 public:
  // Classes::Add<Slider, Component>("Slider", {Op<&Slider::SetValue>("SetValue")})
  template <class T, class Base = Component>
  requires std::derived_from<T, Base>
  static void Add(std::string name, std::initializer_list<Operation> operations = {}) {
    ComponentClass& known = ComponentClass::Of<T>();
    known.name = std::move(name);
    known.operations = operations;
    if constexpr (!std::same_as<Base, Component>) known.base = &ComponentClass::Of<Base>();
    Register(known);
  }

  // Null when no class is registered under the name.
  static const ComponentClass* Find(std::string_view name);

 private:
  static void Register(const ComponentClass& known);
};

}  // namespace Engine
