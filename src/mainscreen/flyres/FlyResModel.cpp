/*
 * Keeps the groups of amounts that are on their way, under numbers that count up from 1.
 * InitResInfo stores a group and raises an event with its number. FlyingAmounts finds the group by
 * that, counts it down as amounts land and releases it after the last, so a number can outlive its
 * group.
 */
#include "mainscreen/flyres/FlyResModel.h"

#include <algorithm>

#include "core/MakeFeature.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"

namespace Nuvor::Game {

void FlyResModel::InitResInfo(const Engine::OrderedMap<int32_t, int32_t>& currencyItem, int32_t expVal,
                              Engine::Delegate<void()> finishCallBack) {
  ControllerManager::OpenIfClosed(SystemEntry::FlyRes);
  FlyResGroup group{.GroupId = ++lastGroup, .FinishCallBack = finishCallBack, .DicItems = currencyItem};
  if (expVal > 0) group.DicItems.Set(FlyResGroup::experience, expVal);
  // Counted after experience is added: two items and experience make 3 landings.
  group.FinishCount = static_cast<int32_t>(group.DicItems.Count());
  if (group.DicItems.Empty()) {
    if (finishCallBack) finishCallBack();
    return;
  }
  // Stored before the event goes out, since a listener may look the group up at once.
  groups.push_back(std::move(group));
  Framework::EventEmitter::Emit(DisPlayFlyResEvent{.GroupId = lastGroup});
}

FlyResGroup* FlyResModel::GetFlyResGroup(int32_t groupId) {
  const auto group = std::ranges::find(groups, groupId, &FlyResGroup::GroupId);
  return group == groups.end() ? nullptr : &*group;
}

void FlyResModel::ReleaseGroup(int32_t groupId) {
  groups.remove_if([=](const FlyResGroup& group) { return group.GroupId == groupId; });
}

template std::unique_ptr<Model> Features::NewModel<FlyResModel>(GamePlayer&);

}  // namespace Nuvor::Game
