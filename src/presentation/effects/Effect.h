#pragma once

#include <string>
#include <vector>

#include "engine/effects/Particles.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/ui/Canvas.h"
#include "foundation/input/WorldEventAdaptor.h"

namespace Nuvor::Framework {

// A visual effect: an object with particles, clips or both. Made by EffectManager.
class Effect final : public FirmWare::WorldEventAdaptor {
 public:
  // When it is over: its particles are gone and its clips at their end. One that has neither never is.
  bool AutoStop = true;  // it stops,
  bool AutoFree = true;  // and goes
  bool Cache = false;    // freed, it waits to be used again
  std::string AssetPath;

  void Play();
  void Stop();
  void PlayAnimation(const std::string& stateName, float speed);
  // Hides it while it goes on.
  void QuickShow(bool show);
  // Its particles are drawn right after this canvas.
  void SetCanvas(const Engine::Canvas& canvas);
  // Whoever holds it lets go of it.
  void Free();

  void OnCreated() override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  bool IsOver() const;
  bool IsEndless() const;

  bool isHidden = false;
  Engine::Vector3 shownScale{1, 1, 1};
  std::vector<Engine::Ref<Engine::Particles>> particles;
  std::vector<Engine::Ref<Engine::ClipPlayer>> clips;
};

}  // namespace Nuvor::Framework
