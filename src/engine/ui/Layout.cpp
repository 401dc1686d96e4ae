/*
 * Keeps a queue of layouts that have to arrange again and works it off, deepest first. Changes in
 * the tree arrive through OnChanged, which calls Refresh on the layouts concerned. Settle then
 * empties the queue, including what is added to it meanwhile by layouts that change each other's
 * input.
 */
#include "engine/ui/Layout.h"

#include <algorithm>
#include <vector>

#include "engine/base/Guard.h"

namespace Engine {
namespace {

struct Waiting {
  int depth;
  Ref<Layout> layout;
};

// A heap with the deepest on top, because what lies around them depends on their size.
std::vector<Waiting>& Queue() {
  static std::vector<Waiting>& queue = *new std::vector<Waiting>;
  return queue;
}
// True while Settle runs: its loop takes up new entries by itself, so Refresh needn't announce
// them.
constinit bool settling = false;
constinit uint32_t lastPass = 0;
constexpr int mostRuns = 20;

int DepthOf(const Object& object) {
  int depth = 0;
  for (const Object* above = &object; above; above = above->RawParent()) ++depth;
  return depth;
}

void RefreshAt(const Object& object) {
  if (!object.GetBox() || !object.GetBox()->HasLayout()) return;
  for (const auto& component : object.Components()) {
    if (Layout* const layout = dynamic_cast<Layout*>(component.get())) layout->Refresh();
  }
}

// The object itself, and all whose size follows from its own.
void RefreshStretched(const Object& object) {
  // A child whose anchors lie apart changes its size with its parent; the others, and what is
  // below them, are left out.
  RefreshAt(object);
  for (const auto& child : object.ChildList()) {
    const Box* const box = child->GetBox();
    if (box && box->AnchorLow() != box->AnchorHigh()) RefreshStretched(*child);
  }
}

// The parent's layouts may depend on this object's size, and its own on the room it has.
void OnChanged(Object& object) {
  if (!object.GetBox()) return;
  if (object.RawParent()) RefreshAt(*object.RawParent());
  RefreshStretched(object);
}

void RefreshBelow(const Object& object) {
  RefreshAt(object);
  for (const auto& child : object.ChildList()) RefreshBelow(*child);
}

}  // namespace

void Layout::Install() {
  LayoutHooks::changed = &OnChanged;
  LayoutHooks::settle = &Settle;
}

void Layout::OnCreated() {
  Owner().AddBox().SetHasLayout();
  Refresh();
}

void Layout::Refresh() {
  // One entry in the queue is enough, however many changes there are.
  if (waiting) return;
  waiting = true;
  Queue().push_back({DepthOf(Owner()), this});
  std::ranges::push_heap(Queue(), {}, &Waiting::depth);
  LayoutHooks::pending = !settling;
}

void Layout::Settle() {
  settling = true;
  LayoutHooks::pending = false;
  ++lastPass;
  bool givenUp = false;
  while (!Queue().empty()) {
    std::ranges::pop_heap(Queue(), {}, &Waiting::depth);
    const Ref<Layout> layout = Queue().back().layout;
    Queue().pop_back();
    // The layout may have been destroyed while it waited.
    if (!layout) continue;
    // Cleared before Arrange, so that a change made there can queue it again.
    layout->waiting = false;
    if (!layout->IsEnabled()) continue;
    if (layout->pass != lastPass) layout->runs = 0;
    layout->pass = lastPass;
    // Layouts that keep changing each other would loop forever. The 21st run in a pass is refused,
    // and one message is logged for the whole pass.
    if (++layout->runs > mostRuns) {
      if (!givenUp) Log::Error("{0} finds no end: its size depends on itself", layout->Describe());
      givenUp = true;
      continue;
    }
    Guarded([&] { layout->Arrange(); }, [&] { return layout->Describe(); });
  }
  settling = false;
}

void LayoutNow(const Object& object) {
  RefreshBelow(object);
  LayoutHooks::Settle();
}

}  // namespace Engine
