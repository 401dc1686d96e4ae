/*
 * Shows the pets screen: a scrolling list of pets, the snacks in stock with a countdown to the
 * free one, and an offer. Register hooks up the events, Init wires buttons and rows, and OnOpen
 * has ShowAll fill the view. Gift, feeding and purchase events run ShowAll again while the screen
 * is open, and a tick each second runs ShowSnacks.
 */
#include "pets/PetList.h"

#include "core/GamePlayer.h"
#include "core/ShopShelf.h"
#include "core/events/ShopEvents.h"
#include "core/wallet/BagController.h"
#include "engine/base/Clock.h"
#include "engine/base/TextFormat.h"
#include "engine/ui/Slider.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "pets/PetData.h"
#include "pets/PetModel.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::UIHelper;

static const ShelfId foodShelf{1009}, petsShelf{1010};

struct PetList::Row {
  Engine::Ref<Engine::Image> ImgIcon, ImgIncome, RedPoint;
  Engine::Ref<Engine::Label> LblName, LblIncome, LblHungerFill;
  Engine::Ref<Engine::Slider> SliderHunger;
  Engine::Ref<FirmWare::EventAdaptor> BtnInteract;
  // The paths name nodes below the row's own one; renaming a node in the layout calls for the same
  // change here.
  static Engine::NodeList<Row> Nodes() {
    return {{"Head/ImgIcon", &Row::ImgIcon},
            {"LblName", &Row::LblName},
            {"BtnInteract", &Row::BtnInteract},
            {"BtnInteract/RedPoint", &Row::RedPoint},
            {"ObjData/SliderHunger", &Row::SliderHunger},
            {"ObjData/SliderHunger/LblHungerFill", &Row::LblHungerFill},
            {"ObjData/LblIncome", &Row::LblIncome},
            {"ObjData/ImgIncome", &Row::ImgIncome}};
  }
};

void PetList::Register() {
  EventEmitter::Register<&PetList::OnOpen>(this);
  EventEmitter::Register<&PetList::OnChange<RefreshPetAwardEvent>>(this);
  EventEmitter::Register<&PetList::OnChange<RefreshPetFeedEvent>>(this);
  // A purchase can change the snack counts as well as the pets, so it refreshes the whole screen.
  EventEmitter::Register<&PetList::OnChange<ShopPurchaseResultEvent>>(this);
  screen.EachSecond([this](UIPetsView&) { ShowSnacks(); });
}

void PetList::Init(UIPetsView& view) {
  UIHelper::OnClose(view.BtnClose, [this] { screen.Close(); });
  UIHelper::OnButton(view.BtnFree, [] { GoToShelf(foodShelf); });
  UIHelper::OnButton(view.BtnMeet, [] { GoToShelf(petsShelf); });
  view.ObjScroll->itemCountFunc = [] { return static_cast<int>(The<PetModel>().ListPetsId().size()); };
  view.ObjScroll->FillRows<Row>("Item", [this](int index, Row& row) {
    // The count and the rows both ask ListPetsId, which leaves out pets without a table row, so an
    // index below the count fits the list.
    Fill(The<PetModel>().ListPetsId()[static_cast<size_t>(index)], row);
  });
  view.LoopAdaptor->update.Add([this] {
    constexpr float speed = 0.06f;  // pictures a second
    // Scaled by the frame time, the background moves equally fast at any frame rate: 0.6 of a
    // picture in 10 seconds.
    screen->MovingBg->part.x -= speed * static_cast<float>(Engine::Clock::frameTime);
  });
}

void PetList::OnOpen(OpenPetsViewEvent&) {
  screen.Open([this](UIPetsView& view) {
    view.offer.ObjSnackInfo->SetActive(false);
    ShowAll();
  });
}

void PetList::ShowAll() {
  const bool hasPets = !The<PetModel>().ListPetsId().empty();
  screen->ObjEmpty->SetActive(!hasPets);
  screen->ObjScroll->Owner().SetActive(hasPets);
  screen->ObjScroll->UpdateData(false);
  ShowSnacks();
  screen->offer.Show();
}

// The shop lies over this screen, and has a free one.
void PetList::ShowSnacks() {
  const uint32_t snacks[] = {BagController::id_SOURCE_PETSNACK1, BagController::id_SOURCE_PETSNACK2,
                             BagController::id_SOURCE_PETSNACK3};
  for (size_t i = 0; i < std::size(snacks); ++i)
    screen->snacks[i]->SetText(std::to_string(BagController::GetItemCount(snacks[i])));
  const int64_t left = The<PetData>().FreeSnackTime - Framework::DateTimeExtensions::NowSeconds();
  // Set back to 0 once it is due. The check for 0 keeps the tick from saving again every second,
  // as SetFreeSnackTime writes the save.
  if (left <= 0 && The<PetData>().FreeSnackTime != 0) The<PetModel>().SetFreeSnackTime(0);
  screen->ObjTime->SetActive(left > 0);
  // With 90 seconds left, the countdown shows and the free button is off; at 0 it is the other way
  // round.
  screen->BtnFree->SetEnabled(left <= 0);
  if (left > 0) screen->LblTimeFree->SetText(Framework::DateTimeExtensions::FormatNum(left));
}

void PetList::Fill(uint32_t petId, Row& row) {
  const PetInfo* const pet = The<PetModel>().GetPetInfo(petId);
  const Tables::tPets* const config = pet ? pet->Config() : nullptr;
  if (!config) return;
  row.ImgIcon->sprite = screen->GetSprite(config->icon + "-big");
  row.LblName->SetText(pet->DisplayName());
  row.SliderHunger->SetValue(pet->Fullness());
  row.LblHungerFill->SetText(Framework::LanguageUtility::Percent(pet->Fullness()));
  if (!config->bonusIcon.empty()) row.ImgIncome->sprite = screen->GetSprite(config->bonusIcon);
  row.LblIncome->SetText(The<PetModel>().GetPetBufDisplayString(pet));
  row.RedPoint->SetEnabled(PetModel::DetectOnePet(pet));
  // The id is captured, not the pet, whose address in the saved map needn't last as long as the
  // button.
  UIHelper::OnButton(row.BtnInteract, [petId] { EventEmitter::Emit(OpenPetInteractEvent{.petId = petId}); });
}

}  // namespace Nuvor::Game
