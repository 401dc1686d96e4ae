/*
 * Describes the bank window as a tree of parts: three tabs, three pages and what surrounds them.
 * Every struct lists its own nodes by paths that start at itself, and UIBankView::Nodes says where
 * the tabs and pages hang, so a full path is the outer one followed by the inner one. The type of
 * a field tells whether the object at that place is meant or a component on it. No state of the
 * game is kept here, only references into the layout.
 */
#pragma once

#include "engine/text/Label.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/ScrollRectEx.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// What the player has, and how much more fits in at the next level.
struct AccountPage {
  // The label nextLimit, the label stars and the button apply are below next in the layout, so
  // they come and go with it. The field isLargest is a node of its own beside next.
  Engine::Ref<Engine::Object> root, levelUp, next, isLargest;
  Engine::Ref<Engine::Label> name, cash, limit, nextLimit, stars;
  Engine::Ref<Engine::Image> face, filled;
  Engine::Ref<FirmWare::EventAdaptor> apply;

  static Engine::NodeList<AccountPage> Nodes() {
    // The empty path is the page's own node. UIBankView hangs the page at bg2/panel/panel_cash, so
    // top/name is found at bg2/panel/panel_cash/top/name.
    return {{"", &AccountPage::root},
            {"top/lvlup", &AccountPage::levelUp},
            {"top/name", &AccountPage::name},
            {"top/head", &AccountPage::face},
            {"mid/cash_current", &AccountPage::filled},
            {"mid/num", &AccountPage::cash},
            {"bottom/num1", &AccountPage::limit},
            {"bottom/msg", &AccountPage::next},
            {"bottom/msg/num2", &AccountPage::nextLimit},
            {"bottom/msg/star/lvl", &AccountPage::stars},
            {"bottom/msg/btn", &AccountPage::apply},
            {"bottom/max", &AccountPage::isLargest}};
  }
};

// Somebody in the ranking.
struct RankRow {
  Engine::Ref<Engine::Image> highlight, head;
  Engine::Ref<Engine::Label> name, wealth, rank;

  // These paths start at a single row, not at the window or the page. All of them go through bg,
  // so renaming that node touches every entry.
  static Engine::NodeList<RankRow> Nodes() {
    return {{"bg", &RankRow::highlight},
            {"bg/head", &RankRow::head},
            {"bg/name", &RankRow::name},
            {"bg/wealth", &RankRow::wealth},
            {"bg/rank", &RankRow::rank}};
  }
};

// The rich of the town.
struct RankingPage {
  Engine::Ref<Engine::Object> root;
  // These labels belong to info_player, above the list and apart from it; the people in the list
  // have labels of their own in RankRow.
  Engine::Ref<Engine::Label> rank, name, wealth;
  Engine::Ref<Engine::Image> face;
  Engine::Ref<Framework::ScrollRectEx> list;
  Engine::Ref<FirmWare::EventAdaptor> help;

  static Engine::NodeList<RankingPage> Nodes() {
    return {{"", &RankingPage::root},
            {"info_player/rank/other", &RankingPage::rank},
            {"info_player/head", &RankingPage::face},
            {"info_player/name", &RankingPage::name},
            {"info_player/wealth", &RankingPage::wealth},
            {"RankList", &RankingPage::list},
            {"title/index/tipsBtn", &RankingPage::help}};
  }
};

// What would add to the player's worth.
struct MoreWorth {
  Engine::Ref<Engine::Object> root;
  Engine::Ref<Engine::Label> text;
  // Small enough to be used twice by WorthPage, for houses and for cars. Both nodes therefore need
  // a child called Text.
  static Engine::NodeList<MoreWorth> Nodes() { return {{"", &MoreWorth::root}, {"Text", &MoreWorth::text}}; }
};

// What the player is worth, and somebody whom he has overtaken or will overtake next.
struct WorthPage {
  Engine::Ref<Engine::Object> root;
  // The labels name, worth and rank are in info_player, houses, cars and mall in the middle, and
  // distance, words and stars at the bottom, where the rival is. The label stars is a child of the
  // button claim.
  Engine::Ref<Engine::Label> name, worth, rank, houses, cars, mall, distance, words, stars;
  Engine::Ref<Engine::Image> face, rivalFace;
  // The buttons toHouse and toCar are mid/Houses and mid/Cars; the labels houses and cars are
  // other nodes, mid/houseNetWorth and mid/carNetWorth.
  Engine::Ref<FirmWare::EventAdaptor> claim, toHouse, toCar;
  Engine::Ref<Engine::Image> housePicture, carPicture;  // of what would add to it
  Engine::Ref<Engine::Object> car;                      // on its way to the next one
  MoreWorth nextHouse, nextCar;

  static Engine::NodeList<WorthPage> Nodes() {
    // The entries for houseMore and carMore lead to a struct, not to a component, so the paths of
    // MoreWorth go on from there: the text for a house is at mid/houseMore/Text within this page.
    return {{"", &WorthPage::root},
            {"info_player/head", &WorthPage::face},
            {"info_player/name", &WorthPage::name},
            {"info_player/wealth", &WorthPage::worth},
            {"info_player/rank", &WorthPage::rank},
            {"mid/houseNetWorth", &WorthPage::houses},
            {"mid/carNetWorth", &WorthPage::cars},
            {"mid/mallNetWorth", &WorthPage::mall},
            {"mid/Houses", &WorthPage::toHouse},
            {"mid/Cars", &WorthPage::toCar},
            {"mid/Houses/Icon", &WorthPage::housePicture},
            {"mid/Cars/Icon", &WorthPage::carPicture},
            {"mid/houseMore", &WorthPage::nextHouse},
            {"mid/carMore", &WorthPage::nextCar},
            {"bottom/Car", &WorthPage::car},
            {"bottom/head", &WorthPage::rivalFace},
            {"bottom/log/logTxt", &WorthPage::words},
            {"bottom/rankTips", &WorthPage::distance},
            {"bottom/rewardBtn", &WorthPage::claim},
            {"bottom/rewardBtn/num", &WorthPage::stars}};
  }
};

// The bank on the phone.
class UIBankView final : public Framework::View {
 public:
  // The button is the tab's own node and the group is on its child Face. A badge is not part of
  // this struct, since only two of the three tabs have a notify node and an entry here would apply
  // to all of them.
  struct Tab {
    Engine::Ref<FirmWare::EventAdaptor> button;
    Engine::Ref<Engine::Group> fade;
    static Engine::NodeList<Tab> Nodes() { return {{"", &Tab::button}, {"Face", &Tab::fade}}; }
  };
  Tab tabCash, tabRank, tabMine;
  AccountPage account;
  RankingPage ranking;
  WorthPage worth;
  Engine::Ref<Engine::Label> title, time;
  Engine::Ref<FirmWare::EventAdaptor> quit;
  // The badges are children of their tabs, beside Face. The node of rankingHelp is directly under
  // bg2, not in the ranking page, so hiding that page does not hide it.
  Engine::Ref<Engine::Object> accountBadge, worthBadge, rankingHelp;

  static Engine::NodeList<UIBankView> Nodes() {
    // Moving a whole page in the layout changes one line here; the paths inside the page stay as
    // they are.
    return {{"bg2/head/tab_cash", &UIBankView::tabCash},
            {"bg2/head/tab_rank", &UIBankView::tabRank},
            {"bg2/head/tab_mine", &UIBankView::tabMine},
            {"bg2/head/tab_cash/notify", &UIBankView::accountBadge},
            {"bg2/head/tab_mine/notify", &UIBankView::worthBadge},
            {"bg2/panel/panel_cash", &UIBankView::account},
            {"bg2/panel/panel_rank", &UIBankView::ranking},
            {"bg2/panel/panel_mine", &UIBankView::worth},
            {"bg2/bottom/title", &UIBankView::title},
            {"bg2/bottom/tx_time", &UIBankView::time},
            {"bg2/bottom/quitBtn", &UIBankView::quit},
            {"bg2/HelpInfo_netWorth", &UIBankView::rankingHelp}};
  }
  std::vector<std::string> AtlasNames() const override { return {"Phone"}; }
};

}  // namespace Nuvor::Game
