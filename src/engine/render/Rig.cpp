/*
 * Reads a rig from XML and works out where its bones lie at each step of its clips. Parse takes
 * the bones first, then the rest pose, then the clips: tracks name bones by index, and a pose is a
 * run of one placement per bone. Tracks live only while a clip is read; AddPose turns them into
 * placements, and PoseAt later just picks a run of these, without blending.
 */
#include "engine/render/Rig.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/trigonometric.hpp>
#include <pugixml.hpp>
#include <stdexcept>

#include "engine/base/TextFormat.h"

namespace Engine {

// One member of a bone over time.
struct Rig::Track {
  // The names stand in the order of the members and have to change with them.
  enum class Member { Turn, At, Scale, Picture };
  friend constexpr auto NamesOf(Member) { return NamesInOrder<Member>("turn", "at", "scale", "picture"); }
  struct Key {
    float time;
    Vector2 value;  // number of the picture in x
  };

  // A bone as the tracks of a clip have it at a moment.
  struct Moved {
    float turn = 0;
    Vector2 at{0, 0}, scale{1, 1};
    int picture = 0;
  };

  int bone;
  Member member;
  std::vector<Key> keys;

  // Before the first key its value holds, after the last key that one's. Between 10 at 0 s and 30
  // at 2 s, 0.5 s gives 15. Pictures stay until the next key, because a number between two means
  // nothing. Keys must be there and in order of time.
  Vector2 At(float seconds) const {
    const auto after = std::ranges::upper_bound(keys, seconds, {}, &Key::time);
    if (after == keys.begin()) return after->value;
    const auto before = after - 1;
    if (after == keys.end() || member == Member::Picture) return before->value;
    return glm::mix(before->value, after->value, (seconds - before->time) / (after->time - before->time));
  }

  void Move(Moved& moved, float seconds) const {
    const Vector2 value = At(seconds);
    switch (member) {
      case Member::Turn:
        moved.turn = value.x;
        break;
      case Member::At:
        moved.at = value;
        break;
      case Member::Scale:
        moved.scale = value;
        break;
      case Member::Picture:
        moved.picture = static_cast<int>(value.x);
        break;
    }
  }
};

namespace {

[[noreturn]] void Refuse(std::string_view what, std::string_view text) {
  throw std::runtime_error(Format("{0} \"{1}\"", what, text));
}

}  // namespace

int Rig::BoneIndex(std::string_view name) const {
  const auto found = std::ranges::find(bones, name, &Bone::name);
  return found == bones.end() ? -1 : static_cast<int>(found - bones.begin());
}

int Rig::PictureIndex(std::string_view name) const {
  const auto found = std::ranges::find(pictures, name);
  return found == pictures.end() ? -1 : static_cast<int>(found - pictures.begin());
}

const Rig::Clip* Rig::FindClip(std::string_view name) const {
  const auto found = std::ranges::find(clips, name, &Clip::name);
  return found == clips.end() ? nullptr : &*found;
}

const Rig::Placement* Rig::PoseAt(const Clip* clip, float seconds) const {
  if (!clip) return rest.data();
  const std::vector<Placement>& placements = *clip->placements;
  const size_t last = placements.size() / bones.size() - 1;
  // Rounds down to a pose and stays within the clip: at 12 poses a second, 0.3 s is pose 3, which
  // with 5 bones begins at placement 15.
  return &placements[std::min(static_cast<size_t>(std::max(seconds * rate, 0.0f)), last) * bones.size()];
}

void Rig::AddPose(const std::vector<Track>& tracks, float seconds, std::vector<Placement>& poses) {
  std::vector<Track::Moved> moved(bones.size());
  for (const Track& track : tracks) track.Move(moved[track.bone], seconds);

  const size_t first = poses.size();
  for (size_t i = 0; i < bones.size(); ++i) {
    // A copy, since push_back may move the poses. The parent's placement is already there, because
    // Parse takes only parents that came earlier.
    const Placement parent = bones[i].parent < 0 ? Placement() : poses[first + bones[i].parent];
    const float sine = std::sin(glm::radians(moved[i].turn)), cosine = std::cos(glm::radians(moved[i].turn));
    const auto direction = [&](Vector2 v) { return parent.x * v.x + parent.y * v.y; };
    // The axes take on the parent's turn and scale but not its origin. Under an unscaled parent
    // turned by 90 degrees, a joint at (2, 0) lies 2 above the parent's.
    poses.push_back({direction(Vector2(cosine, sine) * moved[i].scale.x),
                     direction(Vector2(-sine, cosine) * moved[i].scale.y),
                     parent.Point(bones[i].joint + moved[i].at), moved[i].picture});
    // Both start at the origin, so the bounds hold that, too.
    lowest = glm::min(lowest, poses.back().origin);
    highest = glm::max(highest, poses.back().origin);
  }
}

// One value serves for both axes.
Vector2 Rig::ReadKey(std::string_view text, bool isPicture) {
  if (isPicture) {
    // A new name gets the next number, and all clips of the rig use the same numbers.
    if (PictureIndex(text) < 0) pictures.emplace_back(text);
    return {PictureIndex(text), 0};
  }
  const std::vector<float> numbers = ReadNumbers(text);
  if (numbers.empty() || numbers.size() > 2) Refuse("a key has one or two numbers, not", text);
  return {numbers.front(), numbers.back()};
}

Rig::Track Rig::ReadTrack(const pugi::xml_node& node) {
  const std::string_view member = node.attribute("member").value(), bone = node.attribute("bone").value();
  Track track{BoneIndex(bone), Track::Member::Turn, {}};
  if (track.bone < 0) Refuse("there is no bone", bone);
  if (!ValueByName(member, track.member)) Refuse("a bone has no", member);
  for (std::string_view rest = node.attribute("keys").value(); !Trim(rest).empty();) {
    std::string_view key = Trim(TakePart(rest, ';'));
    float time = 0;
    if (!ReadAttribute(TakePart(key, ' '), time)) Refuse("a key begins with its time, not with", key);
    track.keys.push_back({time, ReadKey(Trim(key), track.member == Track::Member::Picture)});
  }
  // Track::At reads a key without asking whether there is one.
  if (track.keys.empty()) Refuse("a track without keys moves", bone);
  return track;
}

Rig::Clip Rig::ReadClip(const pugi::xml_node& node) {
  Clip clip;
  clip.Read(node);
  std::vector<Track> tracks;
  for (const pugi::xml_node track : node.children("Track")) tracks.push_back(ReadTrack(track));
  clip.frameRate = rate;
  // At least one pose, which PoseAt relies on. The 0.01 keeps rounding errors from adding another:
  // 0.5 s at 12 a second makes 6 poses, even if the product comes out as 6.00001.
  const int poses = std::max(1, static_cast<int>(std::ceil(clip.length * rate - 0.01f)));
  std::vector<Placement> placements;
  placements.reserve(static_cast<size_t>(poses) * bones.size());
  for (int i = 0; i < poses; ++i) AddPose(tracks, static_cast<float>(i) / rate, placements);
  clip.placements = std::make_shared<const std::vector<Placement>>(std::move(placements));
  return clip;
}

std::shared_ptr<Rig> Rig::Parse(std::string_view xml) {
  pugi::xml_document document;
  const pugi::xml_parse_result result = document.load_buffer(xml.data(), xml.size());
  if (!result) throw std::runtime_error(result.description());
  const pugi::xml_node root = document.document_element();
  auto rig = std::make_shared<Rig>();
  rig->rate = std::max(1.0f, root.attribute("rate").as_float(12));
  for (const pugi::xml_node node : root.children("Bone")) {
    const std::string_view parent = node.attribute("parent").value();
    Bone bone{node.attribute("name").value(), rig->BoneIndex(parent)};
    if (bone.parent < 0 && !parent.empty()) Refuse("a bone comes after its parent", parent);
    ReadAttribute(node.attribute("at").value(), bone.joint);
    rig->bones.push_back(std::move(bone));
  }
  if (rig->bones.empty()) throw std::runtime_error("a rig without bones");
  rig->AddPose({}, 0, rig->rest);
  for (const pugi::xml_node node : root.children("Clip")) {
    Clip clip = rig->ReadClip(node);
    // A clip can have several names; the copies share one set of placements. Without a name it
    // isn't kept.
    for (std::string_view names = node.attribute("name").value(); !names.empty();) {
      clip.name = TakePart(names, ' ');
      rig->clips.push_back(clip);
    }
  }
  return rig;
}

}  // namespace Engine
