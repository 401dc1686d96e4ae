#include <cmath>

#include "builder/sound/Vorbis.h"
#include "engine/audio/SoundSource.h"
#include "engine/base/Clock.h"
#include "presentation/ScreenTest.h"
#include "presentation/audio/AudioManager.h"

namespace Nuvor::Framework {
namespace {

using testing::ElementsAre;

class AudioManagerTest : public ScreenTest {
 protected:
  void SetUp() override {
    const Builder::Samples silence(Engine::Sound::rate / 2);
    package.Add("Sound/tap.ogg", Builder::EncodeVorbis({&silence}));
    ScreenTest::SetUp();
  }
  uint64_t Play(int32_t loop = 1, AudioManager::PlayEnd onEnd = {}) {
    return AudioManager::PlaySound("Sound/tap.ogg", AudioChannel::Ui, loop, std::move(onEnd));
  }
  static void Seconds(double seconds) { Frames(static_cast<int>(std::lround(seconds * 60))); }
  // Of all sources.
  static std::vector<float> Volumes() {
    std::vector<float> volumes;
    for (const auto& source :
         Engine::Scene::FindAnywhereInAll("AudioGroup")->GetAllBelow<Engine::SoundSource>())
      volumes.push_back(source->Volume());
    return volumes;
  }
};

TEST_F(AudioManagerTest, PlaysAsOftenAsAsked) {
  const struct {
    int32_t loop;
    double seconds;
  } cases[] = {{-5, 0.5}, {0, 0.5}, {1, 0.5}, {3, 1.5}};
  for (const auto& [loop, seconds] : cases) {
    std::vector<LocalCode> ends;
    const uint64_t sound = Play(loop, [&](LocalCode code) { ends.push_back(code); });
    Seconds(seconds);
    EXPECT_TRUE(AudioManager::SoundIsPlaying(sound)) << loop;
    Seconds(0.2);
    EXPECT_FALSE(AudioManager::SoundIsPlaying(sound)) << loop;
    EXPECT_THAT(ends, ElementsAre(LocalCode::SUCCESS)) << loop;
  }
  const uint64_t endless = Play(-1);
  Seconds(10);
  EXPECT_TRUE(AudioManager::SoundIsPlaying(endless));
}

TEST_F(AudioManagerTest, ReportsFailuresInLaterFrames) {
  for (const char* path : {"", "Sound/none.ogg"}) {
    std::vector<int32_t> frames;
    std::function<void(LocalCode)> again = [&](LocalCode code) {
      EXPECT_EQ(code, LocalCode::FAILED);
      frames.push_back(Engine::Clock::frameNumber);
      AudioManager::PlaySound(path, AudioChannel::Background, 1, again);
    };
    AudioManager::PlaySound(path, AudioChannel::Background, 1, again);
    EXPECT_TRUE(frames.empty());
    Frames(10);
    EXPECT_GT(frames.size(), 1);
    EXPECT_EQ(std::set(frames.begin(), frames.end()).size(), frames.size());
    AudioManager::StopChannel(AudioChannel::Background);
  }
}

TEST_F(AudioManagerTest, StopsWhatPlaysNow) {
  int restarts = 0;
  const auto restart = [&](LocalCode code) {
    EXPECT_EQ(code, LocalCode::CANCELED);
    ++restarts;
    Play();
  };
  Play(1, restart);
  Play(-1, restart);
  const uint64_t other = AudioManager::PlaySound("Sound/tap.ogg", AudioChannel::Guide, -1);
  AudioManager::StopChannel(AudioChannel::Ui, true);
  EXPECT_EQ(restarts, 2);
  EXPECT_TRUE(AudioManager::SoundIsPlaying(other));

  const uint64_t silent = Play(1, [](LocalCode) { FAIL(); });  // stopped while it is being loaded
  AudioManager::Stop(silent);
  Seconds(1);
  EXPECT_FALSE(AudioManager::SoundIsPlaying(silent));
}

TEST_F(AudioManagerTest, SwitchesChannelsOffWithoutStoppingThem) {
  bool hasEnded = false;
  Play(1, [&](LocalCode) { hasEnded = true; });
  AudioManager::PlaySound("Sound/tap.ogg", AudioChannel::Guide);
  AudioManager::SetChannelActivate(AudioChannel::Ui, false);
  Play();
  EXPECT_THAT(Volumes(), ElementsAre(0, 1, 0));
  Seconds(0.7);
  EXPECT_TRUE(hasEnded);
  AudioManager::SetChannelActivate(AudioChannel::Ui, true);
  Play();
  EXPECT_THAT(Volumes(), testing::UnorderedElementsAre(0, 1, 1)) << "sources are used again";
}

TEST_F(AudioManagerTest, EndsSoundsOfThingsThatAreSwitchedOff) {
  const auto dog = Engine::Object::Create("Dog");
  LocalCode end = LocalCode::SUCCESS;
  const uint64_t bark = AudioManager::PlaySound(dog, "Sound/tap.ogg", AudioChannel::Npc, -1,
                                                [&](LocalCode code) { end = code; });
  Seconds(1);
  EXPECT_TRUE(AudioManager::SoundIsPlaying(bark));
  dog->SetActive(false);
  EXPECT_FALSE(AudioManager::SoundIsPlaying(bark));
  EXPECT_EQ(end, LocalCode::CANCELED);
  EXPECT_EQ(AudioManager::PlaySound(dog, "Sound/tap.ogg", AudioChannel::Npc), 0);
}

}  // namespace
}  // namespace Nuvor::Framework
