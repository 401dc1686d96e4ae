/*
 * Keeps the counters of finished ingredients and flies a new one from the board to its counter.
 * Init builds a row for each id in two lists of the global table; Show and CounterOf later pair
 * row i with id i of the same lists, so their order has to stay the same. Init must come first, as
 * it sets the view that the others use. Fly ends in Show, which reads the counts from the bag anew
 * when the icon lands.
 */
#include "merge/FinishedGoods.h"

#include "core/GamePlayer.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/MergeTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/motion/Tween.h"
#include "foundation/KnownIds.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "mall/MallModel.h"
#include "presentation/audio/AudioT.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Engine::Object, Engine::Ref;
using Tables::tIngredient;

namespace {

const SoundId flySound{7};

const tIngredient* RowOf(int32_t id) { return Table<tIngredient>::FindItemByID(static_cast<uint32_t>(id)); }

}  // namespace

void FinishedGoods::Init(UIComposeView& newView, const std::function<void(uint32_t)>& onTap) {
  view = newView;
  for (const auto& [list, setting] : {std::pair{&view->NormalIngRoot, Setting::StandardIngredients},
                                      {&view->SpIngRoot, Setting::SpecialIngredients}}) {
    const std::vector<int32_t>& goods = tGlobal::ListOf(setting);
    list->Resize(goods.size(), [&](size_t i, UIComposeView::Counter& counter) {
      // An id without a table row still gets its counter, only without a sprite set here, so that
      // the indices stay in step.
      if (const tIngredient* const row = RowOf(goods[i])) counter.icon->sprite = view->GetSprite(row->icon);
      counter.lock->SetActive(false);
      Framework::UIHelper::OnButton(counter.button,
                                    [onTap, id = static_cast<uint32_t>(goods[i])] { onTap(id); });
    });
  }
}

void FinishedGoods::Show() {
  const auto count = [](int32_t id) {
    return Framework::LanguageUtility::Number(BagController::GetItemCount(static_cast<uint32_t>(id)));
  };
  const std::vector<int32_t>&standard = tGlobal::ListOf(Setting::StandardIngredients),
        &special = tGlobal::ListOf(Setting::SpecialIngredients);
  for (size_t i = 0; i < view->NormalIngRoot.Count(); ++i)
    view->NormalIngRoot[i].num->SetText(count(standard[i]));
  for (size_t i = 0; i < view->SpIngRoot.Count(); ++i) {
    // Only special goods can be locked. An unwanted one hides its icon and number behind the lock,
    // though its count is still written.
    const bool isWanted = The<MallModel>().IsWanted(static_cast<uint32_t>(special[i]));
    UIComposeView::Counter& counter = view->SpIngRoot[i];
    counter.num->SetText(count(special[i]));
    counter.lock->SetActive(!isWanted);
    counter.goods->SetActive(isWanted);
    counter.ground->sprite = view->GetSprite(isWanted ? "slot" : "slot-off");
  }
}

// Compares types and not ids, so that ingredients of one chain share a counter. Standard goods are
// searched first; null when no counter has the chain.
Ref<Object> FinishedGoods::CounterOf(int32_t chain) const {
  for (const auto& [list, setting] : {std::pair{&view->NormalIngRoot, Setting::StandardIngredients},
                                      {&view->SpIngRoot, Setting::SpecialIngredients}}) {
    const std::vector<int32_t>& goods = tGlobal::ListOf(setting);
    for (size_t i = 0; i < list->Count(); ++i) {
      const tIngredient* const row = RowOf(goods[i]);
      if (row && row->types == chain) return list->ObjectOf(i);
    }
  }
  return nullptr;
}

void FinishedGoods::Fly(uint32_t ingredient, Engine::Vector3 from) {
  const tIngredient* const row = Table<tIngredient>::FindItemByID(ingredient);
  const Ref<Object> counter = row ? CounterOf(row->types) : nullptr;
  if (!counter) return;
  const int64_t now = Framework::DateTimeExtensions::NowSeconds();
  // At most one sound for each second of the clock: of three icons sent in second 100 only the
  // first is heard.
  if (now > lastSound) AudioT::PlayGeneralAudio(flySound);
  lastSound = now;

  constexpr float wait = 0.5f, flight = 0.5f, rest = 0.5f;
  // A copy for each flight, so that several icons can be under way at once.
  const Ref<Object> icon = Engine::CopyObject(*view->animObj, view->animObj->Parent());
  icon->Find("Icon")->Get<Engine::Image>()->sprite = view->GetSprite(row->icon);
  icon->SetWorldPosition(view->ItemContainer->ToWorld(from));
  icon->SetActive(true);
  // Sets off after 0.5 seconds, lands at 1.0 and is gone at 1.5; Land shows for the last half
  // second.
  Engine::MoveWorldTo(icon, counter->ToWorld({0, 0, 0}), flight).After(wait).OnEnd([this, icon] {
    icon->Find("Icon")->SetActive(false);
    icon->Find("Land")->SetActive(true);
    icon->DestroyAfter(rest);
    Show();
  });
}

}  // namespace Nuvor::Game
