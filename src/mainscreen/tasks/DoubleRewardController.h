#pragma once

#include <memory>

#include "foundation/systems/Controller.h"
#include "mainscreen/tasks/DoubleReward.h"
#include "mainscreen/tasks/UIDoubleRewardView.h"
#include "presentation/ui/Screen.h"
#include "shop/adverts/AdvertButtons.h"

namespace Nuvor::Game {

// Offers to double a large reward. Whatever comes first counts: a tap, or the advert's answer.
class DoubleRewardController final : public Controller {
 public:
  void OnRegisterPersistentEvent() override;

 private:
  void Init(UIDoubleRewardView& view);
  void SetPanel(DoubleTipsEvent& event);
  void Take(DoubleReward& reward, int64_t times);

  std::shared_ptr<DoubleReward> offer;
  AdvertButtons twice{"10005", "任务双倍", [this] { return [this, asked = offer] { Take(*asked, 2); }; }};
  Framework::Screen<UIDoubleRewardView> screen{
      eVIEW_ID::DOUBLE_VIEW, {}, [this](UIDoubleRewardView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
