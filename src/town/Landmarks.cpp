/*
 * Puts a sign on each building of the map and keeps sign, model and size in line with the saved
 * state. Make builds the list of marks, and a mark's index, its place, is what taps report and
 * what most calls here take. Show redraws one place from the saved building, so it has to be
 * called after a change. LookAt picks the place whose sign gives way to a preview, while PopUp,
 * Settle and Celebrate animate the buildings.
 */
#include "town/Landmarks.h"

#include <algorithm>
#include <utility>

#include "building/FloorData.h"
#include "core/GamePlayer.h"
#include "core/save/BaseData.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/TextFormat.h"
#include "engine/motion/Sequence.h"
#include "engine/scene/Template.h"
#include "foundation/KnownIds.h"
#include "presentation/audio/AudioT.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "town/BuildingTrade.h"
#include "town/CityMapData.h"
#include "town/CityMapModel.h"
#include "town/GreatBuildingController.h"
#include "town/MapWindow.h"
#include "town/PropertyVisit.h"

namespace Nuvor::Game {

using Engine::Object, Engine::Ref;
using Framework::EffectManager, Framework::UIHelper;
using Tables::tProperty, Tables::tRegion;

namespace {

const SoundId pops[]{SoundId(64), SoundId(65), SoundId(66)};
constexpr const char* popEffect = "Effect/Prefabs/landmark_pop.prefab";
constexpr const char* feast = "Effect/Prefabs/landmark_feast.prefab";

// The company is there, or the boss lives there.
bool IsHome(const BuildingData& building) {
  // The company has one office at a time, so an office counts as home by its id and not by being
  // owned.
  if (building.IsA(PropertyType::Office)) return building.buildingId == The<FloorData>().BuildingId;
  return building.IsA(PropertyType::House) && building.buildingState != 0;
}

Engine::Sprite IconOf(const BuildingData& building, const UICityMapView& view) {
  const bool isHome = IsHome(building);
  if (building.IsA(PropertyType::Office))
    return view.GetSprite(isHome ? "CityMap_OfficeIcon1" : "CityMap_OfficeIcon");
  // Other buildings use the icon of their table row, and an office that isn't home has returned
  // above.
  if (!isHome) return view.GetSprite(building.buildingConfig()->icon);
  return view.GetSprite(Engine::Format("head_Boss_00{0}", The<BaseData>().BossId + 1));
}

bool IsOpen(size_t region) { return region <= The<CityMapData>().areaIndex; }

bool CanImprove(const BuildingData& building) {
  const std::optional<uint32_t> price = BuildingTrade::Price(building);
  // Level 0 is a project not yet built and -1 any other building, so neither gets the arrow; nor
  // does one without a further price.
  return building.buildingLv > 0 && price && BagController::GetCashNum() >= *price;
}

}  // namespace

std::string Landmarks::ShortCash(uint32_t cash) {
  if (cash < 10'000) return std::to_string(cash);
  const auto [unit, letter] = cash < 1'000'000 ? std::pair(1000u, 'K') : std::pair(1'000'000u, 'M');
  // unit / 20 is half a tenth, which rounds to the nearest: 12345 gives 123 tenths and 12.3K,
  // 12950 gives 130 and plain 13K. The sum is in 64 bits because it would overflow 32 when
  // multiplied by 10.
  const uint64_t tenths = (uint64_t{cash} + unit / 20) * 10 / unit;
  const std::string number =
      tenths % 10 == 0 ? std::to_string(tenths / 10) : Engine::Format("{0}.{1}", tenths / 10, tenths % 10);
  return Framework::LanguageUtility::Fraction(number) + letter;
}

void Landmarks::Make(UICityMapView& newView, Taps newTaps) {
  view = newView;
  taps = std::move(newTaps);
  marks.clear();
  // Places are numbered anew, so an old one could now mean another building.
  looked.reset();
  const auto regions = Table<tRegion>::TableValues();
  // Regions beyond the view's area nodes, or nodes beyond the table, are left out.
  for (size_t i = 0; i < std::min(regions.size(), view->ListAreaNode.size()); ++i) {
    for (const tProperty& row : Table<tProperty>::TableValues()) {
      // Region by region, then in table order; PopUp raises the buildings of a region in this
      // order.
      if (row.area == regions[i].id) Add(i, row.id, row.mode_name);
    }
  }
}

void Landmarks::Add(size_t region, uint32_t buildingId, const std::string& name) {
  const Ref<Object> building = view->ListAreaNode[region].areaUnLock->Find(name);
  const Ref<Object> tip = building ? building->Find("UIPos") : nullptr;
  // Buildings that the scene doesn't have, or that have no spot for a sign, get no mark; places
  // therefore don't match table rows.
  if (!tip) return;
  const size_t place = marks.size();
  Mark& mark =
      marks.emplace_back(Mark{.buildingId = buildingId, .region = region, .model = building->Find("model")});
  // A building with a model has an empty lot beneath it, and the lot is what stays visible until
  // the project stands.
  mark.look = building->Find(mark.model ? "Lot" : "Look");
  // Taken now, while nothing is animated; later the scale may be anywhere between 0 and the full
  // size.
  mark.lookSize = mark.look->Scale();
  Engine::Bind(mark.sign, *Engine::CopyObject(*view->bubble, tip));
  TakeTaps(place, *building);
}

void Landmarks::TakeTaps(size_t place, const Object& building) {
  const CityMapBubble& sign = marks[place].sign;
  const auto onTap = [&](const Ref<FirmWare::EventAdaptor>& button, std::function<void(size_t)> Taps::*tap) {
    button->AssginPentrateSceneObject = view->MapSR->Owner();
    // Keeps the place and not the mark, since the list may move its marks as it grows.
    UIHelper::OnButton(button, [this, tap, place] { (taps.*tap)(place); });
  };
  onTap(sign.bg, &Taps::look);
  onTap(sign.OwnBg, &Taps::enter);
  onTap(sign.reward, &Taps::collect);

  const Ref<FirmWare::EventAdaptor> area = building.Find("Tap")->Get<FirmWare::EventAdaptor>();
  area->AssginPentrateSceneObject = view->MapSR->Owner();
  UIHelper::OnButton(area, [this, place] {
    // Without a sign a building takes no taps, as when the company has left it or its panel is
    // being looked at.
    if (!marks[place].sign.root->IsSwitchedOn()) return;
    (IsHome(BuildingAt(place)) ? taps.enter : taps.look)(place);
  });
}

BuildingData& Landmarks::BuildingAt(size_t place) const {
  // Can rely on an entry, because the model adds one for each table row and marks come from those
  // rows.
  return *The<CityMapModel>().GetBuildingData(marks[place].buildingId);
}

std::optional<size_t> Landmarks::PlaceOf(uint32_t buildingId) const {
  const auto mark = std::ranges::find(marks, buildingId, &Mark::buildingId);
  // Buildings in regions that are still closed count as not found, unlike in SignOf and HouseOf.
  if (mark == marks.end() || !IsOpen(mark->region)) return std::nullopt;
  return static_cast<size_t>(mark - marks.begin());
}

Ref<Object> Landmarks::SignOf(uint32_t buildingId) const {
  const auto mark = std::ranges::find(marks, buildingId, &Mark::buildingId);
  return mark == marks.end() ? nullptr : mark->sign.root;
}

Ref<Object> Landmarks::HouseOf(uint32_t buildingId) const {
  const auto mark = std::ranges::find(marks, buildingId, &Mark::buildingId);
  return mark == marks.end() ? nullptr : mark->look;
}

void Landmarks::ShowAll() {
  for (size_t place = 0; place < marks.size(); ++place) Show(place);
}

void Landmarks::Show(size_t place) {
  const Mark& mark = marks[place];
  const BuildingData& building = BuildingAt(place);
  ShowSign(mark.sign, building);
  // Moves only go forward: offices that the company has left have no sign.
  const bool isLeft = building.IsA(PropertyType::Office) && building.buildingId < The<FloorData>().BuildingId;
  // With nothing looked at, `looked` is empty and differs from any place, so no sign is hidden for
  // it.
  mark.sign.root->SetActive(!isLeft && place != looked);
  if (mark.model) ShowModel(*mark.model, building.buildingLv > 0, place == looked);
}

void Landmarks::ShowSign(const CityMapBubble& sign, const BuildingData& building) const {
  constexpr float iconSize = 50, portraitSize = 66;
  const bool isOffice = building.IsA(PropertyType::Office), isHome = IsHome(building);
  sign.bg->Owner().SetActive(!isHome);
  sign.OwnBg->Owner().SetActive(isHome);
  // Houses and projects keep the ordinary face even when they can be bought.
  const bool isForSale = isOffice && building.buildingState == 0;
  sign.face->sprite = view->GetSprite(isForSale ? "icon_citymap_bumble2" : "icon_citymap_bumble");
  sign.icon->sprite = IconOf(building, *view);
  // A house that is the player's shows the boss's portrait, which is larger; the company's own
  // office keeps an icon of normal size.
  sign.icon->Owner().GetBox()->SetSize(Engine::Vector2(isHome && !isOffice ? portraitSize : iconSize));
  sign.icon->Owner().GetBox()->SetPosition({0, isHome ? 66 : 60});
  sign.up->SetActive(CanImprove(building));
  sign.reward->Owner().SetActive(building.cash > 0);
  sign.rewardNum->SetText(ShortCash(building.cash));
}

Ref<Object> Landmarks::FullTill() const {
  const Mark* fullest = nullptr;
  uint32_t most = 0;
  for (const Mark& mark : marks) {
    const BuildingData& building = *The<CityMapModel>().GetBuildingData(mark.buildingId);
    // Of tills with equal cash the first mark wins, as a later one has to hold more.
    if (!GreatBuildingController::IsTillFull(building) || building.cash <= most) continue;
    fullest = &mark;
    most = building.cash;
  }
  return fullest ? fullest->sign.root : nullptr;
}

bool Landmarks::CanBeSeen(const MapWindow& window) const {
  // Signs in closed regions don't count, even when the window is over them.
  return std::ranges::any_of(
      marks, [&](const Mark& mark) { return IsOpen(mark.region) && window.Shows(*mark.sign.root); });
}

Engine::Vector3 Landmarks::MiddleOf(size_t region) const {
  Engine::Vector3 sum(0);
  float count = 0;
  for (const Mark& mark : marks) {
    if (mark.region != region) continue;
    sum += mark.sign.root->WorldPosition();
    ++count;
  }
  // A region without marks gives the zero vector instead of dividing by 0.
  return sum / std::max(count, 1.0f);
}

// Raises the region's buildings one after another, each starting when the one before has reached
// its peak. With `after` 1 the first rises from 1 to 1.25 s, settles until 1.4 s and then gets its
// sign, while the second starts at 1.25 s.
void Landmarks::PopUp(size_t region, float after) {
  constexpr float rise = 0.25f, settle = 0.15f, signTime = 0.3f;
  size_t sound = 0;
  for (const Mark& mark : marks) {
    if (mark.region != region) continue;
    // The remembered size is the goal, not the present one, which an unfinished animation may have
    // left too small.
    const Engine::Vector3 size = mark.lookSize;
    // Flattened at once, so that the building isn't seen at full height while it waits for its
    // turn.
    mark.look->SetScale({size.x, 0, size.z});
    Engine::ScaleTo(mark.look, {size.x, size.y * 1.25f, size.z}, rise).After(after);
    Engine::ScaleTo(mark.look, size, settle).With(Engine::Ease::InOutQuad).After(after + rise);
    mark.sign.root->SetScale(0);
    Engine::ScaleTo(mark.sign.root, Engine::Vector3(1), signTime)
        .With(Engine::Ease::OutBack)
        .After(after + rise + settle);
    const Ref<Object> place = mark.look->Parent();
    // Hangs on the parent and not on the look, which is why Settle has to stop both.
    Engine::Sequence(place).Pause(after).Call([sound, place] {
      // From the third building on, the last sound repeats.
      AudioT::PlayGeneralAudio(pops[std::min(sound, std::size(pops) - 1)]);
      EffectManager::PlayOn(popEffect, place);
    });
    ++sound;
    after += rise;
  }
}

void Landmarks::Settle() {
  for (const Mark& mark : marks) {
    // Drops the sounds and effects still waiting for their turn, so that none come after the map
    // has settled.
    Engine::Tweens::StopAll(mark.look->Parent());
    for (const Ref<Object>& each : {mark.look, mark.sign.root}) Engine::Tweens::StopAll(each, true);
  }
}

void Landmarks::LookAt(std::optional<size_t> place) {
  // Must change before the redraws, because Show compares each place with it: the old one gets its
  // sign back and loses its preview, and the new one the reverse.
  const std::optional<size_t> before = std::exchange(looked, place);
  if (before) Show(*before);
  if (place) Show(*place);
}

void Landmarks::ShowModel(Object& model, bool isBuilt, bool isPlanned) {
  // A project that is neither built nor looked at shows just its lot.
  model.SetActive(isBuilt || isPlanned);
  model.EachBelow<Engine::Graphic>([isBuilt](Engine::Graphic& part) {
    // Set on each call, so the preview look goes away once the project is built.
    part.look.mode = isBuilt ? Engine::LookMode::Normal : Engine::LookMode::Preview;
  });
}

void Landmarks::Celebrate(size_t place) {
  const Mark& mark = marks[place];
  const Ref<Object> house = mark.model ? mark.model : mark.look;
  // A model rests at scale 1, while a look has the size measured in Add.
  const Engine::Vector3 size = mark.model ? Engine::Vector3(1) : mark.lookSize;
  // A celebration still running would pull at the same scale.
  Engine::Tweens::StopAll(house);
  constexpr float step = 0.2f;
  // Squashed, stretched, then back to its own size, in three steps of 0.2 s; the depth stays as it
  // is.
  Engine::ScaleTo(house, size * Engine::Vector3(1.5f, 0.5f, 1), step);
  Engine::ScaleTo(house, size * Engine::Vector3(0.5f, 1.5f, 1), step).After(step);
  Engine::ScaleTo(house, size, step).After(2 * step);
  EffectManager::PlayOn(feast, house->Parent());
  PropertyVisit::Cheer();
}

}  // namespace Nuvor::Game
