#include "engine/motion/ClipPlayer.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/base/Clock.h"
#include "engine/base/Guard.h"
#include "engine/scene/Object.h"

namespace Engine {
namespace {

std::vector<Ref<ClipPlayer>>& Active() {
  static auto& active = *new std::vector<Ref<ClipPlayer>>;
  return active;
}

// Up to four numbers, blended between two keys.
using Values = std::array<float, 4>;

struct Blend {
  const Clip::Key *before, *after;
  float part;
};

Blend At(const Clip::Track& track, float time) {
  const auto after = std::ranges::upper_bound(track.keys, time, {}, &Clip::Key::time);
  if (after == track.keys.begin()) return {&*after, &*after, 0};
  const auto before = after - 1;
  if (after == track.keys.end()) return {&*before, &*before, 0};
  return {&*before, &*after, Eased(track.ease, (time - before->time) / (after->time - before->time))};
}

Values Mix(const Blend& blend) {
  Values values{};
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
    object.SetScale({v[0], v[1], count == 2 ? object.Scale().z : v[2]});
  } else if (member == "turn") {
    object.SetAngles(count == 1 ? Vector3(0, 0, v[0]) : Vector3(v[0], v[1], v[2]));
  } else if (member == "position") {
    object.AddBox().SetPosition({v[0], v[1]});
  } else if (member == "size") {
    object.AddBox().SetExtraSize({v[0], v[1]});
  } else if (member == "on") {
    bool on = object.IsSwitchedOn();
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
    member.Read(record, blend.before->text);
  }
  component.OnMembersChanged();
}

}  // namespace

const std::string& ClipPlayer::CurrentClip() const {
  static const std::string& none = *new std::string;
  return clip ? clip->name : none;
}

float ClipPlayer::LengthOf(std::string_view name) const {
  const Clip* const found = clips ? clips->Find(name) : nullptr;
  return found ? found->length : 0;
}

float ClipPlayer::FrameRateOf(std::string_view name) const {
  const Clip* const found = clips ? clips->Find(name) : nullptr;
  return found ? found->frameRate : 0;
}

void ClipPlayer::SetClips(Asset<ClipSet> set) {
  Stop();
  clips = std::move(set);
}

void ClipPlayer::Play(const std::string& name) {
  const std::string& wanted = name.empty() ? defaultClip : name;
  const Clip* found = clips ? clips->Find(wanted) : nullptr;
  if (!found && wanted.empty() && clips && !clips->clips.empty()) found = &clips->clips.front();
  if (!found) return Log::Warning("{0}: no clip \"{1}\"", Describe(), wanted);
  Start(*found);
}

void ClipPlayer::Stop() {
  playing = false;
  clip = nullptr;
  bound.clear();
  ++turn;
}

void ClipPlayer::SetTime(float lengths) {
  if (!clip) return;
  passes = clip->loop ? static_cast<int>(lengths) : 0;
  time = (lengths - static_cast<float>(passes)) * clip->length;
  Show();
}

void ClipPlayer::OnEnabled() {
  Active().emplace_back(this);
  if (!clips || clips->clips.empty()) return;
  Play();
  if (!autoPlay) playing = false;
}

// Leaves a hole, because the list may be walked right now.
void ClipPlayer::OnDisabled() { std::ranges::replace(Active(), Ref<ClipPlayer>(this), Ref<ClipPlayer>()); }

void ClipPlayer::Start(const Clip& wanted) {
  clip = &wanted;
  time = 0;
  passes = 0;
  playing = true;
  ++turn;
  bound.clear();
  for (const Clip::Track& track : wanted.tracks) Bind(track);
  Show();
}

void ClipPlayer::Bind(const Clip::Track& track) {
  const Ref<Object> object = Owner().Find(track.path);
  if (!object)
    return Log::Warning("{0}: clip \"{1}\" moves a missing {2}", Describe(), clip->name, track.path);
  if (IsPlacement(track.member)) return bound.push_back({&track, object, nullptr, nullptr});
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
  Log::Warning("{0}: clip \"{1}\" moves a missing member {2}", Describe(), clip->name, track.member);
}

void ClipPlayer::Show() {
  for (const Bound& entry : bound) {
    if (!entry.object) continue;
    const Blend blend = At(*entry.track, time);
    if (!entry.member) {
      SetPlacement(*entry.object, entry.track->member, blend);
    } else if (entry.component) {
      SetMember(*entry.component, *entry.member, blend);
    }
  }
}

void ClipPlayer::StepAll() {
  std::vector<Ref<ClipPlayer>>& active = Active();
  const size_t count = active.size();
  for (size_t i = 0; i < count; ++i) {
    const Ref<ClipPlayer> player = active[i];
    if (!player || !player->playing) continue;
    Guarded([&] { player->Advance(static_cast<float>(Clock::gameTime) * player->speed); },
            [&] { return player ? player->Describe() : "clip"; });
  }
  std::erase(active, nullptr);
}

// Passes through ends and restarts one by one, so that no cue is lost in a long frame.
void ClipPlayer::Advance(float seconds) {
  while (playing && seconds > 0) {
    const float length = std::max(clip->length, 0.0001f), from = time;
    const bool ends = from + seconds >= length;
    time = ends ? length : from + seconds;
    seconds -= time - from;
    if (!CallCues(from, time)) return;
    if (!ends) break;
    if (clip->loop) {
      time = 0;
      ++passes;
    } else if (const Clip* const next = clip->next.empty() ? nullptr : clips->Find(clip->next)) {
      Start(*next);
    } else {
      playing = false;
      return Show();
    }
  }
  if (playing) Show();
}

// Those at `from` were called before, but for the very beginning. False when a cue interfered with the
// player.
bool ClipPlayer::CallCues(float from, float to) {
  const Ref<ClipPlayer> self(this);
  const uint32_t before = turn;
  for (const Clip::Call& call : clip->cues) {
    const float at = call.cue.time;
    if (at > to || (at <= from && !(from == 0 && at == 0))) continue;
    const auto& components = Owner().Components();
    const auto owner = std::ranges::find_if(
        components, [&](const auto& component) { return component->Class().FindOperation(call.operation); });
    if (owner == components.end()) {
      Log::Warning("{0}: nothing here can {1}", Describe(), call.operation);
      continue;
    }
    const Ref<Component> target = owner->get();
    Guarded([&] { target->Class().FindOperation(call.operation)->call(*target, call.cue); },
            [&] { return target ? target->Describe() : call.operation; });
    if (!self) return false;
    if (turn != before || !playing || !IsActive() || Owner().IsDestroyed()) return false;
  }
  return true;
}

}  // namespace Engine
