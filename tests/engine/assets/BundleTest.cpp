/*
 * Writes several files into one bundle and reads them back, first directly and then through the
 * package. BundledFiles says which paths come from a bundle, and Package::Read prefers those to
 * the folder. The tests also damage, cut off and delete the bundle to see what can still be read.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "engine/assets/Bundle.h"
#include "engine/assets/BundledFiles.h"
#include "engine/assets/Package.h"
#include "engine/storage/Files.h"

namespace Engine {
namespace {

class BundleTest : public testing::Test {
 protected:
  BundleTest() {
    Bundle::Write(file, {{"Model/One.xml", "new one"}, {"Model/Three.xml", "three"}, {"None.txt", ""}});
  }
  ~BundleTest() override { Files::Delete(folder); }
  static std::string Read(std::string_view path) {
    // A dash stands for no file, so that it differs from an empty one.
    const auto read = Package::Read(path);
    return read ? read->bytes : "-";
  }

  const std::string folder = std::filesystem::temp_directory_path() / ("bundle" + std::to_string(getpid()));
  const std::string file = folder + "/models";
};

TEST_F(BundleTest, FindsFilesByPathAndBareName) {
  const auto bundle = Bundle::Open(file);
  EXPECT_EQ(Bundle::Open(file), bundle);
  EXPECT_EQ(bundle->Read("model/one.XML"), "new one");
  EXPECT_EQ(bundle->Read("Three.xml"), "three");
  // An empty file is found and has no bytes, unlike Four.xml, which gives no value at all.
  EXPECT_EQ(bundle->Read("None.txt"), "");
  EXPECT_FALSE(bundle->Read("Four.xml"));
  EXPECT_FALSE(Bundle::Open(folder + "/nothing"));
}

TEST_F(BundleTest, GivesNothingDamaged) {
  std::string bytes = Files::Read(file).value();
  // One changed byte costs the file it lies in, while its neighbour still reads. Half a bundle
  // doesn't open at all.
  bytes[bytes.find("three")] = 'T';
  Files::Write(file, bytes);
  EXPECT_EQ(Bundle::Open(file)->Read("One.xml"), "new one");
  EXPECT_FALSE(Bundle::Open(file)->Read("Three.xml"));
  Files::Write(file, bytes.substr(0, bytes.size() / 2));
  EXPECT_FALSE(Bundle::Open(file));
}

TEST_F(BundleTest, LiesOverTheFolder) {
  Files::Write(folder + "/package/Model/One.xml", "old one");
  Files::Write(folder + "/package/Model/Two.xml", "two");
  Package::Open(folder + "/package");
  BundledFiles::Set({{"model/one.xml", file}, {"model/three.xml", file}});
  EXPECT_EQ(Read("Model/One") + Read("Model/Two.prefab"), "new onetwo");
  Files::Delete(file);  // it is open by now, and stays so
  EXPECT_EQ(Read("Model/Three"), "three");
  // One, Two and Three: a path in both places counts once.
  EXPECT_EQ(Package::List("Model").size(), 3u);
  BundledFiles::Set({});
  EXPECT_EQ(Read("Model/One") + Read("Model/Two") + Read("Model/Three"), "old onetwo-");
}

}  // namespace
}  // namespace Engine
