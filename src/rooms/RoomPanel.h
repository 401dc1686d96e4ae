#pragma once

#include "core/events/CompanyEvents.h"
#include "core/events/RoomEvents.h"
#include "core/events/WalletEvents.h"
#include "presentation/ui/Screen.h"
#include "rooms/RoomVisit.h"
#include "rooms/UIRoomInfoView.h"

namespace Nuvor::Game {

// The panel of the room that is visited. The player buys furniture and staff there, and sees in the scene
// what they will be like.
class RoomPanel : public Engine::Referable {
 public:
  RoomPanel(const RoomVisit& visit, std::function<void()> findTenant);

  // Once in a run.
  void Register();

  void Open();
  void Close();
  bool IsOpen() const { return screen.IsOpen(); }

 private:
  void Init(UIRoomInfoView& view);
  void InitTenant(UIRoomInfoView& view);
  void Fill(UIRoomInfoView& view);
  void LayOut(UIRoomInfoView& view, bool isOffice);

  // --- Choosing and buying
  void Choose(size_t slot);
  void LeadTo(size_t slot);  // wherever the list has been scrolled to
  void TakeUp();
  void ShowChoice();
  void ShowOffer();
  void ShowInScene();
  void Buy();
  void CancelContract();
  void EndPurchase();
  std::optional<size_t> Advised(RoomData& room) const;
  void ShowTip();
  void GoToPowerRoom();

  // --- The hand that shows new players where to tap
  void PointAt(Engine::Ref<Engine::Object> element, Engine::Vector2 fromMiddle = {});
  void ShowHand();
  bool IsDone(const RoomData& room) const;

  // What changes by itself
  void ShowTime(const UIRoomInfoView& view) const;
  void OnSettle(CompanySettleEvent& event);
  void OnEarnings(RefreshCashEarn&);
  void OnStars(BagItemNumChangeEvent& event);
  void OnPower(PowerChangeEvent&);
  void OnTask(ChangeFurIndexEvent& event);
  void OnLastWish(LastWishEvent& event);
  void OnCheat(GMUpgradeRoomFurEvent&);

  const RoomVisit& visit;
  const std::function<void()> findTenant;
  Framework::Screen<UIRoomInfoView> screen{eVIEW_ID::ROOM_INFO_VIEW, SystemEntry::RoomInfo,
                                           [this](UIRoomInfoView& view) { Init(view); }};
  RoomUpgrade::Offer offer;          // that the player sees
  bool isChosen = false;             // by the player or a task, or it comes after what was bought
  bool isSettling = false;           // something was just bought
  bool isHalfDone = false;           // and costs rent until it is better
  bool isCelebrating = false;        // the room is, and nothing else moves there
  std::optional<size_t> wantedSlot;  // to look at first
  double openedAt = 0;               // in run time
  Engine::Delegate<std::optional<size_t>()> nextWanted;
};

}  // namespace Nuvor::Game
