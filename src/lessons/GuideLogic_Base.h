#pragma once

#include <functional>
#include <memory>

#include "engine/base/Routine.h"
#include "foundation/loop/LocalCode.h"
#include "lessons/GuideGroupEventRecord.h"

namespace Nuvor::Game {

// One step of a lesson: shows the player something, and ends when he has done it.
//
// It never stands between the player and the game for nothing. What it covers the screen with is there only
// as long as the thing that it points at; when that doesn't come (back) within half a minute, the lesson
// ends, and comes again if the player can't do yet what it teaches.
class GuideLogic_Base : public Engine::Referable {
 public:
  // Hears once how the step ended: SUCCESS, CANCELED (the player doesn't want to do it now),
  // SKIP (the lesson is over), BREAK (it comes again).
  using Done = std::function<void(Framework::LocalCode)>;

  void Start(std::shared_ptr<GuideGroupEventRecord> groupRecord, const Tables::tGuideLogic& logic, Done done);
  void Free(Framework::LocalCode code);
  // Without telling anybody: another step takes its place.
  void GiveWay();
  bool IsShown() const { return isShown; }

 protected:
  // False as long as there is nothing to show: asked again every half second.
  virtual bool Show() = 0;
  // Takes away all that Show has brought, or as much as there is of it.
  virtual void Hide() = 0;
  // While it shows, whether there is still something to point at: every frame, and more closely every half
  // second.
  virtual bool Follow() = 0;
  virtual bool IsThere() { return true; }

  const Tables::tGuideGroup& Group() const { return *record->TableData; }
  const Tables::tGuideLogic& Step() const { return *step; }
  // What began the lesson; nothing when only a screen did.
  const std::optional<GuideMoment>& Moment() const { return record->Event; }
  // What it waits for will come: its half minute begins anew.
  void WaitOn();
  // Seconds that it has waited, or has been shown.
  double Age() const;
  // So shortly after it has come up, taps were meant for something else.
  bool CanNotTouch() const;

 private:
  Engine::Routine Run();
  void Look();
  void TryToShow();
  void PlayAudio();

  std::shared_ptr<GuideGroupEventRecord> record;
  const Tables::tGuideLogic* step = nullptr;
  Done done;
  bool isShown = false;
  double since = 0;  // that it shows, or waits
  double lastLook = 0;
  uint64_t sound = 0;
};

}  // namespace Nuvor::Game
