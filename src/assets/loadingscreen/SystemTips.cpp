/*
 * Shows message boxes and a waiting screen that need nothing but a template and the UI root. Each
 * box is filled with text and gets buttons that run the caller's callback and then remove the box.
 * When no box can be made, a fallback runs a callback at once, so that the caller's course doesn't
 * stall. Reports of damage share three static variables, so that TellDamaged and the handler of
 * WatchPackage work on one box.
 */
#include "assets/loadingscreen/SystemTips.h"

#include "assets/loader/ABundlePath.h"
#include "assets/loadingscreen/StartTexts.h"
#include "assets/patcher/VersionFiles.h"
#include "engine/app/Application.h"
#include "engine/app/Input.h"
#include "engine/app/Window.h"
#include "engine/assets/PackageList.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Template.h"
#include "engine/storage/Files.h"
#include "engine/text/Label.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/HitTest.h"
#include "foundation/boot/UINode.h"
#include "foundation/input/EventAdaptor.h"

namespace Nuvor::Framework {
namespace {

using Engine::Asset, Engine::Label, Engine::Object, Engine::Ref, Engine::Template, Engine::Vector2;

// Null when the template can't be loaded or there is no UI root; the callers test for this and
// take another way.
Ref<Object> Make(const char* path) {
  const Asset<Template> file = Engine::Assets::Load<Template>(path);
  const Ref<Object> root = UINode::UiRoot();
  return file && root ? file->Make(root) : nullptr;
}

void Fill(const Ref<Object>& tips, const std::string& title, const std::string& content) {
  tips->Find("bg/title")->Get<Label>()->SetText(title);
  const Ref<Object> text = tips->Find("bg/bg/desc");
  text->Get<Label>()->SetText(content);
  // The text must be set before its size is read: a text box of 400 by 100 gives a frame of 448 by
  // 128.
  tips->Find("bg/bg")->GetBox()->SetSize(text->GetBox()->Size() + Vector2(48, 28));
}

// Enter and Escape press a notice's only button.
class ByKey final : public Engine::Component {
 public:
  void OnFrame() override {
    using Engine::Input, Engine::Key;
    if (!Input::WentDown(Key::Enter) && !Input::WentDown(Key::Escape) && !Input::WentDown(Key::Back)) return;
    // The key goes through the button's own click event, so the callback and the removal of the
    // box follow as after a click.
    if (Engine::HitTest::Reaches(Owner())) Owner().Get<FirmWare::EventAdaptor>()->EmitterPointerClickEvent();
  }
};

void AddButton(const Ref<Object>& tips, const char* path, const std::string& text,
               std::function<void()> onClick) {
  const Ref<Object> button = tips->Find(path);
  button->SetActive(true);
  button->Find("text")->Get<Label>()->SetText(text);
  button->Get<FirmWare::EventAdaptor>()->onPointerClick.Add([tips, onClick = std::move(onClick)] {
    // The callback runs first and may remove the box itself, hence the test before Destroy.
    if (onClick) onClick();
    if (tips) tips->Destroy();
  });
}

}  // namespace

void SystemTips::ShowTips(const std::string& title, const std::string& content, const std::string& btnContent,
                          std::function<void()> onClick) {
  const Ref<Object> tips = Make("View/TipsView");
  // Without a box the callback runs right away, as if the button had been pressed.
  if (!tips) {
    if (Engine::Window::IsOpen()) Engine::Window::ShowMessage(title, content);
    if (onClick) onClick();
    return;
  }
  Fill(tips, title, content);
  AddButton(tips, "bg/btn", btnContent, std::move(onClick));
  // Ask adds no such component, so with two answers no key picks one.
  tips->Find("bg/btn")->Add<ByKey>();
}

Ref<Object> SystemTips::Ask(const std::string& title, const std::string& content,
                            const std::string& btnContent, std::function<void()> onClick,
                            const std::string& otherContent, std::function<void()> onOther) {
  const Ref<Object> tips = Make("View/TipsView");
  // Then `onClick` is dropped and the notice offers the other answer alone. If ShowTips can't make
  // its box either, `onOther` runs at once, which for AskAboutDamage means quitting.
  if (!tips) {
    ShowTips(title, content, otherContent, std::move(onOther));
    return nullptr;
  }
  Fill(tips, title, content);
  AddButton(tips, "bg/btn", btnContent, std::move(onClick));
  AddButton(tips, "bg/other", otherContent, std::move(onOther));
  return tips;
}

// Set by the first question and not cleared again, so WatchPackage asks at most once; TellDamaged
// asks regardless of it.
static bool isDamageTold = false;
static Ref<Object> damageBox;    // while it is open
static std::string damagedFile;  // the first one

static std::string DamageText() {
  return std::string(StartTexts::damaged) + (damagedFile.empty() ? "" : "\n" + damagedFile);
}

static void AskAboutDamage(const StartText& goOn, std::function<void()> onGoOn) {
  isDamageTold = true;
  if (damageBox) damageBox->Destroy();
  damageBox = SystemTips::Ask("Domvale", DamageText(), goOn, std::move(onGoOn), StartTexts::quit,
                              &Engine::Application::Quit);
}

void SystemTips::TellDamaged(std::function<void()> tryAgain) {
  AskAboutDamage(StartTexts::tryAgain, std::move(tryAgain));
}

// The next start throws the update away and fetches it again. False when it has been thrown away already.
static bool GiveUpUpdate() {
  const std::string list = VersionFiles::Current();
  return Engine::Files::Exists(list) && Engine::Files::Delete(list);
}

void SystemTips::WatchPackage() {
  Engine::PackageList::SetDamageHandler([](const std::string& path) {
    // Only the report that deletes the list gets past this line. Further ones about the same
    // update find no list and stay silent.
    if (path.starts_with(ABundlePath::PatcherFolder()) && !GiveUpUpdate()) return;
    // Keeps the last folder and the file name: in "a/b/c.bin" the slashes found are at 3 and 1,
    // which leaves "b/c.bin". With fewer than two slashes in a relative path, the whole path
    // remains.
    if (damagedFile.empty()) damagedFile = path.substr(path.rfind('/', path.rfind('/') - 1) + 1);
    if (damageBox) Fill(damageBox, "Domvale", DamageText());
    if (!isDamageTold) AskAboutDamage(StartTexts::playOn, {});
  });
}

std::function<void()> SystemTips::LockInput() {
  const Ref<Object> lock = Make("View/LockView");
  // The caller gets a function in this case too and needn't test for an empty one.
  if (!lock) return [] {};
  TurnBy(lock->Find("loading"), 360, 2).Times(Engine::Tween::endless);
  return [lock] {
    if (lock) lock->Destroy();
  };
}

}  // namespace Nuvor::Framework
