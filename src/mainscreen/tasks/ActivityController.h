#pragma once

#include "core/RewardItem.h"
#include "core/events/HostEvents.h"
#include "core/tables/TaskTables.h"
#include "foundation/systems/Controller.h"
#include "mainscreen/tasks/UIActivityView.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

// The activity panel: points for what was done today, and gifts for points.
class ActivityController final : public Controller {
 public:
  ActivityController();
  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

  // The first thing of each group in a gift, by tActivityAward id: for whoever shows it in short.
  static std::vector<RewardItem> GetRewards(uint32_t giftId);

 private:
  void Init(UIActivityView& view);
  void InitGiftReward(UIActivityView& view);
  void ShowActivityView(UIActivityView& view);
  void OnActivity(RefreshActivityEvent&);

  void RefreshValue(float seconds);
  void RefreshTaskItem(int index, ActivityItem& item);
  void RefreshGift();
  void ClickGift(const Tables::tActivityAward& gift);
  void OpenInfo(const Tables::tActivityAward& gift);

  Framework::Screen<UIActivityView> screen{eVIEW_ID::ACTIVITY_VIEW, SystemEntry::Activity,
                                           [this](UIActivityView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
