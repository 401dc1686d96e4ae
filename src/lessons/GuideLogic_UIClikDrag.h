#pragma once

#include "core/events/GuideEvents.h"
#include "core/wallet/PriceButton.h"
#include "lessons/GuideLogic_Overlay.h"

namespace Nuvor::Game {

// The player taps an element of a screen, or drags it somewhere. Whatever he does there reaches the element.
class GuideLogic_UIClikDrag : public GuideLogic_Overlay {
 protected:
  using PointerRecord = Engine::PointerRecord;

  bool Show() override;
  void Hide() override;
  bool Follow() override;
  bool IsThere() override;

  virtual const char* Kind() const { return "GuideLogic_UIClikDrag"; }
  virtual void OnTap(const PointerRecord& record);
  static void TapOn(const Engine::Ref<Engine::Object>& element, const PointerRecord& record);

  Engine::Ref<Engine::Object> target;

 private:
  bool IsRoomChosen() const;
  void ShapeArea();
  void Listen();
  void CoverPrice();

  bool IsDragging() const { return Step().funcType == GuideFunc::UIComponentDrag && !CanNotTouch(); }
  void OnBeginDrag(const PointerRecord& record);
  void OnDrag(const PointerRecord& record);
  void OnEndDrag(const PointerRecord& record);
  bool IsAtGoal(Engine::Vector2 pixel) const;
  Engine::Routine WaitForConfirmation();
  void OnConditionEventBack(GuideLogicConditionEvent& event);
  void OnMissed();

  Engine::Ref<PriceButton> covered;  // the player finds what he lacks there as he pays
  bool isConfirmed = false;
};

}  // namespace Nuvor::Game
