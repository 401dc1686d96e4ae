/*
 * Puts a room's panel together from separate blocks: title, tip, tenant, offer, slots and two
 * panels that open over it. Each block brings its own list of nodes, and this class only decides
 * below which node it starts. Several nodes are bound twice, as a plain object to show or hide and
 * as the block that fills them.
 */
#pragma once

#include "presentation/ui/Sheet.h"
#include "rooms/OfferCard.h"
#include "rooms/RoomTip.h"
#include "rooms/RoomTitle.h"
#include "rooms/SlotList.h"
#include "rooms/TenantBlock.h"
#include "rooms/UIContractCancel.h"
#include "rooms/UIEmployeeInfo.h"

namespace Nuvor::Game {

// A room's panel: what it earns, who rents it, and what can be bought for it.
class UIRoomInfoView final : public Framework::Sheet {
 public:
  Engine::Ref<FirmWare::EventAdaptor> BtnMask, BtnClose;
  // These switch whole areas; Titles and FurDisplay are the same nodes on which Title and Offer
  // start.
  Engine::Ref<Engine::Object> Background, Titles, Company, FurDisplay, MoodTip, Hand;

  RoomTitle Title;
  RoomTip Tip;
  TenantBlock Tenant;
  OfferCard Offer;
  SlotList Slots;
  UIContractCancel Cancel;
  UIEmployeeInfo Employees;

  // Tenant starts at Content and not at Content/Company, since its own paths begin with Company
  // and it also needs `mat` beside that. Cancel and Employees lie outside Content and don't vanish
  // with it.
  static Engine::NodeList<UIRoomInfoView> Nodes() {
    return {{"Mask", &UIRoomInfoView::BtnMask},
            {"Content/bg", &UIRoomInfoView::Background},
            {"Content/Titles", &UIRoomInfoView::Titles},
            {"Content/Titles", &UIRoomInfoView::Title},
            {"Content/Titles/Wish", &UIRoomInfoView::Tip},
            {"Content/Titles/BtnClose", &UIRoomInfoView::BtnClose},
            {"Content/Company", &UIRoomInfoView::Company},
            {"Content", &UIRoomInfoView::Tenant},
            {"Content/FurDisplay", &UIRoomInfoView::FurDisplay},
            {"Content/FurDisplay", &UIRoomInfoView::Offer},
            {"Content/Scroll", &UIRoomInfoView::Slots},
            {"Content/ObjMoodTip", &UIRoomInfoView::MoodTip},
            {"UIContractCancel", &UIRoomInfoView::Cancel},
            {"UIEmployeeInfo", &UIRoomInfoView::Employees},
            {"E_G_Hand", &UIRoomInfoView::Hand}};
  }
  // Covers the blocks as well: TenantBlock and UIEmployeeInfo name no atlases and get their
  // sprites through the view handed to them.
  std::vector<std::string> AtlasNames() const override { return {"RoomInfo", "Shop", "Staff"}; }
};

}  // namespace Nuvor::Game
