#pragma once

#include <string>

#include "core/save/DataTableBase.h"

namespace Nuvor::Game {

// What must be known before any player exists. Kept apart from the player's own tables.
struct SDKStartUpData : SaveTable<SDKStartUpData> {
  static constexpr std::string_view name = "SDKStartUpData";

  int32_t AcceptPrivacy = 0;    // 1 once the terms were accepted
  std::string RealName, IDNum;  // stay empty: nothing personal is kept
  int32_t Age = 0;
  int32_t LoginPlaform = 0;  // of the last login; 0 before the first one
  uint32_t DataVersion = 0;  // stars of the save on this device
  bool UserRemote = false;   // the player asked for the cloud's save
  bool ShowFigureAnimation = false;

  void UpdateDataVersion(uint32_t stars) {
    DataVersion = stars;
    SaveDataNormal();
  }

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"AcceptPrivacy", 1, &SDKStartUpData::AcceptPrivacy},
                             Field{"RealName", 22, &SDKStartUpData::RealName},
                             Field{"IDNum", 3, &SDKStartUpData::IDNum}, Field{"Age", 4, &SDKStartUpData::Age},
                             Field{"LoginPlaform", 5, &SDKStartUpData::LoginPlaform},
                             Field{"DataVersion", 6, &SDKStartUpData::DataVersion},
                             Field{"UserRemote", 7, &SDKStartUpData::UserRemote},
                             Field{"ShowFigureAnimation", 8, &SDKStartUpData::ShowFigureAnimation});
  }
};

// Which save this run plays, and what the cloud holds.
class SDKStartUpModel {
 public:
  SDKStartUpModel();

  std::shared_ptr<Game::SDKStartUpData> SDKStartUpData;
  std::string RemoteData;        // the cloud's record when it was chosen; empty for the save on this device
  uint32_t DataStarVersion = 0;  // stars of the save that the cloud is known to hold
  int64_t DataTime = 0;          // when the cloud got it
  bool NewUser = false;          // the cloud holds nothing of this account
  std::string UserID;

  void SetAcceptPrivacy();
  void SetLoginPlaform(int32_t platform);
  void SetFigureAnimation(bool show);
  void SetUserRemote(bool use);
  void UpdateDataVersion(uint32_t version, int64_t time);
  void ReadRemoteData(std::string data, uint32_t dataVersion, int64_t dataTime);
};

}  // namespace Nuvor::Game
