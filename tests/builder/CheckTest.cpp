/*
 * Breaks content in known places and looks for the problem that the builder's checks report, as a
 * line of text. One test works on the game's real tables, one on a scene made up from their rows,
 * and two on small templates of their own. The checks get a Content or a node and add to a
 * Problems, whose Lines() the tests compare. In the test of the tables, problems that were there
 * before are taken off, so the content needn't be perfect.
 */
#include <gmock/gmock.h>

#include "builder/check/Content.h"
#include "builder/check/Sides.h"
#include "engine/app/RegisterEngine.h"
#include "engine/render/TownPackage.h"
#include "engine/scene/Nodes.h"
#include "engine/ui/Image.h"
#include "presentation/Presentation.h"

namespace Builder {
namespace {

using namespace Nuvor::Game;
using ::testing::Contains;
using ::testing::ElementsAre;
using ::testing::HasSubstr;

// A row to write to. FindRow gives a const row, but the table itself isn't const here, so the cast
// is allowed. The id must exist, as the result is dereferenced at once.
template <class T>
T& At(ScTable<T>& table, uint32_t id) {
  return const_cast<T&>(*FindRow(table, id));
}

std::vector<std::string> ProblemsOf(const Content& content) {
  Problems problems;
  CheckAll(content, problems);
  return problems.Lines();
}

// Breaks the game's own content in one place at a time, each of which would hang or crash the game.
TEST(Check, FindsWhatWouldStopTheGame) {
  // What goes wrong in reading is gathered apart and not looked at: the test is about CheckAll.
  Problems unread;
  Content whole = ReadContent("content", "build/no package", unread);
  // There is no package to look into, so every file counts as present. The case about the font
  // puts in an answer of its own.
  whole.exists = [](const std::string&) { return true; };
  // The unbroken content may have problems, too, which must not pass for those of a case.
  const std::vector<std::string> before = ProblemsOf(whole);

  // break_ is a plain function pointer, so the lambdas can't capture and have to work on the
  // content they are given. Some problems show up in another row or table than the one that was
  // changed, since the checks follow references. Two examples: "[[50],[100" has ten characters, so
  // the JSON breaks off at column 11; and in "[[50],[]]" the empty step counts as 0, which isn't
  // above 50.
  const struct {
    void (*break_)(Content& content);
    std::string problem;
  } cases[] = {
      {[](Content& c) {
         // Three rooms have to change: a single one that stands there from the start with
         // furniture would let loading end.
         At(c.tables.tRoomType, 102101).tFloor_list = "[[103104]]";
         At(c.tables.tRoomType, 102102).tFloor_list = "[[103101]]";
         At(c.tables.tRoomType, 102107).tFloor_list = "[[103121]]";
       },
       "tables/tRoomList.csv, row 101201, room_list: no room stands there from the start with furniture in "
       "it: loading "
       "never ends"},
      {[](Content& c) { std::erase(At(c.tables.tRoomList, 101202).room_list, 102202); },
       "tables/tRoomList.csv, row 101202, room_list: lacks ManagerRoom_104"},
      {[](Content& c) {
         // A circle of two: 102104 waits for 102106, which waits for 102104, so neither can be the
         // first.
         At(c.tables.tRoomType, 102104).unlock_room = 102106;
         At(c.tables.tRoomType, 102106).unlock_room = 102104;
       },
       "tables/tRoomType.csv, row 102104, unlock_room: leads back to this room"},
      {[](Content& c) { At(c.tables.tRoomType, 102101).tRoomProgress = "[[50],[100"; },
       "tables/tRoomType.csv, row 102101, tRoomProgress: line 1, column 11: is not JSON"},
      {[](Content& c) { At(c.tables.tRoomType, 102101).tRoomProgress = "[[50],[100000]]"; },
       "tables/tRoomType.csv, row 102101, tRoomProgress: 100000 is out of reach"},
      {[](Content& c) { At(c.tables.tRoomType, 102101).tRoomProgress = "[[50],[]]"; },
       "tables/tRoomType.csv, row 102101, tRoomProgress: 0 must be above 50"},
      {[](Content& c) {
         // outBack shoots past its target before it settles. Growing from 0 to 1, as in Fine, it
         // passes 1, which does no harm; shrinking from 1 to 0, as in Bad between time 1 and 2, it
         // falls below 0 and turns the picture inside out. inBack swings the other way at its
         // start instead, above 1, and reaches 0 from above.
         c.clips["Pop.clips"] = Engine::ClipSet::Parse(
             "<Clips><Clip name='pop'>"
             "<Track path='Fine' member='scale' ease='outBack' keys='0 0; 1 1'/>"
             "<Track path='Fine' member='scale' ease='inBack' keys='2 1; 3 0'/>"
             "<Track path='Bad' member='scale' ease='outBack' keys='0 0 1; 1 1 1; 2 0 1'/></Clip></Clips>");
       },
       "Pop.clips, pop, Bad: outBack goes beyond a size of 0, and comes back inside out: let it go with "
       "inBack"},
      {[](Content& c) { At(c.tables.tFurniture, 10310403).level = 13; },
       "tables/tFurniture.csv: the levels of 103104 must run 1, 2, 3 ...: look at level 4"},
      {[](Content& c) {
         // The circle closes through the order of the levels: 10310402 needs 10310401 before it,
         // which now asks for 10311102; that needs 10311101, which asks for 10310402 again.
         At(c.tables.tFurniture, 10310401).hire_condition = 10311102;
         At(c.tables.tFurniture, 10311101).hire_condition = 10310402;
       },
       "tables/tFurniture.csv, row 10310402: can never be bought: its conditions ask for it in the end"},
      {[](Content& c) { At(c.tables.tGuideGroup, 1002).reGuideIdOnBreak = 0; },
       "tables/tGuideGroup.csv, row 1002, reGuideIdOnBreak: is missing: once it was cut short, no lesson "
       "behind "
       "it would ever come"},
      {[](Content& c) { At(c.tables.tSceneCg, 2).endByEvent = 0; },
       "tables/tGuideLogic.csv, row 101802, cgId: never ends by itself"},
      {[](Content& c) {
         // Now this answer has a price as well. The problem is told at row 7 of the conditions,
         // not at event 702, which was changed.
         At(c.tables.tTreeholeEvent, 702).object1 = {2, 3000};
       },
       "tables/tTreeholeCondition.csv, row 7, dtAsset: each answer costs something: who can't pay couldn't "
       "go on"},
      {[](Content& c) { At(c.tables.tTreeholeCondition, 14).starneed = 20; },
       "tables/tTreeholeCondition.csv, row 14, starneed: always brings pet 2012: it must come after story 6"},
      {[](Content& c) { At(c.tables.tPhoneCondition, 13).condition = 104025; },
       "tables/tCompany.csv, row 104025, lockstate: nobody who can come introduces it"},
      {[](Content& c) {
         At(c.tables.tEmergency, 201).room_category = {Nuvor::Game::RoomCategory::PropertyCenter};
       },
       "tables/tEmergency.csv, row 201, room_category: PropertyCenter can't be repaired: no way leads there"},
      {[](Content& c) { At(c.tables.tProperty, 101202).starNeed = 5000; },
       "tables/tProperty.csv, row 101202: asks for 5000 stars"},
      {[](Content& c) { c.tables.tPetSnacks.items.pop_back(); },
       "tables/tPetSnacks.csv: must have exactly three rows"},
      {[](Content& c) { c.tables.tIngredientpoint.items.resize(4); },
       "tables/tIngredientpoint.csv: the screen has room for 3, not 4"},
      {[](Content& c) { At(c.tables.tShopItem, 8001).item_content.push_back(1013); },
       "tables/tShopItem.csv, row 8001, item_content: the screen has room for 2, not 3"},
      {[](Content& c) { At(c.tables.tWealthLimit, 2).id = 20; },
       "tables/tWealthLimit.csv, row 20: the ids must run 1, 2, 3 ..."},
      {[](Content& c) { At(c.tables.tGlobal, 1).intArrValue[5] = 0; },
       "tables/tGlobal.csv, row 1: the last two values must be above 0, or the clock stands still"},
      {[](Content& c) { At(c.tables.tGlobal, 24).intArrValue.pop_back(); },
       "tables/tGlobal.csv, row 24: must have 4 values, not 3"},
      {[](Content& c) { At(c.tables.tCompany, 104001).employee_appearance.clear(); },
       "tables/tCompany.csv, row 104001, employee_appearance: must not be empty: the game draws from it"},
      {[](Content& c) { At(c.tables.tStoretype, 105102).SPingredientID = 6701; },
       "tables/tStoretype.csv, row 105102, SPingredientID: supplier 3 doesn't give 6701"},
      {[](Content& c) { At(c.tables.tStoretype, 105102).SPingredientID = 6602; },
       "tables/tIngredientpoint.csv, row 3, ingredient: no store needs 6702"},
      {[](Content& c) { At(c.tables.tGlobal, 206).intArrValue[0] = 6601; },
       "tables/tGlobal.csv, row 206: shows 6601, which nothing gives the player"},
      {[](Content& c) { At(c.tables.tPets, 2001).ingredientID[0] = 6101; },
       "tables/tPets.csv, row 2001, ingredientID: 6101 finds no partner on the board: nothing else gives it"},
      {[](Content& c) { At(c.tables.tMenu, 107012).mixtureRate = 5000; },
       "tables/tMenu.csv, row 107001, mixtureRate: comes once in more than 50 tries"},
      {[](Content& c) { At(c.tables.tMenu, 107001).unlockLevel.pop_back(); },
       "tables/tMenu.csv, row 107001, unlockLevel: must have 2 values, not 1"},
      {[](Content& c) { At(c.tables.tDropGroup, 9411).itemsCount.clear(); },
       "tables/tDropGroup.csv, row 9411, itemsCount: must have as many values as itemIdGroups"},
      {[](Content& c) { At(c.tables.tCompany, 104001).base_rent.pop_back(); },
       "tables/tCompany.csv, row 104001, base_rent: must have as many values as expMax"},
      {[](Content& c) { At(c.tables.tShopPrice, 1002).iapId_en = At(c.tables.tShopPrice, 1001).iapId_en; },
       "tables/tShopPrice.csv, row 1002: sells domvale.1001.en like row 1001"},
      {[](Content& c) {
         // 103104 is furniture, while the last value is looked up among the staff types.
         At(c.tables.tTask, 3004).taskRequire = {1, 1, 103104};
       },
       "tables/tTask.csv, row 3004, taskRequire: tPropertyStaffType has no row 103104"},
      {[](Content& c) { At(c.tables.tTask, 1010).taskRequire = {60}; },
       "tables/tTask.csv, row 1010: asks for 60 stars before row 1011, which needs only 52"},
      {[](Content& c) {
         At(c.tables.tTask, 3028).taskRequire = {25, 5};
       },
       "tables/tTask.csv, row 3028, taskRequire: asks for 25 companies at level 5"},
      {[](Content& c) { At(c.tables.tTask, 1048).taskRequire = {520}; },
       "tables/tTask.csv, row 1048: asks for 520 stars"},
      {[](Content& c) { At(c.tables.tActivity, 1008).reward = 25; },
       "tables/tActivity.csv: what can be done for ever brings 90 points a day, and a gift needs 100"},
      {[](Content& c) {
         At(c.tables.tStoretype, 105101).defaultOderrate = {12, 30};
       },
       "tables/tStoretype.csv, row 105101, defaultOderrate: leaves no time between two orders"},
      {[](Content& c) { At(c.tables.tShopItem, 1001).dropId = 7; },
       "tables/tShopItem.csv, row 1001, dropId: tDropGroup has no row 7"},
      {[](Content& c) {
         // The rows that stay are still sound; what lacks is one that the code asks for by its
         // number.
         std::erase_if(c.tables.tAudioRes.items, [](const auto& row) { return row.id == 14; });
       },
       "tables/tAudioRes.csv: row 14 is missing, which the code knows"},
      {[](Content& c) { c.texts.erase(19); }, "texts/interface.csv: there is no text 19"},
      {[](Content& c) { c.texts.at(19).words.erase("vn"); }, "texts/interface.csv, text 19: vn is empty"},
      {[](Content& c) { c.texts.at(13001).words["jp"] = "とても長い名前の会社は看板からはみ出します"; },
       "texts/companies.csv: text 13001 is too long for a name in jp"},
      {[](Content& c) { c.texts.at(203).words["en"] = "no place"; },
       "texts/interface.csv, text 203: cn and en have different places like {0}"},
      {[](Content& c) { c.exists = [](const std::string& path) { return path != "UI/Font/font_cn.asset"; }; },
       "UI/Font/font_cn.asset: the package lacks it"},
      {[](Content& c) { c.debugSetting.frameTimeout = 0.015f; },
       "settings/Debugsetting.json: frameTimeout must be 0.5: nothing is loaded after a longer frame"},
      {[](Content& c) { c.loadingSetting._loadUi = Nuvor::Base::AssetFrom::Bundle; },
       "settings/LoadingSetting.json: only Resource works"},
  };
  for (const auto& [break_, problem] : cases) {
    // A copy, so that the damage of one case doesn't reach the next.
    Content content = whole;
    break_(content);
    std::vector<std::string> fresh = ProblemsOf(content);
    // Whole lines are compared, so a problem that was there before is dropped even if the case
    // would cause it as well.
    std::erase_if(fresh, [&](const std::string& line) { return std::ranges::count(before, line) > 0; });
    // One break may bring several problems; the wanted one has to be among them.
    EXPECT_THAT(fresh, Contains(HasSubstr(problem)));
  }
}

// The scene that the rows of the first building ask for.
std::string SceneOf(const Content& content) {
  std::string rooms;
  for (const int32_t id : content.tables.tRoomList.items[0].room_list) {
    // A copy, since the content is const and OnLoaded changes the row: floor_list is read after
    // it, while the table holds the text tFloor_list.
    Tables::tRoomType room = *FindRow(content.tables.tRoomType, id);
    room.OnLoaded();
    rooms += "<Node name='" + room.object_name + "'><Node name='furniture'>";
    for (const auto& slot : room.floor_list) {
      // Named after the first and the third value of the slot, as in 103104_1; {0} and {1} count
      // the arguments, not the slot.
      rooms += Engine::Format("<Node name='{0}_{1}'><Node name='std'/></Node>", slot[0], slot[2]);
    }
    // The toilet needs two places to queue. The other rooms get them, too, and the check has
    // nothing against it.
    rooms += "</Node><Node name='PlaceEntry'><Node name='First'/><Node name='Second'/></Node></Node>";
  }
  std::string visitors = "<Node name='EventNight'><Node name='targetPt'/></Node>", cars;
  for (const auto& visitor : content.tables.tAD.items) {
    // The visitors go below EventPos, but the nodes named by eventPos stand beside it, directly
    // below Dynamic.
    visitors += "<Node name='" + visitor.npcRoot + "'><Node name='spawnPt'/><Node name='targetPt'/></Node>";
    cars += "<Node name='" + visitor.eventPos + "'/>";
  }
  return "<Template><Node name='@Scene_Root'><Node name='StaticScene'><Node name='Rooms'>" + rooms +
         "</Node></Node><Node name='Dynamic'><Node name='CameraInfo'><Node name='Capsule'/></Node>"
         "<Node name='BuildingName'><Node name='text'/></Node><Node name='DeliveryPerson'/>"
         "<Node name='Bus'/><Node name='Car'/><Node name='BatEvent'/><Node name='EventPos'>" +
         visitors + "</Node>" + cars +
         "</Node>"
         "<Node name='Map'><Node name='A*'/></Node><Node name='RandomPoint'><Node "
         "name='Door'/></Node></Node></Template>";
}

TEST(Check, ComparesScenesWithTheirRows) {
  Problems unread;
  Content content = ReadContent("content", "build/no package", unread);
  // One model is missing in all cases below, which shows that the search for models goes on when
  // something else is wrong.
  content.exists = [](const std::string& path) { return path != "Model/furniture/103104_3_std.prefab"; };
  // SceneOf makes the scene of the first building alone, so the other rows have to go.
  content.tables.tRoomList.items.resize(1);
  const std::string name = content.tables.tRoomList.items[0].scene_name, scene = SceneOf(content);

  const auto problemsWith = [&](std::string_view from, std::string_view to) {
    std::string changed = scene;
    // Changes the first place where from occurs. It must occur, otherwise find gives npos and
    // replace throws. An empty from is found at 0 and leaves the scene as it is, for the case
    // without a mistake.
    changed.replace(changed.find(from), from.size(), to);
    // Overwrites the scene of the call before, and changed starts from the whole one, so mistakes
    // don't add up.
    content.scenes[name] = Engine::Template::Parse(changed, name);
    Problems problems;
    CheckScenes(content, problems);
    return problems.Lines();
  };
  const std::string model = name + ": the package has no Model/furniture/103104_3_std.prefab";
  EXPECT_THAT(problemsWith("", ""), ElementsAre(model));
  EXPECT_THAT(problemsWith("Capsule", "Cap"),
              ElementsAre(name + ": lacks Dynamic/CameraInfo/Capsule", model));
  EXPECT_THAT(problemsWith("103104_1", "x"), ElementsAre(model, HasSubstr("lacks furniture/103104_1")));
  // Each room ends with a Second, so the text reaches into the name of the next room to hit the
  // one before ShuiDianFang, which is the toilet.
  EXPECT_THAT(problemsWith("<Node name='Second'/></Node></Node><Node name='ShuiDianFang",
                           "</Node></Node><Node name='ShuiDianFang"),
              ElementsAre(model, name + ": Toilet_102 needs PlaceEntry with two places to queue"));
  // A wrong name is told twice: the room that the row wants is missing, and one is there that no
  // row wants.
  EXPECT_THAT(
      problemsWith("Toilet_102", "Bath"),
      ElementsAre(model, name + ": lacks StaticScene/Rooms/Toilet_102", HasSubstr("has a room Bath")));
}

struct Badge {
  // Asks for an Image, while the template in the test below has a bare node at Icon.
  Engine::Ref<Engine::Image> icon;
  static Engine::NodeList<Badge> Nodes() { return {{"Icon", &Badge::icon}}; }
};

TEST(Check, FindsNodesThatATemplateLacks) {
  Engine::RegisterEngineClasses();
  Engine::TownPackage package;
  package.Add("Badge.xml", "<Template><Node name='Badge'><Node name='Icon'/></Node></Template>");
  // One class used with two templates: the first is there but lacks the Image, the second isn't in
  // the package.
  Engine::TemplateUses::Add<Badge>("Badge");
  Engine::TemplateUses::Add<Badge>("Medal");
  Problems problems;
  Content content;
  content.exists = &Engine::Package::Exists;
  CheckNodes(content, problems);
  EXPECT_THAT(problems.Lines(), Contains("Badge: has no Image at \"Icon\""));
  EXPECT_THAT(problems.Lines(), Contains("Medal: the package has no such template"));
}

TEST(Check, FindsWhatEndsBeforeAWideWindow) {
  Engine::RegisterEngineClasses();
  Nuvor::Framework::Presentation::RegisterClasses();
  // Seven walls of 720, from -2160 in steps of 720, have the middle of the last at 2160, so they
  // reach 2520 to either side. With six the last stands at 1440 and the right side ends at 1800. A
  // fill inside KeepsWidth ends with its parent, though it is a fill. The box of 500 by 500 stands
  // for things that needn't reach the sides, and isn't reported.
  const struct {
    std::string screen;
    bool ends;
  } cases[] = {
      {"<Image name='Wall' box='fill'/>", false},
      {"<Image name='Wall' box='c 0 0 720 1280'/>", true},
      {"<Image name='Wall{i}' count='7' box='c -2160 0 720 1280' step='720 0'/>", false},
      {"<Image name='Wall{i}' count='6' box='c -2160 0 720 1280' step='720 0'/>", true},
      {"<Node name='Room' box='fill' with='KeepsWidth'><Image name='Wall' box='fill'/></Node>", true},
      {"<Image name='Window' box='c 0 0 500 500'/>", false}};
  for (const auto& test : cases) {
    // The Hall fills the window, so what ends too early is the part from the case and not its
    // parent.
    const auto screen = Engine::Template::Parse(
        "<Template><Node name='Hall' box='fill'>" + test.screen + "</Node></Template>", "Hall");
    Problems problems;
    CheckSides("Hall", *screen->Make(), problems);
    // One line for each case that ends, even where both sides do, as with the single wall of 720.
    EXPECT_EQ(problems.Lines().size(), test.ends ? 1u : 0u) << test.screen;
  }
}

}  // namespace
}  // namespace Builder
