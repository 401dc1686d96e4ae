#pragma once

#include <vector>

#include "core/events/GuideEvents.h"
#include "core/events/HostEvents.h"
#include "core/events/ShopEvents.h"
#include "core/events/WalletEvents.h"
#include "mainscreen/UIHostView.h"
#include "mainscreen/offers/Offer.h"
#include "mainscreen/offers/UIMovingPackageView.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

// Packages that each can be had once: for new players, for so many stars, and for those who have moved.
class PackageOffers final : public Offer {
 public:
  void Register();
  void Init(UIHostView& newHost);
  // The three buttons on the main screen.
  void ShowButtons();
  bool IsOpen() const override { return screen.IsOpen(); }
  bool MayCome(Occasion occasion) const override { return !PacksOf(KindFor(occasion)).empty(); }
  void Come(Occasion occasion) override;

 private:
  enum class Kind { Moving = -1, Stars = 1, NewPlayer = 2 };
  static Kind KindFor(Occasion occasion);
  // That can be had now, the newest first.
  static std::vector<uint32_t> PacksOf(Kind wanted);
  // In the setting that lists all of the kind.
  static size_t PlaceOf(Kind wanted, uint32_t pack);

  void Init(UIMovingPackageView& view);
  void Open(Kind newKind, std::vector<uint32_t> newPacks);
  void Turn(int way);
  void Fill(UIMovingPackageView& view);
  static void ShowContents(const UIMovingPackageView& view, const Tables::tShopItem& pack);
  UIHostView::Button ButtonOf(Kind wanted) const;
  void OpenFromButton(Kind wanted);

  void OnOffer(OpenShopPakeageEvent& event);
  void OnStars(BagItemNumChangeEvent& event);
  void OnLesson(GuideGroupFinishEvent& event);
  void OnPurchase(ShopPurchaseResultEvent& event);

  Engine::Ref<UIHostView> host;
  Kind kind = Kind::NewPlayer;
  std::vector<uint32_t> packs;  // to leaf through
  size_t page = 0;
  Framework::Screen<UIMovingPackageView> screen{
      eVIEW_ID::MovingPackage_VIEW, {}, [this](UIMovingPackageView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
