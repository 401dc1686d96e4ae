/*
 * Moves clip players on by game time, calls their cues and hands each new time to the deriving
 * component to show. Join and Leave keep a shared list of players, which StepAll walks, calling
 * Advance on those that play. Advance cuts a frame into stretches at the clip's end and lets
 * CallCues run the cues of a stretch before Show is called. Cues and Show may call back into the
 * player, so Start and Stop raise `turn`, and a changed value afterwards means that the running
 * pass must be dropped.
 */
#include "engine/scene/Playback.h"

#include <algorithm>
#include <pugixml.hpp>
#include <stdexcept>

#include "engine/base/Clock.h"
#include "engine/base/Guard.h"
#include "engine/base/TextFormat.h"
#include "engine/scene/Object.h"

namespace Engine {
namespace {

// A missing attribute leaves the value alone, so the defaults of Timeline hold, such as 60 for
// frameRate.
template <class T>
void ReadValue(const pugi::xml_node& node, const char* name, T& value) {
  const pugi::xml_attribute attribute = node.attribute(name);
  if (attribute && !ReadAttribute(attribute.value(), value)) {
    throw std::runtime_error(Format("clip {0} can't be \"{1}\"", name, attribute.value()));
  }
}

// Both lead to the same player; the Ref shows whether it still exists, which the bare pointer
// can't.
struct Entry {
  Ref<Component> component;
  Playback* playback;
};

std::vector<Entry>& Active() {
  static auto& active = *new std::vector<Entry>;
  return active;
}

}  // namespace

void Timeline::Read(const pugi::xml_node& node) {
  name = node.attribute("name").value();
  next = node.attribute("next").value();
  ReadValue(node, "length", length);
  ReadValue(node, "frameRate", frameRate);
  ReadValue(node, "loop", loop);
  for (const pugi::xml_node entry : node.children("Cue")) {
    Call call{entry.attribute("path").value(), entry.attribute("call").value(), {}};
    ReadValue(entry, "at", call.cue.time);
    ReadValue(entry, "value", call.cue.number);
    // Cuts the fraction off: 2.9 becomes 2.
    call.cue.integer = static_cast<int32_t>(call.cue.number);
    call.cue.text = entry.attribute("text").value();
    cues.push_back(std::move(call));
  }
  // Stable, so cues of the same time keep their order in the file. CallCues walks the list from
  // front to back and relies on it.
  std::ranges::stable_sort(cues, {}, [](const Call& call) { return call.cue.time; });
}

const std::string& Playback::CurrentClip() const {
  static const std::string& none = *new std::string;
  return clip ? clip->name : none;
}

float Playback::LengthOf(const std::string& name) const {
  const Timeline* const found = FindClip(name);
  return found ? found->length : 0;
}

float Playback::FrameRateOf(const std::string& name) const {
  const Timeline* const found = FindClip(name);
  return found ? found->frameRate : 0;
}

void Playback::Play(const std::string& name) {
  const Timeline* const found = FindClip(name);
  if (!found) return Log::Warning("{0}: no clip \"{1}\"", self.Describe(), name);
  Start(*found);
}

void Playback::Stop() {
  playing = false;
  clip = nullptr;
  ++turn;
}

void Playback::SetTime(float lengths) {
  if (!clip) return;
  // A looping clip of length 2 set to 2.25 gets 2 passes and a time of 0.5. Cues jumped over here
  // are not called.
  passes = clip->loop ? static_cast<int>(lengths) : 0;
  time = (lengths - static_cast<float>(passes)) * clip->length;
  Show(time);
}

void Playback::Start(const Timeline& wanted) {
  // Only a pointer is kept, so the Timeline must stay where it is while it is current. The state
  // is complete before Begin and Show, because both run code of the deriving class.
  clip = &wanted;
  time = 0;
  passes = 0;
  playing = true;
  ++turn;
  Begin(wanted);
  Show(0);
}

void Playback::Join() { Active().push_back({self, this}); }

// Leaves a hole, because the list may be walked right now.
void Playback::Leave() {
  const auto entry = std::ranges::find(Active(), this, &Entry::playback);
  if (entry != Active().end()) *entry = {};
}

void Playback::StepAll() {
  // Players that join during the walk wait for the next call. The entry is copied, as a join may
  // move the list's memory.
  const size_t count = Active().size();
  for (size_t i = 0; i < count; ++i) {
    const auto [component, playback] = Active()[i];
    if (!component || !playback->playing) continue;
    Guarded([&, player = playback] { player->Advance(static_cast<float>(Clock::gameTime) * player->speed); },
            [&, owner = component] { return owner ? owner->Describe() : "clip"; });
  }
  // Holes go only after the walk, so that no index shifts during it.
  std::erase_if(Active(), [](const Entry& entry) { return !entry.component; });
}

// Passes through ends and restarts one by one, so that no cue is lost in a long frame.
void Playback::Advance(float seconds) {
  while (playing && seconds > 0) {
    // The minimum makes even an empty looping clip use up time; with 0 the loop would never end.
    const float length = std::max(clip->length, 0.0001f), from = time;
    const bool ends = from + seconds >= length;
    time = ends ? length : from + seconds;
    // Length 1, looping, at 0.75 with 0.5 seconds to go: the first round reaches 1 and leaves
    // 0.25, the second runs from 0 to 0.25.
    seconds -= time - from;
    // No member may be touched after false, since the player may be gone.
    if (!CallCues(from, time)) return;
    if (!ends) break;
    if (clip->loop) {
      time = 0;
      ++passes;
      continue;
    }
    // What follows may not move everything that this one has moved. Showing it may switch the player off, or
    // make somebody start another clip.
    const uint32_t before = turn;
    Show(time);
    if (turn != before) return;
    const Timeline* const next = clip->next.empty() ? nullptr : FindClip(clip->next);
    if (next) {
      // The loop goes on with the rest of the seconds: 0.3 with 0.1 left in this clip brings the
      // next one to 0.2.
      Start(*next);
    } else {
      // Cleared before the event, so that a handler can start another clip and have it keep
      // running.
      playing = false;
      ended.Raise();
    }
  }
  if (playing) Show(time);
}

Ref<Component> Playback::WhoCan(const Timeline::Call& call) const {
  const Ref<Object> object = self.Owner().Find(call.path);
  if (!object) return nullptr;
  for (const auto& component : object->Components()) {
    if (component->Class().FindOperation(call.operation)) return component.get();
  }
  return nullptr;
}

// Those at `from` were called before, but for the very beginning. False when a cue interfered with the
// player.
bool Playback::CallCues(float from, float to) {
  if (clip->cues.empty()) return true;
  const Ref<Component> present(self);
  const uint32_t before = turn;
  for (const Timeline::Call& call : clip->cues) {
    const float at = call.cue.time;
    // A stretch excludes its start and includes its end. With cues at 0, 0.5 and 1, going from 0
    // to 0.5 calls the first two, from 0.5 to 1 only the last.
    if (at > to || (at <= from && !(from == 0 && at == 0))) continue;
    const Ref<Component> target = WhoCan(call);
    if (!target) {
      Log::Warning("{0}: nothing can {1} {2}", self.Describe(), call.operation, call.path);
      continue;
    }
    Guarded([&] { target->Class().FindOperation(call.operation)->call(*target, call.cue); },
            [&] { return target ? target->Describe() : call.operation; });
    // Has to come before the next line, which reads members of the player.
    if (!present) return false;
    if (turn != before || !playing || !self.IsActive() || self.Owner().IsDestroyed()) return false;
  }
  return true;
}

}  // namespace Engine
