#pragma once

#include <functional>
#include <string>
#include <vector>

#include "desktop/PocketMoney.h"
#include "engine/base/OrderedMap.h"
#include "foundation/native/NativeImpl.h"

namespace Nuvor::Desktop {

// An account, with what its cloud holds.
struct Account {
  std::string id;
  std::string gameData, ver;
  int64_t last_time = 0;  // seconds since 1970
  std::vector<std::string> usedCodes;

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"id", 1, &Account::id}, Field{"gameData", 2, &Account::gameData},
                             Field{"ver", 3, &Account::ver}, Field{"last_time", 4, &Account::last_time},
                             Field{"usedCodes", 5, &Account::usedCodes});
  }
};

// What a phone's SDK keeps on its servers: here a file beside the saves.
struct ServiceData {
  Engine::OrderedMap<std::string, Account> accounts;  // by kind of login
  std::vector<Game::OrderInfo> orders;                // paid, and open until the game has granted them
  int32_t lastOrder = 0;
  PocketMoney pocketMoney;

  bool wasDamaged = false;  // what stands here comes from the copy, as far as there is one

  // A damaged file is kept.
  static ServiceData Read();
  // False when it can't be written: then nothing may be promised to the game.
  bool Write() const;
  // The same in the background, for what nobody waits for. `done` hears how it went.
  void WriteLater(std::function<void(bool isWritten)> done) const;

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(
        Field{"accounts", 1, &ServiceData::accounts}, Field{"orders", 2, &ServiceData::orders},
        Field{"lastOrder", 3, &ServiceData::lastOrder}, Field{"pocketMoney", 4, &ServiceData::pocketMoney});
  }
};

}  // namespace Nuvor::Desktop
