/*
 * Loads through LoaderMgr and moves time on by hand, frame by frame, so that the tests can tell
 * when an answer comes, in which order, and whether the asset is let go afterwards. The fixture
 * gathers answers as text, name:code with + for an asset and - for none. Answers() hands that text
 * over and empties it, so a comparison sees what came since the last one.
 */
#include "assets/LoaderTest.h"

namespace Nuvor::Framework {
namespace {

using Engine::Asset, Engine::Object, Engine::Ref;
using LoaderMgrTest = LoaderTest;

TEST_F(LoaderMgrTest, AnswersEachLoadOnce) {
  // An empty path is refused on the spot, without waiting for a frame.
  Load("");
  EXPECT_EQ(Answers(), ":65539- ");
  Load("Model/Chair.prefab");
  Load("Model/Chair.prefab");
  Load("Model/None.prefab");
  Load("Model/Chair.prefab", Channel::UI, Priority::UI, AssetFrom::Bundle);
  // One of the three doesn't exist, yet the batch ends with 0: its place stays empty and the
  // others keep theirs (+-+).
  LoaderMgr::LoadAsync<Template>({"Model/Chair", "Model/None", "Model/Desk"}, AssetFrom::Resource,
                                 Channel::Scene, Priority::SCENE_DATA, false,
                                 [this](LocalCode code, auto assets) { Note("batch", code, assets); });
  EXPECT_EQ(Answers(), "");
  Frame();
  Frame();
  EXPECT_EQ(Answers(), "Chair.prefab:65536- Chair.prefab:0+ Chair.prefab:0+ None.prefab:65545- batch:0+-+ ");
  // Now the asset is there, so the answer comes within the call.
  Load("Model/Chair.prefab");
  EXPECT_EQ(Answers(), "Chair.prefab:0+ ");
  EXPECT_THAT(Engine::Pending(), testing::IsEmpty());
}

TEST_F(LoaderMgrTest, LetsGoOfAnAssetWheneverItsLoadEnds) {
  const std::string path = "Model/Desk.prefab";
  Engine::Scope owner;
  const std::function<void()> mishaps[] = {
      [&] { LoaderMgr::ClearLoadingQueue({}, Channel::UI); },
      [&] { owner.End(); },
      [&] {
        for (int i = 0; i < 2; ++i) LoaderMgr::ReleaseAsset(path);
      },
  };
  // Moment 0 strikes before the first frame, moment 3 after three of them: from a load that still
  // waits to one that is done.
  for (int moment = 0; moment < 4; ++moment) {
    for (const auto& happen : mishaps) {
      owner.Renew();
      Load(path, Channel::UI, Priority::UI, AssetFrom::Resource, owner);
      for (int i = 0; i < moment; ++i) Frame();
      happen();
      for (int i = 0; i < 3; ++i) Frame();
      EXPECT_THAT(Engine::Pending(), testing::IsEmpty());
      // An asset that was handed over has to be given back by the caller; after another answer
      // there is nothing to release.
      if (Answers() == "Desk.prefab:0+ ") LoaderMgr::ReleaseAsset(path);
      EXPECT_FALSE(IsKept(path));
    }
  }
}

TEST_F(LoaderMgrTest, ClearsOnlyWhatWaitsAndMayGo) {
  Load("Model/Chair", Channel::UI, Priority::HERO);
  Load("Model/Desk", Channel::UI, Priority::TABLE);
  Load("Model/Lamp", Channel::Data, Priority::TABLE);
  std::vector<bool> spared(5);
  spared[static_cast<size_t>(Priority::HERO)] = true;
  LoaderMgr::ClearLoadingQueue(spared, Channel::UI);
  EXPECT_EQ(Answers(), "Desk:65537- ");
  Frame();
  Frame();
  EXPECT_EQ(Answers(), "Lamp:0+ Chair:0+ ");
}

TEST_F(LoaderMgrTest, StartsNothingAfterALongFrame) {
  Base::DebugSetting::Instance().frameTimeout = 0.015f;
  Load("Model/Chair");
  for (int i = 0; i < 3; ++i) Frame(0.02);
  EXPECT_EQ(Answers(), "");
  for (int i = 0; i < 4; ++i) Frame(0.01);
  EXPECT_EQ(Answers(), "Chair:0+ ");
  Load("Model/Desk");
  // Fifty long frames without an answer, then two more with it: the wait for a short frame has an
  // end.
  for (int i = 0; i < 50; ++i) Frame(0.02);
  EXPECT_EQ(Answers(), "");
  for (int i = 0; i < 2; ++i) Frame(0.02);  // it won't get any better
  EXPECT_EQ(Answers(), "Desk:0+ ");
}

TEST_F(LoaderMgrTest, LastInstanceGivesItsTemplateBack) {
  const std::string path = "Model/Lamp.prefab";
  for (int i = 0; i < 2; ++i) Load(path);
  Frame();
  Frame();
  const Ref<Object> room = Object::Create("Room");
  const Ref<Object> first = LoaderMgr::InstanceSync(last, room);
  const Ref<Object> second = LoaderMgr::InstanceSync(last);
  const Ref<Object> stranger = LoaderMgr::InstanceSync(Engine::Assets::Load<Template>("Model/Chair"));
  Answers();
  Frame();
  // Takes first along without DestorySync; the loader has to notice by itself.
  room->Destroy();
  LoaderMgr::DestorySync(stranger);
  Frame();
  EXPECT_FALSE(first);
  EXPECT_TRUE(IsKept(path));
  // Destroying one instance twice, later and at once, gives the template back within the call,
  // before the object itself is gone.
  LoaderMgr::DestorySync(second, 0.1f);
  LoaderMgr::DestorySync(second);
  EXPECT_FALSE(IsKept(path));
  Frame();
  EXPECT_FALSE(second);
}

TEST_F(LoaderMgrTest, MakesScenesByTheirBareName) {
  std::string codes;
  for (const char* scene : {"Yard", "Street"}) {
    LoaderMgr::LoadSceneAsync(scene, AssetFrom::Resource, false,
                              [&](LocalCode code) { codes += std::to_string(static_cast<int>(code)) + " "; });
  }
  Frame();
  Frame();
  EXPECT_EQ(codes, "0 65545 ");
  ASSERT_TRUE(Engine::Scene::Find("Yard"));
  EXPECT_TRUE(Engine::Scene::Find("Yard")->FindRoot("@Scene_Root"));
}

}  // namespace
}  // namespace Nuvor::Framework
