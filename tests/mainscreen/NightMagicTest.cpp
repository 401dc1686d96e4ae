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
    Frames(10);
    return std::ranges::count(view.ViewRoot->Children(), "BatMagic",
                              [](const auto& child) { return child->Name(); });
  };
  EventEmitter::Emit(EventCollection::SkipNightEvent);
  EventEmitter::Emit(EventCollection::SkipDayEvent);  // before the sparks have come
  EXPECT_EQ(count(), 0);
  EventEmitter::Emit(EventCollection::SkipNightEvent);
  EXPECT_EQ(count(), 1);
  EventEmitter::Emit(EventCollection::SkipDayEvent);
  EXPECT_EQ(count(), 0);
}

}  // namespace
}  // namespace Nuvor::Game
