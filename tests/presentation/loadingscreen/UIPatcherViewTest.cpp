#include "engine/app/RegisterEngine.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "foundation/FoundationTest.h"
#include "presentation/loadingscreen/UIPatcherView.h"

namespace Nuvor::Framework {
namespace {

class UIPatcherViewTest : public FoundationTest {
 protected:
  void SetUp() override {
    FoundationTest::SetUp();
    Engine::RegisterEngineClasses();
    UIPatcherView::RegisterClasses();
    Engine::Canvas::SetScreen({720, 1280}, {{0, 0}, {720, 1280}});
    Engine::Template::Parse(R"(
      <Template><Canvas name="#UIRoot">
        <UIPatcherView name="UILoadingView" box="fill" background="Bg2" content="Content" ageButton="Age"
                       healthNotice="Bg3" logo="Bg3" filling="Bg3" bar="Content/Progress">
          <RawImage name="Bg2" box="fill"/>
          <Image name="Bg3"/>
          <Node name="Content"><Slider name="Progress" box="fill"/></Node>
          <Image name="Age"/>
        </UIPatcherView>
      </Canvas></Template>)",
                            "test")
        ->Make();
    view = Engine::Scene::FindAnywhereInAll("UILoadingView")->Get<UIPatcherView>();
    bar = view->bar;
  }

  void Steps(int count) {
    for (int i = 0; i < count; ++i) Frame(0.02);
  }

  Engine::Ref<UIPatcherView> view;
  Engine::Ref<Engine::Slider> bar;
};

TEST_F(UIPatcherViewTest, BarClimbsEvenlyAndClosesTheScreen) {
  Steps(1);
  EXPECT_FALSE(bar->Owner().IsActive());
  view->OnStageChange(Patcher::Stage::UpdateCompleted);
  for (const auto& [percent, rest] :
       {std::pair{0.0f, 0.0f}, {10.0f, 0.12f}, {40.0f, 0.42f}, {20.0f, 0.22f}}) {
    UIPatcherView::SetInitialProgressBar(percent);
    Steps(30);
    EXPECT_NEAR(bar->Value(), rest, 1e-5);
  }
  EXPECT_TRUE(bar->Owner().IsActive());
  UIPatcherView::SetInitialProgressBar(100);
  Steps(18);  // twice as fast, once everything is there
  EXPECT_NEAR(bar->Value(), 0.94f, 1e-5);
  Steps(1);
  EXPECT_FALSE(view);
}

TEST_F(UIPatcherViewTest, OffersAWayOutWhenTheStartStandsStill) {
  view->OnStageChange(Patcher::Stage::UpdateCompleted);
  UIPatcherView::SetInitialProgressBar(50);
  Steps(1);
  Frame(29);
  Steps(1);
  EXPECT_THAT(log, testing::IsEmpty());
  Frame(2);
  Steps(1);
  EXPECT_THAT(log, testing::Contains(testing::HasSubstr("View/TipsView")));
}

}  // namespace
}  // namespace Nuvor::Framework
