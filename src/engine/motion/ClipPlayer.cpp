/*
 * Ties the tracks of a clip to what they move, then writes blended values for the time shown.
 * Begin looks up the targets once through Bind. Show walks these bindings, picks the keys around
 * the time and hands their blend to SetPlacement or SetMember. The bindings point into the clip
 * set, so they must not outlast it.
 */
#include "engine/motion/ClipPlayer.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/base/Log.h"
#include "engine/scene/Object.h"

namespace Engine {
namespace {

// Up to four numbers, blended between two keys.
using Values = std::array<float, 4>;

// The keys around a time and the eased part of the way between them. From the last key on, both
// are that key.
struct Blend {
  const Clip::Key *before, *after;
  float part;
};

// From its first key on.
Blend At(const Clip::Track& track, float time) {
  // Finds the first key later than the time, so the one before it is at or behind the time and the
  // divisor can't be zero. With keys at 0, 1 and 3, time 1.5 lies between the last two, at part
  // 0.25 before easing. A time ahead of the first key would have no predecessor; Show rules that
  // out.
  const auto after = std::ranges::upper_bound(track.keys, time, {}, &Clip::Key::time);
  const auto before = after - 1;
  if (after == track.keys.end()) return {&*before, &*before, 0};
  return {&*before, &*after, Eased(track.ease, (time - before->time) / (after->time - before->time))};
}

Values Mix(const Blend& blend) {
  Values values{};
  // Blends only as many numbers as both keys have; the others stay 0.
  const size_t count = std::min({blend.before->values.size(), blend.after->values.size(), values.size()});
  for (size_t i = 0; i < count; ++i) {
    values[i] = blend.before->values[i] + (blend.after->values[i] - blend.before->values[i]) * blend.part;
  }
  // One number for all axes.
  if (count == 1) values[1] = values[2] = values[0];
  return values;
}

void SetPlacement(Object& object, std::string_view member, const Blend& blend) {
  const Values v = Mix(blend);
  const size_t count = blend.before->values.size();
  if (member == "at") {
    object.SetPosition({v[0], v[1], count > 2 ? v[2] : object.Position().z});
  } else if (member == "scale") {
    // One number scales all axes, as Mix has spread it; two leave z as it is.
    object.SetScale({v[0], v[1], count == 2 ? object.Scale().z : v[2]});
  } else if (member == "turn") {
    // A single number turns about z alone, although Mix has spread it over three axes.
    object.SetAngles(count == 1 ? Vector3(0, 0, v[0]) : Vector3(v[0], v[1], v[2]));
  } else if (member == "position") {
    object.AddBox().SetPosition({v[0], v[1]});
  } else if (member == "size") {
    object.AddBox().SetExtraSize({v[0], v[1]});
  } else if (member == "on") {
    bool on = object.IsSwitchedOn();
    // Not blended: the earlier key's text holds until the next key is reached.
    ReadAttribute(blend.before->text, on);
    object.SetActive(on);
  }
}

bool IsPlacement(std::string_view member) {
  constexpr std::array<std::string_view, 6> known{"at", "turn", "scale", "on", "position", "size"};
  return std::ranges::find(known, member) != known.end();
}

void SetMember(Component& component, const Member& member, const Blend& blend) {
  void* const record = component.Class().record(component);
  const Values v = Mix(blend);
  if (member.Holds<float>()) {
    member.Set(record, v[0]);
  } else if (member.Holds<Vector2>()) {
    member.Set(record, Vector2(v[0], v[1]));
  } else if (member.Holds<Vector3>()) {
    member.Set(record, Vector3(v[0], v[1], v[2]));
  } else if (member.Holds<Color>()) {
    member.Set(record, Color{v[0], v[1], v[2], v[3]});
  } else if (!member.type->refers) {
    // Types without a blend take the earlier key's text, and members that refer to something are
    // left alone.
    member.Read(record, blend.before->text);
  }
  component.OnMembersChanged();
}

}  // namespace

void ClipPlayer::SetClips(Asset<ClipSet> set) {
  Stop();
  // These hold pointers to tracks of the old set, so they go before it is replaced.
  bound.clear();
  clips = std::move(set);
}

void ClipPlayer::OnEnabled() {
  Join();
  const bool isAskedFor = IsPlaying();  // while it was off
  if (!clips || clips->clips.empty() || isAskedFor) return;
  Play();
  if (!autoPlay) Pause();
}

void ClipPlayer::OnDisabled() {
  Leave();
  Stop();
}

const Timeline* ClipPlayer::FindClip(const std::string& name) const {
  if (!clips) return nullptr;
  const std::string& wanted = name.empty() ? defaultClip : name;
  // Without a name and a default the first clip is taken. A name that isn't found gives null
  // instead of falling back.
  if (wanted.empty() && !clips->clips.empty()) return &clips->clips.front();
  return clips->Find(wanted);
}

void ClipPlayer::Begin(const Timeline& clip) {
  // The new count tells a Show that is still running that its bindings were replaced.
  ++begun;
  bound.clear();
  for (const Clip::Track& track : static_cast<const Clip&>(clip).tracks) Bind(clip.name, track);
}

void ClipPlayer::Bind(const std::string& clip, const Clip::Track& track) {
  const Ref<Object> object = Owner().Find(track.path);
  if (!object) return Log::Warning("{0}: clip \"{1}\" moves a missing {2}", Describe(), clip, track.path);
  if (IsPlacement(track.member)) return bound.push_back({&track, object, nullptr, nullptr});
  // "Image.color" asks for the member color of an Image. Without a dot the owner is empty, and the
  // first component with such a member is taken.
  const size_t dot = track.member.find('.');
  const std::string_view owner =
      dot == std::string::npos ? "" : std::string_view(track.member).substr(0, dot);
  const std::string_view name = std::string_view(track.member).substr(dot == std::string::npos ? 0 : dot + 1);
  for (const auto& component : object->Components()) {
    if (!owner.empty() && component->Class().name != owner) continue;
    if (const Member* const member = FindMember(component->Class().members, name)) {
      return bound.push_back({&track, object, component.get(), member});
    }
  }
  Log::Warning("{0}: clip \"{1}\" moves a missing member {2}", Describe(), clip, track.member);
}

// Whoever is switched on by it may start another clip, which then is shown already.
void ClipPlayer::Show(float seconds) {
  const uint32_t present = begun;
  for (size_t i = 0; i < bound.size() && begun == present; ++i) {
    const Bound& entry = bound[i];
    // Ahead of its first key a track leaves its target untouched.
    if (!entry.object || seconds < entry.track->keys.front().time) continue;
    const Blend blend = At(*entry.track, seconds);
    // Bind enters placements without a member. An entry with a member whose component is gone is
    // passed over.
    if (!entry.member) {
      SetPlacement(*entry.object, entry.track->member, blend);
    } else if (entry.component) {
      SetMember(*entry.component, *entry.member, blend);
    }
  }
}

}  // namespace Engine
