/*
 * Leads from two buttons of the settings screen to web pages and rewards the first visit to each.
 * A table of member pointers lets Init, Visit and Show treat both pages alike. Init has to run
 * before Show, which works on the view kept there.
 */
#include "extras/TownPages.h"

#include "core/GamePlayer.h"
#include "core/wallet/BagController.h"
#include "engine/app/Browser.h"
#include "extras/SettingModel.h"
#include "foundation/native/NativeMgr.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {
namespace {

struct Page {
  PageButton UISettingView::*button;
  std::string NativeImpl::*address;
  bool (SettingModel::*wasVisited)() const;
  void (SettingModel::*setVisited)();
};

constexpr Page pages[] = {{&UISettingView::BtnChat, &NativeImpl::chatUrl, &SettingModel::GetClickChatBtn,
                           &SettingModel::SetClickChatBtn},
                          {&UISettingView::BtnFriends, &NativeImpl::friendsUrl,
                           &SettingModel::GetClickFriendsBtn, &SettingModel::SetClickFriendsBtn}};

// The visit is marked before the diamonds are added, so later taps open the page without paying
// again.
void Visit(const Page& page) {
  constexpr uint32_t thanks = 20;
  SettingModel& settings = The<SettingModel>();
  if (!(settings.*page.wasVisited)()) {
    (settings.*page.setVisited)();
    BagController::AddItem(EAddWay::AD, BagController::id_SOURCE_DIAMOND, thanks);
  }
  Engine::OpenPage(NativeMgr::Current().*page.address);
}

}  // namespace

void TownPages::Init(UISettingView& newView) {
  view = newView;
  for (const Page& page : pages) {
    // The handler may keep a reference to the row because the table lives as long as the program.
    // Show follows the visit to take the red dot away.
    Framework::UIHelper::OnButton((newView.*page.button).button, [this, &page] {
      Visit(page);
      Show();
    });
  }
}

void TownPages::Show() {
  bool isAnyThere = false;
  for (const Page& page : pages) {
    const PageButton& shown = (*view).*page.button;
    const bool isThere = !(NativeMgr::Current().*page.address).empty();
    shown.button->Owner().SetActive(isThere);
    shown.redDot->SetEnabled(!(The<SettingModel>().*page.wasVisited)());
    isAnyThere |= isThere;
  }
  // Whether FollowRoot is switched on also tells whether the window's height includes it. Without
  // this return each call would change the height again. With a block 96 high, the window grows by
  // 100 when pages appear and shrinks by 100 when they go.
  if (isAnyThere == view->FollowRoot->IsSwitchedOn()) return;
  view->FollowRoot->SetActive(isAnyThere);
  constexpr float space = 4;  // around it
  Engine::Box& window = *view->RootPanel->GetBox();
  const float height = view->FollowRoot->GetBox()->Size().y + space;
  window.SetHeight(window.Size().y + (isAnyThere ? height : -height));
}

}  // namespace Nuvor::Game
