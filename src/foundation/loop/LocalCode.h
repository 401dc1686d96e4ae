#pragma once

#include <cstdint>

#include "engine/base/Record.h"

namespace Nuvor::Framework {

// How something that takes time went.
enum class LocalCode : int32_t {
  SUCCESS = 0,
  FIRMWARE_CODE_END = 258,  // not a result
  FAILED = 65536,
  CANCELED,
  TIMEOUT,
  PATH_NOT_FOUND,
  CANT_MOVE,
  OBJECT_CAST_ERR,  // loaded, but of the wrong kind
  LACK_OF_COMPONENT,
  INVALID_RES_ID,
  INVALID_ARG,
  INVALID_RES_NAME,
  MISS_NODE,
  INVALID_JSON,
  PKG_OUT_OF_DATE,  // too old to be updated
  NEED_RESTART,
  NO_PATCHER_VALID,
  ASSET_FAULT,
  FILE_FAILED,
  ASSET_READ_FATAL,
  NET_FAILED,
  BUNDLE_OTHER,
  ASSET_DOWN_SUCCESS,
  EXCEPTION_IN_THREAD,  // work in the background failed
  INSTEAD,
  RESIZE_SKIN_NOT_ALLOW,
  INVALID_TRANSITION,
  SKIP,   // a lesson's step was skipped
  BREAK,  // a lesson was broken off
};

}  // namespace Nuvor::Framework
