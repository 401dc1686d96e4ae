/*
 * Checks loading from bundles: how they are counted, opened with what they need, and closed. The
 * fixture packs a few files into bundles and points the engine and the loader at them before it
 * starts the loader. Tests then ask for an asset, let frames pass, and compare both the answers
 * and the count of holds on a bundle. "model" and "toy" matter most, as the car in "toy" uses the
 * chair in "model".
 */
#include "assets/LoaderTest.h"
#include "assets/loader/ABundleHolder.h"
#include "assets/loader/ABundlePath.h"
#include "assets/loader/BundleCatalogue.h"
#include "builder/pack/Bundling.h"
#include "engine/base/Json.h"
#include "engine/storage/Files.h"

namespace Nuvor::Framework {
namespace {

using Engine::Files;

// The package of the loader's tests in bundles, and a toy that needs a chair.
class BundleLoaderTest : public LoaderTest {
 protected:
  void SetUp() override {
    LoaderTest::SetUp();
    // The places are shared by the whole program, so they are kept here and put back at the end of
    // TearDown().
    places = Files::Where();
    Files::SetPlaces({(folder / "packed").string(), (folder / "data").string(), (folder / "cache").string()});
    // Files are grouped by folder: both of Model end up in "model" and the car in "toy", the names
    // that the counts below rely on.
    Builder::Bundling bundling({{"Model/Chair.xml", "<Template><Node name='Part'/></Template>"},
                                {"Model/Desk.xml", "<Template><Node name='Part'/></Template>"},
                                {"Toy/Car.xml", R"(<Template><Use file="Model/Chair"/></Template>)"},
                                {"Scene/Yard.xml", "<Template><Node name='@Scene_Root'/></Template>"},
                                {"UI/Look/Grey.look", R"(<Look mode="grey"/>)"}});
    for (const auto& [name, files] : bundling.Bundles()) Engine::Bundle::Write(PathOf(name), files);
    Write("packed/Setting/One.json", "{}");
    Engine::Package::Open((folder / "packed").string());
    Base::LoadingSetting::Instance().AllBundle();
    LoaderMgr::Init([](LocalCode) {});
    // Starting the loader takes several frames, and its own answer is ignored here.
    for (int i = 0; i < 5; ++i) Frame();
  }
  void TearDown() override {
    // The bundle loader and the running routines are stopped while the package and its folder
    // still exist.
    ABundleLoader::ClearInit();
    Engine::Routines::Clear();
    LoaderTest::TearDown();
    Files::SetPlaces(places);
  }

  std::string PathOf(const std::string& bundle) const {
    return (folder / "packed" / ABundlePath::BundleRelativeRoot / bundle).string();
  }
  void Ask(const std::string& path) { Load(path, Channel::UI, Priority::UI, AssetFrom::Bundle); }
  std::string Get(const std::string& path) {
    Ask(path);
    return AfterFrames();
  }
  std::string AfterFrames() {
    // Leaves time for a bundle and those it needs to open one after another. A load that is stuck
    // shows as an empty answer.
    for (int i = 0; i < 15; ++i) Frame();
    return Answers();
  }
  // How often a bundle is held; -1 when it is closed.
  static int CountOf(const std::string& bundle) {
    // Here 0 means open but held by nobody, which differs from the -1 of a closed bundle.
    const auto record = ABundleHolder::GetBundle(bundle, true, false);
    return record ? static_cast<int>(record->RefCount) : -1;
  }

  Engine::Places places;
};

TEST_F(BundleLoaderTest, ClosesWhatSomebodyFindsIdle) {
  EXPECT_EQ(Get("Model/Chair.prefab"), "Chair.prefab:0+ ");
  EXPECT_EQ(Get("Model/Desk.prefab"), "Desk.prefab:0+ ");
  // One hold for each of the two assets, not one for the bundle as a whole.
  EXPECT_EQ(CountOf("model"), 2);
  LoaderMgr::ReleaseAsset("Model/Chair.prefab");
  // Loads that are given up before they begin held nothing.
  for (int i = 0; i < 3; ++i) {
    Ask("Model/Chair.prefab");
    LoaderMgr::ClearLoadingQueue({}, Channel::UI);
  }
  EXPECT_EQ(CountOf("model"), 1);
  LoaderMgr::ReleaseAsset("Model/Desk.prefab");
  EXPECT_EQ(CountOf("model"), 0);
  Ask("Model/Chair.prefab");
  LoaderMgr::ClearLoadingQueue({}, Channel::UI);
  // Letting go of the last asset left the bundle open at 0. It takes one more load, asked for and
  // given up, to close it.
  EXPECT_EQ(CountOf("model"), -1);
}

TEST_F(BundleLoaderTest, OpensWhatABundleNeeds) {
  EXPECT_EQ(Get("Toy/Car"), "Car:0+ ");
  // No one asked for a chair: this hold belongs to "toy", and it ends when "toy" is freed.
  EXPECT_EQ(CountOf("model"), 1);
  LoaderMgr::ReleaseAsset("Toy/Car");
  ABundleHolder::Free("toy");
  EXPECT_EQ(CountOf("model"), 0);
}

TEST_F(BundleLoaderTest, AnswersWhateverIsMissing) {
  log.clear();
  EXPECT_EQ(Get("Model/Nothing"), "Nothing:65539- ");
  Files::Delete(PathOf("toy"));
  EXPECT_EQ(Get("Toy/Car"), "Car:65553- ");
  // Asked again because the first failure must leave nothing behind that blocks or changes the
  // next answer.
  EXPECT_EQ(Get("Toy/Car"), "Car:65553- ");
  EXPECT_FALSE(log.empty());
}

// Both lists name the other bundle.
TEST_F(BundleLoaderTest, OpensBundlesThatNeedEachOther) {
  BundleManifest manifest;
  manifest.dependencies.Set("model", {"toy"});
  manifest.dependencies.Set("toy", {"model"});
  LoaderMgr::RefreshBundleMeta();
  Engine::Bundle::Write(PathOf(BundleManifest::bundle),
                        {{BundleManifest::file, Engine::WriteJson(manifest)}});
  // If each bundle waited for the other to open first, no answer would come within the frames and
  // this would be empty.
  EXPECT_EQ(Get("Toy/Car"), "Car:0+ ");
  EXPECT_EQ(Get("Model/Chair"), "Chair:0+ ");
}

TEST_F(BundleLoaderTest, ReadsAtOnceOnlyFromClosedBundles) {
  EXPECT_TRUE(LoaderMgr::LoadSync<Template>("Model/Desk", AssetFrom::Bundle));
  Get("Model/Chair");
  // Desk itself was never loaded by frames; it is Chair that has opened the bundle they share.
  EXPECT_FALSE(LoaderMgr::LoadSync<Template>("Model/Desk", AssetFrom::Bundle));
}

TEST_F(BundleLoaderTest, LoadsScenesAndLooks) {
  std::vector<LocalCode> codes;
  const auto note = [&](LocalCode code) { codes.push_back(code); };
  LoaderMgr::LoadSceneAsync("Yard", AssetFrom::Bundle, false, note);
  LoaderMgr::PreloadShaderBundle(note);
  AfterFrames();
  EXPECT_THAT(codes, testing::ElementsAre(LocalCode::SUCCESS, LocalCode::SUCCESS));
  EXPECT_TRUE(Engine::Scene::Find("Yard"));
  // The file is "Grey.look", but the look is asked for in lower case.
  EXPECT_EQ(LoaderMgr::FindShader("grey")->mode, Engine::LookMode::Grey);
}

}  // namespace
}  // namespace Nuvor::Framework
