/*
 * Checks reading, writing, copying, moving, listing and deleting below a temporary folder, what a
 * failed write leaves behind, and which names count as safe. The tests with files share a fixture
 * that deletes the folder afterwards; its name holds the process id, so that parallel runs don't
 * meet.
 */
#include <gmock/gmock.h>
#include <unistd.h>

#include "engine/storage/Files.h"
#include "engine/storage/FullDisk.h"

namespace Engine {
namespace {

using testing::ElementsAre;

class FilesTest : public testing::Test {
 protected:
  ~FilesTest() override { Files::Delete(folder); }
  std::string folder = testing::TempDir() + "files_test_" + std::to_string(getpid());
};

TEST_F(FilesTest, HandlesWholeFilesAndFolders) {
  // The explicit length keeps the zero byte, at which a plain C string would end.
  const std::string bytes("a\0b\n", 4);
  EXPECT_TRUE(Files::Write(folder + "/a/one.bin", "old and longer"));
  EXPECT_TRUE(Files::Write(folder + "/a/one.bin", bytes));
  EXPECT_TRUE(Files::Copy(folder + "/a/one.bin", folder + "/b/c/two.bin"));
  EXPECT_TRUE(Files::Write(folder + "/three.bin", "three"));
  EXPECT_TRUE(Files::Move(folder + "/three.bin", folder + "/a/one.bin"));
  EXPECT_THAT(Files::List(folder), ElementsAre("a/one.bin", "b/c/two.bin"));
  EXPECT_EQ(Files::Read(folder + "/a/one.bin"), "three");
  EXPECT_EQ(Files::Read(folder + "/b/c/two.bin"), bytes);
  EXPECT_EQ(Files::Size(folder + "/b/c/two.bin"), 4);

  EXPECT_TRUE(Files::Delete(folder + "/b"));
  // Deleting what is already gone counts as success.
  EXPECT_TRUE(Files::Delete(folder + "/b"));
  EXPECT_FALSE(Files::Exists(folder + "/b/c/two.bin"));
  EXPECT_EQ(Files::Read(folder + "/b/c/two.bin"), std::nullopt);
  EXPECT_EQ(Files::Size(folder), -1);
  EXPECT_FALSE(Files::Copy(folder + "/b/c/two.bin", folder + "/a/one.bin"));
}

TEST_F(FilesTest, KeepsTheOldFileWhenTheDiskIsFull) {
  ASSERT_TRUE(Files::Write(folder + "/save", "old"));
  {
    const FullDisk full;
    // 1000 bytes are more than the 100 that FullDisk allows, so the write fails on its way. The
    // old content must survive, and no half-written file may stay in the list.
    EXPECT_FALSE(Files::Write(folder + "/save", std::string(1000, 'x')));
  }
  EXPECT_EQ(Files::Read(folder + "/save"), "old");
  EXPECT_THAT(Files::List(folder), ElementsAre("save"));
}

TEST(Files, AcceptOnlyNamesThatStayBelowTheirFolder) {
  for (const char* name : {"a", "a/b.png", "..a/b..", "a b/.hidden", "16+.png"}) {
    EXPECT_TRUE(Files::IsSafeName(name)) << name;
  }
  for (const char* name : {"", "/a", "a/", "a//b", ".", "..", "a/../b", "./a", "a/..", "a\\b", "..\\a"}) {
    EXPECT_FALSE(Files::IsSafeName(name)) << name;
  }
  // With its length of 6 the name goes on after the zero byte, but the system would read just
  // "a/..".
  EXPECT_FALSE(Files::IsSafeName(std::string_view("a/..\0b", 6)));
}

}  // namespace
}  // namespace Engine
