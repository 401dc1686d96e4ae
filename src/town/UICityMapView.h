/*
 * Binds the nodes of the town map's layout to fields, and keeps the world camera from drawing
 * while the map is up. Each struct pairs paths with its members in a static Nodes(), and the view
 * nests BuildingInfo and RegionGreeting by naming the node where their own paths begin. The view
 * holds no game rules: its fields are public, for other code to fill and listen to. Showing it
 * takes the main camera and blanks it; hiding or destroying it gives the camera its layers back.
 */
#pragma once

#include <array>
#include <vector>

#include "engine/motion/ClipPlayer.h"
#include "engine/render/Camera.h"
#include "engine/render/Picture.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// A region: clouds with what opens it, or its buildings.
struct AreaNode {
  // The clouds, the locking item and btn_Unlock lie below areaLock, while areaUnLock is its
  // sibling, so the two states of a region are two separate branches.
  Engine::Ref<Engine::Object> areaLock, clouds, lockingItem, areaUnLock;
  Engine::Ref<Engine::Label> areaName, tx_Star, value_Star;
  Engine::Ref<Engine::Slider> sld_Star;
  Engine::Ref<FirmWare::EventAdaptor> btn_Unlock;

  // Paths begin at the region's own node. A node that is renamed or moved in the layout has to be
  // changed here too.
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

  // The path "bg" stands twice because one node carries both the picture (face) and the input
  // (bg). The empty path is the bubble's own node.
  static Engine::NodeList<CityMapBubble> Nodes() {
    return {{"", &CityMapBubble::root},         {"bg", &CityMapBubble::face},
            {"bg", &CityMapBubble::bg},         {"OwnBg", &CityMapBubble::OwnBg},
            {"Icon", &CityMapBubble::icon},     {"up", &CityMapBubble::up},
            {"reward", &CityMapBubble::reward}, {"reward/rewardNum", &CityMapBubble::rewardNum}};
  }
};

// What the company gains in its next house.
struct NextHouseInfo {
  struct Gain {
    Engine::Ref<Engine::Image> icon;
    Engine::Ref<Engine::Label> before, after, name;
    static Engine::NodeList<Gain> Nodes() {
      return {
          {"Icon", &Gain::icon}, {"before", &Gain::before}, {"after", &Gain::after}, {"name", &Gain::name}};
    }
  };
  Engine::Ref<Engine::Picture> house, newRooms;
  Engine::Ref<Engine::Label> describe, rentBefore, rentAfter, rentTime;
  // A single entry, "Gain{i}", serves the whole array; the paths of Gain::Nodes() then begin at
  // each numbered node.
  std::array<Gain, 3> gains;

  static Engine::NodeList<NextHouseInfo> Nodes() {
    return {{"Plan/Foot/House", &NextHouseInfo::house},
            {"Plan/New/Foot/Rooms", &NextHouseInfo::newRooms},
            {"describe", &NextHouseInfo::describe},
            {"Gain{i}", &NextHouseInfo::gains},
            {"Rent/Numbers/before", &NextHouseInfo::rentBefore},
            {"Rent/Numbers/after", &NextHouseInfo::rentAfter},
            {"Rent/Numbers/time", &NextHouseInfo::rentTime}};
  }
};

// What a building is, and what can be done with it.
struct BuildingInfo {
  Engine::Ref<Engine::Object> root, anchor, unlockInfo, hasStars, projectInfo, projectTip, maxLevelTip;
  // Sits on the same node as anchor, which is therefore listed twice: once as an object and once
  // as its clip player.
  Engine::Ref<Engine::ClipPlayer> layout;
  Engine::Ref<Engine::Image> typeIcon, buildingIcon, gainIcon;
  Engine::Ref<Engine::Label> name, describe, price, stars, gain, projectStars, netWorth;
  Engine::Ref<FirmWare::EventAdaptor> btnAround, btnCross, btnBuy, btnMove, btnGo;
  // Its paths continue from "anchor/NextHouse", so its describe is "anchor/NextHouse/describe" and
  // does not meet the building's own describe, which is "anchor/building_info".
  NextHouseInfo nextHouse;

  static Engine::NodeList<BuildingInfo> Nodes() {
    return {{"", &BuildingInfo::root},
            {"BtnClose", &BuildingInfo::btnAround},
            {"anchor", &BuildingInfo::anchor},
            {"anchor", &BuildingInfo::layout},
            {"anchor/NextHouse", &BuildingInfo::nextHouse},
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
            {"anchor/unLock_info/Enough", &BuildingInfo::hasStars},
            {"anchor/Greatproject_info", &BuildingInfo::projectInfo},
            {"anchor/Greatproject_info/GreatTxt", &BuildingInfo::gain},
            {"anchor/Greatproject_info/Icon", &BuildingInfo::gainIcon},
            {"anchor/Greatproject_tip", &BuildingInfo::projectTip},
            {"anchor/Greatproject_tip/stars", &BuildingInfo::projectStars},
            {"anchor/Greatproject_tip/num", &BuildingInfo::netWorth},
            {"anchor/Max", &BuildingInfo::maxLevelTip}};
  }
};

// A region has just opened: who tells it, and who comes to see it.
struct RegionGreeting {
  // guests is only the "Scale" node inside the boat. The hello text hangs elsewhere below "Guest",
  // so what is done to guests does not reach it.
  Engine::Ref<Engine::Object> root, guests;
  Engine::Ref<Engine::Label> stars, region, hello;

  static Engine::NodeList<RegionGreeting> Nodes() {
    return {{"", &RegionGreeting::root},
            {"Guest/Boat/Scale", &RegionGreeting::guests},
            {"News/Stars", &RegionGreeting::stars},
            {"Title/Name", &RegionGreeting::region},
            {"Guest/Hello/Text", &RegionGreeting::hello}};
  }
};

// The town from above. Nothing of the house behind it is drawn meanwhile.
class UICityMapView final : public Framework::View {
 public:
  Engine::Ref<Engine::ScrollView> MapSR;
  Engine::Ref<Engine::Object> bubble;
  Engine::Ref<Engine::Object> farewell;
  Engine::Ref<FirmWare::EventAdaptor> BtnClose, skip;
  Engine::Ref<Engine::Object> map;
  // Nodes() has no entry for this list, so it is empty until it is filled from outside; check its
  // size before taking a row's index.
  std::vector<AreaNode> ListAreaNode;  // one for each row of tRegion, bound by MapRegions
  BuildingInfo info;
  RegionGreeting greeting;

  // Bubble appears once as a field and once through CopiesOf, which names the struct for its
  // copies and no field of the view. district_1 has only the CopiesOf entry.
  static Engine::NodeList<UICityMapView> Nodes() {
    return {{"MapRect", &UICityMapView::MapSR},
            {"MapRect/Map/Bubble", &UICityMapView::bubble},
            {"MapRect/Map/Bubble", Engine::CopiesOf<CityMapBubble>()},
            {"MapRect/Map", &UICityMapView::map},
            {"MapRect/Map/district_1", Engine::CopiesOf<AreaNode>()},
            {"MapRect/Map/BuildingInfo", &UICityMapView::info},
            {"MapRect/Map/Farewell", &UICityMapView::farewell},
            {"Greeting", &UICityMapView::greeting},
            {"Skip", &UICityMapView::skip},
            {"BtnClose", &UICityMapView::BtnClose}};
  }
  std::vector<std::string> AtlasNames() const override { return {"BigMap", "Plans"}; }

  // Behind the clouds, where nobody would see it fade in. Textures have no room for the house and the town.
  void OnBeginShow(std::function<void()> onShowFinish) override {
    // The camera is remembered here, so that hiding later restores this very one, whatever Main()
    // would return by then.
    world = Engine::Camera::Main();
    ShowWorld(false);
    // Answered within the same call, since there is no fade to wait for. The world is already dark
    // when the callback runs.
    onShowFinish();
  }
  void OnBeginHide(std::function<void()> onHideFinish) override {
    // The world comes back before the end is reported, so whoever is told finds the house drawn
    // again.
    ShowWorld(true);
    onHideFinish();
  }
  // Covers a view that is destroyed without having been hidden. After a normal hide it only writes
  // the same value again.
  void OnDestoryed() override { ShowWorld(true); }

 private:
  void ShowWorld(bool isShown) {
    // world is empty if the view goes before it was ever shown. The former mask is not stored: all
    // 32 layers are switched on, which relies on the main camera drawing all of them at other
    // times.
    if (world) world->layers = isShown ? UINT32_MAX : 0;
  }

  Engine::Ref<Engine::Camera> world;
};

}  // namespace Nuvor::Game
