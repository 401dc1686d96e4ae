#include "phone/BankController.h"

#include <algorithm>
#include <array>

#include "core/ControllerManager.h"
#include "core/GamePlayer.h"
#include "core/KnownIds.h"
#include "core/MakeFeature.h"
#include "core/events/CityEvents.h"
#include "core/events/HostEvents.h"
#include "core/events/WalletEvents.h"
#include "core/save/BaseData.h"
#include "core/tables/CityTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/app/Input.h"
#include "engine/motion/Tween.h"
#include "foundation/events/EventEmitter.h"
#include "mall/MallModel.h"
#include "phone/PhoneClock.h"
#include "phone/PhoneModel.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "town/GreatBuildingController.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;

namespace {

const TextId accountTitle{43}, rankingTitle{44}, worthTitle{659}, bossText{618}, aheadText{1627};

constexpr float bannerRest = 80, otherTab = 0.5f;  // height of the hidden banner; alpha of other tabs
constexpr float openTab = 89, closedTab = 77;      // their heights: only the open one covers the line below

PhoneModel& Phone() { return The<PhoneModel>(); }

std::string BossIcon() { return Engine::Format("icon_Boss_00{0}", The<BaseData>().BossId); }
std::string NetWorth() { return LanguageUtility::Number(BagController::GetNetWorth()); }

const Tables::tWealthLimit* LevelAfter(uint32_t steps) {
  return Table<Tables::tWealthLimit>::FindItemByID(The<PhoneData>().bankLv + steps);
}

std::array<UIBankView::Tab*, 3> TabsOf(UIBankView& view) {
  return {&view.tabCash, &view.tabRank, &view.tabMine};
}

void TellBadges() {
  EventEmitter::Emit(GetNumPhoneEvent());
  EventEmitter::Emit(GetNumHostEvent());
}

}  // namespace

void BankController::OnRegisterPersistentEvent() {
  screen.EachSecond([](UIBankView& view) { view.bankTime->SetText(PhoneClock()); });
}

void BankController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  Phone().NofitySorting();
  screen.Open([this](UIBankView&) { SwitchPage(UIBankView::Cash); });
}

void BankController::OnExited() {
  Controller::OnExited();
  screen.Close();
}

void BankController::Init(UIBankView& view) {
  UIHelper::OnBack(view.btnBankQuit, [] { ControllerManager::ExitSystem(SystemEntry::Bank); });
  for (const UIBankView::Page page : {UIBankView::Cash, UIBankView::Rank, UIBankView::Mine})
    UIHelper::OnButton(TabsOf(view)[page]->button, [this, page] { SwitchPage(page); });
  UIHelper::ShowWhilePressed(view.rankTipsBtn, view.rankTipsPage);
  UIHelper::OnButton(view.btnApply, [this] { BankLvlUp(); });
  UIHelper::OnButton(view.rewardBtn, [this] { GetRankReward(); });
  view.rankScroll->itemCountFunc = [] { return static_cast<int>(Phone().GetRankList().size()); };
  view.rankScroll->FillRows<RankRow>("item", [this](int index, RankRow& row) { UpdateItem(index, row); });
}

void BankController::SwitchPage(UIBankView::Page page) {
  UIBankView& view = *screen;
  const std::array pages{view.cashPage, view.rankPage, view.minePage};
  for (size_t i = 0; i < pages.size(); ++i) {
    const bool isOpen = i == static_cast<size_t>(page);
    pages[i]->SetActive(isOpen);
    const auto& face = TabsOf(view)[i]->fade;
    face->alpha = isOpen ? 1 : otherTab;
    face->Owner().GetBox()->SetHeight(isOpen ? openTab : closedTab);
  }
  Engine::Tweens::StopAll(view.bankLvlUp);
  view.bankLvlUp->GetBox()->SetPosition({0, bannerRest});
  if (page == UIBankView::Cash) RefreshBank();
  if (page == UIBankView::Rank) RefreshRank();
  if (page == UIBankView::Mine) RefreshMine();
  ShowBadges();
}

void BankController::ShowBadges() {
  screen->applyRedPoint->SetActive(Phone().CanLevelUp());
  screen->mineRp->SetActive(Phone().GetRewardNum(Phone().GetRank()) > 0);
}

// --- The account

void BankController::RefreshBank() {
  UIBankView& view = *screen;
  view.title->SetText(LanguageUtility::ToWords(accountTitle));
  view.iconCash->sprite = view.GetSprite(BossIcon());
  view.nameCash->SetText(The<BaseData>().BossName);
  view.cashNum->SetText(BagController::GetCashString());
  const auto* const level = LevelAfter(0);
  const int32_t limit = level ? level->wealth_limit : 0;
  view.cashLimit->SetText("/ " + LanguageUtility::Number(limit));
  view.cashCurrent->SetFillAmount(static_cast<float>(BagController::GetCashNum()) /
                                  static_cast<float>(std::max(1, limit)));
  const auto* const next = LevelAfter(1);
  view.bottomMsg->SetActive(next);
  view.lvlMaxGO->SetActive(!next);
  view.cashNextLvl->SetText(next ? LanguageUtility::Number(next->wealth_limit) : "MAX");
  view.starNeed->SetText(next ? LanguageUtility::Number(next->fame) : "MAX");
  UIHelper::SetUsable(view.btnApply, Phone().CanLevelUp());
}

void BankController::BankLvlUp() {
  if (!Phone().CanLevelUp()) return;
  Engine::MoveAnchoredTo(screen->bankLvlUp, {0, 0}, 0.5f);
  The<PhoneData>().SetBankLvl();
  BagController::bagModel->SetCashLimit(The<PhoneData>().bankLv);
  EventEmitter::Emit(RefreshCashEarn());  // there is room for it again
  RefreshBank();
  ShowBadges();
  TellBadges();
}

// --- The ranking

void BankController::RefreshRank() {
  UIBankView& view = *screen;
  view.title->SetText(LanguageUtility::ToWords(rankingTitle));
  view.bossIcon->sprite = view.GetSprite(BossIcon());
  view.bossName->SetText(The<BaseData>().BossName);
  view.bossNetWorth->SetText(NetWorth());
  view.rankLbl->SetText(std::to_string(Phone().GetRank() + 1));
  view.rankScroll->UpdateData();
  view.rankScroll->ScrollTo(std::max(0, Phone().GetRank() - 1));
}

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
  UIBankView& view = *screen;
  const std::vector<RankItem>& list = Phone().GetRankList();
  const int32_t rank = Phone().GetRank();
  view.title->SetText(LanguageUtility::ToWords(worthTitle));
  view.mineIcon->sprite = view.GetSprite(BossIcon());
  view.mineName->SetText(LanguageUtility::ToWords(bossText, The<BaseData>().BossName));
  view.mineNetWorth->SetText(NetWorth());
  view.mineRank->SetText(std::to_string(rank + 1));
  view.mineHouse->SetText(LanguageUtility::Number(GreatBuildingController::GetAllHouseNetWorth()));
  view.mineCar->SetText(LanguageUtility::Number(GreatBuildingController::GetAllCarNetWorth()));
  view.mineMall->SetText(LanguageUtility::Number(The<MallModel>().GetMallNetWorth()));

  const size_t below = static_cast<size_t>(rank + 1);
  view.bottomPanel->SetActive(below < list.size());
  if (below >= list.size()) return;
  const RankItem& rival = list[below];
  view.rankTips->SetText(LanguageUtility::ToWords(aheadText, rival.name));
  view.npcIcon->sprite = view.GetSprite(rival.avatar);
  if (rival.config()) view.npcLog->SetText(LanguageUtility::ToWords(rival.config()->dialog));
  const uint32_t reward = Phone().GetRewardNum(rank);
  view.rewardNum->SetText(LanguageUtility::Number(reward));
  view.rewardBtn->Owner().SetActive(reward > 0);
}

void BankController::GetRankReward() {
  const std::vector<RankItem>& list = Phone().GetRankList();
  const int32_t rank = Phone().GetRank();
  const uint32_t stars = Phone().GetRewardNum(rank);
  if (stars == 0) return;
  for (size_t i = list.size(); i-- > static_cast<size_t>(rank + 1);) {
    if (list[i].config() && !Phone().IsRankReward(list[i].id)) Phone().AddRankReward(list[i].id);
  }
  BagController::AddItem(EAddWay::Bank, BagController::id_SOURCE_STAR, stars, Engine::Input::Position());
  RefreshMine();
  ShowBadges();
  TellBadges();
}

template std::shared_ptr<Controller> Features::NewController<BankController>();

}  // namespace Nuvor::Game
