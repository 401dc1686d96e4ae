#pragma once

#include "engine/app/NativeCalls.h"

namespace Nuvor::Framework {

// Calls a method of the phone's SDK, like "onExit". Failures are only logged.
class AndroidStaticCall {
 public:
  static void CallSdk(const std::string& methodName, const Engine::Json::List& args = {}) {
    Engine::NativeCalls::Call("com.nuvor.sdk.SDKUtil", methodName, args);
  }
};

}  // namespace Nuvor::Framework
