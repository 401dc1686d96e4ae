/*
 * Gives the Driver three steps that bring up a message, a question or a rising item on demand. Say
 * and Ask go through Tips and its events, while Rise works on the prop view directly and creates
 * it when there is none yet.
 */
#include "core/MakeFeature.h"
#include "core/tips/Tips.h"
#include "core/tips/UIPropTipsView.h"
#include "engine/app/Driver.h"
#include "engine/render/Camera.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {
namespace {

void Say(std::string_view text) {
  // TipsController drops messages while it is closed, so it has to be open before the event goes
  // out.
  ControllerManager::OpenIfClosed(SystemEntry::TipsController);
  Tips::ShowTips(std::string(text));
}

void Ask(std::string_view text) {
  Tips::ShowBtnTips(
      std::string(text), [] { Say("Yes"); }, "");
}

// From the middle of the view.
void Rise(std::string_view arguments) {
  // Takes the item id off the front of `arguments`; what is left is the count for the text.
  const uint32_t item = Engine::Driver::TakeNumber(arguments);
  const auto play = [item, count = "+" + std::string(arguments)](const Engine::Ref<Framework::View>& view) {
    if (!view->IsShowed()) Framework::UIManager::ShowView(view->Uuid());
    const Engine::Vector3 middle = Engine::Camera::Main()->Owner().WorldPosition();
    view.As<UIPropTipsView>()->Play(middle, item, count, false);
  };
  if (const auto view = Framework::UIManager::GetView(eVIEW_ID::UI_PROPTIPS_VIEW)) return play(view);
  Framework::UIManager::CreateView(eVIEW_ID::UI_PROPTIPS_VIEW, play);
}

}  // namespace

class TipSteps {
 public:
  static void Add() {
    Engine::Driver::Add({"say", "TEXT", "a short message rises", Say});
    Engine::Driver::Add({"rise", "ITEM COUNT", "an item with its count rises from the house", Rise});
    Engine::Driver::Add({"ask", "TEXT", "a question; confirming it says Yes", Ask});
  }
};

template void Features::AddStepsOf<TipSteps>();

}  // namespace Nuvor::Game
