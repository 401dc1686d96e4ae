#include "core/save/SaveRescue.h"

#include <algorithm>

#include "building/FloorData.h"
#include "core/save/BaseData.h"
#include "core/save/DBLiteMgr.h"
#include "core/save/LifeCycleData.h"

namespace Nuvor::Game {
namespace {

using Engine::Preferences;

std::string OwnText(const std::string& key) {
  return Preferences::WasDamaged(key) ? std::string() : Preferences::Get(key, std::string_view());
}

int32_t SecondsPlayed(const PlayerData& data) {
  return data.LifeCycleData ? data.LifeCycleData->OnlineTime : 0;
}

}  // namespace

SaveRescue::SaveRescue(uint32_t playerId, std::string_view remoteData)
    : playerId(playerId), data(PlayerData::Read(playerId, OwnText)), damaged(data.MissingKeys(playerId)) {
  const std::shared_ptr<PlayerData> cloud = PlayerData::Read(remoteData);
  isCloudReadable = cloud != nullptr;
  std::erase_if(damaged, [](const std::string& key) {
    return !Preferences::WasDamaged(key) && !Preferences::Has(key);
  });
  if (damaged.empty()) return;
  const PlayerData copy = PlayerData::Read(playerId, Preferences::FromCopy);
  if (cloud && SecondsPlayed(*cloud) >= SecondsPlayed(copy)) data.TakeMissing(*cloud);
  data.TakeMissing(copy);
  if (cloud) data.TakeMissing(*cloud);
}

bool SaveRescue::IsLost() const {
  const auto isLost = [this](const auto& table, const std::string& key) {
    return !table && std::ranges::count(damaged, key) > 0;
  };
  return isLost(data.BaseData, DBLiteMgr::KeyOf<BaseData>(playerId)) ||
         isLost(data.FloorData, DBLiteMgr::KeyOf<FloorData>(playerId));
}

uint32_t SaveRescue::StarCount() const { return data.BaseData ? data.BaseData->StarCount() : 0; }

void SaveRescue::Save() const {
  for (const std::string& key : damaged) {
    if (!Preferences::WasDamaged(key)) DBLiteMgr::KeepDamaged(key, OwnText(key));
    Preferences::Delete(key);
  }
  data.Save(playerId);
}

}  // namespace Nuvor::Game
