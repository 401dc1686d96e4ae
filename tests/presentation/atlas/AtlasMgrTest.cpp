/*
 * Checks where sprites are looked up: first in the common atlases, then in those that a screen has
 * loaded for itself. Loading takes frames and ends in a callback, so the tests collect the codes,
 * run some frames and then look.
 */
#include "presentation/ScreenTest.h"
#include "presentation/atlas/AtlasMgr.h"

namespace Nuvor::Framework {
namespace {

class AtlasMgrTest : public ScreenTest {
 protected:
  void SetUp() override {
    AddAtlas("common", {"coin", "star"});
    AddAtlas("Icon", {"hammer", "star"});
    AddAtlas("Shop", {"crown", "star"});
    ScreenTest::SetUp();
    AtlasMgr::LoadCommonAtlas(Note(), {"common"});
    // Common is asked for a second time here, together with a new one.
    AtlasMgr::LoadCommonAtlas(Note(), {"common", "Icon"});
    Frames(5);
    // The codes of the two common loads are of no interest to the tests.
    codes.clear();
  }
  void AddAtlas(const std::string& name, const std::vector<std::string>& sprites) {
    std::string text;
    for (const std::string& sprite : sprites)
      text += "<Sprite name='" + sprite + "' at='0' size='4 4' native='" + std::to_string(name.size()) +
              " 4' pivot='0 0'/>";
    package.AddAtlas("UI/Atlas/SpriteAtlas/" + name, text, package.Packed({4, 4}));
  }
  AtlasMgr::Done Note() {
    return [this](LocalCode code) { codes.push_back(code); };
  }
  std::vector<LocalCode> codes;
};

TEST_F(AtlasMgrTest, LooksInTheCommonOnesFirstAndThenInTheScreensOwn) {
  // Icon is already a common atlas and is written in lower case here; it is still found, and the
  // two names give one answer.
  AtlasMgr::LoadUIPrivateAtlas("UIShopView", {"Shop", "icon"}, Note());
  Frames(5);
  EXPECT_THAT(codes, testing::ElementsAre(LocalCode::SUCCESS));
  EXPECT_EQ(AtlasMgr::GetSprite("UIShopView", "star").Size().x, 6) << "of common";
  EXPECT_TRUE(AtlasMgr::GetSprite("UIShopView", "crown"));
  EXPECT_TRUE(AtlasMgr::GetSprite("hammer"));
  EXPECT_THAT(log, testing::IsEmpty());
  EXPECT_FALSE(AtlasMgr::GetSprite("UITaskView", "crown"));
  EXPECT_FALSE(AtlasMgr::GetSprite("crown"));
  // One line for each of the two sprites that weren't found.
  EXPECT_EQ(log.size(), 2);
}

TEST_F(AtlasMgrTest, KeepsTheScreensOwnUntilTheLastOneGoes) {
  // Loads are counted for each screen, so two of them need two unloads.
  for (int i = 0; i < 2; ++i) AtlasMgr::LoadUIPrivateAtlas("UIShopView", {"Shop", "Icon"}, Note());
  Frames(5);
  AtlasMgr::UnLoadUIPrivateAtlas("UIShopView");
  EXPECT_TRUE(AtlasMgr::ContainsSprite("UIShopView", "crown"));
  AtlasMgr::UnLoadUIPrivateAtlas("UIShopView");
  EXPECT_FALSE(AtlasMgr::ContainsSprite("UIShopView", "crown"));
  // Icon was also loaded as a common atlas, so it outlives the screen.
  EXPECT_TRUE(AtlasMgr::ContainsSprite("", "hammer"));
}

TEST_F(AtlasMgrTest, ShowsAScreenWithoutWhatIsMissing) {
  AtlasMgr::LoadUIPrivateAtlas("UIShopView", {"None", "Shop"}, Note());
  Frames(5);
  // The missing atlas decides the code, but Shop is loaded all the same.
  EXPECT_THAT(codes, testing::ElementsAre(LocalCode::INVALID_RES_NAME));
  EXPECT_TRUE(AtlasMgr::ContainsSprite("UIShopView", "crown"));
}

}  // namespace
}  // namespace Nuvor::Framework
