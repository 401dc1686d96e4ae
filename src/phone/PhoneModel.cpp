/*
 * Keeps the saved state of the phone: the chats of each contact, what was said and decided in
 * them, the ranking of the rich and the level of the bank. Chats go by condition id and
 * conversations by contact, with ContactOf leading from one to the other. InitConditions brings
 * saved data in line with the tables and the present language. A chat's step, choices and draws
 * together let it be replayed the same way, so whoever resets one has to think of the others. The
 * sizes of rows in frameItemSize are cut along with the records they belong to.
 */
#include "phone/PhoneModel.h"

#include <algorithm>
#include <iterator>
#include <tuple>

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/WalletEvents.h"
#include "core/save/BaseData.h"
#include "core/tables/CompanyTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/Contains.h"
#include "engine/base/TextFormat.h"
#include "engine/storage/Preferences.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "phone/ChatEventManager.h"
#include "phone/ChatGift.h"
#include "presentation/text/LanguageUtility.h"
#include "story/DialogStatement.h"

namespace Nuvor::Game {
namespace {

using Framework::LanguageUtility;
using Tables::tPhone, Tables::tPhoneCondition, Tables::tRank;

// Contacts that have an idle talk. IdleTalkOf answers 0 for everybody else, so 0 cannot stand for
// a talk here.
const struct {
  TextId contact;
  uint32_t talk;
} idleTalks[] = {{TextId(3500), 6}, {TextId(3501), 7}, {TextId(3502), 8}};

// The column is passed in, so that one function serves companies, cars and houses. An id without a
// row gives empty words.
template <class T, class Name>
std::string NameIn(uint32_t id, Name T::*column) {
  const T* const row = Table<T>::FindItemByID(id);
  return row ? LanguageUtility::ToWords(row->*column) : "";
}

// Takes the list as a map's Find returns it, null included. The first entry with the id wins, and
// the pointer holds only until the list changes.
template <class Entry>
const Entry* FindIn(const std::vector<Entry>* list, uint32_t id) {
  if (!list) return nullptr;
  const auto found = std::ranges::find(*list, id, &Entry::id);
  return found == list->end() ? nullptr : &*found;
}

// What the ranking tells of somebody: id, wealth, picture and name.
using Standing = std::tuple<uint32_t, uint32_t, std::string_view, std::string_view>;

Standing StandingOf(const RankItem& item) { return {item.id, item.value, item.avatar, item.name}; }
Standing StandingOf(const tRank& rival) {
  return {rival.id, static_cast<uint32_t>(rival.value), rival.avatar, LanguageUtility::ToWords(rival.name)};
}

bool HasWords(const ChatRecord& record) { return record.textId != 0; }

// Builds the words anew in the present language. Without a text id or a condition row there is
// nothing to build from, and the saved text stays.
std::string WordsOf(const ChatRecord& record) {
  const auto* const condition = Table<tPhoneCondition>::FindItemByID(record.chatId);
  if (!HasWords(record) || !condition) return record.text;
  return Engine::Format(LanguageUtility::ToWords(record.textId), PhoneModel::SubjectOf(*condition));
}

}  // namespace

PhoneData& PhoneModel::Data() const { return *player.PlayerData->PhoneData; }

// Answers 0 when the condition or its chat has no row; ActiveChat relies on that to leave such a
// chat out.
int32_t PhoneModel::ContactOf(uint32_t conditionId) {
  const auto* const condition = Table<tPhoneCondition>::FindItemByID(conditionId);
  const auto* const chat = condition ? Table<tPhone>::FindItemByID(condition->chatId) : nullptr;
  return chat ? chat->name : 0;
}

uint32_t PhoneModel::IdleTalkOf(int32_t contact) {
  for (const auto& [name, talk] : idleTalks) {
    if (static_cast<int32_t>(name) == contact) return talk;
  }
  return 0;
}

// The trigger decides which table the condition column points into: for CarBought, a condition of
// 4 is the car with id 4. Other triggers have no subject.
std::string PhoneModel::SubjectOf(const tPhoneCondition& condition) {
  switch (condition.triggerName) {
    case ChatEventManager::TopLevelReached:
      return NameIn(condition.condition, &Tables::tCompany::company_name);
    case ChatEventManager::CarBought:
      return NameIn(condition.condition, &Tables::tCar::name);
    case ChatEventManager::HouseBought:
      return NameIn(condition.condition, &Tables::tProperty::name);
    default:
      return "";
  }
}

// --- Chats

void PhoneModel::InitConditions() {
  // Cleared because the lists would otherwise hold each row twice after a second call.
  allConditionsByType.Clear();
  for (const tPhoneCondition& row : Table<tPhoneCondition>::TableValues()) {
    allConditionsByType[row.triggerName].push_back(&row);
    // Asking for the chat also creates its entry, so afterwards each condition in the table has
    // one.
    GetChatDataById(row.id);
    // Typing rows can be left over in the save; nobody is typing any more.
    DeleteAllWaitNode(ContactOf(row.id));
  }
  DeleteFinish();
  RenewWords();
}

// What was said is saved in words, maybe in a language that the player has left.
void PhoneModel::RenewWords() {
  for (const int32_t npc : Data().chatRecords.Keys()) {
    for (ChatRecord& record : *Data().chatRecords.Find(npc)) {
      // An empty text has not been filled in yet and is left so.
      if (!record.text.empty()) record.text = WordsOf(record);
    }
  }
  for (const int32_t npc : Data().npcLastText.Keys()) RenewLastText(npc);
}

void PhoneModel::RenewLastText(int32_t npcId) {
  const std::vector<ChatRecord>* const records = Data().chatRecords.Find(npcId);
  if (records) {
    // The contact must have a last text, as it is read without a check; RenewWords passes only
    // contacts that do. If it equals any record in the present language it needs no renewal.
    const auto isLast = [last = *GetLastText(npcId)](const ChatRecord& record) {
      return WordsOf(record) == last;
    };
    if (std::ranges::any_of(*records, isLast)) return;
    // Searched from the end, past rows without a text id, for the last thing that was really said.
    const auto newest = std::find_if(records->rbegin(), records->rend(), HasWords);
    if (newest != records->rend()) SetLastText(npcId, WordsOf(*newest));
  }
  const std::vector<uint32_t>* const chats = Data().npcChat.Find(npcId);
  if (!chats) return;
  // When the first unfinished chat has not begun, its announcement takes the place of the last
  // words.
  const auto open = std::ranges::find_if(*chats, [&](uint32_t id) { return !GetChatFinish(id); });
  if (open != chats->end() && GetChatStep(*open) == 0) SetFirstNoRead(npcId);
}

// Takes contacts off the list once nothing more can come from them. With 3 chats in the table, 3
// finished ones remove the contact, while 2 keep it for the one still to come. Idle talkers and
// those with a waiting gift stay.
void PhoneModel::DeleteFinish() {
  for (const int32_t npc : Data().npcChat.Keys()) {
    if (IdleTalkOf(npc) != 0 || ChatGift::Waits(npc)) continue;
    const auto finished =
        std::ranges::count_if(*Data().npcChat.Find(npc), [&](uint32_t id) { return GetChatFinish(id); });
    if (finished == std::ranges::count(Table<tPhone>::TableValues(), npc, &tPhone::name)) {
      Data().npcChat.Remove(npc);
      Data().SaveData();
    }
  }
}

void PhoneModel::ActiveChat(uint32_t conditionId) {
  const int32_t npc = ContactOf(conditionId);
  const bool isListed = std::ranges::any_of(
      Data().npcChat, [&](const auto& entry) { return Engine::Contains(entry.second, conditionId); });
  // Checked before the list is touched, since the access by key below would create an entry for
  // contact 0 as well.
  if (npc == 0 || isListed || GetChatStep(conditionId) > 0) return;
  Data().npcChat[npc].push_back(conditionId);
  Data().SaveData();
  // After the chat was added, so that it can be the one that is announced.
  SetFirstNoRead(npc);
}

// Creates the entry when there is none, with step 0 and unfinished, although the method is const.
// It does not save; callers that change the chat do.
ChatData& PhoneModel::GetChatDataById(uint32_t conditionId) const {
  ChatData& chat = Data().activeChat[conditionId];
  chat.id = conditionId;
  return chat;
}

void PhoneModel::SetChatStep(uint32_t conditionId, bool isReset) {
  ChatData& chat = GetChatDataById(conditionId);
  chat.step = isReset ? 0 : chat.step + 1;
  Data().SaveData();
}

void PhoneModel::SetChatFinish(uint32_t conditionId) {
  GetChatDataById(conditionId).finish = true;
  Data().SaveData();
}

// Lets a finished talk begin again. One that is still under way keeps its step.
void PhoneModel::DeleteIdleById(uint32_t chatId) {
  ChatData& chat = GetChatDataById(chatId);
  if (!chat.finish) return;
  chat.step = 0;
  chat.finish = false;
  Data().SaveData();
}

void PhoneModel::DeleteIdle() {
  for (auto& [id, chat] : Data().activeChat) {
    if (!chat.Config() || chat.Config()->triggerName != ChatEventManager::ContactOpened) continue;
    chat.step = 0;
    chat.finish = false;
    // Choices and draws go too, or the new talk would follow the old ways without asking.
    Data().chatSelects.Remove(id);
    Data().chatProbability.Remove(id);
  }
  Data().SaveData();
}

// --- Contacts

int32_t PhoneModel::GetNPCCount() const { return static_cast<int32_t>(Data().npcChat.Count()); }

// The index must lie between 0 and GetNPCCount() - 1; nothing checks it here.
const std::vector<uint32_t>& PhoneModel::ChatsAt(int32_t index) const {
  return std::next(Data().npcChat.begin(), index)->second;
}

// Prefers the first unread chat, then the first unfinished one, then the last of the list. From a
// finished 5, an open idle 9 and an unread 12 it picks 12, and 9 if 12 were finished. The list
// must not be empty.
ChatData& PhoneModel::PresentOf(const std::vector<uint32_t>& chats) const {
  auto open = std::ranges::find_if(chats, [&](uint32_t id) { return IsUnread(GetChatDataById(id)); });
  if (open == chats.end())
    open = std::ranges::find_if(chats, [&](uint32_t id) { return !GetChatFinish(id); });
  return GetChatDataById(open == chats.end() ? chats.back() : *open);
}

ChatData& PhoneModel::GetChatData(int32_t index) const { return PresentOf(ChatsAt(index)); }

ChatData* PhoneModel::GetChatDataByName(int32_t npcName) const {
  const std::vector<uint32_t>* const chats = Data().npcChat.Find(npcName);
  return chats ? &PresentOf(*chats) : nullptr;
}

bool PhoneModel::NPCChatIsFinish(int32_t npcId) const {
  const std::vector<uint32_t>* const chats = Data().npcChat.Find(npcId);
  return chats && std::ranges::all_of(*chats, [&](uint32_t id) { return GetChatFinish(id); });
}

// An idle talk is never unread: it waits for the player and is not counted on the badge.
bool PhoneModel::IsUnread(const ChatData& chat) {
  return !chat.finish && chat.Config() && chat.Config()->triggerName != ChatEventManager::ContactOpened;
}

int32_t PhoneModel::GetMessageCount(int32_t index) const {
  const auto& [contact, chats] = *std::next(Data().npcChat.begin(), index);
  const auto unread =
      std::ranges::count_if(chats, [&](uint32_t id) { return IsUnread(GetChatDataById(id)); });
  // A waiting gift counts as one message more: two unread chats and a gift make 3.
  return static_cast<int32_t>(unread) + (ChatGift::Waits(contact) ? 1 : 0);
}

int32_t PhoneModel::GetAllMessageCount() const {
  int32_t sum = 0;
  for (int32_t i = 0; i < GetNPCCount(); ++i) sum += GetMessageCount(i);
  return sum;
}

uint32_t PhoneModel::FirstUnread() const {
  for (int32_t i = 0; i < GetNPCCount(); ++i) {
    // A contact may be counted for a gift alone, in which case PresentOf decides which chat is
    // named.
    if (GetMessageCount(i) > 0) return GetChatData(i).id;
  }
  return 0;
}

const std::string* PhoneModel::GetLastText(int32_t npcId) const { return Data().npcLastText.Find(npcId); }

void PhoneModel::SetLastText(int32_t npcId, std::string text) {
  Data().npcLastText.Set(npcId, std::move(text));
  Data().SaveData();
}

// The last text stays as it was when nothing is open or the open chat has no message to announce
// it.
void PhoneModel::SetFirstNoRead(int32_t npcId) {
  const ChatData* const open = GetChatDataByName(npcId);
  const auto* const condition = open && !open->finish ? open->Config() : nullptr;
  const auto* const chat = condition ? Table<tPhone>::FindItemByID(condition->chatId) : nullptr;
  if (chat && chat->message != 0)
    SetLastText(npcId, Engine::Format(LanguageUtility::ToWords(chat->message), SubjectOf(*condition)));
}

// --- What was said

void PhoneModel::SaveChatRecord(int32_t npcId, ChatRecord record) {
  Data().chatRecords[npcId].push_back(std::move(record));
  Data().SaveData();
}

void PhoneModel::DeleteAllWaitNode(int32_t npcName) {
  std::vector<ChatRecord>* const records = Data().chatRecords.Find(npcName);
  if (!records) return;
  // Records and sizes each mark typing rows in their own way. Both lists have to lose them
  // together, or the sizes would belong to the wrong rows.
  std::erase_if(*records, [](const ChatRecord& record) { return record.type == PhoneChatStatement::Typing; });
  if (std::vector<ChatItemSize>* const sizes = frameItemSize.Find(npcName))
    std::erase_if(*sizes, [](const ChatItemSize& size) { return size.isWating; });
  Data().SaveData();
}

void PhoneModel::DeleteWaitNode(int32_t npcName) {
  std::vector<ChatRecord>* const records = Data().chatRecords.Find(npcName);
  if (!records || records->empty()) return;
  records->pop_back();
  std::vector<ChatItemSize>* const sizes = frameItemSize.Find(npcName);
  // Sizes may lag behind the records. With 5 of each, both drop to 4; with 5 records and 4 sizes,
  // only the record goes.
  if (sizes && sizes->size() > records->size()) sizes->pop_back();
  Data().SaveData();
}

// Applies only to a chat that has begun and is not finished. Records are kept by contact, so the
// whole conversation with that contact goes, and its sizes with it.
void PhoneModel::RestartRecord(uint32_t conditionId) {
  ChatData& chat = GetChatDataById(conditionId);
  if (chat.step <= 0 || chat.finish) return;
  chat.step = 0;
  Data().chatRecords.Remove(ContactOf(conditionId));
  frameItemSize.Remove(ContactOf(conditionId));
  Data().SaveData();
}

// --- What was decided

void PhoneModel::SetChatDataSelect(uint32_t conditionId, uint32_t uid, int32_t select) {
  Data().chatSelects[conditionId].push_back({uid, select});
  Data().SaveData();
}

// Answers -1 when nothing was chosen yet, which cannot be mixed up with option 0.
int32_t PhoneModel::GetChatDataSelect(uint32_t conditionId, uint32_t uid) const {
  const ChatSelect* const known = FindIn(Data().chatSelects.Find(conditionId), uid);
  return known ? known->select : -1;
}

void PhoneModel::DeleteChatDataSelect(uint32_t conditionId) {
  if (Data().chatSelects.Remove(conditionId)) Data().SaveData();
}

void PhoneModel::SaveChatProbability(uint32_t chatId, uint32_t uid, int32_t probability) {
  std::vector<ChatProbability>& draws = Data().chatProbability[chatId];
  // A draw replaces the earlier one with the same uid, including one that is marked as that of the
  // last time.
  std::erase_if(draws, [uid](const ChatProbability& draw) { return draw.id == uid; });
  draws.push_back({uid, probability});
  Data().SaveData();
}

const ChatProbability* PhoneModel::GetChatProbability(uint32_t chatId, uint32_t id) const {
  const ChatProbability* const draw = FindIn(Data().chatProbability.Find(chatId), id);
  // A negative value is only a memory of the last time, so it does not count as drawn.
  return draw && draw->probability >= 0 ? draw : nullptr;
}

int32_t PhoneModel::GetLastProbability(uint32_t chatId, uint32_t id) const {
  const ChatProbability* const draw = FindIn(Data().chatProbability.Find(chatId), id);
  return draw && draw->probability < 0 ? ~draw->probability : -1;
}

void PhoneModel::DeleteChatProbability(uint32_t chatId) {
  std::vector<ChatProbability>* const draws = Data().chatProbability.Find(chatId);
  if (!draws) return;
  // Marks each draw as old but keeps its way: 0 becomes -1 and 2 becomes -3. A plain minus would
  // leave 0 unmarked. The smaller of the two values is taken, so a draw that is negative already
  // stays as it is.
  for (ChatProbability& draw : *draws) draw.probability = std::min(draw.probability, ~draw.probability);
  Data().SaveData();
}

// --- The rich

void PhoneModel::NofitySorting() {
  PhoneData& data = Data();
  const BaseData& base = *player.PlayerData->BaseData;
  // Needs a variable of its own, because own holds only a view of the text.
  const std::string portrait = Engine::Format("icon_Boss_00{0}", base.BossId);
  const Standing own{0, BagController::GetNetWorth(), portrait, base.BossName};
  const auto rivals = Table<tRank>::TableValues();

  // The red dot asks each second; most of the time everybody stands where he stood.
  const auto standsAsBefore = [&](const RankItem& item) {
    const tRank* const rival = item.config();
    // The player has no row in tRank and is compared with the present standing instead.
    return StandingOf(item) == (rival ? StandingOf(*rival) : own);
  };
  if (data.rankItems.size() == rivals.size() + 1 && std::ranges::all_of(data.rankItems, standsAsBefore))
    return;

  data.rankItems.clear();
  const auto add = [&](const Standing& standing) {
    const auto& [id, value, avatar, name] = standing;
    data.rankItems.push_back({id, value, std::string(avatar), std::string(name)});
  };
  for (const tRank& rival : rivals) add(StandingOf(rival));
  add(own);
  // The player was added last and the sort is stable, so a rival of equal wealth stays ahead.
  // Rivals with 500 and 300 and a player with 300 give the player rank 2, counted from 0.
  std::ranges::stable_sort(data.rankItems, std::greater(), &RankItem::value);
  const auto self = std::ranges::find(data.rankItems, 0u, &RankItem::id);
  data.rank = static_cast<int32_t>(self - data.rankItems.begin());
  data.SaveData();
}

bool PhoneModel::IsFirst() {
  // The saved rank may be out of date, so it is renewed before it is read.
  NofitySorting();
  return GetRank() == 0;
}

uint32_t PhoneModel::GetRewardNum(int32_t myRank) const {
  uint32_t sum = 0;
  // The richest come first, so those behind the player start one place further on: at rank 1 of 4
  // entries, places 2 and 3 count. The sum is made before the cast, which turns a rank of -1 into
  // 0.
  for (size_t i = static_cast<size_t>(myRank + 1); i < Data().rankItems.size(); ++i) {
    const RankItem& rival = Data().rankItems[i];
    if (rival.config() && !IsRankReward(rival.id)) sum += rival.config()->reward;
  }
  return sum;
}

bool PhoneModel::ClaimRankReward(Engine::Vector2 from) {
  // Summed before the loop, as rivals marked there no longer count in GetRewardNum.
  const uint32_t stars = GetRewardNum(GetRank());
  if (stars == 0) return false;
  for (size_t i = static_cast<size_t>(GetRank() + 1); i < Data().rankItems.size(); ++i) {
    const RankItem& rival = Data().rankItems[i];
    if (rival.config() && !IsRankReward(rival.id)) AddRankReward(rival.id);
  }
  BagController::AddItem(EAddWay::Bank, BagController::id_SOURCE_STAR, stars, from);
  return true;
}

void PhoneModel::AddRankReward(uint32_t id) {
  Data().rankRewards.push_back(id);
  Data().SaveData();
}

bool PhoneModel::IsRankReward(uint32_t id) const { return Engine::Contains(Data().rankRewards, id); }

bool PhoneModel::CanLevelUp() const {
  const auto* const next = Table<Tables::tWealthLimit>::FindItemByID(Data().bankLv + 1);
  // No row for the next level means that the bank is at its highest. The comparison holds even if
  // the two numbers differ in sign type.
  return next && std::cmp_greater_equal(BagController::GetStarNum(), next->fame);
}

bool PhoneModel::LevelUp() {
  if (!CanLevelUp()) return false;
  // The level goes up first, because the cash limit below is set from the new one.
  Data().SetBankLvl();
  Engine::Preferences::FlushSoon();
  BagController::bagModel->SetCashLimit(Data().bankLv);
  Framework::EventEmitter::Emit(RefreshCashEarn());  // there is room for it again
  return true;
}

int32_t PhoneModel::GetBankRedPointCount() {
  // Without a ranking none is made just for the badge, and only the next level can count.
  // Otherwise the answer goes up to 2: one for the level, one for rewards of any number.
  if (Data().rankItems.empty()) return CanLevelUp();
  NofitySorting();
  return CanLevelUp() + (GetRewardNum(Data().rank) != 0);
}

template std::unique_ptr<Model> Features::NewModel<PhoneModel>(GamePlayer&);

}  // namespace Nuvor::Game
