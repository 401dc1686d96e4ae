/*
 * Checks that a cash gift in a chat is paid out once, and that its contact stays in the phone
 * until then, even when the chat itself is finished. InitConditions is what drops contacts, so it
 * is called again wherever the test needs a new start.
 */
#include "core/PlayerTest.h"
#include "phone/ChatGift.h"
#include "phone/PhoneModel.h"
#include "story/DialogStatement.h"

namespace Nuvor::Game {
namespace {

using ChatGiftTest = PlayerTest;

TEST_F(ChatGiftTest, IsPaidOnceAndKeepsItsContactUntilThen) {
  Fill<Tables::tPhone>(R"([{"id": 1, "name": 3600}])");
  Fill<Tables::tPhoneCondition>(R"([{"id": 11, "chatId": 1, "triggerName": 4}])");
  Begin();
  PhoneModel& phone = The<PhoneModel>();
  phone.InitConditions();
  phone.ActiveChat(11);
  using Statement = PhoneChatStatement;
  phone.SaveChatRecord(3600, {.type = Statement::Line});
  phone.SaveChatRecord(3600, {.type = Statement::Event, .happens = {Statement::WayToShop}});
  // An event alone is no gift; it has to be a CashGift.
  EXPECT_FALSE(ChatGift::Waits(3600));
  phone.SaveChatRecord(3600,
                       {.type = Statement::Event, .happens = {Statement::CashGift}, .parameters = {1000}});
  EXPECT_TRUE(ChatGift::Waits(3600));
  phone.SetChatFinish(11);
  phone.InitConditions();  // the next start
  EXPECT_EQ(phone.GetNPCCount(), 1) << "nothing left to say, but something to give";
  EXPECT_EQ(phone.FirstUnread(), 11u) << "and a way to it";

  for (ChatRecord& record : *The<PhoneData>().chatRecords.Find(3600)) {
    // The type is tested first, because the record of a line has an empty happens. Each record is
    // claimed twice, and the second time must fail.
    EXPECT_EQ(ChatGift::Claim(record), record.type == Statement::Event && record.happens[0] == 1);
    EXPECT_FALSE(ChatGift::Claim(record));
  }
  EXPECT_EQ(BagController::GetCashNum(), 1000u);
  phone.InitConditions();
  EXPECT_EQ(phone.GetNPCCount(), 0);
}

}  // namespace
}  // namespace Nuvor::Game
