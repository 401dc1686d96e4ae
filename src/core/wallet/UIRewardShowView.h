/*
 * Gives the controller of the reward screen typed references to the nodes of its page, bound by
 * the paths in Nodes, and names the layer and the atlases that the page uses.
 */
#pragma once

#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "engine/ui/RawImage.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/Page.h"

namespace Nuvor::Game {

// One reward at a time on a cushion. A tap anywhere goes on.
class UIRewardShowView final : public Framework::Page {
 public:
  // Bound to the node "bg", while the field bg is the node "bg2".
  Engine::Ref<FirmWare::EventAdaptor> CloseBtn;
  Engine::Ref<Engine::RawImage> bg;
  Engine::Ref<Engine::Image> BigIcon, Light, DetailIcon;
  Engine::Ref<Engine::Label> CountText, NameText;
  // DetailIcon, CountText and NameText lie under rewardRoot, so switching it off hides all three.
  // BigIcon and Light lie outside it and have to be hidden separately.
  Engine::Ref<Engine::Object> giftAnimator, confetti, rewardRoot;

  static Engine::NodeList<UIRewardShowView> Nodes() {
    return {{"bg", &UIRewardShowView::CloseBtn},
            {"bg2", &UIRewardShowView::bg},
            {"root/icon", &UIRewardShowView::BigIcon},
            {"root/light", &UIRewardShowView::Light},
            {"root/giftAnim", &UIRewardShowView::giftAnimator},
            {"root/confetti", &UIRewardShowView::confetti},
            {"root/reward", &UIRewardShowView::rewardRoot},
            {"root/reward/detail/icon", &UIRewardShowView::DetailIcon},
            {"root/reward/detail/text", &UIRewardShowView::CountText},
            {"root/reward/name", &UIRewardShowView::NameText}};
  }

  eUILayerType LayerType() const override { return eUILayerType::Tip; }
  std::vector<std::string> AtlasNames() const override { return {"Shop", "IconBig", "Reward", "Compose"}; }
};

}  // namespace Nuvor::Game
