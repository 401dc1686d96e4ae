/*
 * Finds the face that draws a letter by asking a font's own face first and then its fallbacks,
 * depth first. Steps flattens that tree into a list and keeps it until the shared counter moves.
 * SetDefault and SetFallbacks move it, which makes each font build its list again at the next use.
 */
#include "engine/text/Font.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Member.h"

namespace Engine {
namespace {

// Starts above the 0 of stepsOf, so that a font's first use builds its list.
uint32_t changes = 1;

Asset<Font>& TheDefault() {
  static auto& font = *new Asset<Font>(std::make_shared<Font>());
  return font;
}

}  // namespace

uint32_t Font::Changes() { return changes; }

const Asset<Font>& Font::Default() { return TheDefault(); }

void Font::SetDefault(Asset<Font> font) {
  if (!font || font == TheDefault()) return;
  TheDefault() = std::move(font);
  ++changes;
}

void Font::SetFallbacks(std::vector<Asset<Font>> fonts) {
  // AddSteps follows the pointers unchecked, so empty ones must go.
  std::erase(fonts, nullptr);
  others = std::move(fonts);
  hasOthers = true;
  ++changes;
}

// Fonts may name each other, so each is asked once.
void Font::AddSteps(std::vector<const Font*>& known, std::vector<Step>& found) const {
  if (std::ranges::find(known, this) != known.end()) return;
  known.push_back(this);
  if (!file.empty()) {
    if (const FontFace* const opened = FontFace::Open(file, face)) found.push_back({opened, lastLetter});
  }
  if (!hasOthers) {
    // Set before loading, so paths that fail aren't tried again.
    hasOthers = true;
    for (const std::string& path : fallbacks) {
      if (const Asset<Font> font = Assets::Load<Font>(path)) others.push_back(font);
    }
  }
  for (const Asset<Font>& font : others) font->AddSteps(known, found);
}

const std::vector<Font::Step>& Font::Steps() const {
  if (stepsOf != changes) {
    stepsOf = changes;
    steps.clear();
    std::vector<const Font*> known;
    AddSteps(known, steps);
  }
  return steps;
}

const FontFace* Font::FaceFor(char32_t letter) const {
  for (const Step& step : Steps()) {
    // With a lastLetter of 0x7f, 0xe9 goes on to the next step.
    if (letter <= step.lastLetter && step.face->Has(letter)) return step.face;
  }
  return nullptr;
}

float Font::CapitalHeight() const { return Steps().empty() ? 0.73f : Steps()[0].face->CapitalHeight(); }

}  // namespace Engine
