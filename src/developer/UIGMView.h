/*
 * Ties the developer panel's members to nodes of its layout by path, for GMController to fill.
 * Content holds the rows, each a Button with its own label, made after the pattern node.
 */
#pragma once

#include "engine/text/Label.h"
#include "engine/ui/TextInput.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/RowList.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

class UIGMView final : public Framework::View {
 public:
  struct Button {
    Engine::Ref<FirmWare::EventAdaptor> button;
    Engine::Ref<Engine::Label> text;
    // The empty path stands for the row's own node, which is the button itself; its label is the
    // child "Text".
    static Engine::NodeList<Button> Nodes() { return {{"", &Button::button}, {"Text", &Button::text}}; }
  };

  Engine::Ref<FirmWare::EventAdaptor> BtnClose, BtnSure;
  Engine::Ref<Engine::TextInput> InputItem;
  Engine::Ref<Engine::Label> Answer;
  Engine::Ref<Engine::Object> pattern;
  Framework::RowList<Button> Content;

  static Engine::NodeList<UIGMView> Nodes() {
    // "Content/Btn" is listed twice on purpose: once as the pattern that GMController hands to
    // Content, once to describe the nodes within its copies.
    return {{"BtnClose", &UIGMView::BtnClose},   {"BtnSure", &UIGMView::BtnSure},
            {"ItemInput", &UIGMView::InputItem}, {"Answer", &UIGMView::Answer},
            {"Content/Btn", &UIGMView::pattern}, {"Content/Btn", Engine::CopiesOf<Button>()}};
  }
  eUILayerType LayerType() const override { return eUILayerType::GM; }
  Game::eCachePriority CachePriority() const override { return eCachePriority::FOREVER; }
};

}  // namespace Nuvor::Game
