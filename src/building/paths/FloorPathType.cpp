/*
 * Turns the name of a route into the number that route files hold for it. AllKeys puts the names
 * together from a room and a destination and counts their numbers up within each run;
 * FloorPathByName builds that table at its first call and keeps it for the later ones.
 */
#include "building/paths/FloorPathType.h"

#include <initializer_list>
#include <string>
#include <unordered_map>

#include "engine/base/OrderedMap.h"

namespace Nuvor::Game {
namespace {

using Keys = std::unordered_map<std::string, int32_t, Engine::TextHash, std::equal_to<>>;

// Route files hold the numbers, so a name keeps its number for ever.
Keys AllKeys() {
  Keys keys;
  // Numbers follow the order of the list, so a new ending may go only at the end of a run, and
  // only where the next number is free. From 100, "" and "ToGate" become 100 and 101.
  const auto add = [&](int32_t first, const std::string& start, std::initializer_list<const char*> ends) {
    for (const char* end : ends) keys.emplace(start + end, first++);
  };
  const auto addOffices = [&](int32_t first, const std::string& start, int from, int last) {
    for (int office = from; office <= last; ++office) keys.emplace(start + std::to_string(office), first++);
  };

  for (int office = 1; office <= 12; ++office) {
    // Office 1 has 1 to 13. The others start at 1000 + 100 * office: "Office_3" is 1300 and
    // "Office_3ToGate" 1301.
    add(office == 1 ? 1 : 1000 + 100 * office, "Office_" + std::to_string(office),
        {"", "ToGate", "ToToilet_102", "ToMeetingRoom_101", "ToToilet_109", "ToToilet_112",
         "ToMeetingRoom_108", "ToMeetingRoom_111", "ToRestRoom_106", "ToEntertainmentRoom_107", "ToGym_110",
         "ToTranslate", "FixToTranslate"});
  }

  const std::string manager = "ManagerRoom_104";
  add(100, manager, {"", "ToGate"});
  // The offices come in three groups with other rooms between them: 1 to 5 have 102 to 106, 6 to 8
  // have 109 to 111, and 9 to 12 have 113 to 116.
  addOffices(102, manager + "ToOffice_", 1, 5);
  add(107, manager, {"ToToilet_102", "ToMeetingRoom_101"});
  addOffices(109, manager + "ToOffice_", 6, 8);
  add(112, manager, {"ToTranslate"});
  addOffices(113, manager + "ToOffice_", 9, 12);
  add(117, manager,
      {"ToToilet_109", "ToToilet_112", "ToMeetingRoom_108", "ToMeetingRoom_111", "ToRestRoom_106",
       "ToEntertainmentRoom_107", "ToGym_110"});

  const std::string property = "PropertyCenter_100";
  add(200, property, {"", "ToGate"});
  addOffices(202, property + "ToOffice_", 1, 12);
  add(214, property,
      {"ToToilet_102", "ToMeetingRoom_101", "ToTranslate", "ToMeetingRoom_108", "ToMeetingRoom_111",
       "ToRestRoom_106", "ToEntertainmentRoom_107", "ToGym_110"});

  // Each room has a block of a hundred, of which four numbers are used: "Toilet_102" starts at 300
  // and "Gym_110" at 1100, just below office 2 at 1200.
  int32_t first = 300;
  for (const char* room : {"Toilet_102", "MeetingRoom_101", "Toilet_109", "Toilet_112", "RestRoom_106",
                           "EntertainmentRoom_107", "MeetingRoom_108", "MeetingRoom_111", "Gym_110"}) {
    add(first, room, {"", "ToGate", "ToTranslate", "FixToTranslate"});
    first += 100;
  }

  addOffices(2300, "TakeOutRackToOffice_", 1, 12);
  add(2312, "TakeOutRack", {"2ToTranslate2", "3ToTranslate3"});
  // These five and the circles below must agree with the enumerators of EFloorPathType.
  add(10000, "",
      {"GateToBus", "GateToDismiss", "TakeOutRack1ToDeliver", "GateToManagerCar",
       "DeliverTranslateToTranslate1"});
  addOffices(20000, "Circle", 1, 7);
  return keys;
}

}  // namespace

EFloorPathType FloorPathByName(std::string_view name) {
  static const Keys keys = AllKeys();
  const auto found = keys.find(name);
  return found == keys.end() ? EFloorPathType::None : static_cast<EFloorPathType>(found->second);
}

}  // namespace Nuvor::Game
