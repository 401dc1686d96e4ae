/*
 * Runs the screen of daily and weekly tasks, where done tasks give points and points open gifts.
 * OnStartup opens the screen: Init sets it up, then ShowActivityView fills it. Taps go to
 * ActivityModel to claim a task or open a gift, and RefreshActivityEvent has bar, gifts and rows
 * drawn again from ActivityData. The controller keeps no copy of the tasks, so rows are looked up
 * anew for each drawing. A gift not yet reached shows what is in it instead.
 */
#include "mainscreen/tasks/ActivityController.h"

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/TextFormat.h"
#include "engine/motion/Tween.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/log/ULogger.h"
#include "foundation/systems/ControllerManager.h"
#include "mainscreen/HostModel.h"
#include "mainscreen/tasks/ActivityData.h"
#include "mainscreen/tasks/ActivityModel.h"
#include "mainscreen/tasks/ActivityWay.h"
#include "presentation/atlas/AtlasMgr.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/ButtonColor.h"
#include "presentation/ui/TapPause.h"
#include "presentation/ui/UIHelper.h"
#include "shop/Business.h"

namespace Nuvor::Game {

using Framework::AtlasMgr, Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;
using Tables::tActivity, Tables::tActivityAward;

namespace {

const TextId claimText{12}, claimedText{18};

constexpr float fullDay = 100;  // points

struct Deed {
  uint32_t id;
  const char* icon;
};
// Pictures of the tasks by their id in the table. A task that isn't listed gets the trophy from
// IconOf.
constexpr Deed deeds[] = {{1001, "hammer-and-wrench"},
                          {1002, "up-arrow"},
                          {1003, "bone"},
                          {1004, "trophy"},
                          {1005, "house"},
                          {1006, "advert"},
                          {1007, "ferris-wheel"},
                          {1008, "shopping-cart"}};

constexpr Engine::Color tints[] = {
    {1, 0.89f, 0.69f}, {0.81f, 0.91f, 0.98f}, {0.85f, 0.95f, 0.77f}, {0.9f, 0.86f, 1}};

std::string IconOf(uint32_t id) {
  const auto* const deed = std::ranges::find(deeds, id, &Deed::id);
  return deed == std::end(deeds) ? "trophy" : deed->icon;
}

void Exit() { ControllerManager::ExitSystem(SystemEntry::Activity); }

// 89:24:36
std::string HoursOf(int64_t seconds) {
  // Hours aren't split into days: 321876 seconds are 89 hours, 24 minutes and 36 seconds.
  return Engine::Format("{0}:{1:D2}:{2:D2}", seconds / 3600, seconds / 60 % 60, seconds % 60);
}

// What can be claimed stands first, what was claimed last. What the tables don't know any more isn't shown.
std::vector<const tActivity*> Rows() {
  std::vector<const tActivity*> rows;
  for (const auto& [id, task] : The<ActivityData>().taskDict) {
    if (const tActivity* const row = Table<tActivity>::FindItemByID(id)) rows.push_back(row);
  }
  // Ready is 0, open 1, claimed 2. `isFinish` is asked first, so a claimed task goes last whatever
  // IsReady says. The sort is stable: equal rows keep the order of the dictionary.
  std::ranges::stable_sort(rows, {}, [](const tActivity* row) {
    const ActivityTask& task = *The<ActivityData>().taskDict.Find(row->id);
    return task.isFinish ? 2 : ActivityModel::IsReady(task) ? 0 : 1;
  });
  return rows;
}

template <class Show>
void ForEachGift(UIActivityView& view, Show&& show) {
  // Each list counts its own places: daily, weekly, daily in the table gives places 0, 0 and 1.
  // InitGiftReward and RefreshGift both go through here, so a place means the same gift in both.
  size_t day = 0, week = 0;
  for (const tActivityAward& gift : Table<tActivityAward>::TableValues()) {
    if (gift.type == ActivityModel::daily) show(gift, view.dailyList, day++);
    if (gift.type == ActivityModel::weekly) show(gift, view.weekList, week++);
  }
}

// Of what its picture shows: there may be more in it.
std::string AmountIn(const tActivityAward& gift) {
  if (gift.reward.empty()) return {};
  const GroupAwardInfo info = The<HostModel>().GetGroupAwardInfo(static_cast<uint32_t>(gift.reward[0]));
  // Looks in the first group for the item with the gift's own picture. A single one gets no text,
  // nor does a picture that no item has.
  for (const auto& [id, icon] : info.DicItemIcon) {
    if (icon == gift.icon && *info.DicItemNum.Find(id) > 1) return *info.DicItemDes.Find(id);
  }
  return {};
}

}  // namespace

ActivityController::ActivityController() {
  screen.EachSecond([](UIActivityView& view) {
    view.txDailyTime->SetText(Framework::DateTimeExtensions::FormatNum(ActivityModel::SecondsToNewDay()));
    view.txWeekTime->SetText(HoursOf(ActivityModel::SecondsToNewWeek()));
  });
}

void ActivityController::OnRegisterPersistentEvent() {
  EventEmitter::Register<&ActivityController::OnActivity>(this);
}

void ActivityController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  screen.Open([this](UIActivityView& view) { ShowActivityView(view); });
}

void ActivityController::OnExited() {
  Controller::OnExited();
  screen.Close();
}

void ActivityController::Init(UIActivityView& view) {
  UIHelper::OnClose(view.btnQuit, [] { Exit(); });
  UIHelper::OnClose(view.btnGift, [this] { screen->giftPanel->SetActive(false); });
  // Count and rows both come from Rows(), which sorts anew at each call. An index fits just as
  // long as the tasks don't change, so a change has to be followed by UpdateData.
  view.scrollRect->itemCountFunc = [] { return static_cast<int>(Rows().size()); };
  view.scrollRect->FillRows<ActivityItem>(
      "Item", [this](int index, ActivityItem& item) { RefreshTaskItem(index, item); });
  InitGiftReward(view);
}

void ActivityController::InitGiftReward(UIActivityView& view) {
  const float way = view.sldProg->Owner().GetBox()->Size().x;
  ForEachGift(view, [&](const tActivityAward& row, auto& list, size_t place) {
    list.Resize(place + 1);
    ActivityGift& gift = list[place];
    gift.icon->sprite = AtlasMgr::GetSprite(row.icon);
    gift.points->SetText(Engine::Format("{0}", row.require));
    // `row` is held by reference beyond this call, so the table's rows have to stay where they are
    // while the screen can be tapped.
    UIHelper::OnClick(gift.button, [this, &row] { ClickGift(row); });
    if (row.type != ActivityModel::daily) return;
    Engine::Box& box = *list.ObjectOf(place)->GetBox();
    // Puts the gift where the bar will stand at its points, counted from the middle. On a bar 500
    // wide, 20 points give 500 * (0.2 - 0.5) = -150, and 100 points give 250, the right end.
    box.SetPosition({way * (static_cast<float>(row.require) / fullDay - 0.5f), box.Position().y});
  });
}

void ActivityController::ShowActivityView(UIActivityView& view) {
  view.giftPanel->SetActive(false);
  // With 0 seconds the bar stands at its value at once; OnActivity lets it glide there.
  RefreshValue(0);
  RefreshGift();
  view.scrollRect->UpdateData();
  view.scrollRect->ScrollTo(0);
}

void ActivityController::OnActivity(RefreshActivityEvent&) {
  // The event is registered for good, so it also comes while the screen is closed.
  if (!screen) return;
  RefreshValue(0.5f);
  RefreshGift();
  screen->scrollRect->UpdateData(false);
}

void ActivityController::RefreshValue(float seconds) {
  const ActivityData& data = The<ActivityData>();
  screen->txDaily->SetText(LanguageUtility::Number(data.dailyActivity));
  screen->txWeek->SetText(LanguageUtility::Number(data.weeklyActivity));
  const Engine::Ref<Engine::Slider> bar = screen->sldProg;
  const float value = static_cast<float>(data.dailyActivity) / fullDay;
  // A glide that still runs would go on towards the old value and pull the bar away from the new
  // one.
  Engine::Tweens::StopAll(bar);
  if (seconds == 0) return bar->SetValue(value);
  Engine::TweenTo<float>(
      bar, [bar] { return bar->Value(); }, [bar](float share) { bar->SetValue(share); }, value, seconds);
}

// --- What can be done

void ActivityController::RefreshTaskItem(int index, ActivityItem& item) {
  const tActivity& row = *Rows()[static_cast<size_t>(index)];
  const ActivityTask& task = *The<ActivityData>().taskDict.Find(row.id);
  const bool isReady = ActivityModel::IsReady(task), isDone = task.current >= task.target;
  item.icon->sprite = AtlasMgr::GetSprite(IconOf(row.id));
  // The four tints go round: row 5 gets 5 % 4 = 1, like row 1.
  item.tile->color = tints[static_cast<size_t>(index) % std::size(tints)];
  item.detail->SetText(LanguageUtility::ToWords(row.taskDesc));
  item.progress->SetValue(task.target > 0 ? task.current / task.target : 1);
  item.process->SetText(Engine::Format("{0}/{1}", task.current, task.target));
  item.points->SetText(Engine::Format("{0}", row.reward));
  item.paper->sprite = AtlasMgr::GetSprite(isReady ? "slot-on" : "card");

  // A task that has reached its target leads nowhere, claimed or not. Of the two buttons just one
  // is shown: the way to the task if there is one, otherwise the claim button, which is grey and
  // dead until the task is ready.
  const Trip way = isDone ? Trip() : ActivityWay::To(row);
  const bool leadsOn = way != nullptr;
  item.gotoBtn->Owner().SetActive(leadsOn);
  item.claimBtn->Owner().SetActive(!leadsOn);
  Framework::ButtonColor::Set(*item.claimFace, *item.claimText, isReady ? "green" : "grey");
  item.claimText->SetText(LanguageUtility::ToWords(task.isFinish ? claimedText : claimText));
  UIHelper::OnButton(item.gotoBtn, [way] {
    // This screen goes before the trip begins, so it doesn't close on top of what the trip opens.
    // `way` is a copy and outlasts the row.
    Exit();
    way();
  });
  // Who claims one after the other isn't led away by the row that moves up.
  const auto pause = Framework::TapPause::Of(item.gotoBtn);
  // The id is copied, as the item may show another task later. The pause begins before the claim,
  // since the claim can change the order of the rows.
  UIHelper::OnButton(item.claimBtn, [pause, id = row.id] {
    pause->Begin(Framework::TapPause::unread);
    The<ActivityModel>().ClaimTask(id);
  });
  item.claimBtn->SetEnabled(isReady);
}

// --- Gifts

void ActivityController::RefreshGift() {
  const ActivityModel& activity = The<ActivityModel>();
  ForEachGift(*screen, [&](const tActivityAward& row, auto& list, size_t place) {
    // InitGiftReward has to have sized the lists, as nothing is added here.
    ActivityGift& gift = list[place];
    const bool isReached = activity.IsGiftReached(row), isClaimed = activity.IsGiftClaimed(row);
    gift.num->SetText(AmountIn(row));
    gift.locked->SetActive(!isReached);
    gift.unlock->SetActive(isReached);
    gift.button->SetEnabled(!isClaimed);
    gift.group->alpha = isClaimed ? 0.5f : 1;
    // A gift rocks from the moment it is reached until it is claimed. After that it is half
    // transparent and takes no taps.
    gift.player->Play(isReached && !isClaimed ? "rock" : "rest");
  });
}

void ActivityController::ClickGift(const tActivityAward& gift) {
  ActivityModel& activity = The<ActivityModel>();
  // An unreached gift can be tapped too, and then just shows its contents. If nothing was given,
  // nothing is shown or logged.
  if (!activity.IsGiftReached(gift)) return OpenInfo(gift);
  const std::vector<RewardItem> given = activity.OpenGift(gift);
  if (given.empty()) return;
  Business::Show(given);
  FirmWare::ULogger::Log(2, gift.type == ActivityModel::daily ? "领取日活奖励" : "领取周活奖励");
}

void ActivityController::OpenInfo(const tActivityAward& gift) {
  if (gift.reward.empty()) return;
  // Just the first group is listed, as in AmountIn.
  const GroupAwardInfo info = The<HostModel>().GetGroupAwardInfo(static_cast<uint32_t>(gift.reward[0]));
  screen->giftList.Resize(info.DicItemDes.Count());
  size_t place = 0;
  for (const auto& [id, text] : info.DicItemDes) {
    GiftContent& content = screen->giftList[place++];
    const Tables::tItem& item = *Table<Tables::tItem>::FindItemByID(id);
    content.icon->sprite = AtlasMgr::GetSprite(item.icon);
    content.num->SetText(text);
    content.name->SetText(item.name != 0 ? LanguageUtility::ToWords(item.name) : "");
  }
  screen->giftPanel->SetActive(true);
}

std::vector<RewardItem> ActivityController::GetRewards(uint32_t giftId) {
  std::vector<RewardItem> first;
  const tActivityAward* const gift = Table<tActivityAward>::FindItemByID(giftId);
  if (!gift) return first;
  // Takes the first item of each group and leaves out empty groups: groups with A and B, with
  // nothing and with C give A and C. An unknown gift gives an empty list.
  for (const int32_t group : gift->reward) {
    const GroupAwardInfo info = The<HostModel>().GetGroupAwardInfo(static_cast<uint32_t>(group));
    if (info.DicItemNum.Empty()) continue;
    const auto& [id, count] = *info.DicItemNum.begin();
    first.push_back({.id = id, .count = count, .icon = *info.DicItemIcon.Find(id)});
  }
  return first;
}

// Makes the factory for this class here, where its whole type is known, so that code elsewhere can
// link to it.
template std::shared_ptr<Controller> Features::NewController<ActivityController>();

}  // namespace Nuvor::Game
