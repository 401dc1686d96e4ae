/*
 * Runs the search for flaws over two levels. Each frame OnAfterFrame moves Mouse and measures
 * which flaws are near it; one that stays near for a second goes to FindBad, which counts it. Deal
 * closes the level by that count and ShowMenu offers what comes next, where the buttons lead back
 * to StartLevel or to Quit. While the menu is open the search stands still.
 */
#include "minigames/bargain/Minigame001Logic.h"

#include <glm/geometric.hpp>

#include "engine/app/Input.h"
#include "engine/base/Clock.h"
#include "engine/ui/Canvas.h"
#include "foundation/KnownIds.h"
#include "minigames/bargain/Minigame001Entry.h"
#include "presentation/audio/AudioT.h"
#include "presentation/ui/ButtonColor.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Minigame001 {
namespace {

using Engine::Object, Engine::Ref, Game::AudioT;

const Game::SoundId flawSound{26}, wonSound{27}, lostSound{17};

// A level is won with exactly this many finds, so its goods need five flaws as children. More
// levels would also need goods in StartLevel and OnAfterFrame.
constexpr int32_t flawCount = 5, lastLevel = 2;
constexpr float secondsToFind = 1, reach = 80;

}  // namespace

// Works only below the entry in the tree, as the result is dereferenced unchecked.
Minigame001Entry& Minigame001Logic::Entry() const { return *Owner().GetAbove<Minigame001Entry>(); }

void Minigame001Logic::OnStarted() {
  MainTitle->SetText(Entry().GetLanguage(12) + "<color=#FF0E0E>" + Entry().GetLanguage(13) + "</color>");
  StartLevel();
}

// Leaves level alone, so callers set it first. Flaws found earlier were switched off and are
// brought back here.
void Minigame001Logic::StartLevel() {
  Menu->SetActive(false);
  badCount = 0;
  findingItem = nullptr;
  seller->SetStatus(Minigame001Seller::Status::Opening, 0);
  LevelGoods_1->SetActive(level == 1);
  LevelGoods_2->SetActive(level == 2);
  for (const Ref<Object>& goods : {LevelGoods_1, LevelGoods_2}) {
    for (const Ref<Object>& flaw : goods->Children()) flaw->SetActive(true);
  }
}

void Minigame001Logic::OnAfterFrame() {
  if (Menu->IsActive()) return;
  const Engine::Vector2 pixel = Engine::Input::Position(), screen = Engine::Canvas::ScreenPixels();
  // With a screen 1920 high a touch at y 700 moves Mouse, one at 1200 doesn't. On release it stays
  // where it is, and the search goes on there.
  if (Engine::Input::IsDown() && pixel.y < screen.y / 2) Mouse->SetWorldPosition(Engine::Vector3(pixel, 0));

  for (const auto& child : (level == 1 ? LevelGoods_1 : LevelGoods_2)->ChildList()) {
    const Ref<Object> flaw = *child;
    if (!flaw->IsActive()) continue;
    const float distance = glm::distance(flaw->WorldPosition(), Mouse->WorldPosition());
    // Dividing turns pixels into canvas units, so the reach looks alike on all screens: at 2
    // pixels per unit, 80 units are 160 pixels.
    const bool isNear = distance / Engine::Canvas::PixelsPerUnit() < reach;
    flaw->GetBelow<Engine::Picture>()->SetEnabled(isNear);
    // Only one flaw is timed at once. A second one nearby shows its picture but waits for its own
    // full second.
    if (isNear && !findingItem) {
      findingItem = flaw;
      findTime = secondsToFind;
    } else if (!isNear && findingItem == flaw) {
      findingItem = nullptr;
    }
  }
  findTime -= static_cast<float>(Engine::Clock::gameTime);
  if (!findingItem) return;
  // Grows from 1 to 1.15 as time runs out, with 1.075 at half a second. The last step may go below
  // zero, hence the max.
  findingItem->SetScale(1.15f - 0.15f * std::max(findTime, 0.0f) / secondsToFind);
  if (findTime < 0) FindBad();
}

void Minigame001Logic::FindBad() {
  AudioT::PlayGeneralAudio(flawSound);
  Found->Owner().SetWorldPosition(findingItem->WorldPosition());
  Found->Play();
  // An inactive flaw is skipped in OnAfterFrame, so it can't be counted twice.
  findingItem->SetActive(false);
  findingItem = nullptr;
  seller->SetStatus(Minigame001Seller::Status::Caught, ++badCount);
}

void Minigame001Logic::Deal() {
  using Status = Minigame001Seller::Status;
  const bool isWon = badCount == flawCount;
  AudioT::PlayGeneralAudio(isWon ? wonSound : lostSound);
  seller->SetStatus(isWon ? Status::DealWon : Status::DealLost, badCount);
  // Four finds lose on either level; five lead from level 1 to the next, and on level 2 win the
  // game.
  ShowMenu(!isWon ? Ending::Lost : level < lastLevel ? Ending::LevelWon : Ending::GameWon);
}

void Minigame001Logic::ShowMenu(Ending ending) {
  Menu->SetActive(true);
  MenuBtn2->Owner().SetActive(ending != Ending::LevelWon);
  if (ending == Ending::LevelWon) {
    MenuTitle->SetText(Entry().GetLanguage(1));
    return SetButton(MenuBtn1, 2, "green", [this] {
      ++level;
      StartLevel();
    });
  }
  MenuTitle->SetText(Entry().GetLanguage(ending == Ending::GameWon ? 3 : 6));
  SetButton(MenuBtn1, 4, "blue", [this] { Quit(); });
  SetButton(MenuBtn2, 5, "green", [this] {
    // Starting again means from the first level, even after losing on the second.
    level = 1;
    StartLevel();
  });
}

void Minigame001Logic::SetButton(Ref<FirmWare::EventAdaptor> button, uint32_t text, const std::string& color,
                                 std::function<void()> action) {
  Engine::Label& label = *button->Owner().GetBelow<Engine::Label>();
  label.SetText(Entry().GetLanguage(text));
  Framework::ButtonColor::Set(*button->Owner().Get<Engine::Image>(), label, color);
  // MenuBtn1 gets a different action for different endings, so this relies on OnButton replacing
  // the earlier one.
  Framework::UIHelper::OnButton(button, std::move(action));
}

void Minigame001Logic::Quit() { Entry().EndGame(); }

}  // namespace Nuvor::Minigame001
