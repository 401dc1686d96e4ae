/*
 * Checks that engine moments reach the listeners of an adaptor on an object, and that the global
 * adaptor outlives a scene and hears the back key. The tests cause a moment through the engine,
 * run frames and look at what the listeners left.
 */
#include "engine/app/Input.h"
#include "foundation/FoundationTest.h"
#include "foundation/loop/GlobalAdaptor.h"

namespace Nuvor::Framework {
namespace {

using LoopAdaptorTest = FoundationTest;

TEST_F(LoopAdaptorTest, PassesOnWhatTheEngineTells) {
  std::string heard;
  const Engine::Ref<Engine::Object> object = Engine::Object::Create("Hub");
  LoopAdaptor& hub = *object->Add<LoopAdaptor>();
  const auto say = [&](const char* what) {
    return LoopAdaptor::List::Handler([&heard, what](LoopAdaptor&) { heard += what; });
  };
  hub.onStart.Add(say("start "));
  hub.update.Add(say("frame "));
  hub.afterUpdate.Add(say("after "));
  hub.onDisable.Add(say("off "));
  hub.OnClearAttachSound(say("sound "));
  hub.onDestroy.Add(say("destroyed "));
  hub.onApplicationPause.Add([&](bool paused) { heard += paused ? "paused " : "resumed "; });
  Frame();
  Engine::Life::Pause(true);
  Engine::Life::Pause(false);
  // The object lives on into the next frame, which still brings "frame" and "after" before "off",
  // "sound" and "destroyed" follow in this order.
  object->Destroy();
  Frame();
  EXPECT_EQ(heard, "start frame after paused resumed frame after off sound destroyed ");
}

TEST_F(LoopAdaptorTest, SingletonsOutliveScenesAndComeAgain) {
  GlobalAdaptor* const first = &GlobalAdaptor::Instance();
  const Engine::Ref<Engine::Scene> scene = Engine::Scene::Create("Next");
  scene->Unload();
  Frame();
  EXPECT_EQ(&GlobalAdaptor::Instance(), first);
  // A Ref turns false once its object is gone. Comparing addresses would prove nothing, since a
  // new adaptor might get the same memory.
  const Engine::Ref<GlobalAdaptor> ref(first);
  SingletonRoot::Root().Destroy();
  Frame();
  EXPECT_FALSE(ref);
  EXPECT_EQ(GlobalAdaptor::Instance().Owner().Path(), "#SingletonRoot/GlobalAdaptor");
}

TEST_F(LoopAdaptorTest, TellsOfTheBackKey) {
  int count = 0;
  GlobalAdaptor::Instance().OnEscape.Add([&] { ++count; });
  Frame();
  Engine::Input::Post({.kind = Engine::InputEvent::Kind::KeyDown, .key = Engine::Key::Back});
  Frame();
  Frame();
  EXPECT_EQ(count, 1);
}

}  // namespace
}  // namespace Nuvor::Framework
