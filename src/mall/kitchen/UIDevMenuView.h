/*
 * Ties the nodes of the dish-inventing page to typed members, for the choice of ingredients, the
 * pan and the result. Nodes binds single widgets as well as a whole Slot and a GainBoard, each
 * under a path of its own. The two row lists aren't bound by path; OnInited gives them their
 * patterns once the nodes are there.
 */
#pragma once

#include "engine/motion/ClipPlayer.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "mall/GainBoard.h"
#include "presentation/ui/RowList.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// The kitchen in which dishes are invented.
class UIDevMenuView final : public Framework::View {
 public:
  template <class T>
  using Ref = Engine::Ref<T>;
  using Button = Ref<FirmWare::EventAdaptor>;

  // One ingredient field, used for the rows of both lists and for the chosen special. Its paths
  // are relative, so the same Nodes serves wherever the slot is placed.
  struct Slot {
    Button button;
    Ref<Engine::Image> ground, icon;
    Ref<Engine::Label> num;
    Ref<Engine::Object> lock;
    static Engine::NodeList<Slot> Nodes() {
      // The empty path is the slot's own node. It is bound twice, once for its clicks and once for
      // its picture.
      return {{"", &Slot::button},
              {"", &Slot::ground},
              {"icon", &Slot::icon},
              {"num", &Slot::num},
              {"lock", &Slot::lock}};
    }
  };

  // getBtn, reDevBtn and shareBtn lie under DevSuccessRoot and belong to the result; the others
  // are outside it.
  Button closeBtn, devShopBtn, devTipsBtn, switchBtn, devBtn, getBtn, reDevBtn, shareBtn;
  Ref<Engine::Image> RedPoint, developGround, icon, infoIcon, rarity, rewardIcon, light, reDevGround;
  // slotPattern and specialPattern are the nodes from which the two row lists are made, not fields
  // to be filled themselves.
  Ref<Engine::Object> tipsRoot, SelectBar, switchIcon, pan, infoRoot, DevSuccessRoot, repeat, chest,
      slotPattern, specialPattern, rays, readyLight, allKnown, nothingLeft;
  Ref<Engine::ClipPlayer> motion;
  // Similar names sit in different places: times is on the button for drawing again, repeatNum
  // belongs to the repeat node, and time is one of the three buff texts beside price and mood.
  Ref<Engine::Label> allKnownText, chance, itemName, storeName, infoName, infoDesc, rewardName, rewardDesc,
      time, price, mood, times, repeatNum;
  // A single slot outside the lists, bound as a whole at SelectBar/Chosen.
  Slot chosen;
  GainBoard gains;
  Framework::RowList<Slot> DevBar, specials;

  static Engine::NodeList<UIDevMenuView> Nodes() {
    // A node may appear twice when it is needed as two types: devBtn is also developGround, and
    // reDevBtn is also reDevGround. The empty path binds motion to the view's own root.
    return {{"closeBtn", &UIDevMenuView::closeBtn},
            {"devShopBtn", &UIDevMenuView::devShopBtn},
            {"devShopBtn/RedPoint", &UIDevMenuView::RedPoint},
            {"devTipsBtn", &UIDevMenuView::devTipsBtn},
            {"tipsRoot", &UIDevMenuView::tipsRoot},
            {"devBtn", &UIDevMenuView::devBtn},
            {"devBtn", &UIDevMenuView::developGround},
            {"devBtn/Gachaclick", &UIDevMenuView::readyLight},
            {"Formula/AllKnown", &UIDevMenuView::allKnown},
            {"Formula/AllKnown/Text", &UIDevMenuView::allKnownText},
            {"", &UIDevMenuView::motion},
            {"DevBar/PrefabDev", &UIDevMenuView::slotPattern},
            {"SelectBar", &UIDevMenuView::SelectBar},
            {"SelectBar/List/PrefabDev", &UIDevMenuView::specialPattern},
            {"SelectBar/switchBtn", &UIDevMenuView::switchBtn},
            {"SelectBar/switchBtn/Icon", &UIDevMenuView::switchIcon},
            {"SelectBar/Chosen", &UIDevMenuView::chosen},
            {"Kitchen/Pan", &UIDevMenuView::pan},
            {"icon", &UIDevMenuView::icon},
            {"chance", &UIDevMenuView::chance},
            {"itemName", &UIDevMenuView::itemName},
            {"storeName", &UIDevMenuView::storeName},
            {"infoRoot", &UIDevMenuView::infoRoot},
            {"infoRoot/infoName", &UIDevMenuView::infoName},
            {"infoRoot/infoIcon", &UIDevMenuView::infoIcon},
            {"infoRoot/infoDesc", &UIDevMenuView::infoDesc},
            {"Gains", &UIDevMenuView::gains},
            {"DevSuccessRoot", &UIDevMenuView::DevSuccessRoot},
            {"DevSuccessRoot/Rays", &UIDevMenuView::rays},
            {"DevSuccessRoot/rarity", &UIDevMenuView::rarity},
            {"DevSuccessRoot/rewardIcon", &UIDevMenuView::rewardIcon},
            {"DevSuccessRoot/light", &UIDevMenuView::light},
            {"DevSuccessRoot/rewardName", &UIDevMenuView::rewardName},
            {"DevSuccessRoot/rewardDesc", &UIDevMenuView::rewardDesc},
            {"DevSuccessRoot/buff/time/txt", &UIDevMenuView::time},
            {"DevSuccessRoot/buff/price/txt", &UIDevMenuView::price},
            {"DevSuccessRoot/buff/mood/txt", &UIDevMenuView::mood},
            {"DevSuccessRoot/Answers/getBtn", &UIDevMenuView::getBtn},
            {"DevSuccessRoot/Answers/reDevBtn", &UIDevMenuView::reDevBtn},
            {"DevSuccessRoot/Answers/reDevBtn", &UIDevMenuView::reDevGround},
            {"DevSuccessRoot/Answers/reDevBtn/times", &UIDevMenuView::times},
            {"DevSuccessRoot/Answers/NothingLeft", &UIDevMenuView::nothingLeft},
            {"DevSuccessRoot/Answers/shareBtn", &UIDevMenuView::shareBtn},
            {"DevSuccessRoot/repeat", &UIDevMenuView::repeat},
            {"DevSuccessRoot/repeat/time", &UIDevMenuView::repeatNum},
            {"DevSuccessRoot/chest", &UIDevMenuView::chest}};
  }
  std::vector<std::string> AtlasNames() const override { return {"Compose", "Kitchen"}; }
  void OnInited() override {
    // The patterns are themselves filled from Nodes, so this can't be done before the nodes are
    // bound, for example in a constructor.
    DevBar.SetPattern(slotPattern);
    specials.SetPattern(specialPattern);
  }
};

}  // namespace Nuvor::Game
