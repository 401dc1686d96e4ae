/*
 * Names the nodes of the phone's home screen: the time, the button that quits, and the app from
 * which the others are copied. PhoneApp lists the parts of one app, with paths that start at it.
 */
#pragma once

#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// An app of the phone.
struct PhoneApp {
  Engine::Ref<FirmWare::EventAdaptor> button;
  // Both are below selected, while name is not. The label count is a child of badge and disappears
  // with it.
  Engine::Ref<Engine::Image> icon, badge;
  Engine::Ref<Engine::Label> name, count;

  static Engine::NodeList<PhoneApp> Nodes() {
    return {{"", &PhoneApp::button},
            {"selected/icon", &PhoneApp::icon},
            {"selected/level", &PhoneApp::badge},
            {"selected/level/num", &PhoneApp::count},
            {"name", &PhoneApp::name}};
  }
};

// The phone's home screen.
class UIPhoneView final : public Framework::View {
 public:
  Engine::Ref<Engine::Label> time;
  Engine::Ref<Engine::Object> app;
  Engine::Ref<FirmWare::EventAdaptor> btnQuit;

  static Engine::NodeList<UIPhoneView> Nodes() {
    // The path of app is listed twice on purpose: once for the object itself, once to tie PhoneApp
    // to its copies.
    return {{"RootPanel/head/time", &UIPhoneView::time},
            {"RootPanel/AppList/app", &UIPhoneView::app},
            {"RootPanel/AppList/app", Engine::CopiesOf<PhoneApp>()},
            {"RootPanel/down/QuitBtn", &UIPhoneView::btnQuit}};
  }
  std::vector<std::string> AtlasNames() const override { return {"Phone", "RoomInfo"}; }
};

}  // namespace Nuvor::Game
