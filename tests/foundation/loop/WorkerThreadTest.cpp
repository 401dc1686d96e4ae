/*
 * Gives tasks to a WorkerThread and checks their order, their failures and what is left when the
 * worker goes. Tasks run in the background, but their answers arrive in a frame;
 * AnswersInNextFrame therefore waits for the background, runs one frame and empties the list.
 */
#include <numeric>
#include <thread>

#include "engine/base/Background.h"
#include "foundation/FoundationTest.h"
#include "foundation/loop/WorkerThread.h"

namespace Nuvor::Framework {
namespace {

class WorkerThreadTest : public FoundationTest {
 protected:
  std::function<void(LocalCode)> Say() {
    return [this](LocalCode code) { answers.push_back(static_cast<int32_t>(code)); };
  }
  std::vector<int32_t> AnswersInNextFrame() {
    Engine::Background::Finish();
    Frame();
    return std::exchange(answers, {});
  }
  std::vector<int32_t> answers;
};

TEST_F(WorkerThreadTest, AnswersInOrderAndInALaterFrame) {
  using std::this_thread::sleep_for;
  WorkerThread worker;
  // A plain int will do only while the worker runs one task at a time. The sleeps of 0, 100 and
  // 200 microseconds would let later tasks overtake earlier ones if they ran side by side.
  int running = 0;
  for (int i = 0; i < 20; ++i) {
    worker.Work(
        [&running, i] {
          if (++running != 1) return LocalCode::FAILED;  // never two at once
          sleep_for(std::chrono::microseconds(i % 3 * 100));
          --running;
          return static_cast<LocalCode>(i);
        },
        Say());
  }
  Engine::Background::Finish();
  Engine::Routines::Resume();
  // The tasks have ended by now, but no answer may come before the frame.
  EXPECT_THAT(answers, testing::IsEmpty());
  std::vector<int32_t> expected(20);
  std::iota(expected.begin(), expected.end(), 0);
  EXPECT_EQ(AnswersInNextFrame(), expected);

  for (int i = 0; i < 40; ++i) Frame();
  worker.Work([] { return LocalCode::SKIP; }, Say());
  EXPECT_THAT(AnswersInNextFrame(), testing::ElementsAre(65561));
}

TEST_F(WorkerThreadTest, FailuresAreLoggedAndHoldUpNobody) {
  WorkerThread worker;
  worker.Work([]() -> LocalCode { throw std::runtime_error("in the background"); }, Say());
  worker.Work([] { return LocalCode::SUCCESS; },
              [](LocalCode) { throw std::runtime_error("in the answer"); });
  worker.Work([] { return LocalCode::SUCCESS; }, Say());
  // A task that throws answers 65557. An answer that throws does not keep the next one out of the
  // same frame.
  EXPECT_THAT(AnswersInNextFrame(), testing::ElementsAre(65557, 0));
  EXPECT_THAT(log, testing::ElementsAre(testing::HasSubstr("in the background"),
                                        testing::HasSubstr("in the answer")));
}

TEST_F(WorkerThreadTest, StopLetsTheRunningTaskEndAndDropsTheRest) {
  std::atomic<int> begun = 0, ended = 0;
  std::atomic<bool> isStopped = false;
  {
    WorkerThread worker;
    for (int i = 0; i < 3; ++i) {
      worker.Work(
          [&] {
            ++begun;
            while (!isStopped) std::this_thread::yield();
            ++ended;
            return LocalCode::SUCCESS;
          },
          Say());
    }
    while (begun == 0) std::this_thread::yield();
  }
  // Set after the worker is gone, so a destructor that waited for the running task would hang. The
  // flags are declared outside the block because that task still uses them.
  isStopped = true;
  EXPECT_THAT(AnswersInNextFrame(), testing::IsEmpty());
  EXPECT_EQ(ended, 1);
}

}  // namespace
}  // namespace Nuvor::Framework
