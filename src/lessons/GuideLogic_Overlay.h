#pragma once

#include "engine/scene/Nodes.h"
#include "engine/text/Label.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/RawImage.h"
#include "foundation/input/EventAdaptor.h"
#include "lessons/GuideHints.h"
#include "lessons/GuideLogic_Base.h"

namespace Nuvor::Game {

// What steps lay over the game: darkness with a ring around the thing to be tapped, a hand, somebody who
// speaks.
struct GuideOverlay {
  template <class T>
  using Ref = Engine::Ref<T>;

  Ref<Engine::Canvas> canvas;
  Ref<FirmWare::EventAdaptor> MaskRoot;  // takes what isn't meant for the game
  Ref<Engine::Image> VisualMask;         // darkness without a ring
  Ref<Engine::RawImage> Masker;          // the ring
  Ref<Engine::Object> darkness;          // around it
  Ref<Engine::Object> wave;              // that goes out from the ring
  Ref<Engine::Object> EffectRoot;
  Ref<Engine::Object> BubbleTextBg, NameBg;
  Ref<Engine::Label> BubbleText, RoleNameText;
  Ref<Engine::Image> RoleIcon;
  Ref<FirmWare::EventAdaptor> RaycastAdaptor;  // over the thing to be tapped
  Ref<FirmWare::EventAdaptor> SkipButton;

  static Engine::NodeList<GuideOverlay> Nodes();
};

class GuideLogic_Overlay : public GuideLogic_Base {
 public:
  // The templates of all kinds become known to the content's checks.
  static void RegisterClasses();

 protected:
  using Rectangle = Engine::Rectangle;

  // Below a screen or a part of it, in front of all that lies in the layer. False when it can't be made.
  bool Open(const char* kind, const Engine::Ref<Engine::Object>& parent, const Engine::Object& layer);
  void Hide() override;
  bool IsOpen() const { return overlay.canvas.Alive(); }

  // A tap beside the thing finishes what is being said.
  virtual void OnMask() { FinishTyping(); }
  bool IsTyping() const;
  void FinishTyping();

  // The element that the step names; none as long as there is no such screen.
  Engine::Ref<Engine::Object> FindElement() const;
  static Engine::Ref<Engine::Object> ScreenOf(Engine::Ref<Engine::Object> element);
  // Where the thing is, in the overlay's own space. The ring closes in on it.
  void ShowRing();
  void SetPlace(const Rectangle& place);
  Rectangle PlaceOf(const Engine::Object& thing) const;
  // Around it, so large as the step says, or else as the thing.
  Rectangle AreaOf(const Engine::Object& thing) const;

  GuideOverlay overlay;
  GuideHints hints;

 private:
  void ShowMask();
  void ShowBubble();
  void ShowSpeaker();
  void MoveSkipButton();
};

}  // namespace Nuvor::Game
