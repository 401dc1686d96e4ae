/*
 * Checks how a player is stored table by table in Preferences, and how a cloud record is taken in.
 * Creat loads the tables of an id; changes made through their methods are stored without a
 * separate call, so a second Creat shows them. Given a record, Creat replaces the tables found in
 * it and stores them, but returns nothing if the record or a table of the device is damaged.
 */
#include <gtest/gtest.h>

#include "building/FloorData.h"
#include "core/PlayerData.h"
#include "core/RemoteDataMgr.h"
#include "core/save/BaseData.h"
#include "core/save/DBLiteMgr.h"
#include "core/save/LifeCycleData.h"
#include "engine/storage/Preferences.h"
#include "rooms/CompanyData.h"

namespace Nuvor::Game {
namespace {

using Engine::Preferences;

TEST(SaveTest, TablesComeBackAsTheyWereLastWritten) {
  const auto before = PlayerData::Creat(10001);
  ASSERT_TRUE(before);
  before->BaseData->AddItem(2, 500);
  before->BaseData->SetBossInfo(1, "Dom");
  before->BaseData->Purchase(2, 200);  // what is written is the last state
  const auto after = PlayerData::Creat(10001);
  EXPECT_EQ(*after->BaseData->DbCurrencys.Find(2), 300u);
  EXPECT_EQ(after->BaseData->BossName, "Dom");
  // Nothing has changed this table, so it has not been written.
  EXPECT_FALSE(Preferences::Has("LifeCycleData10001"));
}

TEST(SaveTest, DamagedTableIsKeptAndNeverReplaced) {
  PlayerData::Creat(10001)->BaseData->SetBossInfo(1, "Dom");
  std::string text = Preferences::Get("BaseData10001", std::string_view());
  // Four characters give way to four others, so the length stays right and only the content is
  // wrong.
  text.replace(24, 4, "////");  // behind the header
  Preferences::Set("BaseData10001", std::string_view(text));
  // A new player in its place would sooner or later be written over the damaged text. So there is
  // none, the text stays where it is, and a second copy is kept under .damaged.
  EXPECT_FALSE(PlayerData::Creat(10001));
  EXPECT_EQ(Preferences::Get("BaseData10001", std::string_view()), text);
  EXPECT_EQ(Preferences::Get("BaseData10001.damaged", std::string_view()), text);
}

TEST(SaveTest, CloudRecordReplacesNothingWhenATableOfThisDeviceIsDamaged) {
  PlayerData::Creat(10001)->BaseData->SetBossInfo(1, "Dom");
  Preferences::Set("LifeCycleData10001", std::string_view("damaged"));
  PlayerData cloud;
  cloud.BaseData = std::make_shared<BaseData>();
  EXPECT_FALSE(PlayerData::Creat(10001, cloud.ToRemote()));
  // With the damaged text emptied the player loads again. Dom shows that the refused record had
  // not even replaced BaseData, which was intact.
  Preferences::Set("LifeCycleData10001", std::string_view());
  EXPECT_EQ(PlayerData::Creat(10001)->BaseData->BossName, "Dom");
}

TEST(SaveTest, CloudRecordBringsItsTablesAndLeavesTheOthers) {
  const auto device = PlayerData::Creat(10001);
  device->LifeCycleData->AddOnlineTime(70);
  PlayerData cloud;
  cloud.BaseData = std::make_shared<BaseData>();
  cloud.BaseData->BossName = "Cloud";
  const std::string record = cloud.ToRemote();
  const auto player = PlayerData::Creat(10001, record);
  ASSERT_TRUE(player);
  EXPECT_EQ(player->BaseData->BossName, "Cloud");
  // The record holds BaseData alone, so the 70 come from the device.
  EXPECT_EQ(player->LifeCycleData->OnlineTime, 70);
  EXPECT_EQ(PlayerData::Creat(10001)->BaseData->BossName, "Cloud");
  // An empty record is refused as well; it is not the same as calling Creat without one.
  for (const char* broken : {"", "!", "AAAA"}) EXPECT_FALSE(PlayerData::Creat(10001, broken)) << broken;
}

// As a player's cloud may hold it. Whatever changes, this must still be read.
TEST(SaveTest, RecordedSaveIsReadForEver) {
  const auto player = PlayerData::Creat(
      10001,
      "CB4SwAFDaW9LQkFnQkVDMEtDQWdDRUlEUXJQTU9JZ05FYjIwb0FZQUJnTkRNN3M3djhmLy9BWWdCZ09MUHFnWVNRQWpSbGdZU0pn"
      "b0lUMlptYVdObFh6RVNHZ29JVDJabWFXTmxYekVRQWpERHJBWTZDQWdCRUwybEJoZ0hJSURRek83TzcvSC8vd0ZLQjBSdmJYWmhi"
      "R1VpRGdvTUNNT3NCaElHQ01Pc0JoQURpZ0VOU2dKRU1TaEdRZ1V4TGpBdU1BPT0aBTEuMC4xIB4=");
  ASSERT_TRUE(player);
  // More than a signed 32-bit number holds, so the amount must stay unsigned.
  EXPECT_EQ(*player->BaseData->DbCurrencys.Find(2), 4'000'000'000u);
  EXPECT_EQ(player->BaseData->VitTime, 1'700'000'000);
  const RoomData& room = *player->FloorData->DicRoomData.Find("Office_1");
  EXPECT_EQ(room.RoomState, RoomState::Built);
  EXPECT_EQ(room.ListFurData.at(0).Lvl, 7u);
  EXPECT_EQ(player->CompanyData->DicCompanyData.Find(room.CompanyId)->Lvl, 3);
  EXPECT_EQ(player->LifeCycleData->uid, "D1");
}

}  // namespace
}  // namespace Nuvor::Game
