# Draws the pictures and backgrounds into the build folder's resources. The folders count too, so that what is taken out of
# one goes; the tool itself knows which pictures have changed.
set(MAKE_PICTURES ${CMAKE_SOURCE_DIR}/tools/pictures/make_pictures.py)
file(GLOB_RECURSE ART LIST_DIRECTORIES true CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/resources/art/*)
add_custom_command(OUTPUT ${CMAKE_BINARY_DIR}/pictures.json
  COMMAND /usr/bin/python3 -X utf8 ${MAKE_PICTURES} ${CMAKE_SOURCE_DIR}/resources/art ${CMAKE_BINARY_DIR}
  DEPENDS ${MAKE_PICTURES} ${ART}
  COMMENT "Drawing the pictures" VERBATIM)
add_custom_target(pictures ALL DEPENDS ${CMAKE_BINARY_DIR}/pictures.json)
