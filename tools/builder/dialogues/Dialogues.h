#pragma once

#include "builder/Build.h"

namespace Builder {

// From each text below content/dialogues the dialogue that the game plays:
// "UI/Dialogs/{folder}/{name}.asset".
void PlanChats(Plan& plan);    // Phone
void PlanTalks(Plan& plan);    // Scene
void PlanStories(Plan& plan);  // TreeHole

}  // namespace Builder
