#pragma once

#include <functional>
#include <string>

#include "engine/base/Json.h"

namespace Engine {

// Calls to the services of the platform, by the names of class and method. Here stand-ins answer them.
class NativeCalls {
 public:
  using Method = std::function<Json(const Json::List& arguments)>;

  // Takes the place of an earlier stand-in for the same method.
  static void Answer(const std::string& className, const std::string& method, Method standIn);

  // Gives nothing when no stand-in has these names, or when it fails; both are logged.
  static Json Call(const std::string& className, const std::string& method, const Json::List& arguments = {});

  // The platform is gone, with all stand-ins.
  static void Clear();
};

}  // namespace Engine
