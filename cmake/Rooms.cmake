# How the house is built: a room is a folder below src/ that becomes one object library. Objects, not archives, because
# classes register themselves in their own .cpp and an archive would drop them. CMake hands objects on by one level only,
# so each program names the objects of all the rooms it stands on.

find_program(CCACHE ccache)
if(CCACHE)
  # Paths are made relative to this checkout, so that all worktrees share one cache.
  set(CMAKE_CXX_COMPILER_LAUNCHER ${CMAKE_COMMAND} -E env CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=true
    CCACHE_SLOPPINESS=pch_defines,time_macros CCACHE_PCH_EXTSUM=true CCACHE_DEPEND=true ${CCACHE})
endif()

# What patterns of files begin with: a folder's own brackets are none of theirs.
string(REPLACE "[" "[[]" house "${CMAKE_SOURCE_DIR}")

add_library(house_flags INTERFACE)
target_compile_options(house_flags INTERFACE
  -Wall -Wextra -Wpedantic -Werror -Wnon-virtual-dtor -Wimplicit-fallthrough
  # Field lists keep the places of members in classes of every kind. Records are made by naming only what is set.
  -Wno-invalid-offsetof -Wno-missing-designated-field-initializers
  # The standard library's stable_sort uses what the same library marks as out of date; without this it doesn't build.
  -U__DEPRECATED
  # Servers compute the same battles: integers wrap and no float operation is fused.
  -fwrapv -ffp-contract=off)
target_include_directories(house_flags INTERFACE ${CMAKE_SOURCE_DIR}/src)
target_link_options(house_flags INTERFACE -fuse-ld=mold)
if(SANITIZE)
  target_compile_options(house_flags INTERFACE
    -O1 -gline-tables-only -fno-omit-frame-pointer -fsanitize=address,undefined -fno-sanitize-recover=all)
  target_link_options(house_flags INTERFACE -fsanitize=address,undefined)
endif()
if(FUZZ)
  target_compile_options(house_flags INTERFACE -fsanitize=fuzzer-no-link)
endif()

# Headers that all files read are compiled once. Beside each lies its text, by which ccache knows it: that is the same in
# all worktrees. What a file forgets to include of them, tools/house/check_standard_includes.py finds.
function(use_headers target name)  # and what else the compiler is told, by those files, too
  if(NOT SANITIZE)
    return()
  endif()
  string(MAKE_C_IDENTIFIER "${name}${ARGN}" header)
  set(compiled ${CMAKE_BINARY_DIR}/${header}.pch)
  if(NOT TARGET ${header})
    set(compile ${CMAKE_CXX_COMPILER} "$<TARGET_PROPERTY:house_flags,INTERFACE_COMPILE_OPTIONS>" -std=c++20
      -fpch-instantiate-templates ${ARGN} -x c++-header ${CMAKE_SOURCE_DIR}/cmake/${name}.h)
    if(name STREQUAL "tests")
      list(APPEND compile -DGTEST_HAS_PTHREAD=1 -I${CMAKE_SOURCE_DIR}/src)
    endif()
    add_custom_command(OUTPUT ${compiled} COMMAND ${compile} -MD -MT ${compiled} -MF ${compiled}.d -o ${compiled}
      COMMAND ${compile} -E -P -o ${compiled}.sum DEPENDS ${CMAKE_SOURCE_DIR}/cmake/${name}.h DEPFILE ${compiled}.d
      COMMAND_EXPAND_LISTS VERBATIM)
    add_custom_target(${header} DEPENDS ${compiled})
  endif()
  add_dependencies(${target} ${header})
  target_compile_options(${target} PRIVATE ${ARGN})
  target_compile_options(${target} PRIVATE "SHELL:-include-pch \"${compiled}\"")
endfunction()

# Neighbours are compiled as one, which takes less than half the time; so what they keep to themselves has names of its
# own within the folder. For tests they are fewer: whoever works on the code waits for all of them after each change.
# Their paths are relative, so that all worktrees share the compiler's cache.
function(in_units out folder)
  string(REPLACE "/" "_" name ${folder})
  set(together 12)
  if(SANITIZE)
    set(together 4)
  endif()
  set(units)
  while(ARGN)
    list(SUBLIST ARGN 0 ${together} files)
    list(REMOVE_ITEM ARGN ${files})
    set(text)
    foreach(file ${files})
      file(RELATIVE_PATH path ${CMAKE_BINARY_DIR}/units ${file})
      string(APPEND text "#include \"${path}\"\n")
    endforeach()
    list(LENGTH units number)
    set(unit ${CMAKE_BINARY_DIR}/units/${name}_${number}.cpp)
    file(CONFIGURE OUTPUT ${unit} CONTENT "${text}")  # leaves it alone when nothing has changed
    list(APPEND units ${unit})
  endwhile()
  set(${out} ${units} PARENT_SCOPE)
endfunction()

# Whoever forgets an #include may be helped by his neighbours. Here each file stands by itself: ninja -C build/check alone
function(each_alone target header)  # and its files
  if(NOT SANITIZE)
    return()
  endif()
  add_library(${target}_alone OBJECT EXCLUDE_FROM_ALL ${ARGN})
  foreach(kind INCLUDE_DIRECTORIES COMPILE_DEFINITIONS)
    set_target_properties(${target}_alone PROPERTIES ${kind} "$<TARGET_PROPERTY:${target},${kind}>")
  endforeach()
  target_compile_options(${target}_alone PRIVATE "$<TARGET_PROPERTY:house_flags,INTERFACE_COMPILE_OPTIONS>")
  use_headers(${target}_alone ${header} -O0 -g0 -fno-sanitize=all)
  if(NOT TARGET alone)
    add_custom_target(alone)
  endif()
  add_dependencies(alone ${target}_alone)
endfunction()

# What a name behind ON stands for: a room, all rooms so far in a folder, or all that a program is made of.
function(room_targets path out)
  get_property(names GLOBAL PROPERTY ROOM_OF_${path})
  if(NOT names)
    get_property(names GLOBAL PROPERTY ROOMS_IN_${path})
  endif()
  set(${out} ${names} PARENT_SCOPE)
endfunction()

# room(<folder below src> [<further folders>...] [ON <rooms it may include>...] [LIBRARIES <libraries>...])
# Folders that call each other are one room, and each of their names stands for all of it.
# tools/house/check_includes.py reads these lines too: what stands behind ON is all that a room may include.
function(room path)
  cmake_parse_arguments(arg "" "" "ON;LIBRARIES" ${ARGN})
  string(REPLACE "/" "_" target ${path})
  get_filename_component(storey ${path} DIRECTORY)
  set_property(GLOBAL APPEND PROPERTY ROOMS_IN_${storey} ${target})
  set(sources)
  set(all_units)
  foreach(folder ${path} ${arg_UNPARSED_ARGUMENTS})
    set_property(GLOBAL PROPERTY ROOM_OF_${folder} ${target})
    file(GLOB files CONFIGURE_DEPENDS ${house}/src/${folder}/*.cpp)
    in_units(units ${folder} ${files})
    list(APPEND sources ${files})
    list(APPEND all_units ${units})
  endforeach()
  if(NOT sources)
    return()
  endif()
  add_library(${target} OBJECT ${all_units})
  each_alone(${target} standard ${sources})
  target_link_libraries(${target} PUBLIC house_flags ${arg_LIBRARIES})
  use_headers(${target} standard)
  set(all ${target})
  foreach(other ${arg_ON})
    room_targets(${other} others)
    foreach(below ${others})
      if(TARGET ${below})
        get_target_property(more ${below} ROOMS)
        list(APPEND all ${more})
      endif()
    endforeach()
  endforeach()
  list(REMOVE_DUPLICATES all)
  set_target_properties(${target} PROPERTIES ROOMS "${all}")
  foreach(below ${all})
    if(NOT below STREQUAL target)
      target_link_libraries(${target} PUBLIC $<TARGET_PROPERTY:${below},ROOM_LIBRARIES>)
    endif()
  endforeach()
  set_target_properties(${target} PROPERTIES ROOM_LIBRARIES "${arg_LIBRARIES}")
endfunction()

# program(<name> SOURCES <files>... ON <rooms>... [LIBRARIES <libraries>...])
function(program name)
  cmake_parse_arguments(arg "" "" "SOURCES;ON;LIBRARIES" ${ARGN})
  add_executable(${name} ${arg_SOURCES})
  target_link_libraries(${name} PRIVATE house_flags ${arg_LIBRARIES})
  if(arg_LIBRARIES MATCHES GTest)
    use_headers(${name} tests)
  else()
    use_headers(${name} standard)
  endif()
  set(all)
  foreach(path ${arg_ON})
    room_targets(${path} targets)
    foreach(target ${targets})
      if(TARGET ${target})
        get_target_property(more ${target} ROOMS)
        list(APPEND all ${more})
      endif()
    endforeach()
  endforeach()
  list(REMOVE_DUPLICATES all)
  set_property(GLOBAL PROPERTY ROOMS_IN_${name} ${all})
  foreach(target ${all})
    get_target_property(piece ${target} IN_ONE_PIECE)
    if(piece)
      target_sources(${name} PRIVATE ${piece})
      add_dependencies(${name} practised_${target})
    else()
      target_sources(${name} PRIVATE $<TARGET_OBJECTS:${target}>)
    endif()
    get_target_property(libraries ${target} ROOM_LIBRARIES)
    if(libraries)
      target_link_libraries(${name} PRIVATE ${libraries})
    endif()
  endforeach()
endfunction()
