/*
 * Keeps ready-made event objects in static storage, so that raising an event takes no new object
 * and no instance of the class. Control runs from the raiser, who fills in fields and emits, to
 * handlers that take the event by reference, as the On methods of SceneRooms do. Nothing here
 * resets a field or takes a lock, so two threads that filled the same object would mix their
 * values. The objects are held by value, which is why the event headers are included in full and
 * why an event class must be constructible without arguments.
 */
#pragma once

#include "core/events/BadgeEvents.h"
#include "core/events/CityEvents.h"
#include "core/events/ClockEvents.h"
#include "core/events/CompanyEvents.h"
#include "core/events/FloorEvents.h"
#include "core/events/GuideEvents.h"
#include "core/events/HostEvents.h"
#include "core/events/MallEvents.h"
#include "core/events/MergeEvents.h"
#include "core/events/PeopleEvents.h"
#include "core/events/PetEvents.h"
#include "core/events/RoomEvents.h"
#include "core/events/ShopEvents.h"
#include "core/events/StartEvents.h"
#include "core/events/StoryEvents.h"
#include "core/events/WalletEvents.h"

namespace Nuvor::Game {

// One event object of each class, shared by all who raise it: fill in what you mean to pass, then emit it.
// What you leave alone keeps the value of the last time. Handlers copy what they need before they raise
// anything themselves.
class EventCollection {
 public:
  // The type is written with Game:: because the member takes the same name: inside the class the
  // bare name then means the object, and using it both ways would not compile. Keep the qualifier
  // on new entries. Being static inline, the object is defined right here; source files that
  // include the header share the same one, and no .cpp has to define it.
  static inline Game::GameStateChangeStartEvent GameStateChangeStartEvent;
  static inline Game::GameStateChangedFinishEvent GameStateChangedFinishEvent;
  static inline Game::AllTableLoadFinishEvent AllTableLoadFinishEvent;
  static inline Game::SDKAgeInfoEvent SDKAgeInfoEvent;
  static inline Game::SDKTimeOutEvent SDKTimeOutEvent;
  static inline Game::GMEvent GMEvent;
  static inline Game::GetModelEvent GetModelEvent;
  // Like its neighbours, this object outlives any scene. A callback or shared pointer stored in a
  // field of such an event would be held until a later raise overwrites it or the program ends, so
  // clear what must not live that long.
  static inline Game::SceneReleaseEvent SceneReleaseEvent;

  static inline Game::GuideLogicConditionEvent GuideLogicConditionEvent;
  static inline Game::GuideGroupFinishEvent GuideGroupFinishEvent;
  static inline Game::ParkLevelChangeEvent ParkLevelChangeEvent;
  static inline Game::MoveBuildingEvent MoveBuildingEvent;

  // SceneRooms takes this one in OnItems through a non-const reference. What a handler writes into
  // an event therefore stays there, for handlers that come after it and for the next raise.
  static inline Game::BagItemNumChangeEvent BagItemNumChangeEvent;
  static inline Game::StarChangeEvent StarChangeEvent;
  static inline Game::DiamondChangeEvent DiamondChangeEvent;
  static inline Game::DisplayFlyIconEvent DisplayFlyIconEvent;
  static inline Game::FlyIconMoveEvent FlyIconMoveEvent;
  static inline Game::FlyIconFinishEvent FlyIconFinishEvent;
  // From here on some members begin with a small letter and others are spelled just like their
  // class. The compiler tells displayEarnEvent, the object, from DisplayEarnEvent, the class, so
  // copy the spelling from this list when raising one.
  static inline Game::DisplayEarnEvent displayEarnEvent;
  // The class name doesn't end in Event, nor do those of RoomStateRefresh, OpenFrogView and
  // RefreshHostPetRedDot. A search for that ending misses them.
  static inline Game::RefreshCashEarn refreshCashEarn;
  static inline Game::DisplayButtonAnimEvent displayButtonAnimEvent;
  static inline Game::DisPlayFlyResEvent DisPlayFlyResEvent;
  static inline Game::DisCurrencyAniEvent DisCurrencyAniEvent;
  static inline Game::DisPlayExpAniEvent DisPlayExpAniEvent;
  static inline Game::ResBrustEvent ResBrustEvent;
  static inline Game::RewardShowEvent RewardShowEvent;
  static inline Game::DoubleTipsEvent DoubleTipsEvent;
  static inline Game::TipsEvent TipsEvent;
  static inline Game::BtnTipsEvent BtnTipsEvent;

  static inline Game::DayComingEvent DayComingEvent;
  static inline Game::NightComingEvent NightComingEvent;
  static inline Game::BatChangeEvent BatChangeEvent;
  static inline Game::NPCComeEvent NPCComeEvent;
  static inline Game::NPCAwayEvent NPCAwayEvent;
  static inline Game::NPCAnimaEvent NPCAnimaEvent;
  static inline Game::NPCAnimaDoneEvent NPCAnimaDoneEvent;
  static inline Game::MeetingEvent MeetingEvent;
  static inline Game::SkipNightEvent SkipNightEvent;
  static inline Game::SkipDayEvent SkipDayEvent;
  static inline Game::StartGameTimeEvent startGameTimeEvent;
  static inline Game::UpdateTimeEvent UpdateTimeEvent;
  static inline Game::LightTriggerEvent LightTriggerEvent;

  // SceneRooms answers the start and the end of building work with methods of their own,
  // OnBuildStart and OnBuildEnd, rather than the plain Redraw that roomStateRefresh gets.
  static inline Game::BuildRoomStartEvent buildRoomStartEvent;
  static inline Game::BuildRoomEndEvent buildRoomEndEvent;
  // SceneRooms passes roomName straight on to Celebrate, so set it at each raise. After a raise
  // for room A, one that leaves the name alone celebrates A again, whichever room was meant.
  static inline Game::RoomUpEvent roomUpEvent;
  static inline Game::PowerChangeEvent powerChangeEvent;
  static inline Game::NotEnoughPowerEvent NotEnoughPowerEvent;
  // In SceneRooms this leads to the same Redraw as roomStateRefresh, so raising both for one room
  // asks for the redraw twice.
  static inline Game::RoomBrokenEvent roomBrokenEvent;
  static inline Game::SceneShowRoomBrokerEvent SceneShowRoomBrokerEvent;
  // SceneRooms takes this in OnRepair, apart from roomBrokenEvent, which just redraws the room.
  // The two are separate objects: a room name put into one doesn't reach the other.
  static inline Game::RoomFixClickEvent RoomFixClickEvent;
  // Asks SceneRooms to redraw one room, found by roomName. A nested raise shows why handlers copy
  // first: if a handler for room A fills in room B and raises this again, the outer raise goes on
  // with B in the shared object, and a handler that reads the name after that gets B.
  static inline Game::RoomStateRefresh roomStateRefresh;
  static inline Game::BuildingNameEvent buildingNameEvent;
  static inline Game::InitFurFinishEvent InitFurFinishEvent;
  static inline Game::RefreshFloorEvent RefreshFloorEvent;
  static inline Game::GMUpgradeRoomFurEvent GMUpgradeRoomFurEvent;
  static inline Game::RoomInfoViewCloseEvent roomInfoViewCloseEvent;
  static inline Game::SelectCurFurEvent selectCurFurEvent;
  static inline Game::RecyclePreBuyEvent recyclePreBuyEvent;
  static inline Game::ChangeFurIndexEvent changeFurIndexEvent;
  static inline Game::BuyFurEvent buyFurEvent;
  static inline Game::BuyPropertyEvent buyPropertyEvent;
  static inline Game::PlaceNewFurEvent placeNewFurEvent;
  // SceneRooms reads roomid, a tRoomType id, and not a room name as in the events above. It passes
  // it to ClickRoomUp with isLed set, so the room opens even when there are only builders at work
  // in it, where a plain tap would open nothing.
  static inline Game::JumpToRoomEvent jumpToRoomEvent;

  // For SceneRooms the field that counts in this event and the next two is roomName: each of them
  // redraws the room named there. Fill it in even when the raiser thinks in terms of a company.
  static inline Game::CompanySettleEvent companySettleEvent;
  static inline Game::CompanyQuitEvent companyQuitEvent;
  static inline Game::ChangeWorkStateEvent changeWorkStateEvent;
  // Easily confused with CompanyLvUpClickEvent below, which is spelled with Lv and not Lvl.
  // SceneRooms takes this one in OnLevel and that one in OnClaim, so raising the wrong one
  // compiles and runs the wrong method.
  static inline Game::CompanyLvlUpEvent companyLvlUpEvent;
  static inline Game::SceneShowCompanyLvUpEvent SceneShowCompanyLvUpEvent;
  static inline Game::CompanyLvUpClickEvent CompanyLvUpClickEvent;
  static inline Game::CompanyUpEvent companyUpEvent;
  static inline Game::CanContractCompanyEvent CanContractCompanyEvent;
  static inline Game::NewShopEmployeeEvent NewShopEmployeeEvent;

  static inline Game::MoveCameraEvent moveCameraEvent;
  static inline Game::MoveCameraResumeEvent moveCameraResumeEvent;
  static inline Game::ResumeBoundsEvent ResumeBoundsEvent;
  static inline Game::MainCameraFocusEvent MainCameraFocusEvent;
  // Reaches SceneRooms in OnLesson, a path apart from jumpToRoomEvent, which goes directly to
  // ClickRoomUp.
  static inline Game::GuideInputEvent GuideInputEvent;
  static inline Game::ChangeFloorEvent ChangeFloorEvent;
  static inline Game::ChangeFloorSceneEvent changeFloorSceneEvent;
  static inline Game::SceneSwitchCloseAniFinishEvent sceneSwitchCloseAniFinishEvent;
  static inline Game::OpenSelectFinishEvent openSelectFinishEvent;
  static inline Game::OpenOfflineViewEvent openOfflineViewEvent;
  static inline Game::OffLineRewardEvent offLineRewardEvent;

  static inline Game::PatchAnimationEvent patchAnimationEvent;
  // A class of its own with its own object, not the id of patchAnimationEvent above. Filling in
  // one leaves the other as it was.
  static inline Game::PatchAnimationEventId PatchAnimationEventId;
  static inline Game::EmployeeToPlaceFurPosEvent employeeToPlaceFurPosEvent;
  static inline Game::RefresPlaceQueueEvent refresPlaceQueueEvent;
  static inline Game::EmployeeWorkStatePopEvent EmployeeWorkStatePopEvent;
  static inline Game::HostBtnFocusEvent HostBtnFocusEvent;
  static inline Game::RefreshSecretaryDialogEvent refreshSecretaryDialogEvent;

  static inline Game::ShowAreaEvent ShowAreaEvent;
  static inline Game::GetNumHostEvent getNumHostEvent;
  static inline Game::OpenWheelEvent OpenWheelEvent;
  static inline Game::OpenPiggyBankEvent OpenPiggyBankEvent;
  static inline Game::OpenShopPakeageEvent openShopPakeageEvent;
  static inline Game::OpenTrialCardEvent openTrialCardEvent;
  static inline Game::OpenCashPackageEvent openCashPackageEvent;
  static inline Game::SetPiggyBankEvent SetPiggyBankEvent;
  static inline Game::MonthCardCloseEvent MonthCardCloseEvent;
  static inline Game::FundCloseEvent FundCloseEvent;
  static inline Game::PiggyCloseEvent PiggyCloseEvent;
  static inline Game::OpenGroupPackEvent OpenGroupPackEvent;
  static inline Game::RefreshCashPackEvent RefreshCashPackEvent;
  static inline Game::JumpToShopEvent JumpToShopEvent;
  static inline Game::JumpToGiftCenterEvent JumpToGiftCenterEvent;
  static inline Game::BackHostEvent BackHostEvent;
  static inline Game::ReturnBtnEvent ReturnBtnEvent;
  static inline Game::FinishTaskEvent FinishTaskEvent;
  static inline Game::TaskModelChangeEvent taskModelChangeEvent;
  static inline Game::ActivityChangeEvent activityChangeEvent;
  static inline Game::RefreshActivityEvent refreshActivityEvent;
  static inline Game::FurUpLvlEvent FurUpLvlEvent;

  static inline Game::ShopPurchaseResultEvent ShopPurchaseResultEvent;
  static inline Game::ShopCheckOrderEvent ShopCheckOrderEvent;
  static inline Game::ShopGroupInfoEvent ShopGroupInfoEvent;

  static inline Game::OpenStoreBuildEvent OpenStoreBuildEvent;
  static inline Game::OpenStoreFastBuildEvent OpenStoreFastBuildEvent;
  static inline Game::OpenStoreCanUpEvent OpenStoreCanUpEvent;
  static inline Game::OpenStoreEvent OpenStoreEvent;
  static inline Game::StoreBuildEndEvent StoreBuildEndEvent;
  static inline Game::StoreCanUnlockEvent StoreCanUnlockEvent;
  static inline Game::HostBtnOrderEvent HostBtnOrderEvent;
  static inline Game::CreatOrderEvent CreatOrderEvent;
  static inline Game::RefreshProductProgressEvent RefreshProductProgressEvent;
  static inline Game::OrderFinishEvent OrderFinishEvent;
  static inline Game::OrderNextEvent OrderNextEvent;
  static inline Game::OrderTimeOverEvent OrderTimeOverEvent;
  static inline Game::OrderClearAllEvent OrderClearAllEvent;
  static inline Game::RefreshStorePetEvent RefreshStorePetEvent;
  static inline Game::RefreshStoreWorkerEvent RefreshStoreWorkerEvent;
  static inline Game::OpenWorkerSettleEvent OpenWorkerSettleEvent;
  static inline Game::OpenStoreWorkerTipEvent OpenStoreWorkerTipEvent;
  static inline Game::RefreshLblStoreIncomeEvent RefreshLblStoreIncomeEvent;
  static inline Game::MallNpcOutEvent MallNpcOutEvent;
  static inline Game::OpenMallPositiveNpcEvent OpenMallPositiveNpcEvent;
  static inline Game::MallPositiveNpcLeaveEvent MallPositiveNpcLeaveEvent;
  static inline Game::HostMallPositiveBtnEvent HostMallPositiveBtnEvent;
  static inline Game::HostMallNegativeBtnEvent HostMallNegativeBtnEvent;
  static inline Game::CallGuardEvent CallGuardEvent;
  // Reads like a call that opens a view, but is an event object like the rest: naming it does
  // nothing until it is emitted.
  static inline Game::OpenFrogView OpenFrogView;
  static inline Game::RefreshHostBtnFrogEvent RefreshHostBtnFrogEvent;
  static inline Game::DeliveryCameraFollowRemoveEvent DeliveryCameraFollowRemoveEvent;

  static inline Game::AddNewPetEvent AddNewPetEvent;
  static inline Game::RefreshHostPetRedDot RefreshHostPetRedDot;
  static inline Game::OpenPetsViewEvent OpenPetsViewEvent;
  static inline Game::OpenPetSettleViewEvent OpenPetSettleViewEvent;
  static inline Game::OpenPetInteractEvent OpenPetInteractEvent;
  static inline Game::RefreshPetAwardEvent RefreshPetAwardEvent;
  static inline Game::RefreshPetFeedEvent RefreshPetFeedEvent;

  static inline Game::RefreshChatEvent refreshChatEvent;
  static inline Game::GetNumPhoneEvent getNumPhoneEvent;
  static inline Game::SaveProbabilityEvent saveProbabilityEvent;
  static inline Game::LoadProbabilityEvent loadProbabilityEvent;
  static inline Game::NewAreaEvent newAreaEvent;
  static inline Game::RefreshAreaBubbleEvent refreshAreaBubbleEvent;
  static inline Game::BuyMoodBuildEvent buyMoodBuildEvent;
  static inline Game::Click2HouseEvent Click2HouseEvent;
  static inline Game::ExitHouseEvent ExitHouseEvent;
  static inline Game::EnterHouseEvent enterHouseEvent;
  static inline Game::SwitchFloorEvent switchFloorEvent;
  static inline Game::FinishBuyCarEvent finishBuyCarEvent;
  static inline Game::HouseBoughtEvent houseBoughtEvent;
  static inline Game::CarBoughtEvent carBoughtEvent;
  static inline Game::NetWorthEvent netWorthEvent;

  static inline Game::ActiveTreeHoleEvent ActiveTreeHoleEvent;
  static inline Game::DisplayTreeChatEvent DisplayTreeChatEvent;
  static inline Game::TreeChatFinishEvent TreeChatFinishEvent;
  static inline Game::OpenTreeHoleNoticeEvent OpenTreeHoleNoticeEvent;
  static inline Game::EmployeeTreeHoleEvent EmployeeTreeHoleEvent;
  static inline Game::TreeHoleEndAddEvent TreeHoleEndAddEvent;

  static inline Game::ComposeTimesEvent ComposeTimesEvent;
  static inline Game::ComposeFinishEvent ComposeFinishEvent;
  static inline Game::Dev2ComposeEvent Dev2ComposeEvent;
  static inline Game::RefreshDevMenuViewEvent refreshDevMenuViewEvent;

  // One class for each kind of red point instead of a shared one with a field for the kind. A
  // value left over from one kind thus can't turn up in a raise of another.
  static inline Game::HostTaskRedPointEvent HostTaskRedPointEvent;
  static inline Game::ActivityRedPointEvent ActivityRedPointEvent;
  static inline Game::ShopRedPointEvent ShopRedPointEvent;
  static inline Game::FundRedPointEvent FundRedPointEvent;
  static inline Game::MapRedPointEvent MapRedPointEvent;
  static inline Game::WheelRedPointEvent WheelRedPointEvent;
  static inline Game::GiftCenterRedPointEvent GiftCenterRedPointEvent;
  static inline Game::TreeHoleRedPointEvent TreeHoleRedPointEvent;
  static inline Game::ComposeRedPointEvent ComposeRedPointEvent;
  // A new event needs its class in one of the headers under core/events and a line in this list. A
  // class in a new header also needs an include above, since a forward declaration isn't enough to
  // hold the object.
  static inline Game::DevMenuShopRedPointEvent DevMenuShopRedPointEvent;
};

}  // namespace Nuvor::Game
