/*
 * Builds the badges in the table's order, in which MenuRedPoint precedes its children: a parent
 * unknown at Create counts as none.
 */
#include "presentation/badges/RedPointManager.h"

#include "presentation/badges/GameBadges.h"
#include "presentation/badges/RedPointMgr.h"

namespace Nuvor::Framework {

void RedPointManager::Initial() {
  for (const GameBadge& badge : GameBadges()) {
    RedPointMgr::Create(badge.name, badge.parent);
    if (badge.listen) RedPointMgr::SetMatchers(badge.name, {Matcher(0, badge.lit)});
  }
}

}  // namespace Nuvor::Framework
