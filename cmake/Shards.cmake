# Read by CTest, after its lists of single tests. Starting a process takes longer than most tests do, so a full run gives
# a few tests to each; their output names those that fail.
set(TESTS_IN_SHARD 16)

function(add_shards folder program path working_directory)
    list(LENGTH ${program}_TESTS count)
    math(EXPR shards "(${count} + ${TESTS_IN_SHARD} - 1) / ${TESTS_IN_SHARD}")
    if(shards EQUAL 0) # not built
        return()
    endif()
    foreach(number RANGE 1 ${shards})
        math(EXPR index "${number} - 1")
        add_test(${folder}/${number} ${path})
        set_tests_properties(${folder}/${number} PROPERTIES LABELS shard WORKING_DIRECTORY ${working_directory}
            ENVIRONMENT "GTEST_TOTAL_SHARDS=${shards};GTEST_SHARD_INDEX=${index}")
    endforeach()
endfunction()
