#pragma once

#include "engine/text/Label.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/ScrollRectEx.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// Somebody in the ranking.
struct RankRow {
  Engine::Ref<Engine::Image> highlight, head;
  Engine::Ref<Engine::Label> name, wealth, rank;

  static Engine::NodeList<RankRow> Nodes() {
    return {{"bg", &RankRow::highlight},
            {"bg/head", &RankRow::head},
            {"bg/name", &RankRow::name},
            {"bg/wealth", &RankRow::wealth},
            {"bg/rank", &RankRow::rank}};
  }
};

// The bank: the account and its limit, the rich of the town, and what the player is worth.
class UIBankView final : public Framework::View {
 public:
  template <class T>
  using Ref = Engine::Ref<T>;
  using Label = Engine::Label;
  using Image = Engine::Image;
  using Button = FirmWare::EventAdaptor;

  // Pages, in the order of their tabs.
  enum Page { Cash, Rank, Mine };
  struct Tab {
    Ref<Button> button;
    Ref<Engine::Group> fade;
    static Engine::NodeList<Tab> Nodes() { return {{"", &Tab::button}, {"Face", &Tab::fade}}; }
  };
  Tab tabCash, tabRank, tabMine;
  Ref<Engine::Object> cashPage, rankPage, minePage;
  Ref<Label> title, bankTime;
  Ref<Button> btnBankQuit;
  Ref<Engine::Object> applyRedPoint, mineRp, rankTipsPage;

  // The account
  Ref<Engine::Object> bankLvlUp, bottomMsg, lvlMaxGO;
  Ref<Label> nameCash, cashNum, cashLimit, cashNextLvl, starNeed;
  Ref<Image> iconCash, cashCurrent;
  Ref<Button> btnApply;

  // The ranking
  Ref<Label> rankLbl, bossName, bossNetWorth;
  Ref<Image> bossIcon;
  Ref<Framework::ScrollRectEx> rankScroll;
  Ref<Button> rankTipsBtn;

  // What the player is worth
  Ref<Label> mineName, mineNetWorth, mineRank, mineHouse, mineCar, mineMall, npcLog, rewardNum, rankTips;
  Ref<Image> mineIcon, npcIcon;
  Ref<Button> rewardBtn;
  Ref<Engine::Object> bottomPanel;

  static Engine::NodeList<UIBankView> Nodes();
  std::vector<std::string> AtlasNames() const override { return {"Phone"}; }
};

}  // namespace Nuvor::Game
