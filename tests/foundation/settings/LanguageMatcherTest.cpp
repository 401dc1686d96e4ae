/*
 * Checks how SelectLan picks a language: a stored name that it knows comes first, then one fixed
 * by the package, then the device's where package or shop allows it. The cases set these sources
 * through shared settings. The choice is stored, and it holds until Scene::Clear.
 */
#include <cstdlib>

#include "engine/storage/Preferences.h"
#include "foundation/FoundationTest.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/settings/LanguageMatcher.h"
#include "foundation/settings/PackageSetting.h"

namespace Nuvor::Framework {
namespace {

// Where the game is sold abroad, it speaks the device's language.
struct Shop final : Game::NativeImpl {
  bool SupportAutoLanguage() override {
    return Base::PackageSetting::Instance().Channel == Base::Channel::Foreign;
  }
};

using LanguageMatcherTest = FoundationTest;

TEST_F(LanguageMatcherTest, IsChosenOnceByPlayerPackageAndDevice) {
  // Native gives cn in the Normal channel although the device says en. In the Foreign channel the
  // same setting follows the device, where the unmatched fi_FI ends at en. The unknown "klingon"
  // is passed over for jp.
  const struct {
    const char* stored;
    Base::DefaultLanguage byPackage;
    Base::Channel channel;
    const char* device;
    const char* expected;
  } cases[] = {
      {"", Base::DefaultLanguage::Native, Base::Channel::Normal, "en_GB.UTF-8", "cn"},
      {"", Base::DefaultLanguage::Device, Base::Channel::Normal, "en_GB.UTF-8", "en"},
      {"vn", Base::DefaultLanguage::jp, Base::Channel::Foreign, "en_GB.UTF-8", "vn"},
      {"klingon", Base::DefaultLanguage::jp, Base::Channel::Foreign, "en_GB.UTF-8", "jp"},
      {"", Base::DefaultLanguage::Native, Base::Channel::Foreign, "zh_TW.UTF-8", "tc"},
      {"", Base::DefaultLanguage::Native, Base::Channel::Foreign, "zh_CN.UTF-8", "cn"},
      {"", Base::DefaultLanguage::Native, Base::Channel::Foreign, "fi_FI.UTF-8", "en"},
  };
  Game::NativeMgr::SetCurrent(std::make_unique<Shop>());
  for (const auto& [stored, byPackage, channel, device, expected] : cases) {
    Engine::Preferences::Set("UseLanguage", stored);
    Base::PackageSetting::Instance().DefaultLanguage = byPackage;
    Base::PackageSetting::Instance().Channel = channel;
    setenv("LANG", device, 1);
    EXPECT_EQ(LanguageMatcher::SelectLan(), expected);
    EXPECT_EQ(Engine::Preferences::Get("UseLanguage", ""), expected);

    Engine::Preferences::Set("UseLanguage", "id");
    EXPECT_EQ(LanguageMatcher::SelectLan(), expected) << "changed while the game runs";
    // Drops the choice, so that the next case chooses again instead of getting this one's answer.
    Engine::Scene::Clear();
  }
  // Takes the Shop away again, since the current object would outlast this test.
  Game::NativeMgr::SetCurrent(nullptr);
}

}  // namespace
}  // namespace Nuvor::Framework
