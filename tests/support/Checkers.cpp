// Part of every checked test and of the checked game: helps the checker of memory over two of its weaknesses.

// A graphics driver that is unloaded before the program ends takes the last traces of its own memory with it, and the
// checker takes that for our leak. So nothing is unloaded.
extern "C" int dlclose(void*) { return 0; }

// Where a library's thread-local variables begin 16 bytes into a page, the checker reads their size from what stands
// before them, and then crashes at the end of a test now and then. With wide gaps between allocations none begins
// there.
extern "C" const char* __asan_default_options() { return "redzone=256"; }
