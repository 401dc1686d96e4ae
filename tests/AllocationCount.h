#pragma once

#include <cstddef>

// How often this thread has taken memory with new so far. What C libraries take is left out.
size_t AllocationCount();
