/*
 * Fills static tables with hand-made rows and checks what the lookups and the decoded columns give
 * back. The rows are kept per row type, so each test hands a ScTable of its own type to Fill and
 * then asks through static calls. The first test also expects an empty table at its start, so
 * nothing may fill Chair before it.
 */
#include <gmock/gmock.h>

#include "core/tables/BuildingTables.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/MallTables.h"
#include "core/tables/Table.h"

namespace Nuvor::Game {
namespace {

using namespace Tables;
using ::testing::ElementsAre;
using ::testing::IsEmpty;

struct Chair : TableItem {};

std::vector<uint32_t> IdsOf(const std::vector<const Chair*>& rows) {
  std::vector<uint32_t> ids;
  for (const Chair* row : rows) ids.push_back(row->id);
  return ids;
}

TEST(Table, FindsRowsByIdPositionAndColumns) {
  EXPECT_FALSE(Table<Chair>::FindItemByID(1));
  EXPECT_EQ(Table<Chair>::Count(), 0);

  ScTable<Chair> table;
  for (const uint32_t id : {7u, 5u, 6u}) table.items.emplace_back().id = id;
  // Leads from a column and its value to ids, not positions. furniture_id 103101 gives 6 and 7,
  // level 1 gives 7 and 5, so only 7 matches both.
  table.Indexs = R"({"furniture_id":{"103101":[6,7],"103102":[5]},"level":{"1":[7,5],"2":[6]}})";
  Table<Chair>::Fill(std::move(table));

  // Positions follow the order of filling, not the ids: 6 came third and so stands at 2.
  EXPECT_EQ(Table<Chair>::FindItemByID(6), Table<Chair>::At(2));
  EXPECT_FALSE(Table<Chair>::FindItemByID(4));
  EXPECT_FALSE(Table<Chair>::At(3));
  EXPECT_THAT(Table<Chair>::TableKeys(), ElementsAre(7, 5, 6));

  EXPECT_THAT(IdsOf(Table<Chair>::FinItemsByMatch("furniture_id", 103101)), ElementsAre(6, 7));
  const ColumnMatch one[] = {{"furniture_id", 103101}, {"level", 1}};
  EXPECT_THAT(IdsOf(Table<Chair>::FinItemsByMatch(one)), ElementsAre(7));
  const ColumnMatch none[] = {{"furniture_id", 103102}, {"level", 2}};
  EXPECT_THAT(IdsOf(Table<Chair>::FinItemsByMatch(none)), IsEmpty());
}

TEST(Table, NumbersTheFurnitureSlotsOfEachCategory) {
  ScTable<tRoomType> table;
  // The third number counts the earlier slots of the same category, so the three fives get 0, 1
  // and 2. A missing second number reads as 0.
  table.items.emplace_back().tFloor_list = "[[5,1],[7],[5],[5,2],[7,0]]";
  Table<tRoomType>::Fill(std::move(table));
  EXPECT_EQ(Table<tRoomType>::At(0)->floor_list,
            (tRoomType::Rows{{5, 1, 0}, {7, 0, 0}, {5, 0, 1}, {5, 2, 2}, {7, 0, 1}}));
}

TEST(Table, ReadsTheChoicesInsideSettings) {
  ScTable<tGlobal> table;
  tGlobal& apps = table.items.emplace_back();
  apps.id = 32;
  apps.strValue = R"({"0":["608","icon_chat","Chat"],"1":["611","icon_bank","Bank"]})";
  Table<tGlobal>::Fill(std::move(table));
  EXPECT_EQ(tGlobal::GetAPPCount(), 2);
  EXPECT_EQ(tGlobal::GetAPPName(1), 611u);
  EXPECT_EQ(tGlobal::GetAPPController(0), "Chat");
  EXPECT_EQ(tGlobal::GetAPPIcon(2), "");
  EXPECT_EQ(tGlobal::GetLangCount(), 0);
}

}  // namespace
}  // namespace Nuvor::Game
