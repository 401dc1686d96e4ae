#pragma once

#include <cstdint>
#include <vector>

#include "core/Model.h"

namespace Nuvor::Game {

struct ComposeData;
struct IngredientPointData;
namespace Tables {
struct tIngredientpoint;
}

// The merge board: generators bring ingredients onto it, and two equal ones become a better one. Cells count
// from the top left along the rows; the first ones are open. Each operation saves.
class ComposeModel : public Model {
 public:
  explicit ComposeModel(GamePlayer& player);

  static constexpr int32_t columns = 6, rows = 8, TotalCeils = columns * rows;
  int32_t UnlockCeils() const;
  // Opens one more. False when the player can't pay, or all are open.
  bool UnlockCeil();

  // --- Cells

  enum Kind { Ingredient = 1, Currency, Chest };  // of tIngredient.mainTypes

  uint32_t TryGetPosToItem(int32_t index) const;  // tIngredient id; 0: empty
  bool HasSpace() const { return GetEmptySpace() >= 0; }
  int32_t GetEmptySpace() const;          // the first one; -1: none
  int32_t GetEmptySpaceByRandom() const;  // any of them
  // To an empty cell.
  void SwitchIngredientPos(int32_t from, int32_t to);
  void Replace(int32_t index1, int32_t index2);
  // Two equal ones become one of the next level where the first lies. True when that was the last level: it
  // went into the wallet.
  bool ComposeItem(int32_t indexUpgrade, int32_t indexDelete);
  // As many as there is room for; answers how many that were.
  int32_t AddIngreDient(uint32_t id, int32_t count);
  // The player has taken what lay there.
  void UseChestItem(int32_t index);

  // --- Generators, by tIngredientpoint id

  enum class CreatIngredientStatus { suc, nospace, cd, noComposeHp, none };
  struct Created {
    CreatIngredientStatus status;
    int32_t spaceIndex = -1;
    uint32_t ingId = 0;
  };
  // For a point of stamina.
  Created TryCreatIngredient(uint32_t pointId);
  // Draws what it gives; 0: nothing now.
  uint32_t GetIngreDient(uint32_t pointId) const;
  // Its wait is over.
  void AddIngredientPointTimes(uint32_t pointId);
  int32_t GetIngredientPointCoolDown() const;  // generators that are ready
  // Most of them are ready, and so is a full battery: time to cook.
  bool IsWorthAVisit() const;
  int64_t SecondsLeft(uint32_t pointId) const;   // of its wait; 0: ready
  uint32_t PriceOfWait(uint32_t pointId) const;  // diamonds
  // Pays what the player was shown, and its wait is over; false, and nothing has changed, when it can't be.
  bool BuyOffWait(uint32_t pointId, uint32_t price);
  int32_t UsesLeft(uint32_t pointId) const;  // until the next wait
  // An advert ends a wait once a day.
  bool IsComposeAdTime() const;
  int64_t GetComposeAdTime() const;  // when it last did; 0: never
  void SetComposeAdTime(int64_t time);

  // --- Wonder Boxes. On the board things fall out of them, one with each tap.

  // From the wallet into any empty cell, which it answers; -1 without a box, or without room, and as long as
  // another one lies there: many of them would leave no room for what is in them.
  int32_t PlaceChest();
  // Back into the wallet. False, and nothing has changed, when something was taken out.
  bool PutChestBack(int32_t index);
  int32_t CellOfChest() const;      // the first one; -1: none
  static uint32_t DrawFromChest();  // what falls out; 0: nothing
  void AddTreasureChest(int32_t index, uint32_t id);
  uint32_t GetTreasureChestCount() const;  // in the wallet
  void SummonTreasureChest();              // one less there
  void UseTresureChest(int32_t index);
  uint32_t GetTresureChestLeftCount(int32_t index) const;
  // What fell out of one. To be noted before it flies to its cell, not when it lands.
  void AddItemByChest(int32_t index, uint32_t id);

  // --- Stamina shop, by tStaminaShop id

  bool StaminaCanGetByAd(uint32_t id) const;
  void BuyStaminaByAd(uint32_t id);
  // Each day brings new adverts. True when it has.
  bool NewDay2RefreshStamina();

 private:
  ComposeData& Data() const;
  void Mend();
  static bool IsCooling(const IngredientPointData& point, const Tables::tIngredientpoint& row);
  std::vector<int32_t> EmptyCells() const;
  void Put(int32_t index, uint32_t id);
};

}  // namespace Nuvor::Game
