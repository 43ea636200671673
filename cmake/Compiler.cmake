# Warnings, sanitizers, a fast linker and the compiler cache, for every target.
add_compile_options(-Wall -Wextra -Wno-missing-field-initializers)
if(QEL_SANITIZE)
    add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer)
    add_link_options(-fsanitize=address,undefined)
elseif(CMAKE_CXX_COMPILER_ID STREQUAL "GNU" AND CMAKE_CXX_COMPILER_VERSION VERSION_LESS 13)
    # Optimising, gcc 12 sees faults in the standard library's texts that are not there.
    add_compile_options(-Wno-array-bounds -Wno-restrict)
endif()

find_program(QEL_MOLD mold)
if(QEL_MOLD)
    add_link_options(-fuse-ld=mold)
endif()
find_program(QEL_CCACHE ccache)
if(QEL_CCACHE)
    # Without these two, gcc's precompiled headers keep every file out of the cache.
    set(CMAKE_CXX_COMPILER_LAUNCHER
        ${CMAKE_COMMAND} -E env CCACHE_SLOPPINESS=pch_defines,time_macros ${QEL_CCACHE})
    if(QEL_PCH AND CMAKE_CXX_COMPILER_ID STREQUAL "GNU")
        add_compile_options(-fpch-preprocess)
    endif()
endif()
