/*
 * Works out what a visitor offers and later hands it over. Of turns an event id into a
 * VisitorOffer, with the amounts computed from the present state of the building and the tenants;
 * Grant uses the figures stored in it. Two visitors, for the night and for the meeting, are built
 * in code, the others come from tAD.
 */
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
int32_t MeetingExperience() {
  const Engine::Ref<EntityPlace> place = PlaceManager::GetCloestEntityPlace(EPlaceType::Meeting, 0, true);
  if (!place) return 0;
  // Rooms without a config are passed over, and the first with a need for desks ends the search.
  // If the furniture gives 5 points and the room needs 4 desks, the result is 20.
  for (const auto& [name, room] : The<FloorData>().DicRoomData) {
    if (room.RoomConfig && room.RoomConfig->deskNeed > 0) {
      return The<FloorModel>().GetFurAddExp(place->RoomName) * room.RoomConfig->deskNeed;
    }
  }
  return 0;
}

// A negative count becomes 0, and one above 2147483647 is cut to that, so the amount also fits a
// signed 32-bit number.
uint32_t ToAmount(int64_t count) {
  return static_cast<uint32_t>(std::clamp<int64_t>(count, 0, std::numeric_limits<int32_t>::max()));
}

}  // namespace

VisitorOffer VisitorOffer::Of(uint32_t eventId) {
  if (eventId == NPCEventModel::nightVisitor)
    return {.eventId = eventId, .picture = "visit-luma", .title = skipNightTitle};
  CompanyModel& companies = The<CompanyModel>();
  if (eventId == NPCEventModel::meeting) {
    const int32_t points = MeetingExperience();
    return {.eventId = eventId,
            .picture = "visit-meeting",
            .title = meetingTitle,
            .amount = ToAmount(companies.WouldLearnByNum(points)),
            .points = points};
  }
  const auto* const row = Table<Tables::tAD>::FindItemByID(eventId);
  // An unknown id gives an empty offer, whose eventId is 0.
  if (!row) return {};
  VisitorOffer offer{.eventId = eventId, .picture = row->eventIcon, .title = row->eventName};
  // Leaves item at 0, by which Grant knows that there are seconds of experience to give.
  if (row->rewardType == Experience) {
    offer.seconds = static_cast<int32_t>(row->eventReward);
    offer.amount = ToAmount(companies.WouldLearn(offer.seconds));
    return offer;
  }
  // For goods the reward type serves as the item id as well.
  offer.item = static_cast<uint32_t>(row->rewardType);
  offer.isCash = row->rewardType == Cash;
  offer.isFree = The<NPCEventData>().cashFirst == 0;
  // Cash is a multiple of the total rent: a reward of 3 at a rent of 200 gives 600. Diamonds count
  // as they stand, so 3 remain 3; for another type the factor is 0.
  const int64_t factor = offer.isCash ? The<FloorModel>().GetTotalRent() : row->rewardType == Diamonds;
  offer.amount = ToAmount(row->eventReward * factor);
  return offer;
}

bool VisitorOffer::IsNight() const { return eventId == NPCEventModel::nightVisitor; }
bool VisitorOffer::IsMeeting() const { return eventId == NPCEventModel::meeting; }

bool VisitorOffer::Teaches(uint32_t eventId) {
  const auto* const row = Table<Tables::tAD>::FindItemByID(eventId);
  return eventId == NPCEventModel::meeting || (row && row->rewardType == Experience);
}

// Night and meeting are asked first, because their item is 0 too and they would otherwise end up
// as seconds of experience.
void VisitorOffer::Grant() const {
  if (IsNight()) return GameTimeManager::skipTheNightAway();
  if (IsMeeting()) return The<CompanyModel>().AddExpByNum(points);
  if (item == 0) return The<CompanyModel>().AddExp(seconds, EAddWay::ADMeeting);
  BagController::AddItem(EAddWay::AD, item, amount);
}

}  // namespace Nuvor::Game
