#include "foundation/FoundationTest.h"
#include "foundation/events/EventEmitter.h"
#include "people/places/DoorAni.h"

namespace Nuvor::Game {
namespace {

using namespace Engine;

class DoorAniTest : public Framework::FoundationTest {
 protected:
  void SetUp() override {
    FoundationTest::SetUp();
    const Ref<ClipPlayer> player = door->Add<ClipPlayer>();
    player->SetClips(Asset<ClipSet>(ClipSet::Parse(
        "<Clips><Clip name='close' length='0.1'><Track path='Leaf' member='on' keys='0 true'/></Clip>"
        "<Clip name='open' length='0.1'><Track path='Leaf' member='on' keys='0 false'/></Clip></Clips>")));
    const Ref<BoxArea> zone = Object::Create("Zone", door)->Add<BoxArea>();
    zone->zone = true;
    const Ref<DoorAni> ani = zone->Owner().Add<DoorAni>();
    ani->animator = player;
    ani->OnCreated();
  }

  bool IsClosed() const {
    Areas::UpdateZones();
    return leaf->IsSwitchedOn();
  }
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
  leaf->SetActive(true);
  Framework::EventEmitter::Emit(PatchAnimationEventId{.eventId = 1, .hashCode = door->Id()});
  Come();
  EXPECT_FALSE(IsClosed());
}

}  // namespace
}  // namespace Nuvor::Game
