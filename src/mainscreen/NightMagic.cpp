#include "mainscreen/NightMagic.h"

#include "assets/loader/LoaderMgr.h"
#include "engine/scene/Template.h"
#include "foundation/events/EventEmitter.h"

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
    if (!file || !view || sparks) return;
    sparks = LoaderMgr::InstanceSync(file, view->ViewRoot);
    sparks->MoveToFront();  // below all buttons
  };
  LoaderMgr::LoadAsync<Engine::Template>(
      "Effect/Prefabs/BatMagic.prefab", Base::LoadingSetting::Instance().GetLoadEffect(),
      LoaderMgr::Channel::Effect, LoaderMgr::Priority::HIGHT_PRIORITY, true, play, night);
}

void NightMagic::End() {
  night.Renew();
  if (sparks) LoaderMgr::DestorySync(sparks);
  sparks = nullptr;
}

}  // namespace Nuvor::Game
