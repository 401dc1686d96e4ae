/*
 * Passes the choice of the boss to the player's BaseData and reads it from there, keeping no copy
 * of its own.
 */
#include "core/OpenSelectModel.h"

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/save/BaseData.h"

namespace Nuvor::Game {

void OpenSelectModel::SetBossInfo(int32_t id, const std::string& bossName) {
  player.PlayerData->BaseData->SetBossInfo(id, bossName);
}

bool OpenSelectModel::IsSelectBoss() const { return player.PlayerData->BaseData->IsSelectBoss; }

std::string OpenSelectModel::GetBossPrefabName() const {
  // Any number but 1 gives the man's figure.
  return player.PlayerData->BaseData->BossId == 1 ? "nvjuese06" : "nanjuese08";
}

template std::unique_ptr<Model> Features::NewModel<OpenSelectModel>(GamePlayer&);

}  // namespace Nuvor::Game
