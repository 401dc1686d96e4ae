/*
 * Declares the controller of the phone's home screen. Screen calls Init with the view, RefreshApp
 * fills the rows of apps, and ShowBadges writes the counts into them.
 */
#pragma once

#include "foundation/systems/Controller.h"
#include "phone/UIPhoneView.h"
#include "presentation/ui/RowList.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

struct GetNumPhoneEvent;
struct LongAbsenceEvent;
struct StarChangeEvent;

// The player's phone: its apps open other systems.
class PhoneController final : public Controller {
 public:
  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

 private:
  void Init(UIPhoneView& view);
  void RefreshApp(const UIPhoneView& view);
  void ShowBadges();
  void OnCounted(GetNumPhoneEvent&) { ShowBadges(); }
  void OnStar(StarChangeEvent&);
  void OnReturn(LongAbsenceEvent&);

  // In the order of the global table; ShowBadges relies on the places.
  Framework::RowList<PhoneApp> apps;
  Framework::Screen<UIPhoneView> screen{eVIEW_ID::PHONE_VIEW, SystemEntry::Phone,
                                        [this](UIPhoneView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
