# Rooms, programs and tests are found by their folders: a new file needs no line here.
include(GoogleTest)
include(${CMAKE_CURRENT_LIST_DIR}/Units.cmake)
include_directories(src)

# One header precompiled for everything, and one with the test framework on top.
function(add_precompiled name)
    file(CONFIGURE OUTPUT ${name}.cpp CONTENT "")
    add_library(${name} OBJECT ${PROJECT_BINARY_DIR}/${name}.cpp)
    target_precompile_headers(${name} PRIVATE ${ARGN})
    # The compiler cache knows the precompiled header by this file, instead of reading its 100 MB each time.
    file(CONFIGURE OUTPUT CMakeFiles/${name}.dir/cmake_pch.hxx.gch.sum CONTENT "${ARGN}")
endfunction()

set(COMMON_HEADERS
    <algorithm> <array> <charconv> <chrono> <cmath> <coroutine> <cstring> <functional> <limits> <map> <memory> <numbers>
    <numeric> <optional> <ranges> <set> <span> <stdexcept> <string> <unordered_map> <utility> <variant> <vector>
    <boost/describe.hpp> <boost/mp11.hpp>)

# Object libraries, not static ones: the linker would drop the classes that only templates name.
function(add_rooms)
    add_precompiled(precompiled ${COMMON_HEADERS})
    foreach(room IN LISTS ARGN)
        file(GLOB_RECURSE sources CONFIGURE_DEPENDS src/${room}/*.cpp)
        if(sources)
            join_into_units(sources src)
            add_library(${room} OBJECT ${sources})
            target_precompile_headers(${room} REUSE_FROM precompiled)
            list(APPEND rooms ${room})
        endif()
    endforeach()
    set(ALL_ROOMS ${rooms} PARENT_SCOPE)
endfunction()

function(add_program name)
    cmake_parse_arguments(PARSE_ARGV 1 ARG "" "PRECOMPILED;UNITS_BELOW" "SOURCES;ROOMS;LIBRARIES")
    file(GLOB sources CONFIGURE_DEPENDS ${ARG_SOURCES})
    if(NOT sources)
        return()
    endif()
    if(NOT ARG_PRECOMPILED)
        set(ARG_PRECOMPILED precompiled)
    endif()
    if(ARG_UNITS_BELOW)
        join_into_units(sources ${ARG_UNITS_BELOW})
    endif()
    add_executable(${name} ${sources})
    target_precompile_headers(${name} REUSE_FROM ${ARG_PRECOMPILED})
    target_link_libraries(${name} PRIVATE ${ARG_ROOMS} ${ARG_LIBRARIES})
endfunction()

# One program for each folder of tests/: tests/engine/core becomes engine_core_test. Up to `meta` a room is tested
# without the rooms above it; fights and screens need the whole game, since their scenes do.
function(add_test_programs)
    add_precompiled(precompiled_tests ${COMMON_HEADERS} <gtest/gtest.h> <gmock/gmock.h>)
    # Nobody waits for the tests' own code to run, but everybody for it to compile.
    target_compile_options(precompiled_tests PRIVATE -O0)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS RELATIVE ${PROJECT_SOURCE_DIR}/tests tests/*.cpp)
    list(TRANSFORM sources REPLACE "/[^/]*$" "" OUTPUT_VARIABLE folders)
    list(REMOVE_DUPLICATES folders)
    list(REMOVE_ITEM folders support)
    foreach(folder IN LISTS folders)
        string(REPLACE "/" "_" name ${folder}_test)
        string(REGEX MATCH "^[^/]+" room ${folder})
        set(rooms ${ALL_ROOMS})
        if(room MATCHES "^(engine|hub|framework|platform|data|meta)$")
            string(REGEX REPLACE "(${room});.*" "\\1" rooms "${ALL_ROOMS}")
        endif()
        add_program(${name} SOURCES tests/${folder}/*.cpp ROOMS ${rooms} LIBRARIES gmock_main gmock gtest
            PRECOMPILED precompiled_tests UNITS_BELOW tests)
        target_compile_options(${name} PRIVATE -O0)
        target_include_directories(${name} PRIVATE tests)
        gtest_discover_tests(${name} DISCOVERY_MODE PRE_TEST DISCOVERY_TIMEOUT 60 NO_PRETTY_VALUES TEST_PREFIX ${folder}/
            WORKING_DIRECTORY ${PROJECT_SOURCE_DIR})
        string(APPEND shards "add_shards(${folder} ${name} [[${CMAKE_RUNTIME_OUTPUT_DIRECTORY}/${name}]] [[${PROJECT_SOURCE_DIR}]])\n")
    endforeach()
    file(CONFIGURE OUTPUT shards.cmake CONTENT "include([[${CMAKE_CURRENT_FUNCTION_LIST_DIR}/Shards.cmake]])\n${shards}")
    set_property(DIRECTORY APPEND PROPERTY TEST_INCLUDE_FILES ${PROJECT_BINARY_DIR}/shards.cmake)
endfunction()
