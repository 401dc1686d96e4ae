/*
 * Checks which messages of unhappy companies the secretary keeps: how they are added, doubled and
 * taken back, and how Init sorts out stored ones after a move.
 */
#include "building/BuildingTest.h"
#include "story/DialogData.h"
#include "story/DialogModel.h"

namespace Nuvor::Game {
namespace {

TEST_F(BuildingTest, SecretaryKeepsOneMessageOfAKindFromTheSecondBuildingOn) {
  // Sends one message, or takes it back if isAdd is false, and lists all that wait. The cut drops
  // the 18 characters before the kind; a shorter typeVal would make substr throw.
  const auto tell = [](std::string_view type, bool isAdd, uint32_t company) {
    The<DialogModel>().SecretaryReceiveMessage(type, isAdd, company, "Office_1");
    std::string waiting;
    for (const SecretaryDialog& message : The<DialogData>().SecretaryDialogs)
      waiting += Engine::Format("{0} {1}, ", message.CompanyId, message.typeVal.substr(18));
    return waiting;
  };
  EXPECT_EQ(tell(DialogModel::angry, true, post), "");
  EXPECT_EQ(The<DialogModel>().GetDialog(), nullptr);
  Floor().SetBuildingId(101202);
  EXPECT_EQ(tell(DialogModel::angry, true, post), "104001 angry, ");
  EXPECT_EQ(tell(DialogModel::angry, true, post), "104001 angry, ");
  EXPECT_EQ(tell(DialogModel::max, true, post), "104001 angry, 104001 max, ");
  // Taking back goes by company as well as by kind, so the message of post stays.
  EXPECT_EQ(tell(DialogModel::angry, false, socks), "104001 angry, 104001 max, ");
  EXPECT_EQ(tell(DialogModel::angry, false, post), "104001 max, ");
  EXPECT_EQ(The<DialogModel>().GetDialog()->RoomName, "Office_1");
}

TEST_F(BuildingTest, SecretaryForgetsThoseWhoAreNotInTheNewBuilding) {
  Floor().SetBuildingId(101202);
  House().InitRoomData();
  Room("Office_1").RoomState = RoomState::Built;
  Floor().CompanySettle(Room("Office_1"), post);
  The<DialogData>().SecretaryDialogs = {{std::string(DialogModel::max), "Office_2", socks},
                                        {std::string(DialogModel::max), "Office_1", socks}};
  The<DialogModel>().Init();
  // Both stored messages name socks, which hasn't settled here. The one that is left names post,
  // whose furniture isn't complete, and it goes once IsSatisfy is set.
  ASSERT_EQ(The<DialogData>().SecretaryDialogs.size(), 1u);
  EXPECT_EQ(The<DialogModel>().GetDialog()->CompanyId, post) << "who misses furniture";
  Companies().GetCompanyData(post).IsSatisfy = true;
  The<DialogModel>().Init();
  EXPECT_EQ(The<DialogModel>().GetDialog(), nullptr);
}

}  // namespace
}  // namespace Nuvor::Game
