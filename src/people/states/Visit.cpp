/*
 * Leads a visitor through the steps Away, Arriving, Here and Leaving, and round again. SetOut
 * starts his sequence, GetOut halts it and loads the figure, and Stand makes him ready to be met.
 * Leave walks him back, Vanish lets the sequence run on, and End returns to Away and may plan the
 * next coming. Files arrive through callbacks, so `step` is set before loading and looked at again
 * afterwards. One timer serves both the next coming and the wait for the magic.
 */
#include "people/states/Visit.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "building/FloorData.h"
#include "building/light/LightReciver.h"
#include "core/GamePlayer.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "engine/base/TextFormat.h"
#include "engine/motion/Tween.h"
#include "foundation/KnownIds.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/systems/ControllerManager.h"
#include "lessons/GuideStage.h"
#include "people/visitors/NpcEventMgr.h"
#include "presentation/audio/AudioT.h"
#include "presentation/bubbles/BubbleManager.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/scene/SceneMgr.h"
#include "presentation/scene/ScenePiece.h"
#include "presentation/ui/LayerDefine.h"
#include "presentation/ui/WorldTap.h"
#include "story/NPCEventModel.h"

namespace Nuvor::Game {
namespace {

using Engine::Asset, Engine::Object, Engine::Ref, Engine::Template, Engine::Vector3;
using Framework::BubbleManager, Framework::Effect, Framework::EffectManager, Framework::LoaderMgr,
    Framework::TimerMgr, Framework::ScenePiece;
using Tables::tAD;

const SoundId magicSound{5};
constexpr float timeOfWalk = 2, timeOfMagic = 1.85f, speedOfClip = 2;

// What differs between those of the table and the one who comes at night.
struct Style {
  std::string place, sequence, figure, stand;  // paths below "Dynamic", and names of files
  const char *walk, *wait;
};

Style StyleOf(uint32_t eventId) {
  if (eventId == NPCEventModel::nightVisitor) {
    return {"BatEvent",      "BatAnimation", tGlobal::TextOf(Setting::NightVisitor), "EventPos/EventNight",
            "security_walk", "idle"};
  }
  // Any other id needs a row in this table.
  const tAD& row = *Table<tAD>::FindItemByID(eventId);
  return {row.eventPos, row.eventAnima, row.npcPrefab, "EventPos/" + row.npcRoot, "walk", "dance"};
}

Ref<Object> PlaceOf(const std::string& path) {
  return Framework::SceneMgr::CurSceneRoot()->Find("Dynamic/" + path);
}

// Where nobody has stopped.
Ref<Object> FreePlace(const std::string& path) {
  const auto isFree = [](const auto& place) {
    // A sequence that is over stays under its place but inactive, so only active ones take it up.
    return std::ranges::none_of(place->ChildList(),
                                [](const auto& sequence) { return sequence->IsActive(); });
  };
  const Ref<Object> parent = PlaceOf(path);
  const auto free = std::ranges::find_if(parent->ChildList(), isFree);
  // If all are taken, the parent itself serves.
  return free == parent->ChildList().end() ? parent : Ref<Object>(free->get());
}

}  // namespace

Visit::~Visit() {
  TimerMgr::CancelTicker(timer);
  stands = false;  // all visitors go at once: nobody is left to ask in his place
  LetGo();
}

void Visit::LetGo() {
  // `stands` is already false when the others are asked, so IsStanding no longer names him. A
  // second call finds nothing to do, as when the night visitor's magic is followed by WalkBack.
  if (std::exchange(stands, false)) NpcEventMgr::LetFirstAsk();
  BubbleManager::Free(std::exchange(bubble, nullptr));
  if (coins) coins->Free();
  coins = nullptr;
}

// --- On the way

void Visit::PlanIn(double seconds) {
  // A new plan replaces the one before.
  TimerMgr::CancelTicker(timer);
  timer = TimerMgr::StartTimeTick(seconds, Framework::TickCallback::Make<&Visit::SetOut>(this));
}

bool Visit::IsPlanned() const { return step != Step::Away || TimerMgr::GetTicker(timer); }

void Visit::SetOut() {
  // Asked when the time has come, not when it was planned: he may be under way by then or have
  // used up his visits.
  if (step != Step::Away || !The<NPCEventModel>().MayCome(eventId)) return;
  // Set before loading, so that another SetOut in the meantime does nothing. If loading fails, it
  // goes back to Away and he can be sent again.
  step = Step::Arriving;
  if (sequence) {
    // The sequence is kept from visit to visit, but its old place may be taken by now.
    sequence->Owner().SetParent(FreePlace(StyleOf(eventId).place));
    return sequence->Owner().SetActive(true);
  }
  const Style style = StyleOf(eventId);
  const auto begin = [this, place = style.place](Framework::LocalCode, const Asset<Template>& file) {
    if (file) sequence = LoaderMgr::InstanceSync(file, FreePlace(place))->Get<Engine::ClipPlayer>();
    if (!sequence) step = Step::Away;
  };
  ScenePiece::Load(Engine::Format("Model/Timeline/{0}.prefab", style.sequence), begin, scene);
}

void Visit::End() {
  if (!sequence) return;
  sequence->Owner().SetActive(false);
  step = Step::Away;
  const tAD* const row = Table<tAD>::FindItemByID(eventId);
  if (eventId == NPCEventModel::nightVisitor || !row) return;
  // `eventCD` runs parallel to `eventScene`: with scenes {1, 3} and waits {600, 900}, building 3
  // has index 1 and he comes again in 900 s. A building not in the list gives index 2, beyond the
  // waits, and nothing is planned.
  const auto here = std::ranges::find(row->eventScene, static_cast<int32_t>(The<FloorData>().BuildingId));
  const auto index = static_cast<size_t>(here - row->eventScene.begin());
  if (index < row->eventCD.size()) PlanIn(row->eventCD[index]);
}

// --- Here

void Visit::GetOut() {
  if (step != Step::Arriving || !sequence) return;
  sequence->Pause();
  const Style style = StyleOf(eventId);
  const auto appear = [this, place = style.stand](Framework::LocalCode, const Asset<Template>& file) {
    // If Leave was called while the figure was loading, or there is no file, nobody gets out and
    // the sequence runs on.
    if (file && step == Step::Arriving) return Appear(LoaderMgr::InstanceSync(file, PlaceOf(place)));
    sequence->Resume();
  };
  ScenePiece::Load(Engine::Format("Model/character/{0}.prefab", style.figure), appear, scene);
}

void Visit::Appear(Ref<Object> newVisitor) {
  step = Step::Here;
  visitor = newVisitor;
  figure = visitor->GetBelow<Engine::Figure>();
  // Nobody has to look for them in the dark.
  if (const Ref<LightReciver> light = figure->Owner().Get<LightReciver>()) light->SetLock(true);
  visitor->SetPosition(visitor->Parent()->Find("spawnPt")->Position());
  // The tap may come when the visit is gone, so it is checked first.
  const auto meet = [self = Ref(this)] {
    if (self) self->Meet();
  };
  bubble = BubbleManager::Alloc(visitor);
  if (bubble) bubble->SetClickEvent(meet);
  Framework::WorldTap::AddFigure(*visitor, meet);
  WalkTo("targetPt", Engine::Delegate<void()>::Make<&Visit::Stand>(this));
}

void Visit::Meet() const {
  // While he walks, either way, a tap does nothing.
  if (stands && ControllerManager::IsRegistered(SystemEntry::NPCEvent))
    ControllerManager::OpenIfClosed(SystemEntry::NPCEvent, static_cast<int32_t>(eventId));
}

void Visit::WalkTo(const char* point, Engine::Delegate<void()> then) {
  const Vector3 to = visitor->Parent()->Find(point)->Position(), way = to - visitor->Position();
  Engine::Tweens::StopAll(visitor);
  // Mirrored when he goes to the right.
  Engine::ScaleTo(visitor, {way.x > 0 ? -1 : 1, 1, 1}, 0.2f);
  // The walk lasts the same over any distance, so the clip has to keep up: 6 units in 2 s are 3 a
  // second, and a clip made for 2 plays at 1.5.
  figure->SetSpeed(std::abs(way.x) / timeOfWalk / speedOfClip);
  figure->Play(StyleOf(eventId).walk);
  Engine::MoveTo(visitor, to, timeOfWalk).With(Engine::Ease::Linear).OnEnd(std::move(then));
}

void Visit::Stand() {
  figure->SetSpeed(1);
  figure->Play(StyleOf(eventId).wait);
  // Set before the others are asked, so that he is among those standing.
  stands = true;
  NpcEventMgr::LetFirstAsk();
  if (eventId != NPCEventModel::nightVisitor) ShowCoins();
}

void Visit::Ask(bool isFirst) {
  if (!bubble || bubble->npcBubble->IsSwitchedOn() == isFirst) return;
  isFirst ? bubble->ShowNpcBubble() : bubble->npcBubble->SetActive(false);
}

void Visit::ShowCoins() {
  const auto show = [self = Ref<Visit>(this)](Ref<Effect> effect) {
    // The effect may be ready only after he has turned to go. LetGo has run by then and wouldn't
    // free it.
    if (!self || !self->Visitor()) return effect->Free();
    if (self->coins) self->coins->Free();
    self->coins = effect;
    effect->Owner().SetParent(self->visitor->Parent());
    effect->Owner().SetPosition(self->visitor->Position());
  };
  EffectManager::CreateEffect("Effect/Prefabs/common_money01.prefab", Framework::LayerDefine::Default,
                              LoaderMgr::Priority::EFFECT, true, false, false, false, show);
}

// --- Away again

void Visit::Leave(bool skipsNight) {
  // From Arriving only the step changes, which keeps GetOut from bringing him out. A second call
  // while he is leaving changes nothing.
  const Step before = step;
  if (before == Step::Arriving || before == Step::Here) step = Step::Leaving;
  if (before != Step::Here) return;
  if (!skipsNight || eventId != NPCEventModel::nightVisitor) return WalkBack();
  LetGo();  // he has nothing more to offer
  Engine::Tweens::StopAll(visitor);
  figure->SetSpeed(1);
  figure->Play("skipNight");
  AudioT::PlayGeneralAudio(magicSound);
  constexpr double untilMorning = 7.5;  // seconds: he has flown away by then, too
  GuideStage::Cheer(untilMorning);
  // He walks back once the magic has had its time; until then the step is Leaving and he can't be
  // met.
  timer = TimerMgr::StartTimeTick(timeOfMagic, Framework::TickCallback::Make<&Visit::WalkBack>(this));
}

void Visit::ShowMagic() {
  if (visitor) EffectManager::PlayAt("Effect/Prefabs/AD_skipnight01.prefab", visitor->WorldPosition());
}

void Visit::WalkBack() {
  LetGo();
  WalkTo("spawnPt", Engine::Delegate<void()>::Make<&Visit::Vanish>(this));
}

void Visit::Vanish() {
  LoaderMgr::DestorySync(visitor);
  visitor = nullptr;
  // It was paused in GetOut; now it takes him away, and its end leads to End.
  sequence->Resume();
}

}  // namespace Nuvor::Game
