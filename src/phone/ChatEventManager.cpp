/*
 * Decides which chats begin when something happens in the game. ConditionToStart collects the ids
 * that fit a trigger and its data through GetTriggerId and activates them in PhoneModel, while
 * WelcomeBack picks one letter by itself. InitChatMgr has the model set up its conditions for the
 * lookup.
 */
#include "phone/ChatEventManager.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/events/HostEvents.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "foundation/events/EventEmitter.h"
#include "phone/PhoneModel.h"
#include "rooms/CompanyModel.h"
#include "story/TreeHoldModel.h"

namespace Nuvor::Game {
namespace {

using Tables::tPhoneCondition;

// A cooltime other than 0 decides alone: below 0 allows the chat, above 0 refuses it, and
// timeLimit isn't looked at. With both at 0 there is no limit.
bool IsAllowed(const tPhoneCondition& chat) {
  if (chat.cooltime != 0) return chat.cooltime < 0;
  return chat.timeLimit == 0 || The<PhoneModel>().ChatEventHappenCount(chat.id) <= chat.timeLimit;
}

// Idle talk goes on only when all else has been said, and then begins anew.
bool CanTalkIdly(const tPhoneCondition& chat) {
  PhoneModel& phone = The<PhoneModel>();
  if (!phone.NPCChatIsFinish(PhoneModel::ContactOf(chat.id))) return false;
  phone.DeleteChatDataSelect(chat.id);
  phone.DeleteChatProbability(chat.id);
  phone.DeleteIdleById(chat.id);
  return true;
}

}  // namespace

void ChatEventManager::InitChatMgr() { The<PhoneModel>().InitConditions(); }

std::vector<uint32_t> ChatEventManager::GetTriggerId(Trigger type, uint32_t data) {
  std::vector<uint32_t> chats;
  const auto* const candidates = The<PhoneModel>().allConditionsByType.Find(type);
  if (!candidates) return chats;
  for (const tPhoneCondition* const chat : *candidates) {
    // The data is compared first because CanTalkIdly erases the chat's choices and draws; the
    // other way round, chats nobody asked for would lose theirs.
    if (chat->condition != data || (type == ContactOpened && !CanTalkIdly(*chat))) continue;
    if (IsAllowed(*chat)) chats.push_back(chat->id);
  }
  return chats;
}

void ChatEventManager::ConditionToStart(Trigger type, uint32_t data) {
  for (const uint32_t chat : GetTriggerId(type, data)) {
    if (type == TopLevelReached && !The<CompanyModel>().GetCompanyData(data).IsMaxLvl()) continue;
    The<PhoneModel>().ActiveChat(chat);
    Framework::EventEmitter::Emit(GetNumHostEvent());
  }
}

void ChatEventManager::WelcomeBack() {
  PhoneModel& phone = The<PhoneModel>();
  if (phone.FirstUnread() != 0 || The<TreeHoldModel>().FirstThanks() != 0) return;
  const auto chats = Table<tPhoneCondition>::TableValues();
  // The first such chat not yet begun is the one that counts. If it needs 10 stars and the player
  // has 8, later ones aren't tried.
  const auto next = std::ranges::find_if(chats, [&](const tPhoneCondition& chat) {
    return chat.triggerName == CameBack && phone.GetChatStep(chat.id) == 0;
  });
  if (next != chats.end() && next->condition <= BagController::GetStarNum()) phone.ActiveChat(next->id);
}

}  // namespace Nuvor::Game
