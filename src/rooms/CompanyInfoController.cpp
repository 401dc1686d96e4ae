/*
 * Opens a screen for the company id given at startup and fills it in one go with logo, grade,
 * contract mark, progress and tags. Opening, filling and closing go through the one screen member,
 * while the close button leaves by way of the ControllerManager. An id without a table row exits
 * the system before anything is filled in.
 */
#include "rooms/CompanyInfoController.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "engine/base/TextFormat.h"
#include "foundation/KnownIds.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "rooms/CompanyModel.h"

namespace Nuvor::Game {
namespace {

// Of the tags 1 to 11, and the text of the first one
constexpr std::string_view tagColors[] = {"#8263e2", "#d92437", "#00d6b4", "#df8e01", "#d74d80", "#7d90dd",
                                          "#565752", "#6fba22", "#3a5a80", "#de664b", "#dd4601"};
const TextId firstTag{2176};

}  // namespace

void CompanyInfoController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  screen.Open([id = static_cast<uint32_t>(startupParam)](UICompanyInfoView& view) { ShowInfo(view, id); });
}

void CompanyInfoController::OnExited() {
  Controller::OnExited();
  screen.Close();
}

void CompanyInfoController::Init(UICompanyInfoView& view) {
  view.tagItems.SetPattern(view.tagPattern);
  Framework::UIHelper::OnClose(view.btn_quit,
                               [] { ControllerManager::ExitSystem(SystemEntry::CompanyInfo); });
}

void CompanyInfoController::ShowInfo(UICompanyInfoView& view, uint32_t companyId) {
  CompanyModel& companies = The<CompanyModel>();
  // GetCompanyData makes an entry for an unknown id too, so it is the missing row that tells there
  // is no such company.
  const EnterpriseData& company = companies.GetCompanyData(companyId);
  const Tables::tCompany* const row = company.Config();
  if (!row) return ControllerManager::ExitSystem(SystemEntry::CompanyInfo);
  view.ShowCompany(view, company);
  // Must follow ShowCompany, which sets the same image to the plain logo.
  view.ImgIcon->sprite = Engine::Sprite("Album/" + row->company_logo);
  view.go_invited->SetActive(companies.IsCompanyInContract(companyId));
  const float progress = companies.GetCompanyExpProgress(company);
  view.sld_prog->SetValue(progress);
  view.tx_pro->SetText(Framework::LanguageUtility::Percent(progress));

  std::vector<int32_t> tags = row->company_label;
  // Drops tags that have no color, so that tag - 1 stays inside tagColors and no item is made for
  // them.
  std::erase_if(tags, [](int32_t tag) { return tag < 1 || tag > std::ssize(tagColors); });
  view.tagItems.Resize(tags.size());
  for (size_t i = 0; i < tags.size(); ++i) {
    // Tag 3 becomes index 2, which gives the color #00d6b4 and the text 2178.
    const auto tag = static_cast<uint32_t>(tags[i] - 1);
    view.tagItems[i].img_tag->color = Engine::Color::FromText(tagColors[tag]);
    view.tagItems[i].tx_name->SetText(Framework::LanguageUtility::ToWords(firstTag + tag));
  }
}

template std::shared_ptr<Controller> Features::NewController<CompanyInfoController>();

}  // namespace Nuvor::Game
