/*
 * Measures hit testing, layout and drawing on a screen that is built in code. MainScreen creates
 * the camera, the bubbles and the columns of buttons, and settles the layout once before a
 * benchmark's loop begins. Each round then disturbs something, by Moved, a new text or a switched
 * object, and runs the pass that has to deal with it. The objects live in the one global scene,
 * which the destructor clears for the next benchmark.
 */
#include <benchmark/benchmark.h>

#include "engine/base/TextFormat.h"
#include "engine/render/Camera.h"
#include "engine/render/Painter.h"
#include "engine/render/QuadList.h"
#include "engine/scene/Scene.h"
#include "engine/text/Label.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/FitContent.h"
#include "engine/ui/HitTest.h"
#include "engine/ui/Image.h"
#include "engine/ui/Line.h"
#include "engine/ui/RegisterUi.h"

namespace Engine {
namespace {

// A full main screen: 60 buttons of 5 graphics with a text each, over 100 people with a bubble.
class MainScreen {
 public:
  MainScreen() {
    RegisterUiClasses();
    auto font = std::make_shared<Font>();
    font->file = "opentype/noto/NotoSansCJK-Bold.ttc";
    font->face = 2;
    Font::SetDefault(Asset<Font>(font));
    const Ref<Camera> camera = Object::Create("Main")->Add<Camera>();
    camera->Owner().SetPosition({0, 0, -20});
    for (int i = 0; i < 100; ++i) AddBubble(i);
    screen = Object::Create("Screen");
    screen->Add<Canvas>();
    for (int i = 0; i < 6; ++i) AddColumn(i);
    // Settled here, so that the first round doesn't pay for the layout of the whole screen.
    LayoutHooks::Settle();
  }
  ~MainScreen() { Scene::Clear(); }

  // All active canvases go into one list of quads, each with the painter started anew for its own
  // view.
  void Draw() {
    quads.Clear();
    for (Canvas* const shown : Canvas::Active()) {
      painter.Start(shown->View());
      shown->DrawContent(painter);
    }
  }

  Ref<Object> screen;
  std::vector<Ref<Label>> texts;

 private:
  static Ref<Object> Element(Ref<Object> parent, Vector2 size) {
    const Ref<Object> element = Object::Create("Element", parent);
    element->AddBox().SetSize(size);
    return element;
  }

  static void AddBubble(int number) {
    const Ref<Object> person = Object::Create("Person"), bubble = Object::Create("Canvas", person);
    person->SetPosition({number % 10 - 5, number / 10 - 5, 0});
    // Stays inactive until the canvas, its images and its text are in place, so that it is
    // activated once, as a whole.
    bubble->SetActive(false);
    bubble->SetScale(0.01f);
    bubble->Add<Canvas>()->camera = "Main";
    for (int i = 0; i < 3; ++i) Element(bubble, {80, 80})->Add<Image>();
    Element(bubble, {80, 30})->Add<Label>()->SetText("Hello");
    bubble->SetActive(true);
  }

  void AddColumn(int number) {
    const Ref<Object> column = Element(screen, {110, 1200});
    // Six columns, 120 apart, from x -300 to 300.
    column->GetBox()->SetPosition({number * 120 - 300, 0});
    column->Add<Column>()->spacing = 4;
    for (int i = 0; i < 10; ++i) {
      const Ref<Object> button = Element(column, {100, 110});
      // Only the first of the five images has hit set.
      for (int part = 0; part < 5; ++part) Element(button, {100, 100})->Add<Image>()->hit = part == 0;
      const Ref<Object> text = Element(button, {100, 30});
      // Ties the box to its text, so a text of another length gives Relayout something to settle.
      text->Add<FitContent>();
      texts.push_back(text->Add<Label>());
      texts.back()->SetText(Format("{0:N0}", number * 1000 + i));
    }
  }

  QuadList quads;
  Painter painter{quads, {720, 1280}};
};

void HitTestAll(benchmark::State& state) {
  MainScreen main;
  for (auto _ : state) {
    main.screen->Moved();  // as in every frame
    // The callback accepts whatever object it is offered.
    HitTest::Walk({300, 640}, [](Object&) { return true; });
  }
}
BENCHMARK(HitTestAll)->Name("HitTest")->Unit(benchmark::kMicrosecond);

// 300 objects, one changed text.
void Relayout(benchmark::State& state) {
  MainScreen main;
  int number = 0;
  for (auto _ : state) {
    // Goes through the 60 texts in turn and swaps the length after each pass: rounds 0 to 59 set
    // the long number, 60 to 119 the short one. So the text that is set always differs from the
    // one before it.
    main.texts[number % 60]->SetText(number / 60 % 2 ? "1,234" : "12,345,678");
    ++number;
    LayoutHooks::Settle();
  }
}
BENCHMARK(Relayout)->Unit(benchmark::kMicrosecond);

void DrawCanvases(benchmark::State& state) {
  MainScreen main;
  for (auto _ : state) {
    main.screen->Moved();
    main.Draw();
  }
}
BENCHMARK(DrawCanvases)->Unit(benchmark::kMicrosecond);

// A bubble appears somewhere: all that was collected from the tree is collected again.
void DrawChangedCanvases(benchmark::State& state) {
  MainScreen main;
  // The last button of the last column: child 5 of six, then child 9 of ten. Switching it every
  // round makes each Draw follow a change in the tree.
  const Ref<Object> last = main.screen->Child(5)->Child(9);
  for (auto _ : state) {
    last->SetActive(!last->IsActive());
    main.Draw();
  }
}
BENCHMARK(DrawChangedCanvases)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Engine
