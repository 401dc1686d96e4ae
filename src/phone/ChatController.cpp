/*
 * Shows the list of contacts and opens the conversation with whoever is tapped. The list asks
 * PhoneModel for its length, and ShowContact fills a row from the chat's table entries and the
 * messages so far. Talk first lets ChatEventManager begin idle talk if the contact has nothing
 * else to say, then opens the chatting screen.
 */
#include "phone/ChatController.h"

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/CityEvents.h"
#include "core/events/HostEvents.h"
#include "core/tables/Table.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "phone/ChatEventManager.h"
#include "phone/ChatGift.h"
#include "phone/PhoneClock.h"
#include "phone/PhoneModel.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::UIHelper;

void ChatController::OnRegisterPersistentEvent() {
  EventEmitter::Register<&ChatController::OnChatChanged>(this);
  screen.EachSecond([](UIChatView& view) { view.tx_time->SetText(PhoneClock()); });
}

void ChatController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  screen.Open([](UIChatView& view) { view.sr_ChatList->UpdateData(); });
}

void ChatController::OnExited() {
  Controller::OnExited();
  screen.Close();
}

void ChatController::Init(UIChatView& view) {
  view.sr_ChatList->itemCountFunc = [] { return The<PhoneModel>().GetNPCCount(); };
  view.sr_ChatList->FillRows<ContactRow>("item",
                                         [this](int index, ContactRow& row) { ShowContact(index, row); });
  // The events go out on leaving, so that the counts outside this screen can take in what was read
  // here.
  UIHelper::OnClose(view.btn_quit, [] {
    EventEmitter::Emit(GetNumPhoneEvent());
    EventEmitter::Emit(GetNumHostEvent());
    ControllerManager::ExitSystem(SystemEntry::Chat);
  });
}

// The registration outlasts the view, so the event may come while the screen is closed; hence the
// check.
void ChatController::OnChatChanged(RefreshChatEvent&) {
  if (screen) screen->sr_ChatList->UpdateData();
}

void ChatController::ShowContact(int32_t index, ContactRow& row) {
  const PhoneModel& phone = The<PhoneModel>();
  const auto* const condition = phone.GetChatData(index).Config();
  const auto* const chat = condition ? Table<Tables::tPhone>::FindItemByID(condition->chatId) : nullptr;
  if (!chat) return;
  row.name->SetText(Framework::LanguageUtility::ToWords(chat->name));
  // chat->name serves twice: as the text id of the name and as the key of the contact's
  // conversation.
  const std::string* const last = phone.GetLastText(chat->name);
  row.desc->SetText(last ? *last : "");
  row.image->sprite = screen->GetSprite(chat->head);
  const int32_t unread = phone.GetMessageCount(index);
  const bool hasGift = ChatGift::Waits(chat->name);
  row.gift->SetActive(hasGift);
  // A contact is finished when nothing is unread and no gift waits. With 0 unread and a gift, just
  // the gift mark shows.
  row.Finished->SetActive(unread == 0 && !hasGift);
  row.notRead->SetActive(unread > 0);
  row.num->SetText(std::to_string(unread));
  UIHelper::OnButton(row.button, [index] { Talk(index); });
}

// Nobody begins to chat while a gift waits: it would get out of sight.
void ChatController::Talk(int32_t index) {
  if (ControllerManager::SystemIsOpened(SystemEntry::Chatting)) return;  // a tap too many
  const PhoneModel& phone = The<PhoneModel>();
  uint32_t chat = phone.GetChatData(index).id;
  const int32_t contact = PhoneModel::ContactOf(chat);
  const uint32_t idleTalk = PhoneModel::IdleTalkOf(contact);
  // Idle talk replaces the id handed to ConditionToStart, not the one that opens the screen.
  if (idleTalk != 0 && phone.NPCChatIsFinish(contact) && !ChatGift::Waits(contact)) chat = idleTalk;
  ChatEventManager::ConditionToStart(ChatEventManager::ContactOpened, chat);
  // The id is read again, since ConditionToStart may have put another chat at this index.
  ControllerManager::OpenSystem(SystemEntry::Chatting, static_cast<int32_t>(phone.GetChatData(index).id));
}

template std::shared_ptr<Controller> Features::NewController<ChatController>();

}  // namespace Nuvor::Game
