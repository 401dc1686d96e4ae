#pragma once

#include <algorithm>

#include "core/save/DataTableBase.h"

namespace Nuvor::Game {

// How long and how the player has been with us. Each operation saves.
struct LifeCycleData : SaveTable<LifeCycleData> {
  static constexpr std::string_view name = "LifeCycleData";

  std::string uid;               // of the account that began this save
  int64_t SaveDataTimeHand = 0;  // last upload that the player asked for, in the cloud's time
  int32_t RewardAdTimes = 0;     // adverts watched to their end
  int32_t OnlineTime = 0;        // seconds of play
  bool LogEvent_1 = false;       // the one-off report "event_1" was sent
  std::string CreatVersion;      // of the game, when this save began
  int32_t SupAdTimes = 0;        // adverts since the last reset
  int64_t SeenTime = 0;          // when the game last went on, by the device's clock; seconds since 1970
  int64_t ClockLead = 0;         // seconds that the player's clock is ahead of it, see PlayerClock

  void SetUser(std::string version, std::string id) {
    CreatVersion = std::move(version);
    uid = std::move(id);
    SaveData();
  }
  void AddOnlineTime(int32_t seconds) {
    OnlineTime += std::min(seconds, INT32_MAX - OnlineTime);
    SaveData();
  }
  void SetLogEvent_1() { Write(LogEvent_1, true); }
  void AddRewardTimes() {
    ++RewardAdTimes;
    ++SupAdTimes;
    SaveData();
  }
  void UploadDataByHand(int64_t time) { Write(SaveDataTimeHand, time); }
  void ResetSupAdTimes() { Write(SupAdTimes, 0); }
  void SetClock(int64_t seen, int64_t lead) {
    SeenTime = seen;
    Write(ClockLead, lead);
  }

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(
        Field{"uid", 9, &LifeCycleData::uid}, Field{"SaveDataTimeHand", 1, &LifeCycleData::SaveDataTimeHand},
        Field{"RewardAdTimes", 4, &LifeCycleData::RewardAdTimes},
        Field{"OnlineTime", 5, &LifeCycleData::OnlineTime},
        Field{"LogEvent_1", 7, &LifeCycleData::LogEvent_1},
        Field{"CreatVersion", 8, &LifeCycleData::CreatVersion},
        Field{"SupAdTimes", 10, &LifeCycleData::SupAdTimes}, Field{"SeenTime", 11, &LifeCycleData::SeenTime},
        Field{"ClockLead", 12, &LifeCycleData::ClockLead});
  }
};

}  // namespace Nuvor::Game
