#pragma once

#include "engine/text/Label.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"
#include "engine/ui/RawImage.h"
#include "foundation/EventAdaptor.h"
#include "presentation/View.h"

namespace Nuvor::Game {

// One reward at a time on a cushion. A tap anywhere goes on.
class UIRewardShowView final : public Framework::View {
 public:
  Engine::Ref<FirmWare::EventAdaptor> CloseBtn;
  Engine::Ref<Engine::Group> all;
  Engine::Ref<Engine::RawImage> bg;
  Engine::Ref<Engine::Image> BigIcon, Light, DetailIcon;
  Engine::Ref<Engine::Label> CountText;
  Engine::Ref<Engine::Object> giftAnimator, confetti, rewardRoot;

  static Engine::NodeList<UIRewardShowView> Nodes() {
    return {{"", &UIRewardShowView::all},
            {"bg", &UIRewardShowView::CloseBtn},
            {"bg2", &UIRewardShowView::bg},
            {"root/icon", &UIRewardShowView::BigIcon},
            {"root/light", &UIRewardShowView::Light},
            {"root/giftAnim", &UIRewardShowView::giftAnimator},
            {"root/confetti", &UIRewardShowView::confetti},
            {"root/reward", &UIRewardShowView::rewardRoot},
            {"root/reward/detail/icon", &UIRewardShowView::DetailIcon},
            {"root/reward/detail/text", &UIRewardShowView::CountText}};
  }

  eUILayerType LayerType() const override { return eUILayerType::Tip; }
  std::vector<std::string> AtlasNames() const override { return {"Shop", "IconBig", "Reward", "Compose"}; }
  // It comes over other screens while they open, so it doesn't grow like them.
  void OnBeginShow(std::function<void()> onShowFinish) override;
};

}  // namespace Nuvor::Game
