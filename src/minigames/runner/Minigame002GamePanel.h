#pragma once

#include "engine/scene/Object.h"
#include "engine/text/Label.h"

namespace Nuvor::Minigame002 {

class Minigame002Entry;

// What lies over the road: the way out, and the menu after a run.
class Minigame002GamePanel final : public Engine::Component {
 public:
  Engine::Ref<Engine::Object> Menu;
  Engine::Ref<Engine::Label> TitleTx, Btn1Tx, Btn2Tx;

  void ShowMenu(bool isShown) { Menu->SetActive(isShown); }

  // For its buttons
  void StartGame();
  void Quit();

  void OnCreated() override;

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"Menu", 1, &Minigame002GamePanel::Menu},
                             Engine::Field{"TitleTx", 2, &Minigame002GamePanel::TitleTx},
                             Engine::Field{"Btn1Tx", 3, &Minigame002GamePanel::Btn1Tx},
                             Engine::Field{"Btn2Tx", 4, &Minigame002GamePanel::Btn2Tx});
  }

 private:
  Minigame002Entry& Entry() const;
};

}  // namespace Nuvor::Minigame002
