#pragma once

#include "core/events/PetEvents.h"
#include "core/wallet/PriceButton.h"
#include "pets/UIPetsView.h"
#include "presentation/Screen.h"

namespace Nuvor::Game {

namespace Tables {
struct tShopItem;
}

// The player's pets, what there is to eat, and more of it.
class PetList : public Engine::Referable {
 public:
  void Register();

 private:
  struct Row;
  void Init(UIPetsView& view);
  void ShowAll();
  void ShowFreeSnack();
  void ShowOffer();
  void ShowPrice(const Tables::tShopItem& offer);
  void ShowSnackBox();
  void Fill(uint32_t petId, Row& row);

  void OnOpen(OpenPetsViewEvent&);
  template <class Event>
  void OnChange(Event&) {
    if (screen) ShowAll();
  }

  PriceButton boxPrice;
  Framework::Screen<UIPetsView> screen{eVIEW_ID::PETS_VIEW, {}, [this](UIPetsView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
