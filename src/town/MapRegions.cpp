/*
 * Keeps the districts of the map in step with the saved areaIndex and the player's stars. Init
 * binds one node for each tRegion row, in table order, so that one index means the same region in
 * the table, in ListAreaNode and in areaIndex. A tap on an unlock button only saves the new index
 * and emits NewAreaEvent; the districts look different after the next Show. Init has to come
 * first, as Show and Opener read the view it stores.
 */
#include "town/MapRegions.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/events/CityEvents.h"
#include "core/tables/CityTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/Log.h"
#include "engine/base/TextFormat.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "town/CityMapData.h"
#include "town/CityMapModel.h"

namespace Nuvor::Game {

void MapRegions::Init(UICityMapView& newView) {
  view = newView;
  view->ListAreaNode.clear();
  for (const Tables::tRegion& row : Table<Tables::tRegion>::TableValues()) {
    const Engine::Ref<Engine::Object> district = view->map->Find(Engine::Format("district_{0}", row.id));
    if (!district) return Engine::Log::Error("region {0} isn't on the map", row.id);
    Engine::Bind(view->ListAreaNode.emplace_back(), *district);
  }
  for (size_t i = 0; i < view->ListAreaNode.size(); ++i) {
    Framework::UIHelper::OnButton(view->ListAreaNode[i].btn_Unlock, [i] {
      // The index is stored and saved before the event goes out, so a listener that reads
      // CityMapData finds the new region already open.
      The<CityMapData>().SetAreaIndex(static_cast<uint32_t>(i));
      The<CityMapData>().SaveData(true);
      Framework::EventEmitter::Emit(NewAreaEvent{.Index = static_cast<uint32_t>(i)});
    });
  }
}

void MapRegions::Show(std::optional<size_t> opening) {
  const auto regions = Table<Tables::tRegion>::TableValues();
  const size_t open = The<CityMapData>().areaIndex;
  const uint32_t stars = BagController::GetStarNum();
  // The list of nodes is shorter than the table when Init has stopped at a district that it
  // couldn't find.
  for (size_t i = 0; i < std::min(regions.size(), view->ListAreaNode.size()); ++i) {
    const AreaNode& node = view->ListAreaNode[i];
    const auto needed = static_cast<uint32_t>(regions[i].starNeed);
    // With areaIndex 1, regions 0 and 1 are open, 2 is next, and from 3 on they are locked with
    // neither star bar nor button.
    const bool isLocked = i > open, isNext = i == open + 1;
    // A region that is just opening counts as unlocked already, yet keeps its lock part active so
    // that its clouds can still be seen leaving.
    node.areaLock->SetActive(isLocked || i == opening);
    node.areaUnLock->SetActive(!isLocked);
    node.areaName->SetText(Framework::LanguageUtility::ToWords(regions[i].name));
    node.areaName->color.a = isLocked ? 1 : 0.4f;
    node.lockingItem->SetActive(isNext && stars < needed);
    node.btn_Unlock->Owner().SetActive(isNext && stars >= needed);
    node.tx_Star->SetText(Engine::Format("{0}", needed));
    node.value_Star->SetText(Engine::Format("{0}/{1}", stars, needed));
    // At least 1 as divisor, since a region may need 0 stars. 30 stars of 40 give 0.75.
    node.sld_Star->SetValue(static_cast<float>(stars) / static_cast<float>(std::max(needed, 1u)));
  }
}

Engine::Ref<Engine::Object> MapRegions::Opener() const {
  // Once the last region is open, this lies past the end of the list and there is no button to
  // return.
  const size_t next = size_t{The<CityMapData>().areaIndex} + 1;
  if (The<CityMapModel>().CheckMapProgress() == 0 || next >= view->ListAreaNode.size()) return nullptr;
  return view->ListAreaNode[next].btn_Unlock->Owner();
}

}  // namespace Nuvor::Game
