/*
 * Runs the one task card that pays cash for sharing the game, built on the first row of
 * tDailyTask. IsOpen() decides whether the card shows at all, and Show() fills it from the saved
 * share count. A tap goes through Tap(), which either asks the platform to share or, once the
 * target is met, hands over to Claim(). Claiming sets shareTaskState to 1, which closes the card
 * until that state is 0 again.
 */
#include "mainscreen/tasks/ShareTask.h"

#include "core/GamePlayer.h"
#include "core/save/BaseData.h"
#include "core/tables/Table.h"
#include "core/tables/TaskTables.h"
#include "core/wallet/BagController.h"
#include "core/wallet/FullPurse.h"
#include "engine/base/TextFormat.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/settings/PackageSetting.h"
#include "mainscreen/tasks/TaskData.h"
#include "mainscreen/tasks/TaskItem.h"
#include "presentation/atlas/AtlasMgr.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {
namespace {

const Tables::tDailyTask* Row() {
  const auto& rows = Table<Tables::tDailyTask>::TableValues();
  return rows.empty() ? nullptr : &rows.front();
}

int32_t Target(const Tables::tDailyTask& row) {
  return row.taskRequire.empty() ? 0 : static_cast<int32_t>(row.taskRequire.front());
}

}  // namespace

bool ShareTask::IsOpen() {
  // Tests Row() too, so code that runs after a true answer may dereference it.
  return Base::PackageSetting::Instance().Channel == Base::Channel::ChatApp && Row() &&
         The<TaskData>().shareTaskState == 0;
}

void ShareTask::Init(TaskItem& card) {
  card.Init([&card] { Tap(card); });
}

void ShareTask::Show(TaskItem& card) {
  card.root->SetActive(IsOpen());
  if (!IsOpen()) return;
  const Tables::tDailyTask& row = *Row();
  const int32_t shares = The<BaseData>().ShareCount, target = Target(row);
  // With 3 shares of 5 the card shows 3/5, a bar at 0.6 and the Share button. A target of 0 gives
  // a full bar instead of a division by zero, and the Claim button.
  card.Show({.id = row.id,
             .icon = Framework::AtlasMgr::GetSprite("megaphone"),
             .name = Framework::LanguageUtility::ToWords(row.taskCopy, target),
             .process = Engine::Format("{0}/{1}", shares, target),
             .processValue = target > 0 ? static_cast<float>(shares) / static_cast<float>(target) : 1,
             .reward = row.reward,
             .currency = BagController::id_SOURCE_CASH,
             .button = shares < target ? TaskItem::Button::Share : TaskItem::Button::Claim});
}

void ShareTask::Tap(TaskItem& card) {
  if (!IsOpen()) return;
  if (The<BaseData>().ShareCount >= Target(*Row())) return Claim(card);
  if (NativeMgr::ShareAppMessage()) The<BaseData>().SetShareCount(false);
  Show(card);
}

void ShareTask::Claim(TaskItem& card) {
  const auto finish = [&card] {
    The<TaskData>().FinishShareTask();
    Show(card);
  };
  // When the purse asks first, finish goes along with the question and no cash is added here.
  if (FullPurse::AsksFirst(finish)) return;
  BagController::AddItem(EAddWay::Task, BagController::id_SOURCE_CASH, static_cast<uint32_t>(Row()->reward),
                         card.RewardPixel());
  finish();
}

}  // namespace Nuvor::Game
