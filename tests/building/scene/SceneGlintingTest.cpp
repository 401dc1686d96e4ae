/*
 * Makes a lamp from a template with values out of range and checks that they are corrected by the
 * time it is made, before any frame runs. Brightness 7 is lowered to 1 and rate 0.1 is raised to
 * 1.
 */
#include "building/scene/SceneGlinting.h"
#include "engine/app/RegisterEngine.h"
#include "engine/scene/Classes.h"
#include "engine/scene/Template.h"
#include "foundation/FoundationTest.h"

namespace Nuvor::Game {
namespace {

using SceneGlintingTest = Framework::FoundationTest;

TEST_F(SceneGlintingTest, PutsRightWhatATemplateCantMean) {
  Engine::RegisterEngineClasses();
  Engine::Classes::Add<SceneGlinting>("SceneGlinting");
  const auto lamp = Engine::Template::Parse(
      "<Template><SceneGlinting name='Lamp' maxBrightness='7' rate='0.1'/></Template>", "lamp");
  const SceneGlinting& glow = *lamp->Make()->Get<SceneGlinting>();
  EXPECT_EQ(glow.maxBrightness, 1);
  EXPECT_EQ(glow.rate, 1);
}

}  // namespace
}  // namespace Nuvor::Game
