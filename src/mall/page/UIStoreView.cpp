#include "mall/page/UIStoreView.h"

namespace Nuvor::Game {

Engine::NodeList<UIStoreView> UIStoreView::Nodes() {
  return {{"Content/Awnings", &UIStoreView::awnings},
          {"Content/Kitchen/Blackboard/{i}", &UIStoreView::blackboard},
          {"Content/Top/BtnClose", &UIStoreView::BtnClose},
          {"Content/Top/BtnRight", &UIStoreView::BtnRight},
          {"Content/Top/LblName", &UIStoreView::LblName},
          {"Content/Top/LblTitleLvl", &UIStoreView::LblTitleLvl},
          {"Content/Top/LblIncome", &UIStoreView::LblIncome},
          {"Content/Cooks/{i}", &UIStoreView::cooks, 0},
          {"Content/Bell", &UIStoreView::bell},
          {"Content/BtnMenu", &UIStoreView::BtnMenu},
          {"Content/BtnOrder", &UIStoreView::BtnOrder},
          {"Content/BtnInfo", &UIStoreView::BtnInfo},
          {"Content/BtnInfo/RedDot", &UIStoreView::ObjInfoRedDot},
          {"Content/BtnGo", &UIStoreView::BtnGo},
          {"Content/Menu", &UIStoreView::ObjMenu},
          {"Content/Menu/Scroll", &UIStoreView::menu},
          {"Content/Empty", &UIStoreView::ObjEmpty},
          {"Content/Order", &UIStoreView::ObjOrder},
          {"Content/Order/Scroll", &UIStoreView::ScrollOrder},
          {"Content/Order/Display/Dishes", &UIStoreView::dishScroll},
          {"Content/Order/Display/Dishes/Viewport/Content/Item", &UIStoreView::dishPattern},
          {"Content/Order/Display/LblRoom", &UIStoreView::orderRoom},
          {"Content/Order/Display/LblTotal", &UIStoreView::orderTotal},
          {"Content/Info", &UIStoreView::ObjInfo},
          {"Content/Info/LvlInfo/ObjStore/ImgStore", &UIStoreView::ImgStore},
          {"Content/Info/LvlInfo/LblLvl", &UIStoreView::LblLvl},
          {"Content/Info/LvlInfo/LblAward", &UIStoreView::LblAward},
          {"Content/Info/LvlInfo/LblAward/ImgStar/LblAwardStar", &UIStoreView::LblAwardStar},
          {"Content/Info/LvlInfo/LblAward/ImgNetWorth/LblAwardNetWorth", &UIStoreView::LblAwardNetWorth},
          {"Content/Info/LvlInfo/Layout/LblBuf", &UIStoreView::LblBuf},
          {"Content/Info/LvlInfo/Layout/LblCookBuf", &UIStoreView::LblCookBuf},
          {"Content/Info/LvlInfo/Layout/LblMenuTip", &UIStoreView::LblMenuTip},
          {"Content/Info/LvlInfo/Layout/Dishes/Item", &UIStoreView::nextPattern},
          {"Content/Info/LvlInfo/BtnLvlUp", &UIStoreView::BtnLvlUp},
          {"Content/Info/LvlInfo/BtnLvlUp/LblCost", &UIStoreView::LblCost},
          {"Content/Info/LvlInfo/BtnLvlUp/RedDot", &UIStoreView::levelUpDot},
          {"Content/Info/LvlInfo/ObjStar", &UIStoreView::LvlUpObjStar},
          {"Content/Info/LvlInfo/ObjStar/LblStar", &UIStoreView::LblStar},
          {"Content/Info/LvlInfo/ObjMax", &UIStoreView::LvlUpObjMax},
          {"Content/Info/Worker/Workers/Item", &UIStoreView::workerPattern},
          {"Content/Info/Worker/Pets/Item", &UIStoreView::petPattern},
          {"Content/ObjLock", &UIStoreView::ObjLock}};
}

void UIStoreView::OnInited() {
  constexpr size_t posts = 3;
  dishes.SetPattern(dishPattern);
  nextDishes.SetPattern(nextPattern);
  workers.SetPattern(workerPattern);
  pets.SetPattern(petPattern);
  workers.Resize(posts);
  pets.Resize(posts);
}

}  // namespace Nuvor::Game
