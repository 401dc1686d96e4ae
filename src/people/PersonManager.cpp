/*
 * Owns everybody in the scene, from the loading of a figure to its removal. Figures load
 * asynchronously; when one is there, its person joins the list, gets the figure as Root and is
 * updated every frame. Removals are collected and carried out after the updates. All of this
 * shares one Crowd, reached through Here(), and Init must run first because it creates the node
 * under which figures are placed. The Crowd also keeps count of two things in short supply: turns
 * for each company, and glow effects.
 */
#include "people/PersonManager.h"

#include <algorithm>
#include <set>
#include <unordered_map>

#include "assets/loader/InstancePool.h"
#include "assets/loader/LoaderMgr.h"
#include "core/GamePlayer.h"
#include "core/events/PeopleEvents.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/MallTables.h"
#include "core/tables/PetTables.h"
#include "core/tables/ShopTables.h"
#include "core/tables/Table.h"
#include "engine/base/Json.h"
#include "engine/base/Random.h"
#include "foundation/events/EventEmitter.h"
#include "people/figures/EntityDelivery.h"
#include "people/figures/EntityEmployee.h"
#include "people/figures/EntityGuard.h"
#include "people/figures/EntityMallNegativeNpc.h"
#include "people/figures/EntityMallPositiveNpc.h"
#include "people/figures/EntityPet.h"
#include "people/figures/EntityStoreWorker.h"
#include "people/figures/EntityWa.h"
#include "presentation/scene/SceneMgr.h"
#include "shop/ShopEmployeeData.h"

namespace Nuvor::Game {
namespace {

using Engine::Object, Engine::Ref;
using Framework::InstancePool, Framework::LoaderMgr;

constexpr const char* highMood = "Effect/Prefabs/common_baoqi01.prefab";
// The limit on effects holds for the whole scene, those on turns and waiting for each company
// alone.
constexpr int32_t mostHighMoods = 50, mostTurns = 6;
constexpr size_t mostWaiting = 20;

// Taken counts the turns given out and not yet returned. Who waits is served in order of arrival.
struct Turns {
  int32_t taken = 0;
  std::vector<uint32_t> waiting;
};

// Persons owns everybody; leaving only refers to some of them, who stay in persons until the end
// of OnUpdate.
struct Crowd {
  std::vector<std::unique_ptr<EntityPerson>> persons;
  std::vector<Ref<EntityPerson>> leaving;
  Ref<Object> root;  // above all figures
  // LoadFigure passes it to every load, and OnRelease renews it when the scene goes.
  Engine::Scope scene;
  std::unordered_map<uint32_t, Turns> turns;  // by company
  int32_t highMoods = 0;
  std::set<uint32_t> cooks;  // who has come, or is on the way
};

Crowd& Here() {
  // Made at the first call and never deleted, so it still exists for whatever is torn down late at
  // exit.
  static Crowd& crowd = *new Crowd;
  return crowd;
}

template <class Matches>
Ref<EntityPerson> Find(Matches&& matches) {
  // The first match in the list wins; null when there is none.
  const auto& persons = Here().persons;
  const auto found = std::ranges::find_if(persons, [&](const auto& person) { return matches(*person); });
  return found == persons.end() ? nullptr : found->get();
}

// Who is out of sight comes again; else somebody new does.
template <class T>
void Call(const std::string& looks, std::function<void(T&)> come) {
  // Only the class and the flag decide who is free. Looks matter just for somebody new: who comes
  // again keeps the figure he has.
  const auto isFree = [](const EntityPerson& person) {
    return dynamic_cast<const T*>(&person) && person.HasFlag(EntityFlag::outScene);
  };
  // For a known person come runs before Call returns, for a new one only when the figure has
  // loaded. Callers can't count on either.
  if (const Ref<T> known = Find(isFree).template As<T>()) return come(*known);
  PersonManager::LoadFigure(Engine::Format("Model/character/{0}.prefab", looks),
                            [come, looks](Ref<Object> figure) {
                              figure->SetName(looks);
                              // He joins the list before come runs, because Init gives him the
                              // Root that his orders work on.
                              come(*PersonManager::AddEntity(std::make_unique<T>(), figure));
                            });
}

Base::AssetFrom Source() { return Base::LoadingSetting::Instance().GetLoadAppearence(); }

// The settings hold whole numbers: 2500 gives a speed of 2.5.
float Thousandths(Setting setting) { return static_cast<float>(tGlobal::NumberOf(setting)) / 1000; }

void GiveTurn(uint32_t uid) { Framework::EventEmitter::Emit(EmployeeWorkStatePopEvent{.uid = uid}); }

}  // namespace

// --- The scene

void PersonManager::Init() {
  const Ref<Object> scene = Framework::SceneMgr::CurSceneRoot();
  Here().root = Object::Create("Person", scene);
  DeliveryTrans = scene->Find("Dynamic/DeliveryPerson");
  RunSpeed = static_cast<float>(tGlobal::NumberOf(Setting::RunningSpeed));
  // An empty setting leaves WorkNormalAni as it was.
  if (const std::string& clips = tGlobal::TextOf(Setting::WorkClips); !clips.empty())
    WorkNormalAni = Engine::ReadJson<std::vector<std::string>>(clips);
  // Until the pool is ready GetHighEft hands out nothing.
  InstancePool::InitPool(highMood, 4, Base::LoadingSetting::Instance().GetLoadEffect(),
                         LoaderMgr::Priority::ENTITY, LoaderMgr::Channel::Appearence,
                         Framework::InstancePoolInflationType::Double);
}

void PersonManager::OnRelease() {
  // Everybody is released before anybody is destroyed, so an OnRelease can still find the others
  // in the list.
  for (const auto& person : Here().persons) person->OnRelease();
  Here().persons.clear();
  Here().leaving.clear();
  Here().turns.clear();
  Here().cooks.clear();
  Here().scene.Renew();
}

// Who comes meanwhile begins with the next frame.
void PersonManager::OnUpdate() {
  Crowd& crowd = Here();
  const auto seconds = static_cast<float>(Engine::Clock::gameTime);
  const size_t count = crowd.persons.size();
  // Goes by index up to the old count, because an update may add somebody and the growing vector
  // would invalidate iterators.
  for (size_t i = 0; i < count; ++i) crowd.persons[i]->Update(seconds);
  if (crowd.leaving.empty()) return;
  // The list is emptied before the loop, so a removal asked for by one of these OnRelease calls is
  // kept for the next frame.
  const std::vector<Ref<EntityPerson>> leaving = std::exchange(crowd.leaving, {});
  for (const Ref<EntityPerson>& person : leaving) {
    person->OnRelease();
    // The figure goes first: erasing the person below destroys the object that holds Root.
    LoaderMgr::DestorySync(person->Root);
    std::erase_if(crowd.persons, [&](const auto& known) { return known.get() == person.Get(); });
  }
}

// --- Coming and going

void PersonManager::LoadFigure(const std::string& path, std::function<void(Ref<Object>)> come) {
  const auto make = [come = std::move(come)](Framework::LocalCode,
                                             const Engine::Asset<Engine::Template>& file) {
    // When the file can't be loaded, come isn't called and nobody appears.
    if (file) come(LoaderMgr::InstanceSync(file, Here().root));
  };
  LoaderMgr::LoadAsync<Engine::Template>(path, Source(), LoaderMgr::Channel::Appearence,
                                         LoaderMgr::Priority::HIGHT_PRIORITY, true, make, Here().scene);
}

// Where walkers wait in a building without ways to stroll.
static Engine::Vector3 GetInitPos() {
  const auto points = Framework::SceneMgr::CurSceneRoot()->Find("RandomPoint")->Children();
  return Engine::Random::Play().AnyOf(points)->WorldPosition();
}

void PersonManager::CreateRandomWalk(const std::string& skinName) {
  LoadFigure(Engine::Format("Model/character/{0}.prefab", skinName), [skinName](Ref<Object> figure) {
    figure->SetName(skinName);
    // He needs his place before he is told to walk, and has to be added before that too, since
    // only then he has a Root.
    figure->SetPosition(GetInitPos());
    AddEntity(std::make_unique<EntityGuard>(), figure)->NotifyRandomWalk();
  });
}

void PersonManager::InitRandomWalker() {
  for (const uint32_t id : The<ShopEmployeeData>().employees) {
    const auto* const row = Table<Tables::tShopEmployee>::FindItemByID(id);
    // Other kinds of shop employees, and ids without a row, are passed over.
    if (row && row->type == EmployeeType::Walker) CreateRandomWalk(row->prefab);
  }
}

void PersonManager::CreatePetEntity(uint32_t petId) {
  const auto* const row = Table<Tables::tPets>::FindItemByID(petId);
  if (!row) return;
  LoadFigure(Engine::Format("Model/pet/scene_pet_{0}.prefab", row->prefab), [petId](Ref<Object> figure) {
    AddEntity(std::make_unique<EntityPet>(petId), figure)->NotifyStart();
  });
}

void PersonManager::NotifyCallDeliver(uint32_t storeId, uint32_t orderId) {
  Call<EntityDelivery>("delivery", [storeId, orderId](EntityDelivery& courier) {
    courier.NotifyInitToParkinglot(storeId, orderId);
  });
}

void PersonManager::NotifyCallMallPositiveNpc(const std::string& skinName,
                                              std::function<void(EntityMallPositiveNpc&)> come) {
  Call(skinName, std::move(come));
}

void PersonManager::NotifyCallNegativeMallNpc(const std::string& skinName,
                                              std::function<void(EntityMallNegativeNpc&)> come) {
  Call(skinName, std::move(come));
}

void PersonManager::CreateEntityWa(std::function<void(EntityWa&)> come) { Call("wa", std::move(come)); }

void PersonManager::CreatStoreWorkerEntity(uint32_t workerId) {
  const auto* const row = Table<Tables::tShopworker>::FindItemByID(workerId);
  // The insert both asks and marks, before loading begins, so a second call while the figure still
  // loads brings no second cook. An id without a row isn't marked.
  if (!row || !Here().cooks.insert(workerId).second) return;
  LoadFigure(Engine::Format("Model/storeworker/{0}.prefab", row->prefab), [workerId](Ref<Object> figure) {
    // The cook starts out of sight, with outScene set, and stays there until given a way.
    AddEntity(std::make_unique<EntityStoreWorker>(workerId), figure)->SetPosOutScreen();
  });
}

Ref<Object> PersonManager::PersonNode() { return Here().root; }

void PersonManager::Add(std::unique_ptr<EntityPerson> person, Ref<Object> figure) {
  Here().persons.push_back(std::move(person));
  // He is in the list before Init, so whatever OnInit sets off can already find him.
  Here().persons.back()->Init(figure);
}

void PersonManager::RemoveEntity(const Ref<EntityPerson>& person) {
  // Somebody noted twice would be released twice, the second time after his object is gone.
  if (!person || std::ranges::find(Here().leaving, person) != Here().leaving.end()) return;
  Here().leaving.push_back(person);
}

// --- Finding

const std::vector<std::unique_ptr<EntityPerson>>& PersonManager::Persons() { return Here().persons; }

Ref<EntityPerson> PersonManager::GetEntityByUID(uint32_t uid) {
  return Find([&](const EntityPerson& person) { return person.UId == uid; });
}

Ref<EntityProperty> PersonManager::GetEntityManager() {
  return Find([](const EntityPerson& person) { return person.EntityType == EntityType::Mananger; })
      .As<EntityProperty>();
}

Ref<EntityProperty> PersonManager::GetRequestServiceEvent() {
  const auto hasTime = [](const EntityPerson& person) {
    // The type is taken as proof of the class, which the static_cast below relies on.
    if (person.EntityType != EntityType::Property || !person.HasFlag(EntityFlag::work)) return false;
    const auto& helper = static_cast<const EntityProperty&>(person);
    // An empty name also rules out somebody who has been given a room but hasn't begun on it.
    return !helper.IsGoingHome() && helper.ServiceRoomName.empty();
  };
  return Find(hasTime).As<EntityProperty>();
}

Ref<EntityWa> PersonManager::GetEntityWa() {
  return Find([](const EntityPerson& person) { return person.EntityType == EntityType::Wa; }).As<EntityWa>();
}

Ref<EntityPerson> PersonManager::GetMallNpc(EntityType type) {
  return Find([type](const EntityPerson& person) {
    // Those out of sight remain in the list for Call to use again, so they must be left out here.
    return person.EntityType == type && !person.HasFlag(EntityFlag::outScene);
  });
}

Ref<EntityStoreWorker> PersonManager::GetEntityStoreWorker(uint32_t workerId) {
  const auto isIt = [&](const EntityPerson& person) {
    const auto* const worker = dynamic_cast<const EntityStoreWorker*>(&person);
    return worker && worker->WorkerId == workerId;
  };
  return Find(isIt).As<EntityStoreWorker>();
}

Ref<EntityPet> PersonManager::GetEntityPet(uint32_t petId) {
  const auto isIt = [&](const EntityPerson& person) {
    return person.EntityType == EntityType::Pet && static_cast<const EntityPet&>(person).PetId == petId;
  };
  return Find(isIt).As<EntityPet>();
}

bool PersonManager::NotifyTreeHold(uint32_t companyId, uint32_t furIndex, uint32_t conditionId) {
  for (const auto& person : Here().persons) {
    auto* const employee = dynamic_cast<EntityEmployee*>(person.get());
    // Only the second part of FurIndex is compared, and the first employee who fits takes the
    // condition. False means that nobody did.
    if (!employee || employee->CompanyId != companyId || employee->FurIndex.second != furIndex) continue;
    employee->story.AddTreeHoldCondition(conditionId);
    return true;
  }
  return false;
}

// --- Turns

void PersonManager::EnqueueEmployeeWorkStatePop(uint32_t companyId, uint32_t entityUId) {
  // A company's first request creates its entry, with no turn taken.
  Turns& turns = Here().turns[companyId];
  // With nobody returning a turn, requests 1 to 6 are served at once, 7 to 26 wait, and the 27th
  // is dropped.
  if (turns.taken < mostTurns) {
    ++turns.taken;
    GiveTurn(entityUId);
  } else if (turns.waiting.size() < mostWaiting) {
    turns.waiting.push_back(entityUId);
  }
}

void PersonManager::RefreshEnqueueEmployeeWorkStatePop(uint32_t companyId) {
  Turns& turns = Here().turns[companyId];
  // A returned turn goes straight to the next in line, so taken stays the same: with 6 taken and 2
  // waiting, one return leaves 6 and 1. It falls only when nobody waits, and not below 0, even if
  // a turn comes back after the company was cleared.
  if (turns.waiting.empty()) {
    turns.taken = std::max(turns.taken - 1, 0);
    return;
  }
  const uint32_t next = turns.waiting.front();
  // Taken off the list before the event goes out, since a listener may come back here at once.
  turns.waiting.erase(turns.waiting.begin());
  // Who has left the game meanwhile is skipped. Each call removes one entry, so the recursion ends
  // at the latest with an empty list.
  if (!GetEntityByUID(next)) return RefreshEnqueueEmployeeWorkStatePop(companyId);
  GiveTurn(next);
}

// Forgets the turns taken as well as those waiting, so the company starts again from nothing.
void PersonManager::ClearEmployeeWorkStatePop(uint32_t companyId) { Here().turns.erase(companyId); }

// --- High spirits

Ref<Object> PersonManager::GetHighEft() {
  // Callers have to cope with null, which means that 50 are in use or the pool isn't ready. Each
  // effect handed out has to come back through RecycleHighEft, or its share of the limit stays
  // taken.
  if (Here().highMoods >= mostHighMoods || !InstancePool::PoolIsInit(highMood)) return nullptr;
  ++Here().highMoods;
  return InstancePool::Allocate(highMood);
}

void PersonManager::RecycleHighEft(const Ref<Object>& effect) {
  // Null didn't count when it was handed out, so giving it back must not lower the count.
  if (!effect) return;
  --Here().highMoods;
  InstancePool::Recycle(effect);
}

float PersonManager::GetSpeedInMallByType(EntityType type) {
  switch (type) {
    case EntityType::Pet:
      return Thousandths(Setting::PetSpeed);
    case EntityType::Delivery:
      return Thousandths(Setting::CourierSpeed);
    case EntityType::StoreWorker:
      return Thousandths(Setting::CookSpeed);
    default:
      // All other types share this fixed speed, which no setting changes.
      return 2.5f;
  }
}

}  // namespace Nuvor::Game
