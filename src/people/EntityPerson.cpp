/*
 * Gives a person a figure, a way to go and something to do on arrival. Walk, Ride, Glide and Stay
 * all go through SetOut, which stores the way and the callback and then asks for the matching
 * state; Arrive later runs that callback. Animation and light events reach everybody, and each
 * person picks out his own by object id.
 */
#include "people/EntityPerson.h"

#include <cmath>
#include <utility>

#include "building/light/LightReciver.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/bubbles/BubbleManager.h"

namespace Nuvor::Game {

using Engine::Object, Engine::Ref, Engine::Vector3;
using Framework::EventEmitter;

void EntityPerson::OnInit() {
  // Both handlers are bound to this object, so OnRelease has to take them off before it is
  // destroyed.
  EventEmitter::Register<&EntityPerson::OnAnimation>(this);
  EventEmitter::Register<&EntityPerson::OnLightTrigger>(this);
  const Ref<Object> model = Root->Find("model/SceneObject");
  // Somebody without a model still lives and walks; the figure methods below do nothing for him.
  if (!model) return;
  figure = model->Get<Engine::Figure>();
  lightReciver = model->Get<LightReciver>();
}

void EntityPerson::OnRelease() {
  EventEmitter::Unregister<&EntityPerson::OnAnimation>(this);
  EventEmitter::Unregister<&EntityPerson::OnLightTrigger>(this);
  Framework::BubbleManager::Free(bubbleMsg);
  bubbleMsg = nullptr;
  EntityBase::OnRelease();
}

void EntityPerson::TakeBubble(const char* canvasPath) {
  canvas = Root->Find(canvasPath);
  bubbleMsg = Framework::BubbleManager::Alloc(Root, canvas);
  if (bubbleMsg) bubbleMsg->IsNeedUpdatePos = false;
}

void EntityPerson::ShowBubble(bool isShown) {
  if (canvas) canvas->SetActive(isShown);
}

void EntityPerson::OnAnimation(PatchAnimationEvent& event) {
  if (CurState() && figure && figure->Owner().Id() == event.hashCode) CurState()->OnEvent(event.eventName);
}

void EntityPerson::OnLightTrigger(LightTriggerEvent& event) {
  constexpr int32_t indoors = 2;
  // Here the id is that of Root, while OnAnimation compares the figure's object.
  if (event.hashCode == Root->Id()) SetLightIgnore(event.triggerType == indoors);
}

// --- Ways

void EntityPerson::SetOut(StateType state, const Way& newWay, Arrival& then) {
  // Way and callback must be in place before ForceState, which calls OnEnter at once if he is in
  // that state already.
  way = newWay;
  arrival = std::move(then);
  RemoveFlag(EntityFlag::outScene);
  ForceState(state);
}

void EntityPerson::Walk(const Way& newWay, Arrival then) {
  // Path 0 is a real path; only a negative one without a place is refused.
  if (newWay.path >= 0 || newWay.place) return SetOut(StateType::Walk, newWay, then);
  Engine::Log::Error("{0} has no way to go", Root->Name());
  OnLost();
}

void EntityPerson::Ride(const Way& newWay, Arrival then) { SetOut(StateType::Path, newWay, then); }
void EntityPerson::Glide(Vector3 place, Arrival then) { SetOut(StateType::Move, {.place = place}, then); }

void EntityPerson::Stay(const std::string& ani, float seconds, Arrival then, StateType state) {
  // Set before SetOut, which may enter the state at once.
  stayLeft = seconds;
  SetOut(state, {}, then);
  PlayAni(ani);
}

// What follows may be the next way already.
void EntityPerson::Arrive() { std::exchange(arrival, {})(); }

void EntityPerson::SetPosOutScreen() {
  SetState(StateType::Idle);
  AddFlag(EntityFlag::outScene);
  Root->SetPosition(Vector3(-10000));
}

// --- Figure

void EntityPerson::PlayAni(const std::string& name, float speed) {
  if (!figure) return;
  // The speed changes even when the clip plays already, so a walk can quicken without starting
  // over.
  figure->SetSpeed(speed);
  if (figure->CurrentClip() == name) return;
  figure->Play(name);
  if (figure->Loops()) figure->SetTime(Engine::Random::Show().Real());  // not all in step
}

void EntityPerson::SetSpriteFlip(bool isRight) {
  if (figure) figure->flip = isRight;
}

void EntityPerson::TurnFrom(float lastX) {
  const float way = Root->Position().x - lastX;
  // Standing still or moving only up or down keeps the side he last looked to.
  if (std::abs(way) > 0.0001f) SetSpriteFlip(way > 0);
}

void EntityPerson::SetSpriteLayer(int32_t order) {
  if (figure) figure->order = order;
}

void EntityPerson::SetLightIgnore(bool isIndoors) {
  if (lightReciver) lightReciver->SetLock(isIndoors);
}

}  // namespace Nuvor::Game
