/*
 * Sends night and day events to the effect and counts its objects under the root of the view: one
 * for a night, none after it.
 */
#include "core/events/ClockEvents.h"
#include "mainscreen/MainScreenTest.h"
#include "mainscreen/NightMagic.h"

namespace Nuvor::Game {
namespace {

using NightMagicTest = MainScreenTest;

TEST_F(NightMagicTest, LastsAsLongAsTheNight) {
  package.Add("Effect/Prefabs/BatMagic.xml", "<Template><Node name='BatMagic'/></Template>");
  NightMagic magic;
  magic.Register();
  magic.Init(view);
  const auto count = [&] {
    // The effect takes some frames to come or go, so counting starts after ten.
    Frames(10);
    return std::ranges::count(view.ViewRoot->Children(), "BatMagic",
                              [](const auto& child) { return child->Name(); });
  };
  EventEmitter::Emit(SkipNightEvent());
  // No frame has passed since nightfall. What is still on its way must be dropped, or it would
  // appear by day.
  EventEmitter::Emit(SkipDayEvent());  // before the sparks have come
  EXPECT_EQ(count(), 0);
  EventEmitter::Emit(SkipNightEvent());
  EXPECT_EQ(count(), 1);
  EventEmitter::Emit(SkipDayEvent());
  EXPECT_EQ(count(), 0);
}

}  // namespace
}  // namespace Nuvor::Game
