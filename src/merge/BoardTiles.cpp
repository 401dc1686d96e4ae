/*
 * Draws the model's cells as tiles that stay with their cells. A tile doesn't travel with its
 * thing: the tile of the new cell is filled from the model, put where the thing was and sent home.
 * ShowFrom does this for nearly everything, so the model must be changed before it is called. The
 * count of flights and the glow wanted in each cell are kept here, because both end or arrive
 * later than the call that began them.
 */
#include "merge/BoardTiles.h"

#include "core/GamePlayer.h"
#include "core/tables/MergeTables.h"
#include "core/tables/Table.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/PointerDispatcher.h"
#include "merge/BoardHand.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/ui/LayerDefine.h"

namespace Nuvor::Game {

using Engine::Ref, Engine::Tween, Engine::Vector2;
using Framework::Effect;

// The upper left corner, with y going down into the negative: cell columns + 2 is in row 1, column
// 2, and lies at (170, -85).
Vector2 BoardTiles::PlaceOf(int32_t cell) {
  return {BoardHand::cellSize * static_cast<float>(cell % ComposeModel::columns),
          -BoardHand::cellSize * static_cast<float>(cell / ComposeModel::columns)};
}

Vector2 BoardTiles::MiddleOf(int32_t cell) {
  return PlaceOf(cell) + Vector2(BoardHand::cellSize / 2, -BoardHand::cellSize / 2);
}

void BoardTiles::Init(UIComposeView& newView) {
  view = newView;
  view->tiles.Resize(ComposeModel::TotalCeils);
  // A glow still marked as wanted from an earlier view would make SetGlow return at once and leave
  // the new chest without one.
  glows = {};
}

void BoardTiles::Show() {
  // All tiles are put at rest below, so no flight is left to count. A leftover count would keep
  // dragging blocked.
  flying = 0;
  for (int32_t cell = 0; cell < ComposeModel::TotalCeils; ++cell) Show(cell);
}

void BoardTiles::ShowFrom(int32_t cell, Vector2 from, float seconds) {
  const Ref<Engine::Object> object = view->tiles.ObjectOf(static_cast<size_t>(cell));
  const Ref<Engine::Image> icon = view->tiles[static_cast<size_t>(cell)].icon;
  const auto* const item =
      Table<Tables::tIngredient>::FindItemByID(The<ComposeModel>().TryGetPosToItem(cell));
  Engine::Tweens::StopAll(object);
  // Moves run on the tile and scaling on its icon, so each is stopped by itself. This also sets
  // the icon's scale back to 1 before a chest starts to rock.
  Pulse(cell, false);
  object->SetActive(item != nullptr);
  SetGlow(cell, item && item->mainTypes == ComposeModel::Chest);
  if (!item) return;
  icon->sprite = view->GetSprite(item->icon);
  if (item->mainTypes == ComposeModel::Chest) {
    Engine::ScaleTo(icon->Owner(), Engine::Vector3(0.8f), 1)
        .Times(Tween::endless, Tween::Repeat::ThereAndBack);
  }
  object->GetBox()->SetPosition(seconds > 0 ? from : PlaceOf(cell));
  if (seconds <= 0) return;
  object->MoveToEnd();
  Engine::MoveAnchoredTo(object, PlaceOf(cell), seconds);
}

void BoardTiles::Drop(int32_t cell, Vector2 from) {
  constexpr float flight = 0.5f;
  // Fills the tile and leaves it at rest in its cell; it is then put at the start by hand, since
  // this flight needs an end that calls Land.
  ShowFrom(cell, from, 0);
  const Ref<Engine::Object> object = view->tiles.ObjectOf(static_cast<size_t>(cell));
  object->GetBox()->SetPosition(from);
  object->MoveToEnd();
  ++flying;
  Engine::MoveAnchoredTo(object, PlaceOf(cell), flight).OnEnd([this, cell] { Land(cell); });
}

void BoardTiles::Land(int32_t cell) {
  // Show may have set the count back to 0 in the meantime; it must not fall below that.
  if (flying > 0) --flying;
  Play("chest_create", cell);
  const Ref<Engine::Object> icon = view->tiles[static_cast<size_t>(cell)].icon->Owner();
  Engine::JumpTo(icon, icon->Position(), 12, 2, 1);
}

void BoardTiles::Drag(int32_t cell, Vector2 middle) {
  const Ref<Engine::Object> object = view->tiles.ObjectOf(static_cast<size_t>(cell));
  Engine::Tweens::StopAll(object);
  // From the middle to the corner: a pointer at (100, -100) puts the tile at (57.5, -57.5).
  object->GetBox()->SetPosition(middle - Vector2(BoardHand::cellSize / 2, -BoardHand::cellSize / 2));
  object->MoveToEnd();
}

Vector2 BoardTiles::Now(int32_t cell) const {
  return view->tiles.ObjectOf(static_cast<size_t>(cell))->GetBox()->Position();
}

void BoardTiles::Punch(int32_t cell) {
  Engine::PunchScale(view->tiles[static_cast<size_t>(cell)].icon->Owner(), Engine::Vector3(0.5f), 1, 0.5f);
}

void BoardTiles::Pulse(int32_t cell, bool on) {
  Engine::Object& icon = view->tiles[static_cast<size_t>(cell)].icon->Owner();
  Engine::Tweens::StopAll(icon);
  icon.SetScale(1);
  if (on)
    Engine::ScaleTo(icon, Engine::Vector3(1.1f), 0.5f).Times(Tween::endless, Tween::Repeat::ThereAndBack);
}

void BoardTiles::Play(const std::string& effect, int32_t cell) {
  Framework::EffectManager::PlayOn("Effect/Prefabs/" + effect + ".prefab", view->effects, PlaceOf(cell));
}

void BoardTiles::SetGlow(int32_t cell, bool on) {
  Glow& glow = glows[static_cast<size_t>(cell)];
  // A chest that is only drawn again keeps the glow it has, and no second one is asked for.
  if (on == glow.isWanted) return;
  glow.isWanted = on;
  if (!on) {
    if (glow.effect) glow.effect->Free();
    glow.effect = nullptr;
    return;
  }
  Framework::EffectManager::CreateEffect(
      "Effect/Prefabs/chest.prefab", Framework::LayerDefine::UI, Framework::LoaderMgr::Priority::UI, true,
      false, false, false, [this, cell, view = view](Ref<Effect> made) {
        // The effect may come when the chest is long gone or the view is closed; then it is freed
        // at once.
        if (!view || !glows[static_cast<size_t>(cell)].isWanted) return made->Free();
        // Switching off and on again before the first effect has come leaves two on their way.
        // Both find the glow wanted, so the second takes the place of the first, which is freed.
        if (const Ref<Effect> old = std::exchange(glows[static_cast<size_t>(cell)].effect, made)) old->Free();
        const Ref<Engine::Object> tile = view->tiles.ObjectOf(static_cast<size_t>(cell));
        made->Owner().SetParent(tile);
        made->Owner().MoveToFront();  // drawn first: behind the chest
        made->Owner().GetBox()->SetPosition({0, 0});
        if (const auto canvas = tile->GetAbove<Engine::Canvas>()) made->SetCanvas(*canvas);
      });
}

int32_t BoardTiles::At(Vector2 pixel) const {
  const std::vector<Ref<Engine::Object>> hits = Engine::PointerDispatcher::HitAll(pixel);
  for (int32_t cell = 0; !hits.empty() && cell < ComposeModel::TotalCeils; ++cell) {
    // Only the first hit counts: a tile that comes after something else in the list isn't taken.
    if (view->tiles.ObjectOf(static_cast<size_t>(cell)) == hits.front()) return cell;
  }
  return BoardHand::none;
}

}  // namespace Nuvor::Game
