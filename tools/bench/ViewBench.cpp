/*
 * Times the two halves of opening a view: parsing its template, and making objects from the parsed
 * one with their layout. Both benchmarks register the engine's classes first, since the template
 * refers to them by element name. OpenView parses once, outside its loop, so that its time holds
 * no parsing.
 */
#include <benchmark/benchmark.h>

#include "engine/app/RegisterEngine.h"
#include "engine/scene/Life.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/ui/Layout.h"

namespace Engine {
namespace {

// A screen of 300 objects: 60 rows of a list, each with a picture, two texts and a button.
constexpr const char* screen = R"(
<Template>
  <Canvas name="Screen">
    <Column name="List" box="top 0 0 900" spacing="12">
      <Image name="Row{i}" count="60" size="640 100">
        <Image name="Icon" box="l 20 0 72 72"/>
        <Label name="Name" box="fill 110 12 160 50" text="Row {i}" fontSize="26"/>
        <Label name="Line" box="fill 110 50 160 12" text="What it is good for" fontSize="20"/>
        <Image name="Buy" box="r -16 2 130 58"/>
      </Image>
    </Column>
  </Canvas>
</Template>)";

void ParseView(benchmark::State& state) {
  RegisterEngineClasses();
  for (auto _ : state) benchmark::DoNotOptimize(Template::Parse(screen, "screen"));
}
BENCHMARK(ParseView)->Unit(benchmark::kMillisecond);

void OpenView(benchmark::State& state) {
  RegisterEngineClasses();
  const std::shared_ptr<Template> parsed = Template::Parse(screen, "screen");
  for (auto _ : state) {
    const Ref<Object> view = parsed->Make();
    // Row60 is the last row, as the rows count from 1.
    benchmark::DoNotOptimize(view->Find("List/Row60")->GetBox()->Corners());  // lays out everything
    // Taking the view down isn't timed, but must be complete before the next round: DestroyDead
    // clears away what Destroy has marked, so objects don't pile up.
    state.PauseTiming();
    view->Destroy();
    Life::DestroyDead();
    state.ResumeTiming();
  }
  Scene::Clear();
}
BENCHMARK(OpenView)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Engine
