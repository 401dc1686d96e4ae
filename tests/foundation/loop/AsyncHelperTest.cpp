/*
 * Runs lists of letter-saying tasks through Waterfall and Parallel and compares one text that
 * shows the order of tasks, frame ends and final code. The tasks and Final add to the shared
 * heard; HeardIn adds a blank per frame and then hands the text over. Silent keeps its TaskDone,
 * so that a test can answer later.
 */
#include "foundation/FoundationTest.h"
#include "foundation/loop/AsyncHelper.h"

namespace Nuvor::Framework {
namespace {

class AsyncHelperTest : public FoundationTest {
 protected:
  // Says its letter and answers at once.
  AsyncTask Task(char letter, LocalCode code = LocalCode::SUCCESS) {
    return [=, this](TaskDone done) {
      heard += letter;
      done(code);
    };
  }
  AsyncTask Silent(char letter) {
    // Answers are stored in the order in which the tasks run, so answers[0] exists once the frame
    // of the first silent task has passed.
    return [=, this](TaskDone done) {
      heard += letter;
      answers.push_back(done);
    };
  }
  TaskDone Final() {
    return [this](LocalCode code) { heard += Engine::Format("={0}", code); };
  }

  std::vector<TaskDone> answers;
};

TEST_F(AsyncHelperTest, StepsFromFrameToFrame) {
  const auto timeout = LocalCode::TIMEOUT;
  // In "|a b =65538 " a runs in the first frame, b times out in the second, c is skipped and the
  // final code follows in the third. Parallel gives its code in a frame after the call even
  // without forceAsync.
  const struct {
    bool parallel;
    TaskList tasks;
    bool forceAsync;
    std::string heard;  // "|" ends the call itself, a blank each frame
  } cases[] = {
      {false, {}, true, "|=0   "},
      {false, {}, false, "=0|   "},
      {false, {Task('a'), Task('b')}, false, "ab=0|   "},
      {false, {Task('a'), Task('b', timeout), Task('c')}, true, "|a b =65538 "},
      {false, {nullptr, Task('b')}, true, "| =65536  "},
      {true, {}, true, "|=0   "},
      {true, {}, false, "|=0   "},
      {true, {Task('a'), Task('b', timeout)}, false, "ab|=65538   "},
      {true, {Task('a', timeout), nullptr}, true, "|a  =65536 "},
  };
  for (const auto& [parallel, tasks, forceAsync, expected] : cases) {
    parallel ? AsyncHelper::Parallel(tasks, Final(), forceAsync)
             : AsyncHelper::Waterfall(tasks, Final(), forceAsync);
    heard += '|';
    EXPECT_EQ(HeardIn(3), expected);
  }
}

TEST_F(AsyncHelperTest, ParallelGivesTheLastFailure) {
  AsyncHelper::Parallel({Silent('a'), Silent('b'), Task('c')}, Final());
  EXPECT_EQ(HeardIn(5), "a b c   ");
  answers[1](LocalCode::TIMEOUT);
  // This answer is the last in time though its task is the first in the list, so 65537 wins over
  // the 65538 of the timeout.
  answers[0](LocalCode::CANCELED);
  EXPECT_EQ(HeardIn(1), "=65537 ");
}

TEST_F(AsyncHelperTest, ASecondAnswerIsRefused) {
  AsyncHelper::Waterfall({Silent('a'), Silent('b')}, Final());
  Frame();
  answers[0](LocalCode::SUCCESS);
  Frame();
  answers[0](LocalCode::FAILED);  // must not count for the second task
  EXPECT_EQ(HeardIn(2), "ab  ");
  EXPECT_THAT(log, testing::ElementsAre(testing::HasSubstr("already callbacked before")));
}

TEST_F(AsyncHelperTest, ClearingTheListEndsTheChainAfterTheRunningTask) {
  // Clearing the copy stops the chain that was started from tasks, because both share one list.
  TaskList tasks{Silent('a'), Task('b')}, all = tasks;
  AsyncHelper::Waterfall(tasks, Final());
  Frame();
  all.Clear();
  answers[0](LocalCode::SUCCESS);
  EXPECT_EQ(HeardIn(1), "a=0 ");

  TaskList more{Task('c'), Task('d')};
  AsyncHelper::Parallel(more, Final());
  Frame();
  more.Clear();
  EXPECT_EQ(HeardIn(2), "c =0 ");
}

TEST_F(AsyncHelperTest, NamesTasksThatFailOrNeverAnswer) {
  AsyncHelper::Waterfall({[](TaskDone) { throw std::runtime_error("on purpose"); }}, Final());
  AsyncHelper::Waterfall({[](TaskDone) {}}, Final());
  EXPECT_EQ(HeardIn(2), " =65536 ");
  Frame(61);
  EXPECT_THAT(log, testing::ElementsAre(testing::HasSubstr("on purpose"),
                                        testing::HasSubstr("no answer for a minute: Nuvor::Framework")));
}

}  // namespace
}  // namespace Nuvor::Framework
