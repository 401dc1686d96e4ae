/*
 * Lets the player choose who moves into one place of a store. OnOpen keeps the store and place
 * from the event, and the picker on the screen lists the pets through Describe. Choosing a pet of
 * the player ends in Settle, which leaves the move to PetMoves, while a pet still to be had leads
 * to ShowWhereToGet, which closes the screen and goes where that pet is offered.
 */
#include "pets/PetPicker.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/ShopShelf.h"
#include "core/events/HostEvents.h"
#include "core/events/MallEvents.h"
#include "core/tables/ShopTables.h"
#include "core/tables/Table.h"
#include "core/tips/Tips.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "mall/MallModel.h"
#include "pets/PetData.h"
#include "pets/PetModel.h"
#include "pets/PetMoves.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "shop/ShopItemValueCollect.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::LanguageUtility, Framework::ResidentPicker, Framework::UIHelper;
using Tables::tPets, Tables::tShopItem;

namespace {

const TextId alreadyThereText{1825}, inStoryText{15364}, inLaterPackText{15366};
const ShelfId petsShelf{1010};

// The first row in table order that is paid with money and drops this pet, or null. The drop is
// worked out for each money row, so this is a search through the whole shop table at worst.
const tShopItem* PackWith(uint32_t petId) {
  const auto rows = Table<tShopItem>::TableValues();
  const auto pack = std::ranges::find_if(rows, [petId](const tShopItem& row) {
    return row.payType == EnumDefine::PayType::Money &&
           ShopItemValueCollect(row.dropId).itemNums.Contains(petId);
  });
  return pack == rows.end() ? nullptr : &*pack;
}

// Some packs are in the gift centre, others wait for stars.
void ShowPack(const tShopItem& pack) {
  // The gift centre is asked first, so a pack listed there opens there without a look at whether
  // it is unlocked. A pack that is still locked only gets a hint with the last number of its
  // param2, which therefore mustn't be empty.
  const auto bags = Table<Tables::tGiftBag>::TableValues();
  if (std::ranges::find(bags, pack.id, &Tables::tGiftBag::item) != bags.end())
    return EventEmitter::Emit(JumpToGiftCenterEvent{.pack = pack.id});
  if (ShopModel::IsUnlocked(pack)) return EventEmitter::Emit(OpenShopPakeageEvent{.pack = pack.id});
  Tips::ShowTips(LanguageUtility::ToWords(inLaterPackText, pack.param2.back()));
}

}  // namespace

void PetPicker::Register() { EventEmitter::Register<&PetPicker::OnOpen>(this); }

std::vector<uint32_t> PetPicker::Pets() {
  // The lookup gives null for pets that the player doesn't have, and by that InOrder can tell them
  // apart.
  return ResidentPicker::InOrder(Table<tPets>::TableKeys(),
                                 [](uint32_t id) { return The<PetModel>().GetPetInfo(id); });
}

void PetPicker::Init(UIPetSettleView& view) {
  UIHelper::OnClose(view.picker.BtnClose, [this] { screen.Close(); });
  view.picker.Init(view, {.describe = Describe,
                          .settle = [this](uint32_t pet) { Settle(pet); },
                          .get = [this](uint32_t pet) { ShowWhereToGet(pet); }});
}

void PetPicker::OnOpen(OpenPetSettleViewEvent& event) {
  // Both are set before the screen opens, because Settle reads them when a pet is chosen.
  storeId = event.storeId;
  place = event.posId;
  screen.Open([](UIPetSettleView& view) { view.picker.Show(Pets()); });
}

ResidentPicker::Resident PetPicker::Describe(uint32_t petId) {
  // The ids come from Pets(), thus from the keys of this same table, so the row is there.
  const tPets& config = *Table<tPets>::FindItemByID(petId);
  const PetInfo* const pet = The<PetModel>().GetPetInfo(petId);
  ResidentPicker::Resident shown{.icon = config.icon + "-big",
                                 .name = LanguageUtility::ToWords(config.name),
                                 .bonusIcon = config.bonusIcon,
                                 .bonus = The<PetModel>().GetPetBufDisplayString(petId),
                                 .isOwned = pet != nullptr};
  // Home and fullness exist only for a pet that the player has; the bonus above is given for both
  // kinds.
  if (!pet) return shown;
  shown.place = MallModel::GetStoreName(pet->GetSettleState().first);
  shown.food = {.fullness = pet->Fullness(), .isWellFed = pet->GetHungerIndexByRate() == 1};
  return shown;
}

void PetPicker::Settle(uint32_t petId) {
  // The store alone counts, not the place: a pet in place 1 of store 7 is refused for place 2 of
  // store 7, and the screen stays open for another choice.
  if (PetMoves::LivesIn(petId, storeId)) return Tips::ShowTips(alreadyThereText);
  PetMoves::Settle(petId, storeId, place);
  screen.Close();
  // Sent after the move, so that listeners work out the income with the new resident.
  EventEmitter::Emit(RefreshLblStoreIncomeEvent());
}

void PetPicker::ShowWhereToGet(uint32_t petId) {
  screen.Close();
  using EnumDefine::JumpPageType;
  constexpr auto inPack = static_cast<JumpPageType>(4);  // sold by itself
  const auto page = static_cast<JumpPageType>(Table<tPets>::FindItemByID(petId)->getPage);
  // May be null, so the two branches that need a pack test it before they use it.
  const tShopItem* const pack = PackWith(petId);
  if (page == JumpPageType::ToShopPet) return GoToShelf(petsShelf);
  if (page == JumpPageType::GiftGroup && pack && !The<ShopModel>().IsPackDone(pack->id))
    return EventEmitter::Emit(OpenGroupPackEvent());
  if (page == JumpPageType::Wheel) return EventEmitter::Emit(OpenWheelEvent());
  if (page == inPack && pack) return ShowPack(*pack);
  // Whatever no branch has taken ends here, such as a GiftGroup pet without a pack or with one
  // that is done.
  Tips::ShowTips(inStoryText);
}

}  // namespace Nuvor::Game
