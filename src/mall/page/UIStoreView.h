/*
 * Holds the references through which the page of a store is filled, and no logic beyond that.
 * Small structs stand for pieces that occur more than once, each with a Nodes() table that pairs a
 * path in the template with a member. Such a path starts at the node the struct itself is bound
 * to, so one struct serves several places: Picture and Rate are each used by two members, Menu and
 * Post by two row lists each. Whoever fills the page works on these members and never searches the
 * tree by path himself.
 */
#pragma once

#include <array>

#include "engine/motion/ClipPlayer.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "foundation/input/EventAdaptor.h"
#include "mall/GainBoard.h"
#include "presentation/ui/RowList.h"
#include "presentation/ui/ScrollRectEx.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// The page of a store: its menu, its orders, and how it is doing.
class UIStoreView final : public Framework::View {
 public:
  template <class T>
  using Ref = Engine::Ref<T>;
  using Button = Ref<FirmWare::EventAdaptor>;

  // An empty path means the node the struct is bound to, so the tab's own node is the button and
  // ObjSelect lies below it.
  struct Tab {
    Button button;
    Ref<Engine::Object> select;
    static Engine::NodeList<Tab> Nodes() { return {{"", &Tab::button}, {"ObjSelect", &Tab::select}}; }
  };
  // A dish of the selected order.
  struct Dish {
    Ref<Engine::Image> ImgIcon;
    Ref<Engine::Label> LblName, LblPrice, LblNum;
    Ref<Engine::Image> ObjNum, ImgNumBg;
    // ImgNumBg and LblNum are found below ObjNum, so renaming that node in the template breaks all
    // three paths.
    static Engine::NodeList<Dish> Nodes() {
      return {{"ImgIcon", &Dish::ImgIcon},          {"LblName", &Dish::LblName},
              {"LblPrice", &Dish::LblPrice},        {"ObjNum", &Dish::ObjNum},
              {"ObjNum/ImgNumBg", &Dish::ImgNumBg}, {"ObjNum/LblNum", &Dish::LblNum}};
    }
  };
  struct Menu {
    Ref<Engine::Image> ImgIcon;
    static Engine::NodeList<Menu> Nodes() { return {{"ImgIcon", &Menu::ImgIcon}}; }
  };
  // How it looks at a level.
  struct Picture {
    // root and motion are both bound to the empty path: one node, taken once as an object and once
    // as its clip player. The node therefore has to carry a ClipPlayer itself; one on a child
    // isn't found.
    Ref<Engine::Object> root, house;
    Ref<Engine::ClipPlayer> motion;
    Ref<Engine::Image> ImgStore;
    Ref<Engine::Label> LblLvl;
    static Engine::NodeList<Picture> Nodes() {
      return {{"", &Picture::root},
              {"", &Picture::motion},
              {"House", &Picture::house},
              {"House/ImgStore", &Picture::ImgStore},
              {"Chip/LblLvl", &Picture::LblLvl}};
    }
  };
  // What that is good for, in percent.
  struct Rate {
    Ref<Engine::Label> now, next;
    Ref<Engine::Object> arrow;
    // The paths begin with Rates, so a Rate is bound to the node above that one, not to Rates
    // itself.
    static Engine::NodeList<Rate> Nodes() {
      return {{"Rates/Now", &Rate::now}, {"Rates/Next", &Rate::next}, {"Rates/Arrow", &Rate::arrow}};
    }
  };
  // Where a worker or a pet can be.
  struct Post {
    Button button, BtnHelp, BtnAward;
    Ref<Engine::Image> ImgIcon;
    Ref<Engine::Object> ObjAdd, ObjLock;
    Ref<Engine::Label> LblStar;  // how many open it
    // ObjAdd belongs to the node ImgAdd, the one row here where member and node differ in name.
    // LblStar sits inside ObjLock and is reached through it.
    static Engine::NodeList<Post> Nodes() {
      return {{"", &Post::button},
              {"BtnHelp", &Post::BtnHelp},
              {"BtnAward", &Post::BtnAward},
              {"ImgIcon", &Post::ImgIcon},
              {"ImgAdd", &Post::ObjAdd},
              {"ObjLock", &Post::ObjLock},
              {"ObjLock/LblStar", &Post::LblStar}};
    }
  };

  Ref<Engine::Object> awnings;  // by stores
  Button BtnClose, BtnRight, BtnGo, BtnPosts;
  Ref<Engine::Label> LblName, LblTitleLvl, LblIncome, kitchenText, whyEmpty;
  // Three of each is fixed by the type; a template with a fourth needs a larger array here and
  // more rows in Nodes().
  std::array<Ref<Engine::Image>, 3> cooks, blackboard;
  Ref<Engine::ClipPlayer> bell;
  Tab BtnMenu, BtnOrder, BtnInfo;
  Ref<Engine::Object> ObjInfoRedDot, ObjMenu, ObjOrder, ObjInfo, ObjEmpty;
  Ref<Engine::Object> ObjLock;  // takes all taps
  Ref<Framework::ScrollRectEx> menu, ScrollOrder;

  Ref<Engine::ScrollView> dishScroll;
  Ref<Engine::Object> dishPattern;
  Framework::RowList<Dish> dishes;
  Ref<Engine::Label> orderRoom, orderTotal;

  Picture present, next;
  GainBoard gains;
  Rate income, speed;
  Ref<Engine::Label> LblAwardStar, LblAwardNetWorth, LblCost, LblStar, LblLaterCost;
  Ref<Engine::Image> ImgCost, ImgLaterCost;
  Ref<Engine::Slider> stars;
  Ref<Engine::Object> arrow, LblAward, nextDishesCard, LvlUpObjStar, LvlUpObjMax, levelUpDot, nextPattern,
      menuPattern, workerPattern, petPattern;
  Button BtnLvlUp;
  Framework::RowList<Menu> nextDishes, allDishes;
  Framework::RowList<Post> workers, pets;

  // The table for the page's own members is defined outside the header, unlike those of the nested
  // structs. A member added above needs a row there, or it stays unbound.
  static Engine::NodeList<UIStoreView> Nodes();
  std::vector<std::string> AtlasNames() const override { return {"Store", "Compose", "IconBig"}; }
  void OnInited() override;
};

}  // namespace Nuvor::Game
