# Sources are collected per folder, so that two people who add files never edit the same list.
function(qel_library name)
    cmake_parse_arguments(ARG "" "KIND" "FOLDERS;LINKS" ${ARGN})
    set(sources)
    foreach(folder IN LISTS ARG_FOLDERS)
        file(GLOB_RECURSE found CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/${folder}/*.cpp)
        list(APPEND sources ${found})
    endforeach()
    list(FILTER sources EXCLUDE REGEX "/main[A-Za-z]*\\.cpp$")
    add_library(${name} STATIC ${sources})
    target_include_directories(${name} PUBLIC ${PROJECT_SOURCE_DIR})
    target_link_libraries(${name} PUBLIC ${ARG_LINKS})
    qel_compile_as(${ARG_KIND} ${name})
endfunction()

# Writes the function `name(type& list)` of namespace client, and adds it to a target. It calls `call(type& list)` of
# every folder in which one of the given files lies. The header declares `name` and `type`.
function(qel_call_folders target header type name call)
    set(declarations "")
    set(calls "")
    foreach(file IN LISTS ARGN)
        cmake_path(GET file PARENT_PATH folder)
        cmake_path(GET folder FILENAME folder)
        if(folder STREQUAL "friend") # A keyword of C++.
            set(folder friend_)
        endif()
        string(APPEND declarations "namespace ${folder} {\nvoid ${call}(${type}& list);\n}\n")
        string(APPEND calls "    ${folder}::${call}(list);\n")
    endforeach()
    set(output ${CMAKE_CURRENT_BINARY_DIR}/${name}.cpp)
    file(CONFIGURE OUTPUT ${output} CONTENT [[
#include "@header@"

namespace client {

@declarations@
void @name@(@type@& list) {
@calls@}

} // namespace client
]] @ONLY)
    target_sources(${target} PRIVATE ${output})
endfunction()
