#pragma once

#include <string>
#include <string_view>

#include "engine/base/Event.h"
#include "engine/text/Label.h"
#include "engine/ui/PointerHandlers.h"

namespace Engine {

// A line that the player types. A tap on the field begins it; a tap elsewhere, Enter or the back key end it.
// Letters come and go at the end of the text.
class TextInput : public Graphic, public PressHandler {
 public:
  Ref<Label> label;         // shows the text
  Ref<Object> placeholder;  // shown while there is none
  int32_t limit = 0;        // so many letters at most; 0 = any number

  Event<> onSelected, onEnded;  // the player begins to type, and has finished

  TextInput() { hit = true; }

  const std::string& Text() const { return text; }
  // Cut to the limit. Nobody is told.
  void SetText(std::string_view value);

  // The field that gets what the player types; none when nobody types.
  static Ref<TextInput> Focused();
  void Select();
  void Deactivate();

  // --- For the keyboard

  void Type(std::string_view letters);
  void Erase();
  // Letters that are still being chosen, as for Chinese. They take the place of those before and go with the
  // next typed ones.
  void Compose(std::string_view unfinished);

  void OnCreated() override;
  void OnDisabled() override { Deactivate(); }
  void OnPointerUp(const PointerRecord& record) override;
  // Draws the caret, and a line under letters that are still being chosen.
  void Draw(Painter& painter) override;

  static constexpr auto Fields() {
    return FieldList(Field{"label", 1, &TextInput::label}, Field{"placeholder", 2, &TextInput::placeholder},
                     Field{"limit", 3, &TextInput::limit});
  }

 private:
  void ShowText();

  std::string text, composed;
  double lastChange = 0;  // the caret doesn't blink while the player types
};

}  // namespace Engine
