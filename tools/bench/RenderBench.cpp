#include <benchmark/benchmark.h>

#include "StandardScene.h"
#include "engine/render/Device.h"
#include "engine/render/DrawList.h"

namespace Engine {
namespace {

// The whole picture, drawn by the processor where there is nothing else.
void DrawStandardScene(benchmark::State& state) {
  Device::OpenOffscreen(720, 1280);
  {
    StandardScene scene;
    for (auto _ : state) {
      scene.Frame();
      Device::Finish();
    }
    state.counters["DrawCalls"] = DrawList::DrawCalls();
    if (const char* file = getenv("PICTURE")) Device::SavePicture(file);
  }
  Device::Close();
}
BENCHMARK(DrawStandardScene)->Unit(benchmark::kMillisecond);

// Everything up to the quads; nothing is drawn.
void ListStandardScene(benchmark::State& state) {
  Device::Resize(720, 1280);
  StandardScene scene;
  for (auto _ : state) scene.Frame();
}
BENCHMARK(ListStandardScene)->Unit(benchmark::kMillisecond);

void FiguresOnly(benchmark::State& state) {
  Device::Resize(720, 1280);
  StandardScene scene({.rooms = 0, .screenGraphics = 0});
  for (auto _ : state) scene.Frame();
}
BENCHMARK(FiguresOnly)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Engine
