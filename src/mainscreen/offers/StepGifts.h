#pragma once

#include "engine/motion/ClipPlayer.h"
#include "mainscreen/offers/UICashPackageView.h"
#include "presentation/ui/RowList.h"

namespace Nuvor::Game {

// A gift for each step of the ladder, once in each round.
class StepGifts {
 public:
  // For each screen that is made.
  void Init(UICashPackageView& newView);
  void Show();

  // Gives it, and what luck adds. False when it isn't reached or was taken.
  static bool Take(int32_t step);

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
  Framework::RowList<Gift> gifts;
};

}  // namespace Nuvor::Game
