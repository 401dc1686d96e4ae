/*
 * Binds the nodes of the thank-you panel, which MallGuests fills with the sum paid and closes from
 * either button.
 */
#pragma once

#include "engine/text/Label.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// A visitor says thank you.
class UIMallPositiveNpcView final : public Framework::View {
 public:
  Engine::Ref<Engine::Label> LblNum;
  Engine::Ref<FirmWare::EventAdaptor> BtnSure, btnBanner;

  // The banner lies outside MidPanel, so it can be hidden without touching the sum or BtnSure.
  static Engine::NodeList<UIMallPositiveNpcView> Nodes() {
    return {{"RootPanel/MidPanel/nightevent/reward/num", &UIMallPositiveNpcView::LblNum},
            {"RootPanel/MidPanel/BtnSure", &UIMallPositiveNpcView::BtnSure},
            {"RootPanel/banner_ad", &UIMallPositiveNpcView::btnBanner}};
  }
  bool HasBanner() const override { return true; }
};

}  // namespace Nuvor::Game
