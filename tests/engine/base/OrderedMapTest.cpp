/*
 * Compares the orders of three containers after removing and adding again: the map and the set
 * append a key that returns, while SlotMap fills its gaps.
 */
#include <gmock/gmock.h>

#include "engine/base/OrderedMap.h"
#include "engine/base/OrderedSet.h"

namespace Engine {
namespace {

using ::testing::ElementsAre;

TEST(OrderedMap, KeepsOrderAndAddresses) {
  OrderedMap<std::string, int> map{{"b", 1}, {"a", 2}, {"c", 3}};
  // This reference must survive a hundred additions and removals, and the 30 written through it
  // shows up in the copy.
  int& last = *map.Find("c");
  for (int i = 0; i < 100; ++i) map[std::to_string(i)] = i;
  for (int i = 0; i < 100; ++i) EXPECT_TRUE(map.Remove(std::to_string(i)));
  // Setting a key that is there keeps its place; a, removed and added again, goes last.
  map.Set("b", 10);
  EXPECT_TRUE(map.Remove("a"));
  map["a"] = 4;
  last = 30;

  const OrderedMap<std::string, int> copy = map;
  map.Clear();
  EXPECT_THAT(copy, ElementsAre(std::pair("b", 10), std::pair("c", 30), std::pair("a", 4)));
  EXPECT_FALSE(copy.Find("x"));
  EXPECT_TRUE(map.Empty());
}

TEST(SlotMap, GivesANewKeyThePlaceFreedLast) {
  SlotMap<int, char> map{{1, 'a'}, {2, 'b'}, {3, 'c'}, {4, 'd'}};
  map.Remove(1);
  map.Remove(3);
  EXPECT_THAT(map.Keys(), ElementsAre(2, 4));
  // 9 gets the place of 3, 8 that of 1, and 7 goes to the end.
  map[9];
  EXPECT_THAT(map.Keys(), ElementsAre(2, 9, 4));
  map[8];
  map[7];
  EXPECT_THAT(map.Keys(), ElementsAre(8, 2, 9, 4, 7));
}

TEST(OrderedSet, KeepsTheFirstPlaceOfAValue) {
  OrderedSet<int> set{3, 1, 2};
  EXPECT_FALSE(set.Add(3));
  EXPECT_TRUE(set.Remove(1));
  EXPECT_TRUE(set.Add(1));
  EXPECT_THAT(set, ElementsAre(3, 2, 1));
}

}  // namespace
}  // namespace Engine
