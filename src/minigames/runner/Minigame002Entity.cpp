/*
 * Handles the visible members of a crowd. Ranks compares its list with the wanted count: those at
 * the end leave, the others move to their new places, and new ones are made for the gaps. An
 * entity's index in the list is its place number, which PlaceInCrowd turns into a position.
 */
#include "minigames/runner/Minigame002Entity.h"

#include "engine/base/Random.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Canvas.h"
#include "minigames/runner/CrowdRules.h"

namespace Nuvor::Minigame002 {

void Minigame002Entity::OnEnabled() {
  Engine::Random& random = Engine::Random::Show();
  if (!skins.empty()) SetSkin(random.AnyOf(skins));
  Figure::OnEnabled();
  SetTime(random.Real());
}

void Minigame002Entity::PlayOutOfStep(const std::string& clip) {
  Play(clip);
  SetTime(Engine::Random::Show().Real());
}

void Minigame002Entity::Leave(float side) {
  constexpr float way = 9, seconds = 1.1f;
  PlayOutOfStep("run");
  flip = side > 0;
  if (loot) loot->SetActive(true);
  // Ends a move to a place in the ranks that may still run, since it would pull against the way
  // out.
  Engine::Tweens::StopAll(Owner());
  Engine::MoveBy(Owner(), {side * way, 0, 0}, seconds).With(Engine::Ease::InQuad);
  Owner().DestroyAfter(seconds);
}

void Ranks::SetCount(int32_t count, Engine::Label& label,
                     Engine::FunctionRef<Engine::Ref<Engine::Object>()> make) {
  constexpr float seconds = 0.25f;
  label.SetText(std::to_string(count));
  Engine::MoveTo(label.Owner().GetAbove<Engine::Canvas>()->Owner(), PlaceOfLabel(count, side), seconds);
  // Beyond 36 only the label goes on growing.
  const auto seen = static_cast<size_t>(std::min(count, mostSeen));
  while (entities.size() > seen) {
    // Whoever leaves destroys itself later; the list forgets it at once, so its place can be
    // filled again meanwhile.
    if (entities.back()) entities.back()->Leave(side);
    entities.pop_back();
  }
  // Places depend on the count, so even those who stay may have to move: number 0 is in column -2
  // of 5, but -3 of 7.
  for (size_t i = 0; i < entities.size(); ++i) {
    if (!entities[i]) continue;
    Engine::MoveTo(entities[i]->Owner(), PlaceInCrowd(static_cast<int32_t>(i), count, side), seconds);
  }
  while (entities.size() < seen) {
    const Engine::Ref<Engine::Object> object = make();
    // The ranks stay short then, and the next SetCount tries again.
    if (!object) return;
    object->SetPosition(PlaceInCrowd(static_cast<int32_t>(entities.size()), count, side));
    object->SetScale(0.2f);
    Engine::ScaleTo(object, Engine::Vector3(1), seconds).With(Engine::Ease::OutBack);
    entities.push_back(object->Get<Minigame002Entity>());
  }
}

void Ranks::Play(const std::string& clip) {
  for (const auto& entity : entities) {
    if (entity) entity->PlayOutOfStep(clip);
  }
}

}  // namespace Nuvor::Minigame002
