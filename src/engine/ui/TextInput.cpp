/*
 * Edits a text at its end and draws the caret behind it. One reference shared by the fields says
 * which of them has the focus; Select and Deactivate hand it on. Typing, erasing and composing
 * change the strings and then call ShowText, which refreshes the label, the placeholder and the
 * time that the caret blinks by.
 */
#include "engine/ui/TextInput.h"

#include <cmath>
#include <limits>

#include "engine/base/Clock.h"
#include "engine/base/Encoding.h"
#include "engine/base/Guard.h"
#include "engine/render/Painter.h"
#include "engine/text/RichText.h"
#include "engine/ui/Canvas.h"

namespace Engine {
namespace {

Ref<TextInput> focused;

// Counts characters, not bytes: two letters of "aéb" are three bytes in UTF-8, and none is cut in
// half.
std::string_view FirstLetters(std::string_view text, int32_t count) {
  std::string_view rest = text;
  while (count-- > 0 && !rest.empty()) TakeCharacter(rest);
  return text.substr(0, text.size() - rest.size());
}

}  // namespace

void TextInput::SetText(std::string_view value) {
  text = limit > 0 ? FirstLetters(value, limit) : value;
  ShowText();
}

Ref<TextInput> TextInput::Focused() { return focused; }

void TextInput::Select() {
  if (focused == Ref(this)) return;
  // The old field ends first, so its onEnded finds no field focused.
  if (focused) focused->Deactivate();
  focused = this;
  ShowText();
  onSelected.Raise();
}

void TextInput::Deactivate() {
  if (focused != Ref(this)) return;
  // Given up before the event, so a listener that calls Deactivate again gets nowhere.
  focused = nullptr;
  composed.clear();
  ShowText();
  Guarded([&] { onEnded.Raise(); }, [self = Ref(this)] { return self ? self->Describe() : "text field"; });
}

void TextInput::Type(std::string_view letters) {
  composed.clear();
  std::string longer = text;
  for (const char letter : letters) {
    // Without the cast, bytes of letters beyond ASCII would be negative where char is signed, and
    // be dropped.
    if (static_cast<unsigned char>(letter) >= ' ') longer += letter;  // what is pasted may have several lines
  }
  SetText(longer);
}

// Takes off the trailing UTF-8 bytes of the form 10xxxxxx, then the one that leads them: "é" loses
// A9, then C3.
void TextInput::Erase() {
  while (!text.empty() && (text.back() & 0xC0) == 0x80) text.pop_back();
  if (!text.empty()) text.pop_back();
  ShowText();
}

void TextInput::Compose(std::string_view unfinished) {
  composed = unfinished;
  ShowText();
}

void TextInput::OnCreated() {
  Owner().AddBox();
  ShowText();
}

void TextInput::OnPointerUp(const PointerRecord& record) {
  if (record.button == 0 && !record.dragging && Canvas::Covers(Owner(), record.position)) Select();
}

void TextInput::ShowText() {
  lastChange = Clock::runTime;
  std::string shown = Plain(text + composed);
  // A blank at the end of a line takes no room unless something follows, and the caret would stand still.
  if (shown.ends_with(' ')) shown += "\u2060";
  if (label) label->SetText(shown);
  if (placeholder) placeholder->SetActive(shown.empty() && focused != Ref(this));
}

void TextInput::Draw(Painter& painter) {
  if (focused != Ref(this) || !label || !label->Owner().GetBox()) return;
  constexpr float breadth = 3, gap = 2;
  const Rectangle room = label->Owner().GetBox()->Local();
  const Vector2 size = label->SizeWithin(room.Size()), before = RoomBefore(label->align);
  const float end = room.low.x + (room.Size().x - size.x) * before.x + size.x;
  const float height = label->FontSize() * 1.2f;
  const float low = room.low.y + (room.Size().y - height) * (1 - before.y);

  // Leads from this field's space to the label's, in which the room is measured.
  painter.SetSpace(painter.Space() * Owner().World().Inverse() * label->Owner().World());
  // Lit for the first 0.6 of each second since the last change.
  if (std::fmod(Clock::runTime - lastChange, 1.0) < 0.6)
    painter.Fill({{end + gap, low}, {end + gap + breadth, low + height}}, label->color);
  if (composed.empty()) return;
  const Vector2 endless(std::numeric_limits<float>::infinity());
  // A share, so it holds for a label narrower than it prefers: 30 of 120 units shown at 80
  // underline the last 20.
  const float share = label->SizeWithin(endless, Plain(composed)).x / label->PreferredWidth();
  painter.Fill({{end - size.x * share, low}, {end, low + breadth}}, label->color);
}

}  // namespace Engine
