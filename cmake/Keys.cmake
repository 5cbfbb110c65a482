# Makes the key and the secret by which the sweepstakes service knows the game. Each build folder has its own: they are no
# part of the project, and the local server reads them from the same place as the game.
set(KEYS ${CMAKE_BINARY_DIR}/resources/keys/sweepstakes.json)
add_custom_command(OUTPUT ${KEYS}
  COMMAND /usr/bin/python3 ${CMAKE_SOURCE_DIR}/tools/make_keys.py ${KEYS}
  COMMENT "Making keys" VERBATIM)
add_custom_target(keys ALL DEPENDS ${KEYS})
add_dependencies(game_server keys)
