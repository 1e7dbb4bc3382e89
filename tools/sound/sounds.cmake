# Sounds and music, rendered from assets/sound when a recipe or an instrument has changed.
file(GLOB_RECURSE SOUND_SOURCES CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/assets/sound/*.txt ${CMAKE_SOURCE_DIR}/tools/sound/*.py)
set(SOUND_INDEX ${CMAKE_SOURCE_DIR}/build/data/sounds/index.json)
add_custom_command(OUTPUT ${SOUND_INDEX} DEPENDS ${SOUND_SOURCES}
                   COMMAND python3 -B ${CMAKE_SOURCE_DIR}/tools/sound/build.py COMMENT Sounds VERBATIM)
add_custom_target(sounds ALL DEPENDS ${SOUND_INDEX})
