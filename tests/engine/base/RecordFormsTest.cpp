/*
 * Checks that a record described by its Fields comes back whole from JSON and Protocol Buffers,
 * and that broken input ends in a ReadError. FullRoom fills a sample and ExpectFull compares it as
 * JSON text, so the direct case and both round trips are judged by the same string. The other
 * tests hand literal text or bytes to the readers, to pin down what is tolerated, what is refused
 * and how a fault is worded.
 */
#include <gmock/gmock.h>

#include "engine/base/Json.h"
#include "engine/base/ProtocolBuffers.h"

namespace Engine {
namespace {

enum class Size { Small, Large };
constexpr auto NamesOf(Size) { return Names<Size>({{"Small", Size::Small}, {"Large", Size::Large}}); }

struct Slot {
  int32_t id = 0;
  std::vector<std::vector<int32_t>> rows;

  static constexpr auto Fields() {
    return FieldList(Field{"id", 1, &Slot::id}, Field{"rows", 2, &Slot::rows});
  }
  bool operator==(const Slot&) const = default;
};

// The defaults true and 3 are deliberate traps for a writer that drops zeros. unknownMembers has
// no entry in Fields, and the JSON text in ExpectFull shows no such member.
struct Room {
  bool open = true;
  int32_t level = 3;
  uint32_t stars = 0;
  int64_t time = 0;
  float rate = 0;
  double sum = 0;
  std::string name;
  Size size = Size::Small;
  Vector2 at{0, 0};
  DateTime since;
  Slot door;
  std::shared_ptr<Slot> desk;
  std::vector<std::shared_ptr<Slot>> slots;
  std::vector<float> rates;
  OrderedSet<std::string> tags;
  OrderedMap<int32_t, Slot> byId;
  std::string unknownMembers;

  static constexpr auto Fields() {
    return FieldList(
        Field{"open", 1, &Room::open}, Field{"level", 2, &Room::level}, Field{"stars", 20, &Room::stars},
        Field{"time", 4, &Room::time}, Field{"rate", 5, &Room::rate}, Field{"sum", 6, &Room::sum},
        Field{"name", 7, &Room::name}, Field{"size", 8, &Room::size}, Field{"at", 9, &Room::at},
        Field{"since", 10, &Room::since}, Field{"door", 11, &Room::door}, Field{"desk", 12, &Room::desk},
        Field{"slots", 13, &Room::slots}, Field{"rates", 14, &Room::rates}, Field{"tags", 15, &Room::tags},
        Field{"byId", 16, &Room::byId});
  }
};

Room FullRoom() {
  Room room;
  room.open = false;
  room.level = -1;
  // Above the int32_t limit of 2147483647 but within uint32_t, so a detour through a signed 32-bit
  // number would show.
  room.stars = 4000000000;
  room.time = -5;
  room.rate = 0.1f;
  room.sum = 1e300;
  room.name = "Büro \"1\"\n";
  room.size = Size::Large;
  room.at = {1.5f, -2};
  room.since = DateTime::FromParts({.year = 2024, .month = 2, .day = 29, .hour = 13});
  // The empty row in the middle has to survive; without it two rows would come back instead of
  // three.
  room.door = {7, {{1, 2}, {}, {3}}};
  // A Slot that holds only defaults is still different from a null pointer, so it must come back
  // as an object.
  room.desk = std::make_shared<Slot>();
  room.slots = {std::make_shared<Slot>(Slot{1, {}}), std::make_shared<Slot>()};
  room.rates = {0, 0.5f};
  // Unsorted on purpose: "b" before "a", and 9 before -4 below, show that insertion order is kept.
  room.tags = {"b", "a"};
  room.byId = {{9, {1, {}}}, {-4, {}}};
  return room;
}

void ExpectFull(const Room& room) {
  EXPECT_EQ(WriteJson(room),
            R"({"open":false,"level":-1,"stars":4000000000,"time":-5,"rate":0.1,"sum":1e+300,)"
            R"("name":"Büro \"1\"\n","size":1,"at":[1.5,-2.0],"since":1709211600000,)"
            R"("door":{"id":7,"rows":[[1,2],[],[3]]},"desk":{"id":0,"rows":[]},)"
            R"("slots":[{"id":1,"rows":[]},{"id":0,"rows":[]}],"rates":[0.0,0.5],"tags":["b","a"],)"
            R"("byId":{"9":{"id":1,"rows":[]},"-4":{"id":0,"rows":[]}}})");
}

TEST(RecordForms, BringBackEveryKindOfMember) {
  ExpectFull(FullRoom());
  ExpectFull(ReadJson<Room>(WriteJson(FullRoom())));
  ExpectFull(ReadProtocolBuffers<Room>(WriteProtocolBuffers(FullRoom())));
}

TEST(Json, ReadsWhatOthersWrite) {
  // Numbers may come as text or with a zero fraction, enums by name and vectors as objects. The
  // unknown member "new" is skipped, the repeated "x" enters the set once, and the absent "open"
  // keeps its default.
  const Room room = ReadJson<Room>(
      R"({"level":"12","stars":3.0,"size":"Large","at":{"x":1,"y":2},"name":null,"new":[{}],"tags":["x","x"]})");
  EXPECT_EQ(room.level, 12);
  EXPECT_EQ(room.stars, 3u);
  EXPECT_EQ(room.size, Size::Large);
  EXPECT_EQ(room.at, Vector2(1, 2));
  EXPECT_TRUE(room.open);
  EXPECT_THAT(room.tags, ::testing::ElementsAre("x"));
}

TEST(Json, SaysWhereAFaultIs) {
  // Syntax faults are placed by line and column: in the first case the stray bracket is the ninth
  // character after the line break. Faults of value are placed by member path instead. The
  // integers lie just outside their types, such as 2147483648 for int32_t.
  const struct {
    std::string text, fault;
  } cases[] = {
      {"{\"level\":1,\n \"name\":]}", "line 2, column 9: is not JSON"},
      {"", "line 1, column 1: is not JSON"},
      {R"({"byId":{"4":{"rows":[[1],[2,"x"]]}}})", "byId.4.rows[1][1]: is not a number of this kind"},
      {R"({"level":2147483648})", "level: is not a number of this kind"},
      {R"({"stars":-1})", "stars: is not a number of this kind"},
      {R"({"time":9223372036854775808})", "time: is not a number of this kind"},
      {R"({"level":1.5})", "level: is not a number of this kind"},
      {R"({"at":[1,2,3]})", "at: is not a vector of this length"},
      {std::string(100000, '['), "is nested too deeply"},
  };
  for (const auto& [text, fault] : cases) {
    try {
      ReadJson<Room>(text);
      ADD_FAILURE() << "accepted " << text.substr(0, 60);
    } catch (const ReadError& error) {
      EXPECT_EQ(error.what(), fault);
    }
  }
}

TEST(Json, KeepsTheOrderOfFreeText) {
  Json json = Json::Parse(R"({"b":[1,"2",3.5,true,null],"a":{}})");
  EXPECT_EQ(json["b"][1].Integer(), 2);
  // Looking up what is absent yields an empty value and adds nothing, as the text written below
  // has no "x".
  EXPECT_TRUE(json["x"][7].Empty());
  json.Set("c", 0.1f);
  // Setting an existing name replaces its value in place, so "b" stays first while the new "c"
  // goes to the end.
  json.Set("b", "\x01");
  EXPECT_EQ(json.Write(), R"({"b":"\u0001","a":{},"c":0.1})");
}

TEST(ProtocolBuffers, LeavesOutOnlyWhatIsZeroByDefault) {
  Slot slot;
  EXPECT_EQ(WriteProtocolBuffers(slot), "");
  slot.id = 150;
  // Key 0x08 is field 1 as a varint; 0x96 0x01 gives 22 + 1 * 128 = 150.
  EXPECT_EQ(WriteProtocolBuffers(slot), "\x08\x96\x01");

  Room room;
  // These zeros differ from the defaults true and 3. Were they left out, the reader would bring
  // the defaults back.
  room.open = false;
  room.level = 0;
  const Room back = ReadProtocolBuffers<Room>(WriteProtocolBuffers(room));
  EXPECT_FALSE(back.open);
  EXPECT_EQ(back.level, 0);
}

TEST(ProtocolBuffers, KeepsMembersOfNewerVersions) {
  const std::string newer("\xA8\x06\x05\x10\x07\xB2\x06\x02hi", 10);  // 101: 5, level: 7, 102: "hi"
  const Room room = ReadProtocolBuffers<Room>(newer);
  EXPECT_EQ(room.level, 7);
  // Fields 101 and 102 belong to no member, yet their bytes are written again after the known
  // ones, in their old order.
  EXPECT_THAT(WriteProtocolBuffers(room), ::testing::EndsWith(std::string("\xA8\x06\x05\xB2\x06\x02hi", 8)));
}

TEST(ProtocolBuffers, ReadsUnpackedListsAndRefusesBrokenBytes) {
  // Key 0x75 is field 14 with four raw bytes. Each occurrence adds one element, although the list
  // could also come packed under a single key.
  EXPECT_THAT(ReadProtocolBuffers<Room>(std::string("\x75\0\0\0\x3F\x75\0\0\x80\x3F", 10)).rates,
              ::testing::ElementsAre(0.5f, 1.0f));
  const std::string whole = WriteProtocolBuffers(FullRoom());
  for (size_t length = 0; length < whole.size(); ++length) {
    try {
      ReadProtocolBuffers<Room>(whole.substr(0, length));  // ends between two members or is refused
    } catch (const ReadError&) {
    }
  }
  // Key 0x0A gives field 1 a length, but open is a bool and needs a varint.
  EXPECT_THROW(ReadProtocolBuffers<Room>("\x0A\x01\x01"), ReadError);
  EXPECT_THROW(ReadProtocolBuffers<Room>("\x72\x03\0\0\0"), ReadError);
}

}  // namespace
}  // namespace Engine
