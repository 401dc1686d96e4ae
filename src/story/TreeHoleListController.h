#pragma once

#include <vector>

#include "foundation/systems/Controller.h"
#include "presentation/ui/RowList.h"
#include "presentation/ui/Screen.h"
#include "story/UITreeHoleListView.h"

namespace Nuvor::Game {

namespace Tables {
struct tTreeholeEnding;
}

// How the employees' stories went on. Each ending thanks the boss with a reward, after a while. Opened with a
// tTreeholeEnding id, it shows this one at once.
class TreeHoleListController final : public Controller {
 public:
  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t endingId) override;
  void OnExited() override;

 private:
  using Ending = Tables::tTreeholeEnding;

  void Init(UITreeHoleListView& view);
  void CheckTimes();
  void ShowList();
  void ShowRow(int32_t index, EndingRow& row);
  void OpenEndingPanel(const Ending& ending);
  void GetReward();

  std::vector<const Ending*> endings;  // as they are shown
  const Ending* opened = nullptr;
  Framework::RowList<EndingReward> rewards;
  Framework::Screen<UITreeHoleListView> screen{eVIEW_ID::TREEHOLELIST_VIEW, SystemEntry::TreeHoleList,
                                               [this](UITreeHoleListView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
