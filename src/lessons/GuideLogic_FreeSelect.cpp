/*
 * Ends the step with the first hit under the finger that lies below the target and has an
 * EventAdaptor, then passes the tap on to that element.
 */
#include "lessons/GuideLogic_FreeSelect.h"

#include "engine/ui/PointerDispatcher.h"

namespace Nuvor::Game {

using Engine::Object, Engine::Ref;

void GuideLogic_FreeSelect::OnTap(const PointerRecord& record) {
  if (CanNotTouch()) return;
  for (const Ref<Object>& hit : Engine::PointerDispatcher::HitAll(record.position)) {
    const bool isChoice = hit != target && hit->IsBelow(*target) && hit->Get<FirmWare::EventAdaptor>();
    if (!isChoice) continue;
    Free(Framework::LocalCode::SUCCESS);
    return TapOn(hit, record);
  }
}

}  // namespace Nuvor::Game
