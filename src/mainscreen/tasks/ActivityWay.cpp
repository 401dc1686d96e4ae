/*
 * Turns a row of the activity table into a Trip, a callable that is run later and is empty when
 * there is nowhere to go. The choice between page, locked town and stars is made when To is
 * called, not when the trip runs.
 */
#include "mainscreen/tasks/ActivityWay.h"

#include "core/events/HostEvents.h"
#include "core/events/PetEvents.h"
#include "core/tips/Tips.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "mainscreen/HostModel.h"
#include "mainscreen/tasks/StarWay.h"
#include "mainscreen/tasks/TownWay.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter;

const TextId wheelLockedText{1647}, townLockedText{1645};

constexpr int32_t wheelPage = -1, petPage = static_cast<int32_t>(SystemEntry::Pet);

// The town and its wheel open with some stars.
Trip ToOpening(TextId reason) {
  const Trip toStar = StarWay::To(HostModel::starsForTown);
  // Without a way to the stars there is no trip at all, rather than a tip that leads nowhere.
  if (!toStar) return {};
  return [=] {
    toStar();
    Tips::ShowTips(reason);
  };
}

Trip ToWheel() {
  if (!Framework::UIManager::IsRegistered(eVIEW_ID::WHEEL_VIEW)) return {};
  if (!HostModel::IsTownOpen()) return ToOpening(wheelLockedText);
  return [] { EventEmitter::Emit(OpenWheelEvent()); };
}

}  // namespace

Trip ActivityWay::To(const Tables::tActivity& row) {
  const auto system = static_cast<SystemEntry>(row.toPage);
  if (row.isGoto != 1) return {};
  // The wheel's page is no system of its own, so it must be handled before the question whether
  // the system is registered.
  if (row.toPage == wheelPage) return ToWheel();
  if (!ControllerManager::IsRegistered(system)) return {};
  if (row.toPage == petPage) return [] { EventEmitter::Emit(OpenPetsViewEvent()); };
  if (system == SystemEntry::CityMap)
    return HostModel::IsTownOpen() ? TownWay::ToSale() : ToOpening(townLockedText);
  return [system] { ControllerManager::OpenIfClosed(system); };
}

}  // namespace Nuvor::Game
