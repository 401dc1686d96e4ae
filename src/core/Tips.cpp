/*
 * Announces short messages to the player as events; whoever listens shows them.
 */
#include "core/Tips.h"

#include "core/EventCollection.h"
#include "foundation/EventEmitter.h"
#include "presentation/LanguageUtility.h"
#include "presentation/UIManager.h"

namespace Nuvor::Game {

void Tips::ShowTips(const std::string& content) {
  TipsEvent& event = EventCollection::TipsEvent;
  // The event object is shared between calls, so its parameters are replaced as a whole and
  // nothing of an earlier tip remains.
  event.Param = {.Content = content};
  Framework::EventEmitter::Emit(event);
}

void Tips::ShowTips(uint32_t langId) { ShowTips(Framework::LanguageUtility::ToWords(langId)); }

void Tips::ShowBtnTips(const std::string& content, Engine::Delegate<void()> action,
                       const std::string& btnTxt) {
  // Input is locked before the event goes out, so the listeners already find it blocked.
  Framework::UIManager::LockInput(true);
  BtnTipsEvent& event = EventCollection::BtnTipsEvent;
  event.Param = {content, btnTxt, std::move(action)};
  Framework::EventEmitter::Emit(event);
}

}  // namespace Nuvor::Game
