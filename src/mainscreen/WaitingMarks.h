#pragma once

#include <string>
#include <vector>

#include "core/events/FloorEvents.h"
#include "foundation/events/StartEvents.h"
#include "mainscreen/UIHostView.h"
#include "presentation/ui/RowList.h"

namespace Nuvor::Game {

// What was finished while the player was away: a new room, a new store, a contract that is over. A mark for
// one of each, and after a tap the view goes on to the next. Marks out of sight look in at the edge.
class WaitingMarks : public Engine::Referable {
 public:
  WaitingMarks() { present = this; }
  // Whether any is left: for whoever has time.
  static bool IsAnyLeft() { return present && !present->marks.empty(); }

  // Once in a run.
  void Register();
  // For each main screen that is made.
  void Init(UIHostView& newView);
  // Every frame.
  void Update(double seconds);

 private:
  enum class Kind { Key, Ribbon, Scroll };  // what is new comes first
  struct Mark {
    Kind kind;
    std::string room;    // or
    uint32_t store = 0;  // tStoretype id
    int32_t house = 0;   // of the room, from 1; stores are before each house
    int32_t count = 1;   // of this kind in all
    bool IsElsewhere() const;
  };
  struct Pin {
    Engine::Ref<FirmWare::EventAdaptor> button;
    Engine::Ref<Engine::Image> pin, edge, icon, ribbon;
    Engine::Ref<Engine::Label> count;
    Engine::Vector2 place{0, 0};  // about which it bobs
    static Engine::NodeList<Pin> Nodes() {
      return {{"", &Pin::button},
              {"Pin", &Pin::pin},
              {"Edge", &Pin::edge},
              {"Edge/Icon", &Pin::icon},
              {"Edge/Count/Number", &Pin::count},
              {"Ribbon", &Pin::ribbon}};
    }
  };

  void OnWelcome(LongAbsenceEvent&) { isDue = true; }
  void OnLeave(SceneReleaseEvent&);

  static std::vector<Mark> Find();
  static std::optional<Engine::Vector3> PlaceOf(const Mark& mark);
  static void LookAt(const Mark& mark);
  void Greet();
  std::string Greeting() const;
  std::string Names() const;
  void GoOn();
  void ShowPins();
  void Place(size_t index);
  void StandOnPavement();
  static void Point(const Pin& pin, const Mark& mark, bool isInSight, float side);
  // Those that look in at the same edge.
  float ClearOfOthers(size_t index, Engine::Vector2 place);
  void Open(size_t index);
  void Cut(Engine::Vector2 place) const;
  void End();

  static inline Engine::Ref<WaitingMarks> present;

  Engine::Ref<UIHostView> view;
  Framework::RowList<Pin> pins;
  std::vector<Mark> marks;
  bool isDue = false;      // somebody has come back, and hasn't been greeted yet
  bool isOpening = false;  // one was tapped: the next one's turn comes when the player is back
  bool wasAway = false;    // and may have done what is marked
  double calm = 0, left = 0, untilNext = 0;  // seconds at home; until they go; until the view goes on
};

}  // namespace Nuvor::Game
