/*
 * Ties three nodes of the worker dialog to references, which WorkerPicker fills with handlers and
 * rows.
 */
#pragma once

#include "foundation/EventAdaptor.h"
#include "presentation/ScrollRectEx.h"
#include "presentation/View.h"

namespace Nuvor::Game {

// Who shall work there?
class UIStoreWorkerSettleView final : public Framework::View {
 public:
  Engine::Ref<FirmWare::EventAdaptor> BtnClose, BtnSure;
  Engine::Ref<Framework::ScrollRectEx> Scroll;

  static Engine::NodeList<UIStoreWorkerSettleView> Nodes() {
    // These paths have to follow the node tree of the dialog: a node renamed or moved there needs
    // its new path here.
    return {{"Content/BtnClose", &UIStoreWorkerSettleView::BtnClose},
            {"Content/BtnSure", &UIStoreWorkerSettleView::BtnSure},
            {"Content/PetInfo/Scroll", &UIStoreWorkerSettleView::Scroll}};
  }
  std::vector<std::string> AtlasNames() const override { return {"IconBig"}; }
};

}  // namespace Nuvor::Game
