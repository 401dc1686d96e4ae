#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/scene/Playback.h"

namespace Engine {

// The bones that many figures have in common, in drawing order, and how clips move them. Lengths are units of
// the world.
class Rig {
 public:
  struct Bone {
    std::string name;
    int parent = -1;
    Vector2 joint{0, 0};  // from the parent's
  };

  // Where a bone lies in the figure's own space, and which of its pictures it shows.
  struct Placement {
    Vector2 x{1, 0}, y{0, 1}, origin{0, 0};
    int picture = 0;  // 0: the usual one

    Vector2 Point(Vector2 point) const { return x * point.x + y * point.y + origin; }
  };

  // Computed beforehand for each moment, because all figures of a rig share it.
  struct Clip : Timeline {
    std::shared_ptr<const std::vector<Placement>> placements;  // pose after pose, each with all bones
  };

  const std::vector<Bone>& Bones() const { return bones; }
  int BoneIndex(std::string_view name) const;     // -1 when there is none
  int PictureIndex(std::string_view name) const;  // -1 when no clip asks for it
  int PictureCount() const { return static_cast<int>(pictures.size()); }

  const std::vector<Clip>& Clips() const { return clips; }
  const Clip* FindClip(std::string_view name) const;

  // Placements of all bones at a time of a clip; at rest without one.
  const Placement* PoseAt(const Clip* clip, float seconds) const;

  // Holds all joints in all clips.
  Vector2 LowestJoint() const { return lowest; }
  Vector2 HighestJoint() const { return highest; }

  // Throws when it is damaged.
  static std::shared_ptr<Rig> Parse(std::string_view xml);

 private:
  struct Track;
  void AddPose(const std::vector<Track>& tracks, float seconds, std::vector<Placement>& poses);
  Clip ReadClip(const pugi::xml_node& node);
  Track ReadTrack(const pugi::xml_node& node);
  Vector2 ReadKey(std::string_view text, bool isPicture);

  float rate = 12;  // poses a second
  std::vector<Bone> bones;
  std::vector<std::string> pictures{""};
  std::vector<Clip> clips;
  std::vector<Placement> rest;
  Vector2 lowest{0, 0}, highest{0, 0};
};

template <>
struct AssetKind<Rig> {
  static bool Accepts(std::string_view ending) { return ending == "rig"; }
  static std::shared_ptr<Rig> Read(const AssetFile& file) { return Rig::Parse(file.bytes); }
};

}  // namespace Engine
