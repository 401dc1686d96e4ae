/*
 * Checks two separate things about light: a zone that announces who enters it, and the lighting of
 * a street. The first goes through the event emitter when zones are updated; the second calls the
 * components directly and reads the results from the picture and the light.
 */
#include "building/light/LightColorControl.h"
#include "building/light/LightReciver.h"
#include "building/light/LightTrigger.h"
#include "core/events/ClockEvents.h"
#include "engine/render/Picture.h"
#include "foundation/FoundationTest.h"
#include "foundation/events/EventEmitter.h"

namespace Nuvor::Game {
namespace {

using namespace Engine;

class LightTest : public Framework::FoundationTest {};

TEST_F(LightTest, DoorTellsWhoComesBy) {
  const Ref<BoxArea> zone = Object::Create("Door")->Add<BoxArea>();
  zone->zone = true;
  zone->Owner().Add<LightTrigger>()->triggerType = 2;
  const Ref<CircleArea> foot = Object::Create("Walker")->Add<CircleArea>();
  foot->moves = true;
  int32_t heard = 0;
  Framework::EventEmitter::Register(typeid(LightTriggerEvent), [&](Framework::Event& event) {
    const auto& light = static_cast<LightTriggerEvent&>(event);
    // The event carries the id of the walker's object, not the door's, and the type set on the
    // door.
    if (light.triggerType == 2) heard = light.hashCode;
  });
  Areas::UpdateZones();
  EXPECT_EQ(heard, foot->Owner().Id());
}

TEST_F(LightTest, ColoursWhatIsOutdoors) {
  const Ref<Object> street = Object::Create("Street");
  const Ref<Picture> tree = Object::Create("Tree", street)->Add<Picture>();
  // Added after the tree, the receiver must still light a picture that was there before it.
  const Ref<LightReciver> receiver = street->Add<LightReciver>();
  EXPECT_TRUE(tree->isLit);
  receiver->SetLock(true);
  EXPECT_FALSE(tree->isLit);

  const Ref<LightColorControl> control = street->Add<LightColorControl>();
  control->mainLight = street->Add<Light>();
  control->mainLightChange = {.colors = {{0, {0, 0, 1, 1}}, {1, {1, 1, 1, 1}}}};
  control->strong = {.alphas = {{0, 0}, {1, 1}}};
  // Halfway between the two colour keys, red and green are 0.5 while blue stays 1. The alpha there
  // is 0.5 as well, but the shadow strength comes out as 0.25, so it isn't simply the alpha.
  control->SetProgress(0.5f);
  EXPECT_EQ(control->mainLight->color, Color(0.5f, 0.5f, 1, 1));
  EXPECT_FLOAT_EQ(control->mainLight->shadowStrength, 0.25f);
}

}  // namespace
}  // namespace Nuvor::Game
