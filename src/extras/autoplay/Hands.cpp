/*
 * Turns a scripted player's intentions into driver steps and lets time pass after them. Tap is the
 * base: Open adds waiting for a screen, and Watch and Leave build on both. A failed tap comes back
 * as false, so callers can try another way. FrontScreen names the screen on top, and Leave takes
 * that name to get rid of it.
 */
#include "extras/autoplay/Hands.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "core/wallet/FullPurse.h"
#include "engine/app/Driver.h"
#include "engine/app/DriverTarget.h"
#include "engine/base/TextFormat.h"
#include "engine/ui/Canvas.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {
namespace {

using Engine::Driver, Engine::Format, Engine::Object, Engine::Ref;

constexpr double patience = 6;  // seconds

// Where a tap helps on when a screen has come by itself.
constexpr std::pair<std::string_view, std::string_view> waysOn[] = {
    {"UIOpenSelectView", "UIOpenSelectView/Content/Item1/BtnSelect"},
    {"UIOfflineView", "UIOfflineView/RootPanel/SelectPanel/ClaimBtn"},
    {"UIDoubleRewardView", "UIDoubleRewardView/RootPanel/SelectPanel/btn_Claim"},
    {"UIRewardShowView", "360 1200"},
    {"UIDialogView", "360 1000"},
    {"UIBuildingNameView", "UIBuildingNameView/Content/BtnSure"},
    {"UINetWorthRewardView", "UINetWorthRewardView/HeadPanel/btn_conform"},
    {"UIRoomInfoView", "360 300"},
    {"UIDevMenuView", "UIDevMenuView/DevSuccessRoot/Answers/getBtn"},
};

// Everywhere else one of these closes it.
constexpr std::string_view closers[] = {
    "BtnClose", "btn_quit", "btnQuit",    "btn_close", "btn_Close",   "CloseBtn",      "closeBtn", "QuitBtn",
    "quitBtn",  "BtnQuit",  "btn_Cancel", "CancelBtn", "btn_empQuit", "btn_CloseInfo", "exit"};

// Passes by without a tap.
constexpr std::string_view passing[] = {"UIHostView",     "UIFlyIconView", "UIFlyResView",
                                        "UIPropTipsView", "UITipsView",    "UIResBrustView"};

// The main screen is among the passing ones, so it never counts as lying in front.
bool IsScreen(const Object& object) {
  const std::string& name = object.Name();
  return object.IsActive() && name.starts_with("UI") && name.ends_with("View") &&
         std::ranges::count(passing, name) == 0;
}

bool CloseBelow(const Object& object) {
  if (!object.IsActive()) return false;
  // When the tap on a closer fails, the search goes on among its children and then its siblings.
  if (std::ranges::count(closers, object.Name()) > 0 && Hands::Tap(object.Path())) return true;
  return std::ranges::any_of(object.Children(), [](const Ref<Object>& child) { return CloseBelow(*child); });
}

}  // namespace

void Hands::Think(double seconds) { Driver::Pass(seconds); }

bool Hands::Sees(std::string_view target) { return Engine::IsThere(target); }

bool Hands::Tap(std::string_view target, double thinking) {
  // Targets such as "360 1200" start with a digit and are points, which can't be looked up by
  // name. The target must not be empty, as its first character is read.
  if (target[0] > '9' && !Sees(target)) return false;
  try {
    Driver::Play(Format("tap {0}", target));
  } catch (const Engine::StepFailed&) {
    return false;
  }
  Think(thinking);
  return true;
}

bool Hands::Open(std::string_view target, std::string_view screen) {
  if (!Tap(target)) return false;
  // Looks again every 0.6 seconds and gives up soon after 6.
  for (double waited = 0; !Sees(screen); waited += moment) {
    if (waited > patience) return false;
    Think(moment);
  }
  Think(moment);
  return true;
}

bool Hands::OpenFromMenu(std::string_view button, std::string_view screen) {
  return Tap("UIHostView/Content/BtnMenu") &&
         Open(Format("UIHostView/Content/goMenu/Menu/{0}", button), screen);
}

bool Hands::Watch(std::string_view button) {
  constexpr double length = 6, thanks = 2;
  // Returns before any tap when adverts are off, so the caller can still use the same button or
  // another.
  if (!watchesAdverts || !Open(button, "Advert")) return false;
  Think(length);
  return Tap("Advert/BtnClose", thanks);
}

void Hands::Drag(int fromX, int fromY, int toX, int toY, double thinking) {
  // Unlike in Tap, a StepFailed from the driver goes on to the caller.
  Driver::Play(Format("drag {0} {1} {2} {3} 0.3", fromX, fromY, toX, toY));
  Think(thinking);
}

void Hands::BringIntoView(std::string_view target) {
  constexpr float width = 720, height = 1280, near = 180, reach = 300;
  constexpr int mostDrags = 20;  // what lies at an edge never comes to the middle
  Engine::Vector2 before(-1);
  const Ref<Object> object = Engine::FindTarget(target);
  for (int drag = 0; object && drag < mostDrags; ++drag) {
    const Engine::Vector2 pixel = Engine::Canvas::ToPixel(*object);
    const Engine::Vector2 way = Engine::Vector2(width, height) / 2.0f - pixel;
    // An unchanged position means that the last drag moved nothing, so the edge is reached. Near
    // enough is less than 180 pixels across and 360 up or down.
    if (pixel == before || (std::abs(way.x) < near && std::abs(way.y) < 2 * near)) return;
    before = pixel;
    const auto step = [&](float part) { return static_cast<int>(std::clamp(part, -reach, reach)); };
    // The y of ToPixel runs against that of a drag, hence the minus. An object at 360, 1100 is 460
    // off; the step is cut to -300, and the finger goes from 640 to 940.
    Drag(360, 640, 360 + step(way.x), 640 - step(way.y));
  }
}

bool Hands::Learn() {
  try {
    Driver::Play("hand");
  } catch (const Engine::StepFailed&) {
    return false;
  }
  Think(2 * moment);
  return true;
}

std::string Hands::FrontScreen() {
  constexpr std::array layers{eUILayerType::Guide, eUILayerType::Loading,    eUILayerType::Announcement,
                              eUILayerType::Tip,   eUILayerType::FullScreen, eUILayerType::Default};
  // The first layer with a screen wins, so their order in the array is the order of precedence.
  for (const eUILayerType layer : layers) {
    const Ref<Object> parent = Framework::UIManager::GetUILayerParent(layer);
    if (!parent) continue;
    const std::vector<Ref<Object>> screens = parent->Children();
    // Searched from the end, because later children are drawn over earlier ones.
    const auto front = std::find_if(screens.rbegin(), screens.rend(),
                                    [](const Ref<Object>& each) { return IsScreen(*each); });
    if (front != screens.rend()) return (*front)->Name();
  }
  return {};
}

// What the house has earned waits until there is room for it.
bool Hands::Leave(const std::string& screen) {
  if (screen == "UIOfflineView") {
    // Claiming now would bring cash that has no room. Otherwise the advert is tried first, and
    // without it the usual way below claims the plain sum.
    if (FullPurse::IsFull()) return Tap("UIOfflineView/RootPanel/quitBtn");
    if (Watch("UIOfflineView/RootPanel/SelectPanel/TribleBtn")) return true;
  }
  const auto* const way =
      std::ranges::find(waysOn, screen, &std::pair<std::string_view, std::string_view>::first);
  if (way != std::end(waysOn) && Tap(way->second)) return true;
  const Ref<Object> root = Engine::FindTarget(screen);
  // A screen that is gone by now counts as left.
  return !root || CloseBelow(*root);
}

}  // namespace Nuvor::Game
