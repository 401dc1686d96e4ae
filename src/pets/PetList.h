#pragma once

#include "core/events/PetEvents.h"
#include "pets/UIPetsView.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

// The player's pets, what there is to eat for them, and an offer.
class PetList : public Engine::Referable {
 public:
  void Register();

 private:
  struct Row;
  void Init(UIPetsView& view);
  void ShowAll();
  void ShowSnacks();
  void Fill(uint32_t petId, Row& row);

  void OnOpen(OpenPetsViewEvent&);
  template <class Event>
  void OnChange(Event&) {
    if (screen) ShowAll();
  }

  Framework::Screen<UIPetsView> screen{eVIEW_ID::PETS_VIEW, {}, [this](UIPetsView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
