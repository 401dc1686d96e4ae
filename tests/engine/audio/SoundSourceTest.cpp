/*
 * Plays sounds through sources and the mixer, mostly without a real device, and checks when their
 * ends are told, how loud they are and what the mixer lets through. Time comes from frames of a
 * fixed tenth of a second, so the frame in which an end is told can be worked out. The fixture
 * gathers those ends with their frame numbers and counts errors in the log. The tests of the mixer
 * choose SDL's driver through the environment before they open it.
 */
#include <SDL2/SDL.h>
#include <SDL2/SDL_mixer.h>
#include <gmock/gmock.h>
#include <unistd.h>

#include <cmath>
#include <filesystem>
#include <fstream>
#include <set>

#include "builder/sound/Vorbis.h"
#include "engine/app/Application.h"
#include "engine/audio/Mixer.h"
#include "engine/audio/SoundListener.h"
#include "engine/audio/SoundSource.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/scene/Scene.h"

namespace Engine {
namespace {

namespace fs = std::filesystem;
using testing::ElementsAre;
using testing::IsEmpty;

// Writes a quiet sine, a tenth of a radian per sample, as Ogg Vorbis.
void WriteTone(const fs::path& file, float seconds) {
  Builder::Samples samples(static_cast<size_t>(seconds * Sound::rate));
  for (size_t i = 0; i < samples.size(); ++i) samples[i] = 0.2f * std::sin(static_cast<float>(i) * 0.1f);
  std::ofstream(file) << Builder::EncodeVorbis({&samples});
}

class SoundSourceTest : public testing::Test {
 protected:
  // Encoding is done once for the whole suite, and the tests only read the files.
  static void SetUpTestSuite() {
    fs::create_directories(folder);
    WriteTone(folder / "Tap.ogg", 0.25f);
    WriteTone(folder / "Song.ogg", 11);
    // Starts like an Ogg file, so it is found but can't be decoded.
    std::ofstream(folder / "Broken.ogg") << "OggS and nothing more";
  }
  static void TearDownTestSuite() { fs::remove_all(folder); }

  SoundSourceTest() {
    // Frame numbers start over here, and the tests rely on it when they name the frame of an end.
    ClockControl::Reset();
    Package::Open(folder);
    Scene::Create("test");
    source = MakeSource();
    Log::SetListener([this](LogLevel level, std::string_view) { errors += level == LogLevel::Error; });
  }
  ~SoundSourceTest() override {
    Log::SetListener({});
    Mixer::Close();
  }

  Ref<SoundSource> MakeSource() {
    const Ref<SoundSource> made = Object::Create("Source")->Add<SoundSource>();
    made->ended.Add([this](Outcome outcome) { told.push_back({Clock::frameNumber, outcome}); });
    return made;
  }

  // Frames of a tenth of a second.
  void RunFrames(int count) {
    for (int i = 0; i < count; ++i) Application::Frame(0.1);
  }

  using End = std::pair<int32_t, Outcome>;  // told in which frame

  static inline const fs::path folder =
      fs::path(testing::TempDir()) / ("sound_test_" + std::to_string(getpid()));
  Ref<SoundSource> source;
  std::vector<End> told;
  int errors = 0;
};

// A sound of 0.25 s ends in the third frame, at 0.3 s. Started again from its own ended event in
// frame 3, it ends in frame 6 and then in 9. With two restarts allowed, the frames up to 12 bring
// nothing more.
TEST_F(SoundSourceTest, EndsByTheEnginesClock) {
  source->SetSound(Assets::Load<Sound>("tap"));
  EXPECT_DOUBLE_EQ(source->GetSound()->Seconds(), 0.25);
  source->Play();
  // No time has passed yet, so this must not end anything.
  SoundSource::TellEnds();
  EXPECT_TRUE(source->IsPlaying());
  int more = 2;
  source->ended.Add([&](Outcome) {
    EXPECT_FALSE(source->IsPlaying());
    if (more-- > 0) source->Play();
  });
  RunFrames(12);
  EXPECT_THAT(told, ElementsAre(End(3, Outcome::Ready), End(6, Outcome::Ready), End(9, Outcome::Ready)));
}

// One frame later than with a sound already at hand: the 0.25 s count from frame 1, when loading
// is done, and end at 0.35 s, within frame 4.
TEST_F(SoundSourceTest, LoadsByPathBeforeItPlays) {
  source->SetPath("Tap");
  source->Play();
  EXPECT_TRUE(source->IsPlaying());
  RunFrames(3);
  EXPECT_THAT(told, IsEmpty());
  RunFrames(1);
  EXPECT_THAT(told, ElementsAre(End(4, Outcome::Ready)));
}

TEST_F(SoundSourceTest, TellsNobodyOfWhatWasStoppedOrRepeats) {
  source->SetPath("Tap");
  source->Play();
  source->Stop();  // while it loads
  RunFrames(2);
  EXPECT_FALSE(source->IsPlaying());

  source->SetRepeats(true);
  source->Play();
  // A whole second is four lengths of the sound, and none of them counts as an end.
  RunFrames(10);
  EXPECT_TRUE(source->IsPlaying());

  source->SetRepeats(false);
  source->Play();
  RunFrames(1);
  source->Play();  // from the beginning
  // Going inactive stops the source as Stop does, without telling.
  source->Owner().SetActive(false);
  EXPECT_FALSE(source->IsPlaying());
  RunFrames(5);
  EXPECT_THAT(told, IsEmpty());
}

TEST_F(SoundSourceTest, FailsLaterWithOneLineInTheLog) {
  for (const char* path : {"Missing", "Broken"}) {
    SCOPED_TRACE(path);
    told.clear();
    errors = 0;
    source->SetPath(path);
    source->Play();
    // A failure isn't told from within Play, but in one of the next frames.
    EXPECT_THAT(told, IsEmpty());
    RunFrames(3);
    ASSERT_EQ(told.size(), 1u);
    EXPECT_EQ(told[0].second, Outcome::Failed);
    EXPECT_EQ(errors, 1);
  }
  source->Owner().SetActive(false);
  // A source that is inactive doesn't play, yet whoever waits for its end still hears of it in the
  // next frame.
  source->Play();
  EXPECT_EQ(told.size(), 1u);
  RunFrames(1);
  EXPECT_EQ(told.size(), 2u);
}

TEST_F(SoundSourceTest, IsAsLoudAsItIsNearToTheListener) {
  source->SetVolume(0.5f);
  source->SetReach(3, 11);
  EXPECT_FLOAT_EQ(source->Loudness(), 0.5f);  // nobody listens
  Object::Create("First")->Add<SoundListener>();
  const Ref<SoundListener> second = Object::Create("Second")->Add<SoundListener>();
  // Distance leaves out the depth of -100, so it is 5. Between 3 and 11 that leaves (11 - 5) / 8 =
  // 0.75 of the volume 0.5, which is 0.375. The listener added last counts, as the first stands
  // right at the source.
  second->Owner().SetPosition({5, 0, -100});
  EXPECT_FLOAT_EQ(source->Loudness(), 0.375f);
  // The third number is the share that is left far away: 0.5 + 0.5 * 0.75 = 0.875, times 0.5 is
  // 0.4375. Beyond 11 it stays at 0.5 * 0.5 = 0.25.
  source->SetReach(3, 11, 0.5f);
  EXPECT_FLOAT_EQ(source->Loudness(), 0.4375f);
  second->Owner().SetPosition({50, 0, 0});
  EXPECT_FLOAT_EQ(source->Loudness(), 0.25f);
  second->SetEnabled(false);
  EXPECT_FLOAT_EQ(source->Loudness(), 0.5f);
}

TEST_F(SoundSourceTest, RunsSilentlyWithoutADevice) {
  setenv("SDL_AUDIODRIVER", "none such", 1);
  EXPECT_FALSE(Mixer::Open());
  source->SetPath("Tap");
  source->Play();
  // Half a second of frames is enough to load the sound and reach its end, which comes without a
  // device too.
  RunFrames(5);
  EXPECT_EQ(told.size(), 1u);
  EXPECT_EQ(errors, 0);
}

TEST_F(SoundSourceTest, FindsADeviceThatComesLaterAndGoesOnWithTheMusic) {
  setenv("SDL_AUDIODRIVER", "none such", 1);
  EXPECT_FALSE(Mixer::Open());
  Mixer::Start(Assets::Load<Sound>("Song"), true, 1, 0);
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  // Five seconds of game time pass quickly, but the music moves on in real time, hence the wait
  // that follows.
  RunFrames(50);
  while (Mix_GetMusicPosition(nullptr) < 0.05) SDL_Delay(1);
  Mixer::LoseDevice();
  // SDL_mixer answers 0 when no device is open.
  EXPECT_EQ(Mix_QuerySpec(nullptr, nullptr, nullptr), 0);
  RunFrames(25);
  EXPECT_GE(Mix_GetMusicPosition(nullptr), 0.05);
}

TEST_F(SoundSourceTest, MixesAnyNumberOfSounds) {
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  ASSERT_TRUE(Mixer::Open());
  const Asset<Sound> tap = Assets::Load<Sound>("Tap"), song = Assets::Load<Sound>("Song");
  std::set<int> voices;
  // Two songs and 48 taps, all repeating. Equal ones in the same frame each get a voice, unlike
  // the sounds played once in the next test.
  for (int i = 0; i < 50; ++i) voices.insert(Mixer::Start(i % 25 ? tap : song, true, 1, 0));
  EXPECT_EQ(voices.size(), 50u);
  EXPECT_FALSE(voices.contains(Mixer::unheard));
  for (const int voice : voices) Mixer::Stop(voice);
  // A stopped voice is given out again.
  EXPECT_TRUE(voices.contains(Mixer::Start(song, true, 1, 0)));
  EXPECT_EQ(errors, 0);
}

TEST_F(SoundSourceTest, HearsASoundOnceInAFrame) {
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  ASSERT_TRUE(Mixer::Open());
  const Asset<Sound> tap = Assets::Load<Sound>("Tap"), song = Assets::Load<Sound>("Song");
  // Tells whether a sound played once gets a voice.
  const auto isHeard = [](const Asset<Sound>& sound, float volume) {
    return Mixer::Start(sound, false, volume, 0) != Mixer::unheard;
  };
  EXPECT_TRUE(isHeard(tap, 0.5f));
  EXPECT_TRUE(isHeard(song, 0.5f));
  EXPECT_FALSE(isHeard(tap, 0.5f));
  EXPECT_TRUE(isHeard(tap, 0.7f));  // one from further away doesn't hide one nearby
  RunFrames(1);
  EXPECT_TRUE(isHeard(tap, 0.5f));
}

}  // namespace
}  // namespace Engine
