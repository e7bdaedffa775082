# Most of the time that a small file takes to compile goes into the headers and templates that its neighbours use as
# well. So the files of a folder are compiled together, a few at a time, and their private names must differ.
option(UNITS "Compile the files of a folder together" ON)
set(FILES_IN_UNIT 8)

# Replaces the files in the list `variable`, which lie below the include directory `top`, by units that include them.
# CMake's own unity builds write absolute paths, with which several checkouts could not share one compiler cache.
function(join_into_units variable top)
    if(NOT UNITS)
        return()
    endif()
    foreach(source IN LISTS ${variable})
        file(RELATIVE_PATH path ${PROJECT_SOURCE_DIR}/${top} ${source})
        cmake_path(GET path PARENT_PATH folder)
        list(APPEND files_${folder} ${path})
        list(LENGTH files_${folder} number)
        math(EXPR batch "(${number} - 1) / ${FILES_IN_UNIT}")
        set(unit ${PROJECT_BINARY_DIR}/units/${top}/${folder}/${batch}.cpp)
        list(APPEND units ${unit})
        # The two names that every file may use for itself.
        string(APPEND text_${unit} "#define registered registered${number}\n#define provided provided${number}\n"
            "#include \"${path}\"\n#undef registered\n#undef provided\n")
    endforeach()
    list(REMOVE_DUPLICATES units)
    foreach(unit IN LISTS units)
        file(CONFIGURE OUTPUT ${unit} CONTENT "${text_${unit}}")
    endforeach()
    # It takes an included file for a header, in which a private type would be a mistake.
    set_source_files_properties(${units} PROPERTIES COMPILE_OPTIONS -Wno-subobject-linkage)
    set(${variable} ${units} PARENT_SCOPE)
endfunction()
