// Graphics and sound drivers keep memory in their own variables. Once they are unloaded, the leak check no
// longer sees who holds it, and blames the test: so nothing is unloaded in a test program.
extern "C" int dlclose(void*) noexcept {
    return 0;
}
