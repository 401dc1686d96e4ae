/*
 * Checks that XML templates turn into trees of objects whose components have their attributes,
 * references and bound operations set, and that copies of such trees point into themselves. Door,
 * Bell and Singer are small components for these tests; the suite registers them by name before
 * the first test, as a template finds Door and Bell by their tags. The tests parse a text, make
 * its objects and look into the tree by name or path.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/base/TextFormat.h"
#include "engine/scene/BoundOperation.h"
#include "engine/scene/Life.h"
#include "engine/scene/Object.h"
#include "engine/scene/Template.h"

namespace Engine {
namespace {

struct Door : Component {
  int opened = 0;
  void Open(int times) { opened += times; }
};

struct Bell : Component {
  float volume = 1;
  Ref<Object> target;
  Ref<Door> door;
  BoundOperation onRing;
  std::string createdWith;
  // Notes what target was at this moment. The first test expects "House" here, so references have
  // to be set before OnCreated runs; set later, they would leave "nothing".
  void OnCreated() override { createdWith = target ? target->Name() : "nothing"; }

  static constexpr auto Fields() {
    return FieldList(Field{"volume", 1, &Bell::volume}, Field{"target", 2, &Bell::target},
                     Field{"door", 3, &Bell::door}, Field{"onRing", 4, &Bell::onRing});
  }
};

// The getter gives the name of the owner and the setter appends to a text shared by all singers,
// so copying a tree writes down the order in which the setters ran.
struct Singer : Component {
  static inline std::string sung;
  std::string Line() const { return Owner().Name(); }
  void SetLine(std::string line) { sung += line; }
  static constexpr auto Fields() { return FieldList(Property{"line", 1, &Singer::Line, &Singer::SetLine}); }
};

class TemplateTest : public testing::Test {
 protected:
  static void SetUpTestSuite() {
    Classes::Add<Door>("Door", {Op<&Door::Open>("Open")});
    Classes::Add<Singer>("Singer");
    Classes::Add<Bell>("Bell");
  }
};

// The paths start at different places: ".." is the parent of Bell, "../Front" its sibling, and
// "/Front:Open" names an operation of Front as seen from House. The last node becomes Window0 to
// Window2.
constexpr const char* house = R"(
<Template>
  <Node name="House" at="1 2 3" turn="90">
    <Door name="Front" tag="way in"/>
    <Bell name="Bell" on="false" volume="0.5" target=".." door="../Front" onRing="/Front:Open"/>
    <Node name="Window{i}" count="3" from="0" step="2 0" at="1 0"/>
  </Node>
</Template>)";

TEST_F(TemplateTest, BuildsObjectsWithTheirReferences) {
  const auto made = Template::Parse(house, "house")->Make();
  const Ref<Bell> bell = made->Find("Bell")->Get<Bell>();
  EXPECT_EQ(bell->volume, 0.5f);
  EXPECT_EQ(bell->createdWith, "House");
  EXPECT_FALSE(bell->IsActive());
  EXPECT_EQ(bell->door->Owner().Tag(), "way in");
  // The integer arrives as the argument of Door::Open, so opened goes from 0 to 2.
  bell->onRing({.integer = 2});
  EXPECT_EQ(bell->door->opened, 2);
  // The step is added once per number: 1 + 2 * 2 = 5.
  EXPECT_EQ(made->Find("Window2")->Position(), Vector3(5, 0, 0));
  EXPECT_EQ(made->Angles().z, 90);
}

TEST_F(TemplateTest, CopyRefersToItsOwnParts) {
  const Ref<Object> street = Object::Create("Street");
  const Ref<Object> made = Template::Parse(house, "house")->Make(street);
  const Ref<Object> first = CopyObject(*made, street), second = CopyObject(*made, street);
  EXPECT_EQ(first->Name(), "House#1");
  EXPECT_EQ(second->Name(), "House#2");
  const Ref<Bell> bell = second->Find("Bell")->Get<Bell>();
  // A plain copy of the reference would still give the House that was copied.
  EXPECT_EQ(bell->target, second);
  bell->onRing({.integer = 1});
  EXPECT_EQ(second->Find("Front")->Get<Door>()->opened, 1);
  EXPECT_EQ(made->Find("Front")->Get<Door>()->opened, 0);
}

TEST_F(TemplateTest, CopySetsItsMembersInTheOrderOfTheTree) {
  const Ref<Object> choir = Object::Create("Choir");
  std::string expected;
  // Twenty names, because sorting them as text would put "10" before "2" and so differ from the
  // order of the tree.
  for (int i = 0; i < 20; ++i) {
    const std::string name = std::to_string(i);
    Object::Create(name, choir)->Add<Singer>();
    expected += name;
  }
  CopyObject(*choir);
  EXPECT_EQ(Singer::sung, expected);
}

TEST_F(TemplateTest, InsertsFragments) {
  const auto folder = std::filesystem::temp_directory_path() / ("template" + std::to_string(getpid()));
  std::filesystem::create_directories(folder);
  // The defaults loud=0.1 and label=none show up only if the values of OkButton.xml don't get
  // through. The slot is where children of the Use element go.
  std::ofstream(folder / "Button.xml") << R"(
    <Template params="loud=0.1; label=none">
      <Bell name="Button" volume="{loud}" box="c 0 0 100 50"><Node name="{label}"><Node name="In" slot="true"/></Node></Bell>
    </Template>)";
  std::ofstream(folder / "OkButton.xml") << R"(
    <Template><Use file="Button" name="Ok" loud="0.7" label="Ok"/></Template>)";
  Package::Open(folder);
  const auto screen = Template::Parse(R"(
    <Template><Node name="Screen" box="c 0 0 720 1280">
      <Use file="OkButton" name="BtnOk" box="tr 10 20 30 40"><Node name="Icon"/></Use>
    </Node></Template>)",
                                      "screen")
                          ->Make();
  Package::Close();
  std::filesystem::remove_all(folder);
  const Ref<Object> button = screen->Find("BtnOk");
  EXPECT_EQ(button->Get<Bell>()->volume, 0.7f);
  // The box of the outermost Use wins. The top right corner is 360, 640 from the middle of the
  // screen, and 10 and 20 are added to it.
  EXPECT_EQ(button->Position(), Vector3(370, 660, 0));
  EXPECT_TRUE(button->Find("Ok/In/Icon"));
}

TEST_F(TemplateTest, PlacesElementsByTheShortFormsAlsoInCopies) {
  struct Case {
    const char* box;
    Rectangle place;  // in a screen of 100 x 200, from its middle
  };
  // Y points up. "fill 1 2 3 4" takes the margins as left, top, right, bottom: low is -50 + 1,
  // -100 + 4 and high is 50 - 3, 100 - 2.
  for (const Case& c :
       {Case{"c 10 20 40 60", {{-10, -10}, {30, 50}}}, Case{"tl 0 -10 20 30", {{-50, 60}, {-30, 90}}},
        Case{"fill", {{-50, -100}, {50, 100}}}, Case{"fill 1 2 3 4", {{-49, -96}, {47, 98}}},
        Case{"top 5 10 30 -20", {{-45, 50}, {40, 80}}}, Case{"bottom 5 10 30", {{-45, -100}, {40, -70}}},
        Case{"left 5 10 30 20", {{-30, -90}, {0, 95}}}, Case{"right 5 10 30", {{20, -90}, {50, 95}}}}) {
    const auto screen =
        Template::Parse(Format(R"(<Template><Node name="S" box="c 0 0 100 200"><Node name="E" box="{0}"/>
      </Node></Template>)",
                               c.box),
                        "screen")
            ->Make();
    const Ref<Object> element = CopyObject(*screen)->Find("E");
    // Local is relative to the element's own position, so the position is added before comparing
    // with a place in the screen.
    const Rectangle local = element->GetBox()->Local();
    const Vector2 at(element->Position());
    EXPECT_EQ(local.low + at, c.place.low) << c.box;
    EXPECT_EQ(local.high + at, c.place.high) << c.box;
  }
}

TEST_F(TemplateTest, TellsAuthorsWhatIsWrong) {
  const auto broken = Template::Parse(R"(<Template><Bell name="B" colour="red" with="Horn" box="q 1"/>
    <Use file="Nowhere"/></Template>)",
                                      "broken");
  // One problem each for colour, with, box and the file Nowhere. They are collected, and Make
  // still gives an object; only text that isn't well-formed throws.
  EXPECT_EQ(broken->Problems().size(), 4u);
  EXPECT_TRUE(broken->Make());
  EXPECT_THROW(Template::Parse("<Template>\n<Node>", "open"), std::runtime_error);
}

}  // namespace
}  // namespace Engine
