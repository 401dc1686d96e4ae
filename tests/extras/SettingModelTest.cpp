/*
 * Checks that the switches of SettingModel outlive a restart, by reading which audio channels are
 * active before and after it.
 */
#include "core/PlayerTest.h"
#include "extras/SettingModel.h"
#include "presentation/audio/AudioManager.h"

namespace Nuvor::Game {
namespace {

using Framework::AudioChannel, Framework::AudioManager;

TEST_F(PlayerTest, SilenceOutlivesARestart) {
  const auto hears = [] {
    return Engine::Format("{0} {1}", AudioManager::ChannelIsActivated(AudioChannel::Background),
                          AudioManager::ChannelIsActivated(AudioChannel::Ui));
  };
  EXPECT_EQ(hears(), "True True");
  The<SettingModel>().SetBgmState(false);
  EXPECT_EQ(hears(), "False True");
  The<SettingModel>().SetSoundState(false);
  // Goes past the model: Background is on now although the model has it off, and after the restart
  // the model's setting wins.
  AudioManager::SetChannelActivate(AudioChannel::Background, true);
  Restart();
  EXPECT_EQ(hears(), "False False");
  The<SettingModel>().SetSoundState(true);
  EXPECT_EQ(hears(), "False True");
}

}  // namespace
}  // namespace Nuvor::Game
