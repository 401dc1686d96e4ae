#include "mainscreen/offers/ButtonFlight.h"

#include "engine/motion/Tween.h"
#include "engine/scene/Template.h"
#include "engine/ui/Line.h"
#include "foundation/events/EventEmitter.h"

namespace Nuvor::Game {

using Engine::Object, Engine::Ref;

void ButtonFlight::Register() { Framework::EventEmitter::Register<&ButtonFlight::OnClosed>(this); }

void ButtonFlight::OnClosed(DisplayButtonAnimEvent& event) {
  constexpr float flight = 0.5f, tremble = 0.5f, strength = 0.6f, randomness = 90;
  constexpr int shakes = 10;
  if (!event.isShow || !event.target || !event.target->IsActive() || !view) return;
  Land();
  const Engine::Vector3 goal = event.target->WorldPosition();
  // The column must neither make room for the copy nor move while it flies.
  view->ShopList->Get<Engine::Column>()->SetEnabled(false);
  copy = Engine::CopyObject(*event.target, event.target->Parent());
  copy->SetParent(view->middle);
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
  if (view && view->IsInit()) view->ShopList->Get<Engine::Column>()->SetEnabled(true);
}

}  // namespace Nuvor::Game
