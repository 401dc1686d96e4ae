#pragma once

#include "presentation/ui/Screen.h"
#include "rooms/RoomVisit.h"
#include "rooms/UICompanysView.h"
#include "shop/adverts/AdvertButtons.h"

namespace Nuvor::Game {

// Companies that would like to move into the room that is visited. The player picks one, or asks for others.
class CandidateList : public Engine::Referable {
 public:
  struct Ways {
    std::function<void(uint32_t companyId)> invite;
    std::function<void()> leave;
  };
  CandidateList(const RoomVisit& visit, Ways ways);

  void Open();
  void Close() { screen.Close(); }

 private:
  void Init(UICompanysView& view);
  void Fill(UICompanysView& view);
  void ShowCompany(UICompanysView& view, CompanyItem& item, const Tables::tCompany& company);
  static void ShowRefreshButtons(const UICompanysView& view);
  void ShowOthers();
  void Leave();
  bool IsMoving() const;

  const RoomVisit& visit;
  const Ways ways;
  Framework::Screen<UICompanysView> screen{eVIEW_ID::COMPANYS_VIEW, SystemEntry::RoomInfo,
                                           [this](UICompanysView& view) { Init(view); }};
  AdvertButtons others{"10004", "刷新公司", [this] {
                         return [this] {
                           hasWatched = true;
                           CompanyCandidates::Refresh();
                           ShowOthers();
                         };
                       }};
  std::vector<const Tables::tCompany*> shown;
  bool hasWatched = false;  // an advert in this visit
  double movesUntil = 0;    // the cards still come, in run time
};

}  // namespace Nuvor::Game
