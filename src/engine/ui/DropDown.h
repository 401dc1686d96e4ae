#pragma once

#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Record.h"
#include "engine/scene/Object.h"
#include "engine/text/Label.h"
#include "engine/ui/PointerHandlers.h"

namespace Engine {

// Shows one of several texts. A tap opens the list of all; there a tap chooses one, and one elsewhere only
// closes it. For that the list needs a blocker as large as the screen.
class DropDown : public Component, public PressHandler {
 public:
  Ref<Label> label;     // the chosen text
  Ref<Object> list;     // shown while it is open
  Ref<Object> pattern;  // of a choice within the list; its first text says it

  Event<int> onChanged;  // only for real changes
  Event<> onTapped;      // while it is closed

  // Shows the chosen one, and tells nobody.
  void SetChoices(std::vector<std::string> texts, int chosen = 0);
  int Value() const { return value; }
  void SetValue(int choice);

  // Closes the list that is open, as a tap elsewhere does. False when there is none.
  static bool CloseList();

  void OnDisabled() override {
    if (list) list->SetActive(false);
  }
  void OnPointerUp(const PointerRecord& record) override;

  static constexpr auto Fields() {
    return FieldList(Field{"label", 1, &DropDown::label}, Field{"list", 2, &DropDown::list},
                     Field{"pattern", 3, &DropDown::pattern});
  }

 private:
  void ShowValue() const;

  std::vector<std::string> choices;
  std::vector<Ref<Object>> rows;
  int value = 0;
};

}  // namespace Engine
