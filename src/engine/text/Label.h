#pragma once

#include <algorithm>
#include <string>
#include <string_view>

#include "engine/assets/Assets.h"
#include "engine/render/Graphic.h"
#include "engine/scene/Alignment.h"
#include "engine/text/Font.h"
#include "engine/text/TextPicture.h"

namespace Engine {

// Shows a text in its element's rectangle, and beyond it when there is no room. It may hold the tags
// <color=#rrggbb> and <size=18>; protect what players typed with Plain. On an object of the world, without a
// rectangle, the text stands at the object's origin, and 100 units of its size are one of the world. Lines
// end where a reader would pause, if they can; they are about equally long where they are centred, or where
// the last one would be very short.
//
// All measures answer at once, also on inactive objects. A text is shaped only when it changes.
class Label : public Graphic {
 public:
  const std::string& Text() const { return text; }
  void SetText(std::string_view value);

  // In logical pixels.
  float FontSize() const { return fontSize; }
  void SetFontSize(float value) { Write(fontSize, std::max(value, 1.0f)); }

  // Down to this size the text shrinks to find room in its rectangle; 0 = it keeps its own.
  float MinSize() const { return minSize; }
  void SetMinSize(float value) { Write(minSize, value); }

  // Whether lines end at the right edge of the rectangle. Else only line breaks in the text end them.
  bool Wraps() const { return wraps; }
  void SetWraps(bool value) { Write(wraps, value); }

  // None: the default font.
  const Asset<Font>& OwnFont() const { return font; }
  void SetFont(Asset<Font> value) { Write(font, std::move(value)); }

  Alignment align = Alignment::Left;
  bool slim = false;  // without the font's extra weight, for long descriptions

  // --- Measures, in logical pixels

  // In one line, at its own size.
  float PreferredWidth() const;
  // Of its lines in this room, when they are about equally long.
  float BalancedWidth(float room) const;
  // What the text, or another one in its place, takes up when there is so much room. May be higher than that.
  Vector2 SizeWithin(Vector2 room) const;
  Vector2 SizeWithin(Vector2 room, std::string_view otherText) const;
  Vector2 PreferredSize(float width) const override;

  // --- Text that types itself out

  // Letters that a reader counts: tags are none, and a letter with its marks is one.
  int32_t LetterCount() const { return Shaped().LetterCount(); }
  // Only the first so many are shown. All, unless it is set.
  int32_t VisibleCount() const { return visibleCount; }
  void SetVisibleCount(int32_t value) { visibleCount = value; }

  void Draw(Painter& painter) override;

  static constexpr auto Fields() {
    return Graphic::Fields() +
           FieldList(Property{"text", 11, &Label::Text, &Label::SetText},
                     Property{"fontSize", 12, &Label::FontSize, &Label::SetFontSize},
                     Property{"minSize", 13, &Label::MinSize, &Label::SetMinSize},
                     Property{"wrap", 14, &Label::Wraps, &Label::SetWraps},
                     Property{"font", 15, &Label::OwnFont, &Label::SetFont},
                     Field{"align", 16, &Label::align}, Field{"slim", 17, &Label::slim},
                     Property{"visibleCount", 18, &Label::VisibleCount, &Label::SetVisibleCount},
                     Field{"order", 19, &Label::order});
  }

 private:
  // All that the picture was composed for.
  struct Composition {
    uint32_t version = 0;
    Rectangle place;
    float glyphScale = 0, weight = 0, outlineWidth = 0;
    Alignment align{};
    TextPicture::Places places{};
    bool operator==(const Composition&) const = default;
  };

  template <class T>
  void Write(T& member, T value) {
    if (member == value) return;
    member = std::move(value);
    ++version;
    LayoutHooks::Changed(Owner());
  }
  const Font& UsedFont() const { return font ? *font : *Font::Default(); }
  const ShapedText& Shaped() const;
  void Fit(const ShapedText& shaped, Vector2 room, TextLines& lines) const;
  float ChooseGlyphScale(const Painter& painter);
  void Compose();

  std::string text;
  Asset<Font> font;
  float fontSize = 24, minSize = 0;
  bool wraps = false;
  int32_t visibleCount = INT32_MAX;

  mutable ShapedText shaped;
  mutable uint32_t version = 0;  // grows when the text or its measures change
  mutable uint32_t shapedVersion = 0, shapedFonts = 0;

  TextLines lines;
  TextPicture picture;
  Composition composed;
  float glyphScale = 0;  // pixels of a unit that the glyphs are made for
  float lastScale = 0;
  int restingFrames = 0;
};

}  // namespace Engine
