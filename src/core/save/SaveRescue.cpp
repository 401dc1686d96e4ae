/*
 * Pieces together a save when parts of the device's own can't be read. The constructor loads the
 * device's tables, narrows the missing keys to those once stored, and fills the gaps in memory
 * from copy and cloud. IsLost and Save then work from that list of keys.
 */
#include "core/save/SaveRescue.h"

#include <algorithm>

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
  // A key neither flagged nor present was never stored, so its absence is no damage.
  std::erase_if(damaged, [](const std::string& key) {
    return !Preferences::WasDamaged(key) && !Preferences::Has(key);
  });
  if (damaged.empty()) return;
  const PlayerData copy = PlayerData::Read(playerId, Preferences::FromCopy);
  // With 500 seconds in the cloud and 400 in the copy, the cloud fills first; a tie goes to it
  // too.
  if (cloud && SecondsPlayed(*cloud) >= SecondsPlayed(copy)) data.TakeMissing(*cloud);
  data.TakeMissing(copy);
  if (cloud) data.TakeMissing(*cloud);
}

bool SaveRescue::IsLost() const {
  return std::ranges::any_of(data.MissingKeys(playerId), [this](const std::string& key) {
    const bool isVital = key.starts_with("BaseData") || key.starts_with("FloorData");
    return isVital && std::ranges::count(damaged, key) > 0;
  });
}

uint32_t SaveRescue::StarCount() const { return data.BaseData ? data.BaseData->StarCount() : 0; }

void SaveRescue::Save() const {
  for (const std::string& key : damaged) {
    // Text that is there but couldn't be read is handed over before Delete removes it.
    if (!Preferences::WasDamaged(key)) DBLiteMgr::KeepDamaged(key, OwnText(key));
    Preferences::Delete(key);
  }
  data.Save(playerId);
}

}  // namespace Nuvor::Game
