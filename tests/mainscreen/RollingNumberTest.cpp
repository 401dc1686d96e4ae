/*
 * Queues two rolls and reads the label after each frame, so the curve, the rounding and the
 * handover between them are all checked.
 */
#include "engine/base/Clock.h"
#include "engine/ui/UiTest.h"
#include "mainscreen/RollingNumber.h"

namespace Nuvor::Game {
namespace {

class RollingNumberTest : public Engine::UiTest {
 protected:
  // What the counter shows, in steps of 0.1 s.
  std::string Watch(int steps) {
    std::string seen;
    for (int i = 0; i < steps; ++i) {
      Frame(0.1);
      seen += label->Text() + " ";
    }
    return seen;
  }

  const Engine::Ref<Engine::Label> label = Engine::Object::Create("Number")->Add<Engine::Label>();
};

TEST_F(RollingNumberTest, RollsFromWhatThePlayerSees) {
  RollingNumber number;
  number.Begin(label);
  number.Show(2000);
  Engine::Sequence queue(label);
  number.RollTo(1000, queue);
  number.RollTo(1400, queue);
  // A roll takes four steps and slows down: after the first, 1 - 0.75² = 0.4375 of the way is
  // done, so 2000 - 437.5 shows as 1,562. The second was queued while 2,000 was showing, but
  // starts from 1,000: 0.4375 of 400 makes 1,175.
  EXPECT_EQ(Watch(9), "1,562 1,250 1,062 1,000 1,000 1,175 1,300 1,375 1,400 ");
}

}  // namespace
}  // namespace Nuvor::Game
