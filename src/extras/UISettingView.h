/*
 * Binds the nodes of the settings screen to typed members, on which the controller and its parts
 * work. Each Nodes list pairs a path with a member. A nested struct brings a list of its own,
 * whose paths continue from the node given for the struct: musicOff followed by block/txt leads to
 * the label of the music switch.
 */
#pragma once

#include "engine/text/Label.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Image.h"
#include "extras/MinigameList.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/text/LanguageText.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// A switch with a knob that slides.
struct SettingToggle {
  // The empty path stands for the switch's own node. Its width therefore sets how far the knob
  // slides, and hiding it hides the whole switch.
  Engine::Ref<FirmWare::EventAdaptor> button;
  Engine::Ref<Engine::Image> knob;
  Engine::Ref<Engine::Label> text;
  static Engine::NodeList<SettingToggle> Nodes() {
    return {
        {"", &SettingToggle::button}, {"block", &SettingToggle::knob}, {"block/txt", &SettingToggle::text}};
  }
};

// A way to one of the town's pages in the web. The first visit earns something: the dot says so.
struct PageButton {
  Engine::Ref<FirmWare::EventAdaptor> button;
  // Enabled until the page was visited; only the image is switched, not its object.
  Engine::Ref<Engine::Image> redDot;
  static Engine::NodeList<PageButton> Nodes() {
    return {{"", &PageButton::button}, {"RedPoint", &PageButton::redDot}};
  }
};

class UISettingView final : public Framework::View {
 public:
  template <class T>
  using Ref = Engine::Ref<T>;
  using Button = Ref<FirmWare::EventAdaptor>;

  SettingToggle btnBGM, btnSound;
  PageButton BtnChat, BtnFriends;
  // TownPages switches FollowRoot on or off and changes the height of RootPanel to fit.
  Ref<Engine::Object> RootPanel, FollowRoot;
  Ref<Engine::DropDown> dlLanguage;
  Ref<Engine::Label> verson, ID, saveTime, saveStar, loadDesc;
  // BtnLeft lies outside RootPanel. Its taps are counted by the controller and have no visible
  // answer until there are enough.
  Button btnClose, btnGift, btnCloudStorage, btnReset, BtnWx, BtnLeft;
  // Bound with an empty path, so the paths in the panel's own list start at the root of the
  // screen.
  MinigameList::Panel minigames;
  Ref<Engine::Object> resetRoot, savePanel, loadPanel;
  Button btnResetCancel, btnResetSure, btnCloseSave, btnLoad, btnSave, btnLoadCancel, btnLoadSure;

  // The paths have to match the names of the nodes letter by letter, odd spellings such as verson
  // included; a member can be renamed freely, a path only together with its node. One node may
  // serve two members: SavePanel is both the object savePanel and the button btnCloseSave.
  static Engine::NodeList<UISettingView> Nodes() {
    return {{"RootPanel", &UISettingView::RootPanel},
            {"RootPanel/HeadPanel/verson", &UISettingView::verson},
            {"RootPanel/HeadPanel/btn_close", &UISettingView::btnClose},
            {"RootPanel/MidPanel/musicOff", &UISettingView::btnBGM},
            {"RootPanel/MidPanel/soundOff", &UISettingView::btnSound},
            {"RootPanel/MidPanel/languageSwitch/Dropdown", &UISettingView::dlLanguage},
            {"RootPanel/MidPanel/btn_area/gift", &UISettingView::btnGift},
            {"RootPanel/MidPanel/btn_area/cloud_storage", &UISettingView::btnCloudStorage},
            {"RootPanel/MidPanel/btn_area/BtnWx", &UISettingView::BtnWx},
            {"", &UISettingView::minigames},
            {"RootPanel/follow", &UISettingView::FollowRoot},
            {"RootPanel/follow/Pages/BtnChat", &UISettingView::BtnChat},
            {"RootPanel/follow/Pages/BtnFriends", &UISettingView::BtnFriends},
            {"RootPanel/storageClear/resetBtn", &UISettingView::btnReset},
            {"RootPanel/ID", &UISettingView::ID},
            {"BtnLeft", &UISettingView::BtnLeft},
            {"ResetPanel", &UISettingView::resetRoot},
            {"ResetPanel/Content/cancelBtn", &UISettingView::btnResetCancel},
            {"ResetPanel/Content/sureBtn", &UISettingView::btnResetSure},
            {"SavePanel", &UISettingView::savePanel},
            {"SavePanel", &UISettingView::btnCloseSave},
            {"SavePanel/Content/time", &UISettingView::saveTime},
            {"SavePanel/Content/star/txt", &UISettingView::saveStar},
            {"SavePanel/Content/BtnLoad", &UISettingView::btnLoad},
            {"SavePanel/Content/BtnSave", &UISettingView::btnSave},
            {"LoadPanel", &UISettingView::loadPanel},
            {"LoadPanel/Content/desc", &UISettingView::loadDesc},
            {"LoadPanel/Content/cancelBtn", &UISettingView::btnLoadCancel},
            {"LoadPanel/Content/sureBtn", &UISettingView::btnLoadSure}};
  }
  std::vector<std::string> AtlasNames() const override { return {"Setting"}; }
  bool HasBanner() const override { return true; }
  Game::eCachePriority CachePriority() const override { return eCachePriority::NORMAL; }
};

}  // namespace Nuvor::Game
