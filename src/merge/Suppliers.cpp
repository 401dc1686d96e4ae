/*
 * Draws a button for each generator and keeps it up to date. Init must run before Show, as it sets
 * the view, builds the buttons and sizes isReady; button i, isReady[i] and table row i belong
 * together. Show asks the model for the seconds left, and zero means ready.
 */
#include "merge/Suppliers.h"

#include "core/GamePlayer.h"
#include "core/tables/MergeTables.h"
#include "core/tables/Table.h"
#include "engine/motion/Tween.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "merge/ComposeModel.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Engine::Tween;
using Framework::LanguageUtility;

void Suppliers::Init(UIComposeView& newView, std::function<void(uint32_t)> tap) {
  view = newView;
  const auto& rows = Table<Tables::tIngredientpoint>::TableValues();
  // All begin as not ready, so the first Show starts the breathing of those that are.
  isReady.assign(rows.size(), false);
  view->generators.Resize(rows.size(), [&](size_t i, UIComposeView::Generator& button) {
    button.icon->sprite = view->GetSprite(rows[i].icon);
    button.name->SetText(LanguageUtility::ToWords(rows[i].name));
    Framework::UIHelper::OnClick(button.button, [tap, id = rows[i].id] { tap(id); });
  });
}

void Suppliers::Show() {
  const auto& rows = Table<Tables::tIngredientpoint>::TableValues();
  for (size_t i = 0; i < isReady.size(); ++i) {
    UIComposeView::Generator& button = view->generators[i];
    const int64_t wait = The<ComposeModel>().SecondsLeft(rows[i].id);
    button.timeRoot->SetActive(wait > 0);
    button.chest->SetActive(wait == 0);
    if (wait > 0) button.backTime->SetText(Framework::DateTimeExtensions::FormatNumM(wait));
    if (wait == 0) button.uses->SetText(LanguageUtility::Number(The<ComposeModel>().UsesLeft(rows[i].id)));
    button.ground->sprite = view->GetSprite(wait > 0 ? "slot-off" : "slot-on");
    // Show runs every second; without this the animation would start afresh each time and never
    // get through its movement.
    if (isReady[i] == (wait == 0)) continue;
    isReady[i] = wait == 0;
    Engine::Object& icon = button.icon->Owner();
    // The endless tween must stop before the scale is reset, or it would go on changing it.
    Engine::Tweens::StopAll(icon);
    icon.SetScale(1);
    if (isReady[i])
      Engine::ScaleTo(icon, Engine::Vector3(1.06f), 0.7f).Times(Tween::endless, Tween::Repeat::ThereAndBack);
  }
}

}  // namespace Nuvor::Game
