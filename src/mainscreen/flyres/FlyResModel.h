#pragma once

#include <list>
#include <string>

#include "core/Model.h"
#include "core/events/WalletEvents.h"
#include "engine/base/OrderedMap.h"

namespace Nuvor::Game {

// Amounts that fly together.
struct FlyResGroup {
  static constexpr int32_t experience = -1;  // stands for an item

  int32_t GroupId = 0;
  Engine::Delegate<void()> FinishCallBack;
  Engine::OrderedMap<int32_t, int32_t> DicItems;  // item to amount
  int32_t FinishCount = 0;                        // still on their way
};

// Rewards as amounts that line up and fly off. For icons that burst out of a place, raise ResBrustEvent.
class FlyResModel : public Model {
 public:
  using Model::Model;

  Engine::OrderedMap<uint32_t, Engine::Vector3> DicCurrencyPos;  // where each item flies to, in the world
  Engine::Vector3 ExpPos{0, 0, 0};

  // The callback comes when the last one has landed; at once when there is none.
  void InitResInfo(const Engine::OrderedMap<int32_t, int32_t>& currencyItem, int32_t expVal,
                   Engine::Delegate<void()> finishCallBack);

  // Null when it is over.
  FlyResGroup* GetFlyResGroup(int32_t groupId);
  void ReleaseGroup(int32_t groupId);

 private:
  int32_t lastGroup = 0;
  std::list<FlyResGroup> groups;
};

}  // namespace Nuvor::Game
