#include "presentation/ScreenTest.h"
#include "presentation/audio/AudioManager.h"
#include "presentation/audio/MomentSounds.h"

namespace Nuvor::Game {
namespace {

using Framework::AudioManager;
class MomentSoundsTest : public Framework::ScreenTest {};

// A sound without a file plays until the next frames.
uint64_t Play() { return AudioManager::PlaySound("Sound/none.ogg", Framework::AudioChannel::Ui); }

TEST_F(MomentSoundsTest, EndWithTheMomentAndLeaveOthersAlone) {
  MomentSounds moment;
  moment.Add(Play());
  Frames(10);
  const uint64_t present = Play(), other = Play();
  moment.Add(present);
  moment.Stop();
  EXPECT_FALSE(AudioManager::SoundIsPlaying(present));
  EXPECT_TRUE(AudioManager::SoundIsPlaying(other));
}

}  // namespace
}  // namespace Nuvor::Game
