#pragma once

#include "core/tables/TableItem.h"

namespace Nuvor::Game {

// What begins a chat on the player's phone.
enum class ChatTrigger {
  CompanySettled,
  TopLevelReached,
  CameBack,  // after an hour or more, to no other letter; with so many stars at least
  CarBought,
  BuildingEntered,
  StarsGained,  // exactly so many
  ContactOpened,
  HouseBought
};
constexpr auto NamesOf(ChatTrigger) { return Engine::NamesInCode<ChatTrigger>(); }

}  // namespace Nuvor::Game

namespace Nuvor::Game::Tables {

// Phone chats.
struct tPhone : TableItem {
  // Text id of the contact, which tells contacts apart; 3500, 3501, 3502 are the three idle contacts
  int32_t name = 0;
  std::string head;     // sprite
  int32_t message = 0;  // text id of the preview; may hold {0}
  std::string dtAsset;  // name: "UI/Dialogs/Phone/{name}.asset"

  static constexpr auto Fields() {
    return TableItem::Fields() + FieldList(Field{"name", 2, &tPhone::name}, Field{"head", 3, &tPhone::head},
                                           Field{"message", 4, &tPhone::message},
                                           Field{"dtAsset", 5, &tPhone::dtAsset});
  }
};

// Chat triggers; ids are saved.
struct tPhoneCondition : TableItem {
  ChatTrigger triggerName{};
  uint32_t chatId = 0;      // tPhone id
  int32_t timeSetting = 0;  // not read
  int32_t timeLimit = 0;    // 0: no limit, else most times
  int32_t cooltime = 0;     // 0: use timeLimit; below 0: always; above 0: never (do not use)
  // Company, car, building id or stars; ContactOpened: 6, 7, 8 for contacts 3500, 3501, 3502
  uint32_t condition = 0;
  uint32_t other = 0;  // not read

  static constexpr auto Fields() {
    return TableItem::Fields() + FieldList(Field{"triggerName", 2, &tPhoneCondition::triggerName},
                                           Field{"chatId", 3, &tPhoneCondition::chatId},
                                           Field{"timeSetting", 4, &tPhoneCondition::timeSetting},
                                           Field{"timeLimit", 5, &tPhoneCondition::timeLimit},
                                           Field{"cooltime", 6, &tPhoneCondition::cooltime},
                                           Field{"condition", 7, &tPhoneCondition::condition},
                                           Field{"other", 8, &tPhoneCondition::other});
  }
};

// Outcomes of story choices; the id stands as decimal text at the choice in the dialogue graph. A choice may
// have all three outcomes.
struct tTreeholeEvent : TableItem {
  int32_t eventType = 0;         // not read
  std::string eventIcon;         // sprite
  std::vector<int32_t> object1;  // what the player pays: [item id, amount]
  std::string object2;           // a decoration that appears: node name under "Dynamic/TreeHoleDecorations"
  int32_t object3 = 0;           // an ending that is recorded: tTreeholeEnding id

  static constexpr auto Fields() {
    return TableItem::Fields() + FieldList(Field{"eventType", 2, &tTreeholeEvent::eventType},
                                           Field{"eventIcon", 3, &tTreeholeEvent::eventIcon},
                                           Field{"object1", 4, &tTreeholeEvent::object1},
                                           Field{"object2", 5, &tTreeholeEvent::object2},
                                           Field{"object3", 6, &tTreeholeEvent::object3});
  }
};

// Employee stories, offered in table order; ids are saved.
struct tTreeholeCondition : TableItem {
  int32_t characterPrefab = 0;  // tEmployeePrefab id of the employee it needs
  // [0 none, 1 company level, 2 car, 3 new building, 4 house, 5 room]; 0: opens by itself; first value
  // counts, not empty
  std::vector<int32_t> triggerName;
  int32_t title = 0;          // text id
  int32_t endingTime = 0;     // seconds until an ending's reward
  int32_t message = 0;        // not read
  std::string dtAsset;        // name: "UI/Dialogs/TreeHole/{name}.asset"
  std::string characterIcon;  // sprite
  int32_t starneed = 0;       // stars needed

  static constexpr auto Fields() {
    return TableItem::Fields() + FieldList(Field{"characterPrefab", 2, &tTreeholeCondition::characterPrefab},
                                           Field{"triggerName", 3, &tTreeholeCondition::triggerName},
                                           Field{"title", 4, &tTreeholeCondition::title},
                                           Field{"endingTime", 5, &tTreeholeCondition::endingTime},
                                           Field{"message", 6, &tTreeholeCondition::message},
                                           Field{"dtAsset", 7, &tTreeholeCondition::dtAsset},
                                           Field{"characterIcon", 8, &tTreeholeCondition::characterIcon},
                                           Field{"starneed", 9, &tTreeholeCondition::starneed});
  }
};

// Story endings.
struct tTreeholeEnding : TableItem {
  uint32_t eventTitle = 0;        // text id
  uint32_t eventEndingDec = 0;    // text id
  uint32_t eventEndingReply = 0;  // text id
  uint32_t rewardType = 0;        // tDropGroup id (not an item id)
  std::string characterImage;     // sprite

  static constexpr auto Fields() {
    return TableItem::Fields() + FieldList(Field{"eventTitle", 2, &tTreeholeEnding::eventTitle},
                                           Field{"eventEndingDec", 3, &tTreeholeEnding::eventEndingDec},
                                           Field{"eventEndingReply", 4, &tTreeholeEnding::eventEndingReply},
                                           Field{"rewardType", 5, &tTreeholeEnding::rewardType},
                                           Field{"characterImage", 6, &tTreeholeEnding::characterImage});
  }
};

}  // namespace Nuvor::Game::Tables
