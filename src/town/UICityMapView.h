#pragma once

#include <array>

#include "engine/render/Camera.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/Page.h"

namespace Nuvor::Game {

// A region: clouds with what opens it, or its buildings.
struct AreaNode {
  Engine::Ref<Engine::Object> areaLock, clouds, lockingItem, areaUnLock;
  Engine::Ref<Engine::Label> areaName, tx_Star, value_Star;
  Engine::Ref<Engine::Slider> sld_Star;
  Engine::Ref<FirmWare::EventAdaptor> btn_Unlock;

  static Engine::NodeList<AreaNode> Nodes() {
    return {{"name", &AreaNode::areaName},
            {"Lock", &AreaNode::areaLock},
            {"Lock/Clouds", &AreaNode::clouds},
            {"Lock/Locking", &AreaNode::lockingItem},
            {"Lock/Locking/TxStar", &AreaNode::tx_Star},
            {"Lock/Locking/StarSld", &AreaNode::sld_Star},
            {"Lock/Locking/StarValue", &AreaNode::value_Star},
            {"Lock/BtnUnlock", &AreaNode::btn_Unlock},
            {"Unlock", &AreaNode::areaUnLock}};
  }
};

// The sign over a building.
struct CityMapBubble {
  Engine::Ref<Engine::Object> root, up;
  Engine::Ref<Engine::Image> face, icon;
  Engine::Ref<FirmWare::EventAdaptor> bg, OwnBg, reward;
  Engine::Ref<Engine::Label> rewardNum;

  static Engine::NodeList<CityMapBubble> Nodes() {
    return {{"", &CityMapBubble::root},         {"bg", &CityMapBubble::face},
            {"bg", &CityMapBubble::bg},         {"OwnBg", &CityMapBubble::OwnBg},
            {"Icon", &CityMapBubble::icon},     {"up", &CityMapBubble::up},
            {"reward", &CityMapBubble::reward}, {"reward/rewardNum", &CityMapBubble::rewardNum}};
  }
};

// What a building is, and what can be done with it.
struct BuildingInfo {
  Engine::Ref<Engine::Object> root, anchor, unlockInfo, projectInfo, projectTip, maxLevelTip;
  Engine::Ref<Engine::Image> typeIcon, buildingIcon;
  Engine::Ref<Engine::Label> name, describe, price, stars, gain, netWorth;
  Engine::Ref<FirmWare::EventAdaptor> btnAround, btnCross, btnBuy, btnMove, btnGo;

  static Engine::NodeList<BuildingInfo> Nodes() {
    return {{"", &BuildingInfo::root},
            {"BtnClose", &BuildingInfo::btnAround},
            {"anchor", &BuildingInfo::anchor},
            {"anchor/Cross", &BuildingInfo::btnCross},
            {"anchor/Icon", &BuildingInfo::typeIcon},
            {"anchor/Icon_building", &BuildingInfo::buildingIcon},
            {"anchor/building_name", &BuildingInfo::name},
            {"anchor/building_info", &BuildingInfo::describe},
            {"anchor/BtnBuy", &BuildingInfo::btnBuy},
            {"anchor/BtnBuy/num", &BuildingInfo::price},
            {"anchor/BtnMove", &BuildingInfo::btnMove},
            {"anchor/BtnGo", &BuildingInfo::btnGo},
            {"anchor/unLock_info", &BuildingInfo::unlockInfo},
            {"anchor/unLock_info/icon_star/level", &BuildingInfo::stars},
            {"anchor/Greatproject_info", &BuildingInfo::projectInfo},
            {"anchor/Greatproject_info/GreatTxt", &BuildingInfo::gain},
            {"anchor/Greatproject_tip", &BuildingInfo::projectTip},
            {"anchor/Greatproject_tip/num", &BuildingInfo::netWorth},
            {"anchor/Max", &BuildingInfo::maxLevelTip}};
  }
};

// The town from above. Nothing of the house behind it is drawn meanwhile.
class UICityMapView final : public Framework::Page {
 public:
  Engine::Ref<Engine::ScrollView> MapSR;
  Engine::Ref<Engine::Object> bubble;
  Engine::Ref<FirmWare::EventAdaptor> BtnClose;
  std::array<AreaNode, 5> ListAreaNode;  // one for each row of tRegion
  BuildingInfo info;

  static Engine::NodeList<UICityMapView> Nodes() {
    return {{"MapRect", &UICityMapView::MapSR},
            {"MapRect/Map/Bubble", &UICityMapView::bubble},
            {"MapRect/Map/Bubble", Engine::CopiesOf<CityMapBubble>()},
            {"MapRect/Map/district_{i}", &UICityMapView::ListAreaNode},
            {"MapRect/Map/BuildingInfo", &UICityMapView::info},
            {"BtnClose", &UICityMapView::BtnClose}};
  }
  std::vector<std::string> AtlasNames() const override { return {"BigMap"}; }

  void OnEndShow() override {
    world = Engine::Camera::Main();
    ShowWorld(false);
  }
  void OnBeginHide(std::function<void()> onHideFinish) override {
    ShowWorld(true);
    onHideFinish();
  }
  void OnDestoryed() override { ShowWorld(true); }

 private:
  void ShowWorld(bool isShown) {
    if (world) world->layers = isShown ? UINT32_MAX : 0;
  }

  Engine::Ref<Engine::Camera> world;
};

}  // namespace Nuvor::Game
