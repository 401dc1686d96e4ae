#include "core/GamePlayer.h"

#include <algorithm>

#include "building/FloorModel.h"
#include "building/RoomModel.h"
#include "core/save/DBLiteMgr.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"
#include "core/wallet/BagModel.h"
#include "features/CityMapModel.h"
#include "foundation/PackageSetting.h"
#include "foundation/TimerMgr.h"
#include "foundation/ULogger.h"
#include "rooms/CompanyModel.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {
namespace {

using FirmWare::ULogger;

constexpr uint32_t starItem = 11;   // global setting that names the item
constexpr int32_t onlineStep = 10;  // seconds

std::unique_ptr<GamePlayer> mainPlayer;

}  // namespace

bool GamePlayer::CreatMainPlayer(std::shared_ptr<Game::SDKStartUpModel> startUp) {
  mainPlayer.reset(new GamePlayer(std::move(startUp)));
  if (!mainPlayer->ReadData()) return false;
  mainPlayer->InitModle();
  Framework::TimerMgr::StartTimeTick(
      0, {}, [](Framework::TickInfoBase&) { mainPlayer->CountOnlineTime(); }, {}, INT32_MAX, onlineStep,
      true);
  return true;
}

GamePlayer* GamePlayer::MainPlayer() {
  if (!mainPlayer) ULogger::Error(0, "玩家还没创建，不可以调用");
  return mainPlayer.get();
}

void GamePlayer::Clear() { mainPlayer = nullptr; }

GamePlayer::GamePlayer(std::shared_ptr<Game::SDKStartUpModel> startUp)
    : SDKStartUpModel(std::move(startUp)) {}

// An unreadable record of the cloud is left alone there; the save on this device serves instead.
bool GamePlayer::ReadData() {
  if (!SDKStartUpModel->RemoteData.empty()) {
    PlayerData = Game::PlayerData::Creat(playerId, SDKStartUpModel->RemoteData);
    if (PlayerData) {
      SDKStartUpModel->RemoteData.clear();
      SDKStartUpModel->UpdateDataVersion(SDKStartUpModel->DataStarVersion, SDKStartUpModel->DataTime);
    } else {
      ULogger::Error(0, "数据异常");
    }
  }
  if (!PlayerData) PlayerData = Game::PlayerData::Creat(playerId);
  if (!PlayerData) return false;
  if (SDKStartUpModel->NewUser) {
    PlayerData->LifeCycleData->SetUser(Base::PackageSetting::Instance().CurrentVersionName,
                                       SDKStartUpModel->UserID);
  }
  lastSaveDataTime = PlayerData->LifeCycleData->OnlineTime;
  return true;
}

// In this order: a model may ask those before it while it is made.
void GamePlayer::InitModle() {
  AddModel<BagModel>();
  AddModel<FloorModel>();
  AddModel<CityMapModel>();
  AddModel<CompanyModel>();
  AddModel<RoomModel>();
  AddModel<ShopModel>();
}

Model* GamePlayer::FindModel(const std::type_info& type) const {
  const auto found =
      std::ranges::find(models, std::type_index(type), [](const auto& entry) { return entry.first; });
  if (found != models.end()) return found->second.get();
  ULogger::Error(0, "{0} 未实例化到GamePlayer中", type.name());
  return nullptr;
}

uint32_t GamePlayer::StarCount() const {
  const tGlobal* const setting = Table<tGlobal>::FindItemByID(starItem);
  const uint32_t* const held = setting ? PlayerData->BaseData->DbCurrencys.Find(setting->intValue) : nullptr;
  return held ? *held : 0;
}

void GamePlayer::AddAdTimes() { PlayerData->LifeCycleData->AddRewardTimes(); }

void GamePlayer::CountOnlineTime() { PlayerData->LifeCycleData->AddOnlineTime(onlineStep); }

}  // namespace Nuvor::Game
