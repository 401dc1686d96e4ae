/*
 * Lets gains fly from where they were earned to their counter and tells the wallet when they
 * arrive, so that the number changes at that moment. An event becomes a Gain, which Send() passes
 * to Fly() or keeps in "waiting" until the view is made. Larger sums of cash, diamonds or stars go
 * through Burst() as a swarm, the rest as a single icon; Tell() and Land() report the arrival.
 * Gains shown by the reward screen are taken back into "admired" and sent again when it closes.
 * The flying objects are kept in "icons" and used again.
 */
#include "mainscreen/flyres/FlyIcons.h"

#include <algorithm>

#include "core/wallet/BagController.h"
#include "engine/base/Clock.h"
#include "engine/base/MainThread.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Template.h"
#include "engine/text/Label.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/PointerDispatcher.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/loop/TimerMgr.h"
#include "lessons/GuideStage.h"
#include "mainscreen/PurseBar.h"
#include "mainscreen/UIHostView.h"
#include "mainscreen/flyres/Payoff.h"
#include "presentation/atlas/AtlasMgr.h"
#include "presentation/audio/AudioT.h"
#include "presentation/effects/ParticleSet.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {

using Engine::Object, Engine::Ref, Engine::Vector2, Engine::Vector3;
using Framework::EventEmitter, Framework::UIManager, Framework::View;

namespace {

const SoundId flySound{7}, smallSound{40}, largeSound{41}, richSound{42};
constexpr float flight = 1, pauseBefore = 0.5f;  // seconds

// Gains of the same moment are heard once.
void PlayOnce(uint32_t sound) {
  static double playedAt = -1;
  // The exchange stores the present time and compares the former one. Of three gains in one frame
  // only the first is heard, even if their sounds differ.
  if (std::exchange(playedAt, Engine::Clock::runTime) != Engine::Clock::runTime)
    AudioT::PlayGeneralAudio(sound);
}

// Whether the main screen's counter lies behind another screen that nobody can look through.
bool IsCovered(const Object& icon) {
  const Ref<UIHostView> host = UIManager::GetView<UIHostView>();
  // An icon that isn't part of the main screen doesn't count as covered.
  if (!host || !icon.IsBelow(*host->ViewRoot)) return false;
  for (const Ref<Object>& hit : Engine::PointerDispatcher::HitAll(Engine::Canvas::ToPixel(icon))) {
    // The hits are read from front to back: if the main screen comes first, nothing hides it. What
    // has no graphic or lets light through is passed over.
    if (hit->IsBelow(*host->ViewRoot)) return false;
    const Ref<Engine::Graphic> graphic = hit->Get<Engine::Graphic>();
    if (graphic && graphic->color.a >= 1) return true;
  }
  return false;
}

// The plate on which an icon and its number lie; none for a board that lies in front anyway.
Ref<Object> GroundOf(const Object& icon) {
  // Starts at the parent, so that the icon's own image isn't taken for the plate.
  const Ref<Engine::Image> ground = icon.Parent()->GetAbove<Engine::Image>();
  return ground ? Ref<Object>(ground->Owner()) : nullptr;
}

}  // namespace

void FlyIcons::Register() {
  // MakeView() creates the view by this id, so it has to be known before the first gain.
  UIManager::RegisterView<UIFlyIconView>(eVIEW_ID::FLYICON_VIEW);
  EventEmitter::Register<&FlyIcons::OnGain>(this);
  EventEmitter::Register<&FlyIcons::OnMove>(this);
  EventEmitter::Register<&FlyIcons::OnFinish>(this);
  EventEmitter::Register<&FlyIcons::OnReward>(this);
  EventEmitter::Register<&FlyIcons::OnScreen>(this);
}

// --- The view

void FlyIcons::OnGain(DisplayFlyIconEvent& event) {
  Gain gain{event.sourceId, event.startPos, event.endPos};
  // A count of 0 or 1 leaves the default of Gain. Larger ones are cut off at INT32_MAX, since
  // 3,000,000,000 would turn negative in the signed field. For an absence the size of the swarm
  // depends on the purse: 600 gained with 500 in it gives the largest, 400 the second.
  if (event.count > 1) gain.count = static_cast<int32_t>(std::min<uint32_t>(event.count, INT32_MAX));
  // The purse doesn't hold it yet.
  if (event.isForAbsence)
    gain.leastNotes = event.count >= BagController::GetCashNum() ? Payoff::most : Payoff::many;
  event.wait > 0 ? SendAfter(event.wait, gain) : Send(gain);
}

void FlyIcons::SendAfter(double seconds, const Gain& gain) {
  GuideStage::Cheer(seconds);
  // The gain is captured as a copy, because the event no longer exists when the time is up.
  Framework::TimerMgr::StartTimeTick(seconds, [self = Ref(this), gain](Framework::TickInfoBase&) {
    if (self) self->Send(gain);
  });
}

void FlyIcons::Send(const Gain& gain) {
  GuideStage::Cheer();
  if (view && view->IsInit()) return Fly(gain);
  waiting.push_back(gain);
  // Further gains that come while the view is being made just join the queue.
  if (!isMaking) MakeView();
}

void FlyIcons::MakeView() {
  // Set before the call, so that Begin() can clear it even if the view is handed over at once.
  isMaking = true;
  UIManager::CreateView(eVIEW_ID::FLYICON_VIEW, [self = Ref(this)](const Ref<View>& made) {
    if (self) self->Begin(made);
  });
}

// Without a view nothing flies, but the counters change all the same.
void FlyIcons::Begin(const Ref<View>& made) {
  isMaking = false;
  view = made.As<UIFlyIconView>();
  if (view) {
    // The view can go while icons are in the air; End() then settles them.
    view->OnDestoryEvent.Add([self = Ref(this)] { self->End(); });
    UIManager::ShowView(view->Uuid());
  }
  for (const Gain& gain : std::exchange(waiting, {}))
    view ? Fly(gain) : BagController::TellArrival(gain.item);
}

void FlyIcons::End() {
  // What was held back or still in flight won't land any more, so it is reported here, or its
  // counter would stay behind.
  for (const Gain& gain : std::exchange(admired, {})) BagController::TellArrival(gain.item);
  // The list is emptied as well, since its objects were copied into the view that is going.
  for (const Icon& icon : std::exchange(icons, {})) {
    if (icon.IsFlying()) BagController::TellArrival(icon.gain.item);
  }
}

// Its icon, so that the number stays readable. None for what has no counter on the screen. Single stars know
// the way by themselves.
FlyIcons::Counter FlyIcons::CounterOf(uint32_t item) {
  const Ref<Object> icon = PurseBar::IconInFront(item);
  // Without an icon both parts are null, which callers see by an empty place. If the icon is
  // visible, it is its own goal.
  if (!icon || !IsCovered(*icon)) return {icon, icon};
  // The counter is hidden by another screen, so a board with the same picture comes down in front
  // and becomes the goal.
  view->board.Drop(item, PatternOf(item)->GetBelow<Engine::Image>()->sprite);
  return {view->board.icon->Owner(), view->board.place};
}

// --- Flights

void FlyIcons::Fly(Gain gain) {
  if (Burst(gain)) return;
  // A start of (0, 0) means that no place is known: such a gain gets no goal here and appears in
  // the middle of the view.
  if (gain.from != Vector2(0, 0) && !gain.HasGoal()) {
    if (const Counter counter = CounterOf(gain.item); counter.place)
      gain.to = Engine::Canvas::ToPixel(*counter.place);
  }
  PlayOnce(flySound);
  const Ref<Object> pattern = PatternOf(gain.item);
  // Not at once: the wallet is still counting.
  if (!pattern) return Engine::MainThread::Post([item = gain.item] { BagController::TellArrival(item); });

  Icon& icon = FreeIcon(pattern);
  icon.gain = gain;
  const Ref<Object> object = icon.object;
  if (const Ref<Framework::ParticleSet> particles = object->Get<Framework::ParticleSet>()) {
    particles->SetParticle(gain.item == BagController::id_SOURCE_VIT
                               ? Framework::AtlasMgr::GetSprite("icon_vit")
                               : view->GetSprite("box"));
  }
  // An empty text is set too, as an icon used before still carries its last number.
  if (const Ref<Engine::Label> count = object->GetBelow<Engine::Label>())
    count->SetText(gain.count > 0 ? "+" + Framework::LanguageUtility::Number(gain.count) : "");
  object->SetPosition(PlaceOf(gain.from));
  if (gain.HasGoal()) {
    if (const Ref<Engine::ClipPlayer> player = object->Get<Engine::ClipPlayer>()) player->Play("carried");
    // Lands 1.5 seconds from now, after the pause and the flight. Without a goal there is no
    // movement here, and the landing comes from OnFinish().
    Engine::MoveTo(object, PlaceOf(gain.to), flight).After(pauseBefore).OnEnd([this, object] {
      Land(object);
    });
  }
  // Switched on last, so that a used icon isn't seen at its old place.
  object->SetActive(true);
}

bool FlyIcons::Burst(const Gain& gain) {
  const Ref<UIHostView> host = UIManager::GetView<UIHostView>();
  // A single coin or star isn't a swarm: on false Fly() goes on with one icon.
  if (!view->ObjPayoff || !host || !host->IsShowed() || gain.count < 2) return false;
  const bool isCash = gain.item == BagController::id_SOURCE_CASH,
             isStar = gain.item == BagController::id_SOURCE_STAR;
  if (!isCash && !isStar && gain.item != BagController::id_SOURCE_DIAMOND) return false;

  Icon& icon = FreeIcon(view->ObjPayoff);
  icon.gain = gain;
  const Counter counter = isStar ? Counter{host->TransStar, host->TransStar} : CounterOf(gain.item);
  const Ref<Object> swarm = icon.object;
  const Vector3 from = PlaceOf(gain.from),
                to = PlaceOf(gain.HasGoal() ? gain.to : Engine::Canvas::ToPixel(*counter.place));
  // leastNotes can only raise the number that the sum itself calls for.
  const size_t notes = std::max(Payoff::NotesFor(gain.item, gain.count), gain.leastNotes);
  swarm->SetPosition(from);
  swarm->SetActive(true);
  PlayOnce(notes == Payoff::most ? richSound : notes == Payoff::many ? largeSound : smallSound);
  Payoff::Begin(swarm, {.icon = PatternOf(gain.item)->GetBelow<Engine::Image>()->sprite,
                        .amount = gain.count,
                        .notes = notes,
                        .goal = Vector2(to - from),
                        .counter = isStar ? host->TransStar->Parent() : GroundOf(*counter.icon),
                        .mark = counter.icon,
                        .onFirst = [this, swarm] { Tell(swarm); },
                        .onLast =
                            [this, swarm] {
                              // Frees the swarm for the next burst; the wallet was told long
                              // before, by the first note.
                              swarm->SetActive(false);
                              view->board.Rise();
                            }});
  return true;
}

// The rest of the swarm still flies.
void FlyIcons::Tell(const Ref<Object>& swarm) {
  // The item is set to 0 as it is told. TakeBack() then no longer finds this swarm under its item
  // and can't hold back what has already been counted.
  const uint32_t item = std::exchange(Find(swarm->Id())->gain.item, 0);
  BagController::TellArrival(item);
  view->board.Hear(item);
}

// Its clip has shown it to the player: now it flies to the stars.
void FlyIcons::OnMove(FlyIconMoveEvent& event) {
  const Icon* const icon = Find(event.hashCode);
  // Stars with a goal are already on their way by Fly(), and other items aren't moved by this
  // event.
  if (!icon || icon->gain.item != BagController::id_SOURCE_STAR || icon->gain.HasGoal()) return;
  const Ref<UIHostView> host = UIManager::GetView<UIHostView>();
  if (!host || !host->IsShowed()) return;
  const Object& counter = *host->TransStar;
  // Aims at the middle of the icon's box, wherever its pivot lies, in the coordinates of this
  // view.
  const Vector3 goal = view->ViewRoot->ToLocal(counter.ToWorld({counter.GetBox()->Local().Middle(), 0}));
  Engine::JumpTo(icon->object, goal, 100, 1, flight).With(Engine::Ease::InOutQuad);
}

void FlyIcons::OnFinish(FlyIconFinishEvent& event) {
  if (const Icon* const icon = Find(event.hashCode)) Land(icon->object);
}

// The wallet has just sent them off.
void FlyIcons::OnReward(RewardShowEvent& event) {
  for (const RewardItem& reward : event.getItems) {
    // Only what was really stopped is kept, or the later flight would report something that had
    // already arrived.
    if (TakeBack(reward.id)) admired.push_back({.item = reward.id, .count = reward.count});
  }
}

bool FlyIcons::TakeBack(uint32_t item) {
  // Gains still in the queue are dropped first; if there were some, icons in flight are left
  // alone.
  if (std::erase_if(waiting, [=](const Gain& gain) { return gain.item == item; }) > 0) return true;
  const auto icon = std::ranges::find_if(
      icons, [=](const Icon& icon) { return icon.IsFlying() && icon.gain.item == item; });
  if (icon == icons.end()) return false;
  // Without this the movement would still end in Land() and report the gain a second time.
  Engine::Tweens::StopAll(icon->object);
  icon->object->SetActive(false);
  view->board.Rise();
  return true;
}

void FlyIcons::OnScreen(Framework::SomeViewStatusChange& event) {
  using Status = Framework::SomeViewStatusChange::Status;
  // Else the first coins would have to wait for it.
  if (event.ViewId == eVIEW_ID::HOST_VIEW && event.status == Status::Showed && !view && !isMaking) MakeView();
  if (event.ViewId != eVIEW_ID::REWARDSHOW_VIEW || event.status != Status::Hided) return;
  double delay = 0;
  // They start 0, 0.25 and 0.5 seconds from now and so on. Having no start of their own, they
  // appear in the middle.
  for (const Gain& gain : std::exchange(admired, {})) {
    constexpr double apart = 0.25;
    SendAfter(delay, gain);
    delay += apart;
  }
}

void FlyIcons::Land(const Ref<Object>& object) {
  // Read before the object is switched off, as Find() looks only among those in flight.
  const uint32_t item = Find(object->Id())->gain.item;
  Engine::Tweens::StopAll(object);
  object->SetActive(false);
  BagController::TellArrival(item);
  view->board.Hear(item);
  view->board.Rise();
}

FlyIcons::Icon* FlyIcons::Find(int32_t objectId) {
  // The result points into the list, so it mustn't be kept while FreeIcon() may add to it.
  const auto icon = std::ranges::find_if(
      icons, [=](const Icon& icon) { return icon.IsFlying() && icon.object->Id() == objectId; });
  return icon == icons.end() ? nullptr : &*icon;
}

Ref<Object> FlyIcons::PatternOf(uint32_t item) const {
  if (item == BagController::id_SOURCE_CASH) return view->ObjCash;
  if (item == BagController::id_SOURCE_DIAMOND) return view->ObjDiamond;
  if (item == BagController::id_SOURCE_STAR) return view->ObjStar;
  // One pattern serves both; Fly() tells them apart by the sprite of the particles. For other
  // items the result is null, and Fly() reports them without a flight.
  const bool isBox = item == BagController::id_SOURCE_BOX || item == BagController::id_SOURCE_VIT;
  return isBox ? view->ObjBox : nullptr;
}

FlyIcons::Icon& FlyIcons::FreeIcon(const Ref<Object>& pattern) {
  const auto free = std::ranges::find_if(
      icons, [&](const Icon& icon) { return icon.pattern == pattern && !icon.IsFlying(); });
  // Reused only for the same pattern, so the list grows to the largest number of one pattern that
  // flew at a time.
  if (free != icons.end()) return *free;
  return icons.emplace_back(Icon{Engine::CopyObject(*pattern, pattern->Parent()), pattern});
}

Vector3 FlyIcons::PlaceOf(Vector2 pixel) const {
  // (0, 0) stands for "no place" and not for the corner of the screen, so it becomes the view's
  // origin.
  if (pixel == Vector2(0, 0)) return {0, 0, 0};
  return {Engine::Canvas::FromPixel(*view->ViewRoot, pixel).value_or(Vector2(0, 0)), 0};
}

}  // namespace Nuvor::Game
