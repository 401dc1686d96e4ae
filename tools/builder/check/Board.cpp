/*
 * Checks the tables of the merge board against each other. One set of ingredients is gathered from
 * suppliers, boxes and the merge chain behind each, and the ids that chains show or that pets and
 * flying ingredients use are looked up in it. Two further passes compare special suppliers with
 * stores, and the rates of dishes that share an ingredient. Nothing runs while either ingredient
 * table is empty.
 */
#include <algorithm>
#include <map>
#include <set>

#include "builder/check/Content.h"
#include "engine/base/Contains.h"

namespace Builder {
namespace {

using namespace Nuvor::Game::Tables;
using Nuvor::Game::Setting;

constexpr int32_t special = 2;  // of tIngredientpoint.type

// What players can have on the merge board, again and again: what suppliers and Wonder Boxes give, and all
// that it becomes.
std::set<uint32_t> ThingsToHave(const Content& content) {
  std::vector<uint32_t> given;
  for (const auto& supplier : content.tables.tIngredientpoint.items)
    given.insert(given.end(), supplier.ingredient.begin(), supplier.ingredient.end());
  if (const auto* boxes = FindRow(content, Setting::ChestItems))
    given.insert(given.end(), boxes->intArrValue.begin(), boxes->intArrValue.end());
  std::set<uint32_t> things;
  for (uint32_t id : given) {
    // The insert records the id and also ends the walk: an id already in the set had its chain
    // followed before, so a nextLevel that loops back can't hang this. If 1 becomes 2 and 2
    // becomes 3, a supplier of 1 and 2 gives 1, 2, 3, and the walk from 2 stops at once.
    while (id != 0 && things.insert(id).second) {
      const auto* const thing = FindRow(content.tables.tIngredient, id);
      id = thing ? thing->nextLevel : 0;
    }
  }
  return things;
}

void CheckThings(const Content& content, Problems& problems) {
  const std::set<uint32_t> things = ThingsToHave(content);
  const auto check = [&](const std::string& place, const auto& ids, std::string_view problem) {
    for (const auto id : ids) {
      if (!things.contains(static_cast<uint32_t>(id))) problems.Add(place, problem, id);
    }
  };
  if (const auto* const chains = FindRow(content, Setting::ChainRows)) {
    // The setting holds ids of other tGlobal rows, and the list in each of those is one chain. Ids
    // without a row are passed over here.
    for (const int32_t id : chains->intArrValue) {
      const auto* const chain = FindRow(content.tables.tGlobal, id);
      if (chain)
        check(PlaceOf("tGlobal", chain->id), chain->intArrValue, "shows {0}, which nothing gives the player");
    }
  }
  constexpr std::string_view lonely = "{0} finds no partner on the board: nothing else gives it";
  for (const auto& pet : content.tables.tPets.items)
    check(PlaceOf("tPets", pet.id, "ingredientID"), pet.ingredientID, lonely);
  if (const auto* const first = FindRow(content, Setting::FlyingIngredients))
    check(PlaceOf(Setting::FlyingIngredients), first->intArrValue, lonely);
}

// They give what open stores name, and nothing else.
void CheckSpecialSuppliers(const tTableRoot& tables, Problems& problems) {
  for (const auto& supplier : tables.tIngredientpoint.items) {
    if (supplier.type != special) continue;
    for (const auto& store : tables.tStoretype.items) {
      if (!Engine::Contains(supplier.ingredient, store.SPingredientID))
        problems.Add(PlaceOf("tStoretype", store.id, "SPingredientID"), "supplier {0} doesn't give {1}",
                     supplier.id, store.SPingredientID);
    }
    for (const uint32_t id : supplier.ingredient) {
      if (std::ranges::find(tables.tStoretype.items, id, &tStoretype::SPingredientID) ==
          tables.tStoretype.items.end())
        problems.Add(PlaceOf("tIngredientpoint", supplier.id, "ingredient"), "no store needs {0}", id);
    }
  }
}

// With all dishes of an ingredient to choose from.
void CheckChances(const tTableRoot& tables, Problems& problems) {
  constexpr int32_t most = 50;
  std::map<uint32_t, int32_t> sums;
  for (const auto& dish : tables.tMenu.items) sums[dish.Ingredient] += dish.mixtureRate;
  for (const auto& dish : tables.tMenu.items) {
    // The chance is mixtureRate divided by the sum; multiplying instead needs no care for a sum of
    // 0. Rates 1 and 49 pass, as 1 * 50 isn't below 50, but with 1 and 50 the first is reported.
    if (dish.mixtureRate * most < sums[dish.Ingredient])
      problems.Add(PlaceOf("tMenu", dish.id, "mixtureRate"), "comes once in more than {0} tries", most);
  }
}

}  // namespace

void CheckBoard(const Content& content, Problems& problems) {
  if (content.tables.tIngredient.items.empty() || content.tables.tIngredientpoint.items.empty()) return;
  CheckThings(content, problems);
  CheckSpecialSuppliers(content.tables, problems);
  CheckChances(content.tables, problems);
}

}  // namespace Builder
