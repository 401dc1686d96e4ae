#pragma once

#include <cstdint>
#include <string>

namespace Nuvor::Game {

class EntityEmployee;
namespace Tables {
struct tEmployeeBubble;
struct tFurniture;
}  // namespace Tables

// What employees say about their work, in bubbles. A few of a company at a time.
class EmployeeTalk {
 public:
  // Rows of tEmployeeBubble
  enum Topic : uint32_t {
    HighMood = 1,
    Contentment,
    MissingFurniture,
    MissingRoom,
    UsedFurniture,
    Queue,
    LastHour,
    Evening,
    Meeting = 10,
    LightsOut
  };

  explicit EmployeeTalk(EntityEmployee& person) : person(person) {}

  // Perhaps says something: chance and a pause decide. Nobody talks while somebody beside him does.
  void CheckPopTalking(Topic topic);
  // About a facility that he has used just now; a little later, about one that isn't built.
  void RememberVisit(uint32_t furId);
  void PassSecond();

  // At his desk he has a turn now and then, and the first one soon when his food has come.
  void BeginWork();
  void Work(float seconds);
  void EndWork();
  void TakeTurn();

 private:
  static constexpr float betweenTurns = 4;  // seconds

  bool IsUnderSign() const;
  bool IsSomebodyTalkingNearby() const;
  // By what is going on around his desk.
  Topic TopicOfHour() const;
  // A line that is new for him and that nobody is saying now; 0: none.
  uint32_t DrawLine(const Tables::tEmployeeBubble& bubble, const Tables::tFurniture* used) const;
  // What {0} in the line stands for. False when there is nothing to talk about.
  bool FindSubject(Topic topic, std::string& subject) const;
  std::string FindMissingRoom() const;
  void AskForTurn();
  void PassTurnOn();

  EntityEmployee& person;
  uint32_t usedFurniture = 0;  // tFurniture id
  uint32_t lastLine = 0;       // text
  float untilTurn = 0;
  int32_t untilWish = 0;  // seconds; 0: he has none
  double silentFrom = 0;  // seconds of the run: when his words are gone
  bool hasTurn = false;
};

}  // namespace Nuvor::Game
