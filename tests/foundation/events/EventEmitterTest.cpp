/*
 * Checks how EventEmitter finds and runs its handlers. They are listed by the exact class of an
 * event and run in the order of registration, and the tests change that list or raise further
 * events from inside a handler. Most handlers leave a letter or a number in `heard`, so the text
 * shows both who was called and when.
 */
#include "foundation/FoundationTest.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/settings/DebugSetting.h"

namespace Nuvor::Framework {
namespace {

struct Rang : Event {
  int doors = 0;
};
struct RangTwice : Rang {};

struct Porter : Engine::Referable {
  int opened = 0;
  void OnRang(Rang& rang) { opened += rang.doors; }
};

class EventEmitterTest : public FoundationTest {
 protected:
  OnEvent Say(char letter) {
    return [this, letter](Event&) { heard += letter; };
  }
  template <class T>
  std::string HeardOf(T event) {
    EventEmitter::Emit(event);
    return std::exchange(heard, {});
  }
};

TEST_F(EventEmitterTest, ReachesExactlyItsClass) {
  Porter porter;
  EventEmitter::Register<&Porter::OnRang>(&porter);
  EventEmitter::Register<&Porter::OnRang>(&porter);
  EventEmitter::Emit(Rang{.doors = 3});
  EventEmitter::Emit(RangTwice());
  // Registered twice, the handler runs twice: 2 * 3 doors.
  EXPECT_EQ(porter.opened, 6);
  // The RangTwice that came later, with 0 doors, did not replace the last Rang.
  EXPECT_EQ(EventEmitter::Last<Rang>().doors, 3);
  // One call takes away both registrations, as the next Rang shows.
  EventEmitter::Unregister<&Porter::OnRang>(&porter);
  EventEmitter::Emit(Rang{.doors = 3});
  EXPECT_EQ(porter.opened, 6);
}

TEST_F(EventEmitterTest, KeepsThePayloadOfEachRaise) {
  EventEmitter::Register(typeid(Rang), [](Event& event) {
    // The inner raise runs through both handlers before the outer one reaches the second, which
    // must then still see 1 and not 2. Hence "21".
    if (static_cast<Rang&>(event).doors == 1) EventEmitter::Emit(Rang{.doors = 2});
  });
  EventEmitter::Register(typeid(Rang),
                         [this](Event& event) { heard += std::to_string(static_cast<Rang&>(event).doors); });
  EXPECT_EQ(HeardOf(Rang{.doors = 1}), "21");
}

TEST_F(EventEmitterTest, FollowsTheListAsItChanges) {
  const OnEvent late = Say('l');
  OnEvent once;
  once = [&](Event&) {
    heard += '1';
    EventEmitter::Unregister(typeid(Rang), once);
    EventEmitter::Register(typeid(Rang), late);
  };
  EventEmitter::Register(typeid(Rang), once);
  EventEmitter::Register(typeid(Rang), Say('b'));
  EventEmitter::Register(typeid(Rang), Say('c'));
  // When the first handler removes itself, 'b' moves into its place and is passed over in this
  // raise. The handler added at the end is still reached.
  EXPECT_EQ(HeardOf(Rang()), "1cl");
  EXPECT_EQ(HeardOf(Rang()), "bcl");
}

TEST_F(EventEmitterTest, LogsAHandlerThatFailsAndGoesOn) {
  EventEmitter::Register(typeid(Rang), [](Event&) { throw std::runtime_error("on purpose"); });
  EventEmitter::Register(typeid(Rang), Say('b'));
  EXPECT_EQ(HeardOf(Rang()), "b");
  EXPECT_THAT(log, testing::ElementsAre(testing::EndsWith("Rang: on purpose")));
}

TEST_F(EventEmitterTest, LogsTooManyHandlers) {
  Base::DebugSetting::Instance().ReactorPerEvent = 2;
  for (int i = 0; i < 3; ++i) EventEmitter::Register(typeid(Event), Say('a'));
  // The setting is shared by the whole program, so it is lifted again before later tests register
  // handlers.
  Base::DebugSetting::Instance().ReactorPerEvent = INT32_MAX;
  EXPECT_THAT(log, testing::ElementsAre("Event[Nuvor::Framework::Event] reactor[3] to much"));
  // The limit only warns: the third handler is registered all the same.
  EXPECT_EQ(HeardOf(Event()), "aaa");
}

}  // namespace
}  // namespace Nuvor::Framework
