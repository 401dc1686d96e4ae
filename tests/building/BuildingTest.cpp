/*
 * Fills the tables with a small world whose numbers the building tests calculate with. Rooms refer
 * to furniture, staff and other rooms by id, and tenants to furniture rows, so an id changed in
 * one table has to be changed in the others too. Many expected values in the tests are sums of
 * these figures, such as a power use of 2 * 2 + 1 at the start. Tests that need other rows fill
 * that table again after the setup.
 */
#include "building/BuildingTest.h"

namespace Nuvor::Game {

void BuildingTest::FillTables() {
  FillSettings({{Setting::DiamondItem, 1},
                {Setting::CashItem, 2},
                {Setting::StarItem, 3},
                {Setting::NetWorthItem, 5},
                {Setting::Clock, 0, {8, 20, 8, 20, 30, 60}},
                {Setting::UnsatisfiedRent, 500},
                {Setting::OfficeDesk, 103104},
                {Setting::SecondOffice, 102104},
                {Setting::RoomWithGift, 0, {102105, 30000}},
                {Setting::ManagersHours, 0, {7, 21}},
                {Setting::OfflineHours, 2},
                {Setting::MoodLimits, 0, {30, 60, 90, 1000000}},
                {Setting::MoodRates, 0, {500, 800, 1000, 1200}},
                {Setting::EmployeeExperience, 10},
                {Setting::BossDesk, 103101},
                {Setting::SecretaryDesk},
                {Setting::OfflineManagerDesk},
                {Setting::OnlineManagerDesk},
                {Setting::RenamingPrice, 50},
                {Setting::PiggyNeeds, 0, {2}},
                {Setting::LadderTime, 604800},
                {Setting::WalkingSpeed, 2000},
                {Setting::RunningSpeed, 3},
                {Setting::MoodRise, 1},
                {Setting::MoodFall, 1000},
                {Setting::HighSpiritsBelow, 80},
                {Setting::HighSpiritsMood, 85},
                {Setting::HighSpiritsSeconds, 60},
                {Setting::HighSpiritsPause, 300},
                {Setting::FirstMeetingHour, 14},
                {Setting::BusStop, 8},
                {Setting::BusPassengers, 1000},
                {Setting::FoodMood, 60},
                {Setting::WorkClips, 0, {}, "[\"type{0}\"]"}});
  // Both buildings have a room named Office_1, but under different ids, 102101 and 102201. The
  // tests of moving house depend on this, because saved rooms are found by name.
  Fill<Tables::tRoomList>(
      R"([{"id":101201,"room_list":[102101,102102,102103,102104,102105,102106,102107],"floor_count":1},
      {"id":101202,"room_list":[102201,102210],"floor_count":2}])");
  // In tFloor_list a pair gives a place and the level it starts with, and a single id gives a
  // place that starts empty. So Office_1 begins with two desks of level 1 and has room for a third
  // desk and a printer. Its tRoomProgress is reached at 40, 50 and 90, while the two desks bring
  // 10 each, which makes it start at 20.
  Fill<Tables::tRoomType>(R"([
      {"id":102101,"object_name":"Office_1","room_category":1,"floor_belong":1,"deskNeed":2,"times_threshold":100,
       "tFloor_list":"[[103104,1],[103104,1],[103104],[103111]]","tRoomProgress":"[[40],[50],[90]]"},
      {"id":102102,"object_name":"ManagerRoom_104","room_category":6,"tFloor_list":"[[103101,1]]",
       "tPropertystaff_list":"[[106011]]","propertystaff_seat":[0]},
      {"id":102103,"object_name":"PropertyCenter_100","room_category":2,"floor_belong":1,"unlock_require":1000,
       "tFloor_list":"[[103131,1],[103131]]","tPropertystaff_list":"[[106001],[106001]]","propertystaff_seat":[0,1]},
      {"id":102104,"object_name":"Office_2","room_category":1,"unlock_room":102106,"unlock_require":2000,"star":2,
       "unlock_times":90,"tFloor_list":"[[103104,1],[103104]]"},
      {"id":102105,"object_name":"Office_3","room_category":1,"unlock_require":500},
      {"id":102106,"object_name":"Toilet_102","room_category":4,"unlock_require":500,"unlock_times":60,
       "times_threshold":60,"floor_belong":1,"threshold":100,"formula":0,"tFloor_list":"[[103141,1]]"},
      {"id":102107,"object_name":"ShuiDianFang_103","room_category":5,"tFloor_list":"[[103121,1],[103121]]"},
      {"id":102201,"object_name":"Office_1","room_category":1,
       "tFloor_list":"[[103104,1],[103104,1],[103104],[103111],[103104,2]]"},
      {"id":102210,"object_name":"Office_5","room_category":1,"tFloor_list":"[[103104,1]]"}])");
  // The id is the furniture_id followed by two digits for the level, so 10310402 is desk 103104 at
  // level 2. Furniture with a negative power_consume uses power and the generator's positive one
  // supplies it. Values are totals for the level, not steps: raising a desk from level 1 to 2
  // takes 4 - 2 = 2 more power.
  Fill<Tables::tFurniture>(R"([
      {"id":10310401,"furniture_id":103104,"level":1,"rent_addition":20,"power_consume":-2,"progressValue":10},
      {"id":10310402,"furniture_id":103104,"level":2,"rent_addition":30,"power_consume":-4,"progressValue":20},
      {"id":10310403,"furniture_id":103104,"level":3,"rent_addition":45,"power_consume":-5,"progressValue":30},
      {"id":10311101,"furniture_id":103111,"level":1,"rent_addition":-9,"power_consume":-3,"progressValue":10},
      {"id":10311102,"furniture_id":103111,"level":2,"rent_addition":45,"power_consume":-5,"progressValue":20},
      {"id":10312101,"furniture_id":103121,"level":1,"power_consume":10},
      {"id":10312102,"furniture_id":103121,"level":2,"power_consume":16},
      {"id":10310101,"furniture_id":103101,"level":1,"rent_addition":30,"power_consume":-1},
      {"id":10314101,"furniture_id":103141,"level":1,"time":10},
      {"id":10313101,"furniture_id":103131,"level":1,"power_consume":-1,"progressValue":10,"time":-2}])");
  Fill<Tables::tFurnitureType>(R"([{"id":103131,"type":3}])");
  Fill<Tables::tPropertyStaff>(
      R"([{"id":10600101,"furniture_id":106001,"level":1,"time":30,"progressValue":10},
      {"id":10600102,"furniture_id":106001,"level":2,"time":28,"progressValue":20}])");
  // The first tenant's facility_requirement names rows of tFurniture: desks of level 2 and a
  // printer of level 1. Its three base rents belong to its levels 1 to 3. The second tenant wants
  // nothing, which keeps rent sums simple.
  Fill<Tables::tCompany>(R"([
      {"id":104001,"base_rent":[100,125,150],"facility_requirement":[10310402,10311101],"starWork":[9,0],
       "endWork":[18,0],"stayTime":3600,"expMax":[100,250],"expBasic":7,"employee_appearance":[1]},
      {"id":104002,"base_rent":[60],"starWork":[9,0],"endWork":[18,0],"stayTime":60,"expMax":[100]}])");
  Fill<Tables::tEmployeeName>(R"([{"id":4},{"id":5}])");
  Fill<Tables::tEmployeePrefab>(R"([{"id":1,"character_prefab":"emp01"}])");
  // Without rows here no room breaks down by itself. Tests of breakdowns put in their own.
  Fill<Tables::tEmergency>("[]");
  Fill<Tables::tAudioRes>("[]");
  Fill<Tables::tProperty>(R"([{"id":101201,"reward_index":500,"offline_reward_limit":20000}])");
  Fill<Tables::tWealthLimit>(R"([{"id":1,"wealth_limit":40000}])");
}

}  // namespace Nuvor::Game
