#pragma once

#include <cstdint>
#include <string>

namespace Nuvor::Game {

// Prices to compare with, for prices that the store has written: "$4.99".
class PackPrice {
 public:
  // In place of a price that isn't known.
  static constexpr const char* unknown = "Loading";

  // What something costs without its discount in percent: "¥12" for "¥6" at 50, "$9.99" for "$4.99". Empty
  // when there is none.
  static std::string GetDoublePrice(const std::string& price, int32_t discount);
  // "$5.98" for "$0.99" and "$4.99".
  static std::string GetPackPrice(const std::string& price, const std::string& price2);
};

}  // namespace Nuvor::Game
