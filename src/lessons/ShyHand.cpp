/*
 * Hides its owner's first child while GuideStage has a lesson showing.
 */
#include "lessons/ShyHand.h"

#include "engine/scene/Object.h"
#include "lessons/GuideStage.h"

namespace Nuvor::Game {

void ShyHand::OnFrame() {
  if (Owner().ChildCount() > 0) Owner().Child(0)->SetActive(!GuideStage::IsShowing());
}

}  // namespace Nuvor::Game
