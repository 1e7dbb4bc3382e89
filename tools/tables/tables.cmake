# Packs assets/tables into what the game reads. The packer is built on the game's own row classes.
add_library(table_tools STATIC)
add_units(table_tools tools/tables)
target_include_directories(table_tools PRIVATE ${CMAKE_SOURCE_DIR})
target_compile_options(table_tools PUBLIC -iquote${CMAKE_SOURCE_DIR}/tools)  # not for <format>
target_link_libraries(table_tools PUBLIC records)
target_precompile_headers(table_tools REUSE_FROM records)
add_executable(pack_tables tools/tables/main.cpp)
target_link_libraries(pack_tables PRIVATE table_tools)
target_link_libraries(records_tests PRIVATE table_tools)

set(TABLES ${CMAKE_SOURCE_DIR}/build/data/ES/DataTable.bytes)
file(GLOB sheets CONFIGURE_DEPENDS assets/tables/*.csv)
add_custom_command(
  OUTPUT ${TABLES}
  COMMAND pack_tables ${CMAKE_SOURCE_DIR}/assets/tables ${TABLES}
  DEPENDS pack_tables ${sheets}
  COMMENT "Packing tables"
  VERBATIM)
add_custom_target(tables DEPENDS ${TABLES})
