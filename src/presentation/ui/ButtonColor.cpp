/*
 * Dresses a button by the name of a colour, which picks both the sprite of its face and, if it
 * loads, the look of its text.
 */
#include "presentation/ui/ButtonColor.h"

#include "engine/assets/Assets.h"
#include "engine/render/Look.h"
#include "presentation/atlas/AtlasMgr.h"

namespace Nuvor::Framework {

void ButtonColor::Set(Engine::Image& face, Engine::Label& text, const std::string& color) {
  face.sprite = AtlasMgr::GetSprite("btn-" + color);
  if (const auto look = Engine::Assets::Load<Engine::Look>("UI/Look/on" + color)) text.look = *look;
}

}  // namespace Nuvor::Framework
