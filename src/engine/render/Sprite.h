#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/base/AttributeValue.h"
#include "engine/base/FunctionRef.h"
#include "engine/render/Look.h"
#include "engine/scene/Box.h"

namespace Engine {

class Painter;
class StoredPicture;
struct Region;

// A picture out of an atlas, or a whole one. Copies are cheap, show the same and keep it loaded. Lengths are
// logical pixels, of which 100 make a unit of the world.
class Sprite {
 public:
  struct Data {
    std::string name;
    Vector2 size{0, 0};          // native
    Vector2 pivot{0.5f, 0.5f};   // 0 to 1, y up
    Vector4 border{0, 0, 0, 0};  // left, top, right, bottom: parts that keep their size when it is stretched
    const StoredPicture* picture = nullptr;
    Vector2 low{0, 0}, high{1, 1};            // the part of the picture that it shows, y down
    Vector2 solidLow{0, 0}, solidHigh{0, 0};  // and the one through which nothing shows
  };

  Sprite() = default;
  explicit Sprite(std::shared_ptr<const Data> data) : data(std::move(data)) {}
  // "atlas/sprite". The atlas may come later: it is asked for when the sprite is first needed, and the sprite
  // shows as soon as it is there.
  explicit Sprite(std::string_view name);

  // Whether it is any sprite at all, loaded or not.
  explicit operator bool() const { return data || wanted; }
  bool IsLoaded() const { return Find() != nullptr; }

  // Without the atlas.
  std::string_view Name() const;

  // The following are those of an empty picture until it is loaded.
  Vector2 Size() const { return Get().size; }
  Vector2 Pivot() const { return Get().pivot; }
  Vector4 Border() const { return Get().border; }

  // Where its pixels lie now; false while they are on their way.
  bool FindRegion(Region& region) const;

  // Fills the rectangle, as nine patches when it has borders. An outline's width counts in units of the
  // present space.
  void Draw(Painter& painter, const Rectangle& place, const Color& color, const Look& look = {},
            float unit = 1, bool isMirrored = false) const;

  // Calls `draw(shift, look)` for each copy that together make the outline of a look; none when it has no
  // outline. `unit`: length of a logical pixel in the present space.
  static void ForEachOutline(const Look& look, float unit,
                             FunctionRef<void(Vector2 shift, const Look& outline)> draw);

  bool operator==(const Sprite& other) const;

 private:
  friend struct AttributeValue<Sprite>;
  friend class Atlas;
  const Data* Find() const;
  const Data& Get() const;

  mutable std::shared_ptr<const Data> data;
  std::shared_ptr<const std::string> wanted;  // its full name, when it was given by name
  mutable int triedAfter = -1;                // so many atlases had come when it was looked for
};

template <>
struct AttributeValue<Sprite> {
  static bool Read(std::string_view text, Sprite& value, const AttributeContext*) {
    value = Sprite(text);
    return true;
  }
  static std::string Write(const Sprite& value);
};

}  // namespace Engine
