/*
 * Runs two popups about one remembered store: the offer to build it, and the offer to finish a
 * running build for diamonds. Each event sets storeId before it opens its screen, and the price
 * buttons read it when they are used. The change itself is left to NewStore. The progress popup is
 * refreshed by the second and closes itself once no building time is left.
 */
#include "mall/stores/StoreBuilding.h"

#include "building/newroom/BuildTimer.h"
#include "core/GamePlayer.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "mall/MallModel.h"
#include "mall/NewStore.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Framework::DateTimeExtensions, Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;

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
  // Comes before the checks, so the button works whatever is found below.
  UIHelper::OnClose(view.BtnClose, [this] { offer.Close(); });
  const StoreData* const store = The<MallModel>().GetStoreData(storeId);
  const Tables::tStoretype* const row = store ? store->StoretypeConfig() : nullptr;
  if (!row) return offer.Close();
  // A level without an icon leaves the picture as it is.
  if (const Tables::tStorelevel* const level = store->StorelevelConfig(); level && !level->icon.empty())
    view.ImgIcon->sprite = view.GetSprite(level->icon);
  view.LblName->SetText(LanguageUtility::ToWords(row->Name));
  view.LblDes->SetText(LanguageUtility::ToWords(row->describe));
  view.LblTime->SetText(DateTimeExtensions::FormatNum(row->buildingTime));
  // buildingcost is a pair, first the item and then how many: {7, 500} shows the icon of item 7
  // and asks for 500 of it. Both entries have to be there.
  if (const auto* const item = Table<Tables::tItem>::FindItemByID(row->buildingcost[0]))
    view.ImgCost->sprite = view.GetSprite(item->icon);
  buildPrice.Init(view.BtnBuild, view.LblCost, [this] {
    NewStore::Build(storeId);
    offer.Close();
  });
  buildPrice.Show({row->buildingcost[0], row->buildingcost[1]});
}

// Wires the buttons and leaves the time, the bar and the price to ShowProgress.
void StoreBuilding::OnFinish(OpenStoreFastBuildEvent& event) {
  storeId = event.storeId;
  progress.Open([this](UIStoreFastBuildView& view) {
    UIHelper::OnClose(view.BtnClose, [this] { progress.Close(); });
    finishPrice.Init(view.BtnSure, view.LblCost, [this] {
      NewStore::Finish(storeId);
      progress.Close();
    });
  });
}

void StoreBuilding::ShowProgress(UIStoreFastBuildView& view) {
  // Asks for a store that is still being built. One that was finished in the meantime isn't found,
  // counts as 0 seconds left and closes the popup.
  const StoreData* const store = NewStore::Find(storeId, StoreState::Building);
  const int64_t left = store ? BuildTimer::SecondsLeft(store->BuildTime) : 0;
  if (left == 0) return progress.Close();
  view.LblTime->SetText(DateTimeExtensions::FormatNum(left));
  // Nonzero time means the store was found, so it needs no further check here.
  view.Slider->SetValue(BuildTimer::Progress(store->BuildTime, store->StoretypeConfig()->buildingTime));
  // Worked out anew at each call, so that the price belongs to the time shown beside it.
  finishPrice.Show({BagController::id_SOURCE_DIAMOND, BuildTimer::FinishCost(store->BuildTime)});
}

}  // namespace Nuvor::Game
