/*
 * Carries a visit to a house or car shop from the way there to the way out. GoTo closes what is
 * open and emits the events that open the new place; Begin then loads the celebration scene, and
 * End removes it. Celebrate stores a callback and plays the scene, and Finish hands the callback
 * out once, whether the scene's signal or its end comes first. Begin must come before Welcome and
 * End, which read the building's row.
 */
#include "town/PropertyVisit.h"

#include "assets/loader/LoaderMgr.h"
#include "core/GamePlayer.h"
#include "core/events/CityEvents.h"
#include "core/events/FloorEvents.h"
#include "core/events/HostEvents.h"
#include "core/tables/Table.h"
#include "engine/physics/Area.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/audio/AudioT.h"
#include "presentation/scene/ScenePiece.h"
#include "presentation/scene/SceneSwitch.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIManager.h"
#include "story/DialogController.h"
#include "town/CityMapData.h"
#include "town/PropertyModel.h"

namespace Nuvor::Game {

using Engine::Asset, Engine::Object, Engine::Ref, Engine::Template;
using Framework::EventEmitter, Framework::LoaderMgr;

static const SoundId cheers{8}, fanfare{9};

void PropertyVisit::GoTo(const BuildingData& building) {
  const auto system = building.IsA(PropertyType::House) ? SystemEntry::House : SystemEntry::Carshop;
  Click2HouseEvent way{.houseName = building.buildingConfig()->mode_name,
                       .buildingId = building.buildingId,
                       .system = static_cast<int32_t>(system)};
  // The lambda owns copies of all it needs, so it doesn't depend on `building` when it runs.
  SceneSwitch::DisplaySceneSwitchClose([system, way] {
    // The old place is closed before the events open the new one, which may be of the same kind.
    Leave();
    if (ControllerManager::SystemIsOpened(SystemEntry::CityMap))
      ControllerManager::ExitSystem(SystemEntry::CityMap);
    EventEmitter::Emit(Click2HouseEvent(way));
    EventEmitter::Emit(ReturnBtnEvent{.currSystem = system, .lastSystem = SystemEntry::CityMap});
  });
}

void PropertyVisit::Leave() {
  for (const SystemEntry place : {SystemEntry::House, SystemEntry::Carshop}) {
    if (!ControllerManager::SystemIsOpened(place)) continue;
    ControllerManager::ExitSystem(place);
    EventEmitter::Emit(ResumeBoundsEvent());
  }
}

void PropertyVisit::Begin(uint32_t id, const std::string& name, std::function<void()> ready) {
  building = Table<Tables::tProperty>::FindItemByID(id);
  // Renewed before loading, so that this load belongs to the new visit and not to one before.
  visit.Renew();
  const auto show = [this, ready = std::move(ready)](Framework::LocalCode, const Asset<Template>& file) {
    if (!file) return;
    const Ref<Object> made = LoaderMgr::InstanceSync(file, Place().Find("TimeLine"));
    scene = made->Get<Engine::ClipPlayer>();
    // Comes after `scene` is set, so the caller can already ask for a Person.
    ready();
  };
  Framework::ScenePiece::Load("Model/Timeline/" + name + ".prefab", show, visit);
}

void PropertyVisit::End() {
  visit.Renew();
  // Dropped without a call: a celebration cut short by leaving doesn't run its callback later.
  finish = {};
  ShowScreens();
  if (scene) LoaderMgr::DestorySync(scene->Owner());
  scene = nullptr;
  // The row outlives the scene, so the name can still be read here.
  EventEmitter::Emit(ExitHouseEvent{.houseName = building->mode_name});
}

const Object& PropertyVisit::Place() const { return *The<PropertyModel>().houseRoot; }

Ref<Object> PropertyVisit::Person(const std::string& path) const {
  return scene ? scene->Owner().Find("People/" + path) : nullptr;
}

void PropertyVisit::LookAt(const Ref<Object>& target) const {
  if (!target) return;
  const Ref<Object> bounds = Place().Find("MoveBounds");
  const Ref<Engine::Area> area = bounds ? bounds->Get<Engine::Area>() : nullptr;
  const Engine::Vector3 wanted = target->WorldPosition();
  // With a MoveBounds area the camera goes to the point in it nearest to the target, else to the
  // target itself.
  EventEmitter::Emit(MoveCameraEvent{.pos = area ? area->Closest(wanted) : wanted});
}

void PropertyVisit::Welcome(const std::string& talk) const {
  PropertyModel& model = The<PropertyModel>();
  // Asked before AddFirstTime, which turns the answer to false. The first visit says `talk`, later
  // ones `talk` with "_1".
  const bool isFirst = model.GetFirstTime(building->id);
  if (isFirst) model.AddFirstTime(building->id);
  DialogController::DisplayDialog(isFirst ? talk : talk + "_1",
                                  {Framework::LanguageUtility::ToWords(building->name)});
}

// --- The celebration

void PropertyVisit::HideScreens() {
  areScreensHidden = true;
  Framework::UIManager::ShowScreens(false);
}

void PropertyVisit::ShowScreens() {
  // The flag lets this be called at any time: just the first call after HideScreens shows the
  // screens, so both End and Finish can use it.
  if (std::exchange(areScreensHidden, false)) Framework::UIManager::ShowScreens(true);
}

void PropertyVisit::Celebrate(std::function<void()> newFinish) {
  finish = std::move(newFinish);
  // Without a loaded scene nothing would ever signal the end, so the callback runs now.
  if (!scene) return Finish();
  // Otherwise a second celebration would add Finish to the list once more.
  scene->ended.Clear();
  scene->ended.Add(Engine::Delegate<void()>::Make<&PropertyVisit::Finish>(this));
  scene->Play();
}

void PropertyVisit::Finish() {
  // Emptied before the call, so a second signal finds nothing, and the callback itself may start
  // another celebration.
  const auto call = std::exchange(finish, {});
  if (!call) return;
  ShowScreens();
  call();
}

void PropertyVisit::Cheer() {
  AudioT::PlayGeneralAudio(cheers);
  AudioT::PlayGeneralAudio(fanfare);
}

}  // namespace Nuvor::Game
