#pragma once

#include "core/events/CompanyEvents.h"
#include "engine/assets/Assets.h"
#include "engine/base/Routine.h"
#include "engine/scene/Template.h"
#include "people/figures/Commuter.h"

namespace Nuvor::Game {

// A company has moved in: the first of its people who sits down tries the chair, its sign hops for joy, and
// he says hello. Of the very first company FirstArrival shows more.
class Housewarming : public Engine::Referable {
 public:
  // Once in a run.
  void Register();

 private:
  void OnSettle(CompanySettleEvent& event);
  Engine::Routine Await(std::string roomName, uint32_t companyId);
  void Begin(const std::string& roomName, Engine::Ref<Commuter> first);
  Engine::Routine Show(Engine::Asset<Engine::Template> file, std::string roomName,
                       Engine::Ref<Commuter> first);
};

}  // namespace Nuvor::Game
