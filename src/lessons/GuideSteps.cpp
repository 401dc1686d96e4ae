/*
 * Gives scripts that drive the game the steps to play through lessons. GuideSteps::Add registers
 * each step with the Driver under a word, and its function reads its numbers from the argument
 * text. Most steps share a loop: look for the lesson's canvas, work out the pixel to tap, tap it,
 * let time pass and look again. What is finished is read from GuideData and what shows from
 * GuideStage, and a step that runs out of time throws StepFailed.
 */
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/tables/Table.h"
#include "engine/app/Driver.h"
#include "engine/app/DriverSteps.h"
#include "engine/app/DriverTarget.h"
#include "engine/base/Random.h"
#include "engine/base/TextFormat.h"
#include "engine/render/Device.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "lessons/GuideData.h"
#include "lessons/GuideModel.h"
#include "lessons/GuideStage.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {
namespace {

using Engine::Canvas, Engine::Driver, Engine::Object, Engine::Ref, Engine::Vector2;

constexpr double pause = 0.7;  // seconds between two taps of somebody who reads fast

Vector2 MiddleOf(const Object& element) {
  return Canvas::ToPixel(element, element.GetBox()->Local().Middle());
}

// What a lesson lays over the game; none when it waits or nobody teaches.
Ref<Object> FindLesson() {
  // Lessons are known only by the beginning of their canvas's name; the first active one is taken.
  for (const Canvas* const canvas : Canvas::Active()) {
    if (canvas->Owner().Name().starts_with("GuideLogic_")) return canvas->Owner();
  }
  return nullptr;
}

// The picture of this name on the foremost screen: what lies behind it can't be seen or tapped.
Ref<Object> FindPicture(std::string_view name) {
  Ref<Object> front, found;
  // The loop keeps the last active child, as later ones are drawn over earlier ones. The null
  // check below covers a layer without an active screen.
  for (const Ref<Object>& screen :
       Framework::UIManager::GetUILayerParent(eUILayerType::FullScreen)->Children())
    if (screen->IsActive()) front = screen;
  if (!front) return nullptr;
  for (const Ref<Engine::Image>& image : front->GetAllBelow<Engine::Image>(false)) {
    if (image->sprite.Name() == name) found = image->Owner();
  }
  return found;
}

// Of several things to choose from, the last one.
std::optional<Vector2> FindChoice(const Object& lesson) {
  // The buttons belong to the game and not to the lesson, so the search starts at the lesson's
  // parent and leaves out what lies below the lesson itself. A button counts when its middle lies
  // under the lesson's panel.
  std::optional<Vector2> found;
  const Ref<Object> panel = lesson.Find("RaycastAdaptor");
  for (const auto& button : lesson.Parent()->GetAllBelow<FirmWare::EventAdaptor>(false)) {
    const Object& owner = button->Owner();
    if (!owner.IsBelow(lesson) && Canvas::Covers(*panel, MiddleOf(owner))) found = MiddleOf(owner);
  }
  return found;
}

// Where the player is asked to tap.
std::optional<Vector2> FindHand() {
  if (const Ref<Object> lesson = FindLesson()) {
    if (lesson->Name().starts_with("GuideLogic_FreeSelect")) return FindChoice(*lesson);
    // The order matters: the place to tap comes first, and the speech bubble is tapped only when
    // there is no such place or it is switched off.
    for (const char* const part : {"RaycastAdaptor", "BubbleTextBg"}) {
      const Ref<Object> place = lesson->Find(part);
      if (place && place->IsActive()) return MiddleOf(*place);
    }
    // A lesson that shows neither gives no pixel, and the callers just let time pass.
    return {};
  }
  if (GuideStage::IsCheering()) return {};  // perhaps a lesson goes on after it
  const Ref<Object> hand = FindPicture("hand");
  // The tap goes to the hand's parent, the thing it points from, and not to the picture of the
  // hand.
  return hand ? std::optional(Canvas::ToPixel(*hand->Parent())) : std::nullopt;
}

// Nobody is left alone: whoever does nothing sees soon what to do.
void BeLed(std::string_view arguments) {
  const uint32_t limit = Driver::TakeNumber(arguments);
  Driver::PassUntil([] { return FindLesson() || FindPicture("hand"); }, limit, "a hand");
}

// Whether the group has come to this step, counted from 1.
bool IsAt(uint32_t gid, int32_t step) {
  const int32_t* const done = The<GuideData>().RunningGuideLogicRecord.Find(gid);
  const bool isSeen = FindLesson() && GuideStage::IsHeldBy(gid);
  // The record holds the index of the last step done, counted from 0. Without one the group is at
  // step 1; with 0 in it the first step is done and step 2 shows, hence the 2.
  return isSeen && (done ? *done + 2 : 1) == step;
}

bool IsFinished(uint32_t gid) { return The<GuideData>().FinishedGuideGroupIds.Contains(gid); }

[[noreturn]] void GiveUp(const char* reason) {
  // The picture has to be taken before the throw, while the screen still shows where it went
  // wrong.
  Engine::TakePicture("stuck.png");
  throw Engine::StepFailed(std::string(reason) + ", see build/pictures/stuck.png");
}

// With a name: a picture of each thing that the lesson shows, as soon as it has been said.
void ShowStep(const std::string& name) {
  // Both outlive the call. The id keeps the loop in Learn from taking the same lesson object
  // twice, and the count runs on, so a second "learn" in one script doesn't start again at 1.
  static int32_t last = 0, count = 0;
  const Ref<Object> lesson = FindLesson();
  if (name.empty() || !lesson || lesson->Id() == last) return;
  last = lesson->Id();
  constexpr double reading = 3;
  Driver::Pass(reading);
  Engine::TakePicture(Engine::Format("{0}-{1}.png", name, ++count));
}

void Learn(std::string_view arguments) {
  // The numbers are taken from the front of the text in this order, and what is left is the name,
  // which may be empty.
  const uint32_t gid = Driver::TakeNumber(arguments), limit = Driver::TakeNumber(arguments);
  const std::string name(arguments);
  const double end = Engine::Clock::runTime + limit;
  while (!IsFinished(gid)) {
    // The loop asks for the end of the lesson first, so one that finishes during the last pause
    // still counts, even when the time is up.
    if (Engine::Clock::runTime > end) GiveUp("the lesson doesn't end");
    ShowStep(name);
    if (const std::optional<Vector2> pixel = FindHand()) Engine::TapAt(*pixel);
    Driver::Pass(pause);
  }
}

// A lesson that doesn't come again is fine, too, if it counts as learnt.
void Reach(std::string_view arguments) {
  const uint32_t gid = Driver::TakeNumber(arguments);
  const auto step = static_cast<int32_t>(Driver::TakeNumber(arguments));
  const double end = Engine::Clock::runTime + Driver::TakeNumber(arguments);
  // Asked before each tap, so that the step is still on the screen, untouched, when the script
  // goes on.
  while (!IsFinished(gid) && !IsAt(gid, step)) {
    if (Engine::Clock::runTime > end) GiveUp("the lesson doesn't get there");
    if (const std::optional<Vector2> pixel = FindHand()) Engine::TapAt(*pixel);
    Driver::Pass(pause);
  }
}

// Anywhere else, and so now and then on "Skip".
Vector2 FindMistake(const Object& lesson) {
  // Steps of a fortieth of the screen, beginning at 1/40, so that no tap falls on the edge at 0.
  const auto chance = [] { return static_cast<float>(Engine::Random::Show().Below(1, 40)) / 40; };
  const Ref<Object> right = lesson.Find("RaycastAdaptor");
  // Draws again until the pixel lies outside the right place. Without an active one the first draw
  // will do.
  for (;;) {
    const Vector2 pixel = Engine::Device::Size() * Vector2(chance(), chance());
    if (!right || !right->IsActive() || !Canvas::Covers(*right, pixel)) return pixel;
  }
}

void Blunder(std::string_view) {
  constexpr double quiet = 4, limit = 1800;  // seconds
  const double end = Engine::Clock::runTime + limit;
  while (Engine::Clock::runTime < end) {
    if (const Ref<Object> lesson = FindLesson()) {
      Engine::TapAt(FindMistake(*lesson));
      Driver::Pass(pause);
    } else {
      // Longer than the 3 seconds that GuideStage keeps between two lessons: at 4 seconds the next
      // one has had its chance to show. Only when there is still none is it over.
      Driver::Pass(quiet);
      if (!FindLesson()) return;
    }
  }
  GiveUp("there is always another lesson");
}

void Teach(std::string_view arguments) {
  const uint32_t wanted = Driver::TakeNumber(arguments);
  // The wanted group goes through this loop like the others, so its finished mark can be taken
  // away only afterwards, and it is added last.
  for (const uint32_t gid : Table<Tables::tGuideGroup>::TableKeys()) {
    The<GuideModel>().BreakGuideGroup(gid);
    The<GuideData>().Settle(gid);
  }
  The<GuideData>().RemoveFinishGuideGroup(wanted);
  The<GuideModel>().AddGuideGroup(wanted);
}

void Forget(std::string_view arguments) {
  The<GuideData>().RemoveFinishGuideGroup(Driver::TakeNumber(arguments));
}

void FollowHand(std::string_view) {
  // Without a lesson the step fails, but a lesson that has no place to tap yet is left alone
  // without an error.
  if (!FindLesson()) throw Engine::StepFailed("there is no lesson");
  if (const std::optional<Vector2> pixel = FindHand()) Engine::TapAt(*pixel);
}

}  // namespace

class GuideSteps {
 public:
  static void Add() {
    Driver::Add(
        {"teach", "GROUP", "only this tGuideGroup is left to learn, and waits for its moment", Teach});
    Driver::Add(
        {"learn", "GROUP SECONDS [NAME]",
         "does what the pointing hand shows and nothing else, until a tGuideGroup is finished; with a "
         "picture NAME-1.png and so on of each step",
         Learn});
    Driver::Add({"reach", "GROUP STEP SECONDS",
                 "the same until its step of this place shows, from 1, unless it is finished already",
                 Reach});
    Driver::Add(
        {"led", "SECONDS", "a lesson or a hand shows what to do, at the latest after so long", BeLed});
    Driver::Add({"blunder", "", "taps anywhere but there, until nobody explains anything any more", Blunder});
    Driver::Add({"forget", "GROUP", "the player hasn't had the lessons of a tGuideGroup", Forget});
    Driver::Add({"hand", "", "does what a lesson asks for, if it does by now", FollowHand});
  }
};

// Instantiates the template here, where GuideSteps is known, so that other sources can link to it.
template void Features::AddStepsOf<GuideSteps>();

}  // namespace Nuvor::Game
