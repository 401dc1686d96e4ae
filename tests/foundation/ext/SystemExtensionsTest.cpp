/*
 * Checks a mixed set of helpers: writing and reading numbers, editing text, and filling or picking
 * from containers. The cases dwell on input that is malformed, missing or doubled, since the
 * helpers differ in whether they throw, skip it or fall back to a default.
 */
#include <gmock/gmock.h>

#include "foundation/ext/SystemExtensions.h"

namespace Nuvor::Framework {
namespace {

using System = SystemExtensions;
using testing::ElementsAre;

TEST(SystemExtensions, WritesAmounts) {
  const struct {
    std::string written;
    const char* text;
  } cases[] = {
      {System::ToDisplayString(1234567), "1,234,567"},
      {System::ToDisplayString(-1234), "-1,234"},
      {System::ToDisplayString(9999u), "9999"},
      {System::ToDisplayString(10000u), "10.0K"},
      {System::ToDisplayString(10150u), "10.2K"},
      {System::ToDisplayString(1234567u), "1234.6K"},
      {System::ToDisplayString(UINT32_MAX), "4294967.3K"},
      {System::ToSizeString(1023), "1023B"},
      {System::ToSizeString(1536), "1.50KB"},
      {System::ToSizeString(1 << 20), "1.00MB"},
      {System::ToSizeString(5ull << 50), "5120.00TB"},
  };
  // Signed numbers get separators, while unsigned ones are shortened from 10000 on and stay with K
  // however large they are. Sizes go in steps of 1024 and stop at TB, hence 5120 of them.
  for (const auto& [written, text] : cases) EXPECT_EQ(written, text);
}

TEST(SystemExtensions, ReadsNumbers) {
  EXPECT_EQ(System::ToInt32(" -1,234 "), -1234);
  EXPECT_EQ(System::ToInt32("12 monkeys"), 0);
  EXPECT_EQ(System::ExtractInt("a1b22"), 122);
  EXPECT_THROW(System::ExtractInt("none"), std::logic_error);
  EXPECT_EQ(System::ToVector2("(1.5, -2)"), Engine::Vector2(1.5f, -2));
  // The lowest byte comes first: 1 + 2 * 256. The length is given because the text contains zeros.
  EXPECT_EQ(System::ToDefaultInt({"\1\2\0\0", 4}), 513);
  // Here the flag puts the high byte first: 1 * 256 + 2.
  EXPECT_EQ(System::ToChar("\1\2", true), 258);
}

TEST(SystemExtensions, ChangesTexts) {
  EXPECT_EQ(System::RemoveComment("a /* b\nc */ d\n\n  // e\nf"), "a  d\nf");
  EXPECT_EQ(System::RemoveLineBreaks("a\nb\nc", {0, 2}), "b\n");
  EXPECT_EQ(System::Find("id=7;", "id=", ";"), "7");
  // Nothing between the marks counts as not found.
  EXPECT_FALSE(System::Find("id=;", "id=", ";"));
  // The first list says which value each placeholder takes: {0} takes value 1, which is 1, and {1}
  // takes value 0, which is 2.5.
  EXPECT_EQ(System::RelpacePlaceholder("{0} of {1}, {0}", {1, 0}, {2.5f, 1}), "1 of 2.5, 1");
  EXPECT_EQ(System::ToArrayString({"a", "b", "c", "d", "e"}, ",", 2), "a,b,c,...");
  EXPECT_EQ(System::ToArrayString(std::vector{1.5f, 2.0f}, " "), "1.5 2");
  EXPECT_EQ(System::String2Unicode("a天"), "\\u0061\\u5929");
  // The two surrogates join into one character, and an escape that is cut short stays as it is.
  EXPECT_EQ(System::Unicode2String("é\\u5929 \\ud83d\\uDE00 \\u12"), "é天 😀 \\u12");
  EXPECT_TRUE(System::IsMobilePhoneNumber("13912345678"));
  EXPECT_FALSE(System::IsMobilePhoneNumber("0139"));
}

TEST(SystemExtensions, GathersAndPicks) {
  Engine::OrderedMap<int, char> map;
  System::BatchAdd(map, std::vector{3, 1, 3}, std::vector{'x', 'y', 'z'});
  std::string walked;
  for (auto entries = System::GetEmuratorObject(map); entries.MoveNext();) {
    walked += std::to_string(entries.Key()) + entries.Value();
  }
  // The second 3 replaces the value but keeps the place of the first.
  EXPECT_EQ(walked, "3z1y");
  // This overload refuses the key 1, which is there already. The 2 before it has gone in by then
  // and stays, as the lookups below show.
  EXPECT_THROW(System::BatchAdd(map, Engine::OrderedMap<int, char>{{2, 'a'}, {1, 'b'}}),
               std::invalid_argument);
  std::vector<char> values;
  System::IntersectValues(map, std::vector{1, 7, 2}, values);
  EXPECT_THAT(values, ElementsAre('y', 'a'));
  // Counts what was removed, not what was asked for.
  EXPECT_EQ(System::RemoveAll(values, {'a', 'a', 'b'}), 1);
  EXPECT_THAT(values, ElementsAre('y'));
  Engine::OrderedMap<int, char> known{{5, 'e'}};
  System::IntersectValues(map, std::vector{2, 7, 3}, known);
  EXPECT_EQ(known, (Engine::OrderedMap<int, char>{{5, 'e'}, {2, 'a'}, {3, 'z'}}));

  SRandom::SetRandomSeed(1);
  EXPECT_EQ(System::GetRandomValue(std::vector{0, 10}), 8);
  // The second draw for seed 1 ends in 2, so the element at index 2 is picked.
  EXPECT_EQ(System::GetRandomElement(std::vector{5, 6, 7, 8, 9, 10, 11, 12, 13, 14}), 7);
  EXPECT_THROW(System::GetRandomElement(std::vector<int>()), std::out_of_range);
}

}  // namespace
}  // namespace Nuvor::Framework
