#pragma once

#include <cstdint>

#include "developer/UIGMView.h"
#include "foundation/systems/Controller.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

// The developer panel: a button for each cheat, and a field for items.
class GMController final : public Controller {
 public:
  // For this run, never saved:
  static inline bool IsGmAdOff = false;              // adverts are skipped, and what they give is granted
  static inline bool IsOpenEmployeeHistory = false;  // employees tell what they do and how they feel
  static inline uint32_t InputItemId = 0, InputItemNum = 0;  // typed last

  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

  // Grants what was typed, like "3004,50". Says what came of it.
  static std::string AddTyped(std::string_view text);

 private:
  void Init(UIGMView& view);

  Framework::Screen<UIGMView> screen{eVIEW_ID::GM, SystemEntry::GMController,
                                     [this](UIGMView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
