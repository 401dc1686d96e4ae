#include "mainscreen/offers/ButtonFlight.h"

#include "engine/motion/Tween.h"
#include "engine/scene/Template.h"
#include "foundation/events/EventEmitter.h"

namespace Nuvor::Game {

using Engine::Object, Engine::Ref;

void ButtonFlight::Register() { Framework::EventEmitter::Register<&ButtonFlight::OnClosed>(this); }

void ButtonFlight::OnClosed(DisplayButtonAnimEvent& event) {
  constexpr float flight = 0.5f, tremble = 0.5f, strength = 0.6f, randomness = 90;
  constexpr int shakes = 10;
  if (!event.isShow || !event.target || !event.target->IsSwitchedOn() || !view) return;
  // Packs are folded away behind a button of their own.
  const bool isFolded = event.target->Parent() == view->ShopList && !view->ShopList->IsSwitchedOn();
  const Ref<Object> home = isFolded ? Ref<Object>(view->BtnPacks->Owner()) : event.target;
  if (!home->IsActive()) return;
  Land();
  const Engine::Vector3 goal = home->WorldPosition();
  copy = Engine::CopyObject(*event.target, view->middle);
  copy->SetActive(true);
  copy->SetPosition({0, 0, 0});
  for (const char* const words : {"name", "Text"}) {
    if (const Ref<Object> label = copy->Find(words)) label->SetActive(false);
  }
  Engine::MoveWorldTo(copy, goal, flight).OnEnd([self = Ref(this)] {
    Engine::ShakeScale(self->copy, strength, shakes, randomness, tremble).OnEnd([self] { self->Land(); });
  });
}

void ButtonFlight::Land() {
  if (copy) copy->Destroy();
  copy = nullptr;
}

}  // namespace Nuvor::Game
