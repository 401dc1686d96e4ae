/*
 * Takes an office through its meeting group by group: CanGoMeeting lets people go up to the limit,
 * and when that many have finished, Finish opens the next group.
 */
#include "people/minds/Meeting.h"

namespace Nuvor::Game {

void Meeting::Begin(const std::string& roomName, int64_t today, int32_t employees, int32_t atOnce) {
  *this = {};
  office = roomName;
  day = today;
  total = employees;
  limit = atOnce;
}

bool Meeting::CanGoMeeting() {
  if (gone >= limit) return false;
  ++gone;
  return true;
}

void Meeting::Finish() {
  ++finished;
  // Tested first, as the last group may be smaller than the limit.
  if (++finishedTotal >= total) return End();
  if (finished >= limit) finished = gone = 0;
}

}  // namespace Nuvor::Game
