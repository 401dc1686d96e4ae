#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/Model.h"
#include "core/events/StoryEvents.h"

namespace Nuvor::Game {

struct TreeHoldData;
namespace Tables {
struct tTreeholeCondition;
}

// Stories that employees tell the player, one at a time and a few a day, by tTreeholeCondition id. What could
// begin while another one runs, or while nobody is there to tell it, waits for its turn.
class TreeHoldModel : public Model {
 public:
  using Model::Model;
  void RegisterProcessors() override;

  void OnUpdate();  // every second

  // The employee has told the story to its end.
  void FinishCondition(uint32_t conditionId, uint32_t companyId, uint32_t furIndex);
  // The employee has left with it.
  void RemoveExcute(uint32_t conditionId, uint32_t companyId, uint32_t furIndex);
  bool AreAllTold() const;

  // --- Traces in the building, by the names of the objects below "Dynamic/TreeHoleDecorations"

  void AddTreeHoleDecoration(const std::string& decorations);

  // --- How stories went on, by tTreeholeEnding id

  // Its reward can be taken from `time` on. The first time counts.
  void AddEndInfo(uint32_t endId, int64_t time);
  bool CheckEndInfo() const;  // there is one
  int64_t GetTreeEndAwardTime(uint32_t id) const;
  void SetEndInfoAwardTime(uint32_t id, int64_t awardTime);
  void SetEndInfoAward(uint32_t id, bool hasAward);
  uint32_t FirstThanks() const;  // whose reward can be taken; 0: none
  // 1, and the badge lights, when a reward can be taken.
  int32_t RefreshRedPointState() const;

 private:
  TreeHoldData& Data() const;
  void ShowDecorations() const;

  void Init(struct InitFurFinishEvent&);
  void OnOccasion(ActiveTreeHoleEvent& event) { CommonCondtion(event.eTreeHoldType); }
  // Something has happened that stories wait for. None: time passes.
  void CommonCondtion(ETreeHoldType type);
  void CheckDay();
  bool IsCanTrigger();
  bool IsLock();
  void CheckWaitIds();
  bool AddCondition(const Tables::tTreeholeCondition& row);

  std::vector<uint32_t> running;
  std::vector<uint32_t> seats;  // of those who tell them
  double coolTime = 0;          // since the start of the program: none begins before
  bool isReady = false;         // the building stands
};

}  // namespace Nuvor::Game
