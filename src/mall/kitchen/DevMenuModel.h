#pragma once

#include <cstdint>
#include <utility>
#include <vector>

#include "core/Model.h"
#include "core/RewardItem.h"
#include "mall/GainWay.h"

namespace Nuvor::Game {

struct DevMenuData;

// The kitchen in which dishes are invented, and the shop that serves it. Whatever changes is saved at once.
class DevMenuModel : public Model {
 public:
  using Model::Model;

  // What the next dish needs: tIngredient ids, the special one last.
  std::vector<uint32_t> DevNeedId() const;
  void SetSelectSpIndex(int32_t index);  // the special one, by its place among all
  // The special one that is there, of those what most likely brings a new dish, and then what takes least.
  void ChooseBest();
  // The special one of this store, as long as it can learn something; for whoever comes from there.
  void ChooseFor(uint32_t storeId);
  // The store that needs a special ingredient; 0 for one that fits all.
  static uint32_t StoreOf(uint32_t special);
  // How many of an ingredient a dish takes.
  static uint32_t NeedOf(uint32_t ingredient);
  bool HasAll(const std::vector<uint32_t>& ingredients) const;
  // There is a full set, with any of the special ones.
  bool CanCook() const;
  // A dish that no store opened with. Until then each one that comes out is new.
  bool HasInvented() const;

  // Draws a dish, tMenu id, that open stores may learn. Costs nothing yet. 0: something is missing.
  uint32_t DevMenu();
  // How likely that is one which no store knows yet, in percent.
  int32_t ChanceOfNew() const { return ChanceOfNew(DevNeedId().back()); }
  // The last one, until the player keeps it: also after the game has ended. 0: none.
  uint32_t DrawnDish() const;
  // The player keeps it, and gets a reward: a new dish goes to its store. Pays all of the ingredients that it
  // was drawn with, or nothing happens.
  bool FinishDev(uint32_t menuId, const std::vector<uint32_t>& ingredients, const GainWay& way = {});
  // Cash for a dish that is known already.
  static uint32_t RepeatReward(uint32_t menuId);
  static std::pair<uint32_t, uint32_t> RepeatRewards();  // the least and the most of all dishes

  static constexpr int32_t triesADay = 3;
  int32_t GetDevTime() const;  // draws that may be repeated today
  int64_t GetDevDay() const;   // when that day ends
  void SetDevTime();           // one less
  // What the player hasn't got yet nobody throws away.
  static bool MayDrawAgain(uint32_t menuId);

  // --- Shop, by tIngredientShop id

  uint32_t DevMenuGoodsLeftTimes(uint32_t id) const;
  bool DevMenuGoodsCanBuy(uint32_t id) const { return DevMenuGoodsLeftTimes(id) > 0; }
  uint32_t PriceOf(uint32_t id) const;  // of the next one
  void DevMenuGoodsBuy(uint32_t id);    // one less is left
  // Pays, and the player has one, for Business::Show; nothing, and nothing has changed, when it can't be had.
  std::vector<RewardItem> BuyGoods(uint32_t id);
  // New goods, when their time has come or for diamonds, if there are enough and something was bought.
  void RefreshInTime();
  bool RefreshForPrice();
  bool IsAnythingMissing() const;
  uint32_t RefreshPrice() const;
  int64_t GetDevMenuShopRefreshCD() const;  // when it gets new goods
  bool DevMenuShopCanRefresh() const;
  uint32_t GetMenuShopRefreshTimes() const;  // paid for since the last free ones
  int32_t GetDevMenuShopReady() const;       // 1: with goods that the player hasn't seen
  void SetDevMenuShopReady(bool isReady);

 private:
  struct Draw {
    std::vector<uint32_t> dishes;
    std::vector<int32_t> weights;
  };

  DevMenuData& Data() const;
  static bool IsOfUse(uint32_t special);  // there, and for a store that is open
  Draw DishesWith(uint32_t special) const;
  int32_t ChanceOfNew(uint32_t special) const;
  void NewDevMenuGoodsShop();
};

}  // namespace Nuvor::Game
