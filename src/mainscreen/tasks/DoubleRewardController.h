#pragma once

#include <memory>

#include "core/Controller.h"
#include "core/events/WalletEvents.h"
#include "core/native/AdvertButtons.h"
#include "mainscreen/tasks/UIDoubleRewardView.h"
#include "presentation/Screen.h"

namespace Nuvor::Game {

// Large rewards can be doubled. Whatever comes first counts: the plain reward, or the advert's answer.
class DoubleRewardController final : public Controller {
 public:
  void OnRegisterPersistentEvent() override;

 private:
  void Init(UIDoubleRewardView& view);
  void SetPanel(DoubleTipsEvent& event);
  void Show(UIDoubleRewardView& view) const;
  void Take(int64_t times);

  std::shared_ptr<const DoubleTipsEvent> offer;  // none once it was taken
  AdvertButtons twice{"10005", "任务双倍", [this] {
                        return [this, asked = offer] {
                          if (asked == offer) Take(2);
                        };
                      }};
  Framework::Screen<UIDoubleRewardView> screen{
      eVIEW_ID::DOUBLE_VIEW, {}, [this](UIDoubleRewardView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
