#pragma once

#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "presentation/ui/View.h"
#include "rooms/CompanyData.h"

namespace Nuvor::Game {

// How screens introduce a company: logo, name, what it says of itself, grade, and a star for each level that
// it has or can reach.
// They derive from it, and bind what they show.
class CompanyFace {
 public:
  Engine::Ref<Engine::Image> ImgIcon, ImgGrade;
  Engine::Ref<Engine::Label> LblName, LblLine;
  Engine::Ref<Engine::Object> Lvls;  // its children are the stars, whose first child is the light

  void ShowCompany(const Framework::View& view, const EnterpriseData& company) const;
  // The name's element gets as wide as the name, so that the grade stands right behind it.
  void FitName(float widest) const;
};

}  // namespace Nuvor::Game
