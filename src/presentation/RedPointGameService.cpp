/*
 * Carries what features report to the badges: ten event types share one handler, which lets the
 * event fill its own list and hands that to RedPointMgr unless it is empty.
 */
#include "presentation/RedPointGameService.h"

#include <array>

#include "core/events/BadgeEvents.h"
#include "foundation/EventEmitter.h"
#include "presentation/RedPointMgr.h"

namespace Nuvor::Framework {
namespace {

const std::array<std::type_index, 10> keepEvents{
    typeid(Game::HostTaskRedPointEvent),   typeid(Game::ActivityRedPointEvent),
    typeid(Game::ShopRedPointEvent),       typeid(Game::FundRedPointEvent),
    typeid(Game::MapRedPointEvent),        typeid(Game::WheelRedPointEvent),
    typeid(Game::GiftCenterRedPointEvent), typeid(Game::TreeHoleRedPointEvent),
    typeid(Game::ComposeRedPointEvent),    typeid(Game::DevMenuShopRedPointEvent)};

void DoRefreshPath(Event& event) {
  // A cast by reference throws for any other event, so keepEvents may list only types derived from
  // RedPointEvent.
  auto& report = dynamic_cast<RedPointEvent&>(event);
  // An event object emitted twice would otherwise report its old pairs again.
  report.CurrentMatcherPairs.clear();
  report.InitRedPointData();
  if (!report.CurrentMatcherPairs.empty()) RedPointMgr::AddRedpointEventData(report.CurrentMatcherPairs);
}

}  // namespace

void RedPointGameService::Init() {
  for (const std::type_index event : keepEvents)
    EventEmitter::Register(event, OnEvent::Make<&DoRefreshPath>());
}

}  // namespace Nuvor::Framework
