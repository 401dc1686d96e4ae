#pragma once

#include "core/events/ClockEvents.h"
#include "foundation/systems/Controller.h"
#include "presentation/ui/Screen.h"
#include "shop/adverts/AdvertButtons.h"
#include "story/UINPCEventView.h"
#include "story/VisitorOffer.h"

namespace Nuvor::Game {

// What somebody who has come offers, for an advert. Opened with his id in NPCEventModel. An offer is given
// once, whenever the advert ends and whatever is on the screen then.
class NPCEventController final : public Controller {
 public:
  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t eventId) override;
  void OnExited() override;

 private:
  struct Visit {
    VisitorOffer offer;
    bool isTaken = false;
    bool isCounted = false;  // for the task that asks for such visits
  };

  void Init(UINPCEventView& view);
  void ShowPanel(UINPCEventView& view);
  void OfferForAdvert(UINPCEventView& view);
  AdvertButtons::Reward Promise();
  bool EndsForLackOfPupils();
  void Take(std::shared_ptr<Visit> taken, bool grants);
  void Refuse();
  void SendAway(const VisitorOffer& offer, bool isPleased);
  void OnNight(BatChangeEvent& event);

  AdvertButtons cash{"10003", "土豪送现金", [this] { return Promise(); }};
  AdvertButtons night{"10006", "跳过黑夜", [this] { return Promise(); }};
  AdvertButtons experience{"10008", "临时会议", [this] { return Promise(); }};
  Framework::Screen<UINPCEventView> screen{eVIEW_ID::NPCEVENT_VIEW, SystemEntry::NPCEvent,
                                           [this](UINPCEventView& view) { Init(view); }};
  std::shared_ptr<Visit> visit;
  bool hasWatched = false;  // an advert in this visit
};

}  // namespace Nuvor::Game
