#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/base/DateTime.h"

namespace Engine {

// Patterns of dates and times: yyyy MM dd HH (or hh) mm ss and fff with leading zeros, ddd and MMM for
// English short names, zzz for an offset like +02:00. 'Quoted' letters and those after a backslash stand for
// themselves.

inline constexpr std::string_view generalDate = "MM/dd/yyyy HH:mm:ss";

std::string DateText(DateTime date, std::string_view pattern = generalDate);

// Hours, minutes and seconds beside whole days, which "dd" shows.
std::string TimeText(TimeSpan time, std::string_view pattern);

// Reads text that follows the pattern to the letter; a date with an offset is moved to UTC. None for anything
// else and for days that no calendar has.
std::optional<DateTime> ParseDate(std::string_view text, std::string_view pattern = generalDate);

}  // namespace Engine
