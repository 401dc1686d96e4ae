/*
 * Turns requests for messages and questions into a TipsEvent or a BtnTipsEvent, which
 * TipsController and BtnTipsController listen for. The other overloads only prepare the words or
 * the question for the two that emit.
 */
#include "core/tips/Tips.h"

#include "core/events/WalletEvents.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {

void Tips::ShowTips(const std::string& content) {
  Framework::EventEmitter::Emit(TipsEvent{.Param = {.Content = content}});
}

void Tips::ShowTips(uint32_t langId) { ShowTips(Framework::LanguageUtility::ToWords(langId)); }

void Tips::ShowBtnTips(const std::string& content, Engine::Delegate<void()> action, const std::string& btnTxt,
                       bool isLoss) {
  // The fields for the small button aren't given and keep their defaults.
  ShowBtnTips({.Content = content, .BtnTxt = btnTxt, .action = std::move(action), .isLoss = isLoss});
}

void Tips::ShowBtnTips(BtnTipsParam question) {
  Framework::EventEmitter::Emit(BtnTipsEvent{.Param = std::move(question)});
}

}  // namespace Nuvor::Game
