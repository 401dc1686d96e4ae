/*
 * Defines the records that guide lessons exchange with the rest of the game: questions with a
 * condition to fill in, the start and end of a lesson group, and changes that concern a level or a
 * building.
 */
#pragma once

#include <cstdint>
#include <memory>

#include "core/tables/GuideTables.h"
#include "engine/base/Delegate.h"
#include "engine/scene/Object.h"
#include "foundation/events/Event.h"
#include "presentation/ui/ViewId.h"

// What lessons wait for, and what they do.
namespace Nuvor::Game {

enum class GuideLogicOperationConditionType { Let, Never, SceneClicked };

struct GuideGroupEventRecord;

struct GuideLogicConditionEvent : Framework::Event {
  GuideLogicOperationConditionType type = GuideLogicOperationConditionType::Let;
  // Starts as false, so an event whose condition nobody sets says no.
  bool condition = false;
};
struct GuideLogicConditionEventCleanPet : Framework::Event {
  GuideFunc guideFunc{};
  Engine::Ref<Engine::Object> viewRoot;
  bool condition = false;
};
struct StartNewGuideGroupEvent : Framework::Event {
  // The record is only declared above; code that looks inside needs its full definition.
  std::shared_ptr<GuideGroupEventRecord> EventRecord;
  Engine::Delegate<void(uint32_t groupId, int32_t result)> FinishCallback;
};
struct GuideGroupFinishEvent : Framework::Event {
  uint32_t guideId = 0;
};
struct ParkLevelChangeEvent : Framework::Event {
  int32_t LastLevel = 0;
  int32_t CurrentLevel = 0;
};
struct MoveBuildingEvent : Framework::Event {
  uint32_t buildingId = 0;
};

}  // namespace Nuvor::Game
