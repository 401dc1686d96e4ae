#include <gtest/gtest.h>

#include <cmath>
#include <glm/common.hpp>

#include "engine/base/TextFormat.h"
#include "engine/render/Painter.h"
#include "engine/render/QuadList.h"
#include "engine/scene/Object.h"
#include "engine/text/Label.h"
#include "engine/ui/FitContent.h"

namespace Engine {
namespace {

constexpr float endless = std::numeric_limits<float>::infinity();

// With the fonts that players get.
class LabelTest : public testing::Test {
 protected:
  void SetUp() override {
    // The path is relative, so the tests must run in the folder that holds "content".
    ASSERT_TRUE(Package::Open("content/templates"));
    Font::SetDefault(Assets::Load<Font>("UI/Font/font_entry"));
    UseLanguage("cn");
    const Ref<Object> object = Object::Create("Label");
    object->AddBox().SetSize({200, 50});
    label = object->Add<Label>();
    label->SetFontSize(20);
  }
  void TearDown() override { Font::SetDefault(Asset<Font>(std::make_shared<Font>())); }

  static void UseLanguage(const std::string& code) {
    Font::Default()->SetFallbacks({Assets::Load<Font>("UI/Font/font_" + code)});
  }
  int32_t LettersOf(std::string_view text) {
    label->SetText(std::string(text));
    return label->LetterCount();
  }

  static std::string Text(Vector2 size) { return Format("{0:0.0} x {1:0.0}", size.x, size.y); }

  // On a canvas in the middle of a screen of 200 x 200 pixels.
  std::vector<Rectangle> Draw(float scale = 1) {
    QuadList quads;
    Painter painter(quads, {200, 200});
    // The origin lies off the pixel grid on purpose; otherwise letters would land on whole pixels
    // without any rounding.
    painter.SetSpace({.x = {scale, 0, 0}, .y = {0, scale, 0}, .origin = {100.3f, 100.3f, 0}});
    painter.SetDensity(1);
    label->Draw(painter);
    std::vector<Rectangle> places;
    // Every quad has four vertices, and the first and the third are opposite corners.
    for (size_t i = 0; i < quads.Vertices().size(); i += 4) {
      places.push_back({quads.Vertices()[i].position, quads.Vertices()[i + 2].position});
    }
    return places;
  }

  Ref<Label> label;
};

// The marks show where lines should end. In the first case five letters would fit into 100, but
// then the comma would start the next line, so 桌 moves down with it and both lines get 4 letters.
TEST_F(LabelTest, WrapsEachLanguageByItsRules) {
  const struct {
    const char* language;
    float width;
    const char* lines;  // "|" where one ends
  } cases[] = {
      {"cn", 100, "公司需要|桌，六张"},  // no comma at the start of a line
      {"cn", 100, "楼层「三|楼」开门"},  // no bracket alone at its end
      {"cn", 100, "公司得到|7分钟"},     // no number without its unit
      {"tc", 100, "公司需要六|張辦公桌"},
      {"jp", 100, "事務所の|ビル"},
      {"jp", 100, "本を|お部屋へ"},
      {"jp", 100, "おかしい|ね。"},     // longer than the line
      {"kr", 100, "건물은 |벌었어요"},  // words stay whole
      {"en", 130, "A room with |a view"},
      {"en", 60, "Extra|ordin|ary"},  // longer than the line
      {"id", 130, "Selamat |datang di |kantor"},
      {"vn", 130, "Nâng cấp |thành công"},
      {"tai", 100, "ยินดี\u200bต้อนรับ\u200b|สู่\u200bอาคาร"},  // only between words
      {"cn", 200, "一\n|\n|二"},
  };
  for (const auto& [language, width, marked] : cases) {
    UseLanguage(language);
    std::vector<int32_t> expected, found;
    std::string text;
    for (std::string_view rest = marked; !rest.empty();) {
      // Counts the letters of each expected line and joins the lines without their marks. Line
      // breaks count as no letter, so the last case expects 1, 0 and 1.
      const std::string_view line = TakePart(rest, '|');
      expected.push_back(LettersOf(line));
      text += line;
    }
    ShapedText shaped;
    TextLines lines;
    shaped.Shape(text, *Font::Default(), 20);
    lines.Cut(shaped, *Font::Default(), 20, width);
    for (const TextLines::Line& line : lines.Lines()) {
      int32_t count = 0;
      // A letter may consist of several glyphs, such as a base with its marks, so only those that
      // start one are counted.
      for (size_t i = line.first; i < line.end; ++i) count += shaped.Glyphs()[i].startsLetter;
      found.push_back(count);
      EXPECT_LE(line.width, width) << marked;
    }
    EXPECT_EQ(found, expected) << marked;
  }
}

// Well-formed color and size tags count for nothing, even a closing one too many; anything else in
// angle brackets is text. "<size=>1 < 2" has 7 + 5 = 12 letters.
TEST_F(LabelTest, CountsLettersAsReadersDo) {
  const struct {
    const char* text;
    int32_t letters;
  } cases[] = {
      {"<color=#ff0000>红</color>色<size=18>/30s", 6},
      {"<color=#ff0000><size=30>a</size>b</color></color>c", 3},
      {"<b>x</b>", 8},  // no tag of ours
      {"<color=red>", 11},
      {"<size=>1 < 2", 12},
      {"Tie\u0302\u0301ng", 5},  // marks of their own
      {"ที่นี่", 2},
      {"ต้อน\u200bรับ\n", 5},
      {"office", 6},    // no joined letters
      {"🇫🇷🇯🇵", 4},      // flags
      {"\xff\xe4", 2},  // damaged text
      {"a\uffffb", 3},  // no letter, but anybody can type it
      {"", 0},
  };
  for (const auto& [text, letters] : cases) EXPECT_EQ(LettersOf(text), letters) << text;
  // Plain makes tags show as text, so every character counts: 15 + 3 + 1 + 8 = 27.
  EXPECT_EQ(LettersOf(Plain("<color=#ff0000>Ann<</color>")), 27);
}

std::string Utf8(char32_t letter) {
  if (letter < 0x80) return {static_cast<char>(letter)};
  std::string text;
  char32_t lead = 0x80;
  for (; letter >= 0x40 || letter >= (0x100 - lead) / 4; letter >>= 6, lead = 0x80 | lead >> 1) {
    text.insert(text.begin(), static_cast<char>(0x80 | (letter & 0x3f)));
  }
  return static_cast<char>(lead | letter) + text;
}

TEST_F(LabelTest, ShapesAllOfUnicode) {
  ShapedText shaped;
  // Blocks of 4096 keep each text at a moderate length. Nothing is compared: the test passes if
  // Shape gets through them.
  for (char32_t first = 1; first < 0x110000; first += 0x1000) {
    std::string text;
    for (char32_t letter = first; letter < first + 0x1000 && letter < 0x110000; ++letter) {
      // Surrogates are halves of UTF-16 pairs, not characters, and have no valid form in UTF-8.
      if (letter < 0xd800 || letter > 0xdfff) text += Utf8(letter);
    }
    shaped.Shape(text, *Font::Default(), 20);
  }
}

TEST_F(LabelTest, TagsNestAndStayOpen) {
  RichText text;
  text.Read("a<color=#ff0000>b<color=#00ff00>c</color>d</color>e<size=18>f<color=#0000ff>g");
  std::string seen;
  for (size_t i = 0; i < text.letters.size(); ++i) {
    // Styles are in the order of their first letters, so the last one that begins at or before a
    // letter applies to it. This relies on a style that begins at letter 0.
    const auto style = std::find_if(text.styles.rbegin(), text.styles.rend(),
                                    [&](const RichText::Style& each) { return each.first <= i; });
    seen += static_cast<char>(text.letters[i]);
    if (style->color) seen += style->color->ToText();
    if (style->size > 0) seen += "^";
  }
  // After the inner tag closes, d is back to the outer color and e to none. The size and the last
  // color are never closed and hold to the end; "^" stands for a size.
  EXPECT_EQ(seen, "ab#ff0000c#00ff00d#ff0000ef^g#0000ff^");
}

TEST_F(LabelTest, MeasuresWithoutBeingShown) {
  label->Owner().SetActive(false);
  label->SetText("公司需要六张办公桌");
  EXPECT_FLOAT_EQ(label->PreferredWidth(), 180);
  // Without wrapping, the nine letters stay in one line of 9 * 20 = 180, though only 100 are
  // offered. With wrapping they take two lines, 100 x 54.
  EXPECT_EQ(Text(label->SizeWithin({100, 10})), "180.0 x 27.0");
  label->SetWraps(true);
  EXPECT_FLOAT_EQ(label->PreferredWidth(), 180);
  EXPECT_EQ(Text(label->SizeWithin({100, 10})), "100.0 x 54.0");
  // Measures another text with the settings of the label, whose own text stays as it is.
  EXPECT_EQ(Text(label->SizeWithin({100, 10}, "桌")), "20.0 x 27.0");
  EXPECT_EQ(Text(label->PreferredSize(endless)), "180.0 x 27.0");

  // An element that is as wide as its text keeps it in one line.
  for (const char* text : {"Tiếng Việt 1,284,560", "ที่\u200bดี\u200bที่สุด", "A wonderful 7 per cent"}) {
    label->SetText(text);
    // The preferred width goes back in as the limit. If rounding made it a trace too small, the
    // text would wrap and be 54 high.
    EXPECT_FLOAT_EQ(label->PreferredSize(label->PreferredWidth()).y, 27) << text;
  }
  label->SetText("1,111");
  const float width = label->PreferredWidth();
  label->SetText("8,047");
  EXPECT_EQ(label->PreferredWidth(), width);  // counters don't jitter
}

TEST_F(LabelTest, ShrinksToItsLimitAtMost) {
  label->SetText("公司需要六张办公桌");
  label->SetMinSize(12);
  // Nine letters in 136 leave 15.1 for each, so size 15 is the largest whole one that fits. In 50
  // it would be 5, but the limit of 12 holds and the text sticks out.
  EXPECT_FLOAT_EQ(label->SizeWithin({136, 50}).x, 15 * 9);
  EXPECT_FLOAT_EQ(label->SizeWithin({50, 50}).x, 12 * 9);
  EXPECT_FLOAT_EQ(label->SizeWithin({500, 50}).x, 20 * 9);
  label->SetWraps(true);
  // At 17 there would still be two lines, but of 22.95 each, more than the height of 45. At 16
  // they are 43.2 high, and six letters make 96.
  EXPECT_EQ(Text(label->SizeWithin({100, 45})), "96.0 x 43.2");  // two lines of 16
}

TEST_F(LabelTest, LeavesNoWordAloneInTheLastLine) {
  label->SetWraps(true);
  label->align = Alignment::Center;
  // Filling the lines would leave the second text with 10 letters or so and a tiny rest; it is
  // split into 6 and 5 instead, and 21 letters into three times 7.
  const struct {
    const char* text;
    float room, width;
    int lines;
  } cases[] = {{"一二三四五六七八九十", 200, 200, 1},
               {"一二三四五六七八九十。", 200, 120, 2},
               {"一二三四五六七八九十一二三四五六七八九十一", 200, 140, 3}};
  const float lineHeight = label->SizeWithin({200, endless}, "一").y;
  for (const auto& [text, room, width, lines] : cases) {
    const Vector2 size = label->SizeWithin({room, endless}, text);
    EXPECT_NEAR(size.x, width, 2) << text;
    EXPECT_NEAR(size.y, lineHeight * static_cast<float>(lines), 1) << text;
  }
  label->align = Alignment::Left;
  // Text aligned to the left is balanced only if its last line would be very short: 5 letters of
  // 15 may stay there, 2 of 12 may not.
  EXPECT_NEAR(label->SizeWithin({200, endless}, "一二三四五六七八九十一二三四五").x, 200, 2);
  EXPECT_NEAR(label->SizeWithin({200, endless}, "一二三四五六七八九十一二").x, 120, 2)
      << "nearly nothing would be left";
  label->SetText("an uncommonlylong word");
  const float longest = label->SizeWithin({endless, endless}, "uncommonlylong").x;
  // Balancing may not go below the longest word, or that word would be cut.
  EXPECT_GE(label->BalancedWidth(longest + 10), longest - 1) << "words stay whole";
}

TEST_F(LabelTest, EndsLinesWhereAReaderPauses) {
  label->SetWraps(true);
  // In the first case an even split would be 160 wide. Ending the line after the comma gives 7 and
  // 9 letters, so the width is 180. In the third the pause comes after 2 letters, and the even
  // split stays.
  const struct {
    Alignment align;
    const char* text;
    float width;
  } cases[] = {
      {Alignment::Center, "一二三四五六，七八九十一二三四五", 180},
      {Alignment::Center, "「一二三四。」六七八九十一二三四五", 200},
      {Alignment::Center, "一，二三四五六七八九十一二三四五", 160},  // too short a line
      {Alignment::Center, "ごはんが炊けるとハ長調。", 160},          // 炊ける is a word
      {Alignment::Center, "กกกก\u200bกกกก\u200bกก\u200bกก กกกก\u200bกกกก",
       144},  // a blank is a pause in Thai
      {Alignment::Left, "一二三四五六，七八九十一二三四五", 180},
      {Alignment::Left, "一二三四五六，七八九十一二三四五六七八九十一二三四五六七八九十一二三四五", 200}};
  for (const auto& [align, text, width] : cases) {
    label->align = align;
    EXPECT_NEAR(label->SizeWithin({200, endless}, text).x, width, 2) << text;
  }
}

TEST_F(LabelTest, LaysOutWithoutFontUntilItComes) {
  Layout::Install();
  label->Owner().Add<FitContent>();
  label->SetText("Ann 安");
  const Asset<Font> font = Font::Default();
  Font::SetDefault(Asset<Font>(std::make_shared<Font>()));
  // Letters can be counted and a width estimated without a font, so that a layout has something to
  // work with; only drawing waits.
  EXPECT_EQ(label->LetterCount(), 5);
  EXPECT_GT(label->PreferredWidth(), 40);
  EXPECT_TRUE(Draw().empty());
  Font::SetDefault(font);
  // The blank draws nothing, so five letters give four rectangles. The box must follow the new
  // width as well, though the text itself hasn't changed.
  EXPECT_EQ(Draw().size(), 4u);
  EXPECT_EQ(label->Owner().GetBox()->Size().x, label->PreferredWidth());
}

TEST_F(LabelTest, DrawsOnWholePixelsOnceItRests) {
  label->SetText("Free 免费");
  const auto isSharp = [](const std::vector<Rectangle>& places) {
    return std::ranges::all_of(places, [](const Rectangle& place) {
      return place.low == glm::round(place.low) && place.high == glm::round(place.high);
    });
  };
  std::vector<Rectangle> places = Draw();
  EXPECT_EQ(places.size(), 6u);
  EXPECT_TRUE(isSharp(places));

  EXPECT_FALSE(isSharp(Draw(0.7f)));  // scaled while the screen opens
  // At an unchanged scale the label comes to rest within these frames, and its letters move to
  // whole pixels.
  for (int frame = 0; frame < 20; ++frame) places = Draw(0.7f);
  EXPECT_TRUE(isSharp(places));

  Textures::Clear();  // as when the glyphs had to make room
  // The glyphs are made anew, but the letters must not move.
  EXPECT_EQ(Draw(0.7f), places);
}

TEST_F(LabelTest, ShowsTheFirstLettersAndTheirOutlines) {
  UseLanguage("tai");
  label->SetText("ที่ นี่");
  const size_t all = Draw().size();
  label->SetVisibleCount(2);  // with the blank
  const size_t first = Draw().size();
  EXPECT_LT(first, all);
  // The first letter is a consonant with its marks, drawn as more than one rectangle, so cutting
  // by glyphs instead of letters would lose some of them.
  EXPECT_GE(first, 2u);  // the marks, too
  label->look.outlineWidth = 0.21f;
  // The outline adds one more rectangle for each visible glyph, and none for the hidden ones.
  EXPECT_EQ(Draw().size(), 2 * first);
  label->SetVisibleCount(0);
  EXPECT_TRUE(Draw().empty());
}

}  // namespace
}  // namespace Engine
