/*
 * Measures frames of a furnished house full of people, once without and once with drawing. The
 * scene is set up and run for a while before the timing starts.
 */
#include <benchmark/benchmark.h>

#include "StandardScene.h"
#include "building/scene/FurnishedScene.h"
#include "core/Entry.h"
#include "engine/app/Application.h"
#include "engine/render/Atlas.h"
#include "engine/render/Camera.h"
#include "engine/render/Device.h"
#include "engine/render/DrawList.h"
#include "engine/scene/Scene.h"

namespace Engine {
namespace {

// The first house of the largest building with everybody at work, seen from as far as players can go.
void FrameOfBuilding(benchmark::State& state) {
  Nuvor::Game::Entry::RegisterClasses();
  const bool draws = state.range(0) != 0;
  const StandardScene engine({.rooms = 0, .figures = 0, .screenGraphics = 0, .draws = draws});
  // Held until the end of the benchmark, so that the atlases stay loaded between frames.
  const Asset<Atlas> backdrop = Assets::Load<Atlas>("Atlas/backdrop"),
                     furniture = Assets::Load<Atlas>("Atlas/furniture");
  // Clears away what the standard scene made, so that the house alone is measured.
  for (const Ref<Object>& root : Scene::Current()->Roots()) root->Destroy();
  Application::Frame();
  Nuvor::Game::FurnishedScene::AddPeople(*Nuvor::Game::FurnishedScene::Make("B5_Light", 5));
  Camera::Main()->halfHeight = 15.5f;
  for (int i = 0; i < 100; ++i) Application::Frame();
  // Waits for the drawing of the frames before, which would otherwise count towards the first
  // measured one.
  if (draws) Device::Finish();
  for (auto _ : state) {
    Application::Frame();
    if (draws) Device::Finish();
  }
  state.counters["DrawCalls"] = DrawList::DrawCalls();
}
BENCHMARK(FrameOfBuilding)->ArgName("Draws")->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
}  // namespace Engine
