#include "StandardScene.h"

#include <stdexcept>

#include "engine/base/Background.h"
#include "engine/base/Clock.h"
#include "engine/base/TextFormat.h"
#include "engine/render/Atlas.h"
#include "engine/render/Camera.h"
#include "engine/render/Device.h"
#include "engine/render/DrawList.h"
#include "engine/render/Figure.h"
#include "engine/scene/Scene.h"
#include "engine/text/Label.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"

namespace Engine {
namespace {

constexpr int roomsInRow = 6;
constexpr float roomWidth = 4, storey = 3.6f, widestView = 15.5f;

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
  object->AddBox().SetSize({size * 8, size * 1.4f});
  object->GetBox()->SetPosition(position);
  const Ref<Label> label = object->Add<Label>();
  label->SetFontSize(size);
  label->SetText(text);
}

}  // namespace

StandardScene::StandardScene(const Parts& parts) {
  if (!Package::Open("package")) throw std::runtime_error("build the content first: tools/content build");
  auto font = std::make_shared<Font>();
  font->file = "opentype/noto/NotoSansCJK-Bold.ttc";
  font->face = 2;
  Font::SetDefault(Asset<Font>(font));
  for (const char* path :
       {"Atlas/scene", "Atlas/figures", "UI/Atlas/SpriteAtlas/common", "UI/Atlas/SpriteAtlas/Icon"}) {
    atlases.push_back(Assets::Load<Atlas>(path));
  }
  const Ref<Camera> camera = Object::Create("Main")->Add<Camera>();
  camera->Owner().SetPosition({0, 0, -10});
  camera->halfHeight = widestView;
  camera->background = Color::FromText("#a9e0f9");
  AddRooms(parts.rooms);
  AddFigures(parts.figures);
  if (parts.screenGraphics) AddScreen(parts.screenGraphics, parts.screenTexts);
  // Whatever the first pictures ask for comes before anything is measured.
  for (int i = 0; i < 5; ++i) {
    Frame();
    Background::Finish();
    Background::DeliverDone();
    Assets::FinishLoaded(1e9);
  }
}

StandardScene::~StandardScene() {
  Scene::Clear();
  atlases.clear();
  Assets::Clear();
  Package::Close();
}

void StandardScene::AddRooms(int count) {
  constexpr std::array pieces{"bench", "bush", "boat", "car", "moon", "aircon", "bicycle"};
  for (int i = 0; i < count; ++i) {
    const Ref<Object> room = Object::Create(Format("Room_{0}", i));
    room->SetPosition({(i % roomsInRow - roomsInRow / 2.0f) * roomWidth, (i / roomsInRow - 5) * storey, 1});
    const Ref<Picture> back = Object::Create("Back", room)->Add<Picture>();
    back->sprite = Sprite("scene/room-blue");
    back->isLit = true;
    for (size_t piece = 0; piece < pieces.size(); ++piece) {
      const Ref<Picture> picture = Object::Create(pieces[piece], room)->Add<Picture>();
      picture->sprite = Sprite(Format("scene/{0}", pieces[piece]));
      picture->Owner().SetPosition({0.5f + 0.45f * static_cast<float>(piece), 0.2f, -0.1f});
      picture->Owner().SetScale(0.4f);
    }
  }
}

void StandardScene::AddFigures(int count) {
  for (int i = 0; i < count; ++i) {
    const Ref<Object> walker = Object::Create(Format("Walker_{0}", i));
    walker->SetPosition(
        {static_cast<float>(i % 10) * 1.6f - 8, static_cast<float>(i / 10 - 5) * storey + 0.5f, 0});
    walkers.push_back(walker);
    const Ref<Figure> figure = Object::Create("model", walker)->Add<Figure>();
    figure->SetSkin(Assets::Load<Skin>(Format("Model/figure/emp{0:00}", 1 + i % 48)));
    figure->Play("walk");
    figure->isLit = true;

    const Ref<Object> canvas = Object::Create("Canvas", walker);
    const Ref<Canvas> bubble = canvas->Add<Canvas>();
    bubble->camera = "Main";
    bubble->order = 20;
    canvas->GetBox()->SetSize({120, 120});
    canvas->SetPosition({0, 2, 0});
    canvas->SetScale(0.01f);
    AddImage(canvas, "common/bubble", {0, 0}, {110, 70});
    AddImage(canvas, "Icon/star", {-30, 4}, {32, 32});
    AddImage(canvas, "common/badge", {50, 30}, {24, 24});
    AddText(canvas, "12:45", {60, 4}, 20);
  }
}

void StandardScene::AddScreen(int graphics, int texts) {
  const Ref<Object> screen = Object::Create("Screen");
  screen->Add<Canvas>()->order = 100;
  for (int i = 0; i < graphics; ++i) {
    const bool isIcon = i % 2;
    AddImage(screen, isIcon ? "Icon/star" : "common/btn-green",
             {static_cast<float>(i % 10) * 70 - 320, static_cast<float>(i / 10) * 14 - 600},
             isIcon ? Vector2(32) : Vector2(66, 40));
  }
  for (int i = 0; i < texts; ++i) {
    AddText(screen, Format("{0:N0}", 12345 + i),
            {static_cast<float>(i % 6) * 110 - 250, static_cast<float>(i / 6) * 40 - 600}, 22);
  }
}

void StandardScene::Frame(bool draws) {
  ClockControl::NextFrame(1.0 / 60);
  Playback::StepAll();
  for (const Ref<Object>& walker : walkers) {
    Vector3 place = walker->Position();
    place.x = place.x > 8 ? -8 : place.x + 0.01f;
    walker->SetPosition(place);
  }
  if (draws) DrawList::Draw();
}

}  // namespace Engine
