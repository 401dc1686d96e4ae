#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/motion/Clip.h"
#include "engine/scene/Component.h"

namespace Engine {

// Plays clips on its object. Activating the object starts the default clip from its beginning, or the one
// that was asked for while it was inactive.
class ClipPlayer : public Component, public Playback {
 public:
  ClipPlayer() : Playback(static_cast<Component&>(*this)) {}

  const Asset<ClipSet>& Clips() const { return clips; }
  void SetClips(Asset<ClipSet> set);

  void OnEnabled() override;
  void OnDisabled() override;

  static constexpr auto Fields() {
    return FieldList(Field{"clips", 1, &ClipPlayer::clips}, Field{"clip", 2, &ClipPlayer::defaultClip},
                     Field{"autoPlay", 3, &ClipPlayer::autoPlay}, Field{"speed", 4, &ClipPlayer::speed});
  }

 private:
  // A track with what it moves, looked up when the clip starts.
  struct Bound {
    const Clip::Track* track;
    Ref<Object> object;
    Ref<Component> component;
    const Member* member;
  };

  const Timeline* FindClip(const std::string& name) const override;
  void Begin(const Timeline& clip) override;
  void Show(float seconds) override;
  void Bind(const std::string& clip, const Clip::Track& track);

  Asset<ClipSet> clips;
  std::string defaultClip;
  bool autoPlay = true;
  std::vector<Bound> bound;
  uint32_t begun = 0;  // clips so far
};

}  // namespace Engine
