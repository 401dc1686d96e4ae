/*
 * Keeps the red dots of the main screen in step with what waits behind its buttons. Events from
 * all over the game only set a timer to zero; Update then runs Refresh, which counts anew through
 * the table of dots and emits a badge event where a count has changed. The dots themselves are
 * bound to RedPointMgr by name in Init, which must have been given a view before anything is
 * refreshed.
 */
#include "mainscreen/Badges.h"

#include "core/GamePlayer.h"
#include "core/events/CityEvents.h"
#include "core/events/ClockEvents.h"
#include "core/events/CompanyEvents.h"
#include "core/events/FloorEvents.h"
#include "core/events/HostEvents.h"
#include "core/events/PetEvents.h"
#include "core/events/RoomEvents.h"
#include "core/events/WalletEvents.h"
#include "engine/base/TextFormat.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "mainscreen/HostModel.h"
#include "mainscreen/tasks/ActivityModel.h"
#include "mainscreen/tasks/TaskModel.h"
#include "mainscreen/wheel/WheelTurn.h"
#include "merge/ComposeModel.h"
#include "pets/PetModel.h"
#include "phone/PhoneModel.h"
#include "presentation/badges/BadgeEvents.h"
#include "presentation/badges/RedPointMgr.h"
#include "shop/ShopModel.h"
#include "story/TreeHoldModel.h"
#include "town/CityMapModel.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::RedPointMgr;

namespace {

// --- How much waits. Nothing does behind a button that isn't there: it would light the menu.

bool IsThere(const UIHostView::Button& button) { return button->Owner().IsSwitchedOn(); }

// The answer is yes or no, so the count is 1 or 0.
int64_t InTasks(const UIHostView&) { return The<TaskModel>().ContainsFinishTask(); }
int64_t InActivity(const UIHostView& view) {
  return IsThere(view.BtnActivity) && The<ActivityModel>().IsFinishActivity();
}
int64_t InShop(const UIHostView&) { return The<ShopModel>().CountInShop(); }
int64_t InGiftCenter(const UIHostView&) { return The<ShopModel>().CountInGiftCenter(); }
int64_t InTreeHole(const UIHostView& view) {
  return IsThere(view.btnTreeHole) ? The<TreeHoldModel>().RefreshRedPointState() : 0;
}
int64_t InTown(const UIHostView&) { return The<CityMapModel>().CountWaiting(); }
int64_t OnMergeBoard(const UIHostView&) { return The<ComposeModel>().IsWorthAVisit(); }
int64_t AtPets(const UIHostView&) { return The<PetModel>().CheckPetEntryRedPointState(); }
int64_t InPhone(const UIHostView&) {
  return The<PhoneModel>().GetAllMessageCount() + The<PhoneModel>().GetBankRedPointCount();
}

// The other way round: 0 when the wheel can be spun for free or for an advert, else until when it can't.
int64_t WaitForWheel(const UIHostView& view) {
  // Since 0 stands for "ready" here, a missing button must give something else: 1 keeps it from
  // looking ready.
  if (!IsThere(view.BtnWheel)) return 1;
  const int64_t next = The<HostModel>().GetAdWheelDateTime();
  // Until the town is open the stored time is handed on as it is, without asking for a free turn
  // or comparing it with the clock.
  if (!HostModel::IsTownOpen()) return next;
  // With next at 500 and the clock at 600 the result is 0; at 400 it is 500, and stays so until
  // the time has come.
  return WheelTurn::IsFree() || next <= Framework::DateTimeExtensions::NowSeconds() ? 0 : next;
}

// Made once for each pair of event and counting function, so that all of them fit the one pointer
// type in Dot.
template <class BadgeEvent, int64_t (*count)(const UIHostView&)>
void Tell(const UIHostView& view, bool always) {
  const BadgeEvent event{.count = count(view)};
  // Compared with the last event of this type, so an unchanged count isn't told again unless
  // always is set.
  if (always || EventEmitter::Last<BadgeEvent>().count != event.count) EventEmitter::Emit(event);
}

// Which dot shows which badge, and what tells the badge.
struct Dot {
  const char* badge;
  Engine::Ref<Engine::Image> UIHostView::*image;
  // Null for a dot that is only bound here, and whose badge Refresh doesn't tell.
  void (*tell)(const UIHostView& view, bool always) = nullptr;
};
constexpr Dot dots[] = {
    {"MenuRedPoint", &UIHostView::MenuRD},
    {"HostTaskRedPoint", &UIHostView::TaskRP, Tell<HostTaskRedPointEvent, InTasks>},
    {"ActivityRedPoint", &UIHostView::ActivityRP, Tell<ActivityRedPointEvent, InActivity>},
    {"ShopRedPoint", &UIHostView::ShopRP, Tell<ShopRedPointEvent, InShop>},
    {"MapRedPoint", &UIHostView::MapRedDot, Tell<MapRedPointEvent, InTown>},
    {"WheelRedPoint", &UIHostView::WheelRD, Tell<WheelRedPointEvent, WaitForWheel>},
    {"GiftCenterRedPoint", &UIHostView::GiftCenterRD, Tell<GiftCenterRedPointEvent, InGiftCenter>},
    {"TreeHoleRedPoint", &UIHostView::ObjRedDotTreeHole, Tell<TreeHoleRedPointEvent, InTreeHole>},
    {"ComposeRedPoint", &UIHostView::ComposeRD, Tell<ComposeRedPointEvent, OnMergeBoard>},
    {"PetRedPoint", &UIHostView::PetRD, Tell<PetRedPointEvent, AtPets>},
    {"PhoneRedPoint", &UIHostView::PhoneRP, Tell<PhoneRedPointEvent, InPhone>}};

}  // namespace

void Badges::Register() {
  // The handler counts nothing itself: ten events between two frames lead to one Refresh, at the
  // next Update. It checks its reference, as the registration may outlast this object.
  EventEmitter::RegisterForAll<TaskModelChangeEvent, BuildRoomEndEvent, CompanyUpEvent, CompanySettleEvent,
                               ChangeFloorSceneEvent, PlaceNewFurEvent, NPCAwayEvent, BagItemNumChangeEvent,
                               StarChangeEvent, BuyFurEvent, FurUpLvlEvent, BuyPropertyEvent, FinishTaskEvent,
                               RefreshActivityEvent, DiamondChangeEvent, NewAreaEvent, GetNumHostEvent,
                               RefreshHostPetRedDot>([self = Engine::Ref(this)] {
    if (self) self->untilRefresh = 0;
  });
}

// Until something changes, a dot stays as it is here.
void Badges::Init(UIHostView& newView) {
  view = newView;
  for (const Dot& dot : dots) {
    const Engine::Ref<Engine::Image> image = newView.*dot.image;
    // Shows the present state at once, since Refresh tells only changes after its first round.
    image->SetEnabled(RedPointMgr::GetPointStatusByID(dot.badge));
    RedPointMgr::Bind(dot.badge, image);
  }
}

void Badges::Update(double seconds) {
  // Runs down even without a view, so that a refresh which fell due meanwhile comes with the first
  // Update after Init.
  untilRefresh -= seconds;
  if (!view || untilRefresh > 0) return;
  // A refresh each second even without an event, because some counts change by time alone, like
  // the wait for the wheel.
  untilRefresh = 1;
  Refresh();
}

void Badges::Refresh() {
  for (const Dot& dot : dots) {
    // In the first round each count is told even if it equals the last one, so that listeners
    // start from a known state.
    if (dot.tell) dot.tell(*view, isFirst);
  }
  isFirst = false;
  // Read after the loop, which has just told the phone's count if it changed. At 0 the label is
  // emptied and shows no number.
  const int64_t messages = EventEmitter::Last<PhoneRedPointEvent>().count;
  view->LblPhoneRP->SetText(messages > 0 ? Engine::Format("{0}", messages) : "");
}

}  // namespace Nuvor::Game
