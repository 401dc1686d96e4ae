/*
 * Blends colour and opacity between neighbouring keys, and turns gradients into attribute text and
 * back. At looks up the two lists separately through Between, which needs at least one key and
 * relies on rising order.
 */
#include "engine/render/Gradient.h"

#include <algorithm>
#include <glm/common.hpp>

namespace Engine {
namespace {

// The two keys around a place, and how far it lies from the first to the second.
template <class Key>
struct Between {
  const Key &from, &to;
  float part;

  Between(const std::vector<Key>& keys, float place)
      : Between(keys, place, std::ranges::lower_bound(keys, place, {}, &Key::at) - keys.begin()) {}

 private:
  // `next` is the first key at or behind the place. With keys at 0, 0.5 and 1, a place of 0.75
  // gives 2, so it lies half way from key 1 to key 2. Outside the keys both ends become the same
  // key, and the test keeps 0 from being divided by 0.
  Between(const std::vector<Key>& keys, float place, std::ptrdiff_t next)
      : from(keys[std::max<std::ptrdiff_t>(next - 1, 0)]),
        to(keys[std::min<std::ptrdiff_t>(next, std::ssize(keys) - 1)]),
        part(to.at > from.at ? (place - from.at) / (to.at - from.at) : 0) {}
};

}  // namespace

Color Gradient::At(float place) const {
  Color result;
  if (!colors.empty()) {
    const Between<ColorKey> keys(colors, place);
    result.r = glm::mix(keys.from.color.r, keys.to.color.r, keys.part);
    result.g = glm::mix(keys.from.color.g, keys.to.color.g, keys.part);
    result.b = glm::mix(keys.from.color.b, keys.to.color.b, keys.part);
  }
  if (!alphas.empty()) {
    const Between<AlphaKey> keys(alphas, place);
    result.a = glm::mix(keys.from.alpha, keys.to.alpha, keys.part);
  }
  return result;
}

bool AttributeValue<Gradient>::Read(std::string_view text, Gradient& value, const AttributeContext*) {
  // Filled apart from `value`, which stays as it was when a part can't be read.
  Gradient gradient;
  while (!Trim(text).empty()) {
    std::string_view key = Trim(TakePart(text, ';'));
    float at = 0;
    Color color;
    if (!ReadAttribute(TakePart(key, ' '), at) || !ReadAttribute(Trim(key), color)) return false;
    gradient.colors.push_back({at, color});
    gradient.alphas.push_back({at, color.a});
  }
  value = std::move(gradient);
  return true;
}

std::string AttributeValue<Gradient>::Write(const Gradient& value) {
  std::string text;
  for (const Gradient::ColorKey& key : value.colors) {
    Color color = key.color;
    // The opacity comes from the alpha keys, as the one in a colour key doesn't count.
    color.a = value.At(key.at).a;
    if (!text.empty()) text += "; ";
    text += WriteAttribute(key.at) + " " + color.ToText();
  }
  return text;
}

}  // namespace Engine
