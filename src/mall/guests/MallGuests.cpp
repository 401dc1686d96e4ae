/*
 * Pays out and shows what two visitors of the mall bring. Thanks arrive as an event that carries
 * its sum: the cash goes into the bag, the leave event goes out, and a panel shows the amount.
 * What the frog's panel shows is worked out afresh from the noted dishes in MallData whenever it
 * opens, ticks or is claimed, so no choice is stored here. BestDish picks the dish, RewardFor
 * turns it into a tShopevent row, and that row sets both the stars on show and the reward.
 */
#include "mall/guests/MallGuests.h"

#include <algorithm>
#include <tuple>

#include "core/GamePlayer.h"
#include "core/ShopShelf.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/TextFormat.h"
#include "engine/motion/Tween.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/native/GameAnalytics.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/systems/ControllerManager.h"
#include "mall/MallModel.h"
#include "mall/guests/FrogVisit.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "shop/Business.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;
using Tables::tShopevent;

static const TextId wishText{1783}, contentText{14444};
static const ShelfId cashShelf{1004};

void MallGuests::Register() {
  EventEmitter::Register<&MallGuests::OnThanks>(this);
  EventEmitter::Register<&MallGuests::OnFrog>(this);
  frog.EachSecond([this](UIFrogEventView& view) { ShowTime(view); });
}

// --- Thanks

// The cash is paid before he says a word: the player keeps it whatever happens then.
void MallGuests::OnThanks(OpenMallPositiveNpcEvent& event) {
  BagController::AddItem(EAddWay::MallPositiveNpc, BagController::id_SOURCE_CASH, event.count);
  EventEmitter::Emit(MallPositiveNpcLeaveEvent{.entityUID = event.entityUID});
  // The sum is copied into the callback, since the event is only a reference and may be gone when
  // the view is filled.
  thanks.Open([this, cash = event.count](UIMallPositiveNpcView& view) {
    view.LblNum->SetText(LanguageUtility::Number(cash));
    view.btnBanner->Owner().SetActive(NativeMgr::Current().showIap);
    UIHelper::OnButton(view.btnBanner, [this] {
      thanks.Close();
      GoToShelf(cashShelf);
    });
    UIHelper::OnClose(view.BtnSure, [this] { thanks.Close(); });
  });
}

// --- The frog

const MenuData* MallGuests::BestDish() {
  const MenuData* best = nullptr;
  // Tuples compare from left to right: rareRank decides first, then the unlock level, then
  // GetTime. Rank 2 at level 1 beats rank 1 at level 30. On a full tie the earlier entry stays,
  // because only a greater rank replaces it.
  const auto rank = [](const MenuData& dish) {
    const Tables::tMenu& row = *dish.Config();
    return std::tuple(row.rareRank, row.unlockLevel[1], dish.GetTime);
  };
  for (const uint32_t id : The<MallData>().ListWaMenuRecord) {
    const MenuData* const dish = The<MallModel>().GetMenuData(id);
    if (dish && dish->Config() && (!best || rank(*dish) > rank(*best))) best = dish;
  }
  return best;
}

uint32_t MallGuests::RewardFor(uint32_t menuId) {
  const auto& rows = Table<tShopevent>::TableValues();
  // The first row that lists the dish wins. A dish in no row gets the first row of the table, and
  // an empty table gives 0.
  const auto row =
      std::ranges::find_if(rows, [&](const tShopevent& one) { return one.GetIndexOfMenus(menuId) >= 0; });
  return row != rows.end() ? row->id : rows.empty() ? 0 : rows.front().id;
}

void MallGuests::OnFrog(OpenFrogView&) {
  frog.Open([this](UIFrogEventView& view) { ShowFrog(view); });
}

void MallGuests::InitFrog(UIFrogEventView& view) {
  UIHelper::OnClose(view.BtnMask, [this] { frog.Close(); });
  UIHelper::OnClose(view.BtnClose, [this] { frog.Close(); });
  UIHelper::OnButton(view.BtnGo, [this] {
    frog.Close();
    ControllerManager::OpenIfClosed(SystemEntry::ComposeController);
  });
  UIHelper::OnButton(view.BtnSure, [this] { Claim(); });
}

void MallGuests::ShowFrog(UIFrogEventView& view) {
  const MenuData* const dish = BestDish();
  const uint32_t style = MallModel::GetMenuStyleName(static_cast<int32_t>(The<MallData>().WaMenuType));
  view.LblDesc->SetText(!dish && The<MallModel>().HasAllMenus()
                            ? LanguageUtility::ToWords(contentText)
                            : LanguageUtility::ToWords(wishText, LanguageUtility::ToWords(style)));
  view.ObjMenu->SetActive(dish != nullptr);
  view.ObjGift->SetActive(dish != nullptr);
  UIHelper::SetUsable(view.BtnSure, dish != nullptr);
  // The tween below only switches stars on, so those of an earlier showing must go off first. An
  // old tween that still ran would light them again.
  for (const auto& star : view.ListStar) star->SetActive(false);
  Engine::Tweens::StopAll(view.ImgFill->Owner());
  view.ImgFill->SetValue(0);
  if (!dish) return;

  const Tables::tMenu& row = *dish->Config();
  view.ImgIcon->sprite = view.GetSprite(row.icon);
  view.ImgTag->sprite = view.GetSprite(row.rareTag);
  view.ImgRank->color = Engine::Color::FromText(row.rareColor);
  view.LblLvl->SetText(Engine::Format("Lv{0}", row.unlockLevel[1]));
  const tShopevent* const reward = Table<tShopevent>::FindItemByID(RewardFor(dish->Id));
  if (!reward) return;
  // The bar rises at one speed, so a lower level is done sooner: level 3 of 5 stars gives a target
  // of 0.6 and takes 0.75 seconds.
  constexpr float secondsToFull = 1.25f;
  const auto stars = static_cast<float>(view.ListStar.size());
  const float target = static_cast<float>(reward->level) / stars;
  const auto rise = [&view, stars](const float& value) {
    view.ImgFill->SetValue(value);
    // A star lights when the bar reaches its share, the third at 2.99 of 5. The margin of 0.01
    // makes up for float rounding, which could otherwise leave the last star dark.
    for (size_t i = 0; i < view.ListStar.size(); ++i)
      if (value * stars >= static_cast<float>(i + 1) - 0.01f) view.ListStar[i]->SetActive(true);
  };
  Engine::TweenFrom<float>(view.ImgFill->Owner(), 0, rise, target, secondsToFull * target)
      .With(Engine::Ease::Linear);
}

void MallGuests::ShowTime(UIFrogEventView& view) {
  const int64_t left = The<MallData>().WaStayTime - Framework::DateTimeExtensions::NowSeconds();
  // When the time is up, the panel stays as long as there is a dish to reward, with the clock held
  // at 0.
  if (left <= 0 && !BestDish()) return frog.Close();
  view.LblTime->SetText(Framework::DateTimeExtensions::FormatNum(std::max<int64_t>(left, 0)));
}

void MallGuests::Claim() {
  const MenuData* const dish = BestDish();
  const tShopevent* const reward = dish ? Table<tShopevent>::FindItemByID(RewardFor(dish->Id)) : nullptr;
  frog.Close();
  // Without a reward the panel just closes, and the visit isn't ended.
  if (!reward) return;
  Business::Show(Business::GetGroupReward(reward->type, {.way = EAddWay::FrogEvent}));
  // This forgets the noted dishes, so it has to come after the reward has been worked out from
  // them.
  FrogVisit::NotifyWaEventFinish();
  GameAnalytics::NewBusinessEvent("waend", {{"how", true}});
}

}  // namespace Nuvor::Game
