#pragma once

#include "foundation/systems/Controller.h"
#include "presentation/ui/Screen.h"
#include "story/UITreeChatView.h"

namespace Nuvor::Game {

struct DisplayTreeChatEvent;
struct OpenTreeHoleNoticeEvent;
namespace Tables {
struct tTreeholeCondition;
struct tTreeholeEvent;
}  // namespace Tables

// An employee has something on his mind. He asks for the boss's ear, tells his story, and it goes on as the
// boss decides. What that costs and brings comes when the story is over, all at once.
class TreeHoldController final : public Controller {
 public:
  void OnRegisterPersistentEvent() override;
  void OnExited() override;

 private:
  using Dialogue = Engine::Dialogue;

  void OnAsked(OpenTreeHoleNoticeEvent& event);
  void OnAccepted(DisplayTreeChatEvent& event);

  void InitNotice(UITreeHoleNoticeView& view);
  void InitChat(UITreeChatView& view);
  void Begin(UITreeChatView& view);
  void Play(const Engine::DialogueGraph& graph);
  void Tell(const Dialogue::Line& line);
  void Offer(const Dialogue::Choice& choice);
  void Choose(size_t place);
  void ShowEnd(bool isOver);
  void Finish();

  Framework::Screen<UITreeHoleNoticeView> notice{
      eVIEW_ID::TREENOTICE_VIEW, {}, [this](UITreeHoleNoticeView& view) { InitNotice(view); }};
  Framework::Screen<UITreeChatView> chat{
      eVIEW_ID::TREECHAT_VIEW, {}, [this](UITreeChatView& view) { InitChat(view); }};
  Engine::Scope visit;
  int32_t asking = 0;                                 // uid of the employee
  const Tables::tTreeholeCondition* story = nullptr;  // that is told
  int32_t teller = 0;                                 // id of his object
  std::array<const Tables::tTreeholeEvent*, 2> outcomes{};
  const Tables::tTreeholeEvent* chosen = nullptr;
  std::function<void(int32_t)> select;
};

}  // namespace Nuvor::Game
