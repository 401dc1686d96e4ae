/*
 * A gate waits until the road has carried it to depth 0, then applies one of its sides to the
 * crowd, once, while it lifts away. Show must have set both sides before that, and whoever creates
 * the gate fills in its two references.
 */
#include "minigames/runner/Minigame002Door.h"

#include "engine/motion/Tween.h"
#include "foundation/KnownIds.h"
#include "minigames/runner/Minigame002EntityManager.h"
#include "minigames/runner/Minigame002PlayerControl.h"
#include "presentation/audio/AudioT.h"

namespace Nuvor::Minigame002 {
namespace {

const Game::SoundId moreSound{26}, fewerSound{18};

}  // namespace

void Minigame002Door::Show(const Level& level) {
  left = Modification::Parse(level.left);
  right = Modification::Parse(level.right);
  LeftTxt->SetText(left.Text());
  RightTxt->SetText(right.Text());
}

void Minigame002Door::OnAfterFrame() {
  constexpr float height = 12, seconds = 0.5f;
  // The gate lives on for half a second while it rises, so isPassed keeps it from counting again.
  if (isPassed || Owner().WorldPosition().z > 0) return;
  isPassed = true;
  Engine::MoveBy(Owner(), {0, height, 0}, seconds).With(Engine::Ease::InQuad);
  Owner().DestroyAfter(seconds);
  const int32_t before = entityManager->PlayerEntityCount();
  entityManager->ModifyPlayerEntityCount(playerControl->PlayerAnchor() < 0.5f ? left : right);
  // A count that stays the same gets the sound for fewer.
  Game::AudioT::PlayGeneralAudio(entityManager->PlayerEntityCount() > before ? moreSound : fewerSound);
}

}  // namespace Nuvor::Minigame002
