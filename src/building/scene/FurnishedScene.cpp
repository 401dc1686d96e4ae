/*
 * Shows a building by itself, furnished and full of people, as a step of the driver. Show reads
 * the arguments, clears the scene, has Make build the house and AddPeople fill it, and then turns
 * the camera with LookAt. Make must come before AddPeople, because the places for people are
 * children of the furniture that Make puts in.
 */
#include "building/scene/FurnishedScene.h"

#include "building/FloorController.h"
#include "building/light/LightReciver.h"
#include "core/MakeFeature.h"
#include "engine/app/Driver.h"
#include "engine/base/TextFormat.h"
#include "engine/render/Camera.h"
#include "engine/render/Figure.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/text/Font.h"
#include "people/places/PlaceFur.h"

namespace Nuvor::Game {
namespace {

using namespace Engine;

constexpr float nextHouse = 60;  // from one house of a yard to the next

Ref<Object> MakeFrom(const std::string& path, Ref<Object> parent) {
  const Asset<Template> file = Assets::Load<Template>(path);
  return file ? file->Make(parent) : nullptr;
}

void AddFurniture(const Object& room, int level) {
  const Ref<Object> furniture = room.Find("furniture");
  if (!furniture) return;
  for (const Ref<Object>& slot : furniture->Children()) {
    const Ref<Object> set = slot->Child(0);
    const std::string category = slot->Name().substr(0, slot->Name().find('_'));
    // The category is the slot's name up to the underscore. For slot "103101_0", level 3 and a set
    // named "1" this gives "Model/furniture/103101_3_1".
    MakeFrom(Format("Model/furniture/{0}_{1}_{2}", category, level, set->Name()), set);
  }
}

void AddDecoration(const Object& root, const std::string& sceneName) {
  for (int piece = 1;; ++piece) {
    const std::string path = Format("Model/scene/Struct/{0}/Struct_{1}", sceneName, piece);
    // Pieces are numbered from 1 without gaps; the first number that is missing ends the search.
    if (!Assets::Exists(path)) return;
    FloorController::PlaceDecoration(root, MakeFrom(path, nullptr));
  }
}

std::string SkinFor(const std::string& slot, int number) {
  if (slot == "103101_0") return "nanjuese08";  // the boss
  if (slot.starts_with("103131")) return "emp07";
  // Goes round 48 looks: number 0 is emp01, 47 is emp48, and 48 is emp01 again.
  return Format("emp{0:00}", 1 + number % 48);
}

void AddPerson(const Ref<Object>& place, const Ref<Object>& face, const std::string& look,
               const std::string& clip, int32_t order) {
  const Ref<Object> person = MakeFrom("Model/character/" + look, place);
  person->GetBelow<LightReciver>()->SetLock(true);
  const Ref<Figure> figure = person->GetBelow<Figure>();
  // The figure is mirrored when what it faces lies to its right.
  figure->flip = face->WorldPosition().x > place->WorldPosition().x;
  figure->order = order;
  figure->Play(clip);
}

// The street goes to the house that is looked at.
void LookAt(const Object& root, Vector2 place, float halfHeight) {
  const Ref<Object> street = root.Find("Dynamic");
  for (const Ref<Object>& house : root.Find("StaticScene/Struct")->Children()) {
    // The last house that begins left of the place wins, so the houses must stand in order from
    // left to right. With houses at 0 and 60 the border is at 30: a place at 25 takes the first,
    // one at 40 the second.
    if (house->Position().x - nextHouse / 2 < place.x) street->SetPosition(house->Position());
  }
  const Ref<Camera> camera = Camera::Main();
  camera->Owner().SetPosition({place, camera->Owner().Position().z});
  camera->halfHeight = halfHeight;
}

void Show(std::string_view arguments) {
  const std::string name(TakePart(arguments, ' '));
  // Level, half height, x and y, in the order of the usage text, with their defaults.
  std::vector<float> numbers{1, 9, 0, 4.2f};
  for (float& number : numbers) ReadAttribute(TakePart(arguments, ' '), number);
  Driver::Play("answer login never");  // else the player's own house comes, too
  Driver::PassUntil([] { return !Font::Default()->file.empty(); }, 20, "the letters");
  for (const Ref<Object>& old : Scene::Current()->Roots()) old->Destroy();
  Driver::Pass(0.1);
  const Ref<Object> root = FurnishedScene::Make(name, static_cast<int>(numbers[0]));
  if (!root) throw StepFailed("there is no such building");
  FurnishedScene::AddPeople(*root);
  LookAt(*root, {numbers[2], numbers[3]}, numbers[1]);
  Driver::Pass(0.2);  // pictures come, and people sit down to work
}

}  // namespace

Ref<Object> FurnishedScene::Make(const std::string& sceneName, int furnitureLevel) {
  const Asset<Template> scene = Assets::Load<Template>("Scene/" + sceneName);
  if (!scene) return nullptr;
  Ref<Object> root;
  for (const Ref<Object>& made : scene->MakeAll()) {
    // A template may make several objects at the top; the rooms are looked for below this one, so
    // it has to be among them.
    if (made->Name() == "@Scene_Root") root = made;
  }
  for (const Ref<Object>& room : root->Find("StaticScene/Rooms")->Children()) {
    AddFurniture(*room, furnitureLevel);
    MakeFrom(Format("Model/scene/Struct/{0}/{0}_{1}_room_common", sceneName, room->Name()), room);
  }
  AddDecoration(*root, sceneName);
  return root;
}

void FurnishedScene::AddPeople(Object& root) {
  // Counts on through all rooms, so neighbours differ and the same building gets the same people
  // each time.
  int number = 0;
  for (const Ref<Object>& room : root.Find("StaticScene/Rooms")->Children()) {
    for (const Ref<Object>& slot : room->Find("furniture")->Children()) {
      // The set's first child is the piece that AddFurniture made; there is none if its file was
      // missing.
      const Ref<Object> piece = slot->Child(0)->Child(0);
      if (!piece) continue;
      for (const Ref<Object>& place : piece->Children()) {
        const bool isDesk = place->Name() == "workPos";
        const Ref<PlaceFur> use = place->Get<PlaceFur>();
        if (!isDesk && !use) continue;
        const std::string skin = SkinFor(slot->Name(), number++);
        // At a desk the piece itself has the "face" to look at, and the clip is fixed. Elsewhere
        // the place's first child is faced, and its PlaceFur names the clip and the drawing order.
        if (isDesk) {
          AddPerson(place, piece->Find("face"), skin, "type", 2);
        } else {
          AddPerson(place, place->Child(0), skin, use->aniName, use->orderLayer);
        }
      }
    }
  }
}

class FurnishedSceneSteps {
 public:
  static void Add() {
    Driver::Add({"building", "NAME [LEVEL] [HALFHEIGHT] [X] [Y]",
                 "a building by itself, its furniture of this level, seen from so far and about this place",
                 Show});
  }
};

// The class is defined in this source file, so the template is instantiated here for callers
// elsewhere to link to.
template void Features::AddStepsOf<FurnishedSceneSteps>();

}  // namespace Nuvor::Game
