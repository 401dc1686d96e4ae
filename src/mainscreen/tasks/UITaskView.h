/*
 * Maps a panel with one main, two side and one daily task card to members, and can stretch its
 * window by the height of a card. The resting height is read once the view is ready, and later
 * changes start from it.
 */
#pragma once

#include <array>

#include "mainscreen/tasks/TaskItem.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// Miss Tang's list: the next task of each chain, and where the game can be shared, one for that.
class UITaskView final : public Framework::View {
 public:
  Engine::Ref<Engine::Label> tx_title, words;
  Engine::Ref<FirmWare::EventAdaptor> btn_quit;
  TaskItem mainItem, DailyItem;
  std::array<TaskItem, 2> sideItems;

  // Chain 0 is the main card, 1 and 2 are sideItems[0] and sideItems[1]. A chain above 2 would
  // reach past the array, and DailyItem isn't reached this way.
  TaskItem& Item(size_t chain) { return chain == 0 ? mainItem : sideItems[chain - 1]; }

  // For the fourth card.
  void MakeRoom(bool isForFour) {
    // Starts from the stored height and not from the present one, so repeated calls don't add up.
    constexpr float card = 184;
    window->GetBox()->SetHeight(height + (isForFour ? card : 0));
  }
  // Must run before MakeRoom, which would otherwise build on a height of 0.
  void OnInited() override { height = window->GetBox()->Size().y; }

  static Engine::NodeList<UITaskView> Nodes() {
    return {{"RootPanel", &UITaskView::window},
            {"RootPanel/TitlePanel/title/tx_title", &UITaskView::tx_title},
            {"RootPanel/Desk/Words/Text", &UITaskView::words},
            {"RootPanel/btn_quit", &UITaskView::btn_quit},
            {"RootPanel/taskView/Panel", &UITaskView::mainItem},
            {"RootPanel/taskView/{i}Panel", &UITaskView::sideItems, 2},
            {"RootPanel/taskView/DailyPanel", &UITaskView::DailyItem}};
  }
  std::vector<std::string> AtlasNames() const override { return {"RoomInfo", "Tasks"}; }
  bool HasBanner() const override { return true; }

 private:
  Engine::Ref<Engine::Object> window;
  float height = 0;
};

}  // namespace Nuvor::Game
