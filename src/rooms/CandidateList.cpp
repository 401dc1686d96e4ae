/*
 * Fills a screen with company cards for the visited room and turns taps into an invitation, a new
 * list or leaving. Both Open and ShowOthers go through the screen to Fill, which takes the current
 * list from CompanyCandidates, and drawing a new one starts a short animation. Until movesUntil
 * has passed, free refreshing and leaving are ignored. Whether a card can be invited is decided by
 * CompanyContract.
 */
#include "rooms/CandidateList.h"

#include <algorithm>
#include <utility>

#include "core/GamePlayer.h"
#include "core/events/HostEvents.h"
#include "engine/base/Clock.h"
#include "engine/base/TextFormat.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "rooms/CompanyContract.h"
#include "rooms/CompanyModel.h"

namespace Nuvor::Game {

using Framework::LanguageUtility, Framework::UIHelper;

namespace {

using Answer = CompanyContract::Answer;

const TextId desksText{309}, growingRentText{8234}, sameRentText{8235};
constexpr float widestName = 200, dimmed = 0.6f;
constexpr double timeToCome = 1.2;  // seconds that new cards take

// By grade, from D to SSS: of the frame and of the card
constexpr std::pair<std::string_view, std::string_view> gradeColors[] = {
    {"#8FB3D9", "#BAD2EC"}, {"#56D264", "#7AEA87"}, {"#3BD3FF", "#95E7FF"}, {"#C580F1", "#DDA8FE"},
    {"#F6D039", "#ECC62F"}, {"#FA6632", "#FF8053"}, {"#D73154", "#E5506F"}};

}  // namespace

// The visit is kept by reference, so it must outlive this list.
CandidateList::CandidateList(const RoomVisit& visit, Ways ways) : visit(visit), ways(std::move(ways)) {
  screen.EachSecond(&CandidateList::ShowRefreshButtons);
}

void CandidateList::Init(UICompanysView& view) {
  for (CompanyItem& item : view.Items) {
    // The card's index comes from its address, so item must be the element in view.Items itself,
    // not a copy. The button looks up shown by that index when tapped, and so follows every later
    // refill.
    const size_t place = static_cast<size_t>(&item - view.Items.data());
    UIHelper::OnButton(item.BtnInvite, [this, place] { ways.invite(shown.at(place)->id); });
  }
  others.Init(view.BtnAd, view.BtnShare);
  UIHelper::ShowWhilePressed(view.BtnHelp, view.ObjHelp);
  UIHelper::OnBack(view.BtnClose, [this] { Leave(); });
  UIHelper::OnButton(view.BtnFree, [this] {
    // IsMoving is asked first, so a tap during the animation doesn't use up the free refresh.
    if (!IsMoving() && CompanyCandidates::RefreshForFree()) ShowOthers();
  });
}

void CandidateList::Open() {
  hasWatched = false;
  others.ReportShown();
  screen.Open([this](UICompanysView& view) { Fill(view); });
}

// Calls screen.Open rather than Open, which would reset hasWatched just after the advert set it.
// When the screen is closed, the new list waits for the next Open.
void CandidateList::ShowOthers() {
  if (screen.IsOpen()) screen.Open([this](UICompanysView& view) { Fill(view); });
}

void CandidateList::Fill(UICompanysView& view) {
  // Must be asked before Get, which draws a list itself when there is none.
  if (!CompanyCandidates::AreDrawn()) {
    view.Animation->Play("CompanyList_Anim");
    movesUntil = Engine::Clock::runTime + timeToCome;
  }
  shown = CompanyCandidates::Get();
  for (size_t i = 0; i < view.Items.size(); ++i) {
    view.Items[i].Root->SetActive(i < shown.size());
    if (i < shown.size()) ShowCompany(view, view.Items[i], *shown[i]);
  }
}

void CandidateList::ShowCompany(UICompanysView& view, CompanyItem& item, const Tables::tCompany& company) {
  item.ShowCompany(view, The<CompanyModel>().GetCompanyData(company.id));
  item.FitName(widestName);
  // Grades 1 to 7 become indexes 0 to 6. A grade of 9 is clamped to 7 and takes the last pair of
  // colours.
  const auto grade = static_cast<size_t>(std::clamp(company.company_quality, 1, 7)) - 1;
  const auto [frame, back] = gradeColors[grade];
  item.ImgFrame->color = item.ImgBackFill->color = Engine::Color::FromText(frame);
  item.ImgBack->color = Engine::Color::FromText(back);

  const RoomData* const room = visit.Room();
  if (room) {
    const auto [first, highest] = CompanyContract::RentWith(*room, company.id);
    item.LblRent->SetText(LanguageUtility::ToWords(highest > first ? growingRentText : sameRentText,
                                                   LanguageUtility::Number(first),
                                                   LanguageUtility::Number(highest)));
  }
  item.LblRequire->SetText(LanguageUtility::ToWords(desksText, company.deskNeed));
  // Asking with Favour leaves cash out of it, so a card isn't dimmed because the player is short
  // of money. Without a room the answer is NotNow: no invitation, and a dimmed card.
  const Answer answer =
      room ? CompanyContract::MaySign(*room, company.id, CompanyContract::Payment::Favour) : Answer::NotNow;
  item.ObjExist->SetActive(answer == Answer::Settled);
  item.LblRequire->Owner().SetActive(answer == Answer::Desks);
  item.BtnInvite->Owner().SetActive(answer == Answer::Yes);
  item.Fade->alpha = answer == Answer::Yes ? 1 : dimmed;
}

void CandidateList::ShowRefreshButtons(const UICompanysView& view) {
  const int64_t left = CompanyCandidates::SecondsToFreeRefresh();
  view.BtnFree->Owner().SetActive(left == 0);
  view.BtnAd->Owner().SetActive(left > 0);
  if (left > 0) view.LblTime->SetText(LanguageUtility::Duration(left));
}

bool CandidateList::IsMoving() const { return Engine::Clock::runTime < movesUntil; }

void CandidateList::Leave() {
  if (IsMoving()) return;
  ways.leave();
  if (hasWatched) Framework::EventEmitter::Emit(OpenTrialCardEvent());
}

}  // namespace Nuvor::Game
