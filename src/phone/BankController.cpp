/*
 * Runs the bank screen with its three pages: the cash limit, the ranking and the net worth.
 * OnStartup notifies the model and opens the view; SwitchPage then shows one page and fills it
 * from the model, the wallet and the tables. The controller keeps no figures of its own: BankLvlUp
 * and GetRankReward change the model first, then redraw page and badges from it and end with
 * TellBadges. Ranks count from 0 in the model and from 1 on the screen.
 */
#include "phone/BankController.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "core/DisaplyString.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/CityEvents.h"
#include "core/events/HostEvents.h"
#include "core/save/BaseData.h"
#include "core/tables/CityTables.h"
#include "core/tables/Table.h"
#include "core/tips/Tips.h"
#include "core/wallet/BagController.h"
#include "engine/app/Input.h"
#include "engine/motion/Tween.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "mainscreen/tasks/TownWay.h"
#include "mall/MallModel.h"
#include "phone/PhoneClock.h"
#include "phone/PhoneModel.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "town/CityMapData.h"
#include "town/CityMapModel.h"
#include "town/GreatBuildingController.h"
#include "town/PropertyTrade.h"
#include "town/PropertyVisit.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;

namespace {

// bossText and aheadText are filled with a name, nextText with a name and the amount still
// missing, in that order. The others are used without values.
const TextId accountTitle{43}, rankingTitle{44}, worthTitle{659}, bossText{618}, aheadText{1627},
    nextText{32110}, dareText{32111}, garageFullText{8726}, notOpenText{1645};

constexpr float bannerRest = 80, otherTab = 0.5f;  // height of the hidden banner; alpha of other tabs
constexpr float openTab = 89, closedTab = 77;      // their heights: only the open one covers the line below

PhoneModel& Phone() { return The<PhoneModel>(); }

// Boss 3 gives icon_Boss_003. The zeros belong to the name and are no padding.
std::string BossIcon() { return Engine::Format("icon_Boss_00{0}", The<BaseData>().BossId); }
std::string NetWorth() { return LanguageUtility::Number(BagController::GetNetWorth()); }

// 0 steps give the present level, 1 the next. The result is null when the table has no such row,
// and callers have to check for it.
const Tables::tWealthLimit* LevelAfter(uint32_t steps) {
  return Table<Tables::tWealthLimit>::FindItemByID(The<PhoneData>().bankLv + steps);
}

// The order has to be that of BankPage, since Init and SwitchPage use the page's number as the
// index.
std::array<UIBankView::Tab*, 3> TabsOf(UIBankView& view) {
  return {&view.tabCash, &view.tabRank, &view.tabMine};
}

// Fills one offer on the worth page and its button. When there is nothing to offer, the caller
// passes a worth of 0 and an empty way: the line is hidden and a tap does nothing. A worth above 0
// without a way brings a tip instead.
void ShowMore(const MoreWorth& line, const Engine::Ref<FirmWare::EventAdaptor>& card, uint32_t name,
              int32_t worth, const Trip& way) {
  line.root->SetActive(worth > 0);
  line.text->SetText(LanguageUtility::ToWords(name) + " +" + LanguageUtility::Number(worth));
  UIHelper::OnButton(card, [way, isForSale = worth > 0] {
    if (!way) return isForSale ? Tips::ShowTips(notOpenText) : void();
    // Both screens are closed before the trip begins, and ExitSystem is called just for those that
    // are open.
    for (const SystemEntry screen : {SystemEntry::Bank, SystemEntry::Phone}) {
      if (ControllerManager::SystemIsOpened(screen)) ControllerManager::ExitSystem(screen);
    }
    way();
  });
}

// To the shop that sells it. With the garages full, home first: to the car that makes room.
Trip WayTo(const Tables::tCar& car) {
  // A house of 0, or one without building data, leads straight to the shop.
  const uint32_t home = PropertyTrade::CarToSell().house;
  const BuildingData* const building = home != 0 ? The<CityMapModel>().GetBuildingData(home) : nullptr;
  if (!building) return TownWay::To(PropertyTrade::ShopOf(car));
  // The pointer is kept until the tap, so the building data has to live that long.
  return [building] {
    Tips::ShowTips(garageFullText);
    PropertyVisit::GoTo(*building);
  };
}

// From the one behind the player to the one ahead.
float ShareOfWay(const RankItem& ahead) {
  // The index after the player's is the one behind; in last place the way begins at 0. With 1000
  // behind, 3000 ahead and a net worth of 1500 the share is 500 / 2000 = 0.25. The divisor is at
  // least 1, so equal values don't divide by zero.
  const auto& everybody = The<PhoneModel>().GetRankList();
  const auto behind = static_cast<size_t>(The<PhoneModel>().GetRank() + 1);
  const int64_t from = behind < everybody.size() ? everybody[behind].value : 0;
  return static_cast<float>(BagController::GetNetWorth() - from) /
         static_cast<float>(std::max<int64_t>(ahead.value - from, 1));
}

void TellBadges() {
  EventEmitter::Emit(GetNumPhoneEvent());
  EventEmitter::Emit(GetNumHostEvent());
}

}  // namespace

void BankController::OnRegisterPersistentEvent() {
  screen.EachSecond([](UIBankView& view) { view.time->SetText(PhoneClock()); });
}

// startupParam is the number of a BankPage. SwitchPage writes to the view, so it has to wait for
// the callback of Open.
void BankController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  Phone().NofitySorting();
  screen.Open([this, page = static_cast<BankPage>(startupParam)](UIBankView&) { SwitchPage(page); });
}

void BankController::OnExited() {
  Controller::OnExited();
  screen.Close();
}

void BankController::Init(UIBankView& view) {
  UIHelper::OnBack(view.quit, [] { ControllerManager::ExitSystem(SystemEntry::Bank); });
  for (const BankPage page : {BankPage::Account, BankPage::Ranking, BankPage::Worth})
    UIHelper::OnButton(TabsOf(view)[static_cast<size_t>(page)]->button, [this, page] { SwitchPage(page); });
  UIHelper::ShowWhilePressed(view.ranking.help, view.rankingHelp);
  UIHelper::OnButton(view.account.apply, [this] { BankLvlUp(); });
  UIHelper::OnButton(view.worth.claim, [this] { GetRankReward(); });
  Framework::ScrollRectEx& list = *view.ranking.list;
  list.itemCountFunc = [] { return static_cast<int>(Phone().GetRankList().size()); };
  list.FillRows<RankRow>("item", [this](int index, RankRow& row) { UpdateItem(index, row); });
}

// A page is filled when it opens, so whatever changed while it was hidden is read then. A number
// outside 0 to 2 matches no page: all stay closed and none is refreshed.
void BankController::SwitchPage(BankPage page) {
  UIBankView& view = *screen;
  const std::array pages{view.account.root, view.ranking.root, view.worth.root};
  for (size_t i = 0; i < pages.size(); ++i) {
    const bool isOpen = i == static_cast<size_t>(page);
    pages[i]->SetActive(isOpen);
    const auto& face = TabsOf(view)[i]->fade;
    face->alpha = isOpen ? 1 : otherTab;
    face->Owner().GetBox()->SetHeight(isOpen ? openTab : closedTab);
  }
  // A banner still sliding in would move on after being put back, so its tween is stopped first.
  Engine::Tweens::StopAll(view.account.levelUp);
  view.account.levelUp->GetBox()->SetPosition({0, bannerRest});
  if (page == BankPage::Account) RefreshBank();
  if (page == BankPage::Ranking) RefreshRank();
  if (page == BankPage::Worth) RefreshMine();
  ShowBadges();
}

void BankController::ShowBadges() {
  screen->accountBadge->SetActive(Phone().CanLevelUp());
  screen->worthBadge->SetActive(Phone().GetRewardNum(Phone().GetRank()) > 0);
}

// --- The account

void BankController::RefreshBank() {
  screen->title->SetText(LanguageUtility::ToWords(accountTitle));
  const AccountPage& page = screen->account;
  page.face->sprite = screen->GetSprite(BossIcon());
  page.name->SetText(The<BaseData>().BossName);
  page.cash->SetText(BagController::GetCashString());
  // Without a table row the limit counts as 0, and the divisor below becomes 1. Cash of 2500 with
  // a limit of 10000 fills 0.25 of the bar.
  const auto* const level = LevelAfter(0);
  const int32_t limit = level ? level->wealth_limit : 0;
  page.limit->SetText("/ " + LanguageUtility::Number(limit));
  page.filled->SetFillAmount(static_cast<float>(BagController::GetCashNum()) /
                             static_cast<float>(std::max(1, limit)));
  // With no further level, isLargest takes the place of the offer and both numbers read MAX.
  const auto* const next = LevelAfter(1);
  page.next->SetActive(next);
  page.isLargest->SetActive(!next);
  page.nextLimit->SetText(next ? LanguageUtility::Number(next->wealth_limit) : "MAX");
  page.stars->SetText(next ? LanguageUtility::Number(next->fame) : "MAX");
  UIHelper::SetGrey(page.apply, !Phone().CanLevelUp());
}

// If the next level can't be had yet, a tip names the missing stars: 50 needed and 30 held make
// 20. On the last level there is no tip; LevelUp is still asked, and nothing changes on the page
// if it refuses.
void BankController::BankLvlUp() {
  const auto* const next = LevelAfter(1);
  if (next && !Phone().CanLevelUp()) {
    const uint32_t missing = static_cast<uint32_t>(next->fame) - BagController::GetStarNum();
    return Tips::ShowTips(DisaplyString::StarsToGo(missing));
  }
  if (!Phone().LevelUp()) return;
  // The banner slides from its rest at 80 to 0 and stays there until SwitchPage puts it back.
  Engine::MoveAnchoredTo(screen->account.levelUp, {0, 0}, 0.5f);
  RefreshBank();
  ShowBadges();
  TellBadges();
}

// --- The ranking

void BankController::RefreshRank() {
  screen->title->SetText(LanguageUtility::ToWords(rankingTitle));
  const RankingPage& page = screen->ranking;
  page.face->sprite = screen->GetSprite(BossIcon());
  page.name->SetText(The<BaseData>().BossName);
  page.wealth->SetText(NetWorth());
  page.rank->SetText(std::to_string(Phone().GetRank() + 1));
  page.list->UpdateData();
  // One row above the player's, so that whoever is ahead comes into sight too: rank 4 scrolls to
  // row 3, rank 0 to row 0.
  page.list->ScrollTo(std::max(0, Phone().GetRank() - 1));
}

// index counts from 0 like GetRank(), so the two compare directly.
void BankController::UpdateItem(int32_t index, RankRow& row) {
  const RankItem& item = Phone().GetRankList().at(static_cast<size_t>(index));
  row.highlight->sprite = screen->GetSprite(index == Phone().GetRank() ? "slot-on" : "card");
  row.head->sprite = screen->GetSprite(item.avatar);
  row.name->SetText(item.name);
  row.wealth->SetText(LanguageUtility::Number(item.value));
  row.rank->SetText(std::to_string(index + 1));
}

// --- What the player is worth

void BankController::RefreshMine() {
  screen->title->SetText(LanguageUtility::ToWords(worthTitle));
  const WorthPage& page = screen->worth;
  page.face->sprite = screen->GetSprite(BossIcon());
  page.name->SetText(LanguageUtility::ToWords(bossText, The<BaseData>().BossName));
  page.worth->SetText(NetWorth());
  page.rank->SetText(std::to_string(Phone().GetRank() + 1));
  page.houses->SetText(LanguageUtility::Number(GreatBuildingController::GetAllHouseNetWorth()));
  page.cars->SetText(LanguageUtility::Number(GreatBuildingController::GetAllCarNetWorth()));
  page.mall->SetText(LanguageUtility::Number(The<MallModel>().GetMallNetWorth()));
  // Either may be null. ShowMore then hides the line, and the picture is left as it was.
  const auto* const house = PropertyTrade::NextHouse();
  const auto* const car = PropertyTrade::NextCar();
  ShowMore(page.nextHouse, page.toHouse, house ? house->name : 0, house ? house->wealth_buff : 0,
           house ? TownWay::To(house->id) : Trip());
  ShowMore(page.nextCar, page.toCar, car ? car->name : 0, car ? car->wealthBuff : 0,
           car ? WayTo(*car) : Trip());
  if (house) page.housePicture->sprite = Engine::Sprite("Icon/" + house->icon);
  if (car) page.carPicture->sprite = Engine::Sprite("Scene_vehicle/" + car->pfbDirection);
  ShowRival();
}

// Who was overtaken, while that brings stars or nobody is left, and else who comes next.
void BankController::ShowRival() {
  const WorthPage& page = screen->worth;
  const int32_t rank = Phone().GetRank();
  const uint32_t waiting = Phone().GetRewardNum(rank);
  const bool isAhead = waiting == 0 && rank > 0;
  // In the second case somebody has to stand behind the player in the list, since at() throws past
  // its end.
  const RankItem& rival = Phone().GetRankList().at(static_cast<size_t>(isAhead ? rank - 1 : rank + 1));
  const Tables::tRank& row = *rival.config();
  page.rivalFace->sprite = screen->GetSprite(rival.avatar);
  constexpr float roadBegins = 170, roadEnds = -192;
  Engine::Box& car = *page.car->GetBox();
  // The car drives from 170 down to -192, so a share of 0.25 puts it at 79.5. Once the rival is
  // overtaken it stands at the end.
  car.SetPosition({std::lerp(roadBegins, roadEnds, isAhead ? ShareOfWay(rival) : 1), car.Position().y});
  page.distance->SetText(
      isAhead ? LanguageUtility::ToWords(nextText, rival.name, rival.value - BagController::GetNetWorth())
              : LanguageUtility::ToWords(aheadText, rival.name));
  page.words->SetText(LanguageUtility::ToWords(isAhead ? uint32_t{dareText} : row.dialog));
  // For a rival ahead whose reward is still to be had, the button shows the stars to win but can't
  // be pressed. If that reward was taken before, the number is 0 and the button is hidden.
  const uint32_t stars = isAhead && !Phone().IsRankReward(rival.id) ? row.reward : waiting;
  page.stars->SetText(LanguageUtility::Number(stars));
  page.claim->Owner().SetActive(stars > 0);
  UIHelper::SetUsable(page.claim, waiting > 0);
}

// After a successful claim the whole page is filled again, because ShowRival turns to the next one
// ahead as soon as no stars wait.
void BankController::GetRankReward() {
  if (!Phone().ClaimRankReward(Engine::Input::Position())) return;
  RefreshMine();
  ShowBadges();
  TellBadges();
}

template std::shared_ptr<Controller> Features::NewController<BankController>();

}  // namespace Nuvor::Game
