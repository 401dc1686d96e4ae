#pragma once

#include <cstdint>
#include <string>

namespace Nuvor::Game {

// An office meets: in groups, when not everybody may leave their desks at once.
class Meeting {
 public:
  // Empty while nobody meets.
  const std::string& MeetingByRoom() const { return office; }

  // An office takes the room for the rest of the day, or until all have been there.
  void Begin(const std::string& roomName, int64_t day, int32_t employees, int32_t limit);
  void End() { *this = {}; }
  int64_t Day() const { return day; }

  // Somebody wants to go. False: the others must be back first.
  bool CanGoMeeting();
  // Somebody who went has met, or won't come any more.
  void Finish();

 private:
  std::string office;
  int64_t day = 0;
  int32_t total = 0, finishedTotal = 0;
  int32_t limit = 0, gone = 0, finished = 0;  // of a group
};

}  // namespace Nuvor::Game
