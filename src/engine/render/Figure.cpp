/*
 * Draws a skin as parts that hang on the bones of its rig. Begin and Show leave the clip and its
 * time in `shown` and `shownTime`, and DrawParts turns the two into one placement for each bone.
 * `shown` points into the rig of the present skin, so both have to change together, as in SetSkin.
 */
#include "engine/render/Figure.h"

#include <algorithm>

#include "engine/render/Painter.h"

namespace Engine {
namespace {

constexpr float largestPart = 0.8f;  // how far a part may reach beyond its joint, in units

}  // namespace

void Figure::SetSkin(Asset<Skin> value) {
  // Read before Stop, so that nothing it resets can lose the place to go on from.
  const std::string clip = CurrentClip();
  const float time = Time();
  Stop();
  // Points into the old skin's rig, which may go away with the assignment below.
  shown = nullptr;
  skin = std::move(value);
  if (!IsActive()) return;
  if (clip.empty() || !FindClip(clip)) return PlayDefault();
  Play(clip);
  SetTime(time);
}

void Figure::OnEnabled() {
  Join();
  if (CurrentClip().empty()) PlayDefault();
}

void Figure::OnDisabled() { Leave(); }

// A figure without clips stands still, and that is no fault.
void Figure::PlayDefault() {
  if (FindClip({})) Play();
}

const Timeline* Figure::FindClip(const std::string& name) const {
  const Rig* const rig = skin ? skin->GetRig() : nullptr;
  if (!rig) return nullptr;
  const Rig::Clip* const found = rig->FindClip(name.empty() ? defaultClip : name);
  // Without a name the default clip is wanted, and the first of the rig replaces it when it is
  // missing. A given name that isn't found yields null.
  return !found && name.empty() && !rig->Clips().empty() ? &rig->Clips().front() : found;
}

Rectangle Figure::Extent() const {
  const Rig* const rig = skin ? skin->GetRig() : nullptr;
  if (!rig) return {};
  Rectangle extent{(rig->LowestJoint() - largestPart) * skin->Scale(),
                   (rig->HighestJoint() + largestPart) * skin->Scale()};
  // Either way round, so that it need not be computed for each.
  extent.high.x = std::max(-extent.low.x, extent.high.x);
  extent.low.x = -extent.high.x;
  return extent;
}

void Figure::Draw(Painter& painter) {
  if (!skin || !skin->GetRig()) return;
  const Color tint = LitColor();
  // Outlines go first, so that the figure covers their middle. They take its opacity, but neither
  // its colour nor the light.
  Sprite::ForEachOutline(look, 1 / pixelsPerUnit, [&](Vector2 shift, const Look& outline) {
    DrawParts(painter, {1, 1, 1, tint.a}, outline, shift);
  });
  DrawParts(painter, tint, look, {0, 0});
}

void Figure::DrawParts(Painter& painter, const Color& tint, const Look& partLook, Vector2 shift) const {
  const Rig& rig = *skin->GetRig();
  const Rig::Placement* placement = rig.PoseAt(shown, shownTime);
  const float height = skin->Scale(), width = flip ? -height : height;
  const Paint paint = painter.Mix(tint, partLook);
  // The placement moves on in the loop's head, so that it stays with its bone when a part is
  // skipped.
  for (int bone = 0; bone < static_cast<int>(rig.Bones().size()); ++bone, ++placement) {
    const Sprite& part = skin->Part(bone, placement->picture);
    Region region;
    if (!part.FindRegion(region)) continue;
    // The pivot is a fraction of the size: a part 2 units wide with its pivot at 0.25 reaches from
    // -0.5 to 1.5.
    const Vector2 size = part.Size() / pixelsPerUnit, low = -part.Pivot() * size, high = low + size;
    const auto corner = [&](float x, float y) {
      const Vector2 point = placement->Point({x, y});
      return Vector2(point.x * width, point.y * height) + shift;
    };
    painter.Stamp(std::array{corner(low.x, low.y), corner(low.x, high.y), corner(high.x, high.y),
                             corner(high.x, low.y)},
                  region, paint);
  }
}

}  // namespace Engine
