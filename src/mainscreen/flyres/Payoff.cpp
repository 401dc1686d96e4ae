/*
 * Lets a sum of money burst into a heap of notes, open into a fan and fly note by note to a goal.
 * At works out a note's place, size and angle from the time alone. Begin runs one linear tween
 * over the whole length, and Swarm applies the results to the objects in each frame. Swarm
 * remembers how many notes have landed, and reports the first. Meanwhile the counter is raised
 * above other windows by a component that removes itself when its time is up.
 */
#include "mainscreen/flyres/Payoff.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "core/wallet/BagController.h"
#include "engine/base/Clock.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Template.h"
#include "engine/text/Label.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {

using Engine::Ease, Engine::Eased, Engine::Object, Engine::Ref, Engine::Vector2, Engine::Vector3;

namespace {

constexpr double burstEnd = 0.15, fanEnd = 0.4, apart = 0.05, flight = 0.45;  // seconds
constexpr float largest = 104, smallest = 50, inner = 250, outer = 308;       // of a note; of the fan

// In a round heap.
Vector2 InHeap(size_t index, size_t notes) {
  // The turn is in radians, close to the golden angle, so neighbours don't line up. The square
  // root spreads the notes evenly over the disc: of 4 notes the first lies about 46 from the
  // middle, the last about 122.
  constexpr float turn = 2.4f, radius = 130;
  const float way = std::sqrt((static_cast<float>(index) + 0.5f) / static_cast<float>(notes)) * radius;
  const float angle = turn * static_cast<float>(index);
  return Vector2(std::cos(angle), std::sin(angle)) * way;
}

// Degrees from the right: the fan stands open upwards, its notes by turns in two rows.
float AngleInFan(size_t index, size_t notes) {
  constexpr float width = 164;
  // Runs from 8 degrees for the first note to 172 for the last. A single note stands upright at
  // 90, which also avoids dividing by 0.
  const float part = notes > 1 ? static_cast<float>(index) / static_cast<float>(notes - 1) : 0.5f;
  return 90 + width * (part - 0.5f);
}

Vector2 InFan(size_t index, size_t notes) {
  const float angle = AngleInFan(index, notes) * std::numbers::pi_v<float> / 180;
  return Vector2(std::cos(angle), std::sin(angle)) * (index % 2 == 0 ? inner : outer);
}

// How much of a phase is over: 0 before it and 1 after it, so callers can ask about any phase at
// any time. From 0.15 to 0.4, the time 0.275 gives 0.5.
float PartOf(double seconds, double from, double to) {
  return static_cast<float>(std::clamp((seconds - from) / (to - from), 0.0, 1.0));
}

// Above the darkness behind windows.
class Raised final : public Engine::Component {
 public:
  double until = 0;

  void OnEnabled() override {
    const Ref<Object> notes = Framework::UIManager::GetUILayerParent(eUILayerType::Tip);
    Owner().GetOrAdd<Engine::Canvas>()->order = notes->Get<Engine::Canvas>()->order;
  }
  void OnFrame() override {
    if (Engine::Clock::runTime < until) return;
    Owner().Remove(Owner().Get<Engine::Canvas>());
    Owner().Remove(Ref(this));
  }
};

void Raise(const Ref<Object>& counter, double seconds) {
  if (!counter) return;
  const Ref<Raised> raised = counter->GetOrAdd<Raised>();
  // The later end wins, so a short flight can't lower a counter that a longer one still needs.
  raised->until = std::max(raised->until, Engine::Clock::runTime + seconds);
}

void Swell(const Ref<Object>& mark) {
  if (!mark) return;
  // Notes land 0.05 seconds apart, so the mark may still be swelling from the one before.
  Engine::Tweens::StopAll(mark, true);
  Engine::PunchScale(mark, Vector3(0.18f), 1, 0.12f);
}

// A fan at the screen's edge opens further in. Both places are counted from where it bursts.
Vector2 MiddleOfFan(const Object& swarm, float size) {
  constexpr float below = 480, above = 240, edge = 340;
  // How far from the centre the fan's middle may be. At full size it is 32, so a burst at x 300
  // opens 268 further left. At 0.55 it is about 171.
  const float aside = edge - outer * size;
  const Vector2 place(swarm.Position());
  return Vector2(std::clamp(place.x, -aside, aside), std::clamp(place.y, -below, above)) - place;
}

}  // namespace

size_t Payoff::NotesFor(uint32_t item, int32_t amount) {
  constexpr int64_t diamondsForMany = 50, smallPart = 12;
  const bool isCash = item == BagController::id_SOURCE_CASH;
  // The measure for cash is an hour's rent, so the same sum makes fewer notes as the rent grows.
  // With a rent of 600 the steps are at 2400, 600 and 50; for other items at 200, 50 and 4.
  const int64_t large = isCash ? The<FloorModel>().GetHourlyRent() : diamondsForMany;
  const size_t notes = amount >= 4 * large           ? most
                       : amount >= large             ? many
                       : amount >= large / smallPart ? few
                                                     : fewest;
  // No more notes than units: a gain of 2 gives at most 2. An amount of 0 or less counts as 1.
  return std::min(notes, static_cast<size_t>(std::max(amount, 1)));
}

// The last note's start plus its flight: 8 notes take 0.4 + 0.35 + 0.45 = 1.2 seconds. It needs at
// least one note, since 0 - 1 would wrap around.
double Payoff::SecondsFor(size_t notes) { return fanEnd + apart * static_cast<double>(notes - 1) + flight; }

Payoff::Note Payoff::At(size_t index, size_t notes, float size, Vector2 middle, Vector2 goal,
                        double seconds) {
  constexpr float bend = 280, lean = 0.35f;
  const Vector2 heap = InHeap(index, notes) * size, fan = middle + InFan(index, notes) * size;
  const double start = fanEnd + apart * static_cast<double>(index);
  // Fast at first, then slowing: after half of the burst the notes are 0.875 of the way out.
  const float burst = 1 - std::pow(1 - PartOf(seconds, 0, burstEnd), 3.0f);
  const float spread = Eased(Ease::OutBack, PartOf(seconds, burstEnd, fanEnd));
  const float way = Eased(Ease::InQuad, PartOf(seconds, start, start + flight));
  // The control point of a quadratic curve, 280 to the right of the midpoint, so the notes swing
  // out before they reach the goal.
  const Vector2 curve = (fan + goal) * 0.5f + Vector2(bend, 0);
  const Vector2 onWay = fan * (1 - way) * (1 - way) + curve * 2.0f * way * (1 - way) + goal * way * way;
  // At the change from fan to flight both formulas give the note's place in the fan, so it doesn't
  // jump. Its size ends at 50, however small the swarm is.
  return {.place = seconds < fanEnd ? heap * burst * (1 - spread) + fan * spread : onWay,
          .size = largest * size + (smallest - largest * size) * way,
          .angle = (AngleInFan(index, notes) - 90) * lean,
          .hasLanded = way == 1};
}

namespace {

// A copy of the template's pattern while its money flies.
class Swarm {
 public:
  Swarm(const Object& root, const Payoff::Flight& flight)
      : flight(flight),
        size(flight.notes < Payoff::few ? small : 1),
        middle(MiddleOfFan(root, size)),
        ring(root.Find("Ring")),
        shade(root.Find("Shade")),
        count(root.Find("Count")->Get<Engine::Label>()) {
    // Copies the first note until there are enough. Surplus ones aren't removed but switched off
    // below.
    const Ref<Object> heap = root.Find("Notes");
    while (heap->Children().size() < flight.notes) Engine::CopyObject(*heap->Child(0), heap);
    notes = heap->Children();
    for (size_t i = 0; i < notes.size(); ++i) {
      notes[i]->SetActive(i < flight.notes);
      notes[i]->Get<Engine::Image>()->sprite = flight.icon;
    }
    count->SetText("+" + Framework::LanguageUtility::Number(flight.amount));
    count->Owner().GetBox()->SetPosition(middle);
  }

  void MoveNotes(double seconds) {
    // Notes land in order, so those before this index are done. A long frame can land several in
    // one pass.
    for (size_t i = landed; i < flight.notes; ++i) {
      const Payoff::Note note = Payoff::At(i, flight.notes, size, middle, flight.goal, seconds);
      notes[i]->SetPosition({note.place, 0});
      // A scale of 1 stands for a size of 104, so a note arrives at about 0.48.
      notes[i]->SetScale(Vector3(note.size / largest));
      notes[i]->SetAngle(note.angle);
      if (!note.hasLanded) continue;
      notes[i]->SetActive(false);
      Swell(flight.mark);
      if (landed++ == 0) flight.onFirst();
    }
  }

  void ShowAmount(double seconds, double total) const {
    constexpr double fade = 0.45;
    const float opening = PartOf(seconds, 0, fanEnd);
    ring->SetScale(Vector3((0.3f + opening) * size));
    ring->Get<Engine::Image>()->color.a = 1 - opening;
    // The darkening is kept for larger gains.
    shade->Get<Engine::Image>()->color.a = flight.notes > Payoff::few ? 0.4f * (1 - opening) : 0;
    count->Owner().SetScale(Vector3(Eased(Ease::OutBack, PartOf(seconds, burstEnd, fanEnd)) * size));
    // Fades over the last 0.45 seconds. With a single note, 0.85 in all, this starts as soon as
    // the amount has opened.
    count->color.a = 1 - PartOf(seconds, total - fade, total);
  }

 private:
  static constexpr float small = 0.55f;

  Payoff::Flight flight;
  float size;
  Vector2 middle;
  Ref<Object> ring, shade;
  Ref<Engine::Label> count;
  std::vector<Ref<Object>> notes;
  size_t landed = 0;
};

}  // namespace

void Payoff::Begin(const Ref<Object>& swarm, const Flight& flight) {
  constexpr double toReadIt = 0.5;
  const double total = SecondsFor(flight.notes);
  Raise(flight.counter, total + toReadIt);
  // The lambda owns the swarm and has to be mutable, because the count of landed notes changes
  // from frame to frame.
  const auto show = [money = Swarm(*swarm, flight), total](float part) mutable {
    money.MoveNotes(total * part);
    money.ShowAmount(total * part, total);
  };
  // Linear, so that the tween's part times the total is the real time. The easing is done in At
  // and ShowAmount.
  Engine::Tweens::Start(swarm, static_cast<float>(total), show).With(Ease::Linear).OnEnd(flight.onLast);
}

}  // namespace Nuvor::Game
