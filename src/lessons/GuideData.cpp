/*
 * Changes the lists of lessons and saves them. Adding and removing save only when the set or map
 * really changed, so calling them again costs nothing; setting the last step done saves each time.
 */
#include "lessons/GuideData.h"

#include "core/save/KeepTable.h"

namespace Nuvor::Game {

void GuideData::AddAcceptGuideGroup(uint32_t gid) {
  if (AcceptedGuideGroupIds.Add(gid)) SaveData();
}
void GuideData::RemoveAcceptGuideGroup(uint32_t gid) {
  if (AcceptedGuideGroupIds.Remove(gid)) SaveData();
}

void GuideData::AddRuningGuideGroup(uint32_t gid) {
  if (RunningGuideGroupIds.Add(gid)) SaveData();
}
void GuideData::RemoveRuningGuideGroup(uint32_t gid) {
  if (RunningGuideGroupIds.Remove(gid)) SaveData();
}

void GuideData::AddFinishGuideGroup(uint32_t gid) {
  if (FinishedGuideGroupIds.Add(gid)) SaveData();
}
// Goes through the single call, so there is one save for each id that is new.
void GuideData::BatchAddFinishGuideGroup(const std::vector<uint32_t>& gids) {
  for (const uint32_t gid : gids) AddFinishGuideGroup(gid);
}
void GuideData::RemoveFinishGuideGroup(uint32_t gid) {
  if (FinishedGuideGroupIds.Remove(gid)) SaveData();
}

void GuideData::SetRuningGuideLogicRecord(uint32_t gid, int32_t step) {
  RunningGuideLogicRecord.Set(gid, step);
  SaveData();
}
void GuideData::RemoveRunningGuideLogicRecord(uint32_t gid) {
  if (RunningGuideLogicRecord.Remove(gid)) SaveData();
}

bool GuideData::Equip(uint32_t gid) {
  const bool isFirst = EquippedGuideGroupIds.Add(gid);
  if (isFirst) SaveData();
  return isFirst;
}

// Finished comes first, so that no save in between leaves the lesson in none of the lists.
// EquippedGuideGroupIds keeps the id: a repeated lesson gives nothing again.
void GuideData::Settle(uint32_t gid) {
  AddFinishGuideGroup(gid);
  RemoveAcceptGuideGroup(gid);
  RemoveRuningGuideGroup(gid);
  RemoveRunningGuideLogicRecord(gid);
}

template SavedTable SavedTable::Of<GuideData>(int);

}  // namespace Nuvor::Game
