# Run in the folder of the results, it removes whatever no list of them has: a picture or sound that was renamed is missing
# in an old build as it is in a new one.
set(MADE "")
foreach(LIST copied pictures sounds world)
  file(STRINGS ${LIST}.made FILES)
  list(APPEND MADE ${FILES})
endforeach()
file(GLOB_RECURSE LEFTOVERS RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} pictures/* sounds/* world/* served/*)
list(REMOVE_ITEM LEFTOVERS ${MADE})
if(LEFTOVERS)
  file(REMOVE ${LEFTOVERS})
endif()
