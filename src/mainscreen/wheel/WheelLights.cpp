/*
 * Lays copies of one lamp around the wheel and switches their lit parts. Blink, Chase and Count
 * with 0 turns run as a ticker through Play, which asks a rule for each lamp at each step; other
 * counts are drawn once. Build must come first, as the rest works on the list it fills.
 */
#include "mainscreen/wheel/WheelLights.h"

#include "engine/scene/Template.h"
#include "engine/ui/Image.h"
#include "foundation/loop/TimerMgr.h"
#include "presentation/atlas/AtlasMgr.h"

namespace Nuvor::Game {

using Engine::Object, Engine::Ref;

// The gap in the ring lies under the pointer.
void WheelLights::Build(const Ref<Object>& pattern, int32_t count) {
  // With 10 lamps they stand 34.84 degrees apart: the first at -11.6, the second at -46.44.
  constexpr float first = -11.6f, ring = 348.4f;  // degrees
  constexpr const char* colors[] = {"icon_wheel_light_on", "icon_wheel_light_on2", "icon_wheel_light_on3"};
  Stop();
  lit.clear();
  pattern->SetActive(false);
  for (int32_t i = 1; i <= count; ++i) {
    const Ref<Object> lamp = Engine::CopyObject(*pattern, pattern->Parent());
    lamp->SetName(std::to_string(i));
    lamp->SetAngle(first - static_cast<float>(i - 1) * ring / static_cast<float>(count));
    lamp->SetActive(true);
    lit.push_back(lamp->Child(1));
    // i starts at 1, so the colors begin with the second: on2, on3, on, and again.
    if (const Ref<Engine::Image> image = lit.back()->Get<Engine::Image>())
      image->sprite = Framework::AtlasMgr::GetSprite(colors[i % 3]);
  }
}

void WheelLights::Count(int32_t turns) {
  if (turns == 0) return Play(0, 0.9, &IsBlinking);  // they beckon
  Stop();
  // Lamps count from 0: 3 turns light lamps 0, 1 and 2.
  Show([=](int32_t lamp) { return lamp < turns; });
}

void WheelLights::Blink() { Play(0.2, 0.2, &IsBlinking); }

void WheelLights::Chase() { Play(0, 0.3, &IsChasing); }

// A pair for every seven lamps begun; each step moves them by two.
bool WheelLights::IsChasing(int32_t lamp, int32_t step, int32_t count) {
  // The last lamp never starts a pair, so start + 1 stays on the ring. With 15 lamps, step 0
  // lights 0, 1, 7 and 8, and step 1 lights 2, 3, 9 and 10.
  const int32_t ring = count - 1;
  if (ring <= 0) return false;
  for (int32_t pair = 0; pair < ring; pair += 7) {
    const int32_t start = (step * 2 + pair) % ring;
    if (lamp == start || lamp == start + 1) return true;
  }
  return false;
}

void WheelLights::Play(double delay, double interval,
                       bool (*isLit)(int32_t lamp, int32_t step, int32_t count)) {
  Stop();
  const Framework::TickCallback next = [self = Ref(this), isLit,
                                        step = 0](Framework::TickInfoBase& tick) mutable {
    // A tick that arrives after another game has begun carries an old id and must not draw over
    // it.
    if (!self || tick.TickId != self->ticker) return;
    const auto count = static_cast<int32_t>(self->lit.size());
    self->Show([&](int32_t lamp) { return isLit(lamp, step, count); });
    ++step;
  };
  ticker = Framework::TimerMgr::StartTimeTick(delay, next, next, {}, INT32_MAX, interval);
}

void WheelLights::Stop() { Framework::TimerMgr::CancelTicker(std::exchange(ticker, 0)); }

void WheelLights::Show(Engine::FunctionRef<bool(int32_t lamp)> isLit) const {
  for (size_t i = 0; i < lit.size(); ++i) {
    if (lit[i]) lit[i]->SetActive(isLit(static_cast<int32_t>(i)));
  }
}

}  // namespace Nuvor::Game
