#pragma once

#include "core/wallet/PriceButton.h"
#include "lessons/GuideGroupEventRecord.h"

namespace Nuvor::Game {

// A lesson may have to wait for its turn, and the player doesn't.
enum class GuideWorth {
  Teach,
  Learnt,  // the player has done it without help
  Over     // there is nothing to point at any more; the moment comes again
};

// Just before a lesson begins.
GuideWorth WorthOf(const GuideGroupEventRecord& record);

// Who has had a room built already is only led in.
size_t FirstStepOf(const Tables::tGuideGroup& group);
// Whether the step leads into a room, which must stand by then.
bool LeadsIn(const Tables::tGuideGroup& group, const Tables::tGuideLogic& step);

// Whether the player has done what the group teaches, so that its moment may never come.
bool IsLearnt(const Tables::tGuideGroup& group);
// The same of a group that runs: the way into a room is learnt when the player has gone it meanwhile.
bool IsLearnt(const GuideGroupEventRecord& record);

// In the middle of a lesson: the rest of it would explain what is done or mended already.
bool IsNeedless(const GuideGroupEventRecord& record);

// At its end: the player wouldn't do it, and can't go on without it.
bool IsRefused(const Tables::tGuideGroup& group);

// Whether the step asks the player to do something, in place of only telling or showing it.
bool AsksForDeed(const Tables::tGuideLogic& step);
// Whether what the group gives is enough to pay for this.
bool Covers(const Tables::tGuideGroup& group, PriceButton::Price price);
// Whether the group waits for whoever skips the step, as nothing else would lead him on.
bool IsPutOff(const Tables::tGuideGroup& group, const Tables::tGuideLogic& step);

// Whether what the group tells from this place on won't come, as the player hasn't done his part.
bool IsInVain(const Tables::tGuideGroup& group, size_t place);

// Whether the group belongs to the first hour, in which one leads to the next.
bool IsOfFirst(const Tables::tGuideGroup& group);

// Whether it waits for its room, which is being built.
bool IsBuilding(const Tables::tGuideGroup& group);

// Whether the player can do by now what the group leads to: a store costs money, and who has no tenant needs
// one before all else.
bool IsTimeFor(const Tables::tGuideGroup& group);

}  // namespace Nuvor::Game
