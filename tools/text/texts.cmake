# Packs assets/text into what the game reads.
set(TEXTS ${CMAKE_SOURCE_DIR}/build/data/text/texts.bin)
add_custom_command(
  OUTPUT ${TEXTS}
  COMMAND python3 ${CMAKE_SOURCE_DIR}/tools/text/texts.py pack ${TEXTS}
  DEPENDS ${CMAKE_SOURCE_DIR}/assets/text/texts.csv ${CMAKE_SOURCE_DIR}/tools/text/texts.py
  COMMENT "Packing texts"
  VERBATIM)
add_custom_target(texts ALL DEPENDS ${TEXTS})
add_test(NAME texts COMMAND python3 ${CMAKE_SOURCE_DIR}/tools/text/texts.py check)
