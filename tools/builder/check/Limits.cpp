/*
 * Tests values in tables and settings against limits that the game takes for granted: lists to
 * draw from, ranges, weights, space on screens, the start of a new game and JSON texts.
 * CheckLimits runs the groups one after the other. They share only the content they read and the
 * Problems list they add to, so their order decides nothing but the order of the messages.
 * Settings without a row are passed over here.
 */
#include <algorithm>
#include <numeric>

#include "builder/check/Content.h"
#include "building/RoomCategory.h"
#include "engine/base/Json.h"

namespace Builder {
namespace {

using namespace Nuvor::Game::Tables;
using Nuvor::Game::PropertyType;
using Nuvor::Game::Setting;

// Collects what is wrong with one row.
class Row {
 public:
  // Meant for short use: it keeps a view of the table's name and a reference to the list, so both
  // must outlive it.
  Row(std::string_view table, uint32_t id, Problems& problems) : table(table), id(id), problems(problems) {}

  template <class List>
  void NotEmpty(std::string_view column, const List& list) {
    if (list.empty()) Add(column, "must not be empty: the game draws from it");
  }

  // Two values, the lower one first.
  template <class Number>
  void Range(std::string_view column, const std::vector<Number>& range) {
    // The return keeps range[1] from being read in a shorter list. Two equal values pass.
    if (range.size() != 2) return Add(column, "must have two values");
    if (range[0] > range[1]) Add(column, "begins with the higher value");
  }

  template <class Things, class Number>
  void Weights(std::string_view column, const Things& things, const std::vector<Number>& weights) {
    // Both tests run, so things {5, 6, 7} with weights {0, 0} get two messages: 3 against 2 in
    // size, and a sum of 0. Empty weights can only get the first one.
    if (things.size() != weights.size()) Add(column, "must have one value for each thing to draw");
    if (!weights.empty() && std::accumulate(weights.begin(), weights.end(), Number()) <= 0) {
      Add(column, "adds up to 0: nothing can be drawn");
    }
  }

  void Add(std::string_view column, std::string_view text) { problems.Add(PlaceOf(table, id, column), text); }

 private:
  std::string_view table;
  uint32_t id;
  Problems& problems;
};

void CheckDraws(const tTableRoot& tables, Problems& problems) {
  for (const auto& company : tables.tCompany.items) {
    Row("tCompany", company.id, problems).NotEmpty("employee_appearance", company.employee_appearance);
  }
  for (const auto& bubble : tables.tEmployeeBubble.items) {
    Row("tEmployeeBubble", bubble.id, problems).NotEmpty("npc_dialog", bubble.npc_dialog);
  }
  for (const auto& group : tables.tDropGroup.items) {
    Row("tDropGroup", group.id, problems).NotEmpty("itemIdGroups", group.itemIdGroups);
  }
  for (const auto& generator : tables.tIngredientpoint.items) {
    Row row("tIngredientpoint", generator.id, problems);
    row.NotEmpty("ingredient", generator.ingredient);
    // Two empty lists pass in Weights, so it takes the NotEmpty before it to notice a generator
    // without ingredients.
    row.Weights("droprate", generator.ingredient, generator.droprate);
  }
  for (const auto& pet : tables.tPets.items) {
    Row row("tPets", pet.id, problems);
    row.NotEmpty("ingredientID", pet.ingredientID);
    row.Weights("ingredientRate", pet.ingredientID, pet.ingredientRate);
    row.Range("ingredientamount", pet.ingredientamount);
  }
  for (const auto& store : tables.tStoretype.items) {
    Row("tStoretype", store.id, problems).NotEmpty("defaultMenu", store.defaultMenu);
  }
}

void CheckWheelAndChests(const Content& content, Problems& problems) {
  const tTableRoot& tables = content.tables;
  // Summed in 64 bits to leave room for large weights.
  int64_t wheel = 0;
  for (const auto& slot : tables.tTurntable.items) wheel += slot.weight;
  // A table without rows is no mistake here. With rows, one weight of 1 among zeros is enough.
  if (!tables.tTurntable.items.empty() && wheel < 1) {
    problems.Add("tables/tTurntable.csv", "the weights add up to 0: the wheel can't stop anywhere");
  }
  const auto *drops = FindRow(content, Setting::ChestItems),
             *weights = FindRow(content, Setting::ChestWeights);
  // The two lists stand in separate rows of tGlobal, and a mismatch is reported at the row of the
  // weights.
  if (drops && weights)
    Row("tGlobal", weights->id, problems).Weights("", drops->intArrValue, weights->intArrValue);
}

void CheckRanges(const Content& content, Problems& problems) {
  const tTableRoot& tables = content.tables;
  const auto* const sooner = FindRow(content, Setting::OrderSeconds);
  // The greatest value of the list, or 0 without one; max must not be given an empty list. With
  // {5, 10, 20} a store whose lower value is 20 is reported, and one with 21 passes. Without the
  // setting, a lower value of 0 is still reported.
  const int32_t most = sooner && !sooner->intArrValue.empty() ? std::ranges::max(sooner->intArrValue) : 0;
  for (const auto& store : tables.tStoretype.items) {
    Row row("tStoretype", store.id, problems);
    row.Range("defaultOderrate", store.defaultOderrate);
    // Needs just the first value, so it runs even if Range has complained, and one list can get
    // both messages.
    if (!store.defaultOderrate.empty() && store.defaultOderrate[0] <= most)
      row.Add("defaultOderrate", "leaves no time between two orders");
  }
  for (const auto& pet : tables.tPets.items) {
    if (pet.max_hungry <= 0) Row("tPets", pet.id, problems).Add("max_hungry", "must be above 0");
  }
  for (const auto& room : tables.tRoomType.items) {
    Row row("tRoomType", room.id, problems);
    // The ranges are tested for facilities alone; what other rooms have there isn't looked at.
    if (!IsFacility(room.room_category)) continue;
    row.Range("time_range", room.time_range);
    row.Range("behaviour_init", room.behaviour_init);
    row.Range("behaviour_reset", room.behaviour_reset);
  }
  for (const auto& building : tables.tProperty.items) {
    if (building.type == PropertyType::Office) {
      Row("tProperty", building.id, problems).Range("company_qualities", building.company_qualities);
    }
  }
  if (const auto* pauses = FindRow(content, Setting::MeetingPauses))
    Row("tGlobal", pauses->id, problems).Range("", pauses->intArrValue);
}

// Screens without room for more.
void CheckRoom(const tTableRoot& tables, Problems& problems) {
  constexpr size_t generators = 3, staminaOffers = 3, cardsOfBundle = 2;
  const auto check = [&](const std::string& place, size_t count, size_t most) {
    // Reaching the number is fine; only going beyond it is reported.
    if (count > most) problems.Add(place, "the screen has room for {0}, not {1}", most, count);
  };
  check("tables/tIngredientpoint.csv", tables.tIngredientpoint.items.size(), generators);
  check("tables/tStaminaShop.csv", tables.tStaminaShop.items.size(), staminaOffers);
  for (const auto& item : tables.tShopItem.items)
    check(PlaceOf("tShopItem", item.id, "item_content"), item.item_content.size(), cardsOfBundle);
}

void CheckStart(const Content& content, Problems& problems) {
  const tTableRoot& tables = content.tables;
  if (!tables.tPetSnacks.items.empty() && tables.tPetSnacks.items.size() != 3) {
    problems.Add("tables/tPetSnacks.csv", "must have exactly three rows");
  }
  for (size_t i = 0; i < tables.tWealthLimit.items.size(); ++i) {
    const auto& level = tables.tWealthLimit.items[i];
    // The row at position 2 must have id 3. One gap shifts all rows behind it: ids 1, 2, 4, 5
    // bring two messages.
    if (level.id != i + 1) problems.Add(PlaceOf("tWealthLimit", level.id), "the ids must run 1, 2, 3 ...");
    if (i == 0 && level.fame != 0)
      problems.Add(PlaceOf("tWealthLimit", level.id, "fame"), "must be 0 in the first row");
  }
  if (!tables.tRoomList.items.empty() && tables.tRoomList.items[0].id != 101201) {
    problems.Add("tables/tRoomList.csv", "must begin with 101201, where a new game starts");
  }
  for (const auto& building : tables.tProperty.items) {
    if (building.type != PropertyType::Office) continue;
    // The first value alone decides, and an empty list doesn't count as free.
    const bool free = !building.unlock_require.empty() && building.unlock_require[0] == 0;
    // One comparison finds both mistakes, since the two sides must be true together or false
    // together. Office 101202 with a first value of 0 gets the first message, 101201 with 500 the
    // second.
    if (free != (building.id == 101201)) {
      problems.Add(PlaceOf("tProperty", building.id, "unlock_require"),
                   free ? "only building 101201 may cost nothing" : "the first building must cost 0");
    }
  }
  const auto *clock = FindRow(content, Setting::Clock), *stamina = FindRow(content, Setting::StaminaPause);
  // The size is tested first, so that the indexes 4 and 5 exist; a list of another length isn't
  // judged here.
  if (clock && clock->intArrValue.size() == 6 && (clock->intArrValue[4] <= 0 || clock->intArrValue[5] <= 0)) {
    problems.Add(PlaceOf(Setting::Clock), "the last two values must be above 0, or the clock stands still");
  }
  if (stamina && stamina->intValue == 0) problems.Add(PlaceOf(Setting::StaminaPause), "must be above 0");
}

template <class T>
void CheckJson(const std::string& text, const std::string& place, Problems& problems) {
  // The text is read just to see whether that fails, and the result is dropped. Empty text passes.
  // The first ReadError ends the reading, so a text brings one message at most; other exceptions
  // go on to the caller.
  try {
    if (!text.empty()) Engine::ReadJson<T>(text);
  } catch (const Engine::ReadError& error) {
    problems.Add(place, "{0}", error.what());
  }
}

void CheckJsonTexts(const Content& content, Problems& problems) {
  const tTableRoot& tables = content.tables;
  for (const auto& room : tables.tRoomType.items) {
    CheckJson<tRoomType::Rows>(room.tFloor_list, PlaceOf("tRoomType", room.id, "tFloor_list"), problems);
    CheckJson<tRoomType::Rows>(room.tPropertystaff_list, PlaceOf("tRoomType", room.id, "tPropertystaff_list"),
                               problems);
    CheckJson<tRoomType::Rows>(room.tRoomProgress, PlaceOf("tRoomType", room.id, "tRoomProgress"), problems);
  }
  if (const auto* wallet = FindRow(content, Setting::FirstWallet)) {
    CheckJson<Engine::OrderedMap<uint32_t, uint32_t>>(wallet->strValue,
                                                      PlaceOf(Setting::FirstWallet, "strValue"), problems);
  }
  if (const auto* clips = FindRow(content, Setting::WorkClips)) {
    CheckJson<std::vector<std::string>>(clips->strValue, PlaceOf(Setting::WorkClips, "strValue"), problems);
  }
}

}  // namespace

void CheckLimits(const Content& content, Problems& problems) {
  CheckJsonTexts(content, problems);
  CheckDraws(content.tables, problems);
  CheckWheelAndChests(content, problems);
  CheckRanges(content, problems);
  CheckRoom(content.tables, problems);
  CheckStart(content, problems);
  // 0.5 has an exact binary form, so the two floats can be compared with != and no tolerance.
  if (content.debugSetting.frameTimeout != 0.5f) {
    problems.Add("settings/Debugsetting.json",
                 "frameTimeout must be 0.5: nothing is loaded after a longer frame");
  }
  if (!content.loadingSetting.IsAllResources()) {
    problems.Add("settings/LoadingSetting.json",
                 "only Resource works here: tools/content pack makes bundles");
  }
}

}  // namespace Builder
