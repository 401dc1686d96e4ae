/*
 * Checks how the common base of the minigames finds things by name: asset names are cut to suit
 * the place they are loaded from, and texts are looked up by number in the language the game was
 * started with.
 */
#include <gmock/gmock.h>

#include "engine/base/TextFormat.h"
#include "engine/scene/Object.h"
#include "foundation/settings/Languages.h"
#include "minigames/MinigameEntryBase.h"

namespace Nuvor::MinigameCommon {
namespace {

// In the package the folders stay and the extension goes; in the bundle only the last part stays,
// extension included. The dot in v1.2/Panel belongs to a folder and must not be taken for the
// start of an extension.
TEST(MinigameEntry, FindsAssetsInPackageAndBundle) {
  const struct {
    const char *name, *inPackage, *inBundle;
  } cases[] = {{"Minigame001/Prefabs/GamePanel.prefab", "Minigame001/Prefabs/GamePanel", "GamePanel.prefab"},
               {"v1.2/Panel", "v1.2/Panel", "Panel"},
               {"Panel", "Panel", "Panel"}};
  for (const auto& [name, inPackage, inBundle] : cases) {
    EXPECT_EQ(MinigameEntryBase::ProcessAssetNameRes(name), inPackage);
    EXPECT_EQ(MinigameEntryBase::ProcessAssetNameAB(name), inBundle);
  }
}

class MinigameTextsTest : public testing::Test {
 protected:
  void SetUp() override { Engine::Package::Open("content/templates"); }
};

TEST_F(MinigameTextsTest, SpeakTheLanguageOfEveryPlayer) {
  for (const char* const path : {"Minigame001/Texts", "Minigame002/Texts"}) {
    const auto texts = Engine::Assets::Load<MinigameTexts>(path);
    ASSERT_TRUE(texts);
    for (const Base::Language& language : Base::languages) {
      const auto* const words = texts->byLanguage.Find(language.code);
      ASSERT_TRUE(words) << path << " " << language.code;
      // The Chinese texts are the measure: each of their ids must be there in the other languages,
      // while additional ids don't matter.
      for (const auto& [id, text] : *texts->byLanguage.Find("cn")) EXPECT_TRUE(words->Contains(id)) << id;
    }
  }
}

TEST_F(MinigameTextsTest, MissingTextsAreEmpty) {
  const auto entry = Engine::Object::Create("Entry")->Add<MinigameEntryBase>();
  entry->_lans = Engine::Assets::Load<MinigameTexts>("Minigame002/Texts");
  entry->StartGame(Base::AssetFrom::Resource, {}, "en");
  EXPECT_EQ(entry->GetLanguage(3), "Leave");
  EXPECT_EQ(entry->GetLanguage(4), "");
  // Starting again changes the language. A language without texts gives an empty string, just as
  // an unknown id does.
  entry->StartGame(Base::AssetFrom::Resource, {}, "fr");
  EXPECT_EQ(entry->GetLanguage(3), "");
}

}  // namespace
}  // namespace Nuvor::MinigameCommon
