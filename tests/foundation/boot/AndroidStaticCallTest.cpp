/*
 * Checks that SDK calls reach the answer registered for them along with their arguments, and that
 * a failing or unanswered call ends as a line in the log.
 */
#include "foundation/FoundationTest.h"
#include "foundation/boot/AndroidStaticCall.h"

namespace Nuvor::Framework {
namespace {

using AndroidStaticCallTest = FoundationTest;

TEST_F(AndroidStaticCallTest, ReachesTheSdkAndLogsFailures) {
  static std::vector<size_t> heard;
  Engine::NativeCalls::Answer("com.nuvor.sdk.SDKUtil", "onExit", [](const Engine::Json::List& arguments) {
    // Noted before the throw, so the failing call counts too, with its 2 arguments.
    heard.push_back(arguments.size());
    if (!arguments.empty()) throw std::runtime_error("on purpose");
    return nullptr;
  });
  AndroidStaticCall::CallSdk("onExit");
  AndroidStaticCall::CallSdk("onExit", {1, "two"});
  AndroidStaticCall::CallSdk("onEntry");
  EXPECT_THAT(heard, testing::ElementsAre(0, 2));
  EXPECT_THAT(log, testing::ElementsAre("com.nuvor.sdk.SDKUtil.onExit: on purpose",
                                        "nobody answers com.nuvor.sdk.SDKUtil.onEntry"));
}

}  // namespace
}  // namespace Nuvor::Framework
