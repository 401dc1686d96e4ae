/*
 * Puts the question of a BtnTipsEvent on the screen and runs the action that belongs to the tapped
 * button. ShowTips keeps the question and dresses the view from it, while InitView ties both
 * answering buttons to Answer, which picks the action out of the kept question by member pointer.
 * Cancelling only closes the view, so the kept question stays until the next one replaces it.
 */
#include "core/tips/BtnTipsController.h"

#include "core/MakeFeature.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/audio/AudioT.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/ButtonColor.h"
#include "presentation/ui/TapPause.h"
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
  UIHelper::OnClick(view.btnYes, [this] { Answer(&BtnTipsParam::action); });
  UIHelper::AnswerEnter(view.btnYes);
  UIHelper::OnClick(view.btnSmall, [this] { Answer(&BtnTipsParam::smallAction); });
  // The question may come up under a finger that hammers.
  for (const auto& answer : {view.btnYes, view.btnSmall}) TapPause::Of(answer);
}

// Closed first, since the action may ask the next question.
void BtnTipsController::Answer(Engine::Delegate<void()> BtnTipsParam::*action) {
  // The first answer empties the kept question, so a later tap would find no action to call.
  if (!View.IsOpen()) return;
  View.Close();
  (std::exchange(question, {}).*action)();
}

void BtnTipsController::ShowTips(BtnTipsEvent& event) {
  View.Open([this, asked = event.Param](UIBtnTipsView& view) {
    question = asked;
    view.tipsDesc->SetText(question.Content);
    view.btnYesText->SetText(question.BtnTxt.empty() ? LanguageUtility::ToWords(okText) : question.BtnTxt);
    ButtonColor::Set(*view.btnYesFace, *view.btnYesText, question.isLoss ? "red" : "green");
    // The small button and the taller window go together: both show only when the question brings
    // a text for that button.
    for (const auto& part : {view.taller, Engine::Ref(view.btnSmall->Owner())})
      part->SetActive(!question.smallTxt.empty());
    view.smallText->SetText(question.smallTxt);
    AudioT::PlayGeneralAudio(openingSound);
  });
}

template std::shared_ptr<Controller> Features::NewController<BtnTipsController>();

}  // namespace Nuvor::Game
