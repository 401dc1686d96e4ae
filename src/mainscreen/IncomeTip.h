#pragma once

#include "core/events/WalletEvents.h"
#include "mainscreen/UIHostView.h"
#include "presentation/ui/RowList.h"

namespace Nuvor::Game {

// What has just come in as rent and, when somebody has added to it, who.
class IncomeTip : public Engine::Referable {
 public:
  // Once in a run.
  void Register();
  // For each screen that is made.
  void Init(UIHostView& newView);

 private:
  struct Helper {
    Engine::Ref<Engine::Label> LblIncome;
    Engine::Ref<Engine::Image> ImgIcon;

    static Engine::NodeList<Helper> Nodes() {
      return {{"LblIncome", &Helper::LblIncome}, {"ImgIcon", &Helper::ImgIcon}};
    }
  };

  void OnEarned(DisplayEarnEvent& event);
  bool ShowParts();

  Engine::Ref<UIHostView> view;
  Framework::RowList<Helper> helpers;
};

}  // namespace Nuvor::Game
