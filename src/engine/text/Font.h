#pragma once

#include <string>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/assets/ElementFile.h"
#include "engine/base/Record.h"
#include "engine/text/FontFace.h"

namespace Engine {

// How letters look: a face of a font file, other fonts for the letters that it lacks, and the proportions of
// the lines. Its asset is a short text that says where the face lies:
//   <Font file="opentype/noto/NotoSansCJK-Bold.ttc" face="2" fallbacks="UI/Font/thai"/>
class Font {
 public:
  std::string file;                // in the package or below the system's folder of fonts
  int32_t face = 0;                // number within the file
  uint32_t lastLetter = 0x10ffff;  // letters beyond are left to the fallbacks, though the face may have them
  std::vector<std::string> fallbacks;  // paths of other fonts, the first choice first

  // In parts of the font size.
  float lineHeight = 1.35f;
  float weight = 0;          // how much bolder than in the file
  float outlinedWeight = 0;  // the same for letters with an outline

  static constexpr auto Fields() {
    return FieldList(Field{"file", 1, &Font::file}, Field{"face", 2, &Font::face},
                     Field{"lastLetter", 3, &Font::lastLetter}, Field{"fallbacks", 4, &Font::fallbacks},
                     Field{"lineHeight", 5, &Font::lineHeight}, Field{"weight", 6, &Font::weight},
                     Field{"outlinedWeight", 7, &Font::outlinedWeight});
  }

  // Takes the place of all fallbacks. Texts that are shown change with it.
  void SetFallbacks(std::vector<Asset<Font>> fonts);

  // The face that shows a letter; null when neither this font nor its fallbacks have it.
  const FontFace* FaceFor(char32_t letter) const;

  // Height of capital letters, in parts of the font size.
  float CapitalHeight() const;

  // What labels without a font of their own use. Never none: before it is set, texts take room but show
  // nothing.
  static const Asset<Font>& Default();
  static void SetDefault(Asset<Font> font);

  // Grows whenever a font or the default changes, so that texts know when to be made anew.
  static uint32_t Changes();

 private:
  struct Step {
    const FontFace* face;
    uint32_t lastLetter;
  };
  const std::vector<Step>& Steps() const;
  void AddSteps(std::vector<const Font*>& known, std::vector<Step>& found) const;

  mutable std::vector<Asset<Font>> others;  // the fallbacks themselves, from their first use on
  mutable bool hasOthers = false;
  // This face and those of all fallbacks, in the order in which they are asked.
  mutable std::vector<Step> steps;
  mutable uint32_t stepsOf = 0;  // the state of changes that they belong to
};

template <>
struct AssetKind<Font> {
  static bool Accepts(std::string_view ending) { return ending == "font"; }
  static std::shared_ptr<Font> Read(const AssetFile& file) { return ReadElement<Font>(file); }
};

}  // namespace Engine
