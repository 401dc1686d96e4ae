/*
 * Pins down the behaviour of the containers at their edges: how capacities are rounded, what
 * happens to duplicates and missing entries, and how many objects a pool holds on to. The object
 * pool is watched through Counted, whose static count tells how many instances are alive.
 */
#include <gmock/gmock.h>

#include "foundation/containers/CapacitiblePool.h"
#include "foundation/containers/DoubleMap.h"
#include "foundation/containers/Map.h"
#include "foundation/containers/ObjectPool.h"

namespace Nuvor::Framework {
namespace {

TEST(CapacitiblePool, MakesRoomInSteps) {
  using Pool = CapacitiblePool<CapList<int>>;
  const std::pair<int, int> levels[] = {{-5, 0},  {8, 0},   {9, 1},     {32, 1},    {33, 2},   {129, 3},
                                        {256, 3}, {257, 4}, {16385, 7}, {32768, 7}, {40000, 7}};
  for (const auto& [capacity, level] : levels) EXPECT_EQ(Pool::GetCapacityLevel(capacity), level) << capacity;
  // 10 lies in level 1, from 9 to 32, and gets the upper end of that level.
  EXPECT_EQ(Pool::Alloc(10).capacity(), 32);
}

TEST(DoubleMap, FindsFromEitherSide) {
  DoubleMap<int, std::string> map;
  map.Add(1, "a");
  map.Add(2, "b");
  EXPECT_EQ(map["b"], 2);
  EXPECT_TRUE(map.Contains(1, "b"));
  EXPECT_THROW(map.Add(3, "b"), std::invalid_argument);
  EXPECT_FALSE(map.ContainsKey(3));
  EXPECT_TRUE(map.ContainsKey([](int key) { return key > 1; }));
  EXPECT_FALSE(map.ContainsKey([](const std::string& value) { return value > "b"; }));
  // "b" belonged to key 2. Both sides stay unique, so that pair goes as well as the old (1, "a"),
  // and one pair is left.
  map.Set(1, "b");
  EXPECT_THAT(map.Keys(), testing::ElementsAre(1));
  EXPECT_THAT(map.Values(), testing::ElementsAre("b"));
  map.RemoveByValue("b");
  EXPECT_EQ(map.Count(), 0);
  // Without a match the answer is a default key, which can't be told from a real 0.
  EXPECT_EQ(map.FindKey([](int) { return true; }), 0);
}

TEST(Map, KeepsTheFirstValues) {
  Map<std::string, int, double> map;
  EXPECT_TRUE(map.Add("a", 1, 0.5));
  EXPECT_FALSE(map.Add("a", 2, 0.5));
  EXPECT_EQ(map.TryGetValue("a"), std::tuple(1, 0.5));
  EXPECT_EQ(map.TryGetValue("b"), std::nullopt);
}

struct Counted {
  Counted() { ++count; }
  ~Counted() { --count; }
  static inline int count = 0;
};

TEST(ObjectPool, KeepsSoMany) {
  using Pool = ObjectPool<Counted>;
  Pool::Init({.preAlloc = 2, .hightWaterLine = 4});
  EXPECT_EQ(Counted::count, 2);
  std::vector<std::unique_ptr<Counted>> taken;
  for (int i = 0; i < 6; ++i) taken.push_back(Pool::Alloc());
  // The 2 made in advance are handed out first, then 4 new ones are made.
  EXPECT_EQ(Counted::count, 6);
  Counted* const fourth = taken[3].get();
  for (auto& one : taken) Pool::Free(std::move(one));
  // The pool keeps 4 of the 6 and destroys the others.
  EXPECT_EQ(Counted::count, 4);
  // The last one kept is the first one out. It dies with this statement, as nobody gives it back.
  EXPECT_EQ(Pool::Alloc().get(), fourth);
  Pool::ClearCache();
  EXPECT_EQ(Counted::count, 0);
}

}  // namespace
}  // namespace Nuvor::Framework
