/*
 * Turns a store's data into what hangs at its front. SignOf picks one sign, Show switches the five
 * panels to match, and then ShowProgress and ShowIncome fill in the numbers. Later steps read the
 * switches that earlier ones set: ShowProgress fills a panel that is on, and ShowTip and
 * FloatIncome look at the income signs, so the order of calls matters. Templates may lack parts,
 * which is why a reference is tested before use or goes through Switch and SetText.
 */
#include "mall/stores/StoreLabels.h"

#include <algorithm>

#include "building/FloorData.h"
#include "building/newroom/BuildTimer.h"
#include "core/GamePlayer.h"
#include "core/wallet/BagController.h"
#include "foundation/KnownIds.h"
#include "mall/MallModel.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {
namespace {

using Framework::LanguageUtility;
using Tables::tStoretype;

const TextId newOrder{1813}, canRise{1814}, starsText{16054};

// A part that the template lacks was told of when it was bound.
void Switch(const Engine::Ref<Engine::Object>& part, bool on) {
  if (part) part->SetActive(on);
}

void SetText(const Engine::Ref<Engine::Label>& label, const std::string& text) {
  if (label) label->SetText(text);
}

}  // namespace

// Some paths occur twice, because one node serves two members: BtnToBuild is a button and also
// carries the price, BtnFast likewise, and ImgTips is both the tip and its button.
Engine::NodeList<StoreLabels> StoreLabels::Nodes() {
  return {{"BtnClick", &StoreLabels::BtnClick},
          {"Canvas", &StoreLabels::canvas},
          {"Canvas/Review", &StoreLabels::Review},
          {"Canvas/Review/LblReview", &StoreLabels::LblReview},
          {"Canvas/Review/LblReviewScene", &StoreLabels::LblReviewScene},
          {"Canvas/PreUnLock", &StoreLabels::PreUnLock},
          {"Canvas/PreUnLock/LblPreUnLock", &StoreLabels::LblPreUnLock},
          {"Canvas/Star", &StoreLabels::Star},
          {"Canvas/Star/Progress", &StoreLabels::SliderStar},
          {"Canvas/Star/LblVal", &StoreLabels::LblStarVal},
          {"Canvas/Star/LblFill", &StoreLabels::LblStarFill},
          {"Canvas/Star/LblStarName", &StoreLabels::LblStarName},
          {"Canvas/Tobuild", &StoreLabels::Tobuild},
          {"Canvas/Tobuild/BtnToBuild", &StoreLabels::BtnToBuild},
          {"Canvas/Tobuild/BtnToBuild", &StoreLabels::price},
          {"Canvas/Tobuild/LblToBuildName", &StoreLabels::LblToBuildName},
          {"Canvas/Building", &StoreLabels::Building},
          {"Canvas/Building/progress", &StoreLabels::SliderBuilding},
          {"Canvas/Building/LblBuildName", &StoreLabels::LblBuildName},
          {"Canvas/Building/LblTime", &StoreLabels::LblBuilding},
          {"Canvas/Building/BtnFast", &StoreLabels::BtnFast},
          {"Canvas/Building/BtnFast", &StoreLabels::finishPrice},
          {"Canvas/ImgTips", &StoreLabels::Tip},
          {"Canvas/ImgTips", &StoreLabels::BtnTip},
          {"Canvas/ImgTips/LblTips", &StoreLabels::LblTips},
          {"Canvas/TotalIncome", &StoreLabels::TotalIncome},
          {"Canvas/TotalIncome/Node/BtnIncome", &StoreLabels::BtnIncome},
          {"Canvas/TotalIncome/Node/BtnIncome/LblIncome", &StoreLabels::LblTotalIncome},
          {"Canvas/TotalIncome/Node/BtnIncome/E_G_Hand", &StoreLabels::Hand},
          {"Canvas/TotalIncome/OrderIncome", &StoreLabels::OrderIncome},
          {"Canvas/TotalIncome/OrderIncome/LblIncome", &StoreLabels::LblOrderIncome},
          {"Canvas/TotalIncome/Max", &StoreLabels::Max},
          {"Door/Gifts", &StoreLabels::BtnGifts},
          {"Door/Gifts/One", &StoreLabels::OneGift},
          {"Door/Gifts/Some", &StoreLabels::SomeGifts}};
}

StoreLabels::Sign StoreLabels::SignOf(const StoreData& store) {
  const tStoretype* const row = store.StoretypeConfig();
  if (!row) return Sign::None;
  // The conditions are tried in order and the first one unmet decides. In building 2 a store with
  // senceID 3 shows Review, however many stars the player has; a store whose predecessor isn't
  // open shows PreUnLock even when stars are lacking too.
  if (store.StoreState == StoreState::Open) return Sign::Open;
  if (store.StoreState == StoreState::Building) return Sign::Building;
  if (The<FloorData>().BuildingId < row->senceID) return Sign::Review;
  const StoreData* const before = The<MallModel>().GetStoreData(row->unlockOder);
  // If unlockOder leads to no store, there is nothing to wait for and the stars decide.
  if (before && before->StoreState != StoreState::Open) return Sign::PreUnLock;
  // std::cmp_less compares by value even if one side is signed and the other isn't, so a negative
  // unlockStar wouldn't turn into a huge number. Having exactly enough is enough: 20 of 20 gives
  // Tobuild.
  return std::cmp_less(BagController::GetStarNum(), row->unlockStar) ? Sign::Star : Sign::Tobuild;
}

std::string StoreLabels::WhatIsMissing(const StoreData& store) {
  const tStoretype* const row = store.StoretypeConfig();
  if (!row) return "";
  const Sign sign = SignOf(store);
  if (sign == Sign::Review) return LanguageUtility::ToWords(row->buildingTipsA);
  if (sign == Sign::PreUnLock) return LanguageUtility::ToWords(row->buildingTipsC);
  // Everything but the two signs above ends here, an open store too, so the caller has to know
  // that something is missing.
  return LanguageUtility::ToWords(starsText, row->unlockStar);
}

void StoreLabels::Show(const StoreData& store) {
  const Sign sign = SignOf(store);
  // All five are set at every call, so the panel of the former state goes off without being
  // remembered.
  Switch(Review, sign == Sign::Review);
  Switch(PreUnLock, sign == Sign::PreUnLock);
  Switch(Star, sign == Sign::Star);
  Switch(Tobuild, sign == Sign::Tobuild);
  Switch(Building, sign == Sign::Building);
  if (BtnClick) BtnClick->Owner().SetActive(sign != Sign::None);
  // None means that the store has no row in the table. Leaving here is what makes the unchecked
  // access below possible; the income signs stay as they were.
  if (sign == Sign::None) return;
  const tStoretype& row = *store.StoretypeConfig();
  const std::string& name = LanguageUtility::ToWords(row.buildingTipsB);
  // Just one of these panels can be on, but all get the name, so no case has to be told apart.
  for (const auto& label : {LblReview, LblStarName, LblToBuildName, LblBuildName}) SetText(label, name);
  if (sign == Sign::Review) SetText(LblReviewScene, LanguageUtility::ToWords(row.buildingTipsA));
  if (sign == Sign::Tobuild) price.Show({row.buildingcost[0], row.buildingcost[1]});
  if (sign == Sign::PreUnLock) SetText(LblPreUnLock, LanguageUtility::ToWords(row.buildingTipsC));
  // Must follow the switches above, as it skips panels that are off.
  ShowProgress(store);
  ShowIncome(store);
}

void StoreLabels::ShowProgress(const StoreData& store) {
  const tStoretype* const row = store.StoretypeConfig();
  if (row && Star && Star->IsSwitchedOn()) {
    const uint32_t held = BagController::GetStarNum();
    // With 15 of 20 stars the bar stands at 0.75 and the label reads 15/20. The lower bound of 1
    // keeps a store that needs no stars from dividing by zero.
    if (SliderStar)
      SliderStar->SetValue(static_cast<float>(held) / static_cast<float>(std::max(row->unlockStar, 1)));
    SetText(LblStarFill, LanguageUtility::Number(held) + "/" + LanguageUtility::Number(row->unlockStar));
    SetText(LblStarVal, LanguageUtility::Number(row->unlockStar));
  }
  if (row && Building && Building->IsSwitchedOn()) {
    if (SliderBuilding) SliderBuilding->SetValue(BuildTimer::Progress(store.BuildTime, row->buildingTime));
    SetText(LblBuilding, LanguageUtility::Duration(BuildTimer::SecondsLeft(store.BuildTime)));
    // The price is taken from BuildTime like the time left, so both are renewed together.
    finishPrice.Show({BagController::id_SOURCE_DIAMOND, BuildTimer::FinishCost(store.BuildTime)});
  }
}

// Money that waits comes first: a second sign would hide the store's name.
void StoreLabels::ShowTip(bool hasOrder, bool hasLvlUp) {
  // Reads what ShowIncome last switched, so that has to run before this does.
  const bool hasIncome = TotalIncome && TotalIncome->IsSwitchedOn();
  Switch(Tip, !hasIncome && (hasOrder || hasLvlUp));
  // A new order goes before a possible rise when both apply. With neither, the old text may stay,
  // since the tip is hidden.
  if (hasOrder || hasLvlUp) SetText(LblTips, LanguageUtility::ToWords(hasOrder ? newOrder : canRise));
}

void StoreLabels::RaiseTip(float above) const {
  constexpr float usual = 10;
  // The offset is scaled by 100 and added to the usual height: above 0 gives 10, above 0.5 gives
  // 60.
  if (Tip) Tip->GetBox()->SetPosition({0, usual + above * 100});
}

void StoreLabels::ShowGifts(int32_t count) {
  // One gift and several have pictures of their own: 1 shows OneGift, 2 or more SomeGifts, and 0
  // hides the button with both.
  if (BtnGifts) BtnGifts->Owner().SetActive(count > 0);
  Switch(OneGift, count == 1);
  Switch(SomeGifts, count > 1);
}

void StoreLabels::ShowIncome(const StoreData& store) {
  const uint32_t income = store.OrderCanTakeTotalIncome;
  Switch(TotalIncome, income > 0);
  Switch(Max, The<MallModel>().IsFull(store.Id));
  // With nothing to collect, a sum left floating from the last order goes too, and the label keeps
  // its old text unseen.
  if (income == 0) return Switch(OrderIncome, false);
  SetText(LblTotalIncome, LanguageUtility::Number(income));
  // The hand points at the money until ClickIncomeGuide is set.
  Switch(Hand, !The<MallData>().ClickIncomeGuide);
}

// It begins anew with every order.
void StoreLabels::FloatIncome(int32_t count) {
  // At a full sign no sum floats up, though StoreEntity::Earn has added the money all the same.
  if (Max && Max->IsSwitchedOn()) return;
  // Switched off and on again, because setting a part active that already is would not start it
  // anew. The text is changed in between, so the old sum isn't seen with the new start.
  Switch(OrderIncome, false);
  SetText(LblOrderIncome, "+" + LanguageUtility::Number(count));
  Switch(OrderIncome, true);
}

}  // namespace Nuvor::Game
