/*
 * Follows written music and effects on their way to sound: text is read into parts with timed
 * notes, rendered to samples and encoded as Vorbis. The first two tests compare start, end, key
 * and velocity of the notes. The third expects faulty texts to be refused with their name and
 * line, and the last one checks length, peak and equal results on repeated calls.
 */
#include <gmock/gmock.h>

#include <algorithm>

#include "builder/Build.h"
#include "builder/sound/Render.h"
#include "builder/sound/Vorbis.h"

namespace Builder {
namespace {

using testing::StartsWith;
using testing::ThrowsMessage;

constexpr std::string_view band =
    "voice marimba 12 120 58 45 50 c4 c7\n"
    "voice brush kit40 108 64 20 100\n"
    "hit k 36\n";

struct Played {
  double start, end;
  int key, velocity;
};

void ExpectNotes(const Part& part, const std::vector<Played>& expected) {
  ASSERT_EQ(part.notes.size(), expected.size());
  for (size_t i = 0; i < expected.size(); ++i) {
    SCOPED_TRACE(i);
    EXPECT_NEAR(part.notes[i].start, expected[i].start, 1e-9);
    EXPECT_NEAR(part.notes[i].end, expected[i].end, 1e-9);
    EXPECT_EQ(part.notes[i].key, expected[i].key);
    EXPECT_EQ(part.notes[i].velocity, expected[i].velocity);
  }
}

TEST(SoundText, PlaysMusicAsWritten) {
  // At tempo 60 each line of phrase a lasts 4 seconds: eight cells make eighths, four make
  // quarters. +12 lifts c4 from key 60 to 72. c#5,d5 share one cell of 0.6 seconds, so d5 starts
  // at 2.3. The last chord is held across the line's end, from 3 to 5, and sounds for half of
  // that; its upper note follows 0.01 later.
  const Music music = ReadMusic("m", std::string(band) +
                                         "tempo 60\nswing 60\npeak -3\n"
                                         "phrase a 80\nc4 - bb4! . c#5,d5 . e5+c5 -\n- . . .\n"
                                         "phrase b 70\nk?\n"
                                         "play 2 marimba=a+12 brush=b\n"
                                         "play 1 brush=b\n");
  EXPECT_EQ(music.seconds, 12);
  ASSERT_EQ(music.parts.size(), 2u);
  // A quarter lasts a second and its second half begins at 0.6; half of each note sounds.
  ExpectNotes(music.parts[0], {{0, 0.5, 72, 81},
                               {1, 1.3, 82, 94},
                               {2, 2.15, 85, 83},
                               {2.3, 2.45, 86, 73},
                               {3, 4, 84, 82},
                               {3.01, 4, 88, 78}});
  // The brush sounds for its whole 4 seconds. Its phrase is repeated to fill the 8 seconds of the
  // first play line, and the second line adds 4 more, which makes 12.
  ExpectNotes(music.parts[1], {{0, 4, 36, 53}, {4, 8, 36, 56}, {8, 12, 36, 59}});
}

TEST(SoundText, PlaysEffectsAsWritten) {
  const std::vector<Effect> effects = ReadEffects("e", std::string(band) +
                                                           "sound 3 tap 0.5 -12\n"
                                                           "0 marimba 80 .4 c4\n"
                                                           ".1 marimba 125 .2 c4!\n"
                                                           "sound 23 wheel 3 -12\n"
                                                           ".5 wheel 2 2 brush 70 k\n");
  ASSERT_EQ(effects.size(), 2u);
  // Half of .4 would sound until 0.2, but the same key is struck again at 0.1, so the first note
  // ends 0.005 before that. The accent lifts 125 no further than 127.
  ExpectNotes(effects[0].parts[0], {{0, 0.095, 60, 80}, {0.1, 0.2, 60, 127}});
  // The wheel slows down: the gaps are 2/3 and 4/3 seconds, and the last hit falls 2 seconds after
  // the first.
  ExpectNotes(effects[1].parts[0],
              {{0.5, 0.55, 36, 70}, {0.5 + 2 / 3.0, 0.55 + 2 / 3.0, 36, 70}, {2.5, 2.55, 36, 70}});
}

TEST(SoundText, BlamesTheLine) {
  const struct {
    const char *text, *reason;
  } musicCases[] = {
      {"phrase a 80\nc4 x4\nplay 1 marimba=a", "m:5: \"x4\" is not a note"},
      {"phrase a 80\nc4 c8\nplay 1 marimba=a", "m:5: \"c8\" is outside the range of marimba"},
      {"phrase a 80\n. -\nplay 1 marimba=a", "m:5: \"-\" has no note"},
      {"phrase a 80\nw\nplay 1 brush=a", "m:5: \"w\" is not the letter of a drum"},
      {"play 1 marimba=a", "m:4: there is no phrase a"},
      {"play 1 flute=a", "m:4: there is no voice flute"},
      {"\n# remark\ntempo fast", "m:6: \"fast\" is not a number"},
      {"c4 d4", "m:4: \"c4\" is no kind of line"},
  };
  for (const auto& [text, reason] : musicCases) {
    EXPECT_THAT([&] { ReadMusic("m", std::string(band) + text); },
                ThrowsMessage<BuildError>(StartsWith(reason)));
  }
  const struct {
    const char *text, *reason;
  } effectCases[] = {
      {"0 marimba 80 .1 c4", "e:4: a layer needs"},
      {"sound 3 tap 0.2", "e:4: something is missing"},
      {"sound 3 tap 0.2 -12\nsound 3 top 0.2 -12", "e:5: row or name is taken"},
      {"sound 3 tap 0.2 -12\n0 tone .1 0 400 .1 .1", "e:5: \"0\" must be above 0"},
  };
  // A layer may start at 0, so the 0 blamed in the tone is the one before 400.
  for (const auto& [text, reason] : effectCases) {
    EXPECT_THAT([&] { ReadEffects("e", std::string(band) + text); },
                ThrowsMessage<BuildError>(StartsWith(reason)));
  }
}

TEST(SoundRender, ReachesLengthAndPeakTheSameEveryTime) {
  const Effect effect = ReadEffects("e", std::string(band) +
                                             "sound 3 tap 0.5 -6\n"
                                             "0 marimba 80 .2 c4 e4+g4\n"
                                             ".1 noise .2 500 1000 1 .1 .1\n"
                                             ".4 tone .2 400 800 .1 .9\n")[0];
  const Samples sound = Render(effect);
  EXPECT_EQ(sound.size(), 22050u);
  const auto [lowest, highest] = std::minmax_element(sound.begin(), sound.end());
  // -6 decibels are 10^(-6/20), about 0.501 of full scale; the side that reaches further from 0
  // counts.
  EXPECT_NEAR(std::max(-*lowest, *highest), 0.501, 0.001);
  // The tone would run until 0.6, but the sound ends at 0.5: one that is cut off must come to rest
  // as well.
  EXPECT_EQ(sound.back(), 0);
  EXPECT_EQ(EncodeVorbis({&sound}), EncodeVorbis({&sound}));
  EXPECT_EQ(sound, Render(effect));
}

}  // namespace
}  // namespace Builder
