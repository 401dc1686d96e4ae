/*
 * Lets a pet walk before the store it is settled at, or stroll if it has none, and shows a mark
 * while gifts wait. WalkBeforeStore and RestBeforeStore call each other in turn, so the walk goes
 * on by itself once NotifyStart has begun it. RefreshPetAwardEvent renews the mark.
 */
#include "people/figures/EntityPet.h"

#include "core/GamePlayer.h"
#include "core/tables/MallTables.h"
#include "core/tables/Table.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/input/EventAdaptor.h"
#include "pets/PetData.h"

namespace Nuvor::Game {

using FirmWare::EventAdaptor;
using Framework::EventEmitter;

void EntityPet::OnInit() {
  Stroller::OnInit();
  for (const char* button : {"Pet_Node/Canvas/BtnClick", "Pet_Node/Canvas/ObjAward"}) {
    const auto area = Root->Find(button);
    const auto adaptor = area ? area->Get<EventAdaptor>() : nullptr;
    if (!adaptor) continue;
    // The handler takes a copy of the id and not the pet, so it doesn't depend on the pet's
    // lifetime.
    adaptor->onPointerClick.Add([id = PetId] { EventEmitter::Emit(OpenPetInteractEvent{.petId = id}); });
  }
  ShowAward();
  EventEmitter::Register<&EntityPet::OnAward>(this);
}

void EntityPet::OnRelease() {
  EventEmitter::Unregister<&EntityPet::OnAward>(this);
  Stroller::OnRelease();
}

void EntityPet::OnAward(RefreshPetAwardEvent& event) {
  if (event.petId == PetId) ShowAward();
}

// Where it lives with others, one bubble at the store's door tells of all their gifts.
void EntityPet::ShowAward() {
  const PetInfo* const pet = The<PetData>().DicPetInfo.Find(PetId);
  // Store 0 means settled nowhere. A pet with 2 gifts at store 3 shows no mark of its own.
  const bool isShown = pet && pet->CountOfGifts() > 0 && pet->GetSettleState().first == 0;
  if (const auto mark = Root->Find("Pet_Node/Canvas/ObjAward")) mark->SetActive(isShown);
}

void EntityPet::NotifyStart() {
  ShowAward();
  const PetInfo* const pet = The<PetData>().DicPetInfo.Find(PetId);
  const auto [store, place] = pet ? pet->GetSettleState() : std::pair(0u, 0u);
  const auto* const row = store == 0 ? nullptr : Table<Tables::tStoretype>::FindItemByID(store);
  // An unknown pet counts as store 0. It strolls too when the store has no row or no path for its
  // place: with 2 paths, places 0 and 1 walk there and place 2 strolls.
  if (!row || place >= row->petPath.size()) return NotifyRandomWalk();
  route = row->petPath[place];
  isBack = false;
  SetLightIgnore(false);
  WalkBeforeStore();
}

void EntityPet::WalkBeforeStore() {
  Ride({.path = route, .isBack = isBack}, Then<&EntityPet::RestBeforeStore>(this));
  // Turned for the next walk, as this one already has its direction: there, rest, back, rest, and
  // there again.
  isBack = !isBack;
}

void EntityPet::RestBeforeStore() { Stay(idleAni, 5, Then<&EntityPet::WalkBeforeStore>(this)); }

}  // namespace Nuvor::Game
