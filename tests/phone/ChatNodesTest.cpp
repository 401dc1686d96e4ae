/*
 * Checks that the selector of idle talk avoids the branch that it drew last. The selector keeps no
 * memory across starts itself: it asks for the last branch with one event and reports the new one
 * with another, and IdleTalk answers both.
 */
#include <gtest/gtest.h>

#include "core/events/CityEvents.h"
#include "engine/base/Random.h"
#include "foundation/events/EventEmitter.h"
#include "phone/ChatNodes.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter;

// Remembers what was drawn last, as the phone does.
class IdleTalk : public Engine::Referable {
 public:
  IdleTalk() {
    EventEmitter::Register<&IdleTalk::OnLoad>(this);
    EventEmitter::Register<&IdleTalk::OnSave>(this);
  }
  ~IdleTalk() {
    EventEmitter::Unregister<&IdleTalk::OnLoad>(this);
    EventEmitter::Unregister<&IdleTalk::OnSave>(this);
  }
  void OnLoad(LoadProbabilityEvent& event) { event.selector->lastId = last; }
  void OnSave(SaveProbabilityEvent& event) { last = event.probability; }

  int32_t last = -1;
};

TEST(ChatNodesTest, IdleTalkIsNeverTheLastOneAgain) {
  Engine::Dialogue::AddNodes<PhoneChatProbabilitySelector>();
  Engine::Random::Play().Seed(1);
  // With weights of 9, 1 and 1, plain drawing would repeat itself in more than half of the rounds,
  // so 50 rounds would show it.
  const auto dialogue = Engine::Dialogue::Make(Engine::Json::Parse(
      R"({"nodes": [{"class": "PhoneChatProbabilitySelector", "uid": 1, "weights": [9, 1, 1], "next": []}]})"));
  IdleTalk talk;
  for (int i = 0; i < 50; ++i) {
    const int32_t before = talk.last;
    dialogue->Start();
    // Fails as well when nothing is reported, since last then keeps its value.
    ASSERT_NE(talk.last, before);
  }
}

}  // namespace
}  // namespace Nuvor::Game
