#pragma once

#include <cstdint>
#include <utility>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/base/Record.h"
#include "engine/base/Vector.h"

namespace Nuvor::Game {

enum class OrderState { New, Producing, Queued, Finished, TimeOver };

// What the employees of a tenant would like to eat, all from one store. Dishes are tMenu ids.
struct MallOrder {
  uint32_t orderUId = 0;  // in this run
  uint32_t storeId = 0;
  uint32_t companyId = 0;
  bool guideOrder = false;  // the very first one
  int32_t rent = 0;         // of the house for 30 s, when it came: dishes cost what the house can pay
  Game::OrderState orderState = Game::OrderState::New;
  // Until when it waits for the player: the game's day, and minute of it.
  std::pair<int64_t, int64_t> overTime{0, 0};
  int64_t doneTime = 0;  // by when it is cooked, even if nobody looks; 0 until the player takes it

  std::vector<uint32_t> orders;                              // a dish for each employee
  std::vector<uint32_t> orderProduct;                        // those that the store cooks
  std::vector<uint32_t> orderLackProduct;                    // those that it can't
  Engine::OrderedMap<uint32_t, int32_t> dicDisplayItem;      // all of them, and how often
  Engine::OrderedMap<uint32_t, int32_t> dicProductProgress;  // how many of each are done

  bool isDeliver = false;                                             // a courier has it
  std::pair<int32_t, Engine::Vector3> takeOutRackInfo{0, {0, 0, 0}};  // number and place of its rack
  bool CanTake = true;                                                // somebody will fetch it there
  bool IsClear = false;    // the store has closed; the player needn't see it any more
  bool IsFetched = false;  // the player has taken its money from the store's sign

  // Splits the dishes by what the store cooks.
  void Calculate(const std::vector<uint32_t>& storeMenu);

  // What is saved of one that the player has taken.
  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"companyId", 1, &MallOrder::companyId}, Field{"rent", 2, &MallOrder::rent},
                             Field{"orderProduct", 3, &MallOrder::orderProduct},
                             Field{"doneTime", 4, &MallOrder::doneTime});
  }
};

}  // namespace Nuvor::Game
