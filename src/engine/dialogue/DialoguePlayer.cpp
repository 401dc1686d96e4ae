/*
 * Holds at most one run of a dialogue and passes start, pause and frames on to it. Setting a graph
 * or clearing ends the present run first.
 */
#include "engine/dialogue/DialoguePlayer.h"

#include "engine/scene/Classes.h"

namespace Engine {

Dialogue& DialoguePlayer::SetGraph(const DialogueGraph& graph) {
  Clear();
  dialogue = Dialogue::Make(graph.content);
  return *dialogue;
}

void DialoguePlayer::StartDialogue() {
  if (const auto present = dialogue) present->Start();
}

void DialoguePlayer::Pause() {
  if (dialogue) dialogue->SetPaused(true);
}

void DialoguePlayer::Clear() {
  if (dialogue) dialogue->Clear();
  dialogue = nullptr;
}

void DialoguePlayer::OnFrame() {
  // The local copy keeps the dialogue alive if something called during the update clears or
  // replaces it.
  if (const auto present = dialogue) present->Update();
}

void RegisterDialogueClasses() { Classes::Add<DialoguePlayer>("DialoguePlayer"); }

}  // namespace Engine
