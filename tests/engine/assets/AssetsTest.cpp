/*
 * Tries out the asset store on a small folder of its own, with numbers as the simplest kind of
 * asset. Each test gets a freshly written folder that is opened as the package, and the tests
 * change files behind the store's back to tell a kept asset from one read anew. Loading later
 * needs Frame, which plays the part of the engine's loop.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/assets/Assets.h"
#include "engine/assets/PackageList.h"
#include "engine/base/Background.h"
#include "engine/base/Clock.h"
#include "engine/base/MainThread.h"

namespace Engine {

struct Number {
  int value;
};

// Teaches the store the kind Number: which endings belong to it and how bytes become a value. Text
// that is no number makes std::stoi throw, and Load then gives nothing, as for Model/Broken.
template <>
struct AssetKind<Number> {
  static bool Accepts(std::string_view ending) { return ending == "number"; }
  static std::shared_ptr<Number> Read(const AssetFile& file) {
    return std::make_shared<Number>(Number{std::stoi(file.bytes)});
  }
};

namespace {

class AssetsTest : public testing::Test {
 protected:
  AssetsTest() : folder(std::filesystem::temp_directory_path() / ("assets" + std::to_string(getpid()))) {
    Write("Model/One.number", "1");
    Write("Model/Two.5.number", "2");
    Write("Model/Broken.number", "none");
    Write("Model/Note.txt", "note");
    // The pieces matched by the stars are numbered from 1 and put into the path and the
    // parameters.
    Write("aliases.xml",
          R"(<Aliases><Alias path="Chair/*_*_*" use="Model/{1}" level="{2}" slot="{3}"/></Aliases>)");
    Package::Open(folder);
  }
  ~AssetsTest() override { std::filesystem::remove_all(folder); }
  void Write(const std::string& path, const std::string& text) {
    std::filesystem::create_directories((folder / path).parent_path());
    std::ofstream(folder / path) << text;
  }
  // The order matters: wait for the reading, hand over its results, finish the assets, and drop
  // what nobody holds last.
  static void Frame() {
    Background::Finish();
    Background::DeliverDone();
    Assets::FinishLoaded(1000);
    Assets::DropUnused();
  }

  std::filesystem::path folder;
};

TEST_F(AssetsTest, FindsPathsWithoutRegardToCaseAndEnding) {
  for (const char* path : {"Model/One", "model/one.prefab", "MODEL/ONE.number"}) {
    EXPECT_EQ(Assets::Load<Number>(path)->value, 1) << path;
  }
  // The .5 belongs to the name and must not be taken for an ending.
  EXPECT_EQ(Assets::Load<Number>("Model/Two.5")->value, 2);
  EXPECT_EQ(Package::List("model").size(), 4u);
  for (const char* path : {"Model/Three", "Model/Broken", "Model/Note", "../Model/One", ""}) {
    EXPECT_FALSE(Assets::Load<Number>(path)) << path;
  }
}

// As after an update.
TEST_F(AssetsTest, ReadsAnewWhenFilesAreOthers) {
  const Asset<Number> held = Assets::Load<Number>("Model/One");
  Write("Model/One.number", "3");
  EXPECT_EQ(Assets::Load<Number>("Model/One"), held);
  // Until this call the store answers with the asset it has. Afterwards the file is read again,
  // while the old handle keeps its 1.
  Assets::Forget();
  EXPECT_EQ(Assets::Load<Number>("Model/One")->value, 3);
  EXPECT_EQ(held->value, 1);
}

// Whatever happens to a file that was listed when the package was made, nobody gets to see it, and the
// program hears of it.
TEST_F(AssetsTest, KeepsDamagedFilesFromEverybody) {
  PackageList list;
  for (const char* path : {"Model/One.number", "Model/Two.5.number", "Model/Gone.number"}) {
    // All three get the hash of "1", which fits One alone: Two.5 holds "2", and Gone doesn't
    // exist.
    list.hashes[path] = PackageList::HashOf("1");
  }
  Write(PackageList::fileName, list.ToText());
  Package::Open(folder);
  std::vector<std::string> damaged;
  PackageList::SetDamageHandler([&](const std::string& path) { damaged.push_back(path); });

  EXPECT_TRUE(Assets::Load<Number>("Model/One"));
  for (int i = 0; i < 2; ++i) {
    EXPECT_FALSE(Assets::Load<Number>("Model/Two.5"));
    EXPECT_FALSE(Assets::Load<Number>("Model/Gone"));
    // Not in the list, so its absence is no damage and goes unreported. The second round shows
    // that the others are reported once.
    EXPECT_FALSE(Assets::Load<Number>("Model/NeverThere"));
    MainThread::RunPosted();
  }
  EXPECT_EQ(damaged, (std::vector<std::string>{"Model/Two.5.number", "Model/Gone.number"}));
  // The handler refers to a local vector, so it is taken away before that goes.
  PackageList::SetDamageHandler({});
}

TEST_F(AssetsTest, LivesAsLongAsSomebodyHoldsIt) {
  Asset<Number> held = Assets::Load<Number>("Model/One");
  const Number* const first = held.Get();
  Assets::DropUnused();
  EXPECT_EQ(Assets::Load<Number>("Model/One").Get(), first);
  // With the last handle gone, DropUnused may let go of the asset, so the next load sees the 11.
  held = nullptr;
  Assets::DropUnused();
  Write("Model/One.number", "11");
  EXPECT_EQ(Assets::Load<Number>("Model/One")->value, 11);
}

TEST_F(AssetsTest, AnswersLaterOnceAndAtOnceWhenItIsThere) {
  std::vector<int> answers;
  const auto ask = [&](const char* path) {
    return Assets::LoadLater<Number>(path, [&](Outcome outcome, Asset<Number> number) {
      answers.push_back(outcome == Outcome::Ready ? number->value : -1);
    });
  };
  const auto first = ask("Model/One"), second = ask("Model/One"), missing = ask("Model/Three");
  EXPECT_TRUE(answers.empty());
  EXPECT_EQ(Pending().size(), 3u);
  // Loading at once meanwhile doesn't swallow the waiting answers. The handle also keeps the asset
  // through DropUnused in Frame, so the fourth question is answered on the spot.
  const Asset<Number> kept = Assets::Load<Number>("Model/One");
  Frame();
  EXPECT_EQ(answers, (std::vector{1, 1, -1}));
  ask("Model/One");
  EXPECT_EQ(answers.size(), 4u);
  EXPECT_TRUE(Pending().empty());
}

TEST_F(AssetsTest, OneFileAnswersForManyPaths) {
  // One, 3 and left_side: the last star takes the rest, underscore included.
  const auto file = Package::Read("Chair/One_3_left_side");
  ASSERT_TRUE(file);
  EXPECT_EQ(file->bytes, "1");
  EXPECT_EQ(file->parameters.at("level"), "3");
  EXPECT_EQ(file->parameters.at("slot"), "left_side");
  EXPECT_FALSE(Package::Exists("Chair/One"));
}

}  // namespace
}  // namespace Engine
