/*
 * Plays one talk at a time on the dialogue screen, with all state in a single shared Talk.
 * DisplayDialog fills it and opens the screen, which starts Load; Start then hooks up the engine's
 * Dialogue and runs the graph, and Show puts up a line and keeps its Continue for the next tap.
 * End cleans up through OnExited and calls `finish` afterwards.
 */
#include "story/DialogController.h"

#include <utility>

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/OpenSelectModel.h"
#include "core/save/BaseData.h"
#include "engine/base/Contains.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/Screen.h"
#include "presentation/ui/UIHelper.h"
#include "story/DialogData.h"
#include "story/DialogStatement.h"
#include "story/LoadDialogue.h"
#include "story/UIDialogView.h"

namespace Nuvor::Game {
namespace {

using Engine::Dialogue, Framework::LanguageUtility;

struct Talk {
  Framework::Screen<UIDialogView> screen{eVIEW_ID::DIALOG_VIEW, {}, [](UIDialogView& view) { Init(view); }};
  Engine::Scope scope;
  std::string name;
  DialogController::Texts values;
  DialogController::Callback begin, finish;
  std::function<void()> Continue;

  static void Init(UIDialogView& view);
  void Load();
  void Start(const Engine::DialogueGraph& graph);
  void Show(const Dialogue::Line& line);
  void End();
  std::string Filled(const std::string& text) const;
};

Talk& Now() {
  // Made at first use and not deleted, so no destructor of it runs at exit after things it needs.
  static Talk& talk = *new Talk;
  return talk;
}

void Talk::Init(UIDialogView& view) {
  Framework::UIHelper::OnButton(view.BtnClick, [] {
    // Emptied before the call, because next() may show the following line and set Continue again.
    // A second tap on the same line finds nothing.
    if (const auto next = std::exchange(Now().Continue, {})) next();
  });
}

void Talk::Load() {
  // OnExited renews the scope, so a graph that is still loading then can't start in a later talk.
  LoadDialogue("Scene/" + name, scope, [this](const auto& graph) {
    if (!graph || !screen) return End();
    Start(*graph);
  });
}

void Talk::Start(const Engine::DialogueGraph& graph) {
  // The hooks belong to the class, not to one player, so each talk takes them over and drops any
  // onChoice left by others.
  Dialogue::onLine = [this](const Dialogue::Line& line) { Show(line); };
  Dialogue::onChoice = {};
  Dialogue::onFinished = [this](Dialogue&) { End(); };
  screen->player->SetGraph(graph);
  if (const auto call = std::exchange(begin, {})) call();
  screen->player->StartDialogue();
}

void Talk::Show(const Dialogue::Line& line) {
  Continue = line.Continue;
  // The cast is unchecked: graphs played here must hold statements of this type, as
  // DialogNode_Talk makes them.
  const auto& said = static_cast<const DialogStatement_Talk&>(*line.statement);
  const std::string speaker = said.head == "boss" ? The<OpenSelectModel>().GetBossPrefabName() : said.head;
  // A speaker whose name fits no figure leaves them all hidden.
  for (const auto& figure : screen->Npc->ChildList()) figure->SetActive(figure->Name() == speaker);
  screen->LblTitle->SetText(said.nameID == 0 ? The<BaseData>().BossName : said.name);
  screen->Lbl->SetText(Filled(said.text));
}

std::string Talk::Filled(const std::string& text) const {
  // Without values the text isn't formatted at all, so braces in it stay as they are. Values after
  // the second are ignored.
  if (values.empty()) return text;
  return values.size() == 1 ? Engine::Format(text, values[0]) : Engine::Format(text, values[0], values[1]);
}

// The callback may begin another talk.
void Talk::End() {
  // Taken out first, since OnExited clears it.
  const auto call = std::exchange(finish, {});
  DialogController::OnExited();
  if (call) call();
}

}  // namespace

void DialogController::RegisterClasses() {
  Dialogue::AddNodes<DialogNode_Talk>();
  Now();
}

void DialogController::DisplayDialog(const std::string& dialogName, const Texts& values, Callback begin,
                                     Callback finish) {
  Talk& talk = Now();
  // A name that isn't empty marks a talk still going on; ending it calls its `finish` before the
  // new values are stored.
  if (!talk.name.empty()) talk.End();
  talk.name = dialogName;
  talk.values = values;
  talk.begin = std::move(begin);
  talk.finish = std::move(finish);
  talk.screen.Open([&talk](UIDialogView& view) {
    // Blank until the graph is loaded, so that nothing of an earlier talk shows.
    view.Lbl->SetText("");
    view.LblTitle->SetText("");
    for (const auto& figure : view.Npc->ChildList()) figure->SetActive(false);
    talk.Load();
  });
}

void DialogController::DisplayOnce(const std::string& dialogName, Callback finish) {
  const auto end = [dialogName, finish = std::move(finish)] {
    // Noted at the end and not at the start: a talk broken off by OnExited loses this callback and
    // can come again.
    if (!Engine::Contains(The<DialogData>().heard, dialogName)) The<DialogData>().AddHeard(dialogName);
    if (finish) finish();
  };
  Engine::Contains(The<DialogData>().heard, dialogName) ? end() : DisplayDialog(dialogName, {}, {}, end);
}

void DialogController::OnExited() {
  Talk& talk = Now();
  talk.scope.Renew();
  talk.name.clear();
  talk.begin = talk.finish = {};
  talk.Continue = {};
  if (talk.screen) talk.screen->player->Clear();
  talk.screen.Close();
}

template void Features::AddClasses<DialogController>();

}  // namespace Nuvor::Game
