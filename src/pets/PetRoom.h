#pragma once

#include "core/events/PetEvents.h"
#include "pets/UIPetInteractView.h"
#include "presentation/Screen.h"

namespace Nuvor::Game {

struct PetInfo;

// The player visits a pet: feeds it, takes its gifts, and finds it a store.
class PetRoom : public Engine::Referable {
 public:
  void Register();

 private:
  void Init(UIPetInteractView& view);
  void OnOpen(OpenPetInteractEvent& event);
  void Browse(int way);
  void ShowPet();
  void ShowHunger();
  void ShowGifts();
  void ShowSnacks();

  void Feed();
  void Eat();
  void HideHearts();
  void Collect();

  void ChooseStore();
  void ConfirmStore();
  void ChoosePet();
  void ConfirmPet();
  void MoveTo(uint32_t place);

  PetInfo* Pet() const;

  uint32_t petId = 0;
  size_t snack = 0;                  // its row
  int64_t hearts = 0;                // ticker, while they show
  uint32_t store = 0, replaced = 0;  // chosen; 0: none
  std::vector<uint32_t> openStores;
  Framework::Screen<UIPetInteractView> screen{
      eVIEW_ID::PET_INTERACT_VIEW, {}, [this](UIPetInteractView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
