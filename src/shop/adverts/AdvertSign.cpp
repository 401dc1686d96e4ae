/*
 * Hides the image for players free of adverts and moves the text accordingly, whenever the object
 * is enabled.
 */
#include "shop/adverts/AdvertSign.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "shop/adverts/NativeExtension.h"

namespace Nuvor::Game {

// Remembered before OnEnabled can overwrite the position with 0.
void AdvertSign::OnCreated() { room = Owner().Parent()->GetBox()->Position().x; }

void AdvertSign::OnEnabled() {
  const bool isShown = !NativeExtension::IsFreeOfAdverts();
  Owner().Get<Engine::Image>()->SetEnabled(isShown);
  Engine::Box& text = *Owner().Parent()->GetBox();
  text.SetPosition({isShown ? room : 0, text.Position().y});
}

}  // namespace Nuvor::Game
