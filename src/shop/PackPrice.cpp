/*
 * Calculates with prices that come as text. Read splits a price into the sign before the first
 * digit and the number after it, and the result is written with that sign again. When a needed
 * number can't be read, the answer is the text for an unknown price.
 */
#include "shop/PackPrice.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <optional>
#include <string_view>

#include "engine/base/TextFormat.h"
#include "engine/base/ToInt.h"

namespace Nuvor::Game {
namespace {

struct Price {
  std::string_view sign;        // before the number
  std::optional<float> amount;  // none unless all the rest is one
};

Price Read(std::string_view text) {
  // Without a digit the search gives npos; the minimum turns that into the end of the text, so the
  // rest is empty and no amount is found.
  const size_t start = std::min(text.find_first_of("0123456789"), text.size());
  const std::string_view rest = text.substr(start);
  float amount = 0;
  const auto [end, error] = std::from_chars(rest.begin(), rest.end(), amount);
  // The number must reach the end of the text: "1,234.50" stops at the comma and counts as
  // unknown.
  const bool isNumber = error == std::errc() && end == rest.end();
  return {text.substr(0, start), isNumber ? std::optional(amount) : std::nullopt};
}

}  // namespace

std::string PackPrice::GetDoublePrice(const std::string& price, int32_t discount) {
  if (discount <= 0 || discount >= 100) return {};
  const auto [sign, amount] = Read(price);
  if (!amount) return unknown;
  const double before = double{*amount} * 100 / (100 - discount);
  // A price without a point stays whole, with no cents added.
  if (price.find('.') == std::string::npos)
    return Engine::Format("{0}{1}", sign, Engine::ToInt<int32_t>(before));
  // Shops that count cents end their prices in 9.
  return Engine::Format("{0}{1:0.00}", sign, std::round(before * 10 + 0.1) / 10 - 0.01);
}

std::string PackPrice::GetPackPrice(const std::string& price, const std::string& price2) {
  const Price first = Read(price), second = Read(price2);
  if (!first.amount || !second.amount) return unknown;
  return Engine::Format("{0}{1}", first.sign, *first.amount + *second.amount);
}

}  // namespace Nuvor::Game
