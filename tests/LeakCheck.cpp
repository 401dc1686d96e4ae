extern "C" {

const char* __asan_default_options();
const char* __lsan_default_suppressions();

// The leak check of GCC before 14 takes some memory of threads for that of an old C library, and may crash
// after tests that have passed.
const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }

// FluidSynth loads it to read instruments, and it never frees its list of types.
const char* __lsan_default_suppressions() { return "leak:libinstpatch"; }
}
