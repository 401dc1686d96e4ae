/*
 * Ties the nodes of the window that sells a room to members, by their paths in the layout.
 * NewRoomController gives the buttons their actions and fills the rest whenever it opens the
 * window.
 */
#pragma once

#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// Offers a room that isn't built yet.
class UINewRoomView final : public Framework::View {
 public:
  // Keeps the picture it has when the room's row names no icon.
  Engine::Ref<Engine::Image> ImgIcon;
  // LblCost is handed to the price button; ShowRoom writes the others itself.
  Engine::Ref<Engine::Label> LblName, LblDes, LblPower, LblTime, LblCost;
  Engine::Ref<FirmWare::EventAdaptor> BtnBuild, BtnClose, BtnMask;

  static Engine::NodeList<UINewRoomView> Nodes() {
    return {{"Content/ImgIcon", &UINewRoomView::ImgIcon},
            {"Content/LblName", &UINewRoomView::LblName},
            {"Content/LblDes", &UINewRoomView::LblDes},
            {"Content/TimeInfo/LblPower", &UINewRoomView::LblPower},
            {"Content/TimeInfo/LblTime", &UINewRoomView::LblTime},
            {"Content/BtnBuild", &UINewRoomView::BtnBuild},
            {"Content/BtnBuild/LblCost", &UINewRoomView::LblCost},
            {"BtnClose", &UINewRoomView::BtnClose},
            {"", &UINewRoomView::BtnMask}};
  }
  std::vector<std::string> AtlasNames() const override { return {"RoomInfo"}; }
  bool HasBanner() const override { return true; }
};

}  // namespace Nuvor::Game
