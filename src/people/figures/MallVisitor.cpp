/*
 * Runs a visit from arrival to departure and leaves its outcome to the derived class. Come resets
 * the taps and starts the ride, AskForTaps shows the button and starts the wait, and Leave ends it
 * all. Enough taps lead to OnTapped; the end of the wait or a MallNpcOutEvent leads to OnSentAway.
 */
#include "people/figures/MallVisitor.h"

#include <algorithm>

#include "core/tables/Table.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/input/EventAdaptor.h"
#include "people/states/Idling.h"
#include "people/states/Riding.h"
#include "people/states/Staying.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {
namespace {

using FirmWare::EventAdaptor;
using Framework::EventEmitter;

Tables::tEvent RowAt(int32_t place) {
  // A place without a row gives a default row, so Config can be read regardless.
  const auto* const row = Table<Tables::tEvent>::At(place);
  return row ? *row : Tables::tEvent();
}

}  // namespace

MallVisitor::MallVisitor(Game::EntityType type, int32_t row) : EntityPerson(type), Config(RowAt(row)) {}

void MallVisitor::OnInit() {
  EntityPerson::OnInit();
  AddState(std::make_unique<Idling>(*this));
  AddState(std::make_unique<Riding>(*this));
  AddState(std::make_unique<Staying>(*this));
  EventEmitter::Register<&MallVisitor::OnOut>(this);
  button = Root->Find("Person_Node/Canvas/ObjClick");
  if (!button) return;
  filling = button->Find("ImgFill")->Get<Engine::Image>();
  button->Find("BtnClick")
      ->Get<EventAdaptor>()
      ->onPointerClick.Add(
          [self = Engine::Ref(this)](EventAdaptor&, const EventAdaptor::PointerRecord&) { self->Tap(); });
}

void MallVisitor::OnRelease() {
  EventEmitter::Unregister<&MallVisitor::OnOut>(this);
  EntityPerson::OnRelease();
}

void MallVisitor::Come(int32_t path, Arrival then) {
  // At least one tap, even if the table says 0; Tap divides by the same lower bound.
  tapsLeft = std::max(Config.touchTimes, 1);
  isHere = true;
  if (filling) filling->SetFillAmount(1);
  Ride({.path = path}, then);
}

void MallVisitor::AskForTaps() {
  Stay(idleAni, static_cast<float>(Config.duration), Then<&MallVisitor::OnSentAway>(this));
  if (button) button->SetActive(true);
}

void MallVisitor::Leave(int32_t path) {
  // From here on OnOut ignores the event, so he isn't sent away twice.
  isHere = false;
  if (button) button->SetActive(false);
  Ride({.path = path}, Then<&MallVisitor::SetPosOutScreen>(this));
}

void MallVisitor::OnOut(MallNpcOutEvent&) {
  if (isHere) OnSentAway();
}

void MallVisitor::Tap() {
  Framework::UIHelper::PlayTap();
  tapsLeft = std::max(tapsLeft - 1, 0);
  // With touchTimes 3 the filling goes 2/3, 1/3, 0, and the third tap calls OnTapped. Further taps
  // stay at 0 and call it again.
  filling->SetFillAmount(static_cast<float>(tapsLeft) / static_cast<float>(std::max(Config.touchTimes, 1)));
  if (tapsLeft == 0) OnTapped();
}

}  // namespace Nuvor::Game
