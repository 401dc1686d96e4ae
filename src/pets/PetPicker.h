#pragma once

#include <vector>

#include "core/events/PetEvents.h"
#include "pets/UIPetSettleView.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

// Gives a pet a place in a store.
class PetPicker : public Engine::Referable {
 public:
  void Register();
  // Everybody there is, tPets ids: first those without a store, then by stores, then those that the player
  // doesn't have.
  static std::vector<uint32_t> Pets();

 private:
  void Init(UIPetSettleView& view);
  void OnOpen(OpenPetSettleViewEvent& event);
  static Framework::ResidentPicker::Resident Describe(uint32_t petId);
  void Settle(uint32_t petId);
  void ShowWhereToGet(uint32_t petId);

  uint32_t storeId = 0, place = 0;
  Framework::Screen<UIPetSettleView> screen{
      eVIEW_ID::PET_SETTLE_VIEW, {}, [this](UIPetSettleView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
