#include "mainscreen/Badges.h"

#include "core/GamePlayer.h"
#include "core/events/BadgeEvents.h"
#include "core/events/CityEvents.h"
#include "core/events/ClockEvents.h"
#include "core/events/CompanyEvents.h"
#include "core/events/FloorEvents.h"
#include "core/events/HostEvents.h"
#include "core/events/PetEvents.h"
#include "core/events/RoomEvents.h"
#include "core/events/WalletEvents.h"
#include "core/save/BaseData.h"
#include "core/wallet/BagController.h"
#include "engine/base/TextFormat.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "mainscreen/HostModel.h"
#include "mainscreen/tasks/ActivityModel.h"
#include "mainscreen/tasks/TaskModel.h"
#include "merge/ComposeModel.h"
#include "pets/PetModel.h"
#include "phone/PhoneModel.h"
#include "presentation/badges/RedPointMgr.h"
#include "shop/ShopModel.h"
#include "story/TreeHoldModel.h"
#include "town/CityMapModel.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::RedPointMgr;

namespace {

// --- How much waits

// The other way round: 0 when the wheel can be spun for free or for an advert, else until when it can't.
int64_t WaitForWheel() {
  const bool isFree = !The<BaseData>().IsFreeWheelUsed || BagController::GetFreeTurnWhellNum() > 0;
  const int64_t next = The<HostModel>().GetAdWheelDateTime();
  if (!HostModel::IsTownOpen()) return next;
  return isFree || next <= Framework::DateTimeExtensions::NowSeconds() ? 0 : next;
}

struct Badge {
  const char* id;
  Engine::Ref<Engine::Image> UIHostView::*dot;
};
constexpr Badge badges[] = {{"MenuRedPoint", &UIHostView::MenuRD},
                            {"HostTaskRedPoint", &UIHostView::TaskRP},
                            {"ActivityRedPoint", &UIHostView::ActivityRP},
                            {"ShopRedPoint", &UIHostView::ShopRP},
                            {"MapRedPoint", &UIHostView::MapRedDot},
                            {"WheelRedPoint", &UIHostView::WheelRD},
                            {"GiftCenterRedPoint", &UIHostView::GiftCenterRD},
                            {"TreeHoleRedPoint", &UIHostView::ObjRedDotTreeHole},
                            {"ComposeRedPoint", &UIHostView::ComposeRD}};

template <class BadgeEvent>
void Tell(int64_t count, bool always) {
  if (!always && EventEmitter::Last<BadgeEvent>().count == count) return;
  BadgeEvent event;
  event.count = count;
  EventEmitter::Emit(event);
}

}  // namespace

void Badges::Register() {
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
  for (const Badge& badge : badges) {
    const Engine::Ref<Engine::Image> dot = newView.*badge.dot;
    dot->SetEnabled(RedPointMgr::GetPointStatusByID(badge.id));
    RedPointMgr::Bind(badge.id, dot);
  }
}

void Badges::Update(double seconds) {
  untilRefresh -= seconds;
  if (!view || untilRefresh > 0) return;
  untilRefresh = 1;
  Refresh();
}

// Nothing waits behind a button that isn't there: it would light the menu.
void Badges::Refresh() {
  const auto isThere = [&](const UIHostView::Button& button) { return button->Owner().IsSwitchedOn(); };
  const bool isWheelThere = isThere(view->BtnWheel);
  Tell<HostTaskRedPointEvent>(The<TaskModel>().ContainsFinishTask(), isFirst);
  Tell<ActivityRedPointEvent>(isThere(view->BtnActivity) && The<ActivityModel>().IsFinishActivity(), isFirst);
  Tell<ShopRedPointEvent>(The<ShopModel>().CountInShop(), isFirst);
  Tell<MapRedPointEvent>(The<CityMapModel>().CountWaiting(), isFirst);
  Tell<WheelRedPointEvent>(isWheelThere ? WaitForWheel() : 1, isFirst);
  Tell<GiftCenterRedPointEvent>(The<ShopModel>().CountInGiftCenter(), isFirst);
  Tell<TreeHoleRedPointEvent>(isThere(view->btnTreeHole) ? The<TreeHoldModel>().RefreshRedPointState() : 0,
                              isFirst);
  Tell<ComposeRedPointEvent>(The<ComposeModel>().IsWorthAVisit(), isFirst);
  isFirst = false;
  view->PetRD->SetEnabled(The<PetModel>().CheckPetEntryRedPointState());
  ShowPhone();
}

void Badges::ShowPhone() const {
  const int32_t count = The<PhoneModel>().GetAllMessageCount() + The<PhoneModel>().GetBankRedPointCount();
  view->PhoneRP->SetEnabled(count > 0);
  view->LblPhoneRP->SetText(count > 0 ? Engine::Format("{0}", count) : "");
}

}  // namespace Nuvor::Game
