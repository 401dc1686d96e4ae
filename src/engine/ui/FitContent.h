#pragma once

#include "engine/base/Record.h"
#include "engine/ui/Layout.h"

namespace Engine {

// Makes its element as large as its content: the row, column or grid on it, else the text or picture. An axis
// on which the element is stretched follows the parent as before.
class FitContent : public Layout {
 public:
  bool width = true, height = true;
  float widest = 0;  // from there on texts wrap or shrink; 0: never

  static constexpr auto Fields() {
    return FieldList(Field{"width", 1, &FitContent::width}, Field{"height", 2, &FitContent::height},
                     Field{"widest", 3, &FitContent::widest});
  }

 protected:
  void Arrange() override;

 private:
  Vector2 Wanted(float room) const;
  float WantedWidth(float limit) const;
};

}  // namespace Engine
