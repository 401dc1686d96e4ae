/*
 * Lists the planning functions of all steps. BuildPackage calls them in this order, so it also
 * decides the order in which jobs are added and the outdated ones started.
 */
#include "builder/Build.h"
#include "builder/copy/Copy.h"
#include "builder/dialogues/Dialogues.h"
#include "builder/pictures/Figures.h"
#include "builder/pictures/Pictures.h"
#include "builder/scenes/Scenes.h"
#include "builder/sound/Sounds.h"
#include "builder/tables/Settings.h"
#include "builder/tables/Tables.h"
#include "builder/tables/Texts.h"

namespace Builder {

std::vector<Step> Steps() {
  return {
      PlanFigures, PlanPictures, PlanSounds, PlanScenes,  PlanSettings, PlanTables,
      PlanTexts,   PlanChats,    PlanTalks,  PlanStories, PlanCopies,
  };
}

}  // namespace Builder
