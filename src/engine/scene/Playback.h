#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"
#include "engine/scene/Classes.h"

namespace pugi {
class xml_node;
}

namespace Engine {

// What all clips have in common, whatever they move: how long they take, what they call on the way and what
// follows.
struct Timeline {
  struct Call {
    std::string path;  // of the object below that is called; empty for its own
    std::string operation;
    Engine::Cue cue;
  };

  std::string name, next;
  float length = 0, frameRate = 60;
  bool loop = false;
  std::vector<Call> cues;  // by time

  // From an element like <Clip name="open" length="0.5" next="idle"> with its cues, like
  // <Cue at="0.5" call="Notify" value="3"/> or <Cue at="1" path="Bell" call="Play"/>. Throws when a number
  // is none.
  void Read(const pugi::xml_node& node);
};

// The playing of clips by a component, which derives from this, too, and shows what they say. Cues are called
// in the turn of motion only, in order and once in each pass, also on hidden screens and when a
// long frame jumps over them; one that pauses, stops or destroys the player drops the rest of the pass.
class Playback {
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
  float LengthOf(const std::string& name) const;
  float FrameRateOf(const std::string& name) const;

  // A clip has run to its end, and none follows. Stopping tells nobody.
  Event<> ended;

  // For the main loop.
  static void StepAll();

 protected:
  explicit Playback(Component& self) : self(self) {}
  ~Playback() = default;

  // The default one when the name is empty; null when there is none.
  virtual const Timeline* FindClip(const std::string& name) const = 0;
  // The clip begins: time to look up what it moves.
  virtual void Begin(const Timeline&) {}
  // Brings everything to this time of the clip that has begun.
  virtual void Show(float seconds) = 0;

  // From OnEnabled and OnDisabled: only in between time passes.
  void Join();
  void Leave();

  float speed = 1;

 private:
  void Start(const Timeline& wanted);
  void Advance(float seconds);
  bool CallCues(float from, float to);
  Ref<Component> WhoCan(const Timeline::Call& call) const;

  Component& self;
  const Timeline* clip = nullptr;
  bool playing = false;
  float time = 0;  // within the pass
  int passes = 0;
  uint32_t turn = 0;  // grows with each start and stop: tells whether a cue has interfered
};

}  // namespace Engine
