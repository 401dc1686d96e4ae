#include "presentation/badges/RedPointManager.h"

#include "presentation/badges/RedPointMgr.h"

namespace Nuvor::Framework {
namespace {

void Create(const char* id, const char* parent = "", OpType op = OpType::LargerThan) {
  RedPointMgr::Create(id, parent);
  RedPointMgr::SetMatchers(id, {Matcher(0, op)});
}

}  // namespace

void RedPointManager::InitHostRedPoint() {
  RedPointMgr::Create("MenuRedPoint");
  Create("HostTaskRedPoint");
  Create("ActivityRedPoint", "MenuRedPoint");
  Create("ShopRedPoint");
  Create("FundRedPoint");  // shown nowhere: the gift center counts it in
  Create("TreeHoleRedPoint", "MenuRedPoint");
  Create("MapRedPoint");
  Create("WheelRedPoint", "MenuRedPoint", OpType::Equal);
  Create("GiftCenterRedPoint");
  Create("ComposeRedPoint");
}

void RedPointManager::InitDevMenuRedPoint() { Create("DevMenuShopRedPoint"); }

}  // namespace Nuvor::Framework
