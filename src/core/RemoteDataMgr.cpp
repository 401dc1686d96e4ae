/*
 * Turns a save into the text record kept in the cloud and reads such a record back. The body
 * travels as Base64 inside a protobuf message, next to two check values and the version that tells
 * the reader whether to check it.
 */
#include "core/RemoteDataMgr.h"

#include "core/save/DBLiteMgr.h"
#include "foundation/log/ULogger.h"
#include "foundation/native/NativeImpl.h"

namespace Nuvor::Game {
namespace {

// Where both check values begin. Records in the cloud were made with it: it never changes.
constexpr uint8_t checkSeed = 0xA7;
constexpr const char* thisVersion = "1.0.1";

}  // namespace

std::string RemoteDataMgr::SaveToRemote_version101(std::string_view body) {
  using Framework::JsonExtensions;
  RemoteData_version100 record;
  record.crc = JsonExtensions::GetCrc(body, checkSeed);
  // The low byte of the first check value seeds the second, which ties the body to the account:
  // another body or another account gives another number.
  record.crc2 = JsonExtensions::GetCrc(NativeImpl::accountId, static_cast<uint8_t>(record.crc));
  record.data = Engine::ToBase64(body);
  record.version = thisVersion;
  return JsonExtensions::ToProtobufString(record);
}

std::string RemoteDataMgr::TryReadRemoteData(std::string_view text) {
  if (text.empty()) return {};
  try {
    const auto record = Framework::JsonExtensions::ToObjectProtoBuf<RemoteData_version100>(text);
    const std::string body = Engine::FromBase64(record.data).value_or("");
    // Only records of this version are checked; others pass with their data as it is. The check
    // runs over the decoded body, as it did when saving.
    if (record.version == thisVersion && record.crc != Framework::JsonExtensions::GetCrc(body, checkSeed)) {
      throw Engine::ReadError("its content has changed");
    }
    return record.data;
  } catch (const std::exception& failure) {
    // A malformed record and a failed check both end here, so the caller gets an empty string and
    // no exception.
    FirmWare::ULogger::Error(0, "the cloud's record can't be read: {0}", failure.what());
    return {};
  }
}

}  // namespace Nuvor::Game
