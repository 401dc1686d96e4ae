#pragma once

#include "assets/loader/LoaderMgr.h"
#include "engine/render/Camera.h"
#include "extras/SupportMinigames.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/ScrollRectEx.h"

namespace Nuvor::Game {

// The part of the settings screen from which mini-games start. While one is played, the building and all
// screens make room for it.
class MinigameList : public Engine::Referable {
 public:
  struct Panel {
    Engine::Ref<FirmWare::EventAdaptor> BtnMiniGame, CloseGameBtn;
    Engine::Ref<Engine::Object> MiniGameRoot;
    Engine::Ref<Framework::ScrollRectEx> GameScroll;
    static Engine::NodeList<Panel> Nodes();
  };

  void Init(const Panel& newPanel);
  void Show();

 private:
  void Open(const Minigame& game);
  void Begin(Base::AssetFrom from, const std::string& path, const Engine::Asset<Engine::Template>& content);
  void End();

  Panel panel;
  bool inMinigame = false;  // being started or played
  Engine::Ref<Engine::Object> played;
  Engine::Ref<Engine::Camera> covered;  // the building's
  uint32_t coveredLayers = 0;
};

}  // namespace Nuvor::Game
