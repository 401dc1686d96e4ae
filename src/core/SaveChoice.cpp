/*
 * Decides between the cloud's save and the device's without touching either. Choose picks the
 * save, and Make then finds what the player must be told about it.
 */
#include "core/SaveChoice.h"

#include <charconv>

namespace Nuvor::Game {

SaveChoice SaveChoice::Make(const Cloud& cloud, const Device& device) {
  SaveChoice choice;
  choice.Choose(cloud, device);
  // The gravest case comes first, as only one word is said. A lost save needs no question when the
  // cloud's takes its place.
  if (device.isLost && !choice.takesCloud) {
    choice.word = Word::AskLost;
  } else if (!cloud.isReadable && !device.hasSave) {
    choice.word = Word::AskCloudDamaged;
  } else if (device.isDamaged) {
    choice.word = Word::Damaged;
  } else if (!cloud.isReadable) {
    choice.word = Word::CloudDamaged;
  }
  return choice;
}

void SaveChoice::Choose(const Cloud& cloud, const Device& device) {
  if (cloud.record.empty()) {
    isNewUser = uploads = true;
    return;
  }
  if (!cloud.isReadable) {
    uploads = true;
    return;
  }
  // What was bought on another device must not be lost to an empty save here.
  takesCloud = !device.hasSave || device.wantsCloud;
  // The older form tells no stars, so they stay 0 and only the rule above decides.
  if (cloud.version.find('.') != std::string::npos) {
    uploads = true;
    return;
  }
  const char* const end = cloud.version.data() + cloud.version.size();
  const auto read = std::from_chars(cloud.version.data(), end, cloudStars);
  // Only a whole number counts: "120" gives 120, but "120a" gives 0. Equal stars leave the
  // device's save in place.
  if (read.ec != std::errc() || read.ptr != end) cloudStars = 0;
  if (cloudStars > device.stars) takesCloud = true;
}

}  // namespace Nuvor::Game
