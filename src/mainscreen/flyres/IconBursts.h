#pragma once

#include <vector>

#include "core/events/WalletEvents.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "mainscreen/flyres/UIResBrustView.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

// Icons that burst out of a place on the screen and fly to their counter in a swarm, one burst after the
// other.
class IconBursts : public Engine::Referable {
 public:
  // Makes the screen, so that the first burst needn't wait.
  void Prepare();
  void Add(const ResBrustEvent& event);
  void Close() { screen.Close(); }

 private:
  struct Burst {
    Engine::Ref<Engine::Object> root;
    Engine::Ref<Engine::Image> icon;
    Engine::Ref<Engine::Label> text;
    std::vector<Engine::Ref<Engine::Image>> swarm;
    ResBrustEvent info;
  };

  void Begin(const ResBrustEvent& event);
  Burst& FreeBurst();
  void Dress(Burst& burst) const;
  void Scatter(size_t index);
  void Fly(size_t index);
  void Arrive(size_t index, size_t image, Engine::Vector3 goal);
  Engine::Vector3 GoalOf(const ResBrustEvent& info) const;
  void ShowEffect(Engine::Vector3 place) const;

  std::vector<Burst> bursts;  // those that are switched off are free
  int running = 0;            // and waiting
  Framework::Screen<UIResBrustView> screen{eVIEW_ID::RES_BRUST_VIEW};
};

}  // namespace Nuvor::Game
