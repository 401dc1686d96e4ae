#include "engine/ui/Image.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/ScreenTest.h"
#include "presentation/badges/BadgeEvents.h"
#include "presentation/badges/RedPointGameService.h"
#include "presentation/badges/RedPointManager.h"
#include "presentation/badges/RedPointMgr.h"

namespace Nuvor::Framework {
namespace {

class RedPointTest : public ScreenTest, public testing::WithParamInterface<bool> {
 protected:
  void SetUp() override {
    ScreenTest::SetUp();
    Base::DebugSetting::Instance().RedpointProcessInSubThread = GetParam();
    RedPointGameService::Init();
    RedPointManager::Initial();
  }

  Engine::Ref<Engine::Image> Bind(const std::string& id) {
    const auto image = Engine::Object::Create(id)->Add<Engine::Image>();
    image->SetEnabled(false);
    RedPointMgr::Bind(id, image);
    return image;
  }
  template <class T>
  static void Report(int64_t count) {
    EventEmitter::Emit(T{.count = count});
  }
};

INSTANTIATE_TEST_SUITE_P(HereAndInTheBackground, RedPointTest, testing::Bool());

TEST_P(RedPointTest, LightsDotsAndThoseAboveThem) {
  const auto menu = Bind("MenuRedPoint"), wheel = Bind("WheelRedPoint"), activity = Bind("ActivityRedPoint"),
             shop = Bind("ShopRedPoint");
  const struct {
    int64_t wheel, activity, shop;
    const char* lit;
  } cases[] = {{0, 0, 2, "menu wheel shop"},
               {0, 3, 0, "menu wheel activity"},
               {1, 3, 0, "menu activity"},
               {1, 0, 0, ""},
               {1, 0, 5, "shop"}};
  for (const auto& each : cases) {
    Report<Game::WheelRedPointEvent>(7);  // only the last report counts
    Report<Game::WheelRedPointEvent>(each.wheel);
    Report<Game::ActivityRedPointEvent>(each.activity);
    Report<Game::ShopRedPointEvent>(each.shop);
    Frames(5);
    std::string lit;
    for (const auto& [name, image] :
         {std::pair("menu", menu), {"wheel", wheel}, {"activity", activity}, {"shop", shop}})
      if (image->IsEnabled()) lit += (lit.empty() ? "" : " ") + std::string(name);
    EXPECT_EQ(lit, each.lit);
  }
}

TEST_P(RedPointTest, GoesOnAfterFaults) {
  const auto shop = Bind("ShopRedPoint");
  Bind("MapRedPoint")->Owner().Destroy();
  shop->Owner().SetActive(false);
  Frames(1);
  RedPointTree::Statuses heard;
  RedPointMgr::RegisterObserver([](const auto&) { throw std::runtime_error("observer"); }, {"ShopRedPoint"});
  RedPointMgr::RegisterObserver([&](const auto& changes) { heard = changes; },
                                {"ShopRedPoint", "FundRedPoint"});

  RedPointMgr::AddRedpointEventData({{{{"NoSuchPoint"}, {"ShopRedPoint", 3}}, 1}});
  Report<Game::MapRedPointEvent>(1);
  Report<Game::ShopRedPointEvent>(1);
  Frames(2);
  Report<Game::FundRedPointEvent>(1);  // while the others are being worked out
  Frames(1);
  Report<Game::ComposeRedPointEvent>(1);
  Frames(10);
  EXPECT_TRUE(shop->IsEnabled() && shop->IsActive());
  EXPECT_FALSE(RedPointMgr::RedPointIsBind("MapRedPoint"));
  EXPECT_TRUE(RedPointMgr::GetPointStatusByID("ComposeRedPoint"));
  EXPECT_THAT(heard, testing::ElementsAre(testing::Pair("FundRedPoint", true)));
  EXPECT_EQ(log.size(), 5) << testing::PrintToString(log);
}

TEST_P(RedPointTest, NeedsAllComparisonsOfAMatcher) {
  RedPointMgr::Create("Range");
  RedPointMgr::SetMatchers("Range", {Matcher({{5, OpType::LargerThan}, {10, OpType::SmallThan}})});
  const struct {
    size_t pair;
    int64_t current;
    bool isLit;
  } cases[] = {{0, 8, false}, {1, 8, true}, {1, 12, false}, {1, 9, true}, {0, 5, false}};
  for (const auto& [pair, current, isLit] : cases) {
    RedPointMgr::AddRedpointEventData({{{{"Range", 0, pair}}, current}});
    Frames(5);
    EXPECT_EQ(RedPointMgr::GetPointStatusByID("Range"), isLit) << pair << ' ' << current;
  }
  EXPECT_THROW(RedPointMgr::Create("Range"), std::invalid_argument);
}

}  // namespace
}  // namespace Nuvor::Framework
