// Takes the place of the C library's own.
extern "C" int dlclose(void*) {
    return 0;
}
