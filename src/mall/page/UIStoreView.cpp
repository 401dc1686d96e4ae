/*
 * Ties the members of the store view to the nodes of its scene and prepares the lists that grow
 * from a pattern. Nodes supplies the pairs of path and member, and OnInited then works with the
 * patterns found that way. The tabs and StorePage fill the result with content; nothing here
 * depends on a particular store.
 */
#include "mall/page/UIStoreView.h"

namespace Nuvor::Game {

// The paths must match the scene exactly, so a node that is renamed or moved there has to be
// changed here as well. Where a path has {i}, the member holds a row of numbered nodes; StorePage
// goes through blackboard and cooks by index and asks for their size. Nodes that are switched as a
// whole, such as Content/Order, are listed besides the parts inside them, so one SetActive shows
// or hides the whole tab.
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
          {"Content/BtnGo/LblCost", &UIStoreView::kitchenText},
          {"Content/Menu", &UIStoreView::ObjMenu},
          {"Content/Menu/Scroll", &UIStoreView::menu},
          {"Content/Empty", &UIStoreView::ObjEmpty},
          {"Content/Empty/Text", &UIStoreView::whyEmpty},
          {"Content/Empty/BtnPosts", &UIStoreView::BtnPosts},
          {"Content/Order", &UIStoreView::ObjOrder},
          {"Content/Order/Scroll", &UIStoreView::ScrollOrder},
          {"Content/Order/Display/Dishes", &UIStoreView::dishScroll},
          {"Content/Order/Display/Dishes/Viewport/Content/Item", &UIStoreView::dishPattern},
          {"Content/Order/Display/LblRoom", &UIStoreView::orderRoom},
          {"Content/Order/Display/LblTotal", &UIStoreView::orderTotal},
          {"Content/Info", &UIStoreView::ObjInfo},
          {"Content/Info/LvlInfo/Now", &UIStoreView::present},
          {"Content/Info/LvlInfo/Arrow", &UIStoreView::arrow},
          {"Content/Info/LvlInfo/Next", &UIStoreView::next},
          {"Content/Info/LvlInfo/LblBuf", &UIStoreView::income},
          {"Content/Info/LvlInfo/LblCookBuf", &UIStoreView::speed},
          {"Content/Info/LvlInfo/Dishes", &UIStoreView::nextDishesCard},
          {"Content/Info/LvlInfo/Dishes/List/Item", &UIStoreView::nextPattern},
          {"Content/Info/LvlInfo/LblAward", &UIStoreView::LblAward},
          {"Content/Info/LvlInfo/LblAward/ImgStar/LblAwardStar", &UIStoreView::LblAwardStar},
          {"Content/Info/LvlInfo/LblAward/ImgNetWorth/LblAwardNetWorth", &UIStoreView::LblAwardNetWorth},
          {"Content/Info/LvlInfo/BtnLvlUp", &UIStoreView::BtnLvlUp},
          {"Content/Info/LvlInfo/BtnLvlUp/LblCost", &UIStoreView::LblCost},
          {"Content/Info/LvlInfo/BtnLvlUp/LblCost/ImgCost", &UIStoreView::ImgCost},
          {"Content/Info/LvlInfo/BtnLvlUp/RedDot", &UIStoreView::levelUpDot},
          {"Content/Info/LvlInfo/ObjStar", &UIStoreView::LvlUpObjStar},
          {"Content/Info/LvlInfo/ObjStar/Bar", &UIStoreView::stars},
          {"Content/Info/LvlInfo/ObjStar/Bar/LblStar", &UIStoreView::LblStar},
          {"Content/Info/LvlInfo/ObjStar/Price/LblCost", &UIStoreView::LblLaterCost},
          {"Content/Info/LvlInfo/ObjStar/Price/LblCost/ImgCost", &UIStoreView::ImgLaterCost},
          {"Content/Info/LvlInfo/ObjMax", &UIStoreView::LvlUpObjMax},
          {"Content/Info/LvlInfo/ObjMax/Dishes/Item", &UIStoreView::menuPattern},
          {"Content/Info/Worker/Workers/Item", &UIStoreView::workerPattern},
          {"Content/Info/Worker/Pets/Item", &UIStoreView::petPattern},
          {"Content/Gains", &UIStoreView::gains},
          {"Content/ObjLock", &UIStoreView::ObjLock}};
}

// Needs the patterns from Nodes to be in place. Each list gets its pattern before it is resized,
// because its tiles are made after that pattern.
void UIStoreView::OnInited() {
  // Workers and pets have the same fixed number of places, so their tiles can be made once, here.
  // The dishes of an order vary in number, and StoreOrderTab resizes that list each time it draws
  // them.
  constexpr size_t posts = 3;
  dishes.SetPattern(dishPattern);
  nextDishes.SetPattern(nextPattern);
  allDishes.SetPattern(menuPattern);
  workers.SetPattern(workerPattern);
  pets.SetPattern(petPattern);
  workers.Resize(posts);
  pets.Resize(posts);
}

}  // namespace Nuvor::Game
