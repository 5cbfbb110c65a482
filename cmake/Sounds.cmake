# Plays each score of tools/sounds/scores, the sounds and music of a title or minigame, into resources/sounds of the build
# folder. Each is a program of its own, so that a changed one doesn't have all others played again.
file(GLOB SYNTH_SOURCES CONFIGURE_DEPENDS tools/sounds/*.cpp)
add_library(synth OBJECT EXCLUDE_FROM_ALL ${SYNTH_SOURCES})
target_include_directories(synth PUBLIC .)
target_compile_options(synth PRIVATE -ffast-math)
target_link_libraries(synth PUBLIC PkgConfig::LIBRARIES Threads::Threads)

file(GLOB SCORES CONFIGURE_DEPENDS tools/sounds/scores/*.cpp)
foreach(SCORE ${SCORES})
  get_filename_component(NAME ${SCORE} NAME_WE)
  add_executable(play_${NAME} EXCLUDE_FROM_ALL ${SCORE})
  target_link_libraries(play_${NAME} synth)
  set(PLAYED ${CMAKE_BINARY_DIR}/sounds/${NAME}.played)
  add_custom_command(OUTPUT ${PLAYED}
    COMMAND play_${NAME} ${CMAKE_BINARY_DIR}/resources/sounds
    COMMAND ${CMAKE_COMMAND} -E touch ${PLAYED}
    DEPENDS play_${NAME}
    COMMENT "Playing the sounds of ${NAME}" VERBATIM)
  list(APPEND ALL_PLAYED ${PLAYED})
endforeach()
file(MAKE_DIRECTORY ${CMAKE_BINARY_DIR}/sounds)
add_custom_target(sounds ALL DEPENDS ${ALL_PLAYED})
