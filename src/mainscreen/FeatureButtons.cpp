/*
 * Decides which feature buttons the main screen offers and what a tap on each does. A table holds
 * a row for each button with its system, its condition and its way of opening; Init binds the taps
 * from it and Show switches the buttons by it. Register has Show run after events that may change
 * a condition, and without a view Show does nothing. The dock and the menu follow from the buttons
 * that are left in them.
 */
#include "mainscreen/FeatureButtons.h"

#include "core/GamePlayer.h"
#include "core/ShopShelf.h"
#include "core/events/GuideEvents.h"
#include "core/events/HostEvents.h"
#include "core/events/MallEvents.h"
#include "core/events/PetEvents.h"
#include "core/events/ShopEvents.h"
#include "core/events/StoryEvents.h"
#include "core/events/WalletEvents.h"
#include "core/save/BaseData.h"
#include "core/wallet/BagController.h"
#include "engine/motion/Tween.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/events/StartEvents.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/systems/ControllerManager.h"
#include "lessons/GuideData.h"
#include "mainscreen/HostModel.h"
#include "mainscreen/ReturnButton.h"
#include "mall/MallModel.h"
#include "presentation/ui/UIHelper.h"
#include "presentation/ui/UIManager.h"
#include "shop/ShopModel.h"
#include "shop/adverts/NativeExtension.h"
#include "story/TreeHoldModel.h"

namespace Nuvor::Game {
namespace {

const ShelfId diamondPacksShelf{1006};

using Framework::EventEmitter, Framework::UIHelper;

// --- What the player needs for a feature

bool Always() { return true; }
// With showIap off, the shop, gift center, activity, pet and diamond buttons stay away, and the
// bundles too through HasBundles.
bool IsForSale() { return NativeMgr::Current().showIap; }
// The row in the table names only the Host system, so the wheel's own view has to be checked here.
bool HasWheel() {
  return HostModel::IsTownOpen() && Framework::UIManager::IsRegistered(eVIEW_ID::WHEEL_VIEW);
}
bool HasStore() { return The<MallModel>().StoreCount() > 0; }
bool HasBundles() {
  return IsForSale() && The<GuideData>().HasLearntFirst() && !The<ShopModel>().IsGroupAllDone();
}
bool HasStories() { return The<TreeHoldModel>().CheckEndInfo(); }
// Asks the emitter for the last GMEvent, so no field has to remember it between two calls of Show.
bool IsDeveloper() { return EventEmitter::Last<GMEvent>().isActive; }

// --- How it opens. Its screen holds back the player's taps until it is there.

void Open(UIHostView&, SystemEntry system) { ControllerManager::OpenIfClosed(system); }

// The flag is set before leaving, as the Show that ends the tap reads BaseData again for the hand
// on the map.
void OpenMap(UIHostView&, SystemEntry map) {
  The<BaseData>().SetBtmMapGuide(true);
  ReturnButton::LeaveFor(map);
}

void OpenDiamonds(UIHostView&, SystemEntry) { GoToShelf(diamondPacksShelf); }

// Opens by an event that carries the button's object, not through the system of its row, which
// only decides whether the button is there.
void OpenBundles(UIHostView& view, SystemEntry) {
  constexpr uint32_t page = 50;  // in the reports
  EventEmitter::Emit(OpenGroupPackEvent{.home = view.BtnGroup->Owner()});
  NativeExtension::PageOpenDot(page);
}

void OpenWheel(UIHostView&, SystemEntry) { EventEmitter::Emit(OpenWheelEvent()); }
void OpenPets(UIHostView&, SystemEntry) { EventEmitter::Emit(OpenPetsViewEvent()); }

// Holds a pointer to a member and not a button, so one constant table serves each view that is
// made. A row that leaves out the last two values is reached from the start and opens its system.
struct Feature {
  UIHostView::Button UIHostView::*button;
  SystemEntry system;
  bool (*isReached)() = Always;
  void (*open)(UIHostView&, SystemEntry) = Open;

  // The condition is only asked once the system is known to be registered.
  bool IsThere() const { return ControllerManager::IsRegistered(system) && isReached(); }
};

// A new button needs just a row here, but if its condition hangs on something new, the event that
// tells of it belongs in Register. The array lives as long as the program, which lets the taps
// bound in Init keep references to its rows.
constexpr Feature features[] = {
    {&UIHostView::BtnMap, SystemEntry::CityMap, HostModel::IsTownOpen, OpenMap},
    {&UIHostView::BtnTask, SystemEntry::Task},
    {&UIHostView::BtnCompose, SystemEntry::ComposeController, HasStore},
    {&UIHostView::BtnShop, SystemEntry::Shop, IsForSale},
    {&UIHostView::BtnPhone, SystemEntry::Phone},
    {&UIHostView::BtnGiftCenter, SystemEntry::GiftCenter, IsForSale},
    {&UIHostView::BtnGroup, SystemEntry::GiftCenter, HasBundles, OpenBundles},
    {&UIHostView::BtnCollect, SystemEntry::Collection},
    {&UIHostView::BtnActivity, SystemEntry::Activity, IsForSale},
    {&UIHostView::BtnWheel, SystemEntry::Host, HasWheel, OpenWheel},
    {&UIHostView::BtnPet, SystemEntry::Pet, IsForSale, OpenPets},
    {&UIHostView::btnSetting, SystemEntry::SettingController},
    {&UIHostView::btnTreeHole, SystemEntry::TreeHoleList, HasStories},
    {&UIHostView::BtnDiamond, SystemEntry::Shop, IsForSale, OpenDiamonds},
    {&UIHostView::BtnGM, SystemEntry::GMController, IsDeveloper},
};

}  // namespace

void FeatureButtons::Register() {
  // Show takes no event and works everything out anew, so one handler does for all these types.
  EventEmitter::RegisterForAll<StarChangeEvent, TreeHoleEndAddEvent, GMEvent, StoreBuildEndEvent,
                               GuideGroupFinishEvent, ShopPurchaseResultEvent>(
      Framework::OnEvent::Make<&FeatureButtons::Show>(this));
  EventEmitter::Register<&FeatureButtons::OnCamera>(this);
}

void FeatureButtons::Init(UIHostView& newView) {
  view = newView;
  // The new view's buttons have not been announced yet; without this, Show would take the merge
  // board for one already told of.
  isMergeBoardThere = false;
  for (const Feature& feature : features)
    UIHelper::OnButton(newView.*feature.button, [this, &feature] {
      feature.open(*view, feature.system);
      ResizeMenu(0);
      Show();  // who has been there needs no hand any more
    });
  constexpr float openMenu = 198;
  // Any height above zero counts as open. A tap while the menu is folding, say at 60, sends it to
  // 0 again and not back to 198.
  UIHelper::OnSwitch(view->btnMenu,
                     [this] { ResizeMenu(view->menu->GetBox()->Size().y > 0 ? 0 : openMenu); });
  UIHelper::OnButton(view->btnMenuExit, [this] { ResizeMenu(0); });
  UIHelper::FoldByItself(view->menu, view->btnMenu, [this] { ResizeMenu(0); });
}

void FeatureButtons::ResizeMenu(float height) {
  // A resize still under way would pull the height towards its old goal against the new one.
  Engine::Tweens::StopAll(view->menu);
  Engine::ResizeTo(view->menu, {view->menu->GetBox()->Size().x, height}, 0.25f);
}

void FeatureButtons::Show() {
  if (!view) return;
  bool isDockUsed = false, isMenuUsed = false;
  for (const Feature& feature : features) {
    Engine::Object& button = (*view.*feature.button)->Owner();
    const bool isThere = feature.IsThere();
    button.SetActive(isThere);
    // The button's present parent decides whether it counts for the dock or the menu, so moving a
    // button in the view needs no change here.
    isDockUsed |= isThere && button.Parent() == view->bottom;
    isMenuUsed |= isThere && button.Parent() == view->menuList;
  }
  view->dock->SetActive(isDockUsed);
  view->btnMenu->Owner().SetActive(isMenuUsed);
  view->BtnMapGuide->SetActive(!The<BaseData>().BtnMapGuide);

  // Stores the new state and yields the old one, so the view is announced only when the button
  // goes from off to on. Three calls of Show with the button on announce it once.
  const bool wasThere = std::exchange(isMergeBoardThere, view->BtnCompose->Owner().IsSwitchedOn());
  if (isMergeBoardThere && !wasThere) UIHelper::TellShown(eVIEW_ID::HOST_VIEW, view->bottom);
}

}  // namespace Nuvor::Game
