#include "core/SaveChoice.h"

#include <charconv>

namespace Nuvor::Game {

SaveChoice SaveChoice::Make(const Cloud& cloud, const Device& device) {
  SaveChoice choice;
  if (cloud.record.empty()) {
    choice.isNewUser = choice.uploads = true;
    return choice;
  }
  // What was bought on another device must not be lost to an empty save here.
  choice.takesCloud = !device.hasSave || device.wantsCloud;
  if (cloud.version.find('.') != std::string::npos) {
    choice.uploads = true;
    return choice;
  }
  const char* const end = cloud.version.data() + cloud.version.size();
  const auto read = std::from_chars(cloud.version.data(), end, choice.cloudStars);
  if (read.ec != std::errc() || read.ptr != end) choice.cloudStars = 0;
  if (choice.cloudStars > device.stars) choice.takesCloud = true;
  return choice;
}

}  // namespace Nuvor::Game
