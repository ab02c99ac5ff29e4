# folder(path [USES folders...] [LINKS libraries...])
#
# Makes the library of one folder, named after its path: engine/scene is engine_scene. Files include each
# other by their path from the top, "engine/scene/SceneObject.h". Each folder's include root holds a link to
# that folder alone, so an include without the right to it finds no file. Folders below it that are listed before it
# are libraries of their own.
function(folder path)
  cmake_parse_arguments(FOLDER "" "" "USES;LINKS" ${ARGN})
  string(REPLACE "/" "_" name ${path})
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${path}/*.cpp)
  get_property(folders GLOBAL PROPERTY FOLDERS)
  foreach(other ${folders})
    list(FILTER sources EXCLUDE REGEX "^${CMAKE_SOURCE_DIR}/${other}/")
  endforeach()
  set_property(GLOBAL APPEND PROPERTY FOLDERS ${path})

  set(root ${CMAKE_BINARY_DIR}/include/${name})
  get_filename_component(parent ${root}/${path} DIRECTORY)
  file(MAKE_DIRECTORY ${parent})
  file(CREATE_LINK ${CMAKE_SOURCE_DIR}/${path} ${root}/${path} SYMBOLIC)

  list(TRANSFORM FOLDER_USES REPLACE "/" "_")
  if(sources)
    add_library(${name} STATIC ${sources})
    target_precompile_headers(${name} REUSE_FROM prelude_header)
    target_include_directories(${name} PUBLIC ${root})
    target_link_libraries(${name} PUBLIC prelude ${FOLDER_USES} PRIVATE ${FOLDER_LINKS})
  else()
    add_library(${name} INTERFACE)
    target_include_directories(${name} INTERFACE ${root})
    target_link_libraries(${name} INTERFACE prelude ${FOLDER_USES})
  endif()
endfunction()

# program(name SOURCES files... [USES folders...] [LINKS libraries...])
function(program name)
  cmake_parse_arguments(PROGRAM "" "" "SOURCES;USES;LINKS" ${ARGN})
  list(TRANSFORM PROGRAM_USES REPLACE "/" "_")
  add_executable(${name} ${PROGRAM_SOURCES})
  target_precompile_headers(${name} REUSE_FROM prelude_header)
  target_link_libraries(${name} PRIVATE prelude ${PROGRAM_USES} ${PROGRAM_LINKS})
endfunction()

# The header that everything starts with, compiled once for all.
add_library(prelude INTERFACE)
target_link_libraries(prelude INTERFACE fmt::fmt glm::glm)
file(WRITE ${CMAKE_BINARY_DIR}/prelude.cpp "")
add_library(prelude_header STATIC ${CMAKE_BINARY_DIR}/prelude.cpp)
target_link_libraries(prelude_header PRIVATE prelude)
target_include_directories(prelude_header PRIVATE ${CMAKE_SOURCE_DIR})
target_precompile_headers(prelude_header PRIVATE <Prelude.h>)

# No two precompiled headers are the same byte by byte. ccache takes these sums in their place.
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/Prelude.h)
file(SHA256 ${CMAKE_SOURCE_DIR}/Prelude.h prelude_sum)
foreach(ending gch pch)
  file(WRITE ${CMAKE_BINARY_DIR}/CMakeFiles/prelude_header.dir/cmake_pch.hxx.${ending}.sum
       "${prelude_sum} ${CMAKE_CXX_COMPILER_VERSION} ${CMAKE_CXX_FLAGS} ${CMAKE_BUILD_TYPE} ${CHECKED}")
endforeach()
