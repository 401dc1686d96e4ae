#pragma once

#include "core/Model.h"
#include "story/NPCEventData.h"

namespace Nuvor::Game {

// How often each visitor may still come today, and a meeting be held. Events are visitors of tAD, by their
// id, and the two below.
class NPCEventModel : public Model {
 public:
  using Model::Model;

  static constexpr uint32_t nightVisitor = 100, meeting = 101;

  // A scene begins: there is a count for everybody, and it is that of today.
  void InitEventTimes();
  // Every second: a new day begins with full counts.
  void CheckDay();
  void ResetTimes();
  void NewAdTime();  // the counts are those of today

  // The night visitor isn't counted: he always may. Nobody comes to teach those who know everything.
  bool MayCome(uint32_t eventId) const;
  void SetEventTimes(uint32_t eventId);  // once less: he was answered

  void SetCashFirst();  // the free gift was taken
  void SetCashTimes();  // one more for an advert
};

}  // namespace Nuvor::Game
