/*
 * Holds the parts of the screen that lists the player's pets, with snack counts, the free snack
 * and its time, and a panel for when the list is empty. The offer for sale is a part with its own
 * nodes and logic, which this view binds and starts.
 */
#pragma once

#include <array>

#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "engine/ui/RawImage.h"
#include "foundation/input/EventAdaptor.h"
#include "pets/PetOffer.h"
#include "presentation/ui/ScrollRectEx.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// All pets of the player.
class UIPetsView final : public Framework::View {
 public:
  // The {i} in the path stands for the number of the label, so one line binds all three.
  std::array<Engine::Ref<Engine::Label>, 3> snacks;
  Engine::Ref<Engine::Label> LblTimeFree;
  Engine::Ref<Engine::Object> ObjTime, ObjEmpty;
  Engine::Ref<Engine::RawImage> MovingBg;
  Engine::Ref<Framework::ScrollRectEx> ObjScroll;
  Engine::Ref<FirmWare::EventAdaptor> BtnClose, BtnFree, BtnMeet;
  // Bound with an empty path, so the offer's own paths, such as Content/MidInfo/BtnShop, start at
  // the root of this view.
  PetOffer offer;

  static Engine::NodeList<UIPetsView> Nodes() {
    return {{"bg2", &UIPetsView::MovingBg},
            {"Content/BtnClose", &UIPetsView::BtnClose},
            {"Content/TopInfo/{i}/num", &UIPetsView::snacks},
            {"Content/MidInfo/BtnFree", &UIPetsView::BtnFree},
            {"Content/MidInfo/BtnFree/Time", &UIPetsView::ObjTime},
            {"Content/MidInfo/BtnFree/Time/LblTime", &UIPetsView::LblTimeFree},
            {"Content/PetInfo/Empty", &UIPetsView::ObjEmpty},
            {"Content/PetInfo/Empty/BtnMeet", &UIPetsView::BtnMeet},
            {"Content/PetInfo/Scroll", &UIPetsView::ObjScroll},
            {"", &UIPetsView::offer}};
  }
  std::vector<std::string> AtlasNames() const override { return {"IconBig"}; }
  // Wires the offer's buttons once its nodes are bound; what is for sale appears only with
  // PetOffer::Show.
  void OnInited() override { offer.Init(); }
};

}  // namespace Nuvor::Game
