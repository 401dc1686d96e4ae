/*
 * Runs the screen that hands out stamina for adverts or sells it. Init fills a row for each offer
 * of the table, and row i stays tied to offer i in every later call. ShowRows decides whether a
 * row shows the advert or the price, and runs each second and after each successful claim or
 * purchase. The bookkeeping itself is left to StaminaShop, which answers whether anything was
 * given.
 */
#include "merge/StaminaController.h"

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/tables/MergeTables.h"
#include "core/tables/Table.h"
#include "engine/app/Input.h"
#include "engine/base/TextFormat.h"
#include "engine/ui/Canvas.h"
#include "foundation/KnownIds.h"
#include "foundation/systems/ControllerManager.h"
#include "merge/ComposeData.h"
#include "merge/ComposeModel.h"
#include "merge/StaminaShop.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "shop/adverts/NativeExtension.h"

namespace Nuvor::Game {

using Framework::LanguageUtility, Framework::UIHelper;

namespace {

const TextId advertsText{905};

const Tables::tStaminaShop& Offer(size_t row) { return Table<Tables::tStaminaShop>::TableValues()[row]; }

}  // namespace

void StaminaController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  screen.Open();
}

void StaminaController::OnExited() {
  Controller::OnExited();
  screen.Close();
}

void StaminaController::Init(UIStaminaView& view) {
  UIHelper::OnClose(view.btn_Close,
                    [] { ControllerManager::ExitSystem(SystemEntry::StaminaShopController); });
  view.go_StaminaRoot.Resize(Table<Tables::tStaminaShop>::TableValues().size(),
                             [&](size_t i, UIStaminaView::StaminaItem& item) {
                               item.icon->sprite = view.GetSprite(Offer(i).icon);
                               // The second number of content is the amount, the same one that
                               // StaminaShop gives: 20 reads as X20.
                               item.num->SetText(Engine::Format("X{0}", Offer(i).content[1]));
                               UIHelper::OnButton(item.btnAd, [this, i] { BuyByAd(i); });
                               item.button.Init(item.btnBuy, item.price, [this, i] { Buy(i); });
                               item.button.Show({Offer(i).price[0], Offer(i).price[1]});
                             });
  // A new day may begin while it is open.
  screen.EachSecond([this](UIStaminaView&) {
    // Has to come before ShowRows, which would otherwise draw the rows from yesterday's advert
    // counts.
    The<ComposeModel>().NewDay2RefreshStamina();
    ShowRows();
  });
}

void StaminaController::ShowRows() {
  // An advert's answer can arrive when the screen is already closed.
  if (!screen) return;
  for (size_t i = 0; i < screen->go_StaminaRoot.Count(); ++i) {
    UIStaminaView::StaminaItem& item = screen->go_StaminaRoot[i];
    // The two ways exclude each other: while a claim is left the price button is hidden, and it
    // comes back when the claims are used up.
    const bool isByAd = StaminaShop::MayClaim(Offer(i));
    item.btnAd->Owner().SetActive(isByAd);
    item.adTimes->Owner().SetActive(isByAd);
    item.btnBuy->Owner().SetActive(!isByAd);
    item.iconBg->color = Engine::Color::FromText(isByAd ? "#fffdf3" : "#fff2bf");
    item.root->color = Engine::Color::FromText(isByAd ? "#d0de8d" : "#f0d789");
    // An offer without an entry yet counts as 0 adverts.
    const StaminaData* const data = The<ComposeData>().staminaDict.Find(Offer(i).id);
    item.adTimes->SetText(LanguageUtility::ToWords(advertsText, data ? data->adTimes : 0));
  }
}

void StaminaController::BuyByAd(size_t row) {
  Framework::TapPause::Of(screen->go_StaminaRoot[row].btnAd)->Begin(Framework::TapPause::expected);
  // Nothing is given at the tap, only when the answer says that the advert was finished. Claim
  // then checks the limit once more, and the rows are redrawn only if it succeeds.
  NativeExtension::PlayRewardAd("10014", "获取体力", [this, row](const NativeCallbackObject& result) {
    if (result.adResult == ADResult::AD_Reward_Finished &&
        StaminaShop::Claim(Offer(row), Engine::Input::Position(), Target()))
      ShowRows();
  });
}

void StaminaController::Buy(size_t row) {
  if (StaminaShop::Buy(Offer(row), Engine::Input::Position(), Target())) ShowRows();
}

// Falls back to the zero point without a screen, so that stamina earned by an advert can still be
// given after closing.
Engine::Vector2 StaminaController::Target() const {
  return screen ? Engine::Canvas::ToPixel(*screen->vitTarget) : Engine::Vector2(0);
}

// Puts the code of this NewController into this source file, where the full class is known.
template std::shared_ptr<Controller> Features::NewController<StaminaController>();

}  // namespace Nuvor::Game
