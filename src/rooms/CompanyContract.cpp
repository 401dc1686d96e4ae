/*
 * Decides whether a company may move in, renew or leave, takes the payment and tells the other
 * models. Each action asks its own check first, then pays where there is a price, and changes the
 * tenancy only after that, so a refused payment leaves the tenant as it was. End and Cancel share
 * LetGo for the farewell. State is kept in CompanyModel and the room data, none here.
 */
#include "rooms/CompanyContract.h"

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "core/GamePlayer.h"
#include "core/events/WalletEvents.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/app/Input.h"
#include "engine/storage/Preferences.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/native/GameAnalytics.h"
#include "presentation/text/LanguageUtility.h"
#include "rooms/CompanyModel.h"
#include "rooms/RoomAdvice.h"
#include "story/DialogModel.h"

namespace Nuvor::Game {
namespace {

using Tables::tCompany;
using Payment = CompanyContract::Payment;

// An empty room has no contract that could be over, so it gives false.
bool IsOver(const RoomData& room) {
  return room.CompanyId != 0 && !The<CompanyModel>().IsCompanyInContract(room.CompanyId);
}

bool IsTenantLearning(const RoomData& room) {
  return The<CompanyModel>().GetCompanyData(room.CompanyId).IsLearning();
}

bool Pay(EPurchaseWay way, uint32_t currency, uint32_t price) {
  // A price of 0 succeeds without making a purchase.
  return price == 0 || BagController::TryPurchase(way, currency, price);
}

void Report(const tCompany& company, Payment payment) {
  GameAnalytics::NewBusinessEvent(
      "com_introduction",
      {{"com_id", company.id},
       {"com_name", Framework::LanguageUtility::ToWords(company.company_name)},
       {"com_grade", std::string(CompanyModel::GetCompanyGradeName(company.company_quality))},
       {"int_type", payment == Payment::Cash ? "cash" : "reward"},
       {"cost_money", company.movein_cost}});
}

// The secretary minds tenants who miss furniture or can't grow any more, as long as they are here.
void LetGo(const RoomData& room) {
  // The id and the star count are read before NotifyCompanyQuit, so nothing that call changes can
  // alter them. The count is needed for the flying stars below, and with none there is no event.
  const uint32_t companyId = room.CompanyId;
  const size_t stars = The<CompanyModel>().GetCompanyData(companyId).ListAwardLvl.size();
  The<CompanyModel>().NotifyCompanyQuit(room.RoomName, companyId);
  Engine::Preferences::FlushSoon();
  for (const std::string_view message : {DialogModel::angry, DialogModel::max})
    The<DialogModel>().SecretaryReceiveMessage(message, false, companyId, room.RoomName);
  if (stars == 0) return;
  Framework::EventEmitter::Emit(DisplayFlyIconEvent{.sourceId = BagController::id_SOURCE_STAR,
                                                    .count = static_cast<uint32_t>(stars),
                                                    .startPos = Engine::Input::Position()});
}

}  // namespace

uint32_t CompanyContract::CostOf(uint32_t companyId) {
  const tCompany* const company = Table<tCompany>::FindItemByID(companyId);
  return company ? static_cast<uint32_t>(company->movein_cost) : 0;
}

CompanyContract::Rent CompanyContract::RentWith(const RoomData& room, uint32_t companyId) {
  constexpr int32_t topLevel = INT32_MAX;
  // Works on a copy, so trying out a company doesn't touch the real room. The second rent takes
  // the room with the company's wishes met and the largest possible level number.
  RoomData let = room;
  let.CompanyId = companyId;
  const FloorModel& house = The<FloorModel>();
  return {house.RentOf(let), house.RentOf(RoomAdvice::WithWishes(let), topLevel)};
}

// The first obstacle found is the answer, so the order matters: a company that has a room and also
// lacks desks gets Settled, not Desks. Money comes last and is asked only for Cash.
CompanyContract::Answer CompanyContract::MaySign(const RoomData& room, uint32_t companyId, Payment payment) {
  const tCompany* const company = Table<tCompany>::FindItemByID(companyId);
  if (!company || room.CompanyId != 0 || room.RoomState != RoomState::Built) return Answer::NotNow;
  if (!The<CompanyModel>().GetRoomNameByCompanyId(companyId).empty()) return Answer::Settled;
  if (RoomController::GetFurnitureNum(room.RoomName, FloorModel::_officeDeskId, 1) < company->deskNeed)
    return Answer::Desks;
  const bool isPaid = payment == Payment::Favour || BagController::GetCashNum() >= CostOf(companyId);
  return isPaid ? Answer::Yes : Answer::Money;
}

bool CompanyContract::Sign(const RoomData& room, uint32_t companyId, Payment payment) {
  if (MaySign(room, companyId, payment) != Answer::Yes) return false;
  const uint32_t price = payment == Payment::Favour ? 0 : CostOf(companyId);
  if (!Pay(EPurchaseWay::Contract, BagController::id_SOURCE_CASH, price)) return false;
  The<CompanyModel>().NotifyCompanySettle(room.RoomName, companyId);
  // The row can be used without a check because MaySign answers Yes only when it was found.
  Report(*Table<tCompany>::FindItemByID(companyId), payment);
  const bool isSatisfied = The<FloorModel>().IsRoomSatisfy(room, true);
  // Switches the angry message on or off to match the room at moving in. LetGo switches it off
  // when the tenant goes.
  The<DialogModel>().SecretaryReceiveMessage(DialogModel::angry, !isSatisfied, companyId, room.RoomName);
  return true;
}

uint32_t CompanyContract::RenewalCost(const RoomData& room) {
  return IsTenantLearning(room) ? CostOf(room.CompanyId) : 0;
}

CompanyContract::Answer CompanyContract::MayRenew(const RoomData& room) {
  // Keeps RenewalCost from being asked about an empty room.
  if (!IsOver(room)) return Answer::NotNow;
  return BagController::GetCashNum() >= RenewalCost(room) ? Answer::Yes : Answer::Money;
}

bool CompanyContract::Renew(const RoomData& room) {
  if (MayRenew(room) != Answer::Yes) return false;
  if (!Pay(EPurchaseWay::ReContract, BagController::id_SOURCE_CASH, RenewalCost(room))) return false;
  The<CompanyModel>().NotifyCompanyReContract(room.RoomName, room.CompanyId);
  return true;
}

bool CompanyContract::End(const RoomData& room) {
  if (!IsOver(room)) return false;
  LetGo(room);
  return true;
}

uint32_t CompanyContract::CancelCost(const RoomData& room) {
  // A tenant still learning under a running contract costs CancelPrice. Once the contract is over
  // or there is nothing left to learn, the price is 0 and Pay lets it through.
  return IsOver(room) || !IsTenantLearning(room) ? 0 : tGlobal::NumberOf(Setting::CancelPrice);
}

CompanyContract::Answer CompanyContract::MayCancel(const RoomData& room) {
  if (room.CompanyId == 0) return Answer::NotNow;
  return BagController::GetDiamondNum() >= CancelCost(room) ? Answer::Yes : Answer::Money;
}

bool CompanyContract::Cancel(const RoomData& room) {
  if (MayCancel(room) != Answer::Yes) return false;
  // The price depends on the tenant and its contract, so it is worked out and paid before LetGo
  // ends both.
  if (!Pay(EPurchaseWay::ContractCancel, BagController::id_SOURCE_DIAMOND, CancelCost(room))) return false;
  LetGo(room);
  return true;
}

}  // namespace Nuvor::Game
