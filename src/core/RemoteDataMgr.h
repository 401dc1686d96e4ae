#pragma once

#include <string>
#include <string_view>

#include "engine/base/Record.h"

namespace Nuvor::Game {

// The form in which a player's whole save travels to the cloud and back.
class RemoteDataMgr {
 public:
  struct RemoteData_version100 {
    int32_t crc = 0;   // over the body
    std::string data;  // the save
    std::string version;
    int32_t crc2 = 0;  // over body and account

    static constexpr auto Fields() {
      using Engine::Field;
      return Engine::FieldList(Field{"crc", 1, &RemoteData_version100::crc},
                               Field{"data", 2, &RemoteData_version100::data},
                               Field{"version", 3, &RemoteData_version100::version},
                               Field{"crc2", 4, &RemoteData_version100::crc2});
    }
  };

  // `body`: the save as protocol buffers.
  static std::string SaveToRemote_version101(std::string_view body);

  // The save within a record; empty when there is none, or no usable one.
  static std::string TryReadRemoteData(std::string_view text);
};

}  // namespace Nuvor::Game
