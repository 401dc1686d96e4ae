#include "engine/text/ShapedText.h"

#include <linebreak.h>

#include <algorithm>
#include <string_view>

#include "engine/text/Font.h"

namespace Engine {
namespace {

// Letters that only say where lines may or must not end. Fonts have no forms for them.
bool IsInvisible(char32_t letter) {
  return letter == '\n' || letter == 0x200b || letter == 0x2060 || letter == 0xfeff;
}

bool IsBlank(char32_t letter) { return letter == ' ' || letter == '\t' || letter == 0x3000; }

bool EndsPhrase(char32_t letter) {
  return std::u32string_view(U".,;:!?…。，、；：！？").find(letter) != std::u32string_view::npos;
}

// What may follow the end of a phrase and still belongs to it.
bool ClosesPhrase(char32_t letter) {
  return IsBlank(letter) || std::u32string_view(U"\")'”’）》」』").find(letter) != std::u32string_view::npos;
}

// Small Japanese letters and the long-vowel mark belong to the letter before them.
bool IsSmallKana(char32_t letter) {
  return (letter >= 0x31f0 && letter <= 0x31ff) || (letter >= 0xff67 && letter <= 0xff70) ||
         std::u32string_view(U"ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶー").find(letter) !=
             std::u32string_view::npos;
}

bool IsIdeograph(char32_t letter) { return letter == U'々' || (letter >= 0x3400 && letter <= 0x9fff); }

bool IsKatakana(char32_t letter) { return letter >= 0x30a1 && letter <= 0x30fa; }

// Units and counted things belong to their number.
bool KeepsNumber(char32_t letter) {
  return IsIdeograph(letter) || IsKatakana(letter) || (letter >= 0x3041 && letter <= 0x3096);
}

// Japanese has no blanks: a particle or an ending tells where a word is over, when another one begins.
bool EndsJapaneseWord(char32_t letter, char32_t next) {
  return std::u32string_view(U"はがをにでもとへてたなる").find(letter) != std::u32string_view::npos &&
         (IsIdeograph(next) || IsKatakana(next));
}

bool IsHiragana(char32_t letter) { return letter >= 0x3041 && letter <= 0x3096; }

// Lines that end only before Chinese letters or katakana, or behind the particle を, hardly ever part a word,
// if お, り and their like keep what follows them.
bool KeepsJapaneseWord(char32_t letter, char32_t next) {
  const bool isIdeograph = IsIdeograph(letter), isKatakana = IsKatakana(letter) || IsSmallKana(letter);
  if (IsHiragana(next)) return isIdeograph || isKatakana || (IsHiragana(letter) && letter != U'を');
  if (IsKatakana(next) && isKatakana) return true;
  return IsIdeograph(next) &&
         (isIdeograph || std::u32string_view(U"おごっえきぎけげしせちねびべみめりれ").find(letter) !=
                             std::u32string_view::npos);
}

bool IsThai(char32_t letter) { return letter >= 0x0e01 && letter <= 0x0e5b; }

// Room for a letter that no font has.
float GuessedAdvance(char32_t letter) { return letter < 0x2e80 ? 0.6f : 1; }

constexpr char breakInWord = 'w';  // none of the library's own

ShapedText::Break ToBreak(char value) {
  if (value == breakInWord) return ShapedText::Break::InWord;
  if (value == LINEBREAK_MUSTBREAK) return ShapedText::Break::Forced;
  return value == LINEBREAK_ALLOWBREAK ? ShapedText::Break::Allowed : ShapedText::Break::Never;
}

}  // namespace

void ShapedText::Shape(std::string_view source, const Font& font, float size) {
  baseSize = size;
  letterCount = 0;
  glyphs.clear();
  text.Read(source);
  FindBreaks();
  const std::u32string& letters = text.letters;
  for (size_t first = 0; first < letters.size();) {
    if (IsInvisible(letters[first])) {
      Add({}, first, first + 1);
      ++first;
      continue;
    }
    const FontFace* const face = font.FaceFor(letters[first]);
    size_t end = first + 1;
    while (end < letters.size() && !IsInvisible(letters[end]) &&
           (FontFace::JoinsLetterBefore(letters[end]) || font.FaceFor(letters[end]) == face)) {
      ++end;
    }
    ShapeRun(face, first, end);
    first = end;
  }
}

void ShapedText::FindBreaks() {
  static const bool ready = (init_linebreak(), true);
  static_cast<void>(ready);
  breaks.resize(text.letters.size());
  if (breaks.empty()) return;
  // The two letters of a flag, and the one that stands for an end, would end the program there. Like any
  // others they stay together, and so do Korean words, which could be parted anywhere but read worse for it.
  const auto staysTogether = [](char32_t letter) {
    return (letter >= 0x1f1e6 && letter <= 0x1f1ff) || letter == 0xffff ||
           (letter >= 0xac00 && letter <= 0xd7a3);
  };
  static std::u32string& letters = *new std::u32string;  // kept for its memory
  letters = text.letters;
  std::ranges::replace_if(letters, staysTogether, U'A');
  std::ranges::replace_if(letters, IsSmallKana, U'々');  // which begins no line either
  set_linebreaks_utf32(reinterpret_cast<const utf32_t*>(letters.data()), letters.size(), nullptr,
                       breaks.data());
  for (size_t i = 0; i + 1 < letters.size(); ++i) {
    if (letters[i] < '0' || letters[i] > '9') continue;
    const size_t next = letters[i + 1] == ' ' && i + 2 < letters.size() ? i + 2 : i + 1;
    if (KeepsNumber(letters[next])) breaks[next - 1] = LINEBREAK_NOBREAK;
  }
  const bool isJapanese = std::ranges::any_of(text.letters, IsHiragana);
  for (size_t i = 0; isJapanese && i + 1 < letters.size(); ++i) {
    if (breaks[i] == LINEBREAK_ALLOWBREAK && KeepsJapaneseWord(text.letters[i], text.letters[i + 1]))
      breaks[i] = breakInWord;
  }
  // The end of the text counts as a line break there, but ends no line here.
  if (text.letters.back() != '\n') breaks.back() = LINEBREAK_NOBREAK;
}

void ShapedText::ShapeRun(const FontFace* face, size_t first, size_t end) {
  if (!face) {
    for (size_t i = first; i < end; ++i) {
      const bool startsLetter = i == first || !FontFace::JoinsLetterBefore(text.letters[i]);
      if (startsLetter) ++letterCount;
      Add({.advance = startsLetter ? GuessedAdvance(text.letters[i]) : 0, .startsLetter = startsLetter}, i,
          i + 1);
    }
    return;
  }
  const std::span<const FontFace::Glyph> shaped = face->Shape(text.letters, first, end - first);
  for (size_t i = 0; i < shaped.size(); ++i) {
    const FontFace::Glyph& glyph = shaped[i];
    const bool startsLetter = i == 0 || shaped[i - 1].letter != glyph.letter;
    const size_t next = i + 1 < shaped.size() ? shaped[i + 1].letter : end;
    if (startsLetter) ++letterCount;
    Add({.face = glyph.form ? face : nullptr,
         .form = glyph.form,
         .advance = glyph.advance,
         .offset = glyph.offset,
         .startsLetter = startsLetter},
        glyph.letter, next);
  }
}

void ShapedText::Add(Glyph glyph, size_t first, size_t end) {
  size_t style = glyphs.empty() ? 0 : glyphs.back().style;
  while (style + 1 < text.styles.size() && text.styles[style + 1].first <= first) ++style;
  const float size = text.styles[style].size;
  glyph.scale = size > 0 ? size / baseSize : 1;
  glyph.advance *= glyph.scale;
  glyph.offset *= glyph.scale;
  glyph.style = static_cast<uint16_t>(style);
  glyph.letter = letterCount - 1;
  glyph.isBlank = IsBlank(text.letters[first]);
  glyph.endsPhrase =
      EndsPhrase(text.letters[first]) ||
      (ClosesPhrase(text.letters[first]) && !glyphs.empty() && glyphs.back().endsPhrase) ||
      (first + 1 < text.letters.size() && EndsJapaneseWord(text.letters[first], text.letters[first + 1])) ||
      // Thai has no commas: there, a blank is the pause.
      (first > 0 && first + 1 < text.letters.size() && IsBlank(text.letters[first]) &&
       IsThai(text.letters[first - 1]) && IsThai(text.letters[first + 1]));
  // Where the letter has more forms to come, `end` is its own beginning.
  glyph.breakAfter = end > first ? ToBreak(breaks[end - 1]) : Break::Never;
  glyphs.push_back(glyph);
}

}  // namespace Engine
