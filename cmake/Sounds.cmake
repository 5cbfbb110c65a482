# Plays the sounds and the music into resources/sounds of the build folder.
file(GLOB SOUND_SOURCES CONFIGURE_DEPENDS tools/sounds/*.cpp)
add_executable(make_sounds EXCLUDE_FROM_ALL ${SOUND_SOURCES})
target_compile_options(make_sounds PRIVATE -ffast-math)
target_link_libraries(make_sounds PkgConfig::LIBRARIES Threads::Threads)
add_custom_command(OUTPUT ${CMAKE_BINARY_DIR}/sounds.played
  COMMAND make_sounds ${CMAKE_BINARY_DIR}/resources/sounds
  COMMAND ${CMAKE_COMMAND} -E touch ${CMAKE_BINARY_DIR}/sounds.played
  DEPENDS make_sounds
  COMMENT "Playing the sounds" VERBATIM)
add_custom_target(sounds ALL DEPENDS ${CMAKE_BINARY_DIR}/sounds.played)
