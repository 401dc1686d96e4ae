/*
 * Ties the nodes of the dialogue window to typed members: the player of the dialogue, the
 * speakers' figures, the two labels and the button.
 */
#pragma once

#include "engine/dialogue/DialoguePlayer.h"
#include "engine/text/Label.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// Somebody talks to the boss.
class UIDialogView final : public Framework::View {
 public:
  Engine::Ref<Engine::DialoguePlayer> player;
  Engine::Ref<FirmWare::EventAdaptor> BtnClick;
  Engine::Ref<Engine::Object> Npc;  // a child for each speaker, by the figure's name
  Engine::Ref<Engine::Label> LblTitle, Lbl;

  // Pairs the path of a node with the member that receives it, so a node moved or renamed in the
  // layout needs its path changed here.
  static Engine::NodeList<UIDialogView> Nodes() {
    return {{"", &UIDialogView::player},
            {"BtnClick", &UIDialogView::BtnClick},
            {"Npc", &UIDialogView::Npc},
            {"ImgBg/ImgTitle/LblTitle", &UIDialogView::LblTitle},
            {"ImgBg/Lbl", &UIDialogView::Lbl}};
  }
  std::vector<std::string> AtlasNames() const override { return {"Talk"}; }
};

}  // namespace Nuvor::Game
