/*
 * Plays the video app's side of the recorder: each request is written to a log, and the test calls
 * back when it likes. A film goes from start to stop to share, and each step waits for the answer
 * to the one before. Time passes only through Update, so its limits can be met exactly.
 */
#include "mainscreen/MainScreenTest.h"
#include "mainscreen/ScreenRecorder.h"

namespace Nuvor::Game {
namespace {

// A video app that answers when the test wants.
struct VideoApp : NativeImpl {
  NativeTag GetNativeTag() override { return NativeTag::VideoApp; }
  void StartRecord(Answer<int32_t, const std::string&> callback) override { Ask("start ", callback); }
  void StopRecord(Answer<int32_t, const std::string&> callback) override { Ask("stop ", callback); }
  void ShareRecord(const std::string&, const std::string&, const std::string& videoPath,
                   Answer<int32_t, const std::string&> callback) override {
    Ask("share " + videoPath + " ", callback);
  }
  void Ask(const std::string& question, const Answer<int32_t, const std::string&>& callback) {
    asked += question;
    // Only the callback of the latest request is kept, so a test must answer before the next one
    // is made.
    answer = callback;
  }

  std::string asked;
  Answer<int32_t, const std::string&> answer;
};

class ScreenRecorderTest : public MainScreenTest {
 protected:
  void SetUp() override {
    MainScreenTest::SetUp();
    auto native = std::make_unique<VideoApp>();
    // Taken before the move: NativeMgr owns the app from then on, and this pointer only looks at
    // it.
    app = native.get();
    NativeMgr::SetCurrent(std::move(native));
    recorder.Init(view);
  }
  void Film(double seconds) {
    Tap(view.BtnRecord);
    // Filming begins with this answer, not with the tap. 0 means success.
    app->answer(0, "");
    recorder.Update(seconds);
  }

  VideoApp* app = nullptr;
  ScreenRecorder recorder;
};

TEST_F(ScreenRecorderTest, FilmsBetweenTenSecondsAndAMinute) {
  Tap(view.BtnRecord);
  Tap(view.BtnRecord);  // before the app has answered
  app->answer(0, "");
  recorder.Update(10);
  // Exactly ten seconds are still too few, so the tap does not stop the film.
  Tap(view.BtnRecord);
  EXPECT_EQ(app->asked, "start ");
  // This makes sixty seconds, which are still allowed. Only the 0.1 after them stops the film,
  // without a tap.
  recorder.Update(50);
  EXPECT_EQ(app->asked, "start ");
  recorder.Update(0.1);
  EXPECT_EQ(app->asked, "start stop ");
}

TEST_F(ScreenRecorderTest, PaysForOneFilmADay) {
  for (int i = 0; i < 2; ++i) {
    Film(11);
    Tap(view.BtnRecord);
    // The first answer ends the stop request and hands over the path, which goes straight into the
    // share request. The second one confirms the share, and that is what pays.
    app->answer(0, "film.mp4");
    app->answer(0, "");
  }
  EXPECT_EQ(app->asked, "start stop share film.mp4 start stop share film.mp4 ");
  // Both films were shared, but only the first brought cash.
  EXPECT_EQ(BagController::GetCashNum(), 30000u);
  Film(11);
  Tap(view.BtnRecord);
  // A code other than 0 ends the round without sharing and leaves the recorder ready to start
  // again.
  app->answer(1, "");  // nothing to share
  Film(11);
  EXPECT_TRUE(app->asked.ends_with("start stop start "));
}

}  // namespace
}  // namespace Nuvor::Game
