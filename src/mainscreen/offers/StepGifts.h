#pragma once

#include <functional>

#include "engine/motion/ClipPlayer.h"
#include "mainscreen/offers/UICashPackageView.h"
#include "presentation/ui/RowList.h"

namespace Nuvor::Game {

// The ladder's gifts as marks on its bar.
class StepGifts {
 public:
  // For each screen that is made. `onTaken` hears of each gift that the player takes there.
  void Init(UICashPackageView& newView, std::function<void()> onTaken);
  void Show();

 private:
  struct Gift {
    Engine::Ref<Engine::Image> icon;
    Engine::Ref<FirmWare::EventAdaptor> button;
    Engine::Ref<Engine::ClipPlayer> player;
    Engine::Ref<Engine::Object> locked, unlock, bubble;
    Engine::Ref<Engine::Label> num;

    static Engine::NodeList<Gift> Nodes() {
      return {{"icon", &Gift::icon},     {"icon", &Gift::button},   {"icon", &Gift::player},
              {"locked", &Gift::locked}, {"unlock", &Gift::unlock}, {"unlock/bubble", &Gift::bubble},
              {"num", &Gift::num}};
    }
  };

  void Place(size_t index, Gift& gift);
  void ShowOne(int32_t step, Gift& gift) const;

  Engine::Ref<UICashPackageView> view;
  std::function<void()> taken;
  Framework::RowList<Gift> gifts;
};

}  // namespace Nuvor::Game
