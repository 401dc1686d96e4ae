#pragma once

#include <cstdint>
#include <string>

#include "engine/scene/Template.h"
#include "mall/stores/StoreLabels.h"

namespace Nuvor::Game {

// How a store looks: the house of its level, or what stands there until it opens, and what hangs over it.
class StoreLook : public Engine::Referable {
 public:
  StoreLook(uint32_t storeId, Engine::Ref<Engine::Object> root);

  StoreLabels labels;  // empty until they are loaded

  // As the record has it now.
  void Refresh();
  // Once a second.
  void ShowProgress();
  void SetLamps(bool areOn);
  void SetOrderState(bool value);
  // Once a second: whether a cook is there, for orders and gifts.
  void SetStaffed(bool value);
  void RefreshLvlInfo();
  // An order is done, or the player has fetched the money.
  void RefreshIncome();

 private:
  void LoadLabels();
  void Listen();
  void Enter() const;  // shows what the player can do there
  void RefreshSkin();
  void ShowSkin(const Engine::Asset<Engine::Template>& file);
  void Unwrap();
  void ShowTip();
  void PlaceLabels() const;
  void TakeIncome();
  void TakeGifts();
  void GiveUpIncome();
  StoreData* Data() const;

  const uint32_t storeId;
  const Engine::Ref<Engine::Object> root;
  Engine::Ref<Engine::Object> skin;
  std::string skinName;
  Engine::Asset<Engine::Template> inParcel;  // a store that has opened, until it is unwrapped
  StoreLabels::Sign sign = StoreLabels::Sign::None;
  bool areLampsOn = false, isStaffed = false, hasOrder = false, hasLvlUp = false;
  Engine::Scope life, skinLoad;
};

}  // namespace Nuvor::Game
