/*
 * Steps through the awards of a group: Open copies them into a list, each tap moves `index` on,
 * and Display shows the next one or, past the last, closes the screen and runs `end`.
 */
#include "core/wallet/AwardPopup.h"

#include "core/GroupAwardInfo.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

void AwardPopup::Open(const GroupAwardInfo& info, Engine::Delegate<void()> newEnd) {
  awards.clear();
  for (const auto& [id, icon] : info.DicItemIcon) {
    const std::string* const text = info.DicItemDes.Find(id);
    awards.push_back({icon, text ? *text : ""});
  }
  index = 0;
  end = std::move(newEnd);
  Display();
}

void AwardPopup::Display() {
  if (index < awards.size()) {
    return screen.Open([this](UIGetAwardView& view) {
      view.ImgIcon->sprite = view.GetSprite(awards[index].icon);
      view.LblNum->SetText(awards[index].text);
    });
  }
  screen.Close();
  // Taken out before the call, since it may open the popup again with a new end.
  if (const Engine::Delegate<void()> then = std::exchange(end, {})) then();
}

// A closing screen still takes taps.
void AwardPopup::GoOn() {
  if (index >= awards.size()) return;
  Framework::UIHelper::PlayTap();
  ++index;
  Display();
}

}  // namespace Nuvor::Game
