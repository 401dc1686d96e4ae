#pragma once

#include <memory>

#include "foundation/systems/Controller.h"
#include "phone/ChatNodes.h"
#include "phone/ChatRows.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

struct LoadProbabilityEvent;
struct SaveProbabilityEvent;

// Plays a chat on the phone. Opened with its tPhoneCondition id. What was said and decided is kept at each
// step, so that a chat goes on where it was left: what was said before passes at once, and takes the same
// ways.
class ChattingController final : public Controller {
 public:
  static void RegisterClasses();

  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t conditionId) override;
  void OnExited() override;

 private:
  using Statement = std::shared_ptr<const PhoneChatStatement>;
  using Dialogue = Engine::Dialogue;

  void Init(UIChattingView& view);
  void OpenPanel(UIChattingView& view);
  void Load(const std::string& dtAsset);
  void StartDialogue(const Engine::DialogueGraph& graph);
  void Leave();

  void OnSubRequest(const Dialogue::Line& line);
  void OnMultipleChoiceRequest(const Dialogue::Choice& choice);
  void Choose(int32_t option);
  void OfferReply();
  void AllowReply(bool isAllowed);
  void Send();
  // Notes what was said, and lets the chat go on.
  void ContinueChat(const Statement& said, bool next);
  void Finish();
  void CleanTxt();
  void ShowAnswers(bool areShown);

  void SaveProbability(SaveProbabilityEvent& event);
  void LoadProbability(LoadProbabilityEvent& event);

  Framework::Screen<UIChattingView> screen{eVIEW_ID::CHATTING_VIEW, SystemEntry::Chatting,
                                           [this](UIChattingView& view) { Init(view); }};
  ChatRows rows;
  Engine::Scope visit;
  uint32_t id = 0;  // of the chat that is open
  ChatRows::Talk talk;
  Statement statement;                  // said last
  std::function<void()> Continue;       // what comes after it
  std::function<void(int32_t)> Select;  // one of the answers
};

}  // namespace Nuvor::Game
