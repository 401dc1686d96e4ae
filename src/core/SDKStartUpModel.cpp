/*
 * Keeps what the start must know before there is a player: a small stored record, and in memory
 * the result of reading the cloud. Setters for the stored part save at once, so their values
 * outlast a crash later in the start.
 */
#include "core/SDKStartUpModel.h"

#include "core/save/DBLiteMgr.h"

namespace Nuvor::Game {

// A damaged record only costs the player another click on the terms.
SDKStartUpModel::SDKStartUpModel() : SDKStartUpData(DBLiteMgr::GetPlainData<Game::SDKStartUpData>(0)) {
  // Without a usable record a fresh one with default values takes its place, under the key
  // "SDKStartUpData0", whose number matches the 0 asked for above.
  if (SDKStartUpData) return;
  SDKStartUpData = std::make_shared<Game::SDKStartUpData>();
  SDKStartUpData->Init(std::string(Game::SDKStartUpData::name),
                       std::string(Game::SDKStartUpData::name) + "0");
}

void SDKStartUpModel::SetAcceptPrivacy() {
  SDKStartUpData->AcceptPrivacy = 1;
  SDKStartUpData->SaveDataNormal();
}

void SDKStartUpModel::SetLoginPlaform(int32_t platform) {
  SDKStartUpData->LoginPlaform = platform;
  SDKStartUpData->SaveDataNormal();
}

void SDKStartUpModel::SetFigureAnimation(bool show) {
  SDKStartUpData->ShowFigureAnimation = show;
  SDKStartUpData->SaveDataNormal();
}

void SDKStartUpModel::SetUserRemote(bool use) {
  SDKStartUpData->UserRemote = use;
  SDKStartUpData->SaveDataNormal();
}

// Moves the cloud's known state and the device's stored stars together, for when both hold the
// same save.
void SDKStartUpModel::UpdateDataVersion(uint32_t version, int64_t time) {
  DataStarVersion = version;
  DataTime = time;
  SDKStartUpData->UpdateDataVersion(version);
}

// Stays in memory: the stars are the cloud's, and storing them as DataVersion would credit this
// device with a save it may not have.
void SDKStartUpModel::ReadRemoteData(std::string data, uint32_t dataVersion, int64_t dataTime) {
  RemoteData = std::move(data);
  DataStarVersion = dataVersion;
  DataTime = dataTime;
}

}  // namespace Nuvor::Game
