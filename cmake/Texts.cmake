# Collects the English texts into language files of the build folder, so that labels find their way back to them.
set(TEXTS ${CMAKE_SOURCE_DIR}/tools/texts/texts.py)
file(GLOB_RECURSE TEXT_SOURCES CONFIGURE_DEPENDS src/*.h src/*.cpp resources/*.json)
set(ENGLISH ${CMAKE_BINARY_DIR}/resources/texts/en.txt)
add_custom_command(OUTPUT ${ENGLISH}
  COMMAND /usr/bin/python3 -X utf8 ${TEXTS} english ${CMAKE_BINARY_DIR}/resources
  DEPENDS ${TEXTS} ${TEXT_SOURCES}
  COMMENT "Collecting the English texts" VERBATIM)
add_custom_target(texts ALL DEPENDS ${ENGLISH})
