#include "lessons/GuideWorth.h"

#include <algorithm>

#include "building/FloorModel.h"
#include "building/RoomModel.h"
#include "building/RoomSigns.h"
#include "core/GamePlayer.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "core/wallet/FullPurse.h"
#include "lessons/GuideData.h"
#include "mainscreen/tasks/TaskData.h"
#include "mall/MallModel.h"
#include "presentation/ui/UIManager.h"
#include "rooms/CompanyData.h"

namespace Nuvor::Game {
namespace {

using Tables::tGuideGroup, Tables::tGuideLogic;

const LessonId wayToFirstStar{1027};

// Of the first step that points at one.
uint32_t PlaceOf(const tGuideGroup& group) {
  for (const uint32_t id : group.guides) {
    const tGuideLogic* const step = Table<tGuideLogic>::FindItemByID(id);
    if (step && step->roomAregionId != 0) return step->roomAregionId;
  }
  return 0;
}

// The room that the group has built; none: it is about something else.
const RoomData* RoomToBuild(const tGuideGroup& group) {
  const bool isAboutRoom = static_cast<eVIEW_ID>(group.guideViewId) == eVIEW_ID::NEW_ROOM_VIEW;
  return isAboutRoom ? The<RoomModel>().GetRoomData(PlaceOf(group)) : nullptr;
}

// The room that somebody is to move into; 0: the group is about something else.
uint32_t RoomToLet(const tGuideGroup& group) {
  const bool isAboutTenants =
      group.keepEvent == GuideEvent::CanContractCompany || group.keepEvent == GuideEvent::FloorLoaded;
  return isAboutTenants ? group.roomId : 0;
}

const StoreData* StoreToBuild(const tGuideGroup& group) {
  return group.keepEvent == GuideEvent::UnlockStore ? The<MallModel>().GetStoreData(PlaceOf(group)) : nullptr;
}

bool HasTenantRisen() {
  return std::ranges::any_of(The<CompanyData>().DicCompanyData,
                             [](const auto& entry) { return entry.second.Lvl > 0; });
}

bool IsShown(uint32_t viewId) {
  const auto view = Framework::UIManager::GetView(static_cast<eVIEW_ID>(viewId));
  return view && view->IsShowed();
}

bool IsMarkThere(const GuideMoment& moment) { return moment.place && moment.place->IsActive(); }

bool IsThingThere(const GuideGroupEventRecord& record) {
  const tGuideGroup& group = *record.TableData;
  switch (group.keepEvent) {
    case GuideEvent::RoomBroken:
      return IsMarkThere(*record.Event) && FloorModel::IsBossFree();
    case GuideEvent::CompanyCanLvUp:
      return IsMarkThere(*record.Event);
    case GuideEvent::NotEnoughPower:
      return The<FloorModel>().IsPowerShort();
    case GuideEvent::PurseFull:
      return FullPurse::IsFull();
    default:
      break;
  }
  const RoomData* const room = The<RoomModel>().GetRoomData(PlaceOf(group));
  switch (static_cast<eVIEW_ID>(group.guideViewId)) {
    case eVIEW_ID::NEW_ROOM_VIEW:
      return room && (room->RoomState != RoomState::NotBuilt || RoomSigns::Of(*room).canBeBuilt);
    case eVIEW_ID::FAST_BUILD_VIEW:
      return room && room->RoomState == RoomState::Building;
    default:
      return true;
  }
}

}  // namespace

// A room that the company has left behind is learnt, too.
bool IsLearnt(const tGuideGroup& group) {
  if (group.id == GuideData::lastOfFirst) return !The<TaskData>().finishTask.Empty();
  if (group.id == wayToFirstStar) return BagController::GetStarNum() > 0;
  if (group.keepEvent == GuideEvent::CompanyCanLvUp) return HasTenantRisen();
  const uint32_t roomToLet = RoomToLet(group);
  if (roomToLet != 0 || static_cast<eVIEW_ID>(group.guideViewId) == eVIEW_ID::NEW_ROOM_VIEW) {
    if (The<FloorModel>().Rooms().empty()) return false;  // the scene doesn't stand yet
    const RoomData* const room = The<RoomModel>().GetRoomData(roomToLet != 0 ? roomToLet : PlaceOf(group));
    return !room || (roomToLet != 0 ? room->CompanyId != 0 : !room->ListFurData.empty());
  }
  const StoreData* const store = StoreToBuild(group);
  return store && store->StoreState != StoreState::Locked;
}

size_t FirstStepOf(const tGuideGroup& group) {
  const RoomData* const room = RoomToBuild(group);
  return room && room->RoomState != RoomState::NotBuilt ? group.guides.size() - 1 : 0;
}

bool IsLearnt(const GuideGroupEventRecord& record) {
  const tGuideGroup& group = *record.TableData;
  const auto isThere = [&](const GuideMoment& moment) {
    return moment.kind == GuideEvent::CanContractCompany && moment.roomId == group.roomId;
  };
  return IsLearnt(group) || (group.keepEvent == GuideEvent::FloorLoaded && RoomToLet(group) != 0 &&
                             std::ranges::any_of(record.meanwhile.list, isThere));
}

bool IsNeedless(const GuideGroupEventRecord& record) {
  const tGuideGroup& group = *record.TableData;
  if (group.keepEvent == GuideEvent::NotEnoughPower) return !The<FloorModel>().IsPowerShort();
  return group.keepEvent == GuideEvent::FloorLoaded && IsLearnt(record);
}

bool IsRefused(const tGuideGroup& group) { return StoreToBuild(group) && !IsLearnt(group); }

bool CanAfford(const tGuideGroup& group) {
  const StoreData* const store = StoreToBuild(group);
  const Tables::tStoretype* const row = store ? store->StoretypeConfig() : nullptr;
  return !row || BagController::IsEnough(row->buildingcost[0], row->buildingcost[1]);
}

GuideWorth WorthOf(const GuideGroupEventRecord& record) {
  const tGuideGroup& group = *record.TableData;
  if (IsLearnt(record)) return GuideWorth::Learnt;
  const bool isScreenOpen =
      !record.NeedsViewStatus() || group.keepEvent == GuideEvent::OnCloseView || IsShown(group.viewId);
  return isScreenOpen && IsThingThere(record) ? GuideWorth::Teach : GuideWorth::Over;
}

}  // namespace Nuvor::Game
