#pragma once

#include <string>
#include <vector>

#include "core/save/DataTableBase.h"
#include "core/tables/CityTables.h"
#include "core/tables/StoryTables.h"
#include "engine/base/OrderedMap.h"

namespace Nuvor::Game {

// How far a chat has come.
struct ChatData {
  uint32_t id = 0;   // tPhoneCondition id
  int32_t time = 0;  // how often it has happened
  int32_t step = 0;  // lines shown; 0: not opened yet
  float cd = 0;      // not used
  bool finish = false;

  const Tables::tPhoneCondition* Config() const;

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"id", 1, &ChatData::id}, Field{"time", 2, &ChatData::time},
                             Field{"step", 3, &ChatData::step}, Field{"cd", 4, &ChatData::cd},
                             Field{"finish", 5, &ChatData::finish});
  }
};

// A row of a conversation.
struct ChatRecord {
  uint32_t chatId = 0;  // tPhoneCondition id
  uint32_t nameId = 0;  // text id of who speaks; 0: the player
  uint32_t textId = 0;
  std::string head;                 // sprite
  int32_t type = 0;                 // PhoneChatStatement::Special: a line, typing or an event
  std::vector<int32_t> happens;     // events: [1 cash, 2 a company is known now, 3 way to the shop]
  std::vector<int32_t> parameters;  // [cash or tCompany id]
  bool clicked = false;             // the cash was taken
  std::string text;                 // with the name that it speaks of, once it was shown

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"chatId", 1, &ChatRecord::chatId}, Field{"nameId", 2, &ChatRecord::nameId},
                             Field{"textId", 3, &ChatRecord::textId}, Field{"head", 4, &ChatRecord::head},
                             Field{"type", 5, &ChatRecord::type}, Field{"happens", 6, &ChatRecord::happens},
                             Field{"parameters", 7, &ChatRecord::parameters},
                             Field{"clicked", 8, &ChatRecord::clicked}, Field{"text", 9, &ChatRecord::text});
  }
};

// What chance has decided in a chat.
struct ChatProbability {
  uint32_t id = 0;          // of the branching in the dialogue
  int32_t probability = 0;  // the way; ~way when it was that of the last time, and a new one is to be drawn

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"id", 1, &ChatProbability::id},
                             Field{"probability", 2, &ChatProbability::probability});
  }
};

// What the player has decided in a chat.
struct ChatSelect {
  uint32_t id = 0;     // of the reply in the dialogue
  int32_t select = 0;  // 0 or 1

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"id", 1, &ChatSelect::id}, Field{"select", 2, &ChatSelect::select});
  }
};

// How large a row is on the screen.
struct ChatItemSize {
  float x = 0, y = 0;
  float font_x = 0, font_y = 0;  // of its text
  bool isWating = false;         // somebody is typing

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"x", 1, &ChatItemSize::x}, Field{"y", 2, &ChatItemSize::y},
                             Field{"font_x", 3, &ChatItemSize::font_x},
                             Field{"font_y", 4, &ChatItemSize::font_y},
                             Field{"isWating", 5, &ChatItemSize::isWating});
  }
};

// Somebody in the ranking of the rich.
struct RankItem {
  uint32_t id = 0;     // tRank id; 0: the player
  uint32_t value = 0;  // wealth
  std::string avatar;  // sprite
  std::string name;

  const Tables::tRank* config() const;  // none for the player

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"id", 1, &RankItem::id}, Field{"value", 2, &RankItem::value},
                             Field{"avatar", 3, &RankItem::avatar}, Field{"name", 4, &RankItem::name});
  }
};

// The player's phone: the bank, the ranking, and chats. Conversations are kept by contact (text id of the
// name), all else of a chat by its tPhoneCondition id.
struct PhoneData : SaveTable<PhoneData> {
  static constexpr std::string_view name = "PhoneData";

  template <class Value>
  using ByContact = Engine::OrderedMap<int32_t, Value>;
  template <class Value>
  using ByChat = Engine::OrderedMap<uint32_t, Value>;

  uint32_t bankLv = 1;  // tWealthLimit id
  ByChat<ChatData> activeChat;
  ByContact<std::string> npcLastText;        // what the list of chats shows
  ByContact<std::vector<uint32_t>> npcChat;  // chats that have begun, in the order of the list
  ByContact<std::vector<ChatRecord>> chatRecords;
  ByChat<std::vector<ChatProbability>> chatProbability;
  ByChat<std::vector<ChatSelect>> chatSelects;
  ByContact<std::vector<ChatItemSize>> _frameItemSize;  // not used, see PhoneModel::frameItemSize
  std::vector<uint32_t> rankRewards;                    // tRank ids whose reward was taken
  int32_t rank = -1;                                    // the player's place in rankItems, from 0
  std::vector<RankItem> rankItems;                      // the richest first

  void SetBankLvl() { Write(bankLv, bankLv + 1); }  // the next one
  int32_t GetTime(uint32_t id) const;               // how often a chat has happened

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(
        Field{"bankLv", 1, &PhoneData::bankLv}, Field{"activeChat", 2, &PhoneData::activeChat},
        Field{"npcLastText", 3, &PhoneData::npcLastText}, Field{"npcChat", 4, &PhoneData::npcChat},
        Field{"chatRecords", 5, &PhoneData::chatRecords},
        Field{"chatProbability", 6, &PhoneData::chatProbability},
        Field{"chatSelects", 7, &PhoneData::chatSelects},
        Field{"_frameItemSize", 8, &PhoneData::_frameItemSize},
        Field{"rankRewards", 9, &PhoneData::rankRewards}, Field{"rank", 10, &PhoneData::rank},
        Field{"rankItems", 11, &PhoneData::rankItems});
  }
};

}  // namespace Nuvor::Game
