/*
 * Fills a company's widgets from its table row and saved level; a company without a row leaves
 * them as they were.
 */
#include "rooms/CompanyFace.h"

#include <algorithm>

#include "engine/base/TextFormat.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {

void CompanyFace::ShowCompany(const Framework::View& view, const EnterpriseData& company) const {
  const Tables::tCompany* const row = company.Config();
  if (!row) return;
  ImgIcon->sprite = view.GetSprite(row->company_logo);
  LblName->SetText(Framework::LanguageUtility::ToWords(row->company_name));
  if (LblLine) LblLine->SetText(Framework::LanguageUtility::ToWords(row->company_desc));
  if (ImgGrade) ImgGrade->sprite = view.GetSprite(Engine::Format("icon_Grade{0}", row->company_quality));
  if (!Lvls) return;
  const auto levels = static_cast<int>(row->expMax.size());
  // With five entries in expMax and Lvl 2, the first five stars show and two of them are lit.
  // Stars beyond the fifth are hidden.
  for (int level = 0; level < Lvls->ChildCount(); ++level) {
    Engine::Object& star = *Lvls->Child(level);
    star.SetActive(level < levels);
    star.Child(0)->SetActive(level < company.Lvl);
  }
}

// Measures the text, so the name must be set before. std::clamp requires that widest is not below
// 100.
void CompanyFace::FitName(float widest) const {
  constexpr float narrowest = 100;
  LblName->Owner().GetBox()->SetWidth(std::clamp(LblName->PreferredWidth(), narrowest, widest));
}

}  // namespace Nuvor::Game
