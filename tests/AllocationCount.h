#pragma once

// How often this thread has taken memory with new so far. What C libraries take is left out.
int AllocationCount();
