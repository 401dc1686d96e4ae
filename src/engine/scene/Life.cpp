/*
 * Keeps the lists behind the notifications and walks them when a phase is due. Created enters a
 * component in the list of each kind its class wants, Destroyed takes it out, and FirstActive
 * queues it for StartNew. Each walk raises the phase number, which Hears compares with joinedIn,
 * so that a component switched on during a walk isn't called by that same walk. Destroyed objects
 * wait in lists of their own until DestroyDead.
 */
#include "engine/scene/Life.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/base/Clock.h"
#include "engine/base/Guard.h"
#include "engine/scene/LifeLists.h"

namespace Engine {

uint64_t LifeLists::phase = 0;

namespace {

uint64_t lastSerial = 0;

// The components that want one kind of notification, in the order of their creation. Those that are destroyed
// leave a hole, so that the list can be walked meanwhile.
class Listeners {
 public:
  void Add(Component& component, uint64_t serial) { entries.push_back({serial, &component}); }

  void Remove(uint64_t serial) {
    // Serials only grow and Add appends, so the entries are sorted and can be searched by halves.
    // A component that never went through Created isn't found and changes nothing.
    const auto found = std::ranges::lower_bound(entries, serial, {}, &Entry::serial);
    if (found == entries.end() || found->serial != serial) return;
    found->component = nullptr;
    ++holes;
  }

  template <class Notify>
  void Walk(Notify&& notify) {
    ++LifeLists::phase;
    // What handlers add lies beyond `count` and waits for the next walk. The index stays good when
    // the vector grows; an iterator would not.
    const size_t count = entries.size();
    for (size_t i = 0; i < count; ++i) {
      if (entries[i].component) notify(*entries[i].component);
    }
    // Sweeping waits until more than half are holes: of 10 entries, 5 holes stay and 6 are swept.
    // It comes after the loop because it shifts the indices.
    if (holes * 2 <= entries.size()) return;
    std::erase_if(entries, [](const Entry& entry) { return !entry.component; });
    holes = 0;
  }

 private:
  struct Entry {
    uint64_t serial;
    Component* component;
  };
  std::vector<Entry> entries;
  size_t holes = 0;
};

struct Delayed {
  Ref<Object> object;
  double left;
  int32_t since;  // frame: its own length was over before
};

// Kept alive for ever: objects may still go when static objects end.
struct Lists {
  Listeners fixedStep, frame, afterFrame, paused, focused;
  std::vector<Ref<Component>> starting, present;  // `present` are being started
  std::vector<std::unique_ptr<Object>> dyingObjects;
  std::vector<std::unique_ptr<Component>> dyingComponents;
  std::vector<Delayed> delayed;
  bool isPaused = false;
};

Lists& The() {
  static Lists& lists = *new Lists;
  return lists;
}

}  // namespace

void LifeLists::Created(Component& component) {
  component.serial = ++lastSerial;
  const ComponentClass& known = component.Class();
  if (known.onFixedStep) The().fixedStep.Add(component, component.serial);
  if (known.onFrame) The().frame.Add(component, component.serial);
  if (known.onAfterFrame) The().afterFrame.Add(component, component.serial);
  if (known.onPaused) The().paused.Add(component, component.serial);
  if (known.onFocused) The().focused.Add(component, component.serial);
  const Ref<Component> self(component);
  Guarded([&] { component.OnCreated(); }, [&] { return component.Describe(); });
  // Set only after OnCreated, so a SetEnabled in that handler notifies nobody; the caller's
  // RefreshActivity catches up.
  if (self) component.created = true;
}

void LifeLists::Destroyed(Component& component) {
  // Each flag is cleared before its handler runs, so OnDisabled precedes OnDestroyed and neither
  // comes twice if the handler leads back here.
  if (component.active) {
    component.active = false;
    Guarded([&] { component.OnDisabled(); }, [&] { return component.Describe(); });
  }
  if (component.created) {
    component.created = false;
    Guarded([&] { component.OnDestroyed(); }, [&] { return component.Describe(); });
  }
  const ComponentClass& known = component.Class();
  if (known.onFixedStep) The().fixedStep.Remove(component.serial);
  if (known.onFrame) The().frame.Remove(component.serial);
  if (known.onAfterFrame) The().afterFrame.Remove(component.serial);
  if (known.onPaused) The().paused.Remove(component.serial);
  if (known.onFocused) The().focused.Remove(component.serial);
}

void LifeLists::FirstActive(Component& component) { The().starting.emplace_back(component); }

void LifeLists::DestroyLater(std::unique_ptr<Object> object) {
  The().dyingObjects.push_back(std::move(object));
}

void LifeLists::DestroyLater(std::unique_ptr<Component> component) {
  The().dyingComponents.push_back(std::move(component));
}

void LifeLists::DestroyAfter(Object& object, float seconds) {
  The().delayed.push_back({object, seconds, Clock::frameNumber});
}

void Life::StartNew() {
  ++LifeLists::phase;
  std::vector<Ref<Component>>& present = The().present;
  // Components that become active in OnStarted go to the other list and start with the next call.
  present.swap(The().starting);
  std::erase(present, nullptr);
  std::ranges::sort(present, {}, [](const Ref<Component>& component) { return component->serial; });
  for (const Ref<Component>& component : present) {
    // Switched on, off and on again before its start, a component is queued twice; `started` skips
    // the second entry.
    if (!component || component->started) continue;
    if (!component->active) continue;  // comes again when it becomes active
    component->started = true;
    Guarded([&] { component->OnStarted(); }, [&] { return component ? component->Describe() : "component"; });
  }
  present.clear();
}

static void Notify(Listeners& listeners, void (Component::*notification)()) {
  listeners.Walk([&](Component& component) {
    // Asked right before each call, as an earlier handler in this walk may have switched the
    // component off. One that joined in phase 8 is first heard in phase 9.
    if (!LifeLists::Hears(component)) return;
    Guarded([&] { (component.*notification)(); }, [&] { return component.Describe(); });
  });
}

void Life::FixedStep() { Notify(The().fixedStep, &Component::OnFixedStep); }
void Life::Frame() { Notify(The().frame, &Component::OnFrame); }
void Life::AfterFrame() { Notify(The().afterFrame, &Component::OnAfterFrame); }

void Life::Pause(bool paused) {
  if (The().isPaused == paused) return;
  The().isPaused = paused;
  The().paused.Walk([&](Component& component) {
    // Activity doesn't matter here: components that are switched off hear it too.
    if (component.created) Guarded([&] { component.OnPaused(paused); }, [&] { return component.Describe(); });
  });
}

void Life::Focus(bool focused) {
  The().focused.Walk([&](Component& component) {
    if (component.created)
      Guarded([&] { component.OnFocused(focused); }, [&] { return component.Describe(); });
  });
}

void Life::DestroyDead() {
  for (size_t i = 0; i < The().delayed.size(); ++i) {
    Delayed& entry = The().delayed[i];
    // The frame of the request doesn't count. With 0.25 s asked for and frames of 0.1 s, `left`
    // goes to 0.15, 0.05 and -0.05, so the object goes in the third frame after.
    if (entry.since != Clock::frameNumber) entry.left -= Clock::gameTime;
    if (entry.left <= 0 && entry.object) entry.object->Destroy();
  }
  std::erase_if(The().delayed, [](const Delayed& entry) { return !entry.object || entry.left <= 0; });

  // Handlers may destroy more: that goes in the same pass, and the objects last until all have been told.
  std::vector<std::unique_ptr<Object>> over;
  while (!The().dyingObjects.empty() || !The().dyingComponents.empty()) {
    // The list is taken out first, so handlers add to a fresh one. Removed components go before
    // the objects, and objects stay in `over`, because a component still uses its owner, for
    // example in Describe.
    for (const auto& component : std::exchange(The().dyingComponents, {})) LifeLists::Destroyed(*component);
    for (auto& object : std::exchange(The().dyingObjects, {})) {
      EndAllBelow(*object);
      over.push_back(std::move(object));
    }
  }
}

// What handlers add meanwhile ends as well.
void Life::EndAllBelow(const Object& object) {
  std::vector<Ref<Component>> components;
  do {
    components = object.GetAllBelow<Component>();
    // Destroyed clears `created`, so the next round finds only what handlers have added, and the
    // loop ends when they add nothing.
    std::erase_if(components, [](const Ref<Component>& component) { return !component->created; });
    for (const Ref<Component>& component : components) {
      if (component) LifeLists::Destroyed(*component);
    }
  } while (!components.empty());
}

}  // namespace Engine
