#pragma once

#include <array>

#include "engine/motion/ClipPlayer.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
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

  struct Tab {
    Button button;
    Ref<Engine::Object> select;
    static Engine::NodeList<Tab> Nodes() { return {{"", &Tab::button}, {"ObjSelect", &Tab::select}}; }
  };
  // A dish of the selected order, or one that the next level brings.
  struct Dish {
    Ref<Engine::Image> ImgIcon;
    Ref<Engine::Label> LblName, LblPrice, LblNum;
    Ref<Engine::Image> ObjNum;
    static Engine::NodeList<Dish> Nodes() {
      return {{"ImgIcon", &Dish::ImgIcon},
              {"LblName", &Dish::LblName},
              {"LblPrice", &Dish::LblPrice},
              {"ObjNum", &Dish::ObjNum},
              {"ObjNum/LblNum", &Dish::LblNum}};
    }
  };
  struct NextDish {
    Ref<Engine::Image> ImgIcon;
    Ref<Engine::Label> Lbl;
    static Engine::NodeList<NextDish> Nodes() {
      return {{"ImgIcon", &NextDish::ImgIcon}, {"Lbl", &NextDish::Lbl}};
    }
  };
  // Where a worker or a pet can be.
  struct Post {
    Button button, BtnHelp, BtnAward;
    Ref<Engine::Image> ImgIcon;
    Ref<Engine::Object> ObjAdd, ObjLock;
    static Engine::NodeList<Post> Nodes() {
      return {{"", &Post::button},         {"BtnHelp", &Post::BtnHelp}, {"BtnAward", &Post::BtnAward},
              {"ImgIcon", &Post::ImgIcon}, {"ImgAdd", &Post::ObjAdd},   {"ObjLock", &Post::ObjLock}};
    }
  };

  Ref<Engine::Object> awnings;  // by stores
  Button BtnClose, BtnRight, BtnGo;
  Ref<Engine::Label> LblName, LblTitleLvl, LblIncome;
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

  Ref<Engine::Image> ImgStore;
  Ref<Engine::Label> LblLvl, LblBuf, LblCookBuf, LblMenuTip, LblAwardStar, LblAwardNetWorth, LblCost, LblStar;
  Ref<Engine::Object> LblAward, LvlUpObjStar, LvlUpObjMax, levelUpDot, nextPattern, workerPattern, petPattern;
  Button BtnLvlUp;
  Framework::RowList<NextDish> nextDishes;
  Framework::RowList<Post> workers, pets;

  static Engine::NodeList<UIStoreView> Nodes();
  std::vector<std::string> AtlasNames() const override { return {"Store", "Compose", "IconBig"}; }
  void OnInited() override;
};

}  // namespace Nuvor::Game
