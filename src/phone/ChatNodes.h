#pragma once

#include "story/DialogStatement.h"

namespace Nuvor::Game {

// The steps that chats on the phone consist of.

class PhoneChatNode : public LineNode<PhoneChatStatement> {};

// One of several answers, which leads on its own way. Employees' stories have it, too.
class PhoneChatMultipleChoiceNode : public Engine::DialogueNode {
 public:
  struct PhoneChatChoice {
    PhoneChatStatement statement;
    std::string condition;  // a flag of the dialogue that must be true; empty for none

    static constexpr auto Fields() {
      return Engine::FieldList(Engine::Field{"statement", 1, &PhoneChatChoice::statement},
                               Engine::Field{"condition", 2, &PhoneChatChoice::condition});
    }
  };

  float availableTime = 0;    // seconds to choose; 0 for any
  bool saySelection = false;  // what was chosen is said before the dialogue goes on
  std::vector<PhoneChatChoice> choices;

  void OnExecute(Engine::Dialogue& dialogue) override;

  static constexpr auto Fields() {
    using Node = PhoneChatMultipleChoiceNode;
    return DialogueNode::Fields() +
           Engine::FieldList(Engine::Field{"availableTime", 11, &Node::availableTime},
                             Engine::Field{"saySelection", 12, &Node::saySelection},
                             Engine::Field{"choices", 13, &Node::choices});
  }

 private:
  void Select(Engine::Dialogue& dialogue, int32_t index);
};

// Goes one of several ways by chance, the same way again when the chat is opened again.
class PhoneChatProbabilitySelector : public Engine::DialogueNode {
 public:
  uint32_t uid = 0;            // marks the draw in the save
  std::vector<float> weights;  // by connection
  // Of the way that was drawn before, and of the one that isn't to come again; whoever keeps them fills them
  // in.
  int32_t recordId = -1, lastId = -1;

  void OnExecute(Engine::Dialogue& dialogue) override;

  static constexpr auto Fields() {
    using Node = PhoneChatProbabilitySelector;
    return DialogueNode::Fields() + Engine::FieldList(Engine::Field{"uid", 11, &Node::uid},
                                                      Engine::Field{"weights", 12, &Node::weights});
  }
};

// Somebody is typing for a while.
class PhoneChatWait : public Engine::DialogueNode {
 public:
  int32_t uid = 0;
  float waitTime = 1;  // seconds

  void OnExecute(Engine::Dialogue& dialogue) override;
  void OnUpdate(Engine::Dialogue& dialogue) override;

  static constexpr auto Fields() {
    return DialogueNode::Fields() +
           Engine::FieldList(Engine::Field{"uid", 11, &PhoneChatWait::uid},
                             Engine::Field{"waitTime", 12, &PhoneChatWait::waitTime});
  }

 private:
  float elapsed = 0;
};

// A gift, news of a company, or the way to the shop.
class PhoneChatAwardActionTask : public Engine::DialogueNode {
 public:
  int32_t statementId = 0;
  std::vector<int32_t> happens, parameters;
  bool autoFiniash = false;

  void OnExecute(Engine::Dialogue& dialogue) override;
  void OnUpdate(Engine::Dialogue& dialogue) override;

  static constexpr auto Fields() {
    using Node = PhoneChatAwardActionTask;
    return DialogueNode::Fields() + Engine::FieldList(Engine::Field{"statementId", 11, &Node::statementId},
                                                      Engine::Field{"happens", 12, &Node::happens},
                                                      Engine::Field{"parameters", 13, &Node::parameters},
                                                      Engine::Field{"autoFiniash", 14, &Node::autoFiniash});
  }

 private:
  bool isOver = false;
};

}  // namespace Nuvor::Game
