/*
 * Takes a typed gift code, has its text checked, exchanges it with the platform and grants what
 * the answer lists. ConfirmCode locks input across both requests, and either the refusal or the
 * answer ends the lock. ParseResultData and Grant are static, so an answer is handled without
 * needing the controller or its screen.
 */
#include "extras/GiftController.h"

#include <algorithm>
#include <limits>

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/NameEntry.h"
#include "core/events/ShopEvents.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "core/tips/Tips.h"
#include "engine/base/Json.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/ui/InputLock.h"
#include "presentation/ui/UIHelper.h"
#include "shop/Business.h"

namespace Nuvor::Game {

using Engine::Json, Framework::UIHelper;

namespace {

const TextId typeFirstText{1602}, uselessText{1603};

// The row that an entry names, like 50 for "tItem_50"; 0 when it is of another table.
uint32_t RowOf(const std::string& id, std::string_view table) {
  // The underscore must follow the table's name directly: "tItem" alone and "tItems_5" both give
  // 0.
  if (!id.starts_with(table) || id.size() <= table.size() || id[table.size()] != '_') return 0;
  // Clamped before the cast, so a negative number becomes 0 instead of a huge row.
  return static_cast<uint32_t>(std::clamp<int64_t>(Json(id.substr(table.size() + 1)).Integer(), 0,
                                                   std::numeric_limits<int32_t>::max()));
}

}  // namespace

void GiftController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  // The code from the last visit is cleared, and the field takes letters without a tap.
  screen.Open([](UIGiftView& view) {
    view.lblInput->SetText("");
    view.lblInput->Select();
  });
}

void GiftController::OnExited() {
  Controller::OnExited();
  screen.Close();
}

void GiftController::Init(UIGiftView& view) {
  NameEntry::UseKeyboard(view.lblInput);
  UIHelper::OnButton(view.btn_Confirm, [this] {
    NativeMgr::HideKeyBoard();
    const std::string code = screen->lblInput->Text();
    code.empty() ? Tips::ShowTips(typeFirstText) : ConfirmCode(code);
  });
  UIHelper::AnswerEnter(view.btn_Confirm);
  UIHelper::OnClose(view.btn_Quit, [] {
    NativeMgr::HideKeyBoard();
    ControllerManager::ExitSystem(SystemEntry::Gift);
  });
}

void GiftController::ConfirmCode(const std::string& code) {
  // The callbacks carry copies of it, since this function returns long before they run.
  const Framework::InputLock lock(true);
  const auto refuse = [this, lock] {
    lock.End();
    Tips::ShowTips(uselessText);
    // The screen may have been closed while the check was running.
    if (screen) screen->lblInput->SetText("");
  };
  NativeMgr::CheckText(code, refuse, [lock](const std::string& checked) {
    NativeMgr::Current().ExchangeCode(checked, [lock](int32_t answer, const std::string& result) {
      lock.End();
      ParseResultData(answer, result);
    });
  });
}

void GiftController::ParseResultData(int32_t code, const std::string& result) {
  constexpr int32_t accepted = 200;
  // A refusal is shown in the platform's own words if it has any. So 404 with "expired" shows
  // "expired", 200 with nothing shows the general text, and 200 with a list goes on to Grant.
  if (code != accepted && !result.empty()) return Tips::ShowTips(result);
  if (result.empty()) return Tips::ShowTips(uselessText);
  const std::vector<RewardItem> gifts = Grant(result);
  // With nothing granted there is nothing to save or to show.
  if (gifts.empty()) return;
  GamePlayer::MainPlayer()->ForceUploadLocalData({});  // saved before they show: the code works only once
  Framework::EventEmitter::Emit(ShopPurchaseResultEvent{.showItemWindow = true, .getItems = gifts});
}

std::vector<RewardItem> GiftController::Grant(const std::string& answer) {
  constexpr int64_t mostTimes = 10;  // of a group
  std::vector<RewardItem> gifts;
  Json list;
  // An answer that isn't JSON is logged here, and doesn't throw into the platform's callback.
  try {
    list = Json::Parse(answer);
  } catch (const Engine::ReadError& error) {
    Engine::Log::Error("gift code: {0}", error.what());
  }
  const auto add = [&](std::vector<RewardItem> more) { gifts.insert(gifts.end(), more.begin(), more.end()); };
  for (const Json& entry : list.Items()) {
    const std::string& id = entry["id"].Text();
    // Brought into the range of int32_t: -5 becomes 0, and 3000000000 becomes 2147483647.
    const int64_t count = std::clamp<int64_t>(entry["num"].Integer(), 0, std::numeric_limits<int32_t>::max());
    const uint32_t item = RowOf(id, "tItem"), group = RowOf(id, "tDropGroup");
    if (count > 0 && Table<Tables::tItem>::FindItemByID(item)) {
      add(Business::GetReward(item, static_cast<float>(count),
                              {.way = EAddWay::GiftCode, .isInHours = false}));
    } else if (Table<Tables::tDropGroup>::FindItemByID(group)) {
      // Each round is a draw of its own. A num of 3 draws three times, 50 stops at ten, and 0
      // still draws once.
      for (int64_t time = 0; time < std::clamp<int64_t>(count, 1, mostTimes); ++time)
        add(Business::GetGroupReward(group, {.way = EAddWay::GiftCode}));
    }
  }
  return gifts;
}

// Puts this controller's factory into this object file, so that code which sees just the
// template's declaration can link to it.
template std::shared_ptr<Controller> Features::NewController<GiftController>();

}  // namespace Nuvor::Game
