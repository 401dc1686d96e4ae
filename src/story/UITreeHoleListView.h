/*
 * Ties the nodes of the list of endings, of its rows and of the reward cells to typed members. The
 * window has two layers: the list under RootPanel, and under EndingBg the panel for one opened
 * story. Rows and cells are repeated parts, each with its own list of nodes.
 * TreeHoleListController fills them all and switches the layers.
 */
#pragma once

#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/ScrollRectEx.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// How a story went on.
struct EndingRow {
  Engine::Ref<FirmWare::EventAdaptor> button;
  Engine::Ref<Engine::Image> head, line, icon;  // the line takes the colour of the state
  Engine::Ref<Engine::Label> name, state, time;
  Engine::Ref<Engine::Object> timer;

  // The time lies beneath the timer, so the controller hides both by switching off the timer.
  static Engine::NodeList<EndingRow> Nodes() {
    return {{"bg", &EndingRow::button},    {"bg/head", &EndingRow::head},   {"bg/line", &EndingRow::line},
            {"bg/name", &EndingRow::name}, {"icon", &EndingRow::icon},      {"icon/name", &EndingRow::state},
            {"timer", &EndingRow::timer},  {"timer/time", &EndingRow::time}};
  }
};

// One cell of the panel's rewards. The controller makes as many as the drop group has items, after
// the pattern of the view's reward node.
struct EndingReward {
  Engine::Ref<Engine::Image> icon;
  Engine::Ref<Engine::Label> num;
  Engine::Ref<Engine::Object> taken;
  static Engine::NodeList<EndingReward> Nodes() {
    return {{"icon", &EndingReward::icon}, {"num", &EndingReward::num}, {"Taken", &EndingReward::taken}};
  }
};

// All stories that have an ending.
class UITreeHoleListView final : public Framework::View {
 public:
  Engine::Ref<Framework::ScrollRectEx> list;
  Engine::Ref<FirmWare::EventAdaptor> btn_quit, getBtn, exit;
  // EndingBg holds the whole panel of an opened story, so switching it off brings back the bare
  // list; reward is the pattern for the cells.
  Engine::Ref<Engine::Object> EndingBg, reward;
  Engine::Ref<Engine::Label> title, desc, reply, tree;
  Engine::Ref<Engine::Image> icon;

  // btn_quit belongs to the list and exit to the panel, which is why they lie under different
  // roots.
  static Engine::NodeList<UITreeHoleListView> Nodes() {
    return {{"RootPanel/scrollect_treehole", &UITreeHoleListView::list},
            {"RootPanel/tree", &UITreeHoleListView::tree},
            {"RootPanel/btn_quit", &UITreeHoleListView::btn_quit},
            {"EndingBg", &UITreeHoleListView::EndingBg},
            {"EndingBg/EndingPanel/title", &UITreeHoleListView::title},
            {"EndingBg/EndingPanel/chat/desc", &UITreeHoleListView::desc},
            {"EndingBg/EndingPanel/bg_green/reply", &UITreeHoleListView::reply},
            {"EndingBg/EndingPanel/getBtn", &UITreeHoleListView::getBtn},
            {"EndingBg/EndingPanel/exit", &UITreeHoleListView::exit},
            {"EndingBg/EndingPanel/icon", &UITreeHoleListView::icon},
            {"EndingBg/EndingPanel/rewardList/reward", &UITreeHoleListView::reward}};
  }
  std::vector<std::string> AtlasNames() const override { return {"RoomInfo", "TreeIconHead"}; }
};

}  // namespace Nuvor::Game
