/*
 * Polls from a timer whether preferences can be saved and speaks up only when the answer differs
 * from the last one, which couldSave keeps between ticks.
 */
#include "core/save/SaveWatch.h"

#include "assets/loadingscreen/SystemTips.h"
#include "core/tips/Tips.h"
#include "engine/storage/Preferences.h"
#include "foundation/KnownIds.h"
#include "foundation/loop/TimerMgr.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {

using Framework::LanguageUtility;

namespace {

const TextId title{4046}, ok{19}, cannotSave{9017}, savedAgain{9018};

bool couldSave = true;

void Look(Framework::TickInfoBase&) {
  if (Engine::Preferences::CanSave() == couldSave) return;
  couldSave = !couldSave;
  if (couldSave) return Tips::ShowTips(savedAgain);
  Framework::SystemTips::ShowTips(LanguageUtility::ToWords(title), LanguageUtility::ToWords(cannotSave),
                                  LanguageUtility::ToWords(ok), {});
}

}  // namespace

void SaveWatch::Start() {
  // Starting from true makes a failure that is already there count as a change at the first look.
  couldSave = true;
  Framework::TimerMgr::StartTimeTick(0, {}, Look, {}, INT32_MAX, 1, true);
}

}  // namespace Nuvor::Game
