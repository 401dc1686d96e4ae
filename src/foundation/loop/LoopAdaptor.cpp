/*
 * Empties the handler lists and passes on a component's end; onDestroy is raised before the lists
 * are cleared, so its handlers still hear it.
 */
#include "foundation/loop/LoopAdaptor.h"

namespace Nuvor::Framework {

void LoopAdaptor::ClearEvent() {
  for (List* const list : {&onCreate, &onStart, &update, &afterUpdate, &onEnable, &onDisable, &onDestroy}) {
    list->Clear();
  }
  onApplicationPause.Clear();
}

void LoopAdaptor::OnDisabled() {
  onDisable.Raise(*this);
  onClearAttachSound(*this);
}

void LoopAdaptor::OnDestroyed() {
  onDestroy.Raise(*this);
  ClearEvent();
}

}  // namespace Nuvor::Framework
