#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/AssetAttribute.h"
#include "engine/motion/Clip.h"
#include "engine/scene/Component.h"

namespace Engine {

// Plays clips on its object. Activating the object starts the default clip from its beginning. Cues are
// called in the turn of motion only, in order and once in each pass, also on hidden screens and when a long
// frame jumps over them; one that pauses, stops or destroys the player drops the rest of the pass.
class ClipPlayer : public Component {
 public:
  // Always from the beginning; without a name the default clip. An unknown name is logged and changes
  // nothing.
  void Play(const std::string& name = {});
  void Pause() { playing = false; }
  void Resume() { playing = clip != nullptr; }
  // Leaves everything as it is.
  void Stop();

  bool IsPlaying() const { return playing; }
  const std::string& CurrentClip() const;
  // In lengths of the clip; beyond 1 when it loops.
  float Time() const {
    return clip && clip->length > 0 ? static_cast<float>(passes) + time / clip->length : 0;
  }
  void SetTime(float lengths);
  bool Loops() const { return clip && clip->loop; }
  float Speed() const { return speed; }
  void SetSpeed(float factor) { speed = factor; }

  // Seconds and pictures a second of any clip; 0 when there is none of that name.
  float LengthOf(std::string_view name) const;
  float FrameRateOf(std::string_view name) const;

  const Asset<ClipSet>& Clips() const { return clips; }
  void SetClips(Asset<ClipSet> set);

  void OnEnabled() override;
  void OnDisabled() override;

  static constexpr auto Fields() {
    return FieldList(Field{"clips", 1, &ClipPlayer::clips}, Field{"clip", 2, &ClipPlayer::defaultClip},
                     Field{"autoPlay", 3, &ClipPlayer::autoPlay}, Field{"speed", 4, &ClipPlayer::speed});
  }

  // For the main loop.
  static void StepAll();

 private:
  // A track with what it moves, looked up when the clip starts.
  struct Bound {
    const Clip::Track* track;
    Ref<Object> object;
    Ref<Component> component;
    const Member* member;
  };

  void Start(const Clip& wanted);
  void Bind(const Clip::Track& track);
  void Step();
  void Advance(float seconds);
  void Show();
  bool CallCues(float from, float to);

  Asset<ClipSet> clips;
  std::string defaultClip;
  bool autoPlay = true, playing = false;
  float speed = 1, time = 0;  // within the pass
  int passes = 0;
  const Clip* clip = nullptr;
  std::vector<Bound> bound;
  uint32_t turn = 0;  // grows with each start, stop and pause: tells whether a cue has interfered
};

}  // namespace Engine
