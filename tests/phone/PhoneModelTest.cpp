/*
 * Checks the phone: which contacts are listed, which chat comes next, what counts as unread, what
 * is remembered of a conversation, and what the bank shows. ActiveChat puts a chat on its
 * contact's list, SetChatStep and SetChatFinish move it on, and InitConditions tidies the list as
 * at a start of the game. The tests name chats by the ids of their conditions, while calls such as
 * GetChatData take the position of the contact in the list.
 */
#include "core/PlayerTest.h"
#include "phone/ChatEventManager.h"
#include "phone/PhoneModel.h"

namespace Nuvor::Game {
namespace {

// Contact 3600 has two chats, 3700 one, and 3500 talks for ever. Chats are 11 to 14 of the conditions.
class PhoneModelTest : public PlayerTest {
 protected:
  static constexpr uint32_t hello = 11, news = 12, car = 13, idle = 14, letter = 15;

  void SetUp() override {
    PlayerTest::SetUp();
    // A row is one chat and its name is the contact, so rows with the same name share one entry in
    // the list. The conditions below point to these rows through chatId.
    Fill<Tables::tPhone>(R"([{"id": 1, "name": 3600, "message": 7}, {"id": 2, "name": 3600},
                             {"id": 3, "name": 3700, "message": 7}, {"id": 4, "name": 3500},
                             {"id": 5, "name": 3500}])");
    Fill<Tables::tPhoneCondition>(R"([{"id": 11, "chatId": 1, "triggerName": 4},
                                      {"id": 12, "chatId": 2, "triggerName": 4},
                                      {"id": 13, "chatId": 3, "triggerName": 3, "condition": 5},
                                      {"id": 14, "chatId": 4, "triggerName": 6},
                                      {"id": 15, "chatId": 5, "triggerName": 4}])");
    Fill<Tables::tCar>(R"([{"id": 5}])");
    Fill<Tables::tRank>(R"([{"id": 1, "value": 60, "reward": 1}, {"id": 2, "value": 150, "reward": 2},
                            {"id": 3, "value": 300, "reward": 4}])");
    Fill<Tables::tWealthLimit>(R"([{"id": 1, "fame": 0}, {"id": 2, "fame": 8}])");
    Begin();
    Phone().InitConditions();
  }
  static PhoneModel& Phone() { return The<PhoneModel>(); }
  // The list of contacts, like "3600:11,12 ".
  static std::string Contacts() {
    std::string text;
    for (const auto& [npc, chats] : The<PhoneData>().npcChat) {
      text += std::to_string(npc) + ':';
      for (const uint32_t chat : chats) text += std::to_string(chat) + ' ';
    }
    return text;
  }
  static void ReadToTheEnd(uint32_t chat) {
    // A chat has to be begun before it is finished, as for a real reader.
    Phone().SetChatStep(chat, false);
    Phone().SetChatFinish(chat);
  }
};

TEST_F(PhoneModelTest, ContactsWriteOnce) {
  // News and car come twice and 99 has no condition, so three messages remain. Contacts and chats
  // stay in the order in which they first came.
  for (const uint32_t chat : {car, news, hello, news, car, 99u}) Phone().ActiveChat(chat);
  EXPECT_EQ(Contacts(), "3700:13 3600:12 11 ");
  EXPECT_EQ(Phone().GetAllMessageCount(), 3);
  EXPECT_EQ(Phone().GetMessageCount(1), 2);
  // A contact shows its first unfinished chat: news, and then hello once news has been read.
  EXPECT_EQ(Phone().GetChatData(1).id, news);
  EXPECT_EQ(Phone().FirstUnread(), car);
  EXPECT_EQ(Phone().GetChatDataByName(3600), &Phone().GetChatData(1));
  EXPECT_EQ(Phone().GetChatDataByName(3500), nullptr);
  Phone().SetChatStep(news, false);
  EXPECT_EQ(Phone().GetMessageCount(1), 2) << "it wasn't answered";
  ReadToTheEnd(news);
  EXPECT_EQ(Phone().GetChatData(1).id, hello);
  EXPECT_EQ(Phone().GetMessageCount(1), 1);
  EXPECT_FALSE(Phone().NPCChatIsFinish(3600));
  ReadToTheEnd(hello);
  EXPECT_EQ(Phone().GetChatData(1).id, hello) << "the last one stays";
  EXPECT_TRUE(Phone().NPCChatIsFinish(3600));
  EXPECT_FALSE(Phone().NPCChatIsFinish(3500)) << "hasn't written yet";
  EXPECT_EQ(PhoneModel::SubjectOf(*Phone().GetChatDataById(car).Config()), "No Id");
}

TEST_F(PhoneModelTest, LettersGoBeforeATalkThatWasLeft) {
  Phone().ActiveChat(idle);
  Phone().SetChatStep(idle, false);
  // An idle talk that was begun isn't unread, and 0 stands for nothing to read.
  EXPECT_EQ(Phone().FirstUnread(), 0u);
  Phone().ActiveChat(letter);
  EXPECT_EQ(Phone().FirstUnread(), letter);
  ReadToTheEnd(letter);
  // The letter came later but went first; only when it is finished does the contact return to the
  // idle talk.
  EXPECT_EQ(Phone().GetChatData(0).id, idle) << "now it can go on";
}

TEST_F(PhoneModelTest, WhoeverComesBackFindsOneLetterAtATime) {
  // Here condition is the number of stars that a chat needs: 5 for news and 8 for car. Hello has
  // another trigger, so WelcomeBack doesn't bring it.
  Fill<Tables::tPhoneCondition>(R"([{"id": 11, "chatId": 1, "triggerName": 4},
                                    {"id": 12, "chatId": 2, "triggerName": 2, "condition": 5},
                                    {"id": 13, "chatId": 3, "triggerName": 2, "condition": 8}])");
  ChatEventManager::WelcomeBack();
  EXPECT_EQ(Contacts(), "") << "too few stars";
  Give(BagController::id_SOURCE_STAR, 7);
  // Seven stars are enough for news only, and the second call must not add anything while news is
  // unread.
  for (int i = 0; i < 2; ++i) ChatEventManager::WelcomeBack();
  EXPECT_EQ(Contacts(), "3600:12 ");
  ReadToTheEnd(news);
  ChatEventManager::WelcomeBack();
  EXPECT_EQ(Contacts(), "3600:12 ") << "too few for the next one";
  Give(BagController::id_SOURCE_STAR, 1);
  // Now there are 8 stars, but the unread hello holds car back until it has been read.
  Phone().ActiveChat(hello);
  ChatEventManager::WelcomeBack();
  EXPECT_EQ(Contacts(), "3600:12 11 ") << "somebody else has written";
  ReadToTheEnd(hello);
  ChatEventManager::WelcomeBack();
  EXPECT_EQ(Contacts(), "3600:12 11 3700:13 ");
}

TEST_F(PhoneModelTest, ContactsWithNothingLeftToSayGoAndDontComeBack) {
  for (const uint32_t chat : {hello, idle, car}) Phone().ActiveChat(chat);
  ReadToTheEnd(hello);
  ReadToTheEnd(idle);
  // A contact goes only when each of its chats is finished. 3600 stays while news is still to come
  // and goes after it.
  Phone().InitConditions();
  EXPECT_EQ(Contacts(), "3600:11 3500:14 3700:13 ") << "3600 has another chat";
  Phone().ActiveChat(news);
  ReadToTheEnd(news);
  Phone().InitConditions();
  EXPECT_EQ(Contacts(), "3500:14 3700:13 ");
  // Hello is finished, so activating it again must not bring 3600 back.
  Phone().ActiveChat(hello);  // as at each start
  EXPECT_EQ(Contacts(), "3500:14 3700:13 ");

  // Car is no idle talk, so this must leave it alone.
  Phone().DeleteIdleById(car);
  EXPECT_EQ(Phone().GetAllMessageCount(), 1) << "idle talk doesn't count";
  EXPECT_EQ(Phone().FirstUnread(), car);
  Phone().DeleteIdleById(idle);
  EXPECT_EQ(Phone().GetChatStep(idle), 0);
  EXPECT_FALSE(Phone().GetChatFinish(idle));

  ReadToTheEnd(idle);
  // Both chats get the same decision, to show that DeleteIdle wipes it from idle and leaves hello
  // as it was.
  for (const uint32_t chat : {hello, idle}) Phone().SetChatDataSelect(chat, 3, 1);
  Phone().DeleteIdle();
  EXPECT_TRUE(Phone().GetChatStep(idle) == 0 && Phone().GetChatDataSelect(idle, 3) == -1);
  EXPECT_TRUE(Phone().GetChatFinish(hello) && Phone().GetChatDataSelect(hello, 3) == 1);
}

TEST_F(PhoneModelTest, ConversationsKeepTheirRows) {
  Phone().SetChatStep(hello, false);
  // Type 1 is a row that waits. Records and row sizes are parallel lists, so whatever removes a
  // record has to remove its size too: of four rows, two remain in both.
  for (const int32_t type : {0, 1, 2, 1}) {
    Phone().SaveChatRecord(3600, {.chatId = hello, .type = type});
    Phone().frameItemSize[3600].push_back({.isWating = type == 1});
  }
  Phone().DeleteAllWaitNode(3600);
  EXPECT_EQ(The<PhoneData>().chatRecords.Find(3600)->size(), 2u);
  EXPECT_EQ(Phone().frameItemSize.Find(3600)->size(), 2u);
  Phone().DeleteWaitNode(3600);
  EXPECT_EQ(The<PhoneData>().chatRecords.Find(3600)->size(), 1u);
  EXPECT_EQ(Phone().frameItemSize.Find(3600)->size(), 1u);

  // News and hello share the conversation of 3600. Restarting a chat that hasn't begun must not
  // wipe what the other one has said.
  Phone().RestartRecord(news);  // hasn't begun
  EXPECT_TRUE(The<PhoneData>().chatRecords.Contains(3600));
  Phone().RestartRecord(hello);
  EXPECT_FALSE(The<PhoneData>().chatRecords.Contains(3600));
  EXPECT_FALSE(Phone().frameItemSize.Contains(3600)) << "new rows would get the heights of old ones";
  EXPECT_EQ(Phone().GetChatStep(hello), 0);
}

TEST_F(PhoneModelTest, DecisionsAreRemembered) {
  Phone().SetChatDataSelect(hello, 3, 1);
  // A second answer at the same place doesn't replace the first.
  Phone().SetChatDataSelect(hello, 3, 0);
  Phone().SaveChatProbability(hello, 4, 2);
  EXPECT_EQ(Phone().GetChatDataSelect(hello, 3), 1) << "the first one";
  // A missing decision is -1 and a missing probability is a null pointer, so 0 remains a real
  // value for both.
  EXPECT_EQ(Phone().GetChatDataSelect(news, 3), -1);
  EXPECT_EQ(Phone().GetChatProbability(hello, 4)->probability, 2);
  EXPECT_EQ(Phone().GetChatProbability(hello, 3), nullptr);
  Phone().DeleteChatDataSelect(hello);
  Phone().DeleteChatProbability(hello);
  EXPECT_EQ(Phone().GetChatDataSelect(hello, 3), -1);
  EXPECT_EQ(Phone().GetChatProbability(hello, 4), nullptr);
  // The last draw outlives the deletion, which clears only what the conversation itself uses.
  EXPECT_EQ(Phone().GetLastProbability(hello, 4), 2) << "so that it doesn't come again at once";
  Phone().SaveChatProbability(hello, 4, 0);
  EXPECT_EQ(Phone().GetChatProbability(hello, 4)->probability, 0);
}

TEST_F(PhoneModelTest, BankTellsWhatWaits) {
  const struct {
    const char* what;
    std::function<void()> happens;
    int32_t count, rank;
  } steps[] = {
      {"a new player", [] {}, 0, -1},
      {"stars for the next level", [] { BagController::AddItem(EAddWay::Task, 3, 8); }, 1, -1},
      {"the first ranking", [] { Phone().NofitySorting(); }, 1, 3},
      {"richer than one", [] { BagController::AddItem(EAddWay::Building, 5, 100); }, 2, 2},
      {"that reward is taken", [] { EXPECT_TRUE(Phone().ClaimRankReward()); }, 1, 2},
      {"once", [] { EXPECT_FALSE(Phone().ClaimRankReward()); }, 1, 2},
      {"richer than all", [] { BagController::AddItem(EAddWay::Building, 5, 900); }, 2, 0},
      {"the highest level", [] { EXPECT_TRUE(Phone().LevelUp() && !Phone().LevelUp()); }, 1, 0},
  };
  for (const auto& step : steps) {
    step.happens();
    EXPECT_EQ(Phone().GetBankRedPointCount(), step.count) << step.what;
    EXPECT_EQ(Phone().GetRank(), step.rank) << step.what;
  }
  // 8 stars and the 1 from the reward that was claimed; levelling up costs none.
  EXPECT_EQ(BagController::GetStarNum(), 9u);
  // Rewards add up over the rivals who were passed: 2 + 4, without the 1 that was already taken.
  EXPECT_EQ(Phone().GetRewardNum(0), 6u);
  EXPECT_EQ(Phone().GetRewardNum(-1), 6u) << "the player is no rival";
}

}  // namespace
}  // namespace Nuvor::Game
