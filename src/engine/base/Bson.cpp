/*
 * Converts between JSON text and BSON through nlohmann's ordered JSON, which keeps the members in
 * their order, and turns the library's exceptions into ReadError.
 */
#include "engine/base/Bson.h"

#include <nlohmann/json.hpp>

#include "engine/base/ReadError.h"

namespace Engine {

std::string BsonFromJson(std::string_view json) {
  try {
    std::string bson;
    nlohmann::ordered_json::to_bson(nlohmann::ordered_json::parse(json), bson);
    return bson;
  } catch (const nlohmann::json::exception& error) {
    throw ReadError(error.what());
  }
}

std::string JsonFromBson(std::string_view bson) {
  try {
    return nlohmann::ordered_json::from_bson(bson).dump();
  } catch (const nlohmann::json::exception& error) {
    throw ReadError(error.what());
  }
}

}  // namespace Engine
