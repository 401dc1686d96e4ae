#include "extras/autoplay/StoryWork.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "engine/base/TextFormat.h"
#include "extras/autoplay/Hands.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "story/TreeHoldData.h"

namespace Nuvor::Game {

// The first way helps, and may cost something; the other is for those who can't pay.
bool StoryWork::Listen() {
  if (!Hands::Tap("UIHostView/Content/Bottom/eventRoot/BtnFocus", 2) ||
      !Hands::Open("BtnTreeHold", "UITreeHoleNoticeView") ||
      !Hands::Open("UITreeHoleNoticeView/Content/BtnSure", "UITreeChatView/Content/Btns/BtnSelect1"))
    return false;
  constexpr double reading = 5;
  Hands::Think(reading);
  return Hands::Open("UITreeChatView/Content/Btns/BtnSelect1", "UITreeChatView/Content/BtnClose") ||
         Hands::Open("UITreeChatView/Content/Btns/BtnSelect2", "UITreeChatView/Content/BtnClose");
}

// In the list they come after the stories that still go on.
bool StoryWork::TakeThanks() {
  const int64_t now = Framework::DateTimeExtensions::NowSeconds();
  const auto& endings = The<TreeHoldData>().DicEndInfo;
  const auto goesOn = [now](const auto& entry) { return entry.second.awardTime > now; };
  const auto isReady = [&](const auto& entry) { return !entry.second.hasAward && !goesOn(entry); };
  if (std::ranges::none_of(endings, isReady) || !Hands::OpenFromMenu("BtnTreeHole", "UITreeHoleListView"))
    return false;
  Hands::Think(1);  // until it is in order
  const auto place = std::ranges::count_if(endings, goesOn) + 1;
  Hands::Tap(
      Engine::Format("UITreeHoleListView/RootPanel/scrollect_treehole/Viewport/Content/item#{0}/bg", place));
  return Hands::Tap("UITreeHoleListView/EndingBg/EndingPanel/getBtn");
}

}  // namespace Nuvor::Game
