#pragma once

namespace Nuvor::Game {

// What templates may put on people and their places.
class PeopleClasses {
 public:
  static void RegisterClasses();
};

}  // namespace Nuvor::Game
