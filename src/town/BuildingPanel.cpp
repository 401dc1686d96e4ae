/*
 * Fills the panel that opens over a building on the city map and offers the one thing that can be
 * done there. Init attaches the buttons once and keeps the deeds, callbacks that carry out buying,
 * moving and entering. Open places and fills the panel for one building; Refresh updates the facts
 * that change with a purchase and ends in ShowWay, which picks the button. The obstacle that
 * ShowWay stores is read again when the button is tapped.
 */
#include "town/BuildingPanel.h"

#include <algorithm>
#include <cmath>

#include "building/FloorData.h"
#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "core/tips/Tips.h"
#include "core/wallet/BagController.h"
#include "engine/motion/Tween.h"
#include "foundation/KnownIds.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "town/BuildingTrade.h"
#include "town/CityMapData.h"
#include "town/GreatBuildingController.h"
#include "town/HouseSize.h"

namespace Nuvor::Game {

using Framework::LanguageUtility, Framework::UIHelper;

namespace {

// By tProperty.improve_type.
const TextId gainTexts[]{TextId(608), TextId(611), TextId(610)};
// Runs parallel to gainTexts: ShowGain checks the index against the length of that array alone, so
// both must be equally long.
constexpr const char* gainIcons[] = {"high-voltage", "smiling-face-with-smiling-eyes", "dollar-banknote"};

const TextId starsMissingText{16054}, netWorthMissingText{16055}, levelText{8743}, netWorthText{313};
const TextId housesText{8730}, roomsText{8731}, desksText{8732}, officesText{8733};

// What it gives at the next level; once it is built, beside what it gives now. Two numbers of mood would look
// like money.
std::string GainOf(const BuildingData& building, size_t kind) {
  // A project that isn't mood and goes from 10 to 15 shows its level and both numbers. If the two
  // gains are equal, a single number is shown.
  const int32_t gain = BuildingTrade::Gain(building), next = BuildingTrade::NextGain(building);
  const bool isMood = kind == static_cast<size_t>(GreatBuildingController::Bonus::Mood);
  if (isMood || next == gain) return LanguageUtility::ToWords(gainTexts[kind], next);
  return LanguageUtility::ToWords(levelText, building.buildingLv,
                                  building.buildingConfig()->unlock_require.size(),
                                  LanguageUtility::Number(gain), LanguageUtility::Number(next));
}

// Of a great project, and what a home adds to the net worth.
void ShowGain(const BuildingInfo& info, const BuildingData& building) {
  const Tables::tProperty& row = *building.buildingConfig();
  const bool isHome = building.IsA(PropertyType::House), isProject = building.IsA(PropertyType::GreatProject);
  info.projectInfo->SetActive(isHome || isProject);
  // A negative type would become a huge number here and fail the check of the range below.
  const auto kind = static_cast<size_t>(row.improve_type);
  if (isHome) {
    info.gain->SetText(LanguageUtility::ToWords(netWorthText, row.wealth_buff));
    info.gainIcon->sprite = Engine::Sprite("Icon/money-bag");
  } else if (isProject && kind < std::size(gainTexts)) {
    info.gain->SetText(GainOf(building, kind));
    info.gainIcon->sprite = Engine::Sprite(std::string("Icon/") + gainIcons[kind]);
  }
}

constexpr float countTime = 0.6f;  // seconds

// An empty text means that nothing is in the way; the price button and btnGo both go by that.
std::string ObstacleOf(const BuildingData& building) {
  const Tables::tProperty& row = *building.buildingConfig();
  switch (BuildingTrade::LackFor(building)) {
    case BuildingTrade::Lack::Stars:
      return LanguageUtility::ToWords(starsMissingText, row.starNeed);
    case BuildingTrade::Lack::NetWorth:
      // Counts on the first entry being there whenever the net worth is what is lacking.
      return LanguageUtility::ToWords(netWorthMissingText, row.wealth_request[0]);
    default:
      return {};
  }
}

// Desks an office, or offices where those stay the same.
void ShowGains(const NextHouseInfo& next, const HouseSize& now, const HouseSize& then) {
  // The third line has two uses. If both houses have 4 desks an office, but 10 and 14 offices, it
  // shows 10 and 14 offices; if the desks differ, it shows those.
  const bool hasMoreDesks = now.desks != then.desks;
  const struct {
    const char* icon;
    int32_t before, after;
    uint32_t name;
  } gains[] = {{"houses", now.houses, then.houses, housesText},
               {"key", now.rooms, then.rooms, roomsText},
               {"chair", hasMoreDesks ? now.desks : now.offices, hasMoreDesks ? then.desks : then.offices,
                hasMoreDesks ? desksText : officesText}};
  // The view decides the number of lines, which must not exceed the three entries above.
  for (size_t i = 0; i < next.gains.size(); ++i) {
    next.gains[i].icon->sprite = Engine::Sprite(std::string("Icon/") + gains[i].icon);
    next.gains[i].before->SetText(std::to_string(gains[i].before));
    next.gains[i].after->SetText(std::to_string(gains[i].after));
    next.gains[i].name->SetText(LanguageUtility::ToWords(gains[i].name));
  }
}

}  // namespace

void BuildingPanel::Init(UICityMapView& newView, Deeds newDeeds) {
  view = newView;
  deeds = std::move(newDeeds);
  const BuildingInfo& info = view->info;
  // The callbacks here look up the deeds through this panel when they are tapped, so it has to
  // live as long as the buttons.
  price.Init(info.btnBuy, info.price, [this] { deeds.buy(); });
  UIHelper::OnButton(info.btnMove, [this] { deeds.move(); });
  UIHelper::OnButton(info.btnGo, [this] {
    // The text is the one of the latest ShowWay. Greyed or not, the button answers a tap, and
    // tells what is missing instead of entering.
    if (!obstacle.empty()) return Tips::ShowTips(obstacle);
    deeds.enter();
  });
  for (const auto& way : {info.btnMove, info.btnGo}) Framework::TapPause::Of(way);  // where the price was
  UIHelper::OnClose(info.btnCross, [this] { Close(); });
  info.btnAround->AssginPentrateSceneObject = view->MapSR->Owner();
  info.btnAround->onPointerClick.Add([this] { Close(); });
}

void BuildingPanel::Open(const BuildingData& building, const Engine::Object& sign) {
  const BuildingInfo& info = view->info;
  const Tables::tProperty& row = *building.buildingConfig();
  info.name->SetText(LanguageUtility::ToWords(row.name));
  info.describe->SetText(LanguageUtility::ToWords(row.describe));
  info.typeIcon->sprite = view->GetSprite(row.icon);
  info.buildingIcon->sprite = view->GetSprite(row.building_icon + "-big");
  // Cancels the scale of the map: at 1.25 the panel gets 0.8 and so keeps its size.
  info.root->SetScale(1 / view->MapSR->content->Scale().x);  // in wide windows only the map is larger
  info.anchor->SetWorldPosition(sign.WorldPosition());
  // Comes before the panel is switched on, so the figures of the building shown before don't
  // appear.
  Refresh(building);
  info.root->SetActive(true);
  const bool isHouse = IsNextHouse(building);
  info.layout->Play(isHouse ? "house" : "building");
  if (isHouse) ShowNextHouse(row);
}

// An office building other than the one the company is in, whether it is bought already or not.
bool BuildingPanel::IsNextHouse(const BuildingData& building) {
  return building.IsA(PropertyType::Office) && building.buildingId != The<FloorData>().BuildingId;
}

void BuildingPanel::ShowNextHouse(const Tables::tProperty& row) {
  const NextHouseInfo& next = view->info.nextHouse;
  next.house->sprite = Engine::Sprite("Plans/plan-" + row.mode_name);
  next.newRooms->sprite = Engine::Sprite("Plans/plan-" + row.mode_name + "-new");
  constexpr float room = 236;  // below the edge of the picture
  // Shrinks a picture that is too high, but enlarges none: a height of 472 gives 0.5, one of 100
  // stays at 1. The lower limit of 1 keeps an empty sprite from causing a division by zero.
  const float scale = std::min(1.0f, room / std::max(next.house->sprite.Size().y, 1.0f));
  // Both pictures take the scale of the first, so the new rooms still lie where they belong on the
  // plan.
  for (const auto& part : {next.house, next.newRooms}) part->Owner().SetScale(scale);
  next.describe->SetText(LanguageUtility::ToWords(row.describe));

  const HouseSize now = HouseSize::Of(The<FloorData>().BuildingId), then = HouseSize::Of(row.id);
  ShowGains(next, now, then);

  // What matters is the difference to the present rent; if that is 1000 and the next house would
  // bring 1500, more is 500.
  const int64_t rent = The<FloorModel>().GetTotalRent(), more = now.RentIn(then, rent) - rent;
  next.rentBefore->SetText(LanguageUtility::Number(rent));
  next.rentTime->SetText("/" + LanguageUtility::Duration(FloorModel::rentPeriod));
  // Counts up from the present rent to the next: halfway between 1000 and 1500 it shows 1250. The
  // values are captured by copy, as the tween runs on after this method has returned.
  Engine::Tweens::Start(next.rentAfter, countTime, [label = next.rentAfter, rent, more](float part) {
    // Multiplied as double, because a float has too few digits for large sums.
    label->SetText(LanguageUtility::Number(rent + std::llround(static_cast<double>(more) * part)));
  });
}

void BuildingPanel::Refresh(const BuildingData& building) {
  const BuildingInfo& info = view->info;
  const Tables::tProperty& row = *building.buildingConfig();
  const bool isProject = building.IsA(PropertyType::GreatProject), isNew = building.buildingState == 0;
  // Great projects may ask for more than stars.
  const int32_t netWorth = isProject && !row.wealth_request.empty() ? row.wealth_request[0] : 0;
  // For a new building either this or projectTip is shown, depending on whether a net worth is
  // asked for; once it is built, both are hidden.
  info.unlockInfo->SetActive(isNew && netWorth == 0);
  info.hasStars->SetActive(IsNextHouse(building) &&
                           BuildingTrade::LackFor(building) == BuildingTrade::Lack::Nothing);
  // Fills the labels of both places, whichever of them is visible.
  for (const auto& stars : {info.stars, info.projectStars})
    stars->SetText(LanguageUtility::Number(row.starNeed));
  info.projectTip->SetActive(isNew && netWorth > 0);
  info.netWorth->SetText(LanguageUtility::Number(netWorth));
  ShowGain(info, building);
  ShowWay(building);
}

// One thing can be done at a time: buy, then move in, then go there.
void BuildingPanel::ShowWay(const BuildingData& building) {
  const BuildingInfo& info = view->info;
  // No price means that there is nothing to buy, and the later ways come into question.
  const std::optional<uint32_t> cost = BuildingTrade::Price(building);
  const bool isProject = building.IsA(PropertyType::GreatProject);
  // An office that is paid for, but not the one the company is in. After the move this is false,
  // and btnGo takes its place.
  const bool canMove =
      !cost && building.IsA(PropertyType::Office) && building.buildingId != The<FloorData>().BuildingId;
  info.btnBuy->Owner().SetActive(cost.has_value());
  // Set before the price is shown, which takes it as well, and for each building anew, so no text
  // of an earlier one remains.
  obstacle = ObstacleOf(building);
  if (cost) price.Show({BagController::id_SOURCE_CASH, *cost}, obstacle);
  info.btnMove->Owner().SetActive(canMove);
  info.btnGo->Owner().SetActive(!cost && !canMove && !isProject);
  UIHelper::SetGrey(info.btnGo, !obstacle.empty());
  // A great project can neither be entered nor moved into; without a price the tip stands where a
  // button would be.
  info.maxLevelTip->SetActive(!cost && isProject);
}

void BuildingPanel::Close() {
  // Several ways lead here, so a panel that is closed already must not report it to the deeds
  // again.
  if (!IsOpen()) return;
  view->info.root->SetActive(false);
  deeds.closed();
}

}  // namespace Nuvor::Game
