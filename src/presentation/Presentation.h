#pragma once

namespace Nuvor::Framework {

// Starts what screens and scenes are shown with.
class Presentation {
 public:
  // Makes the components known to templates.
  static void RegisterClasses();

  // In the opened application, once assets can be loaded. Everything ends with the application.
  static void Start();
};

}  // namespace Nuvor::Framework
