#include "story/VisitorOffer.h"

#include <algorithm>
#include <limits>

#include "building/FloorData.h"
#include "building/FloorModel.h"
#include "building/GameTimeManager.h"
#include "core/GamePlayer.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "foundation/KnownIds.h"
#include "people/places/PlaceManager.h"
#include "rooms/CompanyModel.h"
#include "story/NPCEventModel.h"

namespace Nuvor::Game {
namespace {

const TextId meetingTitle{8152}, skipNightTitle{1515};

enum Reward { Diamonds = 1, Cash, Experience = 4 };  // tAD.rewardType

// The first tenants' room that needs desks says how many take part.
uint32_t MeetingExperience() {
  const Engine::Ref<EntityPlace> place = PlaceManager::GetCloestEntityPlace(EPlaceType::Meeting, 0, true);
  if (!place) return 0;
  for (const auto& [name, room] : The<FloorData>().DicRoomData) {
    if (room.RoomConfig && room.RoomConfig->deskNeed > 0) {
      return static_cast<uint32_t>(The<FloorModel>().GetFurAddExp(place->RoomName) *
                                   room.RoomConfig->deskNeed);
    }
  }
  return 0;
}

}  // namespace

VisitorOffer VisitorOffer::Of(uint32_t eventId) {
  if (eventId == NPCEventModel::nightVisitor)
    return {.eventId = eventId, .picture = "visit-luma", .title = skipNightTitle};
  if (eventId == NPCEventModel::meeting)
    return {
        .eventId = eventId, .picture = "visit-meeting", .title = meetingTitle, .amount = MeetingExperience()};
  const auto* const row = Table<Tables::tAD>::FindItemByID(eventId);
  if (!row) return {};
  VisitorOffer offer{.eventId = eventId, .picture = row->eventIcon, .title = row->eventName};
  if (row->rewardType == Experience) {
    offer.seconds = static_cast<uint32_t>(row->eventReward);
    return offer;
  }
  offer.item = static_cast<uint32_t>(row->rewardType);
  offer.isCash = row->rewardType == Cash;
  offer.isFree = The<NPCEventData>().cashFirst == 0;
  const int64_t factor = offer.isCash ? The<FloorModel>().GetTotalRent() : row->rewardType == Diamonds;
  offer.amount = static_cast<uint32_t>(
      std::clamp<int64_t>(row->eventReward * factor, 0, std::numeric_limits<int32_t>::max()));
  return offer;
}

bool VisitorOffer::IsNight() const { return eventId == NPCEventModel::nightVisitor; }
bool VisitorOffer::IsMeeting() const { return eventId == NPCEventModel::meeting; }

void VisitorOffer::Grant() const {
  if (IsNight()) return GameTimeManager::skipTheNightAway();
  if (IsMeeting()) return The<CompanyModel>().AddExpByNum(static_cast<int32_t>(amount));
  if (item == 0) return The<CompanyModel>().AddExp(static_cast<int32_t>(seconds), EAddWay::ADMeeting);
  BagController::AddItem(EAddWay::AD, item, amount);
}

}  // namespace Nuvor::Game
