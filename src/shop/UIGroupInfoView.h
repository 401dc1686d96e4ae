/*
 * Names the parts of a panel with a title, a close button and rows, each row with an icon, a name,
 * a number and a description. The view holds references only and leaves filling them to other
 * code.
 */
#pragma once

#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/RowList.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

class UIGroupInfoView final : public Framework::View {
 public:
  struct Row {
    Engine::Ref<Engine::Image> ground, icon;
    Engine::Ref<Engine::Label> name, num, desc;
    static Engine::NodeList<Row> Nodes() {
      return {{"", &Row::ground},
              {"Well/icon", &Row::icon},
              {"name", &Row::name},
              {"num", &Row::num},
              {"desc", &Row::desc}};
    }
  };

  Engine::Ref<Engine::Object> info, pattern;
  Engine::Ref<Engine::Label> title;
  Engine::Ref<FirmWare::EventAdaptor> btn_CloseInfo;
  // Has no path in Nodes, unlike the pattern for its rows; it needs that pattern through
  // SetPattern before it is resized, as ShopShelf does with its cards.
  Framework::RowList<Row> rows;

  static Engine::NodeList<UIGroupInfoView> Nodes() {
    return {{"info", &UIGroupInfoView::info},
            {"info/title", &UIGroupInfoView::title},
            {"info/Top/Row", &UIGroupInfoView::pattern},
            {"info/btn_CloseInfo", &UIGroupInfoView::btn_CloseInfo}};
  }
  std::vector<std::string> AtlasNames() const override { return {"Shop", "Gifts"}; }
};

}  // namespace Nuvor::Game
