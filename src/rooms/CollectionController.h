#pragma once

#include "foundation/systems/Controller.h"
#include "presentation/ui/Screen.h"
#include "rooms/Album.h"
#include "rooms/UICollectionView.h"

namespace Nuvor::Game {

// The album: which companies, helpers and cooks there are, and which of them the player knows. A tap on a
// company tells more about it.
class CollectionController final : public Controller {
 public:
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

 private:
  void Init(UICollectionView& view);
  void InitLists(const UICollectionView& view);
  void Fill(UICollectionView& view);

  void ShowCompanies(Album::Order order);
  void ShowHelpers();
  void ShowCooks();
  void ShowCompany(CompanyCell& cell, const Tables::tCompany& company) const;
  static void ShowHelper(PersonCell& cell, const Tables::tShopEmployee& helper);
  static void ShowCook(PersonCell& cell, const Tables::tShopworker& cook);

  Framework::Screen<UICollectionView> screen{eVIEW_ID::COLLECTION_VIEW, SystemEntry::Collection,
                                             [this](UICollectionView& view) { Init(view); }};
  std::vector<const Tables::tCompany*> companies;
  // The list that they share shows one kind; the other one is empty.
  std::vector<const Tables::tShopEmployee*> helpers;
  std::vector<const Tables::tShopworker*> cooks;
};

}  // namespace Nuvor::Game
