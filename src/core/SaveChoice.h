#pragma once

#include <cstdint>
#include <string>

namespace Nuvor::Game {

// Whether this run plays the save of this device or the one of the cloud. Stars decide.
struct SaveChoice {
  struct Cloud {
    std::string record;   // empty: there is none
    std::string version;  // the stars it was saved with; one with a "." is of an older form
  };
  struct Device {
    bool hasSave = false;
    uint32_t stars = 0;
    bool wantsCloud = false;  // the player asked for the cloud's
  };

  bool takesCloud = false;
  bool isNewUser = false;  // the cloud knows nothing of this account
  bool uploads = false;    // the cloud gets the save as soon as the player exists
  uint32_t cloudStars = 0;

  static SaveChoice Make(const Cloud& cloud, const Device& device);
};

}  // namespace Nuvor::Game
