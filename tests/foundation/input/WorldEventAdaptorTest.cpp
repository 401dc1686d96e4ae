/*
 * Puts a WorldEventAdaptor on an area in front of a camera and feeds it mouse events, one per
 * frame. The listeners write words into one text, so each step shows which events came and in what
 * order.
 */
#include "engine/app/Input.h"
#include "engine/app/RegisterEngine.h"
#include "engine/render/Device.h"
#include "engine/scene/Template.h"
#include "foundation/FoundationTest.h"
#include "foundation/input/WorldEventAdaptor.h"

namespace Nuvor::FirmWare {
namespace {

using namespace Engine;
using WorldEventAdaptorTest = Framework::FoundationTest;

TEST_F(WorldEventAdaptorTest, TellsOfTapsOnItsArea) {
  // The template names its components, so their classes have to be registered before it is made.
  RegisterEngineClasses();
  Framework::Foundation::RegisterClasses();
  Device::Resize(720, 1280);
  const auto scene = Template::Parse(R"(
      <Template>
        <Camera name="Main" halfHeight="5" at="0 0 -10"/>
        <BoxArea name="Room" area="2 2" with="WorldEventAdaptor"/>
      </Template>)",
                                     "Room")
                         ->MakeAll();
  std::string heard;
  WorldEventAdaptor& room = *scene[1]->Get<WorldEventAdaptor>();
  const auto listen = [&](WorldEventAdaptor::WorldList& list, const char* what) {
    list.Add([&heard, what] { heard += what; });
  };
  listen(room.onMouseDown, "down ");
  listen(room.onMouseDrag, "held ");
  listen(room.onMouseUp, "up ");
  listen(room.onMouseEnter, "enter ");
  listen(room.onMouseExit, "exit ");

  const auto point = [&](InputEvent::Kind kind, Vector2 pixel) {
    Input::Post({.kind = kind, .position = pixel});
    Frame();
    return std::exchange(heard, {});
  };
  // 10 units fill 1280 pixels, so the area of 2 by 2 units covers 256 pixels around the middle,
  // and the corner is well outside.
  const Vector2 middle{360, 640}, corner{5, 5};
  using Kind = InputEvent::Kind;
  point(Kind::MouseMove, corner);
  EXPECT_EQ(point(Kind::MouseDown, middle), "down held enter ");
  // The button is still down, so "held" goes on although the pointer has left the area.
  EXPECT_EQ(point(Kind::MouseMove, corner), "held exit ");
  // The release is told outside too, because the press began on the area. A press that begins
  // outside stays unheard.
  EXPECT_EQ(point(Kind::MouseUp, corner), "up ");
  EXPECT_EQ(point(Kind::MouseDown, corner), "");
  room.SetEnabled(false);
  EXPECT_EQ(point(Kind::MouseDown, middle), "");
}

}  // namespace
}  // namespace Nuvor::FirmWare
