#pragma once

#include <string>

#include "engine/base/Ref.h"

namespace Engine {

class Object;
struct ComponentClass;

// A part of an object: it draws, moves, listens. Override the notifications that are needed; nobody pays for
// the others. What a notification throws is logged with class name and path, and ends only itself.
class Component : public Referable {
 public:
  Object& Owner() const { return *owner; }
  const ComponentClass& Class() const { return *componentClass; }

  // The component's own switch, apart from its object's activity.
  bool IsEnabled() const { return enabled; }
  void SetEnabled(bool enable);

  // Switched on, on an object that is active together with all above it.
  bool IsActive() const { return active; }

  // "Class on Path/To/Object", for logs.
  std::string Describe() const;

  // Once, when all members and references are set; also below inactive objects; parents first.
  virtual void OnCreated() {}
  // At once, when IsActive changes.
  virtual void OnEnabled() {}
  virtual void OnDisabled() {}
  // Once, before the first frame in which the component is active.
  virtual void OnStarted() {}
  virtual void OnFixedStep() {}   // every 0.02 s of real time
  virtual void OnFrame() {}       // every frame
  virtual void OnAfterFrame() {}  // when everything has moved
  virtual void OnPaused(bool) {}
  virtual void OnFocused(bool) {}
  // At the end of the frame in which the object was destroyed, after OnDisabled.
  virtual void OnDestroyed() {}
  // After members were written by name: by a template or a clip.
  virtual void OnMembersChanged() {}

 private:
  friend class Object;
  friend class Life;
  friend class Instantiation;
  friend struct LifeLists;
  friend struct ComponentClass;
  void RefreshActivity();

  Object* owner = nullptr;
  const ComponentClass* componentClass = nullptr;
  uint64_t serial = 0;    // order of creation
  uint64_t joinedIn = 0;  // the phase in which it became active
  bool enabled = true, active = false, created = false, started = false;
};

}  // namespace Engine
