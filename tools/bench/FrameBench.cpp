#include <benchmark/benchmark.h>

#include "StandardScene.h"
#include "engine/app/Application.h"
#include "engine/render/Device.h"
#include "engine/render/DrawList.h"

namespace Engine {
namespace {

// All that the engine itself does for a frame, up to the quads.
void FrameCpu(benchmark::State& state) {
  const StandardScene scene({.draws = false});
  for (auto _ : state) Application::Frame();
}
BENCHMARK(FrameCpu)->Unit(benchmark::kMillisecond);

// When a script plays fast.
void FrameUndrawn(benchmark::State& state) {
  const StandardScene scene({.draws = false});
  Application::SetDrawing(false);
  for (auto _ : state) Application::Frame();
}
BENCHMARK(FrameUndrawn)->Unit(benchmark::kMillisecond);

// With the picture, which the processor draws where there is nothing else.
void FrameSoftware(benchmark::State& state) {
  const StandardScene scene;
  Device::Finish();
  for (auto _ : state) {
    Application::Frame();
    Device::Finish();
  }
  state.counters["DrawCalls"] = DrawList::DrawCalls();
}
BENCHMARK(FrameSoftware)->Unit(benchmark::kMillisecond)->UseRealTime();

void FiguresOnly(benchmark::State& state) {
  const StandardScene scene({.rooms = 0, .screenGraphics = 0, .draws = false});
  for (auto _ : state) Application::Frame();
}
BENCHMARK(FiguresOnly)->Unit(benchmark::kMillisecond);

void SpawnFigure(benchmark::State& state) {
  StandardScene scene({.rooms = 0, .screenGraphics = 0, .draws = false});
  int number = 0;
  for (auto _ : state) {
    const Ref<Object> figure = scene.AddFigure(number++);
    state.PauseTiming();
    figure->Destroy();
    Application::Frame();
    state.ResumeTiming();
  }
}
BENCHMARK(SpawnFigure)->Unit(benchmark::kMillisecond)->Iterations(2000);

}  // namespace
}  // namespace Engine
