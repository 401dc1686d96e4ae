#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/Model.h"
#include "engine/base/Vector.h"
#include "phone/PhoneData.h"

namespace Nuvor::Game {

// Who writes to the player, what was said and decided, and how rich the player is among the rich. A chat goes
// by its tPhoneCondition id, a contact by the text id of the name. Each operation saves.
class PhoneModel : public Model {
 public:
  using Model::Model;

  // --- Chats

  // When the main screen starts, before chats begin. Contacts with nothing left to say leave the list.
  void InitConditions();
  // Chats by what begins them, tPhoneCondition.triggerName.
  Engine::OrderedMap<ChatTrigger, std::vector<const Tables::tPhoneCondition*>> allConditionsByType;

  // The contact writes. Nothing happens when the chat is in the list already or was opened before.
  void ActiveChat(uint32_t conditionId);

  ChatData& GetChatDataById(uint32_t conditionId) const;
  int32_t ChatEventHappenCount(uint32_t id) const { return GetChatDataById(id).time; }
  int32_t GetChatStep(uint32_t conditionId) const { return GetChatDataById(conditionId).step; }
  void SetChatStep(uint32_t conditionId, bool isReset);  // the next one, or back to the start
  bool GetChatFinish(uint32_t conditionId) const { return GetChatDataById(conditionId).finish; }
  void SetChatFinish(uint32_t conditionId);
  // A chat that has ended can begin again; what was decided in it is forgotten by the operations below.
  void DeleteIdleById(uint32_t chatId);
  // All idle talk can begin again, and nothing is decided in it.
  void DeleteIdle();

  // --- Contacts, in the order of the list

  // Whose chat it is; 0 for an unknown one.
  static int32_t ContactOf(uint32_t conditionId);
  // Some contacts always have something to say. 0 for the others.
  static uint32_t IdleTalkOf(int32_t contact);
  int32_t GetNPCCount() const;
  // The chat that opens when the contact at this position is tapped: the first letter that wants to be read,
  // else the first talk that isn't over.
  ChatData& GetChatData(int32_t index) const;
  ChatData* GetChatDataByName(int32_t npcName) const;  // null for somebody who isn't in the list
  bool NPCChatIsFinish(int32_t npcId) const;
  int32_t GetMessageCount(int32_t index) const;  // chats to be read or answered, and a gift to be opened
  int32_t GetAllMessageCount() const;
  // The chat that opens for the first contact with one of them; 0: none.
  uint32_t FirstUnread() const;
  // Whom or what a chat speaks of: a company, a car, a house. Empty when it is about nothing.
  static std::string SubjectOf(const Tables::tPhoneCondition& condition);
  // What the list shows of a contact; null when there is nothing.
  const std::string* GetLastText(int32_t npcId) const;
  void SetLastText(int32_t npcId, std::string text);
  // The beginning of the chat that opens next.
  void SetFirstNoRead(int32_t npcId);

  // --- What was said

  void SaveChatRecord(int32_t npcId, ChatRecord record);
  void SetChatCompanyName(ChatRecord& chat, std::string text) { chat.text = std::move(text); }
  void DeleteAllWaitNode(int32_t npcName);  // nobody is typing any more
  void DeleteWaitNode(int32_t npcName);     // takes back the last row, whatever it is
  // An unfinished chat begins anew, on an empty screen.
  void RestartRecord(uint32_t conditionId);
  // Sizes of the rows on the screen, in their order. Not saved.
  PhoneData::ByContact<std::vector<ChatItemSize>> frameItemSize;

  // --- What was decided: by the player, and by chance. `uid` is the place in the dialogue.

  void SetChatDataSelect(uint32_t conditionId, uint32_t uid, int32_t select);
  int32_t GetChatDataSelect(uint32_t conditionId, uint32_t uid) const;  // -1: not yet
  void DeleteChatDataSelect(uint32_t conditionId);
  void SaveChatProbability(uint32_t chatId, uint32_t uid, int32_t probability);
  const ChatProbability* GetChatProbability(uint32_t chatId, uint32_t id) const;  // null: not yet
  int32_t GetLastProbability(uint32_t chatId, uint32_t id) const;  // before it was deleted; -1: none
  void DeleteChatProbability(uint32_t chatId);

  // --- The rich

  // Ranks the player anew.
  void NofitySorting();
  const std::vector<RankItem>& GetRankList() const { return Data().rankItems; }
  int32_t GetRank() const { return Data().rank; }  // from 0; -1 before the first ranking
  bool IsFirst();                                  // now
  // Stars for those behind this place, without those already taken.
  uint32_t GetRewardNum(int32_t myRank) const;
  // Pays them, flying off from there. False when the player has overtaken nobody else.
  bool ClaimRankReward(Engine::Vector2 from = {0, 0});
  void AddRankReward(uint32_t id);  // was taken
  bool IsRankReward(uint32_t id) const;

  // The player has the stars for the bank's next level.
  bool CanLevelUp() const;
  // The player's account gets it, and a larger purse. False, and nothing has changed, without the stars.
  bool LevelUp();
  // What waits in the bank: a level, rewards of the ranking.
  int32_t GetBankRedPointCount();

 private:
  PhoneData& Data() const;
  static bool IsUnread(const ChatData& chat);
  void RenewWords();
  void RenewLastText(int32_t npcId);
  const std::vector<uint32_t>& ChatsAt(int32_t index) const;
  ChatData& PresentOf(const std::vector<uint32_t>& chats) const;
  void DeleteFinish();
};

}  // namespace Nuvor::Game
