// Graphics and sound drivers keep memory in their own variables. Once they are unloaded, the leak check no
// longer sees who holds it, and blames the test: so nothing is unloaded in a test program.
extern "C" int dlclose(void*) noexcept {
    return 0;
}

// The leak check misjudges the thread-local storage of those drivers, and now and then dies of it. Short
// stacks and a small quarantine keep the tests quick.
extern "C" const char* __asan_default_options() {
    return "intercept_tls_get_addr=0:malloc_context_size=12:quarantine_size_mb=64:detect_stack_use_after_"
           "return=0";
}

extern "C" const char* __lsan_default_options() {
    return "print_suppressions=0";
}
