/*
 * Checks how objects and their components live, start, move and end. Listeners append what they
 * are told to one shared text, and Heard hands it over and empties it, so each comparison covers
 * just what happened since the last one. Frame runs a whole application frame of 0.1 seconds, in
 * which new components start, get their frame call and, if they were given up, are destroyed.
 */
#include <gtest/gtest.h>

#include "engine/app/Application.h"
#include "engine/base/Clock.h"
#include "engine/scene/Life.h"
#include "engine/scene/Object.h"
#include "engine/scene/Scene.h"

namespace Engine {
namespace {

std::string heard;

struct Listener : Component {
  void OnCreated() override { Say("created"); }
  void OnEnabled() override { Say("on"); }
  void OnDisabled() override { Say("off"); }
  void OnStarted() override { Say("started"); }
  void OnFrame() override { Say("frame"); }
  void OnDestroyed() override { Say("destroyed"); }
  void Say(const char* what) { heard += Owner().Name() + ":" + what + " "; }
};

// Throws instead of reporting its frame, so the text shows whether the components after it still
// get theirs.
struct Special : Listener {
  void OnFrame() override { throw std::runtime_error("on purpose"); }
};

// Adds to what is going.
struct Heir : Listener {
  // Takes the place of the listener's own report, so an heir's end leaves no "destroyed" in the
  // text.
  void OnDestroyed() override {
    Owner().Remove(Owner().Add<Listener>());
    Object::Create("Child", Owner())->Add<Listener>();
  }
};

// Leaves another one behind.
struct Parting : Listener {
  void OnDestroyed() override { Object::Create("Gift")->Add<Listener>(); }
};

struct Spark : Component {
  // The time runs from the first frame at 0.1 and is up at 0.25: the second frame, at 0.2, leaves
  // the object alive and the third, at 0.3, ends it.
  void OnStarted() override { Owner().DestroyAfter(0.15f); }
};

class ObjectTest : public testing::Test {
 protected:
  void SetUp() override { heard.clear(); }

  static void Frame() { Application::Frame(0.1); }
  static std::string Heard() { return std::exchange(heard, {}); }
};

TEST_F(ObjectTest, ToldOfItsLifeInOrder) {
  const Ref<Object> house = Object::Create("House");
  house->SetActive(false);
  const Ref<Object> room = Object::Create("Room", house);
  room->Add<Special>();
  room->Add<Listener>();
  EXPECT_EQ(Heard(), "Room:created Room:created ");
  Frame();
  EXPECT_EQ(Heard(), "");
  house->SetActive(true);
  EXPECT_EQ(Heard(), "Room:on Room:on ");
  Frame();
  EXPECT_EQ(Heard(), "Room:started Room:started Room:frame ");  // the special one fails, the other goes on
  house->Destroy();
  // Destroy just marks the house: scenes no longer find it, but its components can still be
  // reached and get one more frame before they go.
  EXPECT_EQ(Heard(), "");
  EXPECT_TRUE(room->Get<Special>());
  EXPECT_FALSE(Scene::FindInAll("House"));
  Frame();
  EXPECT_EQ(Heard(), "Room:frame Room:off Room:destroyed Room:off Room:destroyed ");
  EXPECT_FALSE(room);
}

TEST_F(ObjectTest, OldestStartsFirstWhoeverWasSwitchedOnFirst) {
  const Ref<Object> lamp = Object::Create("Lamp"), desk = Object::Create("Desk");
  for (const Ref<Object>& object : {lamp, desk}) {
    object->SetActive(false);
    object->Add<Listener>();
  }
  desk->SetActive(true);
  lamp->SetActive(true);
  Heard();
  Frame();
  // The desk was switched on first, yet the older lamp leads. Both have started before either gets
  // a frame call.
  EXPECT_EQ(Heard(), "Lamp:started Desk:started Lamp:frame Desk:frame ");
}

TEST_F(ObjectTest, WhatIsAddedToTheDyingEndsWithThem) {
  const Ref<Object> house = Object::Create("House");
  house->Add<Heir>();
  house->Destroy();
  Heard();
  Life::DestroyDead();
  // The first "off" is the heir's. The listener it adds and removes at once still gets its whole
  // life, and goes after the new child.
  EXPECT_EQ(Heard(),
            "House:off House:created House:on Child:created Child:on Child:off Child:destroyed "
            "House:off House:destroyed ");
  Frame();
  EXPECT_EQ(Heard(), "");
}

TEST_F(ObjectTest, NothingOutlivesTheEndOfAllScenes) {
  Object::Create("Guest")->Add<Parting>();
  Heard();
  Scene::Clear();
  // The gift is created while the scenes are being cleared and must end in the same call.
  EXPECT_EQ(Heard(), "Guest:off Gift:created Gift:on Gift:off Gift:destroyed ");
  Frame();
  EXPECT_EQ(Heard(), "");
}

TEST_F(ObjectTest, LivesOnForTheWholeTimeItWasGiven) {
  const Ref<Spark> spark = Object::Create("Spark")->Add<Spark>();
  Frame();
  Frame();
  EXPECT_TRUE(spark);
  Frame();
  EXPECT_FALSE(spark);
}

TEST_F(ObjectTest, ChildMovedElsewhereSurvivesItsParent) {
  const Ref<Object> house = Object::Create("House"), room = Object::Create("Room", house);
  house->Destroy();
  // Who goes with a dying parent is settled when the dead are destroyed, not in Destroy, so there
  // is still time to move the room out.
  room->SetParent(nullptr);
  Frame();
  EXPECT_FALSE(house);
  EXPECT_EQ(room->Path(), "Room");
}

TEST_F(ObjectTest, FindsByPathInactiveOnesToo) {
  const Ref<Object> house = Object::Create("House"), room = Object::Create("A room", house);
  const Ref<Object> desk = Object::Create("Desk", room);
  room->SetActive(false);
  EXPECT_EQ(house->Find("A room/Desk"), desk);
  EXPECT_EQ(house->Find(""), house);
  EXPECT_FALSE(house->Find("Desk"));
  EXPECT_EQ(Scene::FindAnywhereInAll("Desk"), desk);
  EXPECT_EQ(desk->Path(house.Get()), "A room/Desk");
}

TEST_F(ObjectTest, KeepsItsPlaceInTheWorldWhenAsked) {
  const Ref<Object> house = Object::Create("House"), lamp = Object::Create("Lamp");
  house->SetAngle(-1e-6f);
  // In a float, 360 - 1e-6 rounds to 360, so simply adding a circle to a small negative angle
  // would give a whole one.
  EXPECT_EQ(house->WorldAngles().z, 0);  // not a whole circle
  house->SetPosition({10, 0, 0});
  house->SetAngle(90);
  house->SetScale(2);
  lamp->SetPosition({12, 4, 1});
  lamp->SetAngles({30, 40, 50});
  lamp->SetParent(house, true);
  EXPECT_NEAR(lamp->WorldPosition().x, 12, 1e-5);
  // The lamp is (2,4) away from the house. Turned back by 90 degrees that is (4,-2), and halved
  // for the scale (2,-1).
  EXPECT_NEAR(lamp->Position().x, 2, 1e-5);
  EXPECT_NEAR(lamp->Position().y, -1, 1e-5);
  EXPECT_NEAR(lamp->WorldAngles().x, 30, 1e-3);
  EXPECT_NEAR(lamp->WorldAngles().y, 40, 1e-3);
  EXPECT_NEAR(lamp->WorldAngles().z, 50, 1e-3);
  house->SetPosition({20, 0, 0});
  EXPECT_NEAR(lamp->WorldPosition().x, 22, 1e-5);

  // What is about to grow from nothing keeps its turn, too.
  lamp->SetScale(0);
  // With a scale of 0 no turn can be worked out from the lamp's axes in the world, as they have no
  // length.
  lamp->SetParent(nullptr, true);
  EXPECT_NEAR(lamp->Angles().z, 50, 1e-3);
}

TEST_F(ObjectTest, RectangleFollowsItsParent) {
  const Ref<Object> screen = Object::Create("Screen"), bar = Object::Create("Bar", screen);
  screen->AddBox().SetSize({720, 1280});
  Box& box = bar->AddBox();
  box.SetAnchors({0, 1}, {1, 1});
  box.SetPivot({0.5f, 1});
  box.SetOffsets({20, -110}, {-20, -10});
  // The anchors span the screen's upper edge, so the width is 720 - 20 - 20 and the height -10 -
  // (-110).
  EXPECT_EQ(box.Size(), Vector2(680, 100));
  // The position is that of the pivot, the middle of the bar's upper edge, counted from the middle
  // of the screen: 1280 / 2 - 10 = 630.
  EXPECT_EQ(bar->Position(), Vector3(0, 630, 0));
  screen->GetBox()->SetSize({1080, 1600});
  EXPECT_EQ(box.Size(), Vector2(1040, 100));
  // The upper right corner: 1080 / 2 - 20 = 520 and 1600 / 2 - 10 = 790.
  EXPECT_EQ(box.Corners()[2], Vector3(520, 790, 0));
  bar->SetPosition({5, 0, 0});
  EXPECT_EQ(bar->Position(), Vector3(5, 0, 0));
}

}  // namespace
}  // namespace Engine
