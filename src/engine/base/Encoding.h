#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Engine {

// Base64 with padding, in one line.
std::string ToBase64(std::string_view bytes);
// None for text that isn't Base64.
std::optional<std::string> FromBase64(std::string_view text);

// Bytes of UTF-16, low byte first. What isn't valid becomes the replacement character.
std::string ToUtf16(std::string_view utf8);
std::string FromUtf16(std::string_view bytes);

// Takes the next character off valid or invalid UTF-8; the replacement character for what isn't valid.
char32_t TakeCharacter(std::string_view& utf8);
void AppendCharacter(std::string& utf8, char32_t character);

// Of all letters that have one.
std::string ToCapitals(std::string_view utf8);

}  // namespace Engine
