#include "pets/PetList.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/KnownIds.h"
#include "core/events/HostEvents.h"
#include "core/events/ShopEvents.h"
#include "core/native/NativeExtension.h"
#include "core/tables/SharedTables.h"
#include "core/tables/ShopTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/Clock.h"
#include "engine/base/TextFormat.h"
#include "engine/ui/Slider.h"
#include "foundation/DateTimeExtensions.h"
#include "foundation/EventEmitter.h"
#include "pets/PetData.h"
#include "pets/PetModel.h"
#include "presentation/AtlasMgr.h"
#include "presentation/LanguageUtility.h"
#include "presentation/UIHelper.h"
#include "shop/PackPrice.h"
#include "shop/ShopItemValueCollect.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;
using Tables::tShopItem;

namespace {

const ShopItemId petGift{1015}, snackBox{2501};
constexpr uint32_t giftPage = 23, boxPage = 24;  // in reports

Engine::Sprite PictureOf(uint32_t item) {
  const auto* const row = Table<Tables::tItem>::FindItemByID(item);
  return row ? Framework::AtlasMgr::GetSprite(row->spicon) : Engine::Sprite();
}

}  // namespace

struct PetList::Row {
  Engine::Ref<Engine::Image> ImgIcon, ImgIncome, RedPoint;
  Engine::Ref<Engine::Label> LblName, LblIncome, LblHungerFill;
  Engine::Ref<Engine::Slider> SliderHunger;
  Engine::Ref<FirmWare::EventAdaptor> BtnInteract;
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
  EventEmitter::Register<&PetList::OnChange<ShopPurchaseResultEvent>>(this);
  screen.EachSecond([this](UIPetsView&) { ShowFreeSnack(); });
}

void PetList::Init(UIPetsView& view) {
  UIHelper::OnClose(view.BtnClose, [this] { screen.Close(); });
  UIHelper::OnButton(view.BtnFree, [this] {
    screen.Close();
    EventEmitter::Emit(JumpToShopEvent{.tabIndex = 2, .frameIndex = 3});
  });
  UIHelper::OnClose(view.ItemInfoPageCloseBtn, [this] { screen->ObjSnackInfo->SetActive(false); });
  boxPrice.Init(view.ItemInfoPageBuyBtn, view.ItemInfoPageBuyBtnText, [this] {
    screen->ObjSnackInfo->SetActive(false);
    The<ShopModel>().BuyShopItem(snackBox, true);
  });
  view.ObjScroll->itemCountFunc = [] { return static_cast<int>(The<PetModel>().ListPetsId().size()); };
  view.ObjScroll->FillRows<Row>("Item", [this](int index, Row& row) {
    Fill(The<PetModel>().ListPetsId()[static_cast<size_t>(index)], row);
  });
  view.LoopAdaptor->update.Add([this] {
    constexpr float speed = 0.06f;  // pictures a second
    screen->MovingBg->part.x -= speed * static_cast<float>(Engine::Clock::frameTime);
  });
}

void PetList::OnOpen(OpenPetsViewEvent&) {
  screen.Open([this](UIPetsView& view) {
    view.ObjSnackInfo->SetActive(false);
    ShowAll();
  });
}

void PetList::ShowAll() {
  const uint32_t snacks[] = {BagController::id_SOURCE_PETSNACK1, BagController::id_SOURCE_PETSNACK2,
                             BagController::id_SOURCE_PETSNACK3};
  for (size_t i = 0; i < std::size(snacks); ++i)
    screen->snacks[i]->SetText(std::to_string(BagController::GetItemCount(snacks[i])));
  const bool hasPets = !The<PetModel>().ListPetsId().empty();
  screen->ObjEmpty->SetActive(!hasPets);
  screen->ObjScroll->Owner().SetActive(hasPets);
  screen->ObjScroll->UpdateData(false);
  ShowFreeSnack();
  ShowOffer();
}

// It is had in the shop.
void PetList::ShowFreeSnack() {
  const int64_t left = The<PetData>().FreeSnackTime - Framework::DateTimeExtensions::NowSeconds();
  if (left <= 0 && The<PetData>().FreeSnackTime != 0) The<PetModel>().SetFreeSnackTime(0);
  screen->ObjTime->SetActive(left > 0);
  screen->BtnFree->SetEnabled(left <= 0);
  if (left > 0) screen->LblTimeFree->SetText(Framework::DateTimeExtensions::FormatNum(left));
}

// The gift for real money comes first; after that there is a box of snacks for diamonds.
void PetList::ShowOffer() {
  const bool isGift = The<ShopModel>().CheckShopItemEnable(petGift);
  const auto* const row = Table<tShopItem>::FindItemByID(isGift ? petGift : snackBox);
  if (!row) return;
  screen->PackName->SetText(LanguageUtility::ToWords(row->name));
  screen->giftPicture->SetActive(isGift);
  screen->boxPicture->SetActive(!isGift);
  const ShopItemValueCollect value(row->dropId);
  screen->items.Resize(value.itemNums.Count());
  size_t place = 0;
  for (const auto& [id, count] : value.itemNums) screen->items[place++].icon->sprite = PictureOf(id);
  ShowPrice(*row);
  screen->BtnBanner->SetEnabled(isGift);
  UIHelper::OnButton(screen->BtnBanner, [row] {
    EventEmitter::Emit(ShopGroupInfoEvent{.tShopItem = row, .isByPackage = true});
    NativeExtension::PageOpenDot(giftPage);
  });
  UIHelper::OnButton(screen->BtnShop, [this, isGift] {
    isGift ? The<ShopModel>().BuyShopItem(petGift, true) : ShowSnackBox();
  });
}

void PetList::ShowPrice(const tShopItem& offer) {
  const bool isMoney = offer.payType == EnumDefine::PayType::Money;
  const std::string price =
      isMoney ? The<ShopModel>().GetIapPriceString(offer.id) : LanguageUtility::Number(offer.payNum);
  const std::string former = isMoney ? PackPrice::GetDoublePrice(price, offer.item_pref) : std::string();
  screen->price->SetText(price);
  screen->priceIcon->SetActive(!isMoney);
  screen->formerPrice->SetText(former);
  screen->formerPrice->Owner().SetActive(!former.empty());
}

void PetList::ShowSnackBox() {
  const tShopItem& row = *Table<tShopItem>::FindItemByID(snackBox);
  const ShopItemValueCollect value(row.dropId);
  size_t place = 0;
  for (const auto& [id, count] : value.itemNums) {
    if (place == screen->snackList.size()) break;
    UIPetsView::Content& shown = screen->snackList[place++];
    shown.icon->sprite = PictureOf(id);
    shown.num->SetText(LanguageUtility::Number(count));
  }
  boxPrice.Show({BagController::id_SOURCE_DIAMOND, static_cast<uint32_t>(row.payNum)});
  screen->ObjSnackInfo->SetActive(true);
  NativeExtension::PageOpenDot(boxPage);
}

void PetList::Fill(uint32_t petId, Row& row) {
  const PetInfo* const pet = The<PetModel>().GetPetInfo(petId);
  const Tables::tPets* const config = pet ? pet->Config() : nullptr;
  if (!config) return;
  const float full =
      std::clamp(static_cast<float>(pet->Hunger) / static_cast<float>(config->max_hungry), 0.0f, 1.0f);
  row.ImgIcon->sprite = screen->GetSprite(config->icon + "-big");
  row.LblName->SetText(pet->Name.empty() ? LanguageUtility::ToWords(config->name) : pet->Name);
  row.SliderHunger->SetValue(full);
  row.LblHungerFill->SetText(Engine::Format("{0:0.00}%", full * 100));
  if (!config->bonusIcon.empty()) row.ImgIncome->sprite = screen->GetSprite(config->bonusIcon);
  row.LblIncome->SetText(The<PetModel>().GetPetBufDisplayString(pet));
  row.RedPoint->SetEnabled(PetModel::DetectOnePet(pet));
  UIHelper::OnButton(row.BtnInteract, [petId] { EventEmitter::Emit(OpenPetInteractEvent{.petId = petId}); });
}

}  // namespace Nuvor::Game
