/*
 * Makes the single player, reads its save and then counts, copies and uploads that save while the
 * game runs. CreatMainPlayer comes first: it reads the tables, lets the features make their models
 * and starts the tickers. The ten-second ticker adds online time, and that saved count, not a
 * clock, paces the copies and automatic uploads. Automatic, forced and manual uploads all end in
 * Upload, which isErasing blocks while a deletion is under way and after it succeeded.
 */
#include "core/GamePlayer.h"

#include <stdexcept>

#include "core/Features.h"
#include "core/SDKStartUpModel.h"
#include "core/save/BaseData.h"
#include "core/save/DBLiteMgr.h"
#include "core/save/LifeCycleData.h"
#include "core/save/PlayerClock.h"
#include "engine/base/Clock.h"
#include "engine/base/DeviceClock.h"
#include "engine/base/TextFormat.h"
#include "engine/storage/Preferences.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/native/NativeMgr.h"

namespace Nuvor::Game {
namespace {

using FirmWare::ULogger;
using Framework::LocalCode;

// Both the ticker's interval and the amount that CountOnlineTime adds per tick, so the two can't
// drift apart.
constexpr int32_t onlineStep = 10;  // seconds

std::unique_ptr<GamePlayer> mainPlayer;

}  // namespace

bool GamePlayer::CreatMainPlayer(std::shared_ptr<Game::SDKStartUpModel> startUp) {
  mainPlayer.reset(new GamePlayer(std::move(startUp)));
  if (!mainPlayer->ReadData()) return false;
  // The tables are read and mainPlayer is set by now, so a model's constructor can already use
  // The<>() for saved tables and for models added before it.
  Features::MakeModels(*mainPlayer);
  mainPlayer->onlineTicker = Framework::TimerMgr::StartTimeTick(
      0, {}, [](Framework::TickInfoBase&) { mainPlayer->CountOnlineTime(); }, {}, INT32_MAX, onlineStep,
      true);
  // Unlike onlineTicker, this ticker's number isn't kept, so Clear() may leave it running; hence
  // the check for null.
  const auto follow = [](Framework::TickInfoBase&) {
    if (mainPlayer) PlayerClock::Follow();
  };
  Framework::TimerMgr::StartFrameTick(0, follow, follow, {}, INT32_MAX, 0);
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
      // Dropped, and its stars and time noted, only once the record has been taken over.
      SDKStartUpModel->RemoteData.clear();
      SDKStartUpModel->UpdateDataVersion(SDKStartUpModel->DataStarVersion, SDKStartUpModel->DataTime);
    } else {
      ULogger::Error(0, "数据异常");
    }
  }
  // Reached without a cloud record as well as after an unreadable one.
  if (!PlayerData) PlayerData = Game::PlayerData::Creat(playerId);
  if (!PlayerData) return false;
  if (SDKStartUpModel->NewUser) {
    PlayerData->LifeCycleData->SetUser(NativeMgr::Current().GetAppVersionName(), SDKStartUpModel->UserID);
  }
  // Counting starts from the saved total, so the first automatic upload comes 240 seconds into
  // this run: loaded at 5000, it is due at 5240.
  lastSaveDataTime = PlayerData->LifeCycleData->OnlineTime;
  PlayerClock::Follow();
  PlayerData->LimitTimes();
  return true;
}

void GamePlayer::AddModel(std::unique_ptr<Model> model) {
  models.push_back(std::move(model));
  // The model is in the list before this call, so its processors can already find it through
  // GetModel.
  models.back()->RegisterProcessors();
}

Model* GamePlayer::FindModel(const std::type_info& type) const {
  for (const auto& model : models) {
    // GetModel's static_cast relies on this exact match. Asking for a base class of a model finds
    // nothing.
    if (typeid(*model) == type) return model.get();
  }
  ULogger::Error(0, "{0} 未实例化到GamePlayer中", Engine::FullName(type));
  return nullptr;
}

void GamePlayer::ThrowMissing(std::string_view name) {
  throw std::logic_error(Engine::Format("{0} is asked for before it is made", name));
}

void GamePlayer::AddAdTimes() {
  PlayerData->LifeCycleData->AddRewardTimes();
  // Asked here too, since this advert may be the last condition that was open.
  ReportEngagement();
}

void GamePlayer::CountOnlineTime() {
  // Comes first, because both calls below decide by OnlineTime.
  PlayerData->LifeCycleData->AddOnlineTime(onlineStep);
  KeepCopies();
  ReportEngagement();
}

// Also without new stars: whoever loses the save here wants back what was built and bought since. Nobody
// waits for the disk meanwhile.
void GamePlayer::KeepCopies() {
  constexpr int32_t interval = 240;
  const int32_t now = PlayerData->LifeCycleData->OnlineTime;
  if (now - lastSaveDataTime < interval) return;
  // Set before the outcome is known, so a failed upload is also followed by the full interval.
  // With 1000 here, the tick at 1230 returns and the one at 1240 uploads.
  lastSaveDataTime = now;
  Engine::Preferences::KeepCopy();
  Engine::Preferences::FlushSoon();
  Upload({});
}

void GamePlayer::ReportEngagement() {
  LifeCycleData& life = *PlayerData->LifeCycleData;
  // Needs 360 seconds online and three adverts, in either order. The saved flag lets the event go
  // out once per save.
  if (life.LogEvent_1 || life.OnlineTime < 360 || life.RewardAdTimes <= 2) return;
  NativeMgr::Current().LogFunnelEvent("event_1");
  life.SetLogEvent_1();
}

void GamePlayer::ForceUploadLocalData(Uploaded callback) {
  DBLiteMgr::Save();
  Upload(std::move(callback));
}

void GamePlayer::Upload(Uploaded callback) {
  if (isErasing) {
    if (callback) callback(LocalCode::FAILED, 0);
    return;
  }
  // Counted together with the data that is sent. Stars won before the answer comes must not be
  // noted as being in the cloud.
  const uint32_t stars = PlayerData->BaseData->StarCount();
  // The answer may come when the player is gone; then the version isn't noted, but the callback is
  // still told.
  const Engine::Ref<GamePlayer> self(this);
  NativeMgr::Current().SaveData(PlayerData->ToRemote(), std::to_string(stars),
                                [self, stars, callback](LocalCode code, int64_t time) {
                                  if (self && code == LocalCode::SUCCESS) {
                                    self->SDKStartUpModel->UpdateDataVersion(stars, time);
                                  }
                                  if (callback) callback(code, time);
                                });
}

void GamePlayer::PlayerUploadData(std::function<void(LocalCode)> callback) {
  constexpr int64_t pause = 360;
  const int64_t last = PlayerData->LifeCycleData->SaveDataTimeHand;
  const int64_t since = Engine::DeviceClock::Now() / 1000 - last;
  // Zero means no manual upload yet, and a negative difference means the device's clock was set
  // back; neither blocks. After exactly 360 seconds it still refuses, at 361 it goes ahead.
  if (last != 0 && since >= 0 && since <= pause) {
    if (callback) callback(LocalCode::FAILED);
    return;
  }
  ForceUploadLocalData([this, callback](LocalCode code, int64_t time) {
    if (code == LocalCode::SUCCESS) {
      // Only success starts the pause, counted from the time in the answer. The line after it also
      // puts off the next automatic upload by a full interval.
      PlayerData->LifeCycleData->UploadDataByHand(time);
      lastSaveDataTime = PlayerData->LifeCycleData->OnlineTime;
    }
    if (callback) callback(code);
  });
}

// Were the save here deleted while the cloud keeps its own, that one would come back at the next start.
void GamePlayer::ClearAllData(std::function<void(bool)> onFinish) {
  isErasing = true;
  NativeMgr::Current().DeleteRemoteData(
      [onFinish, self = Engine::Ref(this), ticker = onlineTicker](bool deleted) {
        ULogger::Log(0, "删档回调");
        // Stays set after a successful deletion, so nothing is uploaded afterwards; a failed one
        // opens uploads again.
        if (self) self->isErasing = deleted;
        if (deleted) {
          Framework::TimerMgr::CancelTicker(ticker);  // it would send the save to the cloud again
          Engine::Clock::scale = 0;
          DBLiteMgr::ClearAll();
        }
        if (onFinish) onFinish(deleted);
      });
}

}  // namespace Nuvor::Game
