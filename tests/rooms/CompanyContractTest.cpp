/*
 * Follows a company's contract from the list of candidates through signing and renewing to its
 * end, and checks what each step costs. The fixture fills the tables with nine companies whose ids
 * follow each other, a house that takes two qualities, and the settings for prices and waiting
 * times. The tests then set contract times, levels and experience directly instead of letting time
 * pass. Where candidates are drawn by chance, many lists are made and the bounds are wide.
 */
#include <gmock/gmock.h>

#include <set>

#include "building/BuildingTest.h"
#include "phone/ChatEventManager.h"
#include "rooms/CompanyCandidates.h"
#include "rooms/CompanyContract.h"
#include "rooms/RoomInfoModel.h"

namespace Nuvor::Game {
namespace {

using Answer = CompanyContract::Answer;
using Payment = CompanyContract::Payment;
using ::testing::AllOf, ::testing::Gt, ::testing::Lt;

class CompanyContractTest : public BuildingTest {
 protected:
  void SetUp() override {
    BuildingTest::SetUp();
    std::vector<Tables::tCompany> companies(9);
    // The first seven suit the house below, which takes qualities 1 and 2. The last two have
    // quality 3, and the very last has its lockstate set as well.
    for (uint32_t i = 0; i < 9; ++i) {
      Tables::tCompany& company = companies[i];
      company.id = post + i;
      company.company_quality = i >= 7 ? 3 : 1;
      company.lockstate = i == 8;
      company.deskNeed = 2;
      company.movein_cost = 500;
      company.stayTime = 3600;
      company.expMax = {100};
    }
    // This one has three levels to learn and the others one, so Lvl = 1 is already the top for the
    // post.
    companies[1].expMax = {100, 250, 500};
    Table<Tables::tCompany>::Fill({.items = companies});
    Fill<Tables::tProperty>(R"([{"id":101201,"company_qualities":[1,2]}])");
    FillSettings({{Setting::DiamondItem, 1},
                  {Setting::CashItem, 2},
                  {Setting::StarItem, 3},
                  {Setting::FirstCandidates, 0, {104003, 104001}},
                  {Setting::CandidatesPause, 3600},
                  {Setting::CancelPrice, 30}});
  }
  // Asking is what draws a list when there is none; until a refresh the same one comes back.
  static std::vector<uint32_t> Candidates() {
    std::vector<uint32_t> ids;
    for (const Tables::tCompany* const row : CompanyCandidates::Get()) ids.push_back(row->id);
    return ids;
  }
};

TEST_F(CompanyContractTest, IsSignedAndPaidOnce) {
  RoomData& office = Room("Office_1");
  EXPECT_EQ(CompanyContract::MaySign(office, post), Answer::Money);
  EXPECT_FALSE(CompanyContract::Sign(office, post, Payment::Cash));
  Give(BagController::id_SOURCE_CASH, 1200);
  EXPECT_TRUE(CompanyContract::Sign(office, post, Payment::Cash));
  EXPECT_FALSE(CompanyContract::Sign(office, post, Payment::Cash));
  EXPECT_FALSE(CompanyContract::Sign(office, socks, Payment::Favour)) << "an advert that ends too late";
  // Of 1200, the 500 for moving in are gone once, so the refused attempts took nothing.
  EXPECT_EQ(BagController::GetCashNum(), 700u);
  EXPECT_EQ(office.CompanyId, post);

  Floor().ChangeRoomState(Room("Office_3"), RoomState::Built, 0);
  // The post already has an office, and that is told first. Socks could come, but needs two desks,
  // which a room that was just built doesn't have.
  EXPECT_EQ(CompanyContract::MaySign(Room("Office_3"), post), Answer::Settled);
  EXPECT_EQ(CompanyContract::MaySign(Room("Office_3"), socks), Answer::Desks);
}

TEST_F(CompanyContractTest, IsRenewedOnceItIsOver) {
  RoomData& office = Room("Office_1");
  Give(BagController::id_SOURCE_CASH, 1200);
  CompanyContract::Sign(office, post, Payment::Favour);
  EXPECT_EQ(CompanyContract::MayRenew(office), Answer::NotNow);
  EXPECT_FALSE(CompanyContract::End(office));
  // ContractTime is the moment of the end, so one second before now means that it is over.
  Companies().GetCompanyData(post).ContractTime = morning - 1;
  EXPECT_TRUE(CompanyContract::Renew(office));
  EXPECT_FALSE(CompanyContract::Renew(office));
  // Signing as a favour took no cash, so the missing 500 are those of the one renewal that
  // succeeded.
  EXPECT_EQ(BagController::GetCashNum(), 700u);

  Companies().GetCompanyData(post).ContractTime = morning - 1;
  Companies().GetCompanyData(post).Lvl = 1;
  EXPECT_TRUE(CompanyContract::Renew(office));
  EXPECT_EQ(BagController::GetCashNum(), 700u) << "it has no more to learn";
}

// Whichever way a tenant leaves: it keeps what it has learnt, and the player has a star for each level. Only
// who still learns, and has time left, costs something.
TEST_F(CompanyContractTest, TenantsLeaveTheirStarsBehind) {
  // Levels that wait to be claimed count as learnt: with 1 claimed and 2 waiting the company is at
  // its top of 3 and leaves for nothing, while with 0 and 2 it still costs 30.
  const struct {
    bool (*leave)(const RoomData& room);
    int64_t timeLeft;
    int32_t claimed, waiting;
    uint32_t diamonds;
  } cases[] = {
      {CompanyContract::Cancel, 60, 0, 0, 30}, {CompanyContract::Cancel, 60, 0, 2, 30},
      {CompanyContract::Cancel, 60, 3, 0, 0},  {CompanyContract::Cancel, 60, 1, 2, 0},
      {CompanyContract::Cancel, -1, 0, 1, 0},  {CompanyContract::End, -1, 0, 1, 0},
      {CompanyContract::End, -1, 3, 0, 0},
  };
  RoomData& office = Room("Office_1");
  for (const auto& each : cases) {
    SCOPED_TRACE(&each - cases);
    // Each case moves the same company in again, which works only if the case before has emptied
    // the office.
    ASSERT_TRUE(CompanyContract::Sign(office, socks, Payment::Favour));
    EnterpriseData& company = Companies().GetCompanyData(socks);
    company.ContractTime = morning + each.timeLeft;
    company.Lvl = each.claimed;
    company.Exp = 99;
    // One entry for each level that was reached but not claimed.
    company.ListAwardLvl.assign(static_cast<size_t>(each.waiting), 1);
    Give(BagController::id_SOURCE_DIAMOND, 30);
    // Diamonds from the cases without a price pile up, so each case is compared with what it began
    // with.
    const uint32_t diamonds = BagController::GetDiamondNum(), stars = BagController::GetStarNum();

    EXPECT_TRUE(each.leave(office));
    EXPECT_EQ(office.CompanyId, 0u);
    EXPECT_EQ(BagController::GetStarNum(), stars + static_cast<uint32_t>(each.waiting));
    EXPECT_EQ(BagController::GetDiamondNum(), diamonds - each.diamonds);
    // Leaving claims the waiting levels by itself, one star for each, and the experience stays as
    // it was.
    EXPECT_EQ(company.Lvl, each.claimed + each.waiting);
    EXPECT_EQ(company.Exp, 99);
    EXPECT_TRUE(company.ListAwardLvl.empty());
  }
}

TEST_F(CompanyContractTest, EndsEarlyForDiamondsUnlessTheCompanyIsAtTheTop) {
  RoomData& office = Room("Office_1");
  EXPECT_FALSE(CompanyContract::Cancel(office));
  CompanyContract::Sign(office, post, Payment::Favour);
  EXPECT_EQ(CompanyContract::MayCancel(office), Answer::Money);
  Give(BagController::id_SOURCE_DIAMOND, 70);
  EXPECT_TRUE(CompanyContract::Cancel(office));
  // The office is empty by now, so a second call must not take the remaining 40.
  EXPECT_FALSE(CompanyContract::Cancel(office));
  EXPECT_EQ(BagController::GetDiamondNum(), 40u);
  CompanyContract::Sign(office, post, Payment::Favour);
  Companies().GetCompanyData(post).Lvl = 1;
  EXPECT_TRUE(CompanyContract::Cancel(office));
  // The post has learnt its single level, so this cancellation is free.
  EXPECT_EQ(BagController::GetDiamondNum(), 40u);
}

TEST_F(CompanyContractTest, CandidatesStayUntilOthersAreWanted) {
  const std::vector<uint32_t> first = Candidates();
  EXPECT_EQ(std::set(first.begin(), first.end()).size(), CompanyCandidates::count);
  for (const uint32_t id : first) EXPECT_LE(id, 104007u) << "one that wants a better house, or isn't known";
  EXPECT_EQ(Candidates(), first);

  EXPECT_TRUE(CompanyCandidates::RefreshForFree());
  // A refresh drops the old list and leaves the drawing to the next call of Get().
  EXPECT_FALSE(CompanyCandidates::AreDrawn());
  EXPECT_FALSE(CompanyCandidates::RefreshForFree());
  EXPECT_EQ(CompanyCandidates::SecondsToFreeRefresh(), 3600);

  // During this lesson the list comes from the settings, in their order.
  RoomInfoModel::SpecialCompanys = 1;
  const std::vector<uint32_t> lesson{104003, 104001};
  EXPECT_EQ(Candidates(), lesson);
  EXPECT_EQ(Candidates(), lesson);
  // There is no company 5 in the table, so it is left out; with 5 alone nothing would remain, and
  // a new list is drawn.
  Companies().AddRefreshCompanyIds({5, 104002});
  EXPECT_EQ(Candidates(), std::vector<uint32_t>{104002}) << "one has left the tables";
  Companies().AddRefreshCompanyIds({5});
  EXPECT_EQ(Candidates().size(), CompanyCandidates::count);
  RoomInfoModel::SpecialCompanys = 3;
  EXPECT_EQ(Candidates().size(), CompanyCandidates::count) << "a lesson without a list";

  Companies().AddRefreshCompanyIds({post, socks});
  CompanyContract::Sign(Room("Office_1"), post, Payment::Favour);
  // The post has moved in, but stays in the list as long as there is somebody else to choose.
  EXPECT_EQ(Candidates().size(), 2u);
  Companies().AddRefreshCompanyIds({post});
  EXPECT_EQ(Candidates().size(), CompanyCandidates::count) << "an office would stay empty";
}

TEST_F(CompanyContractTest, WhoWasIntroducedStandsInEachListUntilItHasLivedHere) {
  constexpr uint32_t introduced = post + 8;  // for a better house than this one
  Companies().SetCompanyUnLock(introduced);
  // Lists are drawn by chance, so one of them alone would prove little.
  for (int list = 0; list < 20; ++list) {
    CompanyCandidates::Refresh();
    const std::vector<uint32_t> ids = Candidates();
    EXPECT_EQ(ids.front(), introduced);
    EXPECT_EQ(std::set(ids.begin(), ids.end()).size(), CompanyCandidates::count);
  }
  // Any experience shows that the company has lived here, and it loses its place at the front.
  Companies().GetCompanyData(introduced).Exp = 1;
  CompanyCandidates::Refresh();
  EXPECT_NE(Candidates().front(), introduced);
}

TEST_F(CompanyContractTest, SmallOnesThatNobodyKnowsComeToTheLastHouseAtTimes) {
  // This house takes qualities 3 and 4. Of the nine companies two have quality 3, and the one with
  // its lockstate set doesn't come unasked, which leaves post + 7.
  Floor().SetBuildingId(101202);
  Fill<Tables::tProperty>(R"([{"id":101202,"company_qualities":[3,4]}])");
  const auto countExceptions = [] {
    int exceptions = 0;
    for (int list = 0; list < 60; ++list) {
      CompanyCandidates::Refresh();
      // The exceptions are looked for in the last place, where post + 7 stands otherwise.
      exceptions += Candidates().back() != post + 7;
    }
    return exceptions;
  };
  EXPECT_THAT(countExceptions(), AllOf(Gt(5), Lt(40)));

  // Once all seven small ones are known, none is left to surprise the player.
  for (uint32_t i = 0; i < 7; ++i) Companies().SetCompanyUnLock(post + i);
  EXPECT_EQ(countExceptions(), 0);
  // A chat that depends on company 104002 brings exceptions back, although the company is known,
  // until it has reached its third level.
  Fill<Tables::tPhoneCondition>(R"([{"id":11,"chatId":1,"triggerName":1,"condition":104002}])");
  ChatEventManager::InitChatMgr();
  EXPECT_THAT(countExceptions(), AllOf(Gt(5), Lt(40))) << "it will speak of one who never comes by itself";
  Companies().GetCompanyData(socks).Lvl = 3;
  EXPECT_EQ(countExceptions(), 0);
}

// The post wants a printer, and desks of level 2.
TEST_F(BuildingTest, ContractsPromiseTheRentThatComes) {
  RoomData& office = Room("Office_1");
  const CompanyContract::Rent promised = CompanyContract::RentWith(office, post);
  EXPECT_LT(promised.first, promised.highest);
  Companies().NotifyCompanySettle("Office_1", post);
  // The first rent is for the room as it stands, and the highest for one with everything the
  // company wants and all its levels, which the next lines bring about.
  EXPECT_EQ(House().RentOf(office), promised.first);
  for (const uint32_t index : {0u, 1u}) SetLevel("Office_1", desk, index, 2);
  SetLevel("Office_1", printer, 0, 1);
  Companies().GetCompanyData(post).Lvl = 3;
  EXPECT_EQ(House().RentOf(office), promised.highest);
}

}  // namespace
}  // namespace Nuvor::Game
