/*
 * Goes through the table and has each badge with an event listen to it.
 */
#include "presentation/badges/RedPointGameService.h"

#include "presentation/badges/GameBadges.h"

namespace Nuvor::Framework {

void RedPointGameService::Init() {
  for (const GameBadge& badge : GameBadges()) {
    if (badge.listen) badge.listen(badge.name);
  }
}

}  // namespace Nuvor::Framework
