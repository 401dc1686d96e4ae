#pragma once

#include "core/Model.h"
#include "core/tables/TaskTables.h"

namespace Nuvor::Game {

struct ActivityChangeEvent;
struct ActivityData;

// What the player does every day, and the points and gifts for it. Each change is saved, and told by
// RefreshActivityEvent.
class ActivityModel : public Model {
 public:
  using Model::Model;
  void RegisterProcessors() override;

  // Days begin at eight in the morning, weeks on Mondays: then what belongs to them begins anew. False when
  // nothing did.
  bool BeginNewDay();

  // Points for something that was done often enough. False when it wasn't, or when they were claimed.
  bool ClaimTask(uint32_t id);

  // A gift for the points of a day or week: reached, and not claimed yet.
  bool IsGiftReady(const Tables::tActivityAward& gift) const;
  // The caller grants it.
  void AddGift(const Tables::tActivityAward& gift);

  // Whether anything can be claimed.
  bool IsFinishActivity() const;

 private:
  ActivityData& Data() const;
  void InitActivityData();
  void SaveAndTell();
  void AddActivityTaskCount(ActivityChangeEvent& event);
};

}  // namespace Nuvor::Game
