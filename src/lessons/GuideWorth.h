#pragma once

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

// Whether the player has done what the group teaches, so that its moment may never come.
bool IsLearnt(const Tables::tGuideGroup& group);

}  // namespace Nuvor::Game
