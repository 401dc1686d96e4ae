#pragma once

namespace Nuvor::Framework {

// Starts what all game code leans on, in one fixed order.
class Foundation {
 public:
  // Makes the components known to templates.
  static void RegisterClasses();

  // In the opened application, before the first scene. Everything ends with the application.
  static void Start();
};

}  // namespace Nuvor::Framework
