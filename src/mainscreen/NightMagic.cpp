/*
 * Lays an effect over the main screen when a night is skipped and takes it away at the first event
 * that ends the night. The load gets the night scope, which is renewed at both ends.
 */
#include "mainscreen/NightMagic.h"

#include "assets/loader/LoaderMgr.h"
#include "engine/scene/Template.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/scene/ScenePiece.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::LoaderMgr;

void NightMagic::Register() {
  EventEmitter::Register<&NightMagic::OnBegin>(this);
  EventEmitter::Register<&NightMagic::OnEnd>(this);
  EventEmitter::Register<&NightMagic::OnDay>(this);
}

void NightMagic::OnBegin(SkipNightEvent&) {
  night.Renew();
  const auto play = [this](Framework::LocalCode, const Engine::Asset<Engine::Template>& file) {
    // A second begin finds the sparks there and adds no others.
    if (!file || !view || sparks) return;
    sparks = LoaderMgr::InstanceSync(file, view->ViewRoot);
    sparks->MoveToFront();  // below all buttons
  };
  Framework::ScenePiece::Load("Effect/Prefabs/BatMagic.prefab", play, night);
}

void NightMagic::End() {
  night.Renew();
  // Both end events may come; the second finds nothing to destroy.
  if (sparks) LoaderMgr::DestorySync(sparks);
  sparks = nullptr;
}

}  // namespace Nuvor::Game
