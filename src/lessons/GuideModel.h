#pragma once

#include <memory>

#include "core/Model.h"
#include "engine/base/OrderedMap.h"
#include "foundation/loop/LocalCode.h"
#include "lessons/GuideGroupEventRecord.h"

namespace Nuvor::Game {

struct MoveBuildingEvent;
struct ParkLevelChangeEvent;

// Which lessons the player has had, and which wait for their moment. A group, a row of tGuideGroup, is first
// accepted, runs when its moment has come, and is finished for good. Broken off it waits for its moment
// again.
class GuideModel : public Model {
 public:
  using Model::Model;
  void RegisterProcessors() override;

  // Once in a run, when the game world is entered.
  void LoadGuideData();

  // Unless it has been accepted before. One whose moment is there already begins at once.
  void AddGuideGroup(uint32_t gid);
  // The player can go on playing at once.
  void BreakGuideGroup(uint32_t gid);
  // Counts as finished.
  void SkipGuideGroup(uint32_t gid);
  // To what a player of the first hour has turned away from; false when there is nothing to show.
  bool LeadBack();
  // The house has staff now who know how to repair.
  void SkipFixGuide();

  // Gives the player what the lesson needs and he lacks: pairs of an item and its least count.
  static void CheckPlayerItemNum(const std::vector<uint32_t>& itemLimit);
  // The next companies to choose from are those of list 1 or 2.
  static void CheckCompany(int32_t list);

 private:
  void OnGuideGroupFinish(uint32_t gid, Framework::LocalCode code);
  void OnPlayerLevelChanged(ParkLevelChangeEvent& event);
  void OnBuildingIdChange(MoveBuildingEvent& event);
  void OnSomeViewChange(Framework::SomeViewStatusChange& event);
  template <class Event>
  void OnEvent(Event& event);
  void FindWay();
  void BeginWhatIsThere();
  template <class What>
  void Tell(const What& what);
  void StartIfComplete(std::shared_ptr<GuideGroupEventRecord> record);

  // Of all groups that are accepted, run, or were broken off.
  Engine::OrderedMap<uint32_t, std::shared_ptr<GuideGroupEventRecord>> records;
  GuideMoments marks;  // that have come up; some may still be there
};

}  // namespace Nuvor::Game
