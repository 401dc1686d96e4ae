/*
 * Fills the places for workers and pets on a store's page and makes their buttons send events.
 * Init has to come first, as it keeps the view and the way to close it; Show can then be called
 * for one store after another. ShowWorker and ShowPet look up who has the place, and both leave
 * the common states of a place to Fill.
 */
#include "mall/stores/StorePosts.h"

#include "core/GamePlayer.h"
#include "core/events/MallEvents.h"
#include "core/events/PetEvents.h"
#include "core/tables/PetTables.h"
#include "core/tables/Table.h"
#include "engine/base/Contains.h"
#include "foundation/events/EventEmitter.h"
#include "mall/MallModel.h"
#include "pets/PetData.h"
#include "pets/PetModel.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;

void StorePosts::Init(UIStoreView& newView, std::function<void()> newLeave) {
  view = newView;
  leave = std::move(newLeave);
  // One loop serves both rows, so the view needs at least as many places for pets as for workers.
  for (uint32_t post = 0; post < view->workers.Count(); ++post) {
    // `storeId` is read at the tap, not here, so these buttons follow each later Show without
    // being set again.
    UIHelper::OnButton(view->workers[post].button, [this, post] {
      EventEmitter::Emit(OpenWorkerSettleEvent{.storeId = storeId, .posId = post});
    });
    UIHelper::OnButton(view->pets[post].button, [this, post] {
      EventEmitter::Emit(OpenPetSettleViewEvent{.storeId = storeId, .posId = post});
    });
  }
}

void StorePosts::Show(uint32_t newStoreId) {
  storeId = newStoreId;
  for (uint32_t post = 0; post < view->workers.Count(); ++post) {
    ShowWorker(post);
    ShowPet(post);
  }
}

void StorePosts::ShowWorker(uint32_t post) {
  const StoreData& store = *The<MallModel>().GetStoreData(storeId);
  const uint32_t* const worker = store.DicWorkerInfo.Find(post);
  const auto* const row = worker ? Table<Tables::tShopworker>::FindItemByID(*worker) : nullptr;
  UIStoreView::Post& shown = view->workers[post];
  // A post can be used only if ListDutyState contains it. Without a worker the icon is empty,
  // which Fill takes for a free place.
  Fill(shown, Engine::Contains(store.ListDutyState, post), row ? row->icon + "-bust" : "");
  shown.BtnAward->Owner().SetActive(false);
  const std::vector<uint32_t>& stars = store.StoretypeConfig()->shopworkerUnlockstar;
  // The list has one number of stars per post; a post beyond its end gets no text.
  shown.LblStar->SetText(post < stars.size() ? LanguageUtility::Number(stars[post]) : "");
  UIHelper::OnButton(shown.BtnHelp, [id = row ? row->id : 0] {
    EventEmitter::Emit(OpenStoreWorkerTipEvent{.isPet = false, .id = id});
  });
}

void StorePosts::ShowPet(uint32_t place) {
  const uint32_t* const living = The<MallModel>().GetStoreData(storeId)->DicSettlePetId.Find(place);
  const PetInfo* const pet = living ? The<PetModel>().GetPetInfo(*living) : nullptr;
  const Tables::tPets* const row = pet ? pet->Config() : nullptr;
  UIStoreView::Post& shown = view->pets[place];
  // Places for pets are never locked, hence the constant true.
  Fill(shown, true, row ? row->icon : "");
  shown.BtnAward->Owner().SetActive(row && pet->CountOfGifts() > 0);
  const uint32_t id = row ? row->id : 0;
  UIHelper::OnButton(shown.BtnHelp,
                     [id] { EventEmitter::Emit(OpenStoreWorkerTipEvent{.isPet = true, .id = id}); });
  UIHelper::OnButton(shown.BtnAward, [this, id] {
    // The page closes before the event goes out, so it no longer stands open when the pet's turn
    // comes.
    leave();
    EventEmitter::Emit(OpenPetInteractEvent{.petId = id});
  });
}

void StorePosts::Fill(UIStoreView::Post& post, bool isOpen, const std::string& icon) const {
  const bool isTaken = !icon.empty();
  post.ImgIcon->Owner().SetActive(isTaken);
  if (isTaken) post.ImgIcon->sprite = view->GetSprite(icon);
  post.BtnHelp->Owner().SetActive(isTaken);
  // An open place shows either its owner or the plus, and a locked one shows the lock and can't be
  // pressed.
  post.ObjAdd->SetActive(isOpen && !isTaken);
  post.ObjLock->SetActive(!isOpen);
  post.button->SetEnabled(isOpen);
}

}  // namespace Nuvor::Game
