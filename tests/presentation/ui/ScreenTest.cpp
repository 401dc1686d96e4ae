/*
 * Drives views through Screen and UIManager, frame by frame, and checks what is showing, which
 * status events came and whether taps are locked. Three small views serve as subjects: one that
 * binds nodes of a template, one that takes several frames to hide, and one without a template.
 * The fixture turns status events into letters, and Heard() hands them over and empties the
 * record, so a check sees just what came since the last one. Openings and closings spread over
 * frames, so tests have to run Frames() before they look.
 */
#include "presentation/ScreenTest.h"

#include "engine/motion/Tween.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Framework {
namespace {

using Engine::Ref, Game::eCachePriority, Game::eVIEW_ID;
using Status = SomeViewStatusChange::Status;

struct Row {
  Ref<Engine::Image> icon;
  static Engine::NodeList<Row> Nodes() { return {{"Icon", &Row::icon}}; }
};

class UIBookView final : public View {
 public:
  Ref<Engine::Image> title;
  // "Row{i}" in Nodes() counts from 1, so rows[0] is bound to Row1 and rows[1] to Row2.
  std::array<Row, 2> rows;
  Ref<Engine::Object> nothing;

  static Engine::NodeList<UIBookView> Nodes() {
    return {{"Title", &UIBookView::title}, {"Row{i}", &UIBookView::rows}, {"None", &UIBookView::nothing}};
  }
};

class UILetterView final : public View {
 public:
  static Engine::NodeList<UILetterView> Nodes() { return {}; }
  // This is what lets the view outlive DestroyUIWithout(LOGIN) in the last test, which destroys
  // the book.
  eCachePriority CachePriority() const override { return eCachePriority::LOGIN; }
  // Flies off within six frames.
  void OnBeginHide(std::function<void()> onHideFinish) override {
    // The hide is over when the tween calls onHideFinish, which leaves a gap of frames for another
    // wish to cut in.
    Engine::MoveBy(ViewRoot, {100, 0, 0}, 0.1f).OnEnd(std::move(onHideFinish));
  }
};

// SetUp() adds no template for this one, so opening it has to fail.
class UILostView final : public View {
 public:
  static Engine::NodeList<UILostView> Nodes() { return {}; }
};

class ViewTest : public ScreenTest, public Engine::Referable {
 protected:
  void SetUp() override {
    package.Add("UI/View/UIBookView.xml",
                "<Template><Node name='Any' box='fill'><Image name='Title'/>"
                "<Node name='Row1'><Image name='Icon'/></Node><Node name='Row2'><Node "
                "name='Icon'/></Node></Node></Template>");
    package.Add("UI/View/UILetterView.xml", "<Template><Node name='Any' box='fill'/></Template>");
    ScreenTest::SetUp();
    EventEmitter::Register<&ViewTest::Hear>(this);
  }

  // The status is used as an index into the letters, so they must stand in the order of the enum's
  // values.
  void Hear(SomeViewStatusChange& change) { heard += "CSHD"[static_cast<int>(change.status)]; }
  std::string Heard() { return std::exchange(heard, {}); }

  std::string heard;  // created, showed, hidden, destroyed
};

TEST_F(ViewTest, FindsItsNodesAndNamesWhatIsMissing) {
  Screen<UIBookView> book(eVIEW_ID::TASK_VIEW);
  book.Open();
  Frames(5);
  EXPECT_EQ(book->title->Owner().Name(), "Title");
  EXPECT_TRUE(book->rows[0].icon);
  // Row2 has an Icon node but no Image on it, so the reference stays empty and the log tells the
  // whole path.
  EXPECT_FALSE(book->rows[1].icon);
  EXPECT_THAT(log, testing::ElementsAre(testing::HasSubstr("has no Image at \"Row2/Icon\""),
                                        testing::HasSubstr("has no object at \"None\"")));
}

// A player taps faster than anything can open or close.
TEST_F(ViewTest, ShowsTheLatestWishWheneverItComes) {
  Screen<UILetterView> letter(eVIEW_ID::LOGIN_VIEW);
  // The growing pause, from 0 to 19 frames, lets each wish meet the one before at another point of
  // its way.
  for (int pause = 0; pause < 20; ++pause) {
    for (const bool open : {true, false, true}) {
      open ? letter.Open() : letter.Close();
      Frames(pause);
    }
    Frames(30);
    EXPECT_FALSE(IsLocked());
    ASSERT_TRUE(letter->ViewRoot->IsActive()) << pause;
    EXPECT_EQ(letter->ViewRoot->Scale(), Engine::Vector3(1)) << pause;
    // How many events came before depends on the pause, so just the last one is checked. Reading
    // them also empties the record, which is why the close below gives exactly "H".
    EXPECT_EQ(Heard().back(), 'S') << pause;
    letter.Close();
    Frames(30);
    EXPECT_FALSE(letter->ViewRoot->IsActive()) << pause;
    EXPECT_EQ(Heard(), "H") << pause;
  }
  EXPECT_THAT(log, testing::IsEmpty());
}

TEST_F(ViewTest, StaysAwayWhenItIsClosedWhileItIsFilled) {
  Screen<UILetterView> letter(eVIEW_ID::LOGIN_VIEW);
  // The close comes from inside the function that fills the view, before the opening is done, and
  // it must win.
  letter.Open([&](UILetterView&) { letter.Close(); });
  Frames(5);
  EXPECT_FALSE(letter->IsShowed());
}

TEST_F(ViewTest, IsFilledToTheEndWhenItOpensAnewMeanwhile) {
  Screen<UILetterView> letter(eVIEW_ID::LOGIN_VIEW);
  std::string filled;
  // The inner Open() runs its function at once, while the outer one is still at work. The outer
  // closure has to live on until it returns, as it reads its own text afterwards; sixty letters
  // are too long to be held inside the string object itself, so a closure destroyed too early
  // would show.
  letter.Open([&, text = std::string(60, 'a')](UILetterView&) {
    letter.Open([&](UILetterView&) { filled = "new "; });
    filled += text;
  });
  Frames(5);
  EXPECT_EQ(filled, "new " + std::string(60, 'a'));
}

TEST_F(ViewTest, AnswersOnceWhenItIsHiddenWhileItOpens) {
  UIManager::RegisterView<UIBookView>(eVIEW_ID::TASK_VIEW);
  uint64_t uuid = 0;
  std::string answers;
  const auto note = [&](const char* step) {
    return
        [&answers, step](LocalCode code) { answers += step + std::to_string(static_cast<int>(code)) + " "; };
  };
  UIManager::CreateView(eVIEW_ID::TASK_VIEW, [&](Ref<View> view) { uuid = view->Uuid(); });
  Frames(5);
  UIManager::ShowView(uuid, note("show"));
  UIManager::ShowView(uuid, note("again"));
  Frames(5);
  UIManager::HideView(uuid, note("hide"));
  UIManager::HideView(uuid, note("again"));
  Frames(30);
  // Four calls give four answers: both repeated requests get 65536, the hide gets 0, and the show
  // that it cuts off is answered after it with 65537.
  EXPECT_EQ(answers, "again65536 hide0 show65537 again65536 ");
  // There is no 'S', as the view was hidden before it had finished opening.
  EXPECT_EQ(Heard(), "CH");
}

TEST_F(ViewTest, LayersCloseAndVanishAsAWhole) {
  Screen<UIBookView> book(eVIEW_ID::TASK_VIEW);
  book.Open();
  Frames(30);
  const auto isShown = [] {
    return UIManager::GetUILayerParent(Game::eUILayerType::FullScreen)->Get<Engine::Group>()->alpha == 1;
  };
  // The layer named here keeps its own alpha, and those under it vanish: FullScreen goes when Tip
  // is named.
  UIManager::SetUILayerUnderActive(Game::eUILayerType::FullScreen, false);
  EXPECT_TRUE(isShown());
  UIManager::SetUILayerUnderActive(Game::eUILayerType::Tip, false);
  EXPECT_FALSE(isShown());
  UIManager::HideViewWith(Game::eUILayerType::Tip);
  EXPECT_TRUE(book->IsShowed());
  UIManager::HideViewWith(Game::eUILayerType::FullScreen);
  EXPECT_FALSE(book->IsShowed());
}

TEST_F(ViewTest, LetsGoOfTheTapsWhenItCantBeMade) {
  Screen<UILostView> lost(eVIEW_ID::SHOP_VIEW);
  lost.Open();
  // The lock is set by Open() itself, before a frame has passed, so a failure later on has to
  // release it.
  EXPECT_TRUE(IsLocked());
  Frames(5);
  EXPECT_FALSE(IsLocked());
  EXPECT_FALSE(lost.IsOpen());
  EXPECT_FALSE(UIManager::GetView(eVIEW_ID::SHOP_VIEW));
  UIManager::CreateView(eVIEW_ID::CG_VIEW, [](Ref<View> unknown) { EXPECT_FALSE(unknown); });
}

TEST_F(ViewTest, GoesWithTheStateOfTheGameThatItBelongsTo) {
  Screen<UIBookView> book(eVIEW_ID::TASK_VIEW);
  Screen<UILetterView> letter(eVIEW_ID::LOGIN_VIEW);
  book.Open();
  // The book is still on its way here, and its lock must go within this call, without a frame in
  // between.
  UIManager::DestroyUIWithout(eCachePriority::LOGIN);
  EXPECT_FALSE(IsLocked());
  EXPECT_FALSE(book.IsOpen());
  book.Open();
  letter.Open();
  Frames(30);
  // Throws away the letters of both openings, so that what follows comes from the destruction
  // alone.
  Heard();
  UIManager::DestroyUIWithout(eCachePriority::LOGIN);
  EXPECT_EQ(Heard(), "DH");
  EXPECT_FALSE(book || book.IsOpen());
  EXPECT_TRUE(letter->IsShowed());
  book.Open();  // in the same frame
  Frames(30);
  EXPECT_TRUE(book->IsShowed());
}

}  // namespace
}  // namespace Nuvor::Framework
