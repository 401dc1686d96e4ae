#pragma once

#include <functional>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/motion/Tween.h"
#include "engine/scene/Nodes.h"
#include "engine/ui/ScrollView.h"

namespace Nuvor::Framework {

// How the rows of a list lie, and with that the way it scrolls.
enum class ItemLayoutType {
  Vertical = 1,
  Horizontal = 2,
  VerticalThenHorizontal = 4,  // column by column
  HorizontalThenVertical = 5,  // row by row
};
constexpr auto NamesOf(ItemLayoutType) {
  return Engine::Names<ItemLayoutType>({{"vertical", ItemLayoutType::Vertical},
                                        {"horizontal", ItemLayoutType::Horizontal},
                                        {"columns", ItemLayoutType::VerticalThenHorizontal},
                                        {"rows", ItemLayoutType::HorizontalThenVertical}});
}

// A list of any length that has elements only for the rows in view. The children of its content are templates
// of rows; what shows row n of template "Card" is called "Card#{n + 1}". Elements are used again for other
// rows, so filling one sets everything that can differ.
//
//   list->itemCountFunc = [this] { return static_cast<int>(cards.size()); };
//   list->FillRows<Card>("Card", [this](int index, Card& row) { row.title->SetText(cards[index].title); });
//   list->UpdateData();
//
// A finger that begins on a button of a row moves the list. Sizes are asked for once a row, when it is about
// to come into view; rows and columns of several hold rows of one size.
class ScrollRectEx : public Engine::ScrollView {
 public:
  ItemLayoutType layoutType = ItemLayoutType::Vertical;
  Engine::Vector2 padding{0, 0};  // between rows and between columns
  bool reverse = false;           // begins at the end, as a chat does, and stays there as it grows

  // --- What it shows

  Engine::Delegate<int()> itemCountFunc;
  Engine::Delegate<std::string(int index)> itemNameFunc;      // its template; the first one unless set
  Engine::Delegate<Engine::Vector2(int index)> itemSizeFunc;  // that of its template unless set
  Engine::Delegate<void(int index, Engine::Object& element)> updateFunc;
  Engine::Delegate<void(int index, Engine::Object& element)> itemLayoutFunc;  // it has got its place
  Engine::Delegate<void(int index, Engine::Object& element)> recycleFunc;     // its row has left the view

  // For elements that somebody else makes and takes back, in place of copies of the templates. Without
  // itemRecycleFunc the list keeps them for other rows.
  Engine::Delegate<Engine::Ref<Engine::Object>(int index)> itemGetFunc;
  Engine::Delegate<void(Engine::Object& element)> itemRecycleFunc;

  // Fills rows of one template by the nodes that their class lists, in place of updateFunc.
  template <Engine::HasNodes Row>
  void FillRows(const std::string& name, std::function<void(int index, Row& row)> fill) {
    SetFill(name, [fill = std::move(fill), rows = std::unordered_map<int32_t, Row>()](
                      int index, Engine::Object& element) mutable {
      const auto [row, isNew] = rows.try_emplace(element.Id());
      if (isNew) Engine::Bind(row->second, element);
      fill(index, row->second);
    });
  }

  // Fills all rows in view again, at once or in the next frame. Without `recalculate` names and sizes stay as
  // they were, as long as the count does.
  void UpdateData(bool recalculate = true, bool immediately = true, std::function<void()> cb = {});

  int DataCount() const { return static_cast<int>(rows.size()); }
  Engine::Ref<Engine::Object> GetItemTemplate(std::string_view name);
  bool ShouldItemSeenAtIndex(int index) const;
  bool ShouldItemFullySeenAtIndex(int index) const;

  // --- Where it stands

  // Brings a row into view, at once or within 1 / speed seconds. A finger on the list ends the movement.
  void ScrollTo(int index);
  void ScrollTo(int index, float speed);
  void ScrollToPos(Engine::Vector2 pos);  // of the content, at once
  Engine::Delegate<void()> autoMoveUpdate, autoMoveDone;

  // The element that shows the row, after bringing it into view.
  Engine::Ref<Engine::Object> GetScrollItem(int index);

  // Comes to rest with a row at this point of the window, in shares of its size from the upper left corner.
  bool snapEnable = false;
  Engine::Vector2 snapPivot{0, 0};
  Engine::Delegate<void(int newIndex, int previousIndex)> snapIndexUpdate;
  Engine::Delegate<void(int index)> snapMoveDone;
  int SnapIndex() const { return snapIndex; }
  void SetSnapIndex(int index);

  // --- Pulling it beyond an end to refresh

  Engine::Ref<Engine::Object> refresher;        // shown while that is possible
  Engine::Delegate<void(int end)> refreshFunc;  // 1: beyond its beginning, 0: beyond its end
  bool ShowRefresher() const { return showRefresher; }
  void SetShowRefresher(bool show);

  void SetContentPosition(Engine::Vector2 position) override;
  void OnBeginDrag(const Engine::PointerRecord& record) override;
  void OnAfterFrame() override;

  static constexpr auto Fields() {
    return ScrollView::Fields() +
           Engine::FieldList(Engine::Field{"layout", 20, &ScrollRectEx::layoutType},
                             Engine::Field{"spacing", 21, &ScrollRectEx::padding},
                             Engine::Field{"reverse", 22, &ScrollRectEx::reverse},
                             Engine::Field{"snap", 23, &ScrollRectEx::snapEnable},
                             Engine::Field{"snapPivot", 24, &ScrollRectEx::snapPivot},
                             Engine::Field{"refresher", 25, &ScrollRectEx::refresher},
                             Engine::Property{"showRefresher", 26, &ScrollRectEx::ShowRefresher,
                                              &ScrollRectEx::SetShowRefresher});
  }

 private:
  using Fill = Engine::Delegate<void(int, Engine::Object&)>;

  struct Pool {
    Engine::Ref<Engine::Object> original;
    std::vector<Engine::Ref<Engine::Object>> idle;
    Fill fill;
  };
  struct Row {
    Engine::Vector2 at{0, 0}, size{0, 0};  // from the upper left corner of all rows, to the right and down
    Pool* pool = nullptr;
    Engine::Ref<Engine::Object> element;
  };
  struct Range {
    int first = 0, end = 0;
    bool Has(int index) const { return index >= first && index < end; }
  };

  // --- Templates and elements

  void Prepare();
  void SetFill(std::string_view name, Fill fill);
  Pool* PoolOf(std::string_view name);
  Engine::Ref<Engine::Object> Take(int index);
  void Recycle(int index);
  bool HasOwnElements() const { return itemGetFunc && itemRecycleFunc; }

  // --- Places. Lengths are those along the way that the list scrolls.

  int Axis() const { return static_cast<int>(layoutType) & 1; }  // 0 = x, 1 = y
  float ViewLength() const { return viewSize[Axis()]; }
  float StartOf(int index) const { return rows[index].at[Axis()]; }
  float EndOf(int index) const { return StartOf(index) + rows[index].size[Axis()]; }
  // From the beginning of the rows to that of the window.
  float Passed() const;
  void SetPassed(float way);
  // The nearest way that shows nothing beyond the ends.
  float Within(float way) const;
  float WayTo(int index);

  // Until so many rows, or so much of the way, have their places.
  void LayOut(int count, float way);
  void Place(int index);
  Engine::Vector2 After(const Row& row, Engine::Vector2 next) const;
  void Measure();

  // --- Showing

  void Refresh(bool recalculate);
  void ShowVisible(bool refill);
  void ShowRow(int index);

  // --- Snapping and pulling

  bool Moves() const;  // by hand, or fast
  int IndexAtSnapPoint() const;
  void ChooseSnap(int index);
  void Snap();
  void CheckPull();

  std::vector<Pool> pools;
  Engine::Ref<Engine::Object> poolNode;
  Engine::Vector2 viewSize{0, 0};

  std::vector<Row> rows;
  int laidOut = 0;   // so many have their place
  float extent = 0;  // of these
  Range shown;       // rows with elements
  bool isFilling = false, isStale = false;
  std::string name;  // of an element; kept for its memory

  Engine::Tween move;
  int snapIndex = -1;
  float snapSpeed = 0;
  bool isSnapped = false;
  bool showRefresher = false;
  int pulledEnd = -1;  // none
};

}  // namespace Nuvor::Framework
