#include "mall/stores/StoreBuilding.h"

#include "building/newroom/BuildTimer.h"
#include "core/GamePlayer.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "mall/MallModel.h"
#include "mall/stores/StoreManager.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Framework::DateTimeExtensions, Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;

namespace {

// The store, while it stands in the scene and is just that far.
StoreData* StoreIn(uint32_t storeId, StoreState state) {
  StoreData* const store = The<MallModel>().GetStoreData(storeId);
  return store && store->StoreState == state && StoreManager::GetStoreEntity(storeId) ? store : nullptr;
}

}  // namespace

void StoreBuilding::Register() {
  EventEmitter::Register<&StoreBuilding::OnBuild>(this);
  EventEmitter::Register<&StoreBuilding::OnFinish>(this);
  progress.EachSecond([this](UIStoreFastBuildView& view) { ShowProgress(view); });
}

void StoreBuilding::OnBuild(OpenStoreBuildEvent& event) {
  storeId = event.storeId;
  offer.Open([this](UINewStoreView& view) { ShowOffer(view); });
}

void StoreBuilding::ShowOffer(UINewStoreView& view) {
  UIHelper::OnClose(view.BtnClose, [this] { offer.Close(); });
  const StoreData* const store = The<MallModel>().GetStoreData(storeId);
  const Tables::tStoretype* const row = store ? store->StoretypeConfig() : nullptr;
  if (!row) return offer.Close();
  if (const Tables::tStorelevel* const level = store->StorelevelConfig(); level && !level->icon.empty())
    view.ImgIcon->sprite = view.GetSprite(level->icon);
  view.LblName->SetText(LanguageUtility::ToWords(row->Name));
  view.LblDes->SetText(LanguageUtility::ToWords(row->describe));
  view.LblTime->SetText(DateTimeExtensions::FormatNum(row->buildingTime));
  if (const auto* const item = Table<Tables::tItem>::FindItemByID(row->buildingcost[0]))
    view.ImgCost->sprite = view.GetSprite(item->icon);
  buildPrice.Init(view.BtnBuild, view.LblCost, [this] { Build(); });
  buildPrice.Show({row->buildingcost[0], row->buildingcost[1]});
}

void StoreBuilding::Build() {
  const StoreData* const store = StoreIn(storeId, StoreState::Locked);
  const Tables::tStoretype* const row = store ? store->StoretypeConfig() : nullptr;
  if (row && !BagController::TryPurchase(EPurchaseWay::NewStore, row->buildingcost[0], row->buildingcost[1]))
    return;
  if (row) StoreManager::NotifyBuildStoreStart(storeId);
  offer.Close();
}

void StoreBuilding::OnFinish(OpenStoreFastBuildEvent& event) {
  storeId = event.storeId;
  progress.Open([this](UIStoreFastBuildView& view) {
    UIHelper::OnClose(view.BtnClose, [this] { progress.Close(); });
    finishPrice.Init(view.BtnSure, view.LblCost, [this] { Finish(); });
  });
}

void StoreBuilding::ShowProgress(UIStoreFastBuildView& view) {
  const StoreData* const store = StoreIn(storeId, StoreState::Building);
  const int64_t left = store ? BuildTimer::SecondsLeft(store->BuildTime) : 0;
  if (left == 0) return progress.Close();
  view.LblTime->SetText(DateTimeExtensions::FormatNum(left));
  view.Slider->SetValue(BuildTimer::Progress(store->BuildTime, store->StoretypeConfig()->buildingTime));
  finishPrice.Show({BagController::id_SOURCE_DIAMOND, BuildTimer::FinishCost(store->BuildTime)});
}

void StoreBuilding::Finish() {
  const StoreData* const store = StoreIn(storeId, StoreState::Building);
  const uint32_t cost = store ? BuildTimer::FinishCost(store->BuildTime) : 0;
  if (cost > 0 &&
      !BagController::TryPurchase(EPurchaseWay::StoreFastBuild, BagController::id_SOURCE_DIAMOND, cost))
    return;
  if (store) StoreManager::NotifyBuildStoreEnd(storeId);
  progress.Close();
}

}  // namespace Nuvor::Game
