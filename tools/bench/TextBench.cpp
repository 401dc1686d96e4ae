/*
 * Measures text at several depths: opening a face of a font collection, drawing 60 labels that
 * stay the same, drawing them with new texts each round, and drawing single glyphs. Screen serves
 * the two label benchmarks: it sets the default font, creates the labels and draws them into a
 * list of quads. Comparing those two shows what a changed text costs on top of drawing.
 */
#include <benchmark/benchmark.h>

#include "engine/base/TextFormat.h"
#include "engine/render/Painter.h"
#include "engine/render/QuadList.h"
#include "engine/scene/Object.h"
#include "engine/scene/Scene.h"
#include "engine/text/GlyphPicture.h"
#include "engine/text/Label.h"

namespace Engine {
namespace {

constexpr const char* collection = "opentype/noto/NotoSansCJK-Bold.ttc";

// A main screen of 60 texts.
class Screen {
 public:
  // The labels are given no font of their own, so the default one is set before they get their
  // texts.
  Screen() {
    auto font = std::make_shared<Font>();
    font->file = collection;
    font->face = 2;
    font->weight = 0.022f;
    Font::SetDefault(Asset<Font>(font));
    for (int i = 0; i < 60; ++i) {
      const Ref<Object> object = Object::Create("Label");
      object->AddBox().SetSize({200, 60});
      labels.push_back(object->Add<Label>());
    }
    SetTexts(0);
  }
  ~Screen() { Scene::Clear(); }

  // Labels get consecutive numbers: SetTexts(0) uses 0 to 59.
  void SetTexts(int number) {
    for (const Ref<Label>& label : labels) {
      label->SetText(Format("公司需要六张办公桌 {0:N0} <color=#ff0000>a room</color>", number++));
    }
  }

  void Draw() {
    // Without this the list would grow with every round. The origin below is the middle of the
    // painter's 720 by 1280.
    quads.Clear();
    painter.SetSpace({.origin = {360, 640, 0}});
    painter.SetDensity(1);
    for (const Ref<Label>& label : labels) label->Draw(painter);
  }

  std::vector<Ref<Label>> labels;

 private:
  QuadList quads;
  Painter painter{quads, {720, 1280}};
};

void OpenFont(benchmark::State& state) {
  for (auto _ : state) benchmark::DoNotOptimize(FontFace::Open(collection, 3)->Has(U'一'));
}
// A single iteration, so that a first opening is timed and not averaged with repeated ones. The
// other benchmarks here use face 2, not 3.
BENCHMARK(OpenFont)->Iterations(1)->Unit(benchmark::kMillisecond);

void DrawTexts(benchmark::State& state) {
  Screen screen;
  for (auto _ : state) screen.Draw();
}
BENCHMARK(DrawTexts)->Unit(benchmark::kMicrosecond);

void DrawChangedTexts(benchmark::State& state) {
  Screen screen;
  int number = 1000;
  for (auto _ : state) {
    // Steps by the number of labels: the first round shows 1060 to 1119, the next 1120 to 1179. No
    // text comes back, so none can be served from an earlier round.
    screen.SetTexts(number += 60);
    screen.Draw();
  }
}
BENCHMARK(DrawChangedTexts)->Unit(benchmark::kMicrosecond);

void DrawNewGlyph(benchmark::State& state) {
  const FontFace* const face = FontFace::Open(collection, 2);
  const std::u32string text = U"公司需要六张办公桌餐厅";
  const auto shaped = face->Shape(text, 0, text.size());
  // Shaping and this copy are done before the loop, so only Draw is timed.
  const std::vector<FontFace::Glyph> glyphs(shaped.begin(), shaped.end());
  const bool outlined = state.range(0);
  FontFace::Drawing drawing;
  size_t next = 0;
  for (auto _ : state) {
    // Goes round the glyphs of the text, one for each iteration. Argument 0 draws them bold with
    // 0.5, argument 1 outlined with 5.
    face->Draw(glyphs[next++ % glyphs.size()].form, 24, 0,
               outlined ? FontFace::Stroke::Outline : FontFace::Stroke::Bold, outlined ? 5.0f : 0.5f,
               drawing);
  }
}
BENCHMARK(DrawNewGlyph)->ArgName("outlined")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Engine
