/*
 * Shows a list of any length with only as many elements as the view needs. The children of the
 * content are templates, each with a pool of idle copies. Refresh asks for the number of rows,
 * LayOut places them one after the other only as far as needed, and ShowVisible recycles the rows
 * that left the view and fills those that came in. Each move of the content ends in ShowVisible,
 * and OnAfterFrame does what has to wait: new window sizes, postponed updates, snapping and
 * pulling. Places are counted along the scroll axis from the first row, whichever way the list
 * runs.
 */
#include "presentation/ui/ScrollRectEx.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>
#include <ranges>

#include "engine/base/Clock.h"
#include "engine/base/Guard.h"
#include "engine/base/MainThread.h"
#include "engine/base/Smooth.h"
#include "engine/scene/Template.h"
#include "engine/ui/Blocker.h"
#include "foundation/input/EventAdaptor.h"
#include "foundation/log/ULogger.h"

namespace Nuvor::Framework {

using Engine::Object, Engine::Ref, Engine::Vector2, FirmWare::EventAdaptor, FirmWare::ULogger;

namespace {

constexpr float endless = std::numeric_limits<float>::infinity();
constexpr float tolerance = 0.1f;
constexpr float snapsBelow = 400;  // units a second

}  // namespace

// --- Templates and elements

void ScrollRectEx::Prepare() {
  // poolNode also tells that this is done. Without content it stays empty, so the other methods
  // check it before they touch rows.
  if (poolNode || !content) return;
  vertical = Axis() == 1;
  horizontal = !vertical;
  viewSize = Window().GetBox()->Size();
  // The content hangs on the corner where the list rests: top left, or for a reversed one bottom
  // left if vertical and top right if horizontal.
  const Vector2 corner = !reverse ? Vector2(0, 1) : vertical ? Vector2(0, 0) : Vector2(1, 1);
  Engine::Box& box = content->AddBox();
  box.SetAnchors(corner, corner);
  box.SetPivot(corner);
  box.SetPosition({0, 0});
  box.SetSize(viewSize);

  if (!Owner().Get<Engine::Graphic>())
    Owner().Add<Engine::Blocker>();  // between the rows, too, it can be moved
  poolNode = Owner().Find("POOL");
  if (!poolNode) poolNode = Object::Create("POOL", Owner());
  poolNode->SetActive(false);
  SetShowRefresher(showRefresher);
  // What stands in the content now is a template, so this must run before any row is put there.
  for (const Ref<Object>& child : content->Children()) {
    if (child == refresher) continue;
    child->AddBox();
    child->SetActive(false);
    pools.push_back({child, {}, {}});
  }
}

// Rows keep the pointers this returns, so `pools` must not grow once rows are placed.
ScrollRectEx::Pool* ScrollRectEx::PoolOf(std::string_view templateName) {
  const auto found =
      std::ranges::find_if(pools, [&](const Pool& pool) { return pool.original->Name() == templateName; });
  if (found != pools.end()) return &*found;
  ULogger::Error(0, "Cell template item name '{0}' not exsit!", templateName);
  return nullptr;
}

void ScrollRectEx::SetFill(std::string_view templateName, Fill fill) {
  Prepare();
  if (Pool* const pool = PoolOf(templateName)) pool->fill = std::move(fill);
}

Ref<Object> ScrollRectEx::GetItemTemplate(std::string_view templateName) {
  Prepare();
  const Pool* const pool = PoolOf(templateName);
  return pool ? pool->original : nullptr;
}

Ref<Object> ScrollRectEx::Take(int index) {
  Pool& pool = *rows[index].pool;
  while (!pool.idle.empty()) {
    // An idle element may have been destroyed meanwhile; then the next one is tried.
    const Ref<Object> element = pool.idle.back();
    pool.idle.pop_back();
    if (element) return element;
  }
  const Ref<Object> element = itemGetFunc ? itemGetFunc(index) : Engine::CopyObject(*pool.original, poolNode);
  if (!element) return nullptr;
  element->SetActive(true);
  for (const Ref<EventAdaptor>& button : element->GetAllBelow<EventAdaptor>()) {
    // A button belongs to the nearest list above it, and one whose template already names an
    // object keeps that.
    const bool isOwn = button->Owner().GetAbove<ScrollRectEx>() == this;  // not of a list in this row
    if (isOwn && !button->AssginPentrateSceneObject) button->AssginPentrateSceneObject = Owner();
  }
  return element;
}

void ScrollRectEx::Recycle(int index) {
  // The row lets go of its element first, so the callbacks already find it without one.
  const Ref<Object> element = std::exchange(rows[index].element, nullptr);
  if (!element) return;
  const auto tell = [&] {
    recycleFunc(index, *element);
    if (HasOwnElements()) itemRecycleFunc(*element);
  };
  Engine::Guarded(tell, [&] { return element->Path(); });
  // Elements of their own source were given back by itemRecycleFunc and must not get into the
  // pool, too.
  if (HasOwnElements()) return;
  element->SetParent(poolNode);
  element->SetName(rows[index].pool->original->Name());
  rows[index].pool->idle.push_back(element);
}

// --- Places

float ScrollRectEx::Passed() const {
  const Vector2 position = ContentPosition();
  const float way = Axis() == 1 ? position.y : -position.x;
  return reverse ? way + extent - ViewLength() : way;
}

void ScrollRectEx::SetPassed(float way) {
  if (reverse) way -= extent - ViewLength();
  SetContentPosition(Axis() == 1 ? Vector2(0, way) : Vector2(-way, 0));
}

float ScrollRectEx::Within(float way) const {
  const float longest = extent - ViewLength();
  // Rows that don't fill the view can't scroll. In a reversed list they stick to its end: an
  // extent of 300 in a view of 400 gives -100, which SetPassed turns into position 0.
  if (longest <= 0) return reverse ? longest : 0;
  return std::clamp(way, 0.0f, longest);
}

// A row's place is known only when all before it are placed, hence the layout first. Vertical
// lists aim at the row's start, horizontal ones at its end, both limited to what is laid out by
// then.
float ScrollRectEx::WayTo(int index) {
  LayOut(index + 1, 0);
  return Within(Axis() == 1 ? StartOf(index) : EndOf(index) - ViewLength());
}

// Places rows until there are `count` of them and the last one starts at `way` or later. With rows
// of 100 and a way of 250, the starts 0, 100, 200 and 300 make four rows. It only ever adds;
// Refresh starts again by setting laidOut to 0.
void ScrollRectEx::LayOut(int count, float way) {
  const int before = laidOut;
  if (reverse) way = endless;  // its beginning is known only with its end
  while (laidOut < DataCount() && (laidOut < count || laidOut == 0 || StartOf(laidOut - 1) < way))
    Place(laidOut++);
  if (laidOut != before) Measure();
}

void ScrollRectEx::Place(int index) {
  Pool* const pool = itemNameFunc ? PoolOf(itemNameFunc(index)) : pools.empty() ? nullptr : &pools.front();
  Row& row = rows[index];
  // The element is a copy of the old template and has to go back to the old pool, so this comes
  // before the pool is replaced.
  if (row.pool != pool) Recycle(index);
  row.pool = pool;
  row.size = itemSizeFunc ? itemSizeFunc(index) : pool ? pool->original->GetBox()->Size() : Vector2(0);
  row.at = index == 0 ? Vector2(0) : After(rows[index - 1], row.size);
}

// In a grid the next cell goes beside this one while it fits, and otherwise starts a new line: in
// a view 300 wide, cells of 100 without padding stand at 0, 100 and 200, and the fourth at 0
// again. The new line begins after the size of the last cell, so cells of one line should be
// equally long.
Vector2 ScrollRectEx::After(const Row& row, Vector2 next) const {
  const int along = Axis(), across = 1 - along;
  const bool isGrid = static_cast<int>(layoutType) & 4;
  Vector2 at = row.at;
  if (!isGrid) {
    at[along] += row.size[along] + padding[along];
    return at;
  }
  at[across] += row.size[across] + padding[across];
  if (at[across] < viewSize[across] && at[across] + next[across] <= viewSize[across] + tolerance) return at;
  at[across] = 0;
  at[along] += row.size[along] + padding[along];
  return at;
}

void ScrollRectEx::Measure() {
  const int along = Axis();
  extent = 0;
  if (laidOut > 0) {
    const Row& last = rows[laidOut - 1];
    const Vector2 next = After(last, last.size);
    // If the next cell would still stand in the last line, that line isn't counted yet. In a grid
    // three wide with lines of 50, four cells give 50 + 50, while three give just 50, as the next
    // one already starts a new line.
    extent = next[along] + (next[1 - along] > 0 ? last.size[along] : 0);
  }
  Vector2 size = viewSize;
  size[along] = extent;
  content->GetBox()->SetSize(size);
}

// --- Showing

void ScrollRectEx::UpdateData(bool recalculate, bool immediately, std::function<void()> cb) {
  // Rows must not be changed while they are being filled, so an update asked for by a fill waits
  // as well. If the list is gone by then, `cb` isn't called.
  if (!immediately || isFilling) {
    Engine::MainThread::Post([self = Ref<ScrollRectEx>(this), recalculate, cb = std::move(cb)] {
      if (self) self->UpdateData(recalculate, true, cb);
    });
    return;
  }
  Refresh(recalculate);
  if (cb) cb();
}

void ScrollRectEx::Refresh(bool recalculate) {
  Prepare();
  if (!poolNode) return;
  const int count = itemCountFunc ? std::max(itemCountFunc(), 0) : 0, before = DataCount();
  const Vector2 size = Window().GetBox()->Size();
  if (recalculate || count != before || size != viewSize) {
    viewSize = size;
    // Rows that no longer exist give their elements back before the resize drops them: with 8 to
    // 11 in view and a count of 10, these are 10 and 11.
    for (int i = std::max(shown.first, count); i < shown.end; ++i) Recycle(i);
    shown.end = std::min(shown.end, count);
    rows.resize(static_cast<size_t>(count));
    laidOut = 0;
  }
  LayOut(0, Passed() + 2 * ViewLength());
  // Without rows LayOut places nothing and so doesn't measure, and the old extent would stay.
  if (rows.empty()) Measure();
  // The list may have become shorter than the way already passed.
  if (count < before) SetPassed(Within(Passed()));
  ShowVisible(true);
}

void ScrollRectEx::ShowVisible(bool refill) {
  // A fill that scrolls would start this method within itself. It only leaves a mark, and
  // OnAfterFrame catches up.
  isStale = isFilling;  // somebody moves the list while it is being filled
  if (isFilling) return;
  const float begin = Passed(), end = begin + ViewLength();
  LayOut(0, end + ViewLength());  // further than a quick finger comes within a frame

  const auto indexes = std::views::iota(0, laidOut);
  Range now;
  // Both searches need starts and ends that don't fall as the index grows. With rows of 100, 150
  // passed and a view of 400, the first row ending after 150 is 1 and the first starting at 550 or
  // later is 6, so 1 to 5 are shown.
  now.first = *std::ranges::partition_point(indexes, [&](int i) { return EndOf(i) <= begin; });
  now.end = *std::ranges::partition_point(indexes, [&](int i) { return StartOf(i) < end; });
  isFilling = true;
  // Goes before the filling, so that the new rows can take the elements that have just become
  // idle.
  for (int i = shown.first; i < shown.end; ++i) {
    if (!now.Has(i)) Recycle(i);
  }
  for (int i = now.first; i < now.end; ++i) {
    if (refill || !rows[i].element) ShowRow(i);
  }
  shown = now;
  isFilling = false;
}

void ScrollRectEx::ShowRow(int index) {
  Row& row = rows[index];
  if (!row.pool) return;
  const auto get = [&] { row.element = HasOwnElements() ? itemGetFunc(index) : Take(index); };
  if (!row.element) Engine::Guarded(get, [&] { return Owner().Path(); });
  if (!row.element) return;
  Object& element = *row.element;

  char number[12];
  *std::to_chars(number, std::end(number) - 1, index + 1).ptr = '\0';
  name.assign(row.pool->original->Name()).append("#").append(number);
  element.SetName(name);
  Engine::Box& box = element.AddBox();
  box.SetAnchors({0, 1}, {0, 1});
  box.SetPivot({0, 0});
  box.SetSize(row.size);
  // Places count downwards but the box upwards, from its lower edge: a row at 200 with a height of
  // 100 gets -300.
  box.SetPosition({row.at.x, -row.at.y - row.size.y});

  // A fill made for this template goes before the common one.
  const Fill& fill = row.pool->fill ? row.pool->fill : updateFunc;
  const auto tell = [&] {
    fill(index, element);
    itemLayoutFunc(index, element);
  };
  Engine::Guarded(tell, [&] { return element.Path(); });
  // An element from the pool is filled while it is still below the switched-off node, so it
  // appears only when it is complete.
  if (element.Parent() != content) element.SetParent(content);
}

bool ScrollRectEx::ShouldItemSeenAtIndex(int index) const { return shown.Has(index); }
bool ScrollRectEx::ShouldItemFullySeenAtIndex(int index) const {
  return shown.Has(index) && StartOf(index) >= Passed() - tolerance &&
         EndOf(index) <= Passed() + ViewLength() + tolerance;
}

// --- Moving

void ScrollRectEx::SetContentPosition(Vector2 position) {
  ScrollView::SetContentPosition(position);
  if (poolNode) ShowVisible(false);
}

void ScrollRectEx::ScrollTo(int index) {
  if (snapEnable) return ULogger::Warn(0, "Auto scroll to can't use in snap mode");
  if (rows.empty()) return;
  move.Stop();
  velocity = {0, 0};
  SetPassed(WayTo(std::clamp(index, 0, DataCount() - 1)));
}

void ScrollRectEx::ScrollTo(int index, float speed) {
  if (snapEnable) return ULogger::Warn(0, "Auto scroll to can't use in snap mode");
  if (rows.empty() || speed <= 0) return;
  move.Stop();
  velocity = {0, 0};
  const float from = Passed(), way = WayTo(std::clamp(index, 0, DataCount() - 1)) - from;
  // Speed is the share of the way per second, not a distance: 2 takes half a second, however far
  // the row is.
  move = Engine::Tweens::Start(this, 1 / speed, [=, this](float part) {
    SetPassed(from + way * part);
    autoMoveUpdate();
  });
  move.With(Engine::Ease::InOutQuad).InRunTime().OnEnd([this] { autoMoveDone(); });
}

void ScrollRectEx::ScrollToPos(Vector2 pos) {
  move.Stop();
  velocity = {0, 0};
  SetContentPosition(pos);
}

// Only rows in view have elements, so it scrolls there first. An index out of range still scrolls
// to the nearest row, but returns nothing.
Ref<Object> ScrollRectEx::GetScrollItem(int index) {
  ScrollTo(index);
  return index >= 0 && index < DataCount() ? rows[index].element : nullptr;
}

void ScrollRectEx::OnBeginDrag(const Engine::PointerRecord& record) {
  ScrollView::OnBeginDrag(record);
  if (!IsDragging() || !move.IsRunning()) return;
  move.Stop();
  // A finger that interrupts the move ends it as well, so whoever waits for the end hears of it.
  autoMoveDone();
}

void ScrollRectEx::OnAfterFrame() {
  ScrollView::OnAfterFrame();
  if (!poolNode) return;
  if (Window().GetBox()->Size() != viewSize) Refresh(true);
  if (isStale) ShowVisible(false);
  if (snapEnable) Snap();
  if (showRefresher) CheckPull();
}

// --- Snapping

bool ScrollRectEx::Moves() const { return IsDragging() || std::abs(velocity[Axis()]) > snapsBelow; }

// The distance is negative within a row, so the row that holds the point wins, and between two
// rows the one with the nearer edge. Something must be in view, as Snap checks.
int ScrollRectEx::IndexAtSnapPoint() const {
  const float point = Passed() + snapPivot[Axis()] * ViewLength();
  const auto distance = [&](int i) { return std::max(StartOf(i) - point, point - EndOf(i)); };
  return std::ranges::min(std::views::iota(shown.first, shown.end), {}, distance);
}

void ScrollRectEx::ChooseSnap(int index) {
  const int previous = std::exchange(snapIndex, index);
  isSnapped = false;
  snapSpeed = 0;
  snapIndexUpdate(index, previous);
}

void ScrollRectEx::SetSnapIndex(int index) {
  if (rows.empty()) return;
  index = std::clamp(index, 0, DataCount() - 1);
  // Snap would choose another row if this one weren't laid out yet.
  LayOut(index + 1, 0);
  ChooseSnap(index);
}

// While the list is dragged or fast, the row at the snap point is chosen anew in each frame. Once
// it is slower, the chosen row is kept and drawn to its place step by step.
void ScrollRectEx::Snap() {
  if (shown.first >= shown.end) return;
  if (Moves() || snapIndex < 0 || snapIndex >= laidOut) {
    const int index = IndexAtSnapPoint();
    if (index != snapIndex) {
      ULogger::Dbg(0, "m_SnapRect Dirty");
      ChooseSnap(index);
    }
    isSnapped = false;
    if (Moves()) return;
  }
  velocity = {0, 0};
  const float share = snapPivot[Axis()], now = Passed();
  // The same share of row and view meet: with a pivot of 0.5, a row of 100 at 300 in a view of 400
  // gives 300 + 0.5 * (100 - 400) = 150, which puts both centres at 350.
  const float target = Within(StartOf(snapIndex) + share * (rows[snapIndex].size[Axis()] - ViewLength()));
  if (std::abs(target - now) > tolerance) {
    const float step = static_cast<float>(Engine::Clock::frameTime);
    return SetPassed(Engine::StepTowards(now, target, snapSpeed, elasticity, step));
  }
  if (isSnapped) return;
  // Set before the callback, which is so told once per choice and may itself choose another row.
  isSnapped = true;
  SetPassed(target);
  snapMoveDone(snapIndex);
}

// --- Pulling

void ScrollRectEx::SetShowRefresher(bool show) {
  showRefresher = show;
  if (refresher) refresher->SetActive(show);
}

// While the finger pulls, it only notes the end: 1 before the first row, 0 after the last, -1
// none. The callback waits until the list was let go and has come back to rest.
void ScrollRectEx::CheckPull() {
  const float beyond = Passed() - Within(Passed());
  if (IsDragging()) {
    if (std::abs(beyond) > tolerance) pulledEnd = beyond < 0 ? 1 : 0;
  } else if (pulledEnd >= 0 && std::abs(beyond) <= tolerance && velocity == Vector2(0)) {
    refreshFunc(std::exchange(pulledEnd, -1));
  }
}

}  // namespace Nuvor::Framework
