/*
 * Opens font files, turns text into placed glyphs with HarfBuzz and draws single glyphs with
 * FreeType. Open keeps each face for the rest of the run, and both libraries read the same bytes
 * in memory. Shape answers in parts of the font size, so its result fits every size; the glyph
 * numbers in it are what Draw takes as form. All faces share one buffer, one list of glyphs and
 * one stroker, so two threads must not shape or draw at the same time.
 */
#include "engine/text/FontFace.h"

#include <ft2build.h>
#include <hb-ot.h>
#include <hb.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

#include <algorithm>
#include <cmath>
#include <map>

#include "engine/assets/Package.h"
#include "engine/base/Log.h"

namespace Engine {
namespace {

constexpr const char* systemFonts = "/usr/share/fonts/";

// Tools that all faces share, for the whole run.
struct Tools {
  FT_Library freeType = nullptr;
  FT_Stroker stroker = nullptr;
  hb_buffer_t* buffer = hb_buffer_create();
  std::vector<FontFace::Glyph> glyphs;

  Tools() {
    if (FT_Init_FreeType(&freeType) != 0) return;
    FT_Stroker_New(freeType, &stroker);
  }
};

Tools& The() {
  static Tools& tools = *new Tools;
  return tools;
}

// FreeType counts in 64ths of a pixel: 1.5 becomes 96.
FT_F26Dot6 ToFixed(float pixels) { return static_cast<FT_F26Dot6>(std::lround(pixels * 64)); }

// An empty blob when there is no such file.
hb_blob_t* ReadFile(const std::string& file) {
  if (Package::Exists(file)) {
    if (auto packed = Package::Read(file)) {
      // The blob doesn't copy the bytes, so they move to a string on the heap that lives until
      // HarfBuzz calls the function below.
      auto* const bytes = new std::string(std::move(packed->bytes));
      return hb_blob_create(bytes->data(), static_cast<unsigned>(bytes->size()), HB_MEMORY_MODE_READONLY,
                            bytes, [](void* owned) { delete static_cast<std::string*>(owned); });
    }
  }
  return hb_blob_create_from_file((systemFonts + file).c_str());
}

}  // namespace

struct FontFace::Libraries {
  hb_blob_t* blob = nullptr;
  hb_font_t* shaper = nullptr;
  FT_Face drawer = nullptr;

  ~Libraries() {
    // FreeType reads from the blob's memory for as long as its face exists, so the blob has to go
    // last.
    if (drawer) FT_Done_Face(drawer);
    hb_font_destroy(shaper);
    hb_blob_destroy(blob);
  }
};

std::unique_ptr<FontFace::Libraries> FontFace::OpenFile(const std::string& file, int number) {
  auto opened = std::make_unique<Libraries>();
  opened->blob = ReadFile(file);
  unsigned size = 0;
  const char* const bytes = hb_blob_get_data(opened->blob, &size);
  if (FT_New_Memory_Face(The().freeType, reinterpret_cast<const FT_Byte*>(bytes), size, number,
                         &opened->drawer) != 0) {
    // The destructor of Libraries releases the blob on this way out.
    return nullptr;
  }
  hb_face_t* const face = hb_face_create(opened->blob, static_cast<unsigned>(number));
  opened->shaper = hb_font_create(face);
  // Gives up only this function's hold; the font keeps its own on the face, and the face on the
  // blob.
  hb_face_destroy(face);
  return opened;
}

const FontFace* FontFace::Open(const std::string& file, int number) {
  static auto& opened = *new std::map<std::pair<std::string, int>, std::unique_ptr<FontFace>>;
  // The entry is made before the file is opened and stays null after a failure, so a missing font
  // is looked for and logged once. Entries are never removed, which is why Font may hold bare
  // pointers to faces.
  const auto [entry, isNew] = opened.try_emplace({file, number});
  if (isNew) {
    if (auto libraries = OpenFile(file, number)) {
      entry->second.reset(new FontFace(std::move(libraries)));
    } else {
      Log::Error("no font {0}, face {1}", file, number);
    }
  }
  return entry->second.get();
}

FontFace::FontFace(std::unique_ptr<Libraries> opened) : libraries(std::move(opened)) {
  hb_position_t height = 0;
  hb_font_t* const shaper = libraries->shaper;
  hb_ot_metrics_get_position_with_fallback(shaper, HB_OT_METRICS_TAG_CAP_HEIGHT, &height);
  // A new HarfBuzz font measures in the units of its file, so dividing by the units per em gives a
  // part of the font size: 733 of 1000 becomes 0.733.
  capitalHeight = static_cast<float>(height) / static_cast<float>(hb_face_get_upem(hb_font_get_face(shaper)));
}

FontFace::~FontFace() = default;

bool FontFace::Has(char32_t letter) const {
  hb_codepoint_t form = 0;
  return hb_font_get_nominal_glyph(libraries->shaper, letter, &form);
}

bool FontFace::JoinsLetterBefore(char32_t letter) {
  constexpr char32_t joiner = 0x200d;
  // Unicode has no combining marks below 0x300, so common Latin text is spared the look-up. The
  // joiner is compared by itself below because its category is format, not mark.
  if (letter < 0x300) return false;
  const hb_unicode_general_category_t category =
      hb_unicode_general_category(hb_unicode_funcs_get_default(), letter);
  return letter == joiner || category == HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK ||
         category == HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK ||
         category == HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK;
}

// The span points into the shared list and holds only until the next Shape of any face; copy what
// has to last.
std::span<const FontFace::Glyph> FontFace::Shape(std::u32string_view text, size_t first, size_t count) const {
  // Joined forms would make one letter of two, and a text that types itself out would jump.
  static constexpr hb_feature_t features[] = {
      {HB_TAG('l', 'i', 'g', 'a'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END},
      {HB_TAG('c', 'l', 'i', 'g'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END}};
  hb_buffer_t* const buffer = The().buffer;
  hb_buffer_clear_contents(buffer);
  // HarfBuzz gets the whole text, so that letters around the part can influence its forms.
  // Clusters therefore count from the start of the text: shaping one letter from first = 3 gives
  // cluster 3, not 0.
  hb_buffer_add_utf32(buffer, reinterpret_cast<const uint32_t*>(text.data()), static_cast<int>(text.size()),
                      static_cast<unsigned>(first), static_cast<int>(count));
  hb_buffer_guess_segment_properties(buffer);
  // Replaces the guessed direction, so glyphs come from left to right in any script.
  hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
  hb_shape(libraries->shaper, buffer, features, std::size(features));

  unsigned glyphCount = 0;
  const hb_glyph_info_t* const infos = hb_buffer_get_glyph_infos(buffer, &glyphCount);
  const hb_glyph_position_t* const places = hb_buffer_get_glyph_positions(buffer, &glyphCount);
  const float unit = 1.0f / static_cast<float>(hb_face_get_upem(hb_font_get_face(libraries->shaper)));
  std::vector<Glyph>& glyphs = The().glyphs;
  glyphs.clear();
  for (unsigned i = 0; i < glyphCount; ++i) {
    const hb_glyph_position_t& place = places[i];
    glyphs.push_back({infos[i].codepoint, infos[i].cluster, static_cast<float>(place.x_advance) * unit,
                      Vector2(place.x_offset, place.y_offset) * unit});
  }
  return glyphs;
}

static void Copy(const FT_BitmapGlyphRec& picture, FontFace::Drawing& drawing) {
  const FT_Bitmap& pixels = picture.bitmap;
  drawing.width = static_cast<int>(pixels.width);
  drawing.height = static_cast<int>(pixels.rows);
  drawing.left = picture.left;
  drawing.top = picture.top;
  // Goes row by row because a row in memory may be longer than the picture is wide. The rows are
  // appended, so the coverage must be empty before.
  for (int y = 0; y < drawing.height; ++y) {
    const uint8_t* const row = pixels.buffer + y * pixels.pitch;
    drawing.coverage.insert(drawing.coverage.end(), row, row + drawing.width);
  }
}

void FontFace::Draw(uint32_t form, float size, float shift, Stroke stroke, float strokeWidth,
                    Drawing& drawing) const {
  // Emptied first, so each early return leaves a drawing without pixels, as does a glyph without a
  // shape, such as a space.
  drawing.width = drawing.height = 0;
  drawing.coverage.clear();
  FT_Face const face = libraries->drawer;
  // At 72 dots per inch a point is a pixel, so size counts in pixels.
  FT_Set_Char_Size(face, 0, ToFixed(size), 72, 72);
  if (FT_Load_Glyph(face, form, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0) return;
  if (face->glyph->format != FT_GLYPH_FORMAT_OUTLINE) return;

  // Growing the form is four times as fast as a true stroke, and nobody can tell so thin ones apart.
  FT_Outline& outline = face->glyph->outline;
  const FT_Pos width = ToFixed(strokeWidth);
  if (stroke == Stroke::Bold && width > 0) {
    FT_Outline_Embolden(&outline, width);
    // Emboldening grows the form to the right and upwards. Moving it back by half keeps it
    // centred: a width of 2 pixels is 128 units, so it moves by 64.
    FT_Outline_Translate(&outline, -width / 2, -width / 2);
  }
  FT_Outline_Translate(&outline, ToFixed(shift), 0);
  FT_Glyph glyph = nullptr;
  if (FT_Get_Glyph(face->glyph, &glyph) != 0) return;
  if (stroke == Stroke::Outline) {
    // The stroker takes a radius, so half the width lies on either side of the edge. The result is
    // the stroke alone, without the filled letter.
    FT_Stroker_Set(The().stroker, width / 2, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    FT_Glyph_Stroke(&glyph, The().stroker, true);
  }
  if (FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true) == 0)
    Copy(*reinterpret_cast<FT_BitmapGlyph>(glyph), drawing);
  // With true as their last argument, the calls above free the glyph that they replace and leave
  // it alone when they fail. So exactly one is left to free here.
  FT_Done_Glyph(glyph);
}

}  // namespace Engine
