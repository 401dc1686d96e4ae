/*
 * Escape and a tap on the ground beside a window both end in a click on the window's cross, which
 * runs whatever that button does.
 */
#include "presentation/ui/Shade.h"

#include "engine/ui/HitTest.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Framework {

void Cross::OnCreated() { UIHelper::AnswerEscape(Owner().Get<FirmWare::EventAdaptor>()); }

void Shade::OnCreated() {
  const auto ground = Owner().Get<FirmWare::EventAdaptor>();
  ground->onPointerClick.Add(FirmWare::EventAdaptor::PointerList::Handler::Make<&Shade::Tap>(this));
}

// Some shades hold their window, and hear its taps.
void Shade::Tap(FirmWare::EventAdaptor&, const Engine::PointerRecord& record) {
  if (Engine::HitTest::First(record.position) != &Owner()) return;
  // Searching from the parent finds a cross beside the shade as well; only the first in reach is
  // clicked.
  for (const Engine::Ref<Cross>& cross : Owner().Parent()->GetAllBelow<Cross>()) {
    const auto button = cross->Owner().Get<FirmWare::EventAdaptor>();
    if (UIHelper::IsInReach(button)) return button->EmitterPointerClickEvent();
  }
}

}  // namespace Nuvor::Framework
