#pragma once

#include <string>
#include <string_view>

namespace Engine {

// The binary form of JSON texts that hold an object. Both throw ReadError for what they don't understand.
std::string BsonFromJson(std::string_view json);
std::string JsonFromBson(std::string_view bson);

}  // namespace Engine
