#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/tables/GuideTables.h"
#include "engine/scene/Object.h"
#include "presentation/ui/ViewId.h"

namespace Nuvor::Game {

struct BuildRoomEndEvent;
struct BuildRoomStartEvent;
struct CanContractCompanyEvent;
struct CompanySettleEvent;
struct ComposeTimesEvent;
struct CreatOrderEvent;
struct GuiLogicUINodeStatusChangeEvent;
struct PowerChangeEvent;
struct PurseFullEvent;
struct SceneShowCompanyLvUpEvent;
struct SceneShowRoomBrokerEvent;
struct StarChangeEvent;
struct StartGameTimeEvent;
struct StoreCanUnlockEvent;

// Something that lessons wait for, with what they may point at.
struct GuideMoment {
  GuideEvent kind{};
  uint32_t roomId = 0;
  std::string roomName;
  Engine::Ref<Engine::Object> place;  // a mark over the room, or the part of a screen that has come up
  eVIEW_ID viewId = eVIEW_ID::Null;   // of that part

  // Whether the group waits for this.
  bool CountsFor(const Tables::tGuideGroup& group) const;

  // None when the event brings nothing to teach.
  static std::optional<GuideMoment> Of(const GuiLogicUINodeStatusChangeEvent& event);
  static std::optional<GuideMoment> Of(const StarChangeEvent& event);
  static std::optional<GuideMoment> Of(const CompanySettleEvent& event);
  static std::optional<GuideMoment> Of(const SceneShowCompanyLvUpEvent& event);
  static std::optional<GuideMoment> Of(const BuildRoomEndEvent& event);
  static std::optional<GuideMoment> Of(const BuildRoomStartEvent& event);
  static std::optional<GuideMoment> Of(const SceneShowRoomBrokerEvent& event);
  static std::optional<GuideMoment> Of(const PowerChangeEvent& event);
  static std::optional<GuideMoment> Of(const CanContractCompanyEvent& event);
  static std::optional<GuideMoment> Of(const StartGameTimeEvent& event);
  static std::optional<GuideMoment> Of(const StoreCanUnlockEvent& event);
  static std::optional<GuideMoment> Of(const ComposeTimesEvent& event);
  static std::optional<GuideMoment> Of(const CreatOrderEvent& event);
  static std::optional<GuideMoment> Of(const PurseFullEvent& event);
};

// Each thing that happened once: marks are announced whenever they are drawn again.
struct GuideMoments {
  std::vector<GuideMoment> list;
  void Add(const GuideMoment& moment);
};

}  // namespace Nuvor::Game
