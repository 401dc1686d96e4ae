/*
 * Registers the clip player, the route and its mover under their names, along with named
 * operations for the player and the mover.
 */
#include "engine/motion/RegisterMotion.h"

#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Route.h"

namespace Engine {

void RegisterMotionClasses() {
  Classes::Add<ClipPlayer>("ClipPlayer", {Op<&ClipPlayer::Play>("Play"), Op<&ClipPlayer::Stop>("Stop")});
  Classes::Add<Route>("Route");
  Classes::Add<RouteMover>("RouteMover", {Op<&RouteMover::StartMoving>("StartMoving")});
}

}  // namespace Engine
