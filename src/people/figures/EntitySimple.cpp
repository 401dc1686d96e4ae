/*
 * Gives the secretary and the offline manager a bubble when they have something to say. Refresh
 * brings the bubble in line with HasNews, and a tap leads through Tell to a dialog: the secretary
 * passes on a message about a tenant, the manager introduces himself. What was said is noted in a
 * callback handed to the dialog, not when it opens.
 */
#include "people/figures/EntitySimple.h"

#include "building/FloorData.h"
#include "building/RoomModel.h"
#include "core/GamePlayer.h"
#include "core/tables/CompanyTables.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/ShopTables.h"
#include "core/tables/Table.h"
#include "engine/base/TextFormat.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/text/LanguageUtility.h"
#include "shop/ShopEmployeeModel.h"
#include "story/DialogController.h"
#include "story/DialogData.h"
#include "story/DialogModel.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::LanguageUtility;

void EntitySimple::OnInit() {
  Commuter::OnInit();
  EventEmitter::Register<&EntitySimple::OnMessage>(this);
}

void EntitySimple::OnRelease() {
  EventEmitter::Unregister<&EntitySimple::OnMessage>(this);
  Commuter::OnRelease();
}

// Away from work nobody has news. Other types than these two never have any.
bool EntitySimple::HasNews() const {
  if (!HasFlag(EntityFlag::work)) return false;
  if (EntityType == Game::EntityType::Secretary) return The<DialogModel>().HasSecretaryDialog();
  return EntityType == Game::EntityType::OfflineManager && !The<DialogData>().HasOfflineDialog;
}

// Once it is shown it stays as it is, so that it doesn't flicker when more comes.
void EntitySimple::Refresh() {
  // Acts only when bubble and news differ, so a click handler is set once as the bubble appears
  // and taken away as it goes.
  if (!bubbleMsg || bubbleMsg->npcBubble->IsSwitchedOn() == HasNews()) return;
  bubbleMsg->npcBubble->SetActive(HasNews());
  bubbleMsg->RemoveClickEvent();
  if (HasNews()) bubbleMsg->SetClickEvent([self = Engine::Ref(this)] { self->Tell(); });
}

void EntitySimple::Tell() {
  // Hidden first: if there is still news at the next Refresh, the two differ again and the bubble
  // comes back.
  bubbleMsg->npcBubble->SetActive(false);
  EntityType == Game::EntityType::Secretary ? TellOfTenant() : IntroduceHimself();
}

void EntitySimple::TellOfTenant() {
  const SecretaryDialog* const waiting = The<DialogModel>().GetDialog();
  // The message may have gone between the bubble and the tap.
  if (!waiting) return;
  // A copy, because the callback runs after this method and must name the same message, whatever
  // the model holds by then.
  const SecretaryDialog message = *waiting;
  const auto* const company = Table<Tables::tCompany>::FindItemByID(message.CompanyId);
  const RoomData* const room = The<RoomModel>().GetRoomData(message.RoomName);
  const auto markRead = [message] {
    The<DialogModel>().SecretaryReceiveMessage(message.typeVal, false, message.CompanyId, message.RoomName);
  };
  // A company or room that can't be found leaves its words empty, and the message is told all the
  // same.
  DialogController::DisplayDialog(message.typeVal,
                                  {company ? LanguageUtility::ToWords(company->company_name) : "",
                                   room ? LanguageUtility::ToWords(room->RoomConfig->name) : ""},
                                  markRead);
}

// For how many hours he looks after the house without the player.
void EntitySimple::IntroduceHimself() {
  const auto hired = static_cast<uint32_t>(The<FloorData>().HireOfflineManager.x);
  const auto* const row = Table<Tables::tShopEmployee>::FindItemByID(hired);
  if (!row) return;
  // The staff's bonus is added to the global base: 1.5 and 2 make 3.5 hours.
  const float hours =
      The<ShopEmployeeModel>().ShopEmployeePropertys(EnumDefine::ValueProperty::OfflineLimit) +
      static_cast<float>(tGlobal::NumberOf(Setting::OfflineHours));
  DialogController::DisplayDialog(row->prefab, {Engine::Format("{0}", hours)},
                                  [] { The<DialogData>().SetOfflineDialog(); });
}

}  // namespace Nuvor::Game
