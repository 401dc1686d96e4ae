#include "pets/PetPicker.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/KnownIds.h"
#include "core/Tips.h"
#include "core/events/HostEvents.h"
#include "core/events/MallEvents.h"
#include "core/tables/MallTables.h"
#include "core/tables/Table.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "foundation/EventEmitter.h"
#include "pets/PetData.h"
#include "pets/PetModel.h"
#include "pets/PetMoves.h"
#include "presentation/LanguageUtility.h"
#include "presentation/UIHelper.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;
using Tables::tPets;

static const TextId freeText{1774}, alreadyThereText{1825};

struct PetPicker::Row {
  Engine::Ref<Engine::Image> ImgBg, ImgIcon, ImgBuf, ImgTag, fill, mood;
  Engine::Ref<Engine::Label> LblName, LblStore, LblIncome;
  Engine::Ref<Engine::Slider> bar;
  Engine::Ref<Engine::Object> ObjUp, ObjSelect;
  Engine::Ref<FirmWare::EventAdaptor> BtnClick, BtnUnlock;
  static Engine::NodeList<Row> Nodes() {
    return {{"ImgBg", &Row::ImgBg},
            {"ImgIcon", &Row::ImgIcon},
            {"ImgBuf", &Row::ImgBuf},
            {"ImgTag", &Row::ImgTag},
            {"ImgTag/LblStore", &Row::LblStore},
            {"LblName", &Row::LblName},
            {"LblIncome", &Row::LblIncome},
            {"ObjUp", &Row::ObjUp},
            {"ImgFill", &Row::bar},
            {"ImgFill/Back/Fill", &Row::fill},
            {"ImgFill/Mood", &Row::mood},
            {"ObjSelect", &Row::ObjSelect},
            {"BtnClick", &Row::BtnClick},
            {"BtnUnlock", &Row::BtnUnlock}};
  }
};

void PetPicker::Register() { EventEmitter::Register<&PetPicker::OnOpen>(this); }

std::vector<uint32_t> PetPicker::Pets() {
  const auto order = [](uint32_t id) {
    const PetInfo* const pet = The<PetModel>().GetPetInfo(id);
    constexpr uint32_t last = UINT32_MAX;
    return pet ? pet->GetSettleState() : std::pair(last, last);
  };
  std::vector<uint32_t> pets;
  for (const tPets& row : Table<tPets>::TableValues()) pets.push_back(row.id);
  std::ranges::stable_sort(pets, {}, order);
  return pets;
}

void PetPicker::Init(UIPetSettleView& view) {
  UIHelper::OnClose(view.BtnClose, [this] { screen.Close(); });
  UIHelper::OnButton(view.BtnSure, [this] { Confirm(); });
  view.Scroll->itemCountFunc = [this] { return static_cast<int>(pets.size()); };
  view.Scroll->FillRows<Row>("Item",
                             [this](int index, Row& row) { Fill(pets[static_cast<size_t>(index)], row); });
}

void PetPicker::OnOpen(OpenPetSettleViewEvent& event) {
  storeId = event.storeId;
  place = event.posId;
  selected = 0;
  pets = Pets();
  screen.Open([](UIPetSettleView& view) {
    view.BtnSure->Owner().SetActive(false);
    view.Scroll->UpdateData();
  });
}

void PetPicker::Fill(uint32_t petId, Row& row) {
  const tPets& config = *Table<tPets>::FindItemByID(petId);
  const PetInfo* const pet = The<PetModel>().GetPetInfo(petId);
  const auto* const store =
      pet ? Table<Tables::tStoretype>::FindItemByID(pet->GetSettleState().first) : nullptr;
  const bool isWellFed = pet && pet->GetHungerIndexByRate() == 1;
  row.ImgIcon->sprite = screen->GetSprite(config.icon + "-big");
  row.ImgIcon->color = Engine::Color::FromText(pet ? "#ffffff" : "#dfdfdf");
  row.ImgBg->color = Engine::Color::FromText(pet ? "#efeabf" : "#dfdfdf");
  row.LblName->SetText(LanguageUtility::ToWords(config.name));
  row.ImgBuf->sprite = screen->GetSprite(config.bonusIcon);
  row.LblIncome->SetText(The<PetModel>().GetPetBufDisplayString(petId));
  row.ObjUp->SetActive(isWellFed);
  row.ImgTag->Owner().SetActive(pet != nullptr);
  row.ImgTag->color = Engine::Color::FromText(store ? "#f0ba38" : "#74a74c");
  row.LblStore->SetText(LanguageUtility::ToWords(store ? store->Name : uint32_t{freeText}));
  row.bar->Owner().SetActive(pet != nullptr);
  row.BtnUnlock->Owner().SetActive(!pet);
  if (pet) {
    const float full = static_cast<float>(pet->Hunger) / static_cast<float>(config.max_hungry);
    row.bar->SetValue(std::clamp(full, 0.1f, 1.0f));
    row.fill->color = Engine::Color::FromText(isWellFed ? "#7fe3a5" : "#faa884");
    row.mood->sprite = screen->GetSprite(isWellFed ? "petmoodHigh" : "petmoodLow");
  }
  row.ObjSelect->SetActive(petId == selected);
  UIHelper::OnButton(row.BtnClick, [this, petId] {
    selected = petId;
    screen->BtnSure->Owner().SetActive(The<PetModel>().BoughtBefor(petId));
    screen->Scroll->UpdateData(false);
  });
  UIHelper::OnClick(row.BtnUnlock, [this, page = config.getPage] { ShowWhereToGet(page); });
}

void PetPicker::Confirm() {
  if (!The<PetModel>().BoughtBefor(selected)) return;
  if (PetMoves::LivesIn(selected, storeId)) return Tips::ShowTips(alreadyThereText);
  PetMoves::Settle(selected, storeId, place);
  screen.Close();
  EventEmitter::Emit(RefreshLblStoreIncomeEvent());
}

void PetPicker::ShowWhereToGet(int32_t page) {
  screen.Close();
  if (page == 1) EventEmitter::Emit(JumpToShopEvent{.tabIndex = 3, .frameIndex = 2});
  if (page == 2) EventEmitter::Emit(OpenGroupPackEvent());
  if (page == 3) EventEmitter::Emit(OpenWheelEvent());
}

}  // namespace Nuvor::Game
