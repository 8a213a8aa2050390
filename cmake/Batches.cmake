# Joins the sources of a folder into batches of about 16, so that the headers they share are read once for all.
#
# A batch ends after a file whose hashed name says so. So a new file changes only the batch that it falls into, and
# every clone gets the same batches, which lets it use what the compiler cache learned in another one.
#
# The server's files stay apart: each has a Buy, a Search or a Cancel of its own.
option(BATCHES "Compile the files of a folder in batches" ON)

function(batch_sources result)
    if(NOT BATCHES)
        set(${result} ${ARGN} PARENT_SCOPE)
        return()
    endif()

    set(folders)
    set(batches)
    foreach(source ${ARGN})
        cmake_path(GET source PARENT_PATH folder)
        list(APPEND folders ${folder})
        list(APPEND in_${folder} ${source})
    endforeach()
    list(REMOVE_DUPLICATES folders)

    foreach(folder ${folders})
        set(includes "")
        set(size 0)
        list(GET in_${folder} -1 last)
        foreach(source ${in_${folder}})
            if(size EQUAL 0)
                string(REPLACE "/" "." name ${source})
            endif()
            string(APPEND includes "#include \"${source}\"\n")
            math(EXPR size "${size} + 1")
            string(MD5 hash ${source})
            if((size GREATER_EQUAL 8 AND hash MATCHES "^[01]") OR size EQUAL 24 OR source STREQUAL last
               OR folder STREQUAL server)
                file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/batches/${name} CONTENT "${includes}" @ONLY)
                list(APPEND batches ${CMAKE_BINARY_DIR}/batches/${name})
                set(includes "")
                set(size 0)
            endif()
        endforeach()
    endforeach()
    set(${result} ${batches} PARENT_SCOPE)
endfunction()
