/*
 * Damages a saved preferences file and checks what SaveRescue puts together from it, from an older
 * copy and from the cloud record. Played writes the same number of seconds into each of its
 * tables, so a table read later tells where it came from: 400 is the file, 200 the copy, anything
 * else the cloud. SaveAt400 closes the file, so that a test can change its bytes and open it
 * again.
 */
#include <gtest/gtest.h>

#include <fstream>
#include <set>

#include "building/FloorData.h"
#include "core/save/BaseData.h"
#include "core/save/DBLiteMgr.h"
#include "core/save/LifeCycleData.h"
#include "core/save/SaveRescue.h"
#include "engine/app/SpoiltData.h"
#include "engine/base/Background.h"
#include "engine/base/Random.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "rooms/CompanyData.h"

namespace Nuvor::Game {
namespace {

using Engine::Files, Engine::Preferences;

// Somebody who has played for so many seconds, each of which left its mark everywhere.
class SaveRescueTest : public testing::Test {
 protected:
  void SetUp() override { ASSERT_TRUE(Preferences::Open(path)); }
  void TearDown() override {
    Preferences::Close();
    Files::Delete(folder);
  }

  static PlayerData Played(int32_t seconds) {
    PlayerData data;
    data.BaseData = std::make_shared<BaseData>();
    data.BaseData->BossName = std::to_string(seconds);
    data.FloorData = std::make_shared<FloorData>();
    data.FloorData->BuildingName = std::to_string(seconds);
    for (int room = 0; room < 40; ++room) data.FloorData->DicRoomData[std::to_string(room)].RoomExp = seconds;
    data.LifeCycleData = std::make_shared<LifeCycleData>();
    data.LifeCycleData->OnlineTime = seconds;
    return data;
  }

  // With a copy that is 200 seconds older.
  static bool SaveAt400() {
    Played(200).Save(id);
    // The copy has to be finished before 400 is written, or it could not be relied on to hold 200.
    Preferences::KeepCopy();
    Engine::Background::Finish();
    Played(400).Save(id);
    return Preferences::Close();
  }

  static int32_t PurseOf(const PlayerData& data) { return std::stoi(data.BaseData->BossName); }
  static int32_t HouseOf(const PlayerData& data) { return std::stoi(data.FloorData->BuildingName); }

  static constexpr uint32_t id = 10001;
  // Stands before path, which is built from it: members are initialized in the order of their
  // declaration.
  const std::string folder = testing::TempDir() + "rescue_test_" + std::to_string(getpid());
  const std::string path = folder + "/preferences.db";
};

TEST_F(SaveRescueTest, TakesDamagedTablesFromWhatWasPlayedLonger) {
  for (const int32_t inCloud : {100, 300}) {
    ASSERT_TRUE(SaveAt400());
    Engine::SpoiltData::Spoil(folder, "preferences.db:FloorData10001");

    ASSERT_TRUE(Preferences::Open(path));
    SaveRescue(id, Played(inCloud).ToRemote()).Save();
    const auto saved = PlayerData::Creat(id);
    ASSERT_TRUE(saved);
    // Only the floor table is spoilt, so the purse stays at 400. The house comes from whichever
    // was played longer: the copy's 200 beats 100 in the cloud, but loses to 300.
    EXPECT_EQ(PurseOf(*saved), 400);
    EXPECT_EQ(HouseOf(*saved), std::max(inCloud, 200));
  }
}

// Nothing is lost without a word, and nothing comes from nowhere.
TEST_F(SaveRescueTest, SurvivesAnyDamage) {
  ASSERT_TRUE(SaveAt400());
  const std::string whole = *Files::Read(path), cloud = Played(300).ToRemote();
  // The fixed seed brings the same damage in each run, so a failing round can be repeated.
  Engine::Random chance(1);
  for (int i = 0; i < 50; ++i) {
    SCOPED_TRACE(i);
    std::string bytes = whole;
    for (int32_t faults = chance.UpTo(1, 4); faults > 0; --faults) {
      const auto from = static_cast<size_t>(chance.Below(0, static_cast<int32_t>(bytes.size())));
      const auto length = std::min<size_t>(static_cast<size_t>(chance.Below(1, 5000)), bytes.size() - from);
      // Kind 0 cuts the file, 1 zeroes a stretch, and the others overwrite one byte, perhaps with
      // the value it had. Cutting leaves from + 1 bytes, so the next fault still finds something
      // to hit.
      const int32_t kind = chance.Below(0, 10);
      if (kind == 0) bytes.resize(from + 1);
      if (kind == 1) std::fill_n(bytes.begin() + static_cast<int64_t>(from), length, '\0');
      if (kind >= 2) bytes[from] = static_cast<char>(chance.Below(0, 256));
    }
    std::ofstream(path, std::ios::binary) << bytes;

    ASSERT_TRUE(Preferences::Open(path));
    const SaveRescue rescue(id, cloud);
    ASSERT_FALSE(rescue.IsLost());
    if (rescue.IsDamaged()) rescue.Save();
    const auto saved = PlayerData::Creat(id);
    ASSERT_TRUE(saved);
    const std::set<int32_t> found{PurseOf(*saved), HouseOf(*saved)};
    if (rescue.IsDamaged()) {
      // The tables may come from different places, but with 300 in the cloud the copy's 200 must
      // not be chosen.
      EXPECT_GE(*found.begin(), 300);
    } else {
      EXPECT_EQ(found, std::set<int32_t>{400});
    }
    ASSERT_TRUE(Preferences::Close());
  }
}

}  // namespace
}  // namespace Nuvor::Game
