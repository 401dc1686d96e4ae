#include "extras/autoplay/HouseWork.h"

#include <algorithm>
#include <optional>
#include <utility>

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/RoomSigns.h"
#include "building/newroom/NewRoom.h"
#include "building/scene/RoomEntity.h"
#include "core/GamePlayer.h"
#include "core/events/FloorEvents.h"
#include "core/tables/CityTables.h"
#include "core/tables/CompanyTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/app/Driver.h"
#include "engine/app/DriverTarget.h"
#include "engine/base/TextFormat.h"
#include "extras/autoplay/CardPromise.h"
#include "extras/autoplay/Hands.h"
#include "extras/autoplay/TownWork.h"
#include "foundation/events/EventEmitter.h"
#include "mainscreen/tasks/TaskModel.h"
#include "rooms/CompanyCandidates.h"
#include "rooms/CompanyContract.h"
#include "rooms/CompanyModel.h"
#include "rooms/RoomAdvice.h"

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

// The best that may come into this room by now.
const Tables::tCompany* DreamOf(const RoomData& room) {
  const auto* const house = Table<Tables::tProperty>::FindItemByID(The<FloorData>().BuildingId);
  if (!house || house->company_qualities.size() < 2) return nullptr;
  const int32_t desks = RoomController::GetFurnitureNum(room.RoomName, FloorModel::_officeDeskId, 1);
  const Tables::tCompany* best = nullptr;
  for (const Tables::tCompany& company : Table<Tables::tCompany>::TableValues()) {
    if (company.company_quality <= house->company_qualities[1] && company.deskNeed <= desks &&
        (!best || RentOf(company) > RentOf(*best)))
      best = &company;
  }
  return best;
}

// The best of those who would come and can be paid.
struct Invitation {
  std::string button;
  const Tables::tCompany* company = nullptr;
};
Invitation BestInvitation() {
  const std::vector<const Tables::tCompany*> companies = CompanyCandidates::Get();
  Invitation best;
  for (size_t i = 0; i < companies.size(); ++i) {
    const std::string button =
        Format("UICompanysView/Content/Scroll/Viewport/Content/Place{0}/info/BtnInvite", i + 1);
    const bool isBetter = !best.company || RentOf(*companies[i]) > RentOf(*best.company);
    if (isBetter && Hands::Sees(button) &&
        BagController::GetCashNum() >= CompanyContract::CostOf(companies[i]->id))
      best = {button, companies[i]};
  }
  return best;
}

// Others may be better, and cost nothing once in a while.
bool ChooseBest(const RoomData& room) {
  Invitation best = BestInvitation();
  const Tables::tCompany* const dream = DreamOf(room);
  if ((!best.company || (dream && best.company->company_quality < dream->company_quality)) &&
      Hands::Tap("UICompanysView/Content/BtnFree", 2.5))
    best = BestInvitation();
  if (!best.company || !Hands::Open(best.button, "UIContractView")) return false;
  Hands::Tap("UIContractView/Content/BtnCost", 2);
  return room.CompanyId != 0;
}

bool Invite(const RoomData& room) {
  return Enter(room, "UIRoomInfoView") &&
         Hands::Open("UIRoomInfoView/Content/Company/NeedDesk/BtnAddCompany", "UICompanysView") &&
         ChooseBest(room);
}

// As long as it grows, and pays no less than most who would come in its place: nobody knows who will.
bool IsGoodEnough(const RoomData& room) {
  constexpr double hope = 0.7;
  const EnterpriseData& company = The<CompanyModel>().GetCompanyData(room.CompanyId);
  const Tables::tCompany* const dream = DreamOf(room);
  return !company.IsMaxLvl() && (!dream || company.BaseRent(company.Lvl) >= hope * RentOf(*dream));
}

// --- Furniture

// What a room's panel advises.
struct Wish {
  RoomData* room = nullptr;
  RoomUpgrade::Offer offer;
  Answer answer = Answer::Yes;
  double worth = 0;  // a second's rent and some joy, for its price
};

// Money comes from rent. What earns nothing still brings the next star of its room nearer, and a tenant who
// has all that it wants pays in full.
double WorthOf(const RoomData& room, const RoomUpgrade::Offer& offer) {
  constexpr int steps = 3;  // until a wish is fulfilled, roughly
  FloorModel& floor = The<FloorModel>();
  double gain =
      offer.next.rent - (offer.owned > 0 ? offer.present.rent : 0) + 2 + floor.GetTotalRent() * 0.004;
  const Tables::tFurniture* const wanted = room.CompanyId != 0 ? FloorModel::MissingWish(room) : nullptr;
  if (wanted && offer.place.isFurniture && std::cmp_equal(wanted->furniture_id, offer.place.category) &&
      offer.next.level <= wanted->level)
    gain += floor.GetCompanyRent(room.RoomName) / steps;
  return gain / std::max<double>(offer.next.price, 1);
}

std::optional<Wish> WishFor(RoomData& room) {
  if (room.RoomState != RoomState::Built || RoomSigns::Of(room).isContractOver) return {};
  const std::optional<size_t> next = RoomAdvice::Next(room);
  if (!next) return {};
  const RoomUpgrade::Offer offer = RoomUpgrade::OfferFor(room, RoomUpgrade::PlacesOf(room)[*next]);
  return Wish{&room, offer, RoomUpgrade::MayBuy(room, offer), WorthOf(room, offer)};
}

// The best first, and more power before all, when that is what is missing.
std::vector<Wish> Wishes() {
  std::vector<Wish> all;
  for (RoomData* const room : Rooms()) {
    if (const auto wish = WishFor(*room)) all.push_back(*wish);
  }
  const bool lacksPower =
      The<FloorModel>().IsPowerScarce() || std::ranges::count(all, Answer::Power, &Wish::answer) > 0;
  std::ranges::sort(all, std::greater(), [lacksPower](const Wish& wish) {
    return std::pair(lacksPower && RoomController::IsPowerRoom(*wish.room), wish.worth);
  });
  return all;
}

std::string ChosenPlace() {
  constexpr int most = 30;
  for (int i = 1; i <= most; ++i) {
    const std::string item = Format("UIRoomInfoView/Content/Scroll/Viewport/Content/Item{0}", i);
    if (Engine::IsThere(item + "/ImgTag/Tag")) return item;
  }
  return {};
}

// Buys what the panel shows. Where a new desk costs rent, it stays there until the desk makes up for it.
bool FollowPanel() {
  constexpr double choosing = 4;  // seconds, with prices to compare
  const auto rent = [] { return The<FloorModel>().GetTotalRent(); };
  const int32_t before = rent();
  const std::string place = ChosenPlace();
  bool hasBought = false;
  do {
    const CardPromise promise;
    if (!promise.CostsAtMost(BagController::GetCashNum()) ||
        !Hands::Tap("UIRoomInfoView/Content/FurDisplay/BtnBuy", choosing))
      break;
    promise.ExpectKept();
    hasBought = true;
  } while (rent() < before && ChosenPlace() == place);
  if (rent() >= before) return hasBought;
  throw Engine::StepFailed(
      Format("who followed the advice has a rent of {0} in place of {1}", rent(), before));
}

// What the next room or building costs, when all but the money is there; 0 when that is a dream for later.
uint32_t SavingFor() {
  uint32_t price = TownWork::PriceOfNextBuilding();
  for (const RoomData* const room : Rooms()) {
    if (room->RoomState != RoomState::NotBuilt || NewRoom::MayBuild(*room) != NewRoom::Answer::Cash) continue;
    const auto cost = static_cast<uint32_t>(room->RoomConfig->unlock_require);
    if (price == 0 || cost < price) price = cost;
  }
  constexpr int32_t payments = 4;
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
    if (!signs.isContractOver) return signs.isToLet && Invite(*room);
    if (CompanyContract::MayRenew(*room) != CompanyContract::Answer::Yes || !Enter(*room, "UIReContractView"))
      return false;
    if (IsGoodEnough(*room)) return Hands::Tap("UIReContractView/Content/BtnCost");
    return Hands::Tap("UIReContractView/Content/BtnReInvite") &&
           Hands::Open("UIReContractView/Goodbye/Info/BtnFree", "UICompanysView") && ChooseBest(*room);
  });
}

// The best thing for the money; while that stands in a room, what else is good there.
bool HouseWork::Furnish() {
  const uint32_t saving = SavingFor();
  const auto canPay = [&](const Wish& wish) {
    return wish.answer == Answer::Yes &&
           BagController::IsEnough(
               wish.offer.next.currency,
               wish.offer.next.price + (wish.offer.next.price * 20 > saving ? saving : 0));
  };
  for (const Wish& wish : Wishes()) {
    if (!canPay(wish) || !Enter(*wish.room, "UIRoomInfoView")) continue;
    bool hasBought = false;
    for (std::optional<Wish> next = wish; next && canPay(*next) && next->worth >= wish.worth / 2;
         next = WishFor(*wish.room)) {
      if (!FollowPanel()) break;
      hasBought = true;
    }
    return hasBought;
  }
  return false;
}

// Nobody spends all that there is on a goal.
bool HouseWork::FollowGoal(size_t chain) {
  constexpr const char* cards[] = {"", "2", "3"};
  constexpr int share = 8;
  const std::vector<Task>& tasks = The<TaskModel>().allTask[chain];
  return !tasks.empty() && !tasks.front().IsFinish() &&
         Hands::Open("UIHostView/Content/Bottom/BtnTask", "UITaskView") &&
         Hands::Tap(Format("UITaskView/RootPanel/taskView/{0}Panel/main/btn_reward", cards[chain]), 3) &&
         Hands::Sees("UIRoomInfoView") && CardPromise().CostsAtMost(BagController::GetCashNum() / share) &&
         FollowPanel();
}

}  // namespace Nuvor::Game
