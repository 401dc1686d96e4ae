/*
 * Binds the nodes of the merge screen to typed members and holds no rules of the game. Nodes pairs
 * each path with a member, so a path must change together with the node it names. Rows that repeat
 * have a struct of their own, with paths counted from the row's root. OnInited gives each list its
 * pattern, and only then can presenters such as Suppliers and FinishedGoods resize the lists and
 * fill the rows.
 */
#pragma once

#include <array>

#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "engine/ui/RawImage.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/RowList.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

class UIComposeView final : public Framework::View {
 public:
  // Shortens the many declarations below; Button is a reference to the adaptor that receives taps,
  // not to an image.
  template <class T>
  using Ref = Engine::Ref<T>;
  using Button = Ref<FirmWare::EventAdaptor>;

  struct Tile {
    Ref<Engine::Image> icon;
    static Engine::NodeList<Tile> Nodes() { return {{"icon", &Tile::icon}}; }
  };
  // The price icon and number lie below priceTag, so switching the tag off hides both while the
  // lock's own icon stays.
  struct Lock {
    Button button;
    Ref<Engine::Image> icon, priceIcon;
    Ref<Engine::Object> priceTag;
    Ref<Engine::Label> price;
    static Engine::NodeList<Lock> Nodes() {
      // An empty path means the root of the row itself.
      return {{"", &Lock::button},
              {"icon", &Lock::icon},
              {"price", &Lock::priceTag},
              {"price/Icon", &Lock::priceIcon},
              {"price/num", &Lock::price}};
    }
  };
  // backTime lies below timeRoot and uses below chest. Suppliers therefore switches only the two
  // parents, one for a resting generator and one for a ready one.
  struct Generator {
    Button button;
    Ref<Engine::Image> ground, icon;
    Ref<Engine::Label> name, backTime, uses;
    Ref<Engine::Object> timeRoot, chest;
    static Engine::NodeList<Generator> Nodes() {
      // Button and ground sit on the same node, as two different components of it.
      return {{"", &Generator::button},           {"", &Generator::ground},
              {"icon", &Generator::icon},         {"name/txt", &Generator::name},
              {"timeRoot", &Generator::timeRoot}, {"timeRoot/backTime", &Generator::backTime},
              {"chest", &Generator::chest},       {"chest/txt", &Generator::uses}};
    }
  };
  // How many of a finished ingredient the player has.
  struct Counter {
    Button button;
    Ref<Engine::Image> ground, icon;
    Ref<Engine::Label> num;
    // Siblings, so that the lock can show while goods, with the icon and number below it, is
    // hidden.
    Ref<Engine::Object> goods, lock;
    static Engine::NodeList<Counter> Nodes() {
      return {{"", &Counter::button},         {"", &Counter::ground},       {"Goods", &Counter::goods},
              {"Goods/Icon", &Counter::icon}, {"Goods/num", &Counter::num}, {"lock", &Counter::lock}};
    }
  };

  Ref<Engine::Label> DiamondNum, CashNum, CashInCome, VitNum, VitInCome;
  Ref<Engine::Object> CashMax, cashIcon, diamondIcon, Vit;
  Button DiamondBtn, VitBtn, CloseBtn, ToDevBtn;
  // Lies below ToDevBtn and so disappears together with it.
  Ref<Engine::Object> canCook;

  Ref<Engine::Image> MatIcon;
  Ref<Engine::Label> MatLv, MatMsg, grade, MatCDText, MatCDPriceText;
  Ref<Engine::Image> MatCDIcon;
  // MatCDRoot is the parent of the countdown's text, button, price and icon, so one switch hides
  // them all.
  Ref<Engine::Object> MatCDRoot, MatBg, cdTxt;
  Button MatTipsBtn, MatCDBtn;

  // SelectRect, effects and lineHand are inside ItemContainer and move with it. ItemHand is
  // outside, so a place on the board must be converted before it is used there. FinishedGoods does
  // the same for its flying icon, through ItemContainer.
  Ref<Engine::Object> ItemContainer, SelectRect, ItemHand, effects, lineHand;
  Ref<Engine::RawImage> MatLine;
  // Parent of unlockIcon and unlockNum, and a sibling of the lock pattern, so it isn't part of any
  // row.
  Button UnlockRoot;
  Ref<Engine::Image> unlockIcon;
  Ref<Engine::Label> unlockNum;

  Button ChestBtn, boxTipsRoot, TipsRoot;
  Ref<Engine::Label> ChestNumText, advice;
  // Two separate nodes of the chest button, so that either can be shown without the other.
  Ref<Engine::Object> chestAtRest, chestRocking;
  std::array<Ref<Engine::Image>, 5> RouteRoot;
  // The pattern of the flying icon. FinishedGoods copies it and looks for children named Icon and
  // Land, so both names must stay.
  Ref<Engine::Object> animObj;

  // Found by path like the other nodes, but meant only for OnInited, which hands them to the
  // lists.
  Ref<Engine::Object> tilePattern, lockPattern, generatorPattern, normalPattern, specialPattern;
  Framework::RowList<Tile> tiles;
  Framework::RowList<Lock> locks;
  Framework::RowList<Generator> generators;
  // Both use the same Counter struct, though each has a pattern of its own; FinishedGoods fills
  // them from two different settings.
  Framework::RowList<Counter> NormalIngRoot, SpIngRoot;

  static Engine::NodeList<UIComposeView> Nodes() {
    return {{"Anchor/res/DiamondBg/Diamond/LblDiamond", &UIComposeView::DiamondNum},
            {"Anchor/res/DiamondBg/BtnDiamond", &UIComposeView::DiamondBtn},
            {"Anchor/res/CashBg/Cash/LblCash", &UIComposeView::CashNum},
            {"Anchor/res/CashBg/Cash/LblIncome", &UIComposeView::CashInCome},
            {"Anchor/res/CashBg/Cash/Max", &UIComposeView::CashMax},
            {"Anchor/res/CashBg/Icon", &UIComposeView::cashIcon},
            {"Anchor/res/DiamondBg/Icon", &UIComposeView::diamondIcon},
            {"Anchor/res/VitBg/Vit", &UIComposeView::Vit},
            {"Anchor/res/VitBg/Vit/LblVit", &UIComposeView::VitNum},
            {"Anchor/res/VitBg/Vit/LblTime", &UIComposeView::VitInCome},
            {"Anchor/res/VitBg/Vit/BtnVit", &UIComposeView::VitBtn},
            {"Anchor/closeBtn", &UIComposeView::CloseBtn},
            {"toDevBtn", &UIComposeView::ToDevBtn},
            {"toDevBtn/RedDot", &UIComposeView::canCook},
            {"Anchor/icon", &UIComposeView::MatIcon},
            {"Anchor/level", &UIComposeView::MatLv},
            {"Anchor/level/grade/txt", &UIComposeView::grade},
            {"Anchor/tips", &UIComposeView::MatTipsBtn},
            {"Anchor/msg", &UIComposeView::MatMsg},
            {"Anchor/cd", &UIComposeView::MatCDRoot},
            {"Anchor/cd/cdNum", &UIComposeView::MatCDText},
            {"Anchor/cd/cdBtn", &UIComposeView::MatCDBtn},
            {"Anchor/cd/cdTxt", &UIComposeView::cdTxt},
            {"Anchor/cd/diaNum", &UIComposeView::MatCDPriceText},
            {"Anchor/cd/icon", &UIComposeView::MatCDIcon},
            {"Anchor/dikuang2", &UIComposeView::MatBg},
            {"Anchor/dikuang2", &UIComposeView::advice},
            {"Anchor/container", &UIComposeView::ItemContainer},
            {"Anchor/container/Tiles/ComposeItem", &UIComposeView::tilePattern},
            {"Anchor/container/Locks/Lock", &UIComposeView::lockPattern},
            {"Anchor/container/Locks/Buy", &UIComposeView::UnlockRoot},
            {"Anchor/container/Locks/Buy/Icon", &UIComposeView::unlockIcon},
            {"Anchor/container/Locks/Buy/Num", &UIComposeView::unlockNum},
            {"Anchor/container/select", &UIComposeView::SelectRect},
            {"Anchor/container/line", &UIComposeView::MatLine},
            {"Anchor/container/line/hand", &UIComposeView::lineHand},
            {"Anchor/container/effects", &UIComposeView::effects},
            {"Anchor/Points/NewBtn", &UIComposeView::generatorPattern},
            {"Anchor/hand", &UIComposeView::ItemHand},
            {"Anchor/LeftBar/Normal/Prefab", &UIComposeView::normalPattern},
            {"Anchor/LeftBar/Special/Prefab", &UIComposeView::specialPattern},
            {"Anchor/ChestBtn", &UIComposeView::ChestBtn},
            {"Anchor/ChestBtn/Num", &UIComposeView::ChestNumText},
            {"Anchor/ChestBtn/icon", &UIComposeView::chestAtRest},
            {"Anchor/ChestBtn/Rocking", &UIComposeView::chestRocking},
            {"boxTipsRoot", &UIComposeView::boxTipsRoot},
            {"tipsRoot", &UIComposeView::TipsRoot},
            {"tipsRoot/route/{i}/Icon", &UIComposeView::RouteRoot, 0},
            {"E_Intgredient", &UIComposeView::animObj}};
  }
  // Atlases for the sprites that presenters ask for by name, such as slot and slot-off.
  std::vector<std::string> AtlasNames() const override { return {"Compose", "Shop"}; }
  // Needs the pattern members to be bound already. A new list needs its line here too, or its rows
  // have nothing to be copied from.
  void OnInited() override {
    tiles.SetPattern(tilePattern);
    locks.SetPattern(lockPattern);
    generators.SetPattern(generatorPattern);
    NormalIngRoot.SetPattern(normalPattern);
    SpIngRoot.SetPattern(specialPattern);
  }
};

}  // namespace Nuvor::Game
