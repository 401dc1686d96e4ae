/*
 * Names the nodes of the list of contacts and of a single row in it. UIChatView holds the window's
 * fixed parts, among them the scrolling list, and ContactRow the parts of one contact, with paths
 * that start at the row.
 */
#pragma once

#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/ScrollRectEx.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

// Somebody who writes to the player.
struct ContactRow {
  Engine::Ref<FirmWare::EventAdaptor> button;
  Engine::Ref<Engine::Label> name, desc, num;
  Engine::Ref<Engine::Image> image;
  // The number num is a child of notRead and disappears with it. The nodes Finished and gift are
  // directly under bg, apart from the head.
  Engine::Ref<Engine::Object> Finished, gift, notRead;

  static Engine::NodeList<ContactRow> Nodes() {
    // The button is bg itself, which holds all the rest.
    return {{"bg", &ContactRow::button},
            {"bg/name", &ContactRow::name},
            {"bg/desc", &ContactRow::desc},
            {"bg/Finished", &ContactRow::Finished},
            {"bg/Gift", &ContactRow::gift},
            {"bg/head/image", &ContactRow::image},
            {"bg/head/notRead", &ContactRow::notRead},
            {"bg/head/notRead/num", &ContactRow::num}};
  }
};

// Those who have written.
class UIChatView final : public Framework::View {
 public:
  Engine::Ref<Engine::Label> tx_time;
  Engine::Ref<FirmWare::EventAdaptor> btn_quit;
  Engine::Ref<Framework::ScrollRectEx> sr_ChatList;

  static Engine::NodeList<UIChatView> Nodes() {
    return {{"RootPanel/up/tx_time", &UIChatView::tx_time},
            {"RootPanel/up/btn_quit", &UIChatView::btn_quit},
            {"RootPanel/sr_ChatList", &UIChatView::sr_ChatList}};
  }
  std::vector<std::string> AtlasNames() const override { return {"Phone"}; }
};

}  // namespace Nuvor::Game
