/*
 * Describes the parts of the activity panel: the view itself and three kinds of rows, for
 * activities, gifts and the contents of a gift. Each type has a Nodes table that pairs paths with
 * its members. The paths of a row start at the row, those of the view at its root. The members
 * that other code fills or listens to are public; only the patterns of the lists are private.
 */
#pragma once

#include "engine/motion/ClipPlayer.h"
#include "engine/text/Label.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/Slider.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/RowList.h"
#include "presentation/ui/ScrollRectEx.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// Something to be done so many times a day.
struct ActivityItem {
  // claimFace is the picture on the same node as claimBtn, so the look of the button can change
  // apart from its input.
  Engine::Ref<Engine::Image> paper, tile, icon, claimFace;
  Engine::Ref<Engine::Label> detail, process, points, claimText;
  Engine::Ref<Engine::Slider> progress;
  Engine::Ref<FirmWare::EventAdaptor> gotoBtn, claimBtn;

  // A path here must match the name of its node, so whoever renames one has to change the other.
  static Engine::NodeList<ActivityItem> Nodes() {
    return {{"frame", &ActivityItem::paper},
            {"frame/tile", &ActivityItem::tile},
            {"frame/icon", &ActivityItem::icon},
            {"frame/detail", &ActivityItem::detail},
            {"frame/progress", &ActivityItem::progress},
            {"frame/progress/text", &ActivityItem::process},
            {"frame/reward/num", &ActivityItem::points},
            {"frame/gotoBtn", &ActivityItem::gotoBtn},
            {"frame/claimBtn", &ActivityItem::claimBtn},
            {"frame/claimBtn", &ActivityItem::claimFace},
            {"frame/claimBtn/text", &ActivityItem::claimText}};
  }
};

// A gift for points.
struct ActivityGift {
  Engine::Ref<Engine::Group> group;
  Engine::Ref<FirmWare::EventAdaptor> button;
  // The icon, the button and the player all sit on the node "icon".
  Engine::Ref<Engine::Image> icon;
  Engine::Ref<Engine::ClipPlayer> player;
  Engine::Ref<Engine::Object> locked, unlock;
  Engine::Ref<Engine::Label> num, points;

  // The empty path is the row itself, which carries the group.
  static Engine::NodeList<ActivityGift> Nodes() {
    return {{"", &ActivityGift::group},        {"icon", &ActivityGift::button},
            {"icon", &ActivityGift::icon},     {"icon", &ActivityGift::player},
            {"locked", &ActivityGift::locked}, {"unlock", &ActivityGift::unlock},
            {"num", &ActivityGift::num},       {"points/num", &ActivityGift::points}};
  }
};

// One thing in a gift that can't be had yet.
struct GiftContent {
  Engine::Ref<Engine::Image> icon;
  Engine::Ref<Engine::Label> num, name;

  static Engine::NodeList<GiftContent> Nodes() {
    return {{"icon", &GiftContent::icon}, {"num", &GiftContent::num}, {"name", &GiftContent::name}};
  }
};

// How busy the day and the week were: a tram ride past the gifts of the day.
class UIActivityView final : public Framework::View {
 public:
  // btnGift is the closing button inside the preview, not one that opens a gift.
  Engine::Ref<FirmWare::EventAdaptor> btnQuit, btnGift;
  Engine::Ref<Engine::Label> txDaily, txDailyTime, txWeek, txWeekTime;
  Engine::Ref<Engine::Slider> sldProg;
  Engine::Ref<Engine::RawImage> bg;
  // The ActivityItem rows lie below this one's content and have no RowList here, unlike the gifts.
  Engine::Ref<Framework::ScrollRectEx> scrollRect;
  // Stands beside RootPanel and not below it, so switching off RootPanel leaves it as it is.
  Engine::Ref<Engine::Object> giftPanel;

  // These have no pattern before OnInited has run, so rows can be asked for only after it.
  Framework::RowList<ActivityGift> dailyList, weekList;
  Framework::RowList<GiftContent> giftList;

  static Engine::NodeList<UIActivityView> Nodes();
  void OnInited() override;
  std::vector<std::string> AtlasNames() const override { return {"Tasks"}; }

 private:
  // The nodes from which the three lists make their rows; OnInited hands them over.
  Engine::Ref<Engine::Object> dailyBlock, weekBlock, giftItem;
};

}  // namespace Nuvor::Game
