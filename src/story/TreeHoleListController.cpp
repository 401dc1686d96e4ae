/*
 * Lists the stories' endings with their state, and opens one of them in a panel where its reward
 * can be taken. The state isn't stored here but derived from TreeHoldData whenever it is needed;
 * changes go through TreeHoldModel. A check every second turns endings whose time has come from
 * Waiting to Ready and rebuilds the list. Taking a reward makes the ending Taken, and the list is
 * shown anew once the reward has been presented.
 */
#include "story/TreeHoleListController.h"

#include <algorithm>
#include <utility>

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/WalletEvents.h"
#include "core/tables/SharedTables.h"
#include "core/tables/StoryTables.h"
#include "core/tables/Table.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/badges/BadgeEvents.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "shop/Business.h"
#include "story/TreeHoldData.h"
#include "story/TreeHoldModel.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;

namespace {

const TextId waitingText{251}, readyText{249}, takenText{250}, nextStoryText{33404}, allToldText{33405};

// In the order of the list.
enum State { Waiting, Ready, Taken };

struct Face {
  const char *icon, *line;
  uint32_t text;
};
// Indexed by State, so the entries must stay in the order of that enum.
const Face faces[] = {{"treehold_box3", "#a5dc7d", waitingText},
                      {"treehold_box1", "#fcce5c", readyText},
                      {"treehold_box2", "#dfdcd4", takenText}};

// A time other than 0 means Waiting, even if it has passed: CheckTimes has to set it to 0 before
// the ending counts as Ready.
State StateOf(const TreeHoleEndInfo& ending) {
  if (ending.awardTime != 0) return Waiting;
  return ending.hasAward ? Taken : Ready;
}
// The id must be in DicEndInfo, for what Find returns is dereferenced at once.
State StateOf(uint32_t id) { return StateOf(*The<TreeHoldData>().DicEndInfo.Find(id)); }

constexpr RewardPolicy thanks{.way = EAddWay::TreeHole};

}  // namespace

void TreeHoleListController::OnRegisterPersistentEvent() {
  screen.EachSecond([this](UITreeHoleListView&) { CheckTimes(); });
}

void TreeHoleListController::OnStartup(int32_t endingId) {
  Controller::OnStartup(endingId);
  screen.Open([this, endingId](UITreeHoleListView& view) {
    view.EndingBg->SetActive(false);
    const auto* const ending = Table<Ending>::FindItemByID(static_cast<uint32_t>(endingId));
    if (!ending || !The<TreeHoldData>().DicEndInfo.Contains(ending->id)) return;
    // Comes before the panel opens, so that an ending whose time has just run out is Ready there
    // and offers its button.
    CheckTimes();
    OpenEndingPanel(*ending);
  });
}

void TreeHoleListController::OnExited() {
  Controller::OnExited();
  screen.Close();
}

void TreeHoleListController::Init(UITreeHoleListView& view) {
  rewards = {};
  rewards.SetPattern(view.reward);
  // Reads the size when the list asks for it, so the list follows endings after the next
  // UpdateData.
  view.list->itemCountFunc = [this] { return static_cast<int>(endings.size()); };
  view.list->FillRows<EndingRow>("item", [this](int index, EndingRow& row) { ShowRow(index, row); });
  UIHelper::OnClose(view.btn_quit, [] { ControllerManager::ExitSystem(SystemEntry::TreeHoleList); });
  // Leaves the panel only, while btn_quit leaves the whole system.
  UIHelper::OnClose(view.exit, [this] { screen->EndingBg->SetActive(false); });
  UIHelper::OnButton(view.getBtn, [this] { GetReward(); });
}

void TreeHoleListController::CheckTimes() {
  const int64_t now = Framework::DateTimeExtensions::NowSeconds();
  for (const auto& [id, ending] : The<TreeHoldData>().DicEndInfo) {
    // An awardTime of 1000 becomes 0 as soon as now is 1000. Those at 0 are passed over, so an
    // ending is changed once.
    if (ending.awardTime != 0 && ending.awardTime <= now) The<TreeHoldModel>().SetEndInfoAwardTime(id, 0);
  }
  ShowList();
}

void TreeHoleListController::ShowList() {
  endings.clear();
  // Goes through the table rather than DicEndInfo, which gives the table's order; the stable sort
  // then keeps it among endings of the same state.
  for (const Ending& ending : Table<Ending>::TableValues()) {
    if (The<TreeHoldData>().DicEndInfo.Contains(ending.id)) endings.push_back(&ending);
  }
  std::ranges::stable_sort(endings, {}, [](const Ending* ending) { return StateOf(ending->id); });
  // Must follow the filling and sorting, since the rows are drawn from endings by index.
  screen->list->UpdateData();
  screen->tree->SetText(
      LanguageUtility::ToWords(The<TreeHoldModel>().AreAllTold() ? allToldText : nextStoryText));
}

void TreeHoleListController::ShowRow(int32_t index, EndingRow& row) {
  const Ending& ending = *endings.at(static_cast<size_t>(index));
  const State state = StateOf(ending.id);
  // Has a meaning only while the ending waits; in the other states the timer is hidden.
  const int64_t left =
      The<TreeHoldModel>().GetTreeEndAwardTime(ending.id) - Framework::DateTimeExtensions::NowSeconds();
  row.name->SetText(LanguageUtility::ToWords(ending.eventTitle));
  row.head->sprite = screen->GetSprite(ending.characterImage);
  row.line->color = Engine::Color::FromText(faces[state].line);
  row.icon->sprite = screen->GetSprite(faces[state].icon);
  row.state->SetText(LanguageUtility::ToWords(faces[state].text));
  row.timer->SetActive(state == Waiting);
  row.time->SetText(LanguageUtility::Duration(left));
  row.button->SetEnabled(state != Waiting);
  // The reference is to the table's row, not to an element of endings, so the button still opens
  // the right story after the vector has been refilled.
  UIHelper::OnButton(row.button, [this, &ending] { OpenEndingPanel(ending); });
}

// --- One of them

void TreeHoleListController::OpenEndingPanel(const Ending& ending) {
  // GetReward works on this one.
  opened = &ending;
  UITreeHoleListView& view = *screen;
  view.title->SetText(LanguageUtility::ToWords(ending.eventTitle));
  view.desc->SetText(LanguageUtility::ToWords(ending.eventEndingReply));
  view.reply->SetText(LanguageUtility::ToWords(ending.eventEndingDec));
  view.icon->sprite = view.GetSprite(ending.characterImage);
  // OnStartup can open an ending that is still Waiting, though its row is disabled, so the button
  // depends on the state here too.
  view.getBtn->Owner().SetActive(StateOf(ending.id) == Ready);
  const auto* const group = Table<Tables::tDropGroup>::FindItemByID(ending.rewardType);
  // Without a group there are no reward cells, and the loop below doesn't touch the null pointer.
  rewards.Resize(group ? group->itemIdGroups.size() : 0);
  for (size_t i = 0; i < rewards.Count(); ++i) {
    const auto* const item = Table<Tables::tItem>::FindItemByID(group->itemIdGroups[i]);
    if (!item) continue;
    const bool isTaken = StateOf(ending.id) == Taken;
    const float count = group->itemsCount[i];
    // What was taken is shown by its plain amount. What is still to come is previewed under the
    // same policy as GetReward uses, and the preview names its own item id, hence the second look
    // into the table for the icon.
    const RewardItem gift = isTaken ? RewardItem{item->id, Business::AmountOf(*item, count)}
                                    : Business::Preview(*item, count, thanks);
    rewards[i].icon->sprite = view.GetSprite(Table<Tables::tItem>::FindItemByID(gift.id)->icon);
    rewards[i].taken->SetActive(isTaken);
    rewards[i].num->SetText(LanguageUtility::Number(gift.count));
  }
  view.EndingBg->SetActive(true);
}

void TreeHoleListController::GetReward() {
  if (!opened || StateOf(opened->id) != Ready) return;
  // Marked before the reward is shown: a second tap then finds the state Taken and returns above.
  The<TreeHoldModel>().SetEndInfoAward(opened->id, true);
  // Runs as the callback of the reward display, when the list may have been closed meanwhile; the
  // red point is refreshed in either case.
  const auto finish = [this] {
    if (screen) {
      screen->EndingBg->SetActive(false);
      ShowList();
    }
    The<TreeHoldModel>().RefreshRedPointState();
  };
  EventEmitter::Emit(RewardShowEvent{.getItems = Business::GetGroupReward(opened->rewardType, thanks),
                                     .actionCallBack = finish});
}

template std::shared_ptr<Controller> Features::NewController<TreeHoleListController>();

}  // namespace Nuvor::Game
