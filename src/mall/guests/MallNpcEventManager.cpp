/*
 * Times the visits of two mall guests with one countdown each, run down frame by frame. OnUpdate
 * sends a guest when his countdown has expired, the hour is within the visiting hours and some
 * store is on duty without a troublemaker. PersonManager then brings the figure, and a callback
 * puts it in place. NotifyLockCheck halts the countdowns, and NotifyRestartCD starts them again in
 * full.
 */
#include "mall/guests/MallNpcEventManager.h"

#include "building/GameTimeManager.h"
#include "core/events/FloorEvents.h"
#include "core/events/MallEvents.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/MallTables.h"
#include "core/tables/Table.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "foundation/events/EventEmitter.h"
#include "mall/stores/StoreManager.h"
#include "people/PersonManager.h"
#include "people/figures/EntityMallNegativeNpc.h"
#include "people/figures/EntityMallPositiveNpc.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter;
using Tables::tEvent;

constexpr int helper = 0, troublemaker = 1;

float ColumnOf(int visitor, int32_t tEvent::*column) {
  const auto* const row = Table<tEvent>::At(visitor);
  return row ? static_cast<float>(row->*column) : 0;
}

bool IsVisitingHour() {
  // The first hour counts and the last doesn't: with 8 and 20, visits are possible from 8:00 to
  // 19:59.
  const int64_t hour = GameTimeManager::GetCurrGameTime().hour;
  return tGlobal::NumberOf(Setting::MallVisitingHours, 0) <= hour &&
         hour < tGlobal::NumberOf(Setting::MallVisitingHours, 1);
}

void LookAt(EntityType type) {
  if (const auto visitor = PersonManager::GetMallNpc(type))
    EventEmitter::Emit(MoveCameraEvent{.pos = visitor->Root->WorldPosition()});
}

// Of those where somebody could be kept from work.
uint32_t AnyStore() {
  std::vector<uint32_t> busy;
  for (const auto& [id, store] : StoreManager::DicStore) {
    if (store->OnDuty() && store->NegativeUID == 0) busy.push_back(id);
  }
  return busy.empty() ? 0 : Engine::Random::Play().AnyOf(busy);
}

}  // namespace

void MallNpcEventManager::NotifyRestartCD() {
  isLocked = IsPositiveAppear = false;
  untilPositive = ColumnOf(helper, &tEvent::CD);
  untilNegative = ColumnOf(troublemaker, &tEvent::CD);
}

void MallNpcEventManager::OnUpdate() {
  if (isLocked) return;
  const auto seconds = static_cast<float>(Engine::Clock::gameTime);
  untilPositive -= seconds;
  untilNegative -= seconds;
  if (untilPositive > 0 && untilNegative > 0) return;
  // Expired countdowns aren't reset here, so a guest who is due at night comes in the first frame
  // that offers a store. The helper needs such a store too, though he isn't sent to it.
  const uint32_t store = IsVisitingHour() ? AnyStore() : 0;
  if (store == 0) return;
  // The countdown restarts even if NotifyPositiveNpc turns the visit down because he is still
  // here; the next try then comes a full period later.
  if (untilPositive <= 0) {
    untilPositive = ColumnOf(helper, &tEvent::CD);
    NotifyPositiveNpc();
  }
  if (untilNegative <= 0) {
    untilNegative = ColumnOf(troublemaker, &tEvent::CD);
    NotifyNegativeNpc(store);
  }
}

void MallNpcEventManager::NotifyPositiveNpc() {
  const auto* const row = Table<tEvent>::At(helper);
  if (!row || IsPositiveAppear) return;
  // Set before the figure is called, so that another call in the meantime doesn't bring a second
  // one.
  IsPositiveAppear = true;
  PersonManager::NotifyCallMallPositiveNpc(
      row->prefeb, [](EntityMallPositiveNpc& visitor) { visitor.NotifyInitPosToPoint(); });
}

void MallNpcEventManager::NotifyNegativeNpc(uint32_t storeId) {
  const auto* const row = Table<tEvent>::At(troublemaker);
  if (!row) return;
  PersonManager::NotifyCallNegativeMallNpc(row->prefeb, [storeId](EntityMallNegativeNpc& visitor) {
    visitor.StoreId = storeId;
    // The store is given the visitor's UId, as AnyStore passes over stores whose NegativeUID isn't
    // 0.
    StoreManager::SetNegativeNpcUId(storeId, visitor.UId);
    visitor.NotifyInitPosToPoint();
  });
}

void MallNpcEventManager::NotifyLockCheck() {
  isLocked = true;
  EventEmitter::Emit(MallNpcOutEvent());
}

void MallNpcEventManager::NotifyFocusPositiveNpc() { LookAt(EntityType::MallPositiveNpc); }
void MallNpcEventManager::NotifyFocusNegativeNpc() { LookAt(EntityType::MallNegativeNpc); }

}  // namespace Nuvor::Game
