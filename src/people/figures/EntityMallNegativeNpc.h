#pragma once

#include "people/figures/MallVisitor.h"

namespace Nuvor::Game {

// Gets in the way of a store's cooks until he is tapped away.
class EntityMallNegativeNpc final : public MallVisitor {
 public:
  EntityMallNegativeNpc() : MallVisitor(Game::EntityType::MallNegativeNpc, 1) {}

  uint32_t StoreId = 0;  // that he bothers

  void NotifyInitPosToPoint();
  void NotifyToLeave();

 protected:
  void OnTapped() override { NotifyToLeave(); }
  void OnSentAway() override { NotifyToLeave(); }

 private:
  void NotifyIdleAndClickAble();
  enum Leg : size_t { In, Out };
  int32_t RouteOf(Leg leg) const;
};

}  // namespace Nuvor::Game
