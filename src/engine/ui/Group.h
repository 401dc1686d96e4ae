#pragma once

#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Engine {

// Fades its element with all below it, canvases of their own included.
class Group : public Component {
 public:
  float alpha = 1;
  bool takesHits = true;  // invisible elements take the pointer, too, unless this is off

  static constexpr auto Fields() {
    return FieldList(Field{"alpha", 1, &Group::alpha}, Field{"takesHits", 2, &Group::takesHits});
  }
};

}  // namespace Engine
