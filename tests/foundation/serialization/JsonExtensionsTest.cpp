/*
 * Pins the saved form of records: a Save with members of many types must give the recorded text,
 * and reading that text must give a record that writes the same text again. Other tests change
 * bytes, use another player text or write without one to see what encryed and check tell, and feed
 * in texts that must throw ReadError. The rest covers JSON: as bytes, as a list for Keyframe, and
 * how values that are read replace those set by a constructor.
 */
#include <gmock/gmock.h>

#include "foundation/serialization/JsonExtensions.h"
#include "foundation/serialization/Keyframe.h"

namespace Nuvor::Framework {
namespace {

using namespace Engine;

enum class Mood { Calm, Glad = 7 };

struct Desk {
  int32_t id = 0;
  std::string owner;

  static constexpr auto Fields() {
    // The names stand in JSON, the numbers in the protobuf form. A changed number makes existing
    // saves unreadable or misread, so a new member needs a new number.
    return FieldList(Field{"id", 1, &Desk::id}, Field{"owner", 2, &Desk::owner});
  }
  bool operator==(const Desk&) const = default;
};

// One member of every type that a save can hold.
struct Save {
  // Starts true while FullSave sets false: a false lost on the way would come back as true and
  // spoil the second comparison with the recorded text.
  bool flag = true;
  int32_t small = 3;
  uint32_t positive = 0;
  int64_t large = 0;
  float part = 0;
  double exact = 0;
  std::string text;
  Mood mood = Mood::Calm;
  Vector2 place{0, 0};
  Vector3 room{0, 0, 0};
  Vector4 area{0, 0, 0, 0};
  Color color;
  DateTime day;
  TimeSpan span;
  Desk desk;
  // FullSave leaves missing null, so a null pointer has to pass through writing and reading as
  // well.
  std::shared_ptr<Desk> shared, missing;
  std::vector<int32_t> numbers;
  std::vector<float> parts;
  std::vector<std::string> texts;
  std::vector<Desk> desks;
  std::vector<std::shared_ptr<Desk>> sharedDesks;
  std::vector<std::vector<int32_t>> rows;
  OrderedSet<uint32_t> chosen;
  OrderedMap<int32_t, int64_t> amounts;
  OrderedMap<std::string, Desk> desksByName;
  OrderedMap<int32_t, std::vector<int32_t>> lists;
  SlotMap<int32_t, std::shared_ptr<Desk>> slots;

  static constexpr auto Fields() {
    return FieldList(
        Field{"flag", 1, &Save::flag}, Field{"small", 2, &Save::small}, Field{"positive", 3, &Save::positive},
        Field{"large", 4, &Save::large}, Field{"part", 5, &Save::part}, Field{"exact", 6, &Save::exact},
        Field{"text", 7, &Save::text}, Field{"mood", 8, &Save::mood}, Field{"place", 9, &Save::place},
        Field{"room", 10, &Save::room}, Field{"area", 11, &Save::area}, Field{"color", 12, &Save::color},
        Field{"day", 13, &Save::day}, Field{"span", 14, &Save::span}, Field{"desk", 15, &Save::desk},
        Field{"shared", 16, &Save::shared}, Field{"missing", 17, &Save::missing},
        Field{"numbers", 18, &Save::numbers}, Field{"parts", 19, &Save::parts},
        Field{"texts", 20, &Save::texts}, Field{"desks", 21, &Save::desks},
        Field{"sharedDesks", 22, &Save::sharedDesks}, Field{"rows", 23, &Save::rows},
        Field{"chosen", 24, &Save::chosen}, Field{"amounts", 25, &Save::amounts},
        Field{"desksByName", 26, &Save::desksByName}, Field{"lists", 27, &Save::lists},
        Field{"slots", 28, &Save::slots});
  }
};

Save FullSave() {
  Save save;
  save.flag = false;
  save.small = -1;
  // Lies above INT32_MAX, so it would be spoilt by passing through a signed 32-bit value.
  save.positive = 4'000'000'000;
  save.large = INT64_MIN;
  save.part = 0.1f;
  save.exact = 1e300;
  save.text = "老板 \"1\"";
  save.mood = Mood::Glad;
  save.place = {1.5f, -2};
  save.room = {1, 2, 3};
  save.area = {0, 0, 0, 4};
  save.color = {1, 0.5f, 0, 0.25f};
  save.day = DateTime::FromParts({.year = 2024, .month = 2, .day = 29, .hour = 13});
  save.span = TimeSpan::FromSeconds(-1.5);
  save.desk = {1, "Li"};
  save.shared = std::make_shared<Desk>(Desk{2, ""});
  save.numbers = {0, -5, 300};
  save.parts = {0, 0.5f};
  save.texts = {"", "b"};
  save.desks = {{}, {3, "Wu"}};
  save.sharedDesks = {std::make_shared<Desk>(Desk{4, ""}), std::make_shared<Desk>()};
  save.rows = {{1, 2}, {}, {3}};
  save.chosen = {9, 1};
  save.amounts = {{3004, 100}, {1, 0}};
  save.desksByName = {{"b", {5, ""}}, {"a", {}}};
  save.lists = {{7, {1}}, {6, {}}};
  save.slots = {{2, std::make_shared<Desk>(Desk{6, ""})}};
  return save;
}

const std::string player = ToUtf16("pc");

// Written by the first release. Players have texts like this one: it must stay readable for good.
const std::string recorded =
    "AQcJD2MB3s0AAABjDwkHAAgAEP///////////wEYgNCs8w4ggICAgICAgICAAS3NzMw9MZx1AIg85Dd+OgrogIHmnb8gIjEiQAdKCg0A"
    "AMA/FQAAAMBSDw0AAIA/FQAAAEAdAABAQFoUDQAAAAAVAAAAAB0AAAAAJQAAgEBiFA0AAIA/FQAAAD8dAAAAACUAAIA+aICJzaffMXCk"
    "9P////////8BegYIARICTGmCAQIIApIBDQD7//////////8BrAKaAQgAAAAAAAAAP6IBAKIBAWKqAQCqAQYIAxICV3WyAQIIBLIBALoB"
    "BAoCAQK6AQIKALoBAwoBA8IBAgkBygEFCLwXEGTKAQQIARAA0gEHCgFiEgIIBdIBBQoBYRIA2gEHCAcSAwoBAdoBBggGEgIKAOIBBggC"
    "EgIIBg==";

TEST(JsonExtensions, KeepsTheFormOfSavesForGood) {
  EXPECT_EQ(JsonExtensions::ToProtobufStringWithEncry(FullSave(), player), recorded);
  const auto [record, encryed, check] = JsonExtensions::ToObjectProtoBufWithEncry<Save>(recorded, player);
  EXPECT_TRUE(encryed && check);
  // Save has no comparison operator, so the record that was read is checked by writing it again.
  EXPECT_EQ(JsonExtensions::ToProtobufStringWithEncry(record, player), recorded);

  EXPECT_EQ(JsonExtensions::ToProtobufStringWithEncry(Desk(), ""), "AQcJD2MBWloAAABjDwkHAA==");
  EXPECT_EQ(JsonExtensions::ToProtobufStringWithEncry(Desk{1, ""}, player), "AQcJD2MBU0AAAABjDwkHAAgB");
}

TEST(JsonExtensions, TellsChangedSavesFromWholeOnes) {
  const Desk desk{300, "Li"};
  const std::string whole = JsonExtensions::ToProtobufStringWithEncry(desk, player);
  // A flipped bit in byte 8 or 10 leaves check true; in the other bytes listed it makes check
  // false. None of these changes throws, and the record still comes back with its owner, so a
  // caller has to look at check itself.
  const struct {
    size_t changedByte;
    bool check;
  } cases[] = {{5, false}, {6, false}, {7, false}, {8, true}, {10, true}, {17, false}};
  for (const auto& [changedByte, check] : cases) {
    std::string bytes = *FromBase64(whole);
    bytes[changedByte] ^= 1;
    const auto read = JsonExtensions::ToObjectProtoBufWithEncry<Desk>(ToBase64(bytes), player);
    EXPECT_TRUE(read.encryed);
    EXPECT_EQ(read.check, check) << changedByte;
    EXPECT_EQ(read.record.owner, "Li");
  }
  EXPECT_FALSE(JsonExtensions::ToObjectProtoBufWithEncry<Desk>(whole, ToUtf16("other")).check);

  // Such a text reads whole but has both flags false. A false check alone thus does not mean a
  // damaged record; encryed tells the two cases apart.
  const auto plain =
      JsonExtensions::ToObjectProtoBufWithEncry<Desk>(JsonExtensions::ToProtobufString(desk), player);
  EXPECT_FALSE(plain.encryed || plain.check);
  EXPECT_EQ(plain.record, desk);
}

TEST(JsonExtensions, RefusesWhatIsNoSave) {
  std::string otherEnd = *FromBase64(recorded);
  otherEnd[15] = 1;
  // The first text is not Base64. The second is cut after 200 characters, a multiple of four, so
  // it still decodes and the damage shows only in the bytes. The third has byte 15 set to 1.
  for (const std::string& text : {std::string("no save!"), recorded.substr(0, 200), ToBase64(otherEnd)}) {
    EXPECT_THROW(JsonExtensions::ToObjectProtoBufWithEncry<Save>(text, player), ReadError) << text;
  }
}

TEST(JsonExtensions, WritesJsonAsBytes) {
  const Desk desk{-7, "Büro"};
  EXPECT_EQ(JsonExtensions::ToObjectFromBson<Desk>(JsonExtensions::ToBson(desk)), desk);
  EXPECT_THROW(JsonExtensions::ToObjectFromBson<Desk>("\x09\0\0\0"), ReadError);
}

TEST(JsonExtensions, ListsTheMembersOfAKeyframe) {
  const std::vector<Keyframe> curve{{1, 0.5f, 0.25f, -0.5f, 0.75f, 2, 3, 3}, {}};
  // The sixth and eighth values are whole numbers and have no decimal point. Position alone tells
  // which member a value belongs to, so the order must stay.
  const std::string first = "[1.0,0.5,0.25,-0.5,0.75,2,3.0,3]";
  EXPECT_EQ(JsonExtensions::ToJson(curve), "[" + first + ",[0.0,0.0,0.0,0.0,0.0,0,0.0,0]]");
  // A null in the list reads as a Keyframe of zeros.
  EXPECT_EQ(JsonExtensions::ToObject<std::vector<Keyframe>>("[" + first + ",null]"), curve);
  EXPECT_THROW(JsonExtensions::ToObject<Keyframe>("[1]"), ReadError);
}

struct Office {
  Desk desk{7, "Li"};

  static constexpr auto Fields() { return FieldList(Field{"desk", 1, &Office::desk}); }
};

TEST(JsonExtensions, ReplacesWhatTheConstructorMade) {
  // The member is made anew when its field is there, so "Li" from the constructor does not survive
  // beside the id 1. Without the field it keeps 7 and "Li".
  EXPECT_EQ(JsonExtensions::ToObject<Office>(R"({"desk":{"id":1}})").desk, Desk{1});
  EXPECT_EQ(JsonExtensions::ToObject<Office>("{}").desk, (Desk{7, "Li"}));
}

}  // namespace
}  // namespace Nuvor::Framework
