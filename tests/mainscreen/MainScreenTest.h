/*
 * Gives tests a main screen without its real layout: the binding itself tells which elements a
 * part wants, and they are made on the spot. SetUp registers the scene switch, fills the advert
 * table and then builds the view. Make works for other parts as well, such as a single card.
 */
#pragma once

#include "core/GameScreenTest.h"
#include "mainscreen/UIHostView.h"
#include "presentation/scene/SceneSwitch.h"

namespace Nuvor::Game {

// A main screen of bare elements, for its parts to work with.
class MainScreenTest : public GameScreenTest {
 protected:
  using EventEmitter = Framework::EventEmitter;

  void SetUp() override {
    GameScreenTest::SetUp();
    SceneSwitch::Register();
    Table<Tables::tAD>::Fill({.items = {{{1}}, {{2}}}});
    MakeView();
  }

  void MakeView() {
    view.ViewRoot = Engine::Object::Create("Host");
    Make(view, view.ViewRoot);
  }
  // Whatever the part of a screen misses is made until it misses nothing.
  template <class Part>
  static void Make(Part& part, const Engine::Ref<Engine::Object>& root) {
    // Each pass makes what the binding reports as missing, and the next pass binds again. Only a
    // pass without any report ends the loop, so the part is fully bound afterwards.
    bool isWhole = false;
    while (!isWhole) {
      isWhole = true;
      Engine::Bind(part, *root, [&](const std::string& path, std::string_view wanted) {
        isWhole = false;
        const Engine::Ref<Engine::Object> element = Element(root, path);
        // A plain object needs no component; any other wanted name is looked up as a class and
        // added.
        if (wanted != "object") element->AddOf(*Engine::Classes::Find(wanted));
      });
    }
  }
  static Engine::Ref<Engine::Object> Element(const Engine::Ref<Engine::Object>& root,
                                             const std::string& path) {
    if (const Engine::Ref<Engine::Object> known = root->Find(path)) return known;
    const size_t slash = path.rfind('/');
    // Makes the parents first: for "a/b/c" it calls itself with "a/b", which calls it with "a".
    const Engine::Ref<Engine::Object> parent =
        slash == std::string::npos ? root : Element(root, path.substr(0, slash));
    // Without a slash, npos + 1 wraps to 0 and the whole path becomes the name.
    const Engine::Ref<Engine::Object> made = Engine::Object::Create(path.substr(slash + 1), parent);
    made->AddBox();
    return made;
  }

  static Controller& AddSystem(SystemEntry entry) {
    const auto controller = std::make_shared<Controller>();
    ControllerManager::RegisterController(entry, controller);
    // The manager's share keeps the controller alive after this one ends, so the reference stays
    // good.
    return *controller;
  }
  static void Tap(const UIHostView::Button& button) { button->onPointerClick.Raise(*button, {}); }
  static bool IsShown(const UIHostView::Button& button) { return button->Owner().IsActive(); }

  UIHostView view;
};

}  // namespace Nuvor::Game
