#include "rooms/RoomPanel.h"

#include <algorithm>

#include "building/RoomController.h"
#include "building/RoomSigns.h"
#include "building/scene/RoomEntity.h"
#include "core/GamePlayer.h"
#include "core/events/CompanyEvents.h"
#include "core/events/FloorEvents.h"
#include "core/events/RoomEvents.h"
#include "core/events/WalletEvents.h"
#include "core/tables/GlobalTable.h"
#include "core/tips/Tips.h"
#include "core/wallet/BagController.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/systems/ControllerManager.h"
#include "lessons/GuideData.h"
#include "lessons/GuideStage.h"
#include "presentation/audio/AudioT.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "rooms/CompanyContract.h"
#include "rooms/CompanyModel.h"
#include "rooms/RoomAdvice.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::TimerMgr, Framework::UIHelper;

namespace {

const SoundId openingSound{10};
const TextId otherFirstText{1600};
constexpr double settling = 0.35, pauseBeforeJump = 0.25, untilAlone = 6;  // seconds

bool IsLearning() { return !The<GuideData>().HasLearntFirst(); }

// Without any tenant there is no rent.
bool IsFirstToLet(const RoomData& room) {
  return RoomSigns::Of(room).isToLet && !The<CompanyModel>().HasTenant();
}

// New players are led to the first star of each room, and to that of their second office also later. How to
// find a tenant is a lesson of its own.
bool HasHand(const RoomData& room) {
  if (IsFirstToLet(room)) return true;
  if (IsLearning())
    return RoomController::IsPropertyRoom(room) ||
           (RoomController::IsOffice(room) && !RoomSigns::Of(room).isToLet);
  return room.RoomLvl == 0 && room.RoomConfig->id == tGlobal::NumberOf(Setting::SecondOffice);
}

}  // namespace

RoomPanel::RoomPanel(const RoomVisit& visit, std::function<void()> findTenant)
    : visit(visit), findTenant(std::move(findTenant)) {
  screen.EachSecond([this](const UIRoomInfoView& view) {
    ShowTime(view);
    if (!isSettling) ShowHand();
  });
}

void RoomPanel::Register() {
  EventEmitter::Register<&RoomPanel::OnSettle>(this);
  EventEmitter::Register<&RoomPanel::OnEarnings>(this);
  EventEmitter::Register<&RoomPanel::OnStars>(this);
  EventEmitter::Register<&RoomPanel::OnPower>(this);
  EventEmitter::Register<&RoomPanel::OnTask>(this);
  EventEmitter::Register<&RoomPanel::OnLastWish>(this);
  EventEmitter::Register<&RoomPanel::OnCheat>(this);
}

void RoomPanel::Open() {
  wantedSlot.reset();
  nextWanted = nullptr;
  screen.Open([this](UIRoomInfoView& view) { Fill(view); });
}

void RoomPanel::Close() {
  if (!screen.IsOpen()) return;
  screen.Close();
  EventEmitter::Emit(RoomInfoViewCloseEvent());
}

void RoomPanel::Init(UIRoomInfoView& view) {
  view.Title.Init();
  view.Tip.Init([this](size_t slot) { LeadTo(slot); });
  view.Slots.Init([this](size_t slot) { Choose(slot); });
  InitTenant(view);
  for (const auto& way : {view.BtnMask, view.BtnClose}) UIHelper::OnBack(way, [] { RoomVisit::Leave(); });
  view.Offer.Init([this] { Buy(); });
  UIHelper::OnButton(view.Offer.BtnPower, [this] { GoToPowerRoom(); });
}

void RoomPanel::InitTenant(UIRoomInfoView& view) {
  view.Employees.Init();
  view.Cancel.Init([this] { CancelContract(); });
  UIHelper::ShowWhilePressed(view.Tenant.BtnHelp, view.MoodTip);
  UIHelper::OnButton(view.Tenant.BtnAddCompany, findTenant);
  UIHelper::OnButton(view.Tenant.BtnNoPower, [this] { GoToPowerRoom(); });
  UIHelper::OnButton(view.Tenant.BtnContract, [this] { screen->Cancel.Show(*screen, *visit.Room()); });
  UIHelper::OnButton(view.Tenant.BtnEmployee, [this] { screen->Employees.Show(*screen, *visit.Room()); });
  for (const auto& way : {view.Employees.BtnMask, view.Employees.BtnClose})
    UIHelper::OnBack(way, [this] { screen->Employees.Root->SetActive(false); });
}

void RoomPanel::Fill(UIRoomInfoView& view) {
  RoomData* const room = visit.Room();
  if (!room) return ControllerManager::ExitSystem(SystemEntry::RoomInfo);
  AudioT::PlayGeneralAudio(openingSound);
  isSettling = isCelebrating = isHalfDone = false;
  isChosen = wantedSlot.has_value();
  openedAt = Engine::Clock::runTime;
  for (const auto& extra : {view.MoodTip, view.Cancel.Root, view.Employees.Root}) extra->SetActive(false);
  LayOut(view, RoomController::IsOffice(*room));
  view.Title.Show(*room);
  view.Tenant.Show(view, *room);
  const size_t advised = RoomAdvice::Next(*room).value_or(0);
  view.Slots.Show(view, *room, wantedSlot.value_or(advised));
  ShowChoice();
  ShowHand();
}

// From the bottom up: only offices have a tenant between the furniture and the title.
void RoomPanel::LayOut(UIRoomInfoView& view, bool isOffice) {
  constexpr float gap = 10;
  view.Company->SetActive(isOffice);
  const Engine::Box& last = *(isOffice ? view.Company : view.FurDisplay)->GetBox();
  Engine::Box& titles = *view.Titles->GetBox();
  const float top = last.Position().y + last.Size().y + gap;
  titles.SetPosition({titles.Position().x, top});
  Engine::Box& background = *view.Background->GetBox();
  background.SetHeight(top + titles.Size().y - background.Position().y);
}

// --- Choosing and buying

void RoomPanel::Choose(size_t slot) {
  if (isSettling || slot == screen->Slots.Selected() || slot >= screen->Slots.Count()) return;
  screen->Slots.Select(slot);
  TakeUp();
}

void RoomPanel::LeadTo(size_t slot) {
  RoomData* const room = visit.Room();
  if (!room || isSettling) return;
  screen->Slots.Show(*screen, *room, slot);
  TakeUp();
}

// What the player has turned to.
void RoomPanel::TakeUp() {
  isHalfDone = false;
  isChosen = screen->Hand->IsSwitchedOn();
  ShowChoice();
  if (isChosen) ShowHand();
}

void RoomPanel::ShowChoice() {
  RoomData* const room = visit.Room();
  if (!room || screen->Slots.Count() == 0) return;
  offer = RoomUpgrade::OfferFor(*room, screen->Slots.PlaceOf(screen->Slots.Selected()));
  ShowInScene();
  screen->Offer.Show(*screen, *room, offer, HasHand(*room));
  ShowTip();
  const Engine::Object& powerButton = screen->Offer.BtnPower->Owner();
  if (powerButton.IsSwitchedOn()) UIHelper::TellShown(eVIEW_ID::ROOM_INFO_VIEW, powerButton.Parent());
}

// The room stays in the middle, and a piece pulls the view a little to its side.
void RoomPanel::ShowInScene() {
  constexpr float pull = 0.5f;
  const RoomData& room = *visit.Room();
  EventEmitter::Emit(RecyclePreBuyEvent());
  if (!offer.place.isFurniture || isCelebrating) return;
  EventEmitter::Emit(SelectCurFurEvent{
      .roomName = room.RoomName,
      .category = static_cast<int32_t>(offer.place.category),
      .index = static_cast<int32_t>(offer.place.index),
      .furprefabName = Engine::Format("{0}_{1}", offer.place.category, offer.present.level)});

  const RoomEntity* const entity = RoomController::GetRoomEntity(room.RoomName);
  const Engine::Ref<Engine::Object> place =
      entity ? entity->FindPlace(offer.place.category, offer.place.index) : nullptr;
  if (!place) return;
  Engine::Vector3 middle = entity->RoomTrans->WorldPosition();
  middle.x += std::clamp(place->WorldPosition().x - middle.x, -pull, pull);
  EventEmitter::Emit(MoveCameraEvent{.pos = middle, .speed = 0.2f});
}

void RoomPanel::Buy() {
  RoomData* const room = visit.Room();
  if (isSettling || !room) return;
  if (RoomUpgrade::MayBuy(*room, offer) == RoomUpgrade::Answer::OtherFirst) {
    const std::string& missing =
        Framework::LanguageUtility::ToWords(RoomUpgrade::NameOfMissing(*room, offer));
    return Tips::ShowTips(Framework::LanguageUtility::ToWords(otherFirstText, missing));
  }
  const bool costsRent = RoomUpgrade::RentGain(*room, offer) < 0;
  if (!RoomUpgrade::Buy(*room, offer, screen->Title.StarPlace())) return;
  isHalfDone |= costsRent;
  isSettling = true;
  wantedSlot.reset();
  screen->Title.ShowProgress(*room);
  screen->Slots.Redraw(*screen, *room, screen->Slots.Selected());
  TimerMgr::StartTimeTick(settling, [this, token = visit.Token()](auto&) {
    if (token.Lasts()) EndPurchase();
  });
}

// A new desk that costs rent is brought to the level that the tenant wants before anything else.
void RoomPanel::EndPurchase() {
  isSettling = false;
  RoomData* const room = visit.Room();
  if (!room) return;
  const size_t selected = screen->Slots.Selected();
  isHalfDone = isHalfDone && RoomAdvice::WishedLevel(*room, selected) > 0;
  const std::optional<size_t> next = Advised(*room);
  if (next && *next != selected) {
    screen->Slots.Select(*next);
    screen->Slots.BringIntoView(*next);
  }
  isChosen = true;
  ShowChoice();
  ShowHand();
}

// Half a desk would cost rent. Who came for a task or a star hears of nothing else until it is reached.
std::optional<size_t> RoomPanel::Advised(RoomData& room) const {
  if (isHalfDone) return screen->Slots.Selected();
  const std::optional<size_t> wanted = nextWanted();
  return wanted ? wanted : RoomAdvice::Next(room);
}

// New players have the hand, which is enough.
void RoomPanel::ShowTip() {
  RoomData* const room = visit.Room();
  if (!room || HasHand(*room)) return screen->Tip.Hide();
  screen->Tip.Show(*room, screen->Slots.Selected(), Advised(*room));
}

void RoomPanel::CancelContract() {
  const RoomData* const room = visit.Room();
  if (room && CompanyContract::Cancel(*room)) screen->Cancel.Root->SetActive(false);
}

void RoomPanel::GoToPowerRoom() {
  ControllerManager::ExitSystem(SystemEntry::RoomInfo);
  TimerMgr::StartTimeTick(pauseBeforeJump, [] { RoomController::JumpTo(RoomModel::powerRoom); });
}

// --- The hand

void RoomPanel::PointAt(Engine::Ref<Engine::Object> element, Engine::Vector2 fromMiddle) {
  screen->Hand->SetActive(element.Alive());
  if (!element) return;
  screen->Hand->SetParent(element);
  screen->Hand->GetBox()->SetPosition(fromMiddle);
}

// At the price of what was chosen or is advised, where a tap also tells how much money is missing; else at
// the piece that comes next, or at the way out when the player has done here what there is to do.
void RoomPanel::ShowHand() {
  RoomData* const room = visit.Room();
  if (!room || !HasHand(*room)) return PointAt(nullptr);
  constexpr Engine::Vector2 besideText(124, -12), besidePrice(70, -16);
  if (IsFirstToLet(*room)) {
    // A lesson may be about to explain it.
    const bool isAlone = GuideStage::IsFree() && Engine::Clock::runTime >= openedAt + untilAlone;
    return isAlone ? PointAt(screen->Tenant.BtnAddCompany->Owner(), besideText) : PointAt(nullptr);
  }
  if (IsDone(*room)) return PointAt(screen->BtnClose->Owner());
  const auto pointAtPrice = [&] { PointAt(screen->Offer.BtnBuy->Owner(), besidePrice); };
  const bool isWorthIt =
      (isChosen || offer.owned == 0) && (isHalfDone || RoomUpgrade::RentGain(*room, offer) >= 0);
  if (isWorthIt && RoomUpgrade::MayBuy(*room, offer) == RoomUpgrade::Answer::Yes) return pointAtPrice();
  const std::optional<size_t> next = RoomAdvice::Next(*room);
  if (!next || RoomUpgrade::LevelOf(*room, screen->Slots.PlaceOf(*next)) > 0) return PointAt(nullptr);
  if (*next == screen->Slots.Selected()) return pointAtPrice();
  const Engine::Ref<Engine::Object> piece = screen->Slots.ObjectOf(*next);
  if (screen->Hand->Parent() != piece) screen->Slots.BringIntoView(*next);
  PointAt(piece);
}

// Beside the first star, a new player's office needs a tenant, and so desks for one. A task may want more.
bool RoomPanel::IsDone(const RoomData& room) const {
  if (wantedSlot || nextWanted()) return false;
  return room.RoomLvl > 0 && (!RoomController::IsOffice(room) || room.CompanyId != 0);
}

// --- What happens meanwhile

// What a new tenant wants is better than what did for an empty room.
void RoomPanel::OnSettle(CompanySettleEvent& event) {
  RoomData* const room = visit.Room();
  if (!screen || !room || event.roomName != room->RoomName) return;
  isHalfDone = false;
  if (const std::optional<size_t> next = Advised(*room)) LeadTo(*next);
}

void RoomPanel::OnEarnings(RefreshCashEarn&) {
  const RoomData* const room = visit.Room();
  if (!screen || !room) return;
  screen->Title.ShowRent(*room);
  screen->Tenant.Show(*screen, *room);
  ShowOffer();
  ShowTip();
}

// One more may be all that was missing.
void RoomPanel::OnStars(BagItemNumChangeEvent& event) {
  if (event.id == BagController::id_SOURCE_STAR) ShowOffer();
}

// What was bought stays until its successor comes.
void RoomPanel::ShowOffer() {
  RoomData* const room = visit.Room();
  if (screen && room && RoomUpgrade::MayBuy(*room, offer) != RoomUpgrade::Answer::Outdated)
    screen->Offer.Show(*screen, *room, offer, HasHand(*room));
}

void RoomPanel::ShowTime(const UIRoomInfoView& view) const {
  const RoomData* const room = visit.Room();
  if (!room || room->CompanyId == 0) return;
  view.Tenant.ShowExperience(view, *room);
  view.Cancel.ShowTime(*room);
}

void RoomPanel::OnPower(PowerChangeEvent&) {
  if (screen) screen->Title.ShowPower();
}

void RoomPanel::OnTask(ChangeFurIndexEvent& event) {
  const auto slot = static_cast<size_t>(std::max(event.index, 0));
  if (!screen.IsOpen()) return;
  wantedSlot = slot;  // the panel may still be on its way
  nextWanted = event.next;
  if (screen) LeadTo(slot);
}

void RoomPanel::OnLastWish(LastWishEvent& event) {
  if (!screen || event.roomName != visit.RoomName()) return;
  isCelebrating = true;
  TimerMgr::StartTimeTick(LastWishEvent::celebration, [this, token = visit.Token()](auto&) {
    isCelebrating = false;
    if (token.Lasts() && visit.Room()) ShowInScene();
  });
}

void RoomPanel::OnCheat(GMUpgradeRoomFurEvent&) {
  if (screen) Fill(*screen);
}

}  // namespace Nuvor::Game
