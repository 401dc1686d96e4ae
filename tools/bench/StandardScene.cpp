/*
 * Opens the engine without a window, fills its scene with rooms, walking figures, a screen canvas
 * and particle effects, and takes it all down again on destruction. The constructor sets font,
 * atlases and camera before it creates the things that are drawn, then runs 100 frames so that
 * measurements start from a scene that has settled. Parts of the scene find each other by name:
 * the canvases over the figures name the camera object "Main", and the effects look up the walkers
 * by their number.
 */
#include "StandardScene.h"

#include <unistd.h>

#include <filesystem>
#include <stdexcept>

#include "engine/app/Application.h"
#include "engine/base/TextFormat.h"
#include "engine/effects/Particles.h"
#include "engine/motion/Tween.h"
#include "engine/render/Atlas.h"
#include "engine/render/Camera.h"
#include "engine/render/Figure.h"
#include "engine/scene/Scene.h"
#include "engine/text/Label.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"

namespace Engine {
namespace {

constexpr int roomsInRow = 6;
// The camera takes widestView as half its height, so 31 units are in view, about eight and a half
// storeys of 3.6.
constexpr float roomWidth = 4, storey = 3.6f, widestView = 15.5f;

// The sprite's path also names the object. GetBox comes after Add<Image>, since nothing here adds
// a box explicitly as AddText does.
Ref<Image> AddImage(Ref<Object> parent, const char* sprite, Vector2 position, Vector2 size) {
  const Ref<Object> object = Object::Create(sprite, parent);
  const Ref<Image> image = object->Add<Image>();
  image->sprite = Sprite(sprite);
  object->GetBox()->SetPosition(position);
  object->GetBox()->SetSize(size);
  return image;
}

void AddText(Ref<Object> parent, const std::string& text, Vector2 position, float size) {
  const Ref<Object> object = Object::Create("Text", parent);
  // The box grows with the font: size 20 gives 160 by 28.
  object->AddBox().SetSize({size * 8, size * 1.4f});
  object->GetBox()->SetPosition(position);
  const Ref<Label> label = object->Add<Label>();
  label->SetFontSize(size);
  label->SetText(text);
}

}  // namespace

// The process id in the folder's name keeps benchmarks that run at the same time from sharing
// their data.
StandardScene::StandardScene(const Parts& parts)
    : dataFolder(std::filesystem::temp_directory_path() / Format("bench{0}", static_cast<int>(getpid()))) {
  if (!Application::Open({.window = false, .draws = parts.draws, .dataFolder = dataFolder})) {
    throw std::runtime_error("build the content first: tools/content build");
  }
  Application::SetDrawing(true);
  auto font = std::make_shared<Font>();
  font->file = "opentype/noto/NotoSansCJK-Bold.ttc";
  font->face = 2;
  Font::SetDefault(Asset<Font>(font));
  // Loaded before any object names a sprite, and held in the member until the destructor.
  for (const char* path : {"Atlas/scene", "Atlas/figures", "Atlas/effects", "UI/Atlas/SpriteAtlas/common",
                           "UI/Atlas/SpriteAtlas/Icon"}) {
    atlases.push_back(Assets::Load<Atlas>(path));
  }
  const Ref<Camera> camera = Object::Create("Main")->Add<Camera>();
  camera->Owner().SetPosition({0, 0, -10});
  camera->halfHeight = widestView;
  camera->background = Color::FromText("#a9e0f9");
  AddRooms(parts.rooms);
  // Must come before AddEffects, which looks up Walker_0 to Walker_9.
  for (int i = 0; i < parts.figures; ++i) AddFigure(i);
  // With zero graphics the texts and the effects are left out too, whatever screenTexts says.
  if (parts.screenGraphics) {
    AddScreen(parts.screenGraphics, parts.screenTexts);
    AddEffects();
  }
  // Whatever the first pictures ask for comes before anything is measured.
  for (int i = 0; i < 100; ++i) Application::Frame();
}

StandardScene::~StandardScene() {
  // What was loaded through the engine is let go before the engine closes, and its data folder is
  // removed only after that.
  atlases.clear();
  Font::SetDefault({});
  Application::Close();
  std::filesystem::remove_all(dataFolder);
}

void StandardScene::AddRooms(int count) {
  constexpr std::array pieces{"bench", "bush", "boat", "car", "moon", "aircon", "bicycle"};
  for (int i = 0; i < count; ++i) {
    const Ref<Object> room = Object::Create(Format("Room_{0}", i));
    // Room 0 stands at x (0 - 3) * 4 = -12 and y (0 - 5) * 3.6 = -18; room 59, in column 5 of row
    // 9, at 8 and 14.4.
    room->SetPosition({(i % roomsInRow - roomsInRow / 2.0f) * roomWidth, (i / roomsInRow - 5) * storey, 1});
    const Ref<Picture> back = Object::Create("Back", room)->Add<Picture>();
    back->sprite = Sprite("scene/room-blue");
    back->isLit = true;
    for (size_t piece = 0; piece < pieces.size(); ++piece) {
      const Ref<Picture> picture = Object::Create(pieces[piece], room)->Add<Picture>();
      picture->sprite = Sprite(Format("scene/{0}", pieces[piece]));
      // The seven pieces run from x 0.5 to 3.2, inside a room 4 wide. The negative z brings them
      // nearer to the camera than the back wall.
      picture->Owner().SetPosition({0.5f + 0.45f * static_cast<float>(piece), 0.2f, -0.1f});
      picture->Owner().SetScale(0.4f);
    }
  }
}

Ref<Object> StandardScene::AddFigure(int number) {
  const Ref<Object> walker = Object::Create(Format("Walker_{0}", number));
  // Figure 37 gets x 7 * 1.6 - 8 = 3.2 and y (3 - 5) * 3.6 + 0.5 = -6.7. Places repeat after 100
  // figures, so number 100 stands on number 0.
  walker->SetPosition({static_cast<float>(number % 10) * 1.6f - 8,
                       static_cast<float>(number / 10 % 10 - 5) * storey + 0.5f, 0});
  const Ref<Figure> figure = Object::Create("model", walker)->Add<Figure>();
  // Skins go from emp01 to emp48: figure 47 wears emp48, and figure 48 begins again with emp01.
  figure->SetSkin(Assets::Load<Skin>(Format("Model/figure/emp{0:00}", 1 + number % 48)));
  figure->Play("walk");
  figure->isLit = true;

  const Ref<Object> canvas = Object::Create("Canvas", walker);
  const Ref<Canvas> bubble = canvas->Add<Canvas>();
  bubble->camera = "Main";
  bubble->order = 20;
  canvas->GetBox()->SetSize({120, 120});
  canvas->SetPosition({0, 2, 0});
  // Turns the canvas's own units into those of the world: its 120 become 1.2.
  canvas->SetScale(0.01f);
  AddImage(canvas, "common/bubble", {0, 0}, {110, 70});
  AddImage(canvas, "Icon/star", {-30, 4}, {32, 32});
  AddImage(canvas, "common/badge", {50, 30}, {24, 24});
  AddText(canvas, "12:45", {60, 4}, 20);
  return walker;
}

void StandardScene::AddScreen(int graphics, int texts) {
  const Ref<Object> screen = Object::Create("Screen");
  screen->Add<Canvas>()->order = 100;
  for (int i = 0; i < graphics; ++i) {
    const bool isIcon = i % 2;
    // Ten to a row, with rows only 14 apart while a button is 40 high, so they overlap and the
    // same pixels are covered several times. 300 graphics fill 30 rows, from y -600 to -194.
    AddImage(screen, isIcon ? "Icon/star" : "common/btn-green",
             {static_cast<float>(i % 10) * 70 - 320, static_cast<float>(i / 10) * 14 - 600},
             isIcon ? Vector2(32) : Vector2(66, 40));
  }
  for (int i = 0; i < texts; ++i) {
    AddText(screen, Format("{0:N0}", 12345 + i),
            {static_cast<float>(i % 6) * 110 - 250, static_cast<float>(i / 6) * 40 - 600}, 22);
  }
}

void StandardScene::AddEffects() {
  for (int i = 0; i < 5; ++i) {
    const Ref<Particles> sparks = Object::Create("Sparks")->Add<Particles>();
    sparks->rate = 40;
    sparks->loop = true;
    sparks->height = {0.2f, 0.4f};
    sparks->speed = {1, 3};
    sparks->spread = 180;
    sparks->SetSprite(Sprite("effects/spark"));
    sparks->Owner().SetPosition({static_cast<float>(i * 3 - 6), 0, 0});
  }
  for (int i = 0; i < 10; ++i) {
    // Endless, so that ten walkers are still moving however long a measurement takes.
    MoveBy(Scene::Current()->FindRoot(Format("Walker_{0}", i)), {2, 0, 0}, 2)
        .Times(Tween::endless, Tween::Repeat::ThereAndBack);
  }
}

}  // namespace Engine
