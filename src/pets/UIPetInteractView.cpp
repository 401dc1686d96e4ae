/*
 * Ties the members of the pet room's view to nodes of its layout by path. The paths fall into the
 * room itself under Content/Bottom and the panels beside it: help, the question before a wasteful
 * meal, the choice of a store, and the choice of a pet to replace. A node that is moved or renamed
 * in the layout needs its path changed here as well.
 */
#include "pets/UIPetInteractView.h"

namespace Nuvor::Game {

Engine::NodeList<UIPetInteractView> UIPetInteractView::Nodes() {
  using View = UIPetInteractView;
  // The pet's node is listed twice, once as the image and once as the clip player, so PetRoom can
  // set its sprite and size while clips move the same object. The four nodes named Item are
  // patterns, which OnInited hands to the row lists. ObjReplace is bound as a button itself,
  // whereas ObjStore is a plain object with a close button inside. The icon of the chosen snack
  // lies under BtnFeed, so it disappears along with that button.
  return {{"pet_feed01", &View::ObjFeedEft},
          {"Content/Bottom/BtnClose", &View::BtnClose},
          {"Content/Bottom/BtnHelp", &View::BtnHelp},
          {"Content/ObjHelp", &View::ObjHelp},
          {"Content/Bottom/BtnLeft", &View::BtnLeft},
          {"Content/Bottom/BtnRight", &View::BtnRight},
          {"Content/Bottom/Pet/ImgIcon", &View::ImgIcon},
          {"Content/Bottom/Pet/ImgIcon", &View::clips},
          {"Content/Bottom/LblName", &View::LblName},
          {"Content/Bottom/BtnState", &View::BtnState},
          {"Content/Bottom/BtnState/Icon", &View::stateGround},
          {"Content/Bottom/BtnState/LblState", &View::LblState},
          {"Content/Bottom/SliderHunger", &View::SliderHunger},
          {"Content/Bottom/SliderHunger/LblHungerFill", &View::LblHungerFill},
          {"Content/Bottom/LblIncome", &View::LblIncome},
          {"Content/Bottom/ImgIncome", &View::ImgIncome},
          {"Content/Bottom/ObjState/Layout/Item", &View::giftPattern},
          {"Content/Bottom/ObjState/LockPanel", &View::AwardLockPanel},
          {"Content/Bottom/ObjState/BtnAward", &View::BtnAward},
          {"Content/Bottom/ObjState/LblTitle", &View::LblTitle},
          {"Content/Bottom/ObjState/LblEmpty", &View::LblEmpty},
          {"Content/Bottom/ObjSnack/LblSnackDesc", &View::LblSnackDesc},
          {"Content/Bottom/ObjSnack/LblHungerAdd", &View::LblHungerAdd},
          {"Content/Bottom/ObjSnack/BtnFeed", &View::BtnFeed},
          {"Content/Bottom/ObjSnack/BtnFeed/txt/Icon", &View::ImgIconSnack},
          {"Content/Bottom/ObjSnack/BtnShop", &View::BtnShop},
          {"Content/Bottom/ObjItems/Item", &View::snackPattern},
          {"Content/SnackFeedChoose", &View::SnackFeedChoose},
          {"Content/SnackFeedChoose/Content/BtnSure", &View::chooseSure},
          {"Content/SnackFeedChoose/Content/BtnCancel", &View::chooseCancel},
          {"Content/ObjStore", &View::ObjStore},
          {"Content/ObjStore/Content/BtnSure", &View::BtnSettleSure},
          {"Content/ObjStore/Content/BtnClose", &View::closeStores},
          {"Content/ObjStore/Content/Stores/Item", &View::storePattern},
          {"Content/ObjReplace", &View::ObjReplace},
          {"Content/ObjReplace/Content/BtnSure", &View::BtnReplaceSure},
          {"Content/ObjReplace/Content/Pets/Item", &View::replacePattern}};
}

}  // namespace Nuvor::Game
