#include "presentation/badges/RedPointGameService.h"

#include "core/events/BadgeEvents.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/badges/RedPointMgr.h"

namespace Nuvor::Framework {
namespace {

template <class T>
void Listen(const char* badge) {
  EventEmitter::Register(typeid(T), [badge](Event& event) {
    RedPointMgr::AddRedpointEventData({{{{badge}}, static_cast<T&>(event).count}});
  });
}

}  // namespace

void RedPointGameService::Init() {
  Listen<Game::HostTaskRedPointEvent>("HostTaskRedPoint");
  Listen<Game::ActivityRedPointEvent>("ActivityRedPoint");
  Listen<Game::ShopRedPointEvent>("ShopRedPoint");
  Listen<Game::FundRedPointEvent>("FundRedPoint");
  Listen<Game::MapRedPointEvent>("MapRedPoint");
  Listen<Game::WheelRedPointEvent>("WheelRedPoint");
  Listen<Game::GiftCenterRedPointEvent>("GiftCenterRedPoint");
  Listen<Game::TreeHoleRedPointEvent>("TreeHoleRedPoint");
  Listen<Game::ComposeRedPointEvent>("ComposeRedPoint");
  Listen<Game::DevMenuShopRedPointEvent>("DevMenuShopRedPoint");
}

}  // namespace Nuvor::Framework
