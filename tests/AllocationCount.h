#pragma once

#include <cstddef>

// How often the test program has taken memory so far, on all threads.
size_t AllocationCount();
