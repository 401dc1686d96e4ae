/*
 * Runs the home screen of the phone, where each app button opens another system. The global table
 * decides which apps there are and in what order, and the badges for chats and bank find their app
 * by its place in that order. Counts come from PhoneModel, once when the screen opens and again at
 * each GetNumPhoneEvent. The handlers for stars and for a long absence pass the news on to
 * ChatEventManager, which has nothing to do with the screen.
 */
#include "phone/PhoneController.h"

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/CityEvents.h"
#include "core/events/FloorEvents.h"
#include "core/events/WalletEvents.h"
#include "core/tables/GlobalTable.h"
#include "core/wallet/BagController.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "phone/ChatEventManager.h"
#include "phone/PhoneClock.h"
#include "phone/PhoneModel.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Framework::UIHelper;

namespace {

// Places of the apps that count what waits in them.
constexpr size_t chats = 0, bank = 1;

// The table names the system as text. EntryCount stays the answer when no entry is found under
// that name.
SystemEntry SystemOf(int app) {
  SystemEntry entry = SystemEntry::EntryCount;
  Engine::ValueByName(tGlobal::GetAPPController(app), entry);
  return entry;
}

}  // namespace

void PhoneController::OnRegisterPersistentEvent() {
  Framework::EventEmitter::Register<&PhoneController::OnCounted>(this);
  Framework::EventEmitter::Register<&PhoneController::OnStar>(this);
  Framework::EventEmitter::Register<&PhoneController::OnReturn>(this);
  screen.EachSecond([](UIPhoneView& view) { view.time->SetText(PhoneClock()); });
}

void PhoneController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  screen.Open([this](UIPhoneView& view) { RefreshApp(view); });
}

void PhoneController::OnExited() {
  Controller::OnExited();
  screen.Close();
}

void PhoneController::Init(UIPhoneView& view) {
  // Emptied first, so that the rows are made from the pattern of this view and not of an earlier
  // one.
  apps = {};
  apps.SetPattern(view.app);
  UIHelper::OnClose(view.btnQuit, [] { ControllerManager::ExitSystem(SystemEntry::Phone); });
}

void PhoneController::RefreshApp(const UIPhoneView& view) {
  apps.Resize(static_cast<size_t>(tGlobal::GetAPPCount()));
  for (size_t i = 0; i < apps.Count(); ++i) {
    const int place = static_cast<int>(i);
    apps[i].icon->sprite = view.GetSprite(tGlobal::GetAPPIcon(place));
    apps[i].name->SetText(Framework::LanguageUtility::ToWords(tGlobal::GetAPPName(place)));
    // An app without a registered system is hidden but keeps its row, since the badges count on
    // fixed places.
    apps.ObjectOf(i)->SetActive(ControllerManager::IsRegistered(SystemOf(place)));
    UIHelper::OnButton(apps[i].button, [place] { ControllerManager::OpenIfClosed(SystemOf(place)); });
  }
  ShowBadges();
}

void PhoneController::ShowBadges() {
  const auto show = [this](size_t place, int32_t count) {
    // Counts may change before the apps are laid out; then there is no row to write to.
    if (place >= apps.Count()) return;
    apps[place].badge->Owner().SetActive(count > 0);
    apps[place].count->SetText(std::to_string(count));
  };
  show(chats, The<PhoneModel>().GetAllMessageCount());
  show(bank, The<PhoneModel>().GetBankRedPointCount());
}

// Some wait for a round number.
void PhoneController::OnStar(StarChangeEvent&) {
  if (ControllerManager::SystemIsOpened(SystemEntry::Host))
    ChatEventManager::ConditionToStart(ChatEventManager::StarsGained, BagController::GetStarNum());
}

void PhoneController::OnReturn(LongAbsenceEvent&) { ChatEventManager::WelcomeBack(); }

template std::shared_ptr<Controller> Features::NewController<PhoneController>();

}  // namespace Nuvor::Game
