/*
 * Plays a short celebration in a tenant's room when its last wish is met. OnWishMet loads the show
 * and Begin hangs it in the room, fills in its pictures and numbers and starts RunHearts, which
 * leads a heart from head to head and later gives people back their clips. `present` holds the
 * running show and keeps a second one out. The times in the constants count from Begin.
 */
#include "building/scene/LastWish.h"

#include <algorithm>
#include <cmath>

#include "assets/loader/LoaderMgr.h"
#include "building/RoomController.h"
#include "core/tables/CompanyTables.h"
#include "core/tables/Table.h"
#include "engine/motion/Tween.h"
#include "engine/render/Figure.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "lessons/GuideStage.h"
#include "presentation/audio/AudioT.h"
#include "presentation/scene/ScenePiece.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {
namespace {

using Engine::Figure, Engine::Object, Engine::Ref, Engine::Template;
using Framework::LanguageUtility, Framework::LoaderMgr, Framework::ScenePiece;

const SoundId heartsSound{68}, danceSound{69};
constexpr const char* cheering = "lift";
// They have to keep their order: RunHearts waits for length - danceBegins - 0.6, and the rent
// takes 0.6 to grow before the dance begins.
constexpr float length = LastWishEvent::celebration, heartsBegin = 0.3f, rentGrows = 1.1f,
                danceBegins = 1.9f;  // seconds

// Gives none for a person without a body in the scene. RunHearts asks again after each wait, since
// people can go in the meantime.
Ref<Figure> FigureOf(const Ref<Commuter>& person) {
  return person && person->Root ? person->Root->GetBelow<Figure>() : nullptr;
}

// Those at their desks, from left to right.
std::vector<Ref<Commuter>> PeopleAtWork(const RoomEntity& room) {
  std::vector<Ref<Commuter>> people;
  std::ranges::copy_if(room.ListEntityPreson, std::back_inserter(people), [](const Ref<Commuter>& person) {
    const Ref<Figure> figure = FigureOf(person);
    return figure && person->HasFlag(EntityFlag::onDuty) && !figure->CurrentClip().starts_with("walk");
  });
  // Reads Root without a check, which holds because the filter above let through only people with
  // a figure, and so with a Root.
  std::ranges::sort(people, {}, [](const Ref<Commuter>& one) { return one->Root->WorldPosition().x; });
  return people;
}

// It stays over a head for a moment.
void LeaveHeart(const Object& runner) {
  // The copy hangs beside the runner and not below it, so it stays put when the runner hops on.
  // After 0.9 seconds it shrinks to nothing within 0.2; the object itself goes with the show.
  constexpr float size = 0.75f, stay = 0.9f, fade = 0.2f;
  const Ref<Object> heart = Engine::CopyObject(runner, runner.Parent());
  heart->SetScale(size);
  Engine::ScaleTo(heart, Engine::Vector3(0), fade).With(Engine::Ease::InBack).After(stay);
}

}  // namespace

void LastWish::Register() { Framework::EventEmitter::Register<&LastWish::OnWishMet>(this); }

void LastWish::OnRelease() {
  scene.Renew();
  // Only forgets the show, so that a wish in the next scene isn't turned away.
  present = nullptr;
}

void LastWish::OnWishMet(LastWishEvent& event) {
  const RoomEntity* const room = RoomController::GetRoomEntity(event.roomName);
  // Wishes that come during a show are dropped, not queued. No line here clears `present` when the
  // time is up: the test relies on a Ref to a destroyed object counting as none.
  if (present || !room || !room->IsReady()) return;
  const auto hang = [this, event, place = room->RoomTrans->Find("room_common")](
                        Framework::LocalCode, const Engine::Asset<Template>& file) {
    // `present` is asked again because two wishes can both pass the first test while their
    // templates load; the first to arrive wins.
    if (file && place && !present) Begin(event, LoaderMgr::InstanceSync(file, place));
  };
  ScenePiece::Load("Scene/Parts/LastWish.prefab", hang, scene);
}

void LastWish::Begin(const LastWishEvent& event, Ref<Object> show) {
  present = show;
  show->DestroyAfter(length);
  GuideStage::Cheer(length);
  AudioT::PlayGeneralAudio(heartsSound);
  const auto* const company = Table<Tables::tCompany>::FindItemByID(event.companyId);
  // Without a row for the company the dancer keeps the picture of the template.
  if (company)
    show->Find("Dancer/Thing")->Get<Engine::Picture>()->sprite =
        Engine::Sprite("Joy/" + company->company_logo);
  show->Find("Canvas/Wish/Icon")->Get<Engine::Image>()->sprite = Engine::Sprite("RoomInfo/" + event.icon);
  const auto write = [&](const char* path, const std::string& text) {
    show->Find(path)->Get<Engine::Label>()->SetText(text);
  };
  write("Canvas/Amount", "+" + LanguageUtility::Number(event.rentNow - event.rentBefore));
  write("Canvas/Rent/Before", LanguageUtility::Number(event.rentBefore));
  const Ref<Engine::Label> now = show->Find("Canvas/Rent/Now")->Get<Engine::Label>();
  // Counts from the old rent to the new one between 1.1 and 1.7 seconds, rounded so that no
  // fractions show on the way.
  Engine::TweenFrom<float>(
      now, static_cast<float>(event.rentBefore),
      [now](float rent) { now->SetText(LanguageUtility::Number(std::lround(rent))); },
      static_cast<float>(event.rentNow), 0.6f)
      .After(rentGrows);
  const RoomEntity* const room = RoomController::GetRoomEntity(event.roomName);
  Engine::Routines::Start(this, RunHearts(show->Find("Heart"), PeopleAtWork(*room)));
}

// Whoever gets one throws up both arms, and complains no more.
Engine::Routine LastWish::RunHearts(Ref<Object> heart, std::vector<Ref<Commuter>> people) {
  constexpr float hop = 0.16f, headHeight = 1.45f, arc = 0.4f;
  // Bubbles go at once, before the first wait, also for people whom the heart will not reach.
  for (const Ref<Commuter>& person : people) person->ShowBubble(false);
  co_await Engine::Seconds(heartsBegin);
  std::vector<std::string> before(people.size());
  for (size_t i = 0; i < people.size(); ++i) {
    if (!heart || !FigureOf(people[i])) continue;
    // The heart moves in the space of its parent, so the person's place is brought there before
    // the height of the head is added.
    Engine::Vector3 head = heart->Parent()->ToLocal(people[i]->Root->WorldPosition());
    head += Engine::Vector3(0, headHeight, -0.05f);
    // The first hop starts over the first head; otherwise the heart would fly in from where the
    // template has it.
    if (!heart->IsSwitchedOn()) heart->SetPosition(head);
    heart->SetActive(true);
    Engine::JumpTo(heart, head, arc, 1, hop);
    co_await Engine::Seconds(hop);
    if (heart) LeaveHeart(*heart);
    // Fetched anew, since the person may have gone during the hop.
    const Ref<Figure> figure = FigureOf(people[i]);
    if (!figure) continue;
    // Has to be read before Play, which replaces the clip.
    before[i] = figure->CurrentClip();
    figure->Play(cheering);
  }
  if (heart) heart->SetActive(false);
  // Fills the time up to the dance: five people take 0.3 + 5 * 0.16 = 1.1 seconds, which leaves
  // 0.8. Twelve take 2.22, so nothing is left to wait and the dance sound comes late.
  const float spent = heartsBegin + hop * static_cast<float>(people.size());
  co_await Engine::Seconds(std::max(danceBegins - spent, 0.0f));
  if (present) AudioT::PlayGeneralAudio(danceSound);
  co_await Engine::Seconds(length - danceBegins - 0.6f);
  // Some have found something else to do.
  for (size_t i = 0; i < people.size(); ++i) {
    const Ref<Figure> figure = FigureOf(people[i]);
    if (!figure) continue;
    people[i]->ShowBubble(true);
    // Only somebody who still cheers gets the old clip back; a newer clip, such as walking, must
    // not be overwritten.
    if (figure->CurrentClip() == cheering) figure->Play(before[i]);
  }
}

}  // namespace Nuvor::Game
