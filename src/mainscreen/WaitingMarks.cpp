/*
 * Greets a player who has come back and pins one mark on the screen for each kind of thing that
 * waits. An empty list of marks means that Update() counts the calm time until Greet(); once
 * Greet() has filled the list, Update() places the pins in each frame and counts down to End(). A
 * tap goes to Open(), which drops the mark, and GoOn() later searches again and moves the view to
 * the next one. Marks and pins belong together by index, so a change of the marks has to be
 * followed by ShowPins() or End().
 */
#include "mainscreen/WaitingMarks.h"

#include <algorithm>
#include <cmath>

#include "building/FloorModel.h"
#include "building/GameTimeManager.h"
#include "building/RoomController.h"
#include "building/RoomSigns.h"
#include "building/camera/FloorCamera.h"
#include "building/scene/RoomEntity.h"
#include "core/GamePlayer.h"
#include "core/events/MallEvents.h"
#include "engine/base/Clock.h"
#include "engine/motion/Tween.h"
#include "engine/render/Camera.h"
#include "engine/ui/Canvas.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "lessons/GuideStage.h"
#include "mall/MallModel.h"
#include "mall/stores/StoreManager.h"
#include "presentation/audio/AudioT.h"
#include "presentation/scene/FreeView.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Engine::Canvas, Engine::Ref, Engine::Vector2, Engine::Vector3;
using Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;

namespace {

// By index of the pin, not by kind. Three are enough, as Find() returns at most one mark of each
// of the three kinds.
const SoundId popSounds[] = {SoundId{64}, SoundId{65}, SoundId{66}};
const SoundId keySound{71}, contractSound{2}, ribbonSound{72};
const TextId morning{8188}, afternoon{8189}, evening{8190};
const TextId greetings[] = {TextId{8181}, TextId{8182}, TextId{8183}};  // one thing, two, three
const TextId manyThings{8191}, comma{8187};
// The order is Key, Ribbon, Scroll, as in Kind, and not that of the ids.
const TextId names[] = {TextId{8184}, TextId{8186}, TextId{8185}};    // by Kind: one of them,
const TextId plurals[] = {TextId{8192}, TextId{8194}, TextId{8193}};  // or more

// The last one is both the life of the marks and, after a tap on a room, the value of untilNext.
// Since "left" started from the same 60 earlier, it runs out first, so after a room the view goes
// on only once the player has been away and is back.
constexpr double untilGreeting = 1.2, toSeeIt = 1.2, atMost = 60;  // seconds
constexpr float edge = 66;                                         // so far from it stands what looks in

struct Look {
  const char *pin, *icon;
};
// Indexed by Kind, like the names and plurals above: a new kind needs an entry in all three.
constexpr Look looks[] = {
    {"wait-key", "key"}, {"wait-store", "convenience-store"}, {"wait-scroll", "scroll"}};

}  // namespace

void WaitingMarks::Register() {
  EventEmitter::Register<&WaitingMarks::OnWelcome>(this);
  EventEmitter::Register<&WaitingMarks::OnLeave>(this);
}

// The old pins hang on the former screen, so they are dropped before the new pattern is set. isDue
// is or-ed below, so that a welcome that came before this screen was made isn't lost.
void WaitingMarks::Init(UIHostView& newView) {
  view = newView;
  pins = {};
  pins.SetPattern(view->WaitingMark);
  view->Waiting->SetActive(false);
  // One that was left uncut comes again, however short the player was away.
  isDue |=
      std::ranges::any_of(The<MallData>().DicStore, [](const auto& entry) { return entry.second.HasRibbon; });
}

void WaitingMarks::OnLeave(SceneReleaseEvent&) { End(); }

// --- What waits

// The first of each kind.
std::vector<WaitingMarks::Mark> WaitingMarks::Find() {
  std::vector<Mark> found;
  // A later mark of a kind only raises the count of the first. With three vacant rooms and one
  // ribbon the result is a Key with count 3 and a Ribbon with count 1. The cast to void gives both
  // branches the same type.
  const auto add = [&](Mark mark) {
    const auto first = std::ranges::find(found, mark.kind, &Mark::kind);
    first == found.end() ? found.push_back(std::move(mark)) : void(++first->count);
  };
  for (const RoomData* const room : The<FloorModel>().Rooms()) {
    const RoomSigns signs = RoomSigns::Of(*room);
    const int32_t house = room->RoomConfig->floor_belong;
    // A room that is both vacant and bare counts as one key, but it can add a scroll as well.
    if (signs.IsVacant() || signs.isBare) add({.kind = Kind::Key, .room = room->RoomName, .house = house});
    if (signs.isContractOver) add({.kind = Kind::Scroll, .room = room->RoomName, .house = house});
  }
  for (const auto& [id, store] : StoreManager::DicStore) {
    const StoreData* const data = The<MallModel>().GetStoreData(id);
    if (data && data->HasRibbon) add({.kind = Kind::Ribbon, .store = id});
  }
  // Needed because the rooms are searched before the stores: a Scroll may have been found ahead of
  // a Ribbon.
  std::ranges::sort(found, {}, &Mark::kind);
  return found;
}

// Stores keep house 0, so a ribbon is never elsewhere.
bool WaitingMarks::Mark::IsElsewhere() const { return house != 0 && house != FloorModel::FloorNum; }

// A key stands left of the sign "To let".
std::optional<Vector3> WaitingMarks::PlaceOf(const Mark& mark) {
  constexpr Vector3 besideSign{1, 1.38f, 0}, overRoom{0, -0.3f, 0}, overStore{0, -0.4f, 0};
  if (mark.kind == Kind::Ribbon) {
    const Ref<StoreEntity> store = StoreManager::GetStoreEntity(mark.store);
    // Without an entity there is no place, and Place() then hides the pin but keeps the mark.
    return store ? std::optional(store->GetFocusPos() + overStore) : std::nullopt;
  }
  const RoomEntity* const room = RoomController::GetRoomEntity(mark.room);
  if (!room || !room->RoomTrans) return std::nullopt;
  if (mark.kind == Kind::Key && room->marks.leftEnd) return room->marks.leftEnd->WorldPosition() + besideSign;
  return (room->marks.room ? room->marks.room->Owner() : *room->RoomTrans).WorldPosition() + overRoom;
}

// --- What the player sees

void WaitingMarks::Update(double seconds) {
  if (!view || !view->IsShowed()) return;
  const bool isAtHome = UIHelper::IsInReach(view->BtnTask);
  if (marks.empty()) {
    // One frame away from home, or one in which the guide may not ask, sets the time back to 0:
    // the 1.2 seconds have to pass without a break.
    calm = isDue && isAtHome && GuideStage::MayAsk() ? calm + seconds : 0;
    if (calm >= untilGreeting) Greet();
    return;
  }
  view->Waiting->SetActive(isAtHome);
  // Runs on while the player is elsewhere, so the marks may be gone on the return.
  left -= seconds;
  if (left <= 0) return End();
  if (!isAtHome) {
    untilNext = 0;  // as soon as the player is back
    wasAway = true;
    return;
  }
  untilNext -= seconds;
  // Waits for a resting camera, so that a new move doesn't cut into one under way.
  if ((isOpening || wasAway) && untilNext <= 0 && !FloorCamera::IsCameraMove) GoOn();
  // In each frame, as the camera may have moved, and in rising order: ClearOfOthers() reads the
  // places of the pins before this one.
  for (size_t i = 0; i < marks.size(); ++i) Place(i);
  StandOnPavement();
}

// What is done is marked no longer, but the next of its kind. After one that was tapped here the view goes
// there.
void WaitingMarks::GoOn() {
  wasAway = false;
  std::vector<Mark> now = Find();
  // Kinds that are no longer in the old list are dropped. If of Key and Scroll the Key was tapped,
  // marks holds just the Scroll, and further keys that Find() returns aren't shown again. This has
  // to run before marks is overwritten.
  std::erase_if(now,
                [&](const Mark& mark) { return std::ranges::count(marks, mark.kind, &Mark::kind) == 0; });
  marks = std::move(now);
  if (marks.empty()) return End();
  // After a mere absence without a tap the pins are renewed, but the view stays where it is.
  if (std::exchange(isOpening, false)) LookAt(marks.front());
  ShowPins();
}

void WaitingMarks::LookAt(const Mark& mark) {
  // The house is changed first, so that the place is looked up afterwards, with that house in
  // view.
  if (mark.IsElsewhere()) EventEmitter::Emit(ChangeFloorEvent{.directFloorNum = mark.house});
  if (const std::optional<Vector3> place = PlaceOf(mark)) EventEmitter::Emit(MoveCameraEvent{.pos = *place});
}

void WaitingMarks::Greet() {
  constexpr float apart = 0.3f, seconds = 0.25f, words = 6;
  // Cleared before the search: if nothing is found, there is no further try until the next
  // welcome.
  isDue = isOpening = false;
  marks = Find();
  if (marks.empty()) return;
  left = atMost;
  view->WaitingGreeting->SetText(Greeting());
  view->WaitingList->SetText(Names());
  view->Waiting->SetActive(true);
  view->WaitingTang->SetActive(true);
  view->WaitingTang->SetScale(Vector3(0));
  Engine::ScaleTo(view->WaitingTang, Vector3(1), seconds).With(Engine::Ease::OutBack);
  // Both movements are started now, the second with a delay of six seconds. The words go, the pins
  // stay.
  Engine::ScaleTo(view->WaitingTang, Vector3(0), seconds).With(Engine::Ease::InBack).After(words);
  ShowPins();
  for (size_t i = 0; i < marks.size(); ++i) {
    // Bound to the row, not to the mark: after a change the same button opens whatever mark has
    // moved to index i. Later changes only shorten the list, so no row is left without a handler.
    UIHelper::OnClick(pins[i].button, [this, i] { Open(i); });
    // The inner picture is scaled, not the button, whose position Place() sets in each frame.
    const Ref<Engine::Object> pin = pins[i].pin->Owner();
    pin->SetScale(Vector3(0));
    Engine::ScaleTo(pin, Vector3(1), seconds)
        .With(Engine::Ease::OutBack)
        .After(apart * static_cast<float>(i))
        .OnEnd([i] { AudioT::PlayGeneralAudio(popSounds[i]); });
  }
}

// By the light in which the house lies.
std::string WaitingMarks::Greeting() const {
  size_t things = 0;
  for (const Mark& mark : marks) things += static_cast<size_t>(mark.count);
  const int64_t hour = GameTimeManager::GetCurrGameTime().hour;
  // From 4 to 11 is morning, from 12 to 17 afternoon, the rest evening, so 2 o'clock is still
  // evening.
  const bool isMorning = hour >= 4 && hour < 12, isAfternoon = hour >= 12 && hour < 18;
  const std::string& hello = LanguageUtility::ToWords(isMorning     ? morning
                                                      : isAfternoon ? afternoon
                                                                    : evening);
  if (marks.size() == 1 && things > 1) return hello;  // the list says how many
  // Greet() has made sure of at least one mark, so things - 1 can't wrap round. Three keys and a
  // ribbon are 4 things and take the text with a number.
  return things <= std::size(greetings) ? LanguageUtility::ToWords(greetings[things - 1], hello)
                                        : LanguageUtility::ToWords(manyThings, hello, things);
}

std::string WaitingMarks::Names() const {
  std::string list;
  for (const Mark& mark : marks) {
    if (!list.empty()) list += LanguageUtility::ToWords(comma);
    const auto kind = static_cast<size_t>(mark.kind);
    list += mark.count == 1 ? LanguageUtility::ToWords(names[kind])
                            : LanguageUtility::ToWords(plurals[kind], mark.count);
  }
  return list;
}

void WaitingMarks::ShowPins() {
  pins.Resize(marks.size());
  for (size_t i = 0; i < marks.size(); ++i) {
    const Look& look = looks[static_cast<size_t>(marks[i].kind)];
    pins[i].pin->sprite = view->GetSprite(look.pin);
    pins[i].icon->sprite = view->GetSprite(look.icon);
    pins[i].count->SetText(std::to_string(marks[i].count));
    // The parent is the plate within Edge, so the number shows only while the mark looks in at the
    // edge.
    pins[i].count->Owner().Parent()->SetActive(marks[i].count > 1);
    // At once, so that a renewed pin isn't seen at its old place for a frame.
    Place(i);
  }
}

// Miss Tang, wherever the view shows it.
void WaitingMarks::StandOnPavement() {
  constexpr float pavement = -0.7f, aboveDock = 210;
  const Ref<Engine::Camera> camera = Engine::Camera::Main();
  if (!camera || !view->WaitingTang->IsSwitchedOn()) return;
  const auto place = Canvas::FromPixel(*view->Waiting, Vector2(camera->ToPixel({0, pavement, 0})));
  Engine::Box& box = *view->WaitingTang->GetBox();
  // With a canvas 1920 high this is 210 - 960 = -750: if the pavement sinks below that, she stays
  // above the dock.
  const float lowest = aboveDock - Canvas::LogicalSize().y * 0.5f;
  if (place) box.SetPosition({box.Position().x, std::max(place->y, lowest)});
}

// Only the first one bobs. The other houses of the yard lie behind the right edge, beside the stairs.
void WaitingMarks::Place(size_t index) {
  constexpr float bottom = 300, aboveStairs = 434, height = 6, seconds = 1.6f;
  constexpr float belowButtons = 370;
  constexpr Vector2 pinSize{118, 140};
  const Mark& mark = marks[index];
  Pin& pin = pins[index];
  const Ref<Engine::Camera> camera = Engine::Camera::Main();
  const std::optional<Vector3> place = PlaceOf(mark);
  if (!camera || !place) return pin.button->Owner().SetActive(false);
  const Vector2 half = Canvas::LogicalSize() * 0.5f;
  const Vector2 wanted =
      Canvas::FromPixel(*view->Waiting, Vector2(camera->ToPixel(*place))).value_or(Vector2(0, 0));
  const Engine::Rectangle free = Framework::FreeView::OnScreen();
  const Vector2 low = Canvas::FromPixel(*view->Waiting, free.low).value_or(-half),
                high = Canvas::FromPixel(*view->Waiting, free.high).value_or(half);
  const float side = mark.IsElsewhere() || wanted.x > 0 ? 1.0f : -1.0f;
  // On a canvas 1080 wide, half is 540 and the limit 474. A place at x = 600 isn't in sight, and
  // its pin stands at 474.
  const bool isInSight = !mark.IsElsewhere() && std::abs(wanted.x) < half.x - edge;
  Vector2 shown(isInSight ? wanted.x : side * (half.x - edge),
                std::clamp(wanted.y, (isInSight ? bottom : aboveStairs) - half.y, high.y - pinSize.y));
  if (!isInSight) shown.y = ClearOfOthers(index, shown);
  // Further down it stays beside the sign "To let", and a ribbon on its store.
  const bool isBesideButtons = isInSight && mark.kind != Kind::Ribbon && shown.y > half.y - belowButtons;
  // High up there are buttons at both sides, so the pin is kept within the free part of the
  // screen.
  if (isBesideButtons) shown.x = std::clamp(shown.x, low.x + pinSize.x / 2, high.x - pinSize.x / 2);
  // Kept without the bobbing, or the pins that give way to this one would bob too.
  pin.place = shown;
  const float bob = index == 0
                        ? height * std::sin(static_cast<float>(std::fmod(Engine::Clock::runTime, seconds)) /
                                            seconds * 6.2832f)
                        : 0;
  Engine::Object& object = pin.button->Owner();
  object.SetActive(true);
  object.SetPosition({shown.x, shown.y + bob, 0});
  Point(pin, mark, isInSight, side);
}

// Down at its place, or over the edge behind which that lies.
void WaitingMarks::Point(const Pin& pin, const Mark& mark, bool isInSight, float side) {
  const bool isRibbon = mark.kind == Kind::Ribbon;
  // Just one of the three pictures is on at a time.
  pin.pin->Owner().SetActive(isInSight && !isRibbon);
  pin.ribbon->Owner().SetActive(isInSight && isRibbon);
  pin.edge->Owner().SetActive(!isInSight);
  // The button stands 66 units from the border, so this puts the picture right on it.
  pin.edge->Owner().SetPosition({side * edge, 0, 0});
  // At the left the picture is mirrored by -1. Icon and number lie inside it and are mirrored once
  // more, so that they read the right way round.
  pin.edge->Owner().SetScale({side, 1, 1});
  pin.icon->Owner().SetScale({side, 1, 1});
  pin.count->Owner().SetScale({side, 1, 1});
}

// And of what else there is at the right edge: buttons of visitors above, and what Miss Tang says.
float WaitingMarks::ClearOfOthers(size_t index, Vector2 place) {
  constexpr float apart = 124, wordsBegin = -15, wordsEnd = 235;  // above her feet
  constexpr float firstButton = 220, button = 100;
  const auto buttons = std::ranges::count_if(view->eventArea->ChildList(),
                                             [](const auto& each) { return each->IsSwitchedOn(); });
  // With a height of 1920 and two visitors' buttons this is 960 - 220 - 200 = 540, the highest
  // place left at the right.
  const float free = Canvas::LogicalSize().y * 0.5f - firstButton - button * static_cast<float>(buttons);
  if (place.x > 0) place.y = std::min(place.y, free);
  const float feet = view->WaitingTang->GetBox()->Position().y;
  const bool isOverWords = place.x > 0 && place.y > feet + wordsBegin && place.y < feet + wordsEnd;
  if (isOverWords && view->WaitingTang->IsSwitchedOn()) place.y = feet + wordsEnd;
  for (size_t i = 0; i < index; ++i) {
    const Vector2 other = pins[i].place;
    const float distance = place.y - other.y;
    // Comparing x exactly works, as pins at one edge get the very same value. If the other is at
    // 100, a pin at 150 goes to 224 and one at 60 to -24.
    if (other.x == place.x && std::abs(distance) < apart) place.y = other.y + (distance < 0 ? -apart : apart);
  }
  return place.y;
}

// A room opens as by a tap on it, the ribbon of a store is cut.
void WaitingMarks::Open(size_t index) {
  if (index >= marks.size()) return;
  // Mark and place are copied, since erasing and ShowPins() change what stands at this index.
  const Mark mark = marks[index];
  const Vector2 place(pins[index].button->Owner().Position());
  if (mark.kind == Kind::Ribbon && pins[index].edge->Owner().IsSwitchedOn())
    return LookAt(mark);  // cut it there
  // If this was the last mark, Update() returns early from now on and leaves Waiting switched on,
  // so that a cut ribbon can still be seen falling.
  marks.erase(marks.begin() + static_cast<ptrdiff_t>(index));
  ShowPins();
  view->WaitingTang->SetActive(false);
  isOpening = true;
  // After a ribbon the view goes on by itself in 1.2 seconds; after a room it waits for the
  // player's return.
  untilNext = mark.kind == Kind::Ribbon ? toSeeIt : atMost;
  if (mark.kind == Kind::Ribbon) {
    AudioT::PlayGeneralAudio(ribbonSound);
    The<MallModel>().CutRibbon(mark.store);
    Cut(place);
  } else {
    AudioT::PlayGeneralAudio(mark.kind == Kind::Key ? keySound : contractSound);
    RoomController::JumpTo(mark.room);
  }
}

// It falls, and the store is open.
void WaitingMarks::Cut(Vector2 place) const {
  constexpr float depth = 240, seconds = 0.5f, tilt = 24;
  const Ref<Engine::Object> cut = view->Waiting->Find("Cut"), ribbon = cut->Find("Ribbon");
  cut->SetPosition({place, 0});
  // Stays on after a cut, as only the ribbon is hidden at the end. Off and on again makes it start
  // afresh.
  cut->SetActive(false);
  cut->SetActive(true);
  // Undoes what the last cut left: hidden, 240 units down and tilted.
  ribbon->SetActive(true);
  ribbon->SetPosition({0, 0, 0});
  ribbon->SetAngle(0);
  Engine::TurnTo(ribbon, tilt, seconds);
  Engine::MoveTo(ribbon, {0, -depth, 0}, seconds).With(Engine::Ease::InQuad).OnEnd([ribbon] {
    ribbon->SetActive(false);
  });
}

void WaitingMarks::End() {
  marks.clear();
  isOpening = wasAway = false;
  // May be called before there is a screen or after it has gone, hence both checks. isDue is left
  // alone, so a greeting still owed isn't lost.
  if (view && view->IsInit()) view->Waiting->SetActive(false);
}

}  // namespace Nuvor::Game
