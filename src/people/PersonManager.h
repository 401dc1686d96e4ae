#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "core/events/ClockEvents.h"
#include "core/events/PeopleEvents.h"
#include "people/figures/EntityProperty.h"

namespace Nuvor::Game {

class EntityDelivery;
class EntityMallNegativeNpc;
class EntityMallPositiveNpc;
class EntityPet;
class EntityStoreWorker;
class EntityWa;

// Everybody in the scene.
class PersonManager {
 public:
  // The scene stands.
  static void Init();
  // Every frame.
  static void OnUpdate();
  // The scene is left.
  static void OnRelease();

  // --- Coming and going

  // Loads a figure like "Model/character/emp01.prefab" and makes it for somebody who comes now. Nobody comes
  // when it is missing, or when the scene is left before.
  static void LoadFigure(const std::string& path, std::function<void(Engine::Ref<Engine::Object>)> come);
  template <class T>
  static Engine::Ref<T> AddEntity(std::unique_ptr<T> person, Engine::Ref<Engine::Object> figure) {
    T* const added = person.get();
    Add(std::move(person), figure);
    return added;
  }
  // At the end of the next update, together with the figure.
  static void RemoveEntity(const Engine::Ref<EntityPerson>& person);

  // Somebody new strolls about, with the looks of a tShopEmployee row.
  static void CreateRandomWalk(const std::string& skinName);
  // So do all whom the player has hired for that.
  static void InitRandomWalker();
  // tPets id
  static void CreatePetEntity(uint32_t petId);
  // A courier sets out for an order.
  static void NotifyCallDeliver(uint32_t storeId, uint32_t orderId);
  // Visitors of the mall. One who has been here before comes again, looking as he did then.
  static void NotifyCallMallPositiveNpc(const std::string& skinName,
                                        std::function<void(EntityMallPositiveNpc&)> come);
  static void NotifyCallNegativeMallNpc(const std::string& skinName,
                                        std::function<void(EntityMallNegativeNpc&)> come);
  static void CreateEntityWa(std::function<void(EntityWa&)> come);
  // tShopworker id. Nobody comes twice.
  static void CreatStoreWorkerEntity(uint32_t workerId);

  // --- Finding. The first one, or none.

  static const std::vector<std::unique_ptr<EntityPerson>>& Persons();
  static Engine::Ref<EntityPerson> GetEntityByUID(uint32_t uid);
  static Engine::Ref<EntityProperty> GetEntityManager();         // the boss
  static Engine::Ref<EntityProperty> GetRequestServiceEvent();   // staff of the property centre with time
  static Engine::Ref<EntityWa> GetEntityWa();                    // the frog
  static Engine::Ref<EntityPerson> GetMallNpc(EntityType type);  // in sight
  static Engine::Ref<EntityStoreWorker> GetEntityStoreWorker(uint32_t workerId);
  static Engine::Ref<EntityPet> GetEntityPet(uint32_t petId);

  // Somebody of a company, by the number of his desk, has a story to tell. False when nobody is there.
  static bool NotifyTreeHold(uint32_t companyId, uint32_t furIndex, uint32_t conditionId);

  // --- Turns to say something at work: few of a company at a time, the others wait for theirs.

  // Raises EmployeeWorkStatePopEvent when it is his turn.
  static void EnqueueEmployeeWorkStatePop(uint32_t companyId, uint32_t entityUId);
  // He is done.
  static void RefreshEnqueueEmployeeWorkStatePop(uint32_t companyId);
  static void ClearEmployeeWorkStatePop(uint32_t companyId);

  // --- The glow around those in high spirits. None when there are too many.

  static Engine::Ref<Engine::Object> GetHighEft();
  static void RecycleHighEft(const Engine::Ref<Engine::Object>& effect);

  // Units a second
  static inline float RunSpeed = 3;
  static float GetSpeedInMallByType(EntityType type);
  // Clips of ordinary work, like "type{0}": with 1 for who looks left, else with 2
  static inline std::vector<std::string> WorkNormalAni;
  // Above all who move in the house
  static Engine::Ref<Engine::Object> PersonNode();
  // "Dynamic/DeliveryPerson", above all who move in the mall
  static inline Engine::Ref<Engine::Object> DeliveryTrans;

 private:
  static void Add(std::unique_ptr<EntityPerson> person, Engine::Ref<Engine::Object> figure);
  static void Release(EntityPerson& person);
};

}  // namespace Nuvor::Game
