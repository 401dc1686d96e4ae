/*
 * Lists the minigames and runs the chosen one in place of the main scene. Open waits a moment and
 * loads the game's template, Begin creates it and hides the camera's layers and the UI, and End
 * brings them back. inMinigame stays set from Open to End, so each way out of Begin has to lead to
 * End, or no further game could be opened.
 */
#include "extras/MinigameList.h"

#include <utility>

#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/KnownIds.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/settings/LanguageMatcher.h"
#include "minigames/MinigameEntryBase.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/InputLock.h"
#include "presentation/ui/UIHelper.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {

using Framework::LoaderMgr, Framework::UIHelper, Framework::UIManager, MinigameCommon::MinigameEntryBase;

namespace {

const TextId moreToComeText{914};

struct GameItem {
  Engine::Ref<FirmWare::EventAdaptor> button;
  Engine::Ref<Engine::Image> bg;
  Engine::Ref<Engine::Label> name;
  static Engine::NodeList<GameItem> Nodes() {
    // One node serves twice: "bg" is both the button and the picture.
    return {{"bg", &GameItem::button}, {"bg", &GameItem::bg}, {"name", &GameItem::name}};
  }
};

}  // namespace

Engine::NodeList<MinigameList::Panel> MinigameList::Panel::Nodes() {
  return {{"RootPanel/MidPanel/btn_area/BtnMiniGame", &Panel::BtnMiniGame},
          {"MiniGamePanel", &Panel::MiniGameRoot},
          {"MiniGamePanel/Content/cancelBtn", &Panel::CloseGameBtn},
          {"MiniGamePanel/Content/gameRoot", &Panel::GameScroll},
          {"MiniGamePanel/Content/gameRoot/Viewport/Content/gameItem", Engine::CopiesOf<GameItem>()}};
}

void MinigameList::Init(const Panel& newPanel) {
  panel = newPanel;
  UIHelper::OnButton(panel.BtnMiniGame, [this] {
    panel.MiniGameRoot->SetActive(true);
    panel.GameScroll->UpdateData();
  });
  UIHelper::OnClose(panel.CloseGameBtn, [this] { panel.MiniGameRoot->SetActive(false); });
  // The callbacks below keep a reference to this list and pointers to its games, so it must not
  // grow or shrink once rows are filled.
  const std::vector<Minigame>& games = SupportMinigames::Instance().games;
  // One row more than there are games: with three games, index 3 has none, and shows the general
  // picture and the text that more will come.
  panel.GameScroll->itemCountFunc = [&games] { return static_cast<int>(games.size()) + 1; };
  panel.GameScroll->FillRows<GameItem>("gameItem", [this, &games](int index, GameItem& item) {
    const Minigame* const game = static_cast<size_t>(index) < games.size() ? &games[index] : nullptr;
    item.bg->sprite = Engine::Sprite("Setting/" + (game ? game->bundleName : "Minigame"));
    item.name->SetText(Framework::LanguageUtility::ToWords(game ? game->lanId : moreToComeText));
    // Set in both cases, so a row that was filled without a game works when it is filled with one.
    item.button->SetEnabled(game != nullptr);
    if (game) UIHelper::OnButton(item.button, [this, game] { Open(*game); });
  });
}

void MinigameList::Show() {
  panel.BtnMiniGame->Owner().SetActive(NativeMgr::Current().supportMinigame);
  panel.MiniGameRoot->SetActive(false);
}

void MinigameList::Open(const Minigame& game) {
  constexpr double secondsBefore = 0.5;
  // A second tap finds the flag set and does nothing.
  if (std::exchange(inMinigame, true)) return;
  const Base::AssetFrom from = Base::LoadingSetting::Instance().GetLoadMinigame();
  const bool isBundle = from == Base::AssetFrom::Bundle;
  // The folder depends on the source: a bundle is searched by resFloderName, other sources by
  // bundleName.
  const std::string path = (isBundle ? game.resFloderName : game.bundleName) + "/" + game.entryName;
  Framework::TimerMgr::StartTimeTick(
      secondsBefore, [this, from, path, lock = Framework::InputLock(true)](Framework::TickInfoBase&) {
        const auto begin = [this, from, path, lock](Framework::LocalCode,
                                                    const Engine::Asset<Engine::Template>& content) {
          lock.End();
          Begin(from, path, content);
        };
        LoaderMgr::LoadAsync<Engine::Template>(path, from, LoaderMgr::Channel::Generic,
                                               LoaderMgr::Priority::UI, false, begin);
      });
}

void MinigameList::Begin(Base::AssetFrom from, const std::string& path,
                         const Engine::Asset<Engine::Template>& content) {
  // Null when the template didn't load; the steps below allow for that.
  played = content ? LoaderMgr::InstanceSync(content) : nullptr;
  const auto entry = played ? played->Get<MinigameEntryBase>() : nullptr;
  covered = Engine::Camera::Main();
  // Without layers the camera draws none of the scene. Camera and mask are kept, since a different
  // camera may be the main one by the time of End.
  coveredLayers = covered ? std::exchange(covered->layers, 0) : 0;
  // Hidden before StartGame, so End has the right things to restore even if the game finishes at
  // once.
  UIManager::SetUILayerUnderActive(eUILayerType::Loading, false);
  if (entry)
    return entry->StartGame(
        from, [this] { End(); }, Framework::LanguageMatcher::SelectLan());
  FirmWare::ULogger::Error(1, "小游戏不存在:{0}", path);
  // Without an instance, End has nothing to destroy, so the asset is released here.
  if (!played) LoaderMgr::ReleaseAsset(path);
  End();
}

void MinigameList::End() {
  LoaderMgr::DestorySync(played);
  UIManager::SetUILayerUnderActive(eUILayerType::Loading, true);
  if (covered) covered->layers = coveredLayers;
  // Cleared last: Open refuses until the scene and the UI are back.
  inMinigame = false;
}

}  // namespace Nuvor::Game
