#pragma once

#include "presentation/ui/View.h"

namespace Nuvor::Framework {

// A screen that covers everything: it fades in where it stands.
class Page : public View {
 public:
  void OnBeginShow(std::function<void()> onShowFinish) override;
};

}  // namespace Nuvor::Framework
