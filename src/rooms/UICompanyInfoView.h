/*
 * Binds the nodes of a screen that presents one company: its face, its progress and a row of tags.
 * The parts common to company screens come from CompanyFace and get their paths here, while the
 * tags are copies of one pattern node. The class holds no logic of its own; whoever opens the
 * screen fills it.
 */
#pragma once

#include "engine/ui/Slider.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/RowList.h"
#include "rooms/CompanyFace.h"

namespace Nuvor::Game {

// What a company is about, in a word.
struct TagItem {
  Engine::Ref<Engine::Image> img_tag;
  Engine::Ref<Engine::Label> tx_name;

  // The empty path is the tag's own node, which carries the image; the text lies below it.
  static Engine::NodeList<TagItem> Nodes() {
    return {{"", &TagItem::img_tag}, {"tx_name", &TagItem::tx_name}};
  }
};

// A company introduces itself.
class UICompanyInfoView final : public Framework::View, public CompanyFace {
 public:
  Engine::Ref<Engine::Object> go_invited, tagPattern;
  Engine::Ref<Engine::Slider> sld_prog;
  Engine::Ref<Engine::Label> tx_pro;
  Engine::Ref<FirmWare::EventAdaptor> btn_quit;
  // Has no path in Nodes: its rows are made from `tagPattern`, which has to be set as the pattern
  // before rows are asked for.
  Framework::RowList<TagItem> tagItems;

  // The path of go_type appears twice on purpose, once for the pattern itself and once to say how
  // its copies are bound. Both have to change together.
  static Engine::NodeList<UICompanyInfoView> Nodes() {
    return {{"RootPanel/info/basic/img_icon", &UICompanyInfoView::ImgIcon},
            {"RootPanel/info/basic/img_icon/go_invited", &UICompanyInfoView::go_invited},
            {"RootPanel/info/basic/name/tx_name", &UICompanyInfoView::LblName},
            {"RootPanel/info/basic/name/img_quality", &UICompanyInfoView::ImgGrade},
            {"RootPanel/info/basic/desc/tx_desc", &UICompanyInfoView::LblLine},
            {"RootPanel/info/basic/levelHolder", &UICompanyInfoView::Lvls},
            {"RootPanel/info/basic/sld_prog", &UICompanyInfoView::sld_prog},
            {"RootPanel/info/basic/sld_prog/tx_pro", &UICompanyInfoView::tx_pro},
            {"RootPanel/info/basic/labelHolder/go_type", &UICompanyInfoView::tagPattern},
            {"RootPanel/info/basic/labelHolder/go_type", Engine::CopiesOf<TagItem>()},
            {"RootPanel/info/tail/btn_quit", &UICompanyInfoView::btn_quit}};
  }
  std::vector<std::string> AtlasNames() const override { return {"RoomInfo"}; }
};

}  // namespace Nuvor::Game
