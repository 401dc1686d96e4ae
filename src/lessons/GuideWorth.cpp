/*
 * Judges lessons against the state of the game: whether what a group teaches is done, whether its
 * subject is still there, and whether it should be cut short, put off or left out. The group's
 * learntBy chooses the test for what is learnt, while keepEvent and guideViewId choose the one for
 * what can be pointed at. WorthOf joins both before a lesson begins, and the other questions are
 * for its course and its end. Nothing is changed or remembered here, so an answer holds only for
 * the moment it is asked.
 */
#include "lessons/GuideWorth.h"

#include <algorithm>
#include <array>

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/RoomModel.h"
#include "building/RoomSigns.h"
#include "core/GamePlayer.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "core/wallet/FullPurse.h"
#include "engine/base/Contains.h"
#include "foundation/KnownIds.h"
#include "foundation/systems/ControllerManager.h"
#include "lessons/GuideData.h"
#include "mainscreen/tasks/TaskData.h"
#include "mall/MallModel.h"
#include "presentation/ui/UIManager.h"
#include "rooms/CompanyData.h"
#include "story/NPCEventData.h"

namespace Nuvor::Game {
namespace {

using Tables::tGuideGroup, Tables::tGuideLogic;

// Of the first step that points at one.
uint32_t PlaceOf(const tGuideGroup& group) {
  for (const uint32_t id : group.guides) {
    // Ids without a row are passed over like steps without a room. The result is 0 when no step
    // names one.
    const tGuideLogic* const step = Table<tGuideLogic>::FindItemByID(id);
    if (step && step->roomAregionId != 0) return step->roomAregionId;
  }
  return 0;
}

// Null for groups that aren't about a store, which IsTimeFor relies on to let them pass.
const StoreData* StoreToBuild(const tGuideGroup& group) {
  return group.learntBy == LearntBy::Store ? The<MallModel>().GetStoreData(PlaceOf(group)) : nullptr;
}

// A room that the company has left behind is learnt, too.
template <class Is>
bool IsRoomSo(uint32_t roomId, Is&& isSo) {
  // Has to come first: before the rooms stand, a missing room would count as left behind, and its
  // lesson as learnt.
  if (The<FloorModel>().Rooms().empty()) return false;  // the scene doesn't stand yet
  const RoomData* const room = The<RoomModel>().GetRoomData(roomId);
  return !room || isSo(*room);
}

// The first one of a visitor, which is free.
bool IsAboutGift(const tGuideGroup& group) { return group.guideViewId == eVIEW_ID::NPCEVENT_VIEW; }

// For the room that the next group builds.
bool HasStarsFor(const tGuideGroup& group) {
  const tGuideGroup* const next = Table<tGuideGroup>::FindItemByID(group.nextId);
  const auto* const room = next ? Table<Tables::tRoomType>::FindItemByID(PlaceOf(*next)) : nullptr;
  // One star is enough when there is no next group, or when its place isn't in the table of rooms.
  const int32_t needed = room ? room->star : 1;
  return static_cast<int32_t>(BagController::GetStarNum()) >= needed;
}

bool HasTenantRisen() {
  return std::ranges::any_of(The<CompanyData>().DicCompanyData,
                             [](const auto& entry) { return entry.second.Lvl > 0; });
}

bool IsShown(eVIEW_ID viewId) {
  const auto view = Framework::UIManager::GetView(viewId);
  return view && view->IsShowed();
}

bool IsMarkThere(const GuideMoment& moment) { return moment.place && moment.place->IsActive(); }

bool IsThingThere(const GuideGroupEventRecord& record) {
  // Two tests in turn. An event with a condition of its own decides alone; the others fall through
  // to the view that the group points at, and where that asks for nothing special either, there is
  // something to show.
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
  switch (group.guideViewId) {
    case eVIEW_ID::NEW_ROOM_VIEW:
      // A room that is being built or stands passes as well; only one not built yet must be ready
      // for building.
      return room && (room->RoomState != RoomState::NotBuilt || RoomSigns::Of(*room).canBeBuilt);
    case eVIEW_ID::FAST_BUILD_VIEW:
      return room && room->RoomState == RoomState::Building;
    default:
      return true;
  }
}

}  // namespace

bool IsLearnt(const tGuideGroup& group) {
  switch (group.learntBy) {
    case LearntBy::End:
      // A group that is learnt by its end alone can't be learnt beforehand, except the one about
      // the gift, once that has been taken into account in cashFirst.
      return IsAboutGift(group) && The<NPCEventData>().cashFirst != 0;
    case LearntBy::Way:
    case LearntBy::Tenant:
      return IsRoomSo(group.roomId, [](const RoomData& room) { return room.CompanyId != 0; });
    case LearntBy::Room:
      return IsRoomSo(PlaceOf(group), RoomController::IsFurnished);
    case LearntBy::Store: {
      const StoreData* const store = StoreToBuild(group);
      return store && store->StoreState != StoreState::Locked;
    }
    case LearntBy::Star:
      return HasStarsFor(group);
    case LearntBy::Growth:
      return HasTenantRisen();
    case LearntBy::TaskDone:
      return !The<TaskData>().finishTask.Empty();
  }
  // Reached by kinds without a case above: they don't count as learnt.
  return false;
}

size_t FirstStepOf(const tGuideGroup& group) {
  if (group.learntBy != LearntBy::Room) return 0;
  const RoomData* const room = The<RoomModel>().GetRoomData(PlaceOf(group));
  // Once building has begun, only the last step is left: of four steps the lesson starts at index
  // 3.
  return room && room->RoomState != RoomState::NotBuilt ? group.guides.size() - 1 : 0;
}

bool LeadsIn(const tGuideGroup& group, const tGuideLogic& step) {
  return group.learntBy == LearntBy::Way ||
         (group.learntBy == LearntBy::Room && group.guides.back() == step.id);
}

bool IsLearnt(const GuideGroupEventRecord& record) {
  const tGuideGroup& group = *record.TableData;
  // For the way into a room, a moment noted while the group ran is enough: the offer to sign a
  // company for that very room shows that the player has got there.
  const auto isThere = [&](const GuideMoment& moment) {
    return moment.kind == GuideEvent::CanContractCompany && moment.roomId == group.roomId;
  };
  return IsLearnt(group) ||
         (group.learntBy == LearntBy::Way && std::ranges::any_of(record.meanwhile.list, isThere));
}

bool IsNeedless(const GuideGroupEventRecord& record) {
  const tGuideGroup& group = *record.TableData;
  // Decided by the power alone, whatever learntBy says, since the trouble may be mended in the
  // middle of the lesson.
  if (group.keepEvent == GuideEvent::NotEnoughPower) return !The<FloorModel>().IsPowerShort();
  // Groups of the other kinds, such as Tenant or Store, run to their end even when the deed is
  // done.
  const bool canEndEarly = group.learntBy == LearntBy::Way || group.learntBy == LearntBy::Room ||
                           group.learntBy == LearntBy::Star || group.learntBy == LearntBy::TaskDone;
  return canEndEarly && IsLearnt(record);
}

bool IsRefused(const tGuideGroup& group) {
  const bool isNeeded = group.learntBy == LearntBy::Tenant || group.learntBy == LearntBy::Store;
  return isNeeded && !IsLearnt(group);
}

bool AsksForDeed(const tGuideLogic& step) {
  return step.funcType != GuideFunc::UITalk && step.funcType != GuideFunc::SceneCg;
}

bool Covers(const tGuideGroup& group, PriceButton::Price price) {
  // The list holds pairs of item and amount, and a single number at its end is ignored. With {3,
  // 50}, a price of 40 of item 3 is covered and one of 60 isn't. The first pair with the item
  // decides.
  for (size_t i = 0; i + 1 < group.itemLimit.size(); i += 2) {
    if (group.itemLimit[i] == price.item) return group.itemLimit[i + 1] >= price.count;
  }
  return false;
}

bool IsPutOff(const tGuideGroup& group, const tGuideLogic& step) {
  constexpr std::array kinds{LearntBy::Tenant, LearntBy::Growth, LearntBy::TaskDone};
  const bool isWanted = Engine::Contains(kinds, group.learntBy) || IsAboutGift(group);
  // Only the last step counts; skipping an earlier one doesn't put the group off.
  return isWanted && group.guides.back() == step.id;
}

bool IsInVain(const tGuideGroup& group, size_t place) {
  constexpr size_t afterDeed = 2;
  // Places count from 0, so the first two steps are never in vain.
  if (place < afterDeed) return false;
  if (group.keepEvent == GuideEvent::CreateOrder) return The<MallModel>().orders.HasNewOrder(PlaceOf(group));
  const bool isAboutKitchen = group.keepEvent == GuideEvent::TargetComposeTimes;
  return isAboutKitchen && !ControllerManager::SystemIsOpened(SystemEntry::DevMenuController);
}

bool IsOfFirst(const tGuideGroup& group) {
  const tGuideGroup* next = &group;
  while (next && next->id != GuideData::lastOfFirst) next = Table<tGuideGroup>::FindItemByID(next->nextId);
  return next != nullptr;
}

bool IsBuilding(const tGuideGroup& group) {
  const RoomData* const room = The<RoomModel>().GetRoomData(PlaceOf(group));
  return room && room->RoomState == RoomState::Building;
}

bool IsTimeFor(const tGuideGroup& group) {
  if (group.learntBy == LearntBy::Star) return The<CompanyData>().CompanyCount > 0;
  const StoreData* const store = StoreToBuild(group);
  const Tables::tStoretype* const row = store ? store->StoretypeConfig() : nullptr;
  // The cost is a pair of item and amount. Groups without a store have no row, and nothing holds
  // them up.
  return !row || BagController::IsEnough(row->buildingcost[0], row->buildingcost[1]);
}

GuideWorth WorthOf(const GuideGroupEventRecord& record) {
  const tGuideGroup& group = *record.TableData;
  // Comes before the look at the screen, so a group whose deed is done is Learnt and not Over,
  // even if its view has been closed meanwhile.
  if (IsLearnt(record)) return GuideWorth::Learnt;
  const bool isScreenOpen =
      !record.NeedsViewStatus() || group.keepEvent == GuideEvent::OnCloseView || IsShown(group.viewId);
  return isScreenOpen && IsThingThere(record) ? GuideWorth::Teach : GuideWorth::Over;
}

}  // namespace Nuvor::Game
