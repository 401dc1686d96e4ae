/*
 * Translates game events into GuideMoment values and decides which lesson groups such a moment
 * counts for. The Of overloads pick out kind, room and scene object, and two of them give nothing
 * when the event has nothing to teach. CountsFor then compares the moment with a group's table
 * row, while GuideMoments::Add keeps a list in which a repeated moment replaces the earlier one.
 */
#include "lessons/GuideMoment.h"

#include "core/GamePlayer.h"
#include "core/events/ClockEvents.h"
#include "core/events/CompanyEvents.h"
#include "core/events/GuideEvents.h"
#include "core/events/MallEvents.h"
#include "core/events/MergeEvents.h"
#include "core/events/RoomEvents.h"
#include "core/events/WalletEvents.h"
#include "mall/kitchen/DevMenuModel.h"
#include "presentation/ui/SomeViewStatusChange.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {
namespace {

bool IsPartOf(const Engine::Ref<Engine::Object>& part, const Tables::tGuideGroup& group) {
  const auto view = Framework::UIManager::GetView(group.viewId);
  // Looks the node up anew and compares objects, not names. Without the test of part, a null place
  // would match a path that finds nothing.
  return part && view && view->ViewRoot && view->ViewRoot->Find(group.keepUINode) == part;
}

}  // namespace

bool GuideMoment::CountsFor(const Tables::tGuideGroup& group) const {
  // A store that is ready has no event of its own.
  const GuideEvent wanted =
      group.keepEvent == GuideEvent::StoreBuildFinish ? GuideEvent::RoomBroken : group.keepEvent;
  if (kind != wanted) return false;
  // The kind decides what else must agree. A RoomBuilded of room 6 doesn't count for a group with
  // roomId 5, whereas RoomBroken and CompanyCanLvUp count whatever room they carry.
  switch (kind) {
    case GuideEvent::OpenUINode:
    case GuideEvent::CloseUINode:
      return viewId == group.viewId && IsPartOf(place, group);
    case GuideEvent::ContractCompany:
    case GuideEvent::RoomBuilded:
    case GuideEvent::RoomStartBuild:
    case GuideEvent::CanContractCompany:
      return roomId == group.roomId;
    default:
      return true;
  }
}

using Moment = std::optional<GuideMoment>;

Moment GuideMoment::Of(const GuiLogicUINodeStatusChangeEvent& event) {
  return GuideMoment{.kind = event.status ? GuideEvent::OpenUINode : GuideEvent::CloseUINode,
                     .place = event.changedUINode,
                     .viewId = event.viewId};
}
Moment GuideMoment::Of(const StarChangeEvent&) { return GuideMoment{GuideEvent::StarChange}; }
Moment GuideMoment::Of(const CompanySettleEvent& event) {
  return GuideMoment{GuideEvent::ContractCompany, static_cast<uint32_t>(event.roomId), event.roomName};
}
Moment GuideMoment::Of(const SceneShowCompanyLvUpEvent& event) {
  return GuideMoment{GuideEvent::CompanyCanLvUp, event.roomId, event.roomName, event.clickItem};
}
Moment GuideMoment::Of(const BuildRoomEndEvent& event) {
  return GuideMoment{GuideEvent::RoomBuilded, static_cast<uint32_t>(event.roomId), event.roomName};
}
Moment GuideMoment::Of(const BuildRoomStartEvent& event) {
  return GuideMoment{GuideEvent::RoomStartBuild, static_cast<uint32_t>(event.roomId), event.roomName};
}
Moment GuideMoment::Of(const SceneShowRoomBrokerEvent& event) {
  return GuideMoment{GuideEvent::RoomBroken, event.roomId, event.roomName, event.clickItem};
}
Moment GuideMoment::Of(const PowerChangeEvent& event) {
  // The event also comes without a shortage, and then there is no moment.
  return event.notEnoughtPower ? Moment(GuideMoment{GuideEvent::NotEnoughPower}) : Moment();
}
Moment GuideMoment::Of(const CanContractCompanyEvent& event) {
  return GuideMoment{GuideEvent::CanContractCompany, static_cast<uint32_t>(event.roomId)};
}
Moment GuideMoment::Of(const StartGameTimeEvent&) { return GuideMoment{GuideEvent::FloorLoaded}; }
Moment GuideMoment::Of(const StoreCanUnlockEvent&) { return GuideMoment{GuideEvent::UnlockStore}; }
Moment GuideMoment::Of(const ComposeTimesEvent&) {
  const DevMenuModel& kitchen = The<DevMenuModel>();
  // Counts only while something can be cooked and nothing has been invented yet; after the first
  // invention these events give none.
  const bool isFirstSet = kitchen.CanCook() && !kitchen.HasInvented();
  return isFirstSet ? Moment(GuideMoment{GuideEvent::TargetComposeTimes}) : Moment();
}
Moment GuideMoment::Of(const CreatOrderEvent&) { return GuideMoment{GuideEvent::CreateOrder}; }
Moment GuideMoment::Of(const PurseFullEvent&) { return GuideMoment{GuideEvent::PurseFull}; }

void GuideMoments::Add(const GuideMoment& moment) {
  // A repeat goes to the end of the list with its newest data. The same object announced twice
  // over room 5 leaves one entry, but a new object there leaves two. Differences in roomName or
  // viewId alone don't make a moment another one.
  std::erase_if(list, [&](const GuideMoment& before) {
    return before.kind == moment.kind && before.roomId == moment.roomId && before.place == moment.place;
  });
  list.push_back(moment);
}

}  // namespace Nuvor::Game
