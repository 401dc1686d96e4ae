#pragma once

#include "core/wallet/PriceSign.h"
#include "engine/scene/Nodes.h"
#include "engine/text/Label.h"
#include "engine/ui/Slider.h"
#include "foundation/input/EventAdaptor.h"
#include "foundation/input/WorldEventAdaptor.h"

namespace Nuvor::Game {

struct StoreData;

// What hangs over a store: until it opens what it takes, then its news and its income.
class StoreLabels {
 public:
  template <class T>
  using Ref = Engine::Ref<T>;

  // One of these shows at a time. From Tobuild on the player can do something there.
  enum class Sign { None, Review, PreUnLock, Star, Tobuild, Building, Open };
  static Sign SignOf(const StoreData& store);
  static std::string WhatIsMissing(const StoreData& store);  // before that

  Ref<FirmWare::WorldEventAdaptor> BtnClick;
  Ref<FirmWare::EventAdaptor> BtnToBuild, BtnFast, BtnIncome, BtnTip, BtnGifts;
  Ref<Engine::Object> canvas;

  void Show(const StoreData& store);
  // Only the bars, which change by themselves.
  void ShowProgress(const StoreData& store);
  void ShowTip(bool hasOrder, bool hasLvlUp);
  // So far above all others, in units of the world, or below: it would hide the store's sign, or the store
  // upstairs.
  void RaiseTip(float above) const;
  // What all its pets have found.
  void ShowGifts(int32_t count);
  void ShowIncome(const StoreData& store);
  // An order has brought so much.
  void FloatIncome(int32_t count);

  static Engine::NodeList<StoreLabels> Nodes();

 private:
  Ref<Engine::Object> Review, PreUnLock, Star, Tobuild, Building;
  Ref<Engine::Object> TotalIncome, OrderIncome, Max, Hand, Tip, OneGift, SomeGifts;
  Ref<Engine::Label> LblReview, LblReviewScene, LblPreUnLock, LblStarName, LblStarFill, LblStarVal,
      LblToBuildName, LblBuildName, LblBuilding, LblTotalIncome, LblOrderIncome, LblTips;
  Ref<Engine::Slider> SliderStar, SliderBuilding;
  PriceSign price, finishPrice;
};

}  // namespace Nuvor::Game
