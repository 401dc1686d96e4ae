/*
 * Measures, changes and rasterises pieces of SVG with librsvg and cairo. Recoloured and Placed
 * work on the text and the box alone, while Fitted and Rasterise wrap the shapes in a document and
 * open it. Fitted first asks the library for the extent and then has Trimmed render that part and
 * look for visible pixels, so it costs a rasterisation.
 */
#include "builder/pictures/Drawing.h"

#include <librsvg/rsvg.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <memory>

#include "builder/Build.h"
#include "engine/base/TextFormat.h"

namespace Builder {

namespace {

using Handle = std::unique_ptr<RsvgHandle, decltype(&g_object_unref)>;

// Takes over the error. The message is copied first because freeing the error frees its text too.
void Check(GError* error) {
  if (!error) return;
  const std::string message = error->message;
  g_error_free(error);
  throw BuildError(message);
}

Handle Open(const std::string& svg) {
  GError* error = nullptr;
  Handle handle(rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(svg.data()), svg.size(), &error),
                g_object_unref);
  Check(error);
  return handle;
}

// `attributes` must be empty or begin with a blank, as it follows the namespaces directly. Fitted
// finds the group by its id "all".
std::string Document(const std::string& attributes, const std::string& shapes) {
  return "<svg xmlns=\"http://www.w3.org/2000/svg\" xmlns:xlink=\"http://www.w3.org/1999/xlink\"" +
         attributes + "><g id=\"all\">" + shapes + "</g></svg>";
}

// The library counts the origin in when a straight line is drawn anywhere, so look where something shows.
Drawing Trimmed(const Drawing& drawing) {
  constexpr int size = 256;
  const Image image = drawing.Rasterise(size, size);
  int left = size, top = size, right = 0, bottom = 0;
  for (int y = 0; y < size; ++y) {
    for (int x = 0; x < size; ++x) {
      if (image.At(x, y)[3] == 0) continue;
      left = std::min(left, x);
      top = std::min(top, y);
      right = std::max(right, x + 1);
      bottom = std::max(bottom, y + 1);
    }
  }
  const Box& box = drawing.box;
  const double stepX = box.width / size, stepY = box.height / size;
  // Keeps one cell of margin on each side, but stays within the box. With a box 512 wide a cell is
  // 2: ink in columns 10 to 19 gives left 10 and right 20, so x moves by 18 and the width is 42 -
  // 18 = 24.
  const double x = std::max(0, left - 1) * stepX, y = std::max(0, top - 1) * stepY;
  return {
      drawing.shapes,
      {box.x + x, box.y + y, std::min(size, right + 1) * stepX - x, std::min(size, bottom + 1) * stepY - y}};
}

}  // namespace

Drawing Drawing::Recoloured(const std::function<std::string(const std::string&)>& change) const {
  constexpr size_t length = 7;
  Drawing result{{}, box};
  size_t done = 0;
  for (size_t at = shapes.find('#'); at != std::string::npos; at = shapes.find('#', at + 1)) {
    const std::string colour = shapes.substr(at, length);
    // Anything but six hex digits after the '#', such as a reference or a short "#fff", is passed
    // over. `done` stays put, so the text is copied with the next stretch.
    if (colour.size() < length || !std::all_of(colour.begin() + 1, colour.end(), isxdigit)) continue;
    result.shapes += shapes.substr(done, at - done) + change(colour);
    done = at + length;
  }
  result.shapes += shapes.substr(done);
  return result;
}

Drawing Drawing::Fitted() const {
  const Handle handle = Open(Document("", shapes));
  // The document has no viewBox, so this viewport doesn't scale the shapes and the result is in
  // their own units.
  constexpr RsvgRectangle unscaled{0, 0, 1000, 1000};
  RsvgRectangle ink{};
  GError* error = nullptr;
  rsvg_handle_get_geometry_for_layer(handle.get(), "#all", &unscaled, &ink, nullptr, &error);
  Check(error);
  return Trimmed({shapes, {ink.x, ink.y, ink.width, ink.height}});
}

Drawing Drawing::Placed(double scaleX, double scaleY, double moveX, double moveY) const {
  const std::string place =
      Engine::Format("<g transform=\"translate({0} {1}) scale({2} {3})\">", moveX, moveY, scaleX, scaleY);
  // A negative factor swaps the sides, so the smaller one is the new left. For x 10, width 20,
  // factor -1 and move 5 the sides are at -10 and -30, which gives x -25 and width 20.
  const double x = std::min(box.x * scaleX, (box.x + box.width) * scaleX);
  const double y = std::min(box.y * scaleY, (box.y + box.height) * scaleY);
  return {place + shapes + "</g>",
          {x + moveX, y + moveY, box.width * std::abs(scaleX), box.height * std::abs(scaleY)}};
}

Image Drawing::Rasterise(int width, int height) const {
  // Without the aspect ratio the box fills the whole image, so sizes out of proportion distort the
  // picture.
  const std::string frame = Engine::Format(" viewBox=\"{0} {1} {2} {3}\" preserveAspectRatio=\"none\"", box.x,
                                           box.y, box.width, box.height);
  const Handle handle = Open(Document(frame, shapes));
  cairo_surface_t* surface = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height);
  cairo_t* context = cairo_create(surface);
  const RsvgRectangle viewport{0, 0, double(width), double(height)};
  GError* error = nullptr;
  rsvg_handle_render_document(handle.get(), context, &viewport, &error);
  cairo_destroy(context);
  cairo_surface_flush(surface);

  Image image(width, height);
  for (int y = 0; y < height && !error; ++y) {
    const uint8_t* row =
        cairo_image_surface_get_data(surface) + size_t(y) * cairo_image_surface_get_stride(surface);
    for (int x = 0; x < width; ++x) {
      uint32_t pixel;
      // Cairo keeps a pixel as one 32-bit word in the machine's byte order, alpha on top, so it is
      // taken apart by shifts. The colours stay multiplied by alpha.
      std::memcpy(&pixel, row + size_t(x) * 4, 4);
      uint8_t* to = image.At(x, y);
      to[0] = pixel >> 16;
      to[1] = pixel >> 8;
      to[2] = pixel;
      to[3] = pixel >> 24;
    }
  }
  // The surface goes before Check, which may throw. After an error the loop above doesn't run.
  cairo_surface_destroy(surface);
  Check(error);
  return image;
}

}  // namespace Builder
