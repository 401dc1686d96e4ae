/*
 * Builds small packages in a folder of its own and counts the jobs made, kept and failed.
 * PlanNotes plans one job for the notes together and one for each picture; Edit changes the
 * content, Build runs the builder, and Packed reads what came out. Content, package and stamp.json
 * stay from one Build to the next within a test, which is what lets a job be kept.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

#include "builder/Build.h"
#include "engine/base/Log.h"

namespace Builder {
namespace {

namespace fs = std::filesystem;
using testing::ElementsAre;

// Joins all notes of a folder into one file and copies pictures one by one.
void PlanNotes(Plan& plan) {
  plan.Add("notes", [](Job& job) {
    std::string all;
    for (const std::string& file : job.Files("notes/", ".txt")) all += job.Read(file);
    // Thrown before the Write, so the old Notes.txt is still untouched.
    if (all.ends_with("broken")) throw BuildError("a broken note");
    job.Write("Notes.txt", all);
  });
  for (const std::string& file : plan.Files("pictures/")) {
    plan.Add(file, [file](Job& job) { job.Write(file, job.Read(file)); });
  }
}

class BuildTest : public testing::Test {
 protected:
  BuildTest() {
    fs::remove_all(root);
    Edit("notes/a.txt", "one ");
    Edit("notes/b.txt", "two ");
    Edit("pictures/Sky.png", "blue");
    Engine::Log::SetListener([this](Engine::LogLevel, std::string_view line) { log += line; });
  }
  ~BuildTest() override {
    // The listener writes into log, which is gone after this.
    Engine::Log::SetListener({});
    fs::remove_all(root);
  }

  void Edit(const std::string& file, const std::string& text) {
    fs::create_directories((root / "content" / file).parent_path());
    std::ofstream(root / "content" / file) << text;
  }

  std::string Packed(const std::string& file) {
    std::ifstream stream(root / "package" / file);
    return {std::istreambuf_iterator<char>(stream), {}};
  }

  // Jobs made, kept and failed.
  std::vector<int> Build() {
    const BuildResult result =
        BuildPackage({root / "content", root / "package", root / "stamp.json"}, {PlanNotes});
    return {result.made, result.kept, result.failed};
  }

  fs::path root = fs::path(testing::TempDir()) / ("build_test_" + std::to_string(getpid()));
  std::string log;
};

TEST_F(BuildTest, MakesOnlyWhatChanged) {
  EXPECT_THAT(Build(), ElementsAre(2, 0, 0));
  EXPECT_EQ(Packed("Notes.txt"), "one two ");
  EXPECT_THAT(Build(), ElementsAre(0, 2, 0));

  Edit("notes/b.txt", "2 ");
  EXPECT_THAT(Build(), ElementsAre(1, 1, 0));
  // A new note counts as a change, though none of the files that the job had read is different.
  Edit("notes/c.txt", "3 ");
  EXPECT_THAT(Build(), ElementsAre(1, 1, 0));
  EXPECT_EQ(Packed("Notes.txt"), "one 2 3 ");

  fs::remove(root / "package/pictures/Sky.png");
  EXPECT_THAT(Build(), ElementsAre(1, 1, 0));
  EXPECT_EQ(Packed("pictures/Sky.png"), "blue");

  // As long as "blue", so the size alone doesn't give it away.
  std::ofstream(root / "package/pictures/Sky.png") << "blur";
  EXPECT_THAT(Build(), ElementsAre(1, 1, 0));
  EXPECT_EQ(Packed("pictures/Sky.png"), "blue");
}

TEST_F(BuildTest, RemovesWhatNothingMakesAnyMore) {
  Build();
  fs::remove_all(root / "content/pictures");
  // Without the stamp, what is no longer made has to be found in the package itself.
  fs::remove(root / "stamp.json");
  Build();
  EXPECT_FALSE(fs::exists(root / "package/pictures"));
  EXPECT_TRUE(fs::exists(root / "package/Notes.txt"));
}

TEST_F(BuildTest, RefusesFilesThatTheGameWouldConfuse) {
  Build();
  // Differs from Sky.png in case and ending alone. The new job fails and the older file stays.
  Edit("pictures/sky.jpg", "grey");
  EXPECT_THAT(Build(), ElementsAre(0, 2, 1));
  EXPECT_THAT(log, testing::HasSubstr("pictures/Sky.png"));
  EXPECT_EQ(Packed("pictures/Sky.png"), "blue");
  EXPECT_THAT(Build(), ElementsAre(0, 2, 1));
}

TEST_F(BuildTest, KeepsTheFilesOfAFailedJobAndTriesAgain) {
  Build();
  Edit("notes/b.txt", "broken");
  EXPECT_THAT(Build(), ElementsAre(0, 1, 1));
  EXPECT_EQ(Packed("Notes.txt"), "one two ");
  EXPECT_THAT(Build(), ElementsAre(0, 1, 1));
  Edit("notes/b.txt", "two ");
  // The text is that of the first build again, yet the job is made and not kept: a failure voids
  // what was known of it.
  EXPECT_THAT(Build(), ElementsAre(1, 1, 0));
}

}  // namespace
}  // namespace Builder
