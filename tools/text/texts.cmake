# Packs assets/text into what the game reads.
set(TEXTS ${CMAKE_SOURCE_DIR}/build/data/text/texts.bin)
file(GLOB words CONFIGURE_DEPENDS assets/text/*)
add_custom_command(
  OUTPUT ${TEXTS}
  COMMAND python3 ${CMAKE_SOURCE_DIR}/tools/text/texts.py pack ${CMAKE_SOURCE_DIR}/build/data
  DEPENDS ${words} ${CMAKE_SOURCE_DIR}/tools/text/texts.py
  COMMENT "Packing texts"
  VERBATIM)
add_custom_target(texts ALL DEPENDS ${TEXTS})
add_test(NAME texts COMMAND python3 ${CMAKE_SOURCE_DIR}/tools/text/texts.py check)
