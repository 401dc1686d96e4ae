/*
 * Checks that renaming the building is free once and paid afterwards, that choosing the default
 * name counts as a choice, and which typed names are let through.
 */
#include "building/BuildingNaming.h"
#include "building/BuildingTest.h"
#include "core/NameEntry.h"

namespace Nuvor::Game {
namespace {

using BuildingNamingTest = BuildingTest;

TEST_F(BuildingNamingTest, OnlyTheFirstNameIsFree) {
  BagController::AddItem(EAddWay::Earn30, BagController::id_SOURCE_DIAMOND, 60);
  EXPECT_TRUE(BuildingNaming::Rename("Maple", true));
  // "Birch" takes the RenamingPrice of 50 and leaves 10 of the 60 diamonds. "BIRCH" succeeds
  // without paying or replacing the name, and "Cedar" then fails for want of money.
  for (const char* name : {"Birch", "BIRCH"}) EXPECT_TRUE(BuildingNaming::Rename(name, false));
  EXPECT_FALSE(BuildingNaming::Rename("Cedar", false));
  EXPECT_EQ(Floor().BuildingName, "Birch");
  EXPECT_EQ(BagController::GetDiamondNum(), 10u);
}

TEST_F(BuildingNamingTest, TheDefaultCanBeChosen) {
  EXPECT_FALSE(Floor().HasOwnName());
  BuildingNaming::Rename(FloorData::defaultName, true);
  EXPECT_TRUE(Floor().HasOwnName());
}

TEST_F(BuildingNamingTest, BlanksAreNoName) {
  std::string accepted;
  for (const char* name : {"", "  ", "　", "Oak 2"}) {
    NameEntry::Check(name, [&](const std::string& allowed) { accepted += "[" + allowed + "]"; });
  }
  EXPECT_EQ(accepted, "[Oak 2]");
}

}  // namespace
}  // namespace Nuvor::Game
