/*
 * Names the nodes of a small popup, which WorkerTip fills anew for a worker or a pet at each
 * opening.
 */
#pragma once

#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// Who is that, and what does he do for the store?
class UIStoreWorkerTipView final : public Framework::View {
 public:
  Engine::Ref<FirmWare::EventAdaptor> BtnClose;
  Engine::Ref<Engine::Label> LblName, LblBuf, LblDes;
  Engine::Ref<Engine::Image> ImgIcon, ImgBuf;

  // ImgBuf is a child of LblBuf in the template, so its path depends on that label's name and
  // place.
  static Engine::NodeList<UIStoreWorkerTipView> Nodes() {
    return {{"BtnClose", &UIStoreWorkerTipView::BtnClose},
            {"Content/LblName", &UIStoreWorkerTipView::LblName},
            {"Content/ImgIcon", &UIStoreWorkerTipView::ImgIcon},
            {"Content/LblBuf", &UIStoreWorkerTipView::LblBuf},
            {"Content/LblBuf/ImgBuf", &UIStoreWorkerTipView::ImgBuf},
            {"Content/LblDes", &UIStoreWorkerTipView::LblDes}};
  }
  // WorkerTip asks the view for its sprites by name, the portrait as well as the bonus icon.
  std::vector<std::string> AtlasNames() const override { return {"IconBig", "Store"}; }
};

}  // namespace Nuvor::Game
