#pragma once

#include <optional>

#include "lessons/GuideMoment.h"
#include "presentation/ui/SomeViewStatusChange.h"

namespace Nuvor::Game {

// What has happened so far of all that a group waits for.
struct GuideGroupEventRecord {
  const Tables::tGuideGroup* TableData = nullptr;
  std::optional<GuideMoment> Event;
  std::optional<Framework::SomeViewStatusChange> ViewStatus;
  // Grows with each start and each end. Whatever was begun under another number is out of date.
  uint32_t run = 0;
  GuideMoments meanwhile;  // what else happened while it ran

  bool NeedsEvent() const;
  bool NeedsViewStatus() const { return TableData->viewId != eVIEW_ID::Null; }
  // A group that waits for nothing never begins.
  bool EventIsComplete() const;

  // Keeps what counts, as long as something is missing.
  void SetEvent(const GuideMoment& moment);
  void SetEvent(const Framework::SomeViewStatusChange& status);
  void Reset();
};

}  // namespace Nuvor::Game
