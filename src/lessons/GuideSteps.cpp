#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "engine/app/Driver.h"
#include "engine/app/DriverSteps.h"
#include "engine/app/DriverTarget.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/render/Device.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "lessons/GuideData.h"
#include "presentation/UIManager.h"

namespace Nuvor::Game {
namespace {

using Engine::Canvas, Engine::Driver, Engine::Object, Engine::Ref, Engine::Vector2;

constexpr double pause = 0.7;  // seconds between two taps of somebody who reads fast

Vector2 MiddleOf(const Object& element) {
  return Canvas::ToPixel(element, element.GetBox()->Local().Middle());
}

// What a lesson lays over the game; none when it waits or nobody teaches.
Ref<Object> FindLesson() {
  for (const Canvas* const canvas : Canvas::Active()) {
    if (canvas->Owner().Name().starts_with("GuideLogic_")) return canvas->Owner();
  }
  return nullptr;
}

// Where the player is asked to tap.
std::optional<Vector2> FindHand() {
  if (const Ref<Object> lesson = FindLesson()) {
    for (const char* const part : {"RaycastAdaptor", "BubbleTextBg"}) {
      const Ref<Object> place = lesson->Find(part);
      if (place && place->IsActive()) return MiddleOf(*place);
    }
    return {};
  }
  const Ref<Object> screens = Framework::UIManager::GetUILayerParent(eUILayerType::FullScreen);
  for (const Ref<Engine::Image>& image : screens->GetAllBelow<Engine::Image>(false)) {
    if (image->sprite.Name() == "hand") return Canvas::ToPixel(*image->Owner().Parent());
  }
  return {};
}

bool IsLearnt(uint32_t gid) { return The<GuideData>().FinishedGuideGroupIds.Contains(gid); }

void Learn(std::string_view arguments, const std::function<std::optional<Vector2>()>& choose) {
  const uint32_t gid = Driver::TakeNumber(arguments), limit = Driver::TakeNumber(arguments);
  const double end = Engine::Clock::runTime + limit;
  while (!IsLearnt(gid)) {
    if (Engine::Clock::runTime > end) throw Engine::StepFailed("the lesson doesn't end");
    if (const std::optional<Vector2> pixel = choose()) Engine::TapAt(*pixel);
    Driver::Pass(pause);
  }
}

// Anywhere else, and so now and then on "Skip".
std::optional<Vector2> FindMistake() {
  const Ref<Object> lesson = FindLesson();
  const Ref<Object> right = lesson ? lesson->Find("RaycastAdaptor") : nullptr;
  const Vector2 size = Engine::Device::Size();
  for (;;) {
    const auto share = [] { return static_cast<float>(Engine::Random::Show().Below(1, 40)) / 40; };
    const Vector2 pixel = size * Vector2(share(), share());
    if (!right || !right->IsActive() || !Canvas::Covers(*right, pixel)) return pixel;
  }
}

}  // namespace

class GuideSteps {
 public:
  static void Add() {
    Driver::Add({"learn", "GROUP SECONDS",
                 "does what the pointing hand shows and nothing else, until a tGuideGroup is finished",
                 [](std::string_view arguments) { Learn(arguments, FindHand); }});
    Driver::Add({"blunder", "GROUP SECONDS", "taps anywhere but there, until it is finished all the same",
                 [](std::string_view arguments) { Learn(arguments, FindMistake); }});
  }
};

template void Features::AddStepsOf<GuideSteps>();

}  // namespace Nuvor::Game
