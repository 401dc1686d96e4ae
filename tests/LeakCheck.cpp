extern "C" const char* __asan_default_options();

// The leak check of GCC before 14 takes some memory of threads for that of an old C library, and may crash
// after tests that have passed.
const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }
