/*
 * Checks how CSV tables and texts are read, checked and rewritten. The files come from a map
 * instead of the disk: Files turns it into a Reader, to which a table that the test doesn't name
 * looks empty. ReadTables and ReadTexts report faults to Problems and go on, so one call can yield
 * many messages, while NormalForm turns the text of one table into its tidy form.
 */
#include <gmock/gmock.h>

#include "builder/tables/Csv.h"
#include "builder/tables/Tables.h"
#include "builder/tables/Texts.h"
#include "engine/base/ProtocolBuffers.h"

namespace Builder {
namespace {

using Nuvor::Game::EnumDefine::ItemType;
using Nuvor::Game::Tables::tTableRoot;
using ::testing::ElementsAre;

// The files of a test; all others hold no rows.
Reader Files(std::map<std::string, std::string> files) {
  // Copies the map, as the Reader is used after this function has returned.
  return [=](const std::string& file) {
    const auto found = files.find(file);
    return found == files.end() ? "id\n" : found->second;
  };
}

TEST(Tables, ReadEveryFormOfCell) {
  Problems problems;
  // Covers doubled quotes inside a cell, nested lists, points parted by semicolons, enum values as
  // number or name, both kinds of line end and an empty line.
  const tTableRoot root = ReadTables(
      Files({{"tables/tRoomType.csv",
              "id,object_name,tFloor_list,person_mood\n"
              "7,\"a, \"\"b\"\"\",\"[[1,2]]\",\"[[0,0],[180,-1]]\"\r\n\n"},
             {"tables/tItem.csv", "id,itemType,icon\n1,0,\n2,ShopEmployee,x\n"},
             {"tables/tGuideLogic.csv", "id,followTarget,offect,effectPosArray\n1,true,0 -330.5,0 0;40 0\n"},
             {"tables/tFurniture.csv", "id,furniture_id,level\n11,1,1\n12,1,2\n21,2,1\n"}}),
      problems);
  EXPECT_THAT(problems.Lines(), ElementsAre());
  EXPECT_EQ(root.tRoomType.items[0].object_name, "a, \"b\"");
  EXPECT_THAT(root.tRoomType.items[0].person_mood, ElementsAre(ElementsAre(0, 0), ElementsAre(180, -1)));
  EXPECT_EQ(root.tItem.items[1].itemType, ItemType::ShopEmployee);
  EXPECT_EQ(root.tGuideLogic.items[0].effectPosArray[1].x, 40);
  // Not a column of the file but built from the rows: for each value the ids that have it, so
  // furniture_id 1 gives 11 and 12.
  EXPECT_EQ(root.tFurniture.Indexs,
            R"({"furniture_id":{"1":[11,12],"2":[21]},"level":{"1":[11,21],"2":[12]}})");
  // A table without rows still names its index.
  EXPECT_EQ(root.tMenu.Indexs, R"({"Ingredient":{}})");

  const std::string bytes = root.Write();
  // A field that Read dropped would be missing from the second writing.
  EXPECT_EQ(tTableRoot::Read(bytes).Write(), bytes);
}

TEST(Tables, SayWhatIsWrongAndWhere) {
  Problems problems;
  ReadTables(
      Files({{"tables/tItem.csv", "id,itemType,diamondValue,colour\n1,Pets,,\n1,,many,\n,,,x\n4,,,,,\n"},
             {"tables/tAD.csv", "id,npcRoot\n1,\"abc\n"}}),
      problems);
  // A row is named by its id, or by its line if it has none. One fault doesn't hide the next: the
  // second row 1 is blamed for "many" and for its id.
  EXPECT_THAT(problems.Lines(),
              ElementsAre("tables/tAD.csv: line 2: a quote is never closed",
                          "tables/tItem.csv: the game knows no column colour",
                          "tables/tItem.csv, row 1: itemType is \"Pets\" but must be one of the known names",
                          "tables/tItem.csv, row 1: diamondValue is \"many\" but must be a whole number",
                          "tables/tItem.csv, row 1: another row has the same id",
                          "tables/tItem.csv, line 4: needs an id above 0",
                          "tables/tItem.csv, row 4: has 6 cells for 4 columns: is a comma outside quotes?"));
}

TEST(Tables, HaveOneNormalForm) {
  // Blanks and needless quotes go, 2 becomes its name, and the short last row is filled up with an
  // empty cell; Pets, which isn't a known name, stays.
  EXPECT_EQ(NormalForm("tItem", "id,itemType,icon\r\n 1 ,2,\"a\"\n2,,\"b,c\"\n3,Pets\n"),
            "id,itemType,icon\n1,ShopEmployee,a\n2,,\"b,c\"\n3,Pets,\n");
  EXPECT_EQ(NormalForm("tItem", "id,icon\n1,a,b\n"), "id,icon\n1,a,b\n")
      << "nothing that was written is lost";
  EXPECT_EQ(NormalForm("tItem", "id,spicon,new,icon\n1,,,a\n2,,,\n"), "id,new,icon\n1,,a\n2,,\n")
      << "columns without a value go, unless nobody knows them";
  // Known ids turn into names, as 20 into RunningSpeed, while 999 stays a number.
  EXPECT_EQ(NormalForm("tGlobal", "id,intValue\n20,3\nMoodRise,1\n999,2\n"),
            "id,intValue\nRunningSpeed,3\nMoodRise,1\n999,2\n");
}

TEST(Texts, ReportDoubleIdsAndUnknownLanguages) {
  Problems problems;
  const Texts texts =
      ReadTexts({"texts/a.csv", "texts/b.csv"},
                Files({{"texts/a.csv", "id,cn,id_\n5,五,lima\n"}, {"texts/b.csv", "id,cn,xx\n5,六,\n0,,\n"}}),
                problems);
  // The first file keeps text 5. Its column id_ holds the language id, as the plain name id is
  // taken by the number of the text.
  EXPECT_THAT(texts.at(5).words, ElementsAre(std::pair("cn", "五"), std::pair("id", "lima")));
  EXPECT_THAT(problems.Lines(), ElementsAre("texts/b.csv: unknown language xx",
                                            "texts/b.csv, line 2: text 5 stands in texts/a.csv already",
                                            "texts/b.csv, line 3: needs an id above 0, not \"0\""));
}

}  // namespace
}  // namespace Builder
