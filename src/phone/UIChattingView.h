/*
 * Names the nodes of a conversation: five kinds of rows, and the window around them. Each row
 * struct has paths that start at the row; those of UIChattingView start at the window, which also
 * carries the dialogue player. The lower part of the window has two sides, one for sending a reply
 * and one for choosing between two.
 */
#pragma once

#include <array>

#include "engine/dialogue/DialoguePlayer.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/ScrollRectEx.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// --- The rows of a conversation

struct SpokenRow {
  Engine::Ref<Engine::Image> head;
  // The message is kept as an object besides its label, so that it can be reached as a whole.
  Engine::Ref<Engine::Object> message;
  Engine::Ref<Engine::Label> desc;
  static Engine::NodeList<SpokenRow> Nodes() {
    return {{"node/head", &SpokenRow::head},
            {"message", &SpokenRow::message},
            {"message/desc", &SpokenRow::desc}};
  }
};

// A face without any text, at the same path as in SpokenRow and GiftRow.
struct TypingRow {
  Engine::Ref<Engine::Image> head;
  static Engine::NodeList<TypingRow> Nodes() { return {{"node/head", &TypingRow::head}}; }
};

struct GiftRow {
  Engine::Ref<Engine::Image> head;
  Engine::Ref<FirmWare::EventAdaptor> message;
  // The nodes letter and desc are both below checked and come and go with it. The desc is at
  // checked/message/desc, which is not a child of the button message.
  Engine::Ref<Engine::Object> checked, letter;
  Engine::Ref<Engine::Label> desc;  // once it was taken
  static Engine::NodeList<GiftRow> Nodes() {
    return {{"node/head", &GiftRow::head},
            {"message", &GiftRow::message},
            {"checked", &GiftRow::checked},
            {"checked/Letter", &GiftRow::letter},
            {"checked/message/desc", &GiftRow::desc}};
  }
};

// Nobody's face belongs to this row, only a text.
struct NewsRow {
  Engine::Ref<Engine::Label> desc;
  static Engine::NodeList<NewsRow> Nodes() { return {{"message/desc", &NewsRow::desc}}; }
};

// The whole message is the button; the row has no text to be filled in.
struct ShopRow {
  Engine::Ref<FirmWare::EventAdaptor> message;
  static Engine::NodeList<ShopRow> Nodes() { return {{"message", &ShopRow::message}}; }
};

// A conversation.
class UIChattingView final : public Framework::View {
 public:
  struct Choice {
    Engine::Ref<FirmWare::EventAdaptor> button;
    Engine::Ref<Engine::Label> text;
    static Engine::NodeList<Choice> Nodes() { return {{"", &Choice::button}, {"tx_choose", &Choice::text}}; }
  };

  // Bound by the empty path, so the player has to be a component on the window's root object.
  Engine::Ref<Engine::DialoguePlayer> dialogController;
  Engine::Ref<FirmWare::EventAdaptor> btn_quit, btn_send, reply;
  Engine::Ref<Engine::Label> tx_name, tx_time, tx_desc;
  Engine::Ref<Framework::ScrollRectEx> sr_chatList;
  // Both are children of down, side by side: inputRoot holds reply, its text and btn_send, and
  // chooseRoot holds the choices. Either can be shown without the other.
  Engine::Ref<Engine::Object> inputRoot, chooseRoot;
  std::array<Choice, 2> choices;

  static Engine::NodeList<UIChattingView> Nodes() {
    // The single entry with {i} stands for both elements of choices, and the paths of Choice go on
    // from each: the text is the child tx_choose of its button.
    return {{"", &UIChattingView::dialogController},
            {"RootPanel/up/btn_quit", &UIChattingView::btn_quit},
            {"RootPanel/up/tx_name", &UIChattingView::tx_name},
            {"RootPanel/up/tx_time", &UIChattingView::tx_time},
            {"RootPanel/mid/sr_chatList", &UIChattingView::sr_chatList},
            {"RootPanel/down/input", &UIChattingView::inputRoot},
            {"RootPanel/down/input/dialog", &UIChattingView::reply},
            {"RootPanel/down/input/dialog/tx_desc", &UIChattingView::tx_desc},
            {"RootPanel/down/input/btn_send", &UIChattingView::btn_send},
            {"RootPanel/down/choose", &UIChattingView::chooseRoot},
            {"RootPanel/down/choose/btn_choose{i}", &UIChattingView::choices, 0}};
  }
  std::vector<std::string> AtlasNames() const override { return {"Phone"}; }
};

}  // namespace Nuvor::Game
