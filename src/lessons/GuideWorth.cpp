#include "lessons/GuideWorth.h"

#include "building/FloorModel.h"
#include "building/RoomModel.h"
#include "building/RoomSigns.h"
#include "core/GamePlayer.h"
#include "core/tables/Table.h"
#include "mall/MallModel.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {
namespace {

using Tables::tGuideGroup, Tables::tGuideLogic;

// Of the first step that points at one.
uint32_t PlaceOf(const tGuideGroup& group) {
  for (const uint32_t id : group.guides) {
    const tGuideLogic* const step = Table<tGuideLogic>::FindItemByID(id);
    if (step && step->roomAregionId != 0) return step->roomAregionId;
  }
  return 0;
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
    default:
      break;
  }
  const RoomData* const room = The<RoomModel>().GetRoomData(PlaceOf(group));
  switch (static_cast<eVIEW_ID>(group.guideViewId)) {
    case eVIEW_ID::NEW_ROOM_VIEW:
      return room && RoomSigns::Of(*room).canBeBuilt;
    case eVIEW_ID::FAST_BUILD_VIEW:
      return room && room->RoomState == RoomState::Building;
    default:
      return true;
  }
}

}  // namespace

// A room that the company has left behind is learnt, too.
bool IsLearnt(const tGuideGroup& group) {
  const bool isAboutTenants = group.keepEvent == GuideEvent::CanContractCompany;
  if (isAboutTenants || static_cast<eVIEW_ID>(group.guideViewId) == eVIEW_ID::NEW_ROOM_VIEW) {
    if (The<FloorModel>().Rooms().empty()) return false;  // the scene doesn't stand yet
    const RoomData* const room = The<RoomModel>().GetRoomData(isAboutTenants ? group.roomId : PlaceOf(group));
    return !room || (isAboutTenants ? room->CompanyId != 0 : room->RoomState != RoomState::NotBuilt);
  }
  const StoreData* const store =
      group.keepEvent == GuideEvent::UnlockStore ? The<MallModel>().GetStoreData(PlaceOf(group)) : nullptr;
  return store && store->StoreState != StoreState::Locked;
}

GuideWorth WorthOf(const GuideGroupEventRecord& record) {
  const tGuideGroup& group = *record.TableData;
  if (IsLearnt(group)) return GuideWorth::Learnt;
  const bool isScreenOpen =
      !record.NeedsViewStatus() || group.keepEvent == GuideEvent::OnCloseView || IsShown(group.viewId);
  return isScreenOpen && IsThingThere(record) ? GuideWorth::Teach : GuideWorth::Over;
}

}  // namespace Nuvor::Game
