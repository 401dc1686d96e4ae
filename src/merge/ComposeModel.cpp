/*
 * Applies the rules of the merge board to the player's saved ComposeData and settles costs and
 * gains with BagController. Two maps share the cell index as key: posToItem tells what lies in a
 * cell, posToTreasureChest how many uses a chest there has left, so moving or using up a chest has
 * to change both. A new ingredient passes from TryCreatIngredient through the checks of stamina,
 * wait and room to a weighted draw, and Put stores and saves it. Generators are refilled when they
 * are next used, not at the moment their wait ends.
 */
#include "merge/ComposeModel.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/MergeEvents.h"
#include "core/save/PlayerClock.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/Random.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/ext/MathExtensions.h"
#include "mall/MallModel.h"
#include "merge/ComposeData.h"

namespace Nuvor::Game {
namespace {

using Framework::DateTimeExtensions;
using Tables::tIngredient, Tables::tIngredientpoint, Tables::tStaminaShop;

constexpr int32_t special = 2;  // of tIngredientpoint.type

int64_t Now() { return DateTimeExtensions::NowSeconds(); }

// When today ends.
int64_t Midnight() { return Now() + DateTimeExtensions::RemainSecondsOfDay(Now()); }

}  // namespace

ComposeModel::ComposeModel(GamePlayer& player) : Model(player) {
  // Adds only rows that the save doesn't have yet, so counts and waits already saved are kept, and
  // a generator new to the table starts with its full uses.
  for (const tIngredientpoint& row : Table<tIngredientpoint>::TableValues()) {
    if (!Data().ingredientPoints.Contains(row.id))
      Data().ingredientPoints.Set(row.id, {.id = row.id, .times = row.times});
  }
  for (const tStaminaShop& row : Table<tStaminaShop>::TableValues()) {
    if (!Data().staminaDict.Contains(row.id)) Data().staminaDict.Set(row.id, {.adTimes = row.adTimes});
  }
  // While the table isn't loaded, no id would be found in it and Mend would clear the whole board.
  if (Table<tIngredient>::IsLoadDone()) Mend();
}

ComposeData& ComposeModel::Data() const { return *player.PlayerData->ComposeData; }

// What no table knows would block its cell for ever.
void ComposeModel::Mend() {
  ComposeData& data = Data();
  for (const int32_t index : data.posToItem.Keys()) {
    if (!Table<tIngredient>::ContainsID(*data.posToItem.Find(index))) data.posToItem.Remove(index);
  }
  // Comes after the first loop, so that a chest whose item was just dropped loses its count too. A
  // count left behind would make CellOfChest report a chest, and PlaceChest would refuse to place
  // another.
  for (const int32_t index : data.posToTreasureChest.Keys()) {
    if (!data.posToItem.Contains(index)) data.posToTreasureChest.Remove(index);
  }
}

// Cells bought are added to the first ones, up to the size of the board: 20 and 5 give 25, while
// 45 and 5 give 48.
int32_t ComposeModel::UnlockCeils() const {
  return std::min(static_cast<int32_t>(tGlobal::NumberOf(Setting::FirstCells)) + Data().extraPoss,
                  TotalCeils);
}

bool ComposeModel::UnlockCeil() {
  const auto item = static_cast<uint32_t>(tGlobal::NumberOf(Setting::CellPrice, 0)),
             price = static_cast<uint32_t>(tGlobal::NumberOf(Setting::CellPrice, 1));
  // The full board is tested first, so that nothing is paid for a cell that can't be opened.
  if (UnlockCeils() == TotalCeils || !BagController::TryPurchase(EPurchaseWay::UnlockSpace, item, price))
    return false;
  Data().UnlockNewPos();
  return true;
}

// --- Cells

uint32_t ComposeModel::TryGetPosToItem(int32_t index) const {
  const uint32_t* const item = Data().posToItem.Find(index);
  return item ? *item : 0;
}

std::vector<int32_t> ComposeModel::EmptyCells() const {
  std::vector<int32_t> cells;
  // Goes upwards through the open cells only, so the front of the list is the first empty cell of
  // the board.
  for (int32_t index = 0; index < UnlockCeils(); ++index) {
    if (TryGetPosToItem(index) == 0) cells.push_back(index);
  }
  return cells;
}

int32_t ComposeModel::GetEmptySpace() const {
  const std::vector<int32_t> cells = EmptyCells();
  return cells.empty() ? -1 : cells.front();
}

int32_t ComposeModel::GetEmptySpaceByRandom() const {
  const std::vector<int32_t> cells = EmptyCells();
  return cells.empty() ? -1 : Engine::Random::Play().AnyOf(cells);
}

void ComposeModel::Put(int32_t index, uint32_t id) {
  Data().posToItem.Set(index, id);
  Data().SaveData();
}

// Item and uses are read before anything is removed, and the count of a chest travels with it. Put
// comes last because it saves the whole move.
void ComposeModel::SwitchIngredientPos(int32_t from, int32_t to) {
  const uint32_t item = TryGetPosToItem(from), uses = GetTresureChestLeftCount(from);
  Data().posToItem.Remove(from);
  if (Data().posToTreasureChest.Remove(from)) Data().posToTreasureChest.Set(to, uses);
  Put(to, item);
}

// Both cells must be occupied: an empty one reads as 0, and Put would store that 0 as an entry.
// All four values are read before the first write. With a chest of 3 uses in cell 4 and an
// ingredient in cell 9, the count 3 ends up at 9 and cell 4 has none.
void ComposeModel::Replace(int32_t index1, int32_t index2) {
  const uint32_t item1 = TryGetPosToItem(index1), item2 = TryGetPosToItem(index2);
  const uint32_t uses1 = GetTresureChestLeftCount(index1), uses2 = GetTresureChestLeftCount(index2);
  const auto setUses = [&](int32_t index, uint32_t uses) {
    if (uses > 0) {
      Data().posToTreasureChest.Set(index, uses);
    } else {
      Data().posToTreasureChest.Remove(index);
    }
  };
  setUses(index1, uses2);
  setUses(index2, uses1);
  Put(index1, item2);
  Put(index2, item1);
}

// A pair needs two different cells with the same known id, and a next level to become. Otherwise
// nothing changes, and the answer is false just as after a merge that stays on the board.
bool ComposeModel::ComposeItem(int32_t indexUpgrade, int32_t indexDelete) {
  const tIngredient* const item = Table<tIngredient>::FindItemByID(TryGetPosToItem(indexUpgrade));
  const bool isPair = indexUpgrade != indexDelete && item && TryGetPosToItem(indexDelete) == item->id;
  if (!isPair || item->nextLevel == 0) return false;
  ComposeData& data = Data();
  data.posToItem.Remove(indexDelete);
  const tIngredient* const next = Table<tIngredient>::FindItemByID(item->nextLevel);
  // An ingredient that can't grow further never lies on the board as the result of a merge. If A
  // becomes B and B has no next level, two A clear both cells and B goes into the wallet. Currency
  // and chests of the last level do stay on the board.
  const bool isLast = item->mainTypes == Ingredient && (!next || next->nextLevel == 0);
  if (isLast) {
    data.posToItem.Remove(indexUpgrade);
    BagController::AddItem(EAddWay::HandCompose, item->nextLevel, 1);
    // With a chance of 30, draws up to 30 bring a box and 31 or more bring none. The comparison
    // goes by value even if the two numbers differ in signedness.
    if (std::cmp_less_equal(Engine::Random::Play().UpTo(1, 100), tGlobal::NumberOf(Setting::ChestChance)))
      BagController::AddItem(EAddWay::HandCompose, BagController::id_SOURCE_BOX, 1);
  } else {
    data.posToItem.Set(indexUpgrade, item->nextLevel);
  }
  data.AddComposeTimes();
  data.SaveData();
  // Sent after saving, so listeners find the board and the count already up to date.
  Framework::EventEmitter::Emit(ComposeTimesEvent{.times = data.composeTimes});
  return isLast;
}

int32_t ComposeModel::AddIngreDient(uint32_t id, int32_t count) {
  int32_t placed = 0;
  // Room is looked for again before each piece, since the last Put has filled a cell. A count of 5
  // with 3 free cells places 3.
  for (; placed < count && HasSpace(); ++placed) Put(GetEmptySpace(), id);
  return placed;
}

// Clears the item alone and leaves posToTreasureChest as it is; a chest goes through
// UseTresureChest or PutChestBack instead.
void ComposeModel::UseChestItem(int32_t index) {
  Data().posToItem.Remove(index);
  Data().SaveData();
}

// --- Generators

bool ComposeModel::IsCooling(const IngredientPointData& point, const tIngredientpoint& row) {
  // A wait counts only once the uses are gone, and it is over at the very second when cd seconds
  // have passed.
  return point.times <= 0 && Now() - point.overTime < row.cd;
}

// Every test comes before the payment, so a refusal costs neither stamina nor a use.
ComposeModel::Created ComposeModel::TryCreatIngredient(uint32_t pointId) {
  using enum CreatIngredientStatus;
  const tIngredientpoint* const row = Table<tIngredientpoint>::FindItemByID(pointId);
  IngredientPointData* const point = Data().ingredientPoints.Find(pointId);
  if (!row || !point) return {none};
  if (BagController::GetVitNum() == 0) return {noComposeHp};
  if (IsCooling(*point, *row)) return {cd};
  // The wait is over, but the uses are still at 0 until here. This refill is saved even if there
  // turns out to be no room, and the next call then finds the uses ready.
  if (point->times <= 0) AddIngredientPointTimes(pointId);
  const int32_t cell = GetEmptySpace();
  if (cell < 0) return {nospace};
  const uint32_t ingredient = GetIngreDient(pointId);
  if (ingredient == 0) return {none};

  // The last use starts the wait. A generator refilled to 10 stands at 9 after this call, and the
  // tenth call sets overTime.
  if (--point->times <= 0) point->overTime = Now();
  BagController::TryPurchase(EPurchaseWay::BuyIngredient, BagController::id_SOURCE_VIT, 1);
  Put(cell, ingredient);
  return {suc, cell, ingredient};
}

// Only draws; neither uses nor the board change.
uint32_t ComposeModel::GetIngreDient(uint32_t pointId) const {
  const tIngredientpoint* const row = Table<tIngredientpoint>::FindItemByID(pointId);
  if (!row || row->ingredient.empty()) return 0;
  std::vector<int32_t> weights = row->droprate;
  // Ingredients without a rate of their own get weight 0, and surplus rates are cut off, so a
  // drawn place is an index into the ingredients too.
  weights.resize(row->ingredient.size());
  if (row->type == special) {
    const std::vector<uint32_t> wanted = The<MallModel>().GetSPingredientByStore();
    if (wanted.empty()) return 0;
    // What isn't wanted loses its weight but keeps its place. For ingredients 11, 12, 13 with
    // rates 50, 30, 20 and only 12 wanted, the weights become 0, 30, 0.
    for (size_t i = 0; i < weights.size(); ++i) {
      if (std::ranges::find(wanted, row->ingredient[i]) == wanted.end()) weights[i] = 0;
    }
  }
  return row->ingredient[static_cast<size_t>(Framework::MathExtensions::ProbabilityRandomRumber(weights))];
}

void ComposeModel::AddIngredientPointTimes(uint32_t pointId) {
  const tIngredientpoint* const row = Table<tIngredientpoint>::FindItemByID(pointId);
  IngredientPointData* const point = Data().ingredientPoints.Find(pointId);
  if (!row || !point) return;
  // Added, not set, so uses still left are kept. overTime can stay as it is, because IsCooling
  // ignores it while there are uses.
  point->times += row->times;
  Data().SaveData();
}

int32_t ComposeModel::GetIngredientPointCoolDown() const {
  return static_cast<int32_t>(
      std::ranges::count_if(Table<tIngredientpoint>::TableValues(), [&](const tIngredientpoint& row) {
        const IngredientPointData* const point = Data().ingredientPoints.Find(row.id);
        return point && !IsCooling(*point, row);
      }));
}

bool ComposeModel::IsWorthAVisit() const {
  return GetIngredientPointCoolDown() >= 2 && BagController::GetVitNum() >= BagController::GetVitLimit();
}

int64_t ComposeModel::SecondsLeft(uint32_t pointId) const {
  const tIngredientpoint* const row = Table<tIngredientpoint>::FindItemByID(pointId);
  const IngredientPointData* const point = Data().ingredientPoints.Find(pointId);
  // With overTime 1000, a cd of 300 and the time at 1100, 200 seconds are left.
  return row && point && IsCooling(*point, *row) ? point->overTime + row->cd - Now() : 0;
}

uint32_t ComposeModel::PriceOfWait(uint32_t pointId) const {
  const tIngredientpoint* const row = Table<tIngredientpoint>::FindItemByID(pointId);
  if (!row || row->cdDiamond == 0) return 1;
  // The division rounds down, but a wait never costs less than 1: with cdDiamond 60, 605 seconds
  // cost 10 and 59 cost 1.
  return static_cast<uint32_t>(std::max<int64_t>(SecondsLeft(pointId) / row->cdDiamond, 1));
}

// The wait is tested before paying, so one that ran out in the meantime costs nothing. The price
// comes from the caller because PriceOfWait falls as time passes.
bool ComposeModel::BuyOffWait(uint32_t pointId, uint32_t price) {
  if (SecondsLeft(pointId) <= 0 ||
      !BagController::TryPurchase(EPurchaseWay::HandCompose, BagController::id_SOURCE_DIAMOND, price))
    return false;
  AddIngredientPointTimes(pointId);
  return true;
}

int32_t ComposeModel::UsesLeft(uint32_t pointId) const {
  const tIngredientpoint* const row = Table<tIngredientpoint>::FindItemByID(pointId);
  const IngredientPointData* const point = Data().ingredientPoints.Find(pointId);
  if (!row || !point || IsCooling(*point, *row)) return 0;
  // After a wait the saved count is still 0 until the next use refills it, so the full number of
  // the row is reported.
  return point->times > 0 ? point->times : row->times;
}

int64_t ComposeModel::GetComposeAdTime() const { return Data().composeAdTime; }

bool ComposeModel::IsComposeAdTime() const {
  const int64_t last = GetComposeAdTime();
  return last <= 0 || PlayerClock::IsNewDay(DateTimeExtensions::ToDateTime(last));
}

void ComposeModel::SetComposeAdTime(int64_t time) {
  Data().composeAdTime = time;
  Data().SaveData();
}

// --- Chests

int32_t ComposeModel::PlaceChest() {
  const int32_t cell = GetTreasureChestCount() > 0 && CellOfChest() < 0 ? GetEmptySpaceByRandom() : -1;
  if (cell < 0) return cell;
  // The chest is put on the board before the wallet gives up its box; both happen only once a cell
  // is found.
  AddTreasureChest(cell, tGlobal::NumberOf(Setting::Chest));
  SummonTreasureChest();
  return cell;
}

bool ComposeModel::PutChestBack(int32_t index) {
  // Only an untouched chest goes back: with 5 uses in the setting, one with 4 left is refused.
  if (GetTresureChestLeftCount(index) != tGlobal::NumberOf(Setting::ChestUses)) return false;
  Data().posToTreasureChest.Remove(index);
  Data().posToItem.Remove(index);
  Data().SaveData();
  BagController::AddItem(EAddWay::GuideLimit, BagController::id_SOURCE_BOX, 1);
  return true;
}

int32_t ComposeModel::CellOfChest() const {
  const std::vector<int32_t> cells = Data().posToTreasureChest.Keys();
  // The smallest key is the first cell, whatever order the map keeps.
  return cells.empty() ? -1 : std::ranges::min(cells);
}

uint32_t ComposeModel::DrawFromChest() {
  const std::vector<int32_t>&items = tGlobal::ListOf(Setting::ChestItems),
        &weights = tGlobal::ListOf(Setting::ChestWeights);
  // Without a positive weight there is nothing to draw from.
  if (std::ranges::none_of(weights, [](int32_t weight) { return weight > 0; })) return 0;
  const auto place = static_cast<size_t>(Framework::MathExtensions::ProbabilityRandomRumber(weights));
  // The two lists are set separately; a place drawn beyond the end of the items gives nothing.
  return place < items.size() ? static_cast<uint32_t>(items[place]) : 0;
}

void ComposeModel::AddTreasureChest(int32_t index, uint32_t id) {
  // The count is written first, because Put then saves it together with the item.
  Data().posToTreasureChest.Set(index, tGlobal::NumberOf(Setting::ChestUses));
  Put(index, id);
}

uint32_t ComposeModel::GetTreasureChestCount() const {
  return BagController::GetItemCount(BagController::id_SOURCE_BOX);
}

void ComposeModel::SummonTreasureChest() {
  BagController::TryPurchase(EPurchaseWay::DevMenu, BagController::id_SOURCE_BOX, 1);
}

// A count of 3 becomes 2; at 1 this is the last use, and the chest leaves both maps, which frees
// its cell.
void ComposeModel::UseTresureChest(int32_t index) {
  uint32_t* const uses = Data().posToTreasureChest.Find(index);
  if (uses && *uses > 1) {
    --*uses;
  } else {
    Data().posToTreasureChest.Remove(index);
    Data().posToItem.Remove(index);
  }
  Data().SaveData();
}

uint32_t ComposeModel::GetTresureChestLeftCount(int32_t index) const {
  const uint32_t* const uses = Data().posToTreasureChest.Find(index);
  return uses ? *uses : 0;
}

void ComposeModel::AddItemByChest(int32_t index, uint32_t id) { Put(index, id); }

// --- Stamina shop

bool ComposeModel::StaminaCanGetByAd(uint32_t id) const {
  const StaminaData* const offer = Data().staminaDict.Find(id);
  return offer && offer->adTimes > 0;
}

// Books the advert only and doesn't give any stamina. The count isn't tested here, so
// StaminaCanGetByAd has to be asked first.
void ComposeModel::BuyStaminaByAd(uint32_t id) {
  StaminaData* const offer = Data().staminaDict.Find(id);
  if (!offer) return;
  --offer->adTimes;
  offer->overTime = Midnight();
  Data().SaveData();
}

bool ComposeModel::NewDay2RefreshStamina() {
  bool isNewDay = false;
  for (const tStaminaShop& row : Table<tStaminaShop>::TableValues()) {
    StaminaData* const offer = Data().staminaDict.Find(row.id);
    // An offer with overTime 0 has had no advert yet, so its count needs no renewal.
    if (!offer || offer->overTime == 0 || Now() < offer->overTime) continue;
    *offer = {.adTimes = row.adTimes, .overTime = Midnight()};
    // The new overTime is the end of the current day, so further calls today find nothing to
    // renew.
    isNewDay = true;
  }
  if (isNewDay) Data().SaveData();
  return isNewDay;
}

template std::unique_ptr<Model> Features::NewModel<ComposeModel>(GamePlayer&);

}  // namespace Nuvor::Game
