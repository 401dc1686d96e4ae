/*
 * Types into a text field and checks what its label shows, what its text holds and when it gains
 * and loses the focus. The field's callbacks write into one string, to which the button of the
 * second test adds too, so the order between them can be compared.
 */
#include "engine/ui/Blocker.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/UiTest.h"

namespace Engine {
namespace {

class TextInputTest : public UiTest {
 protected:
  void SetUp() override {
    UiTest::SetUp();
    const Ref<Object> element = Element("Field", screen, {400, 60});
    field = element->Add<TextInput>();
    field->label = Element("Text", element, {380, 60})->Add<Label>();
    field->placeholder = Element("Placeholder", element, {380, 60});
    field->limit = 6;
    field->SetText("");
    field->onSelected.Add([this] { heard += "selected "; });
    field->onEnded.Add([this] { heard += "ended "; });
  }
  static void Tap(Vector2 pixel) {
    PointerDispatcher::Press(pixel);
    PointerDispatcher::Release(pixel);
  }

  const Vector2 middle{360, 640};
  Ref<TextInput> field;
  std::string heard;
};

TEST_F(TextInputTest, TakesAndShowsWhatIsTyped) {
  EXPECT_TRUE(field->placeholder->IsActive());
  Tap(middle);
  EXPECT_EQ(TextInput::Focused(), field);
  EXPECT_FALSE(field->placeholder->IsActive());

  // Text being composed is only shown; Type replaces it with what is then kept.
  field->Compose("xiao meng");
  EXPECT_EQ(field->label->Text(), "xiao meng");
  EXPECT_EQ(field->Text(), "");
  field->Type("小萌");
  EXPECT_EQ(field->label->Text(), "小萌");
  // Erases a whole character, not a byte: 小 remains.
  field->Erase();
  field->Type("\n萌🌷 & Co.");
  // The line break is dropped, and the limit of 6 counts characters: 小, 萌, 🌷, a space, & and a
  // space.
  EXPECT_EQ(field->Text(), "小萌🌷 & ");
  EXPECT_EQ(heard, "selected ");
}

TEST_F(TextInputTest, EndsBeforeAnythingElseHearsOfATap) {
  struct Button : Component, PressHandler {
    void OnPointerDown(const PointerRecord&) override { *heard += "button "; }
    std::string* heard = nullptr;
  };
  const Ref<Object> button = Element("Button", screen, {100, 60}, {0, -200});
  button->Add<Blocker>();
  button->Add<Button>()->heard = &heard;
  Tap(middle);
  // The field has the focus already, so "selected" isn't heard again.
  Tap(middle);
  field->Compose("xiao");
  Tap(middle - Vector2(0, 200));
  EXPECT_EQ(heard, "selected ended button ");
  // What was still being composed is dropped when the input ends.
  EXPECT_EQ(field->label->Text(), "");

  Tap(middle);
  // Hiding an object above the field takes the focus away as well.
  screen->SetActive(false);
  EXPECT_EQ(TextInput::Focused(), nullptr);
}

}  // namespace
}  // namespace Engine
