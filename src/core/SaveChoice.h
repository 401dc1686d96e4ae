#pragma once

#include <cstdint>
#include <string>

namespace Nuvor::Game {

// Which save this run plays. The player keeps as much as there is, and never begins anew without having
// chosen it:
//
//  on this device | cloud: nothing      | with more stars | as many or fewer     | unreadable
//  ---------------|---------------------|-----------------|----------------------|--------------------
//  nothing        | begins              | the cloud's     | the cloud's          | is asked
//  whole          | this device's       | the cloud's     | this device's        | this device's
//  partly damaged | whole tables; the   | the cloud's     | whole tables; the    | whole tables; the
//                 | others of the copy  |                 | others of copy or    | others of the copy
//                 |                     |                 | cloud: the longer one|
//  all damaged    | the copy's; without | the cloud's     | the copy's or the    | the copy's; without
//                 | one is asked        |                 | cloud's: the longer  | one is asked
//
// The copy and the cloud's record are made at each good start and every few minutes. Whoever plays something
// else than what was last saved here is told. Damaged files and records are kept.
struct SaveChoice {
  struct Cloud {
    std::string record;   // empty: there is none
    std::string version;  // the stars it was saved with; one with a "." is of an older form
    bool isReadable = true;
  };
  struct Device {
    bool hasSave = false;
    uint32_t stars = 0;
    bool wantsCloud = false;  // the player asked for the cloud's
    bool isDamaged = false;   // the rest was found elsewhere
    bool isLost = false;      // not even there
  };

  // What the player hears before it goes on.
  enum class Word { None, Damaged, CloudDamaged, AskLost, AskCloudDamaged };

  Word word = Word::None;
  bool takesCloud = false;
  bool isNewUser = false;  // the cloud knows nothing of this account
  bool uploads = false;    // the cloud gets the save as soon as the player exists
  uint32_t cloudStars = 0;

  static SaveChoice Make(const Cloud& cloud, const Device& device);

 private:
  void Choose(const Cloud& cloud, const Device& device);
};

}  // namespace Nuvor::Game
