/*
 * Ties the members of the view to the paths of its nodes and gets the moving parts ready. OnInited
 * relies on the nodes being bound, as it hands three of them to the lists as patterns.
 */
#include "mainscreen/tasks/UIActivityView.h"

#include "engine/base/Clock.h"
#include "presentation/ui/GameExtension.h"

namespace Nuvor::Game {

Engine::NodeList<UIActivityView> UIActivityView::Nodes() {
  using Engine::CopiesOf;
  // Both blocks and the preview's item stand here twice: once as the object that becomes a list's
  // pattern, and once with the type that describes what lies inside each copy.
  return {{"RootPanel/btn_quit", &UIActivityView::btnQuit},
          {"RootPanel/bg2", &UIActivityView::bg},
          {"RootPanel/dailyReward/dayActivity/tx_daily", &UIActivityView::txDaily},
          {"RootPanel/dailyReward/resetTime/tx_dailyTime", &UIActivityView::txDailyTime},
          {"RootPanel/dailyReward/sld_prog", &UIActivityView::sldProg},
          {"RootPanel/dailyReward/sld_prog/rewardHolder/block", &UIActivityView::dailyBlock},
          {"RootPanel/dailyReward/sld_prog/rewardHolder/block", CopiesOf<ActivityGift>()},
          {"RootPanel/weekReward/weekActivity/tx_week", &UIActivityView::txWeek},
          {"RootPanel/weekReward/resetTime/tx_weekTime", &UIActivityView::txWeekTime},
          {"RootPanel/weekReward/rewardHolder/block", &UIActivityView::weekBlock},
          {"RootPanel/weekReward/rewardHolder/block", CopiesOf<ActivityGift>()},
          {"RootPanel/task", &UIActivityView::scrollRect},
          {"RootPanel/task/Viewport/Content/Item", CopiesOf<ActivityItem>()},
          {"preview", &UIActivityView::giftPanel},
          {"preview/frame/closeBtn", &UIActivityView::btnGift},
          {"preview/frame/reward/item", &UIActivityView::giftItem},
          {"preview/frame/reward/item", CopiesOf<GiftContent>()}};
}

// The land moves, so the tram drives.
void UIActivityView::OnInited() {
  dailyList.SetPattern(dailyBlock);
  weekList.SetPattern(weekBlock);
  giftList.SetPattern(giftItem);
  LoopAdaptor->update.Add([this] {
    constexpr float speed = 0.06f;  // pictures in a second
    // Worked out from the whole game time and not added up by frame, so the speed doesn't depend
    // on the frame rate: after 50 seconds it is 0.06 * 50 = 3 pictures.
    GameExtension::BgRawImageUpdate(*bg, speed * static_cast<float>(Engine::Clock::gameTime));
  });
}

}  // namespace Nuvor::Game
