#pragma once

#include "engine/base/Record.h"
#include "engine/scene/Object.h"
#include "engine/ui/PointerHandlers.h"

namespace Engine {

// What happens where the content ends.
enum class ScrollEdges { Free, Elastic, Clamped };
constexpr auto NamesOf(ScrollEdges) {
  return Names<ScrollEdges>(
      {{"free", ScrollEdges::Free}, {"elastic", ScrollEdges::Elastic}, {"clamped", ScrollEdges::Clamped}});
}

// Lets the player move a large content behind a smaller window. Drags across the way that it moves, and those
// that it has no use for, go to the scroll view around it.
class ScrollView : public Component, public DragHandler, public ScrollHandler {
 public:
  Ref<Object> viewport;  // the window; none = this element
  Ref<Object> content;   // a child of the window
  bool horizontal = false, vertical = false;
  bool inertia = true;  // glides on after a drag
  ScrollEdges edges = ScrollEdges::Elastic;
  float elasticity = 0.1f;  // seconds that the edges take to pull back

  Vector2 velocity{0, 0};  // of the content, in units a second

  Vector2 ContentPosition() const;
  // Every change goes through here. Any position will do: edges pull back afterwards. An axis that doesn't
  // scroll stays as it is.
  virtual void SetContentPosition(Vector2 position);

  // Whether the content follows a finger right now.
  bool IsDragging() const { return isDragging; }

  // From 0 to 1: 0 shows the left and the lower end, 1 the right and the upper one.
  Vector2 NormalizedPosition() const;
  void SetNormalizedPosition(Vector2 share);

  void OnInitializePotentialDrag(const PointerRecord& record) override;
  void OnBeginDrag(const PointerRecord& record) override;
  void OnDrag(const PointerRecord& record) override;
  void OnEndDrag(const PointerRecord& record) override;
  void OnScroll(const PointerRecord& record) override;

  void OnCreated() override { Owner().AddBox(); }
  void OnAfterFrame() override;
  void OnDisabled() override;

  static constexpr auto Fields() {
    return FieldList(Field{"viewport", 1, &ScrollView::viewport}, Field{"content", 2, &ScrollView::content},
                     Field{"horizontal", 3, &ScrollView::horizontal},
                     Field{"vertical", 4, &ScrollView::vertical}, Field{"inertia", 5, &ScrollView::inertia},
                     Field{"edges", 6, &ScrollView::edges}, Field{"elasticity", 7, &ScrollView::elasticity});
  }

 protected:
  Object& Window() const { return viewport ? *viewport : Owner(); }
  // How far the content would have to move from there for its ends to meet the window's again.
  Vector2 PullAt(Vector2 position) const;

 private:
  bool Scrolls(int axis) const { return axis == 0 ? horizontal : vertical; }
  // Whether there is more content than the window shows.
  bool HasWay(int axis) const;
  Ref<ScrollView> Around(int axis) const;

  // Whether it has something to show, and something to show it in.
  bool IsComplete() const { return content && content->GetBox() && Window().GetBox(); }
  // The content in the window's space, as if it were at the position. What is smaller than the window counts
  // as large as that.
  Rectangle ContentAt(Vector2 position) const;

  void MeasureSpeed(float step);
  Vector2 Glide(Vector2 position, float step);
  Vector2 RollWheel(Vector2 position, float step);

  bool isDragging = false;
  Ref<ScrollView> other;  // follows the present drag in place of this one
  Vector2 gripPoint{0, 0}, gripPosition{0, 0};
  float dragTime = 0;  // since the content began to move
  Vector2 lastPosition{0, 0};
  Vector2 wheelWay{0, 0};  // that the wheel asked for and is still to come
};

}  // namespace Engine
