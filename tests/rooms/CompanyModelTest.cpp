/*
 * Checks how a settled company gains experience, when it works, which events it sends and what
 * stays when it leaves. The fixture sets the clock to nine and settles one company in Office_1.
 * Experience is a base amount plus a share for each employee in the scene, by mood. Tests call the
 * model's loop or add experience directly, and gather the events as text, which TakeEvents() hands
 * over.
 */
#include "building/BuildingTest.h"
#include "building/GameClock.h"
#include "building/scene/RoomEntity.h"
#include "core/events/CompanyEvents.h"
#include "core/events/HostEvents.h"
#include "core/events/RoomEvents.h"
#include "lessons/GuideData.h"
#include "people/figures/EntityEmployee.h"
#include "rooms/CompanyData.h"

namespace Nuvor::Game {
namespace {

class CompanyModelTest : public BuildingTest {
 protected:
  void SetUp() override {
    BuildingTest::SetUp();
    GameTimeManager::Init();
    SetGameClock(9, 0);
    Companies().NotifyCompanySettle("Office_1", post);
  }
  // Puts one employee for each mood into the office. The room's former entity is released first,
  // so that people from an earlier call aren't counted again.
  void Seat(std::initializer_list<float> moods) {
    RoomController::ReleaseRoomEntity();
    auto entity = std::make_unique<RoomEntity>();
    for (const float mood : moods) {
      const auto data = std::make_shared<EmployeeData>();
      data->mood = mood;
      entity->ListEntityPreson.push_back(PersonManager::AddEntity(
          std::make_unique<EntityEmployee>("Office_1", post, data), Engine::Object::Create("employee")));
    }
    RoomController::AddRoomEntity("Office_1", std::move(entity));
  }
  static EnterpriseData& Company() { return Companies().GetCompanyData(post); }
};

TEST_F(CompanyModelTest, EmployeesWorkAsTheyFeel) {
  EXPECT_EQ(Companies().RoomExpAdd(Room("Office_1")).exp, 7) << "before the scene stands";
  Seat({30, 60, 61, 95});
  const CompanyModel::ExpRate four = Companies().RoomExpAdd(Room("Office_1"));
  // The room itself gives 7. Moods of 30, 60, 61 and 95 add 5, 8, 10 and 12, so 60 still belongs
  // to the lower step.
  EXPECT_EQ(four.exp, 7 + 5 + 8 + 10 + 12);
  // The people's share against 10 for each of them: 35 / 40.
  EXPECT_FLOAT_EQ(four.rate, 0.875f);
  Seat({95, 95, 95, 95, 95, 95, 95, 95});
  EXPECT_EQ(Companies().RoomExpAdd(Room("Office_1")).exp, 7 + 8 * 12);
  // The room's entity remains and just its people are released, so the sum must cope with those
  // who no longer exist.
  PersonManager::OnRelease();
  EXPECT_EQ(Companies().RoomExpAdd(Room("Office_1")).exp, 7) << "they have gone";
}

TEST_F(CompanyModelTest, LevelsWaitToBeClaimed) {
  Note<CompanyLvlUpEvent>([](const CompanyLvlUpEvent& event) { return event.roomName; });
  // Levels end at 100 and 250. A gain stops at the end of the level it reaches: 99 + 200 gives
  // 100, and the rest is lost.
  const struct {
    int64_t gain;
    int32_t exp;
    size_t waiting;
    // What is missing to the next end, divided by 7: from 100 it is 150 / 7, from 110 it is 140 /
    // 7 = 20, and at 250 nothing is left.
    double toLearn;  // at 7 a second
  } cases[] = {{90, 90, 0, 10 / 7.0}, {9, 99, 0, 1 / 7.0},           {200, 100, 1, 150 / 7.0},
               {10, 110, 1, 20},      {INT64_C(1) << 40, 250, 2, 0}, {5, 250, 2, 0}};
  for (const auto& each : cases) {
    Companies().AddCompanyExp(Company(), each.gain, EAddWay::None);
    EXPECT_EQ(Company().Exp, each.exp);
    EXPECT_EQ(Company().ListAwardLvl.size(), each.waiting);
    EXPECT_DOUBLE_EQ(Companies().SecondsToLearn(), each.toLearn);
  }
  EXPECT_EQ(TakeEvents(), "Office_1 Office_1 ");

  Note<CompanyUpEvent>([](const CompanyUpEvent&) { return "up"; });
  Note<ActivityChangeEvent>([](const ActivityChangeEvent& event) { return std::to_string(event.id); });
  // Two levels are waiting, so the third call must change nothing and send nothing.
  for (int i = 0; i < 3; ++i) Companies().GetCompanyLvlAward(post);
  EXPECT_EQ(Company().Lvl, 2);
  EXPECT_TRUE(Company().IsMaxLvl());
  EXPECT_EQ(BagController::GetStarNum(), 2u);
  EXPECT_EQ(TakeEvents(), "1002 up 1002 1004 up ");
}

TEST_F(CompanyModelTest, WorksInItsHoursWithAContractInAWholeRoom) {
  using State = CompanyModel::ExpState;
  const auto state = [] { return Companies().CheckCompanyExpState(Room("Office_1")); };
  EXPECT_EQ(state(), State::Gaining);
  SetGameClock(8, 59);
  EXPECT_EQ(state(), State::OffDuty);
  SetGameClock(18, 0);
  // The last minute belongs to the working hours: 18:00 still counts, 18:01 doesn't.
  EXPECT_EQ(state(), State::Gaining);
  SetGameClock(18, 1);
  EXPECT_EQ(state(), State::OffDuty);
  SetGameClock(12, 0);
  Room("Office_1").BrokenId = 202;
  EXPECT_EQ(state(), State::Broken);
  Room("Office_1").BrokenId = 0;
  Company().ContractTime = morning;
  // A contract that ends at this very second still holds.
  EXPECT_EQ(state(), State::Gaining);
  Company().ContractTime = morning - 1;
  EXPECT_EQ(state(), State::ContractFull);
  Company().Lvl = 2;
  // Being at the top is told before the contract that has run out.
  EXPECT_EQ(state(), State::MaxLvl);
  Companies().NotifyCompanyQuit("Office_1", post);
  EXPECT_EQ(state(), State::NoCompany);
}

TEST_F(CompanyModelTest, TellsEachChangeOnce) {
  Note<RoomStateRefresh>([](const RoomStateRefresh& event) { return event.roomName; });
  Note<ChangeWorkStateEvent>([](const ChangeWorkStateEvent& event) {
    return Engine::Format("{0}:{1}", event.roomName, event.workState);
  });
  // Runs the loop twice, so that an event sent on each run instead of each change would appear
  // double.
  const auto pass = [this] {
    Companies().Loop_UpdateLogic();
    Companies().Loop_UpdateLogic();
    return TakeEvents();
  };
  EXPECT_EQ(pass(), "ManagerRoom_104:1 ");
  // Two runs at 7 each. After the contract has ended, the next two add nothing.
  EXPECT_EQ(Company().Exp, 14);
  Company().ContractTime = morning - 1;
  EXPECT_EQ(pass(), "Office_1 ");
  EXPECT_EQ(Company().Exp, 14);
  Companies().NotifyCompanyReContract("Office_1", post);
  EXPECT_EQ(TakeEvents(), "Office_1 ");
  // A renewed contract runs for the full hour from now, not from its old end.
  EXPECT_EQ(Company().ContractTime, morning + 3600);

  // While this lesson runs the manager's room doesn't close at night, and its event follows once
  // the lesson is over.
  Player().PlayerData->GuideData->RunningGuideGroupIds.Add(FloorModel::GuideFixId);
  SetGameClock(22, 30);
  EXPECT_EQ(pass(), "Office_1:2 ") << "the boss stays for the lesson";
  Player().PlayerData->GuideData->RunningGuideGroupIds.Clear();
  EXPECT_EQ(pass(), "ManagerRoom_104:2 ");
}

TEST_F(CompanyModelTest, ColleaguesDifferAsLongAsTheyCan) {
  Fill<Tables::tEmployeeName>(R"([{"id":4},{"id":5},{"id":6},{"id":7},{"id":8}])");
  std::set<uint32_t> names;
  for (const uint32_t seat : {0, 1, 2, 3, 4, 5})
    names.insert(Companies().GetEmployeeByFurInfo(post, desk, seat)->NameId);
  // Six seats share five names, so each name must be in use before one is given a second time.
  EXPECT_EQ(names.size(), 5u);
}

TEST_F(CompanyModelTest, ComesBackAsItLeftButWithNewPeople) {
  const auto employee = Companies().GetEmployeeByFurInfo(post, desk, 0);
  // An employee is made when the seat is first asked for and is the same object from then on,
  // until the company leaves.
  EXPECT_EQ(Companies().GetEmployeeByFurInfo(post, desk, 0), employee);
  EXPECT_EQ(Companies().GetComployeeSkin(post, desk, 0), "emp01");
  EXPECT_TRUE(Companies().IsOldEmployee(post, desk, 0));
  Companies().AddCompanyExp(Company(), 120, EAddWay::None);

  Companies().NotifyCompanyQuit("Office_1", post);
  EXPECT_EQ(Companies().GetRoomNameByCompanyId(post), "");
  EXPECT_FALSE(Companies().IsOldEmployee(post, desk, 0));
  Companies().NotifyCompanySettle("Office_1", post);
  EXPECT_EQ(Companies().GetRoomNameByCompanyId(post), "Office_1");
  // The gain of 120 stopped at the level's end, and that value outlasts the move.
  EXPECT_EQ(Company().Exp, 100);
  // Each settling counts, the one in SetUp() included, even though it is the same company.
  EXPECT_EQ(Player().PlayerData->CompanyData->CompanyCount, 2);
}

}  // namespace
}  // namespace Nuvor::Game
