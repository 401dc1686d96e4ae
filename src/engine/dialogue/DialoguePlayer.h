#pragma once

#include "engine/dialogue/Dialogue.h"
#include "engine/scene/Component.h"

namespace Engine {

// Plays a dialogue as long as its object lives.
class DialoguePlayer : public Component {
 public:
  // A run of its own, not started yet. What ran before ends without a word.
  Dialogue& SetGraph(const DialogueGraph& graph);
  void StartDialogue();
  void Pause();
  void Clear();

  void OnFrame() override;
  void OnDestroyed() override { Clear(); }

 private:
  std::shared_ptr<Dialogue> dialogue;
};

// Lets templates name it.
void RegisterDialogueClasses();

}  // namespace Engine
