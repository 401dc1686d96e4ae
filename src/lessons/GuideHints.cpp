/*
 * Loads the effects of a step, hangs them below the root and keeps each at its place. The dragging
 * hand runs in a circle driven by its animation cues: "StartFinish" moves it to the goal, the end
 * of the move plays "End", and "EndFinish" puts it back and plays "Start" again. Show and Clear
 * renew the visit, by which late callbacks learn that they are out of date.
 */
#include "lessons/GuideHints.h"

#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Canvas.h"
#include "foundation/ext/ScreenExtensions.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/ui/LayerDefine.h"

namespace Nuvor::Game {

using Engine::Ref, Engine::Vector2, Engine::Vector3, Framework::Effect;

void GuideHints::Show(const Tables::tGuideLogic& logic, const Ref<Engine::Object>& newRoot,
                      const Ref<Engine::Object>& newArea) {
  Clear();
  step = &logic;
  root = newRoot;
  area = newArea;
  // The shortest of the three lists counts, so that each place has an id, a point and a kind: 3
  // ids with 2 points make 2 effects.
  effects.resize(
      std::min({step->effectIdArray.size(), step->effectPosArray.size(), step->effectPosType.size()}));
  for (size_t place = 0; place < effects.size(); ++place) {
    const auto* const row = Table<Tables::tEffectRes>::FindItemByID(step->effectIdArray[place]);
    if (!row) continue;
    // An effect may arrive after Clear or after the next Show. Its token has run out by then, and
    // it is freed instead of landing among the effects of another step.
    const auto take = [this, place, token = visit.Token()](const Ref<Effect>& effect) {
      token.Lasts() ? Take(place, effect) : effect->Free();
    };
    Framework::EffectManager::CreateEffect(row->path, Framework::LayerDefine::UI,
                                           Framework::LoaderMgr::Priority::UI, false, false, false, false,
                                           take);
  }
}

void GuideHints::Take(size_t place, const Ref<Effect>& effect) {
  if (!root) return effect->Free();
  effects[place] = effect;
  effect->Owner().SetParent(root);
  if (const auto canvas = root->GetAbove<Engine::Canvas>()) effect->SetCanvas(*canvas);
  PutBack(place);
  if (effect != Moving()) return;
  effect->onAnimationEvent.Add(
      [this, token = visit.Token()](FirmWare::WorldEventAdaptor&, const Engine::Cue& cue) {
        if (token.Lasts()) Hear(cue.text);
      });
}

void GuideHints::Place() {
  for (size_t place = 0; place < effects.size(); ++place) {
    // The dragging hand is left out, or it would jump back to its start in the middle of a move.
    if (effects[place] && effects[place] != Moving()) PutBack(place);
  }
}

void GuideHints::Clear() {
  visit.Renew();
  for (const Ref<Effect>& effect : std::exchange(effects, {})) {
    if (effect) effect->Free();
  }
}

// --- The hand that drags

Ref<Effect> GuideHints::Moving() const {
  // Reads step, so Show must come before Rest and GoOn. An index outside the list means that no
  // hand drags, and the result is also null until the hand has loaded.
  const auto place = static_cast<size_t>(step->uiDragEffectIndex);
  return place < effects.size() ? effects[place] : nullptr;
}

void GuideHints::Hear(const std::string& cue) {
  const Ref<Effect> hand = Moving();
  if (cue == "StartFinish") {
    const Vector2 goal = LocalPlace(step->uiDragTargetPoint, step->uiDragTargetPosType);
    Engine::MoveTo(hand->Owner(), Vector3(goal, 0), step->uiDragDuration).OnEnd([hand] {
      if (hand) hand->PlayAnimation("End", 1);
    });
  } else if (cue == "EndFinish") {
    GoOn();
  }
}

void GuideHints::Rest() {
  const Ref<Effect> hand = Moving();
  if (!hand) return;
  hand->Stop();
  // The move is separate from the animation; without this the hand would glide on while the player
  // drags.
  Engine::Tweens::StopAll(hand->Owner());
  PutBack(static_cast<size_t>(step->uiDragEffectIndex));
}

void GuideHints::GoOn() {
  const Ref<Effect> hand = Moving();
  if (!hand) return;
  hand->Play();
  hand->PlayAnimation("Start", 1);
  PutBack(static_cast<size_t>(step->uiDragEffectIndex));
}

// --- Places

void GuideHints::PutBack(size_t place) {
  effects[place]->Owner().SetPosition(
      Vector3(LocalPlace(step->effectPosArray[place], step->effectPosType[place]), 0));
}

Vector2 GuideHints::LocalPlace(Vector2 point, uint32_t kind) const {
  constexpr uint32_t world = 0, own = 1, inArea = 2;
  if (kind == world) return Vector2(root->ToLocal(Vector3(point, 0)));
  if (kind == own) return point;
  // The point is measured from the area and goes by way of the world into the root's space.
  // Without an area it is taken as it is.
  if (kind == inArea) return area ? Vector2(root->ToLocal(area->ToWorld(Vector3(point, 0)))) : point;
  return Framework::ScreenExtensions::AdjustScreenPos(point);
}

}  // namespace Nuvor::Game
