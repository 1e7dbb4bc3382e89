# Pictures and fonts, rendered from assets/art into build/data, which all build folders share.
pkg_check_modules(SDL_IMAGE REQUIRED IMPORTED_TARGET SDL2_image)
add_executable(pack_pictures tools/pictures/pack.cpp)
target_include_directories(pack_pictures PRIVATE src)
target_link_libraries(pack_pictures PRIVATE PkgConfig::SDL_IMAGE PkgConfig::DATA Threads::Threads)

file(GLOB_RECURSE art CONFIGURE_DEPENDS assets/art/*.py assets/art/*.json assets/art/*.txt)
set(PICTURES ${CMAKE_SOURCE_DIR}/build/data/pictures.done)
add_custom_command(
  OUTPUT ${PICTURES}
  COMMAND python3 ${CMAKE_SOURCE_DIR}/tools/pictures/render.py $<TARGET_FILE:pack_pictures>
  DEPENDS pack_pictures tools/pictures/render.py src/engine/drawing/SpriteFile.h ${art}
  COMMENT "Pictures"
  VERBATIM)
add_custom_target(pictures ALL DEPENDS ${PICTURES})
