/*
 * Runs the kitchen screen on which dishes are drawn from ingredients. Develop checks the stock and
 * has DevMenuModel draw a dish, Cook plays the pan, and ShowDevSuccess opens the result panel.
 * From there FinishDev hands the dish to the model for keeping, or ReDev draws another and goes
 * back to Cook. The members dish and ingredients carry the open draw between these steps; dish is
 * 0 while no result is on show. A draw that the model still holds at startup is shown again at
 * once.
 */
#include "mall/kitchen/DevMenuController.h"

#include <algorithm>
#include <array>

#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/HostEvents.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/MallTables.h"
#include "core/tables/MergeTables.h"
#include "core/tables/Table.h"
#include "core/tips/Tips.h"
#include "core/wallet/BagController.h"
#include "engine/base/TextFormat.h"
#include "engine/motion/Sequence.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/log/ULogger.h"
#include "foundation/native/GameAnalytics.h"
#include "foundation/systems/ControllerManager.h"
#include "mall/MallModel.h"
#include "mall/kitchen/DevMenuModel.h"
#include "presentation/audio/AudioT.h"
#include "presentation/badges/BadgeEvents.h"
#include "presentation/badges/RedPointMgr.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/InputLock.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Engine::Format;
using Framework::EffectManager, Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;
using Tables::tIngredient, Tables::tMenu;

namespace {

const TextId triesText{1768}, priceText{1796}, moodText{1797}, timeText{1798}, recipeText{19534},
    allKnownText{14441}, chanceText{19529};
const SoundId developSound{28};
constexpr float openDrawer = 680, closedDrawer = 242;

struct Rarity {
  const char *sprite, *light, *effect;
};
constexpr std::array rarities{Rarity{"compose_rarity01", "light_04", "menuunlock_blue"},
                              Rarity{"compose_rarity02", "light_05", "menuunlock_purple"},
                              Rarity{"compose_rarity03", "light_06", "menuunlock_golden"}};

// Ranks outside 0 to 2 take the nearest entry: 5 looks like 2, and -1 like 0.
const Rarity& RarityOf(const tMenu& row) {
  return rarities[static_cast<size_t>(std::clamp(row.rareRank, 0, 2))];
}

}  // namespace

void DevMenuController::OnRegisterPersistentEvent() {
  EventEmitter::Register<&DevMenuController::Refresh>(this);
}

void DevMenuController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  leadsToBoard = startupParam != 0;
  dish = The<DevMenuModel>().DrawnDish();
  // Read before the choices below, which can change what DevNeedId returns: these ingredients
  // belong to the draw that is still open, not to the next one.
  ingredients = The<DevMenuModel>().DevNeedId();
  The<DevMenuModel>().ChooseBest();
  // Comes after ChooseBest, so that a wish given by the caller has the last word.
  The<DevMenuModel>().ChooseFor(static_cast<uint32_t>(startupParam));
  screen.Open([this](UIDevMenuView& view) {
    view.gains.Hide();
    view.DevSuccessRoot->SetActive(false);
    view.tipsRoot->SetActive(false);
    view.infoRoot->SetActive(false);
    ShowIngredients();
    if (dish != 0) ShowDevSuccess(dish);
  });
}

void DevMenuController::OnExited() {
  Controller::OnExited();
  screen.Close();
}

void DevMenuController::Leave() {
  ControllerManager::ExitSystem(SystemEntry::DevMenuController);
  // A startup parameter other than 0 means that the player came for something particular, and he
  // is led on to the compose screen when he leaves.
  if (leadsToBoard) ControllerManager::OpenIfClosed(SystemEntry::ComposeController);
}

void DevMenuController::Init(UIDevMenuView& view) {
  Framework::RedPointMgr::Bind("DevMenuShopRedPoint", view.RedPoint);
  UIHelper::OnBack(view.closeBtn, [this] { Leave(); });
  UIHelper::OnButton(view.devShopBtn,
                     [] { ControllerManager::OpenSystem(SystemEntry::DevMenuShopController, 1); });
  UIHelper::ShowWhilePressed(view.devTipsBtn, view.tipsRoot);
  UIHelper::OnSwitch(view.switchBtn, [this] { SwitchDrawer(); });
  UIHelper::OnClick(view.devBtn, [this] { Develop(); });
  UIHelper::OnBack(view.getBtn, [this] { FinishDev(); });
  another.Init(view.reDevBtn, view.shareBtn);
  // DevNeedId lists the standard ingredients first and the chosen special one last. With four
  // entries, places 0 to 2 go to DevBar and place 3 to the chosen slot.
  const size_t standard = The<DevMenuModel>().DevNeedId().size() - 1;
  const auto explain = [this](const UIDevMenuView::Slot& slot, size_t place) {
    // Only the place is captured and the ingredient is looked up at the press, because the last
    // place changes with the player's choice.
    slot.button->onPointerDown.Add([this, place] { ShowInfo(The<DevMenuModel>().DevNeedId()[place]); });
    slot.button->onPointerUp.Add([this] { screen->infoRoot->SetActive(false); });
  };
  view.DevBar.Resize(standard, [&](size_t i, UIDevMenuView::Slot& slot) { explain(slot, i); });
  explain(view.chosen, standard);
  view.specials.Resize(tGlobal::ListOf(Setting::SpecialIngredients).size(),
                       [&](size_t i, UIDevMenuView::Slot& slot) {
                         UIHelper::OnButton(slot.button, [this, i] {
                           The<DevMenuModel>().SetSelectSpIndex(static_cast<int32_t>(i));
                           ShowIngredients();
                         });
                       });
}

void DevMenuController::Refresh(RefreshDevMenuViewEvent&) {
  // The registration is persistent, so the event can arrive while the screen is closed.
  if (screen) ShowIngredients();
}

// --- Ingredients

void DevMenuController::ShowSlot(UIDevMenuView::Slot& slot, uint32_t ingredient) const {
  const tIngredient* const row = Table<tIngredient>::FindItemByID(ingredient);
  const uint32_t need = DevMenuModel::NeedOf(ingredient), count = BagController::GetItemCount(ingredient);
  if (row) slot.icon->sprite = screen->GetSprite(row->icon);
  // Shows stock against need, such as 3/5, in red when the stock is short.
  slot.num->SetText(Format(count >= need ? "{0}/{1}" : "<color=#D35666>{0}/{1}</color>", count, need));
  // Ground and lock go back to normal here, since ShowSpecials may have greyed and locked the slot
  // before. It calls this first and then applies its own state on top.
  slot.ground->color = Engine::Color::FromText("#EDD190");
  slot.lock->SetActive(false);
}

void DevMenuController::ShowIngredients() {
  DevMenuModel& kitchen = The<DevMenuModel>();
  const std::vector<uint32_t> needed = kitchen.DevNeedId();
  // Relies on needed having one entry more than the bar has slots, which is how Init sized the
  // bar.
  for (size_t i = 0; i < screen->DevBar.Count(); ++i) ShowSlot(screen->DevBar[i], needed[i]);
  ShowSlot(screen->chosen, needed.back());
  ShowSpecials();
  const bool isReady = kitchen.HasAll(needed);
  screen->developGround->sprite = screen->GetSprite(isReady ? "btn_002" : "btn_004");
  UIHelper::GreyTexts(screen->devBtn->Owner(), !isReady);
  screen->readyLight->SetActive(isReady);
  const bool isAllKnown = The<MallModel>().HasAllMenus();
  screen->allKnown->SetActive(isAllKnown);
  if (isAllKnown) {
    const auto [least, most] = DevMenuModel::RepeatRewards();
    screen->allKnownText->SetText(LanguageUtility::ToWords(allKnownText, least, most));
  }
  screen->chance->Owner().SetActive(!isAllKnown);
  screen->chance->SetText(LanguageUtility::ToWords(chanceText, kitchen.ChanceOfNew()));
  if (const tIngredient* const special = Table<tIngredient>::FindItemByID(needed.back())) {
    screen->icon->sprite = screen->GetSprite(special->menuIcon);
    screen->itemName->SetText(LanguageUtility::ToWords(special->menuName));
    screen->storeName->SetText(MallModel::GetStoreName(DevMenuModel::StoreOf(special->id)));
  }
  // Cook shrinks the icon to nothing, so it has to be brought back before the next round.
  screen->icon->Owner().SetScale(1);
  if (kitchen.DevMenuShopCanRefresh()) kitchen.SetDevMenuShopReady(true);
  EventEmitter::Emit(DevMenuShopRedPointEvent{.count = kitchen.GetDevMenuShopReady()});
}

void DevMenuController::ShowSpecials() {
  const std::vector<int32_t>& specials = tGlobal::ListOf(Setting::SpecialIngredients);
  // Slots and setting go by the same index, as Init made one slot for each entry of the list. The
  // index is also what a tap hands to SetSelectSpIndex.
  for (size_t i = 0; i < screen->specials.Count(); ++i) {
    UIDevMenuView::Slot& slot = screen->specials[i];
    const auto id = static_cast<uint32_t>(specials[i]);
    ShowSlot(slot, id);
    const bool isOfUse = The<MallModel>().IsWanted(id);
    slot.button->SetEnabled(isOfUse);
    slot.lock->SetActive(!isOfUse);
    slot.num->Owner().SetActive(isOfUse);
    if (!isOfUse) slot.ground->color = Engine::Color(0.5f, 0.5f, 0.5f, 1);
    slot.icon->color = isOfUse ? Engine::Color() : Engine::Color(0.5f, 0.5f, 0.5f, 1);
  }
}

void DevMenuController::ShowInfo(uint32_t ingredient) {
  const tIngredient* const row = Table<tIngredient>::FindItemByID(ingredient);
  if (!row) return;
  screen->infoName->SetText(LanguageUtility::ToWords(row->name));
  screen->infoIcon->sprite = screen->GetSprite(row->bigIcon);
  screen->infoDesc->SetText(LanguageUtility::ToWords(row->describe));
  screen->infoRoot->SetActive(true);
}

void DevMenuController::SwitchDrawer() {
  isDrawerOpen = !isDrawerOpen;
  screen->switchIcon->SetAngle(isDrawerOpen ? 180 : 0);
  const Engine::Ref<Engine::Object> drawer = screen->SelectBar;
  // A second tap within the half second would otherwise leave two tweens pulling the drawer to
  // different heights.
  Engine::Tweens::StopAll(drawer);
  Engine::ResizeTo(drawer, {drawer->GetBox()->Size().x, isDrawerOpen ? openDrawer : closedDrawer}, 0.5f);
}

// --- Dishes

void DevMenuController::Develop() {
  // Kept until FinishDev, so that the dish is settled with what it was drawn with, whatever is
  // chosen by then.
  ingredients = The<DevMenuModel>().DevNeedId();
  if (!The<DevMenuModel>().HasAll(ingredients)) {
    FirmWare::ULogger::Log(0, "材料不足");
    return Tips::ShowTips(recipeText);
  }
  // Counts the repeats of this one draw; FinishDev reports the number.
  tries = 0;
  Cook(The<DevMenuModel>().DevMenu());
}

// The card opens when the sound of the pan turns into music.
void DevMenuController::Cook(uint32_t menuId) {
  // An id without a row, as after a draw that gave nothing, ends here before anything moves.
  const tMenu* const row = Table<tMenu>::FindItemByID(menuId);
  if (!row) return;
  AudioT::PlayGeneralAudio(developSound);
  screen->readyLight->SetActive(false);
  screen->motion->Play("cook");
  EffectManager::PlayOn("Effect/Prefabs/Gachabutt.prefab", screen->pan);
  const Engine::Ref<Engine::Object> icon = screen->icon->Owner();
  // The input lock is made together with the callback, so it holds from the start of the pause
  // until the icon is gone, 0.4 + 0.4 = 0.8 seconds in all. Without it the player could leave or
  // develop again before the card is there.
  Engine::Sequence(icon)
      .Pause(0.4f)
      .Append([icon] { return Engine::ScaleTo(icon, Engine::Vector3(0.0f), 0.4f); })
      .Call([this, row, lock = Framework::InputLock(false)] {
        lock.End();
        ShowDevSuccess(row->id);
        EffectManager::PlayOn(Format("Effect/Prefabs/{0}.prefab", RarityOf(*row).effect), screen->rays);
      });
}

void DevMenuController::ShowDevSuccess(uint32_t menuId) {
  const tMenu& row = *Table<tMenu>::FindItemByID(menuId);
  // Set only now that the card opens; PromiseAnother and FinishDev go by it.
  dish = menuId;
  screen->rewardName->SetText(LanguageUtility::ToWords(row.Name));
  screen->rewardDesc->SetText(LanguageUtility::ToWords(row.title));
  screen->rewardIcon->sprite = screen->GetSprite(row.icon);
  screen->time->SetText(LanguageUtility::ToWords(timeText, row.cookTime));
  const int32_t price = MallOrders::PriceOf(row, The<FloorModel>().GetTotalRent());
  screen->price->SetText(LanguageUtility::ToWords(priceText, price));
  screen->mood->SetText(LanguageUtility::ToWords(moodText, row.moodUp));
  screen->rarity->sprite = screen->GetSprite(RarityOf(row).sprite);
  screen->light->sprite = screen->GetSprite(RarityOf(row).light);
  screen->reDevBtn->Owner().SetActive(DevMenuModel::MayDrawAgain(menuId));
  screen->nothingLeft->SetActive(The<MallModel>().HasAllMenus());
  // With no tries left the button for another draw is still there if the dish allows one, but grey
  // and disabled.
  const int32_t left = The<DevMenuModel>().GetDevTime();
  screen->reDevGround->sprite = screen->GetSprite(left > 0 ? "btn_002" : "btn_004");
  UIHelper::GreyTexts(screen->reDevBtn->Owner(), left <= 0);
  screen->reDevBtn->SetEnabled(left > 0);
  screen->shareBtn->Owner().SetActive(false);
  screen->times->SetText(LanguageUtility::ToWords(triesText, left, DevMenuModel::triesADay));
  // A dish that the player already has shows the reward for a repeat, a new one the chest.
  const bool isKnown = The<MallModel>().MenuIsUnLocked(menuId);
  screen->repeat->SetActive(isKnown);
  screen->chest->SetActive(!isKnown);
  screen->repeatNum->SetText(LanguageUtility::Number(DevMenuModel::RepeatReward(menuId)));
  screen->DevSuccessRoot->SetActive(true);
  screen->DevSuccessRoot->SetScale(0.6f);
  Engine::ScaleTo(screen->DevSuccessRoot, Engine::Vector3(1.0f), 0.25f).With(Engine::Ease::OutBack);
  UIHelper::TellShown(eVIEW_ID::DEVMENU_VIEW, screen->DevSuccessRoot);
}

void DevMenuController::FinishDev() {
  // Cleared at once, so that a second tap on the button finds 0 and gains nothing, and a promised
  // redraw of this dish lapses.
  const uint32_t kept = std::exchange(dish, 0);
  // Taken before the model gets the dish: the applause at the end is for the one that completes
  // the collection, not for repeats after it.
  const bool hadAll = The<MallModel>().HasAllMenus();
  // Must be asked before the model's FinishDev, after which a new dish may count as known.
  if (kept != 0 && !The<MallModel>().MenuIsUnLocked(kept)) screen->gains.Drop();
  const GainWay way = screen->gains.WayFrom(screen->icon->Owner());
  if (kept != 0 && The<DevMenuModel>().FinishDev(kept, ingredients, way)) {
    GameAnalytics::NewBusinessEvent("menuget", {{"menu_have", The<MallModel>().MenuHadCount()},
                                                {"redo_times", tries},
                                                {"star", BagController::GetStarNum()}});
    EventEmitter::Emit(OpenTrialCardEvent());
  }
  screen->DevSuccessRoot->SetActive(false);
  UIHelper::TellHidden(eVIEW_ID::DEVMENU_VIEW, screen->DevSuccessRoot);
  // Who has chosen something himself goes on with it, as long as that makes sense.
  DevMenuModel& kitchen = The<DevMenuModel>();
  // The choice is dropped when it can't bring anything new or its special ingredient, the last in
  // the list, has run out.
  if (kitchen.ChanceOfNew() == 0 || !kitchen.HasAll({kitchen.DevNeedId().back()})) kitchen.ChooseBest();
  ShowIngredients();
  if (!hadAll && The<MallModel>().HasAllMenus()) screen->motion->Play("applause");
}

AdvertButtons::Reward DevMenuController::PromiseAnother() {
  if (dish == 0 || !DevMenuModel::MayDrawAgain(dish)) return {};
  // The reward may come due long after it was promised, so it remembers the dish it was meant for.
  // If dish 12 has been kept meanwhile, dish is 0 and nothing is drawn.
  return [this, shown = dish] {
    if (screen && dish == shown) ReDev();
  };
}

void DevMenuController::ReDev() {
  const uint32_t drawn = The<DevMenuModel>().DevMenu();
  // When nothing is drawn, the old card stays, and neither SetDevTime nor tries is touched.
  if (drawn == 0) return;
  The<DevMenuModel>().SetDevTime();
  ++tries;
  // No result is on show until Cook has played again. The ingredients stay as they are, since this
  // is still the same draw.
  dish = 0;
  screen->DevSuccessRoot->SetActive(false);
  screen->icon->Owner().SetScale(1);
  Cook(drawn);
}

// Instantiates the factory here, where the class is complete, so that other files can link to it.
template std::shared_ptr<Controller> Features::NewController<DevMenuController>();

}  // namespace Nuvor::Game
