/*
 * Binds the nodes of the screen where a tenant is chosen from several candidates. Each candidate
 * is a CompanyItem, which adds rent, requirement and an invite button to the common company face
 * and is bound below its own place in the scroll area. The view adds the buttons that concern the
 * whole choice. Filling and wiring are left to the code that opens it.
 */
#pragma once

#include <array>

#include "engine/motion/ClipPlayer.h"
#include "engine/ui/Group.h"
#include "foundation/input/EventAdaptor.h"
#include "rooms/CompanyCandidates.h"
#include "rooms/CompanyFace.h"

namespace Nuvor::Game {

// A company that would like to move in.
class CompanyItem : public CompanyFace {
 public:
  // Root and Fade are the same node, reached once as an object to switch on and off and once as a
  // group.
  Engine::Ref<Engine::Object> Root, ObjExist;
  Engine::Ref<Engine::Group> Fade;
  Engine::Ref<Engine::Image> ImgFrame, ImgBack, ImgBackFill;
  Engine::Ref<Engine::Label> LblRent, LblRequire;
  Engine::Ref<FirmWare::EventAdaptor> BtnInvite;

  // Paths are relative to a place's `info` node, which is why the same list serves each item of
  // the array.
  static Engine::NodeList<CompanyItem> Nodes() {
    return {{"", &CompanyItem::Root},
            {"", &CompanyItem::Fade},
            {"qua_back", &CompanyItem::ImgBack},
            {"qua_back/qua_backfill", &CompanyItem::ImgBackFill},
            {"qua_frame", &CompanyItem::ImgFrame},
            {"icon", &CompanyItem::ImgIcon},
            {"name", &CompanyItem::LblName},
            {"name/qua_icon", &CompanyItem::ImgGrade},
            {"line", &CompanyItem::LblLine},
            {"lvls", &CompanyItem::Lvls},
            {"rent", &CompanyItem::LblRent},
            {"require", &CompanyItem::LblRequire},
            {"ObjExist", &CompanyItem::ObjExist},
            {"BtnInvite", &CompanyItem::BtnInvite}};
  }
};

// The companies to choose a tenant from.
class UICompanysView final : public Framework::View {
 public:
  // Takes its size from CompanyCandidates, so a change of that count also needs as many Place
  // nodes in the scene.
  std::array<CompanyItem, CompanyCandidates::count> Items;
  // Sits on the parent of the places, not on a single item.
  Engine::Ref<Engine::ClipPlayer> Animation;
  // A child of BtnAd, so it disappears together with that button.
  Engine::Ref<Engine::Label> LblTime;
  Engine::Ref<Engine::Object> ObjHelp;
  Engine::Ref<FirmWare::EventAdaptor> BtnClose, BtnFree, BtnAd, BtnShare, BtnHelp;

  static Engine::NodeList<UICompanysView> Nodes() {
    return {{"Content/Scroll/Viewport/Content", &UICompanysView::Animation},
            {"Content/Scroll/Viewport/Content/Place{i}/info", &UICompanysView::Items},
            {"Content/BtnClose", &UICompanysView::BtnClose},
            {"Content/BtnFree", &UICompanysView::BtnFree},
            {"Content/BtnAd", &UICompanysView::BtnAd},
            {"Content/BtnAd/LblTime", &UICompanysView::LblTime},
            {"Content/BtnShare", &UICompanysView::BtnShare},
            {"Content/BtnHelp", &UICompanysView::BtnHelp},
            {"Content/ObjHelp", &UICompanysView::ObjHelp}};
  }
  std::vector<std::string> AtlasNames() const override { return {"RoomInfo"}; }
};

}  // namespace Nuvor::Game
