/*
 * Wraps a record's bytes in a 16-byte header before Base64 and takes them out again. Seal and
 * Unseal derive both check bytes the same way, the player's continuing from the record's, so a
 * change to one must be made in the other.
 */
#include "foundation/serialization/JsonExtensions.h"

#include <numeric>

namespace Nuvor::Framework {
namespace {

using namespace std::string_view_literals;

// Header of a save: signature, form, check of the record, check of the player, three free bytes, signature.
constexpr std::string_view signature = "\x01\x07\x09\x0F\x63"sv, secondSignature = "\x63\x0F\x09\x07\x00"sv;
constexpr size_t headerSize = 16, formAt = 5, recordCheckAt = 6, idCheckAt = 7, secondSignatureAt = 11;
constexpr char form = 1;

}  // namespace

// Empty data gives back start; the bytes 01 02 turn 5A into 5B, then 59.
uint8_t JsonExtensions::GetCrc(std::string_view data, uint8_t start) {
  return std::accumulate(data.begin(), data.end(), start, std::bit_xor<uint8_t>());
}

std::string JsonExtensions::Seal(std::string_view record, std::string_view id) {
  const uint8_t recordCheck = GetCrc(record), idCheck = GetCrc(id, recordCheck);
  std::string bytes(signature);
  bytes += {form, static_cast<char>(recordCheck), static_cast<char>(idCheck), 0, 0, 0};
  bytes += secondSignature;
  bytes += record;
  return Engine::ToBase64(bytes);
}

JsonExtensions::Body JsonExtensions::Unseal(std::string_view text, std::string_view id) {
  std::string bytes = BytesOf(text);
  // The size is tested first because compare throws when its offset lies past the end.
  const bool encryed = bytes.size() >= headerSize && bytes.starts_with(signature) &&
                       bytes.compare(secondSignatureAt, secondSignature.size(), secondSignature) == 0;
  if (!encryed) return {std::move(bytes), false, false};
  std::string record = bytes.substr(headerSize);
  // Unsigned, since a stored 0x90 may read as -112 from a char and would then never equal 144.
  const auto recordCheck = static_cast<uint8_t>(bytes[recordCheckAt]);
  // A mismatch is only reported: the record is returned either way.
  const bool check = bytes[formAt] == form && recordCheck == GetCrc(record) &&
                     static_cast<uint8_t>(bytes[idCheckAt]) == GetCrc(id, recordCheck);
  return {std::move(record), true, check};
}

std::string JsonExtensions::BytesOf(std::string_view text) {
  std::optional<std::string> bytes = Engine::FromBase64(text);
  if (!bytes) throw Engine::ReadError("is not Base64");
  return std::move(*bytes);
}

}  // namespace Nuvor::Framework
