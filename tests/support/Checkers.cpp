// Linked into the sanitizer builds of the tests and the game: works around two problems of AddressSanitizer.

// When a graphics driver is unloaded before exit, the last pointers to its memory go with it, and LeakSanitizer reports
// a leak. So dlclose does nothing.
extern "C" int dlclose(void*) { return 0; }

// When a library's thread-local variables begin 16 bytes into a page, the sanitizer reads their size from the bytes
// before them, and then sometimes crashes at the end of a test. With a wide redzone none begins there.
extern "C" const char* __asan_default_options() { return "redzone=256"; }
