/*
 * Opens by itself on a company's new level once Register has subscribed it. The screen calls Init
 * to wire the close button, and OnLevel passes each opening the company for Fill.
 */
#pragma once

#include "core/events/CompanyEvents.h"
#include "presentation/audio/MomentSounds.h"
#include "presentation/ui/Screen.h"
#include "rooms/UICompanyUpView.h"

namespace Nuvor::Game {

// Celebrates a tenant's new level, wherever the player is.
class LevelUpScreen : public Engine::Referable {
 public:
  // Once in a run.
  void Register();
  void Close() { screen.Close(); }

 private:
  void Init(UICompanyUpView& view);
  void Fill(UICompanyUpView& view, uint32_t companyId);
  static void ShowPeople(const UICompanyUpView& view, const EnterpriseData& company);
  static void ShowRent(const UICompanyUpView& view, int32_t before, int32_t now);
  void OnLevel(CompanyUpEvent& event);

  // A member, so that the close button can stop the cheer that Fill began.
  MomentSounds sounds;

  Framework::Screen<UICompanyUpView> screen{
      eVIEW_ID::COMPANYUP_VIEW, {}, [this](UICompanyUpView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
