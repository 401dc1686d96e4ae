/*
 * Shows the welcome scene and its button, and registers the two components defined here. Strollers
 * pace along their routes, driven by the mover's end signal. Releasing the button searches the
 * whole current scene for them and makes each one stop, cheer and walk on.
 */
#include "core/Welcome.h"

#include "engine/base/Routine.h"
#include "engine/motion/Route.h"
#include "engine/motion/Tween.h"
#include "engine/render/Figure.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/ui/PointerHandlers.h"

namespace Nuvor::Game {
namespace {

using namespace Engine;

// Walks its route up and down, looking where it goes.
class Stroller : public Component {
 public:
  void OnStarted() override {
    mover = Owner().Get<RouteMover>();
    mover->onEnd.Add(Delegate<void()>::Make<&Stroller::Turn>(this));
    Walk();
  }

  void Greet() {
    mover->StopMoving();
    Owner().Get<Figure>()->Play("happy");
    // GoOnLater is static and takes the stroller as a parameter, so the coroutine keeps its own
    // reference across the wait instead of a bare this.
    Routines::Start(Ref<Referable>(this), GoOnLater(this));
  }

 private:
  static Routine GoOnLater(Ref<Stroller> stroller) {
    co_await Seconds(1.5);
    stroller->Walk();
  }

  void Turn() {
    mover->reverse = !mover->reverse;
    Walk();
  }

  void Walk() {
    const Ref<Figure> figure = Owner().Get<Figure>();
    // With reverse false this gives flip true, so a figure on its way forward looks right.
    figure->flip = !mover->reverse;  // the art looks left
    figure->Play("walk");
    mover->StartMoving();
  }

  Ref<RouteMover> mover;
};

class WelcomeButton : public Component, public PressHandler {
 public:
  void OnPointerDown(const PointerRecord&) override { ScaleTo(Owner(), Vector3(1.1f), 0.1f); }
  void OnPointerUp(const PointerRecord&) override {
    ScaleTo(Owner(), Vector3(1), 0.2f).With(Ease::OutBack);
    for (const Ref<Object>& root : Scene::Current()->Roots()) {
      for (const Ref<Stroller>& stroller : root->GetAllBelow<Stroller>()) stroller->Greet();
    }
  }
};

}  // namespace

void Welcome::RegisterClasses() {
  Classes::Add<Stroller>("Stroller");
  Classes::Add<WelcomeButton>("WelcomeButton");
}

void Welcome::Show() {
  for (const char* path : {"Model/scene/Storey", "UI/View/UIWelcomeView"}) {
    // A template that can't be loaded is skipped, and the other is still made.
    if (const Asset<Template> file = Assets::Load<Template>(path)) file->MakeAll();
  }
}

}  // namespace Nuvor::Game
