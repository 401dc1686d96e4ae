/*
 * Runs the errands that start from the main screen by tapping through the real screens with Hands.
 * Each errand mostly asks the game's models first whether something waits, opens the screen only
 * then, and answers false when it found nothing or couldn't get there. Screens may stay open
 * afterwards, since the errands don't close all that they open. Hiring also checks the delivery
 * with a GoodsPromise, which throws when the goods differ.
 */
#include "extras/autoplay/Errands.h"

#include <algorithm>

#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "core/ShopShelf.h"
#include "core/save/BaseData.h"
#include "core/tables/PetTables.h"
#include "core/tables/SharedTables.h"
#include "core/tables/ShopTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "core/wallet/FullPurse.h"
#include "engine/app/DriverTarget.h"
#include "engine/base/TextFormat.h"
#include "extras/autoplay/GoodsPromise.h"
#include "extras/autoplay/Hands.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "mainscreen/tasks/ActivityData.h"
#include "mainscreen/tasks/ActivityModel.h"
#include "mainscreen/tasks/TaskModel.h"
#include "pets/PetData.h"
#include "phone/PhoneModel.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {
namespace {

using Engine::Format;

const ShelfId diamondsShelf{1007};

// One that lies among what was written.
bool TakeGiftFromChat() {
  const auto lines = Engine::FindTarget("UIChattingView/RootPanel/mid/sr_chatList/Viewport/Content");
  // any_of stops at the first tap that succeeds, so one call takes one gift at most.
  return lines && std::ranges::any_of(lines->Children(), [](const auto& line) {
           return line->Name().starts_with("press#") && Hands::Tap(line->Path() + "/message");
         });
}

bool IsWorthAnAdvert(const Tables::tTask& task) {
  constexpr int32_t payments = 5;  // of rent
  // With a total rent of 100, a cash reward of 501 is worth it and one of 500 isn't. Rewards in
  // another currency never are.
  return task.currencyType == BagController::id_SOURCE_CASH &&
         task.reward > payments * The<FloorModel>().GetTotalRent();
}

// What can be claimed stands first.
bool TakeActivityPoints() {
  const auto isReady = [](const auto& entry) { return ActivityModel::IsReady(entry.second); };
  // Counted before the first tap, because claiming changes what is ready. Every tap goes to the
  // first item, which relies on the next ready entry taking the place of the one just claimed.
  const auto ready = std::ranges::count_if(The<ActivityData>().taskDict, isReady);
  bool hasTaken = false;
  for (int i = 0; i < ready; ++i)
    hasTaken |= Hands::Tap("UIActivityView/RootPanel/task/Viewport/Content/Item#1/frame/claimBtn");
  return hasTaken;
}

bool TakeActivityGifts() {
  int day = 0, week = 0;
  bool hasTaken = false;
  for (const Tables::tActivityAward& gift : Table<Tables::tActivityAward>::TableValues()) {
    const bool isDaily = gift.type == ActivityModel::daily;
    // The block's number is its place among gifts of its own kind, so it has to grow before the
    // check below skips a gift. Rows that run daily, weekly, daily become block1, block1 and
    // block2.
    const int place = ++(isDaily ? day : week);
    if (!The<ActivityModel>().IsGiftReady(gift)) continue;
    hasTaken |= Hands::Tap(Format("UIActivityView/RootPanel/{0}/rewardHolder/block{1}/icon",
                                  isDaily ? "dailyReward/sld_prog" : "weekReward", place));
    // A reward screen would lie over the next gift. The loop ends when none shows any more, or
    // when one can't be left.
    while (Hands::Sees("UIRewardShowView") && Hands::Leave("UIRewardShowView")) {
    }
  }
  return hasTaken;
}

bool TurnWheel() {
  const bool isFree = BagController::GetFreeTurnWhellNum() > 0;
  const bool hasAdvert =
      Hands::watchesAdverts && The<BaseData>().ADWheelDateTime <= Framework::DateTimeExtensions::NowSeconds();
  // Both chances are checked before the menu is touched, so no screen opens for nothing. A free
  // turn goes before one for an advert.
  if ((!isFree && !hasAdvert) || !Hands::OpenFromMenu("BtnWheel", "UIWheelView")) return false;
  const bool hasTurned =
      isFree ? Hands::Tap("UIWheelView/Content/BtnFree") : Hands::Watch("UIWheelView/Content/BtnAd");
  Hands::Think(hasTurned ? 6 : 0);
  return hasTurned;
}

// --- Helpers for diamonds

struct Ware {
  // An item of nullptr means that nothing was found. Both places count from 0, while the names on
  // the screen count from 1.
  uint32_t shelf = 0;
  size_t shelfPlace = 0, place = 0;  // on its tab, and on the shelf
  const Tables::tShopItem* item = nullptr;
};

bool IsPet(const Tables::tShopItem& item) {
  const auto* const contents = Table<Tables::tDropGroup>::FindItemByID(item.dropId);
  // Only the first item of the drop group decides.
  return contents && !contents->itemIdGroups.empty() &&
         Table<Tables::tPets>::FindItemByID(contents->itemIdGroups.front());
}

// Rent for the nights comes first, and a pet for whoever has none.
uint32_t CostOf(const Tables::tShopItem& item) {
  // Added to put everything else behind the preferred goods. The result serves for comparing only:
  // another helper for 300 ranks as 10,300, after a rent helper for 2,000. What is paid comes from
  // payNum.
  constexpr uint32_t later = 10'000;
  using enum EnumDefine::ValueProperty;
  const auto price = static_cast<uint32_t>(item.payNum);
  switch (The<ShopModel>().GetSingleItemBuff(item.id)) {
    case None:
      // BestHelper starts with this same value and wants less, so goods without a buff are never
      // chosen.
      return UINT32_MAX;
    case OfflineLimit:
    case MoneyEnhance:
      return price;
    default:
      return The<PetData>().DicPetInfo.Empty() && IsPet(item) ? price : price + later;
  }
}

// Whoever stays for good.
Ware BestHelper() {
  Ware best;
  uint32_t cost = UINT32_MAX;
  for (const Tables::tShopTag& tab : Table<Tables::tShopTag>::TableValues()) {
    for (size_t shelf = 0; shelf < tab.ShopFrame.size(); ++shelf) {
      // A shelf without a row is passed over but still counted, so that shelfPlace remains its
      // place on the tab.
      const auto* const row = Table<Tables::tShopFrame>::FindItemByID(tab.ShopFrame[shelf]);
      for (size_t place = 0; row && place < row->content.size(); ++place) {
        const auto* const item = Table<Tables::tShopItem>::FindItemByID(row->content[place]);
        // Only goods for diamonds that can be bought a single time qualify. At equal cost the one
        // found first stays.
        if (!item || item->payType != EnumDefine::PayType::Diamond || item->numLimit != 1 ||
            !The<ShopModel>().IsOfUse(*item) || The<ShopModel>().WhyNot(*item) != 0 || CostOf(*item) >= cost)
          continue;
        cost = CostOf(*item);
        best = {row->id, shelf, place, item};
      }
    }
  }
  return best;
}

}  // namespace

// Cash has to wait while there is no room for it.
bool Errands::TakeTaskRewards() {
  // These go into the panel names by chain: Panel, 2Panel and 3Panel.
  constexpr const char* cards[] = {"", "2", "3"};
  // Only the task at the front of a chain counts. One that pays cash isn't ready while the purse
  // is full.
  const auto isReady = [](const std::vector<Task>& tasks) {
    return !tasks.empty() && tasks.front().IsFinish() &&
           (tasks.front().Config().currencyType != BagController::id_SOURCE_CASH || !FullPurse::IsFull());
  };
  auto& chains = The<TaskModel>().allTask;
  if (std::ranges::none_of(chains, isReady) ||
      !Hands::Open("UIHostView/Content/Bottom/BtnTask", "UITaskView"))
    return false;
  bool hasTaken = false;
  for (size_t chain = 0; chain < std::size(cards); ++chain) {
    // Asked again for each chain, as a reward taken a moment ago may have filled the purse.
    if (!isReady(chains[chain])) continue;
    // Settled before the tap, since claiming may bring another task to the front.
    const bool isLarge = IsWorthAnAdvert(chains[chain].front().Config());
    hasTaken |= Hands::Tap(Format("UITaskView/RootPanel/taskView/{0}Panel/main/btn_reward", cards[chain]));
    // Only a large reward is worth the advert for doubling. If it is small, or the advert can't be
    // watched, Leave claims the single reward.
    if (Hands::Sees("UIDoubleRewardView") &&
        !(isLarge && Hands::Watch("UIDoubleRewardView/RootPanel/SelectPanel/btn_Double")))
      Hands::Leave("UIDoubleRewardView");
  }
  return hasTaken;
}

bool Errands::VisitBank() {
  if (The<PhoneModel>().GetBankRedPointCount() == 0 ||
      !Hands::Open("UIHostView/Content/Bottom/BtnPhone", "UIPhoneView") ||
      !Hands::Open("UIPhoneView/RootPanel/AppList/app2", "UIBankView"))
    return false;
  // Taps on as long as the notice shows; a tap that fails ends the loop too.
  while (Hands::Sees("UIBankView/bg2/head/tab_cash/notify") &&
         Hands::Tap("UIBankView/bg2/panel/panel_cash/bottom/msg/btn")) {
  }
  if (Hands::Sees("UIBankView/bg2/head/tab_mine/notify") && Hands::Tap("UIBankView/bg2/head/tab_mine"))
    Hands::Tap("UIBankView/bg2/panel/panel_mine/bottom/rewardBtn");
  return true;
}

// Whoever is asked for something gives the left answer. Some end with a gift.
bool Errands::ReadMessages() {
  // Taken before the window opens, so that the loop below keeps asking about the same chat.
  const uint32_t chat = The<PhoneModel>().FirstUnread();
  if (!Hands::Open("UIHostView/Content/goMenu/EventArea/BtnMessage", "UIChattingView")) return false;
  // Each round gives the first answer, or sends the written line when there is no choice. The
  // limit of 20 rounds keeps a chat that doesn't finish from holding the player forever.
  for (int patience = 20; patience > 0 && !The<PhoneModel>().GetChatFinish(chat); --patience) {
    Hands::Think(1);
    if (!Hands::Tap("UIChattingView/RootPanel/down/choose/btn_choose0"))
      Hands::Tap("UIChattingView/RootPanel/down/input/btn_send");
  }
  Hands::Think(2);
  TakeGiftFromChat();
  return true;
}

bool Errands::TakeGifts() {
  // One call goes for one kind of gift: free diamonds, then activity, then the wheel. Once the
  // shop or the activity screen is open, the later ones wait for another call.
  const ShopModel& shop = The<ShopModel>();
  if (shop.CanClaimFreeDiamond() &&
      Hands::Open("UIHostView/Content/Top/DiamondBg/BtnDiamond", "UIShopView")) {
    GoToShelf(diamondsShelf);
    Hands::Think(1);
    return Hands::Tap("UIShopView/RootPanel/ShopContent/Viewport/Content/frame2#2/sale/free/FreeBtn");
  }
  if (The<ActivityModel>().IsFinishActivity() && Hands::OpenFromMenu("BtnAct", "UIActivityView")) {
    // Kept in a variable so that the gifts are tried in either case; a plain || between the calls
    // would skip them after a claimed point.
    const bool hasDone = TakeActivityPoints();
    return TakeActivityGifts() || hasDone;
  }
  return TurnWheel();
}

// Who brings cash waits while the purse is full.
bool Errands::MeetVisitors() {
  for (const Tables::tAD& visitor : Table<Tables::tAD>::TableValues()) {
    if (std::cmp_equal(visitor.rewardType, BagController::id_SOURCE_CASH) && FullPurse::IsFull()) continue;
    if (!Hands::Open(Format("UIHostView/Content/goMenu/EventArea/npc{0}", visitor.id), "UINPCEventView"))
      continue;
    const std::string take = "UINPCEventView/RootPanel/MidPanel/BtnSure";
    // The icon on the button tells that it costs an advert. A player who can't watch it sends the
    // visitor away, which counts as done too. Either way one call deals with one visitor.
    if (!Hands::Sees(take + "/text/Icon")) return Hands::Tap(take);  // no advert
    return Hands::Watch(take) || Hands::Tap("UINPCEventView/RootPanel/MidPanel/BtnQuit");
  }
  return false;
}

bool Errands::HireHelpers() {
  const Ware ware = BestHelper();
  // BestHelper ignores the purse, so when the best one is too dear nobody cheaper is hired
  // instead.
  if (!ware.item ||
      !BagController::IsEnough(BagController::id_SOURCE_DIAMOND, static_cast<uint32_t>(ware.item->payNum)) ||
      !Hands::Open("UIHostView/Content/Bottom/BtnShop", "UIShopView"))
    return false;
  GoToShelf(ware.shelf);
  Hands::Think(1);
  // Has to come before the taps that buy, because it notes what the player owns now.
  const GoodsPromise promise(*ware.item);
  // For shelfPlace 0 and place 2 the path ends in #1/sale/temp3.
  const std::string card =
      Format("UIShopView/RootPanel/ShopContent/Viewport/Content/{0}#{1}/sale/temp{2}",
             Table<Tables::tShopFrame>::FindItemByID(ware.shelf)->frame, ware.shelfPlace + 1, ware.place + 1);
  if (!Hands::Tap(card + "/dBtn") || !Hands::Tap("UIShopView/frame1_info/info/BuyBtn")) return false;
  promise.ExpectKept();
  return true;
}

}  // namespace Nuvor::Game
