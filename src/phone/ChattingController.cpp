/*
 * Plays one conversation on the phone and notes its progress in PhoneModel. Opening finds the chat
 * through two tables and, unless it is finished, loads and starts its dialogue graph. The graph
 * then hands over lines and choices; each is compared with the saved step, so that what was said
 * before passes without being recorded again. New lines go through ContinueChat, which records
 * them before it lets the graph go on. Between two calls of the graph, statement, Continue and
 * Select hold what the next tap of the player acts on.
 */
#include "phone/ChattingController.h"

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/CityEvents.h"
#include "core/save/BaseData.h"
#include "core/tables/Table.h"
#include "engine/motion/Tween.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "phone/ChatEventManager.h"
#include "phone/PhoneClock.h"
#include "phone/PhoneModel.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "rooms/CompanyCandidates.h"
#include "rooms/CompanyModel.h"
#include "story/LoadDialogue.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;

namespace {

PhoneModel& Phone() { return The<PhoneModel>(); }

// Whom the contact has told of can become a tenant from now on.
void MeetCompany(const PhoneChatStatement& said) {
  // Only the first entry of happens is looked at, and the company id must come with it as the
  // first parameter.
  if (said.happens.empty() || said.happens[0] != PhoneChatStatement::CompanyNews || said.parameters.empty())
    return;
  const auto company = static_cast<uint32_t>(said.parameters[0]);
  // A company that is unlocked already leaves the candidates as they are.
  if (The<CompanyModel>().IsCompanyUnlock(company)) return;
  The<CompanyModel>().SetCompanyUnLock(company);
  CompanyCandidates::Refresh();
}

}  // namespace

void ChattingController::RegisterClasses() {
  Engine::Dialogue::AddNodes<PhoneChatNode>();
  Engine::Dialogue::AddNodes<PhoneChatMultipleChoiceNode>();
  Engine::Dialogue::AddNodes<PhoneChatProbabilitySelector>();
  Engine::Dialogue::AddNodes<PhoneChatWait>();
  Engine::Dialogue::AddNodes<PhoneChatAwardActionTask>();
}

void ChattingController::OnRegisterPersistentEvent() {
  EventEmitter::Register<&ChattingController::SaveProbability>(this);
  EventEmitter::Register<&ChattingController::LoadProbability>(this);
  screen.EachSecond([](UIChattingView& view) { view.tx_time->SetText(PhoneClock()); });
}

void ChattingController::OnStartup(int32_t conditionId) {
  Controller::OnStartup(conditionId);
  id = static_cast<uint32_t>(conditionId);
  screen.Open([this](UIChattingView& view) { OpenPanel(view); });
}

// The dialogue is cleared before the screen closes, as it is reached through the screen. Send asks
// for a statement and Choose for Select, so emptying both makes late taps do nothing.
void ChattingController::OnExited() {
  Controller::OnExited();
  visit.Renew();
  if (screen) screen->dialogController->Clear();
  statement = nullptr;
  Continue = {};
  Select = {};
  screen.Close();
}

void ChattingController::Init(UIChattingView& view) {
  rows.Init(view);
  UIHelper::OnClose(view.btn_quit, [this] { Leave(); });
  for (const auto& button : {view.btn_send, view.reply}) UIHelper::OnButton(button, [this] { Send(); });
  // A button's place in the list is the number of its option, and OnMultipleChoiceRequest finds
  // the button by that same number.
  for (size_t i = 0; i < view.choices.size(); ++i)
    UIHelper::OnButton(view.choices[i].button, [this, option = static_cast<int32_t>(i)] { Choose(option); });
}

// The condition row leads to the chat row. When either is missing there is nothing to play, and
// the system exits at once.
void ChattingController::OpenPanel(UIChattingView& view) {
  const auto* const condition = Table<Tables::tPhoneCondition>::FindItemByID(id);
  const auto* const chat = condition ? Table<Tables::tPhone>::FindItemByID(condition->chatId) : nullptr;
  if (!chat) return ControllerManager::ExitSystem(SystemEntry::Chatting);
  // Set before the dialogue starts, because each new line reads the contact and the subject from
  // it. The portraits count from 1: BossId 2 gives head_Boss_003.
  talk = {chat->name, chat->head, Engine::Format("head_Boss_00{0}", The<BaseData>().BossId + 1),
          PhoneModel::SubjectOf(*condition)};
  CleanTxt();
  view.tx_name->SetText(LanguageUtility::ToWords(chat->name));
  rows.Show(talk);
  // A finished chat only shows its old rows; no graph is loaded for it.
  if (!Phone().GetChatFinish(id)) Load(chat->dtAsset);
  EventEmitter::Emit(RefreshChatEvent());
}

void ChattingController::Load(const std::string& dtAsset) {
  LoadDialogue("Phone/" + dtAsset, visit, [this](const auto& graph) {
    if (graph && screen) StartDialogue(*graph);
  });
}

void ChattingController::StartDialogue(const Engine::DialogueGraph& graph) {
  // These handlers are static, shared by all dialogues, so they are pointed at this controller
  // before the graph starts and can send its first line.
  Dialogue::onLine = [this](const Dialogue::Line& line) { OnSubRequest(line); };
  Dialogue::onChoice = [this](const Dialogue::Choice& choice) { OnMultipleChoiceRequest(choice); };
  Dialogue::onFinished = [this](Dialogue&) { Finish(); };  // some end with a gift
  Dialogue& dialogue = screen->dialogController->SetGraph(graph);
  // Such a chat begins anew each time, until it was heard to its end.
  if (!dialogue.variables["isFirst"].Empty()) {
    dialogue.variables.Set("isFirst", true);
    Phone().RestartRecord(id);
  }
  screen->dialogController->StartDialogue();
}

// An idle talk that never began counts as over, so that there can be another one.
void ChattingController::Leave() {
  // With this chat over, the list of chats can announce the contact's next open one.
  if (Phone().GetChatFinish(id)) {
    Phone().SetFirstNoRead(talk.contact);
  } else if (Phone().GetChatStep(id) == 0 &&
             Phone().GetChatDataById(id).Config()->triggerName == ChatEventManager::ContactOpened) {
    Phone().SetChatFinish(id);
  }
  Phone().DeleteAllWaitNode(talk.contact);
  EventEmitter::Emit(RefreshChatEvent());
  ControllerManager::ExitSystem(SystemEntry::Chatting);
}

void ChattingController::CleanTxt() {
  ShowAnswers(false);
  screen->tx_desc->SetText("");
  // The swing from OfferReply has no end of its own. It is stopped before the scale is set back,
  // or it would go on changing it.
  Engine::Tweens::StopAll(screen->btn_send->Owner());
  screen->btn_send->Owner().SetScale(Engine::Vector3(1));
  AllowReply(false);
}

// They need more room than a reply: what was said ends above them.
void ChattingController::ShowAnswers(bool areShown) {
  constexpr float room = 76;
  screen->inputRoot->SetActive(!areShown);
  screen->chooseRoot->SetActive(areShown);
  screen->sr_chatList->Owner().GetBox()->SetOffsets({0, areShown ? room : 0}, {0, 0});
  if (areShown) rows.ShowNewest();
}

// --- What is said

void ChattingController::OnSubRequest(const Dialogue::Line& line) {
  if (!screen) return;
  CleanTxt();
  // Kept in a local too: ContinueChat can bring the next line at once, which replaces the member,
  // while the check for IsFinish below still has to read this one.
  const Statement said = statement = std::static_pointer_cast<const PhoneChatStatement>(line.statement);
  Continue = line.Continue;
  // With a saved step of 3, the lines with uid 1 to 3 are passed over and 4 is the first new one.
  // NoteData tells the two cases apart.
  if (said->uid <= Phone().GetChatStep(id)) {
    if (said->IsFinish == 1) Finish();
    PhoneChatStatement::NoteData = true;
    return line.Continue();
  }
  Phone().DeleteAllWaitNode(talk.contact);
  PhoneChatStatement::NoteData = false;
  // A typing row is recorded without going on from here. The next new line takes it out again
  // through DeleteAllWaitNode.
  if (said->specialType == PhoneChatStatement::Typing) return ContinueChat(said, false);
  if (said->specialType == PhoneChatStatement::Event || said->autoFinish) {
    ContinueChat(said, true);
  } else if (said->nameID == 0) {
    // A line with nameID 0 is the player's own: it is only offered here, and counts as said once
    // Send records it.
    OfferReply();
  }
  if (said->IsFinish == 1) Finish();
}

// Can be reached twice, from a line with IsFinish and from the end of the graph; the second call
// changes nothing.
void ChattingController::Finish() {
  if (Phone().GetChatFinish(id)) return;
  Phone().SetChatFinish(id);
  Phone().SetFirstNoRead(talk.contact);
  EventEmitter::Emit(RefreshChatEvent());
}

void ChattingController::ContinueChat(const Statement& said, bool next) {
  const auto goOn = Continue;  // it may bring the next statement at once
  // Step and record are written before goOn, as the next line is compared with the step and has to
  // be recorded after this one.
  Phone().SetChatStep(id, false);
  MeetCompany(*said);
  Phone().SaveChatRecord(talk.contact, {.chatId = id,
                                        .nameId = said->nameID,
                                        .textId = said->textID,
                                        .head = said->head,
                                        .type = said->specialType,
                                        .happens = said->happens,
                                        .parameters = said->parameters});
  if (next && goOn) goOn();
  if (said->textID != 0) {
    Phone().SetLastText(talk.contact, Engine::Format(LanguageUtility::ToWords(said->textID), talk.subject));
    EventEmitter::Emit(RefreshChatEvent());
  }
  // The saving above does without the screen; only the rows need it.
  if (screen) rows.ShowNewest();
}

// --- What the player says

// On the words themselves, too.
void ChattingController::AllowReply(bool isAllowed) {
  UIHelper::SetUsable(screen->btn_send, isAllowed);
  screen->reply->SetEnabled(isAllowed);
}

void ChattingController::OfferReply() {
  screen->tx_desc->SetText(LanguageUtility::ToWords(statement->textID));
  AllowReply(true);
  Engine::ScaleTo(screen->btn_send->Owner(), Engine::Vector3(1.05f), 0.5f)
      .Times(Engine::Tween::endless, Engine::Tween::Repeat::ThereAndBack);
}

void ChattingController::Send() {
  const Statement reply = statement;
  // Once reply 4 is sent the step is 4, so a second tap on the same reply ends here.
  if (!reply || reply->nameID != 0 || reply->uid <= Phone().GetChatStep(id)) return;
  // Cleaned first, because ContinueChat may already offer the next reply, which cleaning
  // afterwards would wipe out.
  CleanTxt();
  ContinueChat(reply, true);
}

void ChattingController::OnMultipleChoiceRequest(const Dialogue::Choice& choice) {
  if (!screen) return;
  const int32_t before = statement ? statement->uid : 0, number = before + 1, reply = before + 2;
  if (Phone().GetChatStep(id) < number) Phone().SetChatStep(id, false);
  Select = choice.Select;
  const int32_t chosen = Phone().GetChatDataSelect(id, static_cast<uint32_t>(reply));
  // Decided on an earlier visit: the same way is taken and no buttons appear.
  if (chosen >= 0) return choice.Select(chosen);
  CleanTxt();
  ShowAnswers(true);
  // There may be fewer options than buttons, so those of the last question are hidden first.
  for (const UIChattingView::Choice& button : screen->choices) button.button->Owner().SetActive(false);
  for (const auto& [words, option] : choice.options) {
    const UIChattingView::Choice& button = screen->choices.at(static_cast<size_t>(option));
    button.button->Owner().SetActive(true);
    button.text->SetText(LanguageUtility::ToWords(static_cast<const PhoneChatStatement&>(*words).textID));
  }
}

// What was chosen is said at once.
void ChattingController::Choose(int32_t option) {
  // Emptied before it is called: a second tap finds nothing, and a Select that the graph sets
  // meanwhile is not lost.
  const auto select = std::exchange(Select, {});
  if (!select) return;
  select(option);
  // Read only now, since select has brought the chosen reply as a new line and OnSubRequest has
  // stored it.
  const Statement reply = statement;
  Phone().SetChatDataSelect(id, static_cast<uint32_t>(reply->uid), option);
  CleanTxt();
  ContinueChat(reply, true);
}

// --- What chance has decided

void ChattingController::SaveProbability(SaveProbabilityEvent& event) {
  Phone().SaveChatProbability(id, event.id, event.probability);
}

void ChattingController::LoadProbability(LoadProbabilityEvent& event) {
  // A valid draw is handed over to be repeated. Otherwise recordId stays as it is and lastId names
  // the way of the last time: a saved 1 gives recordId 1 and lastId -1, a saved -2 gives only
  // lastId 1.
  if (const ChatProbability* const drawn = Phone().GetChatProbability(id, event.id))
    event.selector->recordId = drawn->probability;
  event.selector->lastId = Phone().GetLastProbability(id, event.id);
}

template std::shared_ptr<Controller> Features::NewController<ChattingController>();
template void Features::AddClasses<ChattingController>();

}  // namespace Nuvor::Game
