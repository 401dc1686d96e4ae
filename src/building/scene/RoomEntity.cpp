/*
 * Ties a room's node in the scene to its marks, its furniture places and its people. InitEntity
 * has to come first: it sets the node at once, but the marks only when their template arrives, and
 * until then IsReady is false. The lookups go by names below the node and give nothing when a part
 * is absent, so they can be asked before that.
 */
#include "building/scene/RoomEntity.h"

#include <algorithm>

#include "assets/loader/LoaderMgr.h"
#include "engine/base/TextFormat.h"
#include "engine/physics/Area.h"
#include "engine/render/Picture.h"
#include "presentation/scene/SceneMgr.h"
#include "presentation/scene/ScenePiece.h"

namespace Nuvor::Game {
namespace {

using Engine::Object, Engine::Ref;
using Framework::LoaderMgr, Framework::ScenePiece;

// Needs both the place and "face"; with only one of them there is no stand. The positions are
// copies in world space and don't follow the furniture if it moves.
std::optional<RoomEntity::Stand> StandAt(const Ref<Object>& around, const char* position) {
  const Ref<Object> place = around ? around->Find(position) : nullptr,
                    face = around ? around->Find("face") : nullptr;
  if (!place || !face) return {};
  return RoomEntity::Stand{place->WorldPosition(), face->WorldPosition()};
}

}  // namespace

void RoomEntity::InitEntity(Ref<Object> node, const std::string& sceneName, const std::string& roomName,
                            std::function<void()> ready) {
  RoomTrans = node;
  if (const Ref<Object> houses = Framework::SceneMgr::CurSceneRoot()->Find("StaticScene/Houses")) {
    // Stays none when the houses hold no object of this name; SetLamps then passes over the walls.
    shell = houses->FindAnywhere(roomName);
  }
  const auto hang = [this, ready = std::move(ready)](Framework::LocalCode,
                                                     Engine::Asset<Engine::Template> file) {
    const Ref<Object> made = file && RoomTrans ? LoaderMgr::InstanceSync(file, RoomTrans) : nullptr;
    // After a failed load `ready` is never called and the room never counts as ready.
    if (!made) return;
    made->SetName("room_common");
    Engine::Bind(marks, *made);
    // Set after the marks are bound and before `ready` runs, so that the callback finds a room it
    // can use.
    isReady = true;
    ready();
  };
  ScenePiece::Load(Engine::Format("Model/scene/Struct/{0}/{0}_{1}_room_common.prefab", sceneName, roomName),
                   hang, life);
}

Ref<Object> RoomEntity::FindPlace(uint32_t category, uint32_t index) const {
  // Category 12 and index 0 lead to "furniture/12_0". The place is the first child of that slot;
  // whatever else hangs there, like the shapes of MissingDesks, has to come after it.
  const Ref<Object> slot =
      RoomTrans ? RoomTrans->Find(Engine::Format("furniture/{0}_{1}", category, index)) : nullptr;
  return slot ? slot->Child(0) : nullptr;
}

std::optional<RoomEntity::Stand> RoomEntity::GetFurWorkPos(uint32_t category, uint32_t index) const {
  const Ref<Object> place = FindPlace(category, index);
  // The furniture is the first child of its place and brings "workPos" and "face" along.
  return StandAt(place ? place->Child(0) : nullptr, "workPos");
}

std::optional<RoomEntity::Stand> RoomEntity::GetPowerBoxPos() const {
  return StandAt(RoomTrans ? RoomTrans->Find("room_common/powerBox") : nullptr, "pos");
}

// Without lamps a room has only the light of the hour, which comes in by the window.
void RoomEntity::SetLamps(bool areOn) {
  // Kept for AreLampsOn. The shading below reaches only pictures that exist now, which is why
  // later furniture needs another call.
  areLampsOn = areOn;
  marks.ShowSleep(!areOn);
  constexpr Engine::Color lit, indoors{0.76f, 0.79f, 0.94f, 1}, sign{0.6f, 0.64f, 0.86f, 1};
  const auto shade = [&](const Ref<Object>& part) {
    if (!part) return;
    for (const auto& picture : part->GetAllBelow<Engine::Picture>()) {
      // Set the other way round on purpose: with the lamps on, pictures show their plain colours;
      // with them out, they take the light of the scene and a bluish tint.
      picture->isLit = !areOn;
      picture->look.tint = areOn ? lit : indoors;
    }
  };
  shade(shell);
  if (RoomTrans) shade(RoomTrans->Find("furniture"));
  // The logo hangs among the marks, outside the shell and the furniture, so it is tinted by
  // itself.
  if (marks.logoPicture) marks.logoPicture->look.tint = areOn ? lit : sign;
  if (const Ref<Object> lamp = shell ? shell->Find("WarmLight") : nullptr) lamp->SetActive(areOn);
}

bool RoomEntity::IsAnybodyInside() const {
  // The area belongs to the mark "roombox", so the answer is no until the marks hang.
  const Ref<Engine::Area> inside = marks.room ? marks.room->Owner().Get<Engine::Area>() : nullptr;
  return inside && std::ranges::any_of(ListEntityPreson, [&](const Ref<Commuter>& person) {
           return person && person->Root && !person->HasFlag(EntityFlag::outScene) &&
                  inside->Covers(Engine::Vector2(person->Root->WorldPosition()));
         });
}

Ref<Commuter> RoomEntity::HasEntityPreson(uint32_t category, uint32_t furIndex) const {
  const auto found = std::ranges::find_if(ListEntityPreson, [&](const Ref<Commuter>& person) {
    // Category and index must both match, since each category numbers its places by itself.
    return person && person->FurIndex == std::pair(category, furIndex);
  });
  return found == ListEntityPreson.end() ? nullptr : *found;
}

void RoomEntity::RemoveEntityPerson(const Ref<Commuter>& person) { std::erase(ListEntityPreson, person); }

}  // namespace Nuvor::Game
