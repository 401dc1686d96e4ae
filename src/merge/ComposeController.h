/*
 * Holds the parts of the merge board as members and passes input, timers and events between them.
 * A gesture comes back from the hand as a BoardHand::Result, which the follow-up methods read by
 * const reference. The parts are stored by value, so they live exactly as long as the controller.
 */
#pragma once

#include <vector>

#include "core/events/MergeEvents.h"
#include "core/events/WalletEvents.h"
#include "foundation/systems/Controller.h"
#include "merge/BoardDetails.h"
#include "merge/BoardHand.h"
#include "merge/BoardHint.h"
#include "merge/BoardLocks.h"
#include "merge/BoardPurse.h"
#include "merge/BoardTiles.h"
#include "merge/FinishedGoods.h"
#include "merge/Suppliers.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

// The merge board.
class ComposeController final : public Controller {
 public:
  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

 private:
  void Init(UIComposeView& view);
  void ShowView(UIComposeView& view);
  void ShowArrived();
  void ShowCounts();

  void Step();
  void Follow(const BoardHand::Result& result);
  void ShowDeed(const BoardHand::Result& result);
  void ShowMerge(const BoardHand::Result& result);
  void ShowSelection();
  void Supply(uint32_t pointId);
  void PlaceChest();
  static void ReportEmpty(uint32_t pointId);

  void OnFinished(ComposeFinishEvent& event);
  void OnChanged(Dev2ComposeEvent&);
  void OnItems(BagItemNumChangeEvent& event);

  // The callback captures this, so it may run only while the controller lives at the same address.
  Framework::Screen<UIComposeView> screen{eVIEW_ID::COMPOSE_VIEW, SystemEntry::ComposeController,
                                          [this](UIComposeView& view) { Init(view); }};
  BoardPurse purse;
  BoardDetails details;
  BoardTiles tiles;
  BoardLocks locks;
  Suppliers suppliers;
  FinishedGoods goods;
  std::vector<ComposeFinishEvent> arrived;  // ingredients, while the board was closed
  // Built from tiles, which must stay declared above it: members are constructed in order of
  // declaration.
  BoardHint hint{tiles};
  BoardHand hand;
};

}  // namespace Nuvor::Game
