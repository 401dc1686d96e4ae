#include "town/MapRegions.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/events/CityEvents.h"
#include "core/tables/CityTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/TextFormat.h"
#include "engine/ui/Group.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "town/CityMapData.h"

namespace Nuvor::Game {

using Engine::Object, Engine::Ref;

void MapRegions::Init(UICityMapView& newView) {
  view = newView;
  for (size_t i = 0; i < view->ListAreaNode.size(); ++i) {
    Framework::UIHelper::OnButton(view->ListAreaNode[i].btn_Unlock, [i] {
      The<CityMapData>().SetAreaIndex(static_cast<uint32_t>(i));
      Framework::EventEmitter::Emit(NewAreaEvent{.Index = static_cast<uint32_t>(i)});
    });
  }
}

void MapRegions::Show() {
  const auto regions = Table<Tables::tRegion>::TableValues();
  const size_t open = The<CityMapData>().areaIndex;
  const uint32_t stars = BagController::GetStarNum();
  for (size_t i = 0; i < std::min(regions.size(), view->ListAreaNode.size()); ++i) {
    const AreaNode& node = view->ListAreaNode[i];
    const auto needed = static_cast<uint32_t>(regions[i].starNeed);
    const bool isLocked = i > open, isNext = i == open + 1;
    node.areaLock->SetActive(isLocked || (i == revealed && parting.IsRunning()));
    node.areaUnLock->SetActive(!isLocked);
    node.areaName->SetText(Framework::LanguageUtility::ToWords(regions[i].name));
    node.areaName->color.a = isLocked ? 1 : 0.4f;
    node.lockingItem->SetActive(isNext && stars < needed);
    node.btn_Unlock->Owner().SetActive(isNext && stars >= needed);
    node.tx_Star->SetText(Engine::Format("{0}", needed));
    node.value_Star->SetText(Engine::Format("{0}/{1}", stars, needed));
    node.sld_Star->SetValue(static_cast<float>(stars) / static_cast<float>(std::max(needed, 1u)));
  }
}

void MapRegions::Reveal(size_t region) {
  if (region >= view->ListAreaNode.size()) return;
  constexpr float seconds = 1.2f, way = 3.5f;
  const Ref<Object> clouds = view->ListAreaNode[region].clouds;
  for (const Ref<Object>& cloud : clouds->Children())
    Engine::MoveBy(cloud, {cloud->Position().x < 0 ? -way : way, 0, 0}, seconds).With(Engine::Ease::InQuad);
  const Ref<Engine::Group> all = clouds->Get<Engine::Group>();
  revealed = region;
  parting = Engine::TweenFrom<float>(
      clouds, 1, [all](float alpha) { all->alpha = alpha; }, 0, seconds);
  parting.With(Engine::Ease::InQuad).OnEnd([lock = view->ListAreaNode[region].areaLock] {
    lock->SetActive(false);
  });
  Show();
}

}  // namespace Nuvor::Game
