/*
 * Holds the parts of the pet room's screen and no rules of its own. Nodes ties the members to the
 * layout, and OnInited then gives the four row lists the patterns from which their rows are made.
 * PetRoom fills the lists for gifts and snacks and handles most buttons, while its PetHome gets
 * the same view for choosing a store.
 */
#pragma once

#include "engine/motion/ClipPlayer.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/RowList.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// The pets' room, with one of them in it.
class UIPetInteractView final : public Framework::View {
 public:
  template <class T>
  using Ref = Engine::Ref<T>;
  using Button = Ref<FirmWare::EventAdaptor>;

  // One kind of snack with the number in the bag. The empty path binds the button to the row's own
  // root, so the whole row can be tapped.
  struct Snack {
    Button BtnSelect;
    Ref<Engine::Image> ImgIcon;
    Ref<Engine::Label> LblNum;
    Ref<Engine::Object> ObjSelect;
    static Engine::NodeList<Snack> Nodes() {
      return {{"", &Snack::BtnSelect},
              {"ImgIcon", &Snack::ImgIcon},
              {"LblNum", &Snack::LblNum},
              {"ObjSelect", &Snack::ObjSelect}};
    }
  };
  // One kind of ingredient that waits to be taken; it has no button, since BtnAward takes them
  // together.
  struct Gift {
    Ref<Engine::Image> ImgIcon;
    Ref<Engine::Label> LblNum;
    static Engine::NodeList<Gift> Nodes() { return {{"ImgIcon", &Gift::ImgIcon}, {"LblNum", &Gift::LblNum}}; }
  };
  // A store, or a pet that lives there.
  struct Choice {
    Button BtnClick;
    Ref<Engine::Image> ImgIcon;
    Ref<Engine::Label> LblName;
    Ref<Engine::Object> ObjSelect;
    static Engine::NodeList<Choice> Nodes() {
      return {{"BtnClick", &Choice::BtnClick},
              {"ImgIcon", &Choice::ImgIcon},
              {"LblName", &Choice::LblName},
              {"ObjSelect", &Choice::ObjSelect}};
    }
  };

  Button BtnClose, BtnHelp, BtnLeft, BtnRight, BtnState, BtnAward, BtnFeed, BtnShop, chooseSure, chooseCancel,
      BtnSettleSure, closeStores, ObjReplace, BtnReplaceSure;
  // LblEmpty is held as a plain object because PetRoom only shows or hides it and never changes
  // its words.
  Ref<Engine::Object> ObjHelp, ObjFeedEft, AwardLockPanel, LblEmpty, SnackFeedChoose, ObjStore;
  Ref<Engine::Object> giftPattern, snackPattern, storePattern, replacePattern;
  Ref<Engine::Label> LblName, LblState, LblHungerFill, LblIncome, LblTitle, LblSnackDesc, LblHungerAdd;
  Ref<Engine::Image> stateGround, ImgIcon, ImgIncome, ImgIconSnack;
  Ref<Engine::ClipPlayer> clips;  // of the pet
  Ref<Engine::Slider> SliderHunger;
  Framework::RowList<Gift> gifts;
  Framework::RowList<Snack> snacks;
  // Both lists share the Choice row but have patterns of their own.
  Framework::RowList<Choice> stores, replaceable;

  static Engine::NodeList<UIPetInteractView> Nodes();
  std::vector<std::string> AtlasNames() const override { return {"Pets", "Store"}; }
  // Patterns are members bound through Nodes, so they can be handed on only after binding. PetRoom
  // resizes the snacks in its own Init and needs the pattern by then.
  void OnInited() override {
    gifts.SetPattern(giftPattern);
    snacks.SetPattern(snackPattern);
    stores.SetPattern(storePattern);
    replaceable.SetPattern(replacePattern);
  }
};

}  // namespace Nuvor::Game
