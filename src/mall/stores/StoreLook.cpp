/*
 * Keeps the house and the floating labels of one store in step with its record. The constructor
 * loads the labels and calls Refresh, which picks the model, places and fills the labels, and
 * tells the rest of the game when building becomes possible or stops being so. Both loads end in
 * another Refresh, because labels can only be placed once the labels and the model are there. A
 * store that opens in front of its old model isn't swapped at once: its file waits in `inParcel`
 * until Unwrap, tried on arrival and again at each ShowProgress, can play the opening.
 */
#include "mall/stores/StoreLook.h"

#include <algorithm>
#include <utility>

#include "assets/loader/LoaderMgr.h"
#include "core/GamePlayer.h"
#include "core/events/MallEvents.h"
#include "core/tips/Tips.h"
#include "core/wallet/BagController.h"
#include "core/wallet/FullPurse.h"
#include "engine/base/TextFormat.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Sequence.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "lessons/GuideStage.h"
#include "mall/MallModel.h"
#include "mall/StoreUpgrade.h"
#include "pets/PetGifts.h"
#include "presentation/audio/AudioT.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/scene/ScenePiece.h"
#include "presentation/ui/UIHelper.h"
#include "presentation/ui/WorldTap.h"

namespace Nuvor::Game {
namespace {

using Engine::Object, Engine::Ref;
using FirmWare::EventAdaptor;
using Framework::EventEmitter, Framework::LoaderMgr;
using Sign = StoreLabels::Sign;

const SoundId openingSound{75};
// `unbuilt` is the model for level 0 and also a mark: RefreshSkin compares the former name with it
// to tell an opening from a mere change of level.
constexpr const char *unbuilt = "store_orginLv0", *openingEffect = "Effect/Prefabs/store_opens.prefab";

void Load(const std::string& name, Engine::Scope& scope,
          std::function<void(const Engine::Asset<Engine::Template>&)> take) {
  // `take` runs only with a file in hand. After a failed load nothing is called, and what stood
  // there stays.
  Framework::ScenePiece::Load(
      Engine::Format("Model/scene/Prefab/Store/{0}.prefab", name),
      [take = std::move(take)](Framework::LocalCode, const Engine::Asset<Engine::Template>& file) {
        if (file) take(file);
      },
      scope);
}

void OnTap(const Ref<EventAdaptor>& button, std::function<void()> act) {
  if (!button) return;
  button->onPointerClick.Add(
      [act = std::move(act)](EventAdaptor&, const EventAdaptor::PointerRecord&) { act(); });
}

}  // namespace

StoreLook::StoreLook(uint32_t storeId, Ref<Object> root) : storeId(storeId), root(root) {
  // Without a root there is nothing to hang a model or labels on, so nothing is loaded, and
  // Refresh returns early as well.
  if (!root) return;
  LoadLabels();
  Refresh();
}

StoreData* StoreLook::Data() const { return The<MallModel>().GetStoreData(storeId); }

// --- What hangs over it

void StoreLook::LoadLabels() {
  Load(Engine::Format("storecommon_{0}", storeId), life, [this](const auto& file) {
    const Ref<Object> made = LoaderMgr::InstanceSync(file, root);
    made->SetName("storecommon");
    // Bind fills the fields of `labels`, so it has to come before Listen, which needs the buttons,
    // and before the Refresh that writes into them.
    Engine::Bind(labels, *made);
    Listen();
    Refresh();
  });
}

void StoreLook::Listen() {
  const auto enter = [self = Ref(this)] { self->Enter(); };
  if (labels.BtnClick) Framework::WorldTap::Add(*labels.BtnClick, enter);
  OnTap(labels.BtnToBuild, enter);
  OnTap(labels.BtnFast, enter);
  OnTap(labels.BtnIncome, [self = Ref(this)] { self->TakeIncome(); });
  OnTap(labels.BtnGifts, [self = Ref(this)] { self->TakeGifts(); });
  OnTap(labels.BtnTip, [self = Ref(this)] {
    // The tip stands for two kinds of news, and an order goes before a possible upgrade when both
    // are there.
    self->hasOrder ? EventEmitter::Emit(OpenStoreEvent{.storeId = self->storeId})
                   : EventEmitter::Emit(OpenStoreCanUpEvent{.storeId = self->storeId});
  });
}

void StoreLook::Enter() const {
  const Sign now = StoreLabels::SignOf(*Data());
  if (now == Sign::Tobuild) EventEmitter::Emit(OpenStoreBuildEvent{.storeId = storeId});
  if (now == Sign::Building) EventEmitter::Emit(OpenStoreFastBuildEvent{.storeId = storeId});
  if (now == Sign::Open) EventEmitter::Emit(OpenStoreEvent{.storeId = storeId});
  // This relies on the order of the enum: None, Review, PreUnLock and Star come before Tobuild,
  // and for them a tap only tells what is still missing.
  if (now < Sign::Tobuild) Tips::ShowTips(StoreLabels::WhatIsMissing(*Data()));
}

void StoreLook::Refresh() {
  const StoreData* const data = Data();
  if (!data || !root) return;
  RefreshSkin();
  PlaceLabels();
  labels.Show(*data);
  RefreshLvlInfo();
  if (!labels.canvas) return;  // nobody could see it yet
  // Until the canvas exists, `sign` keeps its old value, so a change that came earlier is still
  // noticed by the Refresh that follows the loading of the labels.
  const Sign now = StoreLabels::SignOf(*data), before = std::exchange(sign, now);
  // Only steps into or out of Tobuild are told. Star to Tobuild sends isActive true and
  // StoreCanUnlockEvent, Tobuild to Building sends isActive false alone, and PreUnLock to Star
  // sends nothing.
  if (now == before || (now != Sign::Tobuild && before != Sign::Tobuild)) return;
  EventEmitter::Emit(HostBtnStoreEvent{.storeId = storeId, .isActive = now == Sign::Tobuild});
  if (now == Sign::Tobuild) EventEmitter::Emit(StoreCanUnlockEvent{.storeId = storeId});
}

void StoreLook::ShowProgress() {
  Unwrap();
  if (const StoreData* const data = Data()) labels.ShowProgress(*data);
}

void StoreLook::SetOrderState(bool value) {
  hasOrder = value;
  ShowTip();
}

void StoreLook::SetStaffed(bool value) {
  // The tip depends on the staff only through this flag, so it is redrawn on a change, while gifts
  // are counted at each call.
  if (std::exchange(isStaffed, value) != value) ShowTip();
  labels.ShowGifts(PetGifts::CountInStore(storeId));
}

void StoreLook::RefreshLvlInfo() {
  hasLvlUp = StoreUpgrade::CanBuy(storeId);
  ShowTip();
}

// Nobody orders from an empty counter, and a parcel has no news.
void StoreLook::ShowTip() {
  const bool isPacked = !skin || skin->Find("Parcels");
  labels.ShowTip(hasOrder && isStaffed && !isPacked, hasLvlUp && !isPacked);
}

// --- Its income

void StoreLook::RefreshIncome() {
  if (const StoreData* const data = Data()) labels.ShowIncome(*data);
  ShowTip();
}

// With a little room left in the wallet all of it goes in.
void StoreLook::TakeIncome() {
  Framework::UIHelper::PlayTap();
  // When the purse asks first, no cash is added here. GiveUpIncome goes along as the delegate, so
  // the income can still be cleared from there.
  if (FullPurse::AsksFirst(Engine::Delegate<void()>::Make<&StoreLook::GiveUpIncome>(this))) return;
  // The sum is read from the record before GiveUpIncome has the model take the total. The other
  // way round, the amount to pay out could already be gone.
  BagController::AddItem(EAddWay::StoreOrder, BagController::id_SOURCE_CASH, Data()->OrderCanTakeTotalIncome);
  GiveUpIncome();
}

void StoreLook::GiveUpIncome() {
  The<MallModel>().TakeOrderTotalIncome(storeId);
  RefreshIncome();
}

void StoreLook::TakeGifts() {
  Framework::UIHelper::PlayTap();
  PetGifts::Tell(PetGifts::ClaimInStore(storeId));
  labels.ShowGifts(PetGifts::CountInStore(storeId));
}

// --- The house

void StoreLook::RefreshSkin() {
  const StoreData& data = *Data();
  const Tables::tStorelevel* const level = data.StorelevelConfig();
  const std::string wanted = data.Lvl == 0 || !level ? unbuilt : level->prefab;
  // The new name is stored before the load begins. The Refresh at the end of ShowSkin then finds
  // former and wanted equal and doesn't load again, which would go round without end.
  const std::string former = std::exchange(skinName, wanted);
  if (former != wanted) {
    skinLoad.Renew();
    Load(wanted, skinLoad, [this, isOpening = former == unbuilt](const auto& file) {
      // The parcel is only for a store that opens before the player's eyes. On the first load the
      // former name isn't `unbuilt`, so a store that was open already appears at once, as does any
      // model when no skin stands there yet.
      if (!skin || !isOpening) return ShowSkin(file);
      inParcel = file;
      Unwrap();
    });
  }
  if (!skin || data.Lvl > 0) return;
  const Sign now = StoreLabels::SignOf(data);
  // Just one of the three parts shows: Building while it is being built, Review for that sign, and
  // StarUnLcok for all others.
  for (const auto& [part, isShown] : {std::pair("Building", now == Sign::Building),
                                      std::pair("StarUnLcok", now != Sign::Building && now != Sign::Review),
                                      std::pair("Review", now == Sign::Review)}) {
    if (const Ref<Object> site = skin->Child(0)->Find(part)) site->SetActive(isShown);
  }
}

void StoreLook::ShowSkin(const Engine::Asset<Engine::Template>& file) {
  // A parcel that still waits is dropped, or a later Unwrap would put its older file over this
  // model.
  inParcel = {};
  if (skin) LoaderMgr::DestorySync(skin);
  skin = LoaderMgr::InstanceSync(file, root->Find("model"));
  if (const Ref<Object> parcels = skin->Find("Parcels")) {
    // The parcels of several stores lie in one model, and the one named after the id stays: store
    // 2 shows the child "2".
    for (const Ref<Object>& parcel : parcels->Children())
      parcel->SetActive(parcel->Name() == std::to_string(storeId));
  }
  // The new model brings its own lamps, so the remembered state has to be applied to them again.
  SetLamps(areLampsOn);
  Refresh();
}

// The lid flies off, the sides fall, and there stands the store: once the player can see and hear it.
void StoreLook::Unwrap() {
  // A refusal leaves `inParcel` as it is, so the next ShowProgress tries again.
  if (!inParcel || !GuideStage::IsHouseSeen() || GuideStage::IsScreenOpen()) return;
  // The file is taken out at once. Otherwise a second call during the pause would start the
  // opening twice.
  const Engine::Asset<Engine::Template> file = std::exchange(inParcel, {});
  constexpr float seconds = 0.65f, growth = 0.35f;
  constexpr double toAdmireIt = 2.5;
  AudioT::PlayGeneralAudio(openingSound);
  GuideStage::Cheer(toAdmireIt);
  const Ref<Object> parcel = skin->Find(Engine::Format("Parcels/{0}", storeId));
  const auto clips = parcel ? parcel->Get<Engine::ClipPlayer>() : nullptr;
  if (clips) clips->Play("unwrap");
  Engine::Sequence(skin).Pause(seconds).Call([self = Ref(this), file] {
    // The look may be gone by the time the pause ends, for instance when the scene is left.
    if (!self) return;
    Framework::EffectManager::PlayAt(openingEffect, self->root->WorldPosition());
    self->ShowSkin(file);
    // This must follow ShowSkin, which replaces `skin`; before it the old model would be scaled.
    // The house starts at a fifth of its size 0.65 s after the start and is fully grown 0.35 s
    // later, so the whole takes one second.
    self->skin->SetScale(0.2f);
    Engine::ScaleTo(self->skin, Engine::Vector3(1.0f), growth).With(Engine::Ease::OutBack);
  });
}

// At night nobody waits there.
void StoreLook::SetLamps(bool areOn) {
  // Remembered even when no model stands yet, since ShowSkin applies it later. Guests belong to
  // the root and outlast a change of model, lamps don't.
  areLampsOn = areOn;
  if (const Ref<Object> guests = root ? root->Find("Guests") : nullptr) guests->SetActive(areOn);
  if (const Ref<Object> lamps = skin ? skin->Find("Lamps") : nullptr) lamps->SetActive(areOn);
}

// Each house has its own height, and can be tapped wherever it is.
void StoreLook::PlaceLabels() const {
  const Ref<Object> top = skin ? skin->Find("Top") : nullptr;
  if (!top) return;
  if (labels.canvas) labels.canvas->SetPosition(top->Position());
  if (const Ref<Object> roof = top->Find("Roof")) labels.RaiseTip(roof->Position().y);
  if (!labels.BtnClick) return;
  // The area for taps reaches from the ground to Top: with Top at height 4 its middle lies at 2
  // and its height is scaled by 4.
  labels.BtnClick->Owner().SetPosition(top->Position() / 2.0f);
  labels.BtnClick->Owner().SetScale({1, top->Position().y, 1});
}

}  // namespace Nuvor::Game
