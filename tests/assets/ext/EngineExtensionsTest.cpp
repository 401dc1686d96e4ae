/*
 * Checks the helpers for finding, naming, copying and moving objects on one small tree, which is
 * made anew for each test. The tree has traps built in: two nodes called Icon, one of them
 * switched off, and a root with a scale of 2.
 */
#include <gmock/gmock.h>

#include "assets/ext/EngineExtensions.h"
#include "engine/base/Clock.h"
#include "engine/scene/Template.h"
#include "engine/ui/RegisterUi.h"

namespace Nuvor::Framework {
namespace {

using namespace Engine;
using GameObject = EngineExtensions::GameObject;

class EngineExtensionsTest : public testing::Test {
 protected:
  EngineExtensionsTest() {
    RegisterUiClasses();
    root = Template::Parse(R"(
        <Template>
          <Node name="Shop" scale="2">
            <Node name="Rows">
              <Image name="Row" at="3 0 0"><Node name="Icon" on="false"/></Image>
            </Node>
            <Node name="Icon"/>
          </Node>
        </Template>)",
                           "Shop")
               ->Make();
    rows = root->Find("Rows");
    row = root->Find("Rows/Row");
  }

  GameObject root, rows, row;
};

TEST_F(EngineExtensionsTest, Finds) {
  // Both the path and the type have to fit: "Rows" exists but carries no Image, and "Columns" does
  // not exist. Either way the result is empty.
  EXPECT_EQ(EngineExtensions::FindByType<Image>(root, "Rows/Row"), row->Get<Image>());
  EXPECT_FALSE(EngineExtensions::FindByType<Image>(root, "Rows"));
  EXPECT_FALSE(EngineExtensions::FindByType<Image>(root, "Columns/Row"));
  EXPECT_FALSE(EngineExtensions::FindByPath(nullptr, "Rows"));
  // The Icon inside Row is expected to be passed over for the one directly below the root.
  EXPECT_EQ(EngineExtensions::FindByName(root, "Icon"), root->Find("Icon"));
  EXPECT_THAT(EngineExtensions::FindAll(root, "Ro"), testing::ElementsAre(rows, row));
  // Empty parts of a path, from a double or a closing slash, make no nodes.
  EXPECT_EQ(EngineExtensions::CreatePath(root, "Rows//Last/")->Path(), "Shop/Rows/Last");
}

TEST_F(EngineExtensionsTest, NamesPaths) {
  const struct {
    GameObject child, parent;
    // How many names are dropped from the front. From root the path is "Shop/Rows/Row", parent
    // included, so 2 leaves "Row". A parent that is the child itself or lies below it gives an
    // empty path.
    int cull;
    const char* path;
  } cases[] = {
      {row, nullptr, 0, "Shop/Rows/Row"},
      {row, rows, 0, "Rows/Row"},
      {row, rows, 1, "Row"},
      {row, root, 2, "Row"},
      {row, row, 0, ""},
      {rows, row, 0, ""},
  };
  for (const auto& [child, parent, cull, path] : cases) {
    EXPECT_EQ(EngineExtensions::GetTransformPath(child, parent, cull), path);
  }
}

TEST_F(EngineExtensionsTest, ClonesBesideTheSource) {
  const Ref<Image> copy = EngineExtensions::Clone(row->Get<Image>());
  EXPECT_EQ(copy->Owner().Path(), "Shop/Rows/Row#1");
  EXPECT_EQ(EngineExtensions::Clone(row)->Name(), "Row#2");

  EngineExtensions::ToGrey(copy, false);
  // The copy turns grey alone, so it must not share its look with the source.
  EXPECT_EQ(copy->look.mode, LookMode::Grey);
  EXPECT_EQ(row->Get<Image>()->look.mode, LookMode::Normal);

  EngineExtensions::Attach(row, nullptr);
  // Attaching to nothing leaves the object where it was.
  EXPECT_EQ(row->Parent(), rows);
  EngineExtensions::Attach(row, root->Find("Icon"));
  EXPECT_EQ(row->Position(), Vector3(3, 0, 0));
  EngineExtensions::Attach(row, rows, false, true);
  // Shop doubles whatever is below it, so Row's own scale has to become 0.5 for this.
  EXPECT_EQ(row->WorldScale(), Vector3(1));
  EngineExtensions::clearChild(rows);
  EXPECT_EQ(rows->ChildCount(), 0);
}

TEST_F(EngineExtensionsTest, PausesTheGameOnce) {
  Clock::scale = 0.5f;
  EngineExtensions::SetPauseGame(false);
  // Ending a pause that never began must leave the speed alone. After a real pause the speed
  // becomes 1, not the earlier 0.5.
  EXPECT_EQ(Clock::scale, 0.5f);
  EngineExtensions::SetPauseGame(true);
  EXPECT_EQ(Clock::scale, 0);
  EngineExtensions::SetPauseGame(false);
  EXPECT_EQ(Clock::scale, 1);
}

}  // namespace
}  // namespace Nuvor::Framework
