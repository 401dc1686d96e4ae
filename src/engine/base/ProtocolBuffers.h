#pragma once

#include <string>
#include <string_view>

#include "engine/base/Member.h"
#include "engine/base/ReadError.h"

namespace Engine {

namespace ProtocolBuffersDetail {
void Read(std::string_view bytes, const ValueType& type, void* record);
std::string Write(const ValueType& type, const void* record);
}  // namespace ProtocolBuffersDetail

// Records in the binary form of saves, each member under its number.
//
// A member is left out when it is zero or empty and so it is in a fresh record: a released start value that
// is zero or empty stays so for ever. Collections must be empty in a fresh record. A record with a text
// member `unknownMembers` (which is in no field list) keeps there what a newer version wrote, and writes it
// back.
template <Record T>
std::string WriteProtocolBuffers(const T& record) {
  return ProtocolBuffersDetail::Write(typeOf<T>, &record);
}

// Throws ReadError for bytes that are no such record.
template <Record T>
T ReadProtocolBuffers(std::string_view bytes) {
  T record{};
  ProtocolBuffersDetail::Read(bytes, typeOf<T>, &record);
  return record;
}

}  // namespace Engine
