/*
 * Packs a small package three times in a temporary folder and reads back the answer and the
 * version list written for the server. The first two runs see equal input, the third a changed toy
 * and an answer edited in between.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "assets/patcher/VersionInfo.h"
#include "builder/pack/Pack.h"
#include "engine/base/Json.h"
#include "engine/storage/Files.h"

namespace Builder {
namespace {

using Engine::Files, Nuvor::Framework::VersionInfo, Nuvor::Framework::VersionReply;

// What changed gets a new version, what didn't stays where it is, and what the author told the server holds.
TEST(PackTest, PublishesOnlyWhatChanged) {
  // The process id keeps test programs that run at once out of each other's folder.
  const std::string folder = std::filesystem::temp_directory_path() / ("pack" + std::to_string(getpid()));
  const std::string package = folder + "/made", answer = folder + "/server/RepositoryID1.json";
  Files::Write(package + "/Setting/PackageSetting.json", R"({"VersionRepositoryID":1})");
  Files::Write(package + "/Model/Chair.xml", "<Template/>");
  Files::Write(package + "/Toy/Car.xml", "<Template/>");
  EXPECT_EQ(Pack(package, folder), 1u);
  EXPECT_EQ(Pack(package, folder), 1u);

  auto reply = Engine::ReadJson<VersionReply>(Files::Read(answer).value());
  reply.force = true;
  Files::Write(answer, Engine::WriteJson(reply));
  Files::Write(package + "/Toy/Car.xml", "<Template><Node/></Template>");
  EXPECT_EQ(Pack(package, folder), 2u);
  const auto list = VersionInfo::Read(Files::Read(folder + "/server/Versions/2.json").value());
  // List 2 names both bundles, each with the version in which its content last changed: the model
  // stays at 1, only the toy moves to 2.
  EXPECT_EQ(list->assets.Find("Android/AssetBundles/model")->version, 1u);
  EXPECT_EQ(list->assets.Find("Android/AssetBundles/toy")->version, 2u);
  reply = Engine::ReadJson<VersionReply>(Files::Read(answer).value());
  EXPECT_EQ(reply.latest, 2u);
  EXPECT_TRUE(reply.force);
  Files::Delete(folder);
}

}  // namespace
}  // namespace Builder
