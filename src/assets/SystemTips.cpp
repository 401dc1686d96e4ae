/*
 * Puts plain dialogs before the player: a notice with one button, a question with two, and a lock
 * with a turning sign. The dialogs are made from one template below the UI root and filled by the
 * same helpers. When it can't be made, a question falls back to a notice, and a notice to a window
 * message. The question about damaged files is reached from TellDamaged and from the handler that
 * WatchPackage sets, and both share one flag.
 */
#include "assets/SystemTips.h"

#include "assets/ABundlePath.h"
#include "assets/VersionFiles.h"
#include "engine/app/Application.h"
#include "engine/app/Window.h"
#include "engine/assets/PackageList.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Template.h"
#include "engine/storage/Files.h"
#include "engine/text/Label.h"
#include "foundation/EventAdaptor.h"
#include "presentation/LanguageMatcher.h"
#include "presentation/UINode.h"

namespace Nuvor::Framework {
namespace {

using Engine::Asset, Engine::Label, Engine::Object, Engine::Ref, Engine::Template, Engine::Vector2;

// Null when the template or the UI root is missing; callers then do without the view.
Ref<Object> Make(const char* path) {
  const Asset<Template> file = Engine::Assets::Load<Template>(path);
  const Ref<Object> root = UINode::UiRoot();
  return file && root ? file->Make(root) : nullptr;
}

void Fill(const Ref<Object>& tips, const std::string& title, const std::string& content) {
  tips->Find("bg/title")->Get<Label>()->SetText(title);
  const Ref<Object> text = tips->Find("bg/bg/desc");
  text->Get<Label>()->SetText(content);
  // Measured after the new text is in. The frame adds 48 and 28, so a text of 300 by 100 gets one
  // of 348 by 128.
  tips->Find("bg/bg")->GetBox()->SetSize(text->GetBox()->Size() + Vector2(48, 28));
}

void AddButton(const Ref<Object>& tips, const char* path, const std::string& text,
               std::function<void()> onClick) {
  const Ref<Object> button = tips->Find(path);
  button->SetActive(true);
  button->Find("text")->Get<Label>()->SetText(text);
  button->Get<FirmWare::EventAdaptor>()->onPointerClick.Add([tips, onClick = std::move(onClick)] {
    // The action runs before the dialog is taken away, and the reference is tested after it. An
    // empty action just closes the dialog.
    if (onClick) onClick();
    if (tips) tips->Destroy();
  });
}

}  // namespace

const char* SystemTips::Say(const char* chinese, const char* english) {
  const std::string& language = LanguageMatcher::SelectLan();
  return language == "cn" || language == "tc" ? chinese : english;
}

void SystemTips::ShowTips(const std::string& title, const std::string& content, const std::string& btnContent,
                          std::function<void()> onClick) {
  const Ref<Object> tips = Make("View/TipsView");
  // Without the view the action runs here at once, so a start that waits for the button doesn't
  // hang.
  if (!tips) {
    if (Engine::Window::IsOpen()) Engine::Window::ShowMessage(title, content);
    if (onClick) onClick();
    return;
  }
  Fill(tips, title, content);
  AddButton(tips, "bg/btn", btnContent, std::move(onClick));
}

void SystemTips::Ask(const std::string& title, const std::string& content, const std::string& btnContent,
                     std::function<void()> onClick, const std::string& otherContent,
                     std::function<void()> onOther) {
  const Ref<Object> tips = Make("View/TipsView");
  // Without the view nobody can choose, so the second answer is taken: a forced update, for one,
  // then quits the game.
  if (!tips) return ShowTips(title, content, otherContent, std::move(onOther));
  Fill(tips, title, content);
  AddButton(tips, "bg/btn", btnContent, std::move(onClick));
  AddButton(tips, "bg/other", otherContent, std::move(onOther));
}

// Set by both ways to the question and never set back. The package's handler thus stays silent
// once the player has been told, while TellDamaged asks each time.
static bool isDamageTold = false;

static void AskAboutDamage(const char* goOn, std::function<void()> onGoOn) {
  isDamageTold = true;
  SystemTips::Ask(
      "Domvale",
      SystemTips::Say("游戏文件缺失或损坏，\n用 ./play 启动就能恢复。",
                      "Files of the game are missing or damaged.\nStart it with ./play to bring them back."),
      goOn, std::move(onGoOn), SystemTips::Say("退出游戏", "Quit"), &Engine::Application::Quit);
}

void SystemTips::TellDamaged(std::function<void()> tryAgain) {
  AskAboutDamage(Say("再试一次", "Try again"), std::move(tryAgain));
}

void SystemTips::WatchPackage() {
  Engine::PackageList::SetDamageHandler([](const std::string& path) {
    // The next start throws the update away and fetches it again.
    if (path.starts_with(ABundlePath::PatcherFolder())) Engine::Files::Delete(VersionFiles::Current());
    if (!isDamageTold) AskAboutDamage(Say("先玩着", "Play on"), {});
  });
}

std::function<void()> SystemTips::LockInput() {
  const Ref<Object> lock = Make("View/LockView");
  // Callers get something to call in any case, so they can unlock without a test.
  if (!lock) return [] {};
  TurnBy(lock->Find("loading"), 360, 2).Times(Engine::Tween::endless);
  return [lock] {
    if (lock) lock->Destroy();
  };
}

}  // namespace Nuvor::Framework
