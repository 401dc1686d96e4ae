#pragma once

#include "lessons/GuideLogic_Overlay.h"

namespace Nuvor::Game {

// Somebody says something. A tap shows all of it at once, the next one ends it.
class GuideLogic_UITalk final : public GuideLogic_Overlay {
 protected:
  bool Show() override;
  bool Follow() override;
  bool IsThere() override;
  void OnMask() override;

 private:
  bool IsElementSeen() const;
  bool IsElsewhere() const;
  bool MayComeYet();
  void PointAtElement();
  Engine::Ref<Engine::Object> pointedAt;
};

}  // namespace Nuvor::Game
