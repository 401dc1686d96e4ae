/*
 * Hangs an arrow and a ring on a piece of furniture and fits them to its size. Show removes the
 * former mark and loads the template; once that is there, the mark is made as a child of the piece
 * and Fit places its parts. The load is bound to `choice`, which Hide renews.
 */
#include "building/scene/ChoiceMark.h"

#include <algorithm>
#include <glm/common.hpp>

#include "assets/loader/LoaderMgr.h"
#include "engine/render/Picture.h"
#include "presentation/scene/ScenePiece.h"

namespace Nuvor::Game {
namespace {

using Engine::Object, Engine::Ref;
using Framework::LoaderMgr, Framework::LocalCode, Framework::ScenePiece;

constexpr float floorHeight = 1.12f;  // as it is seen, from the front edge to the wall
constexpr float headHeight = 1.35f;   // of somebody who sits

}  // namespace

void ChoiceMark::Show(Ref<Object> piece, float height, bool isOwned) {
  Hide();
  if (!piece) return;
  const auto hang = [this, piece, height, isOwned](LocalCode, const Engine::Asset<Engine::Template>& file) {
    // The piece is asked for again, as it may have gone while the file was loading.
    if (!file || !piece) return;
    mark = LoaderMgr::InstanceSync(file, piece);
    Fit(*mark, *piece, height, isOwned);
  };
  ScenePiece::Load("Scene/Parts/Choice.prefab", hang, choice);
}

void ChoiceMark::Hide() {
  choice.Renew();
  if (mark) LoaderMgr::DestorySync(mark);
  mark = nullptr;
}

void ChoiceMark::Fit(const Object& mark, const Object& piece, float height, bool isOwned) {
  Engine::Rectangle extent;
  if (const Ref<Object> model = piece.Find("model")) {
    for (const auto& picture : model->GetAllBelow<Engine::Picture>()) {
      const Engine::Vector2 at(picture->Owner().Position());
      extent.low = glm::min(extent.low, at + picture->Extent().low);
      extent.high = glm::max(extent.high, at + picture->Extent().high);
    }
  }
  const float middle = extent.Middle().x;
  float top = extent.high.y;
  // With pictures up to 1.2 and a seat at 0.2, the head reaches 1.55 and the arrow hangs at 1.65.
  if (const Ref<Object> seat = isOwned ? piece.Find("workPos") : nullptr)
    top = std::max(top, seat->Position().y + headHeight);
  mark.Find("Arrow")->SetPosition({middle, top + 0.1f, 0});
  const Ref<Object> ring = mark.Find("Ring");
  ring->SetActive(height < floorHeight);
  constexpr float behind = 0.02f;  // whoever stands or sits there
  const float width = ring->Get<Engine::Picture>()->Extent().Size().x;
  // A piece narrower than 0.6 counts as 0.6, so the ring never gets too small to see. For a piece
  // 2 wide and a ring picture 1 wide the scale is 2.3, and 0.552 in height.
  const float scale = std::max(extent.Size().x, 0.6f) * 1.15f / width;
  ring->SetScale({scale, scale * 0.24f, 1});
  ring->SetPosition({middle, 0.03f, behind});
}

}  // namespace Nuvor::Game
