#pragma once

#include <concepts>
#include <functional>
#include <memory>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "core/Model.h"
#include "core/PlayerData.h"
#include "engine/base/TypeName.h"
#include "foundation/loop/LocalCode.h"

namespace Nuvor::Game {

class SDKStartUpModel;

// The one player of the game, from the end of the login to the end of the program.
class GamePlayer : public Engine::Referable {
 public:
  // Its save tables are kept under this number.
  static constexpr uint32_t playerId = 10001;

  // False when no save could be read.
  static bool CreatMainPlayer(std::shared_ptr<Game::SDKStartUpModel> startUp);
  // Null, with an error in the log, before it was made.
  static GamePlayer* MainPlayer();
  static void Clear();

  // The model of exactly this class; null, with an error in the log, when there is none (yet).
  template <class T>
  T* GetModel() const {
    return static_cast<T*>(FindModel(typeid(T)));
  }

  // While the player is made. It may ask those before it.
  void AddModel(std::unique_ptr<Model> model);

  std::shared_ptr<Game::PlayerData> PlayerData;
  std::shared_ptr<Game::SDKStartUpModel> SDKStartUpModel;

  [[noreturn]] static void ThrowMissing(std::string_view name);

  // One more advert was watched to its end.
  void AddAdTimes();

  // --- The save in the cloud

  using Uploaded = std::function<void(Framework::LocalCode, int64_t time)>;
  // Now, after bringing it to the disk: the cloud never knows more.
  void ForceUploadLocalData(Uploaded callback);
  // For the player's own button: FAILED within six minutes of the last time.
  void PlayerUploadData(std::function<void(Framework::LocalCode)> callback);
  // Deletes the save in the cloud and, when that succeeded, everything here; the game then stands still.
  void ClearAllData(std::function<void(bool cleared)> onFinish);

 private:
  explicit GamePlayer(std::shared_ptr<Game::SDKStartUpModel> startUp);
  bool ReadData();
  Model* FindModel(const std::type_info& type) const;
  void CountOnlineTime();
  void KeepCopies();
  void Upload(Uploaded callback);
  void ReportEngagement();

  std::vector<std::unique_ptr<Model>> models;
  int32_t lastSaveDataTime = 0;
  int64_t onlineTicker = 0;
  bool isErasing = false;  // the cloud must get nothing between the question and its answer
};

// What the features know of the player, and what is saved of it: The<FloorModel>(), The<FloorData>().
// What isn't there (yet) throws an error that names it.
template <class T>
T& The() {
  const GamePlayer* const player = GamePlayer::MainPlayer();
  T* found = nullptr;
  if constexpr (std::derived_from<T, Model>) {
    if (player) found = player->GetModel<T>();
  } else {
    if (player && player->PlayerData) found = &player->PlayerData->Get<T>();
  }
  if (!found) GamePlayer::ThrowMissing(Engine::ShortName<T>());
  return *found;
}

}  // namespace Nuvor::Game
