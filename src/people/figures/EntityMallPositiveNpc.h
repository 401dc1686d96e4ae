/*
 * Declares a mall visitor who offers cash when tapped, and who leaves on an event with his own UId
 * or when he is sent away, both through NotifyToLeavve.
 */
#pragma once

#include "people/figures/MallVisitor.h"

namespace Nuvor::Game {

// Has cash for the player.
class EntityMallPositiveNpc final : public MallVisitor {
 public:
  EntityMallPositiveNpc() : MallVisitor(Game::EntityType::MallPositiveNpc, 0) {}

  void NotifyInitPosToPoint();
  void NotifyToLeavve();
  void OnRelease() override;

 protected:
  void OnInit() override;
  void OnTapped() override;
  void OnSentAway() override { NotifyToLeavve(); }

 private:
  void NotifyIdleAndClickAble();
  void OnLeave(MallPositiveNpcLeaveEvent& event);
};

}  // namespace Nuvor::Game
