#pragma once

#include <functional>

#include "pets/UIPetInteractView.h"

namespace Nuvor::Game {

// Finds a pet a store to live in. Where all places are taken, the player says who moves out.
class PetHome {
 public:
  // Once a screen. `moved` is called when the pet lives somewhere else.
  void Init(UIPetInteractView& newView, std::function<void()> moved);
  void Ask(uint32_t newPet);
  void Close() const;

 private:
  using Choices = Framework::RowList<UIPetInteractView::Choice>;
  struct Option {
    uint32_t id = 0;
    std::string icon;
    uint32_t name = 0;  // text id
  };
  // None is chosen yet. The one that is tapped is marked.
  void Offer(Choices& rows, const std::vector<Option>& options, uint32_t& chosen);

  void ConfirmStore();
  void OfferPets();
  void ConfirmPet();
  void MoveTo(uint32_t place);

  Engine::Ref<UIPetInteractView> view;
  std::function<void()> moved;
  uint32_t pet = 0, store = 0, replaced = 0;  // the last two are chosen; 0: none
};

}  // namespace Nuvor::Game
