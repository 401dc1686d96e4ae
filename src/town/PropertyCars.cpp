/*
 * Puts one instance of a shared car model on each place of a house that has a car, and lets taps
 * pick one and a road take it away. Show clears what stood before and loads the model; its
 * callback sizes cards and bodies together and AddCar fills them place by place. Both lists, and
 * the indices chosen and driving, count places from 0. DriveOff sets driving, which blocks Choose
 * until Rest and makes OnUpdate turn the picture by the direction of travel.
 */
#include "town/PropertyCars.h"

#include "assets/loader/LoaderMgr.h"
#include "core/tables/CityTables.h"
#include "engine/base/TextFormat.h"
#include "engine/motion/Tween.h"
#include "foundation/loop/GlobalAdaptor.h"
#include "presentation/scene/ScenePiece.h"
#include "presentation/ui/UIHelper.h"
#include "presentation/ui/WorldTap.h"

namespace Nuvor::Game {
namespace {

using Engine::Asset, Engine::Object, Engine::Ref, Engine::Template, Engine::Vector3;
using Framework::GlobalAdaptor, Framework::LoaderMgr, Framework::LoopAdaptor;

constexpr uint32_t isCar = 20000;  // ObjectId of all that is no ground

void OnTap(Ref<Object> object, std::function<void()> action) {
  const auto area = object ? object->Get<FirmWare::WorldEventAdaptor>() : nullptr;
  if (area) Framework::WorldTap::Add(*area, std::move(action));
}

Engine::Sprite PictureOf(const std::string& name) { return Engine::Sprite("Scene_vehicle/" + name); }

}  // namespace

void PropertyCars::Show(const Object& house, const std::vector<uint32_t>& ids, std::function<void()> ready) {
  Clear();
  std::vector<Ref<Object>> places;
  // The scene numbers its places from 1, the lists from 0: ids[0] stands at Cars/pos1/carPos.
  for (size_t i = 1; i <= ids.size(); ++i)
    places.push_back(house.Find(Engine::Format("Cars/pos{0}/carPos", i)));
  OnTap(house.Find("ClickGround"), [this] { Choose(none); });

  const auto fill = [=, this](Framework::LocalCode, const Asset<Template>& model) {
    if (!model) return;
    // Both lists get their full size before the loop, because AddCar holds a reference into cards
    // and writes bodies by index.
    cards.resize(ids.size());
    bodies.resize(ids.size());
    for (size_t i = 0; i < ids.size(); ++i) {
      Engine::Bind(cards[i], *places[i]);
      cards[i].carId = ids[i];
      AddCar(static_cast<int>(i), model);
    }
    ready();
  };
  Framework::ScenePiece::Load("Model/Car/BossCar_001.prefab", fill, visit);
  // Frames may pass before the model is there; OnUpdate returns early then, since nothing is
  // driving.
  GlobalAdaptor::loopAdaptor().update.Add(LoopAdaptor::List::Handler::Make<&PropertyCars::OnUpdate>(this));
}

void PropertyCars::Clear() {
  visit.Renew();
  // Show calls Clear first, so showing again doesn't leave OnUpdate in the list twice.
  GlobalAdaptor::loopAdaptor().update.RemoveAll(
      LoopAdaptor::List::Handler::Make<&PropertyCars::OnUpdate>(this));
  for (const Ref<Engine::Picture>& body : bodies) {
    // A body sits on the "Node" child, so its parent is the whole car. Places without a car have a
    // null body.
    if (body) LoaderMgr::DestorySync(body->Owner().Parent());
  }
  bodies.clear();
  cards.clear();
  chosen = driving = none;
}

void PropertyCars::AddCar(int place, const Asset<Template>& model) {
  CarEntity& card = cards[place];
  const Tables::tCar* const row = card.Config();
  // A place whose id has no tCar row is switched off, and its body stays null.
  card.root->Owner().SetActive(row);
  card.bottomUI->SetActive(false);
  if (!row) return;
  card.Fill(*row);
  const Ref<Object> car = LoaderMgr::InstanceSync(model, card.root->Owner());
  car->SetName(row->pfbName);
  const auto area = car->Get<FirmWare::WorldEventAdaptor>();
  area->ObjectId = isCar;
  area->SecondId = static_cast<uint32_t>(place);
  OnTap(car, [this, place] {
    Framework::UIHelper::PlayTap();
    Choose(place);
  });
  bodies[place] = car->Find("Node")->Get<Engine::Picture>();
  bodies[place]->sprite = PictureOf(row->*look);
}

void PropertyCars::Choose(int place) {
  // A second tap on the chosen car changes nothing and doesn't call onChosen.
  if (driving != none || place == chosen) return;
  const int before = std::exchange(chosen, place);
  if (before != none) cards[before].bottomUI->SetActive(false);
  if (place != none) cards[place].bottomUI->SetActive(true);
  if (onChosen) onChosen(before, place);
}

// --- On the road

Ref<Object> PropertyCars::Driving() const {
  return driving == none ? nullptr : Ref<Object>(cards[driving].root->Owner());
}

void PropertyCars::DriveOff(int place, std::function<void()> arrived) {
  Engine::RouteMover& mover = *cards[place].root;
  Engine::Tweens::StopAll(mover.Owner());
  cards[place].bottomUI->SetActive(false);
  if (chosen == place) chosen = none;
  // Set before the road is looked up: even when `arrived` runs at once for want of a road, Choose
  // stays blocked until Rest.
  driving = place;
  const Ref<Object> road = mover.Owner().Parent()->Find("CarPath");
  mover.route = road ? road->Get<Engine::Route>() : nullptr;
  mover.onEnd.Clear();
  if (!mover.route) return arrived();
  mover.onEnd.Add(std::move(arrived));
  mover.StartMoving();
  // Taken anew for each drive, so that the first step isn't measured from where an earlier car
  // ended.
  last = mover.Owner().WorldPosition();
}

// Down the scene a car is seen from its front, up from behind.
void PropertyCars::OnUpdate(LoopAdaptor&) {
  const Ref<Object> car = Driving();
  if (!car) return;
  const Vector3 now = car->WorldPosition(), way = now - std::exchange(last, now);
  // A step without movement on both axes gives no clear direction, so the last picture stays.
  if (way.x == 0 || way.y == 0) return;
  const std::string& name = cards[driving].Config()->pfbName;
  bodies[driving]->sprite = PictureOf(way.y > 0 ? name + "_1" : name);
  // The front picture is mirrored on the way right, the back one on the way left: for up and left
  // both sides are true, for down and right both are false.
  bodies[driving]->flip = (way.y > 0) == (way.x < 0);
}

}  // namespace Nuvor::Game
