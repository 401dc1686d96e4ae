#include "extras/autoplay/HouseWork.h"

#include <algorithm>
#include <optional>

#include "building/FloorModel.h"
#include "building/NewRoom.h"
#include "building/RoomController.h"
#include "building/RoomEntity.h"
#include "building/RoomSigns.h"
#include "core/GamePlayer.h"
#include "core/events/FloorEvents.h"
#include "core/tables/CompanyTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/TextFormat.h"
#include "extras/autoplay/Hands.h"
#include "foundation/EventEmitter.h"
#include "rooms/CompanyModel.h"
#include "rooms/RoomUpgrade.h"

namespace Nuvor::Game {
namespace {

using Engine::Format;
using Answer = RoomUpgrade::Answer;

const std::vector<RoomData*>& Rooms() { return The<FloorModel>().Rooms(); }

// The view goes there, as if the player had drawn it.
void LookAt(const RoomData& room) {
  const int32_t floor = RoomController::GetBelongFloor(room.RoomName);
  for (int i = 0; i < 3 && FloorModel::FloorNum != floor; ++i)
    Hands::Tap(FloorModel::FloorNum < floor ? "UIHostView/Content/Bottom/ObjStair/BtnUp"
                                            : "UIHostView/Content/Bottom/ObjStair/BtnDown");
  const RoomEntity* const entity = RoomController::GetRoomEntity(room.RoomName);
  if (entity)
    Framework::EventEmitter::Emit(MoveCameraEvent{.pos = entity->RoomTrans->WorldPosition(), .speed = 0.2f});
  Hands::Think(0.8);
}

bool TapMark(const RoomData& room, const char* mark) {
  LookAt(room);
  return Hands::Tap(Format("{0}/room_common/Canvas/{1}", room.RoomName, mark));
}

// As the button of a task leads there.
bool Enter(const RoomData& room, std::string_view screen) {
  RoomController::JumpTo(room.RoomName);
  for (int i = 0; i < 12 && !Hands::Sees(screen); ++i) Hands::Think(0.25);
  Hands::Think(0.6);
  return Hands::Sees(screen);
}

// --- Tenants

int32_t RentOf(const Tables::tCompany& company) {
  return company.base_rent.empty() ? 0 : company.base_rent.front();
}

// The best of those who would come and can be paid.
bool InviteBest(const RoomData& room) {
  const std::vector<int32_t> ids = The<CompanyModel>().GetRefreshCompanyIds();
  std::optional<size_t> best;
  int32_t bestRent = 0;
  for (size_t i = 0; i < ids.size(); ++i) {
    const auto* const company = Table<Tables::tCompany>::FindItemByID(static_cast<uint32_t>(ids[i]));
    const std::string button =
        Format("UICompanysView/Content/Scroll/Viewport/Content/Place{0}/info/BtnInvite", i);
    if (!company || RentOf(*company) <= bestRent || !Hands::Sees(button)) continue;
    best = i;
    bestRent = RentOf(*company);
  }
  if (!best) return false;
  const std::string button =
      Format("UICompanysView/Content/Scroll/Viewport/Content/Place{0}/info/BtnInvite", *best);
  if (!Hands::Open(button, "UIContractView")) return false;
  Hands::Tap("UIContractView/Content/BtnCost");
  Hands::Think(2);
  return room.CompanyId != 0;
}

// --- Furniture

struct Wish {
  RoomData* room = nullptr;
  size_t slot = 0;
  RoomUpgrade::Offer offer;
  Answer answer = Answer::Yes;
  double worth = 0;  // a second's rent and some joy, for its price
};

// Money comes from rent. What earns nothing still brings the next star of its room nearer.
double WorthOf(const RoomUpgrade::Offer& offer) {
  const int32_t before = offer.owned > 0 ? offer.present.rent : 0;
  const double joy = 2 + The<FloorModel>().GetTotalRent() * 0.004;
  return (offer.next.rent - before + joy) / std::max<double>(offer.next.price, 1);
}

std::vector<Wish> WishesFor(RoomData& room) {
  std::vector<Wish> wishes;
  if (room.RoomState != RoomState::Built) return wishes;
  const std::vector<RoomUpgrade::Place> places = RoomUpgrade::PlacesOf(room);
  for (size_t slot = 0; slot < places.size(); ++slot) {
    const RoomUpgrade::Offer offer = RoomUpgrade::OfferFor(room, places[slot]);
    const Answer answer = RoomUpgrade::MayBuy(room, offer);
    if (answer == Answer::Yes || answer == Answer::Power)
      wishes.push_back({&room, slot, offer, answer, WorthOf(offer)});
  }
  return wishes;
}

std::vector<Wish> Wishes() {
  std::vector<Wish> all;
  for (RoomData* const room : Rooms()) std::ranges::move(WishesFor(*room), std::back_inserter(all));
  std::ranges::sort(all, std::greater(), &Wish::worth);
  return all;
}

bool Buy(const Wish& wish) {
  const std::string slot =
      Format("UIRoomInfoView/Content/Scroll/Viewport/Content/Item{0}/BtnClick", wish.slot + 1);
  for (int drags = 0; !Hands::Tap(slot); ++drags) {
    if (drags == 8) return false;
    Hands::Drag(600, 1210, 250, 1210);
  }
  return Hands::Tap("UIRoomInfoView/Content/FurDisplay/BtnBuy");
}

// More power, when that is what is missing.
Wish PowerFirst(const Wish& wish) {
  RoomData* const source = The<RoomModel>().GetRoomData(RoomModel::powerRoom);
  if (wish.answer != Answer::Power || !source) return wish;
  const std::vector<Wish> generators = WishesFor(*source);
  const auto cheapest =
      std::ranges::min_element(generators, {}, [](const Wish& each) { return each.offer.next.price; });
  return cheapest == generators.end() ? wish : *cheapest;
}

// What a room costs that could be built by now; 0 when there is none, or when it is a dream for later.
uint32_t SavingFor() {
  uint32_t price = 0;
  for (const RoomData* const room : Rooms()) {
    if (room->RoomState != RoomState::NotBuilt || NewRoom::MayBuild(*room) != NewRoom::Answer::Cash) continue;
    const auto cost = static_cast<uint32_t>(room->RoomConfig->unlock_require);
    if (price == 0 || cost < price) price = cost;
  }
  constexpr int32_t payments = 40;
  return std::cmp_less(price, payments * The<FloorModel>().GetTotalRent()) ? price : 0;
}

}  // namespace

bool HouseWork::Repair() {
  return std::ranges::any_of(Rooms(), [](const RoomData* room) {
    return RoomSigns::Of(*room).isBroken && room->FixingBroken == Fixing::None && TapMark(*room, "fix");
  });
}

bool HouseWork::ClaimLevels() {
  return std::ranges::any_of(Rooms(), [](const RoomData* room) {
    if (!RoomSigns::Of(*room).hasLevelUp || !TapMark(*room, "companyup")) return false;
    Hands::Think(1);
    return Hands::Tap("UICompanyUpView/Content/BtnClose");
  });
}

bool HouseWork::Build() {
  return std::ranges::any_of(Rooms(), [](const RoomData* room) {
    return room->RoomState == RoomState::NotBuilt && NewRoom::MayBuild(*room) == NewRoom::Answer::Yes &&
           Enter(*room, "UINewRoomView") && Hands::Tap("UINewRoomView/Content/BtnBuild");
  });
}

bool HouseWork::FindTenants() {
  return std::ranges::any_of(Rooms(), [](const RoomData* room) {
    const RoomSigns signs = RoomSigns::Of(*room);
    if (signs.isContractOver) {
      const bool isTop = The<CompanyModel>().GetCompanyData(room->CompanyId).IsMaxLvl();
      if (!Enter(*room, "UIReContractView")) return false;
      if (!isTop) return Hands::Tap("UIReContractView/Content/BtnCost") && !Hands::Sees("UIReContractView");
      return Hands::Open("UIReContractView/Content/BtnReInvite", "UICompanysView") && InviteBest(*room);
    }
    return signs.isToLet && Enter(*room, "UIRoomInfoView") &&
           Hands::Open("UIRoomInfoView/Content/Company/NeedDesk/BtnAddCompany", "UICompanysView") &&
           InviteBest(*room);
  });
}

// The best thing for the money; while that stands in a room, what else is good there.
bool HouseWork::Furnish() {
  const std::vector<Wish> all = Wishes();
  const uint32_t saving = SavingFor();
  const auto canPay = [&](const Wish& wish) {
    return BagController::IsEnough(
        wish.offer.next.currency, wish.offer.next.price + (wish.offer.next.price * 20 > saving ? saving : 0));
  };
  for (const Wish& each : all) {
    const Wish wish = PowerFirst(each);
    if (wish.answer != Answer::Yes || !canPay(wish) || !Enter(*wish.room, "UIRoomInfoView")) continue;
    bool hasBought = Buy(wish);
    for (int more = 0; more < 6; ++more) {
      std::vector<Wish> here = WishesFor(*wish.room);
      std::erase_if(here, [&](const Wish& other) {
        return other.answer != Answer::Yes || !canPay(other) || other.slot < wish.slot ||
               other.worth < each.worth / 2;
      });
      if (here.empty() || !Buy(here.front())) break;
      hasBought = true;
    }
    return hasBought;
  }
  return false;
}

}  // namespace Nuvor::Game
