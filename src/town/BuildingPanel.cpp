#include "town/BuildingPanel.h"

#include "building/FloorData.h"
#include "core/GamePlayer.h"
#include "core/KnownIds.h"
#include "core/Tips.h"
#include "core/wallet/BagController.h"
#include "engine/base/Clock.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "town/BuildingTrade.h"
#include "town/CityMapData.h"

namespace Nuvor::Game {

using Framework::LanguageUtility, Framework::UIHelper;

namespace {

// By tProperty.improve_type.
const TextId gainTexts[]{TextId(608), TextId(611), TextId(610)};

std::string GainOf(const BuildingData& building) {
  const auto kind = static_cast<size_t>(building.buildingConfig()->improve_type);
  return kind < std::size(gainTexts)
             ? LanguageUtility::ToWords(gainTexts[kind], BuildingTrade::Gain(building))
             : "";
}

const TextId starsMissingText{16054}, netWorthMissingText{16055};

std::string ObstacleOf(const BuildingData& building) {
  const Tables::tProperty& row = *building.buildingConfig();
  switch (BuildingTrade::LackFor(building)) {
    case BuildingTrade::Lack::Stars:
      return LanguageUtility::ToWords(starsMissingText, row.starNeed);
    case BuildingTrade::Lack::NetWorth:
      return LanguageUtility::ToWords(netWorthMissingText, row.wealth_request[0]);
    default:
      return {};
  }
}

}  // namespace

void BuildingPanel::Init(UICityMapView& newView, Deeds newDeeds) {
  view = newView;
  deeds = std::move(newDeeds);
  const BuildingInfo& info = view->info;
  price.Init(info.btnBuy, info.price, [this] { Do(deeds.buy); });
  UIHelper::OnButton(info.btnMove, [this] { Do(deeds.move); });
  UIHelper::OnButton(info.btnGo, [this] {
    if (!obstacle.empty()) return Tips::ShowTips(obstacle);
    Do(deeds.enter);
  });
  UIHelper::OnClose(info.btnCross, [this] { Close(); });
  info.btnAround->AssginPentrateSceneObject = view->MapSR->Owner();
  info.btnAround->onPointerClick.Add([this] { Close(); });
}

// The buttons share a place: the second of two quick taps was meant for the one before.
void BuildingPanel::Do(const std::function<void()>& deed) {
  constexpr double pause = 0.5;
  const double now = Engine::Clock::runTime;
  if (now - lastDeed < pause) return;
  lastDeed = now;
  deed();
}

void BuildingPanel::Open(const BuildingData& building, const Engine::Object& sign) {
  const BuildingInfo& info = view->info;
  const Tables::tProperty& row = *building.buildingConfig();
  info.name->SetText(LanguageUtility::ToWords(row.name));
  info.describe->SetText(LanguageUtility::ToWords(row.describe));
  info.typeIcon->sprite = view->GetSprite(row.icon);
  info.buildingIcon->sprite = view->GetSprite(row.building_icon + "-big");
  info.anchor->SetWorldPosition(sign.WorldPosition());
  Refresh(building);
  info.root->SetActive(true);
}

void BuildingPanel::Refresh(const BuildingData& building) {
  const BuildingInfo& info = view->info;
  const Tables::tProperty& row = *building.buildingConfig();
  const bool isProject = building.IsA(PropertyType::GreatProject), isNew = building.buildingState == 0;
  info.unlockInfo->SetActive(isNew && !isProject);
  info.stars->SetText(LanguageUtility::Number(row.starNeed));
  const int32_t netWorth = row.wealth_request.empty() ? 0 : row.wealth_request[0];
  info.projectTip->SetActive(isNew && isProject && netWorth > 0);
  info.netWorth->SetText(LanguageUtility::Number(netWorth));
  info.projectInfo->SetActive(isProject);
  if (isProject) info.gain->SetText(GainOf(building));
  ShowWay(building);
}

// One thing can be done at a time: buy, then move in, then go there.
void BuildingPanel::ShowWay(const BuildingData& building) {
  const BuildingInfo& info = view->info;
  const std::optional<uint32_t> cost = BuildingTrade::Price(building);
  const bool isProject = building.IsA(PropertyType::GreatProject);
  const bool canMove =
      !cost && building.IsA(PropertyType::Office) && building.buildingId != The<FloorData>().BuildingId;
  info.btnBuy->Owner().SetActive(cost.has_value());
  obstacle = ObstacleOf(building);
  if (cost) price.Show({BagController::id_SOURCE_CASH, *cost}, obstacle);
  info.btnMove->Owner().SetActive(canMove);
  info.btnGo->Owner().SetActive(!cost && !canMove && !isProject);
  UIHelper::SetGrey(info.btnGo, !obstacle.empty());
  info.maxLevelTip->SetActive(!cost && isProject);
}

void BuildingPanel::Close() {
  if (!IsOpen()) return;
  view->info.root->SetActive(false);
  deeds.closed();
}

}  // namespace Nuvor::Game
