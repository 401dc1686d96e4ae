/*
 * Checks which areas a zone reports as entering or leaving, and which areas lie at a place. A door
 * is the zone and a walker's circle is what moves; the door's listeners add "in" or "out" for the
 * walker and a question mark for others. Heard updates the zones and hands over what was said
 * since the last call.
 */
#include <gtest/gtest.h>

#include "engine/physics/Area.h"
#include "engine/scene/Life.h"
#include "engine/scene/Object.h"

namespace Engine {
namespace {

class AreaTest : public testing::Test {
 protected:
  void SetUp() override {
    door->area = {2, 1};
    door->zone = true;
    door->onEnter.Add([this](Ref<Area>, int32_t id) { heard += id == walkerId ? "in " : "? "; });
    door->onLeave.Add([this](Ref<Area>, int32_t id) { heard += id == walkerId ? "out " : "? "; });
    foot->radius = 0.25f;
    foot->moves = true;
  }
  std::string Heard() {
    Areas::UpdateZones();
    Life::DestroyDead();
    // Returns the log and empties it, so each check sees only its own update.
    return std::exchange(heard, {});
  }

  Ref<BoxArea> door = Object::Create("Door")->Add<BoxArea>();
  Ref<CircleArea> foot = Object::Create("Walker")->Add<CircleArea>();
  Object& walker = foot->Owner();
  // Taken early, so that a leaving walker can still be recognised after it was destroyed.
  const int32_t walkerId = walker.Id();
  std::string heard;
};

TEST_F(AreaTest, TellsOnceWhoEntersAndLeavesWhateverTheWay) {
  EXPECT_EQ(Heard(), "in ");
  EXPECT_EQ(Heard(), "");
  walker.SetPosition({9, 0, 0});
  EXPECT_EQ(Heard(), "out ");
  // The door reaches 1 from its centre and the circle 0.25 further, so 1.2 still touches.
  walker.SetPosition({1.2f, 0, 0});
  EXPECT_EQ(Heard(), "in ");
  door->SetEnabled(false);
  // A zone that is switched off says nothing and forgets its guests, hence the new "in"
  // afterwards.
  EXPECT_EQ(Heard(), "");
  door->SetEnabled(true);
  EXPECT_EQ(Heard(), "in ");
  walker.SetActive(false);
  EXPECT_EQ(Heard(), "out ");
  walker.SetActive(true);
  EXPECT_EQ(Heard(), "in ");
  walker.Destroy();
  EXPECT_EQ(Heard(), "out ");
}

TEST_F(AreaTest, ZoneThatIsSwitchedOffByAGuestSaysNoMore) {
  Object::Create("Second")->Add<CircleArea>()->moves = true;
  EXPECT_EQ(Heard(), "in ? ");
  door->onLeave.Add([this](Ref<Area>, int32_t) { door->SetEnabled(false); });
  door->Owner().SetPosition({9, 0, 0});
  // Both guests leave, but the listener switches the door off after the first, so the second is
  // not reported.
  EXPECT_EQ(Heard(), "out ");
}

TEST_F(AreaTest, FindsTheNearestAtAPlace) {
  door->Owner().SetPosition({0, 0, 1});
  door->Owner().SetAngle(90);
  // The foot at depth 0 comes before the door at depth 1. Turned by 90 degrees, the door reaches
  // 0.5 sideways and 1 upwards.
  EXPECT_EQ(Areas::At({0, 0.1f}), (std::vector<Ref<Area>>{foot, door}));
  EXPECT_EQ(Areas::At({0.2f, 0.9f}), (std::vector<Ref<Area>>{door}));
  EXPECT_TRUE(Areas::At({0.9f, 0}).empty());
  EXPECT_NEAR(door->Closest({7, 0, 3}).x, 0.5f, 1e-5);
}

}  // namespace
}  // namespace Engine
