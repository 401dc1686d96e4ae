/*
 * Plays a burst in three stages: an icon and a text appear and fade, a swarm of small copies
 * scatters around them, and the swarm flies to a goal. Add spaces the bursts out in time, Begin
 * sets one up, and then Scatter, Fly and Arrive follow one another through the ends of their
 * tweens. These pass on an index into the list of bursts. A burst is free again once its root is
 * switched off, and the count of running ones, which sets the delay of the next, goes down with
 * it.
 */
#include "mainscreen/flyres/IconBursts.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "core/GamePlayer.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/Random.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/SystemExtensions.h"
#include "foundation/loop/TimerMgr.h"
#include "mainscreen/flyres/FlyResModel.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/LayerDefine.h"

namespace Nuvor::Game {

using Engine::Object, Engine::Ref, Engine::Vector2, Engine::Vector3;

namespace {

const EffectId burstEffect{12};
constexpr float iconSize = 0.8f;  // of the picture's own

float Chance(float from, float last) { return Engine::Random::Show().Real(from, last); }

void SetSprite(const Ref<Engine::Image>& image, const Engine::Sprite& sprite) {
  image->sprite = sprite;
  image->Owner().GetBox()->SetSize(sprite.Size() * iconSize);
}

// Opaque again first, because a reused burst was left faded out. It stays so for 0.7 seconds
// before it fades.
void FadeOut(const Ref<Engine::Graphic>& graphic) {
  graphic->color.a = 1;
  Engine::TweenFrom<float>(
      graphic->Owner(), 1, [graphic](float alpha) { graphic->color.a = alpha; }, 0, 1)
      .After(0.7f);
}

// In two straight lines, the second as fast as the first.
Engine::Tween FlyBy(const Ref<Object>& object, Vector3 middle, Vector3 goal, float seconds) {
  const Vector3 start = object->WorldPosition();
  const float first = glm::length(middle - start), all = first + glm::length(goal - middle);
  // The share of the time spent on the first line: with 300 to the middle and 100 on to the goal
  // it is 0.75, which keeps the speed even.
  const float bend = all > 0 ? first / all : 1;
  return Engine::Tweens::Start(object, seconds, [=](float part) {
    object->SetWorldPosition(part < bend ? Engine::Along(start, middle, part / bend)
                                         : Engine::Along(middle, goal, (part - bend) / (1 - bend)));
  });
}

}  // namespace

void IconBursts::Prepare() {
  screen.Open();
  screen.Close();
}

// Counts the burst in whether it begins now or later. The first begins at once if the screen is
// there. One that is added while it runs makes the count 2 and waits 0.4 seconds, the next 0.6.
void IconBursts::Add(const ResBrustEvent& event) {
  constexpr double apart = 0.2;
  screen.Open();
  if (running++ == 0 && screen) return Begin(event);
  Framework::TimerMgr::StartTimeTick(running * apart, [self = Ref(this), event](Framework::TickInfoBase&) {
    if (self) self->Begin(event);
  });
}

void IconBursts::Begin(const ResBrustEvent& event) {
  if (!screen) {  // the game has no place for it
    // Arrive won't come for this burst, so its count is given back here. Otherwise later bursts
    // would wait too long.
    --running;
    return;
  }
  Burst& burst = FreeBurst();
  burst.info = event;
  const Vector2 pixel(event.uiPos);
  // A pixel that can't be converted puts the burst at the view root's origin.
  const Vector2 place = Engine::Canvas::FromPixel(*screen->ViewRoot, pixel).value_or(Vector2(0, 0));
  burst.root->SetPosition({place, 0});
  burst.root->SetActive(true);
  Dress(burst);
  FadeOut(burst.icon);
  FadeOut(burst.text);
  Engine::MoveTo(burst.icon->Owner(), {0, 100, 0}, 1);
  // An index, because a reference would dangle when the list grows while the tweens run.
  Scatter(static_cast<size_t>(&burst - bursts.data()));
}

// Forgets bursts whose root is gone, then takes one that is switched off, and copies the pattern
// if there is none. The caller has to fill in the info and switch the root on.
IconBursts::Burst& IconBursts::FreeBurst() {
  std::erase_if(bursts, [](const Burst& burst) { return !burst.root; });
  const auto free =
      std::ranges::find_if(bursts, [](const Burst& burst) { return !burst.root->IsSwitchedOn(); });
  if (free != bursts.end()) return *free;
  const Ref<Object>& pattern = screen->ObjOrigin;
  // Switched off, so that the pattern itself isn't seen among its copies.
  pattern->SetActive(false);
  const Ref<Object> root = Engine::CopyObject(*pattern, pattern->Parent());
  return bursts.emplace_back(Burst{.root = root,
                                   .icon = root->Find("ImgIcon")->Get<Engine::Image>(),
                                   .text = root->GetBelow<Engine::Label>(),
                                   .swarm = root->Find("Node")->GetAllBelow<Engine::Image>()});
}

void IconBursts::Dress(Burst& burst) const {
  Engine::Sprite sprite;
  std::string text;
  if (burst.info.BrustType == EResBrustType::Currency) {
    sprite = screen->GetSprite(The<BagModel>().GetSourceIcon(static_cast<uint32_t>(burst.info.itemId)));
    // Currency content is read as a number and formatted, so "5" shows as "X5"; experience below
    // shows its content as it stands.
    text = "X" + Framework::LanguageUtility::Number(Framework::SystemExtensions::ToInt32(burst.info.content));
  }
  if (burst.info.BrustType == EResBrustType::Exp) {
    sprite = screen->GetSprite("tongyong_dengjixing");
    text = burst.info.content;
  }
  burst.text->SetText(text);
  SetSprite(burst.icon, sprite);
  burst.icon->Owner().SetPosition({0, 0, 0});
  // A reused swarm still lies at its last goal. It goes back to the middle and stays hidden until
  // Scatter.
  for (const Ref<Engine::Image>& image : burst.swarm) {
    SetSprite(image, sprite);
    image->Owner().SetPosition({0, 0, 0});
    image->Owner().SetActive(false);
  }
}

void IconBursts::Scatter(size_t index) {
  constexpr float reach = 100, seconds = 0.4f;
  const Burst& burst = bursts[index];
  for (const Ref<Engine::Image>& image : burst.swarm) {
    const Vector2 way(Chance(-1, 1), Chance(-1, 1));
    const float length = glm::length(way);
    // Stretches a random direction to a length of 100: (0.3, 0.4) is 0.5 long and becomes (60,
    // 80). One too short to divide by leaves the image in the middle.
    const Vector3 offset(length > 1e-5f ? way * (reach / length) : Vector2(0, 0), 0);
    image->Owner().SetActive(true);
    const Engine::Tween tween = Engine::MoveTo(image->Owner(), offset, seconds);
    // The moves take equally long, so the end of the last one stands for the whole swarm.
    if (image == burst.swarm.back()) Engine::Tween(tween).OnEnd([this, index] { Fly(index); });
  }
  ShowEffect(burst.root->WorldPosition());
}

void IconBursts::Fly(size_t index) {
  constexpr float seconds = 0.7f, apart = 0.01f, sway = 100;
  const Burst& burst = bursts[index];
  const Vector3 goal = GoalOf(burst.info);
  for (size_t i = 0; i < burst.swarm.size(); ++i) {
    const Ref<Object> image = burst.swarm[i]->Owner();
    // Half way to the goal, shifted by up to 100 to either side and up to 150 upwards, so that the
    // paths differ.
    const Vector3 middle =
        (image->WorldPosition() + goal) * 0.5f + Vector3(Chance(-1, 1), Chance(0, 1.5f), 0) * sway;
    // Images start 0.01 seconds apart and fly equally long, so they land in the order of the list.
    // Arrive relies on this.
    FlyBy(image, middle, goal, seconds)
        .With(Engine::Ease::InSine)
        .After(apart * static_cast<float>(i))
        .OnEnd([this, index, i, goal] { Arrive(index, i, goal); });
  }
}

// The first image to land updates the counter, those with an even index show an effect, and the
// last one ends the burst.
void IconBursts::Arrive(size_t index, size_t image, Vector3 goal) {
  const Burst& burst = bursts[index];
  const ResBrustEvent& info = burst.info;
  burst.swarm[image]->Owner().SetActive(false);
  if (image % 2 == 0) ShowEffect(goal);
  if (image == 0 && info.BrustType == EResBrustType::Exp) Framework::EventEmitter::Emit(DisPlayExpAniEvent());
  if (image == 0 && info.BrustType == EResBrustType::Currency) {
    const auto item = static_cast<uint32_t>(info.itemId);
    // Carries what the player holds now, not what this burst brought.
    Framework::EventEmitter::Emit(
        DisCurrencyAniEvent{.id = item, .Count = BagController::GetItemCount(item)});
  }
  if (image + 1 < burst.swarm.size()) return;
  // From here on FreeBurst may hand this burst out again.
  burst.root->SetActive(false);
  --running;
}

Vector3 IconBursts::GoalOf(const ResBrustEvent& info) const {
  const FlyResModel& model = The<FlyResModel>();
  if (info.BrustType == EResBrustType::Exp) return model.ExpPos;
  if (info.BrustType == EResBrustType::Dress) return screen->ViewRoot->ToWorld({0, 700, 0});
  // Counters are known once FlyResController has read them from the host view. An item without one
  // flies to the world's origin.
  const Vector3* const counter = model.DicCurrencyPos.Find(static_cast<uint32_t>(info.itemId));
  return counter ? *counter : Vector3(0, 0, 0);
}

void IconBursts::ShowEffect(Vector3 place) const {
  const auto* const row = Table<Tables::tEffectRes>::FindItemByID(burstEffect);
  if (!row) return;
  Framework::EffectManager::CreateEffect(
      row->path, Framework::LayerDefine::UI, Framework::LoaderMgr::Priority::UI, true, true, false, true,
      [parent = screen->ViewRoot, place](Ref<Framework::Effect> effect) {
        // The view may have gone by the time the effect is loaded.
        if (!parent) return effect->Free();
        effect->Owner().SetParent(parent);
        // Set after the parent, so that the place in the world holds whatever the parent's own
        // position is.
        effect->Owner().SetWorldPosition(place);
        if (const Ref<Engine::Canvas> canvas = parent->GetAbove<Engine::Canvas>()) effect->SetCanvas(*canvas);
      });
}

}  // namespace Nuvor::Game
