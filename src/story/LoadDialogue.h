#pragma once

#include <functional>
#include <string>

#include "engine/base/Scope.h"
#include "engine/dialogue/Dialogue.h"

namespace Nuvor::Game {

// Loads a dialogue by its name below "UI/Dialogs", like "Scene/angry". `play` gets none when it can't be had,
// and isn't called once the visit is over.
void LoadDialogue(const std::string& name, Engine::ScopeToken visit,
                  std::function<void(const Engine::Asset<Engine::DialogueGraph>& graph)> play);

}  // namespace Nuvor::Game
