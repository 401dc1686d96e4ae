#pragma once

#include <vector>

#include "core/Model.h"
#include "core/RewardItem.h"
#include "core/tables/TaskTables.h"

namespace Nuvor::Game {

struct ActivityChangeEvent;
struct ActivityTask;
struct ActivityData;

// What the player does every day, and the points and gifts for it. Each change is saved, and told by
// RefreshActivityEvent.
class ActivityModel : public Model {
 public:
  using Model::Model;
  void RegisterProcessors() override;

  // Days begin at eight in the morning, weeks on Mondays: then what belongs to them begins anew. False when
  // nothing did. Gifts that were reached, but not fetched, are the player's before.
  bool BeginNewDay();
  // What was in them, until somebody shows it. Not saved.
  std::vector<RewardItem> lateGifts;
  static int64_t SecondsToNewDay();
  static int64_t SecondsToNewWeek();

  static bool IsReady(const ActivityTask& task);  // to be claimed
  // Points for something that was done often enough. False when it wasn't, or when they were claimed.
  bool ClaimTask(uint32_t id);
  void AddDailyActivity(int32_t points);
  void AddWeeklyActivity(int32_t points);

  // Gifts for the points of a day or week.
  bool IsGiftReached(const Tables::tActivityAward& gift) const;
  bool IsGiftClaimed(const Tables::tActivityAward& gift) const;
  bool IsGiftReady(const Tables::tActivityAward& gift) const;  // to be claimed
  // Grants what is in it, for Business::Show; nothing when it can't be claimed.
  std::vector<RewardItem> OpenGift(const Tables::tActivityAward& gift);

  // Whether anything can be claimed.
  bool IsFinishActivity() const;

  static constexpr int32_t daily = 1, weekly = 2;  // tActivityAward.type

 private:
  ActivityData& Data() const;
  void InitActivityData();
  void SaveAndTell();
  void HandOutLate(int32_t type);
  void AddActivityTaskCount(ActivityChangeEvent& event);
};

}  // namespace Nuvor::Game
