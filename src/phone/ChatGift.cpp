/*
 * Recognizes cash gifts among the chat records and pays each once, with the record's clicked flag
 * as the mark that it was taken.
 */
#include "phone/ChatGift.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/wallet/BagController.h"
#include "story/DialogStatement.h"

namespace Nuvor::Game {

bool ChatGift::MayClaim(const ChatRecord& record) {
  return record.type == PhoneChatStatement::Event && !record.clicked && !record.happens.empty() &&
         record.happens[0] == PhoneChatStatement::CashGift;
}

bool ChatGift::Claim(ChatRecord& record, Engine::Vector2 from) {
  if (!MayClaim(record)) return false;
  // Marked and saved before the payment, so a second tap finds nothing to claim.
  record.clicked = true;
  The<PhoneData>().SaveData();
  // A negative amount would turn into a huge one when cast to unsigned.
  const int32_t cash = record.parameters.empty() ? 0 : std::max(0, record.parameters[0]);
  BagController::AddItem(EAddWay::Task, BagController::id_SOURCE_CASH, static_cast<uint32_t>(cash), from);
  return true;
}

bool ChatGift::Waits(int32_t contact) {
  const std::vector<ChatRecord>* const said = The<PhoneData>().chatRecords.Find(contact);
  return said && std::ranges::any_of(*said, &ChatGift::MayClaim);
}

}  // namespace Nuvor::Game
