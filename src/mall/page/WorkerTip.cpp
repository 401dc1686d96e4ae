/*
 * Fills one popup for two kinds of helper. The event's isPet decides in which table its id is
 * looked up; ShowWorker and ShowPet then hand name, icon and bonus to the shared Show and add the
 * description themselves.
 */
#include "mall/page/WorkerTip.h"

#include "core/GamePlayer.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/PetTables.h"
#include "core/tables/Table.h"
#include "foundation/events/EventEmitter.h"
#include "mall/MallModel.h"
#include "pets/PetModel.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Framework::LanguageUtility, Framework::UIHelper;

void WorkerTip::Register() { Framework::EventEmitter::Register<&WorkerTip::OnOpen>(this); }

void WorkerTip::OnOpen(OpenStoreWorkerTipEvent& event) {
  // The event's values are copied into the callback, so it doesn't depend on the event living
  // until the view is there.
  screen.Open([this, isPet = event.isPet, id = event.id](UIStoreWorkerTipView& view) {
    // Wired before the lookup, so the popup can be closed even when the id has no row.
    UIHelper::OnClose(view.BtnClose, [this] { screen.Close(); });
    isPet ? ShowPet(view, id) : ShowWorker(view, id);
  });
}

static void Show(UIStoreWorkerTipView& view, uint32_t name, const std::string& icon, const std::string& bonus,
                 const std::string& bonusIcon) {
  view.LblName->SetText(LanguageUtility::ToWords(name));
  view.ImgIcon->sprite = view.GetSprite(icon);
  view.LblBuf->SetText(bonus);
  // Switched both ways at each call, so an icon hidden for one helper comes back for the next.
  // Without a bonus its sprite isn't asked for at all.
  view.ImgBuf->Owner().SetActive(!bonus.empty());
  if (!bonus.empty()) view.ImgBuf->sprite = view.GetSprite(bonusIcon);
}

void WorkerTip::ShowWorker(UIStoreWorkerTipView& view, uint32_t workerId) {
  const auto* const row = Table<Tables::tShopworker>::FindItemByID(workerId);
  // An unknown id leaves the view's texts and pictures as they were.
  if (!row) return;
  Show(view, row->Name, row->icon + "-bust", MallModel::GetWorkerBufDisplayString(*row), row->incomeicon);
  view.LblDes->SetText(LanguageUtility::ToWords(tGlobal::NumberOf(Setting::WorkerTip)));
}

void WorkerTip::ShowPet(UIStoreWorkerTipView& view, uint32_t petId) {
  const auto* const row = Table<Tables::tPets>::FindItemByID(petId);
  if (!row) return;
  Show(view, row->name, row->icon + "-big", The<PetModel>().GetPetBufDisplayString(petId), row->bonusIcon);
  // Unlike the worker's, this text takes a value: the pet's ingredientCd, written as a duration.
  view.LblDes->SetText(LanguageUtility::ToWords(tGlobal::NumberOf(Setting::PetTip),
                                                LanguageUtility::Duration(row->ingredientCd)));
}

}  // namespace Nuvor::Game
