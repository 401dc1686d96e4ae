#pragma once

#include "core/events/WalletEvents.h"
#include "engine/scene/Nodes.h"
#include "engine/ui/Group.h"
#include "presentation/text/LanguageText.h"

namespace Nuvor::Game {

// One short message on the screen: it rises into place, stays, and rises on as it fades.
class TipItem {
 public:
  Engine::Ref<Engine::Object> Root;
  Engine::Ref<Engine::Group> Group;
  Engine::Ref<Framework::LanguageText> Content;

  static Engine::NodeList<TipItem> Nodes() {
    return {{"", &TipItem::Root}, {"", &TipItem::Group}, {"content", &TipItem::Content}};
  }

  virtual ~TipItem() = default;
  void Init(const TipParam& param);

  // Stays longer in place of another message with the same words. False when it can't.
  bool Repeat(const TipParam& param);

  // Every frame.
  virtual void Step(float seconds);
  bool NeedHide() const { return state == State::Hide; }

  float Height() const { return Root->AddBox().Size().y; }
  // Both only while it stays: rises to make room for the next one, or fades where it is.
  void Enforce2Move(float way);
  virtual void Enforce2Hide();

 protected:
  enum class State { ToShow, Sustain, ToHide, Hide };

  State state = State::ToShow;
  float time = 0;  // left in this state

 private:
  void Fade(float change);
  void RiseBy(float way);

  float brightening = 0;  // a frame, while it appears
};

}  // namespace Nuvor::Game
