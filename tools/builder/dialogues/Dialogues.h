#pragma once

#include "builder/Build.h"

namespace Builder {

// "UI/Dialogs/Phone/{name}.asset" from each text of content/dialogues/Phone.
void PlanDialogues(Plan& plan);

}  // namespace Builder
