#pragma once

#include <functional>

#include "engine/effects/Particles.h"
#include "foundation/input/EventAdaptor.h"
#include "minigames/bargain/Minigame001Seller.h"

namespace Nuvor::Minigame001 {

class Minigame001Entry;

// The search: a flaw shows only under the glass, and counts when the glass has rested on it for a second.
class Minigame001Logic final : public Engine::Component {
 public:
  Engine::Ref<Engine::Label> MainTitle, MenuTitle;
  Engine::Ref<Engine::Object> LevelGoods_1, LevelGoods_2;  // their children are the flaws
  Engine::Ref<Engine::Object> Menu;
  Engine::Ref<FirmWare::EventAdaptor> MenuBtn1, MenuBtn2;
  Engine::Ref<Engine::Object> Mouse;  // the glass
  Engine::Ref<Engine::Particles> Found;
  Engine::Ref<Minigame001Seller> seller;

  // For buttons
  void Deal();
  void Quit();

  void OnStarted() override;
  void OnAfterFrame() override;

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(
        Field{"MainTitle", 1, &Minigame001Logic::MainTitle},
        Field{"LevelGoods_1", 2, &Minigame001Logic::LevelGoods_1},
        Field{"LevelGoods_2", 3, &Minigame001Logic::LevelGoods_2}, Field{"Menu", 4, &Minigame001Logic::Menu},
        Field{"MenuTitle", 5, &Minigame001Logic::MenuTitle},
        Field{"MenuBtn1", 6, &Minigame001Logic::MenuBtn1}, Field{"MenuBtn2", 7, &Minigame001Logic::MenuBtn2},
        Field{"Mouse", 8, &Minigame001Logic::Mouse}, Field{"Found", 9, &Minigame001Logic::Found},
        Field{"seller", 10, &Minigame001Logic::seller});
  }

 private:
  enum class Ending { LevelWon, GameWon, Lost };

  void StartLevel();
  void FindBad();
  void ShowMenu(Ending ending);
  void SetButton(Engine::Ref<FirmWare::EventAdaptor> button, uint32_t text, const std::string& color,
                 std::function<void()> action);
  Minigame001Entry& Entry() const;

  int32_t level = 1;
  int32_t badCount = 0;  // flaws found
  Engine::Ref<Engine::Object> findingItem;
  float findTime = 0;  // seconds left on it
};

}  // namespace Nuvor::Minigame001
