#pragma once

#include "foundation/systems/Controller.h"
#include "presentation/ui/Screen.h"
#include "rooms/UICompanyInfoView.h"

namespace Nuvor::Game {

// Tells about the company whose tCompany id it is opened with.
class CompanyInfoController final : public Controller {
 public:
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

 private:
  static void Init(UICompanyInfoView& view);
  static void ShowInfo(UICompanyInfoView& view, uint32_t companyId);

  Framework::Screen<UICompanyInfoView> screen{eVIEW_ID::COMPANYINFO_VIEW, SystemEntry::CompanyInfo, &Init};
};

}  // namespace Nuvor::Game
