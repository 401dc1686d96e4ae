#include "builder/pictures/Drawing.h"

#include <librsvg/rsvg.h>

#include <algorithm>
#include <cstring>
#include <memory>

#include "builder/Build.h"
#include "engine/base/TextFormat.h"

namespace Builder {

namespace {

using Handle = std::unique_ptr<RsvgHandle, decltype(&g_object_unref)>;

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

std::string Document(const std::string& attributes, const std::string& shapes) {
  return "<svg xmlns=\"http://www.w3.org/2000/svg\" xmlns:xlink=\"http://www.w3.org/1999/xlink\"" +
         attributes + "><g id=\"all\">" + shapes + "</g></svg>";
}

}  // namespace

Drawing Drawing::Recoloured(const std::function<std::string(const std::string&)>& change) const {
  constexpr size_t length = 7;
  Drawing result{{}, box};
  size_t done = 0;
  for (size_t at = shapes.find('#'); at != std::string::npos; at = shapes.find('#', at + 1)) {
    const std::string colour = shapes.substr(at, length);
    if (colour.size() < length || !std::all_of(colour.begin() + 1, colour.end(), isxdigit)) continue;
    result.shapes += shapes.substr(done, at - done) + change(colour);
    done = at + length;
  }
  result.shapes += shapes.substr(done);
  return result;
}

Drawing Drawing::Fitted() const {
  const Handle handle = Open(Document("", shapes));
  constexpr RsvgRectangle unscaled{0, 0, 1000, 1000};
  RsvgRectangle ink{};
  GError* error = nullptr;
  rsvg_handle_get_geometry_for_layer(handle.get(), "#all", &unscaled, &ink, nullptr, &error);
  Check(error);
  return {shapes, {ink.x, ink.y, ink.width, ink.height}};
}

Drawing Drawing::Scaled(double factor) const {
  return {Engine::Format("<g transform=\"scale({0})\">{1}</g>", factor, shapes),
          {box.x * factor, box.y * factor, box.width * factor, box.height * factor}};
}

Image Drawing::Rasterise(int width, int height) const {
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
      std::memcpy(&pixel, row + size_t(x) * 4, 4);
      uint8_t* to = image.At(x, y);
      to[0] = pixel >> 16;
      to[1] = pixel >> 8;
      to[2] = pixel;
      to[3] = pixel >> 24;
    }
  }
  cairo_surface_destroy(surface);
  Check(error);
  return image;
}

}  // namespace Builder
