/*
 * Moves the notes from the purse to the room being built. OnBuild starts a single tween for all of
 * them, and Show works out each note's place from the seconds passed, finding both ends of the way
 * anew at each step.
 */
#include "mainscreen/RoomPayment.h"

#include <algorithm>

#include "building/RoomController.h"
#include "building/scene/RoomEntity.h"
#include "engine/motion/Tween.h"
#include "engine/render/Camera.h"
#include "engine/ui/Canvas.h"
#include "foundation/events/EventEmitter.h"

namespace Nuvor::Game {

using Engine::Canvas, Engine::Object, Engine::Ref, Engine::Vector2, Engine::Vector3;

static constexpr float apart = 0.05f, flight = 0.45f;  // seconds

void RoomPayment::Register() { Framework::EventEmitter::Register<&RoomPayment::OnBuild>(this); }

void RoomPayment::OnBuild(BuildRoomStartEvent& event) {
  const RoomEntity* const entity = RoomController::GetRoomEntity(event.roomName);
  if (!view || !view->IsShowed() || !entity || !entity->RoomTrans) return;
  const Ref<Object> notes = view->Payment, room = entity->RoomTrans;
  // The last note leaves after all the others and still needs its whole flight: 5 notes take 0.45
  // + 4 * 0.05 = 0.65 seconds.
  const float seconds = flight + apart * static_cast<float>(notes->ChildCount() - 1);
  // An earlier flight uses the same notes. It is stopped before they are switched on, so that its
  // end cannot hide them again.
  Engine::Tweens::StopAll(notes);
  notes->SetActive(true);
  // Linear, because the part stands for time here; Show eases the way of each note.
  Engine::Tweens::Start(notes, seconds,
                        [this, room, seconds](float part) {
                          if (room) Show(*room, seconds * part);
                        })
      .With(Engine::Ease::Linear)
      .OnEnd([notes] { notes->SetActive(false); });
}

void RoomPayment::Show(const Object& room, float seconds) const {
  constexpr Vector3 middle{0, 1.5f, 0};
  constexpr float bend = 90, smallest = 0.5f;
  const Ref<Engine::Camera> camera = Engine::Camera::Main();
  if (!camera) return;
  const auto placeOf = [this](Vector2 pixel) {
    return Canvas::FromPixel(*view->Payment, pixel).value_or(Vector2(0, 0));
  };
  const Vector2 from = placeOf(Canvas::ToPixel(*view->CashBg)),
                to = placeOf(Vector2(camera->ToPixel(room.WorldPosition() + middle)));
  for (int i = 0; i < view->Payment->ChildCount(); ++i) {
    // Each note has its own clock: note 2 leaves at 0.1 seconds, so at 0.325 it is at 0.5.
    const float part = std::clamp((seconds - apart * static_cast<float>(i)) / flight, 0.0f, 1.0f);
    // The arc is 0 at both ends and 1 midway. A way of 0.25 gives 0.75, thus 67.5 to the side and
    // a scale of 0.875.
    const float way = Engine::Eased(Engine::Ease::InOutQuad, part), arc = 4 * way * (1 - way);
    const float side = i % 2 == 0 ? bend : -bend;
    const Ref<Object> note = view->Payment->Child(i);
    note->SetActive(part > 0 && part < 1);
    note->SetPosition({from + (to - from) * way + Vector2(side * arc, 0), 0});
    note->SetScale(Vector3(smallest + (1 - smallest) * arc));
  }
}

}  // namespace Nuvor::Game
