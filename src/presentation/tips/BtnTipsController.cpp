/*
 * Asks the player a question in a small window, whenever the event for it is raised. The event
 * brings the text, the button and the action; yes closes the window and runs the action, cancel
 * only closes it.
 */
#include "presentation/tips/BtnTipsController.h"

#include "core/AudioT.h"
#include "core/KnownIds.h"
#include "core/MakeFeature.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/ButtonColor.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using namespace Framework;

namespace {

const TextId okText{19};
const SoundId openingSound{14};

}  // namespace

void BtnTipsController::OnRegisterPersistentEvent() {
  EventEmitter::Register<&BtnTipsController::ShowTips>(this);
}

void BtnTipsController::InitView(UIBtnTipsView& view) {
  UIHelper::OnBack(view.btnCancel, [this] { View.Close(); });
  // Closed first, since the action may ask the next question.
  UIHelper::OnClick(view.btnYes, [this] {
    // A second tap after closing would find the action already taken.
    if (!View.IsOpen()) return;
    View.Close();
    // Emptied before it runs, so that a next question can store its own action.
    std::exchange(action, nullptr)();
  });
}

void BtnTipsController::ShowTips(BtnTipsEvent& event) {
  // The question is copied, because the view may open after the event is gone.
  View.Open([this, question = event.Param](UIBtnTipsView& view) {
    UIManager::UnlockInput();  // whoever asks has locked it
    action = question.action;
    view.tipsDesc->SetText(question.Content);
    view.btnYesText->SetText(question.BtnTxt.empty() ? LanguageUtility::ToWords(okText) : question.BtnTxt);
    ButtonColor::Set(*view.btnYesFace, *view.btnYesText, question.isLoss ? "red" : "green");
    AudioT::PlayGeneralAudio(openingSound);
  });
}

template std::shared_ptr<Controller> Features::NewController<BtnTipsController>();

}  // namespace Nuvor::Game
