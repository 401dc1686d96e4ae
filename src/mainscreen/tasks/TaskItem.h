#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "engine/scene/Nodes.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/audio/MomentSounds.h"

namespace Nuvor::Game {

// The card of a task: what to do, how far it is, what it pays, and one button.
class TaskItem : public Engine::Referable {
 public:
  enum class Button { Claim, Go, Share, NotYet };

  struct Content {
    uint32_t id = 0;  // of the task
    Engine::Sprite icon;
    bool isWholePicture = false;  // else the icon of a piece of furniture
    std::string name, process;
    float processValue = 0;
    int32_t reward = 0;
    uint32_t currency = 0;  // item id
    Button button = Button::NotYet;
    std::string firstNeeds;  // what is missing before it can be begun, in place of "Go"
  };

  // `onTap` comes once for each state of the button: who taps twice doesn't tap on what comes next.
  void Init(std::function<void()> onTap);
  void Show(const Content& content);
  void ShowAllDone();
  // The card that shows gets its stamp and leaves. What it shows from now on comes in after it.
  void Stamp();
  static constexpr float stamping = 0.35f;  // seconds until it leaves, and its reward stays behind
  // Where its reward lies on the screen.
  Engine::Vector2 RewardPixel() const;

  Engine::Ref<Engine::Object> root;

  static Engine::NodeList<TaskItem> Nodes() {
    return {{"", &TaskItem::root},
            {"main", &TaskItem::paper},
            {"main/info/Tile/icon", &TaskItem::img_kind},
            {"main/info/tx_desc", &TaskItem::tx_desc},
            {"main/info/reward/rewardGroup/img_reward", &TaskItem::img_reward},
            {"main/info/reward/rewardGroup/tx_reward", &TaskItem::tx_reward},
            {"main/info/sld_main", &TaskItem::sld_main},
            {"main/info/sld_main/tx_task", &TaskItem::tx_task},
            {"main/btn_reward", &TaskItem::btn_reward},
            {"main/btn_reward", &TaskItem::face},
            {"main/btn_reward/tx_btn", &TaskItem::tx_btn},
            {"main/btn_reward/tx_share", &TaskItem::tx_share},
            {"main/btn_reward/icon_share", &TaskItem::icon_share},
            {"main/go_allDone", &TaskItem::go_allDone}};
  }

 private:
  void ShowButton(Button button, const std::string& firstNeeds = {});
  void LetNextIn();

  Engine::Ref<Engine::Image> paper, img_kind, img_reward, face;
  Engine::Ref<Engine::Label> tx_desc, tx_reward, tx_task, tx_btn, tx_share;
  Engine::Ref<Engine::Slider> sld_main;
  Engine::Ref<FirmWare::EventAdaptor> btn_reward;
  Engine::Ref<Engine::Object> icon_share, go_allDone;

  Engine::Ref<Engine::Object> leaving;  // a copy of the last card, with its stamp
  uint32_t shownId = 0;
  Button shownButton = Button::NotYet;
  std::string shownNeeds;
  double changedAt = 0;  // run time
  MomentSounds sounds;
};

}  // namespace Nuvor::Game
