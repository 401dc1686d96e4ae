/*
 * Finds the table rows behind saved chats and ranking entries. A chat that has no saved entry
 * counts as having happened 0 times, and asking adds none.
 */
#include "phone/PhoneData.h"

#include "core/save/KeepTable.h"
#include "core/tables/Table.h"

namespace Nuvor::Game {

const Tables::tPhoneCondition* ChatData::Config() const {
  return Table<Tables::tPhoneCondition>::FindItemByID(id);
}

const Tables::tRank* RankItem::config() const { return Table<Tables::tRank>::FindItemByID(id); }

int32_t PhoneData::GetTime(uint32_t id) const {
  const ChatData* const chat = activeChat.Find(id);
  return chat ? chat->time : 0;
}

template SavedTable SavedTable::Of<PhoneData>(int);

}  // namespace Nuvor::Game
