/*
 * Ties the nodes of two windows to typed members: the notice that asks whether a story may be
 * told, and the chat in which it is told and answered. The chat has two choices of the same build,
 * which share one list of nodes. Neither view holds logic of its own.
 */
#pragma once

#include <array>

#include "engine/dialogue/DialoguePlayer.h"
#include "engine/render/Picture.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// An employee tells what is on his mind.
class UITreeChatView final : public Framework::View {
 public:
  struct Choice {
    Engine::Ref<FirmWare::EventAdaptor> button;
    Engine::Ref<Engine::Image> rim, icon;
    Engine::Ref<Engine::Label> text, price;
    // These paths start from the button of the choice, not from the root of the window, and so
    // serve both choices.
    static Engine::NodeList<Choice> Nodes() {
      return {{"", &Choice::button},
              {"", &Choice::rim},
              {"Lbl", &Choice::text},
              {"Obj/ImgProp", &Choice::icon},
              {"Obj/LblNum", &Choice::price}};
    }
  };

  Engine::Ref<Engine::Object> window;
  Engine::Ref<Engine::DialoguePlayer> player;
  Engine::Ref<Engine::Picture> ImgIcon;
  Engine::Ref<Engine::Label> LblTitle, LblMsg;
  // The length belongs to the layout: a further choice needs a further BtnSelect node there.
  std::array<Choice, 2> choices;
  Engine::Ref<FirmWare::EventAdaptor> BtnClose;

  static Engine::NodeList<UITreeChatView> Nodes() {
    // The {i} in the path of the choices stands for the number of the button, so a single entry
    // binds the whole array.
    return {{"", &UITreeChatView::player},
            {"Content", &UITreeChatView::window},
            {"Content/Land/Teller/ImgIcon", &UITreeChatView::ImgIcon},
            {"Content/Title/LblTitle", &UITreeChatView::LblTitle},
            {"Content/ObjMsg/LblMsg", &UITreeChatView::LblMsg},
            {"Content/Btns/BtnSelect{i}", &UITreeChatView::choices},
            {"Content/BtnClose", &UITreeChatView::BtnClose}};
  }
  std::vector<std::string> AtlasNames() const override { return {"Talk", "TreeIconHead"}; }
};

// Whether the boss would like to hear it.
class UITreeHoleNoticeView final : public Framework::View {
 public:
  Engine::Ref<FirmWare::EventAdaptor> BtnClose, BtnSure;

  static Engine::NodeList<UITreeHoleNoticeView> Nodes() {
    return {{"Content/BtnClose", &UITreeHoleNoticeView::BtnClose},
            {"Content/BtnSure", &UITreeHoleNoticeView::BtnSure}};
  }
  std::vector<std::string> AtlasNames() const override { return {"Talk"}; }
};

}  // namespace Nuvor::Game
