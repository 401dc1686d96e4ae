#pragma once

#include "core/events/PetEvents.h"
#include "pets/PetHome.h"
#include "pets/UIPetInteractView.h"
#include "presentation/ui/Screen.h"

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
  void FlyOff(size_t place) const;

  PetInfo* Pet() const;

  uint32_t petId = 0;
  size_t snack = 0;    // its row
  int64_t hearts = 0;  // ticker, while they show
  PetHome home;
  Framework::Screen<UIPetInteractView> screen{
      eVIEW_ID::PET_INTERACT_VIEW, {}, [this](UIPetInteractView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
