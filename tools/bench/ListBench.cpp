/*
 * Measures scrolling through a list of 10,000 rows that shows a few at a time and reuses their
 * elements. LongList opens the engine, builds the screen from a template and moves it by one step
 * and one frame per Scroll. The benchmark runs it with fixed texts and with texts that change for
 * each row, and reports the time, the allocations per frame and the number of elements made.
 */
#include <benchmark/benchmark.h>
#include <unistd.h>

#include <filesystem>

#include "AllocationCount.h"
#include "engine/app/Application.h"
#include "engine/app/RegisterEngine.h"
#include "engine/base/TextFormat.h"
#include "engine/scene/Template.h"
#include "engine/text/Label.h"
#include "presentation/ui/ScrollRectEx.h"

namespace Nuvor::Framework {
namespace {

using namespace Engine;

struct Card {
  Ref<Label> title;
  // Binds the field to the node of this name in the template below, so the two names must agree.
  static NodeList<Card> Nodes() { return {{"Title", &Card::title}}; }
};
struct Shelf {
  Ref<ScrollRectEx> goods;
  static NodeList<Shelf> Nodes() { return {{"Goods", &Shelf::goods}}; }
};

// A long list: cards with a text, and every fifth row a list of its own that scrolls to the side.
class LongList {
 public:
  explicit LongList(bool changesTexts) {
    RegisterEngineClasses();
    // The template names this class, so it has to be registered before the parsing.
    Classes::Add<ScrollRectEx, ScrollView>("ScrollRectEx");
    Application::Open({.window = false, .draws = false, .dataFolder = dataFolder});
    Application::SetDrawing(true);  // up to the quads
    auto font = std::make_shared<Font>();
    font->file = "opentype/noto/NotoSansCJK-Bold.ttc";
    font->face = 2;
    Font::SetDefault(Asset<Font>(font));
    screen = Template::Parse(R"(
      <Template><Canvas name="Screen">
        <ScrollRectEx name="List" box="c 0 0 700 1100" content="Content" spacing="0 12" with="Viewport Blocker">
          <Node name="Content" box="fill">
            <Image name="Card" box="tl 0 0 700 110"><Image name="Icon" box="l 20 0 80 80"/>
              <Label name="Title" box="l 120 0 300 60" text="Dumplings"/><Image name="Buy" box="r -20 0 140 60"/></Image>
            <Image name="Shelf" box="tl 0 0 700 180">
              <ScrollRectEx name="Goods" box="c 0 0 660 150" content="Content" layout="horizontal" with="Viewport Blocker">
                <Node name="Content" box="fill"><Image name="Slot" box="tl 0 0 140 140"/></Node>
              </ScrollRectEx></Image>
          </Node>
        </ScrollRectEx></Canvas></Template>)",
                             "list")
                 ->Make();
    list = screen->Find("List")->Get<ScrollRectEx>();
    list->itemCountFunc = [] { return 10000; };
    // Rows 0, 5, 10 and so on are shelves, the four between them cards. The names must match the
    // nodes in the content.
    list->itemNameFunc = [](int index) { return index % 5 ? "Card" : "Shelf"; };
    list->FillRows<Card>("Card", [=](int index, Card& card) {
      // With the texts left alone, the difference between the two benchmarks is the cost of new
      // text.
      if (changesTexts) card.title->SetText(std::to_string(index));
    });
    list->FillRows<Shelf>("Shelf", [](int, Shelf& shelf) {
      // A shelf comes back for other rows, so the function is set the first time and kept after
      // that.
      if (!shelf.goods->itemCountFunc) shelf.goods->itemCountFunc = [] { return 50; };
      shelf.goods->UpdateData();
    });
    list->UpdateData();
    // Fills the pool and the caches first, so that the measured frames show the steady state.
    for (int i = 0; i < 300; ++i) Scroll();
  }
  ~LongList() {
    // Lets go of the font before the engine closes.
    Font::SetDefault({});
    Application::Close();
    std::filesystem::remove_all(dataFolder);
  }

  // As far as a quick finger comes in a frame, there and back again.
  void Scroll() {
    const float passed = list->ContentPosition().y;
    // Turns round near the ends and keeps its direction in between. Five rows take 4 * 122 + 192 =
    // 680, so the whole list is about 1,360,000 long and 900,000 still lies within it.
    if (passed < 100) way = 60;
    if (passed > 900000) way = -60;
    list->SetContentPosition({0, passed + way});
    Application::Frame();
  }

  // Counts the rows in use and those waiting in the pool. The number should stay small, however
  // long the list is.
  int Elements() const { return list->content->ChildCount() + list->Owner().Find("POOL")->ChildCount(); }

 private:
  // The process id keeps runs at the same time out of each other's folder.
  const std::string dataFolder =
      std::filesystem::temp_directory_path() / Format("list{0}", static_cast<int>(getpid()));
  Ref<Object> screen;
  Ref<ScrollRectEx> list;
  float way = 60;
};

// A frame of a list that is being scrolled, up to the quads.
void ScrollList(benchmark::State& state, bool changesTexts) {
  LongList list(changesTexts);
  // Read after the list is built and warmed up, so that its setup isn't counted.
  const size_t before = AllocationCount();
  for (auto _ : state) list.Scroll();
  // Divided by the iterations, it gives allocations per scrolled frame.
  state.counters["Allocations"] =
      benchmark::Counter(static_cast<double>(AllocationCount() - before), benchmark::Counter::kAvgIterations);
  state.counters["Elements"] = list.Elements();
}
BENCHMARK_CAPTURE(ScrollList, Plain, false)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(ScrollList, NewTexts, true)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Nuvor::Framework
