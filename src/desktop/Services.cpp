/*
 * Plays the part of a phone's SDK on the desktop: it takes the game's native calls and keeps
 * accounts, orders and pocket money in a file. Start loads the state, then registers the calls,
 * with Hear for those that get no answer and Answer for those whose reply goes to an Asker, often
 * later. The handlers share the one State of The(). Uploads, downloads, deletions and gift codes
 * need a login first and fail without one.
 */
#include "desktop/Services.h"

#include <algorithm>
#include <fstream>
#include <map>

#include "assets/loadingscreen/SystemTips.h"
#include "core/MakeFeature.h"
#include "core/tables/ShopTables.h"
#include "core/tables/Table.h"
#include "core/wallet/FullPurse.h"
#include "desktop/Asker.h"
#include "desktop/Cards.h"
#include "desktop/ServiceData.h"
#include "desktop/ServiceSetting.h"
#include "engine/app/Application.h"
#include "engine/app/Browser.h"
#include "engine/app/Driver.h"
#include "engine/app/NativeCalls.h"
#include "engine/base/AttributeValue.h"
#include "engine/base/Contains.h"
#include "engine/base/DeviceClock.h"
#include "engine/base/Random.h"
#include "engine/storage/Files.h"
#include "foundation/KnownIds.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/settings/Setting.h"
#include "presentation/text/LanguageUtility.h"
#include "shop/PaidGoods.h"

namespace Nuvor::Desktop {
namespace {

using Engine::Format, Engine::Json;
using Framework::DateTimeExtensions, Framework::LanguageUtility;

using Game::Tables::tShopPrice;

const Game::TextId title{4046}, ok{19}, accountDamaged{9020}, pocketMoney{9031}, tooDear{9032};

constexpr const char* sdkClass = "com.nuvor.sdk.NuvorBridgeUtil";
constexpr const char* failed = R"({"result":"failed"})";

struct State {
  ServiceSetting setting;
  ServiceData data;
  // Points into data.accounts and is null until a login.
  Account* account = nullptr;  // signed in
  bool takesMoney = true;
  int64_t lastTicket = 0;
  std::map<std::string, Mishap> mishaps;  // of the next answer, by call; every call that answers is there
};

State& The() {
  // Never destroyed, so a callback that runs while the program ends still finds it.
  static auto& state = *new State;
  return state;
}

std::string Succeed(Json::Map values = {}) {
  // The result goes in front: {"open", 1} gives {"result":"succeed","open":1}.
  values.insert(values.begin(), {"result", "succeed"});
  return Json(std::move(values)).Write();
}

// --- What the game tells

std::string EventLog() { return Engine::Files::Where().data + "/analytics.log"; }

// Who plays for months keeps the last weeks.
void KeepEvent(const Json::List& arguments) {
  constexpr int64_t longestLog = 200'000;  // bytes
  if (Engine::Files::Size(EventLog()) > longestLog) Engine::Files::Move(EventLog(), EventLog() + ".old");
  std::ofstream log(EventLog(), std::ios::app);
  log << DateTimeExtensions::NowSeconds() << ' ' << arguments.at(0).Text() << ' ' << arguments.at(1).Text()
      << '\n';
}

void Consume(const Json::List& arguments) {
  // Ends what Order began: until the game consumes an order, queryOrder goes on listing it, also
  // after a restart. An unknown id removes nothing.
  std::erase_if(The().data.orders,
                [&](const Game::OrderInfo& order) { return order.order_id == arguments.at(0).Text(); });
  The().data.Write();
}

// --- What the game asks

void Login(const Asker& asker, const Json::List& arguments) {
  State& state = The();
  const std::string& kind = arguments.at(0).Text();
  // The first login of a kind creates its account, which gets a random id and is written before
  // the game is answered.
  Account& account = state.data.accounts[kind];
  if (account.id.empty()) {
    account.id = Format("D{0}", Engine::Random::Show().Below(10'000'000, 100'000'000));
    state.data.Write();
  }
  // Reports the damage once. Clearing the flag also lets later writes replace the copy again,
  // which ServiceData::Write spares as long as the flag is set.
  if (std::exchange(state.data.wasDamaged, false)) {
    Framework::SystemTips::ShowTips(LanguageUtility::ToWords(title), LanguageUtility::ToWords(accountDamaged),
                                    LanguageUtility::ToWords(ok), {});
  }
  state.account = state.data.accounts.Find(kind);
  const Json pages = Json::Parse(Engine::WriteJson(state.setting.pages));
  asker.Tell(Succeed({{"userId", state.account->id}, {"subpackage", ""}, {"param", pages}}));
}

void TellPrices(const Asker& asker, const Json::List&) {
  Json::Map prices;
  for (const auto& price : Game::Table<tShopPrice>::TableValues())
    prices.emplace_back(price.GetIapId(), PocketMoney::Text(price));
  asker.Tell(Json(Json::Map{{"productInfo", std::move(prices)}}).Write());
}

// The order is on the disk before the game hears of it.
std::string Order(const std::string& product, int32_t cents) {
  ServiceData& data = The().data;
  data.orders.push_back({Format("D{0}-{1}", DateTimeExtensions::NowSeconds(), ++data.lastOrder), product});
  data.pocketMoney.cents -= cents;
  // If the order can't be written, it and its payment are taken back, and the game hears of a
  // failure. lastOrder stays raised, so that number is skipped.
  if (data.Write()) return Succeed({{"order_id", data.orders.back().order_id}});
  data.orders.pop_back();
  data.pocketMoney.cents += cents;
  return failed;
}

void Purchase(const Asker& asker, const Json::List& arguments) {
  const std::string product = arguments.at(0).Text();
  const auto prices = Game::Table<tShopPrice>::TableValues();
  const auto price = std::ranges::find(prices, product, &tShopPrice::GetIapId);
  if (price == prices.end()) return asker.Tell(failed);
  PocketMoney& purse = The().data.pocketMoney;
  purse.Update();
  // Where no money is taken, everything costs 0 and can be afforded, though the card still shows
  // the price.
  const int32_t cents = The().takesMoney ? PocketMoney::Cents(*price) : 0;
  const bool isAffordable = cents <= purse.cents;
  const std::string words = !The().takesMoney ? ""
                            : isAffordable    ? LanguageUtility::ToWords(pocketMoney, purse.Left())
                                           : LanguageUtility::ToWords(tooDear, purse.Left(), purse.EachDay());
  const Game::Tables::tShopItem* const item = Game::PaidGoods::OfProduct(product);
  const auto goods = item ? Game::PaidGoods::Preview(*item) : std::vector<Game::RewardItem>();
  const std::string warning = isAffordable ? Game::FullPurse::WarningOf(goods) : "";
  // The answer comes when the player has chosen, perhaps much later, so the lambda holds copies.
  // What gets charged is the amount worked out when the card opened.
  Cards::AskForPayment(
      {.product = arguments.at(1).Text(),
       .price = PocketMoney::Text(*price),
       .goods = goods,
       .purse = words + (words.empty() || warning.empty() ? "" : "\n") + warning,
       .isAffordable = isAffordable},
      [=](bool buys) { asker.Tell(buys ? Order(product, cents) : R"({"result":"cacel"})"); });
}

void TellOrders(const Asker& asker, const Json::List&) { asker.Tell(Engine::WriteJson(The().data.orders)); }

void ShowAdvert(const Asker& asker, const Json::List&) {
  const std::string ecpm = Format("{0}", The().setting.ecpm);
  // One call gets up to three answers with the same ticket: start at once, finished if the
  // countdown ends, and closed when the player closes the card or it can't be made.
  asker.Tell(Json(Json::Map{{"result", "ad_reward_start"}, {"ecpm", ecpm}}).Write());
  Cards::ShowAdvert([=] { asker.Tell(R"({"result":"ad_reward_finished"})"); },
                    [=] { asker.Tell(R"({"result":"ad_reward_closed"})"); });
}

void Upload(const Asker& asker, const Json::List& arguments) {
  Account* const account = The().account;
  if (!account) return asker.Tell(failed);
  const Account before = *account;
  account->gameData = arguments.at(0).Text();
  account->ver = arguments.at(1).Text();
  account->last_time = Engine::DeviceClock::Now() / 1000;  // like a server, which has a clock of its own
  The().data.WriteLater([=, time = account->last_time](bool isWritten) {
    if (isWritten) return asker.Tell(Succeed({{"last_time", time}}));
    Account* const present = The().account;
    // Undoes the upload only if the same account is signed in and its time is still the one set
    // here; otherwise old data would overwrite what came later. The account is looked up afresh,
    // since another login may have come in between.
    if (present && present->id == before.id && present->last_time == time) {
      present->gameData = before.gameData;
      present->ver = before.ver;
      present->last_time = before.last_time;
    }
    asker.Tell(failed);
  });
}

void Download(const Asker& asker, const Json::List&) {
  const Account* const account = The().account;
  if (!account) return asker.Tell(failed);
  asker.Tell(
      Succeed({{"gameData", account->gameData}, {"ver", account->ver}, {"last_time", account->last_time}}));
}

void DeleteUpload(const Asker& asker, const Json::List&) {
  Account* const account = The().account;
  if (!account) return asker.Tell(failed);
  // The id and the used codes outlive the deletion, so a code can't be redeemed again after it. If
  // a write fails, the whole account is put back in memory.
  const Account before = *account;
  *account = {.id = before.id, .usedCodes = before.usedCodes};
  // Twice, since the copy must forget it, too.
  if (The().data.Write() && The().data.Write()) return asker.Tell(Succeed());
  *account = before;
  asker.Tell(failed);
}

// A code is used up only when its gifts have arrived. Whoever loses the game before has both to come.
// Codes are copied with blanks around them, and typed in small letters.
bool IsSameCode(std::string_view typed, std::string_view code) {
  constexpr std::string_view blanks = " \t\r\n";
  // For blanks alone the search gives npos, which min brings down to the length, as remove_prefix
  // must not go past the end. In the next line npos + 1 wraps to 0 and the view stays empty. "
  // gift7" matches "GIFT7".
  typed.remove_prefix(std::min(typed.find_first_not_of(blanks), typed.size()));
  typed = typed.substr(0, typed.find_last_not_of(blanks) + 1);
  return std::ranges::equal(typed, code, {}, toupper, toupper);
}

void Redeem(const Asker& asker, const Json::List& arguments) {
  const auto& codes = The().setting.giftCodes;
  const auto found = std::ranges::find_if(
      codes, [typed = arguments.at(0).Text()](const auto& known) { return IsSameCode(typed, known.first); });
  if (found == codes.end() || !The().account) return asker.Tell(failed);
  // Asks the account that is signed in at that moment, since this runs now and again after the
  // answer was heard.
  const auto isUsed = [code = found->first] { return Engine::Contains(The().account->usedCodes, code); };
  if (isUsed()) return asker.Tell(failed);
  // The code counts as used only after the answer has arrived, so it can be tried again if that
  // was lost or damaged. An answer sent twice runs this twice, hence the look for the code before
  // adding it.
  asker.Tell(Succeed({{"data", Engine::WriteJson(found->second)}}), [=, code = found->first] {
    if (!isUsed()) The().account->usedCodes.push_back(code);
    The().data.Write();
  });
}

// --- The calls

void Hear(const char* call, void (*handle)(const Json::List& arguments)) {
  Engine::NativeCalls::Answer(sdkClass, call, [=](const Json::List& arguments) {
    handle(arguments);
    return Json();
  });
}

// The first two arguments say who waits for the answer.
void Answer(const std::string& call, void (*handle)(const Asker& asker, const Json::List& arguments),
            const char* refusal = failed) {
  // Spoil accepts only calls that are entered here.
  The().mishaps[call] = Mishap::none;
  Engine::NativeCalls::Answer(sdkClass, call, [=](const Json::List& arguments) {
    // The mishap is taken and reset in one step, so it spoils one call. The ticket returned below
    // also stands in the answers that are objects, by which overlapping calls can be told apart.
    const Asker asker{arguments.at(0).Text(), arguments.at(1).Text(),
                      std::exchange(The().mishaps[call], Mishap::none), ++The().lastTicket};
    if (asker.mishap == Mishap::refused) {
      asker.Tell(refusal);
    } else {
      handle(asker, {arguments.begin() + 2, arguments.end()});
    }
    return Json(asker.ticket);
  });
}

void Spoil(std::string_view arguments) {
  // "purchase late" splits into the call and the name of its mishap, which is kept for the next
  // such call. An unknown call or name makes the step fail.
  const std::string call(Engine::TakePart(arguments, ' '));
  const auto found = The().mishaps.find(call);
  if (found == The().mishaps.end()) throw Engine::StepFailed("the SDK answers no " + call);
  if (!Engine::ValueByName(Engine::Trim(arguments), found->second)) {
    throw Engine::StepFailed("an answer comes late, never, twice, damaged or refused");
  }
}

}  // namespace

void Services::Start() {
  // Replaces the whole state, so it has to come before Answer enters the calls in mishaps, and
  // TakeNoMoney lasts only if called after it.
  The() = {.setting = Base::ReadSetting<ServiceSetting>("Setting/ServiceSetting"),
           .data = ServiceData::Read()};

  Hear("initSDK", [](const Json::List&) {});
  Hear("setSuperProperties", [](const Json::List&) {});
  Hear("afLogEvent", KeepEvent);
  Hear("trackEvent", KeepEvent);
  Hear("consume", Consume);
  Hear("review", [](const Json::List&) {});

  Answer("getGMSwitch", [](const Asker& asker, const Json::List&) {
    asker.Tell(Json(Json::Map{{"open", The().setting.developerPanel ? 1 : 0}}).Write());
  });
  Answer("checkRealName", [](const Asker& asker, const Json::List&) { asker.Tell(Succeed()); });
  Answer("login", Login);
  Answer("pullProductInfoList", TellPrices);
  Answer("purchase", Purchase);
  Answer("queryOrder", TellOrders, "");
  Answer("showRewardVideoAd", ShowAdvert, R"({"result":"ad_reward_failed"})");
  Answer("uploadGameDataByVer", Upload);
  Answer("requestGameData", Download);
  Answer("deleteGameData", DeleteUpload);
  Answer("redeemCodeSwitch", [](const Asker& asker, const Json::List&) {
    asker.Tell(Succeed({{"open", The().setting.giftCodes.Empty() ? 0 : 1}}));
  });
  Answer("useRedeemCode", Redeem);

  Engine::NativeCalls::Answer("com.nuvor.game.MainActivity", "joinPlayersGroup", [](const Json::List&) {
    Engine::OpenPage(The().setting.pages["Group"]);
    return Json();
  });
  Engine::NativeCalls::Answer("com.nuvor.sdk.SDKUtil", "onExit", [](const Json::List&) {
    Engine::Application::Quit();
    return Json();
  });
}

std::string Services::PocketMoneyLeft() {
  if (!The().takesMoney) return {};
  // Adds the days since the last update first. Nothing is written here: if the game ends before
  // the next write, the older day in the file brings the same sum again.
  The().data.pocketMoney.Update();
  return The().data.pocketMoney.Left();
}

void Services::TakeNoMoney() { The().takesMoney = false; }

}  // namespace Nuvor::Desktop

namespace Nuvor::Game {

// Lets the driver spoil an answer, as with "answer purchase late".
class ServiceSteps {
 public:
  static void Add() {
    Engine::Driver::Add({"answer", "CALL late|never|twice|damaged|refused",
                         "spoils the SDK's next answer to a call, like purchase or login", Desktop::Spoil});
  }
};

template void Features::AddStepsOf<ServiceSteps>();

}  // namespace Nuvor::Game
