/*
 * Leads the player from a pet to a place in a store. Ask lists the stores; ConfirmStore takes an
 * empty place or has OfferPets list who lives there, and ConfirmPet then takes the place of the
 * chosen one. Both ways end in MoveTo, which settles the pet, closes the panels and calls moved.
 * The choices are carried from step to step in the fields, and Init has to come first, as the rest
 * uses its view.
 */
#include "pets/PetHome.h"

#include "core/GamePlayer.h"
#include "core/tables/PetTables.h"
#include "core/tables/Table.h"
#include "core/tips/Tips.h"
#include "foundation/KnownIds.h"
#include "mall/MallModel.h"
#include "mall/stores/StoreManager.h"
#include "pets/PetData.h"
#include "pets/PetModel.h"
#include "pets/PetMoves.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Framework::UIHelper;

static const TextId alreadyThereText{1825}, noStoreText{15365};

void PetHome::Init(UIPetInteractView& newView, std::function<void()> newMoved) {
  view = newView;
  moved = std::move(newMoved);
  UIHelper::OnButton(view->BtnSettleSure, [this] { ConfirmStore(); });
  UIHelper::OnClose(view->closeStores, [this] { view->ObjStore->SetActive(false); });
  UIHelper::OnButton(view->BtnReplaceSure, [this] { ConfirmPet(); });
  UIHelper::OnClose(view->ObjReplace, [this] { view->ObjReplace->Owner().SetActive(false); });
}

void PetHome::Close() const {
  view->ObjStore->SetActive(false);
  view->ObjReplace->Owner().SetActive(false);
}

// Stores and pets have their own rows and their own chosen field, so one routine serves both. The
// tap handlers hold references to these, which must therefore outlive the buttons.
void PetHome::Offer(Choices& rows, const std::vector<Option>& options, uint32_t& chosen) {
  // An old choice must not survive into a new list: a confirm before any tap finds 0.
  chosen = 0;
  rows.Resize(options.size());
  for (size_t i = 0; i < options.size(); ++i) {
    rows[i].ImgIcon->sprite = view->GetSprite(options[i].icon);
    rows[i].LblName->SetText(Framework::LanguageUtility::ToWords(options[i].name));
    rows[i].ObjSelect->SetActive(false);
    UIHelper::OnButton(rows[i].BtnClick, [this, &rows, &chosen, i, id = options[i].id] {
      chosen = id;
      for (size_t row = 0; row < rows.Count(); ++row) rows[row].ObjSelect->SetActive(row == i);
      UIHelper::SetUsable(view->BtnSettleSure, true);
    });
  }
}

// --- The store

void PetHome::Ask(uint32_t newPet) {
  pet = newPet;
  std::vector<Option> open;
  for (const uint32_t id : StoreManager::SortStoreIdByTime()) {
    const StoreData& data = *The<MallModel>().GetStoreData(id);
    const auto* const level = data.StorelevelConfig();
    open.push_back({id, level ? level->icon : "", data.StoretypeConfig()->Name});
  }
  if (open.empty()) return Tips::ShowTips(noStoreText);
  Offer(view->stores, open, store);
  UIHelper::SetUsable(view->BtnSettleSure, false);
  view->ObjStore->SetActive(true);
}

void PetHome::ConfirmStore() {
  if (store == 0) return;
  // Checked ahead of the free place, so a pet isn't given a second place in the store it lives in.
  if (PetMoves::LivesIn(pet, store)) return Tips::ShowTips(alreadyThereText);
  const auto place = The<MallModel>().HasEmptyPetPosInStore(store);
  place ? MoveTo(*place) : OfferPets();
}

// --- Who moves out

void PetHome::OfferPets() {
  std::vector<Option> living;
  for (const auto& [place, id] : The<MallModel>().GetStoreData(store)->DicSettlePetId) {
    if (const auto* const row = Table<Tables::tPets>::FindItemByID(id))
      living.push_back({id, row->icon, row->name});
  }
  Offer(view->replaceable, living, replaced);
  view->ObjReplace->Owner().SetActive(true);
}

void PetHome::ConfirmPet() {
  const PetInfo* const other = The<PetModel>().GetPetInfo(replaced);
  if (!other) return Tips::ShowTips("Select pet");
  // The new pet gets the place of the chosen one: a settle state of {7, 4} gives place 4.
  MoveTo(other->GetSettleState().second);
}

void PetHome::MoveTo(uint32_t place) {
  PetMoves::Settle(pet, store, place);
  Close();
  moved();
}

}  // namespace Nuvor::Game
