#include "engine/ui/RegisterUi.h"

#include "engine/scene/Classes.h"
#include "engine/ui/Exempt.h"
#include "engine/ui/FitContent.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Line.h"

namespace Engine {

void RegisterUiClasses() {
  Layout::Install();
  Classes::Add<Exempt>("Exempt");
  Classes::Add<FitContent>("FitContent");
  Classes::Add<Row>("Row");
  Classes::Add<Column>("Column");
  Classes::Add<Grid>("Grid");
}

}  // namespace Engine
