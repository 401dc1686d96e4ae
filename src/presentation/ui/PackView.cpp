/*
 * Gives a view a ground that drifts with each fixed update, colours read from texts, and a closing
 * that first shrinks it, then announces its target, and only then reports that it is hidden.
 */
#include "presentation/ui/PackView.h"

#include <utility>

#include "engine/motion/Tween.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/ui/GameExtension.h"

namespace Nuvor::Framework {

void PackView::OnInited() {
  // In widths of the picture per call: it has passed once after 500 calls.
  constexpr float drift = 0.002f;
  const Engine::Ref<Engine::Object> ground = ViewRoot->Find("bg2");
  const Engine::Ref<Engine::RawImage> picture = ground ? ground->Get<Engine::RawImage>() : nullptr;
  if (!picture || !LoopAdaptor) return;
  LoopAdaptor->fixedUpdate.Add([picture] { Game::GameExtension::BgRawImageUpdate(*picture, drift); });
}

void PackView::Paint(Engine::Image& ground, Engine::Image& light, Engine::Label& title,
                     const std::vector<std::string>& colors) {
  if (colors.size() < 2) return;
  constexpr float shade = 0.55f;
  ground.color = Engine::Color::FromText(colors[0]);
  light.color = Engine::Color::FromText(colors[1]);
  // Reads the ground's new colour, so it must come after it is set: a red of 0.8 gives an outline
  // of 0.44.
  title.look.outlineColor = {ground.color.r * shade, ground.color.g * shade, ground.color.b * shade, 1};
}

void PackView::OnBeginHide(std::function<void()> onHideFinish) {
  constexpr float seconds = 0.25f;
  Engine::ScaleTo(ViewRoot, Engine::Vector3(0), seconds)
      .With(Engine::Ease::InBack)
      .OnEnd([this, onHideFinish = std::move(onHideFinish)] {
        // Cleared, so that the next closing without a new home sends no target and isShow false.
        const Engine::Ref<Engine::Object> target = std::exchange(home, nullptr);
        EventEmitter::Emit(Game::DisplayButtonAnimEvent{.target = target, .isShow = bool(target)});
        onHideFinish();
      });
}

}  // namespace Nuvor::Framework
