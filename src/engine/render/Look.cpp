/*
 * Reads a look from an attribute: empty text or a mode's name gives that mode with all else at its
 * default, other text loads a file, and `value` stays unchanged if that fails.
 */
#include "engine/render/Look.h"

namespace Engine {

bool AttributeValue<Look>::Read(std::string_view text, Look& value, const AttributeContext*) {
  LookMode mode = LookMode::Normal;
  if (text.empty() || ValueByName(text, mode)) {
    value = Look{.mode = mode};
    return true;
  }
  const bool isPath = text.find('/') != std::string_view::npos;
  const Asset<Look> named = Assets::Load<Look>(isPath ? std::string(text) : "UI/Look/" + std::string(text));
  if (named) value = *named;
  return static_cast<bool>(named);
}

}  // namespace Engine
