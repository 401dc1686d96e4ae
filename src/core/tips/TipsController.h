#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/events/CompanyEvents.h"
#include "core/events/WalletEvents.h"
#include "core/tips/TipItem.h"
#include "core/tips/UITipsView.h"
#include "foundation/loop/LoopAdaptor.h"
#include "foundation/systems/Controller.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

// Shows short messages over every screen. Newer ones push those up that stay; the oldest of many fades early.
class TipsController final : public Controller {
 public:
  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

 private:
  void OnShowTipsEvent(TipsEvent& event);
  void OnCelebration(CompanyUpEvent&) { Clear(); }
  // [kind, text] in JSON: 0 floats like all others, 1 stands still.
  void OnTipsViewAdaptorSDKCall(const std::string& content);
  void ShowTips(const TipParam& param);
  void ShowWaiting();
  template <class Tip, class What>
  void Add(const char* path, const What& what);
  void CheckList(const TipItem& next);
  void Clear();
  void OnUpdate(Framework::LoopAdaptor&);

  Framework::Screen<UITipsView> View{eVIEW_ID::TIPS_VIEW, {}, [this](UITipsView& view) { InitView(view); }};
  void InitView(UITipsView& view);

  std::vector<std::unique_ptr<TipItem>> TipsList;  // oldest first
  std::vector<TipParam> Params;                    // wait for their template
};

}  // namespace Nuvor::Game
