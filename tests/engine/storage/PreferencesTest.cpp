/*
 * Checks that preferences survive closing, crashes, full disks and damaged files, and that what
 * can't be saved or read is noticed. The fixture opens them in a temporary folder and collects the
 * log; the tests then set values, close or flush, change the file or the conditions, and open it
 * again. Preferences are shared by the whole process and hold their file while open, so tests
 * close them before they touch it. Time passes only through Frame or ClockControl.
 */
#include <gmock/gmock.h>
#include <sqlite3.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstring>
#include <fstream>
#include <map>

#include "engine/base/Background.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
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
    // Closing comes first, as it still writes to the folder that is deleted next.
    Preferences::Close();
    Files::Delete(folder);
    // The listener holds a pointer to this fixture and would write to a dead log after it.
    Log::SetListener({});
    ClockControl::Reset();
  }

  bool Reopen() {
    Preferences::Close();
    return Preferences::Open(path);
  }

  // Does the work of one frame in order: time moves on, EndOfFrame may start a save, Finish waits
  // for it and DeliverDone hands back its result. After this, what the save did can be checked at
  // once.
  static void Frame(double length) {
    ClockControl::NextFrame(length);
    Preferences::EndOfFrame();
    Background::Finish();
    Background::DeliverDone();
  }

  std::string folder = testing::TempDir() + "preferences_test_" + std::to_string(getpid());
  std::string path = folder + "/below/preferences.db";
  std::string log;
};

TEST_F(PreferencesTest, KeepsEveryTypeInTheFile) {
  // The length 7 counts the zero byte and the three bytes of the last letter.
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
  // A value of another type counts as absent, so the default comes back.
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
  // The second call replaces the first before anything was made, so only one text is produced in
  // the end.
  Preferences::SetLater("table", produce);
  EXPECT_TRUE(Preferences::Has("table"));
  EXPECT_EQ(made, 0);
  EXPECT_EQ(Preferences::Get("table", ""), "text 1");
  EXPECT_TRUE(Preferences::Flush());
  EXPECT_EQ(made, 1);

  // A producer that throws must not cost the saved value: closing logs the error with its key, and
  // "text 1" is still there afterwards.
  Preferences::SetLater("table", []() -> std::string { throw std::runtime_error("on purpose"); });
  ASSERT_TRUE(Reopen());
  EXPECT_EQ(Preferences::Get("table", ""), "text 1");
  EXPECT_THAT(log, HasSubstr("table: on purpose"));
}

// Each round forks a child that dies one step later in its flush than the one before, and then
// checks that the parent finds either all the old values or all the new ones. The loop ends with
// the first child whose flush outlives its step: a flush of 12 steps would end it at step 13.
TEST_F(PreferencesTest, HoldsOldOrNewValuesWhereverAFlushIsKilled) {
  const std::string before(9'000, 'a'), after(20'000, 'b');
  int result = 1, lastStep = 0;
  for (int step = 1; result != 0; ++step) {
    SCOPED_TRACE(step);
    Preferences::Set("first", before);
    Preferences::Set("second", before);
    Preferences::Delete("third");
    // An SQLite connection must not be carried over a fork, so the parent closes before it and the
    // child opens its own.
    ASSERT_TRUE(Preferences::Close());

    const pid_t child = fork();
    if (child == 0) {
      Preferences::Open(path);
      Preferences::Set("first", after);
      Preferences::Set("second", after);
      Preferences::Set("third", 3);
      // Armed only now, so that opening the file takes no steps and number 1 is the first one of
      // the flush.
      DeadlyDisk::KillAtStep(step);
      // _exit leaves out the destructors of the fixture, which would delete the folder under the
      // parent. The codes: 0 for a finished flush, 1 for a death as planned, 2 for a failed last
      // write, 3 for a flush that reported failure.
      _exit(Preferences::Flush() ? 0 : 3);
    }
    waitpid(child, &result, 0);
    ASSERT_TRUE(WIFEXITED(result) && WEXITSTATUS(result) < 2);

    ASSERT_TRUE(Preferences::Open(path));
    ASSERT_FALSE(Preferences::WasDamaged());
    // "third" was deleted before the fork, so finding it means that the new values arrived; the
    // two others must then be new as well.
    const bool isNew = Preferences::Has("third");
    EXPECT_EQ(Preferences::Get("first", ""), isNew ? after : before);
    EXPECT_EQ(Preferences::Get("second", ""), isNew ? after : before);
    // A flush that returned true must have saved. One that was killed may have done either.
    ASSERT_TRUE(isNew || result != 0);
    ASSERT_LT(step, 1000);
    lastStep = step;
  }
  // Guards the test itself: if the system calls weren't replaced, the first child would finish and
  // nothing would be tested.
  EXPECT_GT(lastStep, 10);
}

TEST_F(PreferencesTest, TriesAgainWhatCouldNotBeSaved) {
  Preferences::Set("table", std::string(100'000, 'x'));
  {
    const FullDisk full;
    EXPECT_FALSE(Preferences::Flush());
    EXPECT_FALSE(Preferences::CanSave());
  }
  Preferences::Set("level", 2);
  // After a failure the next try comes well before the usual half minute, and it includes the
  // large value that failed.
  Frame(6);
  EXPECT_TRUE(Preferences::CanSave());
  ASSERT_TRUE(Reopen());
  EXPECT_EQ(Preferences::Get("table", "").size(), 100'000u);
  EXPECT_EQ(Preferences::Get("level", 0), 2);
  {
    const FullDisk full;
    Frame(0);
    EXPECT_FALSE(Preferences::CanSave());  // known before anything has changed
  }
}

// Whatever happens to the file: what it still gives is right, and what it doesn't is known to be lost.
TEST_F(PreferencesTest, NoticesEveryDamage) {
  const std::map<std::string, PreferenceValue> values{
      {"name", "Maple Lane"}, {"long", std::string(9'000, 'a')}, {"number", 7}};
  Preferences::Set("name", std::string_view("Maple Lane"));
  Preferences::Set("long", std::string(9'000, 'a'));
  Preferences::Set("number", 7);
  ASSERT_TRUE(Preferences::Close());
  const std::string whole = *Files::Read(path);
  // A fixed seed gives the same damages in every run, so a failure can be repeated.
  Random chance(1);
  for (int i = 0; i < 300; ++i) {
    std::string bytes = whole;
    const auto from = static_cast<size_t>(chance.Below(0, static_cast<int32_t>(whole.size())));
    const auto length = std::min<size_t>(static_cast<size_t>(chance.Below(1, 300)), whole.size() - from);
    // Kind 0 cuts the file after the chosen byte, 1 overwrites a stretch with zeros, and from 2 on
    // a single bit is flipped.
    const int32_t kind = chance.Below(0, 4);
    SCOPED_TRACE(Format("{0} at {1}, {2} bytes", kind, from, length));
    if (kind == 0) bytes.resize(from + 1);
    if (kind == 1) std::fill_n(bytes.begin() + static_cast<int64_t>(from), length, '\0');
    if (kind >= 2) bytes[from] = static_cast<char>(bytes[from] ^ (1 << chance.Below(0, 8)));
    // The first round drops its random damage for a fixed one, which flipping a single bit might
    // never give.
    if (i == 0) (bytes = whole)[18] = 127;  // "can only be read"
    std::ofstream(path, std::ios::binary) << bytes;

    std::map<std::string, PreferenceValue> found;
    for (const Preference& preference : PreferencesFile(path).TakeContent()) {
      found[preference.key] = preference.value;
    }
    for (const auto& [key, value] : values) {
      // A loss shows in one of two ways: the key is there with LostValue, or it is missing and an
      // entry with an empty key tells that something unnamed was lost. A key missing without that
      // entry, or a wrong value, fails the test.
      const bool isKnownToBeLost =
          found.contains(key) ? found[key] == PreferenceValue(LostValue()) : found.contains("");
      if (isKnownToBeLost) continue;
      ASSERT_TRUE(found.contains(key));
      ASSERT_EQ(found[key], value);
    }
  }
}

TEST_F(PreferencesTest, TakesWhatIsWholeAndTheRestFromTheCopy) {
  // Overwrites as many bytes as "to" has, so the file keeps its size: "ten rooms" with "tin"
  // becomes "tin rooms". The loop ends because the new text no longer matches.
  const auto replace = [](const char* from, const char* to) {
    return [=](std::string bytes) {
      for (size_t at; (at = bytes.find(from)) != std::string::npos;) bytes.replace(at, std::strlen(to), to);
      return bytes;
    };
  };
  const struct {
    const char* what;
    std::function<std::string(std::string)> damage;
    const char* other;  // of which nothing but the whole file is damaged
  } cases[] = {{"a value", replace("ten rooms", "tin"), "late"},
               {"a key", replace("own", "owl"), "late"},
               {"half the file", [](std::string bytes) { return bytes.substr(0, 5'000); }, "early"},
               {"another file", [](const std::string&) { return std::string(500, 'x'); }, "early"},
               {"an empty file", [](const std::string&) { return std::string(); }, "early"},
               {"no file", {}, "early"}};
  for (const auto& test : cases) {
    SCOPED_TRACE(test.what);
    Preferences::Set("own", std::string_view("two rooms"));
    Preferences::Set("other", std::string_view("early"));
    // The copy holds "two rooms" and "early", the file afterwards "ten rooms" and "late", so each
    // value tells where it came from. Finish makes sure that the copy is written before the values
    // change.
    Preferences::KeepCopy();
    Background::Finish();
    Preferences::Set("own", std::string_view("ten rooms"));
    Preferences::Set("other", std::string_view("late"));
    ASSERT_TRUE(Preferences::Close());
    const std::string before = *Files::Read(path);
    // The last case has no function, and its file is deleted instead.
    test.damage ? Files::Write(path, test.damage(before)) : Files::Delete(path);

    // It stays known until somebody says that all is well.
    for (int start = 0; start < 2; ++start) {
      ASSERT_TRUE(Reopen());
      EXPECT_TRUE(Preferences::WasDamaged("own"));
      EXPECT_EQ(Preferences::Get("own", ""), "two rooms");
      EXPECT_EQ(Preferences::FromCopy("other"), "early");
      // "late" where only "own" was hit, "early" where the whole file was lost and the copy had to
      // stand in.
      EXPECT_EQ(Preferences::Get("other", ""), test.other);
    }
    // A new copy accepts the present values: the damage is forgotten, and "own" keeps what came
    // from the old copy.
    Preferences::KeepCopy();
    Background::Finish();
    ASSERT_TRUE(Reopen());
    EXPECT_FALSE(Preferences::WasDamaged());
    EXPECT_EQ(Preferences::Get("own", ""), "two rooms");
  }
}

TEST_F(PreferencesTest, KeepsADamagedFileBesideTheNewOne) {
  Preferences::Set("table", std::string(100'000, 'x'));
  ASSERT_TRUE(Preferences::Close());
  const std::string cut = Files::Read(path)->substr(0, 50'000);
  // The first content still begins like a database but is cut in half; the second doesn't even
  // begin like one. There is no copy here, so "table" stays lost.
  for (const std::string& content : {cut, std::string("no database, but a long enough text") + cut}) {
    Files::Write(path, content);
    EXPECT_TRUE(Preferences::Open(path));
    EXPECT_TRUE(Preferences::WasDamaged("table"));
    EXPECT_FALSE(Preferences::Has("table"));
    Preferences::Set("new", 1);
    ASSERT_TRUE(Reopen());
    EXPECT_TRUE(Preferences::WasDamaged("table"));
    EXPECT_TRUE(Preferences::Has("new"));
    Preferences::Close();
  }
  // The damaged file is kept byte for byte, and the second one gets the next number instead of
  // replacing it.
  EXPECT_EQ(Files::Read(path + ".damaged-1"), cut);
  EXPECT_TRUE(Files::Exists(path + ".damaged-2"));
  EXPECT_THAT(log, HasSubstr("preferences are damaged"));
}

TEST_F(PreferencesTest, ReadsFilesOfTheFirstVersions) {
  Preferences::Close();
  Files::Delete(path);
  sqlite3* database;
  sqlite3_open(path.c_str(), &database);
  sqlite3_exec(database,
               "CREATE TABLE preferences(key TEXT PRIMARY KEY, value) WITHOUT ROWID;"
               "INSERT INTO preferences VALUES('name', 'Maple Lane'), ('level', 3)",
               nullptr, nullptr, nullptr);
  sqlite3_close(database);
  // The first start reads the old table, the second whatever the first one left in the file.
  for (int start = 0; start < 2; ++start) {
    ASSERT_TRUE(Reopen());
    EXPECT_FALSE(Preferences::WasDamaged());
    EXPECT_EQ(Preferences::Get("name", ""), "Maple Lane");
    EXPECT_EQ(Preferences::Get("level", 0), 3);
  }
}

TEST_F(PreferencesTest, SavesInTheBackgroundAfterHalfAMinute) {
  // What another process would find after a crash now.
  const auto saved = [&] {
    // Reads a copy, because the file itself is in use by the open preferences.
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

  Preferences::Set("level", 1);
  Frame(29);
  EXPECT_THAT(saved(), ElementsAre());
  Preferences::Set("level", 2);
  // 29 + 2 seconds pass the half minute, and the newest value is saved, not the one that started
  // the wait.
  Frame(2);
  EXPECT_THAT(saved(), ElementsAre("2"));

  // A flush meanwhile is newer than what the background holds.
  Preferences::Set("level", 3);
  // Not Frame, which would wait for the save: the background may still hold 3 while Flush writes
  // 4. The Frame(0) below lets it finish, and 3 must not come out on top.
  ClockControl::NextFrame(31);
  Preferences::EndOfFrame();
  Preferences::Set("level", 4);
  EXPECT_TRUE(Preferences::Flush());
  Frame(0);
  EXPECT_THAT(saved(), ElementsAre("4"));
}

TEST_F(PreferencesTest, BelongToOneProgramAtATime) {
  // The fixture has the file open, so a second opening is refused; once closed, it can be opened
  // again.
  EXPECT_FALSE(PreferencesFile(path).IsUsable());
  EXPECT_THAT(log, HasSubstr("can't be used"));
  EXPECT_TRUE(Reopen());
}

}  // namespace
}  // namespace Engine
