# folder(path [USES folders...] [LINKS libraries...])
#
# Defines the library of one folder, named after its path: engine/scene is engine_scene. Files include each other by
# their path from the project root, "engine/scene/SceneObject.h". Each folder's include root holds a symlink to that
# folder only, so an include from a folder that is not a dependency fails to compile. Subfolders that were declared
# earlier are libraries of their own.
function(folder path)
  cmake_parse_arguments(FOLDER "" "" "USES;LINKS" ${ARGN})
  string(REPLACE "/" "_" name ${path})
  file(GLOB_RECURSE sources RELATIVE ${CMAKE_SOURCE_DIR} CONFIGURE_DEPENDS ${path}/*.cpp)
  get_property(folders GLOBAL PROPERTY FOLDERS)
  foreach(other ${folders})
    list(FILTER sources EXCLUDE REGEX "^${other}/")
  endforeach()
  set_property(GLOBAL APPEND PROPERTY FOLDERS ${path})

  set(root ${CMAKE_BINARY_DIR}/include/${name})
  get_filename_component(parent ${root}/${path} DIRECTORY)
  file(MAKE_DIRECTORY ${parent})
  file(CREATE_LINK ${CMAKE_SOURCE_DIR}/${path} ${root}/${path} SYMBOLIC)

  list(TRANSFORM FOLDER_USES REPLACE "/" "_")
  list(TRANSFORM FOLDER_USES PREPEND "folder::")  # a plain "debug" is a target_link_libraries keyword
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
  add_library(folder::${name} ALIAS ${name})
endfunction()

# program(name SOURCES files... [USES folders...] [LINKS libraries...] [HEADER precompiled])
function(program name)
  cmake_parse_arguments(PROGRAM "" "HEADER" "SOURCES;USES;LINKS" ${ARGN})
  if(NOT PROGRAM_HEADER)
    set(PROGRAM_HEADER prelude_header)
  endif()
  list(TRANSFORM PROGRAM_USES REPLACE "/" "_")
  add_executable(${name} ${PROGRAM_SOURCES})
  target_precompile_headers(${name} REUSE_FROM ${PROGRAM_HEADER})
  target_link_libraries(${name} PRIVATE prelude ${PROGRAM_USES} ${PROGRAM_LINKS})
endfunction()

# precompiled(name header [libraries...])
#
# Builds a precompiled header for many targets to reuse. The header may include Prelude.h and the headers of the
# libraries.
function(precompiled name header)
  file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/${name}.cpp CONTENT "")
  add_library(${name} STATIC ${CMAKE_BINARY_DIR}/${name}.cpp)
  target_link_libraries(${name} PRIVATE prelude ${ARGN})
  target_include_directories(${name} PRIVATE ${CMAKE_SOURCE_DIR})
  target_precompile_headers(${name} PRIVATE ${CMAKE_SOURCE_DIR}/${header})

  # Precompiled headers are not reproducible byte for byte, so ccache is given a checksum of their inputs instead.
  set(sum "${CMAKE_CXX_COMPILER_VERSION} ${CMAKE_CXX_FLAGS} ${CMAKE_BUILD_TYPE} ${CHECKED}")
  set(parts ${header})
  while(parts)
    list(POP_FRONT parts part)
    file(SHA256 ${CMAKE_SOURCE_DIR}/${part} of_part)
    string(SHA256 sum "${sum} ${of_part}")
    set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${part})
    file(STRINGS ${CMAKE_SOURCE_DIR}/${part} includes REGEX "^#include \"")
    list(TRANSFORM includes REPLACE "^#include \"(.*)\"" "\\1")
    list(APPEND parts ${includes})
  endwhile()
  foreach(ending gch pch)
    file(WRITE ${CMAKE_CURRENT_BINARY_DIR}/CMakeFiles/${name}.dir/cmake_pch.hxx.${ending}.sum ${sum})
  endforeach()
endfunction()

add_library(prelude INTERFACE)
target_link_libraries(prelude INTERFACE fmt::fmt glm::glm)
precompiled(prelude_header Prelude.h)
