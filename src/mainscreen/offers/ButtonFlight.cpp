/*
 * Waits for the event that names a button, flies a copy of it there from the middle of the host
 * view in half a second, shakes its scale for another half, and then destroys it. Init has to give
 * the view first, or the event is ignored.
 */
#include "mainscreen/offers/ButtonFlight.h"

#include "engine/motion/Tween.h"
#include "engine/scene/Template.h"
#include "engine/ui/Group.h"
#include "foundation/events/EventEmitter.h"

namespace Nuvor::Game {

using Engine::Object, Engine::Ref;

static Engine::Vector3 MiddleOf(const Object& element) {
  return element.ToWorld({element.GetBox()->Local().Middle(), 0});
}

void ButtonFlight::Register() { Framework::EventEmitter::Register<&ButtonFlight::OnClosed>(this); }

void ButtonFlight::OnClosed(DisplayButtonAnimEvent& event) {
  constexpr float flight = 0.5f, tremble = 0.5f, strength = 0.6f, randomness = 90;
  constexpr int shakes = 10;
  if (!event.isShow || !event.target || !event.target->IsSwitchedOn() || !view) return;
  // Packs are folded away behind a button of their own.
  const bool isFolded = event.target->Parent() == view->ShopList && !view->ShopList->IsSwitchedOn();
  const Ref<Object> home = isFolded ? Ref<Object>(view->BtnPacks->Owner()) : event.target;
  if (!home->IsActive()) return;
  // A flight still under way gives up its copy first, as the field holds just one.
  Land();
  copy = Engine::CopyObject(*event.target, view->middle);
  copy->GetOrAdd<Engine::Group>()->takesHits = false;  // what it flies over can be tapped
  copy->SetActive(true);
  copy->SetPosition({0, 0, 0});
  for (const char* const words : {"name", "Text"}) {
    if (const Ref<Object> label = copy->Find(words)) label->SetActive(false);
  }
  // Measured between the middles of the boxes, so pivots don't matter: from middle (1, 1) to
  // middle (5, 3) the copy moves by (4, 2).
  const Engine::Vector3 way = MiddleOf(*home) - MiddleOf(*copy);
  Engine::MoveWorldTo(copy, copy->WorldPosition() + way, flight).OnEnd([self = Ref(this)] {
    Engine::ShakeScale(self->copy, strength, shakes, randomness, tremble).OnEnd([self] { self->Land(); });
  });
}

void ButtonFlight::Land() {
  if (copy) copy->Destroy();
  copy = nullptr;
}

}  // namespace Nuvor::Game
