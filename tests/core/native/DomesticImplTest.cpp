/*
 * Checks how the game talks to the native SDK, with a recorder in the SDK's place. What
 * DomesticImpl calls ends up as text in calls or events; answers come back as messages to
 * #ADAdaptor and lead to the callback of whoever asked. So a test runs Start, asks something,
 * plays the SDK with Say and compares what was heard. Answers may be missing, repeated, late or
 * damaged, yet no outcome may be reported twice and the game must not stay paused.
 */
#include "core/PlayerTest.h"
#include "core/native/DomesticImpl.h"
#include "core/save/LifeCycleData.h"
#include "core/tables/ShopTables.h"
#include "engine/app/NativeCalls.h"
#include "engine/scene/Messages.h"
#include "engine/storage/Files.h"
#include "engine/storage/FullDisk.h"
#include "shop/adverts/NativeExtension.h"

namespace Nuvor::Game {
namespace {

using Base::Channel;
using Engine::Json, Engine::Format;

// In place of the SDK: notes its calls, and says what the test wants.
class DomesticImplTest : public PlayerTest {
 protected:
  void SetUp() override {
    PlayerTest::SetUp();
    for (const char* call : {"initSDK", "checkRealName", "getGMSwitch", "login", "pullProductInfoList",
                             "purchase", "queryOrder", "consume", "showRewardVideoAd", "trackEvent",
                             "setSuperProperties", "afLogEvent", "uploadGameDataByVer", "requestGameData",
                             "deleteGameData", "redeemCodeSwitch", "useRedeemCode", "review"}) {
      // The answer runs long after the loop has moved on, so it copies call; the text behind that
      // pointer is a literal and stays valid.
      Engine::NativeCalls::Answer(
          "com.nuvor.sdk.NuvorBridgeUtil", call, [=, this](const Json::List& arguments) {
            std::string& list = std::string_view(call) == "trackEvent" ? events : calls;
            list += call + Json(arguments).Write() + ' ';
            // With tickets on, each listed call takes one, trackEvent included. Otherwise the
            // answer is null, and only the name of a message tells what it belongs to.
            return nextTicket > 0 ? Json(nextTicket++) : Json();
          });
    }
  }

  // Puts a new DomesticImpl in place of the current one. NativeMgr owns it, so the reference is
  // good only until the next Start.
  DomesticImpl& Start(Channel channel = Channel::Normal) {
    Base::PackageSetting::Instance().Channel = channel;
    auto native = std::make_unique<DomesticImpl>();
    DomesticImpl& sdk = *native;
    NativeMgr::SetCurrent(std::move(native));
    sdk.Init([this] { heard += "pause "; }, [this] { heard += "resume "; }, {});
    return sdk;
  }

  // Deliver runs the callbacks before Say returns, so heard can be compared right after it.
  static void Say(const std::string& message, const std::string& json) {
    Engine::Messages::Send("#ADAdaptor", message, json);
    Engine::Messages::Deliver();
  }

  std::string calls, events, heard;
  int64_t nextTicket = 0;  // 0: an SDK without tickets
};

TEST_F(DomesticImplTest, EveryQuestionIsAnsweredOnce) {
  using Ask = void (*)(DomesticImpl&, std::string & heard);
  // These functions return before the answer comes, so what their callbacks capture by reference
  // must outlive them: the object owned by NativeMgr and the fixture's heard.
  const Ask login = [](DomesticImpl& sdk, std::string& heard) {
    sdk.Login(LoginPlatform::Visitor, [&](LoginPlatform platform, bool isIn, const std::string& message) {
      // openId is read inside the callback, so it must be set before the callback runs. A success
      // with an empty userId counts as a failure and leaves it empty.
      heard = Format("{0} {1} {2}|{3}", platform, isIn, message, sdk.openId()) + heard;
    });
  };
  const Ask pay = [](DomesticImpl& sdk, std::string& heard) {
    sdk.Pay(
        "gold", 99,
        [&](const NativeCallbackObject& result) {
          // Only a success gives 1 and the order_id. A cancelled, pending or empty answer gives 2
          // and no id.
          heard += Format("{0} {1}|", static_cast<int>(result.iapResult), result.businessId);
        },
        "Gold");
  };
  const Ask orders = [](DomesticImpl& sdk, std::string& heard) {
    sdk.QueryOrder([&](bool isKnown, const std::vector<OrderInfo>& open) {
      // isKnown tells "no open orders" from "could not find out": [] gives True, while an empty or
      // broken answer gives False with the same empty list.
      heard += Format("{0} {1}|", isKnown, Engine::WriteJson(open));
    });
  };
  const Ask cloud = [](DomesticImpl& sdk, std::string& heard) {
    sdk.GetRemoteData([&](auto code, const std::string& data, const std::string& version, int64_t time) {
      // A failure gives 65536, empty texts and time 0, even if the answer held gameData. The
      // 5000000000 of the success doesn't fit 32 bits, so the time must stay 64 bits wide all the
      // way.
      heard += Format("{0} {1} {2} {3}|", static_cast<int>(code), data, version, time);
    });
  };
  const Ask save = [](DomesticImpl& sdk, std::string& heard) {
    sdk.SaveData("data", "12",
                 [&](auto code, int64_t time) { heard += Format("{0} {1}|", static_cast<int>(code), time); });
  };
  const Ask wipe = [](DomesticImpl& sdk, std::string& heard) {
    sdk.DeleteRemoteData([&](bool isGone) { heard += Format("{0}|", isGone); });
  };
  const Ask codes = [](DomesticImpl& sdk, std::string& heard) {
    // A bare 1 is valid JSON but not an object, and must read as off.
    sdk.GetExchangeState([&](bool isOn) { heard += Format("{0}|", isOn); });
  };
  const Ask code = [](DomesticImpl& sdk, std::string& heard) {
    sdk.ExchangeCode(
        "HELLO", [&](int32_t result, const std::string& data) { heard += Format("{0} {1}|", result, data); });
  };
  const struct {
    Ask ask;
    const char *message, *json, *heard;
  } cases[] = {
      {login, "LoginCallBack", R"({"result":"succeed","userId":"me"})", "Visitor True 1|me"},
      {login, "LoginCallBack", R"({"result":"succeed","userId":""})", "Visitor False 1|"},
      {login, "LoginCallBack", R"({"result":"failed","userId":"me"})", "Visitor False 1|"},
      {login, "LoginCallBack", R"({"result":"succ)", "Visitor False 1|"},
      {pay, "PayCallBack", R"({"result":"succeed","order_id":"A1"})", "1 A1|"},
      {pay, "PayCallBack", R"({"result":"cacel"})", "2 |"},
      {pay, "PayCallBack", R"({"result":"pending"})", "2 |"},
      {pay, "PayCallBack", "", "2 |"},
      {orders, "AndroidToGameQueryOrder", R"([{"order_id":"A1","product_id":"gold"}])",
       R"(True [{"order_id":"A1","product_id":"gold"}]|)"},
      {orders, "AndroidToGameQueryOrder", "[]", "True []|"},
      {orders, "AndroidToGameQueryOrder", "", "False []|"},
      {orders, "AndroidToGameQueryOrder", "[{", "False []|"},
      {cloud, "GetDataCallBack", R"({"result":"succeed","gameData":"x","ver":"7","last_time":5000000000})",
       "0 x 7 5000000000|"},
      {cloud, "GetDataCallBack", R"({"result":"failed","gameData":"x"})", "65536   0|"},
      {cloud, "GetDataCallBack", "<html>", "65536   0|"},
      {save, "SaveDataCallBack", R"({"result":"succeed","last_time":9})", "0 9|"},
      {save, "SaveDataCallBack", "?", "65536 0|"},
      {wipe, "DeleteDataCallBack", R"({"result":"succeed"})", "True|"},
      {wipe, "DeleteDataCallBack", "", "False|"},
      {codes, "GetExchangeState", R"({"result":"succeed","open":"1"})", "True|"},
      {codes, "GetExchangeState", "1", "False|"},
      {code, "ExchangeCodeCallBack", R"({"result":"succeed","data":[{"id":"tItem_1","num":5}]})",
       R"(200 [{"id":"tItem_1","num":5}]|)"},
      {code, "ExchangeCodeCallBack", R"({"result":"used"})", "-1 |"},
      {code, "ExchangeCodeCallBack", "{", "-1 |"}};
  for (const auto& test : cases) {
    SCOPED_TRACE(std::string(test.message) + " " + test.json);
    heard.clear();
    test.ask(Start(), heard);
    Say(test.message, test.json);
    Say(test.message, test.json);  // SDKs repeat themselves
    EXPECT_EQ(heard, test.heard);
  }
}

TEST_F(DomesticImplTest, AdvertsRewardOnceAndNeverLeaveTheGameFrozen) {
  const std::string start = R"({"result":"ad_reward_start","ecpm":"1.5"})",
                    finished = R"({"result":"ad_reward_finished"})",
                    closed = R"({"result":"ad_reward_closed"})", failed = R"({"result":"ad_reward_failed"})";
  // The pause comes with the request. Each answer but a start then resumes the game, even a
  // repeated or unknown one; only the callback is held back, so in the third case the second and
  // the late finish give a lone resume. An empty answer counts as Finished, broken JSON as None.
  const struct {
    std::vector<std::string> answers;
    const char* heard;
  } cases[] = {{{start, finished, closed}, "pause Start resume Finished resume Close "},
               {{start, closed}, "pause Start resume Close "},
               {{start, finished, finished, R"({"result":"ad_hidden"})", closed, finished},
                "pause Start resume Finished resume resume resume Close resume "},
               {{failed}, "pause resume Failed "},
               {{""}, "pause resume Finished "},
               {{"{"}, "pause resume None "}};
  for (const auto& test : cases) {
    SCOPED_TRACE(Json(Json::List(test.answers.begin(), test.answers.end())).Write());
    Start();
    heard.clear();
    NativeExtension::PlayRewardAd("7", "Wheel", [this](const NativeCallbackObject& result) {
      const std::string step(Engine::NameOf(result.adResult));
      // Keeps what follows the last underscore: AD_Reward_Close becomes Close.
      heard += step.substr(step.rfind('_') + 1) + ' ';
      EXPECT_EQ(result.businessId, "7");
    });
    for (const std::string& answer : test.answers) Say("AdRewardCallBack", answer);
    EXPECT_EQ(heard, test.heard);
  }
  // Start changes the SDK but not the player, so the count runs on through the cases: the first,
  // the third with its repeated finishes counted once, and the empty answer make 3.
  EXPECT_EQ(The<LifeCycleData>().RewardAdTimes, 3);

  heard.clear();
  NativeExtension::PlayRewardAd("7", "Wheel", {});
  // No answer comes at all. Within these 31 frames the game must resume by itself, once, and cope
  // with the empty callback.
  for (int second = 0; second < 31; ++second) Frame(1);
  EXPECT_EQ(heard, "pause resume ");
}

// The later one is answered first, and the first one long after it.
TEST_F(DomesticImplTest, EachAnswerFindsWhoAskedForIt) {
  DomesticImpl& sdk = Start();
  const auto note = [this](const char* wish) {
    // businessId must be empty here, as the answers carry no order_id and the advert has only a
    // businessName. Otherwise it would stick to the wish and break the pattern below.
    return [=, this](const NativeCallbackObject& result) { heard += wish + result.businessId + " "; };
  };
  using Ask = std::function<void(const char* wish)>;
  const struct {
    const char* message;
    Ask ask;
    const char* result;
  } kinds[] = {
      {"PayCallBack", [&](const char* wish) { sdk.Pay(wish, 99, note(wish), wish); }, "succeed"},
      {"AdRewardCallBack",
       [&](const char* wish) { sdk.PlayAdvertising(ADType::RewardAD, {.businessName = wish}, note(wish)); },
       "ad_reward_finished"},
      {"ExchangeCodeCallBack",
       [&](const char* wish) {
         sdk.ExchangeCode(wish, [=, this](int32_t, const std::string&) { heard += wish + std::string(" "); });
       },
       "succeed"}};
  for (const auto& kind : kinds) {
    // Set after Start, whose own calls would take tickets. chair then gets 7 and lamp 8, as long
    // as asking makes no other listed call first.
    nextTicket = 7;
    kind.ask("chair");
    kind.ask("lamp");
    heard.clear();
    // 8 reaches lamp, 7 reaches chair, and the second 7 finds nobody. The dots show which answer
    // caused what.
    for (const int ticket : {8, 7, 7}) {
      Say(kind.message, Json(Json::Map{{"ticket", ticket}, {"result", kind.result}}).Write());
      heard += ". ";
    }
    // Adverts resume the game on each answer, even the last one that belongs to nobody; payments
    // and codes don't, hence the optional parts.
    EXPECT_THAT(heard, testing::MatchesRegex("(resume )?lamp . (resume )?chair . (resume )?. "))
        << kind.message;
  }
}

TEST_F(DomesticImplTest, PaymentsAndAdvertsDontMixUpTheirAnswers) {
  DomesticImpl& sdk = Start();
  sdk.Pay(
      "gold", 99, [this](const NativeCallbackObject& result) { heard += "paid " + result.businessId + ' '; },
      "");
  sdk.PlayAdvertising(ADType::RewardAD, {.businessId = "7"}, [this](const NativeCallbackObject& result) {
    heard += Format("advert {0} {1} ", result.businessId, result.adResult);
  });
  // Both questions are open and there are no tickets, so the message name alone must tell them
  // apart. The payment leaves the advert's pause as it is.
  Say("PayCallBack", R"({"result":"succeed","order_id":"A1"})");
  Say("AdRewardCallBack", R"({"result":"ad_reward_closed"})");
  EXPECT_EQ(heard, "pause paid A1 resume advert 7 AD_Reward_Close ");
}

TEST_F(DomesticImplTest, OrderEndsWhenItsGoodsAreOnTheDisk) {
  const std::string file = testing::TempDir() + "order_test_" + std::to_string(getpid());
  DomesticImpl& sdk = Start();
  calls.clear();
  Engine::Preferences::Open(file);
  BagController::AddItem(EAddWay::Shop, 1, 60);
  {
    // Saving fails as long as this object lives. consume tells the shop that the order is done, so
    // it must wait until the goods are written; after an early one, a crash would lose what was
    // paid for. The order stays open and can be ended again once there is room.
    const Engine::FullDisk full;
    sdk.EndOrder("A1", "gold", 499);
  }
  EXPECT_EQ(calls, "");
  sdk.EndOrder("A1", "gold", 499);
  EXPECT_EQ(calls, R"(consume["A1"] )");
  Engine::Preferences::Close();
  Engine::Files::Delete(file);
}

TEST_F(DomesticImplTest, AsksAndTellsInTheSdksOwnWords) {
  ScTable<Tables::tShopPrice> prices{.items = {{{1001}}, {{1002}}}};
  prices.items[0].iapId_oumei = "gold.us";
  prices.items[1].iapId_oumei = "pass.us";
  Table<Tables::tShopPrice>::Fill(prices);
  DomesticImpl& sdk = Start(Channel::Foreign);
  sdk.Login(LoginPlatform::Mail, [](LoginPlatform, bool, const std::string&) {});
  Say("LoginCallBack", R"({"result":"succeed","userId":"me","subpackage":"us","param":{"Chat":"L"}})");
  // Prices are matched by shop id: pass.us reaches the second row, gold.us is not among them and
  // keeps showing Loading, and gone has no row and is passed over.
  Say("OnInitPayCallBack", R"({"productInfo":{"pass.us":"$0.99","gone":"$5"},"currencyCode":"USD"})");
  EXPECT_EQ(Table<Tables::tShopPrice>::At(0)->GetPriceShow(), "Loading");
  EXPECT_EQ(Table<Tables::tShopPrice>::At(1)->GetPriceShow(), "$0.99");
  EXPECT_EQ(sdk.chatUrl, "L");

  sdk.Pay("gold", 499, {}, "Gold");
  sdk.SaveData("data", "12", {});
  sdk.ExchangeCode("HELLO", {});
  sdk.DoScore("Stars", "Please");
  sdk.SetUserSuperProperty("user_level", 3);
  sdk.AfEvent("rv_finish", {{"placement", "7"}});
  // Names, arguments and order are compared in one go, so an additional call fails too. Numbers
  // such as the price 499 travel as text, and lists and maps as JSON inside a string, hence the
  // escaped quotes.
  EXPECT_EQ(calls,
            R"(initSDK[null] getGMSwitch["#ADAdaptor","AndroidSetGM"] )"
            R"(login["#ADAdaptor","LoginCallBack","4"] )"
            R"(pullProductInfoList["#ADAdaptor","OnInitPayCallBack",)"
            R"("[{\"Key\":\"No Id\",\"Value\":\"gold.us\"},{\"Key\":\"No Id\",\"Value\":\"pass.us\"}]"] )"
            R"(purchase["#ADAdaptor","PayCallBack","gold","Gold","499"] )"
            R"(uploadGameDataByVer["#ADAdaptor","SaveDataCallBack","data","12"] )"
            R"(useRedeemCode["#ADAdaptor","ExchangeCodeCallBack","HELLO"] review["Stars","Please"] )"
            R"(setSuperProperties["{\"user_level\":3}"] afLogEvent["rv_finish","{\"placement\":\"7\"}"] )");
}

}  // namespace
}  // namespace Nuvor::Game
