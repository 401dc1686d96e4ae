#include "mainscreen/Badges.h"

#include "presentation/RedPointMgr.h"

namespace Nuvor::Game {

void Badges::Bind(const UIHostView& view) {
  const struct {
    const char* badge;
    Engine::Ref<Engine::Image> dot;
  } dots[] = {{"MenuRedPoint", view.MenuRD},
              {"HostTaskRedPoint", view.TaskRP},
              {"ActivityRedPoint", view.ActivityRP},
              {"ShopRedPoint", view.ShopRP},
              {"MapRedPoint", view.MapRedDot},
              {"WheelRedPoint", view.WheelRD},
              {"GiftCenterRedPoint", view.GiftCenterRD},
              {"TreeHoleRedPoint", view.ObjRedDotTreeHole},
              {"ComposeRedPoint", view.ComposeRD}};
  for (const auto& [badge, dot] : dots) Framework::RedPointMgr::Bind(badge, dot);
}

}  // namespace Nuvor::Game
