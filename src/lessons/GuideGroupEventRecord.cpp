/*
 * Gathers the event, the view status or both that a group's table row asks for. Until everything
 * is there, a newer match replaces the older one; afterwards nothing changes before Reset.
 */
#include "lessons/GuideGroupEventRecord.h"

namespace Nuvor::Game {

using Framework::SomeViewStatusChange;

bool GuideGroupEventRecord::NeedsEvent() const {
  // Relies on the order of GuideEvent: a value placed between these two counts as an event to wait
  // for.
  return TableData->keepEvent >= GuideEvent::OpenUINode && TableData->keepEvent <= GuideEvent::PurseFull;
}

bool GuideGroupEventRecord::EventIsComplete() const {
  return (NeedsEvent() || NeedsViewStatus()) && (!NeedsEvent() || Event) &&
         (!NeedsViewStatus() || ViewStatus);
}

void GuideGroupEventRecord::SetEvent(const GuideMoment& moment) {
  if (!EventIsComplete() && moment.CountsFor(*TableData)) Event = moment;
}

void GuideGroupEventRecord::SetEvent(const SomeViewStatusChange& status) {
  using Status = SomeViewStatusChange::Status;
  const Status wanted = TableData->keepEvent == GuideEvent::OnCloseView ? Status::Hided : Status::Showed;
  if (EventIsComplete() || !NeedsViewStatus()) return;
  if (status.ViewId == TableData->viewId && status.status == wanted) ViewStatus = status;
}

void GuideGroupEventRecord::Reset() {
  Event.reset();
  ViewStatus.reset();
  meanwhile = {};
  ++run;
}

}  // namespace Nuvor::Game
