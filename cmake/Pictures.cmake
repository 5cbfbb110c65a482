# Draws one atlas per theme and the backgrounds into resources/pictures and resources/backgrounds of the build folder.
set(ART ${CMAKE_SOURCE_DIR}/resources/art)
set(MAKE_PICTURES ${CMAKE_SOURCE_DIR}/tools/pictures/make_pictures.py)

file(GLOB_RECURSE SHARED_PIECES CONFIGURE_DEPENDS ${ART}/pieces/*.svg)
file(GLOB GROUPS RELATIVE ${ART}/groups CONFIGURE_DEPENDS ${ART}/groups/*)
file(GLOB THEMES CONFIGURE_DEPENDS ${ART}/*/defs.svg)
foreach(DEFS ${THEMES})
  cmake_path(GET DEFS PARENT_PATH FOLDER)
  cmake_path(GET FOLDER FILENAME THEME)
  file(GLOB_RECURSE OWN_PIECES CONFIGURE_DEPENDS ${FOLDER}/*.svg)
  set(ATLAS ${CMAKE_BINARY_DIR}/resources/pictures/${THEME})
  add_custom_command(OUTPUT ${ATLAS}.json ${ATLAS}.png
    COMMAND /usr/bin/python3 ${MAKE_PICTURES} atlas ${ART} ${THEME} ${CMAKE_BINARY_DIR}/resources/pictures
    DEPENDS ${MAKE_PICTURES} ${ART}/defs.svg ${SHARED_PIECES} ${OWN_PIECES}
    COMMENT "Drawing the pictures of ${THEME}" VERBATIM)
  list(APPEND PICTURES ${ATLAS}.json)

  # Each feature's pictures are a group of their own, so that only those on the screen take up memory.
  foreach(GROUP ${GROUPS})
    file(GLOB_RECURSE GROUP_PIECES CONFIGURE_DEPENDS ${ART}/groups/${GROUP}/*.svg ${FOLDER}/groups/${GROUP}/*.svg)
    add_custom_command(OUTPUT ${ATLAS}/${GROUP}.json ${ATLAS}/${GROUP}.png
      COMMAND /usr/bin/python3 ${MAKE_PICTURES} group ${ART} ${THEME} ${CMAKE_BINARY_DIR}/resources/pictures ${GROUP}
      DEPENDS ${MAKE_PICTURES} ${ART}/defs.svg ${FOLDER}/defs.svg ${GROUP_PIECES}
      COMMENT "Drawing the pictures of ${THEME}/${GROUP}" VERBATIM)
    list(APPEND PICTURES ${ATLAS}/${GROUP}.json)
  endforeach()
endforeach()

file(GLOB_RECURSE BACKGROUND_SOURCES CONFIGURE_DEPENDS ${ART}/backgrounds/*.py ${ART}/backgrounds/*.svg)
set(BACKGROUNDS ${CMAKE_BINARY_DIR}/resources/backgrounds)
add_custom_command(OUTPUT ${CMAKE_BINARY_DIR}/backgrounds.drawn
  COMMAND /usr/bin/python3 ${MAKE_PICTURES} backgrounds ${ART} ${BACKGROUNDS}
  COMMAND ${CMAKE_COMMAND} -E touch ${CMAKE_BINARY_DIR}/backgrounds.drawn
  DEPENDS ${MAKE_PICTURES} ${BACKGROUND_SOURCES}
  COMMENT "Drawing the backgrounds" VERBATIM)

add_custom_target(pictures ALL DEPENDS ${PICTURES} ${CMAKE_BINARY_DIR}/backgrounds.drawn)
