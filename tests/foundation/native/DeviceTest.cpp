/*
 * Checks how version texts become numbers and that the facts about a Linux computer are plausible.
 */
#include <gtest/gtest.h>

#include "foundation/native/NativeImpl.h"

namespace Nuvor::Game {
namespace {

TEST(DeviceTest, VersionsCompareAsNumbers) {
  // A part takes two decimal places: 1.2.3 gives 1 * 10000 + 2 * 100 + 3 = 10203. What grows too
  // large stops at INT32_MAX.
  const std::pair<const char*, int32_t> cases[] = {
      {"7", 7}, {"1.0.0", 10000}, {"1.2.3", 10203}, {"", 0}, {"9.9.9.9.9.9.9", INT32_MAX}};
  for (const auto& [version, number] : cases) EXPECT_EQ(Device::VersionToInt(version), number) << version;
}

TEST(DeviceTest, TellsOfThisComputer) {
  NativeImpl device;
  EXPECT_TRUE(device.GetOperatingSystem().starts_with("Linux "));
  EXPECT_GE(device.GetOSVersion(), 1u);
  EXPECT_GT(device.GetGameProcessTotalMemory(), 0u);
  EXPECT_GT(device.GetAvailMemory(), 0u);
  EXPECT_GE(device.GetTotalMemory(), device.GetAvailMemory());
  EXPECT_FALSE(device.OpenUrl("file:///etc/passwd"));
}

}  // namespace
}  // namespace Nuvor::Game
