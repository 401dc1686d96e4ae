/*
 * Plays the show that follows a move into another building. Prepare finds out which rooms are
 * gained and loads the stage; Begin sets it up in the current scene and starts one tween, whose
 * Step drives storeys, view, rooms, sign and sounds from the same clock. End puts the scene back
 * as it was, whether the time is up, a touch cuts the show short or the next Prepare begins.
 */
#include "town/Arrival.h"

#include <algorithm>
#include <map>
#include <utility>

#include "assets/loader/LoaderMgr.h"
#include "building/FloorModel.h"
#include "building/camera/FloorCamera.h"
#include "core/events/FloorEvents.h"
#include "core/tables/BuildingTables.h"
#include "core/tables/Table.h"
#include "engine/app/Input.h"
#include "engine/motion/Sequence.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "lessons/GuideStage.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/scene/SceneMgr.h"
#include "presentation/scene/ScenePiece.h"
#include "presentation/scene/SceneSwitch.h"
#include "town/CheeringCrowd.h"

namespace Nuvor::Game {
namespace {

using Engine::Asset, Engine::Object, Engine::Ref, Engine::Template, Engine::Vector3;
using Framework::EffectManager, Framework::EventEmitter, Framework::LoaderMgr;

const SoundId storeySounds[]{SoundId(54), SoundId(55), SoundId(56), SoundId(57), SoundId(58)};
const SoundId rising{59}, hammering{60}, cheering{61}, letter{62};

// Seconds since the clouds began to part
constexpr float storeysFall = 0.3f, viewRises = 1.5f, viewReturns = 3.1f, signFalls = 3.4f;
constexpr float everybodyCheers = 4.3f, letterComes = 5.2f, everybodyGoesIn = 5.9f;
constexpr float showTime = 7.2f;

// Must be sorted by time, since Step walks through them with a single index.
const struct {
  float time;
  const SoundId& sound;
} cues[] = {{viewRises, rising}, {signFalls, hammering}, {everybodyCheers, cheering}, {letterComes, letter}};

using Room = const Tables::tRoomType*;

// An unknown building has no rooms, and room ids missing from the table are left out.
std::vector<Room> RoomsOf(uint32_t building) {
  std::vector<Room> rooms;
  const auto* const row = Table<Tables::tRoomList>::FindItemByID(building);
  if (!row) return rooms;
  for (const int32_t id : row->room_list) {
    if (const Room room = Table<Tables::tRoomType>::FindItemByID(static_cast<uint32_t>(id)))
      rooms.push_back(room);
  }
  return rooms;
}

// Asked for at every step while the rooms are shown, so the event goes out only if the house
// really changes.
void ShowHouse(int32_t number) {
  if (FloorModel::FloorNum != number) EventEmitter::Emit(ChangeFloorEvent{.directFloorNum = number});
}

}  // namespace

void Arrival::Prepare(uint32_t from, uint32_t to) {
  // Clears away an earlier show first. It also renews the scope that the loading below is given,
  // so it can't come after that.
  End();
  const std::vector<Room> before = RoomsOf(from);
  gained = RoomsOf(to);
  // Compares by object_name rather than by row, so a room that both buildings have under different
  // ids doesn't count as gained.
  std::erase_if(gained, [&](Room room) {
    return std::ranges::count(before, room->object_name, &Tables::tRoomType::object_name) > 0;
  });
  // Most of them are in one house, which is new, too.
  std::map<int32_t, int> counts;
  for (const Room room : gained) ++counts[room->floor_belong];
  // The first of equals wins, and the map is ordered by house: with 2 rooms in house 1 and 5 each
  // in houses 2 and 3, it is house 2. Without gained rooms it is house 1.
  const auto most = std::ranges::max_element(counts, {}, [](const auto& each) { return each.second; });
  newHouse = most == counts.end() ? 1 : most->first;
  const auto keep = [this](Framework::LocalCode, const Asset<Template>& file) { show = file; };
  Framework::ScenePiece::Load("Scene/Town/Arrival.prefab", keep, way);
}

void Arrival::Begin() {
  scene = Framework::SceneMgr::CurSceneRoot();
  const Ref<Object> street = scene ? scene->Find("Dynamic") : nullptr;
  if (!show || !street) return;
  // Empties show, so another Begin without a Prepare before it does nothing.
  stage = LoaderMgr::InstanceSync(std::exchange(show, {}), street);
  SceneSwitch::welcome = stage;
  // Needs the stage, from whose parent it finds the others.
  CloseRoad(true);
  sign = street->Find("BuildingName");
  storeys.Take(*scene);
  storeys.Show(0);
  // Also sets highest, by which LeadView steers the camera.
  FindNewRooms();
  landed = 0;
  cue = 0;
  // Keeps the sign out of sight until HangSign gives it a size.
  if (sign) sign->SetScale(0);
  stage->Find("Eye/Clouds")->SetActive(newHouse != 1);
  FloorCamera::Follow(stage->Find("Eye"));
  Engine::Sequence(stage).Pause(everybodyGoesIn).Call([crowd = stage->Find("Crowd")] {
    CheeringCrowd::GoIn(*crowd);
  });
  // With linear easing, part times showTime is the true number of seconds: a part of 0.5 is 3.6.
  // Any other easing would shift the cues.
  running = Engine::Tweens::Start(stage, showTime, [this](float part) { Step(part * showTime); });
  running.With(Engine::Ease::Linear).OnEnd([this] { End(); });
}

// Lorry and crowd have it for themselves.
void Arrival::CloseRoad(bool isClosed) const {
  if (const Ref<Object> others = stage->Parent()->FindAnywhere("Passers")) others->SetActive(!isClosed);
}

void Arrival::Step(float seconds) {
  // A touch during the first 0.3 seconds is ignored. Later it ends the show, and Step has to
  // return at once, because End takes away the stage that the calls below use.
  if (seconds > storeysFall && Engine::Input::WentDown()) {
    sounds.Stop();
    return End();
  }
  constexpr double untilNextStep = 0.5;
  GuideStage::Cheer(untilNextStep);
  LandStoreys(seconds - storeysFall);
  LeadView(seconds);
  ShowNewRooms(seconds);
  HangSign(seconds - signFalls);
  // A loop, so that a long frame skips no sound: a step from 4.2 to 5.3 seconds plays both the
  // cheering and the letter.
  for (; cue < std::size(cues) && seconds >= cues[cue].time; ++cue) sounds.Play(cues[cue].sound);
}

void Arrival::LandStoreys(float seconds) {
  if (seconds < storeys.Time())
    storeys.Show(seconds);
  else
    storeys.Rest();
  if (landed == storeys.Count()) return;
  // A storey counts as landed halfway through its fall. The third one, with landed at 2, is due
  // after twice the distance between storeys plus half a fall.
  const float time = Storeys::apart * static_cast<float>(landed) + Storeys::fall / 2;
  if (seconds < time) return;
  constexpr float wall = 4.9f;
  const float floor = Storeys::height * static_cast<float>(landed);
  // There are five sounds; from the fifth storey on the last one is repeated.
  sounds.Play(storeySounds[std::min<size_t>(landed, std::size(storeySounds) - 1)]);
  for (const float x : {-wall, wall})
    EffectManager::PlayAt("Effect/Prefabs/storey_lands.prefab", stage->ToWorld({x, floor, 0}));
  ++landed;
}

void Arrival::FindNewRooms() {
  newRooms.clear();
  highest = 0;
  for (const Room room : gained) {
    const Ref<Object> place = scene->Find("StaticScene/Rooms/" + room->object_name + "/room_common/shutter");
    // Rooms in other houses are not shown, as the view visits just the one.
    if (!place || room->floor_belong != newHouse) continue;
    newRooms.push_back({place->Get<Engine::Picture>()});
    highest = std::max(highest, place->WorldPosition().y);
  }
  // Needs a loop of its own, because the share of the height can be known only once highest is
  // final. The topmost room is due at 1.5 + 1.6 * 0.7 = 2.62 seconds, one at half its height at
  // 2.06.
  for (NewRoom& room : newRooms) {
    const float share = highest > 0 ? room.shutter->Owner().WorldPosition().y / highest : 0;
    room.time = viewRises + (viewReturns - viewRises) * share * 0.7f;
  }
}

// Until the highest new room lies below the counters.
void Arrival::LeadView(float seconds) const {
  constexpr float street = 4, belowRoom = 1.2f, rest = 0.25f;
  // Reaches 1 a quarter of a second before the view returns, so it rests at the top for a moment.
  const float way = std::clamp((seconds - viewRises) / (viewReturns - viewRises - rest), 0.0f, 1.0f);
  const float rise = seconds < viewReturns ? Engine::Eased(Engine::Ease::InOutQuad, way) : 0;
  // With the highest room at 20 the eye climbs from 4 to 18.8. Below 5.2 it stays at 4, and from
  // viewReturns on it is back there in one jump.
  stage->Find("Eye")->SetPosition({0, street + std::max(highest - belowRoom - street, 0.0f) * rise, 0});
}

// The view rises past them, each with a flash, and comes back to where everybody is.
void Arrival::ShowNewRooms(float seconds) {
  if (seconds < viewRises) return;
  ShowHouse(seconds < viewReturns ? newHouse : 1);
  // Rooms leave the vector when their time comes, so each is framed once; one whose shutter is
  // gone just drops out.
  std::erase_if(newRooms, [&](const NewRoom& room) {
    if (seconds < room.time) return false;
    if (room.shutter) Frame(*room.shutter);
    return true;
  });
}

// As wide as the shutter, with the star at the lift: there it is in view.
void Arrival::Frame(const Engine::Picture& shutter) {
  const Object& place = shutter.Owner();
  // The copy hangs beside the shutter in the scene, not under the stage. Destroying the stage
  // wouldn't remove it, hence the list for End.
  const Ref<Object> frame = frames.emplace_back(Engine::CopyObject(*stage->Find("Frame"), place.Parent()));
  frame->SetWorldPosition(place.WorldPosition());
  frame->Find("Edge")->Get<Engine::Picture>()->width = shutter.width;
  const bool isRight = place.WorldPosition().x > stage->WorldPosition().x;
  frame->Find("Star")->SetPosition({isRight ? 0 : shutter.width, 3.3f, -0.002f});
  frame->SetActive(true);
}

// Three knocks, and it hangs straight.
void Arrival::HangSign(float seconds) {
  if (!sign || seconds < 0) return;
  constexpr float drop = 0.15f, height = 0.6f, slant = 4, knock = 0.2f;
  constexpr int all = 3;
  const float left = 1 - std::min(seconds / drop, 1.0f);
  // The sign drops from 1.6 times its size to its own within 0.15 seconds, then is knocked every
  // 0.2 seconds. At 0.4 seconds one knock is done and the angle is -4 * 2 / 3, about -2.7; after
  // three it is 0.
  const int knocks = std::clamp(static_cast<int>((seconds - drop) / knock), 0, all);
  sign->SetScale(1 + left * height);
  sign->SetAngle(-slant * static_cast<float>(all - knocks) / all);
}

void Arrival::End() {
  way.Renew();
  running.Stop();
  storeys.Rest();
  // The sign belongs to the scene and outlives the show, so it gets its size and angle back even
  // if the show stops before it has fallen.
  if (sign) {
    sign->SetScale(1);
    sign->SetAngle(0);
  }
  for (const Ref<Object>& frame : std::exchange(frames, {})) {
    if (frame) frame->Destroy();
  }
  // Without a stage there was no show to undo, which lets Prepare call End at any time. The road
  // must be opened before the stage is destroyed, for CloseRoad looks it up from there.
  if (stage) {
    ShowHouse(1);
    CloseRoad(false);
    FloorCamera::EndFollow();
    SceneSwitch::welcome = nullptr;
    LoaderMgr::DestorySync(stage);
  }
  stage = sign = nullptr;
}

}  // namespace Nuvor::Game
