#pragma once

#include <exception>

#include "engine/base/Log.h"

namespace Engine {

// An error boundary: runs one piece of somebody else's code. What it throws is logged and goes no further.
// `where` is called only then, and gives the text that names the place. False after a failure.
template <class Run, class Where>
bool Guarded(Run&& run, Where&& where) {
  try {
    run();
    return true;
  } catch (const std::exception& error) {
    Log::Error("{0}: {1}", where(), error.what());
  } catch (...) {
    Log::Error("{0}: unknown failure", where());
  }
  return false;
}

}  // namespace Engine
