#pragma once

#include <concepts>
#include <cstdint>
#include <functional>
#include <stdexcept>

namespace Engine {

// Thrown by Ref when something is used that no longer exists. Error boundaries catch it.
class DeadReference : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

// Base of everything that others refer to by Ref: objects, components, engine resources. Main thread only.
class Referable {
 public:
  Referable();
  virtual ~Referable();
  Referable(const Referable&) = delete;
  Referable& operator=(const Referable&) = delete;

 protected:
  // Makes all references to this empty before its destructor runs.
  void EndReferences();

 private:
  template <class T>
  friend class Ref;

  // Outlives the thing itself; its generation grows with each one that takes the place.
  struct Place {
    uint32_t generation = 1;
    Place* nextFree = nullptr;
  };
  static Place* firstFree;

  Place* place;
};

// A reference that turns into nothing when what it refers to is destroyed. A dead one equals an empty one;
// using it with -> or * throws DeadReference.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* target) : target(target) {
    if (!target) return;
    place = static_cast<const Referable*>(target)->place;
    if (place) {
      generation = place->generation;
    } else {
      this->target = nullptr;
    }
  }
  Ref(T& target) : Ref(&target) {}
  template <class Derived>
  requires(std::derived_from<Derived, T> && !std::same_as<Derived, T>) Ref(const Ref<Derived>& other)
      : Ref(static_cast<T*>(other.Get())) {}

  bool Alive() const { return target && place->generation == generation; }
  explicit operator bool() const { return Alive(); }

  // The target, or null when there is none (any more). Don't keep the pointer beyond the call.
  T* Get() const { return Alive() ? target : nullptr; }

  T* operator->() const { return &**this; }
  T& operator*() const {
    if (!Alive()) throw DeadReference(target ? "used after its end" : "used while empty");
    return *target;
  }

  // The same thing as a derived class, or none when it isn't one.
  template <class Derived>
  Ref<Derived> As() const {
    return Ref<Derived>(dynamic_cast<Derived*>(Get()));
  }

  friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
  friend bool operator==(const Ref& a, std::nullptr_t) { return !a.Alive(); }

 private:
  T* target = nullptr;
  const Referable::Place* place = nullptr;
  uint32_t generation = 0;
};

}  // namespace Engine

template <class T>
struct std::hash<Engine::Ref<T>> {
  size_t operator()(const Engine::Ref<T>& ref) const { return std::hash<T*>()(ref.Get()); }
};
