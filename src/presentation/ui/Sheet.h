#pragma once

#include "presentation/ui/View.h"

namespace Nuvor::Framework {

// A screen that lies at the lower edge and slides in from there.
class Sheet : public View {
 public:
  void OnBeginShow(std::function<void()> onShowFinish) override;
};

}  // namespace Nuvor::Framework
