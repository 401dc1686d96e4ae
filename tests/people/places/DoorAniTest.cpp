/*
 * Checks that doors open for whoever walks into their zone and how they behave when time or a clip
 * has closed them. The fixture builds a door with a leaf, two clips and a zone, and walkers are
 * moving circles created at the origin, where the zone is. The leaf tells the state: the clips
 * switch it or change its scale.
 */
#include "foundation/FoundationTest.h"
#include "foundation/events/EventEmitter.h"
#include "people/places/DoorAni.h"
#include "people/places/OfficeDoorTimerClose.h"

namespace Nuvor::Game {
namespace {

using namespace Engine;

class DoorAniTest : public Framework::FoundationTest {
 protected:
  void SetUp() override {
    FoundationTest::SetUp();
    const Ref<ClipPlayer> player = door->Add<ClipPlayer>();
    // The clip that closes switches the leaf on and the one that opens switches it off, so the
    // leaf alone shows whether the door is shut.
    player->SetClips(Asset<ClipSet>(ClipSet::Parse(
        "<Clips><Clip name='close' length='0.1'><Track path='Leaf' member='on' keys='0 true'/></Clip>"
        "<Clip name='open' length='0.1'><Track path='Leaf' member='on' keys='0 false'/></Clip></Clips>")));
    const Ref<BoxArea> zone = Object::Create("Zone", door)->Add<BoxArea>();
    zone->zone = true;
    const Ref<DoorAni> ani = zone->Owner().Add<DoorAni>();
    // The animator has to be set before OnCreated, which is called by hand here.
    ani->animator = player;
    ani->OnCreated();
  }

  bool IsClosed() const {
    // Zones notice who came or left only when they are updated, so asking is also what lets the
    // door react.
    Areas::UpdateZones();
    return leaf->IsSwitchedOn();
  }
  // The walker stays in the zone until the test destroys him.
  static Ref<Object> Come() {
    const Ref<CircleArea> foot = Object::Create("Walker")->Add<CircleArea>();
    foot->moves = true;
    return &foot->Owner();
  }

  const Ref<Object> door = Object::Create("Door"), leaf = Object::Create("Leaf", door);
};

TEST_F(DoorAniTest, StandsOpenAsLongAsSomebodyPasses) {
  EXPECT_TRUE(IsClosed());
  const Ref<Object> one = Come();
  EXPECT_FALSE(IsClosed());
  const Ref<Object> other = Come();
  one->Destroy();
  EXPECT_FALSE(IsClosed());
  other->Destroy();
  EXPECT_TRUE(IsClosed());
}

TEST_F(DoorAniTest, OpensAnewWhenItHasClosedByItself) {
  Come();
  EXPECT_FALSE(IsClosed());
  // Shuts the leaf behind the back of DoorAni, and the event for this door then reports it. The
  // first walker still stands there, but the next one has to open the door again.
  leaf->SetActive(true);
  Framework::EventEmitter::Emit(PatchAnimationEventId{.eventId = 1, .hashCode = door->Id()});
  Come();
  EXPECT_FALSE(IsClosed());
}

TEST_F(DoorAniTest, LiftsTurnTheirDoorsWhereTheyAre) {
  const Ref<Object> lift = Object::Create("Lift"), half = Object::Create("Leaf", lift);
  const Ref<ClipPlayer> player = lift->Add<ClipPlayer>();
  player->SetClips(Asset<ClipSet>(ClipSet::Parse(
      "<Clips><Clip name='open' length='0.4'><Track path='Leaf' member='scale' keys='0 1 1; 0.4 0 1'/></Clip>"
      "<Clip name='close' length='0.4'><Track path='Leaf' member='scale' keys='0 0 1; 0.4 1 1'/></Clip>"
      "</Clips>")));
  const Ref<BoxArea> zone = Object::Create("Zone", lift)->Add<BoxArea>();
  zone->zone = true;
  const Ref<OfficeDoorTimerClose> doors = zone->Owner().Add<OfficeDoorTimerClose>();
  doors->animator = player;
  doors->OnCreated();
  Come();  // and stays there
  // Thirteen frames make 1.248 s, and the half is still fully open at scale 0.
  for (int i = 0; i < 13; ++i) Frame(0.096);
  EXPECT_NEAR(half->Scale().x, 0, 0.001f);
  Frame(0.1);
  // One frame of 0.1 s is a quarter of the clip of 0.4 s, hence 0.25.
  EXPECT_NEAR(half->Scale().x, 0.25f, 0.001f) << "they began to close, and open again";
}

}  // namespace
}  // namespace Nuvor::Game
