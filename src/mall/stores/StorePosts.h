#pragma once

#include <functional>
#include <string>

#include "mall/page/UIStoreView.h"

namespace Nuvor::Game {

// Who works and who lives in a store. Places can be given to somebody else.
class StorePosts {
 public:
  // `leave`: closes the page, because the player goes to a pet.
  void Init(UIStoreView& view, std::function<void()> leave);
  void Show(uint32_t storeId);

 private:
  void ShowWorker(uint32_t post);
  void ShowPet(uint32_t place);
  void Fill(UIStoreView::Post& post, bool isOpen, const std::string& icon) const;

  Engine::Ref<UIStoreView> view;
  std::function<void()> leave;
  uint32_t storeId = 0;
};

}  // namespace Nuvor::Game
