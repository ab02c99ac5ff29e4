// Part of every checked test. A graphics driver that is unloaded before the program ends takes the last traces of its
// own memory with it, and the address checker takes that for our leak. So nothing is unloaded.
extern "C" int dlclose(void*) { return 0; }
