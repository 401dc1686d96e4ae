/*
 * Gathers all that can be seen from the scenes and draws it as one picture. The list of entries is
 * kept between pictures, and Refresh renews only the parts of the tree that changed. For each
 * camera DrawWorld sorts what is in view and lets it add quads to one common list; DrawScreen then
 * adds the blocks of the screen on top. That list passes through `seenQuads` and `groupedQuads` to
 * the device. All of it shares one state, and Draw brings entries, cameras and light up to date
 * before any content is drawn.
 */
#include "engine/render/DrawList.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <glm/common.hpp>
#include <iterator>
#include <optional>

#include "engine/base/Guard.h"
#include "engine/render/Camera.h"
#include "engine/render/Device.h"
#include "engine/render/DrawBlock.h"
#include "engine/render/Graphic.h"
#include "engine/render/GroupedQuads.h"
#include "engine/render/Light.h"
#include "engine/render/Painter.h"
#include "engine/render/SeenQuads.h"
#include "engine/scene/ByClass.h"
#include "engine/scene/Scene.h"

namespace Engine {
namespace {

enum class Kind : uint8_t { Other, Graphic, Block, Light };

// The first class that fits decides. The static casts in Entry, AddOwn and SumOfLights rely on
// this answer.
Kind KindOf(const Component& component) {
  if (dynamic_cast<const Graphic*>(&component)) return Kind::Graphic;
  if (dynamic_cast<const DrawBlock*>(&component)) return Kind::Block;
  if (dynamic_cast<const Light*>(&component)) return Kind::Light;
  return Kind::Other;
}

// What is seen, and what shines.
struct Entry {
  Component* part;
  Kind kind;

  bool IsBlock() const { return kind == Kind::Block; }
  bool IsOnScreen() const { return IsBlock() && AsBlock().IsOnScreen(); }
  Graphic& AsGraphic() const { return static_cast<Graphic&>(*part); }
  DrawBlock& AsBlock() const { return static_cast<DrawBlock&>(*part); }
  int32_t Order() const { return IsBlock() ? AsBlock().order : AsGraphic().order; }
  Rectangle Extent() const { return IsBlock() ? AsBlock().Extent() : AsGraphic().Extent(); }
};

struct Item {
  int32_t order;
  // In the world the depth with its sign turned, so -10 comes before -3 and what is far is drawn
  // first. On the screen 1 for particles and 0 for the rest.
  float nearness;
  uint32_t entry;
  bool leans = false;

  bool operator<(const Item& other) const {
    // The entry's number comes last, so equal items keep tree order although std::sort doesn't
    // promise that.
    return std::tie(order, nearness, entry) < std::tie(other.order, other.nearness, other.entry);
  }
};

struct State {
  uint64_t shape = 0;                         // of the tree from which the entries were made
  std::vector<Entry> entries, formerEntries;  // in tree order
  std::vector<Camera*> cameras;
  ByClass<Kind> kinds{KindOf};

  std::vector<Item> items;
  QuadList quads;  // of everything in the picture
  SeenQuads seenQuads;
  GroupedQuads groupedQuads;
  int drawCalls = 0;
  std::optional<Painter> painter;
  Vector2 painterSize{0, 0};
  std::vector<std::string> screenshots;
  Light::Sum light;
  bool isDrawing = false;
};

State& The() {
  static State& state = *new State;
  return state;
}

// Blocks are looked through first, so that a canvas takes over the graphics beside it wherever it
// stands among the components. The flag goes back to Collect, which hands it on to the children.
void AddOwn(const Object& object, bool& isOnCanvas) {
  std::vector<Entry>& entries = The().entries;
  for (const auto& component : object.Components()) {
    if (The().kinds.Of(*component) != Kind::Block) continue;
    const auto& block = static_cast<const DrawBlock&>(*component);
    // Comes before the test for activity: a canvas that is switched off still keeps its graphics
    // from being drawn by themselves.
    isOnCanvas |= !block.IsParticles();
    if (block.IsActive()) entries.push_back({component.get(), Kind::Block});
  }
  for (const auto& component : object.Components()) {
    const Kind kind = The().kinds.Of(*component);
    const bool isSeen = kind == Kind::Light || (kind == Kind::Graphic && !isOnCanvas);
    if (isSeen && component->IsActive()) entries.push_back({component.get(), kind});
  }
}

// Where the entries of an object began, as long as they can still be found.
using Former = std::optional<uint32_t>;

// Takes over the entries of all that hasn't changed.
void Collect(const Object& object, bool isOnCanvas, uint32_t parentFrom, Former parentFormer) {
  State& state = The();
  const auto from = static_cast<uint32_t>(state.entries.size());
  const Object::Listed listed = object.listed;
  // `listed.from` counts from the parent's first entry. With a parent that began at 40 and a
  // `from` of 5, the object's entries began at 45 in the former list. If that place is unknown,
  // the children can't find theirs either and are collected anew.
  const Former former =
      parentFormer && object.OwnShape() <= state.shape ? Former(*parentFormer + listed.from) : std::nullopt;
  // Copies the whole branch without a visit to its children. Their own `listed` stays right, as it
  // is relative to this object.
  if (former && object.Shape() <= state.shape) {
    const auto first = state.formerEntries.begin() + *former;
    state.entries.insert(state.entries.end(), first, first + listed.count);
  } else if (object.IsActive()) {
    AddOwn(object, isOnCanvas);
    for (const auto& child : object.ChildList()) Collect(*child, isOnCanvas, from, former);
  }
  // Written for inactive objects, too, with a count of 0, so that they can be skipped the same way
  // next time.
  object.listed = {from - parentFrom, static_cast<uint32_t>(state.entries.size()) - from};
}

void Refresh() {
  State& state = The();
  const uint64_t shape = Object::ShapeVersion();
  if (state.shape == shape) return;
  // The swap keeps the memory of both lists in use.
  state.entries.swap(state.formerEntries);
  state.entries.clear();
  for (const auto& scene : Scene::All()) Collect(scene->Top(), false, 0, 0);
  // Set only after the collecting, which compares each object with the version of the former list.
  state.shape = shape;
}

Light::Sum SumOfLights() {
  Light::Sum sum;
  for (const Entry& entry : The().entries) {
    if (entry.kind != Kind::Light) continue;
    const Light& light = static_cast<const Light&>(*entry.part);
    // Lights multiply: two white ones with an intensity of 0.5 leave a quarter of what the sum
    // starts with.
    sum.color.r *= light.color.r * light.intensity;
    sum.color.g *= light.color.g * light.intensity;
    sum.color.b *= light.color.b * light.intensity;
    sum.shadowStrength *= light.shadowStrength;
  }
  return sum;
}

// Tests the upright box around the turned extent. An extent of 100 x 20 turned by 90 degrees
// reaches 10 to each side and 50 up and down. So a tilted one near a corner may pass without being
// visible, but none that is visible fails.
bool IsInPicture(const Affine& toPixels, const Rectangle& extent, Vector2 target) {
  const Vector2 middle = toPixels.Point(extent.Middle()), half = extent.Size() * 0.5f;
  const Vector2 reach(std::abs(toPixels.x.x) * half.x + std::abs(toPixels.y.x) * half.y,
                      std::abs(toPixels.x.y) * half.x + std::abs(toPixels.y.y) * half.y);
  return middle.x + reach.x > 0 && middle.y + reach.y > 0 && middle.x - reach.x < target.x &&
         middle.y - reach.y < target.y;
}

void DrawEntry(const Entry& entry, const Affine& view, Painter& painter) {
  painter.Start(view);
  Guarded(
      [&] {
        // A block gets the plain view as its space and applies the places of its objects itself; a
        // graphic gets its object's place included.
        if (entry.IsBlock()) return entry.AsBlock().DrawContent(painter);
        painter.SetSpace(view * entry.part->Owner().World());
        entry.AsGraphic().Draw(painter);
      },
      [&] { return "drawing of " + entry.part->Describe(); });
}

// With perspective, what faces the camera looks as without, only larger or smaller.
bool LeansAway(const Entry& entry, const Affine& place) {
  // The sum tells how much the depth changes over one unit along the object's own x and y axes.
  constexpr float slight = 0.001f;
  return !entry.IsBlock() && std::abs(place.x.z) + std::abs(place.y.z) > slight;
}

// The rest is drawn flat on a sheet first, as large as itself. Then each corner goes where it is seen.
void DrawLeaning(Graphic& graphic, const Camera& camera, QuadList& quads) {
  // Kept for its memory and emptied by each call, so a graphic's Draw must not lead back into this
  // function.
  static QuadList& sheet = *new QuadList;
  sheet.Clear();
  const Rectangle extent = graphic.Extent();
  Painter painter(sheet, extent.Size());
  // Moves the lower left corner of the extent to 0, 0 on the sheet. The same offset is added again
  // below, before the corner goes to the world.
  painter.Start({.origin = Vector3(-extent.low, 0)});
  Guarded([&] { graphic.Draw(painter); }, [&] { return "drawing of " + graphic.Describe(); });
  for (uint32_t quad = 0; quad < sheet.Textures().size(); ++quad) {
    QuadList::Vertex corners[4];
    std::copy_n(&sheet.Vertices()[quad * size_t{4}], 4, corners);
    for (QuadList::Vertex& corner : corners) {
      const Vector3 place = graphic.Owner().ToWorld(Vector3(corner.position + extent.low, 0));
      const Vector3 pixel = camera.ToPixel(place);
      corner.position = Vector2(pixel);
      corner.depth = pixel.z;
    }
    const auto isSeen = [](const QuadList::Vertex& corner) { return corner.depth > Camera::nearest; };
    // Quads aren't cut: one with a single corner too near is left out whole. ToPixel limits the
    // depth by which it divides, so such a corner would land in the wrong place.
    if (std::ranges::all_of(corners, isSeen)) quads.Add(sheet.Textures()[quad], corners);
  }
}

void DrawWorld(const Camera& camera, Painter& painter) {
  State& state = The();
  const Affine flatView = camera.View();
  const auto viewOf = [&](const Entry& entry) {
    // With perspective the scale depends on the distance, so each entry needs a view of its own.
    // Otherwise one serves all.
    return camera.hasPerspective ? camera.View(entry.part->Owner().WorldPosition()) : flatView;
  };
  state.items.clear();
  for (uint32_t i = 0; i < state.entries.size(); ++i) {
    const Entry& entry = state.entries[i];
    if (entry.kind == Kind::Light || entry.IsOnScreen()) continue;
    const Object& object = entry.part->Owner();
    if (!camera.Shows(object.Layer()) || (entry.IsBlock() && !entry.AsBlock().IsSeenBy(camera))) continue;
    const Affine place = viewOf(entry) * object.World();
    const bool leans = camera.hasPerspective && LeansAway(entry, place);
    const bool isBefore = !camera.hasPerspective || place.origin.z > Camera::nearest;
    // What leans skips the test, because one flat transform doesn't tell where its corners fall.
    // DrawLeaning looks at their depths instead.
    if (leans || (isBefore && IsInPicture(place, entry.Extent(), state.painterSize))) {
      state.items.push_back({entry.Order(), -place.origin.z, i, leans});
    }
  }
  std::sort(state.items.begin(), state.items.end());
  for (const Item& item : state.items) {
    const Entry& entry = state.entries[item.entry];
    if (item.leans) {
      DrawLeaning(entry.AsGraphic(), camera, state.quads);
    } else {
      DrawEntry(entry, viewOf(entry), painter);
    }
  }
}

void DrawScreen(Painter& painter) {
  State& state = The();
  state.items.clear();
  for (uint32_t i = 0; i < state.entries.size(); ++i) {
    if (!state.entries[i].IsOnScreen()) continue;
    const DrawBlock& block = state.entries[i].AsBlock();
    state.items.push_back({block.order, block.IsParticles() ? 1.0f : 0.0f, i});
  }
  std::sort(state.items.begin(), state.items.end());
  // The empty view changes nothing, as the world's coordinates are pixels here already.
  for (const Item& item : state.items) DrawEntry(state.entries[item.entry], {}, painter);
}

}  // namespace

const Light::Sum& Light::Present() { return The().light; }

Color Light::Shine(Color color) {
  const Color& light = Present().color;
  return {color.r * light.r, color.g * light.g, color.b * light.b, color.a};
}

void DrawList::Draw() {
  State& state = The();
  Refresh();
  // Has to come before `isDrawing` is set, since from then on the list is returned as it stands.
  Cameras();
  state.light = SumOfLights();
  state.quads.Clear();
  if (!state.painter || state.painterSize != Device::Size()) {
    state.painterSize = Device::Size();
    // The painter writes into `quads` and is made for one size of the target, so it is replaced
    // when that changes.
    state.painter.emplace(state.quads, state.painterSize);
  }
  state.isDrawing = true;
  for (const Camera* camera : state.cameras) DrawWorld(*camera, *state.painter);
  DrawScreen(*state.painter);
  state.isDrawing = false;
  // Each step may hand back a list of its own, so the calls are counted on the last one, which is
  // what the device gets.
  const QuadList& seen = state.seenQuads.Of(state.quads, state.painterSize);
  const QuadList& drawn = state.groupedQuads.Of(seen, state.painterSize);
  state.drawCalls = static_cast<int>(drawn.Batches().size());
  Device::Draw(drawn, state.cameras.empty() ? Color{0, 0, 0, 1} : state.cameras.front()->background);
  // The requests are taken out before they are served, so each gives one file, and only after the
  // picture is drawn.
  for (const std::string& file : std::exchange(state.screenshots, {})) Device::SavePicture(file);
}

// Asked for far more often than anything is drawn.
const std::vector<Camera*>& DrawList::Cameras() {
  State& state = The();
  // Whatever drawing changes in the tree shows in the next picture: what goes now lives until the end of the
  // frame.
  if (state.isDrawing) return state.cameras;
  // The list is filled again by each call outside of drawing, so a reference from an earlier call
  // shows the new content, and places in it may have moved.
  state.cameras.clear();
  std::ranges::copy_if(Camera::Active(), std::back_inserter(state.cameras),
                       std::not_fn(&Camera::isInterface));
  // Orders may change at any time, but seldom do, and sorting takes memory.
  if (!std::ranges::is_sorted(state.cameras, {}, &Camera::order)) {
    // Stable, so that cameras of equal order stay in the order in which they became active.
    std::ranges::stable_sort(state.cameras, {}, &Camera::order);
  }
  return state.cameras;
}

int DrawList::DrawCalls() { return The().drawCalls; }

// Only notes the name; the file is written at the end of the next Draw.
void DrawList::Screenshot(std::string file) { The().screenshots.push_back(std::move(file)); }

}  // namespace Engine
