/*
 * Covers text encodings and random numbers at their edges: padding, broken UTF-8, letters without
 * a capital, and bounds that are equal or reversed.
 */
#include <gtest/gtest.h>

#include "engine/base/Encoding.h"
#include "engine/base/Random.h"

namespace Engine {
namespace {

TEST(Encoding, Base64) {
  for (const auto& [bytes, text] : {std::pair<std::string, std::string>{"", ""},
                                    {"f", "Zg=="},
                                    {"fo", "Zm8="},
                                    {"foo", "Zm9v"},
                                    {std::string("\xFF\0\xFB", 3), "/wD7"}}) {
    EXPECT_EQ(ToBase64(bytes), text);
    EXPECT_EQ(FromBase64(text), bytes);
  }
  // Padding that is short, too long or followed by more text is refused, and so is a space.
  for (const char* wrong : {"Zg=", "Z===", "Zm9 ", "Zg==Zg=="}) EXPECT_FALSE(FromBase64(wrong)) << wrong;
}

TEST(Encoding, Utf16) {
  // Low byte first; the emoji takes a pair of units.
  EXPECT_EQ(ToUtf16("A€😀"), std::string("A\0\xAC\x20\x3D\xD8\x00\xDE", 8));
  EXPECT_EQ(FromUtf16(ToUtf16("A€😀")), "A€😀");
  // The overlong form gives two marks, the cut-off one and the encoded surrogate one each.
  EXPECT_EQ(FromUtf16(ToUtf16("\xC0\x80|\xE2\x82|\xED\xA0\x80")), "��|�|�");
  EXPECT_EQ(FromUtf16(std::string("\x3D\xD8", 2)), "�");
}

// ß stays, as its capital form would be two letters.
TEST(Encoding, Capitals) { EXPECT_EQ(ToCapitals("Nhà phố 3, çılgın ß 枫"), "NHÀ PHỐ 3, ÇILGIN ß 枫"); }

TEST(Random, StaysWithinItsBounds) {
  Random random(1);
  bool low = false, high = false;
  for (int i = 0; i < 1000; ++i) {
    const int32_t drawn = random.UpTo(-1, 1);
    low |= drawn == -1;
    high |= drawn == 1;
    // Below leaves out its upper bound, while UpTo can draw both.
    EXPECT_LT(random.Below(0, 3), 3);
    // The number of possible values, 2^32, doesn't fit into 32 bits.
    random.UpTo(INT32_MIN, INT32_MAX);
  }
  EXPECT_TRUE(low && high);
  EXPECT_EQ(random.Below(5, 5), 5);
  EXPECT_EQ(random.UpTo(5, 3), 5);
  EXPECT_EQ(random.Real(2, 1), 2);
}

}  // namespace
}  // namespace Engine
