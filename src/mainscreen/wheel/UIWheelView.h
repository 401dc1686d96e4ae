/*
 * Maps the nodes of the wheel's page to members and holds no behaviour. LuckyWheel fills and
 * animates them, WheelLights copies the lamp, and PetCard fills what lies below ObjPet. Some of
 * them rely on the order or the names of a node's children, so the layout is part of the contract.
 */
#pragma once

#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/Page.h"

namespace Nuvor::Game {

// The lucky wheel on the fair.
class UIWheelView final : public Framework::Page {
 public:
  using Button = Engine::Ref<FirmWare::EventAdaptor>;

  // ObjPet is the pet's card and a button at once: a tap on it hides it.
  Button BtnClose, BtnHelp, BtnAd, BtnShare, BtnFree, BtnCost, ObjPet;
  // The children of TransArea are the prizes, in the order of the turntable's rows. The first
  // child of buff holds the bonus lines, which PetCard finds by the names order, gift and menu.
  Engine::Ref<Engine::Object> ObjHelp, TransArea, light, advertOffer, turnText, goose, spokes, buff;
  Engine::Ref<Engine::Label> LblTime, LblCost, LblFreeCount, LblName, LblDesc;
  Engine::Ref<Engine::Image> ImgIcon;

  static Engine::NodeList<UIWheelView> Nodes() {
    // LblTime and Offer share the advert button, and LuckyWheel shows one or the other. light/1 is
    // the pattern for all lamps, and its second child must be the lit part.
    return {{"Content/BtnClose", &UIWheelView::BtnClose},
            {"Content/BtnHelp", &UIWheelView::BtnHelp},
            {"Content/ObjHelp", &UIWheelView::ObjHelp},
            {"Content/BtnAd", &UIWheelView::BtnAd},
            {"Content/BtnAd/LblTime", &UIWheelView::LblTime},
            {"Content/BtnAd/Offer", &UIWheelView::advertOffer},
            {"Content/BtnShare", &UIWheelView::BtnShare},
            {"Content/BtnFree", &UIWheelView::BtnFree},
            {"Content/BtnFree/Text", &UIWheelView::turnText},
            {"Content/BtnFree/LblFreeCount", &UIWheelView::LblFreeCount},
            {"Content/BtnCost", &UIWheelView::BtnCost},
            {"Content/BtnCost/LblCost", &UIWheelView::LblCost},
            {"Content/ObjWheel/area", &UIWheelView::TransArea},
            {"Content/ObjWheel/light/1", &UIWheelView::light},
            {"Content/ObjWheel/Goose", &UIWheelView::goose},
            {"Content/ObjWheel/Treadwheel/Spokes", &UIWheelView::spokes},
            {"Content/ObjPet", &UIWheelView::ObjPet},
            {"Content/ObjPet/Content/ImgIcon", &UIWheelView::ImgIcon},
            {"Content/ObjPet/Content/LblName", &UIWheelView::LblName},
            {"Content/ObjPet/Content/LblDesc", &UIWheelView::LblDesc},
            {"Content/ObjPet/Content/buff", &UIWheelView::buff}};
  }

  std::vector<std::string> AtlasNames() const override { return {"Shop", "IconBig", "Wheel"}; }
};

}  // namespace Nuvor::Game
