/*
 * Binds the widgets of the main screen to typed fields, so that the code that drives the screen
 * works with members and not with paths. Nodes() pairs a path in the view's tree with a pointer to
 * the field that holds what is found there. Beyond its layer and its atlas the class has no
 * behaviour of its own: other classes read and change the fields directly. WaitingMarks drives the
 * widgets under Waiting and reads BtnTask and eventArea, while FlyIcons lets stars fly to
 * TransStar.
 */
#pragma once

#include "engine/motion/ClipPlayer.h"
#include "engine/text/Label.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// The screen that is always there: what the player has, the ways into all features, and who has come to see
// the boss.
class UIHostView final : public Framework::View {
 public:
  using Button = Engine::Ref<FirmWare::EventAdaptor>;

  // The row with the empty path fills it, so it comes from the view's own root and not from a
  // child.
  Engine::Ref<Engine::Group> group;

  // What the player has
  Engine::Ref<Engine::Object> TransStar;  // where stars fly to
  // The two grounds lie right under Top, each icon two steps further down inside its ground.
  // Whoever switches a ground off takes its icon, number and button along.
  Engine::Ref<Engine::Object> CashBg, DiamondBg, cashIcon, diamondIcon;
  Engine::Ref<Engine::Label> LblStar, LblCash, LblIncome, LblDiamond, LblPower;
  Engine::Ref<Engine::Slider> SliderPower;
  // The bar inside SliderPower: its length is the slider's affair, this gives access to the
  // picture itself.
  Engine::Ref<Engine::Image> FillPower;
  Engine::Ref<Engine::Object> PowerBg, PowerAlarm;
  // ObjCashMax holds BtnBank, so the way to the bank comes and goes with it. helpInfo_reputation
  // hangs right under Content, outside the star's node.
  Engine::Ref<Engine::Object> ObjCashMax, helpInfo_reputation;
  Engine::Ref<Engine::Object> Payment;  // on its way to a new room
  // BtnStar is the parent of TransStar and LblStar. FlyIcons hands that same node to a swarm of
  // stars as their counter, so the icon has to stay a direct child of it.
  Button BtnStar, BtnPower, BtnBank;    // the last one while the purse is full

  // What the last rent was made of
  Engine::Ref<Engine::Object> ObjCashTips, incomeParts, ObjPet, ObjOriginManagerItem;
  // LblCashTipsNum stands beside the Layout, the other two within parts of it. Its node is spelt
  // LblCashTipNum, and the row in Nodes() has to follow the node, not the field.
  Engine::Ref<Engine::Label> LblCashTipsNum, LblBuildingNum, LblPetNum;

  // The game's own clock
  Engine::Ref<Engine::Object> ImgDay, ImgNight;
  // Shares its frame with the two icons of day and night, which are separate objects and are
  // switched one by one.
  Engine::Ref<Engine::Label> TimeTxt;

  // What the player works towards
  Button BtnGoal;
  // Icon, slider and text are children of BtnGoal, so hiding the button hides the goal as a whole.
  Engine::Ref<Engine::Image> ImgGoal;
  Engine::Ref<Engine::Slider> SliderGoal;
  Engine::Ref<Engine::Label> LblGoal;

  // Ways into the features: in the dock, in the menu that unfolds, and elsewhere
  Engine::Ref<Engine::Object> bottom, middle, dock, menu, menuList, BtnMapGuide;
  // WaitingMarks uses BtnTask as its probe: while that button is in reach, the player counts as
  // being at the main screen. While it isn't, the marks are hidden and the time before a greeting
  // starts again at zero.
  Button BtnMap, BtnTask, BtnCompose, BtnShop, BtnPhone, BtnGiftCenter;
  // btnMenu lies outside goMenu and btnMenuExit inside it, so the way in can be seen while the
  // menu is off, and the way out goes with the menu.
  Button btnMenu, btnMenuExit;
  // All six lie in menuList. Two nodes are named otherwise than their fields: BtnActivity is
  // BtnAct, btnSetting is SettingBtn.
  Button BtnCollect, BtnActivity, BtnWheel, BtnPet, btnSetting, btnTreeHole;
  Button BtnDiamond, BtnGM;
  Button btnReturn, BtnRecord;
  Engine::Ref<Engine::Object> returnHome, returnBack;  // what the first of them says
  // The picture on BtnRecord's own node: that path stands twice in Nodes(), once for the button
  // and once for this.
  Engine::Ref<Engine::Image> ImgRecord;

  // What waits behind them
  Engine::Ref<Engine::Image> MapRedDot, TaskRP, ComposeRD, ShopRP, PhoneRP, GiftCenterRD;
  // MenuRD sits on btnMenu; the other four sit on buttons inside the menu, where they can't be
  // seen until it unfolds.
  Engine::Ref<Engine::Image> MenuRD, ActivityRP, WheelRD, PetRD, ObjRedDotTreeHole;
  // The number inside PhoneRP, so it goes with that dot.
  Engine::Ref<Engine::Label> LblPhoneRP;

  // Offers
  Engine::Ref<Engine::Object> ShopList;
  // BtnPacks stands right under Mid, BtnTrial and BtnPiggy on the shelf beside ShopList, the other
  // five inside ShopList. Switching ShopList off therefore leaves three of the eight in place.
  Button BtnPacks, BtnGlowUp, BtnMoving, BtnNew, BtnCash, BtnGroup, BtnTrial, BtnPiggy;
  Engine::Ref<Engine::Label> LblGlowUp, LblMoving, LblPiggy;
  Engine::Ref<Engine::Image> BtnPacksRedDot, BtnNewRedDot, BtnGroupRedDot;
  // LblPiggy lies within this slider, in its fill area, and not beside it.
  Engine::Ref<Engine::Slider> SliderPiggy;

  // Who has come to see the boss, and what waits
  Engine::Ref<Engine::Object> eventArea;
  // Taken from the same node as eventArea: that one is the object, this the player of its clips.
  Engine::Ref<Engine::ClipPlayer> areaAnim;
  // A child of eventArea. WaitingMarks counts the children there that are switched on, at 100
  // units each, and keeps its marks at the right edge below them, so another child moves those
  // marks too.
  Button BtnVisitors;
  Engine::Ref<Engine::Image> VisitorsRD;
  Engine::Ref<Engine::Label> LblVisitors;
  // These lie in eventRoot in the bottom part, not in eventArea, so WaitingMarks doesn't count
  // them.
  Button BtnFocus, BtnOrder, BtnStore, BtnFrog;

  // What was finished while the player was away
  Engine::Ref<Engine::Object> Waiting, WaitingMark, WaitingTang;
  // Both lie inside WaitingTang, which is scaled as a whole. WaitingMark is the pattern from which
  // the pins are made, so it has to hold the children that WaitingMarks::Pin::Nodes() names.
  Engine::Ref<Engine::Label> WaitingGreeting, WaitingList;

  // From house to house of the yard, and through the floors of a house in the town
  Engine::Ref<Engine::Object> ObjStair, houseUI;
  // Two pairs with like names: BtnUp and BtnDown belong to ObjStair, the other two to houseUI.
  // ObjStair lies in the bottom part and houseUI right under Content, so hiding bottom hides just
  // the first pair.
  Button BtnUp, BtnDown, btnFloorUp, btnFloorDown;
  Engine::Ref<Engine::Label> LblFloor, floorNum;

  // Pointers to members let one table serve whichever instance is being filled. A new widget needs
  // a field and a row here, and a node that is renamed or moved needs its row changed: the
  // compiler can't check the paths.
  static Engine::NodeList<UIHostView> Nodes() {
    // The field's type decides what is taken from a node: the object itself, or a part of it such
    // as a button, label or image. That is how two rows can share one path, as for BtnRecord and
    // EventArea. Spaces belong to a path, as in "Fill Area".
    return {{"", &UIHostView::group},
            {"Content/Top/Star/Icon", &UIHostView::TransStar},
            {"Content/Top/Star", &UIHostView::BtnStar},
            {"Content/Top/Star/LblStar", &UIHostView::LblStar},
            {"Content/HelpInfo_reputation", &UIHostView::helpInfo_reputation},
            {"Content/Top/CashBg", &UIHostView::CashBg},
            {"Content/Top/DiamondBg", &UIHostView::DiamondBg},
            {"Content/Top/CashBg/Cash/Icon", &UIHostView::cashIcon},
            {"Content/Top/DiamondBg/Diamond/Icon", &UIHostView::diamondIcon},
            {"Content/Top/CashBg/Cash/LblCash", &UIHostView::LblCash},
            {"Content/Top/CashBg/Cash/LblIncome", &UIHostView::LblIncome},
            {"Content/Top/CashBg/Cash/Max", &UIHostView::ObjCashMax},
            {"Content/Top/CashBg/Cash/Max/BtnBank", &UIHostView::BtnBank},
            {"Content/Top/CashBg/Cash/CashTips", &UIHostView::ObjCashTips},
            {"Content/Top/CashBg/Cash/CashTips/LblCashTipNum", &UIHostView::LblCashTipsNum},
            {"Content/Top/CashBg/Cash/CashTips/Layout", &UIHostView::incomeParts},
            {"Content/Top/CashBg/Cash/CashTips/Layout/ObjBuilding/LblNum", &UIHostView::LblBuildingNum},
            {"Content/Top/CashBg/Cash/CashTips/Layout/ObjPet", &UIHostView::ObjPet},
            {"Content/Top/CashBg/Cash/CashTips/Layout/ObjPet/LblNum", &UIHostView::LblPetNum},
            {"Content/Top/CashBg/Cash/CashTips/Layout/ObjManager", &UIHostView::ObjOriginManagerItem},
            {"Content/Top/DiamondBg/Diamond/LblDiamond", &UIHostView::LblDiamond},
            {"Content/Top/DiamondBg/BtnDiamond", &UIHostView::BtnDiamond},
            {"Content/Top/PowerBg", &UIHostView::PowerBg},
            {"Content/Top/PowerBg/Power/LblPower", &UIHostView::LblPower},
            {"Content/Top/PowerBg/Power/BtnPower", &UIHostView::BtnPower},
            {"Content/Top/PowerBg/Power/Slider", &UIHostView::SliderPower},
            {"Content/Top/PowerBg/Power/Slider/Back/Fill", &UIHostView::FillPower},
            {"Content/Top/PowerBg/Power/Alarm", &UIHostView::PowerAlarm},

            {"Content/Mid", &UIHostView::middle},
            {"Content/Mid/CurrTimeFrame/icon_day", &UIHostView::ImgDay},
            {"Content/Mid/CurrTimeFrame/icon_night", &UIHostView::ImgNight},
            {"Content/Mid/CurrTimeFrame/gameTimeTxt", &UIHostView::TimeTxt},
            {"Content/Mid/Goal", &UIHostView::BtnGoal},
            {"Content/Mid/Goal/Icon", &UIHostView::ImgGoal},
            {"Content/Mid/Goal/Slider", &UIHostView::SliderGoal},
            {"Content/Mid/Goal/Text", &UIHostView::LblGoal},

            {"Content/Mid/BtnPacks", &UIHostView::BtnPacks},
            {"Content/Mid/BtnPacks/RedPoint", &UIHostView::BtnPacksRedDot},
            {"Content/Mid/Shelf/ShopList", &UIHostView::ShopList},
            {"Content/Mid/Shelf/ShopList/BtnGlowUp", &UIHostView::BtnGlowUp},
            {"Content/Mid/Shelf/ShopList/BtnGlowUp/name", &UIHostView::LblGlowUp},
            {"Content/Mid/Shelf/ShopList/BtnMoving", &UIHostView::BtnMoving},
            {"Content/Mid/Shelf/ShopList/BtnMoving/name", &UIHostView::LblMoving},
            {"Content/Mid/Shelf/ShopList/BtnNew", &UIHostView::BtnNew},
            {"Content/Mid/Shelf/ShopList/BtnNew/RedPoint", &UIHostView::BtnNewRedDot},
            {"Content/Mid/Shelf/ShopList/BtnCash", &UIHostView::BtnCash},
            {"Content/Mid/Shelf/ShopList/BtnGroup", &UIHostView::BtnGroup},
            {"Content/Mid/Shelf/ShopList/BtnGroup/RedPoint", &UIHostView::BtnGroupRedDot},
            {"Content/Mid/Shelf/BtnTrial", &UIHostView::BtnTrial},
            {"Content/Mid/Shelf/BtnPiggy", &UIHostView::BtnPiggy},
            {"Content/Mid/Shelf/BtnPiggy/sld_Piggy", &UIHostView::SliderPiggy},
            {"Content/Mid/Shelf/BtnPiggy/sld_Piggy/Fill Area/tx_Piggy", &UIHostView::LblPiggy},

            {"Content/Bottom", &UIHostView::bottom},
            {"Content/Bottom/Dock", &UIHostView::dock},
            {"Content/Bottom/BtnMap", &UIHostView::BtnMap},
            {"Content/Bottom/BtnMap/RedPoint", &UIHostView::MapRedDot},
            {"Content/Bottom/BtnMap/E_G_Hand", &UIHostView::BtnMapGuide},
            {"Content/Bottom/BtnTask", &UIHostView::BtnTask},
            {"Content/Bottom/BtnTask/RedPoint", &UIHostView::TaskRP},
            {"Content/Bottom/BtnCompose", &UIHostView::BtnCompose},
            {"Content/Bottom/BtnCompose/RedPoint", &UIHostView::ComposeRD},
            {"Content/Bottom/BtnShop", &UIHostView::BtnShop},
            {"Content/Bottom/BtnShop/RedPoint", &UIHostView::ShopRP},
            {"Content/Bottom/BtnPhone", &UIHostView::BtnPhone},
            {"Content/Bottom/BtnPhone/RedPoint", &UIHostView::PhoneRP},
            {"Content/Bottom/BtnPhone/RedPoint/Text", &UIHostView::LblPhoneRP},
            {"Content/Bottom/BtnGiftCenter", &UIHostView::BtnGiftCenter},
            {"Content/Bottom/BtnGiftCenter/RedPoint", &UIHostView::GiftCenterRD},
            {"Content/Bottom/eventRoot/BtnFocus", &UIHostView::BtnFocus},
            {"Content/Bottom/eventRoot/BtnOrder", &UIHostView::BtnOrder},
            {"Content/Bottom/eventRoot/BtnStore", &UIHostView::BtnStore},
            {"Content/Bottom/eventRoot/BtnFrog", &UIHostView::BtnFrog},
            {"Content/Bottom/BtnRecord", &UIHostView::BtnRecord},
            {"Content/Bottom/BtnRecord", &UIHostView::ImgRecord},
            {"Content/Bottom/ObjStair", &UIHostView::ObjStair},
            {"Content/Bottom/ObjStair/BtnUp", &UIHostView::BtnUp},
            {"Content/Bottom/ObjStair/BtnDown", &UIHostView::BtnDown},
            {"Content/Bottom/ObjStair/LblFloor", &UIHostView::LblFloor},

            {"Content/Payment", &UIHostView::Payment},
            {"Content/Waiting", &UIHostView::Waiting},
            {"Content/Waiting/Mark", &UIHostView::WaitingMark},
            {"Content/Waiting/Tang", &UIHostView::WaitingTang},
            {"Content/Waiting/Tang/Words/Greeting", &UIHostView::WaitingGreeting},
            {"Content/Waiting/Tang/Words/List", &UIHostView::WaitingList},

            {"Content/HouseUI", &UIHostView::houseUI},
            {"Content/HouseUI/up", &UIHostView::btnFloorUp},
            {"Content/HouseUI/down", &UIHostView::btnFloorDown},
            {"Content/HouseUI/floorNum", &UIHostView::floorNum},
            {"Content/BtnGM", &UIHostView::BtnGM},
            {"Content/BtnReturn", &UIHostView::btnReturn},
            {"Content/BtnReturn/Home", &UIHostView::returnHome},
            {"Content/BtnReturn/Back", &UIHostView::returnBack},
            {"Content/BtnMenu", &UIHostView::btnMenu},
            {"Content/BtnMenu/RedPoint", &UIHostView::MenuRD},
            {"Content/goMenu", &UIHostView::menu},
            {"Content/goMenu/Btn", &UIHostView::btnMenuExit},
            {"Content/goMenu/Menu", &UIHostView::menuList},
            {"Content/goMenu/Menu/BtnCollect", &UIHostView::BtnCollect},
            {"Content/goMenu/Menu/BtnAct", &UIHostView::BtnActivity},
            {"Content/goMenu/Menu/BtnAct/RedPoint", &UIHostView::ActivityRP},
            {"Content/goMenu/Menu/BtnWheel", &UIHostView::BtnWheel},
            {"Content/goMenu/Menu/BtnWheel/RedPoint", &UIHostView::WheelRD},
            {"Content/goMenu/Menu/BtnPet", &UIHostView::BtnPet},
            {"Content/goMenu/Menu/BtnPet/RedPoint", &UIHostView::PetRD},
            {"Content/goMenu/Menu/SettingBtn", &UIHostView::btnSetting},
            {"Content/goMenu/Menu/BtnTreeHole", &UIHostView::btnTreeHole},
            {"Content/goMenu/Menu/BtnTreeHole/RedPoint", &UIHostView::ObjRedDotTreeHole},
            {"Content/goMenu/EventArea", &UIHostView::eventArea},
            {"Content/goMenu/EventArea", &UIHostView::areaAnim},
            {"Content/goMenu/EventArea/BtnVisitors", &UIHostView::BtnVisitors},
            {"Content/goMenu/EventArea/BtnVisitors/RedPoint", &UIHostView::VisitorsRD},
            {"Content/goMenu/EventArea/BtnVisitors/RedPoint/Text", &UIHostView::LblVisitors}};
  }

  // Other screens can lie in front of this one: FlyIcons::IsCovered looks for them before a gain
  // flies to a counter here.
  Game::eUILayerType LayerType() const override { return Game::eUILayerType::Default; }
  // WaitingMarks fetches the sprites of its pins through this view's GetSprite, by names such as
  // "wait-key" and "scroll".
  std::vector<std::string> AtlasNames() const override { return {"Waiting"}; }
};

}  // namespace Nuvor::Game
