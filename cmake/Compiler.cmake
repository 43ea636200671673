# Warnings, sanitizers, a fast linker and the compiler cache, for every target.
add_compile_options(-Wall -Wextra -Wno-missing-field-initializers -Wno-missing-designated-field-initializers -pthread)
add_compile_options(-Wno-deprecated-declarations) # The standard library's own stable_sort uses one.
if(QEL_SANITIZE)
    add_compile_options(-fsanitize=address,undefined -fno-sanitize=vptr,function -fno-sanitize-recover=undefined
        -fsanitize-address-outline-instrumentation -fno-omit-frame-pointer)
    add_link_options(-fsanitize=address,undefined -no-pie) # Relocations would be a quarter of each program.
endif()

find_program(QEL_MOLD mold)
if(QEL_MOLD)
    add_link_options(-fuse-ld=mold -Wl,--no-threads,--build-id=none) # Several programs are linked at once.
endif()
# Libraries hold only the names of their objects, no copies.
set(CMAKE_CXX_ARCHIVE_CREATE "<CMAKE_AR> qcT <TARGET> <OBJECTS>")
set(CMAKE_CXX_ARCHIVE_APPEND "<CMAKE_AR> qT <TARGET> <OBJECTS>")
find_program(QEL_CCACHE ccache)
if(QEL_CCACHE)
    cmake_path(RELATIVE_PATH PROJECT_SOURCE_DIR BASE_DIRECTORY ${PROJECT_BINARY_DIR} OUTPUT_VARIABLE root)
    set(CMAKE_CXX_COMPILER_LAUNCHER ${PROJECT_SOURCE_DIR}/cmake/cached ${PROJECT_BINARY_DIR} ${root})
    add_compile_options("SHELL:-Xclang -fno-pch-timestamp" -fmacro-prefix-map=${root}/=)
endif()

# A running game spends nearly all its time in the engine, and a build nearly all of it on the rest: so each is
# optimised differently. Targets of one kind share their precompiled headers.
set(QEL_LEVEL_engine -O2)
set(QEL_LEVEL_game -O1)
set(QEL_LEVEL_tests -O1)
if(QEL_SANITIZE)
    set(QEL_LEVEL_engine -O1)
    set(QEL_LEVEL_game -O0)
    set(QEL_LEVEL_tests -O0)
endif()
set(QEL_LEVEL_recipes -O0 -fno-sanitize=all)

function(qel_compile_as kind name)
    target_compile_options(${name} PRIVATE ${QEL_LEVEL_${kind}})
    if(NOT TARGET qel_headers_${kind})
        file(CONFIGURE OUTPUT ${PROJECT_BINARY_DIR}/Nothing.cpp CONTENT "")
        add_library(qel_headers_${kind} OBJECT ${PROJECT_BINARY_DIR}/Nothing.cpp)
        target_compile_options(qel_headers_${kind} PRIVATE ${QEL_LEVEL_${kind}})
        target_precompile_headers(qel_headers_${kind} PRIVATE
            <algorithm> <any> <array> <cmath> <cstdint> <deque> <functional> <map> <memory> <optional> <set>
            <span> <stdexcept> <string> <string_view> <typeindex> <unordered_map> <utility> <variant> <vector>)
        if(kind STREQUAL tests)
            target_link_libraries(qel_headers_${kind} PRIVATE GTest::gtest)
            target_precompile_headers(qel_headers_${kind} PRIVATE <filesystem> <gmock/gmock.h> <gtest/gtest.h>)
        endif()
    endif()
    target_precompile_headers(${name} REUSE_FROM qel_headers_${kind})
endfunction()
