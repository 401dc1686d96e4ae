/*
 * Fills a list with one row for each choice, and opens and closes it by taps. SetChoices copies
 * the pattern and gives each copy a Choice with its number, which hands a tap back to SetValue.
 * Only SetValue raises the change event. The drop-down opened last is remembered for all, so that
 * CloseList can find it.
 */
#include "engine/ui/DropDown.h"

#include <algorithm>

#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/PointerDispatcher.h"

namespace Engine {
namespace {

Ref<DropDown> lastOpened;

class Choice final : public Component, public PressHandler {
 public:
  Ref<DropDown> owner;
  int number = 0;

  void OnPointerUp(const PointerRecord& record) override {
    // Counts only if the pointer is still over the row when it is released.
    if (!owner || record.button != 0 || !Canvas::Covers(Owner(), record.position)) return;
    // Closed before the value is set, so that listeners find the list closed, and a tap on the
    // present choice closes it too.
    owner->list->SetActive(false);
    owner->SetValue(number);
  }
};

}  // namespace

void DropDown::SetChoices(std::vector<std::string> texts, int chosen) {
  choices = std::move(texts);
  // With three choices, 7 becomes 2. Without choices the upper bound would be -1, so it is raised
  // to 0.
  value = std::clamp(chosen, 0, std::max(static_cast<int>(choices.size()) - 1, 0));
  for (const Ref<Object>& row : rows) {
    if (row) row->Destroy();
  }
  rows.clear();
  // Switched off before it is copied; each row is switched on only when its text and number are
  // set.
  pattern->SetActive(false);
  for (const std::string& text : choices) {
    const Ref<Object> row = CopyObject(*pattern, pattern->Parent());
    row->GetAllBelow<Label>().at(0)->SetText(text);
    const Ref<Choice> choice = row->Add<Choice>();
    choice->owner = this;
    // Taken before the row is added, so it equals the row's index in `choices`.
    choice->number = static_cast<int>(rows.size());
    row->SetActive(true);
    rows.push_back(row);
  }
  ShowValue();
}

void DropDown::SetValue(int choice) {
  if (choice == value || choice < 0 || choice >= std::ssize(choices)) return;
  value = choice;
  ShowValue();
  onChanged.Raise(value);
}

void DropDown::ShowValue() const {
  // Without choices the value is still 0, which would be no valid index.
  if (label) label->SetText(choices.empty() ? "" : choices[static_cast<size_t>(value)]);
}

void DropDown::OnPointerUp(const PointerRecord& record) {
  if (record.button != 0) return;
  if (PointerDispatcher::IsSecondTap()) return;
  // Asked before the place of the pointer, so an open list closes wherever the release happens.
  if (list->IsSwitchedOn()) return list->SetActive(false);
  if (!Canvas::Covers(Owner(), record.position)) return;
  onTapped.Raise();
  list->SetActive(true);
  lastOpened = this;
}

bool DropDown::CloseList() {
  if (!lastOpened || !lastOpened->list->IsActive()) return false;
  lastOpened->list->SetActive(false);
  return true;
}

}  // namespace Engine
