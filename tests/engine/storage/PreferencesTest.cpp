#include <gmock/gmock.h>
#include <sqlite3.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/base/Background.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/storage/DeadlyDisk.h"
#include "engine/storage/Files.h"
#include "engine/storage/FullDisk.h"
#include "engine/storage/Preferences.h"
#include "engine/storage/PreferencesFile.h"

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class PreferencesTest : public testing::Test {
 protected:
  PreferencesTest() {
    Log::SetListener([this](LogLevel, std::string_view line) { log += std::string(line) + '\n'; });
    EXPECT_TRUE(Preferences::Open(path));
  }
  ~PreferencesTest() override {
    Preferences::Close();
    Files::Delete(folder);
    Log::SetListener({});
    ClockControl::Reset();
  }

  bool Reopen() {
    Preferences::Close();
    return Preferences::Open(path);
  }

  std::string folder = testing::TempDir() + "preferences_test_" + std::to_string(getpid());
  std::string path = folder + "/below/preferences.db";
  std::string log;
};

TEST_F(PreferencesTest, KeepsEveryTypeInTheFile) {
  Preferences::Set("text", std::string_view("a\0b \xE4\xB8\xAD", 7));
  Preferences::Set("int", -2'000'000'000);
  Preferences::Set("float", 0.1f);
  Preferences::Set("gone", 1);
  EXPECT_TRUE(Preferences::Flush());
  Preferences::Delete("gone");
  EXPECT_FALSE(Preferences::Has("gone"));

  ASSERT_TRUE(Reopen());
  EXPECT_EQ(Preferences::Get("text", ""), std::string_view("a\0b \xE4\xB8\xAD", 7));
  EXPECT_EQ(Preferences::Get("int", 0), -2'000'000'000);
  EXPECT_EQ(Preferences::Get("float", 0.f), 0.1f);
  EXPECT_EQ(Preferences::Get("text", 7), 7);
  EXPECT_FALSE(Preferences::Has("gone"));
  Preferences::DeleteAll();
  ASSERT_TRUE(Reopen());
  EXPECT_FALSE(Preferences::Has("int"));
}

TEST_F(PreferencesTest, MakesLateTextsOnceAndOnlyWhenNeeded) {
  int made = 0;
  const auto produce = [&] { return "text " + std::to_string(++made); };
  Preferences::SetLater("table", produce);
  Preferences::SetLater("table", produce);
  EXPECT_TRUE(Preferences::Has("table"));
  EXPECT_EQ(made, 0);
  EXPECT_EQ(Preferences::Get("table", ""), "text 1");
  EXPECT_TRUE(Preferences::Flush());
  EXPECT_EQ(made, 1);

  Preferences::SetLater("table", []() -> std::string { throw std::runtime_error("on purpose"); });
  ASSERT_TRUE(Reopen());
  EXPECT_EQ(Preferences::Get("table", ""), "text 1");
  EXPECT_THAT(log, HasSubstr("table: on purpose"));
}

TEST_F(PreferencesTest, HoldsOldOrNewValuesWhereverAFlushIsKilled) {
  const std::string before(9'000, 'a'), after(20'000, 'b');
  int result = 1, lastStep = 0;
  for (int step = 1; result != 0; ++step) {
    SCOPED_TRACE(step);
    Preferences::Set("first", before);
    Preferences::Set("second", before);
    Preferences::Delete("third");
    ASSERT_TRUE(Preferences::Close());

    const pid_t child = fork();
    if (child == 0) {
      Preferences::Open(path);
      Preferences::Set("first", after);
      Preferences::Set("second", after);
      Preferences::Set("third", 3);
      DeadlyDisk::KillAtStep(step);
      _exit(Preferences::Flush() ? 0 : 3);
    }
    waitpid(child, &result, 0);
    ASSERT_TRUE(WIFEXITED(result) && WEXITSTATUS(result) < 2);

    ASSERT_TRUE(Preferences::Open(path));
    ASSERT_FALSE(Preferences::WasDamaged());
    const bool isNew = Preferences::Has("third");
    EXPECT_EQ(Preferences::Get("first", ""), isNew ? after : before);
    EXPECT_EQ(Preferences::Get("second", ""), isNew ? after : before);
    ASSERT_TRUE(isNew || result != 0);
    ASSERT_LT(step, 1000);
    lastStep = step;
  }
  EXPECT_GT(lastStep, 10);
}

TEST_F(PreferencesTest, TriesAgainWhatCouldNotBeSaved) {
  Preferences::Set("table", std::string(100'000, 'x'));
  {
    const FullDisk full;
    EXPECT_FALSE(Preferences::Flush());
  }
  Preferences::Set("level", 2);
  EXPECT_TRUE(Preferences::Flush());
  ASSERT_TRUE(Reopen());
  EXPECT_EQ(Preferences::Get("table", "").size(), 100'000u);
  EXPECT_EQ(Preferences::Get("level", 0), 2);
}

TEST_F(PreferencesTest, MovesADamagedFileAsideAndBeginsANewOne) {
  Preferences::Set("table", std::string(100'000, 'x'));
  ASSERT_TRUE(Preferences::Close());
  const std::string cut = Files::Read(path)->substr(0, 50'000);
  for (const std::string& content : {cut, std::string("no database, but a long enough text") + cut}) {
    Files::Write(path, content);
    EXPECT_TRUE(Preferences::Open(path));
    EXPECT_TRUE(Preferences::WasDamaged());
    EXPECT_FALSE(Preferences::Has("table"));
    Preferences::Set("new", 1);
    ASSERT_TRUE(Reopen());
    EXPECT_FALSE(Preferences::WasDamaged());
    EXPECT_TRUE(Preferences::Has("new"));
    Preferences::Close();
  }
  EXPECT_EQ(Files::Read(path + ".damaged-1"), cut);
  EXPECT_TRUE(Files::Exists(path + ".damaged-2"));
  EXPECT_THAT(log, HasSubstr("preferences are damaged"));
}

TEST_F(PreferencesTest, SavesInTheBackgroundAfterHalfAMinute) {
  // What another process would find after a crash now.
  const auto saved = [&] {
    Files::Copy(path, folder + "/copy.db");
    sqlite3* database;
    sqlite3_open((folder + "/copy.db").c_str(), &database);
    std::vector<std::string> values;
    sqlite3_exec(
        database, "SELECT value FROM preferences",
        [](void* to, int, char** value, char**) {
          static_cast<std::vector<std::string>*>(to)->push_back(*value);
          return 0;
        },
        &values, nullptr);
    sqlite3_close(database);
    return values;
  };
  const auto frame = [](double length) {
    ClockControl::NextFrame(length);
    Preferences::EndOfFrame();
    Background::Finish();
    Background::DeliverDone();
  };

  Preferences::Set("level", 1);
  frame(29);
  EXPECT_THAT(saved(), ElementsAre());
  Preferences::Set("level", 2);
  frame(2);
  EXPECT_THAT(saved(), ElementsAre("2"));

  // A flush meanwhile is newer than what the background holds.
  Preferences::Set("level", 3);
  ClockControl::NextFrame(31);
  Preferences::EndOfFrame();
  Preferences::Set("level", 4);
  EXPECT_TRUE(Preferences::Flush());
  frame(0);
  EXPECT_THAT(saved(), ElementsAre("4"));
}

TEST_F(PreferencesTest, BelongToOneProgramAtATime) {
  EXPECT_FALSE(PreferencesFile(path).IsOpen());
  EXPECT_THAT(log, HasSubstr("can't be used"));
  EXPECT_TRUE(Reopen());
}

}  // namespace
}  // namespace Engine
