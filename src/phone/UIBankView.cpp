/*
 * Ties the nodes of the bank window to members of UIBankView by one flat table of paths. The table
 * covers the tabs, the bottom bar and the three pages under bg2/panel, one page after another. It
 * only pairs places with members; it sets no text and handles no tap.
 */
#include "phone/UIBankView.h"

namespace Nuvor::Game {

// Every path is written out in full from bg2, because short names come back in several places:
// there is a bottom in the window, in panel_cash and in panel_mine, and a name in all three pages.
// A node that is renamed or moved in the layout has to be changed here too, together with every
// path that runs through it.
Engine::NodeList<UIBankView> UIBankView::Nodes() {
  // Some entries lie inside others. In panel_cash, bottom/msg holds num2, star/lvl and btn, while
  // bottom/max stands beside it; in panel_mine, rewardBtn holds its own num. HelpInfo_netWorth
  // hangs directly under bg2, outside panel_rank, though tipsBtn is inside that page.
  return {{"bg2/head/tab_cash", &UIBankView::tabCash},
          {"bg2/head/tab_rank", &UIBankView::tabRank},
          {"bg2/head/tab_mine", &UIBankView::tabMine},
          {"bg2/head/tab_cash/notify", &UIBankView::applyRedPoint},
          {"bg2/head/tab_mine/notify", &UIBankView::mineRp},
          {"bg2/bottom/title", &UIBankView::title},
          {"bg2/bottom/tx_time", &UIBankView::bankTime},
          {"bg2/bottom/quitBtn", &UIBankView::btnBankQuit},
          {"bg2/HelpInfo_netWorth", &UIBankView::rankTipsPage},

          {"bg2/panel/panel_cash", &UIBankView::cashPage},
          {"bg2/panel/panel_cash/top/lvlup", &UIBankView::bankLvlUp},
          {"bg2/panel/panel_cash/top/name", &UIBankView::nameCash},
          {"bg2/panel/panel_cash/top/head", &UIBankView::iconCash},
          {"bg2/panel/panel_cash/mid/cash_current", &UIBankView::cashCurrent},
          {"bg2/panel/panel_cash/mid/num", &UIBankView::cashNum},
          {"bg2/panel/panel_cash/bottom/num1", &UIBankView::cashLimit},
          {"bg2/panel/panel_cash/bottom/msg", &UIBankView::bottomMsg},
          {"bg2/panel/panel_cash/bottom/msg/num2", &UIBankView::cashNextLvl},
          {"bg2/panel/panel_cash/bottom/msg/star/lvl", &UIBankView::starNeed},
          {"bg2/panel/panel_cash/bottom/msg/btn", &UIBankView::btnApply},
          {"bg2/panel/panel_cash/bottom/max", &UIBankView::lvlMaxGO},

          {"bg2/panel/panel_rank", &UIBankView::rankPage},
          {"bg2/panel/panel_rank/info_player/rank/other", &UIBankView::rankLbl},
          {"bg2/panel/panel_rank/info_player/head", &UIBankView::bossIcon},
          {"bg2/panel/panel_rank/info_player/name", &UIBankView::bossName},
          {"bg2/panel/panel_rank/info_player/wealth", &UIBankView::bossNetWorth},
          {"bg2/panel/panel_rank/RankList", &UIBankView::rankScroll},
          {"bg2/panel/panel_rank/title/index/tipsBtn", &UIBankView::rankTipsBtn},

          {"bg2/panel/panel_mine", &UIBankView::minePage},
          {"bg2/panel/panel_mine/info_player/head", &UIBankView::mineIcon},
          {"bg2/panel/panel_mine/info_player/name", &UIBankView::mineName},
          {"bg2/panel/panel_mine/info_player/wealth", &UIBankView::mineNetWorth},
          {"bg2/panel/panel_mine/info_player/rank", &UIBankView::mineRank},
          {"bg2/panel/panel_mine/mid/houseNetWorth", &UIBankView::mineHouse},
          {"bg2/panel/panel_mine/mid/carNetWorth", &UIBankView::mineCar},
          {"bg2/panel/panel_mine/mid/mallNetWorth", &UIBankView::mineMall},
          {"bg2/panel/panel_mine/bottom", &UIBankView::bottomPanel},
          {"bg2/panel/panel_mine/bottom/head", &UIBankView::npcIcon},
          {"bg2/panel/panel_mine/bottom/log/logTxt", &UIBankView::npcLog},
          {"bg2/panel/panel_mine/bottom/rankTips", &UIBankView::rankTips},
          {"bg2/panel/panel_mine/bottom/rewardBtn", &UIBankView::rewardBtn},
          {"bg2/panel/panel_mine/bottom/rewardBtn/num", &UIBankView::rewardNum}};
}

}  // namespace Nuvor::Game
