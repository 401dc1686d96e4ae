#pragma once

#include <vector>

#include "core/save/DataTableBase.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/OrderedSet.h"
#include "foundation/KnownIds.h"

namespace Nuvor::Game {

// Lessons, by tGuideGroup id.
struct GuideData : SaveTable<GuideData> {
  static constexpr std::string_view name = "GuideData";

  Engine::OrderedSet<uint32_t> AcceptedGuideGroupIds;  // wait for their moment
  Engine::OrderedSet<uint32_t> RunningGuideGroupIds;   // in the order in which their moments came
  Engine::OrderedSet<uint32_t> FinishedGuideGroupIds;
  Engine::OrderedMap<uint32_t, int32_t>
      RunningGuideLogicRecord;                         // last step done, as its place in the lesson
  Engine::OrderedSet<uint32_t> EquippedGuideGroupIds;  // have given what the player lacked for them

  void AddAcceptGuideGroup(uint32_t gid);
  void RemoveAcceptGuideGroup(uint32_t gid);
  void AddRuningGuideGroup(uint32_t gid);
  void RemoveRuningGuideGroup(uint32_t gid);
  void AddFinishGuideGroup(uint32_t gid);
  void BatchAddFinishGuideGroup(const std::vector<uint32_t>& gids);
  void RemoveFinishGuideGroup(uint32_t gid);
  void SetRuningGuideLogicRecord(uint32_t gid, int32_t step);
  void RemoveRunningGuideLogicRecord(uint32_t gid);
  bool Equip(uint32_t gid);  // false when it was done before

  // From then on there are offers, and the player finds the way alone.
  static inline const LessonId lastOfFirst{1008};
  bool HasLearntFirst() const { return FinishedGuideGroupIds.Contains(lastOfFirst); }

  // Done for good, whatever had come of it.
  void Settle(uint32_t gid);

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"AcceptedGuideGroupIds", 1, &GuideData::AcceptedGuideGroupIds},
                             Field{"RunningGuideGroupIds", 2, &GuideData::RunningGuideGroupIds},
                             Field{"FinishedGuideGroupIds", 3, &GuideData::FinishedGuideGroupIds},
                             Field{"RunningGuideLogicRecord", 4, &GuideData::RunningGuideLogicRecord},
                             Field{"EquippedGuideGroupIds", 5, &GuideData::EquippedGuideGroupIds});
  }
};

}  // namespace Nuvor::Game
