/*
 * Leads an employee's story from the question to its end. Accepting the notice sends an event;
 * another event brings the story, opens the chat and loads its dialogue, whose lines go to Tell
 * and whose questions go to Offer. Choose hands the answer back to the dialogue and only remembers
 * the table row. Finish closes the chat first, then has StoryChoice settle that row and reports
 * the end with the teller's id.
 */
#include "story/TreeHoldController.h"

#include <cstdlib>
#include <utility>

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/StoryEvents.h"
#include "core/tables/SharedTables.h"
#include "core/tables/StoryTables.h"
#include "core/tables/Table.h"
#include "engine/motion/Tween.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/settings/LanguageMatcher.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/text/TypedText.h"
#include "presentation/ui/TapPause.h"
#include "presentation/ui/UIHelper.h"
#include "story/DialogStatement.h"
#include "story/LoadDialogue.h"
#include "story/StoryChoice.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;
using Tables::tTreeholeEvent;

namespace {

const TextId freeText{11}, payText{33406};

constexpr const char *plainRim = "#DFDCD4", *chosenRim = "#FCCE5C";

}  // namespace

void TreeHoldController::OnRegisterPersistentEvent() {
  EventEmitter::Register<&TreeHoldController::OnAsked>(this);
  EventEmitter::Register<&TreeHoldController::OnAccepted>(this);
}

void TreeHoldController::OnExited() {
  Controller::OnExited();
  visit.Renew();
  // The player is part of the chat's view, so it is cleared before the chat closes.
  if (chat) chat->player->Clear();
  chat.Close();
}

// --- May I tell you something?

void TreeHoldController::InitNotice(UITreeHoleNoticeView& view) {
  UIHelper::OnBack(view.BtnClose, [this] { notice.Close(); });
  UIHelper::OnButton(view.BtnSure, [this] {
    notice.Close();
    EventEmitter::Emit(EmployeeTreeHoleEvent{.uid = asking});
  });
}

void TreeHoldController::OnAsked(OpenTreeHoleNoticeEvent& event) {
  // Set before the notice opens, because its BtnSure sends this uid on.
  asking = event.uid;
  notice.Open();
}

// --- The story

void TreeHoldController::OnAccepted(DisplayTreeChatEvent& event) {
  const auto* const told = Table<Tables::tTreeholeCondition>::FindItemByID(event.conditionId);
  if (!told) return;
  story = told;
  teller = event.hashCode;
  // OnExited leaves chosen alone, so an answer from a story that was broken off could otherwise be
  // paid for at the end of this one.
  chosen = nullptr;
  chat.Open([this](UITreeChatView& view) { Begin(view); });
}

void TreeHoldController::InitChat(UITreeChatView& view) {
  for (size_t place = 0; place < view.choices.size(); ++place) {
    UIHelper::OnButton(view.choices[place].button, [this, place] { Choose(place); });
    Framework::TapPause::Of(view.choices[place].button);
  }
  UIHelper::OnClose(view.BtnClose, [this] { Finish(); });
}

void TreeHoldController::Begin(UITreeChatView& view) {
  view.LblTitle->SetText(LanguageUtility::ToWords(story->title));
  view.ImgIcon->sprite = view.GetSprite(story->characterIcon);
  view.LblMsg->SetText("");
  ShowEnd(false);
  // ShowEnd(false) has just switched these buttons on; they stay hidden until Offer has words for
  // them.
  for (const auto& choice : view.choices) choice.button->Owner().SetActive(false);
  // Without words there is no story: he keeps it for another time.
  LoadDialogue("TreeHole/" + story->dtAsset, visit, [this](const auto& graph) {
    // Leaving by OnExited and not by Finish settles no answer and sends no TreeChatFinishEvent.
    if (!graph || !chat) return OnExited();
    Play(*graph);
  });
}

void TreeHoldController::Play(const Engine::DialogueGraph& graph) {
  // The handlers belong to the Dialogue class and not to one player, so they are set for each
  // story, and before the start so that the first line finds them.
  Dialogue::onLine = [this](const Dialogue::Line& line) { Tell(line); };
  Dialogue::onChoice = [this](const Dialogue::Choice& choice) { Offer(choice); };
  Dialogue::onFinished = [this](Dialogue&) { ShowEnd(true); };
  chat->player->SetGraph(graph);
  chat->player->StartDialogue();
}

// The story goes on while the player reads.
void TreeHoldController::Tell(const Dialogue::Line& line) {
  constexpr float pause = 0.5f, slow = 0.035f, quick = 0.01f;
  const auto& said = static_cast<const DialogStatement_Talk&>(*line.statement);
  // A line with textID 0 types nothing and leaves the former words standing. Wide letters are
  // typed more slowly, with 0.035 instead of 0.01.
  if (said.textID != 0)
    Framework::TypeOut(chat->LblMsg, said.text, pause,
                       Framework::LanguageMatcher::HasWideLetters() ? slow : quick);
  line.Continue();
}

void TreeHoldController::Offer(const Dialogue::Choice& choice) {
  select = choice.Select;
  for (const auto& button : chat->choices) button.button->Owner().SetActive(false);
  for (const auto& [words, option] : choice.options) {
    // The option's number is also the button's place, and Choose gives the same number back.
    // Options beyond the last button are left out.
    const auto place = static_cast<size_t>(option);
    if (place >= chat->choices.size()) continue;
    const UITreeChatView::Choice& button = chat->choices[place];
    // The meta text of an option holds its tTreeholeEvent id. Without such a row the option counts
    // as free, and choosing it settles nothing.
    const auto* const outcome = outcomes[place] =
        Table<tTreeholeEvent>::FindItemByID(static_cast<uint32_t>(std::atoi(words->meta.c_str())));
    const auto [item, count] = outcome ? StoryChoice::PriceOf(*outcome) : std::pair(0u, 0u);
    button.button->Owner().SetActive(true);
    button.text->SetText(words->text);
    button.rim->color = Engine::Color::FromText(plainRim);
    button.price->SetText(item == 0 ? LanguageUtility::ToWords(freeText)
                                    : LanguageUtility::ToWords(payText, LanguageUtility::Number(count)));
    const auto* const goods = Table<Tables::tItem>::FindItemByID(item);
    button.icon->sprite = chat->GetSprite(goods ? goods->icon : outcome ? outcome->eventIcon : "");
    // What can't be paid now can't be chosen. The payment itself waits for Finish, where
    // StoryChoice tests it again.
    UIHelper::SetUsable(button.button, !outcome || StoryChoice::MayChoose(*outcome));
  }
}

void TreeHoldController::Choose(size_t place) {
  constexpr float timeToSee = 0.3f;
  // Taking select out lets each offer be answered once: a second tap finds it empty and returns.
  const auto choose = std::exchange(select, {});
  if (!choose) return;
  chosen = outcomes[place];
  chat->choices[place].rim->color = Engine::Color::FromText(chosenRim);
  // The tween changes nothing and only serves as a delay, so that the chosen rim is seen for 0.3
  // seconds before the story goes on.
  Engine::Tweens::Start(chat->LblMsg->Owner(), timeToSee, [](float) {}).OnEnd([choose, place] {
    choose(static_cast<int32_t>(place));
  });
}

void TreeHoldController::ShowEnd(bool isOver) {
  constexpr float withChoices = 645, atTheEnd = 575;
  chat->window->GetBox()->SetHeight(isOver ? atTheEnd : withChoices);
  for (const auto& choice : chat->choices) choice.button->Owner().SetActive(!isOver);
  chat->BtnClose->Owner().SetActive(isOver);
}

void TreeHoldController::Finish() {
  OnExited();
  // OnExited has kept chosen and story. Emptying chosen here means that an answer is settled once.
  if (const auto* const answer = std::exchange(chosen, nullptr))
    StoryChoice::Choose(*answer, story->endingTime);
  EventEmitter::Emit(TreeChatFinishEvent{.hashCode = teller});
}

template std::shared_ptr<Controller> Features::NewController<TreeHoldController>();

}  // namespace Nuvor::Game
