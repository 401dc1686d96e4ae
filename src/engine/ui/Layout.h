#pragma once

#include "engine/scene/Object.h"

namespace Engine {

// Base of all that arranges rectangles by itself. Runs when something has changed that it depends on, just
// before anybody reads a rectangle: also on hidden screens, where elements count by their own switch.
class Layout : public Component {
 public:
  // Connects layout with the tree; once, when the program starts.
  static void Install();

  // Arranges again before the next reading. Needed after a change of settings from code.
  void Refresh();

  void OnCreated() override;
  void OnEnabled() override { Refresh(); }
  void OnMembersChanged() override { Refresh(); }

 protected:
  // Writes sizes and places. Comes again when what it wrote changes what it has read.
  virtual void Arrange() = 0;

 private:
  static void Settle();

  bool waiting = false;
  uint32_t pass = 0;  // the last one that arranged this
  int runs = 0;       // in that pass
};

// Arranges everything on and below the object now, whether it seems to have changed or not.
void LayoutNow(const Object& object);

}  // namespace Engine
