#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/dialogue/Dialogue.h"

namespace Nuvor::Game {

// What somebody in the game says. Dialogues store numbers of texts; the words come when it is said.
struct SpokenStatement : Engine::Statement {
  std::string head;  // who speaks: a figure's name, or "boss"
  std::string name;
  bool isLocalizationEnabled = true;
  uint32_t nameID = 0;  // text of the speaker's name; 0 is the player
  uint32_t textID = 0;

  // Takes the words from the chosen language.
  void Localize();
  // Empty for a text that isn't there.
  static std::string GetLanguage(uint32_t id);

  static constexpr auto Fields() {
    using Engine::Field;
    return Statement::Fields() +
           Engine::FieldList(
               Field{"head", 11, &SpokenStatement::head}, Field{"name", 12, &SpokenStatement::name},
               Field{"isLocalizationEnabled", 13, &SpokenStatement::isLocalizationEnabled},
               Field{"nameID", 14, &SpokenStatement::nameID}, Field{"textID", 15, &SpokenStatement::textID});
  }
};

// A line of talks in the building and of employees' stories.
struct DialogStatement_Talk : SpokenStatement {};

// A row of a chat on the phone, and each choice of an employee's story.
struct PhoneChatStatement : SpokenStatement {
  enum Special { Line, Typing, Event };
  enum Happening { CashGift = 1, CompanyNews, WayToShop };  // the first of `happens`

  int32_t uid = 0;          // its step in the chat, from 1
  bool autoFinish = false;  // goes on without the player
  uint32_t IsFinish = 0;    // 1: the last one
  int32_t specialType = Line;
  std::vector<int32_t> happens, parameters;  // of an event, as in ChatRecord

  // While a chat is opened again, what was said before passes at once.
  static inline bool NoteData = false;

  static constexpr auto Fields() {
    using Engine::Field;
    return SpokenStatement::Fields() +
           Engine::FieldList(Field{"uid", 21, &PhoneChatStatement::uid},
                             Field{"autoFinish", 22, &PhoneChatStatement::autoFinish},
                             Field{"IsFinish", 23, &PhoneChatStatement::IsFinish});
  }
};

// A step in which somebody says one thing.
template <class Words>
class LineNode : public Engine::DialogueNode {
 public:
  Words statement;

  void OnExecute(Engine::Dialogue& dialogue) override {
    const auto said = std::make_shared<Words>(statement);
    said->Localize();
    dialogue.Fill(*said);
    dialogue.Say(actor, said, [&dialogue] { dialogue.Follow(); });
  }

  static constexpr auto Fields() {
    return DialogueNode::Fields() + Engine::FieldList(Engine::Field{"statement", 11, &LineNode::statement});
  }
};

class DialogNode_Talk : public LineNode<DialogStatement_Talk> {};

}  // namespace Nuvor::Game
